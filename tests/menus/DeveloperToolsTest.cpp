/*
 * Tests the cheat panel and the viewers for pieces, relics and affixes. Cheats are run by pressing
 * the panel's buttons or by calling a method by name, and the tests then look at the profile, the
 * fight or the run that was changed. Where saving matters, the game is relaunched, so that the
 * values checked have been read back from the save.
 */
#include "data/CustomGlobalConfig.h"
#include "foundation/dormant/Reflection.h"
#include "menus/dormant/dev/EnableTestUI.h"
#include "menus/dormant/dev/ShowAllCardUI.h"
#include "menus/dormant/dev/ShowCardInfoUI.h"
#include "menus/dormant/dev/ShowCardUI.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/NpcDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "support/FightTest.h"
#include "ui/CommonBtn.h"

namespace {

// Goes by the method's name, so cheats that have no button can be reached too.
void cheat(const std::string& method) {
    ObjectConvert::invokeMethod(Staging::openCheats(), method);
}

/// Every button but the one that wipes the save, twice, so that the switches end as they began.
void pressEveryCheat() {
    for (const EnableTestUI::BtnObject* button : Staging::openCheats()->btnObjectList)
        if (button->methedName != "clearData")
            for (int press = 0; press < 2; ++press)
                button->btnView->onClickAction();
}

} // namespace

using DeveloperToolsTest = GameTest;
using FightCheatsTest = FightTest;

TEST_F(DeveloperToolsTest, ThePanelOpensOnceAndClosesItself) {
    BaseUI* panel = UIManager::Instance()->OpenUIByType("EnableTestUI");
    EXPECT_EQ(UIManager::Instance()->OpenUIByType("EnableTestUI"), panel);
    // Nothing is clicked: the panel has to be gone by itself two frames later.
    step(2);
    EXPECT_FALSE(Driver::window("EnableTestUI"));
}

TEST_F(DeveloperToolsTest, InTheMenuOnlyTheProfileIsCheatedAndItIsSaved) {
    Staging::openMenu(*driver);
    pressEveryCheat();
    // Leaves time for the changes to be saved before the relaunch drops everything in memory.
    wait(1);
    EXPECT_FALSE(Driver::window("ShowCardUI"));

    relaunch();
    const EducationData* data = EducationData::Instance();
    EXPECT_GE(data->heroCacheData()->talent(), 200);
    EXPECT_TRUE(std::ranges::all_of(data->npcDataRoot()->dataList, &NpcData::isRelationShipFull));
    EXPECT_TRUE(std::ranges::all_of(data->chapterDataRoot()->dataList, &ChapterData::isComplete));

    // Kept out of pressEveryCheat because it would undo the other cheats. It makes the game load
    // again, so the test lets two frames pass and then waits for the loading to end before it
    // reads the profile.
    cheat("clearData");
    step(2);
    driver->waitUntilLoaded();
    EXPECT_EQ(EducationData::Instance()->heroCacheData()->talent(), 0);
}

TEST_F(DeveloperToolsTest, CheatsWithoutAButtonAnswerToTheirNames) {
    Staging::meetEverything();
    Staging::openMenu(*driver);
    cheat("noSuchCheat");
    cheat("testCrashReport");
    EXPECT_TRUE(takeError("Crash report test"));
    // Must come before the cheats below, which are called during a run.
    cheat("enterEndlessBattle");
    EXPECT_EQ(EducationNode::Instance()->chapterData->config->type, ChapterType::Endless);
    step();
    cheat("completeRelicMission");
    cheat("openAttachCardUI");
    cheat("openBattleFoodUseUI");
    play("wait BattleAttachCardUI\nwait BattleFoodUseUI");
}

