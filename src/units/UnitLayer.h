#pragma once

#include <vector>

/// The physics layers of units.
enum class UnitLayer { ControlBody = 9, Ground = 10, Room = 11, Max = 12 };

/// Which of those layers collide: only bodies with the ground.
namespace UnitIgnoreLayer {
inline const std::vector<UnitLayer> ControlBody = {UnitLayer::Ground};
inline const std::vector<UnitLayer> Ground = {UnitLayer::ControlBody};
inline const std::vector<UnitLayer> Room = {};

void IgnoreLayer();
/// Lets `layer` collide with each of `partners`.
void ignoreLayer(UnitLayer layer, const std::vector<UnitLayer>& partners);
} // namespace UnitIgnoreLayer
