/*
 * Plays the main menu and its talent screen through scripted clicks and pad presses, then compares
 * what is on screen with the progression data behind it. MainMenuTest covers the buttons that
 * start or resume a run, the energy a run costs, the reward for poking the hero, and auto play.
 * TalentScreenTest covers buying talents and choosing builds. Tests mix UI scripts with direct
 * changes to the data, and many relaunch the game so that the final checks read what was saved.
 */
#include "data/CustomGlobalConfig.h"
#include "engine/draw/Text.h"
#include "menus/MenuTest.h"
#include "menus/start/CapabilityPanel.h"
#include "menus/start/CapabilitySingleCellNode.h"
#include "menus/start/StartUI2.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/EnergyDataRoot.h"
#include "runs/BattleObject.h"
#include "units/AbilityUnitActiveData.h"

class MainMenuTest : public MenuTest {
protected:
    // supportAds is a static flag that outlives the test. Resetting it in the destructor covers a
    // test that stops early at a failed ASSERT too, so adverts do not stay on for the next one.
    ~MainMenuTest() override { CustomGlobalConfig::supportAds = false; }

    // The results are compared with ElementsAre, which is sensitive to order, so the order of the
    // names here is part of what the tests expect.
    static std::vector<std::string> optionalButtons() {
        return filtered<std::string>({"continueNormalBtn", "startBtn", "continueBtn", "rankBtn"}, isThere);
    }

    // Sets the state directly instead of going through the settings window and its confirmation.
    static void backToMenu() { EducationNode::Instance()->setEducationState(EducationNode::EducationState::Education); }
};

TEST_F(MainMenuTest, ItsButtonsFollowWhatThePlayerHasDone) {
    // normalBtn is not in the list because a new player already has it; the next line clicks it.
    EXPECT_THAT(optionalButtons(), testing::IsEmpty());
    play("click normalBtn\n wait 1");
    relaunch();
    play("wait StartUI2");
    // The run begun above was left unfinished by the restart, so the menu offers to continue it.
    EXPECT_THAT(optionalButtons(), testing::ElementsAre("continueNormalBtn"));

    // Ending the first chapter this way removes the run to continue and opens endless mode:
    // continueNormalBtn gives way to startBtn and rankBtn.
    data().leaveChapter(data().chapterDataRoot()->datas.get(Staging::FirstRoadChapter), true);
    step();
    relaunch();
    play("wait StartUI2");
    EXPECT_THAT(optionalButtons(), testing::ElementsAre("startBtn", "rankBtn"));
    play("click startBtn\n wait 1");
    EXPECT_EQ(EducationNode::Instance()->battleObject->chapterData->config->type, ChapterType::Endless);
}

TEST_F(MainMenuTest, AnEndlessRunGoesOnFromItsOwnButtonAfterARestart) {
    // A lambda rather than a stored pointer, so each use after the relaunch reads the current
    // battleObject and not the one from before it.
    const auto run = [] { return EducationNode::Instance()->battleObject; };
    winNormalMode();
    relaunch();
    play("click startBtn\n wait 1");
    run()->heroActiveData()->addCoin(123);
    // Reads the total back instead of expecting 123, so the check does not depend on how many
    // coins a run starts with.
    const auto coins = run()->heroActiveData()->coinCount();
    // The coins were added behind the game's back, so the run is cached by hand before the
    // restart; otherwise the comparison below could meet an older state of the run.
    data().cacheChapter();
    step();
    relaunch();
    play("click continueBtn\n gone StartUI2");
    EXPECT_EQ(run()->chapterData->config->type, ChapterType::Endless);
    EXPECT_EQ(run()->heroActiveData()->coinCount(), coins);
}

TEST_F(MainMenuTest, WithNoEndlessChapterItsButtonStaysHidden) {
    winNormalMode();
    // Retypes the chapter that a search for Endless finds first. The trip into a run and back then
    // brings the menu up again under the changed config.
    data().chapterDataRoot()->firstChapterOf(ChapterType::Endless)->config->type = ChapterType::Normal;
    play("click normalBtn\n wait 1");
    backToMenu();
    play("wait StartUI2\n gone startBtn");
}

