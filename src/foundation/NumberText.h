#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Numbers to and from text, always with English conventions whatever the player's locale.
namespace NumberText {

inline constexpr int FloatDigits = 7;
inline constexpr int DoubleDigits = 15;

/// Blanks, a sign and digits; nothing else.
std::optional<std::int64_t> parseWhole(std::string_view text);
/// Also group commas, a fraction, an exponent, "NaN" and "Infinity".
std::optional<double> parseNumber(std::string_view text);

/// At most this many significant digits; very large and very small values as 1.5E+20.
std::string general(double number, int digits);
/// Rounds the decimal digits, halves away from zero, so that 2.675 gives 2.68 as a reader expects.
std::string fixed(double number, int minDecimals, int maxDecimals, int minWholeDigits = 1);
/// By a format such as D2, F1, N0, 00 or 0.##.
std::string formatted(double number, std::string_view format);

} // namespace NumberText
