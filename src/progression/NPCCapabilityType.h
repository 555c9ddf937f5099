/*
 * Lists the perk kinds twice, as enum values and as names for ENUM_NAMES; a new perk belongs in
 * both, and in perkTextKey for its description.
 */
#pragma once

#include "foundation/EnumNames.h"

/// The perks that a befriended character lends to every run.
enum class NPCCapabilityType {
    None,
    Relive,
    UpgradeCardAfterBattle,
    ShopDiscount,
    AddMaxHealthByGetRelic,
    AddCoinByTripStart,
    AddSelectCardCountByEnemyDeath,
    AddSelectCardCountByBattleOver,
    AddSelectCardCount,
};
ENUM_NAMES(NPCCapabilityType, None, Relive, UpgradeCardAfterBattle, ShopDiscount, AddMaxHealthByGetRelic,
           AddCoinByTripStart, AddSelectCardCountByEnemyDeath, AddSelectCardCountByBattleOver, AddSelectCardCount)