TEST_F(MainMenuTest, EnergyIsSpentOnlyWithAdvertsOnAndOnlyWhenARunStarts) {
    const int full = data().energyData()->currentCount();
    play("click normalBtn\n wait 1");
    backToMenu();
    // Adverts are still off here, so a run that really started has cost nothing.
    EXPECT_EQ(data().energyData()->currentCount(), full);

    CustomGlobalConfig::supportAds = true;
    // With adverts on, the button first asks. 取消 is cancel and leaves the energy alone; 确认 below
    // is confirm and takes energyCost once.
    play("click normalBtn\n click PopupUI/取消");
    EXPECT_EQ(data().energyData()->currentCount(), full);
    play("click normalBtn\n click PopupUI/确认\n gone StartUI2");
    EXPECT_EQ(data().energyData()->currentCount(), full - data().chapterConfigRoot()->energyCost);

    backToMenu();
    // With no energy the click gives the message 能量不足 (not enough energy) in place of the
    // question, hence no PopupUI.
    data().energyData()->setCurrentCount(0);
    play("click normalBtn\n expect 能量不足");
    EXPECT_FALSE(isThere("PopupUI"));
}

TEST_F(MainMenuTest, TheHundredthPokeAtTheHeroPaysOnce) {
    // Located once, so every poke lands on the same point without a new search.
    const Vec2 figure = driver->locate("heroPicture");
    // Runs for pokes 1 to 99, which makes the click after the loop the hundredth.
    for (int poke = 1; poke < 100; ++poke)
        driver->clickAt(figure);
    EXPECT_FALSE(isThere("PopupUI"));
    driver->clickAt(figure);
    play("click PopupUI/确认\n gone PopupUI");
    // Poke 101 must open nothing: the reward belongs to the hundredth poke, not to every poke from
    // there on.
    driver->clickAt(figure);
    EXPECT_FALSE(isThere("PopupUI"));

    relaunch();
    // A single payment of 100 points survives the restart, and hasRewardByClick records that it
    // was made.
    EXPECT_EQ(hero().talent(), 100);
    EXPECT_TRUE(hero().hasRewardByClick);
}

TEST_F(MainMenuTest, AutoPlayLeavesTheTalentsAloneAndStartsTheNormalMode) {
    // Gives auto play points it could spend, so the unchanged 50 at the end means something.
    data().addTalet(&hero(), 50);
    play("click talentBtn");
    EducationNode::Instance()->setAuto(true);
    // The run does not exist as soon as auto play is switched on, so the test waits for it before
    // reading its type.
    waitUntil([] { return EducationNode::Instance()->battleObject != nullptr; });
    // The chapter that normal mode starts has the type Hades, so comparing with
    // ChapterType::Normal would fail here.
    EXPECT_EQ(EducationNode::Instance()->battleObject->chapterData->config->type, ChapterType::Hades);
    EXPECT_EQ(hero().talent(), 50);
}

// Tests of the talent screen, which has single tiles (CapabilitySingleCellNode) and pages of chain
// rows (CapabilityCellNode). Purchases are made by clicking or straight on the data, depending on
// which side is being checked.
class TalentScreenTest : public MenuTest {
protected:
    // Dereferences the lookup directly, so the id has to exist in the config.
    static CapabilityData& talent(int id) { return *data().capabilityDataRoot()->datas.get(id); }
    // Waits for StartUI2, so it can be called only where the menu is open or about to open.
    CapabilityPanel& panel() { return *driver->waitForWindow<StartUI2>()->talentPanel; }

