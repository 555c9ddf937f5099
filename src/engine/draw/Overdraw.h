#pragma once

#include "engine/core/Math.h"

#include <span>
#include <vector>

/// Finds what need not be drawn because something opaque will be drawn over it. Without a graphics card a frame costs
/// as much as the pixels it fills, and a board of tiles on cells on a panel on a backdrop fills each of them five
/// times.
namespace Overdraw {

/// Hiding fewer pixels than this does not repay the triangles that it takes to go round them.
inline constexpr float LeastPixels = 40 * 40;

inline bool isWorthCutting(const Rect& area) {
    return !area.isEmpty() && area.width * area.height >= LeastPixels;
}

/// The whole pixels that drawing `area` is sure to fill.
Rect pixelsInside(const Rect& area);

/// Appends rectangles that do not overlap and hold all of `area` that lies outside the covers. They may hold more.
void appendUncovered(std::vector<Rect>& parts, const Rect& area, std::span<const Rect> covers);

} // namespace Overdraw
