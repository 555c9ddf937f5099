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
    void clear() { entries.clear(); }
    /// Forgets the pieces that have been destroyed or merged away.
    void dropDeadPieces();
    /// Sorts the pieces, best first, and works out their shares.
    void rank();
    const std::vector<DamageData>& ranking() const { return entries; }

private:
    std::vector<DamageData> entries;
};
