#pragma once

#include "engine/scene/Component.h"

/// The pointer drawn for pad players. It sits wherever the real pointer is, and the right stick
/// moves both.
class VirtualMouse : public Component {
public:
    /// Screen heights a second at full tilt.
    float cursorSpeed = 1;

    void describe(Fields& fields) override;
    void onUpdate(float dt) override;
    void onLateUpdate(float dt) override;
};
