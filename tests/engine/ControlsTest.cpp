/*
 * Works the widgets through a simulated pointer, as a player would, and checks their values,
 * callbacks and looks. Each test builds its widget from template text, sends clicks, drags or
 * wheel turns at canvas positions and lets time pass where a change is animated. Limits get
 * special care: disabled widgets, and drags and scrolls that run past an end.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "support/GameTest.h"

namespace {

class ControlsTest : public EngineTest {
protected:
    // Lets the tests name places in canvas units, with 0, 0 in the middle, whatever the size of
    // the window.
    static Vec2 screenAt(float x, float y) { return Camera::main()->worldToScreen(Vec2(x, y)); }

    // The content is 2600 high in a view of 600, which leaves 2000 units to scroll.
    ScrollView* showList() {
        Node* root = show(R"(<node size="600"><ScrollView/><Image/><RectMask/>
            <node name="content" anchor="fill-top" size="0 2600"><Image/></node></node>)");
        step();
        return root->getComponent<ScrollView>();
    }
};

TEST_F(ControlsTest, AButtonSwellsUnderThePointerAndActsOnlyWhileItMay) {
    Node* root = show(R"(<node size="400"><CanvasGroup/><Button body="face"/><Image/><node name="face"/></node>)");
    auto* button = root->getComponent<Button>();
    int clicks = 0;
    button->onClick.add(button, [&clicks] { ++clicks; });

    driver->clickAt(screenAt(0, 0));
    wait(0.3f);
    EXPECT_FLOAT_EQ(button->body->localScale().x, button->hoverScale);
    // The button and its group are switched off in turn, never together, so each has to stop a
    // click by itself. The count stays at the one click made before.
    button->setInteractable(false);
    driver->clickAt(screenAt(0, 0));
    button->setInteractable(true);
    root->getComponent<CanvasGroup>()->interactable = false;
    driver->clickAt(screenAt(0, 0));
    EXPECT_EQ(clicks, 1);

    driver->hoverAt(screenAt(900, 0));
    wait(0.3f);
    EXPECT_FLOAT_EQ(button->body->localScale().x, 1);
}

TEST_F(ControlsTest, AToggleReportsClicksButNotQuietChanges) {
    auto* toggle = show(R"(<node><Toggle/><Image/><node name="check"/></node>)")->getComponent<Toggle>();
    std::vector<bool> reported;
    toggle->onValueChanged.add(toggle, [&reported](bool on) { reported.push_back(on); });
    EXPECT_FALSE(toggle->check->activeSelf());
    driver->clickAt(screenAt(0, 0));
    EXPECT_TRUE(toggle->check->activeSelf());
    // Turns the toggle off without a report, so the list still holds just the true from the click.
    toggle->setIsOnWithoutNotify(false);
    EXPECT_EQ(reported, std::vector{true});
}

TEST_F(ControlsTest, ASliderFollowsADragAndStopsAtItsEnd) {
    auto* slider =
        show(R"(<node size="800 100"><Slider/><Image/><node name="handle"/></node>)")->getComponent<Slider>();
    // The slider runs from -400 to 400, so -200 lies 200 of 800 units along it, or 0.25.
    driver->clickAt(screenAt(-200, 0));
    EXPECT_NEAR(slider->value(), 0.25f, 0.01f);
    // The drag ends well outside the slider, both beyond its end and above it; the value stops at
    // 1 and the handle at 400.
    driver->drag(screenAt(-200, 0), screenAt(900, 200));
    EXPECT_EQ(slider->value(), 1);
    EXPECT_EQ(slider->handle->position().x, 400);
}

TEST_F(ControlsTest, ADropdownUnfoldsAndTakesTheClickedOption) {
    auto* dropdown = show(R"(<node name="field" size="600 100"><Dropdown/><Image/>
        <node name="caption"><Text/></node>
        <node name="list" pos="0 -300" size="600 300"><VerticalLayoutGroup/></node>
        <template name="item"><node size="600 100"><Button/><Image/><node anchor="fill"><Text/></node></node></template>
    </node>)")
                         ->getComponent<Dropdown>();
    for (const char* text : {"north", "south"})
        dropdown->options.emplace_back(create<Dropdown::OptionData>())->text = text;
    // The first click unfolds the list, which gives the second an option to find by its text.
    driver->click("field");
    driver->click("south");
    EXPECT_EQ(dropdown->value(), 1);
    EXPECT_EQ(dropdown->caption->text, "south");
    EXPECT_FALSE(dropdown->list->activeSelf());
}

TEST_F(ControlsTest, AListScrollsByWheelAndFingerButNeverPastItsEnds) {
    ScrollView* list = showList();
    driver->hoverAt(screenAt(0, 0));
    // Position 1 is the top and 0 the bottom. The list starts at the top, so turning the wheel up
    // must not move it.
    driver->wheel(3);
    EXPECT_EQ(list->verticalNormalizedPosition(), 1);
    driver->wheel(-1);
    const float afterWheel = list->verticalNormalizedPosition();
    EXPECT_LT(afterWheel, 1);
    // A drag of 400 units over a range of 2000 moves the position by about 0.2; asking for 0.15
    // leaves some slack.
    driver->drag(screenAt(0, -200), screenAt(0, 200), true);
    EXPECT_LT(list->verticalNormalizedPosition(), afterWheel - 0.15f);
    driver->hoverAt(screenAt(0, 0));
    driver->wheel(-50);
    EXPECT_EQ(list->verticalNormalizedPosition(), 0);
}

TEST_F(ControlsTest, AListTweensToAPlaceAndComesBackWhenItsContentShrinks) {
    ScrollView* list = showList();
    // A quarter from the bottom is three quarters from the top: 0.75 * 2000 = 1500.
    list->scrollTo({0, 0.25f}, 0.2f);
    wait(0.3f);
    EXPECT_FLOAT_EQ(list->content->anchoredPosition().y, 1500);
    // Content of 300 fits within the view of 600, so nothing is left to scroll and the next step
    // brings it back to 0.
    list->content->setSize({600, 300});
    step();
    EXPECT_FLOAT_EQ(list->content->anchoredPosition().y, 0);
}

} // namespace
