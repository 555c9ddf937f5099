/*
 * These tests cover the message bus, pointer handlers, a few scene components, the text tables and
 * the story parser. Components are built from markup by show, fed with injected input and stepped
 * frame by frame; callbacks append to a vector, so a single comparison checks count, order and
 * arguments together. The bus, the text library and the parser are shared instances, so a test
 * that needs texts first swaps the table through serveTexts.
 */
#include "dormant/toolkit/EventTriggerListener.h"
#include "dormant/toolkit/FollowCamera.h"
#include "dormant/toolkit/StoryExplainTools.h"
#include "dormant/toolkit/TextLib.h"
#include "dormant/toolkit/UIItemObject.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"
#include "foundation/dormant/Reflection.h"
#include "support/GameTest.h"

using testing::ElementsAre;
using FrameworkTest = EngineTest;

namespace {

struct Ear : Object {
    std::vector<Value> heard;
    void hear(const Message& message) { heard.push_back(message["key"]); }
    // Removes its own registration while the message is still being delivered, which the bus has
    // to survive.
    void hearOnce(const Message& message) {
        MessageCenter::Instance()->RemoveListener(message.Name, {this, &Ear::hearOnce});
    }
};

struct RememberedOption : DropdownOptionCellObject {
    // Static because the list creates its cells from a class name, leaving the test no instance to
    // ask.
    static inline Value chosen;
    void selectAction() override { chosen = obj; }
};

struct RememberingList : DropDownItemObject {
    std::string cellDataClassName() const override { return "RememberedOption"; }
};

void serveTexts(const std::string& table) {
    // Tables already read are dropped first, so that the next lookup goes through the new reader.
    // The reader holds its own copy of the table and returns it for whatever name is asked.
    TextLib::Instance()->ReleaseCSVs();
    TextLib::Instance()->readResource = [table](const std::string&) { return table; };
}

StoryExplainTools::Story explain(const std::vector<std::string>& lines) {
    ZentuFrameWork::StoryLines script;
    // Each line's key is the number of lines before it, so keys run from 0 without gaps.
    for (const std::string& line : lines)
        script.emplace(countOf(script), line);
    return StoryExplainTools::Instance()->StoryExplainer(script);
}

} // namespace

TEST_F(FrameworkTest, AListenerHearsEachMessageOnceAndMayLeaveWhileHearing) {
    MessageCenter& bus = *MessageCenter::Instance();
    const auto ear = create<Ear>();
    bus.AddListener("a", {ear.get(), &Ear::hear});
    // The same object and method are registered twice, and the message carries two parameter sets
    // with the same key. A single 2 shows that the pair is called once and that the later set
    // wins.
    bus.AddListener("a", {ear.get(), &Ear::hear});
    bus.SendMessage("a", nullptr, {}, {{{"key", 1}}, {{"key", 2}}});
    EXPECT_THAT(ear->heard, ElementsAre(Value(2)));

    bus.AddListener("b", {ear.get(), &Ear::hearOnce});
    Message("b", nullptr).Send();
    EXPECT_FALSE(bus.hasListeners("b"));
}

TEST_F(FrameworkTest, ASecondPointerHandlerReplacesTheFirst) {
    EventTriggerListener* listener = EventTriggerListener::Get(show(R"(<panel name="pad"/>)"));
    std::vector<Value> heard;
    const auto note =
        unowned([&heard](Node*, PointerData&, const List& arguments) { heard.push_back(arguments.at(0)); });
    listener->SetEventHandle(EnumTouchEventType::OnClick, note, {1, "x"});
    listener->SetEventHandle(EnumTouchEventType::OnClick, note, {7, "x"});
    listener->SetEventHandle(static_cast<EnumTouchEventType>(14), note);
    // The first click must report 7 alone, from the replacing handler; the second comes after all
    // handlers are gone and must add nothing.
    driver->click("pad");
    listener->RemoveAllHandle();
    driver->click("pad");
    EXPECT_THAT(heard, ElementsAre(Value(7)));
}

