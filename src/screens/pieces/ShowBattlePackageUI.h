#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

#include <vector>

class Animator;
class BagPageCellNode;
class Button;
class CardData;
class CardNode;
class ChapterData;
class CollectTabCellNode;
class CommonBtn;
class CustomUIDragObject;
class ISelectCardData;
class PackageGridNode;
class Template;
class Text;

struct ShowBattlePackageUIData : IUIData {
    explicit ShowBattlePackageUIData(ChapterData* chapterData);

    Ref<ChapterData> chapterData;
};

/// The bag of a run: the hero's pieces and relics in pages. Out of a fight, pieces can be thrown away
/// for coins, one by one or a page at once, and relics can be forbidden. Auto-play uses it to get rid
/// of its weakest pieces.
class ShowBattlePackageUI : public BaseUI, public IAutoAct {
public:
    enum class DragState { None = 0, Stay = 1, Drag = 2, Eat = 3 };
    enum class CellNodeType { None = 0, Card = 1, Relic = 2 };

    /// What a thrown-away piece pays for each of its levels.
    static constexpr int CoinsPerLevel = 5;

    Ref<Text> titleLabel, remindDeleteLabel;
    Ref<CommonBtn> closeBtn, leftPageBtn, rightPageBtn;
    Ref<Button> fullBtn;
    /// Their number is the page size.
    Refs<PackageGridNode> gridNodes;
    Ref<Template> pageCellNode;
    Ref<Node> pageTr, remindObj, rubbishMouth;
    Ref<CollectTabCellNode> cardTabNode, relicTabNode;
    Ref<CustomUIDragObject> rubbish;
    Ref<Animator> rubbishAni;
    Ref<CardNode> dragCardNode;

    Ref<ChapterData> chapterData;
    Handle<PackageGridNode> dragGridNode;
    Refs<BagPageCellNode> pageNodes;
    /// The pages.
    std::vector<Refs<ISelectCardData>> cardDataList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    DragState dragState() const { return drag; }
    void setDragState(DragState value);
    CellNodeType cellNodeType() const { return tab; }
    void setCellNodeType(CellNodeType value);
    int currentPage() const { return page; }
    void setCurrentPage(int value);

    void refreshCardDatas();
    void NodeOnClickDeleteAction(PackageGridNode* cell);
    void RubbishOnClickAction();

private:
    void enterCardTab();
    void leaveCardTab();
    Refs<ISelectCardData> sortedEntries() const;
    int lastPage() const;
    void refreshPages();
    void refreshNodes();
    void clearCardDatass();
    void RubbishOnPointerEnterAction();
    void RubbishOnPointerExitAction();
    void payFor(const CardData& piece, Vec3 from);
    void sweepOnePage();
    void CardTabNodeOnClickAction();
    void RelicTabNodeOnClickAction();
    void onClickLeftPageBtnAction();
    void onClickRightPageBtnAction();
    void clearPageNodes();

    DragState drag = DragState::None;
    CellNodeType tab = CellNodeType::None;
    int page = 0;
    /// The direction in which auto-play sweeps the pages.
    bool isAiRight = true;
};
