/*
 * Carries a chapter through its runs, from `enter` to `leave`. `make` picks the subclass by the
 * config's type and loads it. `enter` clears what the last run left and copies the talents; during
 * the run, `tryCompleteTripData` moves the hero's position and counts bosses, and the perk methods
 * spend limited uses. `leave` closes the run, opens the next chapter after a win and draws the
 * piece rewards. Changes of the chapter's state made here go through `setState`, which tells the
 * listeners.
 */
#include "runs/ChapterData.h"

#include "data/CustomGlobalConfig.h"
#include "data/DictionaryIntSimpleData.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/MultiplyObject.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardCacheData.h"
#include "progression/CardDataRoot.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicMissionData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Hades.h"
#include "runs/ChapterFoodUseData.h"
#include "runs/ChapterLeaveRewardData.h"
#include "runs/PlainRecord.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData_Battle.h"
#include "runs/dormant/FixedMapChapters.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int MaxExtraRound = 12;

// Adds up the levels above 1 of the equipped pieces and caps the sum: levels 4, 6 and 1 give 3 + 5
// + 0 = 8, while two pieces at level 10 give 18, cut to 12. The saturating sum keeps huge levels
// from overflowing before the cap applies.
int collectionHeadStart(const AbilityUnitCacheData& profile) {
    int levels = 0;
    for (const CardCacheData* card : profile.cardDataList)
        if (card->isUsed)
            levels = saturatingAdd(levels, card->baseLevel - 1);
    return std::min(levels, MaxExtraRound);
}

// A kind qualifies when its unlock record exists and is open, and the collection holds fewer
// pieces of it than `maxRewardCount`. At a maximum of 3, holding 2 still qualifies and holding 3
// does not.
bool canBeRewarded(const CardConfig* kind) {
    const EducationData* data = EducationData::Instance();
    const CardUnlockData* record = data->cardDataRoot()->getData(kind->id);
    const int held = ListConvert::countItem(data->heroCacheData()->cardDataList,
                                            [kind](const CardCacheData* card) { return card->id == kind->id; });
    return record && record->unlock && held < kind->maxRewardCount;
}

} // namespace

Ref<ChapterData> ChapterData::make(const Dictionary& saved, ChapterConfig* chapterConfig) {
    using Table = ClassTable<ChapterData>;
    static const Table table{
        Table::row<ChapterData_Normal>("ChapterData_Normal"), Table::row<ChapterData_Alina>("ChapterData_Alina"),
        Table::row<ChapterData_Spire>("ChapterData_Spire"),   Table::row<ChapterData_Endless>("ChapterData_Endless"),
        Table::row<ChapterData_Hades>("ChapterData_Hades"),
    };
    // The enum name completes the class name, so Spire asks for "ChapterData_Spire". A new type
    // needs a row in the table as well as an enumerator.
    auto chapter = table.make("ChapterData_" + enumName(chapterConfig->type));
    chapter->reloadData(saved, chapterConfig);
    return chapter;
}

void ChapterData::initialize() {
    UnitSimpleData::initialize();
    extraMaxLevelObject = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
}

// The relic tally is created here and not in `enter`, which is how it outlasts a single run.
void ChapterData::reloadDataByConfig(ChapterConfig* chapterConfig) {
    UnitSimpleData::reloadDataByConfig(chapterConfig);
    foodUseData = makePlainRecord<ChapterFoodUseData>(nullptr, this);
    getRelicDicData = makePlainRecord<DictionaryIntSimpleData>(nullptr);
    isStay = false;
    unMergeRound = 0;
    setState(State::Lock);
}

void ChapterData::setState(State value) {
    // The new state is stored before the event fires, so listeners read it from `state()`. Setting
    // the same state again is silent.
    if (std::exchange(_state, value) != value)
        onStateChangeAction(this);
}

void ChapterData::tryUnlock() {
    // Only a locked chapter opens. Without the test, winning the previous chapter again would set
    // a completed one back to Unlock.
    if (isLock())
        setState(State::Unlock);
}

