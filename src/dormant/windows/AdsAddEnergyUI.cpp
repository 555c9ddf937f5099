/*
 * Shows how many advert refills remain today and how much energy one gives, and hands the advert
 * itself to the shared advert button. When that button reports success, the energy is added and
 * the window closes.
 */
#include "dormant/windows/AdsAddEnergyUI.h"

#include "data/LocalizedUtils.h"
#include "dormant/windows/AdsCommonBtn.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/StringConvert.h"
#include "progression/EnergyDataRoot.h"
#include "root/EducationData.h"
#include "services/AdsManager.h"
#include "ui/CommonBtn.h"

void AdsAddEnergyUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("remainCountLabel", remainCountLabel);
    fields("energyCountLabel", energyCountLabel);
    fields("closeBtn", closeBtn);
    fields("adsBtn", adsBtn);
}

void AdsAddEnergyUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    const EnergyAddData* refill = mainData()->energyAddData();
    // These labels are filled once, as a successful refill closes the window.
    remainCountLabel->text =
        LocalizedUtils::Format("今日剩余{0}/{1}次", refill->remainAdsCount(), refill->config->adsCount);
    energyCountLabel->text = StringConvert::format("+{0}", refill->config->count);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    adsBtn->start(mainNode(), AdsSceneType::AddEnergy, LocalizedUtils::StringForKey("免费获得"),
                  whileAlive(this, &AdsAddEnergyUI::adsSuccessAction));
}

void AdsAddEnergyUI::stop() {
    adsBtn->stop();
    BaseUI::stop();
}

// Runs only as the button's success callback. A failed advert has no callback here, so the window
// stays open.
void AdsAddEnergyUI::adsSuccessAction() {
    mainData()->addEnergyByAddData(mainData()->energyAddData());
    closeUI();
}
