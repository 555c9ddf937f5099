#include "foundation/FloatConvert.h"

#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "foundation/RandomSync.h"

namespace FloatConvert {

float toCCRandom01(float f) {
    return RandomSync::CCRANDOM_0_1() * f;
}
float toCCRandomMINUS11(float f) {
    return RandomSync::CCRANDOM_MINUS1_1() * f;
}
float toRadian(float degrees) {
    return degrees * FC::DegreesToRadians;
}
float toAngle(float radians) {
    return radians * FC::RadiansToDegrees;
}
float toPI(float f) {
    return f * FC::PI;
}
Vec2 toV2(float radians) {
    return {std::cos(radians), std::sin(radians)};
}
Vec3 toV3(float radians) {
    return {toV2(radians), 0};
}
bool isZero(float f) {
    return f <= FC::Epsilon;
}
bool isAbsZero(float f) {
    return isZero(std::abs(f));
}

float toRound(float f, int steps) {
    const auto scale = static_cast<float>(steps);
    return roundHalfEven(f * 10 * scale) / (scale * 10);
}

float ReMapNumber(float x, float originMin, float originMax, float targetMin, float targetMax, float defaultValue) {
    if (originMin >= originMax)
        return defaultValue;
    return (x - originMin) * ((targetMax - targetMin) / (originMax - originMin)) + targetMin;
}

} // namespace FloatConvert
