// Effects that raise the attack rate or the critical numbers of pieces. Their values are percentages.

#include "battle/LatticeObject.h"
#include "effects/EffectKinds.h"
#include "screens/widgets/CardNode.h"
#include "units/AbilityUnitActiveData.h"

namespace {

void addToAttackRate(CardUnit* piece, const std::string& source, float amount) {
    piece->atkRateObj->set(source, amount, /*byAdd=*/true);
    piece->cardNode->playAtkNumberAni();
}

/// An id of -1 keeps them all.
Refs<CardUnit> onlyOfType(const Refs<CardUnit>& pieces, int cardId) {
    return filtered(pieces,
                    [cardId](CardUnit* piece) { return cardId == IC::NotFound || piece->cardConfig()->id == cardId; });
}

} // namespace

/// The rate, times the trigger's number.
void CardActObject_AddAtkRate::act(const TriggerArgument& argument) {
    const float factor = argument.factor();
    if (factor <= 0)
        return stateOver();
    buff(onlyOfType(attackingTargets(), config().targetCard),
         [this, factor](CardUnit* piece) { addToAttackRate(piece, firingKey(), rate() * factor); });
}

/// The same for the rest of the run.
void CardActObject_AddAtkRateForever::act(const TriggerArgument& argument) {
    const float factor = argument.factor();
    if (factor <= 0)
        return stateOver();
    buff(onlyOfType(lastingAsLong(attackingTargets()), config().targetCard), [this, factor](CardUnit* piece) {
        piece->cardData->addAtkRate(rate() * factor);
        piece->cardNode->playAtkNumberAni();
    });
}

/// The rate for each occurrence of the tag in the column above this piece, times the trigger's number.
void CardActObject_AddAtkRateByTargetCardToRange::act(const TriggerArgument& argument) {
    const float factor = argument.factor();
    const int tags = countTag(piecesOn(latticeObject()->getAllLatticeUp()), config().targetCard);
    if (tags == 0 || factor <= 0)
        return stateOver();
    buff(attackingTargets(),
         [this, factor, tags](CardUnit* piece) { addToAttackRate(piece, firingKey(), rate() * factor * tags); });
}

/// The rate for each step of health that the hero is missing.
void CardActObject_AddAtkRateByHealthLack::act(const TriggerArgument&) {
    const int steps = heroData()->missingHealthSteps(config().count);
    if (steps <= 0)
        return stateOver();
    buff(attackingTargets(), [this, steps](CardUnit* piece) {
        piece->atkRateObj->set(firingKey(), rate() * steps);
        piece->cardNode->playAtkNumberAni();
    });
}

/// For this piece, as long as none of its targets would deal damage.
void CardActObject_AddAtkRateByTargetCantAtk::act(const TriggerArgument&) {
    if (!targetsWhere([](CardUnit* piece) { return piece->getAtkValue() > 0; }).empty())
        return stateOver();
    performAlone([this] { cardUnit->atkRateObj->set(key, rate()); });
}

/// Kills tagged targets. This piece gains the rate once, however many die.
void CardActObject_AddAtkRateByKillTarget::act(const TriggerArgument&) {
    const Pieces victims = atMost(targetsWithTag(config().targetTag), config().count);
    perform(victims, Badge::None, [this, victims] {
        forEachStanding(victims, [this](CardUnit* victim) { cardUnit->kill(victim); });
        cardUnit->atkRateObj->set(key, rate());
    });
}

/// Every attacker on the board gets the rate for every so many targets that do not attack.
void CardActObject_AddAllAtkRateByNoAtkObj::act(const TriggerArgument&) {
    const int steps =
        stepsOf(countOf(targetsWhere([](CardUnit* piece) { return !piece->hasAtkObj(); })), config().count);
    if (steps <= 0)
        return stateOver();
    buff(attackersOnBoard(), [this, steps](CardUnit* piece) { piece->atkRateObj->set(key, value() * steps / 100); });
}

void CardActObject_AddCriticalRate::act(const TriggerArgument&) {
    const auto qualifies = [this](CardUnit* piece) { return passesTagFilter(piece, config().targetCard); };
    buff(filtered(attackingTargets(), qualifies), [this](CardUnit* piece) { piece->setCriticalRateObj(key, rate()); });
}

/// Lasts for the run.
void CardActObject_AddCriticalDamageForever::act(const TriggerArgument&) {
    const float amount = rate();
    if (amount <= 0)
        return stateOver();
    buff(lastingAsLong(attackingTargets()), [amount](CardUnit* piece) { piece->cardData->addCriticalDamage(amount); });
}

/// Every attacker on the board gets the rate for each occurrence of the tag on the targets.
void CardActObject_AddCriticalDamageByTarget::act(const TriggerArgument&) {
    const int tags = countTag(getTargetCardUnits(), config().targetTag);
    if (tags == 0)
        return stateOver();
    buff(attackersOnBoard(), [this, tags](CardUnit* piece) {
        piece->criticalDamageObj->set(firingKey(), value() * tags / 100, /*byAdd=*/true);
    });
}
