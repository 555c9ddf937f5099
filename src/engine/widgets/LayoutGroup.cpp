/*
 * Works out where the children of a layout group go, one axis per call, with y growing upwards.
 * The base class picks the children that take part, aligns a run of a given length inside the
 * padding and places a child by its low edge. The linear and grid groups decide how long that run
 * is and how far apart the children start.
 */
#include "engine/widgets/LayoutGroup.h"

#include "engine/core/Numbers.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/SizeFitter.h"

namespace {

/// The size that a child has, or is about to get from its fitter.
float extentOf(const Node& child, int axis) {
    // Layout lets a child's fitter act after the group above has placed the child, so its result
    // is asked for ahead of time.
    const auto* fitter = child.getComponent<SizeFitter>();
    return fitter && fitter->fits(axis) ? fitter->fittedSize(axis) : child.size()[axis];
}

float flexibilityOf(const Node& child) {
    const auto* element = child.getComponent<LayoutElement>();
    return element ? element->flexible : 0;
}

int linesFor(int count, int perLine) {
    // Rounds up: 7 children at 3 per line need (7 + 2) / 3 = 3 lines.
    return (count + perLine - 1) / perLine;
}

} // namespace

void LayoutGroup::describe(Fields& fields) {
    fields.optional("padding", padding);
    fields.optional("reverse", reverse);
    fields.choice<Vec2>("align", alignment,
                        {{"top-left", {0, 1}},
                         {"top", {0.5f, 1}},
                         {"top-right", {1, 1}},
                         {"left", {0, 0.5f}},
                         {"center", {0.5f, 0.5f}},
                         {"right", {1, 0.5f}},
                         {"bottom-left", {0, 0}},
                         {"bottom", {0.5f, 0}},
                         {"bottom-right", {1, 0}}});
}

void LayoutGroup::awake() {
    node->invalidateLayout();
}

Rect LayoutGroup::innerRect() const {
    const Rect& outer = node->rect();
    return Rect::between(outer.min() + Vec2(padding.left, padding.bottom),
                         outer.max() - Vec2(padding.right, padding.top));
}

std::vector<Node*> LayoutGroup::arrangedChildren() const {
    std::vector<Node*> children;
    for (Node* child : node->children()) {
        const auto* element = child->getComponent<LayoutElement>();
        if (child->activeSelf() && !(element && element->ignoreLayout))
            children.push_back(child);
    }
    if (reverse)
        std::ranges::reverse(children);
    return children;
}

float LayoutGroup::paddingAlong(int axis) const {
    return axis == Layout::Horizontal ? padding.left + padding.right : padding.top + padding.bottom;
}

float LayoutGroup::alignedStart(int axis, float length) const {
    const Rect inner = innerRect();
    // With an inner span from 10 to 110, a length of 60 and centre alignment, the start is 10 + 40
    // * 0.5 = 30. A length above 100 makes the difference negative, and centred content then
    // sticks out on both sides.
    return inner.min()[axis] + (inner.size()[axis] - length) * alignment[axis];
}

void LayoutGroup::place(Node& child, int axis, float start, float length) {
    if (Vec2 size = child.size(); size[axis] != length) {
        size[axis] = length;
        child.setSize(size);
    }
    Vec3 position = child.localPosition();
    // The start is the low edge, while a node's position is that of its pivot: start 30, length 20
    // and pivot 0.5 give 40.
    position[axis] = start + length * child.pivot()[axis];
    child.setLocalPosition(position);
}

HorizontalLayoutGroup::HorizontalLayoutGroup() : LinearLayoutGroup(Layout::Horizontal) {}

VerticalLayoutGroup::VerticalLayoutGroup() : LinearLayoutGroup(Layout::Vertical) {}

void LinearLayoutGroup::describe(Fields& fields) {
    LayoutGroup::describe(fields);
    fields.optional("spacing", gap);
    fields.optional("stretch", stretch);
    fields.optional("squeeze", squeeze);
}

void LinearLayoutGroup::setSpacing(float spacing) {
    gap = spacing;
    node->invalidateLayout();
}

float LinearLayoutGroup::preferredSize(int axis) const {
    const std::vector<Node*> children = arrangedChildren();
    float size = 0;
    for (const Node* child : children) {
        if (axis != mainAxis)
            size = std::max(size, extentOf(*child, axis));
        else if (flexibilityOf(*child) <= 0)
            size += extentOf(*child, axis);
    }
    // Flexible children add no length above, but the gaps beside them count: 30, 50 and a flexible
    // one with a gap of 10 make 100.
    if (axis == mainAxis && !children.empty())
        size += gap * static_cast<float>(children.size() - 1);
    return size + paddingAlong(axis);
}

