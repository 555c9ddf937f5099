/*
 * Creates the config class for each kind of talent and defines what a purchase does and how it is
 * described. The config makes the matching record, and the record casts back to that config to
 * read the fields of its kind. Parameter talents add their value to a run parameter when bought
 * and set the total of their kind when the game starts, so the talent list must be loaded by then.
 * The other kinds open card groups, pieces, relics, cells or trips, and most of them can find
 * their goal already met.
 */
#include "progression/CapabilityKinds.h"

#include "data/LocalizedUtils.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Numbers.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardDataRoot.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/ModuleHandlers.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {
// Talents open while the save is still loading, so they go to the handlers for what they look up.
ChapterDataRoot& savedChapters() {
    return *ChapterDataHandler::Instance()->dataRoot;
}
CardGroupData* savedCardGroup(int groupId) {
    return savedChapters().cardGroupDatas.get(groupId);
}
CardUnlockData* savedCard(int cardId) {
    return CardDataHandler::Instance()->dataRoot->getData(cardId);
}
RelicConfig* relicType(int relicId) {
    return RelicConfigHandler::Instance()->configRoot->getConfig(relicId);
}

/// "10 -> 20" while there is more to buy, else what has been reached.
std::string stepText(const CapabilityConfig& talent, int count, int base = 0) {
    // With value 5, a limit of 4 and base 80, two purchases give "90->95" and four give "100", as
    // there is no next step to show.
    const int reached = base + count * talent.value;
    if (count >= talent.repeatCount)
        return std::to_string(reached);
    return LocalizedUtils::Format("{0}-><color=#00c010>{1}</color>", reached, reached + talent.value);
}

std::string percentStepText(const CapabilityConfig& talent, int count) {
    // The value is in whole percent: value 5 after one purchase reads "5%->10%".
    const int reached = count * talent.value;
    if (count >= talent.repeatCount)
        return LocalizedUtils::Format("{0}%", reached);
    return LocalizedUtils::Format("{0}%-><color=#00c010>{1}%</color>", reached, reached + talent.value);
}
} // namespace

void CapabilityTempConfig::initializeByParameters(const Dictionary& parameters) {
    using Table = ClassTable<CapabilityConfig>;
    // The rows are keyed by the names of the CapabilityType values, because the lookup below turns
    // the parsed type back into its name. A new kind needs both an enum value and a row here; None
    // has no row.
    static const Table ConfigClassNames{
        Table::row<AddHealthCapabilityConfig>("AddHealth"),
        Table::row<UnlockCardGroupCapabilityConfig>("UnlockCardGroup"),
        Table::row<UnlockCardsCapabilityConfig>("UnlockCards"),
        Table::row<AddRelicCapabilityConfig>("AddRelic"),
        Table::row<AddLatticeCapabilityConfig>("AddLattice"),
        Table::row<AddTripCureCapabilityConfig>("AddTripCure"),
        Table::row<InitCoinCapabilityConfig>("InitCoin"),
        Table::row<AddMaxHealthByBossCapabilityConfig>("AddMaxHealthByBoss"),
        Table::row<UnlockTripCapabilityConfig>("UnlockTrip"),
        Table::row<CureByBattleCapabilityConfig>("CureByBattle"),
        Table::row<AddEliteHurtRateCapabilityConfig>("AddEliteHurtRate"),
        Table::row<RandomCardCountCapabilityConfig>("RandomCardCount"),
        Table::row<AddSelectCardRareRateCapabilityConfig>("AddSelectCardRareRate"),
    };
    config = ConfigClassNames.make(enumName(DictionaryConvert::enumValue<CapabilityType>(parameters, "type")));
    config->initialize(id, parameters);
}

std::string ParameterCapabilityData::selectDesc() const {
    // The total of the kind includes this talent, so its own share is taken out and the
    // description adds it back from the count. With two talents of value 5 bought twice and once,
    // the total is 15, and the first one passes 5 as the share of the others.
    const int own = saturatingMul(config->value, completeCount);
    return config->getDescOnTopOf(totalOfKind(EducationData::Instance()) - own, completeCount);
}

void ParameterCapabilityData::completeAction(EducationData* mainData) {
    // Adds one step only, since the parameter already holds the earlier purchases.
    mainData->addParameterByCapabbilitType(capabilityType(), config->value);
}

