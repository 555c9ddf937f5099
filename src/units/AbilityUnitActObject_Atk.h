#pragma once

#include "units/AbilityUnitActObject.h"

/// A unit's attack: it leans back, lunges at its target once for every hit, and returns.
class AbilityUnitActObject_Atk : public AbilityUnitActObject {
public:
    using AbilityUnitActObject::AbilityUnitActObject;

    void stop() override;
    int maxAtkCount() const;

protected:
    void tryAct(Object* argument) override;

private:
    AbilityUnit* findTarget() const;
    void enterAtk();
    void countZeroAttack();
    void showHitsLeft();
    void nextHit();
    void leaveAtk();
    bool isEnemy() const;

    /// Hits made in the current attack.
    int atkCount = 0;
    /// Where the figure rests.
    Vec3 startPos{};
};
