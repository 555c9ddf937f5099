/*
 * Shows an entry beside a copy that is one level higher and asks for the price fixed by the
 * opener. Agreement only raises onClickConfirmAction with the original entry; in
 * CardDataUpgradeSelectUI that event leads to the upgrade and the payment. The price display
 * follows the hero's coins while the window is open.
 */
#include "screens/pieces/CardUpgradeConfirmUI.h"

#include "engine/scene/Fields.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "root/EducationNode.h"
#include "screens/pieces/PieceWidgets.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

namespace {

// Only the copy is raised, so cancelling has nothing to undo. A relic is rebuilt from its config
// and its cached state; an entry of any other kind comes back as it is.
Ref<ISelectCardData> upgradedCopy(ISelectCardData* entry) {
    if (auto* piece = as<CardData>(entry)) {
        const Ref<CardData> copy = piece->savedCopy();
        copy->shiftLevel(1);
        return copy;
    }
    if (auto* relic = as<RelicData>(entry)) {
        const Ref<RelicData> copy = relic->config->getRelicData(relic->toCache());
        copy->addLevel(1);
        return copy;
    }
    return entry;
}

bool isFullyUpgraded(ISelectCardData* entry) {
    if (const auto* piece = as<CardData>(entry))
        return piece->isMaxLevel();
    const auto* relic = as<RelicData>(entry);
    return relic && relic->isMaxLevel();
}

} // namespace

void CardUpgradeConfirmUI::describe(Fields& fields) {
    DealConfirmUI::describe(fields);
    fields("preNode", preNode);
    fields("nextNode", nextNode);
    fields("confirmBtn", confirmBtn);
    fields("maxLevelBtn", maxLevelBtn);
    fields("cancelBtn", cancelBtn);
}

void CardUpgradeConfirmUI::start(IUIData* data) {
    DealConfirmUI::start(data);
    const auto& deal = *as<CardUpgradeConfirmUIData>(data);
    cardData = deal.cardData;
    cost = deal.cost;
    offerTo(deal.activeData, confirmBtn->onClickAction, cancelBtn->onClickAction);
    present(preNode, cardData);
    present(nextNode, upgradedCopy(cardData));

    const bool atTop = isFullyUpgraded(cardData);
    // The two buttons exclude each other: an entry at its highest level shows maxLevelBtn in place
    // of the price.
    maxLevelBtn->node->setActive(atTop);
    confirmBtn->node->setActive(!atTop);
    listen(activeData->onCoinChangeAction, &CardUpgradeConfirmUI::refreshPrice);
    refreshPrice();
    mainNode()->addAuto(this);
}

void CardUpgradeConfirmUI::stop() {
    mainNode()->removeAuto(this);
    DealConfirmUI::stop();
}

bool CardUpgradeConfirmUI::isPayable() const {
    return activeData->checkCoinEnough(static_cast<float>(cost));
}

void CardUpgradeConfirmUI::refreshPrice() {
    showCoinPrice(confirmBtn, "升级", static_cast<float>(cost), activeData);
}

// False means that no deal was made: the player is told that coins are lacking and the opener
// hears nothing.
bool CardUpgradeConfirmUI::strikeDeal() {
    if (!isPayable()) {
        UIManager::showLackResourceTip(UnitParameterType::Coin);
        return false;
    }
    onClickConfirmAction(cardData);
    return true;
}

void CardUpgradeConfirmUI::tryTriggerAuto() {
    if (isPayable())
        confirm();
    else
        closeUI();
}
