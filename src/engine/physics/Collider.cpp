/*
 * Finds overlaps between enabled colliders and reports them as contacts. In its late update a
 * collider compares itself with the shared list, then tells the listeners on its own node what is
 * new, continuing or over. Shapes are compared as convex polygons in world space, round ones by a
 * 24-corner outline.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/PhysicsLayers.h"
#include "engine/physics/RigidBody.h"

#include <cmath>
#include <numbers>

namespace {

std::vector<Handle<Collider>> enabledColliders;

/// A circle whose two halves are pulled `stretch` apart each way.
std::vector<Vec2> roundOutline(float radius, Vec2 stretch) {
    constexpr int Corners = 24;
    std::vector<Vec2> corners;
    for (int i = 0; i < Corners; ++i) {
        // The half step puts corners at 7.5, 22.5, 37.5 degrees and so on, never on an axis, where
        // glm::sign would give 0 and leave a corner unstretched.
        const float angle = 2 * std::numbers::pi_v<float> * (static_cast<float>(i) + 0.5f) / Corners;
        const Vec2 outward{std::cos(angle), std::sin(angle)};
        corners.push_back(outward * radius + glm::sign(outward) * stretch);
    }
    return corners;
}

std::pair<float, float> extentAlong(Vec2 axis, const std::vector<Vec2>& shape) {
    const auto [low, high] = std::ranges::minmax(shape, {}, [axis](Vec2 corner) { return glm::dot(axis, corner); });
    return {glm::dot(axis, low), glm::dot(axis, high)};
}

// Projects both shapes onto the normal of each edge of the first; a gap along one proves them
// apart. Spans of 0 to 2 and 2 to 3 merely touch and count as overlapping.
bool hasSeparatingEdge(const std::vector<Vec2>& shape, const std::vector<Vec2>& other) {
    for (size_t i = 0; i < shape.size(); ++i) {
        const Vec2 edge = shape[(i + 1) % shape.size()] - shape[i];
        const Vec2 axis{-edge.y, edge.x};
        const auto own = extentAlong(axis, shape);
        const auto theirs = extentAlong(axis, other);
        if (own.second < theirs.first || theirs.second < own.first)
            return true;
    }
    return false;
}

} // namespace

bool Collider::overlaps(const Collider& other) const {
    const auto own = worldOutline();
    const auto theirs = other.worldOutline();
    return !own.empty() && !theirs.empty() && !hasSeparatingEdge(own, theirs) && !hasSeparatingEdge(theirs, own);
}

void Collider::onEnable() {
    enabledColliders.emplace_back(this);
}

void Collider::onDisable() {
    std::erase_if(enabledColliders, [this](Collider* each) { return !each || each == this; });
    // Forgets the contacts without reporting Exit; after enabling again they start with Enter.
    touching.clear();
}

void Collider::onLateUpdate(float /*dt*/) {
    const auto now = filtered(enabledColliders, [this](Collider* each) { return each && canTouch(*each); });
    // The list is replaced before any listener runs, so a listener that disables this collider,
    // and thereby clears it, is not overruled.
    const auto before = std::exchange(touching, now);
    for (Collider* other : now)
        report(contains(before, other) ? ContactPhase::Stay : ContactPhase::Enter, other);
    for (Collider* other : before)
        if (other && !contains(now, other))
            report(ContactPhase::Exit, other);
}

bool Collider::canTouch(const Collider& other) const {
    // The parts of one body pass through each other, and so do two things that have none.
    return node->getComponentInParent<RigidBody>() != other.node->getComponentInParent<RigidBody>() &&
           PhysicsLayers::areColliding(node->layer, other.node->layer) && overlaps(other);
}

std::vector<Vec2> Collider::worldOutline() const {
    std::vector<Vec2> corners = outline();
    for (Vec2& corner : corners)
        corner = node->toWorld(corner + offset);
    return corners;
}

void Collider::report(ContactPhase phase, Collider* other) const {
    for (const auto& component : snapshot(node->components()))
        if (auto* listener = as<IContactListener>(component))
            listener->onContact(phase, other);
}

std::vector<Vec2> CircleCollider::outline() const {
    return roundOutline(radius, {0, 0});
}

std::vector<Vec2> CapsuleCollider::outline() const {
    const float radius = (direction == CapsuleDirection::Vertical ? size.x : size.y) / 2;
    // A vertical size of (2, 6) gives radius 1 and stretch (0, 2). The lower bound of 0 turns a
    // vertical (4, 2) into a circle of radius 2.
    return roundOutline(radius, glm::max(size / 2.0f - radius, 0.0f));
}
