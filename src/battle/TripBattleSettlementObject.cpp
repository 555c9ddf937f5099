/*
 * Runs the steps that follow a fight, each a small state machine built around one window. Entering
 * Stay calls the step's runStay(), which opens the window and registers it with waitFor(). From
 * then on the window's destruction moves the step to Over, while leaving Stay by another way
 * closes the window. The choice steps also listen for the player's pick and pass it to the fight
 * or to the hero's data.
 */
#include "battle/TripBattleSettlementObject.h"

#include "root/EducationNode.h"
#include "runs/BattleObject.h"
#include "runs/BossRewardData.h"
#include "runs/TripConfig_Battle.h"
#include "screens/choices/SelectBossRewardUI.h"
#include "screens/choices/SelectTempRelicUI.h"
#include "screens/choices/TripBattleResultUI.h"
#include "screens/pieces/AddCardGroupUI.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

void TripBattleSettlementObject::start() {
    BaseObject::start();
    setSettlementState(SettlementState::Prepare);
}

void TripBattleSettlementObject::update(float dt) {
    BaseObject::update(dt);
    if (isStayState())
        updateStay(dt);
}

void TripBattleSettlementObject::stop() {
    // Dropping to None first takes a step that is still in Stay through leaveStay(), so its window
    // does not outlive it.
    setSettlementState(SettlementState::None);
    BaseObject::stop();
}

void TripBattleSettlementObject::setSettlementState(SettlementState state) {
    // Asking for the current state does nothing, so a second leave() has no effect.
    if (state == _settlementState)
        return;
    if (isStayState())
        leaveStay();
    // The state changes between the two hooks: leaveStay() still sees the old one, and runStay()
    // already sees Stay, which lets it call leave() at once.
    _settlementState = state;
    if (isStayState())
        runStay();
}

BattleObject* TripBattleSettlementObject::battleObject() const {
    return mainNode()->battleObject;
}

void TripBattleSettlementObject::waitFor(BaseUI* window) {
    ui = window;
    window->onDestroyAction.add(this, &TripBattleSettlementObject::leave);
}

void TripBattleSettlementObject::leaveStay() {
    BaseUI* window = std::exchange(ui, nullptr);
    // There is no window when runStay() ended the step without opening one.
    if (!window)
        return;
    // Must come before closeUI(), or the window's destruction could call leave() while this change
    // of state is still under way.
    window->onDestroyAction.removeAll(this);
    if (auto* choice = as<RewardChoiceUI>(window))
        choice->onSelectTempRelicAction.removeAll(this);
    // A window whose own closing ended the step is not closed a second time.
    if (!window->isClosing())
        window->closeUI();
}

BattleSettlementObject_ResultTrip::BattleSettlementObject_ResultTrip(
    bool isWin, TripConfig_Battle* tripConfig, Refs<TripObject_Battle::CardDamageData> damageDataList,
    Refs<BattleRewardData> rewardDatas)
    : isWin(isWin), tripConfig(tripConfig), damageDataList(std::move(damageDataList)),
      rewardDatas(std::move(rewardDatas)) {}

void BattleSettlementObject_ResultTrip::runStay() {
    const auto data = create<TripBattleResultUIData>(isWin, tripConfig, damageDataList, rewardDatas);
    waitFor(UIManager::Instance()->OpenUI<TripBattleResultUI>(data));
}

AbilityUnitActiveData* TripBattleChoiceStep::heroActiveData() const {
    return tripObject->heroActiveData();
}

void BattleSettlementObject_TempRelicTrip::runStay() {
    auto* window = UIManager::Instance()->OpenUI<SelectTempRelicUI>(create<SelectTempRelicUIData>(battleObject()));
    window->onSelectTempRelicAction.add(
        this, [this](ISelectCardData* choice) { tripObject->addBattleResultDataBySelectData(choice); });
    waitFor(window);
}

void TripBattleSettlementObject_BossRewardData::runStay() {
    if (heroActiveData()->getCanSelectBossRewardDatas().empty()) {
        // With no window to wait for, nothing else would end the step.
        leave();
        return;
    }
    auto* window = UIManager::Instance()->OpenUI<SelectBossRewardUI>(create<SelectBossRewardUIData>(battleObject()));
    window->onSelectTempRelicAction.add(this, &TripBattleSettlementObject_BossRewardData::raiseReward);
    waitFor(window);
}

void TripBattleSettlementObject_BossRewardData::raiseReward(ISelectCardData* choice) {
    // The window shows copies, one level ahead of the hero's own.
    const auto* preview = as<BossRewardData>(choice);
    // Matching goes by config because the preview is a different object from the held reward. A
    // choice of another type gives a null preview, which matches nothing.
    const auto isChosen = [preview](BossRewardData* held) { return preview && held->config == preview->config; };
    if (BossRewardData* reward = firstWhere(heroActiveData()->bossRewardDataList, isChosen))
        heroActiveData()->tryAddBossRewardLevel(reward);
}

void BattleSettlementObject_DeleteCardFromPoolTrip::runStay() {
    const auto data = create<SelectDeleteCardPoolUIData>(heroActiveData());
    waitFor(UIManager::Instance()->OpenUI<SelectDeleteCardPoolUI>(data));
}

void TripBattleSettlementObject_AddCardGroup::runStay() {
    waitFor(UIManager::Instance()->OpenUI<AddCardGroupUI>(create<AddCardGroupUIData>(heroActiveData())));
}
