/*
 * Counts how often triggers and missions respond to what happens in a fight. Triggers are watched
 * through relics without any effect, whose use counts are compared after a short story has been
 * played; missions are watched through their own progress value. Relics and missions are handed
 * out before the fight starts, so that its opening events are counted too. Further tests cover
 * spending in steps, relics that are switched off and the reward of a completed mission.
 */
#include "relics/RelicTest.h"

#include "relics/RelicConfigRoot.h"
#include "relics/RelicMissionData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"

namespace {

class RelicTriggersTest : public RelicTest {
protected:
    // `when` holds extra JSON members for the trigger's record, such as a tag or a count that
    // narrows it down.
    struct Expectation {
        std::string trigger;
        std::string when;
        int firings;
    };

    /// Starts a fight with a counter on each trigger, plays the story, and compares the counts.
    void expectFirings(const std::vector<Expectation>& expectations, const std::function<void()>& story) {
        // The counters keep the order of the expectations, since the comparison below pairs them
        // by index.
        Refs<RelicData> counters;
        for (const Expectation& each : expectations)
            counters.push_back(giveCounter(each.trigger, each.when));
        startFight();
        story();
        for (size_t i = 0; i < counters.size(); ++i)
            EXPECT_EQ(counters[i]->useCount, expectations[i].firings)
                << expectations[i].trigger << expectations[i].when;
    }

    // `more` is inserted straight after the goal, so it has to begin with a comma. The doubled
    // braces are literal ones for fmt.
    RelicMissionData* takeMission(const std::string& type, int goal, const std::string& more = "") {
        const auto task = DictionaryConvert::makeConfig<RelicMissionConfig>(
            json(fmt::format(R"({{"type": "{}", "value": {} {}}})", type, goal, more)));
        const auto mission = SavedRecord::makeRecord<RelicMissionData>(nullptr, task.get());
        // Chooses the relic that the mission gives as its reward.
        mission->setRelicIndex(FlatAttackRelic);
        run->chapterData->addRelicMissionData(mission);
        return mission;
    }

    // Goes through the hero in the fight and not through heroData.
    void gainPiece(int cardId) { hero()->addNewCard(Staging::piece(cardId), {}, nullptr, AppearType::Normal, true); }

    static constexpr int Whetstone = 4;
    static constexpr int FlatAttackRelic = 101;
    static constexpr auto OnlyWolves = R"("targetTag": "wolf")";
};

} // namespace

TEST_F(RelicTriggersTest, TheMomentsOfTwoRounds) {
    // Two pieces hitting in two rounds make 4 hits: a count of 3 is reached once, and the wolf
    // accounts for 2. CardPrepareAtk comes once a round, however many pieces attack.
    expectFirings({{"EveryBattle", "", 1},
                   {"EveryRound", "", 2},
                   {"EveryRoundAfter", "", 2},
                   {"PrepareDeal", "", 2},
                   {"PrepareDeal", R"("triggerRound": 2)", 1},
                   {"PrepareCardAct", "", 2},
                   {"CardPrepareAtk", "", 2},
                   {"RoundOver", "", 2},
                   {"UnitCountChange", "", 6},
                   {"HurtTarget", "", 4},
                   {"HurtTarget", R"("count": 3)", 1},
                   {"HurtTarget", OnlyWolves, 2},
                   {"HurtTargetByTotal", OnlyWolves, 2},
                   {"Merge", "", 0}},
                  [this] {
                      place(Sword, -2, 0);
                      place(Wolf, 2, 0);
                      playRounds(2);
                  });
}

TEST_F(RelicTriggersTest, MergesKillsAndMoves) {
    expectFirings({{"Merge", "", 1},
                   {"Kill", "", 1},
                   {"Kill", OnlyWolves, 0},
                   {"MergeOrBeKill", "", 2},
                   {"MergeOrBeKill", OnlyWolves, 1},
                   {"Move", "", 1}},
                  [this] {
                      // Three neighbours of one kind merge in the deal. That counts for Merge and
                      // MergeOrBeKill but not for Kill, so the wolves' Kill counter stays at 0.
                      for (int x : {-2, -1, 0})
                          place(Wolf, x, 2);
                      place(Sword, 0, -2);
                      playPieces();
                      // Holds the round, so the move and the kill happen outside the ordinary
                      // course of play.
                      fight->setHasCardActObjValue("test", true);
                      fight->exchangeUnit(cell(1, -2), pieceAt(0, -2));
                      // The sword has to arrive first, as the next line looks for it on its new
                      // cell.
                      wait(1);
                      pieceAt(1, -2)->beKill();
                  });
}

