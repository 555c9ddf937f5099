/*
 * Buys talents with a purse of 100 points and checks their prices, their order and what they do to
 * later runs. SetUp() hands out the points, buy() tries one purchase, and the outcome is read from
 * the talent, the profile or a newHero(). Purse opens the chain that leads through MissingGroup to
 * NewGroup, so tests that need NewGroup buy Purse first.
 */
#include "progression/CapabilityDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/ProgressionTest.h"
#include "relics/RelicData.h"

namespace {
class Talents : public ProgressionTest {
protected:
    // The first three form the chain.
    static constexpr int Purse = 1, MissingGroup = 2, NewGroup = 3;
    static constexpr int Inheritance = 10, Vigour = 11, Stamina = 12, Heirloom = 13, NewTrip = 14;

    void SetUp() override {
        // Has to come first, because the points go into the profile of the running game.
        ProgressionTest::SetUp();
        data().addTalet(profile(), 100);
    }

    static CapabilityData* talent(int id) { return data().capabilityDataRoot()->datas.at(id); }
    static bool buy(int id) { return data().tryCompleteCapabilityData(profile(), talent(id)); }
};
} // namespace

TEST_F(Talents, GrowDearerWithEachPurchaseUntilComplete) {
    EXPECT_THAT(talent(Purse)->selectDesc(), testing::HasSubstr("0→<color=#17662A>5</color>"));
    // The prices are 10, 20 and 30, and each purchase adds 5. The text thus goes from a step, 0 to
    // 5, to the plain total of 15.
    for (const int pointsLeft : {90, 70, 40}) {
        EXPECT_TRUE(buy(Purse));
        EXPECT_EQ(profile()->talent(), pointsLeft);
    }
    EXPECT_TRUE(talent(Purse)->isComplete());
    EXPECT_THAT(talent(Purse)->selectDesc(), testing::HasSubstr(">15<"));
}

TEST_F(Talents, ARefusedPurchaseCostsNothing) {
    buy(Inheritance);
    // The first refusal is for a talent already complete, the second for one still locked. Only
    // the 1 point for the first purchase may be gone.
    EXPECT_FALSE(buy(Inheritance));
    EXPECT_FALSE(buy(NewGroup));
    EXPECT_EQ(profile()->talent(), 99);

    // One point short of the first price of 10.
    profile()->setTalent(9);
    EXPECT_FALSE(buy(Purse));
    EXPECT_EQ(talent(Purse)->completeCount, 0);
}

TEST_F(Talents, TheFirstPurchaseOpensTheChainAndSkipsWhatIsAlreadyWon) {
    buy(Purse);
    // The group it would give is already owned, so it completes without being bought and opens the
    // next one. The 90 points left show that only Purse was paid for.
    EXPECT_TRUE(talent(MissingGroup)->isComplete());
    EXPECT_TRUE(talent(NewGroup)->isUnlock());
    EXPECT_EQ(profile()->talent(), 90);
}

TEST_F(Talents, ACompleteOneIsNeverLockedAgain) {
    // Sets up a saved state the chain cannot reach in order: complete behind a locked talent.
    // Loading must keep it rather than work out the lock again.
    talent(NewGroup)->state = CapabilityData::State::Complete;
    data().cacheCapability();
    saveAndRelaunch();
    EXPECT_TRUE(talent(MissingGroup)->isLock());
    EXPECT_TRUE(talent(NewGroup)->isComplete());
}

TEST_F(Talents, TwoOfOneKindBothCountAfterARestart) {
    for (const int id : {Purse, Purse, Inheritance, Vigour, Vigour, Stamina, NewTrip})
        ASSERT_TRUE(buy(id));
    saveAndRelaunch();

    EXPECT_EQ(chapters().initCoin(), 110);
    // Stamina gives 7 of these and the two Vigour purchases the other 8.
    EXPECT_EQ(profile()->extraHealth, 15);
    EXPECT_THAT(chapters().unlockTrips, testing::ElementsAre("Affixes"));
}

TEST_F(Talents, AStatedTotalIncludesTheOtherTalentsOfTheKind) {
    buy(Vigour);
    // Read after buying Vigour, so the text for Stamina must start from a total that already
    // includes it.
    const int health = profile()->parameterValueByType(UnitParameterType::MaxHealth);
    EXPECT_THAT(talent(Stamina)->selectDesc(),
                testing::HasSubstr(fmt::format(">{}→<color=#17662A>{}<", health, health + 7)));
}

TEST_F(Talents, ANewGroupIsDealtInTheNextRun) {
    const CardGroupData* group = chapters().cardGroupDatas.at(talent(NewGroup)->config->value);
    ASSERT_FALSE(group->isUnlock);
    buy(Purse);
    buy(NewGroup);

    // Creating the hero deals the groups and uses up the flag, so the check of mustDeal has to
    // come after it.
    EXPECT_EQ(newHero()->dealGroupList.front(), group->id);
    EXPECT_FALSE(group->mustDeal);
}

TEST_F(Talents, UpgradingAGrantedRelicInOneRunDoesNotReachTheNext) {
    buy(Heirloom);
    const auto upgraded = newHero()->relicDataList.at(0);
    const int startingLevel = upgraded->level;
    // Were the relic shared between heroes, the next one would start a level higher.
    upgraded->level += 1;
    EXPECT_EQ(newHero()->relicDataList.at(0)->level, startingLevel);
}
