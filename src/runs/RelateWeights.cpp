/*
 * Sums the weight bonuses that the hero's relics and pieces give to one offered card or relic.
 * Both entry points hand sumOverHoldings() a function that picks the matching bonuses out of one
 * holding's config; the walk over the holdings and the capping are shared.
 */
#include "runs/RelateWeights.h"

#include "engine/core/Numbers.h"
#include "pieces/CardData.h"
#include "pieces/CardGroupConfig.h"
#include "pieces/RelateWeightConfig.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterConfigRoot.h"
#include "units/AbilityUnitActiveData.h"

namespace {

using Bonuses = Refs<SimpleWeightRateConfig>;

Bonuses bonusUnder(const OrderedMap<int, Ref<SimpleWeightRateConfig>>& bonuses, int id) {
    return bonuses.contains(id) ? Bonuses{bonuses.at(id)} : Bonuses{};
}

/// A piece that a group lists twice gets the group's bonus twice.
Bonuses cardBonuses(const RelicAndCardRelateWeightConfig& source, int cardId) {
    Bonuses bonuses = bonusUnder(source.card, cardId);
    for (const auto& [groupId, bonus] : source.cardGroup)
        if (const auto group = EducationData::Instance()->chapterConfigRoot()->cardGroupConfigs.get(groupId))
            for (const CardConfig* member : group->getAllCards())
                if (member->id == cardId)
                    bonuses.push_back(bonus);
    return bonuses;
}

// bonusesOf maps the relate config of one holding to the bonuses that apply to the target, and may
// return none or several.
template <class BonusesOf>
int sumOverHoldings(const AbilityUnitActiveData& hero, BonusesOf bonusesOf) {
    int sum = 0;
    for (const RelicData* relic : hero.relicDataList)
        for (const SimpleWeightRateConfig* bonus : bonusesOf(*relic->config->relateWeightConfig))
            sum = saturatingAdd(sum, bonus->value);

    // Copies are counted per kind first, because the cap applies to a kind's total and not to a
    // single copy.
    OrderedMap<const CardConfig*, int> copiesByKind;
    for (const CardData* card : hero.getAllOwnCardData(/*containAttach=*/false))
        ++copiesByKind[card->config];
    // Three copies with a value of 10 and a max of 25 add 25, not 30. Each bonus is capped
    // separately, so a bonus returned twice can add 50.
    for (const auto& [kind, copies] : copiesByKind)
        for (const SimpleWeightRateConfig* bonus : bonusesOf(*kind->relateWeightConfig))
            sum = saturatingAdd(sum, std::min(saturatingMul(copies, bonus->value), bonus->max));
    return sum;
}

} // namespace

int RelateWeights::forCard(const AbilityUnitActiveData& hero, int cardId) {
    return sumOverHoldings(hero, [cardId](const auto& source) { return cardBonuses(source, cardId); });
}

int RelateWeights::forRelic(const AbilityUnitActiveData& hero, int relicId) {
    return sumOverHoldings(hero, [relicId](const auto& source) { return bonusUnder(source.relic, relicId); });
}
