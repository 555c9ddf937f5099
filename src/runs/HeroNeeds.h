#pragma once

#include "engine/core/Object.h"

class AbilityUnitActiveData;
class CardAffixesConfig;
class CardData;
class RelicConfig;

/// What a trip could still do for the hero. The map asks before it adds a node, the trip again when it opens.
namespace HeroNeeds {

/// By ascending id.
Refs<RelicConfig> missingRelics(const AbilityUnitActiveData& hero);
Refs<CardAffixesConfig> missingAffixes(const AbilityUnitActiveData& hero);
/// The owned pieces that would merge with this one, itself included.
Refs<CardData> mergePartners(const AbilityUnitActiveData& hero, const CardData* card);
/// One owned piece out of every set that is large enough to merge.
Refs<CardData> mergeableCards(const AbilityUnitActiveData& hero);

} // namespace HeroNeeds
