/*
 * Wins a boss fight for one chosen reward and then measures its effect, mostly in the next fight.
 * `win` takes the reward but leaves the fight open, so that windows which follow can be tested;
 * `winAndLeave` also plays it out, which is needed before another `startFight`. Rewards add up on
 * the same hero, so a test may win several in a row.
 */
#include "support/FightTest.h"

#include "root/EducationData.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "units/UnitHurtParameters.h"

namespace {

class BossRewardTest : public FightTest {
protected:
    /// Beats a boss whose only reward is this one, worth `value`, and takes it.
    void win(BossRewardType type, float value = 1) {
        BossRewardData* reward = heroData->getBossRewardData(type);
        // Reward types differ in which of the two values they read, so both are set.
        reward->config->value1 = reward->config->value2 = value;
        reward->config->unlockBattleCount = 0;
        // As the only entry in the list it is sure to be the one offered.
        heroData->bossRewardDataList = {reward};

        startFight({.trip = R"({"battleType": "Boss"})"});
        fight->tryBattleOver();
        driver->waitForWindow("TripBattleResultUI")->closeUI();
        takeAnOffer("SelectBossRewardUI");
    }

    void winAndLeave(BossRewardType type, float value) {
        win(type, value);
        playToEnd();
        step();
    }

    // Lets the window choose for itself, so it must be one that implements `IAutoAct`.
    void takeAnOffer(const std::string& window) { as<IAutoAct>(driver->waitForWindow(window))->tryTriggerAuto(); }
};

TEST_F(BossRewardTest, HealthRewardsAreSharesOfTheMaximum) {
    heroData->setCurrentHp(10);
    winAndLeave(BossRewardType::AddMaxHealthByRate, 20);
    EXPECT_EQ(heroData->maxHp(), 120);
    // The maximum rises from 100 by 20, and the same 20 is added to the current 10. Below, half of
    // the new 120 adds 60 to 30, which gives 90.
    EXPECT_EQ(heroData->currentHp(), 30);
    winAndLeave(BossRewardType::CureHealthByRate, 50);
    EXPECT_EQ(heroData->currentHp(), 90);
}

TEST_F(BossRewardTest, AWeakerEnemyAndAToughHeroBothSoftenTheBlow) {
    winAndLeave(BossRewardType::ReduceHurtRate, 50);
    winAndLeave(BossRewardType::ReduceEnemyAtkRate, 50);
    startFight({.attack = 80, .acts = AttacksEveryRound});
    playRounds();
    // The enemy's 80 is halved by each reward to 20, of which the hero loses 19.
    EXPECT_EQ(heroData->currentHp(), 100 - 19);
}

TEST_F(BossRewardTest, ACappedBlowTakesHalfTheMaximum) {
    winAndLeave(BossRewardType::MaxHurtByMaxHpRate, 100);
    startFight({.attack = 500, .acts = AttacksEveryRound});
    playRounds();
    // Even with a value of 100 the cap is half the maximum, so the blow of 500 takes 50.
    EXPECT_EQ(heroData->currentHp(), 50);
}

TEST_F(BossRewardTest, AnExposedEnemyTakesMoreButNoMoreEachRound) {
    winAndLeave(BossRewardType::AddEnemyHurtRate, 100);
    startFight();
    place(Sword, 0, 0);
    playRounds(2);
    // The sword's usual 4 is doubled to 8 in both rounds; a bonus that piled up would give more
    // than 16.
    EXPECT_EQ(damageDealt(), 2 * 8);
}

TEST_F(BossRewardTest, CriticalChanceReachesEveryPiece) {
    winAndLeave(BossRewardType::AddCritical, 100);
    startFight();
    place(Sword, 2, -2);
    playPieces();
    EXPECT_GT(damageDealt(), 4);
    // With a chance of 100 every hit is critical, so the critical total equals all damage.
    EXPECT_EQ(enemy()->totalCriticalValue(), damageDealt());
}

TEST_F(BossRewardTest, HitsAndMergesHeal) {
    winAndLeave(BossRewardType::CureByAtkValue, 50);
    winAndLeave(BossRewardType::CureByAtkCount, 1);
    winAndLeave(BossRewardType::MergeCure, 20);
    // Set after the three wins, so that nothing which happened in those fights shifts the starting
    // point.
    heroData->setCurrentHp(10);
    startFight();
    for (int x : {-1, 0, 1})
        place(Sword, x, 0);
    playPieces();
    // Half of the damage, 1 for the single hit and 20 for the merge: with 14 dealt, 10 + 7 + 1 +
    // 20 = 38.
    EXPECT_EQ(heroData->currentHp(), 10 + std::floor(damageDealt() / 2) + 1 + 20);
}

TEST_F(BossRewardTest, TheShippedDrainHealsOnceForEachStepOfDamageThatItNames) {
    BossRewardData* reward = heroData->getBossRewardData(BossRewardType::CureByAtkValue);
    // Uses the reward's own config at its highest level, not values set by `win`.
    reward->setLevel(reward->config->maxLv);
    const float step = reward->config->value2;
    startFight();
    for (const auto& [damage, healed] : {std::pair{step - 1, 0}, {step, 1}, {3 * step, 3}}) {
        heroData->setCurrentHp(10);
        // The enemy takes only 0.95 of a blow, so dividing by it makes the damage land exactly on
        // the step, or one below it.
        enemy()->hurt(create<UnitHurtParameters>(damage / 0.95f, hero(), enemy()), hero());
        EXPECT_EQ(heroData->currentHp(), 10 + healed) << damage;
    }
}

TEST_F(BossRewardTest, NewGroundIsThereInTheNextFight) {
    // Read before the win, since the reward raises the chapter's own count.
    const int cells = run->chapterData->activeLatticeCount();
    winAndLeave(BossRewardType::UnlockLattice, 3);
    startFight();
    EXPECT_EQ(fight->canUseLatticeCount(), cells + 3);
}

TEST_F(BossRewardTest, PoolRewardsAskBeforeTheFightEnds) {
    const int offered = countOf(heroData->cardDealPool);
    win(BossRewardType::DeleteCardFromPool);
    driver->waitForWindow("SelectDeleteCardPoolUI");
    // The fight has to stay open while the player still chooses which piece to delete.
    EXPECT_FALSE(fight->isOver);
    takeAnOffer("SelectDeleteCardPoolUI");
    playToEnd();
    step();
    EXPECT_EQ(countOf(heroData->cardDealPool), offered - 1);

    Staging::meetEverything();
    const int builds = countOf(heroData->dealGroupList);
    win(BossRewardType::AddCardGroup);
    takeAnOffer("AddCardGroupUI");
    playToEnd();
    EXPECT_EQ(countOf(heroData->dealGroupList), builds + 1);
    // The pool was one below `offered` after the deletion, so the new group must have brought at
    // least two pieces.
    EXPECT_GT(countOf(heroData->cardDealPool), offered);
}

} // namespace
