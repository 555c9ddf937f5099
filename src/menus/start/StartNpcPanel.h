#pragma once

#include "ui/CustomUIDragObject.h"

class AbilityUnitGiftNode;
class Button;
class CardNode;
class CommonBtn;
class NpcData;
class NpcDialogGroupData;
class StartNpcPanel;
class Template;
class Text;

class StartNpcHeartCellNode : public CustomUIComponent {
public:
    Ref<Node> fillObj, emptyObj;

    void describe(Fields& fields) override;
    void setShowHeart(bool full);
};

/// A character's portrait, name and hearts, with the gift button or, once the hearts are full, the perk.
class StartNpcHeadPanel : public CustomUIComponent {
public:
    Ref<Image> headIcon;
    Refs<StartNpcHeartCellNode> heartCellNodes;
    Ref<Text> nameLabel, giftCostLabel;
    /// How to meet the character, what gifts are for, or what the perk does.
    Ref<Text> hintLabel;
    Ref<CardNode> cardNode;
    Ref<Node> giftNode;
    /// Lies over the blacked-out portrait of someone not met yet.
    Ref<Node> strangerObj;
    Ref<CustomUIDragObject> sendBtn;
    Ref<NpcData> npcData;

    void describe(Fields& fields) override;
    /// Null shows nobody.
    void setNpcData(NpcData* npc);

private:
    void HeroCacheDataOnGiftChangeAction();
    void NpcDataOnRelationShipChangeAction();
    void NpcDataOnStateChangeAction();
    std::string hint() const;
    void SendBtnOnClickAction();
};

class StartNpcTabCellNode : public CustomUIDragObject {
public:
    Refs<Text> nameLabel;
    Ref<Node> selectObj, unselectObj, unlockObj, lockObj;
    Ref<NpcData> npcData;
    Event<NpcData*> onClickTabNodeAction;

    void describe(Fields& fields) override;
    void start(StartNpcPanel* panel, NpcData* npc);
    void stop() { unlistenAll(); }

private:
    void NpcDataOnStateChangeAction();
    void NpcPanelOnCurrentNpcDataChangeAction();

    Handle<StartNpcPanel> npcPanel;
};

/// The characters: gifts for them, and their stories, in which what has not been heard yet is masked.
class StartNpcPanel : public CustomUIComponent {
public:
    Ref<StartNpcHeadPanel> headPanel;
    /// The codex has its own way back, and leaves these two out.
    Ref<CommonBtn> returnBtn;
    Ref<Button> fullBtn;
    Ref<AbilityUnitGiftNode> giftNode;
    Ref<Node> npcTabTr;
    Ref<Template> npcTabCellNode;
    Ref<Text> dialogLabel, pageLabel;
    Ref<CustomUIDragObject> leftBtn, rightBtn;
    Ref<Image> storyImg, lockStoryBg;
    Refs<StartNpcTabCellNode> tabCellNodes;
    Event<> onCurrentNpcDataChangeAction, onClickReturnBtnAction;

    void describe(Fields& fields) override;
    void init();
    void show();
    void hide();

    NpcData* currentNpcData() const { return _currentNpcData; }
    void setCurrentNpcData(NpcData* npc);
    NpcDialogGroupData* currentDialogGroupData() const { return _currentDialogGroupData; }
    void setCurrentDialogGroupData(NpcDialogGroupData* page);

private:
    void refreshStoryPage();
    void clickReturnBtnAction();
    void clickLeftPageAction();
    void clickRightPageAction();

    Ref<NpcData> _currentNpcData;
    Ref<NpcDialogGroupData> _currentDialogGroupData;
};
