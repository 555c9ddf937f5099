/*
 * Turns the shapes that graphics draw into coloured geometry in the renderer's pixels. begin()
 * sets the colours, shading, clip and transform that the drawing calls after it share, so it has
 * to come first. A shape then gets a texture region, its corners go through `toPixels`, and
 * shade() works out their colours. Big upright pictures from patch() can reach the renderer as
 * boxes and tell it what they hide; the other shapes go through emit(), which cuts them to the
 * clip.
 */
#include "engine/draw/DrawList.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Overdraw.h"
#include "engine/draw/Sprite.h"

#include <algorithm>
#include <cmath>

namespace {

using PixelVertex = Renderer::Vertex;

// An alpha below this rounds to the byte 0, as 255 / 512 + 0.5 is still less than 1.
constexpr float InvisibleAlpha = 1.0f / 512;
/// The share of a picture that a highlight adds to it again.
constexpr float HighlightGain = 0.22f;
/// Leaving out the blending saves time but costs draw calls, which only a large picture repays.
constexpr float UnblendedScreenShare = 0.1f;

// Rounds to the nearest step, so 0.5 becomes 128. Values from 1 up give 255; negative ones and NaN
// fail the first test and give 0.
std::uint8_t channelByte(float value) {
    return static_cast<std::uint8_t>(value > 0 ? (value < 1 ? value * 255 + 0.5f : 255) : 0);
}

// Picture coordinates run up and the region's v is taken the other way: a `uv.y` of 0 lands on
// `v1`, and 1 on `v0`.
PixelVertex pixelVertex(const TextureRegion& region, Vec2 pixel, Vec2 uv, Rgba8 color) {
    return {pixel.x, pixel.y, color, region.u0 + (region.u1 - region.u0) * uv.x,
            region.v1 + (region.v0 - region.v1) * uv.y};
}

PixelVertex vertexBetween(const PixelVertex& a, const PixelVertex& b, float share) {
    const auto mix = [share](float from, float to) { return from + (to - from) * share; };
    const auto mixByte = [&](std::uint8_t from, std::uint8_t to) { return channelByte(mix(from, to) / 255); };
    return {mix(a.x, b.x), mix(a.y, b.y),
            Rgba8{mixByte(a.color.r, b.color.r), mixByte(a.color.g, b.color.g), mixByte(a.color.b, b.color.b),
                  mixByte(a.color.a, b.color.a)},
            mix(a.u, b.u), mix(a.v, b.v)};
}

// Needs at least one corner, since the first one starts all four limits.
Rect pixelBounds(std::span<const PixelVertex> polygon) {
    float left = polygon[0].x, right = left, top = polygon[0].y, bottom = top;
    for (const PixelVertex& each : polygon) {
        left = std::min(left, each.x);
        right = std::max(right, each.x);
        top = std::min(top, each.y);
        bottom = std::max(bottom, each.y);
    }
    return {left, top, right - left, bottom - top};
}

bool overlaps(const Rect& a, const Rect& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

bool encloses(const Rect& outer, const Rect& inner) {
    // A hundredth of a pixel absorbs rounding, so that a picture laid exactly over the screen
    // still counts as enclosing it.
    constexpr float Slack = 0.01f;
    return inner.x >= outer.x - Slack && inner.x + inner.width <= outer.x + outer.width + Slack &&
           inner.y >= outer.y - Slack && inner.y + inner.height <= outer.y + outer.height + Slack;
}

/// A polygon being cut down to a mask. Each of the four cuts can at most double the corners of a twisted quad.
struct CutPolygon {
    std::array<PixelVertex, 32> corners;
    std::size_t count = 0;

    /// Keeps the side on which `sign * (coordinate - limit)` is not negative.
    CutPolygon cut(float PixelVertex::*coordinate, float limit, float sign) const {
        CutPolygon kept;
        // An edge adds at most two corners, so the loop goes on only while there is room for both.
        // An empty polygon stays empty.
        for (std::size_t i = 0; i < count && kept.count + 2 <= corners.size(); ++i) {
            const PixelVertex& from = corners[i];
            const PixelVertex& to = corners[(i + 1) % count];
            const float fromDepth = sign * (from.*coordinate - limit);
            const float toDepth = sign * (to.*coordinate - limit);
            if (fromDepth >= 0)
                kept.corners[kept.count++] = from;
            // The edge crosses the limit, so a corner is added there. From a depth of 30 to one of
            // -10 the share is 30 / 40 = 0.75. The depths lie on different sides, so the divisor
            // is never 0.
            if ((fromDepth >= 0) != (toDepth >= 0))
                kept.corners[kept.count++] = vertexBetween(from, to, fromDepth / (fromDepth - toDepth));
        }
        return kept;
    }
};

// Triangles share the first corner, which suits convex polygons: a quad becomes 0-1-2 and 0-2-3,
// six vertices. The early return also keeps the unsigned `size() - 2` from wrapping.
void addFan(Renderer& renderer, Texture* texture, bool blended, std::span<const PixelVertex> polygon) {
    if (polygon.size() < 3)
        return;
    PixelVertex* out = renderer.addTriangles(texture, blended, (polygon.size() - 2) * 3).data();
    for (std::size_t i = 2; i < polygon.size(); ++i) {
        *out++ = polygon[0];
        *out++ = polygon[i - 1];
        *out++ = polygon[i];
    }
}

} // namespace

// The camera is read once, here, so one list draws with one view. Its screen positions count up
// from the bottom while the renderer's run down, hence the negative y axis: at 0.5 pixels a unit
// and an origin 540 pixels up a 1080 screen, a world y of 100 lands on 540 - 50 = 490.
DrawList::DrawList(Renderer& renderer, Vec2 screenSize, std::uint64_t frame)
    : renderer(renderer), screenSize(screenSize), frameNumber(frame) {
    const float pixels = Camera::main()->pixelsPerUnit();
    const Vec2 origin = Camera::main()->worldToScreen(Vec2(0));
    worldToPixels = {{pixels, 0}, {0, -pixels}, {origin.x, screenSize.y - origin.y}};
}

bool DrawList::begin(const Graphic& graphic, const CanvasState& state) {
    graphicColor = graphic.color;
    // The inherited alpha goes into the tint and not the colour, because glyph() replaces the
    // colour but keeps the tint.
    graphicTint = graphic.tint.withAlpha(graphic.tint.a * state.alpha);
    if (graphicColor.a * graphicTint.a < InvisibleAlpha)
        return false;
    shading = graphic.material ? graphic.material->shading : Shading::Normal;
    clip = {0, 0, screenSize.x, screenSize.y};
    // A mask with no area must hide everything, so it empties the clip, and the last line then
    // returns false.
    if (state.clip)
        clip = state.clip->isEmpty() ? Rect{} : clip.intersection(worldToPixels.bounds(*state.clip));
    setSpace(graphic.node->localToWorld());
    return !clip.isEmpty() && scale > 0 && std::isfinite(scale);
}

void DrawList::useWorldSpace() {
    setSpace({});
}

void DrawList::setSpace(const Affine& localToWorld) {
    toPixels = worldToPixels * localToWorld;
    // The longer axis counts, so that a node stretched unevenly gets a texture fine enough for its
    // larger direction.
    scale = std::max(glm::length(toPixels.xAxis), glm::length(toPixels.yAxis));
    // Mirroring keeps a picture upright, but any turn or skew does not, not even a quarter turn.
    upright = toPixels.xAxis.y == 0 && toPixels.yAxis.x == 0;
}

bool DrawList::shows(const Rect& rect) const {
    return overlaps(toPixels.bounds(rect), clip);
}

// The colour is multiplied by its alpha here, so half transparent red becomes (128, 0, 0, 128).
// Additive shading then writes an alpha of 0, which adds light without dimming what lies behind.
Rgba8 DrawList::shade(Color color, Color base) const {
    const Color mixed = color * base * graphicTint;
    const float alpha = std::min(mixed.a, 1.0f);
    return {channelByte(mixed.r * alpha), channelByte(mixed.g * alpha), channelByte(mixed.b * alpha),
            channelByte(shading == Shading::Additive ? 0 : alpha)};
}

const TextureRegion& DrawList::region(const Sprite* sprite, float spriteScale) {
    if (!sprite)
        return textures().white();
    using Variant = TextureCache::Variant;
    // A mirrored sprite has a negative scale but needs the same texture, hence the absolute value.
    // Additive and highlight shading use the normal variant, as their effect is in the vertex
    // colours.
    return textures().sprite(*sprite, std::abs(spriteScale) * scale,
                             shading == Shading::Gray         ? Variant::Gray
                             : shading == Shading::Silhouette ? Variant::Silhouette
                                                              : Variant::Normal);
}

void DrawList::sprite(const Sprite* sprite, const Rect& rect, Color color, const Rect& uv) {
    // Tested before region(), so that a sprite out of sight does not ask for a texture.
    if (rect.isEmpty() || !shows(rect))
        return;
    // Only the part inside `uv` fills the rectangle: half of a sprite 100 wide, drawn 200 wide, is
    // stretched 200 / 50 = 4 times.
    const Vec2 stretch = sprite ? glm::abs(rect.size() / (uv.size() * sprite->size)) : Vec2(1);
    patch(region(sprite, std::max(stretch.x, stretch.y)), rect, uv, color);
}

void DrawList::patch(const TextureRegion& region, const Rect& rect, const Rect& uv, Color color) {
    if (rect.isEmpty())
        return;
    float bottom = rect.y, top = rect.y + rect.height;
    float uvBottom = uv.y, uvTop = uv.y + uv.height;
    // Trims the rows outside the region's visible range, moving the rectangle along with them so
    // that the rest stays in place. With `visibleFrom` at 0.25, a rectangle from 0 to 200 starts
    // at 50. A flipped `uv` is left untrimmed.
    if (uv.height > 0 && (uvBottom < region.visibleFrom || uvTop > region.visibleTo)) {
        uvBottom = std::max(uvBottom, region.visibleFrom);
        uvTop = std::min(uvTop, region.visibleTo);
        if (uvTop <= uvBottom)
            return;
        bottom = rect.y + (uvBottom - uv.y) / uv.height * rect.height;
        top = rect.y + (uvTop - uv.y) / uv.height * rect.height;
    }
    const Rgba8 shaded = shade(color, graphicColor);
    const float right = rect.x + rect.width, uvRight = uv.x + uv.width;
    Corners corners{pixelVertex(region, toPixels.point({rect.x, bottom}), {uv.x, uvBottom}, shaded),
                    pixelVertex(region, toPixels.point({right, bottom}), {uvRight, uvBottom}, shaded),
                    pixelVertex(region, toPixels.point({right, top}), {uvRight, uvTop}, shaded),
                    pixelVertex(region, toPixels.point({rect.x, top}), {uv.x, uvTop}, shaded)};

    const Rect covered = pixelBounds(corners).intersection(clip);
    if (!upright || !Overdraw::isWorthCutting(covered))
        return emit(region.texture, /*blended=*/true, corners);

    // Additive shading has an alpha of 0 here, so it never counts as hiding what is behind.
    const bool isUnfaded = shaded.a == 255;
    const bool isOpaque = isUnfaded && region.opaque;
    // Nothing drawn so far can show through, so the frame starts over. This has to happen before
    // the picture itself is added.
    if (isOpaque && encloses(covered, {0, 0, screenSize.x, screenSize.y}))
        renderer.discardFrame();
    // Reported before this picture is added, so that the covered area applies to earlier pictures
    // and not to this one.
    if (isUnfaded)
        coverSolidPart(region, rect, uv);
    // On a 1920 x 1080 screen, large means from about 207,000 pixels, such as 480 x 432.
    const bool isLarge = covered.width * covered.height >= screenSize.x * screenSize.y * UnblendedScreenShare;
    emitBox(region.texture, /*blended=*/!(isOpaque && isLarge), corners);
}

void DrawList::emitBox(Texture* texture, bool blended, Corners& corners) {
    // A highlight draws the picture a second time, which only `emit` does.
    if (shading == Shading::Highlight)
        return emit(texture, blended, corners);
    // A mirrored picture has its corners in another order.
    const auto [topLeft, bottomRight] =
        std::ranges::minmax(corners, {}, [](const PixelVertex& corner) { return corner.x + corner.y; });
    // As y runs down, the smallest sum of x and y is the top left: (10, 20) gives 30 and (110, 70)
    // gives 180, with the other two corners in between.
    renderer.addBox(texture, blended, topLeft, bottomRight, clip);
}

void DrawList::coverSolidPart(const TextureRegion& region, const Rect& rect, const Rect& uv) {
    const Rect solid = region.solid.intersection(uv);
    if (solid.isEmpty())
        return;
    // Takes a picture coordinate back to the local rectangle: with the whole sprite on a width of
    // 200, a solid part from 0.1 to 0.9 covers 20 to 180. The result is cut to the clip, since a
    // masked part hides nothing.
    const auto place = [&](Vec2 point) { return rect.min() + (point - uv.min()) / uv.size() * rect.size(); };
    renderer.cover(toPixels.bounds(Rect::between(place(solid.min()), place(solid.max()))).intersection(clip));
}

void DrawList::rotatedSprite(const Sprite* sprite, Vec2 center, Vec2 size, float degrees, Color color) {
    // Half the size, because the corners are taken at -1 and 1 around the centre.
    const Affine placed = Affine::placing(center, degrees, size / 2.0f);
    quad(sprite, {placed.point({-1, -1}), placed.point({1, -1}), placed.point({1, 1}), placed.point({-1, 1})}, color);
}

void DrawList::quad(const Sprite* sprite, const std::array<Vec2, 4>& corners, Color color) {
    // Only the bottom and left edges are measured, so on an uneven quad the texture scale is an
    // estimate.
    const Vec2 size(glm::distance(corners[0], corners[1]), glm::distance(corners[0], corners[3]));
    const Vec2 stretch = sprite ? size / sprite->size : Vec2(1);
    const TextureRegion& picture = region(sprite, std::max(stretch.x, stretch.y));
    const Rgba8 shaded = shade(color, graphicColor);
    Corners placed{pixelVertex(picture, toPixels.point(corners[0]), {0, 0}, shaded),
                   pixelVertex(picture, toPixels.point(corners[1]), {1, 0}, shaded),
                   pixelVertex(picture, toPixels.point(corners[2]), {1, 1}, shaded),
                   pixelVertex(picture, toPixels.point(corners[3]), {0, 1}, shaded)};
    emit(picture.texture, /*blended=*/true, placed);
}

void DrawList::mesh(const Sprite* sprite, std::span<const Vertex> vertices, std::span<const int> indices,
                    float spriteScale) {
    const TextureRegion& picture = region(sprite, spriteScale);
    const auto place = [&](int index) {
        const Vertex& each = vertices[index];
        return pixelVertex(picture, toPixels.point(each.position), each.uv, shade(each.color, graphicColor));
    };
    // One or two indices left over at the end are ignored. Each triangle gets its own vertices,
    // because emit() may recolour them.
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        std::array triangle{place(indices[i]), place(indices[i + 1]), place(indices[i + 2])};
        emit(picture.texture, /*blended=*/true, triangle);
    }
}

