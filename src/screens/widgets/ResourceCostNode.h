#pragma once

#include "data/UnitParameterType.h"
#include "engine/core/Math.h"
#include "ui/CustomUIComponent.h"

class AbilityUnitActiveData;
class Image;
class Text;

/// A price that follows the hero's purse: white when payable, green when also discounted, else red.
class ResourceCostNode : public CustomUIComponent {
public:
    static constexpr Color enoughColor{1, 1, 1, 1};
    static constexpr Color shortColor{1, 0, 0, 1};
    static constexpr Color discountColor{0, 1, 0, 1};

    Ref<Image> icon;
    Ref<Text> countLabel;

    Handle<AbilityUnitActiveData> activeData;
    /// The full price.
    float value = 0;
    UnitParameterType costType = UnitParameterType::None;
    float discount = 0;

    void describe(Fields& fields) override;

    /// Without the hero's numbers the price is hidden.
    void start(AbilityUnitActiveData* activeData, float value, UnitParameterType costType, float discount);
    void stop();
    void ActiveDataOnValueChangeAction();
};
