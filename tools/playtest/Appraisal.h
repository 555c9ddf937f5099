#pragma once

#include "engine/core/Lists.h"
#include "pieces/CardData.h"

class CardGroupConfig;
class ChapterData;

/// A player's rough reckoning of what pieces are worth to the army as it stands, in damage a round. It goes by what the
/// tiles say, and knows nothing of deals or offers to come.
class Appraisal {
public:
    /// `threat` is the damage a round to expect from enemies. `favourite` is a build to lean towards, or null.
    Appraisal(const ChapterData& run, float threat, const CardGroupConfig* favourite);

    /// Of an owned piece or one on offer, with its chances of merging and its kin in the bag.
    float worth(const CardData& piece) const;
    /// What a piece must be worth to earn a place in the bag; nothing while the board has room.
    float worthOfAPlace() const;
    /// The piece to throw away when the bag holds more than the board can use, or a piece that does harm; else null.
    CardData* dispensable() const;
    /// The whole army's damage a round.
    float attack() const { return totalAttack; }

private:
    float ownWorth(const CardData& piece) const;
    float effectWorth(const CardBaseActConfig& effect, const CardData& piece) const;
    float reach(const CardBaseActConfig& effect) const;
    float shareWith(TagType tag) const;
    float mergeBonus(const CardData& piece) const;
    float kinBonus(const CardData& piece) const;
    CardData* weakest() const;

    Refs<CardData> army;
    Refs<CardConfig> favourites;
    std::vector<Refs<CardConfig>> builds;
    int cells = 0;
    float totalAttack = 0;
    float totalShield = 0;
    /// The damage that one point of shield is worth.
    float shieldPrice = 0;
};
