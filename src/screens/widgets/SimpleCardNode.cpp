/*
 * Sends both ways of refreshing a tile to the same simple drawing, ignoring the board unit.
 */
#include "screens/widgets/SimpleCardNode.h"

#include "pieces/CardData.h"

void SimpleCardNode::describe(Fields& fields) {
    describePicture(fields);
}

void SimpleCardNode::refreshViewByData(CardData* data, CardUnit*) {
    refreshBaseViewBySimple(data);
}

void SimpleCardNode::refreshBaseView(ISelectCardData* data) {
    refreshBaseViewBySimple(data);
}
