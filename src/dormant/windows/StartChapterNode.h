#pragma once

#include "menus/start/StartBasePanel.h"
#include "ui/CustomUIDragObject.h"
#include "ui/IAutoAct.h"

class AbilityUnitGiftNode;
class AbilityUnitTalentNode;
class Button;
class ChapterData;
class CommonBtn;
class EnergyNode;
class Text;

/// The tab on which an endless run is started or continued, beside a diary of the last runs.
class StartChapterNode : public StartBasePanel, public IAutoAct {
public:
    /// They tell that the chapter has neighbours, but do not turn to them.
    Ref<Button> leftBtn, rightBtn;
    Ref<CommonBtn> continueBtn, confirmBtn;
    Ref<Text> nameLabel, energyCostLabel, descLabel;
    Ref<EnergyNode> energyNode;
    Ref<AbilityUnitTalentNode> talentNode;
    Ref<AbilityUnitGiftNode> giftNode;
    /// Shown only while adverts are on.
    Refs<Node> energyObjList;
    Event<ChapterData*> onCurrentChapterChangeAction;

    void describe(Fields& fields) override;
    void show() override;
    void hide() override;
    void tryTriggerAuto() override;
    void refreshView();

    /// Null while no endless chapter is open.
    ChapterData* currentChapterData() const { return _currentChapterData; }
    void offerChapter(ChapterData* chapter);
    /// What a chapter cell asks for. The panel keeps to the chapter that it offers.
    void setCurrentChapterData(ChapterData* /*chapter*/) {}

private:
    void EnergyDataOnChangeCountEvent();

    Ref<ChapterData> _currentChapterData;
};

/// A chapter's dot for a row of chapters: locked or open, and larger for the one that the panel offers.
class ChapterCellNode : public CustomUIDragObject {
public:
    Ref<Node> lockObj, unlockObj;
    Ref<ChapterData> data;
    Handle<StartChapterNode> ui;

    void describe(Fields& fields) override;
    void start(ChapterData* chapter, StartChapterNode* panel);
    void stop() { unlistenAll(); }
    void refreshView();
};
