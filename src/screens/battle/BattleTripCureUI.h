#pragma once

#include "screens/widgets/TripUI.h"
#include "ui/IAutoAct.h"

class CommonBtn;

struct BattleTripCureUIData : IUIData {
    BattleTripCureUIData(AbilityUnitActiveData* activeData, int cureHp, int shieldCount);

    Ref<AbilityUnitActiveData> activeData;
    int cureHp;
    int shieldCount;
};

/// The campfire: a heal now, or a shield in every round to come.
class BattleTripCureUI : public TripUI, public IAutoAct {
public:
    Ref<CommonBtn> cureBtn, armorBtn;

    Ref<AbilityUnitActiveData> activeData;
    int cureHp = 0;
    int shieldCount = 0;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    /// Heals only when none of the heal would be wasted.
    void tryTriggerAuto() override;

    void clickCureBtnAction();
    void clickShieldBtnAction();
};
