#pragma once

/// Converts a number or a vector between pixels and physics units.
namespace BattleUtilsConvert {
inline constexpr float unitsPerPixel = 0.01f;
inline constexpr float pixelsPerUnit = 100;

template <class T>
T toUnitsPerPixel(T pixels) {
    return pixels * unitsPerPixel;
}
template <class T>
T toPixelsPerUnit(T units) {
    return units * pixelsPerUnit;
}
} // namespace BattleUtilsConvert
