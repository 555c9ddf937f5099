/*
 * Sets up the fight window and ties its parts to one fight. start takes the fight from its data
 * first, since the buttons, panels and region art all read it, and then dresses the stage before
 * fitting the backgrounds to it. While the window is open, events from the fight and the hero
 * refresh the roll button and relic counts, and update drives the damage panel and refits the art
 * when the window changes size. stop shuts the panels down before the base window.
 */
#include "screens/battle/BattleUI.h"

#include "battle/TripObject_Battle.h"
#include "board/AppearType.h"
#include "data/CacheManager.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/RectMask.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData_Endless.h"
#include "screens/battle/BattleBottomBtn.h"
#include "screens/battle/BattleCounters.h"
#include "screens/battle/BattlePackageNode.h"
#include "screens/battle/BattleRelicPanel.h"
#include "screens/battle/BattleSpeedBtn.h"
#include "screens/battle/CardDamagePanel.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"
#include "units/EnemyRegionData.h"

BattleUIData::BattleUIData(TripObject_Battle* tripObject) : tripObject(tripObject) {}

void BattleUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("heroTr", heroTr);
    fields("enemyTr", enemyTr);
    fields("eftTr", eftTr);
    fields("latticeCenterTr", latticeCenterTr);
    fields("latticeNode", latticeNode);
    fields("unitBuffStackNode", unitBuffStackNode);
    fields("battleLevelLabel", battleLevelLabel);
    fields("roundLabel", roundLabel);
    fields("floorLabel", floorLabel);
    fields("midBg", midBg);
    fields("upBg", upBg);
    fields("upFg", upFg);
    fields("cardGroupOutLineBg", cardGroupOutLineBg);
    fields("closeBtn", closeBtn);
    fields("rollBtn", rollBtn);
    fields("packageNode", packageNode);
    fields("packageFoodNode", packageFoodNode);
    fields("packageCoinNode", packageCoinNode);
    fields("coinNode", coinNode);
    fields("chipNode", chipNode);
    fields("foodNode", foodNode);
    fields("battleSpeedBtn", battleSpeedBtn);
    fields("cardDamagePanel", cardDamagePanel);
    fields("battleRelicPanel", battleRelicPanel);
    fields("relicShowBtn", relicShowBtn);
    fields("relicHideBtn", relicHideBtn);
    fields("damageShowBtn", damageShowBtn);
    fields("damageHideBtn", damageHideBtn);
    fields("packageBtn", packageBtn);
    fields("relicCountLabel", relicCountLabel);
}

void BattleUI::start(IUIData* data) {
    BaseUI::start(data);
    tripObject = as<BattleUIData>(data)->tripObject;
    startButtons();
    startPanels();
    // This must come before fitBackgrounds, which measures the skyline sprite chosen here.
    dressForRegion();
    packageNode->start(tripObject->battleObject, tripObject->heroActiveData(), tripObject);
    fitBackgrounds();
    // Clipping at the board's centre is switched on just for slot machine dealing; with other ways
    // of dealing, pieces may be drawn beyond that rectangle.
    latticeCenterTr->getComponent<RectMask>()->setEnabled(tripObject->dealCardType() == AppearType::SlotMachine);

    AbilityUnitActiveData& hero = *tripObject->heroActiveData();
    listen(hero.onAddRelicDataAction, &BattleUI::refreshRelicCountView);
    listen(hero.onAddTempRelicAction, &BattleUI::refreshRelicCountView);
    listen(hero.onRemoveTempRelicAction, &BattleUI::refreshRelicCountView);
    // The listeners report later changes only, so the relics the hero brings along are counted
    // here.
    refreshRelicCountView();
}

void BattleUI::update(float dt) {
    BaseUI::update(dt);
    cardDamagePanel->update();
    // Compared in each update, so a resized window is refitted without needing a resize event.
    if (node->size() != fittedSize)
        fitBackgrounds();
}

void BattleUI::stop() {
    battleRelicPanel->stop();
    cardDamagePanel->stop();
    packageNode->stop();
    chipNode->stop();
    coinNode->stop();
    foodNode->stop();
    // Besides dropping its listeners, this puts the game back to speed step 0.
    battleSpeedBtn->stop();
    BaseUI::stop();
}

void BattleUI::startButtons() {
    listen(closeBtn->onClick, [this] { tripObject->tryBattleOver(); });
    listen(rollBtn->onClickAction, &BattleUI::clickRollBtnAction);
    rollBtn->countLabel->text = LocalizedUtils::StringForKey("开战!");
    listen(tripObject->onStateChangeAction, &BattleUI::TripObjectBattleOnStateChangeAction);
    // Called by hand once, because the fight may already be waiting for the roll when the window
    // opens.
    TripObjectBattleOnStateChangeAction();

    for (CustomUIDragObject* button : {packageFoodNode, packageCoinNode}) {
        listen(button->onClickAction, &BattleUI::openFoodWindow);
        button->node->setActive(false);
    }
}

void BattleUI::clickRollBtnAction() {
    // The button is not hidden here. That follows from the fight's state change, so it stays
    // visible if the fight does not leave the waiting state.
    tripObject->tryLeaveWaitToRollState();
}

void BattleUI::startPanels() {
    battleSpeedBtn->start(tripObject->battleObject);
    coinNode->start(tripObject->heroActiveData());
    chipNode->start(tripObject);
    foodNode->start(tripObject->heroActiveData());
    // The food counter is started like the others but kept out of sight.
    foodNode->node->setActive(false);
    cardDamagePanel->start(tripObject, this);
    battleRelicPanel->start(this);
}

