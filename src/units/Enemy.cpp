/*
 * Adds to the common unit what is special to enemies: growing attack, a place in the queue, and
 * rewards on death. popExtra works out the first growth step and subscribes the handlers; each
 * finished attack then adds the step, and after enough of the enemy's own rounds the step itself
 * rises. Only the front enemy is shown bright, with its health bar and act icons. pushExtra
 * removes the handlers and hands out the rewards if the enemy died.
 */
#include "units/Enemy.h"

#include "battle/TripObject_Battle.h"
#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "engine/figure/Figure.h"
#include "progression/NpcCapabilityData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"
#include "runs/TripConfig_Battle.h"
#include "screens/battle/BattleUI.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnitActConditionObject.h"
#include "units/AbilityUnitActObject_Atk.h"
#include "units/AbilityUnitNode.h"
#include "units/UnitManager.h"

namespace {

// The ceiling for attack; growth stops once it is reached.
constexpr float LargestAttack = std::numeric_limits<float>::max();
constexpr Color WaitingEnemyTint{0.5f, 0.5f, 0.5f, 1};

} // namespace

Node* Enemy::parent() const {
    return tripObject()->battleUI->enemyTr;
}

float Enemy::addAtkRateByAtkOver() const {
    // A base rate of 0.15 makes 0.25. At a base of -0.1 or lower the result is not positive, and
    // OnAtkOverAction adds nothing.
    return tripObject()->tripConfig()->baseAtkRateByRound + 0.1f;
}

Refs<AbilityUnit> Enemy::getOppositeUnit() const {
    Refs<AbilityUnit> targets;
    for (Unit* unit : unitMgr->getActiveUnit(UnitGroup::AbilityUnit))
        if (auto* body = as<AbilityUnit>(unit); isOppositeUnit(body))
            targets.push_back(body->partnerUnitList.empty() ? body : body->partnerUnitList.front().get());
    return targets;
}

bool Enemy::isOppositeUnit(const AbilityUnit* unit) const {
    return unit->abilityUnitType() == AbilityUnitType::Hero;
}

void Enemy::popObject() {
    AbilityUnit::popObject();
    sa->mirrored = true;
    // Enemies are made from the front to the back, and each stands behind the last.
    viewObject->setAsFirstSibling();
}

void Enemy::popExtra() {
    AbilityUnit::popExtra();
    // The info row also names the growth, so it has to be written again once the step is known.
    addAtkByAtkOver = firstGrowthStep();
    refreshAtkView();

    TripObject_Battle& fight = *tripObject();
    onAtkOverAction.add(this, &Enemy::OnAtkOverAction);
    fight.onEnemyChangeAction.add(this, &Enemy::TripObjectOnEnemyChangeAction);
    // Called by hand once, so tint and health bar are right before the front enemy first changes.
    TripObjectOnEnemyChangeAction();
    fight.onAbilityUnitRoundStartAction.add(this, &Enemy::TripObjectOnAbilityUnitRoundStartActionByEnemy);
    // Attack can be lost in two ways, through a higher temporary reduction or a lower base value,
    // and both feed the same count.
    activeData->getParameterObj(UnitParameterType::ReduceAtkTemp)
        ->onAddValueAction.add(this, &Enemy::countAttackTakenAway);
    activeData->getParameterObj(UnitParameterType::Atk)->onReduceValueAction.add(this, &Enemy::countAttackTakenAway);

    if (fight.tripConfig()->isElite())
        activeData->addValue(UnitParameterType::AddHurtRate,
                             static_cast<float>(chapterData()->addEliteHurtRate()) / 100, "chapterTalent");
}

void Enemy::pushExtra() {
    onAtkOverAction.removeAll(this);
    tripObject()->onEnemyChangeAction.removeAll(this);
    tripObject()->onAbilityUnitRoundStartAction.removeAll(this);
    activeData->getParameterObj(UnitParameterType::ReduceAtkTemp)->onAddValueAction.removeAll(this);
    activeData->getParameterObj(UnitParameterType::Atk)->onReduceValueAction.removeAll(this);
    // An enemy removed while still alive gives no rewards.
    if (activeData->isDeath())
        giveDeathRewards();
    AbilityUnit::pushExtra();
}

int Enemy::roundsBetweenAttacks() const {
    // The first attack act with a round trigger decides; without one the enemy counts as attacking
    // each round.
    for (const auto& act : actObjectList) {
        const auto* trigger = as<AbilityUnitActConditionObject_Round>(act->conditionObject);
        if (as<AbilityUnitActObject_Atk>(act) && trigger)
            return trigger->triggerRound();
    }
    return 1;
}

