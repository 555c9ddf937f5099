/*
 * Puts small sets of controls over the running game and moves between them with stick, buttons,
 * triggers and mouse. Clicks are noted by control name, while the current selection is read from
 * the game's own navigation object. Stick and trigger values stay as set until they are changed,
 * so a test that wants a fresh move has to centre the stick first.
 */
#include "engine/draw/Canvas.h"
#include "engine/scene/Template.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "support/GameTest.h"
#include "ui/CustomNavigationObject.h"
#include "ui/CustomUIDragObject.h"

using testing::ElementsAre;

/// Controls on a blocker over the whole game, which note their names when clicked.
class NavigationTest : public GameTest {
protected:
    // Builds the controls on a new blocker in the debug canvas, starts them, hooks up their clicks
    // and lets 0.2 seconds pass before the test goes on. A second call puts another blocker over
    // the first.
    Node* put(const std::string& controls) {
        Node* layer = GameCtrl::instance->getCanvas(UICanvasType::Debug)->node;
        Node* root = Template::fromText("<blocker>" + controls + "</blocker>")->instantiate(layer);
        CustomUIComponent::startAll(root);
        for (CustomUIDragObject* control : root->getComponentsInChildren<CustomUIDragObject>())
            control->onClickAction.add(unowned([this, name = control->node->name] { clicked.push_back(name); }));
        wait(0.2f);
        return root;
    }

    static std::string selected() {
        // Gives an empty name when nothing is selected, so a failed check shows that instead of
        // reading through null.
        const CustomUIDragObject* selection = EducationNode::Instance()->navigationObject->currentSelection();
        return selection ? selection->node->name : "";
    }

    // Leaves the stick tilted on return; tilt({0, 0}) lets it go.
    void tilt(Vec2 stick, int frames = 2) {
        driver->gamepad().setAxis(PadAxis::LeftX, stick.x);
        driver->gamepad().setAxis(PadAxis::LeftY, stick.y);
        step(frames);
    }

    std::vector<std::string> clicked;
};

TEST_F(NavigationTest, TheStickMovesAlongItsStrongerAxisOnceItIsTiltedEnough) {
    put(R"(<hotspot name="middle"/><hotspot name="right" pos="400 0"/><hotspot name="left" pos="-400 0"/>
           <hotspot name="down" pos="0 -400"/>)");
    // 0.19 is too little and 0.21 enough. At 0.5 on both axes the horizontal one wins, -0.55 beats
    // 0.5, and -0.6 beats 0.3. Nothing lies above the middle, so a full tilt upwards stays there.
    const std::vector<std::pair<Vec2, std::string>> cases{{{0.19f, 0}, "middle"},  {{0.21f, 0}, "right"},
                                                          {{0.5f, 0.5f}, "right"}, {{-0.55f, 0.5f}, "left"},
                                                          {{0.3f, -0.6f}, "down"}, {{0, 1}, "middle"}};
    driver->pad("Y");
    for (const auto& [stick, expected] : cases) {
        // Back to the middle of the screen, so that a case does not start from where the last one
        // ended.
        Devices::setPointerPosition(Screen::size() / 2.f);
        tilt(stick);
        // Centring the stick makes the next tilt a new move and not a repeat of a held one.
        tilt({0, 0});
        EXPECT_EQ(selected(), expected) << stick.x << ", " << stick.y;
    }
}

TEST_F(NavigationTest, AHeldStickRepeatsEveryQuarterSecond) {
    // The middle of the seven is at4, so the first move lands on at5. At 0.15 seconds it has not
    // moved on, and by 0.3 the quarter second has passed and at6 is selected.
    put(R"(<row spacing="100"><hotspot name="at$n" repeat="7"/></row>)");
    tilt({1, 0});
    EXPECT_EQ(selected(), "at5");
    wait(0.15f);
    EXPECT_EQ(selected(), "at5");
    wait(0.15f);
    EXPECT_EQ(selected(), "at6");
}

TEST_F(NavigationTest, AControlIsReachedWhateverItsPivotAndWhateverItLiesIn) {
    put(R"(<hotspot name="card" size="800"><hotspot name="corner" anchor="top-right"/></hotspot>)");
    play("pad Right\npad A\npad Left\npad A");
    EXPECT_THAT(clicked, ElementsAre("corner", "card"));
}

TEST_F(NavigationTest, AButtonGoesToItsOwnControlThenTheSelectionThenAnyCode) {
    put(R"(<hotspot name="middle"/><hotspot name="back" pad="B" pos="400 0"/><hotspot name="any" pad="AnyCode" pos="-400 0"/>)");
    // B clicks the control that asks for it, A has no such control and clicks the selection, and X
    // falls to the one that takes AnyCode.
    play("pad B\npad Right\npad A\npad X");
    EXPECT_THAT(clicked, ElementsAre("back", "middle", "any"));
}

TEST_F(NavigationTest, AMoveAndAButtonInOneFrameBothCount) {
    put(R"(<hotspot name="middle"/><hotspot name="right" pos="400 0"/><hotspot name="back" pad="B" pos="0 400"/>)");
    // Not stepped here, so the press reaches the game in the same frame as the tilt below.
    driver->gamepad().setButton(PadButton::East, true);
    tilt({1, 0});
    EXPECT_EQ(selected(), "right");
    EXPECT_THAT(clicked, ElementsAre("back"));
}

TEST_F(NavigationTest, ABlockerConfinesThePad) {
    put(R"(<hotspot name="behind" pos="400 0"/><hotspot name="backBehind" pad="B" pos="0 400"/>)");
    put(R"(<hotspot name="front" pos="-900 0"/>)");
    // Two moves to the right and the B button would find controls on the lower blocker, but only
    // the upper one may answer.
    play("pad Right\npad Right\npad B\npad A");
    EXPECT_THAT(clicked, ElementsAre("front"));
}

TEST_F(NavigationTest, HintsAndTheDrawnPointerComeWithThePadAndGoWithTheMouse) {
    const Node* hint = put(R"(<padhint name="hint" pad="A"/>)")->find("hint");
    const auto showsPad = [hint] {
        return hint->activeSelf() && !Targets::find("virtualMouse").empty() && !Devices::cursorVisible();
    };
    // The keyboard must not bring up the pad hint, the pad button after it must, and the mouse
    // click takes it away again.
    driver->key("w");
    EXPECT_FALSE(hint->activeSelf());
    driver->pad("Y");
    EXPECT_TRUE(showsPad());
    driver->clickAt({10, 10});
    EXPECT_FALSE(hint->activeSelf());
    EXPECT_TRUE(Targets::find("virtualMouse").empty());
    EXPECT_TRUE(Devices::cursorVisible());
}

TEST_F(NavigationTest, TheTriggersScrollWhatTheStickCannotSee) {
    put(R"(<scroll size="600 500"><hotspot name="row$n" repeat="12" size="500 200"/></scroll>)");
    // Twelve rows of 200 need at least 2400 units of height and the view shows 500. The trigger
    // scrolls for two seconds, after which three moves down are enough to reach the last row.
    driver->gamepad().setAxis(PadAxis::RightTrigger, 1);
    wait(2);
    play("pad Down\npad Down\npad Down\npad A");
    EXPECT_THAT(clicked, ElementsAre("row12"));
}
