#pragma once

#include "engine/scene/Component.h"

class Animation;
class Text;

/// The speech bubble of a piece on the board. The piece places it and counts its time.
class CardDialogNode : public Component {
public:
    /// Seconds that a line stays up.
    static constexpr float showDelay = 1;

    Ref<Text> descLabel;
    Ref<Animation> ani;
    /// Seconds shown so far.
    float currentDelay = 0;

    void describe(Fields& fields) override;

    void show();
    void hide();
};
