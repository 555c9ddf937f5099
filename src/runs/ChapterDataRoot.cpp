/*
 * Loads and saves the state that outlives a single run, and carries out the start and end of runs.
 * Loading reads the plain values first, then builds card groups, chapters and the hero's profile
 * against the config, and finally links the chapters of each type into a chain that decides which
 * are unlocked. Starting a run raises a counter that also numbers its record; ending one stores
 * the record, closes the chapter and puts the rewarded pieces into the hero's profile. Counters
 * change through setters that notify listeners, and toCache writes back the keys that loading
 * reads.
 */
#include "runs/ChapterDataRoot.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "pieces/CardConfig.h"
#include "pieces/CardGroupConfig.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardCacheData.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData_Endless.h"
#include "runs/ChapterLeaveRewardData.h"
#include "runs/ChapterRecordData.h"
#include "runs/PlainRecord.h"
#include "runs/SavedCounts.h"
#include "runs/TripConfigRoot.h"
#include "services/StatManager.h"
#include "units/AbilityUnitActiveData.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

constexpr int HeroUnitId = 0;
// The trim comes before the new record is added, so the list can hold one more than this.
constexpr int BestRecordsKept = 10;
constexpr int MostChosenCardGroups = 3;

/// Each type of chapter has keys of its own, which a config that names another type passes over.
Ref<ChapterData> readChapter(const Dictionary& saved, ChapterConfig* kind) {
    Ref<ChapterData> chapter = ChapterData::make(saved, kind);
    // Writing the chapter straight back out shows which keys it took in. A key missing from that
    // is only logged; the chapter is used all the same.
    const Dictionary kept = chapter->toCache();
    for (const auto& [key, value] : saved)
        if (!kept.contains(key))
            Log::warning("The saved chapter {} loses its {}", kind->id, key);
    return chapter;
}

} // namespace

void ChapterDataRoot::initialize() {
    UnitSimpleData::initialize();
    // From here on updateByNtpTime is called, which is what moves playTime forward.
    EducationData::Instance()->addUpdateTimeObject(this);
}

void ChapterDataRoot::reloadDataByConfig(ChapterConfigRoot* configRoot) {
    UnitSimpleData::reloadDataByConfig(configRoot);
    // With no saved data every chapter is made new from its config.
    loadChildren(nullptr);
}

void ChapterDataRoot::reloadDataByData(const Dictionary& parameters, ChapterConfigRoot* configRoot) {
    using namespace DictionaryConvert;
    // Comes first because loadChildren takes its configs from config rather than from a parameter.
    UnitSimpleData::reloadDataByData(parameters, configRoot);
    battleSpeed = intValue(parameters, "battleSpeed");
    // Loading through the setter tells listeners when the saved value differs from the current
    // one. The two battle counts below do the same.
    setPlayTime(intValue(parameters, "playTime"));
    unlockTrips = stringListValue(parameters, "unlockTrips");
    hasShowGuideUI = boolValue(parameters, "hasShowGuideUI");
    hasHideSelectCardUI = boolValue(parameters, "hasHideSelectCardUI");
    hasCheckDemoFile = boolValue(parameters, "hasCheckDemoFile");
    parametersByCapability = SavedCounts::read<CapabilityType>(dictionaryValue(parameters, "parametersByCapability"));
    setEnterBattleCount(intValue(parameters, "enterBattleCount"));
    setLeaveBattleCount(intValue(parameters, "leaveBattleCount"));
    loadDataListByConfigs(relicDataList, "relic", parameters, EducationData::Instance()->relicConfigRoot()->configs);
    loadChildren(parameters);
    // Entries that hold no dictionary are skipped.
    for (const Value& record : listValue(parameters, "chapterRecordDatas"))
        if (record.dictionary())
            chapterRecordDatas.push_back(makePlainRecord<ChapterRecordData>(record.dictionary()));
}

void ChapterDataRoot::loadChildren(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    loadUserDataByDict(parameters, "cardGroupDatas", cardGroupDatas, config->cardGroupConfigs);
    cardGroupDataList = sortedById(cardGroupDatas);
    loadChapters(dictionaryValue(parameters, "data"));

    const AbilityUnitConfigRoot* units = EducationData::Instance()->abilityUnitConfigRoot();
    // A missing hero config is logged here, next to the cause, and loading goes on.
    if (!units->getConfig(HeroUnitId))
        Log::error("abilityUnit.json lacks the hero");
    heroCacheData =
        objectData<AbilityUnitCacheData>(parameters, "heroCacheData", units->configs, units->getConfig(HeroUnitId));
    heroReviveByAds =
        makeRecord<IntervalRefreshCountData>(dictionaryValue(parameters, "heroRevive"), config->heroRevive.get());
}

