#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/input/InputControl.h"

#include <string>

class InputAction;

/// What a notification of an action carries.
struct InputContext {
    enum class Phase { Started, Performed, Canceled };

    InputAction* action = nullptr;
    InputDevice device;
    Phase phase = Phase::Started;
};

/// Something the player can do, whatever control does it: a button, or a direction.
class InputAction : public Object {
public:
    enum class Kind { Button, Vector };

    InputAction(std::string name, Kind kind) : name(std::move(name)), kind(kind) {}

    const std::string name;
    const Kind kind;
    /// Started and performed when a control leaves its rest, performed again for each new direction,
    /// canceled when it is back at rest.
    Event<const InputContext&> started, performed, canceled;

    Vec2 readVector() const { return value; }
    bool isPressed() const { return held; }
    bool wasPressedThisFrame() const { return pressed; }
    bool wasReleasedThisFrame() const { return released; }

private:
    friend class InputActionMap;

    /// Takes this frame's strongest control. A map samples all its actions before any of them notifies.
    void sample(ControlState state, InputDevice source);
    void notify();

    /// Set while a button has been down since before its map was enabled. That is no press.
    bool awaitingRest = false;
    Vec2 value{};
    InputDevice device;
    bool held = false, pressed = false, released = false, changed = false;
};
