/*
 * Connects each kind of trigger to the events that set its effect off. The start methods run the
 * base start first and then subscribe or fire; handlers filter by tag, by heeds or by a count
 * before they pass the event on, through fireWhenDue or straight to actObject->tryTriggerAct,
 * which can also take a piece, a number or a hit. BoardWatchTrigger and HitCountTrigger hold the
 * shared subscribing and leave to their subclasses what to watch and which hits to leave out.
 */
#include "board/CardActConditionObjects.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardBaseActObject.h"
#include "board/CardUnit.h"
#include "engine/core/Log.h"
#include "units/AbilityUnit.h"
#include "units/UnitHurtParameters.h"

void CardActConditionObject_Start::start() {
    CardBaseActConditionObject::start();
    fireWhenDue();
}

void CardActConditionObject_Buff::start() {
    CardBaseActConditionObject::start();
    fireWhenDue();
}

// The effect is taken back only if the condition holds at this moment, and before the base class
// stops.
void CardActConditionObject_Buff::stop() {
    if (checkCondition())
        actObject->triggerCancelAct();
    CardBaseActConditionObject::stop();
}

void CardActConditionObject_BeKill::start() {
    CardBaseActConditionObject::start();
    subscribe(cardUnit, cardUnit->onBeKillAction, [this] { fireWhenDue(); });
}

void CardActConditionObject_Kill::start() {
    CardBaseActConditionObject::start();
    subscribe(battle(), battle()->onKillAction, [this](CardUnit* victim) {
        // The tag none accepts any victim; heeds still has its say on the victim's card.
        const TagType tag = configAs<CardConditionActConfig_Kill>().tag;
        if ((tag == TagType::none || victim->hasTag(tag)) && heeds(victim->cardData))
            fireWhenDue();
    });
}

void CardActConditionObject_KillTarget::start() {
    CardBaseActConditionObject::start();
    subscribe(cardUnit, cardUnit->onKillAction, [this](CardUnit* victim) {
        if (victim->hasTag(configAs<VictimConditionConfig>().target) && heeds(victim->cardData))
            fireWhenDue();
    });
}

void CardActConditionObject_Merge::start() {
    CardBaseActConditionObject::start();
    subscribe(battle(), battle()->onMergeAction, [this](const CardData* merged) {
        if (!cardUnit->isDeath() && heeds(merged))
            fireWhenDue();
    });
    // Fires once without a merge, so there is no merged card to put to heeds.
    if (configAs<CardConditionActConfig_Merge>().triggerByStart && !cardUnit->isDeath())
        fireWhenDue();
}

void CardActConditionObject_SelfMerge::start() {
    CardBaseActConditionObject::start();
    subscribe(cardUnit, cardUnit->onMergeAction, [this] { fireWhenDue(); });
}

void CardActConditionObject_CardMove::start() {
    CardBaseActConditionObject::start();
    subscribe(battle(), battle()->onCardMoveAction, [this](CardUnit* moved) { actObject->tryTriggerAct(moved); });
}

void CardActConditionObject_Move::start() {
    CardBaseActConditionObject::start();
    subscribe(cardUnit, cardUnit->onLatticeChangeAction, [this](LatticeObject* from, LatticeObject* to) {
        // With Up, the effect gets the rows gained: from y 1 to y 4 passes 3, and a move the other
        // way passes 0. Other move types pass 1 for each change of cell.
        const bool countsRows =
            configAs<CardConditionActConfig_Move>().moveType == CardConditionActConfig_Move::MoveType::Up;
        actObject->tryTriggerAct(countsRows ? static_cast<float>(std::max(0, to->y() - from->y())) : 1.f);
    });
}

// ---- Watching the board

void BoardWatchTrigger::start() {
    CardBaseActConditionObject::start();
    // The trigger's own piece is on its cell already, and is announced again once it has started.
    const auto watchOnce = [this](CardUnit* piece) {
        // Without this a piece announced twice would be subscribed twice, and each of its events
        // counted double. It also means that unwatch is called for pieces not watched before,
        // which subclasses have to allow for.
        unwatch(piece);
        watch(piece);
    };
    // Locked cells are included, so pieces on them are watched too.
    for (const auto& cell : battle()->getAllLattices(/*containLock=*/true)) {
        subscribe(cell, cell->onAddCardUnitAction, watchOnce);
        subscribe(cell, cell->onRemoveCardUnitAction, [this](CardUnit* piece) { unwatch(piece); });
        for (const auto& piece : cell->getCardUnits())
            watch(piece);
    }
}

