/*
 * Builds the whole map on entering a chapter and opens the way forward as nodes are completed. The
 * base class begins the map with a start node, buildMap appends and links the layers, and
 * completing the start then unlocks the first of them. One chapter draws two nodes per layer and
 * joins them all. The other lays out lanes with a fight in every layer and may close a group with
 * a boss.
 */
#include "runs/dormant/FixedMapChapters.h"

#include "engine/core/Lists.h"
#include "runs/ChapterConfigs.h"
#include "runs/TripData.h"

namespace {

constexpr int NormalLayerWidth = 2;
// Together with the fight this makes up to three lanes.
constexpr int FillersPerLayer = 2;

// The candidates are a copy, so drawing without repeats leaves the config intact. With a single
// candidate the layer has one node, and with none it is empty.
TripLayer drawLayer(Refs<TripConfig> candidates) {
    TripLayer layer;
    while (countOf(layer) < NormalLayerWidth && !candidates.empty())
        layer.push_back(ListConvert::getRandomOneByRemove(candidates)->getTrigData());
    return layer;
}

// The lists are shared by all layers of a group and shrink as they are drawn from, the front one
// first. With lists of 1 and 3, the first layer takes the single entry and then one of the three,
// leaving two for the next layer. When all are used up, layers stay narrower.
void addFillers(TripLayer& layer, std::vector<Refs<TripConfig>>& fillerLists) {
    for (int added = 0; added < FillersPerLayer; ++added) {
        std::erase_if(fillerLists, [](const auto& fillers) { return fillers.empty(); });
        if (fillerLists.empty())
            return;
        layer.push_back(ListConvert::getRandomOneByRemove(fillerLists.front())->getTrigData());
    }
}

// Joins nodes by position. Where the widths differ, the surplus nodes get no link from here.
void linkLanes(const TripLayer& from, const TripLayer& to) {
    for (size_t lane = 0; lane < std::min(from.size(), to.size()); ++lane)
        from[lane]->setNextTripDataList({to[lane]});
}

std::vector<TripLayer> buildLanes(const ChapterConfig_Alina::AlinaChapterTripGroupConfig& group) {
    std::vector<TripLayer> layers;
    auto fillerLists = group.otherTripList;
    for (TripConfig* fight : group.battleTripList) {
        layers.push_back({fight->getTrigData()});
        addFillers(layers.back(), fillerLists);
    }
    // Shuffled before linking, because lanes go by position. Otherwise the fights would all share
    // the first lane.
    for (TripLayer& layer : layers)
        ListConvert::shuffle(layer);
    TripLayers::linkEach(layers, linkLanes);

    // Added after the lanes are linked, so that every lane of the last layer leads to the boss and
    // not just the first.
    if (group.bossTrip) {
        const TripLayer boss{group.bossTrip->getTrigData()};
        if (!layers.empty())
            TripLayers::linkAll(layers.back(), boss);
        layers.push_back(boss);
    }
    return layers;
}

} // namespace

void FixedMapChapterData::enter(AbilityUnitActiveData* hero) {
    ChapterData::enter(hero);
    // Without a start node nothing is built. The map must be complete before the start is, since
    // completing it unlocks the nodes it links to.
    if (TripData* start = beginMap()) {
        buildMap();
        tryCompleteTripData(start);
    }
}

void FixedMapChapterData::tryCompleteTripData(TripData* trip) {
    ChapterData::tryCompleteTripData(trip);
    trip->unlockNextTrips();
}

void ChapterData_Normal::buildMap() {
    for (const auto& group : as<ChapterConfig_Normal>(config)->groupConfigList)
        for (const auto& candidates : group->tripConfigList)
            tripDataList.push_back(drawLayer(candidates));
    TripLayers::linkEach(tripDataList, TripLayers::linkAll);
}

void ChapterData_Normal::tryCompleteTripData(TripData* trip) {
    // NOLINTNEXTLINE(bugprone-parent-virtual-call): the way on opens only after the other branch has closed
    ChapterData::tryCompleteTripData(trip);
    // The layer includes the taken node itself. It is already complete by now, so tryAbadon passes
    // over it and closes only its unlocked siblings.
    for (TripData* sibling : TripLayers::layerOf(tripDataList, trip))
        sibling->tryAbadon();
    trip->unlockNextTrips();
}

void ChapterData_Alina::buildMap() {
    for (const auto& group : as<ChapterConfig_Alina>(config)->groupConfigList) {
        const auto layers = buildLanes(*group);
        // Hangs the group on whatever ends the map so far, the start or the previous group's last
        // layer. This needs a map that already has a layer.
        if (!layers.empty())
            TripLayers::linkAll(tripDataList.back(), layers.front());
        appendAll(tripDataList, layers);
    }
}
