/*
 * Brings a booted game into a wanted situation by changing its data and calling its windows
 * directly, instead of playing up to it. Lasting progress and content are reached through
 * `EducationData`, the game in progress through `EducationNode`; both are shared, so what one call
 * changes, later calls find. `startRun` leaves its run in `EducationNode`, where `startFight` and
 * `visitStop` pick it up, or start one if there is none. Anything that a fight should open with
 * therefore has to be set between `startRun` and `startFight`.
 */
#include "playtest/Staging.h"

#include "battle/TripObject_Battle.h"
#include "dormant/windows/StartUI.h"
#include "menus/dormant/dev/EnableTestUI.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/dormant/ChapterRecordDataDownLoadObject.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData.h"
#include "services/dormant/PlayerRankData.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

// Goes through the layers in their order and takes the first battle that is not complete, whether
// or not the map would let the player enter it yet.
TripData* firstFightOf(const ChapterData& run) {
    for (const TripLayer& layer : run.tripDataList)
        for (TripData* trip : layer)
            if (trip->config->isBattle() && !trip->isComplete())
                return trip;
    throw PlaytestFailure("The run has no fight left");
}

void skipIntroduction() {
    EducationData::Instance()->hasShowGuide();
    EducationData::Instance()->chapterDataRoot()->showGuideUI();
    if (BaseUI* narration = Driver::window("NpcGuideUI")) {
        // The callbacks are dropped before the window closes, so that closing it does not set off
        // what was waiting for its end.
        narration->onDestroyAction.clear();
        narration->closeUI();
    }
}

} // namespace

void Staging::openMenu(Driver& driver) {
    skipIntroduction();
    EducationNode::Instance()->setEducationState(EducationNode::EducationState::Education);
    driver.waitForWindow("StartUI2");
}

StartUI* Staging::openTabbedMenu(Driver& driver) {
    openMenu(driver);
    Driver::window("StartUI2")->closeUI();
    // One frame passes between closing the old menu and opening the new one.
    driver.step();
    return UIManager::Instance()->OpenUI<StartUI>();
}

EnableTestUI* Staging::openCheats() {
    auto* panel = UIManager::Instance()->OpenUI<EnableTestUI>();
    panel->deleteLater = false;
    return panel;
}

void Staging::meetEverything() {
    EducationData* data = EducationData::Instance();
    for (NpcData* npc : data->npcDataRoot()->dataList)
        data->unlockNpc(npc);
    for (CardGroupData* group : data->chapterDataRoot()->cardGroupDataList)
        data->unlockCardGroup(group);
    for (AbilityUnitConfig* enemy : data->abilityUnitConfigRoot()->configList) {
        data->tryUnlockEnemy(enemy);
        data->tryCompleteEnemy(enemy);
    }
    data->chapterDataRoot()->datas.get(FirstRoadChapter)->forceComplete();
}

// `runNumber` is also the offset into the content lists, so records with different numbers show
// different pieces and relics. For each list, `runNumber` plus the count must not exceed its
// length, or `at` throws.
ChapterRecordData* Staging::recordRun(int runNumber, int floor, int pieceCount, int relicCount) {
    constexpr int LevelsShown = 5;
    EducationData* data = EducationData::Instance();
    Refs<CardData> pieces;
    // Levels go round from 1 to 5: seven pieces get 1, 2, 3, 4, 5, 1, 2.
    for (int i = 0; i < pieceCount; ++i)
        pieces.push_back(data->cardConfigRoot()->configList.at(runNumber + i)->getCardData(1 + i % LevelsShown));
    Refs<RelicData> relics;
    for (int i = 0; i < relicCount; ++i)
        relics.push_back(data->relicConfigRoot()->configList.at(runNumber + i)->getRelicData());
    data->chapterDataRoot()->addRecordData(runNumber, floor, floor, 0, pieces, relics);
    data->cacheChapter();
    return data->chapterDataRoot()->lastData();
}

