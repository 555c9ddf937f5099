#pragma once

#include "ui/BaseUI.h"

class Button;
class CommonBtn;
class ISelectDataPageNode;
class Text;

/// The credits: one tile for each entry of the module "thanks".
class ThanksUI : public BaseUI {
public:
    Ref<Text> titleLabel;
    Ref<CommonBtn> closeBtn;
    Ref<Button> fullBtn;
    Ref<ISelectDataPageNode> pageNode;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Popup; }
    void start(IUIData* uiData) override;
    void stop() override;
};
