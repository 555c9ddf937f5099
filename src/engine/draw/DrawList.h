#pragma once

#include "engine/core/Math.h"
#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/TextureCache.h"

#include <array>
#include <span>

class Graphic;
struct CanvasState;

/// What a graphic draws with. Positions are in its node's local space; picture coordinates (`uv`) run from (0, 0) at a
/// sprite's bottom left to (1, 1); a null sprite is plain white; colours are multiplied by the graphic's own.
class DrawList {
public:
    struct Vertex {
        Vec2 position{};
        Vec2 uv{};
        Color color;
    };

    DrawList(Renderer& renderer, Vec2 screenSize, std::uint64_t frame);

    /// Starts on a graphic. False when none of it could be seen.
    bool begin(const Graphic& graphic, const CanvasState& state);

    /// Positions are in world space from now on, as for a trail that stays behind.
    void useWorldSpace();

    void sprite(const Sprite* sprite, const Rect& rect, Color color = {}, const Rect& uv = {0, 0, 1, 1});
    /// A whole sprite around a centre, turned anticlockwise. A negative size mirrors it.
    void rotatedSprite(const Sprite* sprite, Vec2 center, Vec2 size, float degrees, Color color = {});
    /// A whole sprite on any four corners: bottom left, bottom right, top right, top left.
    void quad(const Sprite* sprite, const std::array<Vec2, 4>& corners, Color color = {});
    /// Three indices a triangle. `spriteScale` is about how much larger than its own size the sprite appears.
    void mesh(const Sprite* sprite, std::span<const Vertex> vertices, std::span<const int> indices,
              float spriteScale = 1);

    // For images and labels, which choose their texture regions themselves.
    const TextureRegion& region(const Sprite* sprite, float spriteScale);
    void patch(const TextureRegion& region, const Rect& rect, const Rect& uv, Color color = {});
    /// Draws a character `pen` units along a baseline, on whole pixels when its size allows.
    /// `color` stands in for the graphic's own, all but its alpha.
    void glyph(const TextureCache::Glyph& glyph, Vec2 lineStart, float pen, float unitsPerPixel, Color color);
    TextureCache& textures() { return renderer.textures(); }

    /// Screen pixels a local unit.
    float pixelScale() const { return scale; }
    float worldPixelScale() const { return worldToPixels.xAxis.x; }
    /// Counts the pictures drawn.
    std::uint64_t frame() const { return frameNumber; }
    /// Whether any of a local rectangle is on the screen and inside the masks.
    bool shows(const Rect& rect) const;

private:
    using Corners = std::array<Renderer::Vertex, 4>;

    void setSpace(const Affine& localToWorld);
    Rgba8 shade(Color color, Color base) const;
    /// Tells the renderer where nothing will show through the picture that is about to be drawn.
    void coverSolidPart(const TextureRegion& region, const Rect& rect, const Rect& uv);
    /// An upright picture, of which the renderer leaves out what later pictures cover.
    void emitBox(Texture* texture, bool blended, Corners& corners);
    void emit(Texture* texture, bool blended, std::span<Renderer::Vertex> polygon);
    void emitClipped(Texture* texture, bool blended, std::span<const Renderer::Vertex> polygon);

    Renderer& renderer;
    Vec2 screenSize;
    std::uint64_t frameNumber;
    Affine worldToPixels;

    Affine toPixels;
    float scale = 1;
    bool upright = true;
    Rect clip; ///< in the renderer's pixels, which run down
    Color graphicColor;
    Color graphicTint;
    Shading shading = Shading::Normal;
};
