// A piece's effects: kept in step with its data and its cell, and asked for what the widget shows.

#include "battle/LatticeObject.h"
#include "board/CardAtkObject.h"
#include "board/CardUnit.h"
#include "effects/EffectKinds.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "pieces/CardActConfigs.h"
#include "pieces/CardBaseConditionActConfig.h"

namespace {

// Goes by the type of the config, not by the class of the effect. The list is in creation order,
// so the oldest match wins; null when there is none.
template <class Config>
CardBaseActObject* firstOfKind(const Refs<CardBaseActObject>& effects) {
    return firstWhere(effects, [](const auto& effect) { return as<Config>(effect->actConfig()) != nullptr; });
}

/// The attack that the widget shows: melee before ranged, and none while the piece cannot attack.
const CardAtkObject* shownAttack(const CardUnit& piece) {
    // The attack effect stays in the list while attacking is forbidden; only the badges lose it.
    if (!piece.canAtkObj->result())
        return nullptr;
    CardBaseActObject* melee = firstOfKind<CardActConfig_Atk>(piece.actObjectList);
    return as<CardAtkObject>(melee ? melee : firstOfKind<CardActConfig_Fire>(piece.actObjectList));
}

// Effects that fire every round are passed over, since they have no wait to count down.
const CardBaseActObject* shownCountdown(const CardUnit& piece, const CardData* data) {
    return firstWhere(piece.getActObjectsByCardData(data), [](const auto& effect) {
        return effect->actConfig()->otherDisplayRound() && effect->getTriggerRound() > 1;
    });
}

float roundFillOf(const CardBaseActObject* effect) {
    return effect ? effect->roundFill() : 0;
}

bool hasOneShot(const Refs<CardBaseActObject>& effects) {
    return std::ranges::any_of(effects, [](const auto& effect) { return effect->actConfig()->death; });
}

} // namespace

void CardUnit::startAct() {
    // Opened first, because `addActObject` refuses everything while this is false.
    canAddActByStay = true;
    cardData->onAddAttachCardData.add(this, &CardUnit::CardDataOnAddAttachCardData);
    cardData->onRemoveAttachCardData.add(this, &CardUnit::CardDataOnRemoveAttachCardData);
    cardData->onAddMarkAffixesData.add(this, &CardUnit::CardDataOnAddMarkAffixesData);
    cardData->onRemoveMarkAffixesData.add(this, &CardUnit::CardDataOnRemoveMarkAffixesData);
    cardData->onAddTempMarkAffixesData.add(this, &CardUnit::CardDataOnAddMarkAffixesData);
    cardData->onRemoveTempMarkAffixesData.add(this, &CardUnit::CardDataOnRemoveMarkAffixesData);
    cardData->onAddTempActionDataAction.add(this, &CardUnit::CardDataOnAddTempActionDataAction);
    cardData->onRemoveTempActionDataAction.add(this, &CardUnit::removeAction);
    // The piece's own card is followed in the same way as one attached later. This only
    // subscribes; the effects are added below.
    CardDataOnAddAttachCardData(cardData);

    // The piece's own actions come before those of the cell: `OnLatticeAddCardActConfigAction`
    // turns down a cell's attack when the piece already has one, and could not tell in the
    // opposite order.
    for (const auto& owned : getAllSelfActionData(/*containTemp=*/true))
        addActObject(owned.actionData, owned.cardData);
    // Walks a copy, as starting an effect may change the cell's list.
    for (const auto& actConfig : snapshot(latticeObject->cardActConfigList))
        OnLatticeAddCardActConfigAction(actConfig);
}

void CardUnit::updateAct(float dt) {
    // An effect may add or remove effects of this piece, so walk a copy.
    tempActObjectList = actObjectList;
    for (const auto& effect : tempActObjectList)
        effect->update(dt);
    // Emptied at once so that the copy doesn't keep removed effects alive until the next frame. An
    // effect added during the walk gets its first update in the next one.
    tempActObjectList.clear();
}

