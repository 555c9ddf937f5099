/*
 * Passes display settings to Screen and the colour setting to Preferences, keeping no copy here,
 * and raises an event after each change.
 */
#include "data/SystemData.h"

#include "engine/core/Numbers.h"
#include "engine/io/Preferences.h"

namespace {
constexpr const char* ColorWeaknessPreference = "isColorWeakness";
} // namespace

bool SystemData::fullScreen() const {
    return Screen::fullScreen();
}

void SystemData::setFullScreen(bool fullScreen) {
    Screen::setFullScreen(fullScreen);
    onResolutionChangeAction();
}

Resolution SystemData::resolution() const {
    return {Screen::width(), Screen::height()};
}

void SystemData::setResolution(Resolution resolution) {
    // An unchanged size raises no event, unlike setFullScreen, which always does.
    if (resolution.width == Screen::width() && resolution.height == Screen::height())
        return;
    Screen::setResolution(resolution.width, resolution.height, Screen::fullScreen());
    onResolutionChangeAction();
}

void SystemData::setIsPortrait(bool portrait) {
    if (!portrait)
        return;
    // A height of 1080 gives 540 by 1080; resolution listeners can run up to three times in this
    // call.
    setResolution({roundToInt(Screen::height() * 0.5), Screen::height()});
    setFullScreen(false);
    onResolutionChangeAction();
}

bool SystemData::isColorWeakness() const {
    return Preferences::getInt(ColorWeaknessPreference) == 1;
}

void SystemData::setIsColorWeakness(bool colorWeakness) {
    Preferences::setInt(ColorWeaknessPreference, colorWeakness ? 1 : 0);
    onColorWeaknessChangeAction();
}

bool SystemData::isNearerToScreen(const Resolution& a, const Resolution& b) {
    // Strict, so ties order neither first; at height 1080, 1050 (30 away) precedes 1200 (120
    // away).
    return std::abs(a.height - Screen::height()) < std::abs(b.height - Screen::height());
}
