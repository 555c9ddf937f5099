#pragma once

/// Which layers of nodes touch each other. At first all do.
namespace PhysicsLayers {
void setColliding(int layerA, int layerB, bool colliding);
bool areColliding(int layerA, int layerB);
} // namespace PhysicsLayers