// The listeners go before the effects, so that nothing the effects change in the data while
// stopping comes back here as a new or removed action.
void CardUnit::stopAct() {
    CardDataOnRemoveAttachCardData(cardData);
    cardData->onAddAttachCardData.removeAll(this);
    cardData->onRemoveAttachCardData.removeAll(this);
    cardData->onAddMarkAffixesData.removeAll(this);
    cardData->onRemoveMarkAffixesData.removeAll(this);
    cardData->onAddTempMarkAffixesData.removeAll(this);
    cardData->onRemoveTempMarkAffixesData.removeAll(this);
    cardData->onAddTempActionDataAction.removeAll(this);
    cardData->onRemoveTempActionDataAction.removeAll(this);

    // `removeActObject` takes each effect out of the list, so the loop needs a copy, which also
    // keeps the effect alive during the call.
    for (const auto& effect : snapshot(actObjectList))
        removeActObject(effect);
    canAddActByStay = false;
}

void CardUnit::addActObject(CardActionData* data, CardData* source) {
    if (!canAddActByStay) {
        Log::error("【尝试添加棋子行为失败:】{}", data->className());
        return;
    }
    // An action that folds with an existing effect becomes a further copy in it instead of a
    // second effect. `source` is not used then.
    if (CardBaseActObject* alike = findAlikeActObject(data->config)) {
        alike->addExtraActionData(data);
    } else {
        const Ref<CardBaseActObject> effect = buildActObject(data, source);
        // A failed build leaves the list as it was and raises no event.
        if (!effect)
            return;
        // Started before it joins the list, so a query made during its start doesn't find it yet.
        effect->start();
        actObjectList.push_back(effect);
    }
    // Raised for a merged copy too: the number of effects stays the same, but what they show may
    // not.
    onActObjectListCountChangeAction();
}

// `build` throws when a class is missing. Catching it here costs the piece this one effect, while
// the rest of its actions are still added.
Ref<CardBaseActObject> CardUnit::buildActObject(CardActionData* data, CardData* source) {
    try {
        return CardBaseActObject::build(this, data, source);
    } catch (const std::exception& error) {
        Log::error("CardActObject_{} 创建错误, [Error]{}", data->config->type, error.what());
        return nullptr;
    }
}

// The list may hold the last reference, so don't touch `effect` after this call unless you hold
// one of your own.
void CardUnit::removeActObject(CardBaseActObject* effect) {
    effect->stop();
    removeFirst(actObjectList, effect);
    onActObjectListCountChangeAction();
}

// `foldsWith` decides whether two configs may share one effect; the first effect that agrees takes
// the new action.
CardBaseActObject* CardUnit::findAlikeActObject(const CardBaseActConfig* actConfig) const {
    return firstWhere(actObjectList,
                      [actConfig](const auto& effect) { return effect->actConfig()->foldsWith(*actConfig); });
}

// An action that acts twice has two effects. The later one is the repeat, and goes first.
CardBaseActObject* CardUnit::findActObjectByActionData(const CardActionData* data) const {
    // Looks at main actions only. Merged copies are not found here, which is why `removeAction`
    // has a second branch.
    const auto found = std::find_if(actObjectList.rbegin(), actObjectList.rend(),
                                    [data](const auto& effect) { return effect->actionData == data; });
    return found == actObjectList.rend() ? nullptr : found->get();
}

// An effect outlives its main action while it has merged copies. With main A and copies B and C,
// dropping A makes B the main action and keeps C; stopping the effect would have lost all three.
void CardUnit::dropMainAction(CardBaseActObject* effect) {
    if (effect->promoteExtraActionData())
        onActObjectListCountChangeAction();
    else
        removeActObject(effect);
}

// A card attached during the fight brings its own effects only at the next deal.
void CardUnit::CardDataOnAddAttachCardData(CardData* card) {
    // Each card in the tree raises these events for its own actions, so every part has to be
    // followed, not just the root.
    for (const auto& part : card->getAllCardData()) {
        part->onAddTempCardActionDataByCardAction.add(this, &CardUnit::CardDataOnAddTempCardActionDataByCardAction);
        part->onRemoveTempCardActionDataByCardAction.add(this,
                                                         &CardUnit::CardDataOnRemoveTempCardActionDataByCardAction);
    }
}

