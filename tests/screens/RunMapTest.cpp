/*
 * These tests check the maps of a run: which stops are open, where the hero stands, how lines join
 * stops, and what the progress bar and relic column show. A run is begun with a chosen chapter,
 * then moved forward by completing trips in the data without playing them. After each move the
 * helpers compare map nodes with the trip data. Positions are read after a settling wait, because
 * the map animates. The run is looked up anew at each use, which keeps the helpers valid after a
 * relaunch.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/figure/Figure.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/LayoutGroup.h"
#include "pieces/CardData.h"
#include "playtest/Staging.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterData_Hades.h"
#include "runs/EndlessBattleObject.h"
#include "runs/TripBaseObject.h"
#include "runs/TripData.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/dormant/BattleMapUI.h"
#include "screens/maps/EndlessBattleMapUI.h"
#include "screens/maps/EndlessMapTripGroupNode.h"
#include "screens/maps/HadesProgressProgressNode.h"
#include "screens/maps/MapRelicColumn.h"
#include "support/GameTest.h"
#include "units/AbilityUnitActiveData.h"

namespace {

class RunMapTest : public GameTest {
protected:
    static constexpr int Normal = 1, Lanes = 2, Endless = 4;
    /// Long enough for the map to fade, scroll and seat the hero, also into a new region.
    static constexpr float SettleSeconds = 1.6f;

    static BattleObject* run() { return EducationNode::Instance()->battleObject; }
    static ChapterData* chapter() { return run()->chapterData; }
    // Needs a run whose object is an EndlessBattleObject. The test of the normal and lanes maps
    // finds its window by name instead.
    static EndlessBattleMapUI* regionMap() { return as<EndlessBattleObject>(run())->mapUI; }

    void begin(int chapterId = Staging::FirstRoadChapter) {
        Staging::startRun(*driver, chapterId);
        wait(SettleSeconds);
    }

    // Keeps the order of the layers, so the first entry is an open trip of the earliest layer that
    // has one.
    static TripLayer openTrips() {
        TripLayer open;
        for (const TripLayer& layer : chapter()->tripDataList)
            appendAll(open, filtered(layer, [](const TripData* trip) { return trip->isUnLock(); }));
        return open;
    }

    /// Comes back to the map from a side stop, with the first open trip done unplayed.
    void passATrip() {
        Staging::visitStop(*driver, Staging::Campfire);
        // The trip is completed while the side stop is still active; failing that stop afterwards
        // brings the map back. Without the stop there would be no return to the map to test.
        run()->tryCompleteTripData(openTrips().at(0));
        run()->currentTripObject->failAction();
        wait(SettleSeconds);
    }

    static void expectLinesJoin(const MapStop& stop) {
        EXPECT_EQ(stop.nextNodeLines.size(), stop.tripData->nextTripDataList.size());
        for (const auto& [next, line] : stop.nextNodeLines) {
            const Vec2 end = line->toLocal(next->lineRootTr->position());
            EXPECT_NEAR(glm::length(Vec2(line->toLocal(stop.lineRootTr->position()))), 0, 1);
            EXPECT_NEAR(glm::distance(end, Vec2(line->size().x, 0)), 0, 1);
        }
    }

    static void expectOpenStopsWithinReach() {
        for (TripData* trip : openTrips()) {
            const EndlessBattleTripNode* stop = regionMap()->findTripNodeByData(trip);
            // A failed assertion leaves this helper but not the calling test, which would go on to
            // its next step.
            ASSERT_TRUE(stop);
            EXPECT_TRUE(stop->checkIsTopUI()) << trip->selectName();
            expectLinesJoin(*stop);
        }
    }

    /// Which look of each cell of that class shows.
    static std::vector<std::string> looksOf(const std::string& cellClass) {
        // A cell adds a name for each active child ending in "Obj". A cell showing two looks at
        // once would therefore make the list too long and fail the comparison.
        std::vector<std::string> looks;
        for (const Node* cell : Targets::find(cellClass))
            for (const Node* child : cell->children())
                if (child->activeSelf() && child->name.ends_with("Obj"))
                    looks.push_back(child->name);
        return looks;
    }
};

TEST_F(RunMapTest, TheLongestRegionOpensWithItsBossInFullView) {
    // From the second run on, a gift comes before the first fight.
    EducationData::Instance()->chapterDataRoot()->enterBattleCount = 5;
    begin();
    // The boss is the first trip of the last layer. Its name label reaches further than the stop
    // itself, so the label's right edge is what gets compared.
    const MapStop* boss = regionMap()->findTripNodeByData(chapter()->tripDataList.back().front());
    EXPECT_LE(boss->nameLabel->node->worldBounds().max().x, regionMap()->node->worldBounds().max().x);
}

TEST_F(RunMapTest, EveryFloorOfARunShowsItsOpenStopsAndTheHeroOnTheLastOneDone) {
    begin();
    // Walks the run until the first open trip is the final one. It relies on every pass completing
    // a trip and so opening a later one.
    while (!chapter()->isFinalTrip(openTrips().at(0))) {
        passATrip();
        SCOPED_TRACE(testing::Message() << "floor " << as<ChapterData_Endless>(chapter())->level());
        expectOpenStopsWithinReach();
        const Node* done = regionMap()->findTripNodeByData(run()->currentTripData())->node;
        // The hero's panel must stand on the stop just completed, not on one of those now open.
        EXPECT_NEAR(glm::distance(regionMap()->horizontal.saPanel->position(), done->position()), 0, 0.1f);
    }
}

TEST_F(RunMapTest, TheHeroAndTheLinesStayWithTheirStopsWhenTheWindowChangesShape) {
    begin();
    passATrip();
    // The shape changes after the hero and lines have been placed, so both have to be laid out
    // again. The window is still wider than tall, hence the horizontal layout below.
    Screen::setResolution(1200, 1000, false);
    step(2);
    const EndlessBattleTripNode* done = regionMap()->findTripNodeByData(run()->currentTripData());
    EXPECT_NEAR(glm::distance(regionMap()->horizontal.saPanel->position(), done->node->position()), 0, 0.1f);
    expectLinesJoin(*done);
}

TEST_F(RunMapTest, TheBagAsksToBeThinnedFromThreePiecesMoreThanCellsButNotInAFight) {
    constexpr auto Reminder = "打开背包，删除多余棋子";
    begin();
    AbilityUnitActiveData* hero = run()->heroActiveData();
    // Fills up to two pieces above the active cells. With 12 cells, 14 pieces stay quiet and the
    // 15th brings the reminder; taking one away hides it again.
    while (countOf(hero->cardDataList) < chapter()->activeLatticeCount() + 2)
        hero->addCard(Staging::piece(1));
    wait(1);
    EXPECT_FALSE(Targets::shows(Reminder));
    hero->addCard(Staging::piece(1));
    wait(1);
    EXPECT_TRUE(Targets::shows(Reminder));
    hero->removeCard(hero->cardDataList.back().get(), true);
    wait(1);
    EXPECT_FALSE(Targets::shows(Reminder));

    // Back to three above, so that the fight is the one reason left for the reminder to be absent.
    hero->addCard(Staging::piece(1));
    Staging::startFight(*driver);
    wait(1);
    EXPECT_FALSE(Targets::shows(Reminder));
}

TEST_F(RunMapTest, AClosedStopDescribesItselfButCannotBeEntered) {
    begin();
    // A trip that follows an open one is still locked. Clicking it shows its description and
    // leaves the run waiting for a choice.
    EndlessBattleTripNode* closed = regionMap()->findTripNodeByData(openTrips().at(0)->nextTripDataList.at(0));
    driver->click(closed->node);
    wait(1);
    EXPECT_TRUE(run()->isSelectTripState());
    EXPECT_TRUE(Targets::shows(closed->tripData->selectDesc()));

    // Held from before the click, to compare with the trip that was entered. Entering also has to
    // take down the other stop's description.
    const Ref<TripData> open = openTrips().at(0);
    driver->click(regionMap()->findTripNodeByData(open)->node);
    wait(1);
    EXPECT_EQ(run()->enterTripData, open);
    EXPECT_FALSE(Targets::shows(closed->tripData->selectDesc()));
}

TEST_F(RunMapTest, TheBarFollowsRegionsAndLayers) {
    using testing::ElementsAre;
    begin();
    EXPECT_THAT(looksOf("HadesProgressCellNode"), ElementsAre("stayObj", "lockObj", "lockObj", "finalObj"));
    // Passes trips until the second region is reached, then one more. That completes the first
    // layer there and makes the second one current.
    while (as<ChapterData_Hades>(chapter())->currentProgress() < 2)
        passATrip();
    passATrip();

    EXPECT_THAT(looksOf("HadesProgressCellNode"), ElementsAre("completeObj", "stayObj", "lockObj", "finalObj"));
    // One bead stands for each layer of the region. They start as locked, then the first, second
    // and last are overwritten with what should show.
    std::vector<std::string> beads(chapter()->tripDataList.size(), "lockObj");
    beads[0] = "completeObj";
    beads[1] = "currentObj";
    beads.back() = "bossObj";
    EXPECT_EQ(looksOf("HadesStayCellNode"), beads);
}

TEST_F(RunMapTest, ARunWithoutEndHasNoBarAndFitsAnyNumberOfRelicsInItsColumn) {
    // The run begins in the narrower window, where the column is longer. Widening it afterwards
    // makes the column fit its 30 relics into less room than it was filled for.
    Screen::setResolution(1200, 1000, false);
    begin(Endless);
    EXPECT_THAT(looksOf("HadesProgressCellNode"), testing::IsEmpty());

    for (int i = 0; i < 30; ++i)
        run()->heroActiveData()->addRelicData(
            EducationData::Instance()->relicConfigRoot()->configList.at(i)->getRelicData());
    // The column is shorter in a wider window.
    Screen::setResolution(1920, 1080, false);
    step(2);
    const MapRelicColumn* column = regionMap()->relicColumn;
    const Rect room = Camera::main()->screenRect(column->relicLayoutGroup->node);
    // The run may hold relics of its own, so more than 30 are fine. Fewer would let the loop below
    // pass without testing enough.
    ASSERT_GE(column->relicNodeList.size(), 30u);
    // The centre of each cell must lie in the column; its edges may stick out.
    for (const BattleRelicCellNode* cell : column->relicNodeList)
        EXPECT_TRUE(room.contains(Camera::main()->screenRect(cell->node).center()));
}

TEST_F(RunMapTest, APerkLeavesTheColumnWithItsLastUse) {
    begin();
    const auto kind = create<NpcCapabilityConfig>();
    // Two uses are allowed. After the first the perk keeps its cell, and after the second the cell
    // is gone within a frame.
    kind->triggerCount = 2;
    const Ref<NpcCapabilityData> perk = kind->getCapabilityData();
    regionMap()->relicColumn->addNpcCapabilityObject(perk);
    for (const bool stays : {true, false}) {
        perk->addTriggerCount();
        step();
        EXPECT_EQ(regionMap()->relicColumn->findRelicNode(perk) != nullptr, stays);
    }
}

TEST_F(RunMapTest, QuittingAnywhereContinuesFromTheLastStopDone) {
    // The places are visited in turn within one run, so each round also starts from a run that has
    // been restored before.
    const std::vector<std::pair<std::string, std::function<void()>>> places{
        {"on the map", [] {}},
        {"through the map's button",
         [this] { play("click EndlessBattleMapUI/closeBtn\n click 确认\n wait StartUI2"); }},
        {"in a shop", [this] { Staging::visitStop(*driver, Staging::Shop); }},
        {"in a fight", [this] { Staging::startFight(*driver); }},
        {"in a deal",
         [this] {
             Staging::startFight(*driver);
             play("click BattleUI/rollBtn");
         }},
    };
    // The position is the layer's index, the trip's id, the coins and the number of pieces. Ids
    // and counts are compared instead of pointers, since the relaunch builds new objects.
    const auto position = [] {
        const auto& layers = chapter()->tripDataList;
        const auto isCurrent = [](const TripLayer& layer) { return contains(layer, run()->currentTripData()); };
        return std::tuple(std::ranges::find_if(layers, isCurrent) - layers.begin(), run()->currentTripData()->id,
                          run()->heroActiveData()->coinCount(), run()->heroActiveData()->cardDataList.size());
    };
    begin();
    for (const auto& [place, goThere] : places) {
        SCOPED_TRACE(place);
        passATrip();
        // Taken before going anywhere. What happens at the place must be dropped on return, so a
        // shop or a half-done deal can't alter the result.
        const auto before = position();
        goThere();
        wait(1);
        relaunch();
        play("click continueNormalBtn\n wait EndlessBattleMapUI");
        wait(SettleSeconds);
        EXPECT_EQ(position(), before);
        expectOpenStopsWithinReach();
    }
}

TEST_F(RunMapTest, AFinishedStopStaysOnTheNormalMapAndVanishesFromTheLanesWhicheverCameBefore) {
    // The normal map comes both before and after the lanes, to show that neither leaves its way of
    // treating finished stops behind for the other.
    for (const int chapterId : {Normal, Lanes, Normal}) {
        begin(chapterId);
        // Kept from before the pass, because a completed trip may no longer be in the list of open
        // ones.
        const Ref<TripData> first = openTrips().at(0);
        passATrip();
        const auto* map = as<BattleMapUI>(Driver::window(chapterId == Lanes ? "BattleAlinaMapUI" : "BattleMapUI"));
        for (const MapTripGroupNode* column : map->tripGroupNodeList) {
            for (BattleTripNode* stop : column->tripNodeList) {
                // On the lanes a completed stop goes fully transparent and its outgoing lines are
                // switched off. On the normal map it keeps full alpha. Clicks depend on the trip
                // being open, on both maps.
                const bool vanished = chapterId == Lanes && stop->tripData->isComplete();
                EXPECT_EQ(stop->canvasGroup()->alpha, vanished ? 0 : 1);
                EXPECT_EQ(stop->canvasGroup()->blocksRaycasts, stop->tripData->isUnLock());
                for (const auto& entry : stop->nextNodeLines)
                    EXPECT_EQ(entry.second->activeSelf(), !vanished);
                expectLinesJoin(*stop);
            }
        }
        EXPECT_EQ(map->sa->node->parent(), map->findTripNodeByData(first)->heroSaTr);
        // The hero sits under a stop that may have alpha 0. Being a child of the right node is not
        // enough, so the drawn entries are searched for a visible hero.
        EXPECT_TRUE(std::ranges::any_of(Stage::collect(), [map](const Stage::Entry& entry) {
            return entry.graphic == map->sa && Targets::isVisible(entry);
        }));
        // The run is left before the next one begins, and two frames pass for its windows to go.
        run()->exitBattle(false);
        step(2);
    }
}

class UprightRunMapTest : public RunMapTest {
protected:
    // GoogleTest constructs the fixture before it calls SetUp, so the swapped size is in place by
    // then.
    UprightRunMapTest() { std::swap(options.width, options.height); }
};

TEST_F(UprightRunMapTest, TheMapClimbsAndKeepsItsOpenStopsInView) {
    begin();
    // Asserted, because the walk below would prove nothing about the upright layout if the map lay
    // flat.
    ASSERT_TRUE(regionMap()->isVertical);
    while (as<ChapterData_Hades>(chapter())->currentProgress() < 2) {
        passATrip();
        expectOpenStopsWithinReach();
    }
}

} // namespace
