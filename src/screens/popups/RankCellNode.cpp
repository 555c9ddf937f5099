/*
 * Keeps one tile in step with the entry given to its slot and, in hover mode, raises a tooltip for
 * it. start picks the mode, setCardData swaps the entry at any time in between, and stop returns
 * the slot to empty.
 */
#include "screens/popups/RankCellNode.h"

#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"
#include "screens/widgets/CardNode.h"
#include "ui/UIManager.h"

void RankCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("bg", bg);
    fields("cardNode", cardNode);
}

void RankCellNode::start(bool previewByClick) {
    showPreviewDataByClick = previewByClick;
    setCardData(nullptr);
    if (previewByClick)
        return;
    listen(cardNode->onPointerEnterAction, [this] { setTipState(cardData ? TipState::Show : TipState::None); });
    listen(cardNode->onPointerExitAction, [this] { setTipState(TipState::None); });
}

void RankCellNode::stop() {
    unlistenAll();
    setTipState(TipState::None);
    setCardData(nullptr);
}

void RankCellNode::setCardData(ISelectCardData* data) {
    // The tile is stopped before it is started with other data; an empty slot has nothing to stop.
    if (cardData)
        cardNode->stopByData();
    cardData = data;
    bg->color = data ? CardNode::EmptyColor : Color{};
    cardNode->node->setActive(data != nullptr);
    if (data)
        cardNode->startByData(data, {.showPreviewDataByClick = showPreviewDataByClick});
}

void RankCellNode::setTipState(TipState state) {
    constexpr float TipLift = 128;
    // Only a real change passes, so stopping a slot that shows no tip does not hide another
    // slot's.
    if (std::exchange(tip, state) == state)
        return;
    if (state == TipState::Show)
        UIManager::showToolTip(cardData, 0, TipLift);
    else
        UIManager::hideToolTip();
}
