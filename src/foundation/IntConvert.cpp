#include "foundation/IntConvert.h"

#include "foundation/DataTimeConvert.h"
#include "foundation/FloatConvert.h"
#include "foundation/IC.h"
#include "foundation/RandomSync.h"

#include <fmt/core.h>

namespace IntConvert {

int toCCRandomIndex(int n) {
    return toRandomIndex(n, RandomSync::CCRANDOM());
}
int toRandomIndex(int n, int value) {
    return n <= 0 ? 0 : value % n;
}
bool isNotFound(int i) {
    return i == IC::NotFound;
}
float toRadian(int degrees) {
    return FloatConvert::toRadian(static_cast<float>(degrees));
}
float toAngle(int radians) {
    return FloatConvert::toAngle(static_cast<float>(radians));
}

float ReMapNumber(int x, float originMin, float originMax, float targetMin, float targetMax, float defaultValue) {
    return FloatConvert::ReMapNumber(static_cast<float>(x), originMin, originMax, targetMin, targetMax, defaultValue);
}

std::string formatTimeHour(int seconds) {
    seconds = std::max(seconds, 0);
    return fmt::format("{:02}:{:02}:{:02}", DataTimeConvert::getHour(seconds), DataTimeConvert::getMinute(seconds),
                       DataTimeConvert::getSecond(seconds));
}

} // namespace IntConvert
