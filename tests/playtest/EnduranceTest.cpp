/*
 * Looks for what only shows after many fights: objects that are never freed, and numbers that grow
 * until they cannot be read. The first test repeats one identical fight and compares the count of
 * live objects between stretches. The second lets the endurance player go through a stage and
 * reads its report.
 */
#include "playtest/Endurance.h"

#include "foundation/RandomSync.h"
#include "root/EducationData.h"
#include "support/FightTest.h"
#include "units/AbilityUnitConfigRoot.h"

namespace {

class RepeatedFightTest : public FightTest {
protected:
    std::size_t liveObjectsAfter(int fights) {
        for (; fights > 0; --fights) {
            // The same seed and the same six pieces make every fight alike, so a growing count
            // cannot come from a fight that merely went differently.
            RandomSync::seed(1);
            heroData->cardDataList.clear();
            for (int id : {Sword, Sword, Sword, Sword, Shield, Shield})
                give(id);
            startFight({.health = 20, .count = 2, .acts = AttacksEveryRound});
            // The fixture defines a new kind of enemy for every fight.
            EducationData::Instance()->abilityUnitConfigRoot()->configs.erase(enemy()->abilityUnitConfig()->id);
            playRounds();
            fight->tryBattleOver();
            playToEnd();
            expectFightIsFreed();
        }
        // Gives whatever outlives the end of a fight time to finish before the objects are
        // counted.
        wait(10);
        return Object::liveCount();
    }
};

TEST_F(RepeatedFightTest, LiveObjectsStopGrowing) {
    // A pool may still grow now and then, but a leak grows in every stretch.
    std::vector<std::size_t> counts;
    for (int stretch = 0; stretch < 6; ++stretch)
        counts.push_back(liveObjectsAfter(3));
    // Finds the first neighbours where the count did not rise. One such pair is enough: 100, 105,
    // 105 passes, while six counts that rise each time fail.
    EXPECT_NE(std::ranges::adjacent_find(counts, std::greater_equal()), counts.end()) << testing::PrintToString(counts);
}

using EnduranceTest = GameTest;

TEST_F(EnduranceTest, AGuardedHeroGetsThroughAStageAndEveryNumberCanBeRead) {
    int fights = 0;
    const EnduranceReport report =
        runEndurance(*driver, {.maxFloor = 8, .skipAnimations = true}, [&](const EnduranceSample&) { ++fights; });
    // Capped means the run was stopped by maxFloor, so the hero was still alive after 8 floors.
    EXPECT_EQ(report.run.result, RunReport::Result::Capped);
    EXPECT_GE(fights, 3);
    EXPECT_THAT(report.unreadable, testing::IsEmpty());
}

} // namespace
