#include "app/Boot.h"
#include "engine/audio/AudioDevice.h"
#include "engine/platform/Application.h"

int main() {
    Application::onQuitAction.add(unowned([] {
        stopGame();
        AudioDevice::close();
    }));
    return Application::main("Trifold", [] {
        AudioDevice::open();
        startGame();
    });
}
