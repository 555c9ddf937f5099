#pragma once

#include "engine/scene/Fields.h"

/// Places the active children of its node, in sibling order. Children keep their own size, or the one that their
/// `SizeFitter` gives them, and their scale is not counted. Spacing may be negative, which makes them overlap.
class LayoutGroup : public Component {
public:
    Insets padding;
    /// Where the children go when they do not fill the room: (0, 0) is bottom left, (1, 1) top right.
    Vec2 alignment{0.5f, 0.5f};
    /// The last child comes first.
    bool reverse = false;

    void describe(Fields& fields) override;

    /// The rectangle inside the padding.
    Rect innerRect() const;
    /// The room that the children and the padding take.
    virtual float preferredSize(int axis) const = 0;
    virtual void arrange(int axis) = 0;

protected:
    void awake() override;

    std::vector<Node*> arrangedChildren() const;
    float paddingAlong(int axis) const;
    /// The lower edge of a run of this length, aligned in the inner rectangle.
    float alignedStart(int axis, float length) const;
    /// Makes the child reach from `start` to `start + length`.
    static void place(Node& child, int axis, float start, float length);
};

/// A row from left to right, or a column from the top down.
class LinearLayoutGroup : public LayoutGroup {
public:
    /// Children fill the group crosswise.
    bool stretch = false;
    /// The spacing gives way when the children would not fit.
    bool squeeze = false;

    void describe(Fields& fields) override;

    float spacing() const { return gap; }
    void setSpacing(float spacing);

    float preferredSize(int axis) const override;
    void arrange(int axis) override;

protected:
    explicit LinearLayoutGroup(int axis) : mainAxis(axis) {}

private:
    void arrangeAlong();
    void arrangeAcross(int axis);

    int mainAxis;
    float gap = 0;
};

class HorizontalLayoutGroup : public LinearLayoutGroup {
public:
    HorizontalLayoutGroup();
};

class VerticalLayoutGroup : public LinearLayoutGroup {
public:
    VerticalLayoutGroup();
};

/// Equal cells, filled row by row from the top left, or column by column. Children take the cell's size.
class GridLayoutGroup : public LayoutGroup {
public:
    /// A fixed number of columns or of rows. With neither, a line holds as many cells as fit.
    int columns = 0, rows = 0;
    bool byColumn = false;

    void describe(Fields& fields) override;

    Vec2 cellSize() const { return cell; }
    Vec2 spacing() const { return gap; }
    void setSpacing(Vec2 spacing);

    float preferredSize(int axis) const override;
    void arrange(int axis) override;

private:
    /// How many columns and rows this many cells take.
    glm::ivec2 shape(int count) const;
    float span(int axis, int cells) const;

    Vec2 cell{100, 100};
    Vec2 gap{0, 0};
};
