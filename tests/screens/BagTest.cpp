/*
 * Drives the bag window with mouse, pad and touch scripts and checks which pieces leave the hero,
 * what they pay and when nothing may be thrown away. Each test fills the emptied bag with give(),
 * opens the window on the current run and then compares the hero's list and coins.
 */
#include "RunTest.h"
#include "relics/RelicData.h"
#include "screens/pieces/BagCells.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/CommonBtn.h"

namespace {

class BagTest : public RunTest {
protected:
    static constexpr int PageSize = 32;

    // Bag and purse start at zero, so the tests can name exact counts and coins. The list is
    // copied first because removing pieces changes the list being read.
    void SetUp() override {
        RunTest::SetUp();
        hero()->removeCard(snapshot(hero()->cardDataList));
        hero()->costCoin(hero()->coinCount());
    }

    // Returns the piece added last, as a plain pointer. A test that needs it after its removal
    // must hold a Ref, as the auto-play test does.
    static CardData* give(int id, int level, int count = 1) {
        for (int i = 0; i < count; ++i)
            hero()->addCard(Staging::piece(id, level));
        return hero()->cardDataList.back();
    }

    Ref<ShowBattlePackageUI> openBag() {
        const auto bag = open<ShowBattlePackageUI, ShowBattlePackageUIData>(run()->chapterData.get());
        wait(1);
        return bag;
    }
};

TEST_F(BagTest, ThrowingAwayTheLastPieceOfAPagePaysAndTurnsBack) {
    give(Bow, 4);
    // With the Bow this makes 33 pieces, a full page and one piece on the second. Once that is
    // sold, 32 are left, and the window's list, which holds one entry per page, has size 1.
    give(Sword, 1, PageSize);
    const auto bag = openBag();
    play("click rightPageBtn\n wait 0.5\n hover gridNodes/CardNode\n click deleteBtn");
    EXPECT_EQ(hero()->coinCount(), 20);
    EXPECT_EQ(bag->cardDataList.size(), 1u);
    EXPECT_EQ(bag->currentPage(), 0);
}

TEST_F(BagTest, APieceCanBeThrownAwayByPadOrFingerAlone) {
    give(Sword, 1, 3);
    openBag();
    play("tap gridNodes/CardNode\n tap closeBtn2\n gone PreviewSelectCardUI\n tap deleteBtn\n wait 0.5");
    EXPECT_EQ(hero()->cardDataList.size(), 2u);
    // The second pad X follows without a new move, so the focus must pass to the remaining piece
    // by itself.
    play("pad Up\n pad Left\n wait 0.3\n pad X\n wait 0.3\n pad X");
    EXPECT_TRUE(hero()->cardDataList.empty());
}

TEST_F(BagTest, TheBinSparesLockedPiecesAndThoseThatMayNotGo) {
    give(Sword, 1)->setCanDelete(false);
    give(Shield, 2)->setIsLockByPackage(true);
    give(Bow, 1, 2);
    const auto bag = openBag();
    driver->hover("gridNodes/CardNode");
    EXPECT_FALSE(bag->gridNodes[0]->deleteBtn->node->activeSelf());
    // The Sword may not be deleted and the Shield is locked, so only the two Bows go, for 5 coins
    // each.
    driver->click("rubbish");
    EXPECT_EQ(hero()->coinCount(), 10);
    EXPECT_EQ(hero()->cardDataList.size(), 2u);
}

TEST_F(BagTest, ForbiddingARelicSwapsItsButtonsAtOnce) {
    const auto relic = Staging::relic(101);
    hero()->addRelicData(relic);
    openBag();
    play("click relicTabNode\n wait 0.5\n hover gridNodes/CardNode\n click lockBtn");
    EXPECT_TRUE(relic->forbid);
    play("click unlockBtn");
    EXPECT_FALSE(relic->forbid);
}

TEST_F(BagTest, AutoPlaySweepsToTheWeakestPiece) {
    // With the Bow there are 65 pieces on three pages, and three turns of auto-play must cost
    // exactly that one.
    give(Sword, 3, 2 * PageSize);
    const Ref<CardData> weakest = give(Bow, 1);
    const auto bag = openBag();
    for (int turn = 0; turn < 3; ++turn) {
        bag->tryTriggerAuto();
        wait(1);
    }
    EXPECT_EQ(countOf(hero()->cardDataList), 2 * PageSize);
    EXPECT_FALSE(contains(hero()->cardDataList, weakest));
}

TEST_F(BagTest, InAFightNothingIsThrownAwayEvenByAutoPlay) {
    give(Sword, 1, 2 * PageSize);
    Staging::startFight(*driver);
    const auto bag = openBag();
    driver->hover("gridNodes/CardNode");
    EXPECT_FALSE(bag->gridNodes[0]->deleteBtn->node->activeSelf());
    EXPECT_FALSE(bag->rubbish->node->activeSelf());
    bag->tryTriggerAuto();
    EXPECT_TRUE(bag->isClosing());
    EXPECT_EQ(countOf(hero()->cardDataList), 2 * PageSize);
}

} // namespace
