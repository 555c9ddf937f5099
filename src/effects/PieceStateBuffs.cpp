// Effects that change what a piece is rather than its numbers: its level, its marks, its counter, and
// whether it leaves or merges. For all but the counter, the value is how many targets are affected.

#include "effects/EffectKinds.h"
#include "foundation/FloatConvert.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "screens/widgets/CardNode.h"
#include "units/AbilityUnitActiveData.h"

/// One more level while the piece stays on the board. Pieces that do this never raise each other.
void CardActObject_AddTempLevel::act(const TriggerArgument&) {
    const auto canRise = [](CardUnit* piece) { return !piece->cardData->isMaxLevel() && !piece->hasTempUpgradeObj(); };
    buff(atMost(targetsWhere(canRise), value()), [](CardUnit* piece) { piece->cardData->addTempLevel(1); });
}

/// A random mark, for the round unless the config or the hero's luck makes it last.
void CardActObject_AddTempAffixes::act(const TriggerArgument&) {
    const auto affixes = filtered(CardAffixesConfigRoot::loaded()->configList,
                                  [](CardAffixesConfig* affix) { return affix->weight() > 0; });
    if (affixes.empty())
        return stateOver();
    const Pieces targets = config().isForever ? lastingAsLong(getTargetCardUnits()) : getTargetCardUnits();
    buff(atMost(targets, value()), [this, affixes](CardUnit* piece) {
        const auto mark = ListConvert::getRandomOneByWeight(affixes)->getAffixesData();
        if (FloatConvert::toCCRandom01() <= heroData()->convertTempToForeverAffixesRate() || config().isForever)
            piece->cardData->addMarkAffixesData(mark);
        else
            piece->cardData->addTempMarkAffixesData(mark);
    });
}

/// The targets stay on the board, with their bonuses, through the next round's start.
void CardActObject_CantRecycle::act(const TriggerArgument&) {
    const Pieces targets = getTargetCardUnits();
    if (targets.empty())
        return stateOver();
    shake();
    buffEvenNobody(atMost(targets, value()), [this](CardUnit* piece) { piece->canRecycleObj->set(key, false); });
}

/// The targets take no part in merges while they stay on the board.
void CardActObject_CantMerge::act(const TriggerArgument&) {
    const Pieces targets = getTargetCardUnits();
    if (targets.empty())
        return stateOver();
    shake();
    buffEvenNobody(atMost(targets, value()), [this](CardUnit* piece) { piece->canMergeObj->set(key, false); });
}

/// Fills the counters of targets that are, or carry, a piece of one type. It does not wait for its animation.
void CardActObject_AddTargetValue::act(const TriggerArgument&) {
    const Pieces holders =
        targetsWhere([this](CardUnit* piece) { return piece->cardData->hasCardId(config().targetCard); });
    if (holders.empty())
        return stateOver();
    realTrigger();
    triggerEftAni(holders, {}, {});
    forEachStanding(holders, [this](CardUnit* piece) {
        piece->cardData->addCurrentValue(wholeValue());
        piece->cardNode->playValueNumberAni();
    });
    stateOver();
}
