/*
 * Checks which nodes receive pointer events and in what order. SetUp() builds a list with tile a
 * on the left and tile b on the right and gives both a PointerDiary, and all diaries write into
 * the one string of the test. A test moves the pointer through the driver or injects input and
 * steps, then compares events(), which also empties the string for the next action. Positions are
 * written in world units and converted by screen().
 */
#include "engine/draw/Camera.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/Node.h"
#include "support/GameTest.h"

namespace {

/// Writes down every pointer event that reaches its node.
class PointerDiary : public Component,
                     public IPointerEnterHandler,
                     public IPointerExitHandler,
                     public IPointerDownHandler,
                     public IPointerUpHandler,
                     public IPointerClickHandler,
                     public IBeginDragHandler,
                     public IDragHandler,
                     public IEndDragHandler {
public:
    void OnPointerEnter(PointerData&) override { note("enter"); }
    void OnPointerExit(PointerData&) override { note("exit"); }
    void OnPointerDown(PointerData&) override {
        note("down");
        // The note has to come first, and nothing may touch the node or this component after it is
        // destroyed.
        if (fragile)
            node->destroyImmediate();
    }
    void OnPointerUp(PointerData&) override { note("up"); }
    void OnPointerClick(PointerData&) override { note("click"); }
    void OnBeginDrag(PointerData&) override { note("begin"); }
    // Writes nothing, so the expected strings do not depend on how many moves a drag is made of.
    void OnDrag(PointerData&) override {}
    void OnEndDrag(PointerData&) override { note("end"); }
    // A watcher that declines leaves the drag to an ancestor that wants it, as a row does for its
    // list.
    bool wantsDrag(const PointerData&) const override { return draggable; }

    // Must be set before the first event, since note() writes through it. watch() takes care of
    // that.
    std::string* diary = nullptr;
    bool draggable = false;
    bool fragile = false;

private:
    void note(const std::string& event) { *diary += (diary->empty() ? "" : " ") + node->name + "." + event; }
};

class PointerTest : public EngineTest {
protected:
    void SetUp() override {
        EngineTest::SetUp();
        // Tile a has no image of its own, so what hits it comes through its child icon, while b is
        // hit directly.
        root = show(R"(
            <node name="list" size="2000"><Image/>
              <node name="a" pos="-400 0" size="400"><node name="icon" size="400"><Image/></node></node>
              <node name="b" pos="400 0" size="400"><Image/></node>
            </node>)");
        watch(root->find("a"));
        watch(root->find("b"));
    }

    // May be called again for a node to change its flags: the existing watcher is reused, so no
    // event is written twice.
    PointerDiary* watch(Node* node) {
        auto* watcher = node->getOrAddComponent<PointerDiary>();
        watcher->diary = &diary;
        return watcher;
    }

    static Vec2 screen(float x, float y = 0) { return Camera::main()->worldToScreen(Vec2(x, y)); }
    std::string events() { return std::exchange(diary, ""); }

    Node* root = nullptr;
    std::string diary;
};

TEST_F(PointerTest, AClickOnAChildReachesItsControlAndAFingerLeavesNoHover) {
    driver->clickAt(screen(-400));
    EXPECT_EQ(events(), "a.enter a.down a.up a.click");
    driver->tapAt(screen(400));
    // The mouse stayed over a, so a gets its exit now. The lifted finger leaves b at once, where a
    // mouse would go on hovering.
    EXPECT_EQ(events(), "a.exit b.enter b.down b.up b.click b.exit");
}

TEST_F(PointerTest, APressAndReleaseWithinOneFrameStillClicks) {
    // Both changes reach the same frame, so looking at the button's state once per frame would
    // miss the click.
    InputInjector::mouseButton(screen(400), true);
    InputInjector::mouseButton(screen(400), false);
    step();
    EXPECT_EQ(events(), "b.enter b.down b.up b.click");
    EXPECT_TRUE(Devices::mouse().left.pressed && Devices::mouse().left.released);
}

TEST_F(PointerTest, ReleasingElsewhereIsNoClickButAShakyHandIs) {
    driver->drag(screen(-400), screen(400));
    EXPECT_EQ(events(), "a.enter a.down a.exit b.enter a.up");
    driver->drag(screen(400), screen(480));
    // The move of 80 units stays within b, which reaches from 200 to 600, and so still counts as a
    // click. There is no new enter, as the pointer was already there.
    EXPECT_EQ(events(), "b.down b.up b.click");
}

TEST_F(PointerTest, DraggingARowScrollsItsListInsteadOfClicking) {
    watch(root)->draggable = true;
    driver->hoverAt(screen(400));
    events();
    driver->drag(screen(400), screen(400, 150));
    // The list takes over the press, so the row gets its up without a click, although the pointer
    // is still over the row.
    EXPECT_EQ(events(), "b.down b.up list.begin list.end");
}

TEST_F(PointerTest, HoverFollowsNavigationAndWhatMovesUnderAStillPointer) {
    Devices::setPointerPosition(screen(-400));
    step();
    EXPECT_EQ(events(), "a.enter");
    // Moves b from 400 to -400, right under the pointer, which itself stays still.
    root->setAnchoredPosition({-800, 0});
    step();
    EXPECT_EQ(events(), "a.exit b.enter");
}

TEST_F(PointerTest, AControlMayDestroyItselfWhilePressed) {
    watch(root->find("b"))->fragile = true;
    driver->drag(screen(400), screen(-400));
    // The destroyed tile gets no exit, up or click, and the pointer goes on to enter a.
    EXPECT_EQ(events(), "b.enter b.down a.enter");
}

TEST_F(PointerTest, RaysMeetTheTopmostFirstAndPassWhatIsMaskedFlatOrNotBlocking) {
    Node* cover = show(R"(
        <node>
          <node name="lifted"><Canvas sortingOrder="1"/><Image/></node>
          <node name="faded"><CanvasGroup alpha="0" interactable="false"/><Image/></node>
          <node><CanvasGroup blocksRaycasts="false"/><node><Image/></node></node>
          <node scale="0"><Image/></node>
          <node pos="300 0"><RectMask/><node size="2000"><Image/></node></node>
          <node><Text text="a label"/></node>
        </node>)");
    std::vector<std::string> names;
    for (const RaycastHit& hit : EventSystem::raycastAll(screen(0)))
        names.push_back(hit.node->name);
    // The raised sorting order puts "lifted" above its later siblings. A faded group still blocks
    // rays, while the non-blocking group, the node of zero scale, the image cut off by its mask
    // and the plain text let them pass. The point lies in the gap between a and b, so the list
    // comes next.
    EXPECT_THAT(names, testing::ElementsAre("lifted", "faded", "list"));
    EXPECT_FALSE(CanvasGroup::allowsInteraction(cover->find("faded")));
}

} // namespace
