/*
 * Plays effects that add, remove, convert, split, combine or move pieces, and compares a text
 * describing the outcome. A scene holds the effect's settings, a board drawn as letters with
 * optional levels, and the expected text, in which the board appears when its pieces have changed
 * and an empty text stands for no visible result. Tests that need more than a scene can say call
 * setScene first, then alter pieces through their cardData, and then play the phase.
 */
#include "board/CardBaseActObject.h"
#include "support/EffectTest.h"

using BoardEffectsTest = EffectTest;
INSTANTIATE_IN_BOTH_MODES(BoardEffectsTest);

// Settings given as lists are read by the level of the piece with the effect: A2 takes the second
// count and brings two C, at its own level unless unitLevel says otherwise. Id 99 adds nothing.
// With AddUnitByAtkObj the count is a divisor, so two attackers and a count of 2 bring one piece,
// and a count of 0 brings none. A plain Copy of S2 starts at level 1, and another A is no target,
// in which case the one-shot piece stays.
TEST_P(BoardEffectsTest, SummonsBringNewPieces) {
    expectScenes({
        {R"("type": "AddUnit", "value": [3, 99], "count": [1, 2])", "A2", "board A2 C2 C2"},
        {R"("type": "AddUnit", "value": [1], "count": [1], "unitLevel": 3)", "A", "hits 30, board A S3"},
        {R"("type": "AddUnit", "value": [3])", "A", ""},
        {R"("type": "AddUnitByAtkObj", "value": [3], "count": [2])", "S A B", "hits 10 10, board A B C S"},
        {R"("type": "AddUnitByAtkObj", "value": [3], "count": [0])", "S A", "hits 10"},
        {R"("type": "AddUnitByNoAtkObj", "value": [4], "count": [1])", "S A C", "hits 10, board A C S T"},
        {R"("type": "AddPackageCardByEmptyLattice", "value": [1], "targetType": "UpList")", "C / . / A", "bag S S"},
        {R"("type": "Copy", "value": [1], "death": true)", "S2 A", "hits 10 20, board S S2"},
        {R"("type": "Copy", "value": [1], "inheritLevel": true)", "C2 A", "board A C2 C2"},
        {R"("type": "Copy", "value": [1], "death": true)", "A A", ""},
    });
}

// With check set, KillSelf does nothing alone but works as the sub effect of one that has just
// paid a coin. Conversion by id takes the lowest level first, so C2 changes and C3 stays, and
// belowLevel spares a C2 from a level 1 piece. A conversion to an unknown id leaves its target
// alone instead of removing it.
TEST_P(BoardEffectsTest, RemovalsKillReplaceAndReshapePieces) {
    expectScenes({
        {R"("type": "DeleteCard", "value": [0.5])", "C A C", "board A C"},
        {R"("type": "DeleteTarget", "value": [9], "tag": ["chest", "3"])", "C A T", "board A T"},
        {R"("type": "KillCardByBelowLevel")", "C A2 C2", "board A2 C2"},
        {R"("type": "KillSelf")", "A", "board"},
        {R"("type": "KillSelf", "check": true)", "A", ""},
        {R"("type": "AddCoin", "value": [1], "sub": {"type": "KillSelf", "check": true, "condition": {"type": "None"}})",
         "A", "coins 1, board"},
        {R"("type": "ConvertTarget", "value": [1], "tag": ["chest"], "targetCards": [1])", "C A2",
         "hits 20, board A2 S2"},
        {R"("type": "ConvertTarget", "value": [1], "tag": ["chest"], "targetCards": [99])", "C A", ""},
        {R"("type": "ConvertTargetById", "value": [1], "sourceList": [3], "targetList": [1])", "C3 A C2",
         "hits 20, board A C3 S2"},
        {R"("type": "ConvertTargetById", "value": [1], "sourceList": [3], "targetList": [1], "belowLevel": true)",
         "C2 A", ""},
        {R"("type": "Mix", "value": [2], "death": true)", "S A D2", "hits 10, shield 9, board S"},
        {R"("type": "Mix", "value": [2], "death": true)", "C A C", ""},
        {R"("type": "AbsorbAct", "value": [1])", "S A2 B", "hits 10 20"},
        {R"("type": "HurtCard", "value": [99], "count": [1])", "C A C", "board A C"},
    });
}

// The recipe's products take the level of the piece that makes them, so A2 turns a C and a T into
// two S2. An extra act of 2 doubles both the hit and the shield, but 0.5 does not halve anything.
TEST_P(BoardEffectsTest, RecipesAndBorrowedEffectsDoTheirWork) {
    expectScenes({
        {R"("type": "MergeUnitToOthers", "value": [2], "card1": 3, "card2": 4, "card3": 1)", "C A2 T",
         "hits 20 20, board A2 S2 S2"},
        {R"("type": "MergeUnitToOthers", "value": [1], "card1": 3, "card2": 4, "card3": 1)", "C A T2", ""},
        {R"("type": "CopyAct", "value": [1])", "S A2", "hits 10 20"},
        {R"("type": "AddExtraAct", "value": [2])", "S A D", "hits 20, shield 10"},
        {R"("type": "AddExtraAct", "value": [0.5])", "S A", "hits 10"},
    });
}

