/*
 * Checks where layout groups put their children and how sizes follow content, using small node
 * trees written as markup. The table test goes through placed(), which rebuilds the layout at
 * once, while the others change a node and let step() bring the layout up to date. Positions count
 * from the middle of the group, with y pointing up.
 */
#include "engine/widgets/Layout.h"
#include "engine/draw/Text.h"
#include "engine/widgets/LayoutGroup.h"
#include "support/GameTest.h"

#include <fmt/format.h>

namespace {

class LayoutTest : public EngineTest {
protected:
    /// The middles of the children a, b and c of a 400 x 400 group.
    std::vector<Vec2> placed(const std::string& group) {
        // The hidden and the ignored node must take no room or spacing. The odd pivot of b and the
        // anchor of c must not shift the result either.
        Node* root = show(fmt::format(R"(<node size="400">{}
            <node name="a" size="100 50"/>
            <node name="hidden" active="false"/>
            <node name="b" size="200 100" pivot="0 0"/>
            <node name="free"><LayoutElement ignoreLayout="true"/></node>
            <node name="c" size="50 50" anchor="top-left"/>
        </node>)",
                                      group));
        Layout::rebuild(root);
        std::vector<Vec2> middles;
        for (const char* name : {"a", "b", "c"})
            middles.push_back(root->find(name)->worldBounds().center());
        return middles;
    }
};

TEST_F(LayoutTest, GroupsPlaceTheirActiveChildren) {
    // In the first case the widths 100, 200 and 50 and two gaps of 10 make 370, so the row starts
    // at -185 and the middle of a is at -135. With squeeze, gaps of 90 would need 530 of the 400,
    // so they shrink to (400 - 350) / 2 = 25.
    const std::pair<const char*, std::vector<Vec2>> cases[] = {
        {R"(<HorizontalLayoutGroup spacing="10"/>)", {{-135, 0}, {25, 0}, {160, 0}}},
        {R"(<HorizontalLayoutGroup spacing="-50" align="top-left" padding="20"/>)",
         {{-130, 155}, {-30, 130}, {45, 155}}},
        {R"(<HorizontalLayoutGroup spacing="90" squeeze="true"/>)", {{-150, 0}, {25, 0}, {175, 0}}},
        {R"(<VerticalLayoutGroup align="top"/>)", {{0, 175}, {0, 100}, {0, 25}}},
        {R"(<VerticalLayoutGroup align="bottom-right" reverse="true"/>)", {{150, -175}, {100, -100}, {175, -25}}},
        {R"(<GridLayoutGroup cell="150" spacing="10" align="top-left"/>)", {{-125, 125}, {35, 125}, {-125, -35}}},
        {R"(<GridLayoutGroup cell="100" rows="2" byColumn="true"/>)", {{-50, 50}, {-50, -50}, {50, 50}}},
    };
    for (const auto& [group, middles] : cases)
        EXPECT_EQ(placed(group), middles) << group;
}

TEST_F(LayoutTest, AFlexibleChildTakesTheRoomThatAHiddenOneLeaves) {
    Node* column = show(R"(<node size="400"><VerticalLayoutGroup stretch="true"/>
        <node name="text"><LayoutElement flexible="1"/></node><node name="note" size="10 120"/></node>)");
    step();
    // The note takes 120 of the 400, which leaves 280 for the flexible text.
    EXPECT_EQ(column->find("text")->size(), Vec2(400, 280));
    column->find("note")->setActive(false);
    step();
    EXPECT_EQ(column->find("text")->size(), Vec2(400, 400));
}

TEST_F(LayoutTest, APanelGrowsWithItsTextAndWrapsItAtTheWidthLimit) {
    Node* panel = show(R"(<node><VerticalLayoutGroup padding="20"/><SizeFitter width="true" height="true"/>
        <node name="label"><Text text="Hi" shrink="false"/><SizeFitter width="true" height="true" max="500 2000"/></node>
    </node>)");
    step();
    const Vec2 small = panel->size();
    EXPECT_LT(small.x, 200);

    auto* label = panel->getComponentInChildren<Text>();
    label->text = "A much longer text, which cannot possibly stay on one line of this narrow panel.";
    step();
    // The label stops at its limit of 500, and the padding adds 20 on both sides.
    EXPECT_EQ(panel->size().x, 540);
    EXPECT_GT(panel->size().y, small.y * 2);
    EXPECT_FALSE(label->overflows());
    // One step must settle both the wrapping and the panel around it, or the panel would still be
    // dirty.
    EXPECT_FALSE(panel->isLayoutDirty());
}

} // namespace
