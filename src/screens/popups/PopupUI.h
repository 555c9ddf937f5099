#pragma once

#include "engine/core/Callback.h"
#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

#include <string>

class CommonBtn;
class Text;

/// The texts are shown as given. An empty caption hides its button.
struct PopupUIData : IUIData {
    PopupUIData(std::string title, std::string desc, std::string btn1Desc, Callback<> btn1Action, std::string btn2Desc,
                Callback<> btn2Action);

    std::string title, desc, btn1Desc, btn2Desc;
    Callback<> btn1Action, btn2Action;
};

/// A modal message with up to two buttons, opened through `UIManager::showPopupUI`. Either button runs
/// its action and closes the popup; auto-play presses the first.
class PopupUI : public BaseUI, public IAutoAct {
public:
    Ref<Text> title, descLabel;
    Ref<CommonBtn> btn1, btn2;
    Ref<PopupUIData> data;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Popup; }
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override { clickBtn1Action(); }

    void clickBtn1Action() { answer(data->btn1Action); }
    void clickBtn2Action() { answer(data->btn2Action); }

private:
    void answer(const Callback<>& action);
};