void CardActConditionObject_TargetDeath::watch(CardUnit* piece) {
    subscribe(piece, piece->onBeKillAction, [this](CardUnit* victim) {
        if (victim->hasTag(configAs<VictimConditionConfig>().target) && heeds(victim->cardData))
            actObject->tryTriggerAct();
    });
}

void CardActConditionObject_TargetDeath::unwatch(CardUnit* piece) {
    unsubscribe(piece);
}

void CardActConditionObject_CostTargetValue::start() {
    BoardWatchTrigger::start();
    // A bad count is only reported here; countSpent then ignores whatever is spent.
    if (configAs<CardConditionActConfig_CostTargetValue>().count < 1)
        Log::error("Piece {}: a CostTargetValue trigger needs a \"count\" of at least 1", cardUnit->cardConfig()->id);
}

void CardActConditionObject_CostTargetValue::watch(CardUnit* piece) {
    MultiplyObjectByInt* counter = piece->cardData->currentValueObj;
    if (piece->hasTag(configAs<CardConditionActConfig_CostTargetValue>().targetCard))
        subscribe(counter, counter->onReduceValueAction, [this](int spent) { countSpent(spent); });
}

void CardActConditionObject_CostTargetValue::unwatch(CardUnit* piece) {
    // The subscription was made on the counter, not on the piece, so it has to be dropped by the
    // counter.
    unsubscribe(piece->cardData->currentValueObj);
}

void CardActConditionObject_CostTargetValue::countSpent(int spent) {
    const int step = configAs<CardConditionActConfig_CostTargetValue>().count;
    // Also keeps the division below from a step of 0. What is spent while the condition fails is
    // not counted.
    if (step < 1 || !checkCondition())
        return;
    // With a step of 3, 2 left over and 5 spent, the total is 7: two steps are passed on and 1 is
    // kept. The sum is 64 bits wide so that it cannot overflow.
    const std::int64_t total = std::int64_t{currentValue} + spent;
    currentValue = static_cast<int>(total % step);
    if (const std::int64_t steps = total / step; steps > 0)
        actObject->tryTriggerAct(static_cast<float>(steps));
}

// ---- Counting hits

void HitCountTrigger::start() {
    CardBaseActConditionObject::start();
    for (const auto& enemy : cardUnit->abilityUnit->getAllOppositeUnit()) {
        subscribe(enemy, hitEventOf(enemy), [this](UnitHurtParameters* hit) { countHit(hit); });
        // Drops the subscriptions to an enemy that is destroyed before this trigger stops.
        subscribe(enemy, enemy->onDestroyAction, [this](Unit* gone) { unsubscribe(gone); });
    }
}

void HitCountTrigger::countHit(UnitHurtParameters* hit) {
    const auto& config = configAs<HitCountConditionConfig>();
    // The test for a source piece must come first, as isOwnKind may read its card.
    if (!hit->sourceCard || (!config.triggerBySelf && isOwnKind(hit)) || !checkCondition())
        return;
    if (++currentCount >= config.count) {
        // Reset before the effect fires, because the effect may deal hits that come back here.
        // With a count of 3, hits one and two only add up and the third is passed on.
        currentCount = 0;
        actObject->tryTriggerAct(hit);
    }
}

Event<UnitHurtParameters*>& CardActConditionObject_TargetHurt::hitEventOf(AbilityUnit* enemy) const {
    return enemy->onHurtAction;
}

bool CardActConditionObject_TargetHurt::isOwnKind(const UnitHurtParameters* hit) const {
    const auto isOnHit = [hit](TagType tag) { return hit->tagList.contains(tag); };
    // Own kind is this very piece, or a hit that carries at least one of the tags of the effect's
    // source card.
    return hit->sourceCard == cardUnit.get() || std::ranges::any_of(actObject->sourceCardData->getSelfTags(), isOnHit);
}

Event<UnitHurtParameters*>& CardActConditionObject_TargetPrepareHurt::hitEventOf(AbilityUnit* enemy) const {
    return enemy->onPrepareHurtAction;
}

bool CardActConditionObject_TargetPrepareHurt::isOwnKind(const UnitHurtParameters* hit) const {
    // One shared card id is enough: a piece with ids 4 and 7 and one with only 7 are of the same
    // kind.
    return !ListConvert::interSect(hit->sourceCard->cardData->getCardIds(), cardUnit->cardData->getCardIds()).empty();
}
