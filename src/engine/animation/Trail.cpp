/*
 * Records where the node has been and draws a ribbon through those points. `onLateUpdate` ages the
 * points, drops the old and adds the newest in front; `draw` turns them into a strip of triangles.
 */
#include "engine/animation/Trail.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/DrawList.h"
#include "engine/scene/Fields.h"

void Trail::describe(Fields& fields) {
    Graphic::describe(fields);
    fields.optional("sprite", sprite);
    fields.optional("time", time);
    fields.optional("width", width);
}

void Trail::setSortingOrder(int order) {
    auto* canvas = node->getOrAddComponent<Canvas>();
    canvas->overrideSorting = true;
    canvas->sortingOrder = order;
}

void Trail::onLateUpdate(float dt) {
    constexpr float ShortestStretch = 4;
    for (Point& point : points)
        point.age += dt;
    // The oldest are at the back, so the loop can end at the first that is young enough.
    while (!points.empty() && points.back().age >= time)
        points.pop_back();
    const Vec2 head(node->position());
    // A node at rest adds nothing while points remain, so its ribbon runs out.
    if (points.empty() || glm::distance(head, points.front().world) >= ShortestStretch)
        points.push_front({head, 0});
}

void Trail::draw(DrawList& list) {
    const int count = countOf(points);
    if (count < 2)
        return;
    std::vector<DrawList::Vertex> vertices;
    std::vector<int> indices;
    for (int i = 0; i < count; ++i) {
        // The direction runs between both neighbours; at the ends the point itself stands in for
        // the missing one.
        const Vec2 along = points[std::max(i - 1, 0)].world - points[std::min(i + 1, count - 1)].world;
        const float fresh = 1 - points[i].age / time;
        // Half the width to either side: 40 wide and half spent gives 10 each way. The lower bound
        // avoids dividing by zero where points coincide.
        const Vec2 side = Vec2(-along.y, along.x) * (width * fresh / 2 / std::max(glm::length(along), 1.0f));
        vertices.push_back({points[i].world - side, {fresh, 0}, {1, 1, 1, fresh}});
        vertices.push_back({points[i].world + side, {fresh, 1}, {1, 1, 1, fresh}});
        // Two triangles join this pair of vertices to the previous one; for the second point they
        // are 0, 1, 2 and 1, 3, 2.
        if (const int first = 2 * (i - 1); i > 0)
            indices.insert(indices.end(), {first, first + 1, first + 2, first + 1, first + 3, first + 2});
    }
    list.useWorldSpace();
    list.mesh(sprite, vertices, indices);
}
