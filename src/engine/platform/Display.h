#pragma once

#include "engine/platform/Screen.h"

#include <memory>
#include <string>
#include <utility>

class Renderer;
struct SDL_Window;

/// The window, or the pretence of one. A hidden display has a size but opens nothing until somebody wants a picture,
/// and then draws off screen, so it works on a machine with no display at all. The game itself goes through `Screen`.
class Display {
public:
    struct Options {
        bool visible = true;
        std::string title;
        /// 0: as the player last left it, or else a size that suits the desktop.
        int width = 0;
        int height = 0;
        /// Whether a picture waits for the display's refresh. Only measurements switch it off.
        bool vsync = true;
    };

    /// The application's display; a hidden one while there is no application.
    static Display& current();

    /// Throws std::runtime_error when a visible window cannot be opened.
    explicit Display(Options options);
    ~Display();
    Display(const Display&) = delete;
    Display& operator=(const Display&) = delete;

    bool visible() const { return options.visible; }
    bool minimised() const;
    int width() const { return pixelWidth; }
    int height() const { return pixelHeight; }
    bool fullScreen() const { return isFullScreen; }
    void setFullScreen(bool fullScreen);
    void setMode(int width, int height, bool fullScreen);
    std::vector<Resolution> resolutions() const;
    /// Picks up a size that the player or the window manager gave the window.
    void refreshSize();
    void setIcon(const struct Pixels& icon);

    /// Window coordinates run from the top left and, on dense displays, are coarser than pixels.
    Vec2 windowToScreen(int x, int y) const;
    std::pair<int, int> screenToWindow(Vec2 position) const;
    void warpCursor(Vec2 position);

    Renderer& renderer();

private:
    void open();
    void close();
    void chooseFirstMode();
    void rememberMode() const;
    Resolution desktop() const;

    Options options;
    Display* previous = nullptr;
    SDL_Window* window = nullptr;
    std::unique_ptr<Renderer> openRenderer;
    int pixelWidth = 1920;
    int pixelHeight = 1080;
    float density = 1;
    bool isFullScreen = false;
};
