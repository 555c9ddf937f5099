/*
 * Carries out relic effects on coins and on the run's extra random card count; returning false
 * keeps a trigger from counting as a use.
 */
#include "relics/RelicKinds.h"

#include "engine/core/Numbers.h"
#include "runs/ChapterData.h"
#include "units/AbilityUnit.h"

// The relics whose gifts outlast the fight.

bool RelicObject_AddCoin::triggerAct(const RelicCue&) {
    if (value() <= 0)
        return false;
    shake();
    sendCoins(roundToInt(value()));
    return true;
}

bool RelicObject_AddCoinByPackage::triggerAct(const RelicCue&) {
    // Testing the value first avoids dividing by zero. Seven undealt pieces at a value of 3 give 2
    // coins.
    const int coins = value() > 0 ? floorToInt(undealtCount() / value()) : 0;
    if (coins <= 0)
        return false;
    shake();
    sendCoins(coins);
    return true;
}

bool RelicObject_AddRandomCardCount::triggerAct(const RelicCue&) {
    abilityUnit->chapterData()->addExtraRandomCardCount(roundToInt(value()));
    return true;
}
