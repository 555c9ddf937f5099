// Effects that raise the flat attack bonus of pieces, for their stay on the board or for the whole run.

#include "battle/TripObject_Battle.h"
#include "board/CardAtkObject.h"
#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "foundation/FloatConvert.h"
#include "screens/widgets/CardNode.h"
#include "units/AbilityUnit.h"

namespace {

void raiseAttack(CardUnit* piece, const std::string& source, float amount) {
    piece->extraAtkValueObj->set(source, amount);
    piece->cardNode->playAtkNumberAni();
}

/// Of several attacks, the last one counts.
float lastAttackValue(const CardUnit* piece) {
    float attackValue = 0;
    for (const auto& effect : piece->actObjectList)
        if (const auto* attack = as<ICardAtkObject>(effect))
            attackValue = attack->atkValue();
    return attackValue;
}

} // namespace

// ---- For the targets

void CardActObject_AddAtkValue::act(const TriggerArgument&) {
    buff(attackingTargets(), [this](CardUnit* piece) { raiseAttack(piece, firingKey(), value()); });
}

/// Lasts for the run.
void CardActObject_AddAtkValueForever::act(const TriggerArgument&) {
    buff(lastingAsLong(attackingTargets()), [this](CardUnit* piece) {
        piece->cardData->addAtkValue(value());
        piece->cardNode->playAtkNumberAni();
    });
}

/// The value for each piece left in the hero's bag.
void CardActObject_AddAtkValueByPackageCount::act(const TriggerArgument&) {
    const float amount = value() * countOf(heroData()->cardDataList);
    if (amount <= 0)
        return stateOver();
    buff(attackingTargets(), [this, amount](CardUnit* piece) { raiseAttack(piece, firingKey(), amount); });
}

/// The value for each step of health that the hero is missing.
void CardActObject_AddAtkValueByHealthLack::act(const TriggerArgument&) {
    const int steps = heroData()->missingHealthSteps(config().count);
    if (steps <= 0)
        return stateOver();
    buff(attackingTargets(), [this, steps](CardUnit* piece) { raiseAttack(piece, firingKey(), value() * steps); });
}

/// The value for each merge of this round.
void CardActObject_AddAtkValueByMergeCount::act(const TriggerArgument&) {
    buff(attackingTargets(), [this](CardUnit* piece) { raiseAttack(piece, key, value() * battle()->mergeCount); });
}

/// The value for each occurrence of the tag on the rest of the board.
void CardActObject_AddAtkValueByAll::act(const TriggerArgument&) {
    Pieces others = piecesOn(battle()->getAllLattices(/*containLock=*/true));
    removeFirst(others, cardUnit.get());
    const int tags = countTag(others, config().targetTag);
    if (tags == 0)
        return stateOver();
    buff(getTargetCardUnits(),
         [this, amount = value() * tags](CardUnit* piece) { raiseAttack(piece, firingKey(), amount); });
}

/// A share of the hero's shield.
void CardActObject_AddAtkValueByDefence::act(const TriggerArgument&) {
    const float amount = roundHalfEven(battle()->hero->defence() * value() / 100);
    if (amount <= 0)
        return stateOver();
    buffEvenNobody(attackingTargets(), [this, amount](CardUnit* piece) { raiseAttack(piece, key, amount); });
}

/// Anything up to the value, drawn for each piece.
void CardActObject_AddAtkValueByRandom::act(const TriggerArgument&) {
    buffEvenNobody(attackingTargets(), [this](CardUnit* piece) {
        raiseAttack(piece, key + className(), roundHalfEven(FloatConvert::toCCRandom01() * value()));
    });
}

/// A share of the enemy's health, and at least 1.
void CardActObject_AddAtkValueByEnemyHealth::act(const TriggerArgument&) {
    const AbilityUnit* enemy = hero()->firstOppositeUnit();
    if (!enemy)
        return stateOver();
    const float amount = std::max(roundHalfEven(enemy->activeData->currentHp() * value() / 100), 1.f);
    buff(attackingTargets(), [this, amount](CardUnit* piece) { raiseAttack(piece, firingKey(), amount); });
}

/// Every attacker on the board gets the value for every so many targets that attack.
void CardActObject_AddAllAtkValueByAtkObj::act(const TriggerArgument&) {
    const int steps = stepsOf(countOf(attackingTargets()), config().count);
    if (steps <= 0)
        return stateOver();
    buff(attackersOnBoard(), [this, steps](CardUnit* piece) { piece->extraAtkValueObj->set(key, value() * steps); });
}

// ---- For the piece itself

