/*
 * Takes a fighting body from its appearance to its removal. The pop steps fetch its data and start
 * its parts, update steps them, and pushExtra takes them down. Between these a state machine leads
 * from Appear to Stay, then through PrepareDeath either back to Stay or on to Death and Over.
 * Growing in and shrinking away share `currentDelay`, which each sets to zero on entry.
 */
#include "units/AbilityUnit.h"

#include "battle/TripObject_Battle.h"
#include "engine/scene/Node.h"
#include "root/EducationData.h"
#include "units/AbilityUnitActObject_Atk.h"

namespace {

constexpr float GrowInTime = 4.0f / 15;
constexpr float ShrinkAwayTime = 1.0f / 3;
/// The share of its health that a revived body comes back with.
constexpr float RevivedHealth = 0.5f;

} // namespace

void AbilityUnit::popPrepare() {
    _tripObject = TripObject_Battle::Instance();
    activeData = creationObject<AbilityUnitActiveData>("activeData");
    activeData->resetByStart();
    sourceUnit = creationObject<AbilityUnit>("sourceUnit");
    // Read after the reset, so that the trailing fill starts from the health this body begins
    // with.
    preHealth = activeData->currentHp();
}

void AbilityUnit::popExtra() {
    Unit::popExtra();
    startView();
    startRelic();
    startAct();
    startState();
    startPartner();
    startAction();
    markHealthBar();
}

void AbilityUnit::update(float dt) {
    Unit::update(dt);
    updateAct(dt);
    updateRelic(dt);
    updateView();
    // Comes last, so that damage done by acts and relics in this frame is seen in the same frame.
    checkDeath();
}

void AbilityUnit::pushExtra() {
    stopView();
    stopAction();
    stopPartner();
    // Leaving the current state runs its leave handler. A body stopped while growing or shrinking
    // thus still takes back the flag it set on the fight.
    setBaseState(AbilityUnitState::None);
    stopAct();
    stopRelic();
    // The data outlives the body, so it is reset once acts and relics have stopped using it.
    activeData->resetByStart();
    Unit::pushExtra();
}

ChapterData* AbilityUnit::chapterData() const {
    return tripObject()->chapterData();
}

bool AbilityUnit::hasAtkObject() const {
    return std::ranges::any_of(actObjectList, [](const auto& act) { return as<AbilityUnitActObject_Atk>(act); });
}

AbilityUnit* AbilityUnit::firstOppositeUnit() const {
    return ListConvert::objectValue(getOppositeUnit(), 0);
}

void AbilityUnit::startState() {
    StatusObject& states = *_statusObject;
    states.onEnter(AbilityUnitState::Appear, this, &AbilityUnit::runAppear);
    states.onTick(AbilityUnitState::Appear, this, &AbilityUnit::updateAppear);
    states.onLeave(AbilityUnitState::Appear, this, &AbilityUnit::leaveAppear);
    states.onEnter(AbilityUnitState::PrepareDeath, this, &AbilityUnit::runPrepareDeath);
    states.onLeave(AbilityUnitState::PrepareDeath, this, &AbilityUnit::leavePrepareDeath);
    states.onEnter(AbilityUnitState::Death, this, &AbilityUnit::runDeath);
    states.onTick(AbilityUnitState::Death, this, &AbilityUnit::updateDeath);
    states.onLeave(AbilityUnitState::Death, this, &AbilityUnit::leaveDeath);
    states.onEnter(AbilityUnitState::Over, this, &AbilityUnit::deleteDirty);
    // Must follow the registrations above, or entering Appear would not run runAppear.
    setBaseState(AbilityUnitState::Appear);
}

void AbilityUnit::runAppear() {
    viewObject->setLocalScale(0);
    currentDelay = 0;
    // The unit's key makes the flag its own, so several bodies can grow at once. leaveAppear must
    // clear exactly the same string.
    tripObject()->setHasCardActObjValue(key + "runAppear", true);
}

void AbilityUnit::updateAppear(float dt) {
    currentDelay += dt;
    // After 2/15 s the body is at half size; the cap stops a long frame from making it larger than
    // 1.
    viewObject->setLocalScale(std::min(currentDelay / GrowInTime, 1.0f));
    if (currentDelay > GrowInTime)
        setBaseState(AbilityUnitState::Stay);
}

void AbilityUnit::leaveAppear() {
    tripObject()->setHasCardActObjValue(key + "runAppear", false);
}

void AbilityUnit::checkDeath() {
    // A body waits for the fight to be idle, so that nothing in the air loses its target.
    if (activeData->isDeath() && !deleteLater && !isInDeathState() && !isInPrepareDeathState() &&
        !tripObject()->isBusy())
        tryEnterDeathState();
}

// `canRevive` starts false, so the body dies unless a handler sets it. Either way PrepareDeath
// ends within this call.
void AbilityUnit::runPrepareDeath() {
    const auto death = create<PrepareDeathParameter>();
    onPrepareDeathAction(death);
    if (death->canRevive)
        reviev();
    else
        forceDeath();
}

void AbilityUnit::reviev() {
    if (activeData->isDeath())
        activeData->setLife(1);
    // Half of the maximum is added to what is left: with a maximum of 80 and 0 left, the body
    // comes back with 40. The floor of 1 keeps it above zero.
    activeData->setCurrentHp(std::max(1.0f, activeData->currentHp() + maxHp() * RevivedHealth));
    if (abilityUnitType() == AbilityUnitType::Hero)
        mainData->tryAddAchievementCountByCheckData(AchievementType::Revive, 1);
    // Called in another state, this restores health and leaves the state alone.
    if (isInPrepareDeathState())
        setBaseState(AbilityUnitState::Stay);
}

void AbilityUnit::runDeath() {
    currentDelay = 0;
    tripObject()->setHasCardActObjValue(key + "runDeath", true);
}

void AbilityUnit::updateDeath(float dt) {
    currentDelay += dt;
    // Half size is reached after 1/6 s. The floor keeps the last frame from giving a negative
    // scale, which would mirror the view.
    viewObject->setLocalScale(std::max(1 - currentDelay / ShrinkAwayTime, 0.0f));
    if (currentDelay > ShrinkAwayTime)
        setBaseState(AbilityUnitState::Over);
}

void AbilityUnit::leaveDeath() {
    tripObject()->setHasCardActObjValue(key + "runDeath", false);
}