// Null also covers an endless run whose current region is not set, so callers must check the
// result. The panels call this during their own start, which is why tripObject has to be set by
// then.
const EnemyRegionConfig* BattleUI::region() const {
    const auto* endless = as<ChapterData_Endless>(tripObject->chapterData());
    return endless && endless->currentRegionData ? endless->currentRegionData->config.get() : nullptr;
}

void BattleUI::dressForRegion() {
    const EnemyRegionConfig* config = region();
    // Without a region the floor label is hidden and the art stays as the scene supplied it.
    floorLabel->node->setActive(config != nullptr);
    if (!config)
        return;
    midBg->sprite = CacheManager::loadSpriteByAssetBundle(config->battleMidBg);
    upBg->sprite = CacheManager::loadSpriteByAssetBundle(config->battleUpBg);
    upFg->sprite = CacheManager::loadSpriteByAssetBundle(config->battleUpFg);
    cardGroupOutLineBg->sprite = CacheManager::loadSpriteByAssetBundle(config->cardOutLineBg);
    dressBottomButtons(*config);

    // The cast needs no check here: a region was found, which happens only in an endless run.
    // Levels count from zero, so level 0 is shown as floor 1.
    const int floor = as<ChapterData_Endless>(tripObject->chapterData())->level() + 1;
    floorLabel->text = LocalizedUtils::Format("第<color=#FF6600>{0}</color>层", ObjectConvert::toMPString(floor));
}

void BattleUI::dressBottomButtons(const EnemyRegionConfig& config) {
    using LocalizedUtils::StringForKey;
    // One plate serves all five buttons, and its name ends in the region id: region 3 loads
    // battleBottomBtn3.
    Sprite* plate = CacheManager::loadSpriteByAssetBundle("battleBottomBtn" + std::to_string(config.id));
    damageHideBtn->refresh(plate, StringForKey("伤害统计"), StringForKey("隐藏"));
    damageShowBtn->refresh(plate, StringForKey("伤害统计"), StringForKey("展示"));
    relicHideBtn->refresh(plate, StringForKey("圣物"), StringForKey("隐藏"));
    relicShowBtn->refresh(plate, StringForKey("圣物"), StringForKey("展示"));
    packageBtn->refresh(plate, StringForKey("背包"), {});
}

void BattleUI::fitBackgrounds() {
    /// The skyline repeats so often, which covers the widest window, and stands a little taller than the stage.
    constexpr float Repeats = 5;
    constexpr float Overlap = 50;

    // Remembered so that update can tell when the window has changed size since this fit.
    fittedSize = node->size();
    const Vec2 skyline = upBg->sprite->size;
    for (Node* layer : {upBg->node, upFg->node}) {
        layer->setSize({skyline.x * Repeats, skyline.y});
        // Height decides the scale, and width follows with it. For a stage 550 high and a skyline
        // 200 by 300, the scale is (550 + 50) / 300 = 2, so the 1000 wide strip covers 2000.
        layer->setLocalScale((upBg->node->parent()->size().y + Overlap) / skyline.y);
    }
    const Vec2 stretch = midBg->node->parent()->size() / midBg->node->size();
    // The larger ratio fills the parent both ways without distortion, and the rest sticks out. A
    // 400 by 300 image in a 1200 by 600 parent has ratios 3 and 2, is scaled by 3 and becomes 1200
    // by 900.
    midBg->node->setLocalScale(std::max(stretch.x, stretch.y));
}

Node* BattleUI::dealCardTr() const {
    return packageNode->node;
}

Node* BattleUI::coinNodeTr() const {
    return coinNode->node;
}

// Dims the two buttons and stops their input, or restores both. It does not change whether their
// nodes are active, so buttons hidden by startButtons stay hidden.
void BattleUI::setCoinPackageNodeState(bool value) {
    for (CustomUIDragObject* button : {packageCoinNode, packageFoodNode}) {
        auto* group = button->node->getOrAddComponent<CanvasGroup>();
        group->alpha = value ? 1 : 0.5f;
        group->interactable = value;
        group->blocksRaycasts = value;
    }
}

// The caller should keep the returned node, as removeCardNodeByRelic identifies the tile by it.
CardNode* BattleUI::addCardNodeByRelic(ISelectCardData* data) {
    return battleRelicPanel->addCardNodeByRelic(data);
}

void BattleUI::removeCardNodeByRelic(CardNode* cardNode) {
    battleRelicPanel->removeCardNodeByRelic(cardNode);
}

void BattleUI::refreshRelicCountView() {
    const AbilityUnitActiveData& hero = *tripObject->heroActiveData();
    // Lasting and temporary relics are counted together, 5 and 2 showing as 7, and each label in
    // the list gets the same number.
    for (Text* label : relicCountLabel)
        label->text = ObjectConvert::toMPString(hero.relicDataList.size() + hero.tempRelicDataList.size());
}

void BattleUI::TripObjectBattleOnStateChangeAction() {
    rollBtn->node->setActive(tripObject->isInWaitToRollState());
}

void BattleUI::openFoodWindow() {
    UIManager::Instance()->OpenUI<BattleFoodUseUI>(create<BattleFoodUseUIData>(tripObject->chapterData()));
}
