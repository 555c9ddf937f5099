/*
 * Gives a unit colliders that follow the slots of its animated figure. UnitSkeletonBody picks the
 * slots whose attachment names carry the collider mark and makes a fixture for each part that the
 * unit knows. A fixture then redraws its polygon whenever the figure reports a finished update,
 * until deleteFixture unhooks it.
 */
#include "dormant/toolkit/UnitSkeletonBody.h"

#include "engine/figure/Figure.h"
#include "engine/scene/Node.h"
#include "foundation/StringConvert.h"
#include "units/Unit.h"
#include "units/dormant/ColliderShapes.h"
#include "units/dormant/Contact.h"

namespace {

constexpr std::string_view ColliderMark = "Collider_";

// "Collider_Head" gives "Head". A name without the mark comes back unchanged, which start uses to
// tell the two apart.
std::string partNameOf(const FigureData::Slot& slot) {
    return StringConvert::replace(slot.attachmentName, ColliderMark, "");
}

} // namespace

void SkeletonPartFixture::start() {
    createFixture(partNameOf(slot));
}

void SkeletonPartFixture::createFixture(const std::string& colliderName) {
    Unit* unit = skeletonBody->unit;
    // A known body name puts the receiver on the unit's own node; any other gets a child node,
    // which deleteFixture has to remove again.
    Node* host =
        unit->bodyNames().contains(colliderName) ? unit->viewObject.get() : Node::make(colliderName, unit->viewObject);
    contactReceiver = host->addComponent<ContactReceiver>();
    contactReceiver->unit = unit;
    contactReceiver->contactName = colliderName;
    collider = unit->createFixture(PolygonColliderShape(1, 1), colliderName, host);
    skeletonBody->sa->onUpdateComplete.add(this, &SkeletonPartFixture::followSlot);
    // Shapes the polygon at once instead of leaving the initial one until the next update.
    followSlot();
}

void SkeletonPartFixture::followSlot() {
    const Figure& figure = *skeletonBody->sa;
    collider->path.clear();
    // Corners come in the figure's space and the path is in the collider's, so they pass through
    // world space.
    for (const Vec2& corner : figure.corners(slot))
        collider->path.push_back(collider->node->toLocal(figure.node->toWorld(corner)));
}

void SkeletonPartFixture::deleteFixture() {
    if (!collider)
        return;
    // Unsubscribes before the collider goes, because followSlot uses it unchecked. The exchange
    // leaves null behind, so a second call returns early.
    skeletonBody->sa->onUpdateComplete.removeAll(this);
    std::exchange(collider, nullptr)->destroy();
    // Mirrors the choice in createFixture: on the unit's own node only the component may go, since
    // destroying the node would take the unit's view with it. This needs bodyNames to answer as it
    // did then.
    if (skeletonBody->unit->bodyNames().contains(contactReceiver->contactName))
        contactReceiver->destroy();
    else
        contactReceiver->node->destroy();
    contactReceiver = nullptr;
}

UnitSkeletonBody::UnitSkeletonBody(Unit* unit, Figure* sa) : unit(unit), sa(sa) {}

void UnitSkeletonBody::start() {
    for (const FigureData::Slot& slot : sa->data()->slots) {
        const std::string part = partNameOf(slot);
        if (part == slot.attachmentName || !unit->bodyNames().contains(part))
            continue;
        partFixtures[part] = create<SkeletonPartFixture>(this, slot);
        partFixtures[part]->start();
    }
    bodyState = BodyState::Stay;
}

void UnitSkeletonBody::stop() {
    for (const auto& entry : partFixtures)
        entry.second->stop();
    partFixtures.clear();
}

void UnitSkeletonBody::tryPrepareOver() {
    // Only a body in Stay moves on; in any other state the call changes nothing.
    if (bodyState == BodyState::Stay)
        bodyState = BodyState::PrepareOver;
}