    /// Buys the first links of the chain.
    static void buyChain(int links) {
        // Enough points that price does not decide how far the chain can be bought.
        data().addTalet(&hero(), 1000);
        // Skips finished links, so the count given runs from the first unfinished one. The list is
        // built before anything is bought, so chain[link] keeps its meaning through the loop.
        const auto chain = filtered(data().capabilityDataRoot()->dataListByUnlockType.get(CapabilityUnlockType::List),
                                    [](CapabilityData* link) { return !link->isComplete(); });
        // Links are bought in chain order. A failed ASSERT leaves this helper but not the calling
        // test, and links must not exceed the number of unfinished ones.
        for (int link = 0; link < links; ++link)
            ASSERT_TRUE(data().tryCompleteCapabilityData(&hero(), chain[link]));
    }

    static int chosenBuilds() {
        return countOf(filtered(data().chapterDataRoot()->cardGroupDataList,
                                [](CardGroupData* build) { return build->isSelectByPlayer; }));
    }
};

TEST_F(TalentScreenTest, TalentsAreBoughtWhileThePointsLastAndKept) {
    EXPECT_FALSE(isThere("talentRedObj"));
    // Pays for talents 1 and 3 exactly, with one point over. That point is too little for the next
    // link, which is what the third click below relies on.
    data().addTalet(&hero(), talent(1).cost() + talent(3).cost() + 1);
    EXPECT_TRUE(isThere("talentRedObj"));

    play("click talentBtn");
    // Tile 1 sells talent 1 and row 1 sells talent 3. Row 2 then answers 天赋点不足 (not enough talent
    // points), and pad B closes the screen.
    play("click CapabilitySingleCellNode#1/costBtn\n click CapabilityCellNode#1/buyBtn\n"
         "click CapabilityCellNode#2/buyBtn\n expect 天赋点不足\n pad B");
    EXPECT_FALSE(isThere("CapabilityCellNode"));
    EXPECT_FALSE(isThere("talentRedObj"));

    relaunch();
    EXPECT_EQ(hero().talent(), 1);
    // Talent 1 counts its purchases in completeCount, while the chain link is simply complete.
    EXPECT_EQ(talent(1).completeCount, 1);
    EXPECT_TRUE(talent(3).isComplete());
    play("click talentBtn");
    // Of the rows on the page just one offers a purchase: row 2, the link after the one bought.
    EXPECT_EQ(count("buyBtn"), 1);
    EXPECT_TRUE(isThere("CapabilityCellNode#2/buyBtn"));
}

TEST_F(TalentScreenTest, ItOpensOnTheLastPageWithAPurchaseAndChargesOnceHoweverOftenItWasShown) {
    buyChain(5);
    // Turns a page back before closing, so reopening on page 2 shows that the screen picks its
    // page by the purchases and not by where it was left.
    play("click talentBtn\n click leftBtn\n click returnBtn\n click talentBtn");
    EXPECT_EQ(panel().currentPage(), 2);

    // Both prices are read before the clicks, while they are still the ones to be paid. The screen
    // has been opened twice by now; a click handler added at each opening would charge twice and
    // miss this total.
    const int left = hero().talent() - talent(12).cost() - talent(1).cost();
    play("click buyBtn\n click CapabilitySingleCellNode#1/costBtn\n click rightBtn");
    EXPECT_EQ(hero().talent(), left);
    EXPECT_EQ(panel().currentPage(), 3);
}

TEST_F(TalentScreenTest, ATileStatesTheNewTotalOnceAChainTalentOfItsKindIsBought) {
    // Ids of two talents of the same kind: a single tile, and a chain link whose purchase changes
    // the total that the tile states.
    constexpr int HealthTile = 1, HealthLink = 21;
    const auto chain = data().capabilityDataRoot()->dataListByUnlockType.get(CapabilityUnlockType::List);
    data().addTalet(&hero(), 1000);
    // The index of HealthLink equals the number of links before it, so buying that many stops just
    // short of it. This holds while none of them is finished beforehand, because buyChain skips
    // finished links.
    buyChain(indexOf(chain, &talent(HealthLink)));
    play("click talentBtn");
    // Kept as a reference, so the checks read the label of the open screen. The purchase goes
    // through the data, and the tile has to follow without being reopened.
    const Text& label = *panel().singleCellNodes.front()->descLabel;
    const std::string before = label.text;
    ASSERT_TRUE(data().tryCompleteCapabilityData(&hero(), &talent(HealthLink)));
    EXPECT_NE(label.text, before);
    EXPECT_EQ(label.text, talent(HealthTile).selectDesc());
}

