/*
 * Joins the layers of a map by filling the link list of each node, and searches the finished map.
 * Links run forward only, from one layer to the one after it, and joining replaces the links a
 * node had before.
 */
#include "runs/TripLayer.h"

#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "runs/TripData.h"

namespace TripLayers {

void linkAll(const TripLayer& from, const TripLayer& to) {
    for (TripData* trip : from)
        trip->setNextTripDataList(to);
}

// Each node aims at its own position, shifted by the difference in width. From 2 nodes to 3, the
// drift is 0.5 per node and the share is 2, so the first leads to 0 and 1 and the second to 1 and
// 2. Inner nodes get at least two forks. Targets beyond the edge are clamped, and addNextTripData
// drops the repeats this can cause.
void linkSpread(const TripLayer& from, const TripLayer& to) {
    if (from.empty() || to.empty())
        return;
    const int width = countOf(from);
    const int nextWidth = countOf(to);
    const float driftPerNode = static_cast<float>(nextWidth - width) / static_cast<float>(width);
    const int share = (nextWidth + width - 1) / width;
    float drift = 0;
    for (int position = 0; position < width; ++position, drift += driftPerNode) {
        const bool isInner = position > 0 && position < width - 1;
        from[position]->setNextTripDataList({});
        for (int fork = 0; fork < std::max(share, isInner ? 2 : 1); ++fork) {
            const int target = floorToInt(drift + static_cast<float>(position + fork));
            from[position]->addNextTripData(to[std::clamp(target, 0, nextWidth - 1)]);
        }
    }
}

void linkEach(const std::vector<TripLayer>& map, void (*link)(const TripLayer&, const TripLayer&)) {
    // Starting at 1 leaves a map of no layers or one layer without links.
    for (size_t layer = 1; layer < map.size(); ++layer)
        link(map[layer - 1], map[layer]);
}

TripLayer layerOf(const std::vector<TripLayer>& map, const TripData* trip) {
    return firstWhere(map, [trip](const TripLayer& layer) { return contains(layer, trip); });
}

Refs<TripData> allTrips(const std::vector<TripLayer>& map) {
    Refs<TripData> trips;
    for (const TripLayer& layer : map)
        appendAll(trips, layer);
    return trips;
}

} // namespace TripLayers
