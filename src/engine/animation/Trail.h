#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Sprite.h"

#include <deque>

/// A ribbon along the way its node has just come, narrowing and fading towards the tail.
class Trail : public Graphic {
public:
    /// Stretched along the ribbon, with its right edge at the head. Without one the ribbon is plain.
    Ref<Sprite> sprite;
    /// Seconds that a stretch of the way stays visible.
    float time = 0.2f;
    float width = 40;

    void describe(Fields& fields) override;
    void draw(DrawList& list) override;

    /// Forgets the way so far. Call it after putting the node somewhere else.
    void clear() { points.clear(); }
    /// Draws the trail at this canvas order, rather than in its place in the tree.
    void setSortingOrder(int order);

protected:
    void onDisable() override { clear(); }

private:
    struct Point {
        Vec2 world;
        float age;
    };

    void onLateUpdate(float dt) override;

    /// The newest first.
    std::deque<Point> points;
};
