#pragma once

#include <string>

/// Small helpers on whole numbers, the random index among them.
namespace IntConvert {

/// 0 to n - 1, or 0 when n is not positive. It always makes one draw.
int toCCRandomIndex(int n);
// Dormant.
inline int toWDRandomIndex(int n) {
    return toCCRandomIndex(n);
}
int toRandomIndex(int n, int value);
bool isNotFound(int i); // Dormant.

float toRadian(int degrees); // Dormant.
float toAngle(int radians);  // Dormant.
// Dormant.
float ReMapNumber(int x, float originMin, float originMax, float targetMin, float targetMax, float defaultValue);

/// 01:02:05; the hours may take more than two digits.
std::string formatTimeHour(int seconds);

} // namespace IntConvert
