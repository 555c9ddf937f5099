#pragma once

#include "engine/core/Math.h"

/// The coefficients of y = a x² + b x + c, or of the same with x and y exchanged.
struct ParabolaData {
    float a = 0;
    float b = 0;
    float c = 0;
};

/// Directions and curves in the plane.
namespace Vector2Convert {

/// Whether both coordinates differ by less than the offset. The zero vector is like nothing.
bool similar(Vec2 a, Vec2 b, int offset = 10);
bool similar(Vec2 a, Vec2 b, float offset);

/// Rounded to `digits` decimals when that is positive.
float radian(Vec2 direction, int digits = 0);
float radian(Vec2 from, Vec2 to, int digits = 0);
/// Between the unit vector (ux, uy) and the direction from the centre to the point.
float radian(Vec2 centre, float ux, float uy, Vec2 point);
float angle(Vec2 direction);
float angle(Vec2 from, Vec2 to);
float angle(Vec2 centre, float ux, float uy, Vec2 point);

ParabolaData getParabolaConfig(Vec2 a, Vec2 b, Vec2 c, bool vertical = true);

} // namespace Vector2Convert

/// The same for points with a depth, which is ignored, and rotations as quaternions (x, y, z, w).
namespace Vector3Convert {

bool similar(Vec3 a, Vec3 b, int offset = 10);
bool similar(Vec3 a, Vec3 b, float offset);
float radian(Vec3 direction, int digits = 0);
float radian(Vec3 from, Vec3 to, int digits = 0);
float radian(Vec3 centre, float ux, float uy, Vec3 point);
float angle(Vec3 direction);
float angle(Vec3 from, Vec3 to);
float angle(Vec3 centre, float ux, float uy, Vec3 point);

ParabolaData getParabolaConfig(Vec3 a, Vec3 b, Vec3 c, bool vertical = true);
float getParabolaSlope(float a, float b, float x);

/// Euler angles are in degrees: x is the pitch, y the yaw and z the roll.
Vec4 ToQ(Vec3 angles);
Vec4 ToQ(float yaw, float pitch, float roll);
Vec3 FromQ2(Vec4 rotation);
inline Vec3 NormalizeAngles(Vec3 angles) {
    return angles;
}
inline float NormalizeAngle(float angle) {
    return angle;
}

} // namespace Vector3Convert

namespace ColorConvert {
bool isDarkColor(Color color);
} // namespace ColorConvert
