/*
 * Plays runs through the live controller and its windows and checks what the hero is left with:
 * results, coins, pieces, relics and open windows. A test starts a run with Staging, then either
 * walks the chapter's record directly or sends the controller into one node with visit and answers
 * the windows through the driver. The tests share the EducationNode singleton, whose battleObject
 * is replaced when a run is left and continued. The controller works over time, so a test has to
 * step or wait before it looks at the outcome.
 */
#include "runs/ChapterTest.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "pieces/CardData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "root/EducationNode.h"
#include "runs/EndlessBattleObject.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/dormant/CardDataSellConfirmUI.h"
#include "screens/dormant/CardDeleteConfirmUI.h"
#include "screens/maps/EndlessBattleMapUI.h"
#include "screens/pieces/CardDataSelectUI.h"
#include "screens/pieces/ShowCardCostInfoUI.h"
#include "screens/popups/PopupUI.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"

namespace {

class ControllerTest : public ChapterTest {
protected:
    using Result = BattleObject::BattleResult;
    static constexpr int Sword = 1, Bow = 3;

    // These accessors ask the singleton on each call, because leaveAndContinue swaps the
    // controller. A BattleObject pointer kept across that call would refer to the old one.
    static EducationNode* game() { return EducationNode::Instance(); }
    static BattleObject* run() { return game()->battleObject; }
    static AbilityUnitActiveData* hero() { return run()->heroActiveData(); }

    void leaveAndContinue() {
        // The chapter is fetched first, as run() is null once the controller has gone. A failed
        // ASSERT below returns from this helper alone, not from the test that called it.
        ChapterData* chapter = run()->chapterData;
        run()->exitBattle(false);
        step(2);
        ASSERT_EQ(run(), nullptr);
        game()->forceContinueBattle(chapter);
    }

    /// Enters a node of this kind that stands beside the road.
    static Ref<TripData> visit(const std::string& kind, std::string_view keys = "{}") {
        Dictionary record = json(keys);
        record["type"] = kind;
        // The node is built from its own config and is not part of the run's map, so it has to be
        // unlocked by hand before the controller is asked to enter it. It is returned so that a
        // test can check its state afterwards.
        const auto trip = TripConfig::make(500, record)->getTrigData();
        trip->tryUnlock();
        run()->tryEnterTripStay(trip);
        return trip;
    }

    // Picks the card in the selection window and waits for the window that asks about it.
    // Confirmation names the window type, which differs by trip: deleting, merging and selling
    // each ask in their own.
    template <class Confirmation>
    Confirmation* choose(CardData* card) {
        step();
        driver->waitForWindow<CardDataSelectUI>()->onClickAction(card);
        return driver->waitForWindow<Confirmation>();
    }

    void waitForMap() {
        waitUntil([] { return run()->isSelectTripState(); });
        step();
    }
};

} // namespace

// Relationships are raised to the maximum before the run starts, so that the perks count towards
// its first coins. Equal coins after continuing show that the resumed run was not paid again.
TEST_F(ControllerTest, TheStartingCoinsOfAPerkArePaidOnceARun) {
    for (NpcData* npc : data()->npcDataRoot()->dataList)
        npc->addRelationShip(NpcData::maxRelationShip);
    Staging::startRun(*driver);
    const int coins = hero()->coinCount();
    EXPECT_GT(coins, root()->getInitCoin());
    leaveAndContinue();
    EXPECT_EQ(hero()->coinCount(), coins);

    const float health = hero()->maxHp();
    // The relic adds 2 to the maximum health. If the controller that was left still reacted as
    // well, the gain would be larger than 2.
    run()->addRelicDataByRelicUI(nullptr, Staging::relic(102));
    EXPECT_EQ(hero()->maxHp(), health + 2) << "the first controller must no longer be listening";
}

TEST_F(ControllerTest, BeatingHadesWinsTheRunAndAnnouncesTheEndlessModeOnce) {
    for (bool isFirstWin : {true, false}) {
        // The walk completes nodes on the record without the controller's windows; the result is
        // read after the finished chapter has been left and continued. The second round expects no
        // popup after the success window.
        walk(Staging::startRun(*driver, Hades)->chapterData, 999);
        leaveAndContinue();
        EXPECT_EQ(run()->battleResult(), Result::Success);
        driver->waitForWindow("BattleSuccessResultUI")->closeUI();
        if (isFirstWin)
            driver->waitForWindow<PopupUI>()->closeUI();
        waitUntil([] { return game()->isInEducationState(); });
    }
}