void CardUnit::CardDataOnRemoveAttachCardData(CardData* card) {
    for (const auto& part : card->getAllCardData()) {
        part->onAddTempCardActionDataByCardAction.removeAll(this);
        part->onRemoveTempCardActionDataByCardAction.removeAll(this);
    }
}

void CardUnit::CardDataOnAddTempActionDataAction(CardActionData* data) {
    // A temporary action has no card of its own, so the level of the piece's card sets its values.
    addActObject(data, cardData);
}

void CardUnit::removeAction(CardActionData* data) {
    // The action is either the main one of an effect, which may then need a successor, or a copy
    // merged into an effect of the same kind. If it is neither, nothing changes and no event is
    // raised.
    if (CardBaseActObject* effect = findActObjectByActionData(data))
        dropMainAction(effect);
    else if (CardBaseActObject* alike = findAlikeActObject(data->config); alike && alike->removeExtraActionData(data))
        onActObjectListCountChangeAction();
}

// Marks bring actions but no card. The null source stands for this piece, whose level then sets
// the values.
void CardUnit::CardDataOnAddMarkAffixesData(CardAffixesData* mark) {
    for (const auto& data : mark->actionDataList)
        addActObject(data, nullptr);
}

void CardUnit::CardDataOnRemoveMarkAffixesData(CardAffixesData* mark) {
    for (const auto& data : mark->actionDataList)
        removeAction(data);
}

// Another piece makes one of these actions act twice.
void CardUnit::CardDataOnAddTempCardActionDataByCardAction(CardData* owner, CardActionData* data) {
    // The same action is added a second time. A kind that folds takes it as a further copy; any
    // other kind gets a second effect with the same `actionData`.
    addActObject(data, owner);
}

void CardUnit::CardDataOnRemoveTempCardActionDataByCardAction(CardData*, CardActionData* data) {
    CardBaseActObject* effect = findActObjectByActionData(data);
    if (!effect)
        return;
    // Undoes the repeat and leaves the original. If the effect's main action X was also merged as
    // its own copy, only the copy goes. A kind that doesn't fold even with itself has two effects
    // for X, and the later one, found first, is removed.
    if (effect->removeExtraActionData(data))
        onActObjectListCountChangeAction();
    else if (!data->config->foldsWith(*data->config))
        removeActObject(effect);
}

// A cell lends an attack only to a piece without one. After the first is lent, `hasAtkObj` is
// true, so a second attack from the cell is turned down as well. Other effects are added without
// this test.
void CardUnit::OnLatticeAddCardActConfigAction(CardBaseActConfig* actConfig) {
    if (!actConfig->isAtkConfig() || !hasAtkObj())
        addActObject(actConfig->getActionData(), nullptr);
}

// The cell names only the config, so the matching action is looked for among main actions and
// merged copies alike.
void CardUnit::OnLatticeRemoveCardActConfigAction(CardBaseActConfig* actConfig) {
    Refs<CardActionData> actions;
    for (const auto& effect : actObjectList) {
        actions.push_back(effect->actionData);
        appendAll(actions, effect->extraActionDataList);
    }
    // The removal waits until the loop is over, because it may change `actObjectList`. An attack
    // that was turned down when the cell offered it is not found, and nothing happens.
    if (const auto lent = firstWhere(actions, [actConfig](const auto& each) { return each->config == actConfig; }))
        removeAction(lent);
}

// ---- Queries

bool CardUnit::hasAtkObj() const {
    return std::ranges::any_of(actObjectList, [](const auto& effect) { return effect->isAtkObj(); });
}

bool CardUnit::hasDefenceObj() const {
    return std::ranges::any_of(actObjectList, [](const auto& effect) { return effect->isDefenceObj(); });
}

