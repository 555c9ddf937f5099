#pragma once

#include "menus/start/IStartUI.h"
#include "ui/BaseUI.h"

class CapabilityPanel;
class StartBasePanel;
class StartChapterNode;
class StartHeroInfoPanel;
class StartTabBtn;

/// A start screen with three tabs: the run, the collected pieces and the talents. It can stand in for the main menu,
/// `StartUI2`, which is the one that the game opens.
class StartUI : public BaseUI, public IStartUI {
public:
    enum class StartUIState { None = 0, Chapter = 1, HeroInfo = 2, Capability = 3 };

    Ref<StartChapterNode> chapterNode;
    Ref<StartHeroInfoPanel> heroInfoPanel;
    Ref<CapabilityPanel> capabilityPanel;
    Ref<StartTabBtn> capabilityBtn, chapterBtn, otherBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void closeUI() override { BaseUI::closeUI(); }
    bool autoSelectTab() override;

    StartUIState startUIState() const { return _startUIState; }
    void setStartUIState(StartUIState state);
    bool chapterUnlock() const { return true; }
    bool otherUnlock() const;
    void refreshRedPointView();

private:
    struct Tab {
        StartUIState state;
        const char* label;
        StartTabBtn* button;
        StartBasePanel* panel;
    };

    std::vector<Tab> tabs() const;
    void startRedPoints();
    void ChapterDataRootOnLeaveBattleCountChangeAction();

    StartUIState _startUIState = StartUIState::None;
};
