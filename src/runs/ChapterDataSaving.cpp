/*
 * Restores a run from its saved dictionary and writes it back. Loading follows a fixed order: the
 * counters, then the map, then the current trip, which is looked up in that map, and last a check
 * that ends the run if a vital part did not come back. Saving gathers the state in cacheData,
 * where cacheTypeKeys lets a derived class add its own keys, and hands over to the base class at
 * the end.
 */
#include "runs/ChapterData.h"

#include "data/DictionaryIntSimpleData.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "foundation/IC.h"
#include "foundation/StringConvert.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicMissionData.h"
#include "root/EducationData.h"
#include "runs/ChapterFoodUseData.h"
#include "runs/PlainRecord.h"
#include "runs/SavedCounts.h"
#include "runs/SavedMap.h"
#include "runs/TripData.h"
#include "units/AbilityUnitActiveData.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

/// A tag without a name may also be saved as this marker followed by its number.
const std::string UnnamedTagMarker = "none_";

// Names without the marker pass through unchanged. "none_7" and "7" both end up under "7"; if a
// save holds both, the one visited later replaces the count of the other, and the two are not
// added up.
Dictionary withoutTagMarkers(const Dictionary& counts) {
    Dictionary plain;
    for (const auto& [name, count] : counts)
        plain[StringConvert::replace(name, UnnamedTagMarker, "")] = count;
    return plain;
}

// Entries that are no dictionaries are left out, so the result can be shorter than the saved list
// and its positions need not match.
Refs<LatticeData> readLattices(const List& saved) {
    Refs<LatticeData> cells;
    for (const Value& cell : saved)
        if (cell.dictionary())
            cells.push_back(makePlainRecord<LatticeData>(cell.dictionary()));
    return cells;
}

// Used as the predicate of the erase_if in reloadDataByData. It logs as it tests, so each dropped
// mission leaves one warning with its id and the relic it asked for.
bool hasLostItsRelic(const RelicMissionData* mission) {
    if (!mission->relicData())
        Log::warning("Mission {} is dropped: there is no relic {}", mission->id, mission->relicIndex);
    return !mission->relicData();
}

} // namespace

void ChapterData::reloadDataByData(const Dictionary& parameters, ChapterConfig* chapterConfig) {
    const EducationData* data = EducationData::Instance();
    UnitSimpleData::reloadDataByData(parameters, chapterConfig);
    loadCounters(parameters);

    // An unreadable map and a readable map without layers both leave tripDataList empty. The
    // optional keeps them apart for the check at the end, where only the unreadable one counts as
    // damage.
    const auto map = SavedMap::read(parameters.at("trip").list());
    tripDataList = map.value_or(std::vector<TripLayer>());
    latticeDataList = readLattices(parameters.at("latticeList").list());
    cardSelectCount = SavedCounts::read<TagType>(withoutTagMarkers(parameters.at("cardSelectCount").dictionary()));
    getRelicDicData = makePlainRecord<DictionaryIntSimpleData>(parameters.at("getRelicDicData").dictionary());
    loadDataListByConfigs(npcCapabilityDataList, "npcCapabilityDataList", parameters,
                          data->npcDataRoot()->config->npcCapabilityConfigs);
    loadHero(parameters.at("heroActiveData").dictionary());
    loadCurrentTrip(parameters);
    const Dictionary food = parameters.at("foodUse").dictionary();
    foodUseData = makePlainRecord<ChapterFoodUseData>(food, this);
    loadDataListByConfigs(relicMissionDataList, "relicMissionList", parameters,
                          data->relicConfigRoot()->missionConfigs);
    std::erase_if(relicMissionDataList, hasLostItsRelic);

    // A map without layers has no place to stand on, so a missing current trip is fine there. Once
    // there are layers, it means that the saved place could not be found.
    const bool knowsItsPlace = currentTripData || tripDataList.empty();
    // Only a run marked as going on is tested, and one missing part is enough to end it. Nothing
    // that was loaded is thrown away; just isStay changes.
    if (isStay && (!map || !knowsItsPlace || latticeDataList.empty() || !heroActiveData || !food)) {
        Log::warning("The saved run of chapter {} is incomplete, so it is over", id);
        isStay = false;
    }
}

void ChapterData::loadCounters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    isStay = boolValue(parameters, "isStay");
    time = floatValue(parameters, "time");
    unMergeRound = intValue(parameters, "unMergeRound");
    rewardCardCount = intValue(parameters, "rewardCardCount");
    // A save without this key gives a locked chapter. The other counters leave the fallback to the
    // converter.
    setState(static_cast<State>(intValue(parameters, "state", static_cast<int>(State::Lock))));
    extraRound = intValue(parameters, "extraRound");
    bossIndex = intValue(parameters, "bossIndex");
    shopCostCoin = intValue(parameters, "shopCostCoin");
    shopRewardCount = intValue(parameters, "shopRewardCount");
    averageDefenceList = doubleListValue(parameters, "averageDefenceList");
    averageDamageList = doubleListValue(parameters, "averageDamageList");
    totalTalent = intValue(parameters, "totalTalent");
    totalGift = intValue(parameters, "totalGift");
    hasCostCoin = boolValue(parameters, "hasCostCoin");
    enemyUnAtkCount = intValue(parameters, "enemyUnAtkCount");
    enemyZeroAtkCount = intValue(parameters, "enemyZeroAtkCount");
    // Goes through the setter, which raises negative values to 0 and tells the listeners when the
    // number differs from the present one.
    setExtraRandomCardCount(intValue(parameters, "extraRandomCardCount"));
    setExtraMaxLevel(intValue(parameters, "extraMaxLevelObject"));
    // The talents come first: they are the cap of the redraws.
    parametersByCapability = SavedCounts::read<CapabilityType>(dictionaryValue(parameters, "parametersByCapability"));
    // The setter cuts the number to maxRandomCardCount(): a saved 5 under a cap of 3 comes back as
    // 3.
    setCurrentRandomCardCount(intValue(parameters, "currentRandomCardCount"));
}

