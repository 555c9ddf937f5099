/*
 * Plays effects that change attack, hits, shield, income, levels and merging, and checks the
 * outcome of a whole phase. Where a bonus shows in the fight, scenes compare its text, such as the
 * sorted damage of the hits. Bonuses that one hit cannot reveal are read straight from the piece
 * after the phase. The remaining tests first put cards or marks in place by hand, or play several
 * phases to see a bonus run out.
 */
#include "support/EffectTest.h"

using BuffEffectsTest = EffectTest;
INSTANTIATE_IN_BOTH_MODES(BuffEffectsTest);

// An unaided S hits for 10, which makes the bonuses readable. For the health effects, count is the
// size of a step: two steps of 3 give 16, and a step of 0 gives no bonus instead of a division by
// zero. Half of a shield of 5 is 2.5, which rounds to 2. A cost of 5 at 2 each adds 10, while a
// single C has just 4 to give and adds 8. AbsorbBaseAtk sums the attacks before its rate: (10 + 10
// + 10) * 1.5 = 45, in one hit.
TEST_P(BuffEffectsTest, AttackValueBuffsRaiseTheRightPieces) {
    expectScenes({
        {R"("type": "AddAtkValue", "value": [5])", "S A B . S", "hits 10 15 15"},
        {R"("type": "AddAtkValue", "value": [5, 8], "targetType": "Left")", "S A2 B", "hits 10 18"},
        {R"("type": "AddAtkValueForever", "value": [5])", "S A", "hits 15"},
        {R"("type": "AddAtkValueByHealthLack", "value": [3], "count": 10)", "S A", "hits 16"},
        {R"("type": "AddAtkValueByHealthLack", "value": [3], "count": 0)", "S A", "hits 10"},
        {R"("type": "AddAtkValueByMergeCount", "value": [3])", "S A . C C C", "hits 13, board A C2 S"},
        {R"("type": "AddAtkValueByAll", "value": [3], "targetTag": "chest")", "S A C . C", "hits 16"},
        {R"("type": "AddAtkValueByDefence", "value": [50])", "S A . D", "hits 12, shield 5"},
        {R"("type": "AddAtkValueByEnemyHealth", "value": [1])", "S A", "hits 20"},
        {R"("type": "AddAllAtkValueByAtkObj", "value": [4], "count": 2)", "S A B . S", "hits 14 14 14"},
        {R"("type": "AddAllAtkValueByAtkObj", "value": [4], "count": 0)", "S A B", "hits 10 10"},
        {R"("type": "AddAtkByTarget", "value": [3], "targetTag": "chest")", "C X C . C", "hits 16"},
        {R"("type": "AddAtkValueByUnAtkUnit", "value": [3])", "C X S", "hits 10 13"},
        {R"("type": "AddAtkValueByCostTargetValue", "value": [2], "targetCard": "chest", "costCount": 5)", "C X C",
         "hits 20"},
        {R"("type": "AddAtkValueByCostTargetValue", "value": [2], "targetCard": "chest", "targetCount": 1)", "C X C",
         "hits 18"},
        {R"("type": "AddAtkValueByKillTargetAtkValue", "value": [50], "targetTag": "soldier")", "S X C",
         "hits 15, board C X"},
        {R"("type": "AddAtkValueForeverByKillTarget", "value": [50])", "S X C", "hits 16, board X"},
        {R"("type": "AddAtkValueForeverByKillTarget", "value": [50], "death": true)", "X C", "hits 11, board X"},
        {R"("type": "AbsorbBaseAtk", "value": [2], "rate": [50])", "S X B", "hits 45"},
        {R"("type": "AbsorbBaseAtk", "value": [2], "rate": [50])", "X X", "hits 30"},
        {R"("type": "AbsorbBaseAtk", "value": [-1])", "S X", "hits 10 10"},
    });
}

