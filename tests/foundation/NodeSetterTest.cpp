/*
 * Checks the helpers that place nodes, measure text, play clips and install animator controllers,
 * together with the matching getters. Scenes are built from short markup by show, and wait lets
 * animations run in the engine. Several cases concern repeated calls, where the helper's answer
 * depends on what an earlier call left behind.
 */
#include "foundation/NodeSetter.h"
#include "app/Boot.h"
#include "engine/animation/Animation.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Text.h"
#include "engine/scene/Template.h"
#include "support/GameTest.h"

#include <numbers>

using NodeSetterTest = EngineTest;

TEST_F(NodeSetterTest, PlacesANodeInItsParentsSpace) {
    Node* child = show(R"(<node name="panel" pos="100 0"><node name="button"/></node>)")->find("button");
    NodeSetter::setPosition(child, 10, 20);
    NodeSetter::setScale(child, 2);
    NodeSetter::setScaleY(child, 3);
    NodeSetter::setRadian(child, 1.5f * std::numbers::pi_v<float>);

    EXPECT_EQ(NodeGetter::getLocalPosition(child), Vec3(10, 20, 0));
    // A single scale factor sets x and y and leaves z at 0, then setScaleY replaces y alone.
    EXPECT_EQ(NodeGetter::getScale(child), Vec3(2, 3, 0));
    // The setter takes radians and the getter gives degrees: 1.5 pi is 270, read back as -90.
    EXPECT_NEAR(NodeGetter::getRotation(child), -90, 0.001f);
    EXPECT_THAT(NodeGetter::getFullPath(child), testing::EndsWith("/panel/button"));

    const Vec3 world = NodeConvert::convertToWorldSpace(child, 1, 1);
    // The point (1, 1) is scaled to (2, 3), turned by -90 degrees to (3, -2), moved by (10, 20) to
    // (13, 18), and shifted by the parent's 100 to (113, 18).
    EXPECT_NEAR(glm::distance(world, Vec3(113, 18, 0)), 0, 0.001f);
    EXPECT_NEAR(glm::distance(NodeConvert::convertToNodeSpace(child, world), Vec3(1, 1, 0)), 0, 0.001f);
}

TEST_F(NodeSetterTest, ATextIsMeasuredAsWrittenAndLeavesItsAreaOnlyWhenAllowed) {
    auto* label = show("<node><Text/></node>")->getComponent<Text>();
    const std::string words = "one two three four five six";
    // The last two flags let the text exceed the area's height and width. Without the second it
    // wraps at 200, and without either it must also stay within 100 in height.
    const Vec2 oneLine = NodeGetter::getTextSize(label, words, 200, 100, true, true);
    const Vec2 wrapped = NodeGetter::getTextSize(label, words, 200, 100, true, false);
    EXPECT_GT(oneLine.x, 200);
    EXPECT_LE(wrapped.x, 200);
    EXPECT_GT(wrapped.y, 2 * oneLine.y);
    EXPECT_LE(NodeGetter::getTextSize(label, words, 200, 100, false, false).y, 100);
    // Tags count as ordinary characters here, so the coloured text measures wider.
    EXPECT_GT(NodeGetter::getTextSize(label, "<color=#FF0000>" + words + "</color>", 200, 100, true, true).x,
              oneLine.x);
}

TEST_F(NodeSetterTest, OnlyTheDefaultClipIsLeftRunning) {
    auto* player = show(R"(<node><Animation default="Idle">
                             <clip name="Idle"><track of="x" keys="0:0 2:1"/></clip>
                             <clip name="Hop"><track of="y" keys="0:0 .5:1"/></clip>
                           </Animation></node>)")
                       ->getComponent<Animation>();
    // The result is the clip's length in seconds, or 0 when there is nothing to start: the default
    // is already running, or the name is empty or unknown. Playing Hop makes it the default, so
    // Idle then has to start again and gives 2.
    EXPECT_EQ(NodeSetter::playAni(player, "Idle"), 0);
    EXPECT_EQ(NodeSetter::playAni(player, ""), 0);
    EXPECT_EQ(NodeSetter::playAni(player, "Hop"), 0.5f);
    EXPECT_EQ(NodeSetter::playAni(player, "Idle"), 2) << "it is the default no longer";
    EXPECT_EQ(NodeSetter::playAni(player, "Swim"), 0);
}

TEST_F(NodeSetterTest, AControllerIsInstalledOnceAndKeptWhenTheNextIsMissing) {
    Template::configure(
        [](const std::string& path) -> std::optional<std::string> {
            // The loader knows only the slide controller, so asking for spin finds nothing.
            if (!path.starts_with("animator/slide"))
                return std::nullopt;
            return R"(<node><Animator><flag name="show"><track of="x" keys="0:0 .1:50"/></flag></Animator></node>)";
        },
        allComponents());
    auto* animator = show("<node><Animator/></node>")->getComponent<Animator>();
    NodeSetter::playAni(animator, "slide");
    animator->setBool("show", true);
    wait(0.2f);
    // The flag was set on the controller installed above. That x is still 50 at the end shows that
    // neither this call nor the failed one undid its state.
    NodeSetter::playAni(animator, "slide");
    NodeSetter::playAni(animator, "spin");
    EXPECT_TRUE(takeError("spin"));
    wait(0.2f);
    EXPECT_EQ(animator->node->localPosition().x, 50);
}
