#pragma once

#include "progression/NpcDataRoot.h"
#include "runs/PieceTrips.h"
#include "screens/pieces/WorkshopUI.h"
#include "ui/IAutoAct.h"

class CardAffixesData;
class CardNode;
class IronSmithCellNode;
class IronSmithMarkCellNode;
class ISelectCardData;
class ParticleSystem;
class ResourceCostBtn;
class Template;

struct CardIronSmithUIData : IUIData {
    CardIronSmithUIData(TripObject_IronSmith* tripObject, NpcDialogData* dialogData)
        : tripObject(tripObject), dialogData(dialogData) {}

    Handle<TripObject_IronSmith> tripObject;
    Ref<NpcDialogData> dialogData;
};

/// Offers one random mark at a time, to be put on any of the hero's pieces for coins. Another mark costs coins too.
class CardIronSmithUI : public PagedWorkshopUI, public IAutoAct {
public:
    static constexpr int PiecesPerPage = 15;

    Ref<ResourceCostBtn> rollBtn, confirmBtn;
    Ref<Node> cardTr;
    Ref<Template> pieceCell, markCell;
    Ref<CardNode> markNode, sourceCardNode, targetCardNode;
    Ref<Text> descLabel, markNameLabel, markDescLabel;
    Ref<ParticleSystem> sparks;

    Handle<TripObject_IronSmith> tripObject;
    Refs<IronSmithCellNode> cardNodeList;
    /// Marks to choose from. There are none while marks are drawn one at a time.
    Refs<IronSmithMarkCellNode> markNodeList;
    /// The pages.
    std::vector<Refs<CardData>> cardDataList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override { closeUI(); }

    static int currentCost(const CardData* piece);
    int rollCost() const;

    /// The re-rolls paid for, halved by each enchantment.
    int rollCount() const { return rolls; }
    void setRollCount(int value);
    CardData* currentSelectCardData() const { return chosenPiece; }
    void setCurrentSelectCardData(CardData* piece);
    CardAffixesData* currentSelectMarkData() const { return drawnMark; }
    void setCurrentSelectMarkData(CardAffixesData* mark);
    /// A copy of the chosen piece that carries the drawn mark; null unless there are both.
    ISelectCardData* targetCardData() const;
    void setTargetCardData(ISelectCardData* entry);

    void refreshCardNodes();
    void rollMarkNode();
    void refreshTargetView();
    void refreshRollBtnView();
    void refreshConfirmBtnView();

protected:
    int pageCount() const override { return countOf(cardDataList); }
    void createNodes() override;
    void clearNodes() override;

private:
    void trySetTargetCardData();
    void clickPiece(ISelectCardData* entry);
    void clickRoll();
    void clickConfirm();
    void enchant();
    /// Runs `goAhead`, once the player has agreed if a new mark would push one off the piece.
    void warnIfFull(CardData* piece, std::function<void()> goAhead);

    int rolls = 0;
    Ref<CardData> chosenPiece;
    Ref<CardAffixesData> drawnMark;
    /// The piece whose oldest mark the player has last agreed to lose.
    Handle<CardData> overwritablePiece;
};
