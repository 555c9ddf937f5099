#pragma once

#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct AddCardGroupUIData : IUIData {
    explicit AddCardGroupUIData(AbilityUnitActiveData* activeData) : activeData(activeData) {}

    Ref<AbilityUnitActiveData> activeData;
};

/// Adds a card group to the deal pool.
class AddCardGroupUI : public BaseUI {};
