#pragma once

#include "engine/platform/Screen.h"
#include "foundation/Singleton.h"

/// The screen's size and mode, remembered together so that changing one keeps the other.
class ScreenManager : public SingletonData<ScreenManager> {
public:
    bool fullScreen = Screen::fullScreen();
    /// What the display offered when the manager was made.
    std::vector<Resolution> resolutionList = Screen::resolutions();

    static int width() { return Screen::width(); }
    static int height() { return Screen::height(); }
    static std::vector<Resolution> resolutions() { return Screen::resolutions(); }

    void SetResolution(int newWidth, int newHeight) const { Screen::setResolution(newWidth, newHeight, fullScreen); }
    void setFullScreen(bool value) {
        fullScreen = value;
        SetResolution(width(), height());
    }
};
