#pragma once

#include <cstdint>
#include <map>

/// The copies of one sound that start together. They are in step, so that n of them would be n times as high; they are
/// given shares of their volume that add up to the root of n, as a crowd of different sounds does.
class Crowd {
public:
    /// The share for a playback that starts now.
    float join(std::uint64_t ticket, std::uint64_t nowMilliseconds);
    /// A playback that is cut off leaves its share to the next.
    void leave(std::uint64_t ticket) { shares.erase(ticket); }

private:
    std::uint64_t startMilliseconds = 0;
    std::map<std::uint64_t, float> shares;
};
