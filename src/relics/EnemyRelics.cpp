/*
 * Works against the units opposite abilityUnit: it raises the damage they take, drains or ends
 * their health, and lowers or blocks their attack. Rates on them go mostly through writeUnit,
 * while health is changed directly on activeData, without a hit. Where fly() is given a callback,
 * the target is checked before the launch and the change is made when the callback runs, so what
 * must be remembered from the launch is captured.
 */
#include "relics/RelicKinds.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "foundation/FloatConvert.h"
#include "relics/RelicData.h"
#include "runs/TripConfig_Battle.h"
#include "units/Enemy.h"
#include "units/UnitHurtParameters.h"

// The relics that weaken, wound and stop the enemies.

namespace {

constexpr float PercentPerFuryStep = 10;

float percentOfHealth(const AbilityUnit& unit, float percent) {
    // Reckoned from current health, not the maximum, and rounded down: 10 percent of 45 is 4, and
    // of 9 it is 0.
    return std::floor(unit.activeData->currentHp() * percent / 100);
}

/// Past dodge, shield and armour, and without raising a hit.
void drainHealth(AbilityUnit& unit, float amount) {
    unit.activeData->setCurrentHp(unit.activeData->currentHp() - amount);
    // No hit is raised to carry this loss, so it is added to the total by hand.
    unit.addTotalHurtValue(amount);
}

} // namespace

// Taking more damage

bool RelicObject_AddHurtRateByRemainHealth::triggerAct(const RelicCue&) {
    // Four steps at value 5 make 0.2. A bonus of 0 passes the test below and is written too; only
    // a negative one stops the relic.
    const float bonus = static_cast<float>(heroData()->missingHealthSteps(PercentPerFuryStep)) * value() / 100;
    if (bonus < 0)
        return false;
    for (AbilityUnit* enemy : abilityUnit->getOppositeUnit())
        writeUnit(enemy, UnitParameterType::AddHurtRateTemp, bonus);
    shake();
    return true;
}

bool RelicObject_AddHurtRateByElite::triggerAct(const RelicCue&) {
    if (!fight()->tripConfig()->isBoss() && !fight()->tripConfig()->isElite())
        return false;
    // The fight has to be a boss or elite one to get here, and the cast then limits the bonus to
    // opposite units of class Enemy.
    for (AbilityUnit* enemy : abilityUnit->getOppositeUnit())
        if (as<Enemy>(enemy))
            writeUnit(enemy, UnitParameterType::AddHurtRateTemp, rate());
    return true;
}

// Losing health

bool RelicObject_ReduceTargetHpRate::triggerAct(const RelicCue& cue) {
    const auto* hit = as<UnitHurtParameters>(cue.subject);
    auto* target = hit ? as<AbilityUnit>(hit->target) : nullptr;
    // A loss of 0 covers three cases at once: the cue is no hit, its target is no AbilityUnit, or
    // the percentage floors to 0. The hit keeps its own count, so the loss comes on top of it.
    const float loss = target ? percentOfHealth(*target, value()) : 0;
    if (loss <= 0)
        return false;
    drainHealth(*target, loss);
    shake();
    return true;
}

bool RelicObject_ReduceEnemyHpRate::triggerAct(const RelicCue&) {
    // Units that are over are skipped, so the drain goes to the first one still in the fight.
    const auto enemy =
        firstWhere(abilityUnit->getOppositeUnit(), [](const AbilityUnit* each) { return !each->isOver; });
    if (!enemy)
        return false;
    const float loss = percentOfHealth(*enemy, value());
    // The health is gone before the flight starts; the bullet has an empty callback and, like the
    // number, only shows the loss.
    drainHealth(*enemy, loss);
    fly(relicConfig()->url, positionOf(enemy), {}, EffectBulletLocusType::Line);
    popNumber(positionOf(enemy), "cureIcon", -loss);
    shake();
    return true;
}

