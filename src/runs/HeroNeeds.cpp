/*
 * Compares what the hero holds with what exists or could merge, and returns the matches as lists.
 * Each call works from the hero's current state, so a result goes stale once the hero gains or
 * loses something.
 */
#include "runs/HeroNeeds.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Lists.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "units/AbilityUnitActiveData.h"

namespace HeroNeeds {

Refs<RelicConfig> missingRelics(const AbilityUnitActiveData& hero) {
    return filtered(EducationData::Instance()->relicConfigRoot()->configList,
                    [&](const RelicConfig* relic) { return !holdsRelic(hero.relicDataList, relic); });
}

Refs<CardAffixesConfig> missingAffixes(const AbilityUnitActiveData& hero) {
    const auto held = hero.getAllAffixes();
    return filtered(CardAffixesConfigRoot::loaded()->configList,
                    [&](const CardAffixesConfig* affix) { return !contains(held, affix); });
}

Refs<CardData> mergePartners(const AbilityUnitActiveData& hero, const CardData* card) {
    return filtered(hero.lastingCards(), [card](const CardData* owned) { return owned->canMerge(card); });
}

Refs<CardData> mergeableCards(const AbilityUnitActiveData& hero) {
    Refs<CardData> cards;
    for (CardData* card : hero.lastingCards()) {
        // A card that merges with a listed one is skipped, so a set gives one entry. With a
        // MergeUnitCount of 3, five alike pieces yield one entry and two yield none.
        const bool isListed = std::ranges::any_of(cards, [card](const CardData* each) { return each->canMerge(card); });
        if (!isListed && countOf(mergePartners(hero, card)) >= CustomGlobalConfig::MergeUnitCount)
            cards.push_back(card);
    }
    return cards;
}

} // namespace HeroNeeds