float Enemy::firstGrowthStep() const {
    float growth = atkValue() * addAtkRateByAtkOver();
    for (const auto& act : actObjectList) {
        const auto* trigger = as<AbilityUnitActConditionObject_Round>(act->conditionObject);
        // An enemy that strikes rarely gets a smaller step. With attack 40 and a rate of 0.25 the
        // growth is 10; a trigger of 5 rounds divides it by 4, giving 2.5 and, after rounding
        // down, 2. A trigger of 2 would divide by 1, so it needs no case.
        if (as<AbilityUnitActObject_Atk>(act) && trigger && trigger->triggerRound() >= 3) {
            growth /= static_cast<float>(trigger->triggerRound() - 1);
            break;
        }
    }
    // No faster than the hero's shields and health can be expected to follow.
    ChapterData& run = *chapterData();
    const float bearable = std::min(run.getExpectNextDefence(IC::NotFound) * 1.5f, run.heroActiveData->maxHp() * 0.2f);
    // The boss index sets a floor under the cap, so an index of 3 allows a step of 8 even when the
    // hero could bear less. The lower limit of 1 keeps the result from rounding down to 0.
    const float cap = std::max({1.0f, bearable, static_cast<float>(run.bossIndex) * 2 + 2});
    return std::floor(std::clamp(growth, 1.0f, cap));
}

void Enemy::OnAtkOverAction() {
    if (addAtkRateByAtkOver() <= 0)
        return;
    // Added as double, since a float sum near the ceiling could overflow before it is compared.
    const double grown = static_cast<double>(activeData->getValue(UnitParameterType::Atk)) + addAtkByAtkOver;
    if (grown >= LargestAttack)
        addAtkByAtkOver = 0;
    // Feeds the next rise of the step, which is never below half of all growth so far.
    totalAddAtkValue += addAtkByAtkOver;
    activeData->setValue(UnitParameterType::Atk, toFinite(grown));
}

int Enemy::roundsUntilGrowthRises() const {
    const TripConfig_Battle& trip = *tripObject()->tripConfig();
    return trip.isBoss() ? 8 : trip.isElite() ? 10 : 6;
}

void Enemy::TripObjectOnAbilityUnitRoundStartActionByEnemy(AbilityUnitType /*type*/, AbilityUnit* unit) {
    // The event also reports other units, and only this enemy's own rounds may count.
    if (unit != this)
        return;
    if (atkValue() >= LargestAttack) {
        addAtkByAtkOver = 0;
        return;
    }
    // An ordinary enemy reaches this point five times without effect; the sixth round raises the
    // step and the count starts over.
    if (++currentStayRound < roundsUntilGrowthRises())
        return;
    currentStayRound = 0;
    const float attack = activeData->getValue(UnitParameterType::Atk);
    // The largest of three candidates wins: with a step of 3, attack 40 and 18 gained so far, they
    // are 6, 10 and 9, so the step becomes 10.
    addAtkByAtkOver = std::floor(toFinite(std::max({addAtkByAtkOver * 2, attack * 0.25f, totalAddAtkValue * 0.5f})));
    refreshAtkView();
}

void Enemy::TripObjectOnEnemyChangeAction() {
    showInFront(tripObject()->frontEnemy() == this);
}

void Enemy::showInFront(bool inFront) {
    shownInFront = inFront;
    // Waiting enemies also drop out of navigation, so it cannot land on one behind the front.
    unitNode->canNavigationByCustom = inFront;
    sa->color = inFront ? Color{} : WaitingEnemyTint;
    healthBar()->node->setActive(inFront);
    unitNode->actNodeTr->setActive(inFront);
}

void Enemy::countAttackTakenAway(float change) {
    // The sign depends on which of the two events called, so only the size is counted.
    tripObject()->addEnemyReduceAtk(std::abs(change));
}

std::string Enemy::atkInfoDesc() const {
    if (addAtkByAtkOver <= 0)
        return LocalizedUtils::Format("攻击力<color=#ff6600>{0}</color>", atkValue());
    const std::string attack = ObjectConvert::toMPString(atkValue());
    const std::string growth = ObjectConvert::toMPString(addAtkByAtkOver);
    if (const int rounds = roundsBetweenAttacks(); rounds > 1)
        return LocalizedUtils::Format(
            "攻击力<color=#A03A00>{0}</color>，每<color=#A03A00>{2}</color>回合提升<color=#A03A00>{1}</color>", attack,
            growth, rounds);
    return LocalizedUtils::Format("攻击力<color=#ff6600>{0}</color>，每回合提升<color=#ff6600>{1}</color>", attack,
                                  growth);
}

void Enemy::giveDeathRewards() {
    TripObject_Battle& fight = *tripObject();
    if (CustomGlobalConfig::CanSelectCardByEnemyDeath)
        fight.addChipByEnemyDeath();
    // These come on top of the chip above, so a perk value of 2 adds two more.
    if (const auto* perk = chapterData()->tryTriggerNpcCapability(NPCCapabilityType::AddSelectCardCountByEnemyDeath))
        for (int i = 0; i < perk->config->value; ++i)
            fight.addChipByEnemyDeath();

    const TripConfig_Battle& trip = *fight.tripConfig();
    // Boss is tested before elite, so a kill counts for just one of the three kinds; a boss kill
    // is also checked against the chapter's own achievement.
    if (trip.isBoss()) {
        mainData->tryAddAchievementCountByCheckData(AchievementType::KillBoss, 1);
        mainData->tryAddAchievementCountByChapterCheckData(AchievementType::KillBossByOnlyCardGroup, 1, chapterData());
    } else {
        mainData->tryAddAchievementCountByCheckData(
            trip.isElite() ? AchievementType::KillEliteEnemy : AchievementType::KillEnemy, 1);
    }
}
