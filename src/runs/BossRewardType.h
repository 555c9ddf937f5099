/*
 * Lists the kinds of boss reward and pairs them with their names. The `ENUM_NAMES` list repeats
 * the enumerators in the same order, so a new kind has to go into both places.
 */
#pragma once

#include "foundation/EnumNames.h"

/// The lasting bonuses that a beaten boss offers.
enum class BossRewardType {
    None,
    AddMaxHealthByRate,
    CureHealthByRate,
    ReduceHurtRate,
    MaxHurtByMaxHpRate,
    AddEnemyHurtRate,
    AddCritical,
    CureByAtkValue,
    CureByAtkCount,
    MergeCure,
    ReduceEnemyAtkRate,
    DeleteCardFromPool,
    UnlockLattice,
    AddCardGroup,
};
ENUM_NAMES(BossRewardType, None, AddMaxHealthByRate, CureHealthByRate, ReduceHurtRate, MaxHurtByMaxHpRate,
           AddEnemyHurtRate, AddCritical, CureByAtkValue, CureByAtkCount, MergeCure, ReduceEnemyAtkRate,
           DeleteCardFromPool, UnlockLattice, AddCardGroup)
