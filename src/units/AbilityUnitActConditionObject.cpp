/*
 * Turns events of the fight or of the unit into runs of that unit's act. makeOfKind picks the
 * trigger from the config, and start subscribes it through subscribe, so that stop can drop
 * everything at once. The counted kinds keep a round number, show it as the fill of the act's
 * icon, and queue the act with the fight when the number is a multiple of the period. The others
 * keep no count and run the act straight from the unit's own event.
 */
#include "units/AbilityUnitActConditionObject.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/ClassTable.h"
#include "engine/draw/Image.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitActObject.h"

Ref<AbilityUnitActConditionObject> AbilityUnitActConditionObject::makeOfKind(AbilityUnitActObject* actObject) {
    using Table = ClassTable<AbilityUnitActConditionObject, AbilityUnitActObject*>;
    // The names must match those in readActTrigger, because the type stored by the config read
    // there is what selects the row here.
    static const Table kinds{
        Table::row<AbilityUnitActConditionObject_Round>("Round"),
        Table::row<AbilityUnitActConditionObject_AfterDeal>("AfterDeal"),
        Table::row<AbilityUnitActConditionObject_HurtTarget>("HurtTarget"),
        Table::row<AbilityUnitActConditionObject_Atk>("Atk"),
        Table::row<AbilityUnitActConditionObject_PrepareDeath>("PrepareDeath"),
    };
    return kinds.make(actObject->actConfig->conditionConfig->type, actObject);
}

AbilityUnit* AbilityUnitActConditionObject::abilityUnit() const {
    return actObject->abilityUnit;
}

AbilityUnitActConditionConfig* AbilityUnitActConditionObject::conditionConfig() const {
    return actObject->actConfig->conditionConfig;
}

void AbilityUnitActConditionObject::stop() {
    _subscriptions.leaveAll(this);
    BaseObject::stop();
}

void AbilityUnitActRoundCounter::start() {
    AbilityUnitActConditionObject::start();
    setCurrentRound(_currentRound);
    TripObject_Battle* fight = actObject->tripObject();
    subscribe(fight, turnEvent(), [this](AbilityUnitType type, AbilityUnit* unit) { queueWhenDue(type, unit); });
    subscribe(fight, fight->onRoundClearDataActionAfter, [this] { countRound(); });
    subscribe(fight, fight->onStateChangeAction, [this] { showComingRoundInOffer(); });
}

void AbilityUnitActRoundCounter::stop() {
    // An act still waiting in the fight's queue is withdrawn too, or it could run after its
    // trigger has stopped.
    actObject->tripObject()->removeAbilityUnitActObject(actObject);
    AbilityUnitActConditionObject::stop();
}

int AbilityUnitActRoundCounter::triggerRound() const {
    // The cast holds because only Round and AfterDeal build on this class, and both of their
    // configs derive from AbilityUnitActConditionConfig_Round.
    return static_cast<AbilityUnitActConditionConfig_Round*>(conditionConfig())->triggerRound;
}

void AbilityUnitActRoundCounter::setCurrentRound(int round) {
    _currentRound = round;
    showCharge(round);
}

void AbilityUnitActRoundCounter::showCharge(int round) {
    // A period of 0 would divide by zero below. With a period of 3, the counts 1, 2, 3 and 4 fill
    // the icon to 1/3, 2/3, full and 1/3.
    const int period = std::max(triggerRound(), 1);
    // Full whenever the act is due, as an after-deal act is when its enemy steps up with nothing counted yet.
    const int waited = round % period == 0 ? period : round % period;
    actObject->node->icon->fillAmount = static_cast<float>(waited) / static_cast<float>(period);
}

bool AbilityUnitActRoundCounter::isCounting() const {
    // Heroes and soldiers count every round. Any other unit counts only while it is the front
    // enemy, so one waiting behind keeps its number.
    const AbilityUnitType side = abilityUnit()->abilityUnitType();
    return side == AbilityUnitType::Hero || side == AbilityUnitType::Soldier ||
           actObject->tripObject()->frontEnemy() == abilityUnit();
}

void AbilityUnitActRoundCounter::countRound() {
    if (isCounting())
        setCurrentRound(_currentRound + 1);
}

void AbilityUnitActRoundCounter::showComingRoundInOffer() {
    // Only the picture runs ahead, while _currentRound stays as it is: at 2 of 3 the offer already
    // shows a full icon.
    if (actObject->tripObject()->baseState() == TripObject_Battle::TripBattleStatus::SelectCard && isCounting())
        showCharge(_currentRound + 1);
}

void AbilityUnitActRoundCounter::queueWhenDue(AbilityUnitType type, AbilityUnit* unit) {
    if (unit != abilityUnit() || type != unit->abilityUnitType())
        return;
    // The test for 0 comes first because it guards the modulo.
    if (triggerRound() <= 0 || _currentRound % triggerRound() == 0)
        actObject->tripObject()->addAbilityUnitActObject(actObject);
}

void AbilityUnitActConditionObject_Round::start() {
    AbilityUnitActRoundCounter::start();
    // An enemy steps to the front after that round has been counted, so it starts one ahead.
    const AbilityUnit* front = actObject->tripObject()->frontEnemy();
    if (front && front != abilityUnit())
        setCurrentRound(1);
}

Event<AbilityUnitType, AbilityUnit*>& AbilityUnitActConditionObject_Round::turnEvent() const {
    return actObject->tripObject()->onAbilityUnitRoundStartAction;
}

Event<AbilityUnitType, AbilityUnit*>& AbilityUnitActConditionObject_AfterDeal::turnEvent() const {
    return actObject->tripObject()->onAfterCardDealAction;
}

void AbilityUnitActConditionObject_HurtTarget::start() {
    AbilityUnitActConditionObject::start();
    subscribe(abilityUnit(), abilityUnit()->onHurtTargetAction, [this] { actObject->tryActAction(); });
}

void AbilityUnitActConditionObject_Atk::start() {
    AbilityUnitActConditionObject::start();
    subscribe(abilityUnit(), abilityUnit()->onAtkAction, [this] { actObject->tryActAction(); });
}

void AbilityUnitActConditionObject_PrepareDeath::start() {
    AbilityUnitActConditionObject::start();
    subscribe(abilityUnit(), abilityUnit()->onPrepareDeathAction,
              [this](AbilityUnit::PrepareDeathParameter* death) { actObject->tryActAction(death); });
}
