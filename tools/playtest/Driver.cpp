/*
 * Starts, steps and stops the whole game inside one process. The constructor locks and sets the
 * player's folder, puts any replacement config in place and starts the engine; boot then starts
 * the game and steps it through loading. Waiting is counted in stepped frames, not by the wall
 * clock, so patience does not depend on the speed of the machine. The paths and singletons are
 * shared by the process, so shutDown and the destructor put them back for the next Driver.
 */
#include "playtest/Driver.h"

#include "app/Boot.h"
#include "data/LocalizationHandler.h"
#include "engine/core/Numbers.h"
#include "engine/draw/SpriteLibrary.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "engine/io/Preferences.h"
#include "engine/io/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "foundation/RandomSync.h"
#include "root/GameCtrl.h"

namespace {

constexpr auto BareCanvas = R"(<node name="canvas"><Canvas/><CanvasScaler/><EventSystem/></node>)";

// Without a colon rfind gives npos, and adding one wraps to 0, which keeps the whole name.
std::string_view withoutNamespace(std::string_view className) {
    return className.substr(className.rfind(':') + 1);
}

} // namespace

// The shipped path is noted before useConfig can redirect it. The lock is tested before any shared
// setting changes, so a refusal leaves nothing to undo.
Driver::Driver(Options driverOptions) : options(std::move(driverOptions)), shippedData(Paths::gameData()) {
    if (playerFolder.isRefused())
        throw PlaytestFailure("Trifold is already running on " + options.dataDir.string());
    Paths::setPersistentData(options.dataDir.empty() ? scratch.path : options.dataDir);
    Preferences::forget();
    LocalizationHandler::setCurrentLang(options.language);
    if (!options.configDir.empty())
        useConfig();
    startEngine();
}

Driver::~Driver() {
    shutDown();
    Paths::setPersistentData({});
    Paths::setGameData(shippedData);
}

void Driver::startEngine() {
    app.emplace(Display::Options{options.window, "Trifold playtest", options.width, options.height, options.vsync});
    Template::configure([](const std::string& path) { return Resources::read(path + ".xml"); }, allComponents());
}

// The game stops while the application still exists. The exchange makes sure that a second call
// does not stop it twice.
void Driver::shutDown() {
    if (std::exchange(booted, false))
        stopGame();
    virtualPad.reset();
    app.reset();
    Singletons::resetAll();
    SpriteLibrary::reset();
    Scene::clear();
    Preferences::forget();
}

// The paths stay as they are, so the same saves and any replaced config are found again.
void Driver::relaunch() {
    shutDown();
    startEngine();
    boot();
}

void Driver::boot() {
    // Seeded before the game starts, so that loading draws from the same sequence too.
    RandomSync::seed(options.seed);
    booted = true;
    startGame();
    waitUntilLoaded();
}

// A module that the asset map does not list is read from the player's mods folder, so the game needs no switch for
// this: it runs on a copy of the shipped data whose map leaves those modules out.
void Driver::useConfig() {
    namespace fs = std::filesystem;
    const fs::path mod = fs::path("mods") / "native";
    // Both shipped paths are taken now, because after setGameData the same calls lead into the
    // scratch folder.
    const fs::path shippedMod = Paths::streamingAssets() / mod;
    const fs::path shippedResources = Paths::resources();
    Dictionary assetMap = Json::parse(Files::read(shippedMod / "packpath.json").value_or("{}")).dictionary();
    for (const std::string& name : Files::namesIn(options.configDir))
        assetMap.erase(name);
    fs::create_directories(Paths::persistentData() / mod);
    fs::copy(options.configDir, Paths::persistentData() / mod / "config",
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);

    Paths::setGameData(scratch.path / "data");
    if (const auto error = Files::write(Paths::streamingAssets() / mod / "packpath.json", Json::write(assetMap)))
        throw PlaytestFailure("Cannot write the asset map: " + error.message());
    // Links spare a copy of the large folders; only the asset map is written anew.
    fs::create_directory_symlink(shippedMod / "assetsBundles", Paths::streamingAssets() / mod / "assetsBundles");
    fs::create_directory_symlink(shippedResources, Paths::resources());
}

void Driver::waitUntilLoaded() {
    waitUntil("the loading screen to end",
              [] { return GameCtrl::instance && GameCtrl::instance->baseState() == GameCtrlStatus::Stay; });
    step();
}

Node* Driver::makeCanvas() {
    return Template::fromText(BareCanvas)->instantiate(nullptr);
}

void Driver::step(int frames, float seconds) {
    for (int frame = 0; frame < frames; ++frame) {
        app->step(seconds);
        if (options.window)
            app->draw();
    }
}

// Rounds to whole frames: half a second is 30.
void Driver::wait(float seconds) {
    step(roundToInt(seconds / FrameSeconds));
}

// Tests before the first step and again after the last, so zero patience still gives one test. The
// usual 20 seconds allow 1200 steps.
void Driver::waitUntil(const std::string& what, const std::function<bool()>& condition, float patience) {
    for (int framesLeft = roundToInt(patience / FrameSeconds); !condition(); step())
        if (framesLeft-- <= 0)
            throw PlaytestFailure("Gave up waiting for " + what);
}

BaseUI* Driver::window(std::string_view className) {
    BaseUI* newest = nullptr;
    // The last match wins, which is the newest as long as the list is in order of opening.
    for (BaseUI* each : UIManager::Instance()->uiList)
        if (!each->isClosing() && withoutNamespace(each->className()) == className)
            newest = each;
    return newest;
}

BaseUI* Driver::waitForWindow(const std::string& className, float patience) {
    waitUntil(
        "the window " + className, [&] { return window(className) != nullptr; }, patience);
    return window(className);
}

void Driver::screenshot(const std::filesystem::path& file) {
    std::error_code ignored;
    // An error here is ignored, as a bare file name has no folder to make and a real fault shows
    // when the picture is saved.
    std::filesystem::create_directories(file.parent_path(), ignored);
    if (!app->screenshot().savePng(file))
        throw PlaytestFailure("Cannot write " + file.string());
}
