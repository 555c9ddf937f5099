/*
 * Stages short fights and checks how rounds advance, when rewards arrive, how a loss is settled
 * and what remains once a fight is left. A test calls startFight with just the fields it cares
 * about, lays out pieces, drives the fight with clicks or play helpers, and then reads fight,
 * heroData and run. Pieces and health live in heroData, which carries over when one test starts
 * several fights, so such loops have to finish one fight before they start the next.
 */
#include "support/FightTest.h"

#include "progression/NpcCapabilityData.h"
#include "root/EducationNode.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/TripData_Battle.h"
#include "units/UnitManager.h"

namespace {

using RoundTest = FightTest;

TEST_F(RoundTest, OnlyTheFirstRoundWaitsForThePlayer) {
    startFight();
    int starts = 0;
    fight->onBattleStartAction.add(run.get(), [&] { ++starts; });
    wait(3);
    EXPECT_TRUE(fight->isInWaitToRollState());
    // This single click has to carry the fight into round 3. A later round that waited for the
    // player again would hold it up before then.
    play("click 开战!\n gone rollBtn");
    waitUntil([this] { return fight->currentRound() == 3; });
    EXPECT_EQ(starts, 1);
}

TEST_F(RoundTest, NoStepMovesOnWhileTheFightIsBusy) {
    startFight();
    playPieces();
    fight->setHasCardActObjValue("test", true);
    wait(3);
    fight->setHasCardActObjValue("test", false);
    // The pause of this step runs from the release of the busy flag: after 0.5 the state still
    // holds, after 0.7 it has moved on. Had the busy time counted, the step would have ended at
    // once.
    wait(0.5f);
    EXPECT_EQ(fight->baseState(), Status::SoldierBulletAtk);
    wait(0.2f);
    EXPECT_NE(fight->baseState(), Status::SoldierBulletAtk);
}

TEST_F(RoundTest, PiecesThatFindNoCellWaitInTheHand) {
    startFight();
    for (int i = 0; i < 30; ++i)
        give(definePiece("{}"));
    playDeal();
    // Of the 30 pieces 25 reach the board and 5 stay in the list. Ending the fight then has to
    // return the 25 without loss or doubles.
    EXPECT_EQ(fight->getAllCardUnits().size(), 25u);
    EXPECT_EQ(heroData->cardDataList.size(), 5u);

    fight->tryBattleOver();
    playToEnd();
    EXPECT_EQ(heroData->cardDataList.size(), 30u);
}

TEST_F(RoundTest, EnemiesFallOneAtATime) {
    startFight({.health = 4, .count = 3});
    place(Sword, 0, 0, 3);
    playRounds(2);
    EXPECT_TRUE(enemy(1)->isOver);
    EXPECT_EQ(enemy(2)->activeData->currentHp(), 4);
    // The beaten enemy still counts as the front one here; enemy 2, with its full 4 health, has
    // not moved up yet.
    EXPECT_EQ(fight->frontEnemy(), enemy(1));
}

TEST_F(RoundTest, HugeHealthIsTradedForLives) {
    struct Case {
        double total;
        float health, lives;
    };
    // Health times lives gives the total: 2e12 becomes 5e11 with 4 lives. In the last case 1e308
    // with a rate of 1e30 would overflow even a double, and the expected product, 0x1.fffffep38
    // times 2^89, is exactly the largest float.
    for (const Case& each : {Case{2, 3, 1}, Case{2e12, 5e11f, 4}, Case{1e308, 0x1.fffffep38f, 0x1p89f}}) {
        startFight({.health = each.total, .trip = each.total > 1e300 ? R"({"extraHpRate": 1e30})" : "{}"});
        EXPECT_EQ(enemy()->maxHp(), each.health);
        EXPECT_EQ(enemy()->activeData->life(), each.lives);
        fight->tryForceExit();
        playToEnd();
    }
}

TEST_F(RoundTest, RewardsArePaidOnceTheirWindowHasClosed) {
    startFight({.health = 4, .trip = R"({"coinReward": 20, "addMaxHealth": 5})"});
    place(Sword, 0, 0);
    const int coins = heroData->coinCount();
    playUntil(Status::PrepareOver);
    driver->waitForWindow("TripBattleResultUI");
    // The result window is still open at this point, so nothing may have been paid yet.
    EXPECT_EQ(heroData->coinCount(), coins);

    playToEnd();
    EXPECT_EQ(heroData->coinCount(), coins + 20);
    EXPECT_EQ(heroData->maxHp(), 105);
    EXPECT_EQ(heroData->chip(), 0);
    EXPECT_TRUE(run->isSelectTripState());
}

TEST_F(RoundTest, AnEliteGivesARelicAndABossAReward) {
    const auto winAndChoose = [this](const char* trip, const std::string& window) {
        startFight({.trip = trip});
        fight->tryBattleOver();
        driver->waitForWindow("TripBattleResultUI")->closeUI();
        as<IAutoAct>(driver->waitForWindow(window))->tryTriggerAuto();
        playToEnd();
    };
    winAndChoose(R"({"battleType": "Elite"})", "SelectTempRelicUI");
    // The relic may land in either list, so their sum is checked.
    EXPECT_EQ(heroData->relicDataList.size() + heroData->tempRelicDataList.size(), 1u);

    // With one reward in the list the automatic choice has a known result, which entry 0 then
    // shows as level 1.
    heroData->bossRewardDataList = {heroData->getBossRewardData(BossRewardType::MergeCure)};
    heroData->bossRewardDataList[0]->config->unlockBattleCount = 0;
    winAndChoose(R"({"battleType": "Boss"})", "SelectBossRewardUI");
    EXPECT_EQ(heroData->bossRewardDataList[0]->level, 1);
}

TEST_F(RoundTest, AFallenHeroGetsNothingAndEndsTheRun) {
    startFight({.attack = 500, .acts = AttacksEveryRound, .trip = R"({"coinReward": 20})"});
    const int coins = heroData->coinCount();
    playToEnd();
    EXPECT_EQ(heroData->coinCount(), coins);
    EXPECT_EQ(run->battleResult(), BattleObject::BattleResult::Fail);
}

TEST_F(RoundTest, AHealAfterTheLastLifeDoesNotWinTheFight) {
    startFight({.attack = 500, .acts = AttacksEveryRound});
    // The heal runs inside the handler of the fatal hit. The loss has to stand even if health is
    // above zero when the result is settled.
    hero()->onHurtAction.add(run.get(), [this] { hero()->cure(5); });
    playToEnd();
    EXPECT_FALSE(fight->tripData()->isComplete());
    EXPECT_EQ(run->battleResult(), BattleObject::BattleResult::Fail);
}

TEST_F(RoundTest, TheEldersKeepsakeSavesTheHeroOnce) {
    const auto perk =
        DictionaryConvert::makeConfig<NpcCapabilityConfig>(json(R"({"type": "Relive", "triggerCount": 1})"));
    run->chapterData->npcCapabilityDataList = {SavedRecord::makeRecord<NpcCapabilityData>(nullptr, perk.get())};
    startFight({.attack = 500, .acts = AttacksEveryRound});
    playRounds();
    play("wait PopupUI\n wait 2");
    EXPECT_EQ(fight->baseState(), Status::HeroCheck);

    play("click 确认");
    playDeal();
    // The hero returns with 50 health and a damage tally of 0. The perk has a triggerCount of 1,
    // so the next fatal attack ends the run.
    EXPECT_EQ(heroData->currentHp(), 50);
    EXPECT_EQ(hero()->totalHurtValue(), 0);
    playToEnd();
    EXPECT_TRUE(heroData->isDeath());
}

TEST_F(RoundTest, AFightCanBeLeftAtAnyMoment) {
    constexpr auto Acts = R"([{"type": "Atk", "condition": {"type": "Round"}},
        {"type": "AddCardToOpposite", "cardId": 92, "count": 1, "condition": {"type": "AfterDeal"}}])";
    // The step of 23 is odd, so frames alternates between even and odd and both ways of leaving
    // take turns: 0 ends by tryBattleOver, 23 by tryForceExit, 46 by tryBattleOver again, up to
    // 506.
    for (int frames = 0; frames < 520; frames += 23) {
        SCOPED_TRACE(frames);
        heroData->cardDataList.clear();
        heroData->setCurrentHp(100);
        startFight({.count = 2, .acts = Acts});
        for (int x : {-1, 0, 1})
            place(Sword, x, 0);
        fight->tryLeaveWaitToRollState();
        step(frames);
        frames % 2 == 0 ? fight->tryBattleOver() : fight->tryForceExit();
        playToEnd();
        EXPECT_FALSE(EducationNode::Instance()->unitManager->hasActiveUnit());
        EXPECT_EQ(EducationNode::Instance()->timeScale(), 1);
    }
}

TEST_F(RoundTest, NeitherTheMapNorTheFightKeepsTheHeroAfterQuitting) {
    startFight();
    fight->tryBattleOver();
    playToEnd();
    expectFightIsFreed();
    // The test's own references to the hero and the run have to go before the relaunch. The handle
    // does not keep the hero alive, so it turns empty unless something in the game still holds on
    // to him.
    const Handle<AbilityUnitActiveData> oldHero = std::exchange(heroData, nullptr);
    run = nullptr;
    relaunch();
    EXPECT_FALSE(oldHero);
}

TEST_F(RoundTest, ReturningToTheMenuInMidFightKeepsThePieces) {
    startFight({.count = 2});
    place(Sword, 0, 0);
    playDeal();
    step(10);
    run->exitBattle(false);
    wait(1);
    EXPECT_EQ(TripObject_Battle::Instance(), nullptr);
    EXPECT_FALSE(EducationNode::Instance()->unitManager->hasActiveUnit());
    // The sword was on the board when the fight was left, so it has to find its way back into the
    // list.
    EXPECT_EQ(heroData->cardDataList.size(), 1u);
}

} // namespace
