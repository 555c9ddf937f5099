/*
 * Gives callers one-line access to the popups. Tips, tooltips and achievements go through
 * sharedWindow, so repeated messages reach a window that is already open, while showPopupUI opens
 * through the manager with a new data object on each call. askToConfirm and showLackResourceTip
 * translate their keys first and then hand over to the plain versions.
 */
#include "data/LocalizedUtils.h"
#include "data/UnitParameterType.h"
#include "screens/popups/PopupAchievementUI.h"
#include "screens/popups/PopupTipUI.h"
#include "screens/popups/PopupUI.h"
#include "screens/popups/ToolTipWindow.h"
#include "ui/UIManager.h"

namespace {

/// The open window of class T, or a new one. One that is closing would take the message with it.
template <class T>
T* sharedWindow() {
    // OpenUI is reached only when the loop finds no usable window, so the result can be used
    // without searching again.
    UIManager* manager = UIManager::Instance();
    for (BaseUI* window : manager->uiList)
        if (T* found = as<T>(window); found && !found->isClosing())
            return found;
    return manager->OpenUI<T>();
}

} // namespace

void UIManager::showTipUI(const std::string& text) {
    sharedWindow<PopupTipUI>()->addTip(text);
}

void UIManager::showLackResourceTip(UnitParameterType type) {
    // Built once, on the first call. It holds keys and not translated text, so each call looks up
    // the translation anew.
    static const std::map<UnitParameterType, std::string> keys{
        {UnitParameterType::CurrentHealth, "当前生命值不足"},
        {UnitParameterType::MaxHealth, "最大生命值不足"},
        {UnitParameterType::Coin, "金币不足"},
        {UnitParameterType::Talent, "天赋点不足"},
        {UnitParameterType::Food, "粮食不足"},
        {UnitParameterType::Energy, "能量不足"},
        {UnitParameterType::Gift, "礼物不足"},
    };
    // A type without an entry shows nothing.
    if (const auto found = keys.find(type); found != keys.end())
        showTipUI(LocalizedUtils::StringForKey(found->second));
}

void UIManager::showToolTip(const std::string& text) {
    sharedWindow<ToolTipWindow>()->show(text);
}

void UIManager::showToolTip(ISelectCardData* entry, float offsetX, float offsetY) {
    sharedWindow<ToolTipWindow>()->show(entry, {offsetX, offsetY});
}

void UIManager::hideToolTip() {
    // Searches the list itself instead of using sharedWindow, which would open a tooltip just to
    // hide it.
    for (BaseUI* window : Instance()->uiList)
        if (auto* toolTip = as<ToolTipWindow>(window); toolTip && !toolTip->isOver)
            toolTip->hide();
}

PopupUI* UIManager::showPopupUI(const std::string& title, const std::string& desc, const std::string& btn1Desc,
                                Callback<> btn1Action, const std::string& btn2Desc, Callback<> btn2Action) {
    return Instance()->OpenUI<PopupUI>(
        create<PopupUIData>(title, desc, btn1Desc, std::move(btn1Action), btn2Desc, std::move(btn2Action)));
}

PopupUI* UIManager::askToConfirm(const std::string& title, const std::string& question, Callback<> onConfirm) {
    using LocalizedUtils::StringForKey;
    // Only the confirm button gets a callback here; the cancel button gets just its label.
    return showPopupUI(StringForKey(title), StringForKey(question), StringForKey("确认"), std::move(onConfirm),
                       StringForKey("取消"));
}

void UIManager::showAchievement(AchievementData* achievement) {
    sharedWindow<PopupAchievementUI>()->addAchievementData(achievement);
}
