/*
 * Tests the windows around the play itself: the opening narration and its guide, settings,
 * drop-down lists, achievement toasts and save slots. SystemWindowsTest builds on GameTest
 * directly, so its tests begin in the narration instead of the menu. Settings are changed by
 * mouse, pad or engine call and read back from the screen, the sound manager or the system data,
 * in some cases after a relaunch. SaveSlotsTest adds helpers that switch slots through the window
 * and write slot files by hand.
 */
#include "data/CustomGlobalConfig.h"
#include "data/LocalizationHandler.h"
#include "data/StreamingAccess.h"
#include "data/SystemData.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/io/Files.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "menus/system/DropDownWindow.h"
#include "menus/system/EducationWindow.h"
#include "menus/system/GuideUI.h"
#include "menus/system/NpcGuideUI.h"
#include "menus/system/SaveFileCells.h"
#include "menus/system/SaveFileUI.h"
#include "menus/system/SettingUI.h"
#include "playtest/Staging.h"
#include "progression/AchievementData.h"
#include "progression/AchievementDataRoot.h"
#include "progression/GuideDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "runs/ChapterConfig.h"
#include "runs/ChapterData.h"
#include "screens/popups/PopupAchievementUI.h"
#include "support/GameTest.h"
#include "ui/AudioManager.h"
#include "ui/CustomUIDragObject.h"

class SystemWindowsTest : public GameTest {
protected:
    using State = EducationNode::EducationState;

    static EducationNode& game() { return *EducationNode::Instance(); }
    // True as soon as one target matches; how many match does not matter.
    static bool shown(const std::string& target) { return !Targets::find(target).empty(); }

    /// Repeats a script line until the narration asks its question, or has ended.
    void readOn(const std::string& line) {
        // The loop has no limit on rounds, so the line passed in has to move the narration
        // forward.
        while (game().educationState() == State::NpcGuide && !shown("btnTr"))
            play(line);
    }
};

TEST_F(SystemWindowsTest, TheNarrationOffersTheGuideAndLeadsIntoTheFirstRunOnce) {
    // Called twice: the first call stops at the question, the second runs from the closed guide to
    // the end of the narration.
    readOn("tap NpcGuideUI/fullBtn");
    play("tap confirmBtn\nwait GuideUI\nwait 0.2");
    EXPECT_FALSE(shown("remindTipBtn"));
    // The guide has two pages: the first has no button to the left, and after one turn there is
    // none to the right.
    EXPECT_FALSE(shown("leftPageBtn"));
    play("tap rightPageBtn\nexpect 不断获取新的棋子，强化你的阵容，努力向更远的目标前进吧！");
    EXPECT_FALSE(shown("rightPageBtn"));
    play("tap GuideUI/closeBtn");
    readOn("tap NpcGuideUI/fullBtn");
    EXPECT_EQ(game().chapterData->config->type, ChapterType::Hades);

    step();
    relaunch();
    // The restart lands in the menu state and not in the narration, which is therefore not told
    // twice.
    EXPECT_EQ(game().educationState(), State::Education);
}

TEST_F(SystemWindowsTest, TheNarrationCanBeReadWithThePadAlone) {
    wait(0.2f);
    readOn("pad A");
    // Pad B declines the guide, so this path goes from the question straight on to the first run.
    play("pad B");
    readOn("pad A");
    EXPECT_EQ(game().educationState(), State::Battle);
}

TEST_F(SystemWindowsTest, AGuideLineOfAnUnknownTypeIsLoggedAndWaitsForAClick) {
    const auto line = create<GuideConfig>();
    // Sing is no guide type. The line keeps the type None, and the logged error has to name the
    // word.
    line->initialize(Dictionary{{"type", "Sing"}});
    EXPECT_EQ(line->guideType, GuideConfig::GuideType::None);
    EXPECT_TRUE(takeError("Sing"));
}

TEST_F(SystemWindowsTest, TheSettingsButtonIsAwayUntilItsLastOpponentCloses) {
    play("click settingBtn\nwait SettingUI");
    EXPECT_FALSE(shown("returnMenuBtn")) << "there is no fight to leave";
    // Opens a second window over the settings. Closing one of the two must not bring settingBtn
    // back while the other is open.
    BaseUI* slots = UIManager::Instance()->OpenUI<SaveFileUI>();
    Driver::window("SettingUI")->closeUI();
    step();
    EXPECT_FALSE(shown("settingBtn"));
    slots->closeUI();
    step();
    EXPECT_TRUE(shown("settingBtn"));
}

