#pragma once

#include "engine/core/Math.h"

#include <vector>

struct Resolution {
    int width = 0;
    int height = 0;
    int refreshRate = 0;

    bool operator==(const Resolution&) const = default;
};

/// The surface that the game is drawn on, in pixels, and the display that it lies on.
/// A change is seen by the getters at once, and is remembered for the next start.
namespace Screen {

int width();
int height();
Vec2 size();

bool fullScreen();
void setFullScreen(bool fullScreen);
void setResolution(int width, int height, bool fullScreen);
/// The sizes that the display offers, each once, smallest first.
std::vector<Resolution> resolutions();

} // namespace Screen
