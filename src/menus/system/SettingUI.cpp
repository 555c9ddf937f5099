/*
 * Shows the game's settings and passes each change to the service that holds it: audio, display,
 * language or the main node. Opening the window fills the controls from those services before
 * listening to them, so that filling them does not count as a choice. Display changes need time to
 * take effect, so they block the panel for a moment and then read the real state back. A change of
 * language or a return to the menu goes through the loading scene after a confirmation.
 */
#include "menus/system/SettingUI.h"

#include "battle/TripObject_Battle.h"
#include "data/CustomGlobalConfig.h"
#include "data/LocalizationHandler.h"
#include "data/LocalizedUtils.h"
#include "data/SystemData.h"
#include "engine/core/Numbers.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/platform/Application.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "foundation/NodeAction.h"
#include "foundation/ObjectConvert.h"
#include "menus/system/DropDownWindow.h"
#include "menus/system/EducationWindow.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "screens/widgets/LineBtn.h"
#include "ui/AudioManager.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

namespace {

// A tenth of the slider's range, so a press moves the shown value by 10.
constexpr float VolumeStep = 0.1f;
constexpr float soundRate = 100;
/// The time a display is given to take a new mode.
constexpr float ScreenChangeSeconds = 1;

SystemData* displaySettings() {
    return GameCtrl::instance->systemData;
}

std::string resolutionText(const Resolution& resolution) {
    return fmt::format("{}x{}", resolution.width, resolution.height);
}

const std::string& currentLanguageName() {
    return LocalizationHandler::LanguageDesc.at(LocalizationHandler::currentLang());
}

// Returns a reference, so the field's node must have that child with a `Text` on it.
Text& valueLabelOf(const CustomUIDragObject& field) {
    return *field.node->find("Label")->getComponent<Text>();
}

} // namespace

void VolumeRow::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("scrollbar", scrollbar);
    fields("valueLabel", valueLabel);
    fields("dragObj", dragObj);
    fields("dragPanel", dragPanel);
    fields("addBtn", addBtn);
    fields("reduceBtn", reduceBtn);
}

// The value is shown before the slider is listened to, so opening the row does not report a
// choice. The step buttons read the slider at the time of the click and so carry on from wherever
// it was dragged.
void VolumeRow::start(float volume) {
    show(volume);
    dragPanel->setActive(false);
    listen(scrollbar->onValueChanged, &VolumeRow::choose);
    listen(addBtn->onClickAction, [this] { choose(scrollbar->value() + VolumeStep); });
    listen(reduceBtn->onClickAction, [this] { choose(scrollbar->value() - VolumeStep); });
    listen(dragObj->onPointerEnterAction, [this] { dragPanel->setActive(true); });
    listen(dragObj->onPointerExitAction, [this] { dragPanel->setActive(false); });
}

// Dragging and both step buttons end here. The event carries the value read back from the slider,
// not the one asked for: a step up from 0.95 asks for 1.05, and listeners hear what the slider
// actually holds.
void VolumeRow::choose(float volume) {
    show(volume);
    onValueChangeAction(scrollbar->value());
}

// Sets the slider without notifying, because this also runs inside the slider's own change event
// and would otherwise call `choose` again. The label is rounded, not cut off: 0.456 shows as 46.
void VolumeRow::show(float volume) {
    scrollbar->setValueWithoutNotify(volume);
    valueLabel->text = ObjectConvert::toMPString(roundToInt(scrollbar->value() * soundRate));
}

void SettingUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("closeBtn", closeBtn);
    fields("bgmRow", bgmRow);
    fields("sfxRow", sfxRow);
    fields("isMultToggle", isMultToggle);
    fields("fullScreenToggle", fullScreenToggle);
    fields("isAutoToggle", isAutoToggle);
    fields("isColorWeaknessToggle", isColorWeaknessToggle);
    fields("langDropDownBtn", langDropDownBtn);
    fields("resolutionDropDownBtn", resolutionDropDownBtn);
    fields("resolutionObj", resolutionObj);
    fields("lineBtn", lineBtn);
    fields("returnMenuBtn", returnMenuBtn);
    fields("qqBtn", qqBtn);
    fields("discordBtn", discordBtn);
    fields("isAutoDragObj", isAutoDragObj);
}

void SettingUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    GameCtrl::instance->educationWindow->setShowSettingBtnValue(className(), false);
    // Being registered here, with a `tryTriggerAuto()` that does nothing, is what holds auto-play
    // back. `stop()` has to remove the window again.
    mainNode()->addAuto(this);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    startSound();
    startPlay();
    startLanguage();
    startScreen();
    startLinks();
}

