/*
 * Supplies what map stops share: showing a trip, drawing lines to the next stops and swelling
 * under the pointer. Derived classes decide when each happens. Lines are taken from a cache by
 * addLine(), placed by layLines() and given back by stop(). layLines() reads positions as they are
 * at that moment, so it has to run again after stops move.
 */
#include "screens/maps/MapStop.h"

#include "data/CacheManager.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "foundation/NodeAction.h"
#include "runs/TripData.h"

#include <cmath>

namespace {
constexpr float HoveredStopScale = 1.2f;
constexpr float StopSwellSeconds = 0.2f;
} // namespace

void MapStop::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("nodeBg", nodeBg);
    fields("icon", icon);
    fields("mask", mask);
    fields("nameLabel", nameLabel);
    fields("lineRootTr", lineRootTr);
    fields("lineTemplate", lineTemplate);
}

void MapStop::showTrip(TripData* trip) {
    tripData = trip;
    for (Image* image : {nodeBg, icon, mask}) {
        image->sprite = trip->iconSprite();
        image->setNativeSize();
    }
    nameLabel->text = trip->selectName();
}

void MapStop::stop() {
    NodeAction::stopAllActions(node);
    for (Node* line : std::exchange(nextNodeLines, {}).values())
        CacheManager::pushNode(lineTemplate->path(), line);
    unlistenAll();
}

Node* MapStop::addLine(MapStop* next, Node* linePanel) {
    if (nextNodeLines.contains(next))
        return nullptr;
    return nextNodeLines[next] = CacheManager::popNode(lineTemplate->path(), lineTemplate, linePanel);
}

void MapStop::layLines() {
    for (const auto& [next, line] : nextNodeLines) {
        // Both ends are converted to the line's parent, as the two stops may have different
        // parents.
        const Vec2 from = line->parent()->toLocal(lineRootTr->position());
        const Vec2 way = Vec2(line->parent()->toLocal(next->lineRootTr->position())) - from;
        line->setLocalPosition(from);
        // An offset of (3, 4) gives an angle of about 53 degrees and a length of 5; the line keeps
        // its thickness.
        line->setAngle(glm::degrees(std::atan2(way.y, way.x)));
        line->setSize({glm::length(way), line->size().y});
    }
}

void MapStop::swell(bool hovered) {
    // Ends a swell still under way, so that a quick enter and leave do not pull the scale both
    // ways.
    NodeAction::stopAllActions(node);
    NodeAction::scaleTo(node, Vec3(hovered ? HoveredStopScale : 1), StopSwellSeconds);
}