void Staging::addRival(const std::string& name, int floor, const std::string& avatarAddress) {
    EducationNode* game = EducationNode::Instance();
    const auto rival = create<PlayerRankData>();
    // Ids follow the length of the list, so the fourth entry gets "4". The same id is the key of
    // the fetcher below, which ties the two together.
    rival->userid = std::to_string(game->rankDataList.size() + 1);
    rival->point = floor;
    rival->extend->name = name;
    rival->extend->icon = avatarAddress;
    const auto fetcher = create<ChapterRecordDataDownLoadObject>(rival->userid);
    fetcher->start();
    game->rankDataList.push_back(rival);
    game->recordDataDownLoadObjects[rival->userid] = fetcher;
    // Called last, so that listeners find both the new entry and its fetcher in place.
    game->onRankListChangeAction();
}

void Staging::buyEveryTalent() {
    EducationData* data = EducationData::Instance();
    for (CapabilityData* talent : data->capabilityDataRoot()->dataList)
        while (talent->tryComplete())
            talent->completeAction(data);
}

CardGroupConfig* Staging::chooseBuild(int id) {
    CardGroupData* build = EducationData::Instance()->chapterDataRoot()->cardGroupDatas.get(id);
    // An id that the content lacks is reported here, before the null pointer is used.
    if (!build)
        throw PlaytestFailure(fmt::format("The content has no build {}", id));
    EducationData::Instance()->unlockCardGroup(build);
    build->setIsSelectedByPlayer(true);
    return build->config;
}

BattleObject* Staging::startRun(Driver& driver, int chapterId) {
    EducationNode* game = EducationNode::Instance();
    skipIntroduction();
    game->enterChapter(game->mainData->chapterDataRoot()->datas.get(chapterId));
    // The run object may not be there yet on the first checks, so it is tested before its state is
    // asked for.
    driver.waitUntil("the map", [game] { return game->battleObject && game->battleObject->isSelectTripState(); });
    return game->battleObject;
}

TripObject_Battle* Staging::startFight(Driver& driver) {
    BattleObject* run = EducationNode::Instance()->battleObject;
    if (!run)
        run = startRun(driver);
    TripData* trip = firstFightOf(*run->chapterData);
    // Unlocked before it is entered, since the fight may lie further on than the map has opened.
    trip->tryUnlock();
    run->tryEnterTripStay(trip);
    driver.waitUntil("the roll", [] {
        // The same guard as in `startRun`: the fight's instance can still be null while the game
        // is getting there.
        return TripObject_Battle::Instance() && TripObject_Battle::Instance()->isInWaitToRollState();
    });
    return TripObject_Battle::Instance();
}

TripObject_Battle* Staging::startEndlessFight(Driver& driver) {
    // The boss index is set before the fight is entered. `startFight` then finds this run under
    // way and does not start one of the default chapter.
    startRun(driver, EndlessChapter)->chapterData->bossIndex = 1;
    return startFight(driver);
}

BattleObject* Staging::visitStop(Driver& driver, int tripId) {
    BattleObject* run = EducationNode::Instance()->battleObject;
    if (!run)
        run = startRun(driver);
    const auto stop = EducationData::Instance()->tripConfigRoot()->getConfig(tripId)->getTrigData();
    stop->tryUnlock();
    // Unlike `startFight`, this returns without waiting, so the caller has to wait for the stop's
    // own window.
    run->tryEnterTripStay(stop);
    return run;
}

// This and the two functions below look things up by content id, whereas `recordRun` goes by
// position in the list.
Ref<CardData> Staging::piece(int id, int level) {
    return EducationData::Instance()->cardConfigRoot()->getConfig(id)->getCardData(level);
}

Ref<RelicData> Staging::relic(int id) {
    return EducationData::Instance()->relicConfigRoot()->getConfig(id)->getRelicData();
}

Ref<CardAffixesData> Staging::mark(int id) {
    return EducationData::Instance()->cardAffixesConfigRoot()->getConfig(id)->getAffixesData();
}
