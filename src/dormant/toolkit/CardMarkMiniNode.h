#pragma once

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "ui/CustomUIComponent.h"

/// Holds the text of a small mark.
class CardMarkMiniNode : public CustomUIComponent {
public:
    Ref<Text> label;

    void describe(Fields& fields) override {
        CustomUIComponent::describe(fields);
        fields("label", label);
    }
};
