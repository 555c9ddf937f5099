#pragma once

#include "engine/platform/Screen.h"
#include "ui/BaseUI.h"
#include "ui/CustomUIComponent.h"
#include "ui/IAutoAct.h"

#include <string>
#include <vector>

class Button;
class CommonBtn;
class CustomUIDragObject;
class DropDownWindow;
class LineBtn;
class Slider;
class Text;
class Toggle;

/// One volume of the settings: a slider, its percentage, and step buttons that show under the pointer.
class VolumeRow : public CustomUIComponent {
public:
    Ref<Slider> scrollbar;
    Ref<Text> valueLabel;
    /// The area under which `dragPanel`, with the two buttons, shows.
    Ref<CustomUIDragObject> dragObj;
    Ref<Node> dragPanel;
    Ref<CustomUIDragObject> addBtn, reduceBtn;
    /// Raised with the volume that the player chose, from 0 to 1.
    Event<float> onValueChangeAction;

    void describe(Fields& fields) override;
    void start(float volume);

private:
    void show(float volume);
    void choose(float volume);
};

/// The settings. Every choice applies at once and is stored by the service that owns it. While the
/// window is open auto-play waits.
class SettingUI : public BaseUI, public IAutoAct {
public:
    Ref<CommonBtn> closeBtn;
    Ref<VolumeRow> bgmRow, sfxRow;
    Ref<Toggle> isMultToggle, fullScreenToggle, isAutoToggle, isColorWeaknessToggle;
    /// Each shows its value in a text named "Label".
    Ref<CustomUIDragObject> langDropDownBtn, resolutionDropDownBtn;
    Ref<Node> resolutionObj;
    Ref<LineBtn> lineBtn, returnMenuBtn;
    Ref<Button> qqBtn, discordBtn;
    /// An area that would explain auto-play under the pointer. It is switched off.
    Ref<CustomUIDragObject> isAutoDragObj;

    /// The distinct screen sizes on offer, widest first.
    std::vector<Resolution> resolutions;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::System; }
    void start(IUIData* uiData) override;
    void OnUpdate(float dt) override;
    void stop() override;
    void tryTriggerAuto() override {}

    void LangDropDownValueChangeAction(int index);
    void resolutionChangeAction(int index);

private:
    void startSound();
    void startPlay();
    void startLanguage();
    void startScreen();
    void startLinks();

    void LangDropDownBtnOnClickAction();
    void ResolutionDropDownBtnOnClickAction();
    void fullScreenChangeAction(bool fullScreen);
    static DropDownWindow* openDropDown(Node* field, const std::vector<std::string>& rows, const std::string& current);

    void resetResolutionView();
    void refreshToggleView();
    void refreshDelay();
    void bgmValueChangeAction(float volume);
    void sfxValueChangeAction(float volume);
    void multToggleChangeAction(bool muted);
    void colorWeaknessChangeAction(bool on);
    /// Not a question: the auto-play switch was flipped.
    void isAutoValueChangeAction(bool on);
    void clickReturnMenuBtnAction();
    void clickLineBtnAction();
    void clickQQBtnAction();
    void clickDiscordBtnAction();
    void refreshLangDesc();

    Resolution shownResolution;
};
