/*
 * Shows one talent as a tile and tries to buy it on a click. start() binds the tile to a hero and
 * a talent, after which there are two ways to refresh: a change in the hero's talent points
 * redraws just the price, while a change in the talents redraws level, description and buttons,
 * and then the price. stop() has to come before the tile is started again, since start() adds
 * listeners without dropping the old ones.
 */
#include "menus/start/CapabilitySingleCellNode.h"

#include "data/ItemIcon.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ObjectConvert.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "root/EducationData.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/CommonBtn.h"

void CapabilitySingleCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("costBtn", costBtn);
    fields("lvLabel", lvLabel);
    fields("descLabel", descLabel);
    fields("fullLvBtn", fullLvBtn);
}

void CapabilitySingleCellNode::start(AbilityUnitCacheData* hero, CapabilityData* talent) {
    unitData = hero;
    capabilityData = talent;
    cardNode->startByData(talent, {.showPreviewDataByClick = true});
    fullLvBtn->countLabel->text = LocalizedUtils::StringForKey("已满级");

    listen(hero->onTalentChangeAction, &CapabilitySingleCellNode::refreshBtnView);
    // The description states the total of all talents of the kind.
    for (CapabilityData* each : mainData()->capabilityDataRoot()->dataList)
        if (each->capabilityType() == talent->capabilityType())
            listen(each->onCompleteChangeAction, &CapabilitySingleCellNode::CapabilityDataOnCompleteChangeAction);
    // Completions are followed for the whole kind, but the state only for this talent, since the
    // buttons depend on no other.
    listen(talent->onStateChangeAction, &CapabilitySingleCellNode::CapabilityDataOnCompleteChangeAction);
    listen(costBtn->btn()->onClick, [this] { mainData()->tryCompleteCapabilityData(unitData, capabilityData); });
    CapabilityDataOnCompleteChangeAction();
}

void CapabilitySingleCellNode::stop() {
    unlistenAll();
    cardNode->stopByData();
}

void CapabilitySingleCellNode::CapabilityDataOnCompleteChangeAction() {
    lvLabel->text = ObjectConvert::toMPString(capabilityData->completeCount);
    costBtn->node->setActive(capabilityData->isUnlock());
    fullLvBtn->node->setActive(capabilityData->isComplete());
    descLabel->text = capabilityData->selectDesc();
    // The price is read afresh from the talent, and the event for the hero's points alone would
    // not report a change in it.
    refreshBtnView();
}

void CapabilitySingleCellNode::refreshBtnView() {
    costBtn->refresh(capabilityData->cost(), unitData->talent(), "", ItemIcon::Talent);
}
