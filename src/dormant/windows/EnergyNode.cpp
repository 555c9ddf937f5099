/*
 * Shows the energy count and its timer, and opens the advert refill window. The node keeps no copy
 * of the numbers: each event leads to refreshView(), which reads everything anew from the main
 * data.
 */
#include "dormant/windows/EnergyNode.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "dormant/toolkit/DateTimeFormatter.h"
#include "dormant/windows/AdsAddEnergyUI.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "progression/EnergyDataRoot.h"
#include "root/EducationData.h"
#include "ui/UIManager.h"

void EnergyNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("countLabel", countLabel);
    fields("timeLabel", timeLabel);
    fields("addBtn", addBtn);
}

EnergyData* EnergyNode::energyData() const {
    return mainData()->energyData();
}

EnergyAddData* EnergyNode::addData() const {
    return mainData()->energyAddData();
}

// Listeners stay on the energy objects found here, although the getters look them up at each call.
void EnergyNode::start() {
    listen(energyData()->onChangeCountEvent, &EnergyNode::refreshView);
    listen(energyData()->onRefreshUpdateEvent, &EnergyNode::refreshView);
    listen(energyData()->onRefreshOverEvent, &EnergyNode::refreshView);
    listen(addData()->changeCountEvent, &EnergyNode::refreshView);
    listen(addBtn->onClick, &EnergyNode::clickAddBtnAction);
    // Without adverts the whole node is hidden, not just its button.
    node->setActive(CustomGlobalConfig::supportAds);
    refreshView();
}

void EnergyNode::clickAddBtnAction() {
    UIManager::Instance()->OpenUI<AdsAddEnergyUI>();
}

void EnergyNode::refreshView() {
    countLabel->text = energyData()->process();
    // Written even while the label is hidden, so its text is current when it reappears.
    timeLabel->text =
        LocalizedUtils::Format("{0}后+1", DateTimeFormatter::Default.GetFormatString(energyData()->refreshRemainTime));
    timeLabel->node->setActive(!energyData()->canAddByTime());
    // Hidden once the advert refills are used up.
    addBtn->node->setActive(addData()->hasRemainAdsCount() && CustomGlobalConfig::supportAds);
}
