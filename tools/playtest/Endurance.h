#pragma once

#include "playtest/Runs.h"

#include <set>

/// The game as it stands on the map, after a fight.
struct EnduranceSample {
    int floor = 0;
    std::size_t liveObjects = 0;
    int pieces = 0;
    double residentMb = 0;
    /// Of the fight's first enemy, as it appeared.
    float enemyHealth = 0;
    float enemyAttack = 0;

    std::string json() const;
};

struct EnduranceReport {
    RunReport run;
    /// Every label that showed a number nobody can read: not finite, too long, or too wide for its box.
    std::set<std::string> unreadable;
};

/// Plays an Endless run to a floor that no hero reaches unaided: this one cannot die, and enemies that outlast a few
/// rounds are struck down.
EnduranceReport runEndurance(Driver& driver, RunOptions options,
                             const std::function<void(const EnduranceSample&)>& afterFight);
