/*
 * Drives a running game through its test driver to check what is kept and what is dropped when it
 * goes back to the loading scene, and how that differs from a full relaunch. The restart tests act
 * on the live game, reload it, then fetch its objects anew, since those from before the reload may
 * be gone. Others check auto play, pooled tiles, stacked effects and two services that need only
 * the engine fixture.
 */
#include "data/NTPManager.h"
#include "engine/draw/Canvas.h"
#include "engine/io/Json.h"
#include "playtest/Staging.h"
#include "progression/GuideDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/TripData.h"
#include "screens/widgets/CardNode.h"
#include "services/StatManager.h"
#include "support/GameTest.h"
#include "ui/BaseStackNode.h"
#include "ui/IAutoAct.h"

class GameRootTest : public GameTest {
protected:
    using State = EducationNode::EducationState;

    // Counts its calls, so a test can tell which of several registered participants was given the
    // turn.
    struct Participant : Object, IAutoAct {
        int acts = 0;
        void tryTriggerAuto() override { ++acts; }
    };

    static EducationNode& game() { return *EducationNode::Instance(); }
    static Node* layer() { return GameCtrl::instance->getCanvas(UICanvasType::Main)->node; }

    // The reload begins inside the popup's own click callback, as it does for a player. It returns
    // only once loading has finished, so callers may use game() straight away.
    void restartFromAPopup() {
        UIManager::askToConfirm("提示", "提示", whileAlive(GameCtrl::instance, &GameCtrl::loadLoadingScene));
        driver->click("确认");
        driver->waitUntilLoaded();
    }
};

TEST_F(GameRootTest, TwentyRestartsLeaveNothingBehindAndNeverEndTheNarration) {
    // One restart comes before the count, so that objects made once by a first restart belong to
    // the baseline and not to the leak.
    restartFromAPopup();
    step(10);
    const auto objects = Object::liveCount();
    for (int restart = 0; restart < 20; ++restart)
        restartFromAPopup();
    step(10);
    EXPECT_EQ(game().educationState(), State::NpcGuide);
    EXPECT_FALSE(game().mainData->guideDataRoot()->hasShowGuide);
    EXPECT_LE(Object::liveCount(), objects);
}

TEST_F(GameRootTest, ARestartInAFightKeepsTheRun) {
    Staging::startFight(*driver);
    // The id is copied because the run is looked up again in the reloaded data afterwards.
    const int chapter = game().chapterData->id;
    restartFromAPopup();
    EXPECT_EQ(game().educationState(), State::Education);
    EXPECT_TRUE(game().mainData->chapterDataRoot()->datas.get(chapter)->isStay);
}

TEST_F(GameRootTest, AFightCutShortByARestartLeavesNothingBehind) {
    // Only a new launch forgets the templates that a fight loaded.
    const auto objectsLeft = [this] {
        relaunch();
        driver->shutDown();
        return Object::liveCount();
    };
    // Marked before the baseline, so that both measurements are taken with the guide already
    // shown.
    game().mainData->hasShowGuide();
    const auto before = objectsLeft();
    relaunch();
    Staging::startFight(*driver);
    restartFromAPopup();
    EXPECT_LE(objectsLeft(), before);
}

TEST_F(GameRootTest, ARestartAtAStopDoesNotCompleteIt) {
    for (const int stop : {Staging::Shop, Staging::Campfire, Staging::Adventure, Staging::Upgrade, Staging::Altar}) {
        // The Ref keeps the trip alive across the reload, so it can still be asked whether it was
        // completed.
        const Ref<TripData> trip = Staging::visitStop(*driver, stop)->enterTripData;
        wait(0.5f);
        const Ref<ChapterData> chapter = game().chapterData;
        const std::string before = Json::write(chapter->toCache());
        // The checks follow at once, before loading ends, because tearing down the stop's window
        // must not count as finishing the stop.
        GameCtrl::instance->loadLoadingScene();
        EXPECT_FALSE(trip->isComplete()) << "stop " << stop;
        EXPECT_EQ(Json::write(chapter->toCache()), before) << "stop " << stop;
        driver->waitUntilLoaded();
    }
}

TEST_F(GameRootTest, AQuitWritesWhatWasMarkedInItsLastFrameButARestartDoesNot) {
    game().mainData->hasShowGuide();
    // No frame passes between the mark and the reload, so nothing has been written yet. The
    // restart drops the mark, whereas the relaunch further down writes it while quitting.
    GameCtrl::instance->loadLoadingScene();
    relaunch();
    EXPECT_FALSE(game().mainData->guideDataRoot()->hasShowGuide);

    game().mainData->hasShowGuide();
    relaunch();
    EXPECT_TRUE(game().mainData->guideDataRoot()->hasShowGuide);
}

TEST_F(GameRootTest, AQuitDuringTheNarrationDoesNotCountAsHearingIt) {
    driver->waitForWindow("NpcGuideUI");
    relaunch();
    EXPECT_FALSE(game().mainData->guideDataRoot()->hasShowGuide);
}

