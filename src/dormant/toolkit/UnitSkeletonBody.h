#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/figure/FigureData.h"

#include <string>

class ContactReceiver;
class Figure;
class PolygonCollider;
class Unit;
class UnitSkeletonBody;

/// A collider that follows one slot of a figure as it moves.
class SkeletonPartFixture : public Object {
public:
    SkeletonPartFixture(UnitSkeletonBody* skeletonBody, FigureData::Slot slot)
        : skeletonBody(skeletonBody), slot(std::move(slot)) {}

    /// The owner.
    UnitSkeletonBody* skeletonBody;
    FigureData::Slot slot;
    Ref<PolygonCollider> collider;
    Ref<ContactReceiver> contactReceiver;

    void start();
    void stop() { deleteFixture(); }
    void createFixture(const std::string& colliderName);
    void deleteFixture();

private:
    void followSlot();
};

/// The colliders of a unit's figure: one for each slot "Collider_<part>" that the unit counts as a body part.
class UnitSkeletonBody : public Object {
public:
    enum class BodyState { None, Stay, PrepareOver, Over };

    UnitSkeletonBody(Unit* unit, Figure* sa);

    Handle<Unit> unit;
    Ref<Figure> sa;
    OrderedMap<std::string, Ref<SkeletonPartFixture>> partFixtures;
    BodyState bodyState = BodyState::None;

    void start();
    void stop();
    void tryPrepareOver();
    bool prepareOverState() const { return bodyState == BodyState::PrepareOver; }
    bool overState() const { return bodyState == BodyState::Over; }
};
