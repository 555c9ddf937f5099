/*
 * Lists the scene's graphics by walking the tree depth first, a parent before its children, each
 * with the canvas state that governs it. Sorting by `sortingOrder` then gives the order from back
 * to front. `draw` collects a fresh list for each frame, while the hit tests judge one entry at a
 * time.
 */
#include "engine/draw/Stage.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Graphic.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace {

// `state` is a copy, so what a node's elements change in it reaches the descendants but not the
// siblings. An inactive node ends the walk for its whole subtree.
void gatherGraphics(const Node& node, CanvasState state, std::vector<Stage::Entry>& entries) {
    if (!node.activeSelf())
        return;
    const std::size_t first = entries.size();
    for (Component* component : node.components()) {
        if (auto* element = component->enabled() ? dynamic_cast<CanvasElement*>(component) : nullptr) {
            if (Graphic* graphic = element->asGraphic())
                entries.push_back({graphic, {}});
            else
                element->govern(state);
        }
    }
    // The state is filled in after all components have run, so a governing element also counts for
    // graphics listed before it on the same node.
    for (std::size_t i = first; i < entries.size(); ++i)
        entries[i].state = state;
    for (const Node* child : node.children())
        gatherGraphics(*child, state, entries);
}

} // namespace

std::vector<Stage::Entry> Stage::collect() {
    std::vector<Entry> entries;
    for (const Node* root : Scene::roots())
        gatherGraphics(*root, {}, entries);
    const auto order = [](const Entry& entry) { return entry.state.sortingOrder; };
    // The sort must be stable to keep tree order among equals: orders 0, 5, 0 become 0, 0, 5 with
    // the two zeros as they were.
    if (!std::ranges::is_sorted(entries, {}, order))
        std::ranges::stable_sort(entries, {}, order);
    return entries;
}

bool Stage::isRaycastTarget(const Entry& entry) {
    return entry.graphic->raycastTarget && entry.state.blocksRaycasts;
}

bool Stage::hits(const Entry& entry, Vec2 screenPoint) {
    const Vec2 world = Camera::main()->screenToWorld(screenPoint);
    const Node* node = entry.graphic->node;
    // A node scaled to nothing would map every point to its pivot.
    return (!entry.state.clip || entry.state.clip->contains(world)) && node->worldBounds().contains(world) &&
           entry.graphic->contains(node->toLocal(world));
}

int Stage::draw(Renderer& renderer) {
    // The first picture is number 2, so a graphic whose last drawn number is still 0 does not seem
    // to have been in the picture before.
    static std::uint64_t picturesDrawn = 1;
    renderer.beginFrame();
    DrawList list(renderer, Screen::size(), ++picturesDrawn);
    for (const Entry& entry : collect())
        if (list.begin(*entry.graphic, entry.state))
            entry.graphic->draw(list);
    return renderer.endFrame();
}
