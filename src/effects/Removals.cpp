// Effects that kill, replace, split or combine pieces. A victim of `kill` counts as killed by this piece;
// one of `beKill` dies with no killer.

#include "battle/LatticeObject.h"
#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "pieces/CardConfigRoot.h"
#include "units/AbilityUnit.h"

#include <memory>

namespace {

constexpr int FragmentCount = 3;

/// Marks go round the fragments in a random order, attached pieces in turn.
void shareOut(CardData* whole, const Refs<CardData>& fragments) {
    for (const auto& fragment : fragments) {
        fragment->setAtkValue(whole->extraAtkValue() / FragmentCount);
        fragment->clearMardAffixesData();
        fragment->clearAttachData();
    }
    Refs<CardData> waiting;
    for (const auto& mark : whole->markDataList) {
        if (waiting.empty())
            waiting = fragments;
        ListConvert::getRandomOneByRemove(waiting)->addMarkAffixesData(mark->copy());
    }
    int turn = 0;
    for (const auto& attached : whole->attachCardDataList)
        fragments[turn++ % FragmentCount]->addAttachCardData(attached->savedCopy());
}

/// Random pieces of different types, the plainest first.
Refs<CardUnit> pickIngredients(Refs<CardUnit> candidates, float limit) {
    Refs<CardUnit> chosen;
    while (!candidates.empty() && countOf(chosen) < limit) {
        const auto piece = ListConvert::getRandomOneByRemove(candidates);
        if (std::ranges::none_of(chosen, [&](CardUnit* other) { return other->cardConfig() == piece->cardConfig(); }))
            chosen.push_back(piece);
    }
    std::ranges::stable_sort(chosen, {}, [](CardUnit* piece) {
        return std::pair(piece->cardData->baseLevel, piece->cardData->attachCardDataList.size());
    });
    return chosen;
}

} // namespace

/// Kills as many random targets as the value, a fraction counting as one more.
void CardActObject_DeleteCard::act(const TriggerArgument&) {
    const Pieces targets = getTargetCardUnits();
    perform(targets, Badge::None, [this, targets] {
        Pieces spared = stillStanding(targets);
        Pieces victims;
        while (!spared.empty() && countOf(victims) < value())
            victims.push_back(ListConvert::getRandomOneByRemove(spared));
        forEachStanding(victims, [this](CardUnit* victim) { cardUnit->kill(victim); });
    });
}

void CardActObject_DeleteTarget::act(const TriggerArgument&) {
    performOnEach(atMost(targetsWithAnyTag(config().tag), value()), Badge::ToTargets,
                  [this](CardUnit* victim) { cardUnit->kill(victim); });
}

void CardActObject_KillCardByBelowLevel::act(const TriggerArgument&) {
    const Pieces lesser =
        targetsWhere([this](CardUnit* piece) { return piece->cardData->level() < ownData()->level(); });
    performOnEach(lesser, Badge::None, [](CardUnit* victim) { victim->beKill(); });
}

void CardActObject_KillSelf::act(const TriggerArgument&) {
    const auto hasActed = [](const auto& effect) { return effect->isRealAct; };
    if (!cardUnit->isDeath() && (!config().check || std::ranges::any_of(cardUnit->actObjectList, hasActed))) {
        realTrigger();
        cardUnit->beKill();
    }
    stateOver();
}

void ConversionEffect::convert(const Pieces& victims, std::function<Ref<CardData>(CardUnit*)> makeReplacement) {
    const auto killed = std::make_shared<Pieces>();
    const auto killThem = [this, victims, killed] {
        forEachStanding(victims, [&](CardUnit* victim) {
            killed->push_back(victim);
            cardUnit->kill(victim);
        });
    };
    perform(victims, Badge::FromTargets, killThem, [this, killed, makeReplacement] {
        for (const auto& victim : *killed)
            dealCard(makeReplacement(victim), cardUnit->viewPosition(), victim->latticeObject);
    });
}

