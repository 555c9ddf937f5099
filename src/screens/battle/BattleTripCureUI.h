#pragma once

#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct BattleTripCureUIData : IUIData {
    BattleTripCureUIData(AbilityUnitActiveData* activeData, int cureHp, int shieldCount)
        : activeData(activeData), cureHp(cureHp), shieldCount(shieldCount) {}

    Ref<AbilityUnitActiveData> activeData;
    int cureHp;
    int shieldCount;
};

/// The campfire: a heal, or a shield for every round to come.
class BattleTripCureUI : public BaseUI {};
