#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"

class CardData;
class CardNode;
class ISelectCardData;
class Node;

/// One piece in a window's list: borrows a tile for it and reports clicks with the piece.
class CardDisplayObject : public Object {
public:
    Ref<CardData> cardData;
    Ref<CardNode> node;
    Event<CardData*> onClickAction;

    void start(CardData* cardData, Node* parent);
    void stop();
    void BtnOnClickAction(ISelectCardData* data);
};
