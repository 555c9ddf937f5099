#pragma once

#include "engine/core/Object.h"

class CardData;

/// The damage that each piece has dealt over some stretch of a fight.
class DamageTally {
public:
    struct DamageData {
        Ref<CardData> cardData;
        double value = 0;
        /// The share of the ranking's total, from 0 to 1.
        float rate = 0;
    };

    void add(CardData* card, double damage);
    void clear();
    /// Takes the pieces that have been destroyed or merged away out of the ranking, for good.
    void dropDeadPieces();
    /// Sorts the pieces, best first, and works out their shares.
    void rank();
    const std::vector<DamageData>& ranking() const { return entries; }

private:
    std::vector<DamageData> entries;
    Refs<CardData> dropped;
};
