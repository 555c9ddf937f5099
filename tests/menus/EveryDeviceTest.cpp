/*
 * Plays the menus between runs three times over, with click, tap and choose as the only verb. The
 * scripts name the nodes to use and wait for windows to go, so each step meets the screen that the
 * last one left. Tests that change the profile relaunch the game, and what they check afterwards
 * has come back from the save.
 */
#include "data/StreamingAccess.h"
#include "menus/MenuTest.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"

#include <regex>

/// Between runs everything can be done, and every window left, with one device alone.
class BetweenRunsTest : public MenuTest, public testing::WithParamInterface<std::string> {
protected:
    /// Plays a script in which "use" stands for the device's own verb.
    void perform(const std::string& script) { play(std::regex_replace(script, std::regex("\\buse\\b"), GetParam())); }

    // Lets a frame pass before the relaunch, so that the last change is not cut off, and returns
    // once the start screen is up.
    void restart() {
        step();
        relaunch();
        play("wait StartUI2");
    }

    // Confirming here makes the game load again, so nothing may be used until that is over.
    void confirmAndReload() {
        perform("use PopupUI/确认");
        driver->waitUntilLoaded();
    }
};

INSTANTIATE_TEST_SUITE_P(By, BetweenRunsTest, testing::Values("click", "tap", "choose"),
                         [](const auto& verb) { return verb.param; });

TEST_P(BetweenRunsTest, TalentsAreBoughtAndABuildIsChosen) {
    data().addTalet(&hero(), 100);
    perform(R"(use talentBtn
               use CapabilitySingleCellNode#9/costBtn
               use CapabilitySingleCellNode#1/costBtn
               use buyBtn
               use capabilitySelectNode
               use questionNode
               use relicPageNode/CardNode
               use PreviewSelectCardUI/closeBtn2
               gone PreviewSelectCardUI
               use DetailCardGroupUI/closeBtn
               gone DetailCardGroupUI
               use adsBtn
               expect 暂无可观看的广告
               use rightBtn
               expect 3/9
               use returnBtn
               gone CapabilityCellNode)");
    // Read after the purchase and compared after the relaunch, so the test does not depend on the
    // exact price.
    const int left = hero().talent();
    EXPECT_LT(left, 100);

    restart();
    perform("use talentBtn\n wait 0.5");
    EXPECT_EQ(hero().talent(), left);
    EXPECT_EQ(data().capabilityDataRoot()->datas.get(1)->completeCount, 1);
    EXPECT_EQ(count("ownedObj"), 1);
    EXPECT_EQ(count("capabilitySelectNode/selectObj"), 1);
}

TEST_P(BetweenRunsTest, ALockedTabSaysHowToOpenIt) {
    // The hint says that the tab opens once normal mode is completed. It is matched with its
    // colour tags, and it has to go when an open tab is used.
    perform("use collectionBtn\n use advancedCardBtn\n wait 0.5\n expect 通关<color=#FF6600>普通模式</color>后解锁\n"
            "use cardBtn\n gone tipTr");
}

TEST_P(BetweenRunsTest, AGiftIsGivenAndTheCodexIsPaged) {
    Staging::meetEverything();
    data().addGift(2);
    perform(R"(use collectionBtn
               use StartNpcTabCellNode#8
               use sendBtn
               use npcPanel/rightBtn
               expect 2/4
               use advancedRelicBtn
               use cardBtn
               use turnOn
               wait 1
               use rightPage/CardNode#20
               use PreviewSelectCardUI/closeBtn2
               gone PreviewSelectCardUI
               use turnBack
               gone turnBack
               use npcBtn
               use CollectionWindow/returnBtn
               gone CollectionWindow)");

    restart();
    perform("use collectionBtn\n use StartNpcTabCellNode#8");
    // One of the two gifts was sent, so after the relaunch one is filled in and one is left.
    EXPECT_EQ(count("fillObj"), 1);
    EXPECT_EQ(hero().gift(), 1);
}

TEST_P(BetweenRunsTest, APastRunIsOpened) {
    Staging::recordRun(1, 42, 31, 3);
    Staging::recordRun(2, 17, 30, 2);
    restart();
    perform(R"(use rankBtn
               expect 42
               use maxRecordNode/gridRight
               use lastRecordNode/gridRight
               wait 1
               use lastRecordNode/CardNode
               use PreviewSelectCardUI/rightBtn
               use PreviewSelectCardUI/closeBtn2
               gone PreviewSelectCardUI
               use maxRecordNode/relicTabBtn
               wait 1)");
    // The best run was switched to its relics, 3 as recorded. The last run is on its second page,
    // which shows 6 of its 30 pieces, so 24 were on the first.
    EXPECT_EQ(count("maxRecordNode/CardNode"), 3);
    EXPECT_EQ(count("lastRecordNode/CardNode"), 6);
    perform(R"(use achievementTabBtn
               use AchievementCellNode#12/CardNode
               use PreviewSelectCardUI/closeBtn2
               gone PreviewSelectCardUI
               use BattleRankUI/closeBtn
               gone BattleRankUI)");
}

TEST_P(BetweenRunsTest, ASlotIsMadeLeftAndDeleted) {
    data().addTalet(&hero(), 7);
    perform("use saveBtn\n use NewSaveFileCellNode/cardNode");
    confirmAndReload();
    Staging::openMenu(*driver);
    // No slot is chosen after this relaunch, so the zero below shows that the game returns to the
    // slot used last.
    restart();
    EXPECT_EQ(hero().talent(), 0);

    // Only the whole word is replaced: with tap the last step becomes "tap useBtn", and the button
    // keeps its name.
    perform("use saveBtn\n use SaveFileCellNode#1/cardNode\n use useBtn");
    confirmAndReload();
    restart();
    EXPECT_EQ(hero().talent(), 7);

    // The second slot is deleted while the first is in use, so the first must keep its 7 talents
    // and be the only file left.
    perform("use saveBtn\n use SaveFileCellNode#2/cardNode\n use deleteBtn\n use PopupUI/确认\n"
            "use SaveFileUI/closeBtn\n gone SaveFileUI");
    restart();
    EXPECT_EQ(hero().talent(), 7);
    EXPECT_THAT(StreamingAccess::fileNameList(), testing::ElementsAre("Player1"));
}
