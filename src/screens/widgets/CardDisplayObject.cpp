/*
 * Borrows a tile from EducationNode in start and gives it back in stop, passing on its clicks as
 * the piece.
 */
#include "screens/widgets/CardDisplayObject.h"

#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "screens/widgets/CardNode.h"

void CardDisplayObject::start(CardData* piece, Node* parent) {
    cardData = piece;
    node = EducationNode::Instance()->popCardNode(parent);
    node->startByData(piece);
    node->onClickAction.add(this, &CardDisplayObject::BtnOnClickAction);
}

void CardDisplayObject::stop() {
    // Must precede the return, or the next borrower's clicks would arrive here.
    node->onClickAction.removeAll(this);
    node->stopByData();
    EducationNode::Instance()->pushCardNode(node);
    node = nullptr;
}

void CardDisplayObject::BtnOnClickAction(ISelectCardData*) {
    onClickAction(cardData);
}
