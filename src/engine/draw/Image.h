#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Sprite.h"

/// Shows a sprite in its node's rectangle, or a flat colour when it has none.
class Image : public Graphic {
public:
    enum class Type {
        Auto, ///< Sliced when the sprite has a border, else Simple
        Simple,
        Sliced,
        Tiled,  ///< repeated both ways at the sprite's own size
        TiledX, ///< scaled to the rectangle's height and repeated sideways
        TiledY, ///< scaled to the rectangle's width and repeated upwards
        Cover,  ///< fills the rectangle undistorted; what sticks out is cut off
    };
    /// The side from which `fillAmount` grows.
    enum class Fill { Left, Right, Bottom, Top, Radial };

    Image() { raycastTarget = true; }

    void describe(Fields& fields) override;
    void draw(DrawList& list) override;
    bool contains(Vec2 point) const override;
    float preferredWidth() const override;
    float preferredHeight() const override;

    /// Gives the node the sprite's own size.
    void setNativeSize();

    Ref<Sprite> sprite;
    Type type = Type::Auto;
    /// The share that is shown. A sliced bar shortens and keeps its round ends; other types are cut off.
    float fillAmount = 1;
    Fill fill = Fill::Left;
    /// A simple image keeps its proportions, centred in the rectangle.
    bool preserveAspect = false;
    /// Scales the border of a sliced image and the tiles of a tiled one.
    float spriteScale = 1;
    /// Above 0, the pointer misses the parts of a simple image that are more transparent than this.
    float alphaHitThreshold = 0;

private:
    Type shownType() const;
    Rect pictureRect() const;
    Rect filledPart(const Rect& rect) const;
    void drawSliced(DrawList& list, const Rect& rect) const;
    void drawRepeated(DrawList& list, const Rect& rect, Vec2 tile) const;
    void drawRadial(DrawList& list, const Rect& rect) const;
};
