/*
 * Moves an effect bullet from its start to its stop position along one of three paths. makeOfKind
 * picks the path, start works out the flight time and the motion, and update advances until isOver
 * is set. The line and the curve step the bullet's local position themselves, while the third
 * leaves the movement to a node action and only keeps the time.
 */
#include "units/LocusObject.h"

#include "foundation/FloatConvert.h"
#include "foundation/NodeAction.h"
#include "units/EffectBullet.h"

#include <cmath>

namespace {

// The square root spreads the points evenly over the area. A draw of 0.25 gives radius 0.5, whose
// circle holds a quarter of the area; without the root, points would crowd the centre.
Vec2 randomPointInUnitCircle() {
    const float angle = FloatConvert::toCCRandom01(FC::PIX2);
    return Vec2(std::cos(angle), std::sin(angle)) * std::sqrt(FloatConvert::toCCRandom01());
}

} // namespace

Ref<LocusObject> LocusObject::makeOfKind(EffectBulletLocusType type, EffectBullet* effectBullet) {
    switch (type) {
    case EffectBulletLocusType::Curve:
        return create<CurveLocusObject>(effectBullet, effectBullet->startPos, effectBullet->stopPos);
    case EffectBulletLocusType::InBack:
        return create<InBackLocusObject>(effectBullet, effectBullet->startPos, effectBullet->stopPos);
    default:
        return create<LineLocusObject>(effectBullet, effectBullet->startPos, effectBullet->stopPos);
    }
}

Node* LocusObject::bullet() const {
    return effectBullet->viewObject;
}

bool LocusObject::keepsFlying(float dt) {
    currentDelay += dt;
    // Once set, isOver stays set. The step that passes delay no longer moves the bullet.
    isOver = isOver || currentDelay > delay;
    return !isOver;
}

void LineLocusObject::start() {
    LocusObject::start();
    const float distance = glm::distance(startPos, stopPos);
    delay = distance / speed;
    // Start and stop may coincide; the zero direction avoids a division by zero.
    direction = distance > 0.00001f ? (stopPos - startPos) / distance : Vec3(0);
    effectBullet->setUp(direction);
}

void LineLocusObject::update(float dt) {
    if (keepsFlying(dt))
        bullet()->setLocalPosition(bullet()->localPosition() + direction * speed * dt);
}

void CurveLocusObject::start() {
    constexpr float TopSpeed = 7500;
    constexpr float ShortestFlight = 7.0f / 15;

    LocusObject::start();
    const Vec2 way = stopPos - startPos;
    // Distances below 3500 all take the shortest flight, 7/15 of a second, and 7500 takes a full
    // second. The lower bound also keeps the divisions below from dividing by zero.
    delay = std::max(glm::length(way) / TopSpeed, ShortestFlight);
    velocity = randomPointInUnitCircle() * glm::length(way) / delay;
    // The steady pull that makes this start end on the target.
    acc = 2.0f * (way - velocity * delay) / (delay * delay);
}

void CurveLocusObject::update(float dt) {
    if (!keepsFlying(dt))
        return;
    velocity += acc * dt;
    bullet()->setLocalPosition(bullet()->localPosition() + Vec3(velocity * dt, 0));
}

void InBackLocusObject::start() {
    LocusObject::start();
    delay = glm::distance(startPos, stopPos) / speed;
    NodeAction::moveLocalPosTo(bullet(), stopPos, delay)->setEase(Ease::InBack);
}

void InBackLocusObject::update(float dt) {
    currentDelay += dt;
    // Reaching delay is enough here, so a flight of no length ends on the first update.
    isOver = currentDelay >= delay;
}

void InBackLocusObject::stop() {
    // Otherwise an interrupted flight would go on moving the bullet's node.
    NodeAction::stopAllActions(bullet());
    LocusObject::stop();
}
