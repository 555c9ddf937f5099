/*
 * Opens popups and tips in the running game and checks when they close, whom they tell and how
 * they can be answered. Closing is spread over frames: closeUI asks for it, and the announcements
 * come in later steps. The fixture collects what the handlers report in one list, whose order and
 * length the tests compare.
 */
#include "data/UnitParameterType.h"
#include "engine/draw/Text.h"
#include "root/EducationNode.h"
#include "screens/popups/PopupTipUI.h"
#include "screens/popups/PopupUI.h"
#include "support/GameTest.h"
#include "ui/CommonBtn.h"

using testing::ElementsAre;

class WindowManagerTest : public GameTest {
protected:
    static UIManager& windows() { return *UIManager::Instance(); }
    static Ref<PopupUI> popup(Callback<> action = {}) {
        return UIManager::showPopupUI("Title", "Text", "Yes", std::move(action), "No");
    }
    Callback<> note(std::string what) {
        return unowned([this, what] { happened.push_back(what); });
    }

    std::vector<std::string> happened;
};

TEST_F(WindowManagerTest, AClosedWindowIsAnnouncedThenStoppedAndStaysReadable) {
    // This reference keeps the window alive after the manager has dropped it, which the last check
    // on its title relies on.
    const auto window = popup();
    window->onDestroyAction.add(note("destroyed"));
    windows().onCloseUIAction.add(window.get(), [&](BaseUI* closing) {
        // The event reports the closing of other windows too, so these are passed over.
        if (closing == window)
            happened.emplace_back("announced");
    });
    window->closeUI();
    EXPECT_FALSE(window->isOver);

    step(3);
    EXPECT_THAT(happened, ElementsAre("announced", "destroyed"));
    EXPECT_EQ(windows().GetUI<PopupUI>(), nullptr);
    EXPECT_EQ(window->title->text, "Title");
}

TEST_F(WindowManagerTest, ADestroyHandlerMayOpenTheNextWindow) {
    const auto first = popup();
    // The new window opens while the manager is still busy closing the first, and must not be lost
    // or mistaken for it.
    first->onDestroyAction.add(unowned([] { popup(); }));
    first->closeUI();
    step();
    ASSERT_NE(windows().GetUI<PopupUI>(), nullptr);
    EXPECT_NE(windows().GetUI<PopupUI>(), first.get());
}

TEST_F(WindowManagerTest, AWindowHearsNothingOnceItHasStopped) {
    const auto window = popup(note("answered"));
    // The second click falls in the same frame, before the window has stopped, and the third comes
    // after. One answer is noted for all three.
    window->btn1->onClickAction();
    window->btn1->onClickAction();
    step();
    window->btn1->onClickAction();
    EXPECT_THAT(happened, ElementsAre("answered"));
}

TEST_F(WindowManagerTest, APartMayLeaveOneEventFromInsideItsHandler) {
    struct Part : UIPart {
        using UIPart::listen;
    };
    const auto part = create<Part>();
    Event<> left, kept;
    part->listen(left, [&] {
        // The handler removes itself while it runs and still uses its captures on the next line,
        // so it must stay alive until it returns.
        part->unlisten(left);
        happened.emplace_back("left");
    });
    part->listen(kept, [&] { happened.emplace_back("kept"); });
    left();
    left();
    kept();
    EXPECT_THAT(happened, ElementsAre("left", "kept"));
}

TEST_F(WindowManagerTest, ClearingTellsNoOpener) {
    const auto window = popup();
    window->onDestroyAction.add(note("destroyed"));
    windows().clear();
    // Clearing finishes the window at once, without a step, unlike closeUI.
    EXPECT_TRUE(window->isOver);
    EXPECT_TRUE(windows().uiList.empty());
    EXPECT_TRUE(happened.empty());
}

TEST_F(WindowManagerTest, AMissingTemplateOpensNothing) {
    // The count is compared to show that the throw leaves no half-opened window behind.
    const auto before = windows().uiList.size();
    EXPECT_THROW(windows().OpenUIByType("NoSuchUI"), std::runtime_error);
    EXPECT_EQ(windows().uiList.size(), before);
}

TEST_F(WindowManagerTest, TipsStackUntilThreeSecondsAfterTheLast) {
    // Lack of chips shows no tip, lack of coins does.
    UIManager::showLackResourceTip(UnitParameterType::Chip);
    EXPECT_EQ(windows().GetUI<PopupTipUI>(), nullptr);

    UIManager::showLackResourceTip(UnitParameterType::Coin);
    wait(2.9f);
    UIManager::showTipUI("Another");
    // The coin tip is now 5.8 seconds old but still shown, as the second tip started the three
    // seconds anew. Another 0.2 seconds make 3.1 since that one, and both are gone.
    wait(2.9f);
    EXPECT_TRUE(Targets::shows("金币不足"));
    wait(0.2f);
    EXPECT_EQ(windows().GetUI<PopupTipUI>(), nullptr);
}

TEST_F(WindowManagerTest, ATipIsNotLostToAWindowThatIsClosing) {
    UIManager::showTipUI("First");
    // The tip window has been asked to close but no frame has passed, so the second tip must not
    // go down with it.
    windows().GetUI<PopupTipUI>()->closeUI();
    UIManager::showTipUI("Second");
    wait(0.5f);
    EXPECT_FALSE(Targets::shows("First"));
    EXPECT_TRUE(Targets::shows("Second"));
}

TEST_F(WindowManagerTest, APopupIsAnsweredByMouseTouchPadAndAutoPlay) {
    for (const std::string answer : {"click Yes", "tap Yes", "pad A"}) {
        // The same text is the script line and the note, so the list shows which input answered.
        popup(note(answer));
        play("wait 0.2\n" + answer + "\ngone PopupUI");
    }
    // The note hangs on Yes and B answers No, so "declined" must be missing from the list at the
    // end.
    popup(note("declined"));
    play("wait 0.2\npad B\ngone PopupUI");

    EducationNode::Instance()->setAuto(true);
    popup(note("auto"));
    // Nothing is pressed here; auto play has to choose Yes within 2.1 seconds.
    wait(2.1f);
    EXPECT_THAT(happened, ElementsAre("click Yes", "tap Yes", "pad A", "auto"));
}
