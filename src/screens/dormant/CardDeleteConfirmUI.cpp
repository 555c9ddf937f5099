/*
 * Shows the piece to be deleted with its price on the confirm button, and passes both button
 * events to the shared deal dialog.
 */
#include "screens/dormant/CardDeleteConfirmUI.h"

#include "engine/scene/Fields.h"
#include "screens/pieces/PieceWidgets.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

void CardDeleteConfirmUI::describe(Fields& fields) {
    DealConfirmUI::describe(fields);
    fields("cardNode", cardNode);
    fields("confirmBtn", confirmBtn);
    fields("cancelBtn", cancelBtn);
}

void CardDeleteConfirmUI::start(IUIData* data) {
    DealConfirmUI::start(data);
    const auto& deal = *as<CardDeleteConfirmUIData>(data);
    cardData = deal.cardData;
    cost = deal.cost;
    offerTo(deal.activeData, confirmBtn->onClickAction, cancelBtn->onClickAction);
    present(cardNode, cardData);
    showCoinPrice(confirmBtn, "删除", static_cast<float>(cost), activeData);
}

// Checks the coins at the moment of the deal. With too few it returns false and raises no event,
// so the opener neither charges nor deletes.
bool CardDeleteConfirmUI::strikeDeal() {
    if (!activeData->checkCoinEnough(static_cast<float>(cost)))
        return false;
    onClickConfirmAction(cardData);
    return true;
}