TEST_F(SystemWindowsTest, AButtonHiddenUnderThePointerComesBackUnlit) {
    // Holds the image itself, because the button cannot be looked up as usable while it is hidden.
    const Ref<Image> gear = Targets::usable("settingBtn")->getComponent<CustomUIDragObject>()->targetImageList.at(0);
    play("hover settingBtn");
    // A set material is the highlight. The click then hides the button while it is lit, and it
    // must come back without the material.
    EXPECT_TRUE(gear->material);
    play("click settingBtn\n click SettingUI/closeBtn\n gone SettingUI");
    EXPECT_FALSE(gear->material);
}

TEST_F(SystemWindowsTest, APressClicksWhetherByMouseOrByPad) {
    AudioSource& speaker = *AudioManager::Instance()->FXsound;
    // The order matters: the click opens the settings, which pad B then closes.
    for (const char* press : {"click settingBtn", "pad B"}) {
        // Clears the clip of the previous press, so a sound found below was set by this press. The
        // wait shows that nothing else sets one.
        speaker.setClip(nullptr);
        wait(0.3f);
        EXPECT_FALSE(speaker.clip());
        play(press);
        // ASSERT, because the next line dereferences the clip.
        ASSERT_TRUE(speaker.clip()) << press;
        EXPECT_EQ(speaker.clip()->name, "click.ogg");
    }
}

TEST_F(SystemWindowsTest, TheFullScreenSwitchHoldsThePanelWhileTheDisplayChanges) {
    play("click settingBtn\n wait 0.2");
    // Starts from a window, so the first click must give full screen and the second a window
    // again.
    for (const bool fullScreen : {true, false}) {
        play("click fullScreenToggle");
        EXPECT_EQ(Screen::fullScreen(), fullScreen);
        // Right after the click the switch takes no input. It is read again 1.1 seconds later,
        // when it has to agree with the display.
        EXPECT_FALSE(Targets::usable("fullScreenToggle"));
        wait(1.1f);
        EXPECT_EQ(driver->waitForWindow<SettingUI>()->fullScreenToggle->isOn(), fullScreen);
    }
    play("expect 1920x1080");
}

TEST_F(SystemWindowsTest, TheResolutionFieldFollowsAWindowResizedByItsEdge) {
    play("click settingBtn\n expect 1920x1080");
    // Changes the size through the engine and not the settings, as dragging the window's edge
    // would. The field has to show the new size although it was not picked from the list.
    Screen::setResolution(1200, 1000, false);
    play("expect 1200x1000");
}

TEST_F(SystemWindowsTest, TheColourSwitchWritesLevelsOnTheTilesAtOnceAndIsKept) {
    Staging::startRun(*driver);
    // The package is open before the switch is used, so the level text has to appear on tiles that
    // are already on screen.
    play("wait 1\n click packageNode\n wait 1\n gone Lv.1");
    play("click settingBtn\n click isColorWeaknessToggle\n expect Lv.1");
    relaunch();
    EXPECT_TRUE(GameCtrl::instance->systemData->isColorWeakness());
    // Switches back after the restart, which shows that the saved value works in both directions.
    play("click settingBtn\n click isColorWeaknessToggle");
    EXPECT_FALSE(GameCtrl::instance->systemData->isColorWeakness());
}

TEST_F(SystemWindowsTest, VolumesStepWithinTheirRangeAndAreKept) {
    // A step is 10: the music goes from 35 to 45, read below as 0.45. The effects end at 100, the
    // top of the range, read as 1.
    play("click settingBtn\nwait 0.2\nhover bgmRow/dragObj\nclick bgmRow/addBtn\nexpect 45\nhover "
         "sfxRow/dragObj\nclick sfxRow/addBtn\nexpect 100");
    play("click isMultToggle");
    relaunch();
    EXPECT_FLOAT_EQ(AudioManager::Instance()->MusicValue(), 0.45f);
    EXPECT_EQ(AudioManager::Instance()->SoundValue(), 1);
    EXPECT_TRUE(AudioManager::Instance()->isMult());
}

TEST_F(SystemWindowsTest, ThePadReachesTheVolumesAndTheLanguage) {
    // The presses follow the focus from one control to the next, so a new or moved row changes how
    // many are needed. Five Up and one Left reach the button that lowers the music: 35 becomes 25.
    play("pad Start\nwait 0.2\npad Up\npad Up\npad Up\npad Up\npad Up\npad Left\npad A");
    EXPECT_FLOAT_EQ(AudioManager::Instance()->MusicValue(), 0.25f);
    // Two Right cross the row to the button that raises it, back to 35.
    play("pad Right\npad Right\npad A");
    EXPECT_FLOAT_EQ(AudioManager::Instance()->MusicValue(), 0.35f);
    // The first pad B closes just the list and the second the settings, so each press has to reach
    // only the top window.
    play("pad Left\npad Down\npad Down\npad A\nwait DropDownWindow\nwait 0.2\npad B\ngone DropDownWindow\npad B\ngone "
         "SettingUI");
}

