#pragma once

#include "engine/draw/CanvasElement.h"

#include <vector>

class Renderer;

/// The graphics of the scene as they stand, from the back to the front. Drawing and hit testing both go by this list,
/// so what is seen on top is what is hit first.
namespace Stage {

struct Entry {
    Graphic* graphic = nullptr;
    CanvasState state;
};

/// Every enabled graphic on an active node. The list is good until the frame ends.
std::vector<Entry> collect();
/// Whether the pointer can hit the entry at all.
bool isRaycastTarget(const Entry& entry);
/// Whether a screen point is on the entry's graphic and inside its masks.
bool hits(const Entry& entry, Vec2 screenPoint);
/// Draws one frame and returns the number of draw calls.
int draw(Renderer& renderer);

} // namespace Stage