TEST_F(RelicTriggersTest, HitsAndNewPieces) {
    expectFirings({{"HurtSelf", "", 2},
                   {"PrepareHurt", "", 2},
                   {"PrepareHurt2", R"("checkSource": true)", 1},
                   {"Critical", "", 1},
                   {"Critical", R"("cardId": 2)", 0},
                   {"GetCard", "", 1},
                   {"GetCardByTag", R"("targetType": "wolf")", 1}},
                  [this] {
                      // Gained before the deal, so that a piece is on the board to act as the
                      // source of the two hits on the enemy below.
                      gainPiece(Wolf);
                      playDeal();
                      gainPiece(Sword);
                      // The two ways of losing health both count for HurtSelf and PrepareHurt.
                      // With checkSource, PrepareHurt2 counts just one of them.
                      hitHero(1);
                      hero()->hurtBySelf(1);
                      for (bool isCritical : {false, true})
                          fight->cardAtkAbilityUnitAction(create<UnitHurtParameters>(
                              1.0f, hero(), enemy(), fight->getAllCardUnits()[0], isCritical));
                  });
}

TEST_F(RelicTriggersTest, SpentSavingsFireInWholeStepsOnly) {
    const RelicData* relic =
        giveRelic("AddAtk", 2, "CostTargetValue", R"("add": true)", R"("targetType": "wolf", "count": 5)");
    const RelicData* broken = giveCounter("CostTargetValue", R"("targetType": "wolf", "count": 0)");
    // A step of 0 is reported as an error when the relic is given, and it stays without effect.
    EXPECT_TRUE(takeError("never fire"));
    startFight();
    CardData* wolf = place(Wolf, 0, 0);
    // Savings large enough for the 20 that are spent below.
    wolf->setCurrentValue(100);
    playRounds();
    playDeal();
    // Spending 3 reaches no step. With 4 more the total is 7, which makes one step and leaves 2
    // over; 13 more make 15, which is three steps in a single firing. Two firings therefore add 2
    // for each of 4 steps.
    for (int spent : {3, 4, 13})
        wolf->reduceCurrentValue(spent);
    EXPECT_EQ(relic->useCount, 2);
    EXPECT_EQ(cell(0, 0)->extraAtkValue(), 2 * 4);
    EXPECT_EQ(broken->useCount, 0);
}

TEST_F(RelicTriggersTest, ARelicThatIsSwitchedOffKeepsCountingDeals) {
    RelicData* relic = giveRelic("AddAtkRateByAcc", 10, "PrepareCardAct");
    relic->setForbid(true);
    startFight();
    playRounds(2);
    EXPECT_EQ(relic->useCount, 0);
    relic->setForbid(false);
    playPieces();
    // The cell's own rate starts at 0, unlike a piece's. Two deals while switched off and one
    // after it give 3 steps of 0.1.
    EXPECT_FLOAT_EQ(cell(0, 0)->atkRate(), 0.3f);
}

TEST_F(RelicTriggersTest, EachMissionCountsItsOwnEvents) {
    // Goals of 99 keep the missions from being completed while they count.
    const std::pair<const RelicMissionData*, int> missions[] = {
        {takeMission("Merge", 99), 1},      {takeMission("GetCard", 99, R"(, "cardId": 101)"), 1},
        {takeMission("HurtTarget", 99), 1}, {takeMission("AddHealth", 99), 3},
        {takeMission("HurtCount", 99), 1},  {takeMission("KillEnemy", 99), 0},
    };
    startFight();
    // Junk counts for nothing, whether it merges or arrives.
    for (int x : {-1, 0, 1}) {
        // The three swords merge, which makes one merge and one hit. The temporary pieces merge in
        // the same deal and must not be counted.
        place(Sword, x, 0);
        place(Whetstone, x, 2)->setTemp();
    }
    playPieces();
    const auto junk = Staging::piece(Wolf);
    junk->setTemp();
    heroData->addNewCard(junk);
    hitHero(5);
    // Damage that the hero does to itself leaves HurtCount at 1.
    hero()->hurtBySelf(5);
    hero()->cure(3);
    gainPiece(Wolf);
    gainPiece(Shield);
    for (const auto& [mission, count] : missions)
        EXPECT_EQ(mission->currentValue, count) << enumName(mission->config->type);
}

TEST_F(RelicTriggersTest, EveryEnemyCountsAsKilledHoweverItDied) {
    const RelicMissionData* mission = takeMission("KillEnemy", 99);
    startFight({.health = 4, .count = 3});
    // This enemy has no life left without having been hit; the sword deals with the others.
    enemy(0)->activeData->setLife(0);
    place(Sword, 0, 0);
    playToEnd();
    // Lets the last death be recorded after the fight has ended.
    step(2);
    EXPECT_EQ(mission->currentValue, 3);
}

TEST_F(RelicTriggersTest, ACompletedMissionsRelicActsAtOnceWithoutJoiningTheInventory) {
    const RelicMissionData* mission = takeMission("HurtCount", 1);
    startFight();
    playRounds();
    // The goal is not reached yet, so the cell has no bonus. After the hit, the reward works from
    // the next deal on.
    EXPECT_EQ(cell(0, 0)->extraAtkValue(), 0);
    hitHero(1);
    playDeal();
    EXPECT_EQ(cell(0, 0)->extraAtkValue(), mission->relicData()->getCurrentValue());
    // The mission holds its relic itself, so the hero's list stays empty.
    EXPECT_TRUE(heroData->relicDataList.empty());
}
