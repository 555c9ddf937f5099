// Effects that give the hero coins and food, which stay for the run.

#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "units/AbilityUnitActiveData.h"

void CardActObject_AddCoin::act(const TriggerArgument&) {
    performAlone([this] {
        showAmount(cardUnit->viewPosition(), "coinIcon", value());
        heroData()->addCoin(wholeValue());
    });
}

// The result is a whole amount, a tie going to the even neighbour: 5 at a food rate of 0.5 makes
// 2.5, which gives 2.
float CardActObject_AddFood::foodValue() const {
    return roundHalfEven(value() * cardUnit->foodRate());
}

void CardActObject_AddFood::act(const TriggerArgument&) {
    // Tested after rounding, so 0.4 ends the effect here without acting.
    if (foodValue() <= 0)
        return stateOver();
    performAlone([this] {
        heroData()->addValue(UnitParameterType::Food, foodValue());
        showAmount(cardUnit->viewPosition(), "foodIcon", foodValue());
    });
}
