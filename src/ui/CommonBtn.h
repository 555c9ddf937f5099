#pragma once

#include "ui/CustomUIDragObject.h"

class Text;

/// The standard button: a caption, and a soft sound when the pointer comes over it.
class CommonBtn : public CustomUIDragObject {
public:
    /// The caption. Every button of the kit has one, though icon buttons do not show it.
    Ref<Text> countLabel;

    void describe(Fields& fields) override;
    void OnPointerEnter(PointerData& pointer) override;
};
