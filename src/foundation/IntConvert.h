#pragma once

#include <string>

/// Small helpers on whole numbers, the random index among them.
namespace IntConvert {

/// 0 to n - 1, or 0 when n is not positive. It always makes one draw.
int toCCRandomIndex(int n);
inline int toWDRandomIndex(int n) {
    return toCCRandomIndex(n);
}
int toRandomIndex(int n, int value);
bool isNotFound(int i);

float toRadian(int degrees);
float toAngle(int radians);
float ReMapNumber(int x, float originMin, float originMax, float targetMin, float targetMax, float defaultValue);

/// 01:02:05; the hours may take more than two digits.
std::string formatTimeHour(int seconds);

} // namespace IntConvert