TEST_F(FrameworkTest, AListenerHearsOfItsSelectionOfPushesAndOfDrops) {
    using Type = EnumTouchEventType;
    Node* root = show(R"(
        <node><UIInputModule/><panel name="a" pos="-400 0" size="300"/><panel name="b" pos="400 0" size="300"/></node>)");
    std::vector<Value> heard;
    const auto note = unowned([&heard](Node* node, PointerData&, const List& what) {
        heard.emplace_back(node->name + "." + *what.at(0).getIf<std::string>());
    });
    for (const char* name : {"a", "b"}) {
        EventTriggerListener* listener = EventTriggerListener::Get(root->find(name));
        listener->SetEventHandle(Type::OnSelect, note, {"select"});
        listener->SetEventHandle(Type::OnDeSelect, note, {"deselect"});
        listener->SetEventHandle(Type::OnMove, note, {"move"});
        listener->SetEventHandle(Type::OnDrop, note, {"drop"});
    }
    // Dragging from a to b selects a, where the press began, and reports the drop to b.
    driver->drag(driver->locate("a"), driver->locate("b"));
    InputInjector::key(Devices::keyCode("left"), true);
    // The key is held for three frames but yields a single move.
    step(3);
    driver->click("b");
    // Registered only now, so that the single step below adds exactly one update to the list.
    EventTriggerListener::Get(root->find("b"))->SetEventHandle(Type::OnUpdateSelect, note, {"update"});
    step();
    // A press away from both panels deselects b, and no further update is reported although two
    // frames pass.
    InputInjector::mouseButton({1, 1}, true);
    step(2);
    EXPECT_EQ(heard,
              (std::vector<Value>{"a.select", "b.drop", "a.move", "a.deselect", "b.select", "b.update", "b.deselect"}));
}

TEST_F(FrameworkTest, TheJoystickStopsAtItsRimAndSpringsBack) {
    const Node* knob = show(R"(<panel size="200"><ScrollCircle/><image name="Image"/></panel>)")->find("Image");
    const Vec2 centre = Screen::size() / 2.f;
    InputInjector::mouseButton(centre, true);
    driver->hoverAt(centre + Vec2(50, 0));
    driver->hoverAt(centre + Vec2(300, 0));
    // The pointer is 300 to the right, but the knob stops at 100, half the panel's size of 200.
    EXPECT_EQ(knob->anchoredPosition(), Vec2(100, 0));
    InputInjector::mouseButton(centre + Vec2(300, 0), false);
    step(2);
    EXPECT_EQ(knob->anchoredPosition(), Vec2(0, 0));
}

TEST_F(FrameworkTest, TheCameraFollowsAndAShakeNeverZoomsPastSixTenths) {
    const Node* rig =
        show(R"(<node><node name="eye"><Camera/><FollowCamera orthographicSize="10" follow="hero" smooth="50"/></node>
                              <node name="hero" pos="3 4"/></node>)");
    const Camera* camera = rig->find("eye")->getComponent<Camera>();
    // The camera sits on the hero in x and y and stays 10 behind it in z.
    EXPECT_EQ(camera->node->position(), rig->find("hero")->position() - Vec3(0, 0, 10));

    MessageCenter::Instance()->SendMessage(MessageType::CamaraShake, nullptr, {}, {{{"rate", 0.5f}}});
    float smallest = camera->orthographicSize;
    // The lowest size may fall on any frame, so it is tracked throughout. From 10 it may reach 6,
    // and it must be exactly 10 again after the 45 frames.
    for (int frame = 0; frame < 45; ++frame) {
        step();
        smallest = std::min(smallest, camera->orthographicSize);
    }
    EXPECT_FLOAT_EQ(smallest, 6);
    EXPECT_EQ(camera->orthographicSize, 10);
}

