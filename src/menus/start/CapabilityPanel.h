#pragma once

#include "menus/start/StartBasePanel.h"
#include "ui/IAutoAct.h"

class AbilityUnitGiftNode;
class AbilityUnitTalentNode;
class CapabilityCellNode;
class CapabilityData;
class CapabilitySingleCellNode;
class CommonBtn;
class CustomUIDragObject;
class Template;
class Text;

/// Where talent points are spent: tiles for the talents that are always on offer, and pages of rows for the chain in
/// which each opens the next.
class CapabilityPanel : public StartBasePanel, public IAutoAct {
public:
    static constexpr int rightPageCellNodeCount = 4;

    Ref<Text> talentTitle, cardTitle, pageLabel;
    Ref<AbilityUnitTalentNode> talentNode;
    Ref<AbilityUnitGiftNode> giftNode;
    Ref<Node> listCellParent, singleCellParent;
    Ref<Template> listCellTemplate, singleCellTemplate;
    /// A start screen with tabs has neither way back.
    Ref<CommonBtn> returnBtn;
    Ref<CustomUIDragObject> fullBtn;
    Ref<CommonBtn> leftBtn, rightBtn, adsBtn;
    Refs<CapabilityCellNode> cellNodes;
    Refs<CapabilitySingleCellNode> singleCellNodes;
    Event<> onClickReturnBtnAction;

    void describe(Fields& fields) override;
    void show() override;
    void hide() override;
    void tryTriggerAuto() override;

    /// The first talent that can be bought now, or null.
    CapabilityData* checkCapabilityPanelRedPoint() const;
    /// About the price of the cheapest unfinished tile.
    int getAdsReward() const;

    int currentPage() const { return _currentPage; }
    void setCurrentPage(int page);

private:
    void showTiles();
    void showChain();
    void clearRows();
    void refreshBuildChoices();
    void SingleDataOnCompleteChangeAction();
    void AdsBtnOnClickAction();
    void clickReturnBtnAction();
    void clickLeftBtn();
    void clickRightBtn();

    std::vector<Refs<CapabilityData>> capabilityDatas;
    int _currentPage = -1;
};
