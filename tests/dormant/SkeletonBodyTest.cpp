/*
 * These tests check colliders built for a unit, first from the slots of an animated figure and
 * then from plain shape descriptions. UnitSkeletonBody turns marked slots into polygon colliders
 * on the unit's node, moves their corners with the animation and removes them when it stops. The
 * shape test probes points with a tiny circle instead of inspecting geometry.
 */
#include "dormant/toolkit/UnitSkeletonBody.h"
#include "engine/figure/Figure.h"
#include "support/GameTest.h"
#include "units/Unit.h"
#include "units/dormant/ColliderShapes.h"
#include "units/dormant/Contact.h"

#include <numbers>

namespace {

/// A body that lunges 100 units in a second, with a marked tail and a plain picture that are no body parts.
constexpr auto LungingFigure = R"({
    "bones": [{"name": "root", "x": 0, "y": 0}],
    "slots": [{"name": "Collider_Body", "bone": "root", "rect": [-10, 0, 20, 40]},
              {"name": "Collider_Tail", "bone": "root", "rect": [0, 0, 5, 5]},
              {"name": "Body", "bone": "root", "rect": [0, 0, 5, 5]}],
    "animations": [{"name": "lunge", "duration": 1,
                    "tracks": [{"bone": "root", "property": "x", "keys": [[0, 0], [1, 100]]}]}]})";

class SkeletonBodyTest : public EngineTest {
protected:
    static Ref<Unit> unitAt(Vec2 position) {
        const auto unit = create<TestUnit>();
        unit->viewObject = Node::make("unit");
        unit->viewObject->setPosition(position);
        return unit;
    }
};

TEST_F(SkeletonBodyTest, ABodyPartsColliderFollowsItsSlotUntilTheBodyStops) {
    using testing::ElementsAre;
    const auto unit = unitAt({500, 0});
    auto* figure = Node::make("figure", unit->viewObject)->addComponent<Figure>();
    figure->node->setLocalScale(2);
    figure->setData(FigureData::parse(LungingFigure));
    const auto body = create<UnitSkeletonBody>(unit, figure);
    body->start();

    // Of the three slots only Collider_Body yields a part, and it is stored without its prefix.
    ASSERT_EQ(body->partFixtures.size(), 1u);
    const Ref<PolygonCollider> collider = body->partFixtures.get("Body")->collider;
    EXPECT_EQ(unit->viewObject->getComponent<ContactReceiver>()->contactName, "Body");
    // The slot's rect starts at -10, 0 and measures 20 by 40; the figure's scale of 2 doubles it
    // to -20..20 by 0..80. Corners are relative to the unit, so its position of 500 does not show.
    EXPECT_THAT(collider->path, ElementsAre(Vec2(-20, 0), Vec2(20, 0), Vec2(20, 80), Vec2(-20, 80)));
    figure->play("lunge", false);
    // Runs past the one-second clip, leaving the root at 100. Scaled by 2 that shifts the left
    // edge from -20 to 180.
    wait(1.1f);
    EXPECT_EQ(collider->path.front(), Vec2(180, 0));

    body->tryPrepareOver();
    EXPECT_TRUE(body->prepareOverState());
    body->stop();
    // A frame has to pass before the removal is checked. The unit's own node must outlive its
    // body.
    step();
    ASSERT_TRUE(isAlive(unit->viewObject));
    EXPECT_FALSE(unit->viewObject->getComponent<Collider>() || unit->viewObject->getComponent<ContactReceiver>());
}

TEST_F(SkeletonBodyTest, EachShapeCoversItsOwnAreaAroundItsOffset) {
    const auto unit = unitAt({0, 0});
    // The offset moves every shape away from the unit's origin, so one that ignored it would fail
    // its inside point.
    const Vec2 offset(100, 0);
    // 30 and 10 act as half sizes; the quarter turn makes the shape reach 10 sideways and 30
    // upwards.
    const Collider* upended = unit->createFixture(PolygonColliderShape(30, 10, offset, std::numbers::pi_v<float> / 2),
                                                  "Body", unit->viewObject);
    const Collider* circle = unit->createFixture(CircleColliderShape{20, offset}, "Body");
    const Collider* standing = unit->createFixture(CapsuleColliderShape{{20, 60}, offset}, "Body", nullptr);
    const Collider* lying =
        unit->createFixture(CapsuleColliderShape{{60, 20}, offset, CapsuleDirection::Horizontal}, "Body", nullptr);

    struct Case {
        const Collider* shape;
        Vec2 inside, outside;
    };
    const auto probe = unitAt({0, 0});
    const Collider* dot = probe->createFixture(CircleColliderShape{.radius = 0.1f}, "Body");
    // Moves the dot to a point given relative to the shape's centre. Its radius of 0.1 is well
    // below the margin of each case.
    const auto covers = [&](const Collider* shape, Vec2 point) {
        probe->viewObject->setPosition(offset + point);
        return shape->overlaps(*dot);
    };
    // Outside points catch a wrong outline: 16, 16 is about 22.6 from the centre of a circle of
    // radius 20. On the standing capsule 9, 29 is about 12.7 from the cap's centre at 0, 20,
    // beyond its radius of 10.
    for (const auto& [shape, inside, outside] : {Case{upended, {9, 29}, {12, 0}}, Case{circle, {0, 19}, {16, 16}},
                                                 Case{standing, {0, 29}, {9, 29}}, Case{lying, {29, 0}, {29, 9}}}) {
        EXPECT_TRUE(covers(shape, inside)) << inside.x << " " << inside.y;
        EXPECT_FALSE(covers(shape, outside)) << outside.x << " " << outside.y;
    }
}

} // namespace