// The life of a run

void ChapterData::enter(AbilityUnitActiveData* hero) {
    const ChapterDataRoot* root = EducationData::Instance()->chapterDataRoot();
    isStay = true;
    heroActiveData = hero;
    tripDataList.clear();
    currentTripData = nullptr;
    resetCounters();

    // Must come before the redraw allowance is set, because `maxRandomCardCount` reads this copy
    // and not the root's. As a copy, it also stays the same when talents change during the run.
    parametersByCapability = root->parametersByCapability;
    extraRound = collectionHeadStart(*root->heroCacheData);
    setCurrentRandomCardCount(maxRandomCardCount());
    setExtraRandomCardCount(0);

    resetLattices();
    resetFoodUse();
    resetRelicMission();
    resetNpcCapabilityDataList();
}

void ChapterData::resetCounters() {
    bossIndex = unMergeRound = rewardCardCount = totalTalent = totalGift = 0;
    shopCostCoin = shopRewardCount = enemyUnAtkCount = enemyZeroAtkCount = 0;
    time = 0;
    hasCostCoin = false;
    averageDefenceList.clear();
    averageDamageList.clear();
    cardSelectCount.clear();
    setExtraMaxLevel(0);
}

// Only a completed run changes the state of this chapter and the next, but the earned pieces are
// drawn either way.
Ref<ChapterLeaveRewardData> ChapterData::leave(bool complete) {
    if (complete) {
        setState(State::Complete);
        if (nextChapterData)
            nextChapterData->tryUnlock();
    }
    auto reward = create<ChapterLeaveRewardData>();
    auto candidates = filtered(CardConfigRoot::loaded()->rewardCardConfigList, canBeRewarded);
    // Drawn pieces leave the candidates, so no candidate is drawn twice. The reward can fall
    // short: with `rewardCardCount` at 3 and two candidates, it holds at most two.
    while (countOf(reward->cardConfigList) < rewardCardCount && !candidates.empty()) {
        const auto drawn = ListConvert::getRandomOneByWeightRemove(candidates);
        // A draw may come back empty even with candidates left; going on could then loop without
        // end.
        if (!drawn)
            break;
        reward->cardConfigList.push_back(drawn);
    }
    isStay = false;
    return reward;
}

// The map

TripConfig* ChapterData::startTripConfig() const {
    return EducationData::Instance()->tripConfigRoot()->getConfig(TripConfig::StartTrip);
}

// Leaves the map empty when it fails, so callers must test the result. `currentTripData` is not
// touched here; completing a node sets it.
TripData* ChapterData::beginMap() {
    tripDataList.clear();
    if (!startTripConfig()) {
        Log::error("Chapter {} has no map: the trip module lacks the start node {}", id, TripConfig::StartTrip);
        return nullptr;
    }
    const auto start = startTripConfig()->getTrigData();
    start->tryUnlock();
    tripDataList.push_back({start});
    return start;
}

// The position and the boss count are updated before the completion event, so its listeners see
// both as they stand after this node. Call it once per node, as a second call would count the same
// boss again.
void ChapterData::tryCompleteTripData(TripData* trip) {
    trip->tryComplete();
    setCurrentTripData(trip);
    if (const auto* fight = as<TripData_Battle>(trip); fight && fight->battleConfig()->isBoss())
        EducationData::Instance()->unlockNpcDialogByLv(++bossIndex);
    onTripDataCompleteAction(trip);
}

void ChapterData::setCurrentTripData(TripData* trip) {
    // Fires on every call, even when the node is the one already current.
    currentTripData = trip;
    onCurrentTripChangeAction();
}

TripData* ChapterData::getTripDataById(int tripId, bool checkIsComplete) const {
    return firstWhere(TripLayers::allTrips(tripDataList), [&](const TripData* trip) {
        return trip->id == tripId && (trip->isComplete() || !checkIsComplete);
    });
}

