/*
 * Runs the window that joins two pieces for coins. A click on a listed piece fills the left side,
 * the next one fills the right side and builds a preview as the target. The setters only mark the
 * view as stale, and update redraws it at most once per frame, so clicks can arrive while the old
 * view is still up. Confirming repeats on the real pieces what the preview did on a copy, then
 * empties all three sides for the next pair.
 */
#include "screens/dormant/BattleAttachCardUI.h"

#include "engine/core/Numbers.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "pieces/CardData.h"
#include "screens/battle/BattleCounters.h"
#include "screens/pieces/PieceWidgets.h"
#include "screens/widgets/CardDisplayObject.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

namespace {

/// The share of the host's own price that an attachment costs.
constexpr float HostPriceShare = 0.5f;

// Serves both the preview and the real joining, so the two cannot drift apart. The guest itself is
// left alone, as only its copy is set to the unlock level and attached. The half is taken from the
// health read after attaching: a host then at 10 is reduced by 5.
void attachCopy(CardData* host, CardData* guest) {
    const Ref<CardData> copy = guest->copy();
    copy->setBaseLevel(copy->config->unlockLevel);
    host->addAttachCardData(copy);
    host->reduceHealth(host->currentHealth / 2);
}

} // namespace

void BattleAttachSlot::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("cardNode", cardNode);
    fields("addObj", addObj);
}

void BattleAttachSlot::refresh(CardData* piece) {
    // The slot is refreshed over and over while the window is open, so the old piece is let go
    // before the next is shown.
    cardNode->stopByData();
    cardNode->node->setActive(piece != nullptr);
    if (piece)
        cardNode->startByData(piece, {.showPreviewDataByClick = true});
}

void BattleAttachCardUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("leftSlot", leftSlot);
    fields("rightSlot", rightSlot);
    fields("targetSlot", targetSlot);
    fields("listTr", listTr);
    fields("summaryObj", summaryObj);
    fields("coinNode", coinNode);
    fields("confirmBtn", confirmBtn);
    fields("cancelBtn", cancelBtn);
    fields("closeBtn", closeBtn);
}

void BattleAttachCardUI::start(IUIData* data) {
    BaseUI::start(data);
    activeData = as<BattleAttachCardUIData>(data)->activeData;
    listen(closeBtn->onClick, &BaseUI::closeUI);
    listen(cancelBtn->onClickAction, &BattleAttachCardUI::cancelAction);
    listen(confirmBtn->onClickAction, &BattleAttachCardUI::clickConfirmBtnAction);
    coinNode->start(activeData);
    // Has the first update draw the view.
    needRefreshView = true;
}

void BattleAttachCardUI::update(float dt) {
    BaseUI::update(dt);
    // The flag is cleared before the redraw, so a change made during it is kept for the next
    // frame.
    if (std::exchange(needRefreshView, false))
        refreshView();
}

void BattleAttachCardUI::stop() {
    PieceRows::clear(displayObjectList, this);
    for (BattleAttachSlot* slot : {leftSlot, rightSlot, targetSlot})
        slot->refresh(nullptr);
    coinNode->stop();
    BaseUI::stop();
}

void BattleAttachCardUI::fill(Ref<CardData>& side, CardData* piece) {
    // Uses |= so that an unchanged side does not wipe out a redraw that another side has asked
    // for.
    needRefreshView |= side != piece;
    side = piece;
}

// Half the left piece's price plus the whole of the right one's: 30 and 20 give 0.5 * 30 + 20 =
// 35. An incomplete pair costs 0.
float BattleAttachCardUI::cost() const {
    if (!isPairChosen())
        return 0;
    return HostPriceShare * static_cast<float>(left->cost()) + static_cast<float>(right->cost());
}

// The first choice is open to any piece. The second needs a different config, which also rules out
// the left piece itself, and some health left. Once both sides are filled, nothing can be chosen.
bool BattleAttachCardUI::canBeChosen(const CardData* piece) const {
    if (!left)
        return true;
    return !right && piece->config != left->config && piece->currentHealth > 0;
}

void BattleAttachCardUI::refreshView() {
    leftSlot->setShowAddObj(true);
    rightSlot->setShowAddObj(left != nullptr);
    targetSlot->setShowAddObj(false);
    leftSlot->refresh(left);
    rightSlot->refresh(right);
    targetSlot->refresh(target);

    summaryObj->setActive(isPairChosen());
    confirmBtn->node->setActive(isPairChosen());
    showCoinPrice(confirmBtn, "确认", cost(), activeData);

    // The rows are rebuilt from scratch. With a full pair canBeChosen refuses every piece, so the
    // list stays empty.
    PieceRows::clear(displayObjectList, this);
    for (CardData* piece : activeData->getAllOwnCardData(/*containAttach=*/false))
        if (canBeChosen(piece))
            listen(PieceRows::add(displayObjectList, listTr, piece)->onClickAction,
                   &BattleAttachCardUI::CardNodeOnClickAction);
}

void BattleAttachCardUI::CardNodeOnClickAction(CardData* piece) {
    // The list is a frame behind the choice, so it may still show pieces that are out of the question.
    if (!canBeChosen(piece))
        return;
    if (!left) {
        setLeftCardData(piece);
        return;
    }
    setRightCardData(piece);
    // Works on a copy, so that cancelling leaves the real left piece as it was.
    const Ref<CardData> preview = left->copy();
    attachCopy(preview, right);
    setTargetCardData(preview);
}

void BattleAttachCardUI::cancelAction() {
    setTargetCardData(nullptr);
    setRightCardData(nullptr);
    setLeftCardData(nullptr);
}

void BattleAttachCardUI::clickConfirmBtnAction() {
    // The button is hidden only at the next redraw, so a second click can still arrive after the
    // pair is gone.
    if (!isPairChosen() || isClosing())
        return;
    if (!activeData->checkCoinEnough(cost())) {
        UIManager::showLackResourceTip(UnitParameterType::Coin);
        return;
    }
    // The price is read while both sides are still filled, before the left piece changes.
    // cancelAction must stay last: it empties the sides, and until then the reference in right
    // keeps that piece alive through its removal.
    activeData->costCoin(roundToInt(cost()));
    attachCopy(left, right);
    right->kill();
    activeData->removeCard(right);
    cancelAction();
}
