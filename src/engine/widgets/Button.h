/*
 * Passes a pointer click on to the listeners of onClick, provided the control is interactable.
 */
#pragma once

#include "engine/core/Event.h"
#include "engine/widgets/Selectable.h"

/// A control that reports clicks.
class Button : public Selectable, public IPointerClickHandler {
public:
    Event<> onClick;

    void OnPointerClick(PointerData&) override {
        if (isInteractable())
            onClick();
    }
};
