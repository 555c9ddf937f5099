#pragma once

#include "engine/core/Math.h"
#include "engine/platform/Devices.h"

#include <optional>
#include <string>
#include <string_view>

/// Names the device behind an action.
struct InputDevice {
    enum class Kind { Keyboard, Mouse, Touchscreen, Pen, Gamepad };

    Kind kind = Kind::Keyboard;
    /// Tells pads apart; 0 for the other kinds.
    int id = 0;

    bool operator==(const InputDevice&) const = default;
    std::string typeName() const;
};

/// What a control does in this frame. A button reads as (1, 0) while it is down.
struct ControlState {
    Vec2 value{};
    /// Went down in this frame, though it may be up again already.
    bool struck = false;
};

/// One key, button, stick or trigger, named by a path such as `<Gamepad>/leftStick`. The layouts are
/// Keyboard, Mouse, Touchscreen, Gamepad, and the pad kinds XInputController and SwitchProControllerHID.
class InputControl {
public:
    /// Throws when the path names no control.
    explicit InputControl(std::string_view path);

    InputDevice::Kind deviceKind() const { return kind; }
    /// Reads a control of the keyboard, the mouse or the touch screen.
    ControlState read() const;
    ControlState read(const Gamepad& pad) const;

    bool fits(const Gamepad& pad) const { return !padKind || *padKind == pad.kind; }
    /// Whether this control is the one that `general` names, but on one kind of pad only.
    bool narrows(const InputControl& general) const;

private:
    enum class Source { Button, Trigger, LeftStick, RightStick, Dpad };

    void parsePadControl(std::string_view name);

    InputDevice::Kind kind = InputDevice::Kind::Gamepad;
    std::optional<PadKind> padKind;
    Source source = Source::Button;
    /// The key code, pad button or pad axis.
    int code = 0;
};