TEST_F(SystemWindowsTest, ChangingTheLanguageRestartsWithoutAdvancingTheGame) {
    // Picking English asks nothing, whereas Deutsch below brings up a question that has to be
    // confirmed with 确认.
    play("click settingBtn\nclick langDropDownBtn\nclick DropDownWindow/English\ngone DropDownWindow");
    EXPECT_EQ(Driver::window("PopupUI"), nullptr);
    play("click langDropDownBtn\nclick Deutsch\nclick 确认");
    // The confirmed change reloads the game, so nothing can be read before loading is done.
    driver->waitUntilLoaded();
    EXPECT_EQ(LocalizationHandler::currentLang(), SystemLanguage::German);
    // The narration had not been finished, and the restart must not count as finishing it.
    EXPECT_EQ(game().educationState(), State::NpcGuide);
    play("click settingBtn\nexpect Einstellungen");
}

TEST_F(SystemWindowsTest, AChosenResolutionAppliesAtOnceAndItsLabelFollows) {
    play("click settingBtn\nwait 0.2\nclick resolutionDropDownBtn\nwait 0.2\nclick DropDownWindow/1600x900");
    // The size changes with the click itself, while the label is checked only after the same 1.1
    // seconds as in the full-screen test.
    EXPECT_EQ(Screen::size(), Vec2(1600, 900));
    play("gone DropDownWindow\nwait 1.1\nexpect 1600x900\nclick SettingUI/closeBtn\ngone SettingUI");
}

TEST_F(SystemWindowsTest, TheTriggersScrollALongListToItsEndsAndNoFurther) {
    const auto list = create<DropDownWindowData>();
    // The list needs a place to open at and borrows the node of the settings button.
    list->rectTransform = GameCtrl::instance->educationWindow->settingBtn->node;
    // Eight rows, so that the list has something to scroll; remindPanel being active is checked
    // below.
    for (int row = 0; row < 8; ++row)
        list->cellDataList.push_back(create<DropDownCellData>(row, std::to_string(row)));
    const auto* window = UIManager::Instance()->OpenUI<DropDownWindow>(list);
    const auto* view = window->node->getComponentInChildren<ScrollView>();
    EXPECT_TRUE(window->remindPanel->activeSelf());

    // Position 0 is the bottom and 1 the top. Each trigger is held for three seconds, so a list
    // that ran past its end would miss the expected value.
    for (const auto& [trigger, end] : {std::pair{PadAxis::RightTrigger, 0.f}, {PadAxis::LeftTrigger, 1.f}}) {
        driver->gamepad().setAxis(trigger, 1);
        wait(3);
        driver->gamepad().setAxis(trigger, 0);
        EXPECT_NEAR(view->verticalNormalizedPosition(), end, 1e-3);
    }
}

TEST_F(SystemWindowsTest, ALinkWithNoAddressIsHidden) {
    play("click settingBtn\nwait SettingUI");
    // Compares with the configured address instead of a fixed answer, so the test holds whether or
    // not one is set.
    EXPECT_EQ(shown("SettingUI/lineBtn"), !CustomGlobalConfig::PrivacyUrl().empty());
    EXPECT_EQ(shown("qqBtn"), !CustomGlobalConfig::QQGroupUrl().empty());
    EXPECT_EQ(shown("discordBtn"), !CustomGlobalConfig::DiscordUrl().empty());
}

TEST_F(SystemWindowsTest, AFightCanBeLeftForTheMenuWhereTheCreditsAre) {
    Staging::startFight(*driver);
    // The credits button belongs to the menu, so it must be missing until the fight has been left.
    EXPECT_FALSE(shown("thankBtn"));
    play("click settingBtn\nwait 0.2\nclick returnMenuBtn\nclick PopupUI/确认");
    driver->waitUntilLoaded();
    play("wait StartUI2\nclick thankBtn\nwait ThanksUI\nwait 0.2\nclick ThanksUI/closeBtn\ngone ThanksUI");
}

