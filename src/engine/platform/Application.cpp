#include "engine/platform/Application.h"

#include "engine/audio/AudioDevice.h"
#include "engine/core/Log.h"
#include "engine/draw/Font.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SpriteLibrary.h"
#include "engine/draw/Stage.h"
#include "engine/io/Paths.h"
#include "engine/io/Preferences.h"
#include "engine/platform/Devices.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/Layout.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <malloc.h>
#include <thread>

Event<> Application::onInputAction;
Event<> Application::onQuitAction;

namespace {

constexpr int DefaultFrameRate = 60;
/// Keeps the loop from spinning on a display that does not wait for its refresh.
constexpr int HighestFrameRate = 240;
/// After a stall the game carries on from where it was, and does not leap.
constexpr float LongestFrame = 1.0f / 3;
constexpr int SmallestReturnedBlock = 2 << 20;
constexpr auto IconSprite = "appIcon";

struct LoopSettings {
    bool quit = false;
    int frameRate = DefaultFrameRate;
    bool runInBackground = true;
} loopSettings;

/// Checks the data and starts the platform layer, both before any window opens.
Display::Options prepared(Display::Options options) {
    if (!std::filesystem::is_directory(Paths::resources()))
        throw std::runtime_error("The game's data folder is missing: " + Paths::resources().string());
    // By default the allocator raises this limit as it goes, and then keeps the memory of every decoded backdrop.
    mallopt(M_MMAP_THRESHOLD, SmallestReturnedBlock);
    Font::main();
    // Touch is read as touch, and pad buttons by their place.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, options.visible ? "0" : "1");
    if (SDL_InitSubSystem(SDL_INIT_EVENTS) != 0)
        throw std::runtime_error(std::string("Cannot read input: ") + SDL_GetError());
    return options;
}

/// Closing the terminal that started the game is a request to quit, and a connection or a pipe that breaks is none.
void catchHangUps() {
    std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
    std::signal(SIGPIPE, [](int) {});
}

bool isWebAddress(std::string_view url) {
    const bool plain = std::ranges::none_of(url, [](unsigned char each) { return each <= ' ' || each == 0x7F; });
    return plain && (url.starts_with("http://") || url.starts_with("https://"));
}

} // namespace

int Application::main(const std::string& title, const std::vector<std::string>& firstSprites,
                      const std::function<void()>& start) {
    try {
        Log::setFile((Paths::persistentData() / "trifold.log").string());
        for (const std::string& name : firstSprites)
            if (Sprite* sprite = SpriteLibrary::find(name))
                sprite->decodeAhead();
        Application application({.title = title});
        catchHangUps();
        start();
        application.run();
        return EXIT_SUCCESS;
    } catch (const std::exception& problem) {
        Log::error("{}", problem.what());
        return EXIT_FAILURE;
    }
}

Application::Application(Display::Options options) : display(prepared(std::move(options))) {
    loopSettings = {};
    Devices::reset();
    if (const Sprite* icon = display.visible() ? SpriteLibrary::find(IconSprite) : nullptr)
        display.setIcon(icon->decode());
}

Application::~Application() {
    onQuitAction();
    Scene::clear();
    Preferences::save();
    Devices::reset();
    while (SDL_WasInit(SDL_INIT_GAMECONTROLLER))
        SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

void Application::run() {
    using Clock = std::chrono::steady_clock;
    // Looking for gamepads takes a moment, so the first picture comes before it: a frame to load the scene, and one to
    // start it.
    step(0);
    step(0);
    draw();
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0)
        Log::warning("Gamepads will not work: {}", SDL_GetError());

    auto last = Clock::now();
    auto due = last;
    while (!quitRequested()) {
        const auto now = Clock::now();
        const float seconds = std::chrono::duration<float>(now - std::exchange(last, now)).count();
        if (focused || loopSettings.runInBackground)
            step(std::min(seconds, LongestFrame));
        else
            readEvents();
        if (!display.minimised())
            draw();
        const int frameRate = loopSettings.frameRate > 0 ? loopSettings.frameRate : HighestFrameRate;
        due = std::max<Clock::time_point>(due + std::chrono::nanoseconds(std::nano::den / frameRate), Clock::now());
        std::this_thread::sleep_until(due);
    }
}

void Application::readEvents() {
    Devices::beginFrame();
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_QUIT) {
            quit();
        } else if (event.type == SDL_AUDIODEVICEREMOVED && !event.adevice.iscapture) {
            AudioDevice::lose();
        } else if (event.type == SDL_WINDOWEVENT && !display.visible()) {
            continue;
        } else if (event.type == SDL_WINDOWEVENT) {
            display.refreshSize();
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED || event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
                focused = event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED;
        }
        Devices::handle(event);
    }
}

void Application::step(float seconds) {
    readEvents();
    AudioDevice::update(seconds);
    onInputAction();
    if (EventSystem* events = EventSystem::current())
        events->process();
    Scene::update(seconds);
    Layout::update();
    Scene::endFrame();
}

int Application::render() {
    // A scene that was loaded at the end of the frame has not been laid out yet.
    Layout::update();
    return Stage::draw(display.renderer());
}

int Application::draw() {
    const int drawCalls = render();
    display.renderer().present();
    return drawCalls;
}

Pixels Application::screenshot() {
    render();
    return display.renderer().readPixels(display.width(), display.height());
}

void Application::quit() {
    loopSettings.quit = true;
}

bool Application::quitRequested() {
    return loopSettings.quit;
}

void Application::setTargetFrameRate(int framesPerSecond) {
    loopSettings.frameRate = framesPerSecond;
}

void Application::setRunInBackground(bool run) {
    loopSettings.runInBackground = run;
}

SystemLanguage Application::systemLanguage() {
    static const SystemLanguage language = [] {
        const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
        if (!locales || !locales->language)
            return SystemLanguage::Unknown;
        return languageOfLocale(locales->language, locales->country ? locales->country : "");
    }();
    return language;
}

bool Application::openUrl(const std::string& url) {
    if (!isWebAddress(url)) {
        Log::warning("Not opening \"{}\", which is not a web address", url);
        return false;
    }
    Log::info("Opening {}", url);
    // SDL starts the desktop's opener directly, with the address as its one argument.
    if (!Display::current().visible() || SDL_OpenURL(url.c_str()) == 0)
        return true;
    Log::warning("Cannot open {}: {}", url, SDL_GetError());
    return false;
}
