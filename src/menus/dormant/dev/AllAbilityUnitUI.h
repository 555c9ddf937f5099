#pragma once

#include "ui/BaseUI.h"

class AbilityUnitNode;
class Button;

/// The figure of every kind of hero and enemy, for developers.
class AllAbilityUnitUI : public BaseUI {
public:
    Ref<Node> tr;
    Ref<Button> closeBtn;
    Refs<AbilityUnitNode> abilityUnitNodes;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
};