// Both A want the same pair, and the second has to notice that it is already taken. Otherwise one
// C and one T would yield two S. The cases with the Start condition repeat this at another moment
// of the phase.
TEST_P(BoardEffectsTest, TwoPiecesThatWantTheSameVictimsGetThemOnce) {
    const char* board = "C T / A A";
    expectScenes({
        {R"("type": "MergeUnitToOthers", "value": [1], "card1": 3, "card2": 4, "card3": 1)", board,
         "hits 10, board A A S"},
        {R"("type": "MergeUnitToOthers", "value": [1], "card1": 3, "card2": 4, "card3": 1, "condition": {"type": "Start"})",
         board, "hits 10, board A A S"},
        {R"("type": "ConvertTargetById", "value": [1], "sourceList": [3], "targetList": [1], "condition": {"type": "Start"})",
         board, "hits 10, board A A S T"},
        {R"("type": "Mix", "value": [2], "condition": {"type": "Start"})", "C T2 / A A", "board A A C"},
    });
}

TEST_P(BoardEffectsTest, ARecipeKeepsWhatBothPiecesCarried) {
    setScene(R"("type": "MergeUnitToOthers", "value": [1], "card1": 3, "card2": 4, "card3": 1)", "C A T");
    // The extras go on the second ingredient, because a merge that carried over just the first
    // one's would still look right on a plain board.
    CardData* second = pieceOf('T')->cardData;
    second->addAtkValue(5);
    second->addAttachCardData(card('D'));
    second->addMarkAffixesData(coinMark());
    EXPECT_EQ(playPhase(), "hits 15, shield 5, coins 3, board A S");
}

TEST_P(BoardEffectsTest, ASplitPieceSharesOutAllItCarried) {
    // The sub effect answers the splitting of the C3 by forbidding merges, or the three equal C2
    // would join up again before they could be examined.
    setScene(
        R"("type": "Decompose", "value": [1], "sub": {"type": "CantMerge", "value": [9], "targetType": "All", "condition": {"type": "Kill"}})",
        "C3 A");
    CardData* whole = pieceOf('C')->cardData;
    whole->addAtkValue(9);
    whole->addAttachCardData(card('T'));
    for (int marks = 0; marks < 5; ++marks)
        whole->addMarkAffixesData(coinMark());
    EXPECT_THAT(playPhase(), testing::EndsWith("board A C2 C2 C2"));

    std::vector<int> marks;
    for (const auto& fragment : piecesOf('C')) {
        // An attack bonus of 9 is divided evenly among the three fragments.
        EXPECT_EQ(fragment->cardData->extraAtkValue(), 3);
        marks.push_back(fragment->cardData->markCount());
    }
    // Five marks cannot be shared evenly, and which fragment gets one less is left open.
    EXPECT_THAT(marks, testing::UnorderedElementsAre(2, 2, 1));
    // Five pieces are the A, the three fragments and one T, so the attached piece has gone to a
    // single fragment instead of being copied to each.
    EXPECT_EQ(heroData->getAllOwnCardData(true).size(), 5u);
}

TEST_P(BoardEffectsTest, TheLastUsedUpPieceComesBack) {
    setScene(R"("type": "AddLastDisappearUnit", "value": [1.5])", "A2");
    // The piece to bring back is set by hand after the scene is laid. The amount 1.5 is rounded to
    // two copies, which come at the level of A2.
    heroData->setLastDisappearCard(card('C'));
    EXPECT_EQ(playPhase(), "board A2 C2 C2");
}

TEST_P(BoardEffectsTest, DuplicatesAreOfTypesTheHeroOwns) {
    setScene(R"("type": "AddUnitByOwn", "value": [1.5], "condition": {"type": "None"})", "A2");
    // The effect has no condition of its own to set it off, so it is triggered directly. Two more
    // A2 make three of a kind, which may have merged into an A3 by the time the board is read.
    pieceOf('A')->actObjectList.front()->tryTriggerAct();
    playPhase();
    EXPECT_THAT(describeBoard(), testing::AnyOf("A2 A2 A2", "A3"));
}

TEST_P(BoardEffectsTest, AMovingPieceSwapsWithItsNeighbourAndALockOutlastsIt) {
    setScene(R"("type": "LockLattice", "death": true)", "A");
    // The cell is fetched before the phase, since the A is used up in it and could not be looked
    // up afterwards.
    const Ref<LatticeObject> cell = pieceOf('A')->latticeObject;
    EXPECT_EQ(playPhase(), "board");
    EXPECT_FALSE(cell->canDealUnit());

    setScene(R"("type": "Move", "targetType": "Right")", "A C");
    playPhase();
    EXPECT_EQ(pieceOf('A')->latticeObject->x(), pieceOf('C')->latticeObject->x() + 1);
}
