/*
 * Checks how pieces join: three touching ones of equal type and level become one of the next
 * level, and a relic's recipe can join two different types. The tests set out a board, play the
 * pieces' phase and look at the levels that remain. What the merged piece inherits, the smallest
 * number needed and the help given after rounds without a merge are covered as well.
 */
#include "support/FightTest.h"

#include "runs/ChapterData.h"

namespace {

class MergeTest : public FightTest {
protected:
    /// The levels of the pieces on the board, lowest first.
    std::vector<int> levels() const {
        std::vector<int> found;
        for (const CardUnit* piece : fight->getAllCardUnits())
            found.push_back(piece->cardData->level());
        // Sorted, so the expected lists don't depend on where the pieces stand.
        std::ranges::sort(found);
        return found;
    }
};

TEST_F(MergeTest, TouchingEqualsBecomeOneOfTheNextLevel) {
    struct Piece {
        int x, y, level = 1;
    };
    struct Case {
        const char* name;
        std::vector<Piece> pieces;
        // Added to the usual three: 1 asks for four pieces, and -5 stops at two instead of going
        // below.
        int extra;
        std::vector<int> result;
    };
    // Diagonal neighbours touch. Four in a row use up three and leave one, giving {1, 2}. In the
    // chain, three pieces of level 1 make a 2, which joins the two waiting there into a 3. Level 6
    // is the last, so nothing happens to it.
    const std::vector<Case> cases{
        {"a diagonal", {{-1, -1}, {0, 0}, {1, 1}}, 0, {2}},
        {"a gap", {{-1, 0}, {0, 0}, {2, 0}}, 0, {1, 1, 1}},
        {"mixed levels", {{-1, 0}, {0, 0, 2}, {1, 0}}, 0, {1, 1, 2}},
        {"four in a row", {{-2, 0}, {-1, 0}, {0, 0}, {1, 0}}, 0, {1, 2}},
        {"a chain", {{-1, 0}, {0, 0}, {1, 0}, {0, 1, 2}, {0, 2, 2}}, 0, {3}},
        {"the top level", {{-1, 0, 6}, {0, 0, 6}, {1, 0, 6}}, 0, {6, 6, 6}},
        {"never fewer than two", {{0, 0}, {1, 0}, {-2, -2}}, -5, {1, 2}},
        {"one more needed", {{-1, 0}, {0, 0}, {1, 0}}, 1, {1, 1, 1}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        // The hero's pieces outlive a fight, so those of the case before have to go.
        heroData->cardDataList.clear();
        startFight();
        fight->setExtraMergeCount("test", Sword, each.extra);
        for (const Piece& piece : each.pieces)
            place(Sword, piece.x, piece.y, piece.level);
        playPieces();
        EXPECT_EQ(levels(), each.result);
        fight->tryForceExit();
        playToEnd();
    }
}

TEST_F(MergeTest, TheMergedPieceInheritsAndActsInTheSameRound) {
    startFight();
    place(Sword, -1, 0)->addAtkValue(2);
    place(Sword, 0, 0)->addAttachCardData(Staging::piece(Shield));
    place(Sword, 1, 0)->addAtkValue(3);
    playPieces();

    const CardData* merged = pieceAt(0, 0)->cardData;
    EXPECT_EQ(merged->extraAtkValue(), 5);
    EXPECT_EQ(merged->attachCardDataList.size(), 1u);
    // The bonuses 2 and 3 add up to 5, and on top of the 14 of a level 2 sword they make 19 in the
    // round of the merge itself.
    EXPECT_EQ(damageDealt(), 19);
    EXPECT_EQ(fight->mergeCount, 1);
    EXPECT_EQ(run->chapterData->unMergeRound, 0);
}

TEST_F(MergeTest, AJokerTakesOnTheTypeOfItsPartners) {
    startFight();
    place(definePiece(R"({"canMergeWithOther": true})"), -1, 0);
    place(Shield, 0, 0);
    place(Shield, 1, 0);
    playPieces();
    ASSERT_EQ(levels(), std::vector{2});
    // The joker stands first in the row, yet the shields decide the type.
    EXPECT_EQ(fight->getAllCardUnits()[0]->cardData->id, Shield);
}

TEST_F(MergeTest, TheFurthestCountdownCarriesOver) {
    const int slow = definePiece(
        R"({"action": [{"type": "Atk", "value": [1], "condition": {"type": "Order", "triggerRound": 5}}]})");
    Refs<CardData> pieces{Staging::piece(slow), Staging::piece(slow), Staging::piece(slow)};
    pieces[0]->addCurrentRound(1);
    pieces[1]->addCurrentRound(1);
    pieces[2]->addCurrentRound(2);
    // The rounds added are 1, 1 and 2. The result of 3 follows the piece that is furthest on; the
    // additions alone would sum to 4.
    EXPECT_EQ(run->getMergeTargetData(pieces)->actionDataList[0]->currentRound, 3);
}

TEST_F(MergeTest, ARecipeJoinsTwoTypesWithinItsLevelAndReach) {
    startFight();
    CardData* sword = place(Sword, 0, 0, 2);
    CardData* shield = place(Shield, 1, 1, 2);
    shield->addAtkValue(7);
    place(Sword, -2, 2, 1);
    place(Shield, 2, -2, 1);
    // This pair touches but is above the recipe's level 2, while the level 1 pair is within it but
    // stands at opposite corners. Only the swords and shields at (0, 0) and (1, 1) meet both
    // conditions.
    place(Sword, -2, -2, 3);
    place(Shield, -1, -2, 3);
    CardConfig* result = Staging::piece(3)->config;
    fight->addMergeCardUnitsByRelic(
        create<TripObject_Battle::MergeCardUnitData>(sword->config, shield->config, result, 2, true));
    playPieces();

    EXPECT_THAT(levels(), testing::ElementsAre(1, 1, 2, 3, 3));
    EXPECT_EQ(pieceAt(0, 0)->cardConfig(), result);
    EXPECT_EQ(pieceAt(0, 0)->cardData->extraAtkValue(), 7);
    // A recipe isn't counted as an ordinary merge.
    EXPECT_EQ(fight->mergeCount, 0);
}

TEST_F(MergeTest, AfterDryRoundsTheDealPutsTheLowestTripletTogether) {
    startFight();
    for (int i = 0; i < 3; ++i) {
        give(Sword, 4);
        give(Shield, 1);
    }
    // Pretends that five rounds went by without a merge. The dealing must then place the three
    // level 1 shields side by side, not the level 4 swords, and a level 2 piece proves it.
    run->chapterData->unMergeRound = 5;
    playPieces();
    EXPECT_THAT(levels(), testing::Contains(2));
}

} // namespace
