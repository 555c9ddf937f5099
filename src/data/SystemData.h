#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/platform/Screen.h"

/// The display settings, and the events that tell when they change.
class SystemData : public Object {
public:
    Event<> onResolutionChangeAction;
    Event<> onColorWeaknessChangeAction;

    bool fullScreen() const;
    void setFullScreen(bool fullScreen);
    Resolution resolution() const;
    void setResolution(Resolution resolution);

    /// The game always lays itself out in landscape, even in a portrait window.
    bool isPortrait() const { return false; }
    void setIsPortrait(bool portrait);

    bool isColorWeakness() const;
    void setIsColorWeakness(bool colorWeakness);

    /// Orders resolutions by how close their height is to the screen's.
    static bool isNearerToScreen(const Resolution& a, const Resolution& b); // Dormant.
};
