#pragma once

#include "engine/draw/Stage.h"

#include <vector>

/// The raycast targets as they stand now, collected once for a caller that tries many points. It is good until
/// something moves, shows or hides.
class RaycastTargets {
public:
    RaycastTargets();

    /// The node of the topmost target at a screen point, or null.
    Node* topAt(Vec2 screenPoint) const;

private:
    /// From the back to the front.
    std::vector<Stage::Entry> entries;
    /// Of each entry, in world space.
    std::vector<Rect> bounds;
};