// Starts at 1 and adds one for each layer whose first fight is past; layers without a fight don't
// count. The first fight that is still locked or merely open ends the search. For a start node, a
// won fight, a shop and an open fight, the result is 2.
int ChapterData::getCurrentBattleTripIndex() const {
    int index = 1;
    for (const TripLayer& layer : tripDataList) {
        const auto fight = firstWhere(layer, [](TripData* trip) { return as<TripData_Battle>(trip); });
        if (!fight)
            continue;
        if (fight->isLock() || fight->isUnLock())
            break;
        ++index;
    }
    return index;
}

// Talents and perks

int ChapterData::maxRandomCardCount() const {
    return parametersByCapability.get(CapabilityType::RandomCardCount);
}

int ChapterData::cureByBattle() const {
    return parametersByCapability.get(CapabilityType::CureByBattle);
}

int ChapterData::rewardAddMaxHealthByBoss() const {
    return parametersByCapability.get(CapabilityType::AddMaxHealthByBoss);
}

int ChapterData::cureTripExtraValue() const {
    return parametersByCapability.get(CapabilityType::AddTripCure);
}

// Handed out as stored, unlike `addSelectCardRareRate`, which turns percent into a fraction.
float ChapterData::addEliteHurtRate() const {
    return static_cast<float>(parametersByCapability.get(CapabilityType::AddEliteHurtRate));
}

float ChapterData::addSelectCardRareRate() const {
    // A talent value of 15 gives 0.15.
    return static_cast<float>(parametersByCapability.get(CapabilityType::AddSelectCardRareRate)) / 100;
}

// Rebuilds the perks from the characters whose relationship is full and who have a perk
// configured. `enter` calls this, so a relationship that fills up mid-run adds nothing until the
// list is rebuilt.
void ChapterData::resetNpcCapabilityDataList() {
    npcCapabilityDataList.clear();
    for (const NpcData* npc : EducationData::Instance()->npcDataRoot()->dataList)
        if (npc->isRelationShipFull() && npc->config->capabilityConfig)
            npcCapabilityDataList.push_back(npc->config->capabilityConfig->getCapabilityData());
}

NpcCapabilityData* ChapterData::getNpcCapability(NPCCapabilityType type) const {
    return firstWhere(npcCapabilityDataList,
                      [type](const NpcCapabilityData* perk) { return perk->capabilityType() == type; });
}

// The use is already spent when the perk is returned, so the caller has to apply its effect. To
// look without spending, use `getNpcCapability`.
NpcCapabilityData* ChapterData::tryTriggerNpcCapability(NPCCapabilityType type) {
    NpcCapabilityData* perk = getNpcCapability(type);
    if (!perk || !perk->canTrigger())
        return nullptr;
    perk->addTriggerCount();
    return perk;
}

// What the hero holds

void ChapterData::addRelicMissionData(RelicMissionData* mission) {
    // Added before the event, so listeners find the mission in the list.
    relicMissionDataList.push_back(mission);
    onAddRelicMissionDataAction(mission);
}

void ChapterData::resetFoodUse() {
    foodUseData->reset();
}

Refs<CardData> ChapterData::getAllOwnCardData(bool containAttach) const {
    // Before the first run there is no hero, and the result is an empty list.
    return heroActiveData ? heroActiveData->getAllOwnCardData(containAttach) : Refs<CardData>();
}

// Needs a hero, so a run must have been entered. Only pieces that auto-play may delete are
// counted, and they must exceed the open squares plus the margin: with 25 squares and a margin of
// 5, for example, it takes 31.
bool ChapterData::canDeleteCardByAi() const {
    const int deletable = ListConvert::countItem(heroActiveData->cardDataList,
                                                 [](const CardData* card) { return card->canDeleteByAi(); });
    return deletable > activeLatticeCount() + CustomGlobalConfig::AiDeleteExtraCard;
}
