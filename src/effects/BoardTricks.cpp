// Effects that move pieces, lock cells, follow recipes and lend effects.

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "foundation/NodeAction.h"
#include "pieces/CardConfigRoot.h"
#include "ui/AudioManager.h"
#include "units/AbilityUnit.h"

namespace {

constexpr float RecipeFlightSeconds = 0.4f;

bool isExtraAct(const CardActionData* action) {
    return as<CardActConfig_AddExtraAct>(action->config) != nullptr;
}

/// A piece whose first effect is held twice has been given its repeat already.
bool canRepeatEffects(CardUnit* piece) {
    const auto actions = piece->getAllSelfActionData(/*containTemp=*/true);
    for (const auto& owned : actions) {
        const auto isTwin = [&](const OwnedActionData& other) {
            return other.actionData->config == owned.actionData->config;
        };
        if (std::ranges::count_if(actions, isTwin) > 1)
            return false;
        if (!isExtraAct(owned.actionData))
            return true;
    }
    return false;
}

} // namespace

/// To a random target cell; the pieces in the way step back.
void CardActObject_Move::act(const TriggerArgument&) {
    const auto cells = filtered(getTargetLattices(),
                                [this](LatticeObject* cell) { return cell != latticeObject() && cell->isUsable(); });
    if (cells.empty())
        return stateOver();
    realTrigger();
    battle()->exchangeUnit(ListConvert::getRandomOne(cells), cardUnit, whileAlive(this, &CardBaseActObject::stateOver));
}

/// Nothing is dealt onto this cell for the rest of the fight.
void CardActObject_LockLattice::act(const TriggerArgument&) {
    realTrigger();
    shake();
    latticeObject()->setCanDealObject(key, false);
    stateOver();
}

/// Borrows the effects of up to `value` targets for this round. They keep acting themselves.
void CardActObject_CopyAct::act(const TriggerArgument&) {
    const auto isAlreadyRun = [this](const OwnedActionData& owned) {
        return std::ranges::any_of(cardUnit->actObjectList,
                                   [&](const auto& effect) { return effect->actConfig() == owned.actionData->config; });
    };
    const auto canLend = [&](CardUnit* piece) {
        return !piece->hasDeathObj() && !piece->hasCopActObj() &&
               std::ranges::none_of(piece->getAllSelfActionData(/*containTemp=*/false), isAlreadyRun);
    };
    performOnEach(atMost(targetsWhere(canLend), value()), Badge::FromTargets,
                  [this](CardUnit* piece) { borrowEffectsOf(piece); });
}

/// Up to `value` targets use their lasting effects a second time this round.
void CardActObject_AddExtraAct::act(const TriggerArgument&) {
    buff(atMost(targetsWhere(canRepeatEffects), wholeValue()), [](CardUnit* piece) {
        for (const auto& owned : piece->getAllSelfActionData(/*containTemp=*/false))
            if (!isExtraAct(owned.actionData))
                piece->cardData->addTempCardActionDataByCard(owned.cardData, owned.actionData);
    });
}

// ---- Recipes

void CardActObject_MergeUnitToOthers::act(const TriggerArgument&) {
    CardConfig* resultType = CardConfigRoot::loaded()->getConfig(config().card3);
    if (resultType)
        pair = findPair();
    if (pair.empty())
        return stateOver();

    realTrigger();
    battle()->addCoinByMerge(pair.front()->viewPosition());
    const Vec3 meetingPoint = cardUnit->viewPosition();
    for (const auto& piece : pair) {
        piece->isSpokenFor = true;
        // With animations skipped, an ingredient's own turn comes while it is still on its way.
        piece->canActObject->set(key, false);
        NodeAction::moveTo(piece->viewObject(), meetingPoint, RecipeFlightSeconds)->setEase(Ease::InBack);
    }
    afterGameTime(RecipeFlightSeconds,
                  [this, result = combine(resultType), meetingPoint] { completeMerge(result, meetingPoint); });
}

void CardActObject_MergeUnitToOthers::leaveStay() {
    for (const auto& piece : std::exchange(pair, {})) {
        piece->isSpokenFor = false;
        piece->canActObject->set(key, !piece->isDeath());
    }
    PieceEffect::leaveStay();
}

/// The last piece of the first type that has a partner, with the first such partner.
PieceEffect::Pieces CardActObject_MergeUnitToOthers::findPair() const {
    const Pieces targets = lastingAsLong(getTargetCardUnits());
    Pieces found;
    for (const auto& first : targets) {
        if (first->cardConfig()->id != config().card1)
            continue;
        const auto second = firstWhere(targets, [&](CardUnit* piece) {
            return piece != first && piece->cardConfig()->id == config().card2 &&
                   piece->cardData->level() == first->cardData->level();
        });
        if (second)
            found = {first, second};
    }
    return found;
}

Ref<CardData> CardActObject_MergeUnitToOthers::combine(CardConfig* resultType) const {
    CardData* first = pair.front()->cardData;
    CardData* second = pair.back()->cardData;
    auto result = remakeCard(first, resultType, std::max(first->level(), ownData()->level()));
    result->addAtkValue(second->extraAtkValue());
    result->addAtkRate(second->atkRate());
    inheritFrom(second, result);
    return result;
}

void CardActObject_MergeUnitToOthers::completeMerge(CardData* result, Vec3 meetingPoint) {
    // Used up, not killed: no death trigger hears of it.
    for (const auto& piece : pair) {
        piece->cardData->kill();
        piece->tryEnterDeathState({.hasDeathTime = true});
    }
    // Made first, as the merged piece may change or die the moment it lands.
    Refs<CardData> extras;
    for (int left = ceilToInt(value() - 1); left > 0; --left)
        extras.push_back(remakeCard(result, result->config, result->level()));

    CardUnit* merged = hero()->addNewCard(result, meetingPoint, latticeObject(), AppearType::Popup, /*tryDeal=*/true);
    AudioManager::Instance()->PlaySound(merged->viewObject(), "battle_merge");
    for (const auto& extra : extras)
        dealCard(extra, Vec3());
    merged->mergeAction();
    battle()->mergeAction(result);
    stateOver();
}
