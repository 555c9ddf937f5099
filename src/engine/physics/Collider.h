#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <vector>

class Collider;

enum class ContactPhase { Enter, Stay, Exit };

/// A component that hears of the contacts of the colliders on its node.
class IContactListener {
public:
    virtual ~IContactListener() = default;
    virtual void onContact(ContactPhase phase, Collider* other) = 0;
};

/// A convex area on a node. Once a frame it looks for the colliders of other bodies that overlap it.
class Collider : public Component {
public:
    Vec2 offset{};
    /// Marks an area that only senses, for listeners that tell the two apart.
    bool isTrigger = false;

    bool overlaps(const Collider& other) const;

protected:
    /// The corners in order, around the offset.
    virtual std::vector<Vec2> outline() const = 0;

private:
    void onEnable() override;
    void onDisable() override;
    void onLateUpdate(float dt) override;
    bool canTouch(const Collider& other) const;
    std::vector<Vec2> worldOutline() const;
    void report(ContactPhase phase, Collider* other) const;

    std::vector<Handle<Collider>> touching;
};

class PolygonCollider : public Collider {
public:
    std::vector<Vec2> path;

protected:
    std::vector<Vec2> outline() const override { return path; }
};

class CircleCollider : public Collider {
public:
    float radius = 0;

protected:
    std::vector<Vec2> outline() const override;
};

enum class CapsuleDirection { Vertical, Horizontal };

class CapsuleCollider : public Collider {
public:
    Vec2 size{};
    CapsuleDirection direction = CapsuleDirection::Vertical;

protected:
    std::vector<Vec2> outline() const override;
};
