#pragma once

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include <optional>
#include <string_view>

/// The small value types of geometry and colour. Y points up.

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Vec2i = glm::ivec2;

/// A colour with straight alpha, each channel from 0 to 1. The default is white.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    /// From 0xRRGGBB.
    static constexpr Color rgb(unsigned hex, float alpha = 1) {
        return {static_cast<float>(hex >> 16 & 0xFF) / 255, static_cast<float>(hex >> 8 & 0xFF) / 255,
                static_cast<float>(hex & 0xFF) / 255, alpha};
    }
    /// From "#RRGGBB" or "#RRGGBBAA".
    static std::optional<Color> parse(std::string_view text);

    constexpr Color withAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(Color other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
    constexpr Color operator+(Color other) const { return {r + other.r, g + other.g, b + other.b, a + other.a}; }
    bool operator==(const Color&) const = default;
};

/// An upright rectangle, given by its lower left corner and its size.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    static Rect between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    Vec2 min() const { return {x, y}; }
    Vec2 max() const { return {x + width, y + height}; }
    Vec2 size() const { return {width, height}; }
    Vec2 center() const { return {x + width / 2, y + height / 2}; }
    bool isEmpty() const { return width <= 0 || height <= 0; }
    bool contains(Vec2 point) const {
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
    /// The common part, which is empty when there is none.
    Rect intersection(const Rect& other) const {
        return between(glm::max(min(), other.min()), glm::min(max(), other.max()));
    }
    bool operator==(const Rect&) const = default;
};

/// A mapping of the plane: where the two unit vectors and the origin go.
struct Affine {
    Vec2 xAxis{1, 0};
    Vec2 yAxis{0, 1};
    Vec2 origin{0, 0};

    /// Scales, then turns counter-clockwise, then moves.
    static Affine placing(Vec2 position, float degrees, Vec2 scale);

    Vec2 direction(Vec2 v) const { return {xAxis.x * v.x + yAxis.x * v.y, xAxis.y * v.x + yAxis.y * v.y}; }
    Vec2 point(Vec2 p) const { return direction(p) + origin; }
    /// The upright rectangle around the mapped one.
    Rect bounds(const Rect& rect) const;
    /// The mapping back. One that flattens the plane has none and gives the mapping of everything to the origin.
    Affine inverse() const;
    /// Applies `inner` first.
    Affine operator*(const Affine& inner) const {
        return {direction(inner.xAxis), direction(inner.yAxis), point(inner.origin)};
    }
};
