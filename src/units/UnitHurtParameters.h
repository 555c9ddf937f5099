#pragma once

#include "engine/core/Object.h"
#include "pieces/TagType.h"

#include <set>

class CardUnit;
class Unit;

/// One hit on its way through the damage pipeline. Every hit needs its own: the shield and the
/// pre-damage handlers lower `count` in place.
class UnitHurtParameters : public Object {
public:
    UnitHurtParameters(float count, Unit* source, Unit* target, CardUnit* sourceCard = nullptr, bool isCritical = false,
                       bool ignoreTempHp = false);

    /// The board piece that dealt the hit, if one did.
    Handle<CardUnit> sourceCard;
    Handle<Unit> source;
    Handle<Unit> target;
    float count;
    bool isCritical;
    /// What the target really lost, temporary health included.
    float finalHurtValue = 0;
    float criticalValue = 0;
    std::set<TagType> tagList;
    bool ignoreTempHp;
    /// How many hits this event stands for.
    float repeat = 1;
};
