/*
 * Drives tweens, sequences and delayed calls by hand through Scene::step, so that time moves by
 * exact amounts. The fixture's tween reads and writes the field x, and callbacks append letters to
 * calls, which lets a test compare values and firing order. TearDown clears the scene between
 * tests.
 */
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"

#include <gtest/gtest.h>

namespace {
class TweenTest : public testing::Test {
protected:
    void TearDown() override { Scene::clear(); }

    Callback<> note(char letter) {
        return unowned([this, letter] { calls += letter; });
    }

    Tween* slideTo(float end, float seconds) {
        return Tweens::to(
                   node, [this] { return x; }, [this](float value) { x = value; }, end, seconds)
            ->setEase(Ease::Linear);
    }

    Node* node = Node::make("target");
    float x = 0;
    std::string calls;
};
} // namespace

TEST_F(TweenTest, EachStepOfASequenceStartsFromWhereTheValueIsThen) {
    Tweens::sequence()->append(slideTo(10, 1))->appendInterval(1)->append(slideTo(0, 2));
    x = 4;
    // x is changed after the sequence was built, and the first tween still starts from 4: halfway
    // to 10 is 7. The interval then holds 10 for two steps, and a quarter of the way from 10 to 0
    // gives 7.5.
    for (const float expected : {7.0f, 10.0f, 10.0f, 10.0f, 7.5f}) {
        Scene::step(0.5f);
        EXPECT_FLOAT_EQ(x, expected);
    }
}

TEST_F(TweenTest, CallbacksInOneVeryLongStepFireInTheOrderTheyFallDue) {
    // The due times are b 0.2, e 0.6, a 0.1, c 0.3 and d 0.5 seconds, spread over three timelines
    // that must be merged within one step.
    Tweens::sequence()->appendInterval(0.2f)->appendCallback(note('b'))->appendInterval(0.4f)->onComplete(note('e'));
    Tweens::sequence()->append(slideTo(1, 0.3f)->onComplete(note('c')))->join(slideTo(1, 0.1f)->onComplete(note('a')));
    Tweens::delayedCall(0.5f, note('d'));
    Scene::step(1667);
    EXPECT_EQ(calls, "abcde");
}

TEST_F(TweenTest, ATweenOfNoDurationCompletesInTheNextStepEvenOnAnInactiveNode) {
    node->setActive(false);
    // The call made during completion has no delay either, yet it waits for the following step.
    slideTo(3, 0)->onComplete(unowned([this] { Tweens::delayedCall(0, note('b')); }));
    EXPECT_EQ(x, 0);
    Scene::step(0);
    EXPECT_EQ(x, 3);
    EXPECT_EQ(calls, "");
    Scene::step(0);
    EXPECT_EQ(calls, "b");
}

TEST_F(TweenTest, KillingByTargetCompletesOnlyWhenAsked) {
    const auto play = [this] {
        Tweens::sequence()->append(slideTo(5, 1))->appendCallback(note('a'))->setTarget(node)->onComplete(note('b'));
    };
    play();
    Tweens::kill(node);
    Scene::step(2);
    EXPECT_EQ(calls, "");

    play();
    Tweens::kill(node, true);
    EXPECT_EQ(calls, "ab");
    EXPECT_EQ(x, 5);
}

TEST_F(TweenTest, ACallbackMayKillItsOwnSequenceOrDestroyAnothersTarget) {
    Node* other = Node::make("other");
    Tweens::delayedCall(0.2f, note('x'))->setTarget(other);
    Tweens::sequence()
        ->appendCallback(unowned([this, other = Ref<Node>(other)] {
            // Both effects must hold within the running step: y is dropped, and so is x, due at
            // 0.2.
            Tweens::kill(node);
            other->destroyImmediate();
        }))
        ->appendCallback(note('y'))
        ->setTarget(node);
    Scene::step(1);
    EXPECT_EQ(calls, "");
}
