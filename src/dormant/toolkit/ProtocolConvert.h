#pragma once

#include <cstdint>

/// Fixed-point fields of a binary protocol: a value times its multiplier, cut to a whole number of the
/// field's width, and back. What does not fit a narrow field wraps around.
namespace ProtocolConvert {

std::uint8_t toProByte(float value, float multiply);
/// Positive infinity gives 0.
std::int16_t toProShort(float value, float multiply);
std::uint16_t toProUShort(float value, float multiply);
/// Saturates, except that positive infinity gives the smallest number.
std::int32_t toProInt(float value, float multiply);
/// A negative product keeps the bits of its signed form.
std::uint32_t toProUInt(float value, float multiply);

/// Reads a field of any of these widths.
inline float toProFloat(std::int64_t field, float multiply) {
    return static_cast<float>(field) / multiply;
}

inline std::uint8_t toProByte(int value) {
    return static_cast<std::uint8_t>(value);
}
inline std::int16_t toProShort(int value) {
    return static_cast<std::int16_t>(value);
}
inline std::int32_t toProInt(std::uint8_t field) {
    return field;
}
inline std::int32_t toProInt(std::int16_t field) {
    return field;
}

} // namespace ProtocolConvert
