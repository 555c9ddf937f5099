#pragma once

#include "board/CardAtkObject.h"

/// The melee attack: the piece dashes at the enemy, hits, spins on past it and dashes again until its hits
/// are spent, then returns to its cell.
class CardActObject_Atk final : public CardAtkObject {
public:
    /// `Atk` is a calmer swing, there and back, which no piece uses at present.
    enum class AtkState { None = 0, Wait, EnterFire, Fire, LeaveFire, Atk, PrepareOver, Over };

    using CardAtkObject::CardAtkObject;

    AtkState atkState() const { return _atkState; }

private:
    AtkState _atkState = AtkState::None;
    float delay = 0;
    float currentDelay = 0;
    /// In the local units of the copy's parent.
    Vec3 moveVec{};
    Vec3 moveAcc{};
    float rotateSpeed = 0;
    /// No swing has finished yet.
    bool firstAtk = true;

    void beginAttack() override;
    void updateStay(float dt) override;
    void leaveStay() override;

    void setAtkState(AtkState state);
    void runAtkWait();
    void updateAtkWait(float dt);
    void runAtkEnterFire();
    void updateAtkEnterFire(float dt);
    void runAtkFire();
    void runAtkLeaveFire();
    void updateAtkLeaveFire(float dt);
    void runAtk();
    void runAtkPrepareOver();
    void updateAtkPrepareOver(float dt);
    void tryHurtTarget();
    Vec3 getTargetPos() const;
};
