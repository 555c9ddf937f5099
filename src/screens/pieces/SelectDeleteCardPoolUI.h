#pragma once

#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct SelectDeleteCardPoolUIData : IUIData {
    explicit SelectDeleteCardPoolUIData(AbilityUnitActiveData* activeData) : activeData(activeData) {}

    Ref<AbilityUnitActiveData> activeData;
};

/// Strikes a piece kind out of the deal pool.
class SelectDeleteCardPoolUI : public BaseUI {};
