#pragma once

#include "units/Unit.h"

class AbilityUnit;
class TripObject_Battle;

/// A damage number that flies to a fighting body and hurts it on arrival. The fight waits for it.
class NumberBullet : public Unit {
public:
    Vec3 startPos{};
    float count = 0;
    Ref<AbilityUnit> targetUnit;
    Ref<AbilityUnit> sourceUnit;

    void update(float dt) override;
    Node* parent() const override;

protected:
    void popPrepare() override;
    void popObject() override;
    void popExtra() override;
    void pushExtra() override;
    void pushObject() override;

private:
    bool hasTarget() const;
    void land();

    Handle<TripObject_Battle> tripObject;
    float currentDelay = 0;
};
