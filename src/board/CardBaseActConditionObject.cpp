/*
 * Ties a trigger to its effect. The factory picks the kind from the config's type, and fireWhenDue
 * passes a firing on once the effect's rounds have gone by. Subscriptions made along the way last
 * until stop.
 */
#include "board/CardBaseActConditionObject.h"

#include "board/CardActConditionObjects.h"
#include "board/CardBaseActObject.h"
#include "board/CardUnit.h"
#include "engine/core/ClassTable.h"

CardBaseActConditionObject::CardBaseActConditionObject(CardUnit* piece, CardBaseActObject* effect,
                                                       CardBaseConditionActConfig* config)
    : cardUnit(piece), actObject(effect), conditionConfig(config) {}

CardBaseActConditionObject::~CardBaseActConditionObject() = default;

Ref<CardBaseActConditionObject> CardBaseActConditionObject::build(CardUnit* piece, CardBaseActObject* effect,
                                                                  CardBaseConditionActConfig* config) {
    using Table = ClassTable<CardBaseActConditionObject, CardUnit*, CardBaseActObject*, CardBaseConditionActConfig*>;
    // Built once, on first use, with a row for each KIND in TriggerKinds.def; a kind not listed
    // there cannot be made from a config.
    static const Table table{
#define KIND(Kind) Table::row<CardActConditionObject_##Kind>("CardActConditionObject_" #Kind),
#include "pieces/TriggerKinds.def"
#undef KIND
    };
    return table.make("CardActConditionObject_" + config->type, piece, effect, config);
}

bool CardBaseActConditionObject::checkCondition() const {
    return actObject->canTrigger();
}

TripObject_Battle* CardBaseActConditionObject::battle() const {
    return cardUnit->tripObjectBattle();
}

void CardBaseActConditionObject::fireWhenDue() {
    if (checkCondition())
        actObject->tryTriggerAct();
}

bool CardBaseActConditionObject::heeds(const CardData* subject) const {
    // Refuses just one combination: a temporary card together with an effect that gives for good.
    return !subject->isTemp || !actObject->actConfig()->givesForGood();
}

void CardBaseActConditionObject::stop() {
    // Handlers are bound to this object, so they are removed before the base class stops.
    _subscriptions.leaveAll(this);
    BaseObject::stop();
}
