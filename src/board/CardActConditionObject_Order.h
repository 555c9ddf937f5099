#pragma once

#include "board/CardBaseActConditionObject.h"

#include <string>

/// The trigger of effects that act once a round in their turn. It does not fire the effect itself but files
/// it in the fight's queue, at the position of its kind.
class CardActConditionObject_Order final : public CardBaseActConditionObject {
public:
    enum class State { None = 0, Wait = 1, Stay = 2 };

    /// The turns of a round. Pieces are reshaped and made first, then strengthened, then the hero is shielded
    /// and the enemy weakened, and only then do the attacks use it all.
    enum class OrderByAct {
        None,
        Copy,
        Mix,
        MergeUnitToOthers,
        AbsorbAct,
        AddExtraAct,
        AddAtkValueForeverByKillTarget,
        Move,
        CopyAct,
        AddHealth,
        AddTempMaxHealth,
        AddTempHealth,
        AddTempLevel,
        AddRound,
        AddTempAffixes,
        Cure,
        CureByRate,
        HurtCard,
        HurtSelf,
        ConvertTarget,
        ConvertTargetById,
        DeleteTarget,
        DeleteCard,
        AddUnit,
        AddUnitByOwn,
        AddPackageCardByEmptyLattice,
        AddCoin,
        AddFood,
        AddFoodRate,
        Decompose,
        AddAtkValueByRandom,
        AddAtkValueByEnemyHealth,
        AddAtkValue,
        AddAllAtkValue,
        AddAtkValueByUnAtkUnit,
        AddAtkValueForever,
        AddAtkValueByKillTarget,
        AddAtkValueByHealthLack,
        AddAtkByTarget,
        AddAtkValueByRoundSameCard,
        AddAtkValueByAll,
        AddAtkValueByCostTargetValue,
        AddAllAtkValueByAtkObj,
        AddAtkValueByPackageCount,
        AddAtkRate,
        AddAtkRateForever,
        AddAtkRateByHealthLack,
        AddAtkRateByTargetCardToRange,
        AddAllAtkRateByNoAtkObj,
        AddDefenceValue,
        AddDefenceRate,
        ReduceSelfHurtRateTemp,
        ReduceEnemyByTargetCount,
        ReduceEnemyAtk,
        AddEnemyHurtRate,
        AddEnemyHurtRateByTargetCount,
        RemoveEnemyLife,
        ReduceEnemyAtkRateMultiplyTemp,
        DeleteRoundCard,
        DeleteRoundTarget,
        AtkConvertHeroDefence,
        AddHeroDefence,
        AddHeroDefenceByTargetCount,
        AddAtkValueByDefence,
        AddAtkCount,
        AddAtkCountByCardCount,
        AddAtkCountByTarget,
        AddAtkCountByLattice,
        AbsorbBaseAtk,
        AddAtkRateByTargetCantAtk,
        AddAtkValueByMergeCount,
        AddCriticalRate,
        AddCriticalDamageForever,
        KillCardByBelowLevel,
        LockLattice,
        KillSelf,
        CantRecycle,
        ConvertHurtToNextEnemy,
        ReduceEnemyDefenceRate,
        AddAtkValueByAffixesCount,
        Fire,
        Atk
    };

    static constexpr const char* DefaultCardActObject = "BattleCardActObject";
    /// The class of the group that fires effects of a kind.
    static std::string groupClassName(const std::string& effectType);
    /// The position of a kind in the round; 0, first of all, for a kind that has none.
    static int orderOf(const std::string& effectType);

    using CardBaseActConditionObject::CardBaseActConditionObject;

    void start() override;
    void stop() override;

    int order() const;
    State state() const { return _state; }

private:
    State _state = State::None;
    /// Whether the effect was filed since the last deal.
    bool hasAct = false;

    void setState(State state);
    void fileWhenDue();
};
