#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

/// Maps the world onto the screen, whose pixels count from the bottom left. Left alone, the world is in canvas units
/// with its origin at the centre of the screen.
class Camera : public Component {
public:
    /// The scene's camera, or a built-in one at the origin. Never null.
    static Camera* main();

    void describe(Fields& fields) override;
    void onEnable() override;
    void onDisable() override;

    Vec2 worldToScreen(Vec3 point) const;
    Vec2 worldToScreen(Vec2 point) const;
    Vec3 screenToWorld(Vec2 point) const;
    Vec2 center() const;
    float pixelsPerUnit() const;
    /// The screen rectangle that encloses a node's own.
    Rect screenRect(const Node* target) const;

    /// Half the height of the view in world units. 0: whatever shows the reference canvas.
    float orthographicSize = 0;
};
