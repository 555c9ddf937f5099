#include "support/FightTest.h"

#include "progression/AchievementDataRoot.h"
#include "root/EducationData.h"

namespace {

/// Stands in for the achievements of one kind, and only takes notes.
class ReportLog : public AchievementData {
public:
    std::vector<int> counts;

    void tryAddCount(const AchievementCheckData& check) override { counts.push_back(check.count); }
};

class FightReportsTest : public FightTest {
protected:
    void SetUp() override {
        FightTest::SetUp();
        // Has to follow the base `SetUp`, which prepares the game data. Every type gets exactly
        // one log, and `reported` relies on this when it casts the first entry.
        for (AchievementType type : enumValues<AchievementType>())
            achievementsOf(type) = {create<ReportLog>()};
    }

    // Returns a reference, so that `SetUp` can replace the list in place.
    static Refs<AchievementData>& achievementsOf(AchievementType type) {
        return EducationData::Instance()->achievementDataRoot()->datasByType[type];
    }

    static std::vector<int> reported(AchievementType type) {
        return as<ReportLog>(achievementsOf(type).front())->counts;
    }
};

TEST_F(FightReportsTest, AWonFightTellsWhatItsPiecesDid) {
    using enum AchievementType;
    // Placed before the fight starts, so the count at battle start already sees all 3.
    for (int x : {-1, 0, 1})
        place(Sword, x, 0);
    startFight({.health = 20});
    // Leaves room below the maximum, or the cure of 7 would have nothing to heal.
    heroData->setCurrentHp(50);
    fight->onEnterCardActStateAction.add(run.get(), [this] { hero()->cure(7); });
    playToEnd();
    step();

    const std::vector<std::pair<AchievementType, std::vector<int>>> expected{
        {CardCountByBattleStart, {3}},
        {CardMergeCount, {1}},
        {GetCardCountByUnit, {1}},
        {AddUnitByCard, {1}},
        {SingleCardDamage, {15, 15}},
        {HurtTargetCount, {2}},
        {CardInField, {1, 1}},
        {CureByRound, {7}},
        {KillEnemy, {1}},
        {EnemyUnAtkCount, {1}},
        {KillCard, {}},
    };
    for (const auto& [type, counts] : expected)
        EXPECT_EQ(reported(type), counts) << enumName(type);
}

TEST_F(FightReportsTest, DamageBeyondCountingIsToldAsTheLargestNumber) {
    // More health than the boosted blow can take, so the enemy isn't what limits the damage.
    startFight({.health = 1e11});
    place(Sword, 0, 0);
    playDeal();
    // A bonus of 1e10 is beyond `int`, which ends at 2147483647; the report must stop there
    // instead of overflowing.
    cell(0, 0)->extraAtkValueObj->set("test", 1e10f);
    playPieces();
    EXPECT_THAT(reported(AchievementType::SingleCardDamage), testing::ElementsAre(std::numeric_limits<int>::max()));
}

TEST_F(FightReportsTest, KillsAreToldByTheKindOfFight) {
    using enum AchievementType;
    // Placed once for both fights, as the hero's pieces last beyond a fight. One blow of 4 is
    // enough for 3 health.
    place(Sword, 0, 0);
    for (const char* trip : {R"({"battleType": "Elite"})", R"({"battleType": "Boss"})"}) {
        startFight({.health = 3, .trip = trip});
        playToEnd();
        step();
    }
    for (AchievementType type : {KillEliteEnemy, KillBoss, KillBossByOnlyCardGroup})
        EXPECT_THAT(reported(type), testing::ElementsAre(1)) << enumName(type);
    // Elite and boss kills are told under their own types and not as ordinary kills as well.
    EXPECT_THAT(reported(KillEnemy), testing::IsEmpty());
}

TEST_F(FightReportsTest, SoAreCriticalHitsHarmlessAttacksLostPiecesAndRevivals) {
    using enum AchievementType;
    startFight({.acts = AttacksEveryRound});
    place(Sword, 0, 0);
    playDeal();
    cell(0, 0)->setCriticalRateObj("test", 1, true);
    // Multiplies the enemy's attack by 0, so it still attacks but does no harm.
    enemy()->activeData->setReduceAtkRateTempByMul("test", 0);
    playRounds();
    // Killed only after the round, since the piece is needed for the critical hit.
    pieceAt(0, 0)->beKill();
    hero()->reviev();
    for (AchievementType type : {CriticalCountOnRound, ZeroEnemyAtk, KillCard, Revive})
        EXPECT_THAT(reported(type), testing::ElementsAre(1)) << enumName(type);
}

} // namespace
