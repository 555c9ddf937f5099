#pragma once

#include "engine/scene/Component.h"

/// Arranges nodes by the layout groups and size fitters on them. Widths are settled first, from the top of the tree
/// down, and heights after them, since wrapped text is as tall as its width makes it.
namespace Layout {

/// Indices into a `Vec2`.
inline constexpr int Horizontal = 0, Vertical = 1;

/// Brings everything that changed up to date. It runs once a frame, before the picture is drawn.
void update();
/// Arranges the node and all below it at once, for callers that need the result in this frame.
void rebuild(Node* node);

/// The size along an axis that the node's content asks for.
float preferredSize(const Node& node, int axis);

} // namespace Layout

/// Tells the layout group above what to make of this node.
class LayoutElement : public Component {
public:
    /// The group leaves the node where it is and makes no room for it.
    bool ignoreLayout = false;
    /// The node's share of the room that is left over along a row or column.
    float flexible = 0;

    void describe(Fields& fields) override;
};