TEST_F(GameRootTest, AutoPlayMayConfirmARestart) {
    // A Handle compares equal to null once its object is gone, which proves that the restart
    // happened although nothing here clicks the button.
    const Handle<EducationNode> before = &game();
    GameCtrl::instance->setUpdateCount("test", 2);
    game().setAuto(true);
    UIManager::askToConfirm("提示", "提示", whileAlive(GameCtrl::instance, &GameCtrl::loadLoadingScene));
    wait(0.7f);
    driver->waitUntilLoaded();
    EXPECT_EQ(before, nullptr);
}

TEST_F(GameRootTest, ANewRunAsksBeforeItEndsTheOneInProgress) {
    Staging::startRun(*driver);
    ChapterData* chapter = game().chapterData;
    game().tryEnterEducation();
    int entered = 0;
    // The check at the top of the second turn shows that cancelling did not enter the battle. Only
    // the confirmed request raises the count to 1.
    for (const char* answer : {"取消", "确认"}) {
        EXPECT_EQ(entered, 0);
        game().tryEnterBattle(chapter, unowned([&entered] { ++entered; }));
        play(std::string("click PopupUI/") + answer + "\ngone PopupUI");
    }
    EXPECT_EQ(entered, 1);
    EXPECT_EQ(game().educationState(), State::Battle);
}

TEST_F(GameRootTest, OnlyTheNewestParticipantActsEveryTwoScaledSeconds) {
    const auto fight = create<Participant>();
    const auto choice = create<Participant>();
    game().addAuto(fight);
    game().addAuto(choice);
    wait(3);
    EXPECT_EQ(choice->acts, 0);

    game().setAuto(true);
    game().setTimeScale("test", 1);
    // The expected counts work out at a scale of 2: 2.5 seconds are 5 scaled ones, with acts at 2
    // and 4. Removing the newest participant starts a new count, as 0.9 seconds (1.8 scaled) bring
    // the other no turn and 1.1 seconds (2.2 scaled) bring it one.
    wait(2.5f);
    game().removeAuto(choice);
    wait(0.9f);
    EXPECT_EQ(choice->acts, 2);
    EXPECT_EQ(fight->acts, 0);
    wait(0.2f);
    EXPECT_EQ(fight->acts, 1);

    game().removeAuto(fight);
    // However negative the modifier, the scale stops at a floor of 0.01, so game time keeps moving
    // forward.
    game().setTimeScale("test", -5);
    EXPECT_EQ(game().timeScale(), 0.01f);
}

TEST_F(GameRootTest, ATileComesBackFromThePoolAsGoodAsNew) {
    CardNode* tile = game().popCardNode(layer());
    tile->node->setAnchors({0, 1}, {0, 1});
    tile->node->setSize({10, 10});
    tile->node->setAngle(30);
    game().pushCardNode(tile);

    // It must be the very same tile, or the bounds below would say nothing about resetting a used
    // one. A fresh tile is 256 square around its centre, hence -128 to 128.
    ASSERT_EQ(game().popCardNode(layer()), tile);
    EXPECT_EQ(tile->node->worldBounds(), (Rect{-128, -128, 256, 256}));
}

TEST_F(GameRootTest, AnEffectMayEndAllOthersAsItStops) {
    int stops = 0;
    for (int count = 0; count < 3; ++count) {
        BaseStackNode* effect = game().addStackNode(game().criticalRemindNode(), layer(), {});
        // Clearing from inside a stop callback re-enters the stack while it is ending an effect.
        // Three effects must still give exactly three stops, with none skipped or stopped twice.
        effect->stopAction = unowned([&stops] {
            ++stops;
            game().clearStackNode();
        });
    }
    wait(5);
    EXPECT_EQ(stops, 3);
}

using ServicesTest = EngineTest;

TEST_F(ServicesTest, StatisticsCarryTheirNumbersAsTexts) {
    struct Sink : StatObjectImp {
        Dictionary events;
        void sendMessage(const std::string& key, const Dictionary& parameters) override { events[key] = parameters; }
    };
    auto sink = std::make_unique<Sink>();
    // Copying a Dictionary shares its entries, so events recorded after the sink has been moved
    // away are still visible here.
    const Dictionary events = sink->events;
    StatManager::Instance()->setSink(std::move(sink));
    StatManager::Instance()->enterBattle(3, 5);
    EXPECT_EQ(events.at("enterBattle").dictionary(), (Dictionary{{"id", "3"}, {"count", "5"}}));
}

TEST_F(ServicesTest, TheClockCutsTheFractionOff) {
    // The clock stands at 1000.999 seconds. Rounding would give 1001, so the expected 1000 proves
    // truncation.
    NTPManager::Instance()->deviceClock = [] { return NTPManager::TimePoint(std::chrono::milliseconds(1'000'999)); };
    EXPECT_EQ(NTPManager::Instance()->time(), 1000);
    EXPECT_DOUBLE_EQ(NTPManager::Instance()->doubleTime(), 1000.999);
}
