/*
 * Supplies the gallery's views of the battle screen, each a name with a function that brings a
 * booted game to the state to be shown. The functions follow one order: start a run, change the
 * hero or the run, then enter the fight, which `Staging::startFight` does on the run already under
 * way. Enemies, the battle window and the view objects come with the fight, so whatever needs them
 * is done after it has started.
 */
#include "battle/TripObject_Battle.h"
#include "dormant/windows/RelicPanelMissionPanel.h"
#include "engine/scene/Template.h"
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "screens/battle/BattleUI.h"
#include "units/AbilityUnit.h"

namespace {

using FightStatus = TripObject_Battle::TripBattleStatus;

/// A fight as it looks some way into a run: a full bag, relics, and enemies that last.
TripObject_Battle* startRichFight(Driver& driver) {
    AbilityUnitActiveData* hero = Staging::startRun(driver)->heroActiveData();
    // Levels run from 1 to 3 by id: piece 1 gets level 2, piece 2 gets 3 and piece 3 gets 1.
    // Without the unlock check, pieces that the player has not unlocked go into the bag too.
    for (int id : {1, 2, 3, 5, 101, 102, 201, 202, 301, 302, 401, 501, 601, 701})
        hero->addCard(Staging::piece(id, 1 + id % 3), /*checkUnlock=*/false);
    for (int id : {101, 201, 301, 401, 501, 601, 1011})
        hero->addRelicData(Staging::relic(id));
    for (BossRewardType type : {BossRewardType::AddCritical, BossRewardType::MergeCure})
        hero->getBossRewardData(type)->setLevel(1);
    hero->addCoin(325);

    TripObject_Battle* fight = Staging::startFight(driver);
    for (AbilityUnit* enemy : fight->enemyList) {
        // The maximum is set before the current health, so that 900 is within the limit when the
        // health is filled.
        enemy->activeData->setMaxHp(900);
        enemy->activeData->setCurrentHp(900);
    }
    return fight;
}

// Rolls once and waits, for up to 60 seconds, until the pieces attack. The short wait after that
// shows the attack in progress and not at its first moment.
TripObject_Battle* playFirstVolley(Driver& driver) {
    TripObject_Battle* fight = startRichFight(driver);
    driver.click("rollBtn");
    driver.waitUntil(
        "the pieces", [fight] { return fight->baseState() == FightStatus::SoldierBulletAtk; }, 60);
    driver.wait(0.4f);
    return fight;
}

/// The longest that a unit's row of icons and its info panel get.
void showEveryBossReward(Driver& driver) {
    AbilityUnitActiveData* hero = Staging::startRun(driver)->heroActiveData();
    // Each reward goes to its own highest level before the fight starts.
    for (BossRewardData* reward : hero->bossRewardDataList)
        reward->setLevel(reward->config->maxLv);
    hero->addValue(UnitParameterType::ReduceHurtRate, 0.4f);
    hero->addValue(UnitParameterType::Armor, 10);
    // Read from the inside out: the fight starts, the hero's view object is located and the
    // pointer is put on it, which brings up the info panel.
    driver.hoverAt(driver.locate(Staging::startFight(driver)->hero->viewObject));
}

/// No screen holds the list of missions, so it is laid over a fight here.
void showMissions(Driver& driver) {
    ChapterData* run = Staging::startRun(driver)->chapterData;
    const auto& tasks = EducationData::Instance()->relicConfigRoot()->missionConfigList;
    int taken = 0;
    for (int relicId : {101, 201, 301}) {
        // `taken` picks the task and, once raised, is the progress too: relic 101 gets task 0 with
        // progress 1, relic 201 task 1 with 2, relic 301 task 2 with 3.
        const auto mission = SavedRecord::makeRecord<RelicMissionData>(nullptr, tasks.at(taken++).get());
        mission->setRelicIndex(relicId);
        run->addRelicMissionData(mission);
        mission->tryAddCurrentValue(taken);
    }
    TripObject_Battle* fight = Staging::startFight(driver);
    Template::load("Prefabs/UI/BattleUI/RelicPanelMissionPanel")
        ->instantiate<RelicPanelMissionPanel>(fight->battleUI->node)
        ->start(fight);
}

} // namespace

GalleryEntries battleGallery() {
    return {
        {"BattleUI", playFirstVolley},
        {"BattleUI-roll", [](Driver& driver) { Staging::startFight(driver); }},
        {"BattleUI-missions", showMissions},
        {"BattleUI-rewards", showEveryBossReward},
        {"BattleUI-info",
         [](Driver& driver) {
             const TripObject_Battle* fight = startRichFight(driver);
             // The enemy's view object exists only in a running fight, so it is located after the
             // start.
             driver.hoverAt(driver.locate(fight->frontEnemy()->viewObject));
         }},
    };
}
