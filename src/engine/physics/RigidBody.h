#pragma once

#include "engine/scene/Node.h"

/// Moves its node at a steady velocity, and makes the colliders on and below it one body. Nothing
/// pushes back: contacts are only reported.
class RigidBody : public Component {
public:
    /// World units a second.
    Vec2 velocity{};

private:
    void onUpdate(float dt) override { node->setPosition(Vec2(node->position()) + velocity * dt); }
};