bool RelicObject_KillEnemyByBelowHp::triggerAct(const RelicCue&) {
    const Ref<AbilityUnit> enemy = abilityUnit->firstOppositeUnit();
    // One blow travels at a time: a cue that arrives while another is on its way is refused until
    // the callback clears isInFlight.
    if (isInFlight || !enemy || enemy->isOver)
        return false;
    const float health = enemy->activeData->currentHp();
    // An enemy qualifies at or under the rate, or with 1 health or less whatever the rate: at rate
    // 0.25, 50 of 200 qualifies, and so does 1 of 3, though that is a third. One already at 0 is
    // left alone.
    if (health <= 0 || (health / enemy->maxHp() > rate() && health > 1))
        return false;

    shake();
    isInFlight = true;
    fly(relicConfig()->url, positionOf(enemy), [this, enemy, life = enemy->activeData->life(), release = holdRound()] {
        // The blow was meant for one life: if that ended on the way, the next is spared.
        if (enemy->activeData->life() == life)
            enemy->activeData->setCurrentHp(0);
        isInFlight = false;
        release();
    });
    return true;
}

// Attacking less

bool RelicObject_ReduceEnemyAtkRate::triggerAct(const RelicCue&) {
    for (AbilityUnit* enemy : abilityUnit->getOppositeUnit())
        writeUnit(enemy, UnitParameterType::ReduceAtkRateTemp, rate());
    return true;
}

bool RelicObject_ReduceEnemyAtkValue::triggerAct(const RelicCue&) {
    const float cut = roundHalfEven(value());
    // Enemies without base attack are filtered out, so they get neither a cut nor a number, and if
    // none remains the relic reports no use.
    const auto armed = filtered(abilityUnit->getOppositeUnit(),
                                [](const AbilityUnit* enemy) { return enemy->activeData->baseAtk() > 0; });
    for (const AbilityUnit* enemy : armed) {
        enemy->activeData->reduceValue(UnitParameterType::Atk, cut, key);
        if (adds())
            popNumber(positionOf(enemy), "reduceAtkIcon", -cut);
    }
    return !armed.empty();
}

bool RelicObject_CantEnemyAct::triggerAct(const RelicCue&) {
    const Ref<AbilityUnit> enemy = abilityUnit->firstOppositeUnit();
    // value() is a chance in percent, rolled only once a living enemy is found: at 30, a roll of
    // 0.25 goes on and one of 0.4 ends here.
    if (!enemy || enemy->activeData->isDeath() || value() < FloatConvert::toCCRandom01() * 100)
        return false;
    shake();
    // The enemy is barred from acting when the callback runs, not at the launch.
    fly(relicConfig()->url, healthBarOf(enemy), [this, enemy] { enemy->activeData->canActObject->set(key, false); });
    return true;
}

bool RelicObject_ConvertEnemyAtkByCoin::triggerAct(const RelicCue&) {
    const Ref<AbilityUnit> enemy = abilityUnit->firstOppositeUnit();
    // Fixed before the attack is lowered, so the relic's own cut does not shrink the loot: an
    // attack of 24 at value 50 makes 12. A missing or dead enemy gives 0 and ends the method.
    const int loot = enemy && !enemy->activeData->isDeath() ? roundToInt(enemy->atkValue() * value() / 100) : 0;
    if (loot <= 0)
        return false;
    shake();
    const Vec3 purse = healthBarOf(enemy);
    // Whether there is a tile is settled at the launch and kept in shown, so the callback does not
    // ask again.
    fly(relicConfig()->url, purse, [=, this, shown = tile() != nullptr] {
        // The argument is the share that remains, not the share taken: rate 0.25 passes 0.75.
        enemy->activeData->setReduceAtkRateTempByMul(key, 1 - rate());
        if (!shown) {
            heroData()->addCoin(loot);
            return;
        }
        popNumber(purse, "reduceAtkIcon", -value(), /*percentage=*/true);
        // The payout is capped by the count for the relic's level: loot of 12 with a count of 10
        // pays 10. It is credited when the second flight ends, together with the number at the
        // counter.
        const int coins = std::min(loot, config().getCurrentCount(relicData->level));
        flyFrom(purse, "coinIcon", belowCoinCounter(), [this, coins] {
            heroData()->addCoin(coins);
            popNumber(belowCoinCounter(), "coinIcon", static_cast<float>(coins));
        });
    });
    return true;
}
