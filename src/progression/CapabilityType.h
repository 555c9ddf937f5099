#pragma once

#include "foundation/EnumNames.h"

/// The kinds of talent. Most of them also name a parameter that every run reads.
enum class CapabilityType {
    None,
    AddHealth,
    UnlockCardGroup,
    UnlockCards,
    AddRelic,
    AddLattice,
    AddTripCure,
    InitCoin,
    AddMaxHealthByBoss,
    UnlockTrip,
    CureByBattle,
    AddEliteHurtRate,
    RandomCardCount,
    AddSelectCardRareRate,
};
ENUM_NAMES(CapabilityType, None, AddHealth, UnlockCardGroup, UnlockCards, AddRelic, AddLattice, AddTripCure, InitCoin,
           AddMaxHealthByBoss, UnlockTrip, CureByBattle, AddEliteHurtRate, RandomCardCount, AddSelectCardRareRate)

/// A Single talent can be bought from the start; the List talents open one after another.
enum class CapabilityUnlockType { None, Single, List };
ENUM_NAMES(CapabilityUnlockType, None, Single, List)
