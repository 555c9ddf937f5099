#pragma once

#include "engine/core/Math.h"

/// Small helpers on single-precision numbers, the random fractions among them.
namespace FloatConvert {

/// 0 to f, both included.
float toCCRandom01(float f = 1);
/// -f to f, both included.
float toCCRandomMINUS11(float f = 1); // Dormant.
// Dormant.
inline float toWDRandom01(float f = 1) {
    return toCCRandom01(f);
}
// Dormant.
inline float toWDRandomMINUS11(float f = 1) {
    return toCCRandomMINUS11(f);
}

float toRadian(float degrees); // Dormant.
float toAngle(float radians);  // Dormant.
float toPI(float f);           // Dormant.
Vec2 toV2(float radians);      // Dormant.
Vec3 toV3(float radians);      // Dormant.

/// True for every negative value too.
bool isZero(float f);    // Dormant.
bool isAbsZero(float f); // Dormant.
/// One decimal with steps 1, two with steps 10; halves go to even.
float toRound(float f, int steps = 1); // Dormant.
// Dormant.
float ReMapNumber(float x, float originMin, float originMax, float targetMin, float targetMax, float defaultValue);

} // namespace FloatConvert
