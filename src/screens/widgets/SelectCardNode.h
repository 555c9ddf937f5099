#pragma once

#include "data/ISelectCardData.h"
#include "screens/widgets/TipState.h"
#include "ui/CustomUIDragObject.h"

#include <string>
#include <vector>

class AbilityUnitActiveData;
class CardNode;
class CardUnit;
class CommonBtn;
class ResourceCostNode;
class Text;

/// How a cell shows its entry. The defaults give a cell without a price.
struct SelectCardOptions {
    /// A `maxDescLabelHeight` for cards that show an owned piece, whose marks can make its text any length.
    static constexpr int Paged = 1500;

    /// -1 and None take the entry's own.
    int cost = -1;
    UnitParameterType costType = UnitParameterType::None;
    /// The board piece whose live numbers are shown.
    CardUnit* cardUnit = nullptr;
    /// The fraction taken off the price.
    float discount = 0;
    bool showCost = false;
    /// Anything but -1 splits a long description into pages.
    int maxDescLabelHeight = -1;
};

/// The cell through which the player reads and picks one entry: its tile, name, description and price.
class SelectCardNode : public CustomUIDragObject {
public:
    Ref<CardNode> cardNode;
    Ref<Text> nameLabel, descLabel, otherDescLabel;
    Ref<ResourceCostNode> coinNode;
    /// The page controls, which a template may lack.
    Ref<Node> descPageTr;
    Ref<CommonBtn> leftDescPageBtn, rightDescPageBtn;
    Ref<Text> descPageLabel;

    /// The shown entry; null while the cell is stopped.
    Ref<ISelectCardData> data;
    /// The fraction taken off the price.
    float discount = 0;

    Event<ISelectCardData*> onClickConfirmAction, onPointerEnterActionByData, onPointerExitActionByData;

    void describe(Fields& fields) override;

    virtual void startByCardData(AbilityUnitActiveData* activeData, ISelectCardData* data,
                                 const SelectCardOptions& options = {});
    virtual void stopByCardData();
    virtual bool showPreviewDataByClick() const { return false; }

    CardNode* getCardNode() const;
    int currentDescPage() const { return descPage; }
    void setCurrentDescPage(int page);

    void refreshView();
    void refreshPageBtnView();
    void clickLeftPageBtnAction();
    void clickRightPageBtnAction();

    void OnPointerEnter(PointerData& pointer) override;
    void OnPointerExit(PointerData& pointer) override;
    void OnPointerClick(PointerData& pointer) override;

protected:
    Handle<CardUnit> cardUnit;
    Handle<AbilityUnitActiveData> activeData;

private:
    bool hasPages() const;
    void listenForNewDescription();

    int maxDescLabelHeight = -1;
    int descPage = 0;
    std::vector<std::string> descList;
};

/// The upright card of most choices and shops. It marks a piece of which the player already owns
/// some at the same level, since three of those merge.
class VerticalSelectCardNode : public SelectCardNode {
public:
    using TipState = ::TipState;

    Ref<CustomUIDragObject> remindTipNode;

    void describe(Fields& fields) override;

    void startByCardData(AbilityUnitActiveData* activeData, ISelectCardData* data,
                         const SelectCardOptions& options = {}) override;
    void stopByCardData() override;

    int getSameCardCount() const;
    void checkRemindTipNode();
    TipState tipState() const { return tip; }
    void setTipState(TipState state);

private:
    void RemindTipNodeOnPointerEnterAction();
    void RemindTipNodeOnPointerExitAction();

    TipState tip = TipState::None;
};

/// A wide row: the tile on the left, the texts on the right.
/// Dormant: the shipped game never makes one.
class HorizontalSelectCardNode : public SelectCardNode {};

/// A small cell whose tile opens the preview when clicked.
class SimpleSelectCardNode : public SelectCardNode {
public:
    bool showPreviewDataByClick() const override { return true; }
};
