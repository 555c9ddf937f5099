#pragma once

#include "ui/CustomUIComponent.h"

class AbilityUnitCacheData;
class CapabilityData;
class CardNode;
class CommonBtn;
class ResourceCostBtn;
class Text;

/// A talent that is always on offer, with its level, what it does and its price.
class CapabilitySingleCellNode : public CustomUIComponent {
public:
    Ref<CardNode> cardNode;
    Ref<ResourceCostBtn> costBtn;
    Ref<Text> lvLabel, descLabel;
    /// Takes the price's place once the talent is finished.
    Ref<CommonBtn> fullLvBtn;
    Ref<AbilityUnitCacheData> unitData;
    Ref<CapabilityData> capabilityData;

    void describe(Fields& fields) override;
    void start(AbilityUnitCacheData* hero, CapabilityData* talent);
    void stop();
    void refreshBtnView();

private:
    void CapabilityDataOnCompleteChangeAction();
};
