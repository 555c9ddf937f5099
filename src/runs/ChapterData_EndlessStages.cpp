/*
 * Builds the map of a stage. A region is taken from the queue first, because the enemies of the
 * new fights are drawn from it; then the next fill word decides between layers drawn by weight and
 * a planned sequence. Both ways may add one more layer for certain boss indexes, and they link the
 * layers only when all of them are in place.
 */
#include "runs/ChapterData_Endless.h"

#include "data/UnlockTimeConfig.h"
#include "engine/core/Lists.h"
#include "progression/SimpleCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterConfigs.h"
#include "runs/HadesSequence.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData_Battle.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/EnemyRegionConfig.h"
#include "units/EnemyRegionData.h"

namespace {

/// The regions that are open today in a random order, those that the player has never seen first.
Refs<EnemyRegionData> drawRegionQueue() {
    const EducationData* data = EducationData::Instance();
    Refs<EnemyRegionData> queue;
    // A region without an unlock time is open at any time.
    for (EnemyRegionConfig* region : data->abilityUnitConfigRoot()->enemyRegionConfigList)
        if (!region->unlockTimeConfig || region->unlockTimeConfig->checkIsUnlock())
            queue.push_back(region->getRegionData());
    ListConvert::shuffle(queue);
    // The partition is stable, so the shuffled order survives within both groups. A region that
    // has no cache entry goes into the second group.
    std::stable_partition(queue.begin(), queue.end(), [data](const EnemyRegionData* region) {
        const auto entry = data->simpleCacheData()->enemyRegions.get(region->config->id);
        return entry && entry->isLock();
    });
    return queue;
}

} // namespace

void ChapterData_Endless::setNextRegion() {
    // The queue is refilled only when it has run out, so each region drawn into it comes up once
    // before any can return.
    if (enemyRegionDataList.empty())
        enemyRegionDataList = drawRegionQueue();
    setChapterLevel(chapterLevel + 1);
    // With no region open the current one becomes null, and fillTrip then empties the map.
    setCurrentRegionData(enemyRegionDataList.empty() ? nullptr : ListConvert::pop(enemyRegionDataList, 0));
}

void ChapterData_Endless::fillTrip() {
    setNextRegion();
    if (!currentRegionData) {
        tripDataList.clear();
        return;
    }
    EducationData::Instance()->tryUnlockEnemyRegion(currentRegionData->config);
    if (fillTripList.empty())
        fillTripList = endlessConfig()->fillTripList;
    // The word is used up even when there is no sequence to choose, in which case the stage is
    // filled by region instead.
    const bool wantsSequence = ListConvert::pop(fillTripList, 0) == ChapterConfig_Endless::FillTripType::Hades;
    const auto& sequences = endlessConfig()->seqTripConfigList;
    if (wantsSequence && !sequences.empty())
        fillTrigByHades(ListConvert::getRandomOne(sequences));
    else
        fillTripByRegion();
}

void ChapterData_Endless::fillTripByRegion() {
    for (const auto& candidates : endlessConfig()->tripsList)
        addTripDataList(createTripDataList(candidates, /*resetEnemies=*/true));
    tryFillAddMaxLevelTrip();
    // Linking has to wait for the optional last layer, or that layer would stay unconnected.
    TripLayers::linkEach(tripDataList, TripLayers::linkAll);
}

void ChapterData_Endless::fillTrigByHades(const Refs<HadesSeqTripConfig>& sequence) {
    HadesLayerDealer dealer(endlessConfig()->tripLimitConfigs);
    for (const HadesSeqTripConfig* plan : sequence) {
        TripLayer layer = dealer.deal(*plan);
        for (TripData* trip : layer)
            resetBattleTripData(trip);
        // Changes only the order within the layer, before the links are made from it.
        ListConvert::shuffle(layer);
        addTripDataList(layer);
    }
    tryFillAddMaxLevelTrip();
    TripLayers::linkEach(tripDataList, TripLayers::linkSpread);
}

void ChapterData_Endless::tryFillAddMaxLevelTrip() {
    // With a gap of 5, for example, boss indexes 4, 9 and 14 would get the layer.
    if ((bossIndex + 1) % TripConfig::AddCardMaxLevelTripGap != 0)
        return;
    const auto kinds = EducationData::Instance()->tripConfigRoot()->getConfigs({TripConfig::AddCardMaxLevelTrip});
    addTripDataList(createTripDataList(kinds, /*resetEnemies=*/true));
}

TripLayer ChapterData_Endless::createTripDataList(const Refs<TripConfig>& candidates, bool resetEnemies) {
    auto kinds = filtered(candidates, [this](const TripConfig* kind) { return kind->checkCanAddData(this); });
    TripLayer layer;
    // Each kind drawn leaves the candidates, so a listed kind is not drawn twice for one layer.
    // Too few candidates give a shorter layer, or an empty one.
    while (countOf(layer) < roadCount && !kinds.empty())
        layer.push_back(ListConvert::getRandomOneByWeightRemove(kinds)->getTrigData());
    if (resetEnemies)
        for (TripData* trip : layer)
            resetBattleTripData(trip);
    return layer;
}

void ChapterData_Endless::addTripDataList(const TripLayer& layer) {
    // Keeps empty layers out of the map and out of the count, so the front node of a layer added
    // here can be read.
    if (layer.empty())
        return;
    ++_recordLevel;
    tripDataList.push_back(layer);
}

// Nodes that are no fights stay as they are, and so do fights while there is no region. A boss
// fight gets the region's boss, any other an ordinary enemy.
void ChapterData_Endless::resetBattleTripData(TripData* trip) {
    if (auto* fight = as<TripData_Battle>(trip); fight && currentRegionData)
        fight->resetEnemy(
            {fight->battleConfig()->isBoss() ? currentRegionData->getBoss() : currentRegionData->getEnemy()});
}
