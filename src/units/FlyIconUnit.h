#pragma once

#include "engine/scene/Component.h"
#include "units/Unit.h"

class CanvasGroup;
class Image;
class Text;

class FlyIconNode : public Component {
public:
    Ref<Image> icon;
    Ref<Text> descLabel;
    Ref<CanvasGroup> canvasGroup;

    void describe(Fields& fields) override;
};

/// An icon with a signed amount (coins, healing, shield) that rises and fades above every window.
class FlyIconUnit : public Unit {
public:
    std::string url;
    Vec3 startPos{};
    float count = 0;
    bool percentage = false;
    Ref<FlyIconNode> iconNode;

    Node* parent() const override;

protected:
    void popPrepare() override;
    void popObject() override;
    void popExtra() override;
    void pushExtra() override;
    void pushObject() override;
};
