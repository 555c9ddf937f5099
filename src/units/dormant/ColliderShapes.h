#pragma once

#include "engine/physics/Collider.h"

/// Rectangles for polygon colliders. Width and height are half-extents.
namespace RigidHelper {
std::vector<Vec2> getPoints(float width, float height, float radian);
void setPath(PolygonCollider* collider, float width, float height, Vec2 offset = {}, float radian = 0);
} // namespace RigidHelper

// The shapes that a unit makes its colliders from.

struct PolygonColliderShape {
    Vec2 offset{};
    std::vector<Vec2> points;

    PolygonColliderShape() = default;
    PolygonColliderShape(float width, float height, Vec2 centre = {}, float radian = 0)
        : offset(centre), points(RigidHelper::getPoints(width, height, radian)) {}
    void setShape(float width, float height, Vec2 centre, float radian) { *this = {width, height, centre, radian}; }
};

struct CircleColliderShape {
    float radius = 0;
    Vec2 offset{};
};

struct CapsuleColliderShape {
    Vec2 size{};
    Vec2 offset{};
    CapsuleDirection direction = CapsuleDirection::Vertical;
};
