#pragma once

#include "ui/BaseUI.h"

class AdsCommonBtn;
class CommonBtn;
class Text;

/// Offers one refill of energy for watching an advert.
class AdsAddEnergyUI : public BaseUI {
public:
    Ref<Text> titleLabel, remainCountLabel, energyCountLabel;
    Ref<CommonBtn> closeBtn;
    Ref<AdsCommonBtn> adsBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

private:
    void adsSuccessAction();
};
