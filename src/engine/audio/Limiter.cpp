#include "engine/audio/Limiter.h"

#include <algorithm>
#include <cmath>

namespace {
// The most that the gain moves in one frame: all the way down in 3 ms, and up in a quarter of a second.
constexpr float FallPerFrame = 1.0f / 128;
constexpr float RisePerFrame = 1.0f / 11000;
} // namespace

void Limiter::process(std::span<float> samples) {
    const std::size_t frames = samples.size() / 2;
    allowedGains.resize(frames);
    float allowed = 1;
    for (std::size_t frame = frames; frame-- > 0;) {
        const float peak = std::max({std::abs(samples[2 * frame]), std::abs(samples[2 * frame + 1]), Ceiling});
        allowed = std::min(allowed + FallPerFrame, Ceiling / peak);
        allowedGains[frame] = allowed;
    }
    for (std::size_t frame = 0; frame < frames; ++frame) {
        gain = std::min(gain + RisePerFrame, allowedGains[frame]);
        samples[2 * frame] *= gain;
        samples[2 * frame + 1] *= gain;
    }
}