TEST_F(ControllerTest, AMapThatRunsOutBeforeItsEndIsALoss) {
    ChapterData* chapter = Staging::startRun(*driver, Endless)->chapterData;
    // The rules are swapped after the start, so the map already built can still be walked. The
    // next one has no trips to draw from, which ends the road with the expected error.
    redefine<ChapterConfig_Endless>(Endless, R"({"type": "Endless"})");
    walk(chapter, 999);
    EXPECT_TRUE(takeError("nothing to fill"));
    leaveAndContinue();
    EXPECT_EQ(run()->battleResult(), Result::Fail);
    EXPECT_FALSE(chapter->isComplete());
}

TEST_F(ControllerTest, AutoPlayGetsThroughEveryKindOfTripAndLeavesNoWindowBehind) {
    Staging::startRun(*driver, Normal);
    step();
    // The baseline is taken after a step, with the map showing. Each kind must bring the count
    // back to this number.
    const int windows = countOf(UIManager::Instance()->uiList);
    for (const std::string kind : {
// The macro turns each entry of the list into a string, so a kind added to TripKinds.def is tried
// here as well.
#define TRIP_KIND(Name) #Name,
#include "runs/TripKinds.def"
         }) {
        if (kind == TripConfig::BattleType)
            continue;
        SCOPED_TRACE(kind);
        // Three equal pieces are dealt anew for each kind, since an earlier trip may have used
        // them up.
        hero()->cardDataList = {Staging::piece(Sword), Staging::piece(Sword), Staging::piece(Sword)};
        const auto trip = visit(kind, R"({"adventure": [1]})");
        game()->setAuto(true);
        waitUntil([] { return run()->isSelectTripState(); }, 60);
        game()->setAuto(false);
        wait(3);
        EXPECT_TRUE(trip->isComplete());
        EXPECT_EQ(countOf(UIManager::Instance()->uiList), windows);
    }
}

TEST_F(ControllerTest, ATripWithNothingToOfferCompletesItsNodeOnce) {
    Staging::startRun(*driver, Normal);
    hero()->cardDataList.clear();
    int completions = 0;
    // Counts completions as they are announced. The exchange below reads the count and sets it
    // back to 0, so a node that completed twice shows up as 2 under its own kind.
    run()->chapterData->onTripDataCompleteAction.add(run(), [&completions] { ++completions; });
    for (const char* kind : {"Sell", "Merge", "Evolve", "Adventure"}) {
        visit(kind);
        waitForMap();
        EXPECT_EQ(std::exchange(completions, 0), 1) << kind;
    }
}

TEST_F(ControllerTest, EachDeletionCostsMoreAndAnOpenQuestionClosesWithItsTrip) {
    Staging::startRun(*driver, Normal);
    hero()->cardDataList = {Staging::piece(Sword), Staging::piece(Sword), Staging::piece(Bow), Staging::piece(Bow)};
    hero()->setValue(UnitParameterType::Coin, 140);
    visit("Delete");
    for (int i = 0; i < 3; ++i) {
        auto* question = choose<CardDeleteConfirmUI>(hero()->cardDataList[0]);
        question->onClickConfirmAction(hero()->cardDataList[0]);
        question->closeUI();
    }
    // Three deletions were confirmed but two took effect: four pieces became two, and 140 coins
    // became 90. The refused one neither removed a piece nor took coins.
    EXPECT_EQ(std::pair(countOf(hero()->cardDataList), hero()->coinCount()), std::pair(2, 90));
    EXPECT_TRUE(run()->chapterData->hasCostCoin);

    // This question is left unanswered while the selection window beneath it is closed. Ending the
    // trip has to take the question away too.
    choose<CardDeleteConfirmUI>(hero()->cardDataList[0]);
    driver->waitForWindow<CardDataSelectUI>()->closeUI();
    waitForMap();
    EXPECT_EQ(UIManager::Instance()->GetUI<CardDeleteConfirmUI>(), nullptr);
}

