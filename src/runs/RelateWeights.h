#pragma once

class AbilityUnitActiveData;

/// How much likelier an offer becomes through what the hero already holds. A relic adds its bonus once; a piece
/// adds its bonus for every copy, up to a cap.
namespace RelateWeights {

int forCard(const AbilityUnitActiveData& hero, int cardId);
int forRelic(const AbilityUnitActiveData& hero, int relicId);

} // namespace RelateWeights
