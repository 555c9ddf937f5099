#pragma once

#include "effects/PieceEffect.h"
#include "pieces/CardActConfigs.h"

/// Every kind of piece effect but the two attacks. A kind is one function, `act`, described where it is
/// defined: in the source file named above its group. To add one, list it here, in pieces/CardActConfigs.h
/// and in pieces/EffectKinds.def.

/// A kind together with its own config class.
template <class Config, class Base = PieceEffect>
class EffectOfKind : public Base {
public:
    using Base::Base;

protected:
    const Config& config() const { return static_cast<const Config&>(*this->actConfig()); }
};

/// Effects that give the hero a shield.
class ShieldEffect : public PieceEffect {
public:
    using PieceEffect::PieceEffect;

protected:
    void giveShield(float shield) const;
    /// Sends a projectile to the hero's shield icon; `amount` is read when it lands.
    void sendShield(std::function<float()> amount, Step arrived = {});
};

/// Effects that send an amount to the hero's health bar.
class HeroHealthEffect : public PieceEffect {
public:
    using PieceEffect::PieceEffect;

protected:
    void sendToHealthBar(const std::string& icon, float amount, std::function<void(float)> apply);
};

/// Effects that weaken the enemy in front when their projectile lands, and end then.
class EnemyDebuff : public PieceEffect {
public:
    using PieceEffect::PieceEffect;

protected:
    using EnemyStep = std::function<void(AbilityUnit* enemy, Vec3 position)>;

    AbilityUnit* enemy() const;
    void strike(EnemyStep arrive);
    /// Counts as having acted, and shakes the piece.
    void strikeInEarnest(EnemyStep arrive);
    void weakenAttack(float amount);
    void expose(float percent);
};

/// Effects that kill pieces and put others on their cells.
class ConversionEffect : public PieceEffect {
public:
    using PieceEffect::PieceEffect;

protected:
    void convert(const Pieces& victims, std::function<Ref<CardData>(CardUnit* victim)> makeReplacement);
};

#define PIECE_EFFECT_OF(Base, Kind)                                                                                    \
    class CardActObject_##Kind final : public EffectOfKind<CardActConfig_##Kind, Base> {                               \
    public:                                                                                                            \
        using EffectOfKind::EffectOfKind;                                                                              \
                                                                                                                       \
    private:                                                                                                           \
        void act(const TriggerArgument& argument) override;                                                            \
    }
#define PIECE_EFFECT(Kind) PIECE_EFFECT_OF(PieceEffect, Kind)

// AttackValueBuffs.cpp
PIECE_EFFECT(AddAtkValue);
PIECE_EFFECT(AddAtkValueForever);
PIECE_EFFECT(AddAtkValueByPackageCount);
PIECE_EFFECT(AddAtkValueByHealthLack);
PIECE_EFFECT(AddAtkValueByMergeCount);
PIECE_EFFECT(AddAtkValueByAll);
PIECE_EFFECT(AddAtkValueByDefence);
PIECE_EFFECT(AddAtkValueByRandom);
PIECE_EFFECT(AddAtkValueByEnemyHealth);
PIECE_EFFECT(AddAtkByTarget);
PIECE_EFFECT(AddAtkValueByKillTargetAtkValue);
PIECE_EFFECT(AddAtkValueForeverByKillTarget);
PIECE_EFFECT(AddAtkValueByCostTargetValue);
PIECE_EFFECT(AddAtkValueByUnAtkUnit);
PIECE_EFFECT(AddAtkValueByAffixesCount);
PIECE_EFFECT(AddAllAtkValueByAtkObj);
PIECE_EFFECT(AbsorbBaseAtk);

// AttackRateBuffs.cpp
PIECE_EFFECT(AddAtkRate);
PIECE_EFFECT(AddAtkRateForever);
PIECE_EFFECT(AddAtkRateByTargetCardToRange);
PIECE_EFFECT(AddAtkRateByHealthLack);
PIECE_EFFECT(AddAtkRateByTargetCantAtk);
PIECE_EFFECT(AddAtkRateByKillTarget);
PIECE_EFFECT(AddAllAtkRateByNoAtkObj);
PIECE_EFFECT(AddCriticalRate);
PIECE_EFFECT(AddCriticalDamageForever);
PIECE_EFFECT(AddCriticalDamageByTarget);

// SupportBuffs.cpp
PIECE_EFFECT(AddAtkCount);
PIECE_EFFECT(AddAtkCountByTarget);
PIECE_EFFECT(AddAtkCountByCardCount);
PIECE_EFFECT(AddAtkCountByLattice);
PIECE_EFFECT(AddDefenceValue);
PIECE_EFFECT(AddDefenceRate);
PIECE_EFFECT(AddFoodRate);
PIECE_EFFECT(AddRound);

