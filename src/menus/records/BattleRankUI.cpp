/*
 * Switches one window between two panels. Both are started with the window, and setRankUIState
 * then decides which one is visible.
 */
#include "menus/records/BattleRankUI.h"

#include "data/LocalizedUtils.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "menus/records/AchievementPanel.h"
#include "menus/records/RankPanel.h"
#include "screens/popups/CollectTabCellNode.h"

void BattleRankUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("rankPanel", rankPanel);
    fields("achievementPanel", achievementPanel);
    fields("commonBtn", commonBtn);
    fields("fullBtn", fullBtn);
    fields("rankTabBtn", rankTabBtn);
    fields("achievementTabBtn", achievementTabBtn);
}

void BattleRankUI::start(IUIData* parameters) {
    BaseUI::start(parameters);
    listen(commonBtn->onClick, &BaseUI::closeUI);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    rankTabBtn->refreshDesc(LocalizedUtils::StringForKey("纪录"));
    achievementTabBtn->refreshDesc(LocalizedUtils::StringForKey("成就"));
    listen(rankTabBtn->onClickAction, [this] { setRankUIState(RankUIState::Rank); });
    listen(achievementTabBtn->onClickAction, [this] { setRankUIState(RankUIState::Achievement); });
    rankPanel->start();
    achievementPanel->start();
    // Comes after both panels have started, since it hides both and shows one.
    setRankUIState(RankUIState::Rank);
}

void BattleRankUI::stop() {
    // Hides both panels before they stop and resets the state, so the next start isn't turned away
    // by the check for an unchanged state.
    setRankUIState(RankUIState::None);
    rankPanel->stop();
    achievementPanel->stop();
    BaseUI::stop();
}

void BattleRankUI::setRankUIState(RankUIState state) {
    // Stores the new state and compares the old one in a single step; choosing the current tab
    // again changes nothing.
    if (std::exchange(_rankUIState, state) == state)
        return;
    rankTabBtn->setSelected(state == RankUIState::Rank);
    achievementTabBtn->setSelected(state == RankUIState::Achievement);
    // Hides both whatever was showing, so hide must cope with a panel that is already hidden.
    rankPanel->hide();
    achievementPanel->hide();
    if (state == RankUIState::Rank)
        rankPanel->show();
    else if (state == RankUIState::Achievement)
        achievementPanel->show();
}
