/*
 * Offers a choice between healing and a lasting shield, applies the one picked to the hero and
 * closes. A click and the automatic choice end in the same two handlers.
 */
#include "screens/battle/BattleTripCureUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "root/EducationNode.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"

BattleTripCureUIData::BattleTripCureUIData(AbilityUnitActiveData* hero, int heal, int shield)
    : activeData(hero), cureHp(heal), shieldCount(shield) {}

void BattleTripCureUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("cureBtn", cureBtn);
    fields("armorBtn", armorBtn);
}

void BattleTripCureUI::start(IUIData* data) {
    BaseUI::start(data);
    setStage(runningChapter());
    const auto& offer = *as<BattleTripCureUIData>(data);
    activeData = offer.activeData;
    cureHp = offer.cureHp;
    shieldCount = offer.shieldCount;

    cureBtn->countLabel->text = LocalizedUtils::Format("回复<color=#FF6600>{0}</color>点血", cureHp);
    armorBtn->countLabel->text = LocalizedUtils::Format("每回合额外获得<color=#FF6600>{0}</color>护盾", shieldCount);
    listen(cureBtn->onClickAction, &BattleTripCureUI::clickCureBtnAction);
    listen(armorBtn->onClickAction, &BattleTripCureUI::clickShieldBtnAction);
    // Registered last, because tryTriggerAuto needs the hero and the amounts copied above.
    mainNode()->addAuto(this);
}

void BattleTripCureUI::clickCureBtnAction() {
    // The window may still take input while it closes; this check keeps a second choice from being
    // applied as well.
    if (isClosing())
        return;
    activeData->setCurrentHp(activeData->currentHp() + static_cast<float>(cureHp));
    closeUI();
}

void BattleTripCureUI::clickShieldBtnAction() {
    if (isClosing())
        return;
    activeData->addExtraShieldByRoundStart(shieldCount);
    closeUI();
}

void BattleTripCureUI::tryTriggerAuto() {
    // With 100 maximum health and a heal of 30, a hero at 69 heals. At 70 the loss equals the
    // heal, and the comparison is strict, so the shield is taken.
    if (activeData->maxHp() - activeData->currentHp() > static_cast<float>(cureHp))
        clickCureBtnAction();
    else
        clickShieldBtnAction();
}
