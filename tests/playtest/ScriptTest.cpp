/*
 * Tests the tools that play and inspect the game, on small node trees written as XML. The first
 * test drives scripts and checks both which button was hit and where a failure is reported. The
 * other two are tables: every row is shown by itself, handed to a checker and removed again. The
 * rows are built so that only one thing is wrong with each, which also shows that the checkers do
 * not report too much.
 */
#include "playtest/Script.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "playtest/Inspection.h"
#include "playtest/Legibility.h"
#include "support/GameTest.h"

namespace {

using PlaytestTest = EngineTest;
using testing::HasSubstr;

// Both rows share a name, so "#2" picks the second, counting from 1. The text "3/5" lies in a
// child without a button, and the click has to arrive at the row around it. The last node sits
// exactly over "covered" and is drawn later, so it takes the click.
TEST_F(PlaytestTest, AScriptFindsTargetsByNameTextAndChainButNeverThroughACover) {
    Node* root = show(R"(
        <node name="shop">
          <node name="buy" pos="-400 0"><Button/><Image/></node>
          <node name="row" pos="400 0"><Button/><Image/><node><Text text="3/5"/></node></node>
          <node name="row" pos="800 0"><Button/><Image/></node>
          <node name="covered" pos="0 400"><Button/><Image/></node>
          <node pos="0 400"><Image/></node>
        </node>)");
    std::vector<int> clicked;
    // Notes the button's place among its siblings, which tells the two equally named rows apart.
    for (Button* button : root->getComponentsInChildren<Button>())
        button->onClick.add(button, [&clicked, button] { clicked.push_back(button->node->siblingIndex()); });

    playScript(*driver, "# a comment\nclick buy\n\ntap \"3/5\"\nclick shop/row#2\nexpect 3/5");
    EXPECT_THAT(clicked, testing::ElementsAre(0, 1, 2));

    for (const std::string line : {"click covered", "expect 4/5", "key nokey", "dance"})
        EXPECT_THAT([&] { playScript(*driver, "wait 0.1\n" + line, "shop.txt"); },
                    testing::ThrowsMessage<PlaytestFailure>(HasSubstr("shop.txt:2")));
}

// An empty second value means that no flaw may be found. The pictures use a real sprite wherever
// the missing sprite is not the point, as they would otherwise be reported for that too.
TEST_F(PlaytestTest, InspectionFindsEachKindOfFlawAndNothingElse) {
    const std::pair<std::string, std::string> cases[] = {
        {R"(<node><Text text="Much too long for its little box"/></node>)", "overflows"},
        {R"(<node pos="1900 0"><Text text="a"/></node>)", "leaves the screen"},
        {R"(<node><Text text="&#x1F409;"/></node>)", "no glyph"},
        {R"(<node><Text text="棋"/></node>)", "not translated"},
        {R"(<node><Text text="{0}"/></node>)", "placeholder"},
        {R"(<node><Image/></node>)", "no sprite"},
        {R"(<node><Button/><Image sprite="coinIcon" raycast="false"/></node>)", "cannot be hit"},
        {R"(<node><Button/><Image sprite="coinIcon"/><node><Text text="OK"/></node></node>)", ""},
    };
    for (const auto& [xml, flaw] : cases) {
        Node* root = show(xml);
        const auto flaws = inspect(root, SystemLanguage::English);
        if (flaw.empty())
            EXPECT_THAT(flaws, testing::IsEmpty());
        else
            EXPECT_THAT(flaws, testing::ElementsAre(HasSubstr(flaw)));
        // Removed at once, so that nothing of this row is still there when the next is shown.
        root->destroyImmediate();
    }
}

// By the WCAG formula #767676 on white has a contrast of about 4.54 and #787878 about 4.42, so the
// first two rows close in on the usual limit of 4.5. White text counts as readable once it has an
// outline, and a text hidden under a picture is not judged at all.
TEST_F(PlaytestTest, ContrastIsMeasuredAgainstWhatIsDrawnUnderEachLetter) {
    // The "a" is black and easy to read, but the orange 1 reaches only about 2.9 on white. One
    // faint letter is enough to report the whole text. The tag is escaped because it stands inside
    // an XML attribute.
    const std::string orange = R"(text="a &lt;color=#FF6600>1&lt;/color>" color="#000000")";
    const std::pair<std::string, bool> cases[] = {
        {R"(<node><Text text="a" color="#767676"/></node>)", true},
        {R"(<node><Text text="a" color="#787878"/></node>)", false},
        {R"(<node><Text text="a" color="#FFFFFF"/></node>)", false},
        {R"(<node><Text text="a" color="#FFFFFF" outline="6"/></node>)", true},
        {R"(<node><Text text="a" color="#00000040"/></node>)", false},
        {R"(<node><Image color="#202020"/><node><Text text="a" color="#000000"/></node></node>)", false},
        {R"(<node><Text text="a" color="#FFFFFF"/><node><Image color="#F0F0F0"/>
            <node><Text text="a" color="#000000"/></node></node></node>)",
         true},
        {"<node><Text " + orange + "/></node>", false},
        {"<node><Text " + orange + R"( brightOutline="5"/></node>)", true},
    };
    for (const auto& [xml, readable] : cases) {
        // The white picture is the known ground that the contrasts are worked out against.
        Node* root = show(R"(<node size="400"><Image sprite="white"/>)" + xml + "</node>");
        EXPECT_EQ(faintTexts(driver->application(), root).empty(), readable) << xml;
        root->destroyImmediate();
    }
}

} // namespace
