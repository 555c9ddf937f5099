// Effects that shield, heal or hurt the hero, and those that heal or hurt pieces. Most of the hero's values
// land with a projectile, which may be after the effect has ended.

#include "board/CardAtkObject.h"
#include "effects/EffectKinds.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitNode.h"
#include "units/UnitManager.h"

// ---- Shields

// A one-shot piece's shield is left out of the fight's statistic.
void ShieldEffect::giveShield(float shield) const {
    hero()->addDefence(shield, !actConfig()->death);
}

void ShieldEffect::sendShield(std::function<float()> amount, Step arrived) {
    const Vec3 icon = hero()->healthBar()->getDefenceWorldPos();
    sendProjectile(icon, [this, icon, amount, arrived] {
        const float shield = amount();
        giveShield(shield);
        showAmount(icon, "shieldIcon", shield);
        playShieldSound();
        if (arrived)
            arrived();
    });
}

float CardActObject_AddHeroDefence::defenceValue() const {
    return roundHalfEven((value() + cardUnit->extraDefenceValue()) * cardUnit->defenceRate());
}

void CardActObject_AddHeroDefence::act(const TriggerArgument& argument) {
    realTrigger();
    const auto shield = [this, factor = argument.factor()] { return defenceValue() * factor; };
    afterGameTime(actDelay, [this, shield] { performAlone([this, shield] { sendShield(shield); }); });
}

/// The value for every so many occurrences of the tag on the targets.
void CardActObject_AddHeroDefenceByTargetCount::act(const TriggerArgument&) {
    const float shield =
        roundHalfEven(stepsOf(countTag(getTargetCardUnits(), config().targetCard), config().count) * value());
    if (shield < 1)
        return stateOver();
    realTrigger();
    sendShield([shield] { return shield; }, [this] { stateOver(); });
}

/// A share of the targets' attack, rounded up.
void CardActObject_AtkConvertHeroDefence::act(const TriggerArgument&) {
    const Pieces attackers =
        filtered(piecesOn(getTargetLattices()), [](CardUnit* piece) { return piece->hasAtkObj(); });
    float total = 0;
    for (const auto& piece : attackers)
        for (const auto& effect : piece->actObjectList)
            if (const auto* attack = as<ICardAtkObject>(effect))
                total += attack->atkValue();
    perform(attackers, Badge::None, [this, total] { giveShield(std::ceil(toFinite(value() * total / 100))); });
}

// ---- The hero's health

void HeroHealthEffect::sendToHealthBar(const std::string& icon, float amount, std::function<void(float)> apply) {
    performAlone([this, icon, amount, apply] {
        const Vec3 bar = hero()->healthBar()->node->position();
        sendProjectile(bar, [bar, icon, amount, apply] {
            apply(amount);
            showAmount(bar, icon, amount);
        });
    });
}

void CardActObject_Cure::act(const TriggerArgument&) {
    sendToHealthBar("cureIcon", value(), [this](float amount) { hero()->cure(amount); });
}

/// A share of the hero's maximum health.
void CardActObject_CureByRate::act(const TriggerArgument&) {
    const float share = roundHalfEven(rate() * heroData()->maxHp());
    if (share <= 0)
        return stateOver();
    sendToHealthBar("cureIcon", share, [this](float amount) { hero()->cure(amount); });
}

void CardActObject_AddTempMaxHealth::act(const TriggerArgument&) {
    sendToHealthBar("healthMaxTemp", value(),
                    [this](float amount) { heroData()->setMaxHpTemp(heroData()->maxHpTemp() + amount); });
}

void CardActObject_AddTempHealth::act(const TriggerArgument&) {
    sendToHealthBar("tempHealthIcon", roundHalfEven(value()),
                    [this](float amount) { heroData()->setCurrentHpTemp(heroData()->currentHpTemp() + amount); });
}

/// Never takes the hero's last point of health.
void CardActObject_HurtSelf::act(const TriggerArgument&) {
    performAlone([this] {
        if (value() > 0 && heroData()->currentHp() - value() >= 1)
            unitManager()->createBullet(cardUnit->viewPosition(), hero(), value(), hero());
    });
}

// ---- The hero's defences for the round

/// Firing again changes nothing.
void CardActObject_ReduceSelfHurtRateTemp::act(const TriggerArgument&) {
    realTrigger();
    shake();
    const Vec3 position = hero()->unitNode->node->position();
    sendProjectile(position, [this, position, percent = roundHalfEven(value())] {
        heroData()->setValue(UnitParameterType::ReduceHurtRateTemp, percent / 100, key);
        showPercentage(position, cardUnit->cardConfig()->url, percent);
        stateOver();
    });
}

/// Firings add up.
void CardActObject_AddDodgeRateTemp::act(const TriggerArgument&) {
    performAlone([this] {
        const Vec3 bar = hero()->healthBar()->node->position();
        sendProjectile(bar, [this, bar, percent = value()] {
            heroData()->addValue(UnitParameterType::AddDodgeRateTemp, percent / 100, key);
            showPercentage(bar, "dodgeIcon", percent);
            playShieldSound();
        });
    });
}

// ---- The health of pieces

void CardActObject_AddHealth::act(const TriggerArgument&) {
    buff(targetsWhere([](CardUnit* piece) { return piece->cardData->healthRate() < 1; }), [this](CardUnit* piece) {
        piece->cardData->addHealth(wholeValue());
        showAmount(piece->viewPosition(), "cureIcon", value());
    });
}

void CardActObject_HurtCard::act(const TriggerArgument&) {
    buffEvenNobody(atMost(getTargetCardUnits(), config().getCurrentCount(ownData()->level())),
                   [this](CardUnit* piece) { piece->cardData->reduceHealth(wholeValue()); });
}
