#pragma once

#include "ui/BaseUI.h"
#include "ui/CustomUIDragObject.h"
#include "units/AbilityUnitActiveData.h"

class BattleCoinNode;
class Button;
class CardDisplayObject;
class CardNode;
class CommonBtn;
class ResourceCostBtn;

struct BattleAttachCardUIData : IUIData {
    explicit BattleAttachCardUIData(AbilityUnitActiveData* activeData) : activeData(activeData) {}

    Ref<AbilityUnitActiveData> activeData;
};

/// A place for one piece, with a marker that shows while it waits for one.
class BattleAttachSlot : public CustomUIDragObject {
public:
    Ref<CardNode> cardNode;
    Ref<Node> addObj;

    void describe(Fields& fields) override;
    /// Null empties the slot.
    void refresh(CardData* piece);
    void setShowAddObj(bool shown) { addObj->setActive(shown); }
};

/// Joins two of the run's pieces for coins: the left one takes in the right one, at its lowest level, and loses
/// half its health. The window stays open for more.
class BattleAttachCardUI : public BaseUI {
public:
    Ref<BattleAttachSlot> leftSlot, rightSlot, targetSlot;
    Ref<Node> listTr;
    /// Takes the place of the list once both pieces are chosen.
    Ref<Node> summaryObj;
    Ref<BattleCoinNode> coinNode;
    Ref<ResourceCostBtn> confirmBtn;
    Ref<CommonBtn> cancelBtn;
    Ref<Button> closeBtn;

    Ref<AbilityUnitActiveData> activeData;
    Refs<CardDisplayObject> displayObjectList;
    bool needRefreshView = false;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void update(float dt) override;
    void stop() override;

    CardData* leftCardData() const { return left; }
    CardData* rightCardData() const { return right; }
    /// A preview of the joined piece.
    CardData* targetCardData() const { return target; }
    void setLeftCardData(CardData* piece) { fill(left, piece); }
    void setRightCardData(CardData* piece) { fill(right, piece); }
    void setTargetCardData(CardData* piece) { fill(target, piece); }
    float cost() const;

    void refreshView();
    void CardNodeOnClickAction(CardData* piece);
    void clickConfirmBtnAction();
    void cancelAction();

private:
    void fill(Ref<CardData>& side, CardData* piece);
    bool isPairChosen() const { return left && right; }
    bool canBeChosen(const CardData* piece) const;

    Ref<CardData> left, right, target;
};