// Ends with exactly one chapter for each config. Saved chapters whose id has no config are left
// out of datas, and so out of the next save too. Configs without a loaded chapter, such as those
// new to the content, get a fresh one.
void ChapterDataRoot::loadChapters(const Dictionary& saved) {
    OrderedMap<int, Ref<ChapterData>> loaded;
    for (const auto& entry : saved)
        if (ChapterConfig* kind = findConfig(config->configs, entry.first))
            tryLoadChild(kind->id, [&] { loaded[kind->id] = readChapter(entry.second.dictionary(), kind); });
    for (const auto& [chapterId, kind] : config->configs)
        datas[chapterId] = loaded.contains(chapterId) ? loaded[chapterId] : ChapterData::make(nullptr, kind);
    dataList = sortedById(datas);
    // Needs dataList sorted by id, since that order decides which chapter follows which.
    checkChapterDataListByType();
}

// Of chapters 1, 2 and 3 of one type, 1 has no predecessor and is tried at once, 2 only if 1 is
// complete, and 3 only if 2 is. Chapters of other types in between do not break the chain, as each
// type has its own series.
void ChapterDataRoot::checkChapterDataListByType() {
    for (ChapterData* chapter : dataList) {
        Refs<ChapterData>& series = dataListByType[chapter->config->type];
        if (!series.empty()) {
            chapter->setPreCHapterData(series.back());
            series.back()->setNextCHapterData(chapter);
        }
        series.push_back(chapter);
        if (!chapter->preChapterData || chapter->preChapterData->isComplete())
            chapter->tryUnlock();
    }
}

// The keys must match those read in reloadDataByData and loadChildren, or the value is lost on the
// next load. Clearing first keeps entries of an earlier save from lingering.
Dictionary ChapterDataRoot::toCache() {
    cacheData.clear();
    cacheUserDataByDict("cardGroupDatas", cardGroupDatas);
    cacheData["hasCheckDemoFile"] = hasCheckDemoFile;
    cacheData["hasHideSelectCardUI"] = hasHideSelectCardUI;
    cacheData["hasShowGuideUI"] = hasShowGuideUI;
    cacheData["battleSpeed"] = battleSpeed;
    cacheData["playTime"] = playTime;
    cacheData["parametersByCapability"] = SavedCounts::write(parametersByCapability);
    cacheListValueByList("unlockTrips", unlockTrips);
    cacheData["leaveBattleCount"] = leaveBattleCount;
    cacheData["enterBattleCount"] = enterBattleCount;
    cacheUserDataByDict("data", datas);
    cacheData["heroCacheData"] = heroCacheData->toCache();
    cacheData["heroRevive"] = heroReviveByAds->toCache();
    cacheData["chapterRecordDatas"] = savedForms(chapterRecordDatas);
    cacheUserDataListByList("relic", relicDataList);
    return UnitSimpleData::toCache();
}

// Adds one for each call and ignores the time passed in, so playTime is a number of updates and
// depends on how often they come.
bool ChapterDataRoot::updateByNtpTime(int /*now*/) {
    setPlayTime(saturatingAdd(playTime, 1));
    return true;
}

// Runs

void ChapterDataRoot::enterChapter(ChapterData* chapter, AbilityUnitActiveData* hero) {
    // Raised before the run is reported, so the number sent already includes this run.
    setEnterBattleCount(saturatingAdd(enterBattleCount, 1));
    chapter->enter(hero);
    StatManager::Instance()->enterBattle(chapter->config->id, enterBattleCount);
}

// The record is taken before chapter->leave, while the chapter still holds the state of the run. A
// chapter that is not endless is recorded with level 0, and one without a hero with no relics.
Ref<ChapterLeaveRewardData> ChapterDataRoot::leaveChapter(ChapterData* chapter, bool isComplete) {
    const auto* endless = as<ChapterData_Endless>(chapter);
    addRecordData(enterBattleCount, chapter->getCurrentBattleTripIndex(), endless ? endless->level() : 0, chapter->time,
                  chapter->getAllOwnCardData(/*containAttach=*/false),
                  chapter->heroActiveData ? chapter->heroActiveData->relicDataList : Refs<RelicData>());
    setLeaveBattleCount(saturatingAdd(leaveBattleCount, 1));
    StatManager::Instance()->leaveBattle(chapter->config->id);

    auto reward = chapter->leave(isComplete);
    // Each rewarded piece becomes a new entry in the hero's profile, which is saved with this
    // root.
    for (CardConfig* kind : reward->cardConfigList)
        heroCacheData->addCardCacheData(makeRecord<CardCacheData>(nullptr, kind));
    return reward;
}

