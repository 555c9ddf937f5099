/*
 * Winds a fight down: it works out the rewards, plays the settlement steps one after another and
 * books the win or the loss. runPrepareOver clears the units, fills _battleRewardDatas and queues
 * the steps; updatePrepareOver then drives the front step until the queue is empty and no unit is
 * active, which sets the state to Over. runOver chooses between successAction and failAction, and
 * successAction triggers the collected rewards, so the list has to survive until then.
 */
#include "battle/TripObject_Battle.h"

#include "battle/TripBattleSettlementObject.h"
#include "engine/core/Numbers.h"
#include "pieces/CardData.h"
#include "progression/NPCCapabilityType.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/TripData_Battle.h"
#include "screens/choices/BattleRewardData.h"
#include "units/AbilityUnitActiveData.h"
#include "units/UnitManager.h"

namespace {

// Adds nothing for an amount of zero or less, so callers can pass a computed amount untested.
template <class Reward>
void offerReward(Refs<BattleRewardData>& rewards, BattleObject* controller, int amount) {
    if (amount > 0)
        rewards.push_back(create<Reward>(controller, amount));
}

} // namespace

void TripObject_Battle::addSettlementObject(TripBattleSettlementObject* step) {
    if (!contains(_settlementObjects, step))
        _settlementObjects.push_back(step);
}

// The relic carries an amount of 0 and is therefore added directly, since offerReward would drop
// it.
void TripObject_Battle::addBattleResultDataBySelectData(ISelectCardData* choice) {
    if (choice)
        _battleRewardDatas.push_back(create<BattleTempRelicRewardData>(battleObject, 0, choice));
}

void TripObject_Battle::runPrepareOver() {
    const auto queue = [this](TripBattleSettlementObject* step) {
        step->start();
        addSettlementObject(step);
    };
    unitManager()->deleteAll();
    if (!chapterData()->isFinalTrip(tripData()) && !heroActiveData()->isDeath()) {
        settleBattleResult();
        queue(create<BattleSettlementObject_ResultTrip>(/*isWin=*/true, tripConfig(), damageDataList,
                                                        _battleRewardDatas));
        if (tripConfig()->isElite())
            queue(create<BattleSettlementObject_TempRelicTrip>(this));
        else if (tripConfig()->isBoss())
            queue(create<TripBattleSettlementObject_BossRewardData>(this));
    }
    // On the final trip, or with the hero dead, nothing was queued above, and this call can end
    // the phase at once.
    updatePrepareOver(0);
}

void TripObject_Battle::updatePrepareOver(float dt) {
    while (!isBusy()) {
        if (_settlementObjects.empty()) {
            if (!unitManager()->hasActiveUnit())
                setBaseState(TripBattleStatus::Over);
            return;
        }
        TripBattleSettlementObject* step = _settlementObjects.front();
        if (step->isPrepareState())
            step->enter();
        // The first step updated in a pass takes the elapsed time and those after it get 0, so one
        // frame is not counted twice.
        step->update(std::exchange(dt, 0.0f));
        if (!step->isOverState())
            return;
        step->stop();
        removeFirst(_settlementObjects, step);
    }
}

void TripObject_Battle::leavePrepareOver() {
    // The queue is emptied before the steps are stopped, so a stop() that touches it cannot
    // disturb this loop.
    for (TripBattleSettlementObject* step : std::exchange(_settlementObjects, {}))
        step->stop();
}

void TripObject_Battle::runOver() {
    // A heal that lands after the last life has gone leaves health behind, but does not bring the hero back.
    if (heroActiveData()->currentHp() > 0 && !heroActiveData()->isDeath())
        successAction();
    else
        failAction();
}

void TripObject_Battle::settleBattleResult() {
    constexpr int BossesPerTalentStep = 6;
    constexpr int MostTalentSteps = 3;

    const TripConfig_Battle& trip = *tripConfig();
    ChapterData& run = *chapterData();
    // Whole-number division: a bossIndex of 11 or less gives factor 1, 12 to 17 gives 2, and 18 or
    // more gives 3.
    const int talentFactor = std::clamp(run.bossIndex / BossesPerTalentStep, 1, MostTalentSteps);
    const int bossHealth = trip.isBoss() ? std::max(run.rewardAddMaxHealthByBoss(), 0) : 0;

    auto& rewards = _battleRewardDatas;
    offerReward<BattleCoinRewardData>(rewards, battleObject, trip.coinReward);
    offerReward<BattleTalentRewardData>(rewards, battleObject, saturatingMul(trip.talent, talentFactor));
    offerReward<BattleCureRewardData>(rewards, battleObject, run.cureByBattle());
    offerReward<BattleAddMaxHealthRewardData>(rewards, battleObject,
                                              saturatingAdd(bossHealth, std::max(trip.addMaxHealth, 0)));
    offerReward<BattleGiftRewardData>(rewards, battleObject, trip.isBoss() ? 1 : 0);
    if (run.tryTriggerNpcCapability(NPCCapabilityType::UpgradeCardAfterBattle))
        if (const Ref<CardData> card = pickCardToUpgrade())
            rewards.push_back(create<BattleUpgradeCardRewardData>(battleObject, 1, card));
}

Ref<CardData> TripObject_Battle::pickCardToUpgrade() const {
    auto cards = filtered(heroActiveData()->lastingCards(),
                          [](CardData* card) { return !card->isMaxLevel() && card->currentHealth > 0; });
    // Below, the result of min_element is dereferenced, which an empty list does not allow.
    if (cards.empty())
        return nullptr;
    // With levels 3, 1, 1 and 2 the lowest is 1, and one of the two cards at level 1 is drawn.
    const int lowest = (*std::ranges::min_element(cards, {}, [](CardData* card) { return card->level(); }))->level();
    std::erase_if(cards, [lowest](CardData* card) { return card->level() != lowest; });
    return ListConvert::getRandomOne(cards);
}

void TripObject_Battle::successAction() {
    ChapterData& run = *chapterData();
    if (currentRound() >= 2) {
        const auto rounds = static_cast<float>(currentRound());
        // Reduced enemy attack counts half: 40 defence and 20 reduced attack over 4 rounds give 10
        // + 2.5 = 12.5.
        run.setAverageDefence(totalDefence / rounds + totalReduceAtk * 0.5f / rounds);
        run.setAverageDamage(totalDamage / rounds);
    }
    heroActiveData()->addTempRelicBattleCount(1);
    for (AbilityUnitConfig* enemy : enemyConfigList)
        mainData()->tryCompleteEnemy(enemy);
    if (tripConfig()->cardReward)
        mainData()->addRewardCardCount(&run);
    // Loops over a snapshot, so a reward that changes the list while it is triggered does not
    // break the loop.
    for (BattleRewardData* reward : snapshot(_battleRewardDatas))
        reward->triggerReward();
    // Half the maximum, rounded up and at least 1: 5 gives 3, and 0 still gives 1.
    run.addCurrentRandomCardCount(std::max(1, ceilToInt(run.maxRandomCardCount() * 0.5)));
    run.tryAddEnemyUnAtkCount(enemyHasAtk);
    mainData()->tryAddAchievementCountByCheckData(AchievementType::EnemyUnAtkCount, run.enemyUnAtkCount);
    TripBaseObject::successAction();
}
