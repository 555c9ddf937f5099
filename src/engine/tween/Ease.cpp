/*
 * Turns a share of the time into a share of the way with one formula per ease, and finds an ease
 * by the position of its name.
 */
#include "engine/tween/Ease.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <string>

namespace {
float backIn(float t) {
    constexpr float Overshoot = 1.70158f; // a tenth of the way
    // Dips below zero at first: t = 0.5 gives 0.25 * (1.35 - 1.70), about -0.09.
    return t * t * ((Overshoot + 1) * t - Overshoot);
}
} // namespace

float eased(Ease ease, float t) {
    // The end must be exactly 1, since Tweens::to compares with 1 to set its end value unrounded.
    if (t >= 1)
        return 1;
    switch (ease) {
    case Ease::Linear:
        return t;
    case Ease::OutQuad:
        return t * (2 - t);
    case Ease::InCubic:
        return t * t * t;
    case Ease::InOutSine:
        return (1 - std::cos(std::numbers::pi_v<float> * t)) / 2;
    case Ease::InBack:
        return backIn(t);
    case Ease::OutBack:
        return 1 - backIn(1 - t);
    }
    return t;
}

void parseField(std::string_view text, Ease& ease) {
    // The order must match the enum, because the index is cast to it.
    constexpr std::array<std::string_view, 6> Names{"Linear", "OutQuad", "InCubic", "InOutSine", "InBack", "OutBack"};
    const auto* found = std::ranges::find(Names, text);
    if (found == Names.end())
        throw std::invalid_argument("there is no ease " + std::string(text));
    ease = static_cast<Ease>(found - Names.begin());
}
