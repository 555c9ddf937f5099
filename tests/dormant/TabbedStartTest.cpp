/*
 * These tests play through the tabbed start menu with short click scripts and compare the screen
 * with the saved data. Most prepare a veteran's save and then open the menu. Tests change talent,
 * energy or run counts directly in the saved data, which the open screen is expected to pick up,
 * and one relaunches the game to see what was really stored.
 */
#include "data/CustomGlobalConfig.h"
#include "dormant/windows/CardCacheDataSelectUI.h"
#include "dormant/windows/EnergyNode.h"
#include "dormant/windows/HeroUpgradeCells.h"
#include "dormant/windows/StartChapterNode.h"
#include "dormant/windows/StartHeroInfoPanel.h"
#include "dormant/windows/StartTabBtn.h"
#include "dormant/windows/StartUI.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Template.h"
#include "pieces/CardConfigRoot.h"
#include "playtest/Staging.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardCacheData.h"
#include "progression/EnergyDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterConfigRoot.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "support/GameTest.h"
#include "ui/CommonBtn.h"

class TabbedStartTest : public GameTest {
protected:
    // The advert switch is static, so it is turned off after each test, including one that failed
    // halfway.
    ~TabbedStartTest() override { CustomGlobalConfig::supportAds = false; }

    static EducationData& saved() { return *EducationData::Instance(); }
    static AbilityUnitCacheData& profile() { return *saved().heroCacheData(); }
    static bool inMenu() { return EducationNode::Instance()->isInEducationState(); }

    // The save is prepared before the menu opens, so the screen is built with a first run already
    // begun.
    StartUI* openAsVeteran() {
        Staging::meetEverything();
        saved().chapterDataRoot()->setEnterBattleCount(1);
        return Staging::openTabbedMenu(*driver);
    }

    // The profile holds the piece once the local reference is gone, which is what keeps the
    // returned pointer usable.
    static CardCacheData* collectSword() {
        const auto piece = create<CardCacheData>();
        piece->reloadDataByConfig(saved().cardConfigRoot()->getConfig(1));
        profile().addCardCacheData(piece);
        return piece;
    }
};

TEST_F(TabbedStartTest, PiecesAndTalentsStayLockedUntilTheFirstRunIsOver) {
    StartUI* screen = Staging::openTabbedMenu(*driver);
    for (StartTabBtn* tab : {screen->chapterBtn, screen->otherBtn, screen->capabilityBtn})
        EXPECT_FALSE(tab->canvasGroup()->blocksRaycasts);
    // Refusing clicks is not the same as being locked: the chapter tab does the former here but
    // not the latter.
    EXPECT_FALSE(screen->chapterBtn->isLock());

    // With one run both entered and left, the tabs open up on the screen already shown.
    saved().chapterDataRoot()->setEnterBattleCount(1);
    saved().chapterDataRoot()->setLeaveBattleCount(1);
    play("click capabilityBtn\nclick otherBtn\nclick chapterBtn");
    EXPECT_EQ(screen->startUIState(), StartUI::StartUIState::Chapter);
    // Leaving the piece tab clears its cells.
    EXPECT_THAT(screen->heroInfoPanel->cellNodeList, testing::IsEmpty());
}

TEST_F(TabbedStartTest, TheDiaryTellsOfTheLastEightRunsInWholeSeconds) {
    // Of ten runs the last eight, 3 to 10, are shown. Run 3 took 12.5 s and run 4 took 13.5 s;
    // shown as 12 and 14, they reveal that halves go to the even number. Eight line breaks join
    // the heading and the eight entries.
    for (int run = 1; run <= 10; ++run)
        saved().chapterDataRoot()->addRecordData(run, run, run, run + 9.5f, {}, {});
    const std::string diary = openAsVeteran()->chapterNode->descLabel->text;
    EXPECT_EQ(std::ranges::count(diary, '\n'), 8);
    EXPECT_THAT(diary, testing::HasSubstr("day.\nRun 3 lasted 12 s. Floors cleared: 3\nRun 4 lasted 14 s."));
}