void ParameterCapabilityData::resetParameterByChapterDataRoot(EducationData* mainData) {
    // Sets the whole total instead of adding to it, so the result stays the same when several
    // talents of one kind each run this.
    mainData->setParameterByCapabbilitType(capabilityType(), totalOfKind(mainData));
}

int ParameterCapabilityData::totalOfKind(EducationData* mainData) const {
    int total = 0;
    // Counts every talent of this kind, this one included. Talents not yet bought add nothing, and
    // the sums saturate instead of overflowing.
    for (const auto& talent : mainData->capabilityDataRoot()->dataList)
        if (talent->capabilityType() == capabilityType())
            total = saturatingAdd(total, saturatingMul(talent->config->value, talent->completeCount));
    return total;
}

void AddHealthCapabilityData::completeAction(EducationData* mainData) {
    // Health is kept in two places, the hero's saved data and the run parameter, and both must
    // move together.
    mainData->addHeroMaxHealthToCacheData(config->value);
    ParameterCapabilityData::completeAction(mainData);
}

void AddHealthCapabilityData::resetParameterByChapterDataRoot(EducationData* mainData) {
    // Like the parameter, the extra health is replaced by the full total, so repeating this cannot
    // stack it.
    mainData->heroCacheData()->setExtraMaxHealth(totalOfKind(mainData));
    ParameterCapabilityData::resetParameterByChapterDataRoot(mainData);
}

bool UnlockCardGroupCapabilityData::isGoalMet() const {
    const CardGroupData* group = savedCardGroup(config->value);
    // A group that does not exist counts as met, so a talent that points at nothing does not have
    // to be paid for.
    return !group || group->isUnlock;
}

void UnlockCardGroupCapabilityData::completeAction(EducationData* mainData) {
    if (CardGroupData* group = savedCardGroup(config->value))
        mainData->unlockCardGroup(group);
}

void UnlockCardGroupCapabilityData::resetParameterByChapterDataRoot(EducationData* mainData) {
    // A talent that is locked or merely for sale must not open its group.
    if (isComplete())
        completeAction(mainData);
}

void UnlockCardsCapabilityConfig::initializeByParameters(const Dictionary& parameters) {
    CapabilityConfig::initializeByParameters(parameters);
    cards = DictionaryConvert::intListValue(parameters, "cards");
    targetGroup = DictionaryConvert::intValue(parameters, "targetGroup");
}

const std::vector<int>& UnlockCardsCapabilityData::cards() const {
    // The cast holds because a record of this class is made by the config class that names it as
    // its Data.
    return as<UnlockCardsCapabilityConfig>(config)->cards;
}

bool UnlockCardsCapabilityData::isGoalMet() const {
    // Unknown pieces count as unlocked, and an empty list is met at once.
    return std::ranges::all_of(cards(), [](int cardId) { return !savedCard(cardId) || savedCard(cardId)->unlock; });
}

void UnlockCardsCapabilityData::completeAction(EducationData* mainData) {
    for (const int cardId : cards())
        if (CardUnlockData* card = savedCard(cardId))
            mainData->unlockCard(card);
    // The group is marked even when all the pieces were unlocked before.
    if (CardGroupData* group = savedCardGroup(as<UnlockCardsCapabilityConfig>(config)->targetGroup))
        mainData->setCardGroupDataMustDeal(group);
}

bool AddRelicCapabilityData::isGoalMet() const {
    const RelicConfig* relic = relicType(config->value);
    // An unknown relic counts as met; otherwise the saved chapters' relic list decides.
    return !relic || holdsRelic(savedChapters().relicDataList, relic);
}

void AddRelicCapabilityData::completeAction(EducationData* mainData) {
    if (RelicConfig* relic = relicType(config->value))
        mainData->addRelicDataByCompleteCapabilityData(relic->getRelicData());
}

bool AddLatticeCapabilityData::isGoalMet() const {
    // The goal is the number of cells that are not open from the start. If there were 25 cells
    // with 9 in use at first, it would be met at 16 purchases.
    return completeCount >= ChapterData::totalLatticeCount - ChapterData::initLatticeUseCount;
}

