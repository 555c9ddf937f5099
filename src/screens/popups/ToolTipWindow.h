#pragma once

#include "engine/core/Math.h"
#include "ui/BaseUI.h"

#include <string>

class ISelectCardData;
class Text;
class VerticalSelectCardNode;

/// The game's one tooltip: a short text or a whole card that follows the pointer. The window manager
/// opens it on first use; after that it is only shown and hidden.
class ToolTipWindow : public BaseUI {
public:
    enum class TipType { None = 0, Desc = 1, Card = 2 };

    Ref<Text> descLabel;
    Ref<Node> tipTr;
    Ref<VerticalSelectCardNode> cardNode;
    TipType tipType = TipType::None;
    Vec2 offset;

    void describe(Fields& fields) override;
    UICanvasType uiCanvasType() const override { return UICanvasType::Tip; }
    void update(float dt) override;
    void stop() override;

    void show(const std::string& text);
    void show(ISelectCardData* entry, Vec2 offset);
    void hide();

    bool isShow() const { return tipType != TipType::None; }

private:
    void present(TipType type);
    void placeCard(Vec2 pointer);
    void placeText(Vec2 pointer);
};
