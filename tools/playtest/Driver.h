#pragma once

#include "engine/core/Log.h"
#include "engine/io/FolderLock.h"
#include "engine/platform/Application.h"
#include "engine/platform/InputInjector.h"
#include "playtest/ScratchFolder.h"
#include "ui/UIManager.h"

#include <filesystem>
#include <functional>
#include <optional>
#include <stdexcept>

/// A stall, a target that is not there, or an expectation that does not hold.
class PlaytestFailure : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Runs the real game with no player: it keeps the clock, works the mouse, the touch screen, the keys and a gamepad,
/// and takes pictures. When it goes, so does everything that the game made, and another can start afresh.
class Driver {
public:
    static constexpr float FrameSeconds = 1.0f / 60;
    static constexpr float Patience = 20;

    struct Options {
        int seed = 1;
        SystemLanguage language = SystemLanguage::English;
        int width = 1920;
        int height = 1080;
        /// Where saves and preferences live. Empty: a temporary folder, removed afterwards.
        std::filesystem::path dataDir{};
        /// A folder of config modules that take the place of the shipped ones of the same name.
        std::filesystem::path configDir{};
        /// Opens a real window, and draws every frame.
        bool window = false;
        /// Off, a window's frames follow each other as fast as they are drawn.
        bool vsync = true;
    };

    /// Starts the engine and the templates, on an empty scene.
    explicit Driver(Options options);
    ~Driver();
    Driver(const Driver&) = delete;
    Driver& operator=(const Driver&) = delete;

    /// Starts the game and plays through its loading screen.
    void boot();
    /// Waits for the end of the loading screen, as after a restart.
    void waitUntilLoaded();
    /// Quits and boots again, as a new process would, on the same saves and preferences.
    void relaunch();
    /// Stops the game and the engine and frees all they made.
    void shutDown();
    /// Puts up a bare canvas and an event system, for work that needs no game.
    Node* makeCanvas();

    // Time, in game seconds.

    void step(int frames = 1, float seconds = FrameSeconds);
    void wait(float seconds);
    /// Steps until the condition holds. When that takes too long it fails with "Gave up waiting for <what>".
    void waitUntil(const std::string& what, const std::function<bool()>& condition, float patience = Patience);

    // Windows.

    /// The newest open window of that class name, or null.
    static BaseUI* window(std::string_view className);
    BaseUI* waitForWindow(const std::string& className, float patience = Patience);
    template <class Window>
    Window* waitForWindow(float patience = Patience) {
        const auto find = [] { return UIManager::Instance()->GetUI<Window>(); };
        waitUntil("a window", find, patience);
        return find();
    }

    // Input. A target is described in Targets.h; the driver gives it a few seconds to come within reach.

    void click(const std::string& target) { clickAt(locate(target)); }
    void click(const Node* target) { clickAt(locate(target)); }
    void tap(const std::string& target) { tapAt(locate(target)); }
    void hover(const std::string& target) { hoverAt(locate(target)); }
    /// Works a control with the pad alone: by its own button if it has one, else with the d-pad and A.
    void choose(const std::string& target);
    /// The screen point at which the pointer reaches the target.
    Vec2 locate(const std::string& target);
    Vec2 locate(const Node* target);

    void clickAt(Vec2 point);
    void tapAt(Vec2 point);
    void hoverAt(Vec2 point);
    void drag(Vec2 from, Vec2 to, bool touch = false);
    void wheel(float notches);
    /// Presses and releases a key: "w", "up", "escape"...
    void key(const std::string& name);
    /// Presses and releases one of `padButtons()`, on a pad that is plugged in when first needed.
    void pad(const std::string& name);
    static std::vector<std::string> padButtons();
    InputInjector::VirtualGamepad& gamepad();
    void unplugGamepad();

    /// Writes a PNG of the screen, making its folder.
    void screenshot(const std::filesystem::path& file);

    Application& application() { return *app; }
    const Options options;
    /// The warnings and errors logged since the driver started.
    Log::Capture log;

private:
    void startEngine();
    void useConfig();
    void steerTo(const Node* control);
    Vec2 waitForReach(const std::string& what, const std::function<std::optional<Vec2>()>& reach);

    ScratchFolder scratch;
    FolderLock playerFolder{options.dataDir.empty() ? scratch.path : options.dataDir};
    std::filesystem::path shippedData;
    std::optional<Application> app;
    std::optional<InputInjector::VirtualGamepad> virtualPad;
    bool booted = false;
};
