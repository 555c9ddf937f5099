#pragma once

#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>

/// The one way from a float to a whole number, and the one way to do whole-number arithmetic that may overflow.
/// Both saturate: an endless run reaches numbers that no integer holds, and it must carry on.

/// Cuts the fraction off. Too large a value gives the nearest limit, and not-a-number gives 0.
template <std::integral Int>
constexpr Int truncateTo(double value) {
    using Limits = std::numeric_limits<Int>;
    if (value >= static_cast<double>(Limits::max()))
        return Limits::max();
    if (value <= static_cast<double>(Limits::min()))
        return Limits::min();
    return value > 0 || value < 0 ? static_cast<Int>(value) : 0;
}

inline int toInt(double value) {
    return truncateTo<int>(value);
}

inline std::int64_t toInt64(double value) {
    return truncateTo<std::int64_t>(value);
}

/// Rounds half to even: 0.5 gives 0 and 1.5 gives 2.
template <std::floating_point Float>
Float roundHalfEven(Float value) {
    return std::nearbyint(value);
}

inline int roundToInt(double value) {
    return toInt(roundHalfEven(value));
}

inline int floorToInt(double value) {
    return toInt(std::floor(value));
}

inline int ceilToInt(double value) {
    return toInt(std::ceil(value));
}

template <std::signed_integral Int>
constexpr Int saturatingAdd(Int a, std::type_identity_t<Int> b) {
    Int sum = 0;
    if (!__builtin_add_overflow(a, b, &sum))
        return sum;
    return b > 0 ? std::numeric_limits<Int>::max() : std::numeric_limits<Int>::min();
}

template <std::signed_integral Int>
constexpr Int saturatingSub(Int a, std::type_identity_t<Int> b) {
    Int difference = 0;
    if (!__builtin_sub_overflow(a, b, &difference))
        return difference;
    return b < 0 ? std::numeric_limits<Int>::max() : std::numeric_limits<Int>::min();
}

template <std::signed_integral Int>
constexpr Int saturatingMul(Int a, std::type_identity_t<Int> b) {
    Int product = 0;
    if (!__builtin_mul_overflow(a, b, &product))
        return product;
    return (a < 0) == (b < 0) ? std::numeric_limits<Int>::max() : std::numeric_limits<Int>::min();
}

/// Brings an infinite float back to the largest finite one, and not-a-number to 0.
inline float toFinite(double value) {
    constexpr double Largest = std::numeric_limits<float>::max();
    return std::isnan(value) ? 0.0f : static_cast<float>(std::fmin(std::fmax(value, -Largest), Largest));
}