// Best means the highest level, not maxLv. With 11 records stored, the lowest is dropped and the
// new one makes 11 again. Among equal levels the one nearest the front goes, which is the oldest,
// as the list is kept sorted by enterCount. The new record cannot be dropped in the call that adds
// it.
void ChapterDataRoot::addRecordData(int enterCount, int maxLv, int level, float time, const Refs<CardData>& cards,
                                    const Refs<RelicData>& relics) {
    while (countOf(chapterRecordDatas) > BestRecordsKept)
        chapterRecordDatas.erase(
            std::ranges::min_element(chapterRecordDatas, {}, [](const auto& record) { return record->level; }));

    const auto record = makePlainRecord<ChapterRecordData>(nullptr);
    record->setParameters(enterCount, maxLv, level, time, cards, relics);
    chapterRecordDatas.push_back(record);
    // Keeps the latest run at the back, where lastData looks for it.
    std::ranges::stable_sort(chapterRecordDatas, {}, [](const auto& each) { return each->enterCount; });
    if (EducationNode* game = EducationNode::Instance())
        game->saveBattleRecordDataByLocal(record);
}

ChapterData* ChapterDataRoot::firstChapterOf(ChapterType type) const {
    return firstWhere(dataList, [type](ChapterData* chapter) { return chapter->config->type == type; });
}

bool ChapterDataRoot::unlockAdvanced() const {
    const ChapterData* normalMode = firstChapterOf(ChapterType::Hades);
    return !normalMode || normalMode->isComplete();
}

ChapterRecordData* ChapterDataRoot::lastData() const {
    return chapterRecordDatas.empty() ? nullptr : chapterRecordDatas.back().get();
}

bool ChapterDataRoot::heroCanReviveByAds(const ChapterData* chapter) const {
    return CustomGlobalConfig::supportAds && heroReviveByAds->hasRemainCount() &&
           chapter->heroActiveData->canReviveByAds();
}

void ChapterDataRoot::costHeroReviveByAds() {
    heroReviveByAds->addCount(1);
}

// std::exchange stores the new value before the comparison, so listeners already see it. Setting
// the same value again raises no event. The next two setters work alike.
void ChapterDataRoot::setEnterBattleCount(int value) {
    if (std::exchange(enterBattleCount, value) != value)
        onEnterBattleCountChangeAction();
}

void ChapterDataRoot::setLeaveBattleCount(int value) {
    if (std::exchange(leaveBattleCount, value) != value)
        onLeaveBattleCountChangeAction();
}

void ChapterDataRoot::setPlayTime(int value) {
    if (std::exchange(playTime, value) != value)
        onPlayTimeChangeAction();
}

// What talents grant

bool ChapterDataRoot::addUnlockTrip(const std::string& kind) {
    if (contains(unlockTrips, kind))
        return false;
    unlockTrips.push_back(kind);
    return true;
}

// The two lists are simply joined, so a kind found in both appears twice.
std::vector<std::string> ChapterDataRoot::getUnlockTrips() const {
    std::vector<std::string> kinds = unlockTrips;
    appendAll(kinds, EducationData::Instance()->tripConfigRoot()->unlockTrips);
    return kinds;
}

bool ChapterDataRoot::addRelicData(RelicData* relic) {
    if (contains(relicDataList, relic))
        return false;
    relicDataList.push_back(relic);
    return true;
}

// Adds to what is already granted, and stops at the limit of an int instead of wrapping round.
void ChapterDataRoot::addParameterByCapability(CapabilityType type, int value) {
    setParameterByCapability(type, saturatingAdd(parametersByCapability.get(type), value));
}

int ChapterDataRoot::getInitCoin() const {
    return saturatingAdd(initCoin(), config->initCoin);
}

// With a gap of 4, 3 unlocked groups give 0 choices and 9 give 2. From 12 on it stays at 3.
int ChapterDataRoot::selectCardGroupCountByPlayer() const {
    const int unlocked =
        ListConvert::countItem(cardGroupDataList, [](const CardGroupData* group) { return group->isUnlock; });
    return std::min(unlocked / selectCardGroupCountGap, MostChosenCardGroups);
}
