/*
 * Moves a copy of the attacking piece through its attack and deals the blows on the way. After
 * Wait the copy dashes at the target (EnterFire), strikes (Fire), flies past until it slows down
 * (LeaveFire) and dashes again, until no hits are left and PrepareOver brings it home. The Atk
 * state is another way to strike, driven by timed callbacks instead of updateStay. The run methods
 * set up a state and the update methods advance it, sharing delay, currentDelay, moveVec and
 * moveAcc, so a state must be entered through setAtkState, which resets the clock.
 */
#include "board/CardActObject_Atk.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "foundation/FloatConvert.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "ui/AudioManager.h"
#include "units/AbilityUnit.h"
#include "units/UnitHurtParameters.h"

namespace {

constexpr float DashSeconds = 0.26666668f;
constexpr float DashEndScale = 0.4f;
constexpr float FlyPastSeconds = 1;
constexpr float FlyPastScale = 0.6f;
constexpr int FlyPastSpeed = 3000;
constexpr int FlyPastSpeedSpread = 1500;
constexpr float SpinSpeed = 900;
/// Slower than this, the piece has come to rest and dashes again.
constexpr float RestSpeed = 10;
constexpr float ReturnSpeed = 2000;

} // namespace

void CardActObject_Atk::beginAttack() {
    firstAtk = true;
    setAtkState(AtkState::Wait);
}

void CardActObject_Atk::leaveStay() {
    // Set directly, as no state is to be run any more; runAtkFire sees the change and goes no
    // further.
    _atkState = AtkState::None;
    CardAtkObject::leaveStay();
}

void CardActObject_Atk::setAtkState(AtkState state) {
    // Looks at the state being left: once a fly-past or a pass through Atk is behind it, the
    // attack is no longer at its first dash.
    if (_atkState == AtkState::LeaveFire || _atkState == AtkState::Atk)
        firstAtk = false;
    _atkState = state;
    currentDelay = 0;
    // The run methods may change state again at once, so the state and the clock are set before
    // this and nothing follows it.
    switch (state) {
    case AtkState::Wait:
        return runAtkWait();
    case AtkState::EnterFire:
        return runAtkEnterFire();
    case AtkState::Fire:
        return runAtkFire();
    case AtkState::LeaveFire:
        return runAtkLeaveFire();
    case AtkState::Atk:
        return runAtk();
    case AtkState::PrepareOver:
        return runAtkPrepareOver();
    case AtkState::Over:
        return stateOver();
    case AtkState::None:
        return;
    }
}

void CardActObject_Atk::updateStay(float dt) {
    switch (_atkState) {
    case AtkState::Wait:
        return updateAtkWait(dt);
    case AtkState::EnterFire:
        return updateAtkEnterFire(dt);
    case AtkState::LeaveFire:
        return updateAtkLeaveFire(dt);
    case AtkState::PrepareOver:
        return updateAtkPrepareOver(dt);
    default:
        return;
    }
}

Vec3 CardActObject_Atk::getTargetPos() const {
    // The copy is moved by its local position, so the target has to be given in its parent's
    // space.
    return copyNode()->parent()->toLocal(getTargetWorldPos());
}

void CardActObject_Atk::runAtkWait() {
    delay = actDelay;
    if (!mainNode()->skipAni())
        NodeAction::rotateZTo(copyNode(), -2 - FloatConvert::toCCRandom01(8), delay);
}

void CardActObject_Atk::updateAtkWait(float dt) {
    currentDelay += dt;
    if (currentDelay > delay)
        setAtkState(AtkState::EnterFire);
}

// The dash starts from rest and speeds up evenly, so that it arrives just as its time is up.
void CardActObject_Atk::runAtkEnterFire() {
    if (!hasHitsToDeal())
        return setAtkState(AtkState::PrepareOver);
    delay = firstAtk ? DashSeconds : scaleTime(DashSeconds);
    moveVec = {};
    // From rest, distance = acceleration * time² / 2. For 100 units in 0.2667 seconds that makes
    // about 2812, and a speed of about 750 on arrival.
    moveAcc = 2.f * (getTargetPos() - copyNode()->localPosition()) / (delay * delay);
    if (!mainNode()->skipAni())
        NodeAction::scaleTo(copyNode(), Vec3(DashEndScale), delay);
}

void CardActObject_Atk::updateAtkEnterFire(float dt) {
    if (mainNode()->skipAni())
        return setAtkState(AtkState::Fire);
    const float timeLeft = delay - currentDelay;
    // A long frame is cut to what is left of the dash: with 0.05 seconds left, a frame of 0.1
    // moves the copy for 0.05 and then strikes.
    const float step = std::min(dt, timeLeft);
    currentDelay += step;
    moveVec += moveAcc * step;
    copyNode()->setLocalPosition(copyNode()->localPosition() + moveVec * step);
    if (dt >= timeLeft)
        setAtkState(AtkState::Fire);
}

