#pragma once

#include "engine/core/Event.h"
#include "engine/draw/Pixels.h"
#include "engine/platform/Display.h"
#include "engine/platform/SystemLanguage.h"

#include <functional>
#include <string>

/// The frame loop. The game runs it in a window; tests and tools keep it hidden, step it with a clock of their own and
/// draw only when they want a picture. There is one at a time.
class Application {
public:
    /// The whole of a program's `main`: opens a window, calls `start` and runs until the player quits. What goes wrong
    /// is logged in one line and gives a non-zero result. The sprites of the first picture are decoded while the
    /// window opens.
    static int main(const std::string& title, const std::vector<std::string>& firstSprites,
                    const std::function<void()>& start);

    /// Throws std::runtime_error, naming it, when the display, the data folder or the font is missing.
    explicit Application(Display::Options options);
    /// Destroys the scene.
    ~Application();

    /// Steps and draws in real time, sleeping between frames, until `quit`.
    void run();
    /// One frame without its picture: devices, pointer events, then the scene.
    void step(float seconds);
    /// Draws and shows the scene, and returns the number of draw calls.
    int draw();
    Pixels screenshot();

    /// Raised every frame when the devices have been read, before pointer events and updates.
    static Event<> onInputAction;
    /// Raised once before the scene is destroyed at the end.
    static Event<> onQuitAction;

    /// Ends the loop after this frame.
    static void quit();
    static bool quitRequested();
    /// 0 or less: as fast as the display refreshes.
    static void setTargetFrameRate(int framesPerSecond);
    /// When off, the game stands still while its window does not have the focus.
    static void setRunInBackground(bool run);
    static SystemLanguage systemLanguage();
    /// Opens an http or https address in the browser, and refuses anything else. A hidden application only logs it.
    static bool openUrl(const std::string& url);

private:
    void readEvents();
    int render();

    Display display;
    bool focused = true;
};
