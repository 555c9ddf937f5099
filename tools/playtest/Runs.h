#pragma once

#include "playtest/Driver.h"
#include "runs/ChapterConfig.h"

/// How `playRun` plays.
struct RunOptions {
    enum class Policy { Auto, Greedy };

    ChapterType chapter = ChapterType::Hades;
    Policy policy = Policy::Auto;
    /// The run is broken off once it has come this far; 0 lets it go on to its end.
    int maxFloor = 0;
    bool skipAnimations = false;
};

struct RunReport {
    enum class Result { Won, Lost, Capped, Stalled };

    int seed = 0;
    Result result = Result::Stalled;
    int floor = 0;
    int fights = 0;
    int rounds = 0;
    double gameSeconds = 0;
    double wallSeconds = 0;
    int errors = 0;

    bool isClean() const { return result != Result::Stalled && errors == 0; }
    std::string json() const;
};

/// Plays one whole run on a booted game, with no drawing. It continues the saved run of that chapter if there is one.
RunReport playRun(Driver& driver, const RunOptions& options);
