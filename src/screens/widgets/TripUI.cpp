/*
 * Provides the shared parts of a window at a stop on the road. A derived window calls setStage
 * first, which stores the run that the hero lookup, payment and bag button rely on. It then uses
 * speak and tryPay as needed, while update and stop pass on to the optional dialog.
 */
#include "screens/widgets/TripUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"
#include "progression/NpcDataRoot.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData_Endless.h"
#include "screens/battle/BattleCounters.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "ui/CommonDialogNode.h"
#include "ui/CustomUIDragObject.h"
#include "ui/HealthBar.h"
#include "ui/IAutoAct.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"
#include "units/EnemyRegionData.h"

void TripUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("bg", bg);
    fields("coinNode", coinNode);
    fields.optional("healthBar", healthBar);
    fields.optional("dialogNode", dialogNode);
    fields.optional("cardBtn", cardBtn);
}

void TripUI::setStage(ChapterData* run) {
    // Must come first, since heroActiveData reads through it.
    chapterData = run;
    // Outside an endless run, or when the region has no shop picture, the template's own
    // background stays.
    if (const auto* endless = as<ChapterData_Endless>(run); endless && endless->currentRegionData)
        if (Sprite* backdrop = endless->currentRegionData->config->regionShopBgSprite())
            bg->sprite = backdrop;
    coinNode->start(heroActiveData());
    if (cardBtn)
        listen(cardBtn->onClickAction, &TripUI::clickCardBtnAction);
    if (healthBar) {
        for (const auto type : {UnitParameterType::CurrentHealth, UnitParameterType::MaxHealth})
            listen(heroActiveData()->getParameterObj(type)->onValueChangeAction, &TripUI::refreshHealthBar);
        // The subscriptions only report later changes, so the bar's first values are drawn here.
        refreshHealthBar();
    }
}

void TripUI::refreshHealthBar() {
    const AbilityUnitActiveData& hero = *heroActiveData();
    healthBar->refreshDefence(0);
    healthBar->refreshValue(hero.maxHp(), hero.currentHp(), 0, hero.life(), {}, /*needAni=*/false);
    healthBar->refreshTempHpValue(hero.maxHp(), hero.currentHpTemp());
}

void TripUI::speak(const NpcDialogData* line, const std::string& stockLine) {
    // Needs a template with a dialogNode, which is not checked here.
    dialogNode->start(/*canSkipByClick=*/true);
    dialogNode->refresh(line ? line->config->desc() : LocalizedUtils::StringForKey(stockLine));
}

void TripUI::update(float dt) {
    BaseUI::update(dt);
    if (dialogNode)
        dialogNode->update(dt);
}

void TripUI::stop() {
    // TripUI itself is no IAutoAct, so the cast succeeds only for a derived window that implements
    // it.
    if (auto* participant = dynamic_cast<IAutoAct*>(this))
        mainNode()->removeAuto(participant);
    if (dialogNode)
        dialogNode->stop();
    coinNode->stop();
    BaseUI::stop();
}

AbilityUnitActiveData* TripUI::heroActiveData() const {
    return chapterData->heroActiveData;
}

// Goes through the main node rather than the stored run, so it also works before setStage.
ChapterData* TripUI::runningChapter() const {
    return mainNode()->battleObject->chapterData;
}

bool TripUI::tryPay(int price) {
    // Tested before anything is taken. On false the purse is untouched and the player has seen the
    // tip, so the caller should simply hand nothing over.
    if (!heroActiveData()->checkCoinEnough(static_cast<float>(price))) {
        UIManager::showLackResourceTip(UnitParameterType::Coin);
        return false;
    }
    heroActiveData()->costCoin(price);
    return true;
}

void TripUI::clickCardBtnAction() {
    UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(chapterData));
}
