/*
 * Shows the piece and the price it would fetch, and passes both button events to the shared deal
 * dialog.
 */
#include "screens/dormant/CardDataSellConfirmUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ObjectConvert.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

void CardDataSellConfirmUI::describe(Fields& fields) {
    DealConfirmUI::describe(fields);
    fields("cardNode", cardNode);
    fields("countLabel", countLabel);
    fields("confirmBtn", confirmBtn);
    fields("cancelBtn", cancelBtn);
}

void CardDataSellConfirmUI::start(IUIData* data) {
    DealConfirmUI::start(data);
    const auto& deal = *as<CardDataSellConfirmUIData>(data);
    cardData = deal.cardData;
    cost = deal.cost;
    offerTo(deal.activeData, confirmBtn->onClickAction, cancelBtn->onClickAction);
    present(cardNode, cardData);
    countLabel->text = ObjectConvert::toMPString(cost);
}

// Needs no coin check, as the player pays nothing here. It raises the event and reports success in
// every case; the listener moves the coins and the piece.
bool CardDataSellConfirmUI::strikeDeal() {
    onConfirmAction();
    return true;
}
