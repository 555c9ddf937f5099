/*
 * Narrows the clip to the node's world bounds; nested masks intersect.
 */
#include "engine/draw/RectMask.h"

#include "engine/scene/Node.h"

void RectMask::govern(CanvasState& state) const {
    state.clip = state.clip ? state.clip->intersection(node->worldBounds()) : node->worldBounds();
}
