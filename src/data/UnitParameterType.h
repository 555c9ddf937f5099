#pragma once

#include "foundation/EnumNames.h"

/// The numbered parameters of a unit. The same numbers name the player's resources outside a run
/// (talent points, energy, gifts), and the names are the keys of a unit's save form.
enum class UnitParameterType {
    None = 0,
    CurrentHealth = 1,
    MaxHealth = 2,
    Defence = 3,
    Atk = 4,
    AddAtkRate = 5,
    ReduceAtkTemp = 6,
    AddAtkRateTemp = 7,
    ReduceAtkRateTemp = 8,
    Chip = 9,
    Coin = 10,
    ExtraHurtValue = 11,
    AddHurtRate = 12,
    ReduceHurtRate = 13,
    ReduceHurtRateTemp = 14,
    AddHurtRateTemp = 15,
    Armor = 16,
    Talent = 17,
    Food = 18,
    Energy = 19,
    Gift = 20,
    Life = 21,
    LifeInit = 22,
    DefenceRateTemp = 23,
    CurrentHpTemp = 24,
    AddDodgeRateTemp = 25,
    ReduceAtkRateTempByMul = 26,
    ConvertTempToForeverAffixesRateTemp = 27,
    ExtraAtkCountTemp = 28,
    MaxHealthTemp = 29,
    Max = 30,
};
ENUM_NAMES(UnitParameterType, None, CurrentHealth, MaxHealth, Defence, Atk, AddAtkRate, ReduceAtkTemp, AddAtkRateTemp,
           ReduceAtkRateTemp, Chip, Coin, ExtraHurtValue, AddHurtRate, ReduceHurtRate, ReduceHurtRateTemp,
           AddHurtRateTemp, Armor, Talent, Food, Energy, Gift, Life, LifeInit, DefenceRateTemp, CurrentHpTemp,
           AddDodgeRateTemp, ReduceAtkRateTempByMul, ConvertTempToForeverAffixesRateTemp, ExtraAtkCountTemp,
           MaxHealthTemp, Max)
