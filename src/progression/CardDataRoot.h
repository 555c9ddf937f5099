#pragma once

#include "data/SimpleDataRoot.h"
#include "pieces/CardConfigRoot.h"

/// Whether one piece type may turn up in runs.
class CardUnlockData : public UnitSimpleData<CardConfig> {
public:
    bool unlock = false;

    void reloadDataByConfig(CardConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, CardConfig* config) override;
    Dictionary toCache() override;

    /// True when it was locked.
    bool tryUnlock() { return !std::exchange(unlock, true); }
};

/// The saved "card" module: the unlock flag of every piece type.
class CardDataRoot : public SimpleDataRoot<CardConfig, CardUnlockData, CardConfigRoot> {
public:
    std::string key() const override { return "datas"; }

    bool unlockCard(CardUnlockData* card) { return card->tryUnlock(); }
    /// False for a piece that does not exist.
    bool isCardUnlocked(int cardId) const;
};
