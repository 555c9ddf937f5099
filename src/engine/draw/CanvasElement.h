#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <optional>

/// What a node inherits from the canvases, groups and masks above it.
struct CanvasState {
    int sortingOrder = 0;
    float alpha = 1;
    bool blocksRaycasts = true;
    /// In world space.
    std::optional<Rect> clip;
};

class Graphic;

/// A component that has a say in drawing and hit testing: a graphic, or something that governs the graphics on its
/// node and below.
class CanvasElement : public Component {
public:
    virtual void govern(CanvasState&) const {}
    virtual Graphic* asGraphic() { return nullptr; }
};
