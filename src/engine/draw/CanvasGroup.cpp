/*
 * Lets a group fade its part of the tree and switch off its input. Alpha and raycasts pass down
 * through the canvas state, while interaction is looked up from the node towards the root.
 */
#include "engine/draw/CanvasGroup.h"

#include "engine/scene/Fields.h"

#include <algorithm>

bool CanvasGroup::allowsInteraction(const Node* node) {
    for (; node; node = node->parent())
        if (const auto* group = node->getComponent<CanvasGroup>(); group && group->enabled() && !group->interactable)
            return false;
    return true;
}

void CanvasGroup::describe(Fields& fields) {
    CanvasElement::describe(fields);
    fields.optional("alpha", alpha);
    fields.optional("ignoreParentAlpha", ignoreParentAlpha);
    fields.optional("interactable", interactable);
    fields.optional("blocksRaycasts", blocksRaycasts);
}

void CanvasGroup::govern(CanvasState& state) const {
    if (ignoreParentAlpha)
        state.alpha = 1;
    // Groups multiply: 0.5 inside 0.5 shows at 0.25.
    state.alpha *= std::clamp(alpha, 0.0f, 1.0f);
    state.blocksRaycasts &= blocksRaycasts;
}
