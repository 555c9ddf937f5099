/*
 * Checks how long objects live, how events and deferred callbacks treat their targets, how classes
 * are made by name, and how integer helpers behave at their limits. A Ref owns its object while a
 * Handle merely observes it, and Object::freeUnowned() does the clearing that ends a frame.
 * Listener appends to a string that belongs to the test, so the string shows which calls arrived
 * and in what order.
 */
#include "engine/core/ClassTable.h"
#include "engine/core/Event.h"
#include "engine/core/Numbers.h"

#include <gmock/gmock.h>

namespace {
class Listener : public Object {
public:
    // The defaults let the class table make a Listener without arguments. Such a one must not hear
    // anything, because both methods write through the pointer.
    explicit Listener(std::string* heard = nullptr, char letter = '?') : _heard(heard), _letter(letter) {}

    void hear() { *_heard += _letter; }
    void hearLoudly(int times) { _heard->append(times, '!'); }

private:
    std::string* _heard;
    char _letter;
};
} // namespace

TEST(ObjectModel, AnObjectWithoutOwnersStaysReadableUntilTheFrameEnds) {
    const Handle<Listener> handle = create<Listener>();
    EXPECT_TRUE(handle);
    Object::freeUnowned();
    EXPECT_FALSE(handle);
}

TEST(ObjectModel, AnObjectThatFindsANewOwnerInTheSameFrameIsKept) {
    Listener* dropped = create<Listener>();
    // Between the line above and this one nothing owns the object. It survives because the new
    // owner arrives before freeUnowned() runs.
    Ref<Listener> newOwner = dropped;
    const Handle<Listener> handle = dropped;
    Object::freeUnowned();
    EXPECT_TRUE(handle);

    newOwner = nullptr;
    Object::freeUnowned();
    EXPECT_FALSE(handle);
}

TEST(ObjectModel, AnEventCallsThoseSubscribedWhenItWasRaisedInTheirOrder) {
    std::string heard;
    const auto a = create<Listener>(&heard, 'a');
    const auto b = create<Listener>(&heard, 'b');
    const auto c = create<Listener>(&heard, 'c');
    Event<int> event;
    // While the event is being raised, this removes its own subscription and one of b's and adds
    // c. The running call still reaches b and not yet c, and the changes show in the next one.
    event.add(a.get(), [&] {
        event.removeAll(a.get());
        event.remove(b.get(), &Listener::hear);
        event.add(c.get(), &Listener::hear);
    });
    event.add(b.get(), &Listener::hear);
    event.add(b.get(), &Listener::hearLoudly);

    event(1);
    EXPECT_EQ(heard, "b!");
    event(2);
    // The second call adds "!!" from hearLoudly(2) and then "c" from the new subscriber.
    EXPECT_EQ(heard, "b!!!c");
}

TEST(ObjectModel, DeferredWorkIsDroppedWithItsOwnerOrKeepsIt) {
    std::string heard;
    Event<> event;
    // Neither the event nor whileAlive() owns its listener, so both listeners go at freeUnowned()
    // and their calls do nothing. keepingAlive() holds on to its target, which leaves "k".
    event.add(create<Listener>(&heard, 'e').get(), &Listener::hear);
    const Callback<> dropped = whileAlive(create<Listener>(&heard, 'w').get(), &Listener::hear);
    const Callback<> kept = keepingAlive(create<Listener>(&heard, 'k').get(), &Listener::hear);
    Object::freeUnowned();

    event();
    dropped();
    kept();
    EXPECT_EQ(heard, "k");
    EXPECT_TRUE(event.empty());
}

TEST(ObjectModel, AnUnknownClassNameIsAnErrorThatNamesIt) {
    const ClassTable<Object> table{ClassTable<Object>::row<Listener>("Listener")};
    EXPECT_TRUE(as<Listener>(table.make("Listener")));
    EXPECT_THAT([&] { table.make("Speaker"); },
                testing::ThrowsMessage<UnknownClassError>(testing::HasSubstr("Speaker")));
}

TEST(Numbers, RoundHalfToEvenAndSaturate) {
    constexpr int Largest = std::numeric_limits<int>::max();
    constexpr int Smallest = std::numeric_limits<int>::min();
    // Ties go to the even neighbour, and 10 * 0.95f is such a tie, as it rounds to exactly 9.5 in
    // float. A plain cast of the huge values, infinity or NaN would be undefined behaviour.
    const std::pair<double, int> cases[] = {{0.5, 0},        {1.5, 2},          {-2.5, -2},          {10 * 0.95f, 10},
                                            {1e30, Largest}, {-1e30, Smallest}, {INFINITY, Largest}, {NAN, 0}};
    for (const auto& [value, whole] : cases)
        EXPECT_EQ(roundToInt(value), whole) << value;
    EXPECT_EQ(saturatingAdd(Largest, 1), Largest);
    EXPECT_EQ(saturatingSub(Smallest, 1), Smallest);
    EXPECT_EQ(saturatingMul(Largest, -2), Smallest);
}