// Compares the size on each update but redraws on a difference alone. The redraw stores the new
// size, so one change leads to one redraw.
void SettingUI::OnUpdate(float /*dt*/) {
    // The player may resize the window by its edge, which no setting announces.
    if (displaySettings()->resolution() != shownResolution)
        resetResolutionView();
}

void SettingUI::stop() {
    mainNode()->removeAuto(this);
    GameCtrl::instance->educationWindow->setShowSettingBtnValue(className(), true);
    BaseUI::stop();
}

// The rows and the toggle take their present values first and get their listeners afterwards, so
// opening the window writes nothing back to the audio manager.
void SettingUI::startSound() {
    AudioManager* audio = AudioManager::Instance();
    bgmRow->start(audio->MusicValue());
    sfxRow->start(audio->SoundValue());
    isMultToggle->setIsOn(audio->isMult());
    listen(bgmRow->onValueChangeAction, &SettingUI::bgmValueChangeAction);
    listen(sfxRow->onValueChangeAction, &SettingUI::sfxValueChangeAction);
    listen(isMultToggle->onValueChanged, &SettingUI::multToggleChangeAction);
}

void SettingUI::bgmValueChangeAction(float volume) {
    AudioManager::Instance()->setMusicValue(volume);
}

void SettingUI::sfxValueChangeAction(float volume) {
    AudioManager::Instance()->setSoundValue(volume);
}

void SettingUI::multToggleChangeAction(bool muted) {
    AudioManager::Instance()->setIsMult(muted);
}

void SettingUI::startPlay() {
    isColorWeaknessToggle->setIsOn(displaySettings()->isColorWeakness());
    listen(isColorWeaknessToggle->onValueChanged, &SettingUI::colorWeaknessChangeAction);
    // The auto-play state lives on the main node, not in the system data that holds the other
    // switch here.
    isAutoToggle->setIsOn(mainNode()->isAuto);
    listen(isAutoToggle->onValueChanged, &SettingUI::isAutoValueChangeAction);

    listen(isAutoDragObj->onPointerEnterAction, [] {
        UIManager::showToolTip(LocalizedUtils::StringForKey("摸鱼模式开启后，将自动进行战斗，选择棋子等行为。"));
    });
    listen(isAutoDragObj->onPointerExitAction, &UIManager::hideToolTip);
    isAutoDragObj->node->setActive(false);
}

void SettingUI::colorWeaknessChangeAction(bool on) {
    displaySettings()->setIsColorWeakness(on);
}

void SettingUI::isAutoValueChangeAction(bool on) {
    mainNode()->setAuto(on);
}

// The way back to the menu is offered only while a battle trip exists, and a link button is hidden
// when its address is not configured.
void SettingUI::startLinks() {
    returnMenuBtn->node->setActive(TripObject_Battle::Instance() != nullptr);
    listen(returnMenuBtn->onClickAction, &SettingUI::clickReturnMenuBtnAction);
    lineBtn->node->setActive(!CustomGlobalConfig::PrivacyUrl().empty());
    qqBtn->node->setActive(!CustomGlobalConfig::QQGroupUrl().empty());
    discordBtn->node->setActive(!CustomGlobalConfig::DiscordUrl().empty());
    listen(lineBtn->onClickAction, &SettingUI::clickLineBtnAction);
    listen(qqBtn->onClick, &SettingUI::clickQQBtnAction);
    listen(discordBtn->onClick, &SettingUI::clickDiscordBtnAction);
}

// The callback is tied to the game controller, not to this window, as the reload needs nothing
// from the settings.
void SettingUI::clickReturnMenuBtnAction() {
    UIManager::askToConfirm("返回主界面", "返回主界面后，进度不会消失，是否确认返回主界面？",
                            whileAlive(GameCtrl::instance, &GameCtrl::loadLoadingScene));
}

void SettingUI::clickLineBtnAction() {
    Application::openUrl(CustomGlobalConfig::PrivacyUrl());
}

void SettingUI::clickQQBtnAction() {
    Application::openUrl(CustomGlobalConfig::QQGroupUrl());
}

void SettingUI::clickDiscordBtnAction() {
    Application::openUrl(CustomGlobalConfig::DiscordUrl());
}

// Fills a drop-down from plain texts and returns the window, so that the caller can listen for the
// pick. The row equal to `current` is marked as chosen. If none matches, as with a window dragged
// to 1203x677 when that size is not on offer, no row is marked.
DropDownWindow* SettingUI::openDropDown(Node* field, const std::vector<std::string>& rows, const std::string& current) {
    const auto list = create<DropDownWindowData>();
    list->rectTransform = field;
    for (const std::string& row : rows) {
        list->cellDataList.push_back(create<DropDownCellData>(row, row));
        if (row == current)
            list->currentData = list->cellDataList.back();
    }
    return UIManager::Instance()->OpenUI<DropDownWindow>(list);
}

