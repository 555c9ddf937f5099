/*
 * Carries an endless run from node to node and from stage to stage. Entering resets the run's
 * figures, begins a map and opens the first stage by completing its start node. Each later
 * completion updates the levels and base rates from which the next fight is scaled, settles the
 * rest of the layer and, once every node is complete, begins the next stage. Loading and saving
 * extend the base class with the figures of this mode.
 */
#include "runs/ChapterData_Endless.h"

#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "foundation/MultiplyObject.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/SimpleCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterConfigs.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripData_Battle.h"
#include "units/AbilityUnitActiveData.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/EnemyRegionConfig.h"
#include "units/EnemyRegionData.h"

namespace {

/// Reaching this level puts an advanced piece into the deal pool, as a rare find.
constexpr int AdvancedCardLevel = 100;
constexpr float AdvancedCardWeightRate = 0.25f;

/// A chapter saved without a region stays so; one whose region is gone moves to a random other.
Ref<EnemyRegionData> readCurrentRegion(const Dictionary& parameters, const AbilityUnitConfigRoot& units) {
    const Dictionary saved = parameters.at("currentRegionData").dictionary();
    // A key that is present but holds no dictionary means that there was no region. A missing key
    // falls through to the random choice, as does an id without a config.
    if (!saved && parameters.contains("currentRegionData"))
        return nullptr;
    if (saved)
        if (EnemyRegionConfig* region = SavedRecord::findConfig(units.enemyRegionConfigs, saved.at("id")))
            return SavedRecord::makeRecord<EnemyRegionData>(saved, region);
    const auto other = ListConvert::getRandomOne(units.enemyRegionConfigList);
    return other ? other->getRegionData() : nullptr;
}

// One source in the pool is enough, matched by its config. A source id that has no config counts
// as met, so it does not keep the advanced piece out.
bool growsFromPool(const CardConfig& advanced, const Refs<CardData>& dealPool) {
    return std::ranges::any_of(advanced.sourceCards, [&](int sourceId) {
        const CardConfig* source = CardConfigRoot::loaded()->getConfig(sourceId);
        return !source || std::ranges::any_of(dealPool, [&](const CardData* card) { return card->config == source; });
    });
}

} // namespace

void ChapterData_Endless::initialize() {
    ChapterData::initialize();
    // level() and setLevel() use this object without a null check, so it has to exist before a run
    // is loaded or entered.
    levelObject = create<MultiplyObjectByInt>(0, UnitCalculate::Add, /*secrete=*/true);
}

void ChapterData_Endless::reloadDataByData(const Dictionary& parameters, ChapterConfig* chapterConfig) {
    using namespace DictionaryConvert;
    const AbilityUnitConfigRoot* units = EducationData::Instance()->abilityUnitConfigRoot();
    ChapterData::reloadDataByData(parameters, chapterConfig);
    // The setters raise their change events during loading. At this point the fields read below
    // still hold their old values, so a listener must not count on them.
    setChapterLevel(intValue(parameters, "chapterLevel"));
    otherLevelTemp = intValue(parameters, "otherLevelTemp");
    otherLevel = intValue(parameters, "otherLevel");
    baseEnemyHpRate = doubleValue(parameters, "baseEnemyHpRate");
    baseEnemyAtkRate = doubleValue(parameters, "baseEnemyAtkRate");
    // Taken from the save, not counted from the map, which holds just the present stage.
    _recordLevel = intValue(parameters, "recordLevel");
    setCurrentRegionData(readCurrentRegion(parameters, *units));
    setLevel(intValue(parameters, "level"));
    enemyLevel = intValue(parameters, "enemyLevel");
    fillTripList = stringListValue(parameters, "fillTripList");
    loadDataListByConfigs(enemyRegionDataList, "enemyRegionDataList", parameters, units->enemyRegionConfigs);
}

void ChapterData_Endless::cacheTypeKeys() {
    cacheData["chapterLevel"] = chapterLevel;
    cacheData["otherLevelTemp"] = otherLevelTemp;
    cacheData["otherLevel"] = otherLevel;
    cacheData["baseEnemyHpRate"] = baseEnemyHpRate;
    cacheData["baseEnemyAtkRate"] = baseEnemyAtkRate;
    cacheData["recordLevel"] = _recordLevel;
    // The empty value is written on purpose: it is how readCurrentRegion tells a run without a
    // region from a save that lacks the key.
    cacheData["currentRegionData"] = currentRegionData ? Value(currentRegionData->toCache()) : Value();
    cacheData["level"] = level();
    cacheData["enemyLevel"] = enemyLevel;
    cacheListValueByList("fillTripList", fillTripList);
    cacheUserDataListByList("enemyRegionDataList", enemyRegionDataList);
}

ChapterConfig_Endless* ChapterData_Endless::endlessConfig() const {
    return as<ChapterConfig_Endless>(config);
}

int ChapterData_Endless::level() const {
    return levelObject->result();
}

void ChapterData_Endless::setLevel(int value) {
    if (value == level())
        return;
    levelObject->set(MultiplyObjectType::BaseKey, value);
    onLevelChangeAction();
}

// The new value is stored before the event goes out, so listeners already read the new stage
// number.
void ChapterData_Endless::setChapterLevel(int value) {
    if (std::exchange(chapterLevel, value) != value)
        onChapterLevelChangeAction(this);
}

void ChapterData_Endless::setCurrentRegionData(EnemyRegionData* region) {
    if (currentRegionData == region)
        return;
    // Set before the event, so that bgm() and latticeUrl() answer for the new region when
    // listeners ask.
    currentRegionData = region;
    onRegionChangeAction();
}

