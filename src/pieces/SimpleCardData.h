#pragma once

#include "data/UnitSimpleData.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardConfig.h"

/// A piece as a finished run's record keeps it: its type, level, bonuses, marks and attached pieces.
/// Records also come from other players, so reading one bounds its depth and its numbers.
class SimpleCardData : public UnitSimpleData<CardConfig> {
public:
    float extraAtkValue = 0;
    float atkRate = 0;
    float criticalDamage = 0;
    int baseLevel = 0;
    Refs<SimpleCardData> attachCardDataList;
    Refs<SimpleCardActionData> actionDataList;
    Refs<SimpleCardAffixesData> markDataList;

    void reloadDataByConfig(CardConfig* cardConfig) override;
    void reloadDataByData(const Dictionary& parameters, CardConfig* cardConfig) override;
    Dictionary toCache() override;

    void reloadActionData();
    /// A piece to show, at the level it had in its run whatever today's level cap.
    Ref<CardData> convertToCardData();

private:
    /// How many pieces this one hangs below.
    int attachDepth = 0;
};
