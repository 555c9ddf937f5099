/*
 * Changes which cards the hero owns and how strong they are. A new card reaches him in one of two
 * ways: with a tile() the card is promised, a show runs and its callback delivers it; without one
 * it is handed over on the spot. Those callbacks also release the hold that holdRound() put on the
 * round, so each path through them has to call it. Levels and affixes for pieces in the fight are
 * applied when fly() runs its callback, by which time the piece may be over.
 */
#include "relics/RelicKinds.h"

#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "foundation/FloatConvert.h"
#include "pieces/CardActConfigs.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardConfigRoot.h"
#include "relics/RelicShows.h"
#include "runs/BattleObject.h"
#include "screens/widgets/CardNode.h"
#include "units/AbilityUnit.h"

// The relics that merge, bring, deal and improve pieces.

namespace {

constexpr float FirstDeliveryDelay = 0.5f;
constexpr float DeliveryGap = 0.2f;

bool refusesToMerge(const CardData& card) {
    // One such action is enough, and attached and temporary actions count too, so a piece can be
    // barred from merging just for a while.
    return std::ranges::any_of(
        card.getAllCardActionData({.containAttach = true, .containTemp = true}),
        [](const CardActionData* action) { return as<CardActConfig_CantMerge>(action->config) != nullptr; });
}

/// The first set of the candidates that is large enough to merge, cut down to its last members; else none.
Refs<CardData> findMergeSet(const Refs<CardData>& candidates, const TripObject_Battle& fight) {
    for (const CardData* card : candidates) {
        // Each candidate in turn is the yardstick for canMerge. The first whose partners reach its
        // merge count wins, so the order of the candidates decides which set is merged.
        auto set = filtered(candidates, [card](const CardData* other) { return other->canMerge(card); });
        if (countOf(set) < fight.getMergeCount(card->config->id))
            continue;
        // With 5 partners and a count of 3, the first two are dropped. The count is read again for
        // each new front, since nothing here ensures that the members share one config id.
        while (countOf(set) > fight.getMergeCount(set.front()->config->id))
            set.erase(set.begin());
        return set;
    }
    return {};
}

} // namespace

// Merging

bool RelicObject_Merge::triggerAct(const RelicCue&) {
    const auto candidates = filtered(undealtCards(), [this](const CardData* card) {
        return static_cast<float>(card->level()) <= value() && !refusesToMerge(*card);
    });
    const auto members = findMergeSet(candidates, *fight());
    if (members.empty())
        return false;

    const float shakeTime = shake();
    // members is const and still needed below for the removal and the show, so getMergeTargetData
    // gets a copy of its own to work on.
    auto donors = members;
    const auto merged = fight()->battleObject->getMergeTargetData(donors);
    // The new card takes its config, base level and cache from merged before any member leaves the
    // hero. It is promised now and delivered by handOver, because a show may lie in between.
    const auto card = merged->config->getCardData(merged->baseLevel, merged->toCache(), heroData());
    for (CardData* member : members)
        heroData()->removeCard(member);
    heroData()->promiseCard(card);

    // This may run only after the show, when the battle or its UI can be gone, so both are tested
    // before mergeAction. release() stands outside the test: the round must be let go even when
    // the delivery fails.
    const Callback<> handOver =
        unowned([card, owner = Ref(heroData()), battle = Handle(fight()), release = holdRound()] {
            if (owner->deliverCard(card) && battle && battle->battleUI)
                battle->mergeAction(card);
            release();
        });
    // Without a tile there is nothing to animate: the hand-over is done on return, yet it is not
    // reported as a use.
    if (!tile()) {
        handOver();
        return false;
    }
    RelicShows::merge(fight(), tile()->node, members, merged, shakeTime, handOver);
    return true;
}

bool RelicObject_AddMergeUnit::triggerAct(const RelicCue&) {
    const std::vector<int> cardIds{config().card1, config().card2, config().targetCard};
    const auto kinds = CardConfigRoot::loaded()->getConfigs(cardIds);
    // All three configs must be found, since they are taken by position below: card1, card2, then
    // the target card.
    if (kinds.size() < cardIds.size())
        return false;
    fight()->addMergeCardUnitsByRelic(create<TripObject_Battle::MergeCardUnitData>(
        kinds[0], kinds[1], kinds[2], roundToInt(value()), config().needRange));
    return true;
}

