/*
 * Sells one entry for coins. start copies the deal, hooks up the buttons and draws the price,
 * which is redrawn whenever the hero's coins change; a yes reaches strikeDeal through the base
 * class.
 */
#include "screens/pieces/ShowCardCostInfoUI.h"

#include "engine/core/Numbers.h"
#include "engine/scene/Fields.h"
#include "screens/pieces/PieceWidgets.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

void ShowCardCostInfoUI::describe(Fields& fields) {
    DealConfirmUI::describe(fields);
    fields("selectCardNode", selectCardNode);
    fields("confirmBtn", confirmBtn);
    fields("closeBtn", closeBtn);
}

void ShowCardCostInfoUI::start(IUIData* data) {
    DealConfirmUI::start(data);
    const auto& deal = *as<ShowCardCostInfoUIData>(data);
    cardData = deal.cardData;
    cost = deal.cost;
    offerTo(deal.activeData, confirmBtn->onClickAction, closeBtn->onClickAction);
    present(selectCardNode, cardData);
    listen(activeData->onCoinChangeAction, &ShowCardCostInfoUI::refreshPrice);
    refreshPrice();
}

void ShowCardCostInfoUI::refreshPrice() {
    showCoinPrice(confirmBtn, "合成", cost, activeData);
}

bool ShowCardCostInfoUI::strikeDeal() {
    // The purse is checked at the click itself, and without enough coins nothing is taken or
    // announced.
    if (!activeData->checkCoinEnough(cost))
        return false;
    activeData->costCoin(roundToInt(cost));
    // Listeners hear of the deal after payment, while the window is still open.
    onClickConfirmBtnAction();
    return true;
}
