/*
 * Draws two kinds of selectable tile, each a card node with a frame image that selectAction shows
 * and unselectAction hides. A tile only changes its own frame, so whoever holds several must
 * unselect the old one when another is chosen. One kind hands out its card node's click event
 * directly, while the other turns its own click into an event carrying its entry.
 */
#include "screens/pieces/IronSmithCells.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "screens/widgets/CardNode.h"

void IronSmithCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("selectImg", selectImg);
    fields("cardNode", cardNode);
}

void IronSmithCellNode::start(ISelectCardData* entry) {
    cardData = entry;
    cardNode->startByData(entry);
    // A tile that is started again would otherwise keep the frame from its previous entry.
    unselectAction();
}

void IronSmithCellNode::stop() {
    cardNode->stopByData();
    cardData = nullptr;
}

void IronSmithCellNode::selectAction() {
    selectImg->node->setActive(true);
}

void IronSmithCellNode::unselectAction() {
    selectImg->node->setActive(false);
}

Event<ISelectCardData*>& IronSmithCellNode::onClickAction() {
    return cardNode->onClickAction;
}

void IronSmithMarkCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("selectImg", selectImg);
    fields("cardNode", cardNode);
    fields("descLabel", descLabel);
}

void IronSmithMarkCellNode::start(ISelectCardData* entry) {
    cardData = entry;
    cardNode->startByData(entry);
    unselectAction();
    descLabel->text = entry->selectDesc();
    listen(onClickAction, [this] { onClickActionByNode(cardData); });
}

void IronSmithMarkCellNode::stop() {
    unlistenAll();
    cardNode->stopByData();
}

void IronSmithMarkCellNode::selectAction() {
    selectImg->node->setActive(true);
}

void IronSmithMarkCellNode::unselectAction() {
    selectImg->node->setActive(false);
}
