/*
 * Keeps the game's window, or only a size when hidden, and converts between window units and
 * screen pixels. A visible display opens in its constructor; a hidden one waits until `renderer`
 * is called. The size comes from the options or the preferences, is measured again by
 * `refreshSize` after each change of a visible window, and is stored by `rememberMode` before the
 * window goes. Displays nest: each becomes the current one and puts its predecessor back when
 * destroyed, so they must go in reverse order of creation.
 */
#include "engine/platform/Display.h"

#include "engine/core/Log.h"
#include "engine/draw/Renderer.h"
#include "engine/io/Preferences.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace {

// Must stay in ascending order: `chooseFirstMode` keeps the last one that fits and falls back on
// the first, and `desktop` takes the last when there is no monitor to ask.
constexpr Resolution CommonSizes[] = {{1280, 720}, {1600, 900}, {1920, 1080}, {2560, 1440}, {3840, 2160}};
// The floor for `setMode` too, and the least that a remembered size must have to be used.
constexpr Resolution SmallestWindow{480, 360};
/// A first window leaves room for the desktop's own bars.
constexpr float FirstWindowShare = 0.9f;

constexpr auto WidthPreference = "screenWidth";
constexpr auto HeightPreference = "screenHeight";
constexpr auto FullScreenPreference = "screenFull";
/// Whether the full screen has the remembered size, and not the desktop's.
constexpr auto OwnModePreference = "screenOwnMode";

Display* currentDisplay = nullptr;

// Both sides must fit. With a share of 0.9 a 1920 by 1080 desktop leaves 1728 by 972, so 1600 by
// 900 fits and 1920 by 1080 does not.
bool fitsInside(const Resolution& size, const Resolution& room, float share) {
    return static_cast<float>(size.width) <= static_cast<float>(room.width) * share &&
           static_cast<float>(size.height) <= static_cast<float>(room.height) * share;
}

} // namespace

Display& Display::current() {
    if (!currentDisplay) {
        // Made on first need and kept until the program ends. It opens no window yet answers with
        // a size of 1920 by 1080.
        static Display standIn({.visible = false, .title = ""});
        currentDisplay = &standIn;
    }
    return *currentDisplay;
}

Display::Display(Options displayOptions) : options(std::move(displayOptions)), previous(currentDisplay) {
    // A size counts only when both sides are given.
    if (options.width > 0 && options.height > 0) {
        pixelWidth = options.width;
        pixelHeight = options.height;
    }
    if (options.visible)
        open();
    // Comes last, so that when `open` throws the former display is still the current one.
    currentDisplay = this;
}

Display::~Display() {
    // Asks the window for its size and flags, so it has to run before `close`.
    if (window)
        rememberMode();
    close();
    currentDisplay = previous;
}

void Display::open() {
    // The driver is chosen during initialisation, so the hint is needed only for that call. It is
    // reset right after, or a visible display opened later would draw off screen too.
    if (!options.visible)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    const bool started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    if (!started)
        throw std::runtime_error(std::string("Cannot open the display: ") + SDL_GetError());

    // With nothing better SDL falls back on a driver that shows nothing, and the game would seem to hang.
    if (const std::string_view driver = SDL_GetCurrentVideoDriver();
        options.visible && (driver == "offscreen" || driver == "dummy") && !SDL_getenv("SDL_VIDEODRIVER")) {
        // `close` does nothing without a window, so the video subsystem is given back here.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("Cannot open the display: neither DISPLAY nor WAYLAND_DISPLAY names a working one");
    }

    if (options.visible && options.width <= 0)
        chooseFirstMode();
    // A hidden window gets no high density, so its pixels match the size asked for and `density`
    // stays 1.
    const Uint32 flags = options.visible ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0;
    window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, pixelWidth,
                              pixelHeight, flags | SDL_WINDOW_OPENGL);
    if (!window)
        throw std::runtime_error(std::string("Cannot open a window on the display: ") + SDL_GetError());
    openRenderer = std::make_unique<Renderer>(window, options.visible && options.vsync);
    if (options.visible) {
        SDL_SetWindowMinimumSize(window, SmallestWindow.width, SmallestWindow.height);
        SDL_StopTextInput();
        // The window starts out windowed, and full screen is applied afterwards. A remembered size
        // of its own needs the monitor's mode changed, which `setMode` does. Both branches end in
        // `refreshSize`, so the real size is known before the first picture.
        if (isFullScreen && Preferences::getInt(OwnModePreference, 0) != 0)
            setMode(pixelWidth, pixelHeight, true);
        else
            setFullScreen(isFullScreen);
    }
}

