/*
 * Carries a piece, an int cost and the unit's data into a window whose confirm event has a piece
 * as its argument, so one listener can serve different pieces.
 */
#pragma once

#include "pieces/CardData.h"
#include "ui/BaseUI.h"
#include "units/AbilityUnitActiveData.h"

struct CardDeleteConfirmUIData : IUIData {
    CardDeleteConfirmUIData(CardData* cardData, int cost, AbilityUnitActiveData* activeData)
        : cardData(cardData), cost(cost), activeData(activeData) {}

    Ref<CardData> cardData;
    int cost;
    Ref<AbilityUnitActiveData> activeData;
};

/// Asks whether to pay for leaving a piece behind.
class CardDeleteConfirmUI : public BaseUI {
public:
    Event<CardData*> onClickConfirmAction;
};
