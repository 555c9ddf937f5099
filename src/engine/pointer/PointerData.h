#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"

class Node;

/// What a pointer handler is told. Positions are screen pixels from the bottom left.
struct PointerData {
    Vec2 position{};
    /// The movement since the last event.
    Vec2 delta{};
    Vec2 pressPosition{};
    /// Wheel notches; y is positive away from the player.
    Vec2 scrollDelta{};
    bool touch = false;
    bool dragging = false;
    /// The topmost node under the pointer, if any.
    Handle<Node> hit;
};
