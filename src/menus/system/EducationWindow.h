#pragma once

#include "foundation/MultiplyObject.h"
#include "ui/BaseUI.h"

#include <string>

class Button;
class CustomUIDragObject;
class Text;

/// The system overlay: the corner buttons that are there in the menus and in runs alike. Windows vote,
/// under their own class name, on which of them show. Reach it as `GameCtrl::instance->educationWindow`.
class EducationWindow : public BaseUI {
public:
    Ref<Button> settingBtn, enableTestBtn;
    Ref<CustomUIDragObject> remindTipBtn, saveBtn, thankBtn;
    Ref<CanvasGroup> enableTestBtnCanvasGroup;
    Ref<Text> timeLabel;
    float playTime = 0;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::System; }
    void start(IUIData* uiData) override;
    void update(float dt) override;

    /// These two buttons show unless a window votes against them.
    void setShowSettingBtnValue(const std::string& voter, bool show);
    void setRemindBtnValue(const std::string& voter, bool show);
    /// These two show only while a window votes for them.
    void setShowThanksBtnValue(const std::string& voter, bool show);
    void setShowSaveBtnValue(const std::string& voter, bool show);

    void showEnableBtn(bool show);    // Dormant.
    bool enableTestBtnIsShow() const; // Dormant.

private:
    void refreshButtons();
    void clickSettingBtnAction();
    void RemindTipBtnOnClickAction();
    void SaveBtnOnClickAction();
    void ThankBtnOnClickAction();
    /// Dormant: its button is never shown.
    void clickEnableTestBtnAction();

    Ref<MultiplyObjectByBool> showSettingBtnObj, showRemindBtnObj, showThanksBtnObj, showSaveBtnObj;
};
