/*
 * Declares a unit without a unit type of its own; asked for a relic's node it answers null
 * whatever the relic, so a caller must check the result before using it.
 */
#pragma once

#include "units/AbilityUnit.h"

/// A partner that stands on the hero's side.
class Soldier : public AbilityUnit {
public:
    Node* parent() const override;
    AbilityUnitType abilityUnitType() const override { return AbilityUnitType::None; }
    Refs<AbilityUnit> getOppositeUnit() const override;
    Refs<AbilityUnit> getAllOppositeUnit() const override;
    bool isOppositeUnit(const AbilityUnit* unit) const override;
    CardNode* getRelicNode(RelicObject* /*relicObject*/) const override { return nullptr; }

protected:
    std::string partnerClassName() const override { return "Soldier"; }
};
