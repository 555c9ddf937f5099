#pragma once

#include "playtest/Driver.h"

struct KillReport {
    int kills = 0;
    /// Kills that came between the writing of a save and its taking the old one's place, or just after.
    int openedLastButOne = 0;
    /// Starts that went on with a saved run through the menu's button.
    int continued = 0;

    std::string json() const;
};

/// Lets one process after another play on the same saves, and ends each with SIGKILL at a random moment. Fails unless
/// every start opens the last or the last but one save that was written, and plays on from it with no logged error.
/// Call it while no `Driver` exists: each process is a fork of this one.
KillReport runKillTest(Driver::Options options, int kills);