/// The value for each occurrence of the tag on the targets.
void CardActObject_AddAtkByTarget::act(const TriggerArgument&) {
    const Pieces tagged = targetsWithTag(config().targetTag);
    const int tags = countTag(tagged, config().targetTag);
    perform(tagged, Badge::None, [this, tags] { cardUnit->extraAtkValueObj->set(key, value() * tags); });
}

/// The value for each target that does not attack, at once.
void CardActObject_AddAtkValueByUnAtkUnit::act(const TriggerArgument&) {
    const float amount = value() * countOf(targetsWhere([](CardUnit* piece) { return !piece->hasAtkObj(); }));
    if (amount > 0) {
        realTrigger();
        raiseAttack(cardUnit, firingKey(), amount);
    }
    stateOver();
}

/// The value for each mark on the targets.
void CardActObject_AddAtkValueByAffixesCount::act(const TriggerArgument&) {
    const Pieces targets = getTargetCardUnits();
    int marks = 0;
    for (const auto& piece : targets)
        marks += countOf(piece->cardData->getAllMarkDatas());
    if (marks == 0)
        return stateOver();
    perform(targets, Badge::FromTargets, [this, marks] { raiseAttack(cardUnit, firingKey(), value() * marks); });
}

/// Spends the counters of tagged targets, for the value a point.
void CardActObject_AddAtkValueByCostTargetValue::act(const TriggerArgument&) {
    Pieces holders = targetsWhere(
        [this](CardUnit* piece) { return piece->cardData->currentValue() > 0 && piece->hasTag(config().targetCard); });
    holders.resize(std::clamp(config().targetCount, 0, countOf(holders)));

    Pieces payers;
    int spent = 0;
    for (const auto& piece : holders) {
        const int taken = std::min(piece->cardData->currentValue(), saturatingSub(config().costCount, spent));
        if (taken <= 0)
            continue;
        spent += taken;
        payers.push_back(piece);
        piece->cardData->reduceCurrentValue(taken);
    }
    perform(payers, Badge::FromTargets, [this, spent] { raiseAttack(cardUnit, firingKey(), value() * spent); });
}

/// Kills one tagged target for a share of its attack.
void CardActObject_AddAtkValueByKillTargetAtkValue::act(const TriggerArgument&) {
    const Pieces prey =
        filtered(targetsWithTag(config().targetTag), [this](CardUnit* piece) { return isOtherType(piece); });
    perform(prey, Badge::None, [this, prey] {
        CardUnit* victim = ListConvert::getRandomOne(stillStanding(prey));
        if (!victim)
            return;
        const float attackValue = lastAttackValue(victim);
        victim->beKill();
        if (attackValue > 0)
            cardUnit->extraAtkValueObj->set(key + std::to_string(actCount), attackValue * value() / 100);
    });
}

/// Devours targets, keeping a share of their attack, their marks and their attached pieces for the run.
/// It never counts as having acted.
void CardActObject_AddAtkValueForeverByKillTarget::act(const TriggerArgument&) {
    const auto isPrey = [this](CardUnit* piece) {
        return passesTagFilter(piece, config().targetCard) && isOtherType(piece);
    };
    const Pieces victims = atMost(lastingAsLong(targetsWhere(isPrey)), config().count);
    play(victims, Badge::ToTargets, [this, victims] {
        float gain = 0;
        forEachStanding(victims, [&](CardUnit* victim) {
            cardUnit->kill(victim);
            gain += std::max(rate() * victim->getAtkBaseValue(), 1.f);
            inheritFrom(victim->cardData, ownData());
        });
        ownData()->addAtkValue(roundHalfEven(gain));
    });
}

/// Attacks in the place of its targets: it takes their base attack, and they stand still.
/// A piece that stands still itself takes nothing, as it would never deal it.
void CardActObject_AbsorbBaseAtk::act(const TriggerArgument&) {
    if (!cardUnit->canAtkObj->result())
        return stateOver();
    const Pieces donors = atMost(targetsWhere([](CardUnit* piece) { return piece->getAtkBaseValue() > 0; }), value());
    perform(donors, Badge::FromTargets, [this, donors] {
        if (!cardUnit->canAtkObj->result())
            return;
        float absorbed = 0;
        forEachStanding(donors, [&](CardUnit* donor) {
            absorbed += donor->getAtkBaseValue();
            donor->canAtkObj->set(key, false);
        });
        cardUnit->extraAtkValueObj->set(key, absorbed);
        cardUnit->atkRateObj->set(key, config().getCurrentRate(ownData()->level()) / 100.f);
    });
}
