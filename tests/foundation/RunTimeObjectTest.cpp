/*
 * Tests the runtime building blocks: objects with a state machine, stacks of modifiers, obscured
 * numbers, seeded randomness, singletons and node actions. Many tests have callbacks append words
 * to a story, so one string comparison checks which callbacks ran, in what order and how often.
 * Tests on RunTime have the engine running, while the plain ones need only the object itself. The
 * random tests fix the seed first, so their counts are the same on every run.
 */
#include "foundation/BaseObject.h"
#include "foundation/ListConvert.h"
#include "foundation/MultiplyObject.h"
#include "foundation/NodeAction.h"
#include "foundation/RandomSync.h"
#include "foundation/RangeObject.h"
#include "foundation/Singleton.h"
#include "support/GameTest.h"

namespace {
/// Goes from Asleep to Awake as soon as it is entered, and stops itself in its first frame awake.
class Mayfly : public BaseObject {
public:
    static constexpr int Asleep = 1, Awake = 2;
    std::string story;

    using BaseObject::baseState;
    using BaseObject::setBaseState;

    void init() override {
        BaseObject::init();
        // Entering Asleep runs wake, which sets Awake before the first setBaseState has returned.
        // The leave action of Asleep therefore runs inside that nested change and writes the first
        // word of the story.
        onEnter(Asleep, &Mayfly::wake);
        onLeave(Asleep, &Mayfly::stretch);
        onTick(Awake, &Mayfly::fly);
        onLeave(Awake, &Mayfly::land);
    }

private:
    bool needStatusObject() const override { return true; }
    void wake() { setBaseState(Awake); }
    void stretch() { story += "stretch "; }
    void land() { story += "land "; }
    void fly(float) {
        // Stopping leaves the current state at once, so land writes its word before control
        // returns here and "gone" follows. Later updates then do nothing.
        stop();
        story += "gone";
    }
};

class Herald : public Singleton<Herald> {};

struct Weighted {
    int value;
    int weight() const { return value; }
};

// Works for whole and float stacks alike, since both report amounts as numbers that fit a double,
// and fmt writes 3.0 as 3. The callbacks hold story by reference, so it must outlive any change
// made to the stack.
template <class Stack>
void narrate(Stack& stack, std::string& story) {
    stack.onValueChangeAction.add(unowned([&story] { story += "change "; }));
    stack.onAddValueAction.add(unowned([&story](double amount) { story += fmt::format("add{} ", amount); }));
    stack.onReduceValueAction.add(unowned([&story](double amount) { story += fmt::format("reduce{} ", amount); }));
}

using RunTime = EngineTest;
} // namespace

TEST_F(RunTime, AnActionMayChangeTheStateOrStopItsOwner) {
    const auto mayfly = create<Mayfly>();
    mayfly->setBaseState(Mayfly::Asleep);
    EXPECT_EQ(mayfly->baseState(), Mayfly::Awake);

    mayfly->update(0.1f);
    mayfly->update(0.1f);
    EXPECT_EQ(mayfly->story, "stretch land gone");

    // A stopped object refuses a new state with a logged error, which takeError must collect.
    mayfly->setBaseState(Mayfly::Asleep);
    EXPECT_TRUE(takeError("status赋值时已被释放"));
}

TEST_F(RunTime, ACopyHasAKeyAndAStateOfItsOwn) {
    const auto original = create<Mayfly>();
    original->setBaseState(Mayfly::Awake);
    const auto copy = BaseObject::shallowCopy(*original);

    EXPECT_NE(copy->key, original->key);
    // The copy does not take over Awake but starts at 0, the state of an object that has not been
    // given one.
    EXPECT_EQ(copy->baseState(), 0);
    EXPECT_EQ(original->baseState(), Mayfly::Awake);
}

