#pragma once

#include "playtest/Driver.h"
#include "playtest/Targets.h"

#include <gmock/gmock.h>

/// A test on the running engine with no game in it: templates, a clock, input and pictures, in a folder of its own.
/// It fails on any logged error that it did not ask for, and leaves nothing behind for the next test.
class EngineTest : public testing::Test {
protected:
    /// Set these in the fixture's constructor. `options.configDir = fixturePath("x")` swaps in small content.
    Driver::Options options;
    std::optional<Driver> driver;

    void SetUp() override;
    void TearDown() override;

    /// A path below tests/fixtures.
    static std::filesystem::path fixturePath(const std::string& name);

    void step(int frames = 1) { driver->step(frames); }
    void wait(float seconds) { driver->wait(seconds); }
    /// Steps until the condition holds, and fails the test when that takes more game seconds than `patience`.
    void waitUntil(const std::function<bool()>& condition, float patience = Driver::Patience);
    /// Whether an error holding the text was logged. Those that were no longer fail the test.
    bool takeError(std::string_view text);

    /// Builds a template's text on a bare canvas.
    Node* show(std::string_view xml);

private:
    Handle<Node> bareCanvas;
};

/// A test on the real game, started for the first time and just past its loading screen.
class GameTest : public EngineTest {
protected:
    void SetUp() override;

    /// Quits, and starts the game again as a new process would, on the same saves and preferences.
    void relaunch();
    /// Plays lines of a playtest script.
    void play(std::string_view script);
};
