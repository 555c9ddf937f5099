#include "app/Boot.h"
#include "engine/audio/AudioDevice.h"
#include "engine/platform/Application.h"

int main() {
    Application::onQuitAction.add(unowned([] {
        // After a fatal error the game is half built, and is not asked to wind itself down.
        if (Application::quitRequested())
            stopGame();
        AudioDevice::close();
    }));
    return Application::main("Trifold", {"menuBg"}, [] {
        requireAssetFolders();
        AudioDevice::open();
        startGame();
    });
}
