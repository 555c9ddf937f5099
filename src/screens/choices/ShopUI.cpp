/*
 * Holds what the shops share: opening, re-rolling, and lending and returning cells. A subclass
 * calls openShop() and then rollNodes(), which raises the roll count, clears the cells and has
 * stock() fill them. Clicks on a cell pass through OnClickConfirmAction() to the subclass's buy(),
 * and clicks on the roll button pay before they roll.
 */
#include "screens/choices/ShopUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "progression/NpcDataRoot.h"
#include "runs/BattleObject.h"
#include "screens/choices/ChoiceCells.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"

ShopUIData::ShopUIData(BattleObject* controller, NpcDialogData* line) : battleObject(controller), dialogData(line) {}

void ShopUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("rollBtn", rollBtn);
    fields("closeBtn", closeBtn);
    fields("cell", cellTemplate);
}

// Reads uiData, so a subclass calls this after BaseUI::start(), and before rollNodes(), whose
// price display needs the hero found through battleObject.
void ShopUI::openShop(const std::string& stockLine) {
    const auto& visit = *as<ShopUIData>(uiData);
    battleObject = visit.battleObject;
    setStage(battleObject->chapterData);
    speak(visit.dialogData, stockLine);

    closeBtn->countLabel->text = LocalizedUtils::StringForKey("取消");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(rollBtn->btn()->onClick, &ShopUI::clickRollBtn);
    listen(onRollCountChangeAction, &ShopUI::OnRollCountChangeAction);
    // The price's colour depends on the purse too.
    listen(heroActiveData()->onCoinChangeAction, &ShopUI::OnRollCountChangeAction);
}

void ShopUI::stop() {
    clearNodes();
    TripUI::stop();
}

void ShopUI::setRollCount(int value) {
    // Listeners hear only of real changes, and by then the new count is already stored for
    // rollCost().
    if (std::exchange(rolls, value) != value)
        onRollCountChangeAction();
}

void ShopUI::OnRollCountChangeAction() {
    rollBtn->refresh(static_cast<float>(rollCost()), static_cast<float>(heroActiveData()->coinCount()), {}, "coinIcon");
}

void ShopUI::rollNodes() {
    setRollCount(rolls + 1);
    clearNodes();
    stock();
}

void ShopUI::clickRollBtn() {
    // Kept in a local because rollNodes() raises the count, after which rollCost() may give the
    // next price instead of the one paid.
    const int price = rollCost();
    // Closing is tested first, so a late click takes no coins.
    if (isClosing() || !tryPay(price))
        return;
    rollNodes();
    onRollPaid(price);
}

void ShopUI::OnClickConfirmAction(ISelectCardData* data) {
    // A good whose cell has already been cleared is not found and cannot be bought.
    if (VerticalSelectCardNode* cell = ChoiceCells::find(selectCardNodes, data); cell && !isClosing())
        buy(cell);
}

ISelectCardData* ShopUI::pickAffordable() const {
    // Each good is checked against its own currency, so coin and health prices can stand side by
    // side. The result is null if the hero can pay for none.
    const auto canPay = [this](const VerticalSelectCardNode* cell) {
        return heroActiveData()->checkValueEnough(cell->data->costType(), static_cast<float>(cell->data->cost()));
    };
    const auto cell = ListConvert::getRandomOne(filtered(selectCardNodes, canPay));
    return cell ? cell->data.get() : nullptr;
}

void ShopUI::addCell(Node* place, ISelectCardData* good, float discount) {
    auto* cell = CellPool::lend<VerticalSelectCardNode>(cellTemplate, place);
    cell->node->setLocalPosition(Vec3(0));
    cell->startByCardData(heroActiveData(), good, {.discount = discount, .showCost = true});
    listen(cell->onClickConfirmAction, &ShopUI::OnClickConfirmAction);
    ChoiceCells::dealIn(selectCardNodes, cell);
}

void ShopUI::removeNode(VerticalSelectCardNode* cell) {
    // The cell is lent out again later, so the listener and its data must be gone before it
    // returns to the pool.
    unlisten(cell->onClickConfirmAction);
    cell->stopByCardData();
    CellPool::giveBack(cellTemplate, cell);
    removeFirst(selectCardNodes, cell);
}

void ShopUI::clearNodes() {
    // Walks a copy, as removeNode() takes cells out of selectCardNodes during the loop.
    for (VerticalSelectCardNode* cell : snapshot(selectCardNodes))
        removeNode(cell);
}