TEST(StateMachine, RepeatsAStateOnlyWhenAskedTo) {
    StatusObject machine;
    std::string story;
    machine.statusActions[0] = [&] { story += "enter "; };
    machine.leaveActions[0] = [&] { story += "leave "; };
    machine.defaultUpdateAction = [&](float) { story += "tick "; };
    machine.onStateChangeAction.add(unowned([&story] { story += "event "; }));

    // A fresh machine already counts as being in state 0, so this call is ignored and the story
    // starts with a tick. With ignoreSameState off, the same call leaves, reports and enters
    // again. Clearing leaves and reports once more, after which update no longer ticks.
    machine.setStatus(0);
    machine.update(1);
    machine.ignoreSameState = false;
    machine.setStatus(0);
    machine.clearStatus();
    machine.update(1);
    EXPECT_EQ(story, "tick leave event enter leave event ");
}

TEST(ModifierStacks, AFloatStackTellsTheSignedDifferenceFirst) {
    MultiplyObjectByFloat sum(0, UnitCalculate::Add);
    std::string story;
    // Set before narrate adds its listeners, so the base does not appear in the story.
    sum.set("base", 5);
    narrate(sum, story);
    sum.set("x", 3);
    sum.set("x", 3);
    // The final true adds to the value under that key instead of replacing it: 3 and -2 make 1,
    // and with the base of 5 the result is 6. Setting 3 a second time was silent.
    sum.set("x", -2, true);
    EXPECT_EQ(story, "add3 change reduce-2 change ");
    EXPECT_EQ(sum.result(), 6);

    MultiplyObjectByFloat product(1, UnitCalculate::Mul);
    product.set("a", 3e38f);
    // The true product, 6e38, is beyond a float and is held at FLT_MAX. Removing "a" must still
    // give exactly 2, which dividing the held value could not.
    product.set("b", 2);
    EXPECT_EQ(product.result(), FLT_MAX);
    product.removeKey("a");
    EXPECT_EQ(product.result(), 2);
}

TEST(ModifierStacks, BonusesThatHaveComeAndGoneLeaveNoTrace) {
    // A running total would fail here. From 5, adding 1e9 and 3 and taking them away again in
    // floats ends at -3, because the small figures are lost beside 1e9. The last row would
    // overflow to infinity on the way.
    for (const auto& [base, first, second] : {std::array{0.f, .1f, .2f}, {5.f, 1e9f, 3.f}, {5.f, 3e38f, 3e38f}}) {
        const auto stack = create<MultiplyObjectByFloat>(base, UnitCalculate::Add);
        stack->set("first", first);
        stack->set("second", second);
        EXPECT_TRUE(std::isfinite(stack->result()));
        stack->set("first", 0);
        stack->set("second", 0);
        EXPECT_EQ(stack->result(), base);
    }
}

TEST(ModifierStacks, AWholeStackTellsTheAmountLastWhetherObscuredOrNot) {
    for (const bool secret : {false, true}) {
        MultiplyObjectByInt sum(1, UnitCalculate::Add, secret, secret);
        std::string story;
        narrate(sum, story);
        sum.set("x", 5);
        // The amount is told without a sign and after the change, unlike in a float stack. Setting
        // y to 0 alters nothing and stays silent, so the result is 1 + 5 - 3 = 3.
        sum.add("x", -3);
        sum.set("y", 0);
        EXPECT_EQ(story, "change add5 change reduce3 ");
        EXPECT_EQ(sum.result(), 3);
    }
}

TEST(ModifierStacks, AFlagHoldsUntilItsLastSourceLetsGo) {
    MultiplyObjectByBool any(false, UnitCalculate::Or);
    int changes = 0;
    any.onValueChangeAction.add(unowned([&changes] { ++changes; }));
    any.set("a", true);
    any.set("b", true);
    // "b" still holds the flag, so neither this nor the second set counts as a change. The two
    // changes are the first set and the last release.
    any.removeKey("a");
    EXPECT_TRUE(any.result());
    any.set("b", false);
    EXPECT_FALSE(any.result());
    EXPECT_EQ(changes, 2);
}

