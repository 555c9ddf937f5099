/*
 * Checks that the tile of a piece on the board, and the preview opened from it, keep up with the
 * piece's values during a fight. Both tests deal a Sword to the first cell and change the unit
 * directly; the first then updates the tile by hand, while the second reads the open preview.
 */
#include "board/CardUnit.h"
#include "engine/draw/Text.h"
#include "playtest/Staging.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/widgets/CardActNode.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "support/FightTest.h"
#include "ui/CommonBtn.h"

namespace {

class BoardTileTest : public FightTest {
protected:
    CardUnit* dealSword() {
        startFight();
        place(Sword, 0, 0);
        playDeal();
        return pieceAt(0, 0);
    }
};

TEST_F(BoardTileTest, ABurstOfBonusesShowsAtTheNextUpdate) {
    CardUnit* sword = dealSword();
    CardNode* tile = sword->cardNode;
    sword->extraAtkValueObj->set("test", 96);
    sword->extraAtkCountObj->set("test", 1);
    sword->canRecycleObj->set("test", false);
    // The label still holds the old number, because the changes only mark the tile and the next
    // update draws them together: 4 + 96 gives 100, and 1 + 1 hits give x2.
    EXPECT_EQ(tile->atkNode->label->text, "4");
    tile->updateByCardUnit(0);
    EXPECT_EQ(tile->atkNode->label->text, "100");
    EXPECT_EQ(tile->atkCountLabel->text, "x2");
    EXPECT_TRUE(tile->unRecycleObj->activeSelf());
}

TEST_F(BoardTileTest, ThePreviewFollowsABoardPieceAndClosesWithIt) {
    CardUnit* sword = dealSword();
    PointerData click;
    sword->cardNode->OnPointerClick(click);
    // The Ref keeps the preview readable after it has closed, which the last check needs.
    const Ref<PreviewSelectCardUI> preview = UIManager::Instance()->GetUI<PreviewSelectCardUI>();
    EXPECT_FALSE(preview->rightBtn->node->activeSelf());
    EXPECT_FALSE(preview->showOtherInfo);

    sword->cardData->addMarkAffixesData(Staging::mark(1));
    sword->setCriticalRateObj("test", 0.24f);
    EXPECT_TRUE(preview->selectDataPageNode->node->activeSelf());
    EXPECT_THAT(preview->cardNode->descLabel->text, testing::HasSubstr("25%"));
    playRounds(2);
    EXPECT_TRUE(preview->isOver);
}

} // namespace
