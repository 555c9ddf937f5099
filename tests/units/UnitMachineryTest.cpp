/*
 * Checks the parts a unit can switch on: states, skills and a body that notices contacts. Two
 * small states, a skill and the Rover serve as subjects. The tests drive update, laterUpdate or
 * the passing of time themselves, because a state that ends or a skill that is spent gives way in
 * such a step and not at once.
 */
#include "support/GameTest.h"

#include "root/EducationNode.h"
#include "units/SkillManager.h"
#include "units/Unit.h"
#include "units/dormant/ColliderShapes.h"
#include "units/dormant/Contact.h"
#include "units/dormant/StateMachine.h"

namespace {

class Walking : public UnitBaseState {
public:
    std::string stateType() const override { return "Walk"; }
    std::string nextStateType() const override { return "Rest"; }
    // Walk may pass to Rest, while Resting names no successor, so the attempt to enter Walk again
    // is refused.
    void LoadConfig() override { validNextStates = {"Rest"}; }
};

class Resting : public UnitBaseState {
public:
    std::string stateType() const override { return "Rest"; }
};

class OneCure : public Skill {
public:
    void cure(float /*count*/) override { isOver = true; }
};

/// A unit that switches on everything, and writes down its contacts.
class Rover : public Unit {
public:
    std::vector<std::string> contacts;

    void addBody(Vec2 position) {
        viewObject->setPosition(position);
        createFixture(CircleColliderShape{.radius = 10}, "Body");
        auto* receiver = viewObject->addComponent<ContactReceiver>();
        receiver->unit = this;
        receiver->contactName = "Body";
    }

protected:
    bool needRigidBody() const override { return true; }
    bool needStateMachine() const override { return true; }
    void popObject() override { viewObject = Node::make("rover"); }

    ContactHandler findContactHandler(const std::string& name) override {
        // Stay contacts get an empty handler, so that the list holds beginnings and ends without
        // entries for the time in between.
        if (name.find(contactStayWith) != std::string::npos)
            return {};
        return [this, name](const Contact&) { contacts.push_back(name); };
    }
};

class UnitMachineryTest : public GameTest {
protected:
    static Ref<Rover> startRover() {
        const auto rover = create<Rover>();
        rover->start({});
        return rover;
    }
};

TEST_F(UnitMachineryTest, AStateHandsOverInTheLateUpdate) {
    const auto rover = startRover();
    StateMachine& machine = *rover->stateMachine;
    using Table = ClassTable<State>;
    // The two states are listed by their class names, but the starting state is given by its
    // stateType.
    machine.Reload({Table::row<Walking>("Walking"), Table::row<Resting>("Resting")}, {"Walking", "Resting"}, "Walk");
    machine.Begin();
    as<Walking>(machine.currentState())->stateOver();
    EXPECT_EQ(machine.currentState()->stateType(), "Walk");
    rover->laterUpdate(0);
    EXPECT_EQ(machine.currentState()->stateType(), "Rest");
    EXPECT_FALSE(machine.TryEnter("Walk"));
}

TEST_F(UnitMachineryTest, ASpentSkillLeavesItsUnit) {
    const auto rover = startRover();
    rover->skillManager->addSkill(create<OneCure>());
    rover->update(0);
    // An update alone leaves the skill in place. cure then marks it as over, and the update after
    // that removes it.
    EXPECT_EQ(rover->skillManager->getAllSkills().size(), 1u);
    rover->cure(1);
    rover->update(0);
    EXPECT_TRUE(rover->skillManager->getAllSkills().empty());
}

TEST_F(UnitMachineryTest, ABodyTouchesTheGroundButNotOtherBodies) {
    const auto rover = startRover();
    const auto twin = startRover();
    const auto ground = startRover();
    rover->addBody({0, 0});
    twin->addBody({30, 0});
    ground->addBody({70, 0});
    ground->setCurrentLayer(UnitLayer::Ground);
    // Two bodies of radius 10 touch within a distance of 20. At speed 100 the rover passes the
    // twin without an entry, meets the ground at x = 50 and leaves it at 90, well before 1.2
    // seconds have taken it to 120.
    rover->refreshSpeed({100, 0});
    wait(1.2f);
    EXPECT_THAT(rover->contacts, testing::ElementsAre("BodyContactBeginWithUnitBody", "BodyContactEndWithUnitBody"));
}

} // namespace
