/*
 * Shows windows that need no run: settings, save slots, guides, pop-ups, toasts and loading.
 * Nothing here goes through Staging; the openers work over whatever is on the screen when they are
 * called, and some only wait or click. Where a window depends on a file or a text, the opener
 * supplies it.
 */
#include "data/LocalizedUtils.h"
#include "data/StreamingAccess.h"
#include "dormant/windows/AdsAddEnergyUI.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/io/Files.h"
#include "menus/system/GuideUI.h"
#include "menus/system/LoadingWindow.h"
#include "menus/system/SaveFileUI.h"
#include "menus/system/SettingUI.h"
#include "menus/system/ThanksUI.h"
#include "playtest/Gallery.h"
#include "progression/AchievementData.h"
#include "progression/AchievementDataRoot.h"
#include "root/EducationData.h"
#include "ui/UIManager.h"

namespace {

// The driver stays unnamed because it is not used, but the parameter gives the function the shape
// that the table expects.
template <class Window>
void openPlain(Driver&) {
    UIManager::Instance()->OpenUI<Window>();
}

void showLoading(Driver&) {
    auto* window = UIManager::Instance()->OpenUI<LoadingWindow>();
    // Nothing is being loaded, so the text and the bar, at 40 percent, are set by hand once the
    // window exists.
    window->descLabel->text = LocalizedUtils::StringForKey("登录失败，点击屏幕重新登录。");
    window->barImg->fillAmount = 0.4f;
}

// Six of the seven clicks finish and leave three lines; the seventh finishes the fourth, which
// stays on the screen.
void showGuideOffer(Driver& driver) {
    // Each of the first lines takes one click to finish and one to go on.
    for (int click = 0; click < 7; ++click)
        driver.click("fullBtn");
}

void showTips(Driver&) {
    // Both tips are raised without a pause, so they are on the screen together.
    UIManager::showLackResourceTip(UnitParameterType::Coin);
    UIManager::showLackResourceTip(UnitParameterType::MaxHealth);
}

void showToasts(Driver& driver) {
    const auto& achievements = EducationData::Instance()->achievementDataRoot()->dataList;
    // Shows the toasts directly, without earning anything. The list must not be empty, and with a
    // single achievement both toasts would be the same.
    UIManager::showAchievement(achievements.front());
    UIManager::showAchievement(achievements.back());
    driver.wait(1);
}

void showLanguages(Driver& driver) {
    openPlain<SettingUI>(driver);
    // Lets the settings window settle before its language button is clicked.
    driver.wait(0.2f);
    driver.click("langDropDownBtn");
}

void showSlots(Driver& driver) {
    // The save is written before the window opens, so that there is a slot to list. An error is
    // thrown, because the selection below relies on this very file name.
    if (const auto error = Files::write(StreamingAccess::getFullPathByFileName("Player7"), R"({"lastSaveTime":"1"})"))
        throw std::system_error(error);
    openPlain<SaveFileUI>(driver);
    UIManager::Instance()->GetUI<SaveFileUI>()->selectFileAction("Player7");
}

} // namespace

GalleryEntries systemGallery() {
    return {
        {"LoadingWindow", showLoading},
        {"EducationWindow", [](Driver& driver) { driver.wait(3); }},
        {"NpcGuideUI", showGuideOffer},
        {"GuideUI", openPlain<GuideUI>},
        {"GuideUI-last",
         [](Driver& driver) {
             openPlain<GuideUI>(driver);
             driver.click("rightPageBtn");
         }},
        {"PopupUI",
         [](Driver&) {
             UIManager::askToConfirm("提示", "当前存在正在进行的冒险进度，重新开始会清空冒险进度，是否继续？", {});
         }},
        {"PopupTipUI", showTips},
        {"PopupAchievementUI", showToasts},
        {"SettingUI", openPlain<SettingUI>},
        {"DropDownWindow", showLanguages},
        {"SaveFileUI", showSlots},
        {"ThanksUI", openPlain<ThanksUI>},
        {"AdsAddEnergyUI", openPlain<AdsAddEnergyUI>},
    };
}
