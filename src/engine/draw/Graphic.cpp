/*
 * Reads the fields that graphics share, making a material only when one is given, and hits the
 * node's whole rectangle by default.
 */
#include "engine/draw/Graphic.h"

#include "engine/scene/Fields.h"

void Graphic::describe(Fields& fields) {
    CanvasElement::describe(fields);
    fields.optional("color", color);
    fields.optional("raycast", raycastTarget);
    if (Shading shading{}; fields.optional("material", shading))
        material = create<Material>(shading);
}

bool Graphic::contains(Vec2 point) const {
    return node->rect().contains(point);
}
