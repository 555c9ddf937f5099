/*
 * Carries a hit from its arrival to the loss of health, and keeps the running damage totals that
 * the view shows. A hit from outside passes the dodge roll, the shield, the prepare callbacks and
 * the damage formula, and then drains temporary health before real health. Damage a unit does to
 * itself enters later, at the prepare callbacks, and leaves the temporary health alone. The totals
 * only raise refresh flags here; updateView redraws the labels.
 */
#include "units/AbilityUnit.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "root/EducationNode.h"
#include "runs/BossRewardData.h"
#include "ui/AudioManager.h"
#include "units/AbilityUnitNode.h"

void AbilityUnit::hurt(UnitHurtParameters* parameters, Unit* source) {
    Unit::hurt(parameters, source);
    UnitHurtParameters& hit = *parameters;
    // Dodging is decided before the shield is touched, so a dodged hit costs no defence. An empty
    // hit returns before a roll is made.
    if (hit.count <= 0 || dodges())
        return;
    absorbWithShield(hit);
    if (hit.count > 0) {
        // A hit cancelled by the prepare callbacks ends here without the hurt animation, while one
        // that the shield took whole skips this block and still plays it.
        if (!survivesPrepareHurt(hit))
            return;
        hurtCalculateAction(hit);
        onHurtAction(&hit);
        if (const auto* attacker = as<AbilityUnit>(hit.source))
            attacker->onHurtTargetAction(&hit);
        tripObject()->abilityUnitHurtAction(&hit);
        if (hit.isCritical)
            tripObject()->addCriticalHurtEnemyContByRound(this);
    }
    playHurtAni();
}

void AbilityUnit::hurtBySelf(float count) {
    const auto hit = create<UnitHurtParameters>(count, this, this);
    // No dodge roll and no shield on this path, and the flag makes hurtCalculateAction pass over
    // the temporary health too.
    hit->ignoreTempHp = true;
    if (!survivesPrepareHurt(*hit))
        return;
    hurtCalculateAction(*hit);
    playHurtAni();
    onHurtSelfAction(hit);
}

void AbilityUnit::atkAction(AbilityUnit* target, float value) {
    AudioManager::Instance()->PlaySound(viewObject, "battle_atk1");
    target->hurt(create<UnitHurtParameters>(value, this, target));
    onAtkAction();
}

// A forecast that changes nothing: it weighs shield, damage formula and both kinds of health, but
// not the dodge roll, the prepare callbacks or the boss reward's cap.
bool AbilityUnit::checkIsDeathByHurt(float count) const {
    const float pastShield = count - std::max(defence(), 0.0f);
    return pastShield > 0 && damageOf(pastShield) >= activeData->currentHp() + activeData->currentHpTemp();
}

bool AbilityUnit::dodges() const {
    const float chance = activeData->dodgeRate();
    // Testing for a positive chance first matters, as a roll of exactly 0 would pass the <= test
    // at a chance of 0.
    return chance > 0 && FloatConvert::toCCRandom01() <= chance;
}

void AbilityUnit::absorbWithShield(UnitHurtParameters& hit) {
    // Defence 5 against a hit of 8 leaves no defence and a hit of 3. Zero or negative defence
    // leaves both as they are.
    const float taken = std::min(defence(), hit.count);
    if (taken <= 0)
        return;
    setDefence(defence() - taken);
    hit.count -= taken;
}

bool AbilityUnit::survivesPrepareHurt(UnitHurtParameters& hit) {
    // Both callbacks get the hit itself and can change its count; only the value left after the
    // second one decides.
    onPrepareHurtAction(&hit);
    onPrepareHurt2Action(&hit);
    return hit.count > 0;
}

float AbilityUnit::damageOf(float count) const {
    // The minimum of 1 applies before the extra damage is added. A count of 3 with rates 0.5 and
    // 0.8 gives 1.2, rounded to 1, and an extra value of 2 makes it 3.
    const float softened = roundHalfEven(toFinite(count * activeData->hurtRate() * activeData->armorHurtRate()));
    return std::max(softened, 1.0f) + static_cast<float>(activeData->extraHurtValue());
}

float AbilityUnit::cappedDamage(float damage) const {
    // With 100 maximum health and 10 temporary, the cap is 60. The reward is looked up only for
    // damage above that, and its value is the percent chance that the cap applies.
    const float cap = roundHalfEven(maxHp() * 0.5f + activeData->currentHpTemp());
    const BossRewardData* reward = damage > cap ? activeBossReward(BossRewardType::MaxHurtByMaxHpRate) : nullptr;
    return reward && FloatConvert::toCCRandom01(100) <= reward->value() ? cap : damage;
}

void AbilityUnit::hurtCalculateAction(UnitHurtParameters& hit) {
    float damage = cappedDamage(damageOf(hit.count));
    const float buffer = activeData->currentHpTemp();
    if (buffer > 0 && damage > 0 && !hit.ignoreTempHp) {
        // Damage 12 against a buffer of 5 takes 5 from the buffer and 7 from health. Each part is
        // booked on its own, so finalHurtValue still grows by 12.
        const float taken = std::min(buffer, damage);
        activeData->setCurrentHpTemp(buffer - taken);
        bookDamage(hit, taken);
        damage -= taken;
    }
    if (damage > 0) {
        activeData->setCurrentHp(activeData->currentHp() - damage);
        bookDamage(hit, damage);
    }
}

void AbilityUnit::bookDamage(UnitHurtParameters& hit, float amount) {
    hit.finalHurtValue += amount;
    addTotalHurtValue(amount);
    if (hit.isCritical)
        setTotalCriticalValue(_totalCriticalValue + amount);
}

void AbilityUnit::playHurtAni() {
    // Pieces may go on hitting a body that has gone, whose view another may have taken.
    if (!isOver && !mainNode->skipAni())
        unitNode->playHurtAni();
}

void AbilityUnit::setTotalHurtValue(float value) {
    _totalHurtValue = toFinite(value);
    // Several hits between two view updates cost one redraw of the label.
    needRefreshTotalHurtValueView = true;
}

void AbilityUnit::setTotalCriticalValue(float value) {
    _totalCriticalValue = toFinite(value);
    needRefreshTotalCriticalValueView = true;
}

void AbilityUnit::cure(float count) {
    Unit::cure(count);
    activeData->setCurrentHp(activeData->currentHp() + count);
}

void AbilityUnit::setDefence(float value) {
    activeData->setValue(UnitParameterType::Defence, toFinite(value));
}

float AbilityUnit::scaledDefence(float value) const {
    return roundHalfEven(value * activeData->addDefenceRate());
}

void AbilityUnit::addDefence(float value, bool /*statAddByBattle*/) {
    setDefence(defence() + scaledDefence(value));
}

void AbilityUnit::reduceDefence(float value) {
    // Losses are rounded but not scaled by addDefenceRate, unlike the gains in addDefence.
    setDefence(defence() - roundHalfEven(value));
}