/// Turns tagged targets into fresh pieces from the deal pool, at this piece's level.
void CardActObject_ConvertTarget::act(const TriggerArgument&) {
    const Pieces victims = atMost(targetsWithAnyTag(config().tag), value());
    const auto replacements = filtered(heroData()->cardDealPool, [this](CardData* card) {
        if (config().targetCards.empty())
            return !ListConvert::interSect(card->config->tagList, config().tag).empty();
        return contains(config().targetCards, card->config->id);
    });
    if (replacements.empty())
        return stateOver();
    convert(victims, [this, replacements](CardUnit* victim) {
        return makeCard(ListConvert::getRandomOne(replacements)->config, ownData()->level(), victim->cardData);
    });
}

/// Turns the lowest targets of some types into other types, keeping their level and all they have gathered.
void CardActObject_ConvertTargetById::act(const TriggerArgument&) {
    const auto types = CardConfigRoot::loaded()->getConfigs(config().targetList);
    if (types.empty())
        return stateOver();
    Pieces victims = targetsWhere([this](CardUnit* piece) {
        return contains(config().sourceList, piece->cardConfig()->id) &&
               (!config().belowLevel || piece->cardData->level() <= ownData()->level());
    });
    std::ranges::stable_sort(victims, std::greater(), [](CardUnit* piece) { return piece->cardData->level(); });
    victims.erase(victims.begin(), victims.end() - std::clamp(floorToInt(value()), 0, countOf(victims)));
    convert(victims, [this, types](CardUnit* victim) {
        auto card = remakeCard(victim->cardData, ListConvert::getRandomOne(types), victim->cardData->level());
        card->setHealth(card->maxHealth());
        return card;
    });
}

/// Undoes a merge: a target becomes three pieces of the level below.
void CardActObject_Decompose::act(const TriggerArgument&) {
    const auto canSplit = [this](CardUnit* piece) {
        return piece->cardData->level() > piece->cardConfig()->unlockLevel && isOtherType(piece);
    };
    performOnEach(atMost(targetsWhere(canSplit), value()), Badge::ToTargets, [this](CardUnit* piece) {
        CardData* whole = piece->cardData;
        Refs<CardData> fragments;
        while (countOf(fragments) < FragmentCount)
            fragments.push_back(remakeCard(whole, whole->config, whole->level() - 1));
        shareOut(whole, fragments);
        // Spoken for, so that a fragment's entrance cannot take it a second time.
        piece->isSpokenFor = true;
        for (const auto& fragment : fragments)
            dealCard(fragment, piece->viewPosition());
        piece->beKill();
    });
}

/// Combines targets of different types into one piece on this piece's cell: the plainest carries the others.
void CardActObject_Mix::act(const TriggerArgument&) {
    const auto canMix = [this](CardUnit* piece) {
        return isOtherType(piece) && !piece->hasDeathObj() && !piece->hasMixObj();
    };
    const Pieces chosen = pickIngredients(lastingAsLong(targetsWhere(canMix)), value());
    if (chosen.size() < 2)
        return stateOver();
    perform(chosen, Badge::FromTargets, [this, chosen] {
        if (stillStanding(chosen).size() < 2)
            return;
        Ref<CardData> host;
        forEachStanding(chosen, [&](CardUnit* piece) {
            const auto part = remakeCard(piece->cardData, piece->cardConfig(), piece->cardData->level());
            if (host)
                host->addAttachCardData(part);
            else
                host = part;
            piece->beKill();
        });
        LatticeObject* cell = latticeObject();
        cell->addCardUnitByStart(hero(), host, cell->viewObject()->position(), AppearType::Popup, 0);
    });
}

/// Acts in the place of targets of some types for this round.
void CardActObject_AbsorbAct::act(const TriggerArgument&) {
    const auto isListed = [cardIds = config().valueAsCardIds()](CardUnit* piece) {
        return !ListConvert::interSect(piece->cardData->getCardIds(), cardIds).empty();
    };
    performOnEach(targetsWhere(isListed), Badge::FromTargets, [this](CardUnit* piece) {
        piece->canActObject->set(key, false);
        borrowEffectsOf(piece);
    });
}
