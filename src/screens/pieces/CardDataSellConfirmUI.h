/*
 * Carries a unit's data, one entry and a float cost into a window whose confirm event has no
 * arguments, so a listener must already know what is being sold.
 */
#pragma once

#include "screens/widgets/ISelectCardData.h"
#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct CardDataSellConfirmUIData : IUIData {
    CardDataSellConfirmUIData(AbilityUnitActiveData* activeData, ISelectCardData* cardData, float cost)
        : activeData(activeData), cardData(cardData), cost(cost) {}

    Ref<AbilityUnitActiveData> activeData;
    Ref<ISelectCardData> cardData;
    float cost;
};

/// Asks whether to sell a piece.
class CardDataSellConfirmUI : public BaseUI {
public:
    Event<> onConfirmAction;
};
