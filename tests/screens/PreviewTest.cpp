/*
 * These tests open the piece preview and the shared tooltip near screen edges, and page through
 * levels and attached pieces. Placement is judged by projecting nodes through the main camera onto
 * the screen. Windows fill and move over several frames, so the tests step or wait before they
 * measure.
 */
#include "RunTest.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"
#include "engine/platform/Screen.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/popups/RankCellNode.h"
#include "screens/popups/ToolTipWindow.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

namespace {

class PreviewTest : public RunTest {
protected:
    Ref<PreviewSelectCardUI> preview(ISelectCardData* entry, Vec2 at = {960, 540}) {
        return open<PreviewSelectCardUI, PreviewSelectCardUIData>(entry, at.x, at.y, nullptr);
    }

    // A part that touches the edge still counts as on screen. The limits come from the test's
    // options, whatever size Screen has been given.
    bool isOnScreen(const Node* part) const {
        const Rect box = Camera::main()->screenRect(part);
        return box.x >= 0 && box.y >= 0 && box.max().x <= options.width && box.max().y <= options.height;
    }
};

TEST_F(PreviewTest, PagingLevelsChangesOnlyTheCopy) {
    const auto legend = Staging::piece(2001);
    // The level is raised before the preview opens, making 3 the lowest page, which is why the
    // left button is hidden. One click to the right then shows level 4.
    legend->config->unlockLevel = 3;
    const auto window = preview(legend);
    EXPECT_FALSE(window->leftBtn->node->activeSelf());
    driver->click(window->rightBtn->node);
    // The window pages its own copy, so the piece that was passed in must still report 3.
    EXPECT_EQ(as<CardData>(window->selectCardData)->level(), 4);
    EXPECT_EQ(legend->level(), 3);
    EXPECT_EQ(window->advanceCellNodeList[0]->cardData->selectName(),
              Staging::piece(legend->config->sourceCards[0])->selectName());
}

TEST_F(PreviewTest, StaysOnScreenWithAllItsPanelsInEveryCorner) {
    const auto legend = Staging::piece(2001);
    legend->addMarkAffixesData(Staging::mark(1));
    // Both corners are tried because a window that grows away from the pointer can fit at one and
    // spill over at the other.
    for (const Vec2& corner : {Vec2(0, 0), Vec2(1920, 1080)}) {
        const auto window = preview(legend, corner);
        wait(0.3f);
        for (const Node* part : {window->closeBtn2->node, window->selectDataPageNode->node, window->advancePanel})
            EXPECT_TRUE(isOnScreen(part)) << part->name;
    }
}

TEST_F(PreviewTest, StaysOnScreenWhenTheWindowIsResizedUnderIt) {
    Screen::setResolution(3000, 1000, false);
    step();
    // x = 3000 lies far outside the later 1920 pixels, so the window has to move back in when the
    // screen shrinks.
    const auto window = preview(Staging::piece(Sword), {3000, 0});
    wait(1);
    Screen::setResolution(1920, 1080, false);
    step(2);
    EXPECT_TRUE(isOnScreen(window->closeBtn2->node));
}

TEST_F(PreviewTest, TurningAPageCancelsTheTilesStillToCome) {
    const auto host = Staging::piece(Sword);
    // Nine pieces make one full page of eight and a second page with a single tile.
    for (int i = 0; i < 9; ++i)
        host->addAttachCardData(Staging::piece(Shield));
    const Ref<ISelectDataPageNode> grid = preview(host)->selectDataPageNode;
    // Two frames in, the first page is still being filled. Turning now must drop its pending
    // tiles, or they would land on page two and push the count above 1.
    step(2);
    grid->clickRightBtnAction();
    wait(1);
    EXPECT_EQ(grid->pageLabel->text, "2/2");
    EXPECT_FALSE(grid->rightBtn->node->activeSelf());
    EXPECT_EQ(std::ranges::count_if(grid->cellNodes, [](const RankCellNode* cell) { return cell->cardData; }), 1);
}

TEST_F(PreviewTest, ATooltipReplacesTheLastFlipsAtTheEdgesAndHidesForAWindow) {
    const auto piece = Staging::piece(Sword);
    driver->hoverAt({1900, 10});
    UIManager::showToolTip(piece);
    // One tooltip window serves both calls, so this pointer stays good for the text as well.
    // Showing text must clear the piece that was there before.
    auto* tip = UIManager::Instance()->GetUI<ToolTipWindow>();
    EXPECT_TRUE(isOnScreen(tip->cardNode->node));
    UIManager::showToolTip("A few words of help");
    EXPECT_EQ(tip->cardNode->data, nullptr);
    EXPECT_TRUE(isOnScreen(tip->tipTr));
    preview(piece);
    EXPECT_FALSE(tip->isShow());
}

} // namespace
