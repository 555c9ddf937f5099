// Effects that weaken the enemy. What they write under their key lasts for the round and does not grow
// when the same effect fires again.

#include "battle/TripObject_Battle.h"
#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitNode.h"

namespace {

bool hasHealthLeft(const AbilityUnit* enemy) {
    return enemy && enemy->activeData->currentHp() > 0;
}

bool hasLivesLeft(const AbilityUnit* enemy) {
    return enemy && !enemy->activeData->isDeath();
}

void drainHealth(AbilityUnit* enemy, float loss) {
    enemy->activeData->setCurrentHp(enemy->activeData->currentHp() - loss);
}

/// A percentage of an amount, as a whole number of at least 1.
float biteOf(float amount, float percent) {
    return std::max(roundHalfEven(toFinite(amount * percent / 100)), 1.f);
}

} // namespace

AbilityUnit* EnemyDebuff::enemy() const {
    return hero()->firstOppositeUnit();
}

void EnemyDebuff::strike(EnemyStep arrive) {
    const Ref<AbilityUnit> target = enemy();
    const Vec3 position = target->unitNode->node->position();
    sendProjectile(position, [this, target, position, arrive] {
        arrive(target, position);
        stateOver();
    });
}

void EnemyDebuff::strikeInEarnest(EnemyStep arrive) {
    realTrigger();
    shake();
    strike(std::move(arrive));
}

// ---- These four never count as having acted, so as one-shots they do not use up their piece.

void EnemyDebuff::weakenAttack(float amount) {
    if (!hasHealthLeft(enemy()))
        return stateOver();
    strike([this, amount](AbilityUnit* target, Vec3 position) {
        target->activeData->setValue(UnitParameterType::ReduceAtkTemp, amount, key);
        showAmount(position, "reduceAtkIcon", -amount);
    });
}

void EnemyDebuff::expose(float percent) {
    if (!hasHealthLeft(enemy()))
        return stateOver();
    strike([this, percent](AbilityUnit* target, Vec3 position) {
        target->activeData->setValue(UnitParameterType::AddHurtRateTemp, percent / 100, key);
        showPercentage(position, "addHurtRateTemp", roundHalfEven(percent));
    });
}

void CardActObject_ReduceEnemyAtk::act(const TriggerArgument&) {
    weakenAttack(value());
}

/// The value for every so many targets of one type.
void CardActObject_ReduceEnemyByTargetCount::act(const TriggerArgument&) {
    const int counted =
        countOf(targetsWhere([this](CardUnit* piece) { return piece->cardConfig()->id == config().targetCard; }));
    const float amount = roundHalfEven(stepsOf(counted, config().count) * value());
    if (amount <= 0)
        return stateOver();
    weakenAttack(amount);
}

void CardActObject_AddEnemyHurtRate::act(const TriggerArgument&) {
    expose(value());
}

/// The value for every so many occurrences of the tag on the targets.
void CardActObject_AddEnemyHurtRateByTargetCount::act(const TriggerArgument&) {
    const float percent =
        roundHalfEven(stepsOf(countTag(getTargetCardUnits(), config().targetCard), config().count) * value());
    if (percent <= 0)
        return stateOver();
    expose(percent);
}

// ---- The others

/// A share of the health it has when the projectile lands.
void CardActObject_ReduceEnemyHp::act(const TriggerArgument&) {
    if (!hasLivesLeft(enemy()))
        return stateOver();
    const auto drain = [this](AbilityUnit* target, Vec3 position) {
        const float loss = biteOf(target->activeData->currentHp(), value());
        drainHealth(target, loss);
        showAmount(position, "cureIcon", -loss);
    };
    if (config().needAni)
        return strikeInEarnest(drain);
    realTrigger();
    shake();
    drain(enemy(), enemy()->unitNode->node->position());
    stateOver();
}

void CardActObject_RemoveEnemyLife::act(const TriggerArgument&) {
    if (!hasLivesLeft(enemy()))
        return stateOver();
    strikeInEarnest([lives = std::max(roundHalfEven(value()), 0.f)](AbilityUnit* target, Vec3 position) {
        target->activeData->setLife(std::max(target->activeData->life() - lives, 0.f));
        showAmount(position, "cureIcon", -lives);
    });
}

/// A share of the shield it has when the projectile lands.
void CardActObject_ReduceEnemyDefenceRate::act(const TriggerArgument&) {
    if (!enemy() || enemy()->defence() <= 0)
        return stateOver();
    strikeInEarnest([this](AbilityUnit* target, Vec3 position) {
        const float loss = std::min(biteOf(target->defence(), value()), target->defence());
        target->reduceDefence(loss);
        showAmount(position, "shieldIcon", -loss);
    });
}

/// Those of several pieces multiply, so none goes below zero: two negative factors would cancel out.
void CardActObject_ReduceEnemyAtkRateMultiplyTemp::act(const TriggerArgument&) {
    const Ref<AbilityUnit> target = enemy();
    if (!target)
        return stateOver();
    performAlone([this, target, bar = target->healthBar()->node->position()] {
        sendProjectile(bar, [this, target, bar, percent = value()] {
            target->activeData->setReduceAtkRateTempByMul(key, std::max(1 - percent / 100, 0.f));
            showPercentage(bar, "reduceAtkIcon", -percent);
            playShieldSound();
        });
    });
}

/// Passes a share of a hit on the first enemy on to the second.
void CardActObject_ConvertHurtToNextEnemy::act(const TriggerArgument& argument) {
    const auto* hit = as<UnitHurtParameters>(argument.object);
    const Refs<AbilityUnit>& enemies = battle()->enemyList;
    if (!hit || enemies.size() < 2 || hit->target.get() != enemies[0].get())
        return stateOver();

    if (const float loss = roundHalfEven(rate() * hit->count); loss > 0) {
        realTrigger();
        shake();
        const Vec3 bar = enemies[1]->healthBar()->node->position();
        sendProjectile(enemies[0]->unitNode->node->position(), bar, [next = enemies[1], bar, loss] {
            drainHealth(next, loss);
            showAmount(bar, "cureIcon", -loss);
        });
    }
    stateOver();
}