std::string ChapterData_Endless::bgm() const {
    return currentRegionData ? currentRegionData->config->bgm : ChapterData::bgm();
}

std::string ChapterData_Endless::latticeUrl() const {
    return currentRegionData ? currentRegionData->config->lattice : ChapterData::latticeUrl();
}

// Draws again on each call, so a caller that needs the same result twice has to keep it.
std::string ChapterData_Endless::latticeLockUrl() const {
    return currentRegionData ? ListConvert::getRandomOne(currentRegionData->config->latticeLock)
                             : ChapterData::latticeLockUrl();
}

void ChapterData_Endless::enter(AbilityUnitActiveData* hero) {
    // Before the base, whose first food offer is drafted for the current enemy level.
    enemyLevel = otherLevel = otherLevelTemp = 0;
    ChapterData::enter(hero);
    fillTripList = endlessConfig()->fillTripList;
    // An empty queue makes setNextRegion draw a new one for this run.
    enemyRegionDataList.clear();
    // The health rate needs no reset: the first fight has enemy level 1, where scaledHealth starts
    // from a fixed value, and completing that fight sets the rate.
    baseEnemyAtkRate = 0;
    setLevel(0);
    setChapterLevel(0);

    if (!beginMap())
        return;
    _recordLevel = 1;
    // These layers go in before openStage, so they stand ahead of the region's own. Their enemies
    // are left alone because fillTrip has not yet chosen the region for this run.
    if (EducationData::Instance()->chapterDataRoot()->enterBattleCount >= endlessConfig()->unlockPreTripCount)
        for (const auto& candidates : endlessConfig()->preTripList)
            addTripDataList(createTripDataList(candidates, /*resetEnemies=*/false));
    openStage();
}

// The order matters. The node is counted first, so that the level test below sees the new level,
// and its layer is settled before the test for a finished stage, which needs every node complete.
void ChapterData_Endless::tryCompleteTripData(TripData* trip) {
    ChapterData::tryCompleteTripData(trip);
    const bool isStart = trip->config->isStart();
    if (!isStart)
        countCompletedTrip(trip);
    trip->unlockNextTrips();
    completeLayerOf(trip);
    // The level is still 100 if a start node is completed next. Leaving starts out keeps the piece
    // from being given a second time.
    if (!isStart && level() == AdvancedCardLevel)
        giveAdvancedCard();
    if (std::ranges::all_of(TripLayers::allTrips(tripDataList),
                            [](const TripData* each) { return each->isComplete(); }))
        startNextStage();
}

// A node without a fight only raises the counters. A fight stores its level and its first rates as
// the base for the next one; an empty rate list leaves the old base in place.
void ChapterData_Endless::countCompletedTrip(TripData* trip) {
    setLevel(level() + 1);
    const auto* fight = as<TripData_Battle>(trip);
    if (!fight) {
        ++otherLevel;
        ++otherLevelTemp;
        return;
    }
    enemyLevel = fight->enemyLevel;
    // The full gaps have gone into this fight's health, and the rest carries over: after 5 nodes
    // without a fight, one step is used up and 2 nodes remain.
    otherLevelTemp %= tempLevelGap;
    if (!fight->atkRate().empty())
        baseEnemyAtkRate = fight->atkRate().front();
    if (!fight->hpRate().empty())
        baseEnemyHpRate = fight->hpRate().front();
}

// Nodes of a layer are alternatives, so taking one settles the others too. Otherwise a node that
// was passed by would keep the stage from ever counting as finished.
void ChapterData_Endless::completeLayerOf(const TripData* trip) {
    for (TripData* sibling : TripLayers::layerOf(tripDataList, trip)) {
        sibling->tryUnlock();
        sibling->tryComplete();
        if (unlockAllNextTripByComplete())
            sibling->unlockNextTrips();
    }
}

void ChapterData_Endless::giveAdvancedCard() {
    const auto candidates =
        filtered(EducationData::Instance()->simpleCacheData()->cardDataList, [&](const CardSimpleCacheData* entry) {
            return entry->config->isAdvancedCard() && growsFromPool(*entry->config, heroActiveData->cardDealPool);
        });
    if (candidates.empty())
        return;
    // Pieces that are not unlocked yet have precedence; only when there are none does the draw use
    // all candidates.
    const auto unseen = filtered(candidates, [](const CardSimpleCacheData* entry) { return !entry->unlock; });
    const auto card = ListConvert::getRandomOne(unseen.empty() ? candidates : unseen)->config->getCardData();
    card->resetWeightRate(AdvancedCardWeightRate);
    heroActiveData->addCardDataToCardDealPool(card);
}

void ChapterData_Endless::startNextStage() {
    // Must come before openStage, which moves currentRegionData on to the next region.
    if (currentRegionData)
        EducationData::Instance()->tryCompleteEnemyCacheRegion(currentRegionData->config);
    if (beginMap())
        openStage();
}

void ChapterData_Endless::openStage() {
    fillTrip();
    // More than one layer means that something follows the start. Completing the start then
    // unlocks the nodes after it.
    if (tripDataList.size() > 1) {
        tryCompleteTripData(tripDataList.front().front());
        return;
    }
    tripDataList.clear();
    // The map has just been cleared, so the test of this class holds here; as it is virtual, a
    // derived class can accept an empty map.
    if (isMapBroken())
        Log::error("Chapter {} has nothing to fill stage {} with", id, chapterLevel);
}
