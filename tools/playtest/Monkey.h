#pragma once

#include <map>
#include <string>

class Driver;

struct MonkeyReport {
    int actions = 0;
    int restarts = 0;
    /// How many actions fell while each window was the newest.
    std::map<std::string, int> windows;

    std::string json() const;
};

/// Clicks, taps, drags and presses at random on a booted game, the same way for the same seed. Throws
/// `PlaytestFailure` when the screen no longer answers to anything.
MonkeyReport runMonkey(Driver& driver, float gameSeconds);
