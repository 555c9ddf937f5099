#include "battle/TripObject_Battle.h"
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardData.h"
#include "units/AbilityUnit.h"

namespace {

using FightStatus = TripObject_Battle::TripBattleStatus;

/// A fight as it looks some way into a run: a full bag, relics, and enemies that last.
TripObject_Battle* startRichFight(Driver& driver) {
    AbilityUnitActiveData* hero = Staging::startRun(driver)->heroActiveData();
    for (int id : {1, 2, 3, 5, 101, 102, 201, 202, 301, 302, 401, 501, 601, 701})
        hero->addCard(Staging::piece(id, 1 + id % 3), false);
    for (int id : {101, 201, 301, 401, 501, 601, 1011})
        hero->addRelicData(Staging::relic(id));
    for (BossRewardType type : {BossRewardType::AddCritical, BossRewardType::MergeCure})
        hero->getBossRewardData(type)->setLevel(1);
    hero->addCoin(325);

    TripObject_Battle* fight = Staging::startFight(driver);
    for (AbilityUnit* enemy : fight->enemyList) {
        enemy->activeData->setMaxHp(900);
        enemy->activeData->setCurrentHp(900);
    }
    return fight;
}

TripObject_Battle* playFirstVolley(Driver& driver) {
    TripObject_Battle* fight = startRichFight(driver);
    driver.click("rollBtn");
    driver.waitUntil(
        "the pieces", [fight] { return fight->baseState() == FightStatus::SoldierBulletAtk; }, 60);
    driver.wait(0.4f);
    return fight;
}

} // namespace

GalleryEntries battleGallery() {
    return {
        {"BattleUI", playFirstVolley},
        {"BattleUI-roll", [](Driver& driver) { Staging::startFight(driver); }},
        {"BattleUI-info",
         [](Driver& driver) {
             const TripObject_Battle* fight = startRichFight(driver);
             driver.hoverAt(driver.locate(fight->frontEnemy()->viewObject));
         }},
    };
}