void CardActObject_Atk::runAtkFire() {
    tryHurtTarget();
    // What the hit set off may have removed this effect.
    if (_atkState == AtkState::Fire)
        setAtkState(AtkState::LeaveFire);
}

void CardActObject_Atk::tryHurtTarget() {
    AudioManager::Instance()->PlaySound(copyNode(), "battle_atk2");
    const Blow blow = rollBlow();
    blow.showCriticalNotice(battle()->battleUI->eftTr, copyNode()->position());
    // A part of a hit counts as a whole one: 2.4 hits strike three times, each with a booking of
    // its own, while the cost is taken once at the end.
    for (int hit = 0; hit < ceilToInt(blow.hits); ++hit)
        blow.target->hurt(bookHit(blow), nullptr);
    announceTotal(blow);
    atkParameter.costAtkCount(blow.cost);
}

void CardActObject_Atk::runAtkLeaveFire() {
    delay = scaleTime(FlyPastSeconds);
    const auto speed = static_cast<float>(FlyPastSpeed + IntConvert::toCCRandomIndex(FlyPastSpeedSpread));
    // Of the dash only the direction is kept; the speed is drawn anew.
    moveVec = directionOf(moveVec) * speed;
    // No acceleration means that the copy was already at the target, so there is no way to fly on.
    if (moveAcc == Vec3())
        return setAtkState(AtkState::EnterFire);
    rotateSpeed = FloatConvert::toCCRandom01() >= 0.5f ? SpinSpeed : -SpinSpeed;
}

void CardActObject_Atk::updateAtkLeaveFire(float dt) {
    if (mainNode()->skipAni())
        return setAtkState(AtkState::EnterFire);
    currentDelay += dt;
    // Fades with the sixth power: halfway through, 1/64 is left. Held at 0 past the end, since an
    // even power of a negative number would speed the copy up again.
    const float momentum = std::pow(std::max(0.f, 1 - currentDelay / delay), 6.f);
    const float speedShare = momentum / 2;
    const Vec3 velocity = moveVec * speedShare;

    Node* copy = copyNode();
    copy->setLocalPosition(copy->localPosition() + velocity * dt);
    copy->setAngle(copy->angle() + (1 - momentum) * rotateSpeed * dt);
    copy->setLocalScale(glm::mix(copy->localScale(), Vec3(FlyPastScale), 1 - speedShare));
    // A fly-past drawn at 3000 falls to this speed after about 57 percent of delay, so the next
    // dash does not wait for the full time.
    if (glm::length(velocity) <= RestSpeed)
        setAtkState(AtkState::EnterFire);
}

void CardActObject_Atk::runAtk() {
    // Without animation all hits are dealt in one go; the loop relies on tryHurtTarget using them
    // up.
    while (mainNode()->skipAni() && hasHitsToDeal())
        tryHurtTarget();
    if (!hasHitsToDeal())
        return setAtkState(AtkState::PrepareOver);

    delay = scaleTime(DashSeconds);
    Node* copy = copyNode();
    NodeAction::moveLocalPosTo(copy, getTargetPos(), delay)->setEase(Ease::InBack);
    NodeAction::scaleTo(copy, Vec3(FlyPastScale), delay)->setEase(Ease::InBack);
    // The home position is captured now, because the copy is at the target when the callback runs.
    // The way back is set up before the blow, so whatever the blow sets off finds it under way.
    afterGameTime(delay, [this, home = copy->localPosition()] {
        NodeAction::moveLocalPosTo(copyNode(), home, delay);
        NodeAction::scaleTo(copyNode(), Vec3(1), delay);
        afterGameTime(delay, [this] { setAtkState(AtkState::Atk); });
        tryHurtTarget();
    });
}

void CardActObject_Atk::runAtkPrepareOver() {
    // Still the first dash means that nothing was struck and the copy has no way back to make.
    if (firstAtk)
        return setAtkState(AtkState::Over);
    // Moves still running would pull against the position and scale set in updateAtkPrepareOver.
    NodeAction::stopAllActions(copyNode());
    // The shorter way round, however often it has spun.
    copyNode()->setAngle(std::remainder(copyNode()->angle(), 360.f));
    // The time follows from the distance: 500 units take 0.25 seconds.
    delay = glm::distance(copyNode()->localPosition(), getLatticePos()) / ReturnSpeed;
}

void CardActObject_Atk::updateAtkPrepareOver(float dt) {
    currentDelay += dt;
    // A copy that is already home has a delay of 0, and this test keeps it from being divided by.
    // The share of 1 puts position, scale and angle exactly at their end values.
    const bool isHome = currentDelay >= delay;
    const float share = isHome ? 1 : currentDelay / delay;
    Node* copy = copyNode();
    copy->setLocalScale(glm::mix(copy->localScale(), Vec3(1), share));
    copy->setLocalPosition(glm::mix(copy->localPosition(), getLatticePos(), share));
    copy->setAngle(copy->angle() * (1 - share));
    // A firing that came in on the way back sends the piece out again.
    if (isHome)
        setAtkState(hasHitsToDeal() ? AtkState::Wait : AtkState::Over);
}
