#pragma once

#include "engine/io/Value.h"
#include "runs/TripLayer.h"

#include <optional>

/// The saved form of a map. Links are written twice: as the ids of the nodes they lead to, and as positions,
/// because two nodes of one layer may share an id. A save without positions is restored by the ids alone.
namespace SavedMap {

List write(const std::vector<TripLayer>& map);
/// Nothing when any node or link no longer loads: half a map is of no use.
std::optional<std::vector<TripLayer>> read(const List& saved);

} // namespace SavedMap
