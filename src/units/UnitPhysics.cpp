/*
 * Covers the physics of units: which layers collide, how colliders are built from shapes and how a
 * touch finds its handler. A ContactReceiver turns the contact phase into a word and calls
 * dispatchContact on its unit, which joins that word with the names of both parts. invokeContact
 * then looks up the handler for the joined name, remembers it and calls it.
 */
#include "units/Unit.h"

#include "engine/core/Log.h"
#include "engine/physics/PhysicsLayers.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Node.h"
#include "units/dormant/ColliderShapes.h"
#include "units/dormant/Contact.h"

namespace {

template <class Kind>
Kind* addCollider(Node* host, Vec2 offset, bool isTrigger) {
    auto* collider = host->addComponent<Kind>();
    collider->offset = offset;
    collider->isTrigger = isTrigger;
    return collider;
}

} // namespace

void UnitIgnoreLayer::IgnoreLayer() {
    constexpr int First = static_cast<int>(UnitLayer::ControlBody);
    constexpr int End = static_cast<int>(UnitLayer::Max);
    // All pairs among layers 9 to 11 are switched off first and the wanted ones on afterwards; the
    // other way round, the loop would undo them. Layers outside that range are left as they are.
    for (int a = First; a < End; ++a)
        for (int b = First; b < End; ++b)
            PhysicsLayers::setColliding(a, b, false);
    ignoreLayer(UnitLayer::Ground, Ground);
    ignoreLayer(UnitLayer::ControlBody, ControlBody);
    ignoreLayer(UnitLayer::Room, Room);
}

void UnitIgnoreLayer::ignoreLayer(UnitLayer layer, const std::vector<UnitLayer>& partners) {
    for (UnitLayer partner : partners)
        PhysicsLayers::setColliding(static_cast<int>(layer), static_cast<int>(partner), true);
}

// The corners run round the rectangle in order, as a polygon path needs. Width 2 and height 1
// without a turn give (-2, -1), (2, -1), (2, 1) and (-2, 1), a rectangle of 4 by 2.
std::vector<Vec2> RigidHelper::getPoints(float width, float height, float radian) {
    const Affine turn = Affine::placing({0, 0}, glm::degrees(radian), {1, 1});
    return {turn.point({-width, -height}), turn.point({width, -height}), turn.point({width, height}),
            turn.point({-width, height})};
}

void RigidHelper::setPath(PolygonCollider* collider, float width, float height, Vec2 offset, float radian) {
    collider->path = getPoints(width, height, radian);
    // The offset is kept apart from the path, so the rectangle turns about its own centre and the
    // offset itself is not turned.
    collider->offset = offset;
}

void ContactReceiver::onContact(ContactPhase phase, Collider* other) {
    const char* word = phase == ContactPhase::Enter  ? Unit::contactBeginWith
                       : phase == ContactPhase::Stay ? Unit::contactStayWith
                                                     : Unit::contactEndWith;
    // A receiver that has no unit drops the contact.
    if (unit)
        unit->dispatchContact(word, this, other);
}

void Unit::setCurrentLayer(UnitLayer layer) {
    // The layer is remembered even without a view, but the view's node takes it only if it is
    // there already, which is why popExtra sets it after popObject.
    _currentLayer = layer;
    if (viewObject)
        viewObject->layer = static_cast<int>(layer);
}

Vec3 Unit::velocity() const {
    return {rigidbody ? rigidbody->velocity : Vec2(0), 0};
}

void Unit::refreshSpeed(Vec2 speed) {
    if (rigidbody)
        rigidbody->velocity = speed;
}

PolygonCollider* Unit::createFixture(const PolygonColliderShape& shape, const std::string& colliderName, Node* host) {
    auto* collider = addCollider<PolygonCollider>(host, shape.offset, colliderIsTrigger(colliderName));
    collider->path = shape.points;
    return collider;
}

CircleCollider* Unit::createFixture(const CircleColliderShape& shape, const std::string& colliderName, Node* host,
                                    bool /*append*/) {
    auto* collider = addCollider<CircleCollider>(host, shape.offset, colliderIsTrigger(colliderName));
    collider->radius = shape.radius;
    return collider;
}

CapsuleCollider* Unit::createFixture(const CapsuleColliderShape& shape, const std::string& colliderName, Node* host) {
    // Without a host the capsule goes on the unit's own view; the polygon and circle versions that
    // take a host need a real one.
    auto* collider =
        addCollider<CapsuleCollider>(host ? host : viewObject.get(), shape.offset, colliderIsTrigger(colliderName));
    collider->size = shape.size;
    collider->direction = shape.direction;
    return collider;
}

CircleCollider* Unit::createFixture(const CircleColliderShape& shape, const std::string& colliderName) {
    return createFixture(shape, colliderName, viewObject, /*append=*/false);
}

void Unit::dispatchContact(const std::string& phase, ContactReceiver* receiver, Collider* other) {
    const Contact contact{receiver, other->node->getComponent<ContactReceiver>()};
    // The other collider may have no receiver, or one without a unit, and such contacts are
    // ignored. Two parts named Body that begin to touch, with the other unit's key left at Unit,
    // give the name BodyContactBeginWithUnitBody.
    if (contact.otherContactObj && contact.otherUnit())
        invokeContact(contact.ownContactName() + phase + contact.otherUnit()->unitContactKey() +
                          contact.otherContactName(),
                      contact);
}

void Unit::invokeContact(const std::string& name, const Contact& contact) {
    // An empty result is stored too, so a name without a handler is not searched for at every
    // contact.
    if (!_contactDelegates.contains(name))
        _contactDelegates[name] = findContactHandler(name);
    // The handler is copied because it may stop this unit, and pushExtra then clears the map while
    // the handler is still running.
    const ContactHandler handler = _contactDelegates[name];
    Log::info("{}{}", name, handler ? "Success" : "Fail");
    if (handler)
        handler(contact);
}
