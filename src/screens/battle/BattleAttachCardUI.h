#pragma once

#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct BattleAttachCardUIData : IUIData {
    explicit BattleAttachCardUIData(AbilityUnitActiveData* activeData) : activeData(activeData) {}

    Ref<AbilityUnitActiveData> activeData;
};

/// Attaches one of the run's pieces to another.
class BattleAttachCardUI : public BaseUI {};