TEST_F(TalentScreenTest, AReusedRowShowsNothingOfItsLastTalent) {
    // Counts each part of a row over the whole page. A part left over from a row's previous
    // talent, such as a lock, changes one of the counts.
    const auto looks = [] {
        std::vector<int> parts;
        for (const char* part : {"CardNode", "questionNode", "ownedObj", "buyBtn", "lockObj", "lvObject", "mustDealTr"})
            parts.push_back(count(std::string("CapabilityCellNode/") + part));
        return parts;
    };
    buyChain(3);
    play("click talentBtn");
    const std::vector<int> firstPage = looks();
    // Ends on page 1, the page the screen opened on after three purchases, because the counts are
    // compared with that page. The pages in between make the rows take on other talents.
    for (const int page : {0, 4, 5, 8, 1})
        panel().setCurrentPage(page);
    EXPECT_EQ(looks(), firstPage);
}

TEST_F(TalentScreenTest, AChosenBuildTakesTheOnlyChoiceUntilItIsGivenUp) {
    buyChain(3);
    // Three links bring one choice of build. Two rows offer it, and once one is chosen the other
    // loses its button, so the count falls from 2 to 1.
    ASSERT_EQ(data().chapterDataRoot()->selectCardGroupCountByPlayer(), 1);
    play("click talentBtn");
    EXPECT_EQ(count("capabilitySelectNode"), 2);
    play("click CapabilityCellNode#3/capabilitySelectNode");
    EXPECT_EQ(count("capabilitySelectNode"), 1);

    relaunch();
    EXPECT_EQ(chosenBuilds(), 1);
    // The same button on the chosen row gives the build up again, and both rows offer the choice
    // once more.
    play("click talentBtn\n click CapabilityCellNode#3/capabilitySelectNode");
    EXPECT_EQ(chosenBuilds(), 0);
    EXPECT_EQ(count("capabilitySelectNode"), 2);
    EXPECT_EQ(count("questionNode"), 2);
    // Pad B must close the details alone and leave the talent screen beneath them open.
    play("click questionNode\n wait DetailCardGroupUI\n pad B\n gone DetailCardGroupUI");
    EXPECT_TRUE(isThere("CapabilityCellNode"));
}

TEST_F(TalentScreenTest, EveryBuildHasARowEvenInASaveThatLacksTheStartingOnes) {
    buyChain(2);
    // Removes the rows that count as complete from the start, which leaves a save without them.
    // After the restart they have to be back, with their state.
    std::erase_if(data().capabilityDataRoot()->dataList, [](CapabilityData* row) { return row->config->complete; });
    step();
    relaunch();
    EXPECT_TRUE(talent(6).isComplete());
    EXPECT_TRUE(talent(7).isUnlock());
    for (const CardGroupData* build : data().chapterDataRoot()->cardGroupDataList) {
        // Matches a build to its row by two conditions, because config->value means a build id
        // only for talents of type UnlockCardGroup.
        const auto row = firstWhere(data().capabilityDataRoot()->dataList, [build](CapabilityData* each) {
            return each->capabilityType() == CapabilityType::UnlockCardGroup && each->config->value == build->id;
        });
        // ASSERT, not EXPECT, because the next line dereferences row.
        ASSERT_TRUE(row) << build->id;
        EXPECT_EQ(row->isComplete(), build->isUnlock) << build->id;
    }

    // The page to the left holds the rows that were removed, labelled 初始流派 (starting build), and
    // one of them can be chosen like any other.
    play("click talentBtn\n click leftBtn\n expect 初始流派\n click CapabilityCellNode#4/capabilitySelectNode");
    EXPECT_EQ(chosenBuilds(), 1);
    play("click questionNode\n wait DetailCardGroupUI");
}
