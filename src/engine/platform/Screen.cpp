#include "engine/platform/Screen.h"

#include "engine/platform/Display.h"

int Screen::width() {
    return Display::current().width();
}

int Screen::height() {
    return Display::current().height();
}

Vec2 Screen::size() {
    return {static_cast<float>(width()), static_cast<float>(height())};
}

bool Screen::fullScreen() {
    return Display::current().fullScreen();
}

void Screen::setFullScreen(bool fullScreen) {
    Display::current().setFullScreen(fullScreen);
}

void Screen::setResolution(int width, int height, bool fullScreen) {
    Display::current().setMode(width, height, fullScreen);
}

std::vector<Resolution> Screen::resolutions() {
    return Display::current().resolutions();
}
