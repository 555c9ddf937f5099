#pragma once

#include "ui/CustomUIComponent.h"

class Animation;
class CardData;
class CardNode;

/// One place on the gambling table. It wins when it has two neighbours or more and all of them show its piece.
class TripBetCellNode : public CustomUIComponent {
public:
    Ref<CardNode> cardNode;
    Ref<Animation> ani;
    /// Column and row, from the top left.
    int posX = 0, posY = 0;

    Ref<CardData> cardData;
    Handle<TripBetCellNode> leftNode, rightNode, upNode, downNode;
    /// Those of the four that exist.
    std::vector<Handle<TripBetCellNode>> roundList;

    void describe(Fields& fields) override;
    void stop();

    void setCardData(CardData* piece);
    /// Finds its neighbours among the table's cells.
    void refreshRound(const Refs<TripBetCellNode>& cellNodes);
    bool checkNeedReward() const;

    /// Turns the tile over, and shows the piece once it is edge-on. Returns the clip's length.
    float playChangeAni(CardData* piece);
    /// Shows at once a piece that is still being turned up.
    void finishChange();
    void playShakeAniByGroup();
};
