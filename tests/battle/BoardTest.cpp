/*
 * Checks the board itself: paths between cells, pushing pieces aside, the cells within a range,
 * dealing to open cells only, and the pace of a phase. Cells run from -3 to 3 both ways, 49 in
 * all. Tests place pieces by coordinate, play up to a chosen phase and compare positions, cell
 * lists or the time scale with values worked out by hand or by a slow reference walk.
 */
#include "support/FightTest.h"

#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/TripConfigRoot.h"

namespace {

class BoardTest : public FightTest {
protected:
    // Turns a found path into coordinates in walking order; the start isn't part of it, but the
    // target is.
    std::vector<std::pair<int, int>> path(LatticeObject* from, LatticeObject* to) const {
        std::vector<std::pair<int, int>> steps;
        for (const IAStarLattice* each : AStarLatticeManager::Instance()->findPath(from, to))
            steps.emplace_back(each->x(), each->y());
        return steps;
    }
};

TEST_F(BoardTest, PathsAreShortestAndCrossObstacles) {
    using testing::Pair;
    startFight();
    EXPECT_THAT(path(cell(0, 0), cell(1, 1)), testing::ElementsAre(Pair(1, 0), Pair(1, 1)));
    // Paths take no diagonals: 6 steps across and 6 up make 12.
    EXPECT_EQ(path(cell(-3, -3), cell(3, 3)).size(), 12u);
    EXPECT_TRUE(path(cell(0, 0), cell(0, 0)).empty());
}

TEST_F(BoardTest, AMoverPushesThePiecesInItsWayBack) {
    startFight();
    const CardData* mover = place(Sword, -2, 0);
    const CardData* first = place(Shield, -1, 0);
    const CardData* second = place(Shield, 1, 0);
    playDeal();
    // Keeps the phase from ending under the move, as in `ALongPhaseHurriesUntilItEnds`.
    fight->setHasCardActObjValue("test", true);

    std::string heard;
    fight->onCardMoveAction.add(run.get(), [&] { heard += "moved"; });
    fight->exchangeUnit(cell(1, 0), pieceAt(-2, 0), unowned([&] { heard += "arrived, "; }));
    EXPECT_EQ(pieceAt(1, 0)->cardData, mover);
    // Both pieces in the way give one cell towards the mover's start: from -1 to -2, and from 1 to
    // 0.
    EXPECT_EQ(pieceAt(-2, 0)->cardData, first);
    EXPECT_EQ(pieceAt(0, 0)->cardData, second);
    // The pieces have changed cells at once, but the callbacks wait for the movement; the mover's
    // own comes before the fight-wide one.
    EXPECT_EQ(heard, "");
    wait(0.3f);
    EXPECT_EQ(heard, "arrived, moved");
    EXPECT_LT(glm::distance(pieceAt(1, 0)->viewPosition(), cell(1, 0)->viewObject()->position()), 1);
}

TEST_F(BoardTest, RangesReachOverObstaclesButColumnsStopAtThem) {
    startFight();
    // A range is a square that includes its centre and is cut off at the edge. From (2, 2) range 1
    // gives 3 x 3 = 9, while range 2 keeps only 0 to 3 on each axis, 4 x 4 = 16. Negative ranges
    // give nothing, and `INT_MAX` must not overflow.
    for (const auto& [range, count] : {std::pair{-1, 0u}, {0, 1u}, {1, 9u}, {2, 16u}, {40, 49u}, {INT_MAX, 49u}}) {
        Refs<LatticeObject> cells;
        cell(2, 2)->getRoundLatticeByRange(cells, range);
        EXPECT_EQ(cells.size(), count) << "range " << range;
    }
    // The column ends at y = 2, although the board reaches 3.
    EXPECT_EQ(cell(0, 0)->getTopLattice(), cell(0, 2));
    EXPECT_EQ(cell(0, 1)->getAllLatticeDown().size(), 3u);
}

TEST_F(BoardTest, ARangeListsItsCellsInTheOrderOfAWalkThatTriesEveryWay) {
    startFight();
    Refs<LatticeObject> walked;
    // Lists all new neighbours first and then goes on from each neighbour, even one already
    // listed, since that one may have been reached before with fewer steps left. The calls
    // multiply with every step, which is why the ranges end at 5.
    const std::function<void(LatticeObject*, int)> walk = [&](LatticeObject* from, int steps) {
        for (LatticeObject* next : from->roundLattices())
            if (!contains(walked, next))
                walked.push_back(next);
        if (steps > 1)
            for (LatticeObject* next : from->roundLattices())
                walk(next, steps - 1);
    };
    for (LatticeObject* start : fight->getAllLattices()) {
        for (int range : {3, 4, 5}) {
            walked = {start};
            walk(start, range);
            Refs<LatticeObject> cells;
            start->getRoundLatticeByRange(cells, range);
            // Compares the order too, not just which cells are found.
            ASSERT_TRUE(cells == walked) << "range " << range << " from " << start->x() << ", " << start->y();
        }
    }
}

// A region's map is drawn as the last boss falls, with the pieces still on the board.
TEST_F(BoardTest, PiecesOnTheBoardCountWhenTheMapAsksWhatTheHeroOwns) {
    EducationData* data = EducationData::Instance();
    data->tripConfigRoot()->unlockTrips.emplace_back("Evolve");
    startFight();
    const int evolving = definePiece(R"({"evolveCards": [1]})");
    // One empty column between the pieces keeps them from touching, so they don't merge and all
    // three stay on the board.
    for (int x : {-2, 0, 2})
        place(evolving, x, 0);
    playPieces();
    for (const TripConfig* stop : data->tripConfigRoot()->getConfigs({Staging::Merge, Staging::Evolve}))
        EXPECT_TRUE(stop->checkCanAddData(run->chapterData)) << stop->type;
}

TEST_F(BoardTest, ALockedCellIsNotDealtTo) {
    startFight();
    for (LatticeObject* each : fight->getAllLattices())
        each->setCanDealObject("test", each == cell(1, 2));
    give(Sword);
    give(Shield);
    playDeal();
    // Two pieces are on offer for one open cell, so the second must stay off the board.
    EXPECT_THAT(fight->getAllCardUnits(), testing::ElementsAre(pieceAt(1, 2)));
}

TEST_F(BoardTest, SkippingAnimationsChangesNothingButTheTime) {
    run->setSkipAnimation(true);
    startFight();
    for (int x : {-1, 0, 1})
        place(Sword, x, 0);
    place(Sword, 2, 2);
    place(Shield, -2, -2);
    playUntil(Status::CardAct);
    step(30);
    EXPECT_FALSE(fight->isInSoldierActState());
    // The three touching swords merge and deal 14, and the lone one at (2, 2) deals 4.
    EXPECT_EQ(damageDealt(), 14 + 4);
    EXPECT_EQ(hero()->defence(), 2);
    EXPECT_EQ(EducationNode::Instance()->timeScale(), 1);
}

TEST_F(BoardTest, ALongPhaseHurriesUntilItEnds) {
    startFight();
    playUntil(Status::CardAct);
    fight->setHasCardActObjValue("test", true);
    // With the phase held open for 32 seconds the time scale has climbed to about 2; releasing it
    // must bring back 1 once the phase is over.
    wait(32);
    EXPECT_NEAR(EducationNode::Instance()->timeScale(), 2, 0.05);
    fight->setHasCardActObjValue("test", false);
    playPieces();
    EXPECT_EQ(EducationNode::Instance()->timeScale(), 1);
}

} // namespace
