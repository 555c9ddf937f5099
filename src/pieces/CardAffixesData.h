#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "pieces/CardActionData.h"
#include "pieces/CardAffixesConfig.h"

/// An affix or mark on one piece, with the round counters of its effects.
class CardAffixesData : public UnitSimpleData<CardAffixesConfig>, public ISelectCardData {
public:
    /// The level its text is shown at. The piece that carries it keeps this equal to its own level.
    int level = 0;
    Refs<CardActionData> actionDataList;
    /// A mark that lasts only for the round.
    bool isTemp = false;

    void reloadDataByConfig(CardAffixesConfig* affixConfig) override;
    void reloadDataByData(const Dictionary& parameters, CardAffixesConfig* affixConfig) override;
    Dictionary toCache() override;

    void setLevel(int value) { level = value; }
    void setIsTemp(bool value) { isTemp = value; }
    /// The same mark, counters included, for another piece to carry.
    Ref<CardAffixesData> copy() { return config->getAffixesData(level, toCache()); }

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override { return {}; }
    std::string selectDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    bool showCrack() const override { return isTemp; }
};

/// A mark as a run record keeps it.
class SimpleCardAffixesData : public UnitSimpleData<CardAffixesConfig> {
public:
    int level = 0;
    Refs<SimpleCardActionData> actionDataList;

    void reloadDataByConfig(CardAffixesConfig* affixConfig) override;
    void reloadDataByData(const Dictionary& parameters, CardAffixesConfig* affixConfig) override;
    Dictionary toCache() override;

    void setLevel(int value) { level = value; } // Dormant.
};
