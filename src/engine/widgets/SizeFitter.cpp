/*
 * Sizes a node to its content within limits, one axis at a time, and asks for a new layout when
 * the label's text changes.
 */
#include "engine/widgets/SizeFitter.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Layout.h"

void SizeFitter::describe(Fields& fields) {
    fields.optional("width", fitWidth);
    fields.optional("height", fitHeight);
    fields.optional("min", minSize);
    fields.optional("max", maxSize);
}

void SizeFitter::awake() {
    label = node->getComponent<Text>();
    node->invalidateLayout();
}

bool SizeFitter::fits(int axis) const {
    return enabled() && (axis == Layout::Horizontal ? fitWidth : fitHeight);
}

float SizeFitter::fittedSize(int axis) const {
    // The minimum is applied last, so it wins over a smaller maximum: preferred 500, max 300 and
    // min 350 give 350.
    return std::max(minSize[axis], std::min(Layout::preferredSize(*node, axis), maxSize[axis]));
}

void SizeFitter::fit(int axis) {
    if (!fits(axis))
        return;
    // The other axis keeps its size.
    Vec2 size = node->size();
    size[axis] = fittedSize(axis);
    node->setSize(size);
}

void SizeFitter::onLateUpdate(float) {
    if (label && label->text != fittedText) {
        fittedText = label->text;
        node->invalidateLayout();
    }
}
