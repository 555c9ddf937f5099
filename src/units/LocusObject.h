#pragma once

#include "engine/core/Math.h"
#include "foundation/BaseObject.h"
#include "units/EffectBulletLocusType.h"

class EffectBullet;
class Node;

/// The flight path of an effect bullet. It moves the bullet's view and tells when it has arrived.
class LocusObject : public BaseObject {
public:
    LocusObject(EffectBullet* effectBullet, Vec3 startPos, Vec3 stopPos)
        : effectBullet(effectBullet), startPos(startPos), stopPos(stopPos) {}

    /// The owner.
    EffectBullet* effectBullet;
    Vec3 startPos, stopPos;
    bool isOver = false;
    /// The length of the flight, and how much of it has passed.
    float delay = 0;
    float currentDelay = 0;

    /// An unknown type flies straight.
    static Ref<LocusObject> makeOfKind(EffectBulletLocusType type, EffectBullet* effectBullet);

protected:
    Node* bullet() const;
    /// Counts the time; false once the flight is over.
    bool keepsFlying(float dt);
};

class LineLocusObject : public LocusObject {
public:
    static constexpr float speed = 3500;

    using LocusObject::LocusObject;
    void start() override;
    void update(float dt) override;

private:
    Vec3 direction{};
};

/// Sets off in a random direction and bends into the target.
class CurveLocusObject : public LocusObject {
public:
    using LocusObject::LocusObject;
    void start() override;
    void update(float dt) override;

private:
    Vec2 velocity{}, acc{};
};

/// Pulled back, then shot.
class InBackLocusObject : public LocusObject {
public:
    static constexpr float speed = 2500;

    using LocusObject::LocusObject;
    void start() override;
    void update(float dt) override;
    void stop() override;
};
