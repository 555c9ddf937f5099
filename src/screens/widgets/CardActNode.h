#pragma once

#include "ui/CustomUIComponent.h"

class Animation;
class Image;
class Text;

/// A number badge on a tile. Its fill shows how close the number's effect is to firing.
class CardActNode : public CustomUIComponent {
public:
    Ref<Image> image;
    Ref<Text> label;
    Ref<Animation> ani;

    void describe(Fields& fields) override;

    void refreshView(float count, float rate, bool forceShow);
    /// Pops the number, and returns how long that takes.
    float playNumberAni();
};
