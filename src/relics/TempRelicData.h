/*
 * Adds wear to a relic: a saved fight count beside the inherited use count, with limits read from
 * the config. The two private tests at the end decide whether it wears at all and by which
 * counter.
 */
#pragma once

#include "relics/RelicData.h"

/// A relic that breaks after a number of fights or of uses.
class TempRelicData : public RelicData {
public:
    /// Fights won with it.
    int currentBattle = 0;
    // Raised by addBattleCount after the new count is in place, but not by a reload.
    Event<> onCurrentBattleCountChangeAction;

    void reloadDataByData(const Dictionary& parameters, RelicConfig* relicConfig) override;
    Dictionary toCache() override;
    Ref<RelicData> copy() override;

    int maxBattleCount() const { return config->battleCount; }
    int maxUseCount() const { return config->useCount; }
    int remainBattleCount() const;
    int remainUseCount() const;
    bool isOver() const override;
    void addBattleCount(int battles);

    std::string selectDesc() const override;
    float bgFillAmount() const override;
    bool showCrack() const override { return breaks(); }

private:
    bool breaks() const { return config->tempRelicType != TempRelicType::Forever; }
    bool breaksByUse() const { return config->tempRelicType == TempRelicType::Use; }
};
