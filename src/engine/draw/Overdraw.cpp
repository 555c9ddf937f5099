/*
 * Works out which pixels a rectangle is sure to fill, and splits a rectangle into the parts that
 * later covers leave visible.
 */
#include "engine/draw/Overdraw.h"

#include <algorithm>

Rect Overdraw::pixelsInside(const Rect& area) {
    // A pixel is filled when its centre is inside. One whose centre is on the edge could go either way.
    constexpr float Reach = 0.45f;
    // Edges at 10.4 and 20.5 give 10 and 20, while a low edge at 10.5 gives 11.
    return Rect::between(glm::ceil(area.min() - Reach), glm::floor(area.max() + Reach));
}

void Overdraw::appendUncovered(std::vector<Rect>& parts, const Rect& area, std::span<const Rect> covers) {
    if (area.isEmpty())
        return;
    const auto hidesEnough = [&](const Rect& cover) { return isWorthCutting(area.intersection(cover)); };
    const auto cover = isWorthCutting(area) ? std::ranges::find_if(covers, hidesEnough) : covers.end();
    if (cover == covers.end()) {
        parts.push_back(area);
        return;
    }
    const Vec2 low = glm::max(area.min(), cover->min());
    const Vec2 high = glm::min(area.max(), cover->max());
    // Full-width strips below and above the cover, with the left and right pieces between them, so
    // none overlap.
    const Rect around[] = {
        Rect::between(area.min(), {area.max().x, low.y}), Rect::between({area.x, low.y}, {low.x, high.y}),
        Rect::between({high.x, low.y}, {area.max().x, high.y}), Rect::between({area.x, high.y}, area.max())};
    // Earlier covers hid too little of the whole area, so they cannot hide enough of a part. The
    // shrinking span also ends the recursion.
    for (const Rect& part : around)
        appendUncovered(parts, part, {cover + 1, covers.end()});
}
