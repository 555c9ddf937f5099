#pragma once

#include "playtest/Driver.h"
#include "playtest/Runs.h"

/// Everything that the command line may say. Each command reads the part that is meant for it.
struct PlaytestArguments {
    Driver::Options options;
    std::string file;
    std::string output;
    std::vector<std::string> only;
    float seconds = 0;
    RunOptions run;
    int runs = 1;
    int kills = 0;
    bool boot = false;
    bool tree = false;
};

// The commands. Each returns whether all was well, or throws.
bool scriptCommand(const PlaytestArguments& arguments);
bool galleryCommand(const PlaytestArguments& arguments);
bool templateCommand(const PlaytestArguments& arguments);
bool benchCommand(const PlaytestArguments& arguments);
bool contentCommand(const PlaytestArguments& arguments);
bool runCommand(const PlaytestArguments& arguments);
bool monkeyCommand(const PlaytestArguments& arguments);
bool killCommand(const PlaytestArguments& arguments);
bool endureCommand(const PlaytestArguments& arguments);
