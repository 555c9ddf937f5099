#pragma once

/// The side and role of a fighting body.
enum class AbilityUnitType { None = 0, Hero = 1, Enemy = 2, Soldier = 3 };
