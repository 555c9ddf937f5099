#pragma once

#include "engine/core/Object.h"

class TripData;

/// The nodes of a map that stand side by side, of which the player takes one.
using TripLayer = Refs<TripData>;

/// The ways of joining layers, and of finding things in a map.
namespace TripLayers {

/// Every node leads to every node.
void linkAll(const TripLayer& from, const TripLayer& to);
/// Each node leads to those roughly ahead of it, so that a choice narrows the next one.
void linkSpread(const TripLayer& from, const TripLayer& to);
void linkEach(const std::vector<TripLayer>& map, void (*link)(const TripLayer&, const TripLayer&));

/// Empty when the node is not on the map.
TripLayer layerOf(const std::vector<TripLayer>& map, const TripData* trip);
Refs<TripData> allTrips(const std::vector<TripLayer>& map);

} // namespace TripLayers