TEST_F(FrameworkTest, ADropDownTellsItsOptionsUntilItStops) {
    // The list finds its cell class by this name, so the declaration has to precede the first
    // option.
    Reflection::declare<RememberedOption>("RememberedOption").constructor<>();
    const auto list = create<RememberingList>();
    list->viewObject = show(
        R"(<node><Dropdown/><text name="caption"/><node name="list"/><template name="item"><button/></template></node>)");
    list->start();
    for (const char* value : {"a", "b", "c"})
        list->addOption(value);
    // Options count from 0, so this picks "b". Picking "c" after stop must leave the remembered
    // value alone.
    list->dropdown->setValue(1);
    list->stop();
    list->dropdown->setValue(2);
    EXPECT_EQ(RememberedOption::chosen, Value("b"));
}

TEST_F(FrameworkTest, TextTablesKeepTabsSkipBareIdsAndRefuseRepeats) {
    TextLib& texts = *TextLib::Instance();
    // Has to run before a table is served, since it checks that a lookup without one throws.
    EXPECT_THROW(texts.GetString(1), std::runtime_error);
    // Only the first tab separates id from text, and the line ending is cut off. An id without
    // text yields a placeholder ending in that id.
    serveTexts("12\tfirst\tsecond\r\n13\n");
    EXPECT_EQ(texts.GetString(12), "first\tsecond");
    EXPECT_EQ(texts.GetString(13), "问题文本13");
    // One table repeats an id and the other has an id that is no number. Serving them succeeds;
    // the error comes with the first lookup, when the table is read.
    for (const char* bad : {"1\ta\n1\tb", "one\ta"}) {
        serveTexts(bad);
        EXPECT_THROW(texts.GetString(1), ConversionError) << bad;
    }
    // "$n" turns into a line break, and the remaining dollar signs vanish.
    EXPECT_EQ(TextLib::CheckSpecalWord("a$n$b$c"), "a\nbc");

    auto* label = show(R"(<text text="三合远征"/>)")->getComponent<Text>();
    TextLib::CreateDeleteLink(label);
    // Four characters in the label give four dashes.
    EXPECT_EQ(label->node->find("Deleteline")->getComponent<Text>()->text, "————");
}

TEST_F(FrameworkTest, AStoryScriptBecomesPages) {
    using namespace ZentuFrameWork;
    serveTexts("15\tOn");
    // The line before the first command is dropped. Paragraph 0 is the start page, so the page
    // marked 7 becomes paragraph 1, followed by the two-button page as 2, the check as 3 and the
    // one-button page as 4.
    const auto story = explain({"dropped", "%$pg$7", "%$speak$Ann$ann_pic", "Hello", "%$goto$2btn$Choose$Pick one",
                                "%$btn$Yes$1$3$0", "%$btn$No$2$4$0", "%$check$9$2$5", "%$goto$1btn$T$X$12"});
    EXPECT_EQ(story.praToPageType.at(0), EnumStoryPageType::Start);
    EXPECT_EQ(story.pageToPra, (std::map<int, int>{{7, 1}}));
    EXPECT_EQ(story.explainedStory.at(1)->pageText, (StoryLines{{0, "Hello"}}));
    EXPECT_EQ(as<BtnsPage>(story.explainedStory.at(2))->checkTo,
              (std::map<int, StoryTargets>{{0, {{1, 3}}}, {1, {{1, 4}}}}));
    // Targets are numbered from 1 in the order written: the first leads to 2, the second to 5.
    EXPECT_EQ(as<CheckPage>(story.explainedStory.at(3))->checkTo, (StoryTargets{{1, 2}, {2, 5}}));
    // The caption comes from text 15 in the served table, an id that the script itself does not
    // mention.
    EXPECT_EQ(as<BtnsPage>(story.explainedStory.at(4))->btnText.at(0), "On");

    // In turn: a speaker without a picture field, a card command, a button with no page to belong
    // to, and a page number used twice.
    for (const auto& bad : std::vector<std::vector<std::string>>{
             {"%$speak$Ann"}, {"%$card$x"}, {"%$btn$Yes$1$3$0"}, {"%$pg$1", "%$text", "%$pg$1", "%$text"}})
        EXPECT_THROW(explain(bad), ConversionError) << bad.back();
}
