#pragma once

#include "units/AbilityUnit.h"

/// An opponent. Only the front one is lit and fights; its attack grows with every attack it makes, and
/// the growth itself rises when the fight drags on.
class Enemy : public AbilityUnit {
public:
    /// Added to the attack whenever one ends.
    float addAtkByAtkOver = 0;

    float addAtkRateByAtkOver() const;
    Node* parent() const override;
    AbilityUnitType abilityUnitType() const override { return AbilityUnitType::Enemy; }
    Refs<AbilityUnit> getOppositeUnit() const override;
    Refs<AbilityUnit> getAllOppositeUnit() const override { return getOppositeUnit(); }
    bool isOppositeUnit(const AbilityUnit* unit) const override;
    CardNode* getRelicNode(RelicObject* /*relicObject*/) const override { return nullptr; }
    /// Only the enemy in front is lit, and shows its health and its skills.
    void showInFront(bool inFront);

protected:
    void popObject() override;
    void popExtra() override;
    void pushExtra() override;
    std::string partnerClassName() const override { return "Enemy"; }
    bool canShowActInfoPanel() const override { return shownInFront; }
    std::string atkInfoDesc() const override;

private:
    int roundsBetweenAttacks() const;
    float firstGrowthStep() const;
    int roundsUntilGrowthRises() const;
    void giveDeathRewards();
    void OnAtkOverAction();
    void TripObjectOnEnemyChangeAction();
    void TripObjectOnAbilityUnitRoundStartActionByEnemy(AbilityUnitType type, AbilityUnit* unit);
    void countAttackTakenAway(float change);

    float totalAddAtkValue = 0;
    int currentStayRound = 0;
    bool shownInFront = false;
};