TEST(ObscuredNumbers, ReadBackButAreNotStoredPlainly) {
    for (const int mode : {NumberObject::TypeCal, NumberObject::TypeXXTea}) {
        NumberObject number;
        number.initialize(mode);
        number.setInt(-123);
        EXPECT_EQ(number.getInt(), -123);
        // getInt undoes the disguise, while intValue shows the number as it is stored.
        EXPECT_NE(number.intValue(), -123);
        number.setDouble(2.5);
        EXPECT_EQ(number.getDouble(), 2.5);
    }
}

TEST(Randomness, PicksFollowTheirWeightsAndRanges) {
    RandomSync::seed(1);
    const Weighted never{0}, often{3}, seldom{1};
    // The weights are 0, 3, 0 and 1, so three picks in four, or 3000 of 4000, should be often. An
    // entry without weight stands first, where a careless comparison with a roll of 0 would pick
    // it.
    const std::vector<const Weighted*> choices{&never, &often, &never, &seldom};
    std::map<int, int> picks;
    std::set<int> rolled;
    for (int i = 0; i < 4000; ++i) {
        ++picks[ListConvert::getRandomOneByWeight(choices)->value];
        // The range turns into a whole number drawn anew each time, with the upper end left out:
        // 3, 4 or 5.
        rolled.insert(RangeObject(3, 6));
    }
    EXPECT_EQ(picks[0], 0);
    EXPECT_NEAR(picks[3], 3000, 100);
    EXPECT_THAT(rolled, testing::ElementsAre(3, 4, 5));
    // With no weight at all there is nothing to pick, and the result is null.
    EXPECT_EQ(ListConvert::getRandomOneByWeight(std::vector{&never, &never}), nullptr);
}

TEST(Randomness, EveryOrderOfAShuffleIsAsLikely) {
    RandomSync::seed(1);
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 6000; ++i) {
        // Built afresh in each round, so the shuffles do not build on one another. Six orders
        // share 6000 rounds, about 1000 each.
        std::vector list{1, 2, 3};
        ListConvert::shuffle(list);
        ++orders[list];
    }
    ASSERT_EQ(orders.size(), 6u);
    for (const auto& [order, times] : orders)
        EXPECT_NEAR(times, 1000, 100);
}

TEST_F(RunTime, ASingletonIsAloneUntilAllAreReset) {
    // The handle does not keep the instance alive. It turns null after the reset, and the next
    // Instance() makes a new one.
    const Handle<Herald> first = Herald::Instance();
    EXPECT_THROW(create<Herald>(), ZentuFrameWork::SingletonException);
    EXPECT_EQ(Herald::Instance(), first);

    Singletons::resetAll();
    step();
    EXPECT_EQ(first, nullptr);
    EXPECT_NE(Herald::Instance(), nullptr);
}

TEST_F(RunTime, StoppingADelayRunsItOnlyWhenCompleting) {
    Node* node = Node::make("piece");
    std::string story;
    // Even a delay of 0 does not run at once, so the stop below can still drop it.
    NodeAction::runDelay(node, 0, unowned([&story] { story += "dropped "; }));
    NodeAction::stopAllActions(node);
    NodeAction::runDelay(node, 5, unowned([&story] { story += "hurried "; }));
    NodeAction::moveLocalPosXTo(node, 40, 5)->setId(NodeActionTag::Fade);

    // Completing by tag moves the node to its end at 40 and leaves the pending delay alone, as it
    // does not carry that tag.
    NodeAction::stopActionByTag(node, NodeActionTag::Fade, true);
    EXPECT_EQ(node->localPosition().x, 40);
    EXPECT_EQ(story, "");
    NodeAction::stopAllActions(node, true);
    step();
    EXPECT_EQ(story, "hurried ");
}
