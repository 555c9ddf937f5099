#pragma once

#include "engine/core/Callback.h"
#include "foundation/Singleton.h"
#include "ui/BaseUI.h"

#include <map>
#include <string>
#include <typeinfo>

class AchievementData;
class ISelectCardData;
class PopupUI;
enum class UnitParameterType;

namespace ZentuFrameWork {

/// Opens windows from their templates, steps them once a frame and releases those that asked to
/// close. Its static shortcuts reach the shared popup, tip, tooltip and toast windows.
class UIManager : public Singleton<UIManager> {
public:
    /// Raised with each window just opened and started.
    Event<BaseUI*> onOpenUIAction;
    /// Raised with each window just before the update pass releases it.
    Event<BaseUI*> onCloseUIAction;
    /// The open windows, oldest first.
    Refs<BaseUI> uiList;
    /// Template paths by class name, for windows that do not use the default one.
    static inline std::map<std::string, std::string> UIPathsByType;

    /// Opens a window of class T. A missing or malformed template throws, and nothing is opened.
    template <class T>
    T* OpenUI(IUIData* uiData = nullptr) {
        return &dynamic_cast<T&>(*open(typeid(T), uiData));
    }
    BaseUI* OpenUIByType(const std::string& className, IUIData* uiData = nullptr);

    /// The oldest open window that is a T, or null.
    template <class T>
    T* GetUI() const {
        for (BaseUI* window : uiList)
            if (T* found = as<T>(window); found && !window->isOver)
                return found;
        return nullptr;
    }

    static std::string GetUIPathByType(const std::string& className);

    void update(float dt);
    /// Closes every window of one layer.
    void closeLayer(UICanvasType layer);
    /// Releases every window for a restart. Openers are not told: they would take it for "finished".
    void clear();

    static void showTipUI(const std::string& text);
    static void showLackResourceTip(UnitParameterType type);
    static void showToolTip(const std::string& text);
    static void showToolTip(ISelectCardData* entry, float offsetX = 0, float offsetY = 0);
    static void hideToolTip();
    /// Texts are shown as given, so localise them first. An empty caption hides its button.
    static PopupUI* showPopupUI(const std::string& title, const std::string& desc, const std::string& btn1Desc,
                                Callback<> btn1Action = {}, const std::string& btn2Desc = {},
                                Callback<> btn2Action = {});
    /// The usual popup: `title` and `question` are text keys, the buttons are Confirm and Cancel.
    static PopupUI* askToConfirm(const std::string& title, const std::string& question, Callback<> onConfirm);
    static void showAchievement(AchievementData* achievement);

private:
    BaseUI* open(const std::type_info& type, IUIData* uiData);

    /// The windows that the update pass walks; kept so that no frame allocates a list.
    Refs<BaseUI> passList;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::UIManager;
