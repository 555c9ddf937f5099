#pragma once

#include "playtest/Driver.h"
#include "runs/ChapterConfig.h"
#include "runs/TripConfig_Battle.h"

/// How `playRun` plays.
struct RunOptions {
    enum class Policy { Auto, Greedy };

    ChapterType chapter = ChapterType::Hades;
    Policy policy = Policy::Auto;
    /// The run is broken off once it has come this far; 0 lets it go on to its end.
    int maxFloor = 0;
    bool skipAnimations = false;
    /// Game seconds a frame. Longer frames make for quicker runs.
    float step = Driver::FrameSeconds;
    /// Every talent is bought before the run.
    bool allTalents = false;
    /// This build is dealt, unlocked or not, and the greedy policy leans towards it; 0 for none.
    int build = 0;
    /// For whoever watches the run or meddles with it.
    std::function<void()> afterFrame{};
};

/// How one fight of a run went.
struct FightReport {
    TripBattleType type = TripBattleType::Normal;
    /// The bosses beaten before it.
    int region = 0;
    int enemy = 0;
    int rounds = 0;
    /// The hero's health at its start and end.
    int healthBefore = 0;
    int healthAfter = 0;
    int pieces = 0;
    /// The kind of the piece that dealt the most damage.
    int bestPiece = 0;

    std::string json() const;
};

/// A visit to a shop or a Training Yard, as the hero found it.
struct VisitReport {
    std::string type;
    /// The bosses beaten before it.
    int region = 0;
    int coins = 0;
    bool couldBuy = false;

    std::string json() const;
};

struct RunReport {
    enum class Result { Won, Lost, Capped, Stalled };

    int seed = 0;
    Result result = Result::Stalled;
    int floor = 0;
    int bosses = 0;
    std::vector<int> builds;
    std::vector<int> relics;
    std::vector<FightReport> fights;
    std::vector<VisitReport> visits;
    double gameSeconds = 0;
    double wallSeconds = 0;
    int errors = 0;

    bool isClean() const { return result != Result::Stalled && errors == 0; }
    std::string json() const;
};

/// Plays one whole run on a booted game, with no drawing. It continues the saved run of that chapter if there is one.
RunReport playRun(Driver& driver, const RunOptions& options);