// Leaves heroActiveData as it was when no hero was saved or no config has the saved id. If it is
// still null afterwards, reloadDataByData ends the run.
void ChapterData::loadHero(const Dictionary& saved) {
    const auto* units = EducationData::Instance()->abilityUnitConfigRoot();
    AbilityUnitConfig* heroConfig = saved ? findConfig(units->configs, saved.at("id")) : nullptr;
    if (!heroConfig)
        return;
    heroActiveData = create<AbilityUnitActiveData>(this);
    heroActiveData->reloadData(saved, heroConfig);
}

// Finds the trip by position first, and falls back to the id alone if the trip at that position is
// not complete or has another id. The fallback searches from the end, so of several complete trips
// with the same id the last wins: with ids 4, 7, 4, a search for 4 picks the third. If nothing
// fits, no current trip is set.
void ChapterData::loadCurrentTrip(const Dictionary& parameters) {
    const int tripId = DictionaryConvert::intValue(parameters, "currentTripIndex");
    // Accepts null, so a position that yields no trip simply fails the test and the search by id
    // takes over.
    const auto isCurrent = [tripId](const TripData* trip) { return trip && trip->isComplete() && trip->id == tripId; };
    const auto trips = TripLayers::allTrips(tripDataList);

    const int position = DictionaryConvert::intValue(parameters, "currentTripPosition", IC::NotFound);
    if (const auto placed = ListConvert::objectValue(trips, position); isCurrent(placed))
        setCurrentTripData(placed);
    else if (const auto last = std::find_if(trips.rbegin(), trips.rend(), isCurrent); last != trips.rend())
        setCurrentTripData(*last);
}

Dictionary ChapterData::toCache() {
    // Keys left from an earlier save would otherwise stay beside the new ones.
    cacheData.clear();
    cacheTypeKeys();
    cacheCounters();

    // The position counts through all layers as one flat list, the same list that loadCurrentTrip
    // searches.
    const int position = indexOf(TripLayers::allTrips(tripDataList), currentTripData);
    // Testing the position instead of the pointer also covers a current trip that is not in the
    // map, and it guards the read of the id.
    cacheData["currentTripIndex"] = position == IC::NotFound ? Value() : Value(currentTripData->id);
    cacheData["currentTripPosition"] = position;
    // Without a hero an empty value is written, which sends loadHero to its early return.
    cacheData["heroActiveData"] = heroActiveData ? Value(heroActiveData->toCache()) : Value();
    cacheData["parametersByCapability"] = SavedCounts::write(parametersByCapability);
    cacheData["trip"] = SavedMap::write(tripDataList);
    cacheUserDataListByList("npcCapabilityDataList", npcCapabilityDataList);
    cacheData["cardSelectCount"] = SavedCounts::write(cardSelectCount);
    // This record and getRelicDicData are used without a null check, so both must be set before a
    // run is saved.
    cacheData["foodUse"] = foodUseData->toCache();
    cacheData["latticeList"] = savedForms(latticeDataList);
    cacheUserDataListByList("relicMissionList", relicMissionDataList);
    cacheData["getRelicDicData"] = getRelicDicData->toCache();
    return UnitSimpleData::toCache();
}

// The keys must match those in loadCounters letter for letter. Of the keys read there, only
// parametersByCapability is written elsewhere, in toCache.
void ChapterData::cacheCounters() {
    cacheListValueByList("averageDefenceList", averageDefenceList);
    cacheListValueByList("averageDamageList", averageDamageList);
    // The two redraw counts are saved apart, not as their sum, because only the current one is
    // capped on loading.
    cacheData["extraRandomCardCount"] = _extraRandomCardCount;
    cacheData["currentRandomCardCount"] = _currentRandomCardCount;
    cacheData["hasCostCoin"] = hasCostCoin;
    cacheData["shopRewardCount"] = shopRewardCount;
    cacheData["shopCostCoin"] = shopCostCoin;
    cacheData["cureTripExtraValue"] = cureTripExtraValue();
    cacheData["extraRound"] = extraRound;
    cacheData["time"] = time;
    cacheData["rewardCardCount"] = rewardCardCount;
    cacheData["state"] = _state;
    cacheData["unMergeRound"] = unMergeRound;
    cacheData["isStay"] = isStay;
    cacheData["bossIndex"] = bossIndex;
    cacheData["totalTalent"] = totalTalent;
    cacheData["totalGift"] = totalGift;
    cacheData["enemyUnAtkCount"] = enemyUnAtkCount;
    cacheData["enemyZeroAtkCount"] = enemyZeroAtkCount;
    // Only the result is saved; on loading, setExtraMaxLevel puts it back as the base value.
    cacheData["extraMaxLevelObject"] = extraMaxLevel();
}