TEST_F(ControllerTest, MergingTheLastSetAndSellingTheLastPieceEndTheirTrips) {
    Staging::startRun(*driver, Normal);
    hero()->cardDataList = {Staging::piece(Sword), Staging::piece(Sword), Staging::piece(Sword)};
    visit("Merge");
    // Three Swords of level 1 become one of level 2. No set is left after that, so the trip has to
    // end without another click.
    choose<ShowCardCostInfoUI>(hero()->cardDataList[0])->onClickConfirmBtnAction();
    waitForMap();
    ASSERT_EQ(countOf(hero()->cardDataList), 1);
    CardData* merged = hero()->cardDataList[0];
    EXPECT_EQ(merged->level(), 2);

    const int coins = hero()->coinCount();
    visit("Sell");
    choose<CardDataSellConfirmUI>(merged)->onConfirmAction();
    waitForMap();
    EXPECT_EQ(hero()->coinCount(), coins + 10);
}

TEST_F(ControllerTest, AMergeUsesUpTheChosenPieceAndCountsWhatItHoldsOnce) {
    Staging::startRun(*driver, Normal);
    hero()->addCoin(100);
    hero()->cardDataList.clear();
    for (int i = 0; i < 20; ++i)
        hero()->cardDataList.push_back(Staging::piece(Sword));
    // Held in a Ref because the merge takes the piece out of the hero's list, and it is still
    // compared afterwards.
    const Ref<CardData> chosen = hero()->cardDataList[0];
    chosen->addAtkValue(7);
    chosen->addMarkAffixesData(Staging::mark(1));
    chosen->addAttachCardData(Staging::piece(Bow));

    visit("Merge");
    play("click CardDataSelectUI/CardNode\n click confirmBtn");
    // Three pieces go in and one comes out: 20 - 3 + 1 = 18. The result stands at the back of the
    // list and carries the added attack, mark and attached piece once each.
    ASSERT_EQ(countOf(hero()->cardDataList), 18);
    EXPECT_FALSE(contains(hero()->cardDataList, chosen));
    const CardData* merged = hero()->cardDataList.back();
    EXPECT_EQ(merged->extraAtkValue(), 7);
    EXPECT_EQ(merged->markCount(), 1);
    EXPECT_EQ(countOf(merged->attachCardDataList), 1);
}

TEST_F(ControllerTest, MissionsNeverPromiseTwoRelicsThatDoTheSame) {
    Staging::startRun(*driver, Normal);
    // Asking for 99 makes the trip offer as many missions as it can, which gives a repeated effect
    // the best chance to appear. The check for more than 3 effects keeps the test from passing on
    // a nearly empty list.
    visit("RelicMission", R"({"selectCount": 99})");
    game()->setAuto(true);
    waitUntil([] { return run()->isSelectTripState(); }, 120);
    std::set<std::string> effects;
    for (const RelicMissionData* mission : run()->chapterData->relicMissionDataList)
        EXPECT_TRUE(effects.insert(mission->relicData()->config->eftType).second);
    EXPECT_GT(countOf(effects), 3);
}

TEST_F(ControllerTest, ARunLeftInsideATripKeepsThatNodeOpen) {
    Staging::startRun(*driver, Normal);
    const auto shop = visit("Shop");
    leaveAndContinue();
    step(2);
    EXPECT_TRUE(shop->isUnLock());
    EXPECT_EQ(Driver::window("CardShopUI"), nullptr);
}

TEST_F(ControllerTest, AChosenRelicFliesToItsPlaceOnTheEndlessMap) {
    Staging::startRun(*driver, Hades);
    visit("Relic");
    const auto cell = driver->waitForWindow<SelectRelicUI>()->selectCardNodes.at(0);
    RelicData* relic = as<RelicData>(cell->data);
    // The relic's pieces are set before the click, because taking it is what hands them out. Two
    // ids account for the two extra pieces expected at the end.
    relic->config->cards = {Sword, Bow};
    const int pieces = countOf(hero()->cardDataList);
    wait(1);
    driver->click(cell->node);

    const CardNode* tile = as<EndlessBattleObject>(run())->mapUI->getRelicNodeByRelicData(relic);
    ASSERT_NE(tile, nullptr);
    // The tile already exists on the map but stays invisible while the relic is in flight. It
    // shows once the run is back to choosing a trip.
    EXPECT_EQ(tile->canvasGroup->alpha, 0);
    waitForMap();
    EXPECT_EQ(tile->canvasGroup->alpha, 1);
    EXPECT_EQ(countOf(hero()->cardDataList), pieces + 2);
}
