#include "playtest/Endurance.h"

#include "foundation/RandomSync.h"
#include "support/FightTest.h"

namespace {

class RepeatedFightTest : public FightTest {
protected:
    std::size_t liveObjectsAfter(int fights) {
        for (; fights > 0; --fights) {
            RandomSync::seed(1);
            heroData->cardDataList.clear();
            for (int id : {Sword, Sword, Sword, Sword, Shield, Shield})
                give(id);
            startFight({.health = 20, .count = 2, .acts = AttacksEveryRound});
            playRounds();
            fight->tryBattleOver();
            playToEnd();
            expectFightIsFreed();
        }
        wait(10);
        return Object::liveCount();
    }
};

TEST_F(RepeatedFightTest, OnceThePoolsAreFullNothingPilesUp) {
    const std::size_t settled = liveObjectsAfter(3);
    EXPECT_LE(liveObjectsAfter(6), settled);
}

using EnduranceTest = GameTest;

TEST_F(EnduranceTest, AGuardedHeroGetsThroughAStageAndEveryNumberCanBeRead) {
    int fights = 0;
    const EnduranceReport report =
        runEndurance(*driver, {.maxFloor = 8, .skipAnimations = true}, [&](const EnduranceSample&) { ++fights; });
    EXPECT_EQ(report.run.result, RunReport::Result::Capped);
    EXPECT_GE(fights, 3);
    EXPECT_THAT(report.unreadable, testing::IsEmpty());
}

} // namespace
