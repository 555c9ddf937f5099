#include "engine/pointer/RaycastTargets.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"

RaycastTargets::RaycastTargets() : entries(Stage::collect()) {
    std::erase_if(entries, [](const Stage::Entry& entry) { return !Stage::isRaycastTarget(entry); });
    for (const Stage::Entry& entry : entries)
        bounds.push_back(entry.graphic->node->worldBounds());
}

Node* RaycastTargets::topAt(Vec2 screenPoint) const {
    const Vec2 world = Camera::main()->screenToWorld(screenPoint);
    for (std::size_t i = entries.size(); i-- > 0;)
        if (bounds[i].contains(world) && Stage::hits(entries[i], screenPoint))
            return entries[i].graphic->node;
    return nullptr;
}