// PieceStateBuffs.cpp
PIECE_EFFECT(AddTempLevel);
PIECE_EFFECT(AddTempAffixes);
PIECE_EFFECT(CantRecycle);
PIECE_EFFECT(CantMerge);
PIECE_EFFECT(AddTargetValue);

// Summons.cpp
PIECE_EFFECT(AddUnit);
PIECE_EFFECT(AddUnitByOwn);
PIECE_EFFECT(AddPackageCardByEmptyLattice);
PIECE_EFFECT(AddLastDisappearUnit);
PIECE_EFFECT(Copy);

/// Makes one piece for every so many targets that attack.
class CardActObject_AddUnitByAtkObj : public EffectOfKind<CardActConfig_AddUnitByAtkObj> {
public:
    using EffectOfKind::EffectOfKind;

private:
    void act(const TriggerArgument& argument) override;
    virtual bool checkIsAtk() const { return true; }
};

/// The same for targets that do not attack.
class CardActObject_AddUnitByNoAtkObj final : public CardActObject_AddUnitByAtkObj {
public:
    using CardActObject_AddUnitByAtkObj::CardActObject_AddUnitByAtkObj;

private:
    bool checkIsAtk() const override { return false; }
};

// Removals.cpp
PIECE_EFFECT(DeleteCard);
PIECE_EFFECT(DeleteTarget);
PIECE_EFFECT_OF(ConversionEffect, ConvertTarget);
PIECE_EFFECT_OF(ConversionEffect, ConvertTargetById);
PIECE_EFFECT(KillSelf);
PIECE_EFFECT(KillCardByBelowLevel);
PIECE_EFFECT(Decompose);
PIECE_EFFECT(Mix);
PIECE_EFFECT(AbsorbAct);

// BoardTricks.cpp
PIECE_EFFECT(Move);
PIECE_EFFECT(LockLattice);
PIECE_EFFECT(CopyAct);
PIECE_EFFECT(AddExtraAct);

/// Merges two targets of one level by a recipe.
class CardActObject_MergeUnitToOthers final : public EffectOfKind<CardActConfig_MergeUnitToOthers> {
public:
    using EffectOfKind::EffectOfKind;

private:
    /// The two pieces in flight, which no other effect may take meanwhile.
    Pieces pair;

    void act(const TriggerArgument& argument) override;
    void leaveStay() override;
    Pieces findPair() const;
    Ref<CardData> combine(CardConfig* resultType) const;
    void completeMerge(CardData* result, Vec3 meetingPoint);
};

// HeroEffects.cpp
PIECE_EFFECT_OF(ShieldEffect, AddHeroDefenceByTargetCount);
PIECE_EFFECT_OF(ShieldEffect, AtkConvertHeroDefence);
PIECE_EFFECT_OF(HeroHealthEffect, Cure);
PIECE_EFFECT_OF(HeroHealthEffect, CureByRate);
PIECE_EFFECT(AddHealth);
PIECE_EFFECT_OF(HeroHealthEffect, AddTempMaxHealth);
PIECE_EFFECT_OF(HeroHealthEffect, AddTempHealth);
PIECE_EFFECT(HurtSelf);
PIECE_EFFECT(HurtCard);
PIECE_EFFECT(ReduceSelfHurtRateTemp);
PIECE_EFFECT(AddDodgeRateTemp);

/// Gives the hero a shield, which the piece's shield bonuses raise.
class CardActObject_AddHeroDefence final : public ShieldEffect {
public:
    using ShieldEffect::ShieldEffect;

    bool isDefenceObj() const override { return true; }
    float defenceValue() const;

private:
    void act(const TriggerArgument& argument) override;
};

// EnemyDebuffs.cpp
PIECE_EFFECT_OF(EnemyDebuff, ReduceEnemyByTargetCount);
PIECE_EFFECT_OF(EnemyDebuff, ReduceEnemyAtk);
PIECE_EFFECT_OF(EnemyDebuff, AddEnemyHurtRate);
PIECE_EFFECT_OF(EnemyDebuff, AddEnemyHurtRateByTargetCount);
PIECE_EFFECT_OF(EnemyDebuff, ReduceEnemyHp);
PIECE_EFFECT_OF(EnemyDebuff, RemoveEnemyLife);
PIECE_EFFECT_OF(EnemyDebuff, ConvertHurtToNextEnemy);
PIECE_EFFECT_OF(EnemyDebuff, ReduceEnemyAtkRateMultiplyTemp);
PIECE_EFFECT_OF(EnemyDebuff, ReduceEnemyDefenceRate);

// ResourceEffects.cpp
PIECE_EFFECT(AddCoin);

/// Gives the hero food, which the piece's food rate raises.
class CardActObject_AddFood final : public PieceEffect {
public:
    using PieceEffect::PieceEffect;

    float foodValue() const;

private:
    void act(const TriggerArgument& argument) override;
};

#undef PIECE_EFFECT
#undef PIECE_EFFECT_OF
