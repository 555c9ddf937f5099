/*
 * Turns a relic's value() or rate() into bonuses for attack, attack rate, hit count, range, rounds
 * and critical rate. A triggerAct often scales that figure by something it counts, such as tagged
 * pieces, coins or undealt cards, then writes the result, mostly through writeCells, and calls
 * shake() as the visible sign. The bool it returns reports whether the relic was used.
 */
#include "relics/RelicKinds.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/core/Numbers.h"
#include "foundation/FloatConvert.h"
#include "pieces/CardBaseActConfig.h"
#include "units/AbilityUnit.h"
#include "units/UnitHurtParameters.h"

// The relics that make pieces hit harder. They write on the cells, so a piece dealt later gains as well.

void AccumulatingRelic::start() {
    // The listener goes on after the base has started and comes off in stop() before the base
    // stops. Both calls must name the same method, or countDeal would stay registered on the
    // fight.
    RelicEffect::start();
    fight()->onPrepareDealAction.add(this, &AccumulatingRelic::countDeal);
}

void AccumulatingRelic::stop() {
    fight()->onPrepareDealAction.remove(this, &AccumulatingRelic::countDeal);
    RelicEffect::stop();
}

// Attack value

bool RelicObject_AddAtk::triggerAct(const RelicCue& cue) {
    // A cue that carries steps multiplies the amount: value 2 with 3 steps writes 6, and a cue
    // without steps counts as one and writes 2.
    writeCells(&LatticeObject::extraAtkValueObj, value() * cue.steps.value_or(1));
    shake();
    return true;
}

bool RelicObject_AddAtkValue::triggerAct(const RelicCue&) {
    shake();
    writeCells(&LatticeObject::extraAtkValueObj, value());
    return true;
}

bool RelicObject_AddAtkByCard::triggerAct(const RelicCue&) {
    const float tagged = countTag(boardPieces(), config().targetTag);
    if (tagged == 0)
        return true;
    const float bonus = value() * tagged;
    // Cells that already hold this bonus are passed over, so a repeated cue with an unchanged
    // count does not shake: value 2 with 3 tagged pieces gives 6, and a second cue with 3 pieces
    // finds 6 already there.
    bool hasChanged = false;
    for (const LatticeObject* cell : cells())
        if (cell->extraAtkValueObj->get(key) != bonus) {
            cell->extraAtkValueObj->set(key, bonus, adds());
            hasChanged = true;
        }
    if (hasChanged)
        shake();
    return true;
}

bool RelicObject_AddAtkValueByCardCount::triggerAct(const RelicCue&) {
    const float tagged = countLiving(config().targetTag);
    // A count of 0 is written as well, as a bonus of 0; only the shake depends on there being a
    // tagged piece.
    writeCells(&LatticeObject::extraAtkValueObj, value() * tagged);
    if (tagged > 0)
        shake();
    return true;
}

bool RelicObject_AddAtkToCard::triggerAct(const RelicCue&) {
    // The bonus is tied to a card id on each cell, so it is meant for pieces of config().cardId
    // and not for whatever lands there.
    for (LatticeObject* cell : cells())
        cell->setAtkValueByCardId(key, config().cardId, value(), adds());
    shake();
    return true;
}

// Attack rate

bool RelicObject_AddAtkRate::triggerAct(const RelicCue&) {
    writeCells(&LatticeObject::atkRateObj, rate());
    shake();
    return true;
}

bool RelicObject_AddAtkRateByCoin::triggerAct(const RelicCue&) {
    // Only whole steps count: 47 coins at 10 a step make 4, and with value 5 the rate written is
    // 0.2. A config without a positive coin gives 0 steps, which also avoids a division by zero.
    const int steps = config().coin > 0 ? heroData()->coinCount() / config().coin : 0;
    if (steps <= 0)
        return false;
    shake();
    writeCells(&LatticeObject::atkRateObj, value() * static_cast<float>(steps) / 100);
    return true;
}

bool RelicObject_AddAtkRateByAcc::triggerAct(const RelicCue&) {
    writeCells(&LatticeObject::atkRateObj, rate() * static_cast<float>(count));
    shake();
    return true;
}

