/*
 * Shows one piece with the actions its state allows. Clicks go to the main data, which changes the
 * piece and the hero; their events come back to refreshView(), which sets the buttons again.
 * Equipping and taking off close the window, while an upgrade leaves it open so that further
 * levels can be bought.
 */
#include "dormant/windows/CardCacheDataSelectUI.h"

#include "data/ItemIcon.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "menus/start/ProfileCounters.h"
#include "pieces/CardData.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CardCacheData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

CardCacheDataSelectUIData::CardCacheDataSelectUIData(AbilityUnitCacheData* hero, CardCacheData* piece)
    : abilityUnitData(hero), cardData(piece) {}

void CardCacheDataSelectUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("selectCardNode", selectCardNode);
    fields("talentNode", talentNode);
    fields("closeBtn", closeBtn);
    fields("equipBtn", equipBtn);
    fields("unEquipBtn", unEquipBtn);
    fields("costBtn", costBtn);
}

void CardCacheDataSelectUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    mainNode()->addAuto(this);
    // The window must be opened with this data: the steps below and the handlers read it without a
    // null check.
    data = as<CardCacheDataSelectUIData>(uiData);
    selectCardNode->startByCardData(nullptr, data->cardData->cardData);
    talentNode->start(data->abilityUnitData);

    closeBtn->countLabel->text = LocalizedUtils::StringForKey("取消");
    equipBtn->countLabel->text = LocalizedUtils::StringForKey("装备");
    unEquipBtn->countLabel->text = LocalizedUtils::StringForKey("卸下");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(equipBtn->onClickAction, &CardCacheDataSelectUI::clickEquipBtnAction);
    listen(unEquipBtn->onClickAction, &CardCacheDataSelectUI::clickUnEquipBtnAction);
    listen(costBtn->btn()->onClick, &CardCacheDataSelectUI::clickConfirmBtnAction);

    // Level and talent affect the price button, the use state decides between equipping and taking
    // off. All three lead to the same full refresh, so their order does not matter.
    listen(data->cardData->onLevelChangeAction, &CardCacheDataSelectUI::refreshView);
    listen(data->cardData->onUseStateChangeAction, &CardCacheDataSelectUI::refreshView);
    listen(data->abilityUnitData->onTalentChangeAction, &CardCacheDataSelectUI::refreshView);
    refreshView();
}

void CardCacheDataSelectUI::stop() {
    talentNode->stop();
    selectCardNode->stopByCardData();
    mainNode()->removeAuto(this);
    BaseUI::stop();
}

// Used both to show the button and to guard the click, so the two cannot disagree.
bool CardCacheDataSelectUI::canEquip() const {
    return !data->cardData->isUsed && !data->abilityUnitData->equipmentFull();
}

bool CardCacheDataSelectUI::canPayUpgrade() const {
    return data->abilityUnitData->checkTalentEnough(data->cardData->cost());
}

// An unused piece facing a full set shows neither the equip nor the take-off button.
void CardCacheDataSelectUI::refreshView() {
    const CardCacheData* piece = data->cardData;
    equipBtn->node->setActive(canEquip());
    unEquipBtn->node->setActive(piece->isUsed);
    costBtn->refresh(piece->cost(), data->abilityUnitData->talent(), LocalizedUtils::StringForKey("升级"),
                     ItemIcon::Talent);
    costBtn->node->setActive(piece->canUpgrade());
}

void CardCacheDataSelectUI::clickEquipBtnAction() {
    // The state is checked again at the click, and a refusal leaves the window open.
    if (!canEquip()) {
        UIManager::showTipUI(LocalizedUtils::StringForKey("最多装备8枚棋子"));
        return;
    }
    mainData()->equipCardCachData(data->abilityUnitData, data->cardData);
    closeUI();
}

void CardCacheDataSelectUI::clickUnEquipBtnAction() {
    mainData()->unEquipCardCachData(data->abilityUnitData, data->cardData);
    closeUI();
}

// Only the price is checked here; a piece with no further level is kept out by refreshView(),
// which hides the button.
void CardCacheDataSelectUI::clickConfirmBtnAction() {
    if (canPayUpgrade())
        mainData()->tryUpgradeCardCachData(data->abilityUnitData, data->cardData);
    else
        UIManager::showLackResourceTip(UnitParameterType::Talent);
}

// Tries equipping first, then an affordable upgrade, and otherwise closes. The conditions are
// tested beforehand, so the automatic action does not end in a tip. After an upgrade the window is
// still open, and a further call may buy another level or close it.
void CardCacheDataSelectUI::tryTriggerAuto() {
    if (canEquip())
        clickEquipBtnAction();
    else if (data->cardData->canUpgrade() && canPayUpgrade())
        clickConfirmBtnAction();
    else
        closeUI();
}
