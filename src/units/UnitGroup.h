#pragma once

#include <string>

/// The lists that the unit manager keeps, in the order it updates them.
struct UnitGroup {
    static constexpr int None = 0;
    static constexpr int TestUnit = 1;
    static constexpr int NumberBullet = 2;
    static constexpr int AbilityUnit = 3;
    static constexpr int FlyIconUnit = 4;
    static constexpr int EffectBullet = 5;
    static constexpr int Max = 6;

    /// The class a group is filled with when none is named; empty for a group without one.
    static std::string getUnitClassName(int group);
};