bool RelicObject_ReduceMergeCount::triggerAct(const RelicCue&) {
    // The reduction is stored as a negative extra: value 1 becomes -1 for config().cardId.
    fight()->setExtraMergeCount(key, config().cardId, roundToInt(-value()));
    return true;
}

// More pieces

bool RelicObject_AddUnit::triggerAct(const RelicCue&) {
    CardConfig* kind = CardConfigRoot::loaded()->getConfig(config().cardId);
    if (!kind)
        return false;
    for (int index = 0; index < config().count; ++index) {
        // The level is at least 1, even for a value of 0; a value of 2.6 gives level 3.
        const auto card = kind->getCardData(roundToInt(std::max(value(), 1.0f)), nullptr, heroData());
        if (!tile()) {
            heroData()->addNewCard(card);
            continue;
        }
        heroData()->promiseCard(card);
        // The deliveries are staggered, with delays of 0.5, 0.7 and 0.9 for the first three. Each
        // card takes its own hold on the round, so the round waits for the last of them.
        RelicShows::deliver(fight(), tile()->node, card, FirstDeliveryDelay + DeliveryGap * static_cast<float>(index),
                            unowned([card, owner = Ref(heroData()), release = holdRound("addUnit")] {
                                release();
                                owner->deliverCard(card);
                            }));
    }
    return tile() != nullptr;
}

bool RelicObject_DealCard::triggerAct(const RelicCue&) {
    int dealt = 0;
    for (; static_cast<float>(dealt) < value(); ++dealt) {
        // Both lists are fetched again on each pass, as a deal uses up a cell and a card. A
        // fractional value rounds up: 2.5 allows three passes.
        const auto freeCells = fight()->getEmptyLattice();
        const auto hand = undealtCards();
        if (freeCells.empty() || hand.empty())
            break;
        const auto cell = ListConvert::getRandomOne(freeCells);
        abilityUnit->tryDealCard(cell, AppearType::Normal, ListConvert::getRandomOne(hand), 0);
    }
    if (dealt > 0)
        shake();
    return true;
}

// Better pieces

bool RelicObject_AddTempLevel::triggerAct(const RelicCue&) {
    // Pieces at their highest level are left out before the draw, so they cannot use up a pick.
    // The number of picks rounds down: value 2.9 picks 2.
    auto chosen =
        filtered(fight()->getAllCardUnits(), [](const CardUnit* piece) { return !piece->cardData->isMaxLevel(); });
    ListConvert::keepRandom(chosen, floorToInt(value()));
    if (chosen.empty())
        return false;
    shake();
    for (const Ref<CardUnit>& piece : chosen)
        fly(relicConfig()->url, piece->viewPosition(), [piece] {
            // A piece that has gone back to the hand has already shed its temporary gains.
            if (!piece->isOver)
                piece->cardData->addTempLevel(1);
        });
    return true;
}

bool RelicObject_AddTempAffixes::triggerAct(const RelicCue&) {
    if (CardAffixesConfigRoot::loaded()->configList.empty())
        return false;
    auto chosen = fight()->getAllCardUnits();
    ListConvert::keepRandom(chosen, floorToInt(value()));
    for (const Ref<CardUnit>& piece : chosen)
        fly(relicConfig()->url, piece->viewPosition(), [this, piece] {
            // The affix is drawn by weight on arrival, separately for each piece. One that turns
            // permanent goes onto the card even if the piece is over by then; a temporary one is
            // dropped in that case.
            const auto affix = ListConvert::getRandomOneByWeight(CardAffixesConfigRoot::loaded()->configList);
            if (!affix)
                return;
            if (FloatConvert::toCCRandom01() <= heroData()->convertTempToForeverAffixesRate())
                piece->cardData->addMarkAffixesData(affix->getAffixesData());
            else if (!piece->isOver)
                piece->cardData->addTempMarkAffixesData(affix->getAffixesData());
        });
    return !chosen.empty();
}

bool RelicObject_AddConvertTempToForeverAffixesRate::triggerAct(const RelicCue&) {
    heroData()->addValue(UnitParameterType::ConvertTempToForeverAffixesRateTemp, rate(), key);
    return true;
}

bool RelicObject_AddTargetValue::triggerAct(const RelicCue&) {
    for (const CardUnit* piece : boardPieces())
        if (piece->hasTag(config().targetType)) {
            // The gain counts at once; the flight after it carries no callback and is only a show.
            piece->cardData->addCurrentValue(roundToInt(value()));
            fly(piece->cardConfig()->url, piece->viewPosition());
        }
    return true;
}