// Rates are percentages, so 50 turns 10 into 15. In the ToRange case two of the three C count,
// which makes 2 * 50 and doubles the hit. One attacking neighbour is enough to cancel the
// TargetCantAtk bonus. The bonus for pieces that do not attack leaves out the A itself: two C give
// 60 percent, hence 16.
TEST_P(BuffEffectsTest, RateBuffsMultiplyTheAttack) {
    expectScenes({
        {R"("type": "AddAtkRate", "value": [50], "targetCard": 1)", "S A B", "hits 10 15"},
        {R"("type": "AddAtkRateForever", "value": [50])", "S A B", "hits 15 15"},
        {R"("type": "AddAtkRateByTargetCardToRange", "value": [50], "targetCard": "chest")", ". C / . C / S A . C",
         "hits 20"},
        {R"("type": "AddAtkRateByHealthLack", "value": [50], "count": 10)", "S A", "hits 20"},
        {R"("type": "AddAtkRateByTargetCantAtk", "value": [100])", "C X", "hits 20"},
        {R"("type": "AddAtkRateByTargetCantAtk", "value": [100])", "C X S", "hits 10 10"},
        {R"("type": "AddAtkRateByKillTarget", "value": [100], "targetTag": "chest", "count": 2)", "C X C",
         "hits 20, board X"},
        {R"("type": "AddAtkRateByKillTarget", "value": [100], "targetTag": "chest", "count": -1)", "C X C", "hits 10"},
        {R"("type": "AddAllAtkRateByNoAtkObj", "value": [30], "count": 1)", "C A C . S", "hits 16"},
    });
}

// Halves round to the even number: 2.5 extra hits become 2, while a shield of 7.5 becomes 8. With
// a count of 1, one of the two S gets the extra hit, so there are three hits and not four. The T
// pays once its countdown has been moved on, so adding 0 rounds earns nothing.
TEST_P(BuffEffectsTest, SupportBuffsAddHitsShieldsFoodAndRounds) {
    expectScenes({
        {R"("type": "AddAtkCount", "value": [2.5], "targetCard": "sniper")", "S2 A B", "hits 10 10 10 20"},
        {R"("type": "AddAtkCount", "value": [1], "count": 1, "death": true)", "S A S", "hits 10 10 10, board S S"},
        {R"("type": "AddAtkCountByTarget", "value": [1], "targetTag": "chest")", "C X C", "hits 10 10 10"},
        {R"("type": "AddAtkCountByCardCount", "value": [1])", "C X", "hits 10 10"},
        {R"("type": "AddAtkCountByLattice", "value": [0.25])", "X", "hits 10 10 10"},
        {R"("type": "AddDefenceValue", "value": [2])", "D A", "shield 7"},
        {R"("type": "AddDefenceRate", "value": [50])", "D A", "shield 8"},
        {R"("type": "AddRound", "value": [1])", "T A", "coins 7"},
        {R"("type": "AddRound", "value": [0])", "T A", ""},
        {R"("type": "AddFoodRate", "value": [50], "targetTag": "pig", "death": true)", "F A", "food 6, board F"},
    });
}

// Two A offer a level to the same S, yet it ends at level 2, so the raise does not stack. In the
// last case three equal C would merge if the effect came too late, as they do for
// AddAtkValueByMergeCount.
TEST_P(BuffEffectsTest, StateBuffsChangeLevelsMarksAndMerges) {
    expectScenes({
        {R"("type": "AddTempLevel", "value": [9])", "S A A", "hits 20, board A A S2"},
        {R"("type": "AddTempAffixes", "value": [1])", "C A", "coins 3"},
        {R"("type": "CantMerge", "value": [1], "condition": {"type": "Start"})", "C C C A", ""},
    });
}

// Board and death flag are the same throughout, so the difference lies in the kind of effect. An
// empty text means that the A has stayed for want of a target, and "board C" that it was used up
// anyway. Moving a kind from one group to the other changes how long players keep such a piece.
TEST_P(BuffEffectsTest, SomeKindsUseUpAOneShotPieceEvenWithNobodyToActOn) {
    expectScenes({
        {R"("type": "AddAtkValue", "value": [5], "death": true)", "C A", ""},
        {R"("type": "AddAtkValueByRandom", "value": [5], "death": true)", "C A", "board C"},
        {R"("type": "AddDefenceValue", "value": [5], "death": true)", "C A", "board C"},
        {R"("type": "CantRecycle", "value": [0], "death": true)", "C A", "board C"},
        {R"("type": "AddTempLevel", "value": [0], "death": true)", "C A", ""},
        {R"("type": "HurtCard", "value": [5], "death": true)", "C A", "board C"},
        {R"("type": "ReduceEnemyAtk", "value": [5], "death": true)", "C A", ""},
    });
}

