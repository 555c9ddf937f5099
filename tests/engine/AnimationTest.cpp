/*
 * Drives clips, flag animators and particles with exact time steps and compares the pose of the
 * node with values worked out by hand. Clips and flags are written as template text, and time
 * moves only when a test steps or waits. The tests pin down how a track combines with the rest
 * pose and what is left once a clip ends, is replaced or is hidden.
 */
#include "engine/animation/Animation.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "support/GameTest.h"

namespace {

class AnimationTest : public EngineTest {
protected:
    // Track values apply on top of the rest pose: y is added to 100 and scale multiplies 2, so
    // Rise ends at 140 and Pulse swells to 4.
    Animation* showHopper() {
        return show(R"(<node pos="0 100" scale="2"><Animation>
            <clip name="Rise"><track of="y" keys="0:0 1:40" ease="Linear"/></clip>
            <clip name="Pulse" loop="true"><track of="scale" keys="0:1 1:2" ease="Linear"/><sound name="beat"/></clip>
        </Animation></node>)")
            ->getComponent<Animation>();
    }
};

TEST_F(AnimationTest, AClipMovesFromTheRestPoseAndKeepsItsLastFrame) {
    Animation* player = showHopper();
    EXPECT_FALSE(player->play("Missing"));
    EXPECT_EQ(player->findClip("Rise")->length, 1);
    player->speed = 2;
    player->play("Rise");
    // At speed 2, a quarter second covers half of the clip: 100 + 20.
    Scene::step(0.25f);
    EXPECT_FLOAT_EQ(player->node->anchoredPosition().y, 120);
    Scene::step(1000);
    EXPECT_FALSE(player->isPlaying());
    EXPECT_FLOAT_EQ(player->node->anchoredPosition().y, 140);
    // Pulse has no track for y, so starting it returns y to the rest pose.
    player->play("Pulse");
    EXPECT_FLOAT_EQ(player->node->anchoredPosition().y, 100);
}

TEST_F(AnimationTest, ALoopSoundsOnceALapAndLeavesNoTraceWhenHidden) {
    Animation* player = showHopper();
    int beats = 0;
    player->onSound.add(player, [&beats] { ++beats; });
    player->play("Pulse");
    // Ten steps make two and a half laps. The sound at time 0 comes at 0, 1 and 2, hence three
    // beats, and halfway through a lap the scale is 1.5 * 2.
    for (int i = 0; i < 10; ++i)
        Scene::step(0.25f);
    EXPECT_EQ(beats, 3);
    EXPECT_FLOAT_EQ(player->node->localScale().x, 3);
    player->node->setActive(false);
    EXPECT_FLOAT_EQ(player->node->localScale().x, 2);
}

TEST_F(AnimationTest, MalformedKeysAreATemplateError) {
    // No keys, a key without a value, times running backwards, and a value that is no number.
    for (const std::string keys : {"", "1", "1:0 0:1", "0:up"})
        EXPECT_THROW(
            show(R"(<node><Animation><clip name="a"><track keys=")" + keys + R"("/></clip></Animation></node>)"),
            TemplateError)
            << keys;
}

TEST_F(AnimationTest, AnAnimatorTurnsRoundHalfwayAndTakesAnotherController) {
    auto* animator =
        show(R"(<node><Animator><flag name="show"><track target="box" of="x" keys="0:-100 1:0" ease="Linear"/>
        </flag></Animator><node name="box"/></node>)")
            ->getComponent<Animator>();
    const Node* box = animator->node->find("box");
    EXPECT_FLOAT_EQ(box->anchoredPosition().x, -100);
    animator->setBool("show", true);
    // Half a second brings x to -50. Clearing the flag runs back from there, not from the end, so
    // a quarter second later x is -75.
    Scene::step(0.5f);
    animator->setBool("show", false);
    Scene::step(0.25f);
    EXPECT_FLOAT_EQ(box->anchoredPosition().x, -75);

    // The controller takes its name from the root of the template, but its track moves the box
    // already in the scene. The x offset of the old controller must be gone as well.
    animator->setController(Template::fromText(R"(<node name="lift"><Animator><flag name="up">
        <track target="box" of="y" keys="0:0 1:50"/></flag></Animator><node name="box"/></node>)"));
    animator->setBool("up", true);
    Scene::step(1);
    EXPECT_EQ(animator->controllerName(), "lift");
    EXPECT_EQ(box->anchoredPosition(), Vec2(0, 50));
}

TEST_F(AnimationTest, ParticlesPlayUntilTheLastHasGoneAndAgainWhenShown) {
    // The last particle appears by 0.2 and lives 0.3, so the system still plays at 0.4 and has
    // finished by 0.6.
    Node* root = show(R"(<node><ParticleSystem burst="3" rate="60" duration=".2" lifetime=".3"/></node>)");
    const auto* particles = root->getComponent<ParticleSystem>();
    wait(0.4f);
    EXPECT_TRUE(particles->isPlaying());
    wait(0.2f);
    EXPECT_FALSE(particles->isPlaying());
    root->setActive(false);
    root->setActive(true);
    EXPECT_TRUE(particles->isPlaying());
}

} // namespace
