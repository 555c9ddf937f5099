#pragma once

#include "board/CardAtkObject.h"

/// The ranged attack: for each volley the piece pulls back, lunges and shoots. Its hits are booked as the
/// projectile leaves and dealt as it lands, which may be after the attack has ended.
class CardActObject_Fire final : public CardAtkObject {
public:
    using CardAtkObject::CardAtkObject;

private:
    void beginAttack() override;

    void runAtkWait();
    void runAtkEnterFire();
    void runAtkFire();
    void runAtkPrepareOver();
    void shoot();
    /// Slides the copy to a point on the line from its cell to the target.
    void lean(float distance, float seconds);
};
