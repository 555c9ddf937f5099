/*
 * Runs a countdown during which the player may buy a revival or decline it. The click, advert and
 * timeout paths all end in endWith(), which raises the chosen event and closes the window. Each
 * path first checks isClosing(), so a late advert or a second click cannot add another outcome.
 */
#include "dormant/windows/BattleReviveResultUI.h"

#include "data/LocalizedUtils.h"
#include "dormant/windows/AdsCommonBtn.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ObjectConvert.h"
#include "menus/start/ProfileCounters.h"
#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

BattleReviveResultUIData::BattleReviveResultUIData(ChapterData* run) : chapterData(run) {}

void BattleReviveResultUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("remainTimeLabel", remainTimeLabel);
    fields("talentNode", talentNode);
    fields("cancelBtn", cancelBtn);
    fields("adsBtn", adsBtn);
    fields("costBtn", costBtn);
}

// Needs data, so callers must have checked that the window was opened with a run.
AbilityUnitActiveData* BattleReviveResultUI::heroData() const {
    return data->chapterData->heroActiveData;
}

void BattleReviveResultUI::start(IUIData* parameters) {
    BaseUI::start(parameters);
    data = as<BattleReviveResultUIData>(parameters);
    titleLabel->text = LocalizedUtils::StringForKey("购买复活");
    showRemainingTime();
    listen(cancelBtn->onClickAction, &BattleReviveResultUI::clickCancelAction);
    talentNode->start(mainData()->heroCacheData());

    // The advert takes precedence: the talent button appears only when no advert revival is
    // available, so at most one of the two is offered.
    const bool byAdvert = data && mainData()->chapterDataRoot()->heroCanReviveByAds(data->chapterData);
    adsBtn->node->setActive(byAdvert);
    costBtn->node->setActive(data && !byAdvert && heroData()->canReviveByTalent());
    // The payment handlers reach the hero through data, so without a run they are not connected
    // and only cancelling remains.
    if (data)
        offerPayment();
    mainNode()->addAuto(this);
}

void BattleReviveResultUI::offerPayment() {
    adsBtn->start(mainNode(), "revive", LocalizedUtils::StringForKey("广告"),
                  whileAlive(this, &BattleReviveResultUI::adsSuccessAction));
    // The button raises leave after a refused advert too, so the countdown cannot stay frozen by a
    // refusal.
    listen(adsBtn->enterAdsAction, [this] { isViewAds = true; });
    listen(adsBtn->leaveAdsAction, [this] { isViewAds = false; });

    listen(costBtn->btn()->onClick, &BattleReviveResultUI::clickCostBtnAction);
    listen(mainData()->heroCacheData()->onTalentChangeAction, &BattleReviveResultUI::HeroCacheDataOnTalentChangeAction);
    // Draws the first price; later ones follow the talent event.
    HeroCacheDataOnTalentChangeAction();
}

void BattleReviveResultUI::stop() {
    mainNode()->removeAuto(this);
    talentNode->stop();
    adsBtn->stop();
    BaseUI::stop();
}

void BattleReviveResultUI::update(float dt) {
    BaseUI::update(dt);
    if (isViewAds)
        return;
    currentDelay += dt;
    showRemainingTime();
    // The label is updated before this check, so it shows 0 when time runs out. Clearing the count
    // keeps further updates from cancelling again at once.
    if (currentDelay >= delay) {
        currentDelay = 0;
        clickCancelAction();
    }
}

float BattleReviveResultUI::remainDelay() const {
    // Half a second rounds to the even neighbour: after 7.4 seconds 2.6 shows as 3, but after 9.5
    // seconds 0.5 already shows as 0.
    return roundHalfEven(delay - currentDelay);
}

void BattleReviveResultUI::showRemainingTime() {
    // A long last frame can overshoot: at 10.7 seconds the remainder rounds to -1, which is shown
    // as 0.
    remainTimeLabel->text = ObjectConvert::toMPString(std::max(0.0f, remainDelay()));
}

void BattleReviveResultUI::HeroCacheDataOnTalentChangeAction() {
    costBtn->refresh(static_cast<float>(heroData()->reviveTalentCost()),
                     static_cast<float>(mainData()->heroCacheData()->talent()), {}, "talentIcon");
}

// Shared by the cancel button, the timeout and the automatic action. It does not touch data, so it
// also works without a run.
void BattleReviveResultUI::clickCancelAction() {
    if (!isClosing())
        endWith(onCancelAction);
}

void BattleReviveResultUI::clickCostBtnAction() {
    if (isClosing())
        return;
    AbilityUnitCacheData* profile = mainData()->heroCacheData();
    // Too little talent only shows a tip; the window stays open and the countdown goes on.
    if (!profile->checkTalentEnough(heroData()->reviveTalentCost())) {
        UIManager::showLackResourceTip(UnitParameterType::Talent);
        return;
    }
    profile->costTalent(heroData()->reviveTalentCost());
    heroData()->reviveByTalent();
    endWith(onReviveActionByTalent);
}

void BattleReviveResultUI::adsSuccessAction() {
    // If the window is already closing, neither the advert revival is used up nor the hero
    // changed.
    if (isClosing())
        return;
    mainData()->chapterDataRoot()->costHeroReviveByAds();
    heroData()->reviveByAds();
    endWith(onReviveActionByAds);
}

// Callers settle the payment and update the hero before this, so listeners find both done.
void BattleReviveResultUI::endWith(Event<>& outcome) {
    outcome();
    closeUI();
}