void SettingUI::startLanguage() {
    refreshLangDesc();
    listen(langDropDownBtn->onClickAction, &SettingUI::LangDropDownBtnOnClickAction);
}

void SettingUI::refreshLangDesc() {
    valueLabelOf(*langDropDownBtn).text = currentLanguageName();
}

// The rows follow the order of `SupportLanguages`, because the handler gets just an index and
// looks it up in that same list.
void SettingUI::LangDropDownBtnOnClickAction() {
    std::vector<std::string> langDescList;
    langDescList.reserve(LocalizationHandler::SupportLanguages.size());
    for (SystemLanguage language : LocalizationHandler::SupportLanguages)
        langDescList.push_back(LocalizationHandler::LanguageDesc.at(language));
    listen(openDropDown(langDropDownBtn->node, langDescList, currentLanguageName())->onClickCellNodeAction,
           &SettingUI::LangDropDownValueChangeAction);
}

// Picking the present language asks nothing.
void SettingUI::LangDropDownValueChangeAction(int index) {
    using LocalizedUtils::StringForKey;
    const SystemLanguage language = LocalizationHandler::SupportLanguages.at(index);
    if (language == LocalizationHandler::currentLang())
        return;
    // The language is set inside the confirmation, so cancelling leaves it unchanged. The reload
    // then builds the texts anew, and the callback needs nothing of this window.
    const auto restartInLanguage = unowned([language] {
        LocalizationHandler::setCurrentLang(language);
        GameCtrl::instance->loadLoadingScene();
    });
    // The question is put in the new language, for a player who cannot read the present one.
    UIManager::showPopupUI(StringForKey("切换语言"), LocalizationHandler::ChangeLangDesc.at(language),
                           StringForKey("确认"), restartInLanguage, StringForKey("取消"));
}

void SettingUI::startScreen() {
    resolutions = Screen::resolutions();
    // The sort is stable, so sizes of equal width, such as 1920x1200 and 1920x1080, keep the order
    // in which the platform listed them.
    std::ranges::stable_sort(resolutions, std::greater{}, &Resolution::width);
    resetResolutionView();
    refreshToggleView();
    listen(fullScreenToggle->onValueChanged, &SettingUI::fullScreenChangeAction);
    listen(resolutionDropDownBtn->onClickAction, &SettingUI::ResolutionDropDownBtnOnClickAction);
}

// The texts are made from `resolutions` in order, so the picked index fits that list. The list
// must not be reordered while the drop-down is open.
void SettingUI::ResolutionDropDownBtnOnClickAction() {
    std::vector<std::string> sizes;
    std::ranges::transform(resolutions, std::back_inserter(sizes), resolutionText);
    const std::string current = resolutionText(displaySettings()->resolution());
    listen(openDropDown(resolutionDropDownBtn->node, sizes, current)->onClickCellNodeAction,
           &SettingUI::resolutionChangeAction);
}

// An index outside the list throws from `at()` before any setting is touched.
void SettingUI::resolutionChangeAction(int index) {
    displaySettings()->setResolution(resolutions.at(index));
    refreshDelay();
}

void SettingUI::fullScreenChangeAction(bool fullScreen) {
    displaySettings()->setFullScreen(fullScreen);
    refreshDelay();
}

// Updates the toggle without notifying, as its handler would set the display mode again and start
// another wait. The stored size and the label change together, which keeps the comparison in
// `OnUpdate` true to what is on screen.
void SettingUI::resetResolutionView() {
    fullScreenToggle->setIsOnWithoutNotify(displaySettings()->fullScreen());
    shownResolution = displaySettings()->resolution();
    valueLabelOf(*resolutionDropDownBtn).text = resolutionText(shownResolution);
}

// Off the PC both controls are hidden; on a PC in portrait the size stays and the full-screen
// switch goes.
void SettingUI::refreshToggleView() {
    resolutionObj->setActive(CustomGlobalConfig::isPC());
    fullScreenToggle->node->setActive(CustomGlobalConfig::isPC() && !displaySettings()->isPortrait());
}

// Blocks the panel while the display changes, so that no second change starts before the first has
// settled. The controls are then refreshed from the actual state, which may differ from the
// request, and only after that is input taken again.
void SettingUI::refreshDelay() {
    // Only the panel lets the pointer through; the blocker behind it keeps the game from it.
    auto* controls = UIbox->getComponent<CanvasGroup>();
    controls->blocksRaycasts = false;
    const auto takeInputAgain = [this, controls = Ref<CanvasGroup>(controls)] {
        resetResolutionView();
        refreshToggleView();
        controls->blocksRaycasts = true;
    };
    // Bound to the window, because it may be closed before the wait is over.
    NodeAction::runDelay(node, ScreenChangeSeconds, whileAlive(this, takeInputAgain));
}
