/*
 * Compares colours by their linear light, weighted for the eye.
 */
#include "engine/draw/Contrast.h"

#include <algorithm>
#include <cmath>

float luminance(Color color) {
    const auto linear = [](float value) {
        return value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
    };
    return 0.2126f * linear(color.r) + 0.7152f * linear(color.g) + 0.0722f * linear(color.b);
}

// The flare keeps black from dividing by zero and sets the top ratio: 1.05 / 0.05 = 21.
float contrast(Color one, Color other) {
    constexpr float Flare = 0.05f;
    const float first = luminance(one) + Flare;
    const float second = luminance(other) + Flare;
    return std::max(first / second, second / first);
}
