/*
 * Shares out loudness among playbacks that start within 25 ms of the first.
 */
#include "engine/audio/Crowd.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr std::uint64_t TogetherMilliseconds = 25;
} // namespace

float Crowd::join(std::uint64_t ticket, std::uint64_t nowMilliseconds) {
    if (nowMilliseconds - startMilliseconds > TogetherMilliseconds) {
        startMilliseconds = nowMilliseconds;
        shares.clear();
    }
    // The newcomer gets what the root leaves over: 1, then 0.41, then 0.32.
    float left = std::sqrt(static_cast<float>(shares.size() + 1));
    for (const auto& [other, share] : shares)
        left -= share;
    return shares[ticket] = std::clamp(left, 0.f, 1.f);
}
