#pragma once

#include "engine/draw/CanvasElement.h"

class CanvasScaler;

/// A layer of the picture. A root canvas keeps its node as large as the screen, in canvas units and centred on the
/// camera. A canvas inside another only matters when it overrides the sorting, to lift its part of the tree.
class Canvas : public CanvasElement {
public:
    void describe(Fields& fields) override;
    void govern(CanvasState& state) const override;
    void onEnable() override;

    bool isRoot() const;
    /// Screen pixels a canvas unit.
    float scaleFactor() const;
    /// Follows a change of the screen or the scaler now, not in the next frame.
    void fitToScreen();

    int sortingOrder = 0;
    bool overrideSorting = false;

private:
    void onUpdate(float dt) override;
    Vec2 reference() const;

    Handle<CanvasScaler> scaler;
    Vec2 fittedScreen;
    Vec2 fittedReference;
};

/// Says how much of a root canvas is seen: all of the reference resolution, and more on the screen's longer side.
class CanvasScaler : public Component {
public:
    static constexpr float ReferenceWidth = 3840;
    static constexpr float ReferenceHeight = 2160;

    /// Screen pixels a unit, when the reference resolution just fits on the screen.
    static float scaleFor(Vec2 reference);

    void describe(Fields& fields) override;

    Vec2 referenceResolution{ReferenceWidth, ReferenceHeight};
};
