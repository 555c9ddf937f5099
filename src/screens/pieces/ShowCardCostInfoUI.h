#pragma once

#include "screens/widgets/ISelectCardData.h"
#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct ShowCardCostInfoUIData : IUIData {
    ShowCardCostInfoUIData(AbilityUnitActiveData* activeData, float cost, ISelectCardData* cardData)
        : activeData(activeData), cost(cost), cardData(cardData) {}

    Ref<AbilityUnitActiveData> activeData;
    float cost;
    Ref<ISelectCardData> cardData;
};

/// Shows a piece with its price, and takes the coins on confirmation.
class ShowCardCostInfoUI : public BaseUI {
public:
    Event<> onClickConfirmBtnAction;
};