TEST_P(BuffEffectsTest, BuffsThatNoSingleHitShowsReachTheirTarget) {
    // The S is looked up at every reading, because each scene lays out new pieces and a stored one
    // would belong to an earlier board.
    const auto sword = [this] { return pieceOf('S'); };
    expectReadings({
        {R"("type": "AddCriticalRate", "value": [30], "targetCard": "soldier")", "S A",
         [&] { return sword()->criticalRateObj->result(); }, 0.31f},
        {R"("type": "AddCriticalDamageForever", "value": [30])", "S A",
         [&] { return sword()->cardData->criticalDamage(); }, 0.3f},
        {R"("type": "AddCriticalDamageByTarget", "value": [25], "targetTag": "chest")", "C A C . S",
         [&] { return sword()->criticalDamage(); }, 2.5f},
        {R"("type": "AddAtkValueForever", "value": [5])", "S A", [&] { return sword()->cardData->extraAtkValue(); }, 5},
        {R"("type": "AddAtkRateForever", "value": [50])", "S A", [&] { return sword()->cardData->atkRate(); }, 0.5f},
        {R"("type": "AddAtkValueByRandom", "value": [1000])", "S A",
         [&] { return sword()->extraAtkValue() > 0 && sword()->extraAtkValue() <= 1000; }, true},
        {R"("type": "AddTargetValue", "value": [2.5], "targetCard": 3)", "C A",
         [this] { return pieceOf('C')->cardData->currentValue(); }, 6},
        {R"("type": "AddTempAffixes", "value": [1], "isForever": true)", "S A",
         [&] { return sword()->cardData->markCount(); }, 1},
    });
}

TEST_P(BuffEffectsTest, PiecesLeftInTheBagRaiseTheAttack) {
    setScene(R"("type": "AddAtkValueByPackageCount", "value": [3])", "S A");
    // Both cards join the bag after the scene is laid. They give 2 * 3 on top of 10 and must still
    // be in the bag afterwards, as they are counted and not spent.
    heroData->addCard(card('C'), false);
    heroData->addCard(card('C'), false);
    EXPECT_EQ(playPhase(), "hits 16, bag C C");
}

TEST_P(BuffEffectsTest, MarksOfEitherKindRaiseTheAttack) {
    setScene(R"("type": "AddAtkValueByAffixesCount", "value": [4])", "C X");
    pieceOf('C')->cardData->addMarkAffixesData(coinMark());
    // One lasting and one temporary mark count alike, so the hit is 10 + 2 * 4. Both marks also do
    // their own work and pay 3 coins each.
    pieceOf('C')->cardData->addTempMarkAffixesData(coinMark());
    EXPECT_EQ(playPhase(), "hits 18, coins 6");
}

TEST_P(BuffEffectsTest, AKeptPieceHoldsItsCellAndItsBonusesForOneMoreRound) {
    setScene(
        R"("type": "CantRecycle", "value": [1], "death": true, "sub": {"type": "AddAtkValue", "value": [5], "targetType": "Range", "condition": {"type": "None"}})",
        "S A");
    // Holding a reference lets isOver be read even after the piece has left the board.
    const Ref<CardUnit> sword = pieceOf('S');
    playPhase();
    // This is the extra round that the used-up A has bought: the S is still in its cell and still
    // has its 5.
    EXPECT_EQ(playPhase(), "hits 15");
    EXPECT_FALSE(sword->isOver);
    // The bonus ends with the extra round, so the S strikes for its plain 10 and then gives up its
    // cell.
    EXPECT_EQ(playPhase(), "hits 10");
    EXPECT_TRUE(sword->isOver);
}
