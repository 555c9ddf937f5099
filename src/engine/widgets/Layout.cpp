/*
 * Walks node trees twice, once per axis. At a node the fitter sets the node's own size, then the
 * group places the children, and then the children take their turn, so each level starts from a
 * settled size above it. update follows marked nodes, while rebuild takes in the unmarked ones
 * too.
 */
#include "engine/widgets/Layout.h"

#include "engine/draw/Graphic.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/LayoutGroup.h"
#include "engine/widgets/SizeFitter.h"

namespace {

// The mark is cleared in the vertical walk, the second one; cleared earlier, it would keep that
// walk from reaching the node. Without `all`, a node is reached through marked parents only.
void arrangeAxis(Node& node, int axis, bool all) {
    if (auto* fitter = node.getComponent<SizeFitter>())
        fitter->fit(axis);
    if (auto* group = node.getComponent<LayoutGroup>(); group && group->enabled())
        group->arrange(axis);
    for (Node* child : node.children())
        if (child->activeSelf() && (all || child->isLayoutDirty()))
            arrangeAxis(*child, axis, all);
    // Hidden nodes stay marked, and are arranged when they come back.
    if (axis == Layout::Vertical)
        node.markLaidOut();
}

void arrangeTree(Node& node, bool all) {
    arrangeAxis(node, Layout::Horizontal, all);
    arrangeAxis(node, Layout::Vertical, all);
}

} // namespace

void Layout::update() {
    for (Node* root : Scene::roots())
        if (root->activeSelf() && root->isLayoutDirty())
            arrangeTree(*root, /*all=*/false);
}

void Layout::rebuild(Node* node) {
    arrangeTree(*node, /*all=*/true);
}

float Layout::preferredSize(const Node& node, int axis) {
    if (const auto* group = node.getComponent<LayoutGroup>())
        return group->preferredSize(axis);
    if (const auto* graphic = node.getComponent<Graphic>())
        return axis == Horizontal ? graphic->preferredWidth() : graphic->preferredHeight();
    return node.size()[axis];
}

void LayoutElement::describe(Fields& fields) {
    fields.optional("ignoreLayout", ignoreLayout);
    fields.optional("flexible", flexible);
}
