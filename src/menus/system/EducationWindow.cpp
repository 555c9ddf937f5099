/*
 * Keeps the system overlay's buttons and the optional play time display. Windows vote on four of
 * the buttons through the setters, and each vote ends in `refreshButtons`, which applies the
 * combined results to the nodes. The setters use vote objects made in `start`, so `start` must run
 * before the first vote.
 */
#include "menus/system/EducationWindow.h"

#include "data/CustomGlobalConfig.h"
#include "engine/core/Numbers.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/DataTimeConvert.h"
#include "menus/dormant/dev/EnableTestUI.h"
#include "menus/system/GuideUI.h"
#include "menus/system/SaveFileUI.h"
#include "menus/system/SettingUI.h"
#include "menus/system/ThanksUI.h"
#include "root/EducationNode.h"
#include "ui/CustomUIDragObject.h"
#include "ui/UIManager.h"

void EducationWindow::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("settingBtn", settingBtn);
    fields("remindTipBtn", remindTipBtn);
    fields("saveBtn", saveBtn);
    fields("thankBtn", thankBtn);
    fields("enableTestBtn", enableTestBtn);
    fields("enableTestBtnCanvasGroup", enableTestBtnCanvasGroup);
    fields("timeLabel", timeLabel);
}

void EducationWindow::start(IUIData* uiData) {
    BaseUI::start(uiData);
    // And starting from true means that one false vote hides the button. Or starting from false
    // means that one true vote shows it.
    showSettingBtnObj = create<MultiplyObjectByBool>(true, UnitCalculate::And);
    showRemindBtnObj = create<MultiplyObjectByBool>(true, UnitCalculate::And);
    showThanksBtnObj = create<MultiplyObjectByBool>(false, UnitCalculate::Or);
    showSaveBtnObj = create<MultiplyObjectByBool>(false, UnitCalculate::Or);
    // Needs all four vote objects, so it comes after the last of them is created.
    refreshButtons();
    enableTestBtn->node->setActive(false);
    timeLabel->node->setActive(CustomGlobalConfig::ShowPlayTime);

    listen(settingBtn->onClick, &EducationWindow::clickSettingBtnAction);
    listen(remindTipBtn->onClickAction, &EducationWindow::RemindTipBtnOnClickAction);
    listen(saveBtn->onClickAction, &EducationWindow::SaveBtnOnClickAction);
    listen(thankBtn->onClickAction, &EducationWindow::ThankBtnOnClickAction);
    listen(enableTestBtn->onClick, &EducationWindow::clickEnableTestBtnAction);
}

void EducationWindow::clickSettingBtnAction() {
    UIManager::Instance()->OpenUI<SettingUI>();
}

void EducationWindow::RemindTipBtnOnClickAction() {
    UIManager::Instance()->OpenUI<GuideUI>();
}

void EducationWindow::SaveBtnOnClickAction() {
    UIManager::Instance()->OpenUI<SaveFileUI>();
}

void EducationWindow::ThankBtnOnClickAction() {
    UIManager::Instance()->OpenUI<ThanksUI>();
}

void EducationWindow::clickEnableTestBtnAction() {
    UIManager::Instance()->OpenUI<EnableTestUI>();
}

void EducationWindow::update(float dt) {
    BaseUI::update(dt);
    if (!CustomGlobalConfig::ShowPlayTime)
        return;
    playTime += dt;
    // Rounds to the nearest second, so 59.6 already reads as 60.
    timeLabel->text = DataTimeConvert::getTimeStringBySecond(roundToInt(playTime));
    // The key works only while the display is enabled. The reset comes after the label is written,
    // so the new count appears with the next update.
    if (mainNode()->getKeyCodeDown(PlayerInputKeyCode::KeyCodeO))
        playTime = 0;
}

void EducationWindow::setShowSettingBtnValue(const std::string& voter, bool show) {
    showSettingBtnObj->set(voter, show);
    refreshButtons();
}

// `GuideUI` votes false here while it is open and true when it stops; the button returns then
// unless another voter still objects.
void EducationWindow::setRemindBtnValue(const std::string& voter, bool show) {
    showRemindBtnObj->set(voter, show);
    refreshButtons();
}

void EducationWindow::setShowThanksBtnValue(const std::string& voter, bool show) {
    showThanksBtnObj->set(voter, show);
    refreshButtons();
}

void EducationWindow::setShowSaveBtnValue(const std::string& voter, bool show) {
    showSaveBtnObj->set(voter, show);
    refreshButtons();
}

// Applies all four results each time, whichever vote changed, so the setters need no logic of
// their own.
void EducationWindow::refreshButtons() {
    settingBtn->node->setActive(showSettingBtnObj->result());
    remindTipBtn->node->setActive(showRemindBtnObj->result());
    thankBtn->node->setActive(showThanksBtnObj->result());
    saveBtn->node->setActive(showSaveBtnObj->result());
}

// Changes the opacity only; the node's active flag, cleared in `start`, is left as it is.
void EducationWindow::showEnableBtn(bool show) {
    enableTestBtnCanvasGroup->alpha = show ? 1 : 0;
}

// Reads the opacity, not the active flag, and counts any value other than zero as shown.
bool EducationWindow::enableTestBtnIsShow() const {
    return enableTestBtnCanvasGroup->alpha != 0;
}
