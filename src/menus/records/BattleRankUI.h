#pragma once

#include "ui/BaseUI.h"

class AchievementPanel;
class Button;
class CollectTabCellNode;
class RankPanel;

/// The hunter's history, with a tab for past runs and one for achievements.
class BattleRankUI : public BaseUI {
public:
    enum class RankUIState { None = 0, Rank = 1, Achievement = 2 };

    Ref<RankPanel> rankPanel;
    Ref<AchievementPanel> achievementPanel;
    /// Both close the window.
    Ref<Button> commonBtn, fullBtn;
    Ref<CollectTabCellNode> rankTabBtn, achievementTabBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

    RankUIState rankUIState() const { return _rankUIState; }
    void setRankUIState(RankUIState state);

private:
    RankUIState _rankUIState = RankUIState::None;
};