void DrawList::glyph(const TextureCache::Glyph& glyph, Vec2 lineStart, float pen, float unitsPerPixel, Color color) {
    // A glyph without a texture, such as a space, draws nothing.
    if (!glyph.region.texture)
        return;
    // Maps glyph pixels, counted from the pen on the baseline, to screen pixels.
    Affine placed{toPixels.xAxis * unitsPerPixel, toPixels.yAxis * unitsPerPixel,
                  toPixels.point({lineStart.x + pen, lineStart.y})};
    // The line and the pen are rounded apart, so that the letters of a moving label keep their spacing.
    constexpr float SnapTolerance = 0.04f;
    // Within 4% of actual size the glyph is drawn at exactly one to one. A line at 100.4 and a pen
    // at 24.6 pixels give 100 + 25 = 125; with the line at 100.7 it is 101 + 25 = 126, so the
    // letter moves with its line.
    if (upright && std::abs(placed.xAxis.x - 1) < SnapTolerance && std::abs(placed.yAxis.y + 1) < SnapTolerance)
        placed = {{1, 0}, {0, -1}, glm::round(toPixels.point(lineStart)) + Vec2(std::round(pen * scale), 0)};

    const Rgba8 shaded = shade(color, Color{}.withAlpha(graphicColor.a));
    const auto corner = [&](int x, int y) {
        // `top` is the upper edge, so y = 0 goes down by the height: a top of 30 and a height of
        // 40 put the lower edge 10 below the baseline.
        const Vec2 offset(glyph.left + x * glyph.region.width, glyph.top + (y - 1) * glyph.region.height);
        return pixelVertex(glyph.region, placed.point(offset), Vec2(x, y), shaded);
    };
    Corners corners{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
    emit(glyph.region.texture, /*blended=*/true, corners);
}

void DrawList::emit(Texture* texture, bool blended, std::span<Renderer::Vertex> polygon) {
    emitClipped(texture, blended, polygon);
    if (shading != Shading::Highlight)
        return;
    const auto gain = [](std::uint8_t channel) { return static_cast<std::uint8_t>(channel * HighlightGain); };
    // The second pass adds light, as its alpha is 0: a channel of 200 adds 44. It overwrites the
    // caller's vertices, which must not be used again afterwards.
    for (PixelVertex& each : polygon)
        each.color = {gain(each.color.r), gain(each.color.g), gain(each.color.b), 0};
    emitClipped(texture, /*blended=*/true, polygon);
}

// Masks cut the geometry here and not on the graphics card, where each would end a batch.
void DrawList::emitClipped(Texture* texture, bool blended, std::span<const Renderer::Vertex> polygon) {
    const Rect bounds = pixelBounds(polygon);
    if (!overlaps(bounds, clip))
        return;
    // Geometry wholly inside the clip skips the cutting and its copies.
    if (encloses(clip, bounds))
        return addFan(renderer, texture, blended, polygon);
    CutPolygon whole;
    // The polygon has to fit the 32 corners; the callers here pass three or four.
    whole.count = polygon.size();
    std::ranges::copy(polygon, whole.corners.begin());
    // A sign of 1 keeps what lies past the lower limit, and -1 what lies before the upper one. If
    // nothing is left, addFan() drops it.
    const CutPolygon kept = whole.cut(&PixelVertex::x, clip.x, 1)
                                .cut(&PixelVertex::x, clip.max().x, -1)
                                .cut(&PixelVertex::y, clip.y, 1)
                                .cut(&PixelVertex::y, clip.max().y, -1);
    addFan(renderer, texture, blended, {kept.corners.data(), kept.count});
}