TEST_F(TabbedStartTest, WithAdvertsARunCostsEnergyOnlyWhenItStarts) {
    CustomGlobalConfig::supportAds = true;
    const StartChapterNode* panel = openAsVeteran()->chapterNode;
    const int cost = saved().chapterConfigRoot()->energyCost;
    // Spends whatever energy there is, so that the first start is refused.
    saved().costEnergy(saved().energyData()->currentCount());
    play("click confirmBtn\nexpect 能量不足");
    EXPECT_TRUE(panel->energyNode->timeLabel->node->activeInHierarchy());

    saved().addEnergy(cost);
    // With a stay pending, confirming opens a popup first, and cancelling it must leave the energy
    // untouched.
    saved().chapterDataRoot()->datas.get(Staging::FirstRoadChapter)->isStay = true;
    play("click confirmBtn\nclick PopupUI/取消\ngone PopupUI");
    EXPECT_EQ(saved().energyData()->currentCount(), cost);

    saved().chapterDataRoot()->datas.get(Staging::FirstRoadChapter)->isStay = false;
    play("click confirmBtn");
    EXPECT_EQ(saved().energyData()->currentCount(), 0);
    EXPECT_EQ(EducationNode::Instance()->chapterData->config->type, ChapterType::Endless);
}

TEST_F(TabbedStartTest, APieceIsUpgradedAndTakenOffForGood) {
    const StartHeroInfoPanel* panel = openAsVeteran()->heroInfoPanel;
    profile().setTalent(5);
    // The first upgrade costs 2 and leaves 3, too few for the second, which costs 4. With the
    // talent then set to exactly 4, it succeeds and leaves 0 at level 3, where the cost button
    // disappears.
    play("click otherBtn\nclick equipTr/CardNode\nclick costBtn\nclick costBtn\nexpect 天赋点不足");
    EXPECT_EQ(profile().talent(), 3);
    profile().setTalent(4);
    play("click costBtn\ngone CardCacheDataSelectUI/costBtn\nclick unEquipBtn\ngone CardCacheDataSelectUI");
    EXPECT_EQ(panel->cellNodeList.front()->node->parent(), panel->hasGetTr);

    // Checks the values after a restart, so that changes made only on the screen would be noticed.
    relaunch();
    EXPECT_EQ(profile().talent(), 0);
    EXPECT_EQ(profile().cardDataList.front()->baseLevel, 3);
    EXPECT_FALSE(profile().cardDataList.front()->isUsed);
}

TEST_F(TabbedStartTest, ANinthPieceCannotBeEquipped) {
    openAsVeteran();
    play("click otherBtn");
    // Fills the slots through the data alone; the piece collected afterwards is the one left over.
    while (!profile().equipmentFull())
        collectSword()->use();
    const CardCacheData* ninth = collectSword();
    play("click hasGetTr/CardNode");
    auto* window = driver->waitForWindow<CardCacheDataSelectUI>();
    EXPECT_FALSE(window->equipBtn->node->activeInHierarchy());
    // The button is hidden, so its action is called directly to test the check behind it.
    window->clickEquipBtnAction();
    play("expect 最多装备8枚棋子");
    EXPECT_FALSE(ninth->isUsed);
}

TEST_F(TabbedStartTest, AutoPlayEquipsAndUpgradesBeforeItSetsOut) {
    openAsVeteran();
    const Ref<CardCacheData> piece = profile().cardDataList.front();
    piece->unUse();
    // Two talent points pay for exactly one upgrade, from level 1 to 2.
    profile().setTalent(2);
    EducationNode::Instance()->setAuto(true);
    waitUntil([] { return !inMenu(); }, 40);
    EXPECT_TRUE(piece->isUsed);
    EXPECT_EQ(piece->baseLevel, 2);
}

TEST_F(TabbedStartTest, TheLooseCellsFollowWhatTheyShow) {
    const StartUI* screen = openAsVeteran();
    profile().setTalent(100);
    auto* piece = Template::load("Prefabs/Menu/HeroPieceCell")->instantiate<StartHeroCardInfoNode>(screen->node);
    piece->start(&profile(), profile().cardDataList.front());
    driver->click(piece->btn->node);
    // After one upgrade the button shows the price of the next, 4.
    EXPECT_EQ(piece->btn->countLabel->text, "4");

    auto* armour = Template::load("Prefabs/Menu/HeroValueCell")->instantiate<StartHeroInfoCellNode>(screen->node);
    armour->start(&profile(), UnitParameterType::Armor);
    driver->click(armour->btn->node);
    EXPECT_EQ(armour->countLabel->text, "1");

    auto* dot = Template::load("Prefabs/Menu/ChapterCell")->instantiate<ChapterCellNode>(screen->node);
    dot->start(screen->chapterNode->currentChapterData(), screen->chapterNode);
    EXPECT_EQ(dot->node->sizeDelta().x, 73);
    // Offering no chapter shrinks the dot from its selected size of 73 to 64 and takes the confirm
    // button away.
    screen->chapterNode->offerChapter(nullptr);
    EXPECT_EQ(dot->node->sizeDelta().x, 64);
    EXPECT_FALSE(screen->chapterNode->confirmBtn->node->activeInHierarchy());
}
