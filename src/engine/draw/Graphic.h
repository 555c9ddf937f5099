#pragma once

#include "engine/draw/CanvasElement.h"
#include "engine/draw/Material.h"
#include "engine/scene/Node.h"

class DrawList;

/// Anything that is seen. Graphics are drawn by sorting order and then in tree order, and the pointer hits them in the
/// reverse. They are read afresh for every picture, so changing a field is all it takes.
class Graphic : public CanvasElement {
public:
    void describe(Fields& fields) override;
    Graphic* asGraphic() final { return this; }

    /// Draws in the node's local space. The list already applies `color`, `tint`, the material, groups and masks.
    /// It is not called when nobody is looking, so it must not advance anything.
    virtual void draw(DrawList& list) = 0;
    /// Whether a point in the node's local space is on the graphic.
    virtual bool contains(Vec2 point) const;

    /// The size that the content asks of a layout.
    virtual float preferredWidth() const { return 0; }
    virtual float preferredHeight() const { return 0; }

    Color color;
    /// A second colour multiplied in, so that a control can show its state and leave `color` to its owner.
    Color tint;
    /// Null for the plain look.
    Ref<Material> material;
    /// Whether the pointer hits it. On for images, off for everything else, unless the template says otherwise.
    bool raycastTarget = false;
};
