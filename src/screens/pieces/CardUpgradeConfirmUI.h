#pragma once

#include "data/ISelectCardData.h"
#include "screens/pieces/DealConfirmUI.h"
#include "ui/IAutoAct.h"

class CommonBtn;
class ResourceCostBtn;
class VerticalSelectCardNode;

struct CardUpgradeConfirmUIData : IUIData {
    CardUpgradeConfirmUIData(ISelectCardData* cardData, AbilityUnitActiveData* activeData, int cost)
        : cardData(cardData), activeData(activeData), cost(cost) {}

    /// A piece or a relic.
    Ref<ISelectCardData> cardData;
    Ref<AbilityUnitActiveData> activeData;
    int cost;
};

/// Shows a piece or a relic as it is and one level higher. The opener raises it and takes the coins.
class CardUpgradeConfirmUI : public DealConfirmUI, public IAutoAct {
public:
    Ref<VerticalSelectCardNode> preNode, nextNode;
    Ref<ResourceCostBtn> confirmBtn;
    Ref<CommonBtn> maxLevelBtn, cancelBtn;

    Ref<ISelectCardData> cardData;
    int cost = 0;
    Event<ISelectCardData*> onClickConfirmAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

protected:
    bool strikeDeal() override;

private:
    bool isPayable() const;
    void refreshPrice();
};
