#pragma once

#include "screens/widgets/TipState.h"
#include "ui/CustomUIDragObject.h"

class AbilityUnitCacheData;
class CapabilityData;
class CardGroupData;
class HorizontalLayoutGroup;
class ISelectCardData;
class RankCellNode;
class Template;
class Text;

/// The switch by which the player asks for a build in every run, with a "?" that opens its details.
class CapabilitySelectNode : public CustomUIDragObject {
public:
    Ref<Node> selectObj, unSelectObj;
    Ref<CustomUIDragObject> questionNode;

    void describe(Fields& fields) override;
    void selectAction() { setChosen(true); }    // Dormant.
    void unSelectAction() { setChosen(false); } // Dormant.
    void setChosen(bool chosen);
    void setCantSelectState(bool blocked); // Dormant.
};

/// One talent of the chain: what it does, or tiles of what it unlocks, and its price.
class CapabilityCellNode : public CustomUIComponent {
public:
    using TipState = ::TipState;

    /// The plain description, and the row of tiles. A talent shows one or the other.
    Ref<Node> addHealthObj, cardGroupObj;
    Ref<Text> addHealthDescLabel, cardGroupNameLabel, kindLabel, costLabel, lvLabel;
    Ref<Template> rankCellTemplate;
    Ref<HorizontalLayoutGroup> cardNodeTr;
    Ref<Node> lockObj, unLockObj, ownedObj, mustDealTr, lvObject;
    Ref<CustomUIDragObject> buyBtn;
    Ref<CapabilitySelectNode> capabilitySelectNode;
    Ref<Image> bg;
    Ref<AbilityUnitCacheData> unitData;
    Ref<CapabilityData> capabilityData;
    Refs<RankCellNode> cardNodes;

    void describe(Fields& fields) override;
    void start(AbilityUnitCacheData* hero, CapabilityData* talent);
    void stop();

    void refreshBtnView();
    void refreshSelectCardGroupBtn();
    /// Whether this row's build may be chosen, or is.
    bool showMustDealTr() const;

private:
    /// The build that this talent unlocks, or null.
    CardGroupData* cardGroup() const;
    Refs<ISelectCardData> unlockedEntries() const;
    void showContent();
    void startBuildChoice();
    void refreshCardTr();
    void CapabilityDataOnStateChangeAction();
    void CapabilitySelectNodeOnClickAction();
    void CapabilitySelectNodeOnPointerEnterAction();
    void setTipState(TipState state);
    void setLockBuildTipState(TipState state);
    void BuyBtnOnClickAction();

    TipState tipState = TipState::None;
    TipState lockBuildTipState = TipState::None;
};