bool RelicObject_AddAtkRateByCardCount::triggerAct(const RelicCue&) {
    const float tagged = countLiving(config().targetTag);
    writeCells(&LatticeObject::atkRateObj, value() * tagged / 100);
    if (tagged > 0)
        shake();
    return true;
}

bool RelicObject_AddAtkRateByPackage::triggerAct(const RelicCue&) {
    writeCells(&LatticeObject::atkRateObj, rate() * undealtCount());
    shake();
    return true;
}

bool RelicObject_AddAtkRateByAdvanceCardCount::triggerAct(const RelicCue&) {
    // The whole list from getAllCardData is searched for each card, so one card can add more than
    // one: lists with 2 and 1 advanced entries make 3, and rate 0.1 then writes 0.3.
    int advanced = 0;
    for (CardData* card : fight()->getAllCards())
        advanced += ListConvert::countItem(card->getAllCardData(),
                                           [](const CardData* each) { return each->config->isAdvancedCard(); });
    writeCells(&LatticeObject::atkRateObj, rate() * static_cast<float>(advanced));
    shake();
    return true;
}

bool RelicObject_AddAtkRateByTalent::triggerAct(const RelicCue&) {
    // The multiplier is worked out in full from the chapter data at each cue, so the amount has to
    // replace the former one. Adding it would count the same progress twice.
    writeCells(&LatticeObject::atkRateObj, rate() * config().multiplier(abilityUnit->chapterData()), /*byAdd=*/false);
    return true;
}

bool RelicObject_AddAtkRateByGift::triggerAct(const RelicCue&) {
    writeCells(&LatticeObject::atkRateObj, rate() * config().multiplier(abilityUnit->chapterData()), /*byAdd=*/false);
    return true;
}

// More hits, further and sooner

bool RelicObject_AddAtkCount::triggerAct(const RelicCue&) {
    writeCells(&LatticeObject::atkCountObj, value());
    return true;
}

bool RelicObject_AddRange::triggerAct(const RelicCue&) {
    // Each cell rolls for itself, so one cue may extend some cells and not others. A cell that
    // loses the roll has 0 written.
    for (const LatticeObject* cell : cells())
        cell->extraRangeObj->set(key, FloatConvert::toCCRandom01() <= config().rate ? roundToInt(value()) : 0);
    return true;
}

bool RelicObject_AddRound::triggerAct(const RelicCue&) {
    // The cut is fixed at 1; value() has no part in it.
    for (const LatticeObject* cell : cells())
        cell->reduceRoundObj->set(key, 1);
    shake();
    return true;
}

bool RelicObject_AddBuffRate::triggerAct(const RelicCue&) {
    writeCells(&LatticeObject::buffRateObj, rate(), /*byAdd=*/false);
    return true;
}

bool RelicObject_AddAtkObjToAllCard::triggerAct(const RelicCue&) {
    // Built once before the loop, as an attack with an Order condition, and passed to each cell.
    // It goes in without a key, unlike the set calls above.
    const auto attack = CardBaseActConfig::build({{"type", "Atk"}, {"condition", Dictionary{{"type", "Order"}}}});
    for (LatticeObject* cell : cells())
        cell->addCardActConfig(attack);
    return true;
}

// Critical hits

bool RelicObject_AddCritical::triggerAct(const RelicCue& cue) {
    const auto* hit = as<UnitHurtParameters>(cue.subject);
    shake();
    // The steps come from the cue if it has them, else from the hit's repeat, else they are 1.
    // With value 5 and a hit repeated 3 times the rate is 0.15.
    writeCriticalRate(cue.steps.value_or(hit ? hit->repeat : 1) * value() / 100);
    return true;
}

bool RelicObject_AddCriticalByAcc::triggerAct(const RelicCue&) {
    shake();
    writeCriticalRate(rate() * static_cast<float>(count));
    return true;
}

bool RelicObject_AddCriticalByPackage::triggerAct(const RelicCue&) {
    shake();
    // value() is a percentage for each undealt card: 2 with 15 cards left makes 0.3.
    writeCriticalRate(value() * undealtCount() / 100);
    return true;
}

bool RelicObject_CriticalBy1Hp::triggerAct(const RelicCue&) {
    for (CardUnit* piece : boardPieces())
        if (piece->hasAtkObj())
            piece->setCriticalRateObj(key, heroData()->currentHp() > 1 ? 1 : 0);
    return true;
}
