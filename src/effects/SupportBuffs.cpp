// Effects that change how often and how well pieces act: extra hits, better shields and food, shorter waits.

#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "screens/widgets/CardNode.h"

namespace {

void addHits(CardUnit* piece, const std::string& source, int hits) {
    piece->extraAtkCountObj->set(source, saturatingAdd(piece->extraAtkCountObj->get(source), hits));
}

/// The hits of a one-shot effect become part of the piece's own.
const std::string& sourceOfHits(const CardBaseActObject* effect) {
    return effect->actConfig()->death ? MultiplyObjectType::BaseKey : effect->key;
}

bool givesShield(CardUnit* piece) {
    return piece->hasDefenceObj();
}

} // namespace

void CardActObject_AddAtkCount::act(const TriggerArgument&) {
    const auto qualifies = [this](CardUnit* piece) { return passesTagFilter(piece, config().targetCard); };
    buff(atMost(filtered(attackingTargets(), qualifies), config().count),
         [this](CardUnit* piece) { addHits(piece, sourceOfHits(this), wholeValue()); });
}

/// This piece gets the value in hits for each occurrence of the tag on the targets.
void CardActObject_AddAtkCountByTarget::act(const TriggerArgument&) {
    const Pieces tagged = targetsWithTag(config().targetTag);
    const int tags = countTag(tagged, config().targetTag);
    perform(tagged, Badge::None, [this, tags] { cardUnit->extraAtkCountObj->set(key, roundToInt(value() * tags)); });
}

/// This piece gets the value in hits for each piece that the targets consist of.
void CardActObject_AddAtkCountByCardCount::act(const TriggerArgument&) {
    const Pieces targets = getTargetCardUnits();
    if (targets.empty())
        return stateOver();
    performAlone([this, targets] {
        for (const auto& piece : targets)
            addHits(cardUnit, sourceOfHits(this),
                    saturatingMul(wholeValue(), countOf(piece->cardData->getAllCardData())));
    });
}

/// This piece gets the value in hits for each target cell, empty or not.
void CardActObject_AddAtkCountByLattice::act(const TriggerArgument&) {
    const int cells = countOf(getTargetLattices());
    if (cells == 0)
        return stateOver();
    performAlone([this, cells] { addHits(cardUnit, key, roundToInt(value() * cells)); });
}

void CardActObject_AddDefenceValue::act(const TriggerArgument&) {
    buffEvenNobody(targetsWhere(givesShield), [this](CardUnit* piece) {
        piece->extraDefenceValueObj->set(key, value());
        piece->cardNode->playDefenceNumberAni();
    });
}

void CardActObject_AddDefenceRate::act(const TriggerArgument&) {
    buff(targetsWhere(givesShield), [this](CardUnit* piece) {
        piece->defenceRateObj->set(key, rate());
        piece->cardNode->playDefenceNumberAni();
    });
}

void CardActObject_AddFoodRate::act(const TriggerArgument&) {
    buff(targetsWithTag(config().targetTag), [this](CardUnit* piece) {
        piece->foodAddRateObj->set(key, rate());
        piece->cardNode->playFoodNumberAni();
    });
}

/// Takes a round off the wait of up to `value` targets, but never of one that hurries others itself.
void CardActObject_AddRound::act(const TriggerArgument&) {
    const auto canBeHurried = [](CardUnit* piece) {
        const auto hurries = [](const auto& effect) { return as<CardActObject_AddRound>(effect) != nullptr; };
        const auto waits = [](const auto& effect) { return !effect->canTrigger(); };
        return std::ranges::none_of(piece->actObjectList, hurries) && std::ranges::any_of(piece->actObjectList, waits);
    };
    buff(atMost(targetsWhere(canBeHurried), value()), [](CardUnit* piece) {
        piece->cardData->addCurrentRound(1);
        piece->cardNode->playRoundNumberAni();
    });
}
