#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

class InputActionMap;

/// The interface's view of the pointer, be it a mouse or a finger: where it is and whether it clicks.
/// While it is in the scene, the action maps are read every frame and the selected node hears of pushes.
class UIInputModule : public Component {
public:
    /// In screen pixels.
    Vec2 point() const;
    /// Moves every pointer device, and the system's cursor with them.
    void setPoint(Vec2 position);
    bool leftClickPressedThisFrame() const;
    bool leftClickReleasedThisFrame() const;

protected:
    void awake() override;
    void onEnable() override;
    void onDisable() override;

private:
    Ref<InputActionMap> navigation;
};
