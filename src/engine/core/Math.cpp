/*
 * Parses colours and builds, bounds and inverts affine mappings, which are stored as the images of
 * the two unit vectors plus an origin.
 */
#include "engine/core/Math.h"

#include <charconv>
#include <cmath>

std::optional<Color> Color::parse(std::string_view text) {
    const bool hasAlpha = text.size() == 9;
    if (!text.starts_with('#') || (text.size() != 7 && !hasAlpha))
        return std::nullopt;
    unsigned hex = 0;
    const char* end = text.data() + text.size();
    // Parsing stops at the first character that is not a hex digit, so "#12G456" ends early and is
    // refused.
    if (std::from_chars(text.data() + 1, end, hex, 16).ptr != end)
        return std::nullopt;
    // "#FF000080" splits into 0xFF0000 and an alpha of 128/255.
    return hasAlpha ? rgb(hex >> 8, static_cast<float>(hex & 0xFF) / 255) : rgb(hex);
}

Affine Affine::placing(Vec2 position, float degrees, Vec2 scale) {
    if (degrees == 0)
        return {{scale.x, 0}, {0, scale.y}, position};
    const float cosine = std::cos(glm::radians(degrees));
    const float sine = std::sin(glm::radians(degrees));
    return {Vec2(cosine, sine) * scale.x, Vec2(-sine, cosine) * scale.y, position};
}

Rect Affine::bounds(const Rect& rect) const {
    const Vec2 middle = point(rect.center());
    // Half the size of the result: a 2 by 4 rectangle turned by 90 degrees reaches (2, 1) from its
    // middle.
    const Vec2 reach = (glm::abs(xAxis * rect.width) + glm::abs(yAxis * rect.height)) / 2.0f;
    return Rect::between(middle - reach, middle + reach);
}

Affine Affine::inverse() const {
    const float determinant = xAxis.x * yAxis.y - yAxis.x * xAxis.y;
    // Also refuses subnormal, infinite and not-a-number determinants.
    if (!std::isnormal(determinant))
        return {{0, 0}, {0, 0}, {0, 0}};
    Affine back{Vec2(yAxis.y, -xAxis.y) / determinant, Vec2(-yAxis.x, xAxis.x) / determinant};
    back.origin = -back.direction(origin);
    return back;
}