TEST_F(SystemWindowsTest, ToastsLeaveNewestFirst) {
    const auto& achievements = game().mainData->achievementDataRoot()->dataList;
    UIManager::showAchievement(achievements[0]);
    wait(1);
    UIManager::showAchievement(achievements[1]);
    const auto& toasts = UIManager::Instance()->GetUI<PopupAchievementUI>()->cellNodeList;
    // The first toast appears at 0 s and the second at 1 s. Both are there at 6 s, one at 8.2 s
    // and none at 8.7 s.
    wait(5);
    EXPECT_EQ(toasts.size(), 2);
    wait(2.2f);
    ASSERT_EQ(toasts.size(), 1);
    // The one still there is the first shown, so the newer toast left before it.
    EXPECT_EQ(toasts[0]->cardData.get(), achievements[0].get());
    wait(0.5f);
    EXPECT_TRUE(toasts.empty());
}

// Tests of the save slots. Whether the narration has been heard differs between slots, so it
// serves to tell which slot is loaded.
class SaveSlotsTest : public SystemWindowsTest {
protected:
    static SaveFileUI& open() { return *UIManager::Instance()->OpenUI<SaveFileUI>(); }
    static bool narrationHeard() { return game().mainData->guideDataRoot()->hasShowGuide; }
    static void writeSlot(const std::string& name, const std::string& text) {
        // Files::write gives a true value when it fails, hence ASSERT_FALSE.
        ASSERT_FALSE(Files::write(StreamingAccess::getFullPathByFileName(name), text));
    }

    // Confirming any of these choices reloads the game, so the helper returns only once loading is
    // done.
    void confirmAndRestart(const std::string& clicks) {
        open();
        play(clicks + "\nclick PopupUI/确认");
        driver->waitUntilLoaded();
    }
};

TEST_F(SaveSlotsTest, ASlotIsMadeSwitchedToAndDeleted) {
    // Reads like a question but marks the narration as heard in the current slot, which gives that
    // slot its mark.
    game().mainData->hasShowGuide();
    step();
    confirmAndRestart("click NewSaveFileCellNode/cardNode");
    EXPECT_FALSE(narrationHeard());

    confirmAndRestart("click SaveFileCellNode#1/cardNode\nclick useBtn");
    // Restarts once more to show that the choice of slot is itself remembered.
    relaunch();
    EXPECT_TRUE(narrationHeard());

    // Deletes the slot in use. The game then goes on with the one left, Player2, where the
    // narration is unheard.
    confirmAndRestart("click SaveFileCellNode#1/cardNode\nclick deleteBtn");
    relaunch();
    EXPECT_FALSE(narrationHeard());
    EXPECT_THAT(StreamingAccess::fileNameList(), testing::ElementsAre("Player2"));
}

TEST_F(SaveSlotsTest, OnlySlotsThatCanBeListedTakeOneOfTheFivePlaces) {
    game().mainData->hasShowGuide();
    step();
    // The step above has saved the game, so Player1 has a backup to fall back on. Player9 has none
    // and cannot be listed.
    writeSlot("Player1", "damaged, but it has a backup");
    writeSlot("Player9", "damaged, with no backup");
    // These four can be listed by their save time even though the chapter text cannot be read.
    // With Player1 they fill the five places.
    for (const char* name : {"Player2", "Player3", "Player4", "Player5"})
        writeSlot(name, R"({"lastSaveTime":"1","chapter":"not a cipher"})");
    const SaveFileUI& window = open();
    EXPECT_EQ(window.cellNodeList.size(), 5);
    EXPECT_EQ(window.newSaveFileCellNode, nullptr);

    // This slot is not in use, so deleting it does not restart the game and window can still be
    // read.
    play("click SaveFileCellNode#3/cardNode\nclick deleteBtn\nclick PopupUI/确认");
    EXPECT_EQ(window.cellNodeList.size(), 4);
    EXPECT_NE(window.newSaveFileCellNode, nullptr);
    // Four slots and the cell for a new one make five, which leaves no empty place to draw.
    EXPECT_TRUE(window.emptySaveFileCellNodeList.empty());
}

// The new number is one above the highest taken, so a gap stays open: 1 and 3 give 4. A name
// without a number does not count, which leaves Player0. The last two cases go past the range of a
// 32-bit int, where a plain int would overflow.
TEST(SlotNames, TheNextSlotNeverTakesAnExistingName) {
    const std::vector<std::pair<std::vector<std::string>, std::string>> cases{
        {{"Player1", "Player3"}, "Player4"},
        {{"PlayerDemo"}, "Player0"},
        {{"Player2147483647"}, "Player2147483648"},
        {{"Player2147483647", "Player2147483648"}, "Player2147483649"},
    };
    for (const auto& [taken, expected] : cases)
        EXPECT_EQ(SaveFileUI::nextSlotName(taken), expected);
}
