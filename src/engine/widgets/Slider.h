#pragma once

#include "engine/core/Event.h"
#include "engine/widgets/Selectable.h"

class Image;

/// A value from 0 to 1 that is set by pressing or dragging along a track; also the bar of a scroll view. The handle
/// travels across its parent's rectangle, from the left or from the bottom.
class Slider : public Selectable, public IDragHandler {
public:
    Ref<Node> handle;
    /// Filled up to the value.
    Ref<Image> fill;
    bool vertical = false;
    Event<float> onValueChanged;

    void describe(Fields& fields) override;

    float value() const { return current; }
    /// Clamped to 0..1.
    void setValue(float value);
    void setValueWithoutNotify(float value);

    void OnPointerDown(PointerData& data) override;
    void OnDrag(PointerData& data) override;

protected:
    void awake() override;

private:
    float current = 0;
};