void UnlockTripCapabilityConfig::initializeByParameters(const Dictionary& parameters) {
    CapabilityConfig::initializeByParameters(parameters);
    trip = DictionaryConvert::stringValue(parameters, "trip");
}

const std::string& UnlockTripCapabilityData::trip() const {
    return as<UnlockTripCapabilityConfig>(config)->trip;
}

TripData* UnlockTripCapabilityData::tempTripData() {
    // The trip is made on the first call and kept. A failed search is not remembered, so each
    // later call searches and logs again.
    if (_tempTripData)
        return _tempTripData;
    const auto& kinds = TripConfigHandler::Instance()->configRoot->configList;
    if (const auto kind = firstWhere(kinds, [this](const auto& each) { return each->type == trip(); }))
        _tempTripData = kind->getTrigData();
    else
        Log::error("UnlockTripCapabilityData 没有找到对应的tripConfig type:{}", trip());
    return _tempTripData;
}

void UnlockTripCapabilityData::completeAction(EducationData* mainData) {
    mainData->addUnlockTrip(trip());
}

std::string UnlockTripCapabilityConfig::getDesc(int) const {
    const std::string name = TripConfigHandler::Instance()->configRoot->tripNames.get(trip);
    return LocalizedUtils::Format("冒险中会遇到<{0}>", LocalizedUtils::StringForKey(name));
}

std::string AddHealthCapabilityConfig::getDescOnTopOf(int fromOthers, int count) const {
    // The text shows the hero's full starting health, not just the bonus. With 80 hp, 5 from other
    // talents, value 5 and one purchase, it reads "90->95". Without a hero config the base is 0.
    const AbilityUnitConfig* hero = AbilityUnitConfigHandler::Instance()->configRoot->getConfig(0);
    return LocalizedUtils::Format("初始生命值：<color=#FF6600>{0}</color>",
                                  stepText(*this, count, (hero ? roundToInt(hero->hp) : 0) + fromOthers));
}

std::string AddLatticeCapabilityConfig::getDesc(int count) const {
    // Once everything is bought, the purchase count itself is shown, because that is how many
    // cells a run opens.
    const std::string cells = count < repeatCount ? stepText(*this, count) : std::to_string(count);
    return LocalizedUtils::Format("额外解锁<color=#FF6600>{0}</color>个格子", cells);
}

std::string AddTripCureCapabilityConfig::getDesc(int count) const {
    return LocalizedUtils::Format("篝火额外回复<color=#FF6600>{0}</color>生命值", stepText(*this, count));
}

std::string InitCoinCapabilityConfig::getDesc(int count) const {
    return LocalizedUtils::Format("冒险开始额外携带<color=#FF6600>{0}</color>金币", stepText(*this, count));
}

std::string AddMaxHealthByBossCapabilityConfig::getDesc(int count) const {
    return LocalizedUtils::Format("击败boss后额外提升<color=#FF6600>{0}</color>点最大生命值", stepText(*this, count));
}

std::string CureByBattleCapabilityConfig::getDesc(int count) const {
    return LocalizedUtils::Format("战斗结束回复<color=#FF6600>{0}</color>生命值", stepText(*this, count));
}

std::string AddEliteHurtRateCapabilityConfig::getDesc(int count) const {
    return LocalizedUtils::Format("对精英怪额外造成<color=#FF6600>{0}</color>伤害", percentStepText(*this, count));
}

std::string RandomCardCountCapabilityConfig::getDescOnTopOf(int fromOthers, int count) const {
    // Half of the current total, rounded up and at least 1: a total of 3 restores 2, and a total
    // of 0 still restores 1. The next purchase is not included here, although the first number
    // previews it.
    const int restored = std::max(1, ceilToInt((fromOthers + count * value) * 0.5));
    return LocalizedUtils::Format(
        "战斗中最多刷新<color=#FF6600>{0}</color>次，每场战斗恢复<color=#FF6600>{1}</color>次",
        stepText(*this, count, fromOthers), restored);
}

std::string AddSelectCardRareRateCapabilityConfig::getDesc(int count) const {
    return LocalizedUtils::Format("选择棋子时，<color=#FF6600>{0}</color>几率使1个棋子提升1级",
                                  percentStepText(*this, count));
}