void Display::close() {
    if (!window)
        return;
    // The renderer draws into the window and so goes first. With `window` null again, a hidden
    // display can reopen on the next call of `renderer`.
    openRenderer.reset();
    SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Display::chooseFirstMode() {
    Resolution size{Preferences::getInt(WidthPreference, 0), Preferences::getInt(HeightPreference, 0)};
    // Missing preferences give 0 by 0 and fail the first test. A size saved on a larger monitor
    // fails the second: 2560 by 1440 on a 1920 by 1080 desktop is replaced by 1600 by 900.
    if (!fitsInside(SmallestWindow, size, 1) || !fitsInside(size, desktop(), 1)) {
        size = CommonSizes[0];
        for (const Resolution& common : CommonSizes)
            if (fitsInside(common, desktop(), FirstWindowShare))
                size = common;
    }
    pixelWidth = size.width;
    pixelHeight = size.height;
    isFullScreen = Preferences::getInt(FullScreenPreference, 0) != 0;
}

void Display::rememberMode() const {
    // A size that the program asked for is not the player's choice.
    if (!options.visible || options.width > 0)
        return;
    Preferences::setInt(FullScreenPreference, isFullScreen);
    // The desktop flag contains the plain full screen bit, so both are masked and compared with
    // the plain one alone.
    const bool ownMode = (SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN_DESKTOP) == SDL_WINDOW_FULLSCREEN;
    Preferences::setInt(OwnModePreference, ownMode);
    // At the desktop's size the window would report the whole screen, so the stored size is left
    // for the return to a window.
    if (!isFullScreen || ownMode) {
        int width = 0;
        int height = 0;
        SDL_GetWindowSize(window, &width, &height);
        Preferences::setInt(WidthPreference, width);
        Preferences::setInt(HeightPreference, height);
    }
    Preferences::save();
}

Resolution Display::desktop() const {
    SDL_DisplayMode mode{};
    // Without a monitor to ask, the largest common size stands in, so a hidden display offers all
    // the common ones in `resolutions`.
    if (!options.visible || SDL_GetDesktopDisplayMode(window ? SDL_GetWindowDisplayIndex(window) : 0, &mode) != 0)
        return std::end(CommonSizes)[-1];
    return {mode.w, mode.h, mode.refresh_rate};
}

bool Display::minimised() const {
    return window && (SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED) != 0;
}

void Display::setFullScreen(bool fullScreen) {
    // The window's size cannot be asked for once it covers the screen.
    if (fullScreen && !isFullScreen)
        rememberMode();
    isFullScreen = fullScreen;
    if (!options.visible)
        return;
    if (SDL_SetWindowFullscreen(window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0) != 0) {
        Log::warning("Cannot switch full screen: {}", SDL_GetError());
        // After a failure the window itself is asked which state it is in.
        isFullScreen = (SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN) != 0;
    }
    refreshSize();
}

void Display::setMode(int width, int height, bool fullScreen) {
    width = std::max(width, SmallestWindow.width);
    height = std::max(height, SmallestWindow.height);
    // Nothing is resized: the off-screen window is dropped, and the next call of `renderer` opens
    // one of the new size. References to the old renderer end here.
    if (!options.visible) {
        close();
        pixelWidth = width;
        pixelHeight = height;
        isFullScreen = fullScreen;
        return;
    }

    // Full screen and a maximised or minimised state are left first, since the new size is meant
    // for a normal window. This also measures `density` afresh for the next step.
    setFullScreen(false);
    SDL_RestoreWindow(window);
    // The caller's size is in pixels, SDL's in window units: at density 2, 1920 by 1080 becomes
    // 960 by 540.
    SDL_SetWindowSize(window, static_cast<int>(std::lround(static_cast<float>(width) / density)),
                      static_cast<int>(std::lround(static_cast<float>(height) / density)));
    const int centre = static_cast<int>(SDL_WINDOWPOS_CENTERED_DISPLAY(SDL_GetWindowDisplayIndex(window)));
    SDL_SetWindowPosition(window, centre, centre);
    if (fullScreen) {
        // Where the monitor has nothing nearer than the desktop's own mode, it need not be taken over.
        const SDL_DisplayMode wanted{0, width, height, 0, nullptr};
        SDL_DisplayMode mode{};
        const bool native = !SDL_GetClosestDisplayMode(SDL_GetWindowDisplayIndex(window), &wanted, &mode) ||
                            (mode.w == desktop().width && mode.h == desktop().height);
        // The steps run only as far as they succeed. If the mode is native or one fails, the
        // window covers the desktop at its own size instead.
        isFullScreen = !native && SDL_SetWindowDisplayMode(window, &mode) == 0 &&
                       SDL_SetWindowFullscreen(window, SDL_WINDOW_FULLSCREEN) == 0;
        if (!isFullScreen)
            setFullScreen(true);
    }
    refreshSize();
}

std::vector<Resolution> Display::resolutions() const {
    const Resolution largest = desktop();
    // The desktop's mode goes in first. The stable sort and `unique` keep the first of equal
    // sizes, so its refresh rate wins over the monitor's other modes of that size.
    std::vector<Resolution> sizes{largest};
    for (const Resolution& common : CommonSizes)
        if (fitsInside(common, largest, 1))
            sizes.push_back({common.width, common.height, largest.refreshRate});
    const int display = options.visible ? SDL_GetWindowDisplayIndex(window) : -1;
    for (int i = 0; display >= 0 && i < SDL_GetNumDisplayModes(display); ++i)
        if (SDL_DisplayMode mode{}; SDL_GetDisplayMode(display, i, &mode) == 0)
            sizes.push_back({mode.w, mode.h, mode.refresh_rate});

    const auto extent = [](const Resolution& size) { return std::pair(size.width, size.height); };
    std::ranges::stable_sort(sizes, {}, extent);
    sizes.erase(std::unique(sizes.begin(), sizes.end(), [&](auto& a, auto& b) { return extent(a) == extent(b); }),
                sizes.end());
    return sizes;
}

void Display::refreshSize() {
    if (!options.visible)
        return;
    int windowWidth = 0;
    SDL_GetWindowSize(window, &windowWidth, nullptr);
    SDL_GL_GetDrawableSize(window, &pixelWidth, &pixelHeight);
    // Neither side may reach 0, because `screenToWindow` divides by the density. A window 960
    // units wide with 1920 pixels has density 2.
    pixelWidth = std::max(pixelWidth, 1);
    pixelHeight = std::max(pixelHeight, 1);
    density = static_cast<float>(pixelWidth) / static_cast<float>(std::max(windowWidth, 1));
}

void Display::setIcon(const Pixels& icon) {
    if (!options.visible || icon.empty())
        return;
    // The surface borrows the icon's pixels and does not own them. The rows must be packed, four
    // bytes to a pixel.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Rgba8*>(icon.data.data()), icon.width,
                                                              icon.height, 32, icon.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

Vec2 Display::windowToScreen(int x, int y) const {
    // Takes the middle of the window unit and turns y over: at density 1 and height 1080, (0, 0)
    // becomes (0.5, 1079.5).
    return {(static_cast<float>(x) + 0.5f) * density,
            static_cast<float>(pixelHeight) - (static_cast<float>(y) + 0.5f) * density};
}

std::pair<int, int> Display::screenToWindow(Vec2 position) const {
    // Cutting off the fraction undoes the half that `windowToScreen` adds, so (0.5, 1079.5) goes
    // back to (0, 0).
    return {static_cast<int>(position.x / density),
            static_cast<int>((static_cast<float>(pixelHeight) - position.y) / density)};
}

void Display::warpCursor(Vec2 position) {
    // The cursor belongs to whatever else the player is doing while the game is in the background.
    if (!options.visible || (SDL_GetWindowFlags(window) & SDL_WINDOW_INPUT_FOCUS) == 0)
        return;
    const auto [x, y] = screenToWindow(position);
    SDL_WarpMouseInWindow(window, x, y);
}

Renderer& Display::renderer() {
    if (!window)
        open();
    return *openRenderer;
}