void LinearLayoutGroup::arrange(int axis) {
    if (axis == mainAxis)
        arrangeAlong();
    else
        arrangeAcross(axis);
}

void LinearLayoutGroup::arrangeAlong() {
    std::vector<Node*> children = arrangedChildren();
    // Positions grow upwards, and a column is read downwards.
    if (mainAxis == Layout::Vertical)
        std::ranges::reverse(children);

    float shares = 0;
    for (const Node* child : children)
        shares += flexibilityOf(*child);
    const float room = innerRect().size()[mainAxis];
    float length = preferredSize(mainAxis) - paddingAlong(mainAxis);
    // Shared out among the flexible children: a room of 200 and a length of 100 leave 100, which
    // shares of 1 and 3 split into 25 and 75.
    const float spare = std::max(room - length, 0.0f);
    float spacing = gap;
    if (squeeze && length > room && children.size() > 1) {
        // Narrows the gaps, not the children. A length of 130 in a room of 100 with 4 children
        // takes 10 from each gap, so a gap of 5 becomes -5 and neighbours overlap.
        spacing -= (length - room) / static_cast<float>(children.size() - 1);
        length = room;
    }

    float start = alignedStart(mainAxis, shares > 0 ? length + spare : length);
    for (Node* child : children) {
        const float share = flexibilityOf(*child);
        const float extent = share > 0 ? spare * share / shares : extentOf(*child, mainAxis);
        place(*child, mainAxis, start, extent);
        start += extent + spacing;
    }
}

void LinearLayoutGroup::arrangeAcross(int axis) {
    for (Node* child : arrangedChildren()) {
        const float extent = stretch ? innerRect().size()[axis] : extentOf(*child, axis);
        place(*child, axis, alignedStart(axis, extent), extent);
    }
}

void GridLayoutGroup::describe(Fields& fields) {
    LayoutGroup::describe(fields);
    fields("cell", cell);
    fields.optional("spacing", gap);
    fields.optional("columns", columns);
    fields.optional("rows", rows);
    fields.optional("byColumn", byColumn);
}

void GridLayoutGroup::setSpacing(Vec2 spacing) {
    gap = spacing;
    node->invalidateLayout();
}

glm::ivec2 GridLayoutGroup::shape(int count) const {
    // An empty grid must leave here, since std::clamp below needs an upper bound of at least 1.
    if (count == 0)
        return {0, 0};
    const int along = byColumn ? Layout::Vertical : Layout::Horizontal;
    const glm::ivec2 fixed(columns, rows);
    int perLine = fixed[along];
    if (perLine <= 0 && fixed[1 - along] > 0) {
        perLine = linesFor(count, fixed[1 - along]);
    } else if (perLine <= 0) {
        constexpr float RoundingSlack = 0.01f;
        // A line of n cells has n - 1 gaps, so one gap is added to the room: 320 with cells of 100
        // and gaps of 10 gives 330 / 110 = 3. The slack keeps rounding from turning that into 2.
        perLine = floorToInt((innerRect().size()[along] + gap[along] + RoundingSlack) / (cell[along] + gap[along]));
    }
    glm::ivec2 cells;
    cells[along] = std::clamp(perLine, 1, count);
    cells[1 - along] = linesFor(count, cells[along]);
    return cells;
}

float GridLayoutGroup::span(int axis, int cells) const {
    return cells > 0 ? static_cast<float>(cells) * (cell[axis] + gap[axis]) - gap[axis] : 0;
}

float GridLayoutGroup::preferredSize(int axis) const {
    // Without fixed columns or rows the shape depends on the node's present size, so a grid filled
    // row by row needs its width settled before its height is asked for.
    return span(axis, shape(countOf(arrangedChildren()))[axis]) + paddingAlong(axis);
}

void GridLayoutGroup::arrange(int axis) {
    const std::vector<Node*> children = arrangedChildren();
    const glm::ivec2 cells = shape(countOf(children));
    const float start = alignedStart(axis, span(axis, cells[axis]));
    for (int i = 0; i < countOf(children); ++i) {
        const int column = byColumn ? i / cells.y : i % cells.x;
        const int row = byColumn ? i % cells.y : i / cells.x;
        // Row 0 is at the top and so has the highest step: with 3 columns and 2 rows, child 4 is
        // in column 1 and row 1, at vertical step 0.
        const int steps = axis == Layout::Horizontal ? column : cells.y - 1 - row;
        place(*children[i], axis, start + static_cast<float>(steps) * (cell[axis] + gap[axis]), cell[axis]);
    }
}
