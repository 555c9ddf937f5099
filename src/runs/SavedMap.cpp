/*
 * Converts the layered map to its saved lists and back. Writing stores each node's own saved form
 * plus the positions of its links in the next layer. Reading builds all nodes first and links them
 * in a second pass, since a link needs the finished node it points to. Any ConversionError on the
 * way abandons the whole map.
 */
#include "runs/SavedMap.h"

#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "foundation/ConversionError.h"
#include "root/EducationData.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData.h"

namespace {

const std::string LinkPositionsKey = "nextTripPositions";

// A missing dictionary and an unknown id both end in the same exception, so a layer never holds a
// null node.
Ref<TripData> readNode(const Dictionary& saved) {
    const int tripId = DictionaryConvert::intValue(saved, "id");
    TripConfig* kind = saved ? EducationData::Instance()->tripConfigRoot()->getConfig(tripId) : nullptr;
    if (!kind)
        throw ConversionError(fmt::format("there is no trip {}", tripId));
    return kind->getTrigData(saved);
}

TripLayer readLayer(const List& saved) {
    if (!saved)
        throw ConversionError("a layer is no list");
    TripLayer layer;
    for (const Value& node : saved)
        layer.push_back(readNode(node.dictionary()));
    return layer;
}

// Each cached id is first looked up at its saved position, which counts only if the node there has
// that id. Otherwise the search goes by id from the unlinked cursor, which moves past each node it
// uses: ids 5, 5 against a layer 5, 5, 8 link to the first and then the second node. Since the
// cursor never goes back, links restored this way must follow the layer's order.
void restoreLinks(TripData& trip, const std::vector<int>& positions, const TripLayer& next) {
    auto unlinked = next.begin();
    for (int link = 0; link < countOf(trip.nextTripListByCache); ++link) {
        const auto isWanted = [&](const TripData* node) { return node && node->id == trip.nextTripListByCache[link]; };
        if (link < countOf(positions) && isWanted(ListConvert::objectValue(next, positions[link]))) {
            trip.addNextTripData(next[positions[link]]);
            continue;
        }
        unlinked = std::find_if(unlinked, next.end(), isWanted);
        if (unlinked == next.end())
            throw ConversionError(fmt::format("trip {} leads nowhere", trip.id));
        trip.addNextTripData(*unlinked++);
    }
}

std::vector<TripLayer> readLayers(const List& saved) {
    std::vector<TripLayer> map;
    for (const Value& layer : saved)
        map.push_back(readLayer(layer.list()));
    // Adding 1 to depth, rather than subtracting 1 from the unsigned size, keeps the loop from
    // running on an empty map. The last layer has nothing to link to.
    for (size_t depth = 0; depth + 1 < map.size(); ++depth)
        for (size_t position = 0; position < map[depth].size() && !map[depth + 1].empty(); ++position) {
            const Dictionary node = saved.at(depth).list().at(position).dictionary();
            restoreLinks(*map[depth][position], DictionaryConvert::intListValue(node, LinkPositionsKey),
                         map[depth + 1]);
        }
    return map;
}

} // namespace

List SavedMap::write(const std::vector<TripLayer>& map) {
    List layers;
    for (int depth = 0; depth < countOf(map); ++depth) {
        const TripLayer next = ListConvert::listValue(map, depth + 1);
        List nodes;
        for (TripData* trip : map[depth]) {
            List positions;
            for (const TripData* linked : trip->nextTripDataList)
                positions.push_back(indexOf(next, linked));
            Dictionary node = trip->toCache();
            node[LinkPositionsKey] = positions;
            nodes.push_back(node);
        }
        layers.push_back(nodes);
    }
    return layers;
}

// Only ConversionError means a lost run; other exceptions pass through. An empty list gives an
// empty map, not nullopt.
std::optional<std::vector<TripLayer>> SavedMap::read(const List& saved) {
    try {
        return readLayers(saved);
    } catch (const ConversionError& error) {
        Log::warning("The saved map no longer loads, so its run is over: {}", error.what());
        return std::nullopt;
    }
}
