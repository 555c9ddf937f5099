/*
 * Keeps a label in step with one of the hero's numbers. The base class handles listening and
 * drawing, while each subclass names the event to follow and the value to show.
 */
#include "screens/battle/BattleCounters.h"

#include "battle/TripObject_Battle.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "units/AbilityUnitActiveData.h"

void BattleCounterNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("countLabel", countLabel);
}

void BattleCounterNode::start(AbilityUnitActiveData* data) {
    // Must be set before listening, since changeEvent reads the event from it.
    activeData = data;
    listen(changeEvent(), &BattleCounterNode::refreshView);
    // The event reports only later changes, so the current value is drawn here.
    refreshView();
}

void BattleCounterNode::stop() {
    // Listening ends before the hero is let go, because refreshView reads the count through it.
    unlistenAll();
    activeData = nullptr;
}

void BattleCounterNode::refreshView() {
    countLabel->text = ObjectConvert::toMPString(count());
}

Event<>& BattleCoinNode::changeEvent() const {
    return activeData->onCoinChangeAction;
}

int BattleCoinNode::count() const {
    return activeData->coinCount();
}

Event<>& BattleFoodNode::changeEvent() const {
    return activeData->onFoodChangeAction;
}

int BattleFoodNode::count() const {
    return activeData->foodCount();
}

void BattleChipNode::start(TripObject_Battle* tripObject) {
    BattleCounterNode::start(tripObject->heroActiveData());
}

Event<>& BattleChipNode::changeEvent() const {
    return activeData->onChipChangeAction;
}

int BattleChipNode::count() const {
    return activeData->chip();
}
