#include "runs/ChapterData.h"

#include "data/CustomGlobalConfig.h"
#include "data/DictionaryIntSimpleData.h"
#include "data/EducationData.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/MultiplyObject.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardCacheData.h"
#include "progression/CardDataRoot.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicMissionData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Hades.h"
#include "runs/ChapterFoodUseData.h"
#include "runs/ChapterLeaveRewardData.h"
#include "runs/FixedMapChapters.h"
#include "runs/PlainRecord.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData_Battle.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int MaxExtraRound = 12;
constexpr int ShopRewardStep = 600;
/// The squares this close to the centre are open from the start.
constexpr int OpenLatticeReach = 2;

int collectionHeadStart(const AbilityUnitCacheData& profile) {
    int levels = 0;
    for (const CardCacheData* card : profile.cardDataList)
        if (card->isUsed)
            levels = saturatingAdd(levels, card->baseLevel - 1);
    return std::min(levels, MaxExtraRound);
}

bool canBeRewarded(const CardConfig* kind) {
    const EducationData* data = EducationData::Instance();
    const CardUnlockData* record = data->cardDataRoot()->getData(kind->id);
    const int held = ListConvert::countItem(data->heroCacheData()->cardDataList,
                                            [kind](const CardCacheData* card) { return card->id == kind->id; });
    return record && record->unlock && held < kind->maxRewardCount;
}

double weightedAverage(const std::vector<double>& figures) {
    const auto& weights = CustomGlobalConfig::EndlessEnemyGroupList;
    double sum = 0;
    for (size_t i = 0; i < std::min(figures.size(), weights.size()); ++i)
        sum += figures[i] * weights[i];
    return sum;
}

void appendFigure(std::vector<double>& figures, double value) {
    constexpr float BeyondMeasure = CustomGlobalConfig::MaxAtkRate * CustomGlobalConfig::MaxAtkValue;
    figures.push_back(value < 0 || !std::isfinite(value) ? BeyondMeasure : value);
    while (figures.size() > CustomGlobalConfig::EndlessEnemyGroupList.size())
        figures.erase(figures.begin());
}

} // namespace

Ref<ChapterData> ChapterData::make(const Dictionary& saved, ChapterConfig* chapterConfig) {
    using Table = ClassTable<ChapterData>;
    static const Table table{
        Table::row<ChapterData_Normal>("ChapterData_Normal"), Table::row<ChapterData_Alina>("ChapterData_Alina"),
        Table::row<ChapterData_Spire>("ChapterData_Spire"),   Table::row<ChapterData_Endless>("ChapterData_Endless"),
        Table::row<ChapterData_Hades>("ChapterData_Hades"),
    };
    auto chapter = table.make("ChapterData_" + enumName(chapterConfig->type));
    chapter->reloadData(saved, chapterConfig);
    return chapter;
}

void ChapterData::initialize() {
    UnitSimpleData::initialize();
    extraMaxLevelObject = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
}

void ChapterData::reloadDataByConfig(ChapterConfig* chapterConfig) {
    UnitSimpleData::reloadDataByConfig(chapterConfig);
    foodUseData = makePlainRecord<ChapterFoodUseData>(nullptr, this);
    getRelicDicData = makePlainRecord<DictionaryIntSimpleData>(nullptr);
    isStay = false;
    unMergeRound = 0;
    setState(State::Lock);
}

void ChapterData::setState(State value) {
    if (std::exchange(_state, value) != value)
        onStateChangeAction(this);
}