bool CardUnit::hasRoundObj() const {
    // A trigger round of 1 means firing every round, which doesn't count as waiting.
    return std::ranges::any_of(actObjectList, [](const auto& effect) { return effect->getTriggerRound() > 1; });
}

bool CardUnit::hasTempUpgradeObj() const {
    return firstOfKind<CardActConfig_AddTempLevel>(actObjectList);
}

bool CardUnit::hasMixObj() const {
    return firstOfKind<CardActConfig_Mix>(actObjectList);
}

// True for an effect that takes its piece with it after acting, and for one whose work is to kill
// it. `returnToOwner` relies on this to tell pieces that used themselves up from those that were
// lost.
bool CardUnit::hasDeathObj() const {
    return hasOneShot(actObjectList) || firstOfKind<CardActConfig_KillSelf>(actObjectList);
}

bool CardUnit::hasCopActObj() const {
    return hasOneShot(actObjectList) || firstOfKind<CardActConfig_CopyAct>(actObjectList);
}

// `data` must not be null. An effect belongs to the card that holds its main action, so an action
// merged into another card's effect is not listed for its own card.
Refs<CardBaseActObject> CardUnit::getActObjectsByCardData(const CardData* data) const {
    const auto ownActions = data->getAllCardActionData({.containTemp = true});
    return filtered(actObjectList, [&](const auto& effect) {
        return effect->actConfig()->showActNode && contains(ownActions, effect->actionData);
    });
}

std::vector<OwnedActionData> CardUnit::getAllSelfActionData(bool containTemp) const {
    return cardData->getAllSelfActionData(containTemp);
}

// ---- Badges

float CardUnit::getAtkValue(const CardData*) const {
    // Value, base value and fill all ask `shownAttack`, so the three badges describe the same
    // effect, and all read 0 while the piece cannot attack.
    const CardAtkObject* attack = shownAttack(*this);
    return attack ? attack->atkValue() : 0;
}

float CardUnit::getAtkBaseValue(const CardData*) const {
    const CardAtkObject* attack = shownAttack(*this);
    return attack ? attack->baseAtkValue() : 0;
}

float CardUnit::getAtkRemainRoundFill(const CardData*) const {
    return roundFillOf(shownAttack(*this));
}

float CardUnit::getDefenceValue(const CardData*) const {
    // The first shield effect speaks for the piece, here and in the fill below.
    const auto* shield = as<CardActObject_AddHeroDefence>(firstOfKind<CardActConfig_AddHeroDefence>(actObjectList));
    return shield ? shield->defenceValue() : 0;
}

float CardUnit::getDefenceRemainRoundFill(const CardData*) const {
    return roundFillOf(firstOfKind<CardActConfig_AddHeroDefence>(actObjectList));
}

float CardUnit::getCureValue(const CardData*) const {
    const CardBaseActObject* cure = firstOfKind<CardActConfig_Cure>(actObjectList);
    return cure ? cure->getCurrentValue() : 0;
}

float CardUnit::getCureRemainRoundFill(const CardData*) const {
    return roundFillOf(firstOfKind<CardActConfig_Cure>(actObjectList));
}

float CardUnit::getOtherRemainRoundValue(const CardData* data) const {
    const CardBaseActObject* effect = shownCountdown(*this, data);
    // -1 means that there is no countdown to show, while 0 means that the wait is over.
    if (!effect)
        return IC::NotFound;
    // Round 1 of 3 leaves 2. The cell can shorten the wait below the rounds already counted, say
    // to 2 after 3, and the floor then gives 0 instead of -1, which would read as no countdown.
    return static_cast<float>(std::max(0, effect->getTriggerRound() - effect->actionData->currentRound));
}

float CardUnit::getOtherRoundFill(const CardData* data) const {
    const CardBaseActObject* effect = shownCountdown(*this, data);
    // Answers -1 without a countdown, unlike the other fills, which answer 0.
    return effect ? effect->roundFill() : IC::NotFound;
}
