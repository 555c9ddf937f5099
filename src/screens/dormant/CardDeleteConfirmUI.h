/*
 * Declares the dialog for a paid deletion and the data that its opener fills in. The hero's data
 * comes along because the price is checked against its coins.
 */
#pragma once

#include "pieces/CardData.h"
#include "screens/pieces/DealConfirmUI.h"

class CommonBtn;
class ResourceCostBtn;

struct CardDeleteConfirmUIData : IUIData {
    CardDeleteConfirmUIData(CardData* cardData, int cost, AbilityUnitActiveData* activeData)
        : cardData(cardData), cost(cost), activeData(activeData) {}

    Ref<CardData> cardData;
    int cost;
    Ref<AbilityUnitActiveData> activeData;
};

/// Asks whether to pay for leaving a piece behind. The opener takes the coins.
class CardDeleteConfirmUI : public DealConfirmUI {
public:
    Ref<SelectCardNode> cardNode;
    Ref<ResourceCostBtn> confirmBtn;
    Ref<CommonBtn> cancelBtn;

    Ref<CardData> cardData;
    int cost = 0;
    // Passes the piece but not the price, which the listener has to charge itself.
    Event<CardData*> onClickConfirmAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;

protected:
    bool strikeDeal() override;
};
