#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "pieces/CardConfig.h"

class CardData;

/// One piece of the hero's collection, kept between runs with its level and whether it is equipped.
class CardCacheData : public UnitSimpleData<CardConfig> {
public:
    bool isUsed = false;
    int baseLevel = 1;
    /// The piece as the menus show it.
    Ref<CardData> cardData;
    Event<CardCacheData*> onUseStateChangeAction;
    Event<> onLevelChangeAction;

    void reloadDataByConfig(CardConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, CardConfig* config) override;
    Dictionary toCache() override;

    int upgradeLevelCost() const { return 2 * baseLevel; }         // Dormant.
    bool canUpgrade() const { return baseLevel < MaxBoughtLevel; } // Dormant.
    int cost() const;                                              // Dormant.
    bool isUnlock() const;                                         // Dormant.
    /// A new piece of this type at the collected level.
    Ref<CardData> getCardData() const; // Dormant.

    /// Sets the level, within what the piece's type allows.
    /// Sets the level, not a label.
    void setBaseLabel(int value);
    void upgradeLevel() { setBaseLabel(baseLevel + 1); } // Dormant.
    /// These two answer whether anything changed.
    bool use() { return setUsed(true); }
    bool unUse() { return setUsed(false); } // Dormant.

private:
    static constexpr int MaxBoughtLevel = 3;

    bool setUsed(bool used);
};
