/*
 * Multiplies a float and cuts the product to the field's width. The signed 16-bit form goes
 * through the 32-bit one and so inherits its treatment of infinity.
 */
#include "dormant/toolkit/ProtocolConvert.h"

#include "engine/core/Numbers.h"

#include <climits>
#include <cmath>

namespace ProtocolConvert {

std::uint8_t toProByte(float value, float multiply) {
    return toProByte(toInt(value * multiply));
}

// For positive infinity toProInt yields INT_MIN, whose low 16 bits are all zero.
std::int16_t toProShort(float value, float multiply) {
    return toProShort(toProInt(value, multiply));
}

std::uint16_t toProUShort(float value, float multiply) {
    return static_cast<std::uint16_t>(toInt(value * multiply));
}

std::int32_t toProInt(float value, float multiply) {
    const float product = value * multiply;
    return product == INFINITY ? INT_MIN : toInt(product);
}

// A negative float has no defined direct cast to an unsigned type, so it goes through the signed
// one: -1 times 1 becomes 4294967295.
std::uint32_t toProUInt(float value, float multiply) {
    const float product = value * multiply;
    return product < 0 ? static_cast<std::uint32_t>(toInt(product)) : truncateTo<std::uint32_t>(product);
}

} // namespace ProtocolConvert
