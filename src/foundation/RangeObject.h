#pragma once

#include "foundation/FloatConvert.h"
#include "foundation/IntConvert.h"

#include <type_traits>

/// A configured range of `int` or `float` that yields a new random value each time it is used as a
/// number. A whole-number range never yields `max`.
template <class T>
struct RangeObject {
    T min{};
    T max{};

    RangeObject() = default;
    explicit RangeObject(T value) : min(value), max(value) {}
    RangeObject(T from, T to) : min(from), max(to) {}

    T draw() const {
        if constexpr (std::is_integral_v<T>)
            return min + IntConvert::toCCRandomIndex(static_cast<int>(static_cast<long long>(max) - min));
        else
            return min + FloatConvert::toCCRandom01(max - min);
    }
    operator T() const { return draw(); }
};
