/*
 * Plays fights through the screen as a player would, with short scripts of clicks, hovers and pad
 * buttons, and compares what is shown with the state of the fight. Speed, damage ranking, skipping
 * and relic tiles are covered. Most tests start a fight, let rounds pass and then read the panels;
 * the ranking is also tested alone, through a `DamageTally` without a screen.
 */
#include "support/FightTest.h"

#include "engine/draw/Text.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/battle/BattleRelicPanel.h"
#include "screens/battle/BattleUI.h"
#include "screens/battle/CardDamagePanel.h"
#include "screens/battle/DamageTally.h"
#include "screens/popups/PreviewSelectCardUI.h"

namespace {

using BattleScreenTest = FightTest;

TEST_F(BattleScreenTest, ThePlayerCannotReachTheButtonThatWinsTheFight) {
    startFight();
    play("gone BattleUI/closeBtn");
}

TEST_F(BattleScreenTest, TheSpeedWrapsRoundAndIsKeptForTheNextFight) {
    startFight();
    // Two clicks lead from X1 to X3 and a third wraps round to X1; the pad's LB goes the other
    // way, from X1 straight back to X3.
    play("click X1\n click addSpeedBtn\n expect X3\n click X3\n expect X1\n pad LB\n expect X3");
    EXPECT_EQ(EducationNode::Instance()->timeScale(), 3);
    fight->tryBattleOver();
    playToEnd();
    step();
    // Between fights the game runs at normal speed; the chosen 3 comes back only with the next
    // fight.
    EXPECT_EQ(EducationNode::Instance()->timeScale(), 1);
    startFight();
    EXPECT_EQ(EducationNode::Instance()->timeScale(), 3);
}

TEST_F(BattleScreenTest, ThePadAloneStartsTheFight) {
    startFight();
    play("pad A");
    EXPECT_FALSE(fight->isInWaitToRollState());
}

TEST_F(BattleScreenTest, TheDamagePanelRanksTheLivingPieces) {
    const auto rows = [this] {
        std::vector<std::string> shown;
        // Rows that are switched off stay in the list, so only active ones count as shown.
        for (const CardDamageCellNode* row : fight->battleUI->cardDamagePanel->cellNodeList)
            if (row->node->activeSelf())
                shown.push_back(row->countLabel->text + " " + row->rateLabel->text);
        return shown;
    };
    startFight();
    place(Sword, 0, 0);
    place(Sword, 2, 2, 2);
    playRounds();
    // The level 2 sword dealt 14 and the level 1 sword 4, so the shares are 14/18 and 4/18.
    EXPECT_THAT(rows(), testing::ElementsAre("14 77.8%", "4 22.2%"));
    pieceAt(2, 2)->beKill();
    playRounds();
    // Totals run on over the fight: the survivor has 4 + 4 = 8, and with the dead piece's 14 gone
    // from the sum it holds the whole share.
    EXPECT_THAT(rows(), testing::ElementsAre("8 100.0%"));
}

TEST_F(BattleScreenTest, ATileOfTheDamagePanelOpensItsPiece) {
    startFight();
    const Ref<CardData> sword = place(Sword, 0, 0);
    playRounds();
    play("click CardDamageCellNode/SimpleCardNode");
    EXPECT_EQ(driver->waitForWindow<PreviewSelectCardUI>()->data->selectCardData, sword);
}

TEST_F(BattleScreenTest, APieceDroppedFromTheRankingNeverReturns) {
    const auto sword = Staging::piece(Sword);
    // The piece is dead only while the tally drops it. Its health is then restored, so the second
    // `add` comes from a living piece and must still be ignored.
    const auto health = std::exchange(sword->currentHealth, 0);
    DamageTally tally;
    tally.add(sword, 5);
    tally.dropDeadPieces();
    sword->currentHealth = health;
    tally.add(sword, 5);
    tally.dropDeadPieces();
    EXPECT_TRUE(tally.ranking().empty());
}

TEST_F(BattleScreenTest, SkippingIsOfferedInAnEndlessRunPastItsFirstBoss) {
    constexpr int EndlessChapter = 4;
    const auto fightAgain = [this] {
        EducationNode::Instance()->reloadBattle();
        step();
        return Staging::startFight(*driver);
    };
    // The fixture's own run has to be left before one in the endless chapter can start.
    run->exitBattle(false);
    step();
    ChapterData* endless = Staging::startRun(*driver, EndlessChapter)->chapterData;
    fightAgain();
    play("gone skipBtn");

    endless->bossIndex = 1;
    fightAgain();
    // Fetched after `fightAgain`, because each reload brings a new fight with its own controller.
    const Ref<BattleObject> controller = EducationNode::Instance()->battleObject;
    play("click 跳过动画\n expect 跳过动画中");
    EXPECT_TRUE(controller->skipAnimation);
    play("click 跳过动画中\n gone 跳过动画中");
    EXPECT_FALSE(controller->skipAnimation);
}

TEST_F(BattleScreenTest, AnyNumberOfRelicsStaysOnThePanel) {
    startFight();
    const BattleRelicPanel& panel = *fight->battleUI->battleRelicPanel;
    const Rect board = panel.node->worldBounds();
    for (int count = 1; count <= 90; ++count) {
        heroData->addRelicData(Staging::relic(101));
        step();
        // Asserted rather than expected, so the first tile out of place ends the test instead of
        // repeating the failure for every larger count.
        ASSERT_EQ(countOf(panel.cellNodeList), count);
        for (const BattleRelicCellNode* tile : panel.cellNodeList) {
            // Both corners inside the panel mean the whole tile is inside, so tiles have to shrink
            // or close up as their number grows to 90.
            const Rect bounds = tile->node->worldBounds();
            ASSERT_TRUE(board.contains(bounds.min()) && board.contains(bounds.max())) << count << " relics";
        }
    }
}

TEST_F(BattleScreenTest, ARelicsTooltipGoesWithItsTile) {
    heroData->addRelicData(Staging::relic(101));
    startFight();
    play("hover BattleRelicCellNode\n expect " + heroData->relicDataList[0]->selectName());
    // Ends the fight with the pointer still on the tile, so no leaving movement is there to close
    // the tooltip.
    fight->tryBattleOver();
    play("gone " + heroData->relicDataList[0]->selectName());
}

} // namespace
