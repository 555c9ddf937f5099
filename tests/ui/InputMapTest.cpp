/*
 * Feeds a software pad and injected keys to the input actions and checks which of them start, and
 * in which frame. Input that is set takes effect with the next step, so a test sets it, steps and
 * then reads the actions. The fixture notes the names of started actions in their order, which
 * most checks compare.
 */
#include "support/GameTest.h"
#include "ui/CustomInputActions.h"

using testing::ElementsAre;

class InputMapTest : public EngineTest {
protected:
    void SetUp() override {
        EngineTest::SetUp();
        show("<node><UIInputModule/></node>");
        input = create<CustomInputActions>();
        input->Enable();
        for (InputAction* action : input->Player->actions)
            action->started.add(action, [this, action] { started.push_back(action->name); });
    }
    void TearDown() override {
        // The actions are let go while the driver still exists, since the base TearDown destroys
        // it.
        input = nullptr;
        EngineTest::TearDown();
    }

    Ref<CustomInputActions> input;
    std::vector<std::string> started;
};

TEST_F(InputMapTest, OneFaceButtonFiresTheOneActionPrintedOnIt) {
    // The names stand in the order south, east, west, north. On the Switch pad A and B, and X and
    // Y, trade places.
    const std::vector<std::pair<PadKind, std::vector<std::string>>> southEastWestNorth{
        {PadKind::Xbox, {"A", "B", "X", "Y"}},
        {PadKind::SwitchPro, {"B", "A", "Y", "X"}},
        {PadKind::Other, {"A", "B", "X", "Y"}}};
    // The loop writes to the last pad in the device list, so one has to be there before it begins.
    auto& pad = driver->gamepad();
    step();
    for (const auto& [kind, expected] : southEastWestNorth) {
        // A software pad cannot say what it is.
        const_cast<Gamepad&>(Devices::gamepads().back()).kind = kind;
        started.clear();
        for (PadButton button : {PadButton::South, PadButton::East, PadButton::West, PadButton::North}) {
            // The release gets a frame of its own, so the button is up again before its turn on
            // the next kind of pad.
            for (bool down : {true, false}) {
                pad.setButton(button, down);
                step();
            }
        }
        EXPECT_EQ(started, expected);
    }
}

TEST_F(InputMapTest, AButtonAlreadyHeldCountsOnlyOnceItIsPressedAgainButAStickAtOnce) {
    const auto hold = [this](bool down) {
        driver->gamepad().setButton(PadButton::South, down);
        step();
    };
    // Stick and button go down while the actions are off, so both are already held when they come
    // on.
    input->Disable();
    driver->gamepad().setAxis(PadAxis::LeftX, 1);
    hold(true);
    input->Enable();
    step(2);
    EXPECT_THAT(started, ElementsAre("Move"));
    EXPECT_FALSE(input->A->isPressed());
    hold(false);
    // The press was never counted, so letting go must not count as a release either.
    EXPECT_FALSE(input->A->wasReleasedThisFrame());
    hold(true);
    EXPECT_THAT(started, ElementsAre("Move", "A"));
}

TEST_F(InputMapTest, ATriggerIsPressedForOneFrameFromATenthOfItsTravel) {
    const auto pull = [this](float travel) {
        driver->gamepad().setAxis(PadAxis::LeftTrigger, travel);
        step();
        return std::tuple(input->LT->wasPressedThisFrame(), input->LT->isPressed(), input->LT->wasReleasedThisFrame());
    };
    // A travel of 0.08 is below the threshold and 0.12 above it. At 0.9 the trigger is still held
    // but no longer newly pressed, and at 0 it reports its release.
    EXPECT_EQ(pull(0.08f), std::tuple(false, false, false));
    EXPECT_EQ(pull(0.12f), std::tuple(true, true, false));
    EXPECT_EQ(pull(0.9f), std::tuple(false, true, false));
    EXPECT_EQ(pull(0), std::tuple(false, false, true));
}

TEST_F(InputMapTest, KeysMakeDirectionsAndATapWithinOneFrameCounts) {
    InputInjector::key(Devices::keyCode("w"), true);
    InputInjector::key(Devices::keyCode("left"), true);
    // Down and up both arrive before the step, so the key is already up when the frame runs, yet
    // KeyCodeO has to start.
    InputInjector::key(Devices::keyCode("o"), true);
    InputInjector::key(Devices::keyCode("o"), false);
    step();
    EXPECT_EQ(input->Move->readVector(), Vec2(0, 1));
    EXPECT_EQ(input->Look->readVector(), Vec2(-1, 0));
    EXPECT_THAT(started, ElementsAre("Move", "Look", "KeyCodeO"));
    EXPECT_THROW(input->FindAction("None", true), std::out_of_range);
}
