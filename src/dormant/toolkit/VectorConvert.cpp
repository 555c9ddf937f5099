/*
 * Compares points, measures directions, fits parabolas and converts rotations. The plane and depth
 * versions share one body each: similar() is worked out on Vec3, while directions and curves are
 * worked out on Vec2. Angles are the radian results turned into degrees, so a change to radian()
 * reaches them too.
 */
#include "dormant/toolkit/VectorConvert.h"

#include "engine/core/Numbers.h"
#include "foundation/FloatConvert.h"

#include <algorithm>

namespace Vector2Convert {

bool similar(Vec2 a, Vec2 b, int offset) {
    return Vector3Convert::similar(Vec3(a, 0), Vec3(b, 0), offset);
}
// The offset is rounded to a whole number first, so 0.4 becomes 0 and no pair passes.
bool similar(Vec2 a, Vec2 b, float offset) {
    return similar(a, b, roundToInt(offset));
}

float radian(Vec2 direction, int digits) {
    const float radians = std::atan2(direction.y, direction.x);
    const double scale = std::pow(10.0, digits);
    // With two digits, the direction (1, 1) gives 0.785398, scaled to 78.5398, rounded to 79 and
    // returned as 0.79.
    return digits > 0 ? static_cast<float>(roundHalfEven(radians * scale) / scale) : radians;
}

float radian(Vec2 from, Vec2 to, int digits) {
    return radian(to - from, digits);
}

// The result is unsigned, from 0 to pi: against the axis (1, 0), points straight above and
// straight below the centre both give pi/2. A point on the centre has no direction and yields 0
// instead of a division by zero.
float radian(Vec2 centre, float ux, float uy, Vec2 point) {
    const float distance = glm::distance(centre, point);
    if (FloatConvert::isZero(distance))
        return 0;
    // Rounding can push the dot product just past 1, where acos would return NaN.
    return std::acos(std::clamp(glm::dot((point - centre) / distance, Vec2(ux, uy)), -1.0f, 1.0f));
}

float angle(Vec2 direction) {
    return FloatConvert::toAngle(radian(direction));
}
float angle(Vec2 from, Vec2 to) {
    return angle(to - from);
}
float angle(Vec2 centre, float ux, float uy, Vec2 point) {
    return FloatConvert::toAngle(radian(centre, ux, uy, point));
}

ParabolaData getParabolaConfig(Vec2 a, Vec2 b, Vec2 c, bool vertical) {
    // Exchanges x and y and calls itself once, since vertical defaults to true.
    if (!vertical)
        return getParabolaConfig({a.y, a.x}, {b.y, b.x}, {c.y, c.x});
    // Subtracting a's equation from the other two removes c, and cross-multiplying then removes b.
    // The points (0, 1), (1, 2) and (2, 5) give a = -2 / -2 = 1, b = 0 and c = 1. The three x
    // values must differ, or a divisor is zero.
    const Vec2 toB = b - a;
    const Vec2 toC = c - a;
    const float squaresToB = b.x * b.x - a.x * a.x;
    const float squaresToC = c.x * c.x - a.x * a.x;

    ParabolaData curve;
    curve.a = (toB.y * toC.x - toB.x * toC.y) / (squaresToB * toC.x - squaresToC * toB.x);
    curve.b = (toB.y - squaresToB * curve.a) / toB.x;
    curve.c = a.y - a.x * a.x * curve.a - a.x * curve.b;
    return curve;
}

} // namespace Vector2Convert

namespace Vector3Convert {

bool similar(Vec3 a, Vec3 b, int offset) {
    constexpr float ZeroLengthSquared = 1e-10f;
    // Depth counts in this test alone, so (0, 0, 5) is not a zero vector.
    if (glm::dot(a, a) < ZeroLengthSquared || glm::dot(b, b) < ZeroLengthSquared)
        return false;
    return toInt(std::abs(a.x - b.x)) < offset && toInt(std::abs(a.y - b.y)) < offset;
}

bool similar(Vec3 a, Vec3 b, float offset) {
    return similar(a, b, roundToInt(offset));
}
float radian(Vec3 direction, int digits) {
    return Vector2Convert::radian(direction, digits);
}
float radian(Vec3 from, Vec3 to, int digits) {
    return radian(to - from, digits);
}
float radian(Vec3 centre, float ux, float uy, Vec3 point) {
    return Vector2Convert::radian(centre, ux, uy, point);
}
float angle(Vec3 direction) {
    return Vector2Convert::angle(direction);
}
float angle(Vec3 from, Vec3 to) {
    return angle(to - from);
}
float angle(Vec3 centre, float ux, float uy, Vec3 point) {
    return Vector2Convert::angle(centre, ux, uy, point);
}

ParabolaData getParabolaConfig(Vec3 a, Vec3 b, Vec3 c, bool vertical) {
    return Vector2Convert::getParabolaConfig(a, b, c, vertical);
}

// The derivative of the fitted curve. For a curve with exchanged axes, x here is the point's y.
float getParabolaSlope(float a, float b, float x) {
    return 2 * a * x + b;
}

Vec4 ToQ(Vec3 angles) {
    return ToQ(angles.y, angles.x, angles.z);
}

// Multiplies the three half-angle rotations so that roll acts first, then pitch, then yaw. A yaw
// of 90 alone gives (0, 0.707, 0, 0.707).
Vec4 ToQ(float yaw, float pitch, float roll) {
    const auto half = [](float degrees) { return FloatConvert::toV2(FloatConvert::toRadian(degrees) * 0.5f); };
    const float cy = half(yaw).x, sy = half(yaw).y;
    const float cp = half(pitch).x, sp = half(pitch).y;
    const float cr = half(roll).x, sr = half(roll).y;
    return {cy * sp * cr + sy * cp * sr, sy * cp * cr - cy * sp * sr, cy * cp * sr - sy * sp * cr,
            cy * cp * cr + sy * sp * sr};
}

Vec3 FromQ2(Vec4 q) {
    using FloatConvert::toAngle;
    // Looking straight up or down, yaw and roll are the same turn.
    constexpr float Pole = 0.4995f;
    // For a unit quaternion this is half the sine of the pitch, so the pole branch starts at about
    // 87.4 degrees. There the pitch is set to 90, the roll to 0, and yaw takes the whole turn; the
    // sign mirrors this for looking down.
    const float tilt = q.x * q.w - q.y * q.z;
    if (std::abs(tilt) > Pole * glm::dot(q, q))
        return Vec3(90, toAngle(2 * std::atan2(q.y, q.x)), 0) * glm::sign(tilt);
    return {toAngle(std::asin(2 * tilt)),
            toAngle(std::atan2(2 * q.y * q.w + 2 * q.x * q.z, 1 - 2 * (q.x * q.x + q.y * q.y))),
            toAngle(std::atan2(2 * q.z * q.w + 2 * q.x * q.y, 1 - 2 * (q.z * q.z + q.x * q.x)))};
}

} // namespace Vector3Convert

bool ColorConvert::isDarkColor(Color color) {
    // The brightest channel decides, so pure blue is not dark; alpha is ignored.
    return std::max({color.r, color.g, color.b}) < 0.5f;
}
