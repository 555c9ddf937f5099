/*
 * Runs a start screen with three tabs, of which at most one has its panel shown. tabs() ties each
 * state to its button and panel; start() prepares them from that table and setStartUIState()
 * switches by it. The count of left battles refreshes the locks, while changes to talents and
 * pieces refresh the red points.
 */
#include "dormant/windows/StartUI.h"

#include "data/LocalizedUtils.h"
#include "dormant/windows/StartChapterNode.h"
#include "dormant/windows/StartHeroInfoPanel.h"
#include "dormant/windows/StartTabBtn.h"
#include "engine/scene/Fields.h"
#include "menus/start/CapabilityPanel.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"

void StartUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("chapterNode", chapterNode);
    fields("heroInfoPanel", heroInfoPanel);
    fields("capabilityPanel", capabilityPanel);
    fields("capabilityBtn", capabilityBtn);
    fields("chapterBtn", chapterBtn);
    fields("otherBtn", otherBtn);
}

// None has no entry here, so switching to it shows no panel. The labels are keys for
// LocalizedUtils.
std::vector<StartUI::Tab> StartUI::tabs() const {
    return {{StartUIState::Chapter, "冒险", chapterBtn, chapterNode},
            {StartUIState::HeroInfo, "棋子", otherBtn, heroInfoPanel},
            {StartUIState::Capability, "天赋", capabilityBtn, capabilityPanel}};
}

void StartUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    for (const Tab& tab : tabs()) {
        tab.panel->init(this);
        tab.button->unSelect();
        tab.button->setRedPoint(false);
        tab.button->refreshDesc(LocalizedUtils::StringForKey(tab.label));
        // The state is captured by value, since the table that tab refers to is gone after the
        // loop.
        listen(tab.button->onClickAction, [this, state = tab.state] { setStartUIState(state); });
    }
    listen(mainData()->chapterDataRoot()->onLeaveBattleCountChangeAction,
           &StartUI::ChapterDataRootOnLeaveBattleCountChangeAction);
    ChapterDataRootOnLeaveBattleCountChangeAction();
    startRedPoints();
    setStartUIState(StartUIState::Chapter);
}

// Hides the open panel and also resets the state. If it stayed at Chapter, the next start() would
// hit the early return in setStartUIState() and show nothing.
void StartUI::stop() {
    setStartUIState(StartUIState::None);
    BaseUI::stop();
}

bool StartUI::otherUnlock() const {
    return mainData()->chapterDataRoot()->enterBattleCount > 0;
}

void StartUI::ChapterDataRootOnLeaveBattleCountChangeAction() {
    capabilityBtn->setLockState(!mainData()->chapterDataRoot()->talentPanelUnlock());
    chapterBtn->setLockState(!chapterUnlock());
    otherBtn->setLockState(!otherUnlock());
}

// Listens to what the two checks depend on, such as whether a piece is in use and its level. The
// handler recomputes both points, whichever item changed.
void StartUI::startRedPoints() {
    for (CapabilityData* talent : mainData()->capabilityDataRoot()->dataList) {
        listen(talent->onCompleteChangeAction, &StartUI::refreshRedPointView);
        listen(talent->onStateChangeAction, &StartUI::refreshRedPointView);
    }
    for (CardCacheData* piece : mainData()->heroCacheData()->cardDataList) {
        listen(piece->onUseStateChangeAction, &StartUI::refreshRedPointView);
        listen(piece->onLevelChangeAction, &StartUI::refreshRedPointView);
    }
    listen(mainData()->heroCacheData()->onTalentChangeAction, &StartUI::refreshRedPointView);
    refreshRedPointView();
}

void StartUI::refreshRedPointView() {
    capabilityBtn->setRedPoint(capabilityPanel->checkCapabilityPanelRedPoint() != nullptr);
    otherBtn->setRedPoint(heroInfoPanel->checkHeroInfoPanelRedPoint() != nullptr);
}

void StartUI::setStartUIState(StartUIState state) {
    if (state == _startUIState)
        return;
    for (const Tab& tab : tabs())
        if (tab.state == _startUIState) {
            tab.button->unSelect();
            tab.panel->hide();
        }
    // Changed between the loops, so the old panel hides under the old state and the new one
    // already sees its own in show().
    _startUIState = state;
    for (const Tab& tab : tabs())
        if (tab.state == state) {
            tab.button->select();
            tab.panel->show();
        }
}

bool StartUI::autoSelectTab() {
    const auto wanted = heroInfoPanel->checkHeroInfoPanelRedPoint() ? StartUIState::HeroInfo : StartUIState::Chapter;
    // Must be taken before the switch, which makes both states equal. With Chapter open and a
    // piece to equip, the first call moves to HeroInfo and returns true; the next returns false,
    // and the panel goes on to act.
    const bool elsewhere = _startUIState != wanted;
    setStartUIState(wanted);
    return elsewhere;
}
