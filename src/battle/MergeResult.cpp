/*
 * Builds the card that a merge produces, one level above a chosen base card. The three entry
 * points end in the same routine: board units are first reduced to their cards, and the entry
 * without a base picks one. That routine creates the card from the base's config and cached state,
 * then adds the effect rounds and bonuses of the other counted pieces.
 */
#include "battle/MergeResult.h"

#include "board/CardUnit.h"
#include "engine/core/Lists.h"
#include "runs/BattleObject.h"

namespace {

/// However many pieces a merge needs, only the last three count towards the result.
void keepLastThree(Refs<CardData>& pieces) {
    constexpr int Counted = 3;
    // With five pieces the first two are erased; the guard keeps the range valid for shorter
    // lists.
    if (countOf(pieces) > Counted)
        pieces.erase(pieces.begin(), pieces.end() - Counted);
}

/// The furthest that any of the pieces has counted towards this effect.
int furthestRound(const Refs<CardData>& pieces, const CardBaseActConfig* effect) {
    const auto isEffect = [effect](CardActionData* action) { return action->config == effect; };
    // Starting at 0, an effect that none of the pieces carries gains no rounds.
    int furthest = 0;
    for (const CardData* piece : pieces)
        if (const CardActionData* action =
                firstWhere(piece->getAllCardActionData({.containAttach = true, .containTemp = true}), isEffect))
            furthest = std::max(furthest, action->currentRound);
    return furthest;
}

} // namespace

void MergeResult::inheritEarnings(CardData& merged, const CardData& consumed) {
    merged.addAtkValue(consumed.extraAtkValue());
    merged.addAtkRate(consumed.atkRate());
    for (CardAffixesData* mark : consumed.markDataList)
        merged.addMarkAffixesData(mark->copy());
    for (CardData* attached : consumed.attachCardDataList)
        merged.addAttachCardData(attached);
}

Ref<CardData> BattleObject::getMergeDataByList(CardData* base, Refs<CardData>& pieces) {
    keepLastThree(pieces);
    // The base contributes through toCache() below; left in the list, it would be added a second
    // time.
    removeFirst(pieces, base);
    Ref<CardData> merged = base->config->getCardData(base->level() + 1, base->toCache(), heroActiveData());
    for (CardActionData* action : merged->getAllCardActionData({.containAttach = true, .containTemp = true}))
        action->addRound(furthestRound(pieces, action->config));
    for (const CardData* consumed : pieces)
        MergeResult::inheritEarnings(*merged, *consumed);
    return merged;
}

Ref<CardData> BattleObject::getMergeDataByList(CardData* base, const Refs<CardUnit>& pieces) {
    Refs<CardData> cards;
    for (const CardUnit* piece : pieces)
        cards.push_back(piece->cardData);
    return getMergeDataByList(base, cards);
}

Ref<CardData> BattleObject::getMergeTargetData(Refs<CardData>& pieces) {
    if (pieces.empty())
        return nullptr;
    // Trimming comes before the choice, so the base is one of the three that count.
    keepLastThree(pieces);
    const Ref<CardData> base = firstWhere(pieces, [](CardData* piece) { return !piece->config->canMergeWithOther; });
    return getMergeDataByList(base ? base : pieces.front(), pieces);
}
