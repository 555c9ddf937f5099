/*
 * Declares a window that sells one entry, and the data object that carries the hero, price and
 * entry into start.
 */
#pragma once

#include "data/ISelectCardData.h"
#include "screens/pieces/DealConfirmUI.h"

class CommonBtn;
class ResourceCostBtn;

struct ShowCardCostInfoUIData : IUIData {
    ShowCardCostInfoUIData(AbilityUnitActiveData* activeData, float cost, ISelectCardData* cardData)
        : activeData(activeData), cost(cost), cardData(cardData) {}

    Ref<AbilityUnitActiveData> activeData;
    float cost;
    Ref<ISelectCardData> cardData;
};

/// Shows the piece that a merge would give, and takes its price on confirmation.
class ShowCardCostInfoUI : public DealConfirmUI {
public:
    Ref<SelectCardNode> selectCardNode;
    Ref<ResourceCostBtn> confirmBtn;
    Ref<CommonBtn> closeBtn;

    Ref<ISelectCardData> cardData;
    float cost = 0;
    // Raised once the coins are taken; the listener has to hand over what was bought, since the
    // window itself only takes payment.
    Event<> onClickConfirmBtnAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;

protected:
    bool strikeDeal() override;

private:
    void refreshPrice();
};
