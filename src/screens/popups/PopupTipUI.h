#pragma once

#include "ui/BaseUI.h"

#include <string>

class Template;
class Text;

/// One line of the tip stack.
class PopupTipCellNode : public Component {
public:
    Ref<Text> normalLabel;

    void describe(Fields& fields) override;
    void refresh(const std::string& text);
};

/// A stack of short tips, filled through `UIManager::showTipUI`. All of it goes a few seconds after
/// the last tip came.
class PopupTipUI : public BaseUI {
public:
    static constexpr float delay = 3;

    Ref<Node> tr;
    Ref<Template> tipLineTemplate;
    Refs<PopupTipCellNode> tipList;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Tip; }
    void OnUpdate(float dt) override;
    void stop() override;

    void addTip(const std::string& text);

private:
    float currentDelay = 0;
};
