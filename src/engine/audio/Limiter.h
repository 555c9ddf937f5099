#pragma once

#include <span>
#include <vector>

/// Keeps a stereo mix under a ceiling by turning it down just before a peak and slowly up again after it.
/// A mix that stays below is left as it is.
class Limiter {
public:
    static constexpr float Ceiling = 0.8f;

    /// Works on the next stretch of the mix, left and right samples in turn.
    void process(std::span<float> samples);

private:
    float gain = 1;
    std::vector<float> allowedGains;
};
