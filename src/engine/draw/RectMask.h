#pragma once

#include "engine/draw/CanvasElement.h"

/// Cuts off, for the eye and for the pointer, whatever lies outside its node's rectangle.
class RectMask : public CanvasElement {
public:
    void govern(CanvasState& state) const override;
};
