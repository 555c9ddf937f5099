/*
 * Declares the sale dialog and the data that its opener fills in. Piece and price are taken from
 * that data at the start and held until the deal is struck.
 */
#pragma once

#include "data/ISelectCardData.h"
#include "screens/pieces/DealConfirmUI.h"

class CommonBtn;
class Text;

struct CardDataSellConfirmUIData : IUIData {
    CardDataSellConfirmUIData(AbilityUnitActiveData* activeData, ISelectCardData* cardData, float cost)
        : activeData(activeData), cardData(cardData), cost(cost) {}

    Ref<AbilityUnitActiveData> activeData;
    Ref<ISelectCardData> cardData;
    float cost;
};

/// Asks whether to sell a piece. The opener pays.
class CardDataSellConfirmUI : public DealConfirmUI {
public:
    Ref<SelectCardNode> cardNode;
    Ref<Text> countLabel;
    Ref<CommonBtn> confirmBtn, cancelBtn;

    Ref<ISelectCardData> cardData;
    float cost = 0;
    // Carries neither piece nor price, so a listener must know them already or read cardData and
    // cost.
    Event<> onConfirmAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;

protected:
    bool strikeDeal() override;
};
