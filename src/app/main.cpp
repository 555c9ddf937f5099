#include "app/Boot.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Log.h"
#include "engine/io/FolderLock.h"
#include "engine/io/Paths.h"
#include "engine/platform/Application.h"

#include <chrono>

namespace {

constexpr auto Title = "Trifold";

/// Writes nothing to the player's folder, not even the log.
int yieldToRunningCopy() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::seconds ReadingTime(5);
    Log::error("Trifold is already running on {}", Paths::persistentData().string());
    try {
        Application notice({.title = Title, .width = 960, .height = 540});
        showAlreadyRunning();
        Application::onInputAction.add(unowned([end = Clock::now() + ReadingTime] {
            if (Clock::now() > end)
                Application::quit();
        }));
        notice.run();
    } catch (const std::exception& problem) {
        Log::error("{}", problem.what());
    }
    return EXIT_FAILURE;
}

} // namespace

int main() {
    const FolderLock playerFolder(Paths::persistentData());
    if (playerFolder.isRefused())
        return yieldToRunningCopy();

    Application::onQuitAction.add(unowned([] {
        // After a fatal error the game is half built, and is not asked to wind itself down.
        if (Application::quitRequested())
            stopGame();
        AudioDevice::close();
    }));
    return Application::main(Title, {"menuBg"}, [] {
        requireAssetFolders();
        AudioDevice::open();
        startGame();
    });
}