TEST_F(FightCheatsTest, OnlyTheFrontEnemyIsWeakenedButAllAreStrengthened) {
    startFight({.health = 1000, .count = 3});
    cheat("reduceEnemyHp");
    cheat("addEnemyHp");
    // The third enemy shows the strengthening alone, from 1000 to 1100. If the front one gains the
    // same 100, its 950 means that the weakening took 150.
    EXPECT_FLOAT_EQ(enemy(0)->activeData->currentHp(), 950);
    EXPECT_FLOAT_EQ(enemy(2)->activeData->currentHp(), 1100);
}

TEST_F(FightCheatsTest, TheBoardIsWipedAndTheFightSurvivesEveryCheat) {
    startFight();
    place(Sword, 0, 0);
    place(Shield, 1, 0);
    playDeal();
    cheat("killCardUnit");
    EXPECT_FALSE(pieceAt(0, 0) || pieceAt(1, 0));
    // The wipe has emptied both cells, so a new piece is handed out before the buttons are
    // pressed. No expectation follows them: getting through the wait is the test.
    give(Sword);
    pressEveryCheat();
    wait(3);
}

TEST_F(DeveloperToolsTest, TheContentViewerPreviewsInTheMenuAndGivesDuringARun) {
    Staging::openMenu(*driver);
    auto* viewer = UIManager::Instance()->OpenUI<ShowAllCardUI>();
    for (const char* tab : {"advanceCardBtn", "advanceRelicBtn", "bossRewardBtn"}) {
        driver->click(tab);
        EXPECT_THAT(viewer->nodes, testing::Not(testing::IsEmpty())) << tab;
    }
    // Outside a run a click on an entry opens a preview; the same click during the run below gives
    // the entry to the hero.
    play("click ShowAllCardUI/SelectCardNode\nwait PreviewSelectCardUI");
    Driver::window("PreviewSelectCardUI")->closeUI();

    viewer->closeUI();
    const AbilityUnitActiveData* hero = Staging::startRun(*driver)->heroActiveData();
    // Counted before the clicks, because the hero's lists are live and grow with them.
    const size_t pieces = hero->cardDataList.size(), relics = hero->relicDataList.size();
    UIManager::Instance()->OpenUI<ShowAllCardUI>();
    for (const char* tab : {"relicBtn", "cardBtn", "affixesBtn"})
        play(fmt::format("click ShowAllCardUI/{}\nclick ShowAllCardUI/SelectCardNode", tab));
    // Three entries are clicked, but the affix ends up as a mark on a piece and not as a piece of
    // its own, so the count rises by one only.
    EXPECT_EQ(hero->cardDataList.size(), pieces + 1);
    EXPECT_EQ(hero->relicDataList.size(), relics + 1);
    EXPECT_TRUE(std::ranges::any_of(hero->cardDataList, [](CardData* piece) { return !piece->markDataList.empty(); }));
}

TEST_F(DeveloperToolsTest, PiecesAreListedByKindAndThenByLevel) {
    const Refs<CardData> pieces{Staging::piece(2), Staging::piece(1, 3), Staging::piece(1, 1)};
    const auto* viewer = UIManager::Instance()->OpenUI<ShowCardUI>(create<ShowCardUIData>(pieces));
    // The pieces were passed in exactly the reverse of the expected order, so node 0 shows
    // pieces[2], kind 1 at level 1, and node 2 shows pieces[0], kind 2.
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(as<CardData>(viewer->cardNodeList.at(i)->selectCardData), pieces[2 - i].get());
}

TEST_F(DeveloperToolsTest, TheSingleCardReportsItsConfirmationAndCloses) {
    auto* window = UIManager::Instance()->OpenUI<ShowCardInfoUI>(create<ShowCardInfoUIData>(Staging::piece(1)));
    int confirmations = 0;
    window->onClickConfirmBtnAction.add(window, [&] { ++confirmations; });
    // The script waits until the window is gone, so a second confirmation sent while closing would
    // be counted too.
    play("click commonBtn\ngone ShowCardInfoUI");
    EXPECT_EQ(confirmations, 1);
}