void ChapterData::tryUnlock() {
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

Ref<ChapterLeaveRewardData> ChapterData::leave(bool complete) {
    if (complete) {
        setState(State::Complete);
        if (nextChapterData)
            nextChapterData->tryUnlock();
    }
    auto reward = create<ChapterLeaveRewardData>();
    auto candidates = filtered(CardConfigRoot::loaded()->rewardCardConfigList, canBeRewarded);
    while (countOf(reward->cardConfigList) < rewardCardCount && !candidates.empty()) {
        const auto drawn = ListConvert::getRandomOneByWeightRemove(candidates);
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

void ChapterData::tryCompleteTripData(TripData* trip) {
    trip->tryComplete();
    setCurrentTripData(trip);
    if (const auto* fight = as<TripData_Battle>(trip); fight && fight->battleConfig()->isBoss())
        EducationData::Instance()->unlockNpcDialogByLv(++bossIndex);
    onTripDataCompleteAction(trip);
}

void ChapterData::setCurrentTripData(TripData* trip) {
    currentTripData = trip;
    onCurrentTripChangeAction();
}

TripData* ChapterData::getTripDataById(int tripId, bool checkIsComplete) const {
    return firstWhere(TripLayers::allTrips(tripDataList), [&](const TripData* trip) {
        return trip->id == tripId && (trip->isComplete() || !checkIsComplete);
    });
}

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

// The strength of enemies

float ChapterData::getExpectNextDefence(int /*level*/) {
    return std::numeric_limits<float>::max();
}

double ChapterData::averageDefence() const {
    return weightedAverage(averageDefenceList);
}

double ChapterData::averageDamage() const {
    return weightedAverage(averageDamageList);
}

void ChapterData::setAverageDefence(float value) {
    appendFigure(averageDefenceList, value);
}

void ChapterData::setAverageDamage(double value) {
    appendFigure(averageDamageList, value);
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

float ChapterData::addEliteHurtRate() const {
    return static_cast<float>(parametersByCapability.get(CapabilityType::AddEliteHurtRate));
}

float ChapterData::addSelectCardRareRate() const {
    return static_cast<float>(parametersByCapability.get(CapabilityType::AddSelectCardRareRate)) / 100;
}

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

NpcCapabilityData* ChapterData::tryTriggerNpcCapability(NPCCapabilityType type) {
    NpcCapabilityData* perk = getNpcCapability(type);
    if (!perk || !perk->canTrigger())
        return nullptr;
    perk->addTriggerCount();
    return perk;
}

// Counters

void ChapterData::addRewardCardCount(int count) {
    rewardCardCount = saturatingAdd(rewardCardCount, count);
}

void ChapterData::addTotalTalent(int count) {
    totalTalent = saturatingAdd(totalTalent, count);
}

void ChapterData::addTotalGift(int count) {
    totalGift = saturatingAdd(totalGift, count);
}

void ChapterData::tryAddEnemyUnAtkCount(bool hasAtk) {
    enemyUnAtkCount = hasAtk ? 0 : enemyUnAtkCount + 1;
}

bool ChapterData::tryAddEnemyZeroAtkCount(bool noAtkValue) {
    enemyZeroAtkCount = noAtkValue ? enemyZeroAtkCount + 1 : 0;
    return noAtkValue;
}

int ChapterData::shopRewardCoin() const {
    return saturatingMul(ShopRewardStep, saturatingAdd(std::max(shopRewardCount, 0), 1));
}

int ChapterData::addShopCostCoin(int coins) {
    shopCostCoin = saturatingAdd(shopCostCoin, coins);
    int earned = 0;
    for (; shopCostCoin >= shopRewardCoin(); ++earned) {
        shopCostCoin -= shopRewardCoin();
        shopRewardCount = saturatingAdd(shopRewardCount, 1);
    }
    return earned;
}

int ChapterData::extraMaxLevel() const {
    return extraMaxLevelObject->result();
}

void ChapterData::setExtraMaxLevel(int levels) {
    extraMaxLevelObject->set(MultiplyObjectType::BaseKey, levels);
}

void ChapterData::addExtraMaxLevel(int levels) {
    setExtraMaxLevel(saturatingAdd(extraMaxLevel(), levels));
}

// Redraws

int ChapterData::randomCardCount() const {
    return saturatingAdd(_currentRandomCardCount, _extraRandomCardCount);
}

void ChapterData::setCurrentRandomCardCount(int value) {
    if (value == _currentRandomCardCount)
        return;
    _currentRandomCardCount = std::max(std::min(value, maxRandomCardCount()), 0);
    onRandomCardCountChangeAction();
}

void ChapterData::setExtraRandomCardCount(int value) {
    if (value == _extraRandomCardCount)
        return;
    _extraRandomCardCount = std::max(value, 0);
    onRandomCardCountChangeAction();
}

void ChapterData::addCurrentRandomCardCount(int count) {
    setCurrentRandomCardCount(saturatingAdd(_currentRandomCardCount, count));
}

void ChapterData::addExtraRandomCardCount(int count) {
    setExtraRandomCardCount(saturatingAdd(_extraRandomCardCount, count));
}

void ChapterData::costRandomCardCount() {
    if (_extraRandomCardCount > 0)
        addExtraRandomCardCount(-1);
    else if (_currentRandomCardCount > 0)
        addCurrentRandomCardCount(-1);
}

// The board

int ChapterData::activeLatticeCount() const {
    return ListConvert::countItem(latticeDataList, [](const LatticeData* cell) { return !cell->isLocked(); });
}

void ChapterData::resetLattices() {
    latticeDataList.clear();
    for (int x = -latticeGrid.x; x <= latticeGrid.x; ++x)
        for (int y = -latticeGrid.y; y <= latticeGrid.y; ++y) {
            const auto cell = makePlainRecord<LatticeData>(nullptr);
            cell->setPos(x, y);
            if (std::abs(x) > OpenLatticeReach || std::abs(y) > OpenLatticeReach)
                cell->setLatticeType(LatticeData::LatticeType::Mountain);
            latticeDataList.push_back(cell);
        }
    for (const CapabilityData* talent : EducationData::Instance()->capabilityDataRoot()->dataList)
        if (talent->capabilityType() == CapabilityType::AddLattice)
            unlockLattices(talent->completeCount);
}

LatticeData* ChapterData::getUnReachLatticeData() const {
    // Column by column from the left, and in a column from the middle outwards, up before down.
    const auto order = [](const LatticeData* cell) {
        return std::tuple(cell->x(), std::abs(cell->y()), cell->y() < 0);
    };
    const auto locked = filtered(latticeDataList, [](const LatticeData* cell) { return cell->isLocked(); });
    return locked.empty() ? nullptr : std::ranges::min_element(locked, {}, order)->get();
}

bool ChapterData::tryUnlockLattice() {
    LatticeData* cell = getUnReachLatticeData();
    if (cell)
        cell->setLatticeType(LatticeData::LatticeType::None);
    return cell != nullptr;
}

void ChapterData::unlockLattices(int count) {
    while (count > 0 && tryUnlockLattice())
        --count;
}

// What the hero holds

void ChapterData::addRelicMissionData(RelicMissionData* mission) {
    relicMissionDataList.push_back(mission);
    onAddRelicMissionDataAction(mission);
}

void ChapterData::resetFoodUse() {
    foodUseData->reset();
}

Refs<CardData> ChapterData::getAllOwnCardData(bool containAttach) const {
    return heroActiveData ? heroActiveData->getAllOwnCardData(containAttach) : Refs<CardData>();
}

bool ChapterData::canDeleteCardByAi() const {
    const int deletable = ListConvert::countItem(heroActiveData->cardDataList,
                                                 [](const CardData* card) { return card->canDeleteByAi(); });
    return deletable > activeLatticeCount() + CustomGlobalConfig::AiDeleteExtraCard;
}
