#pragma once

#include "engine/input/InputAction.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Ties one control to one action. Four keys make a direction: a composite, which has a name for a
/// path and no control, followed by its parts.
struct InputBinding {
    std::string action, path, group;
    std::optional<InputControl> control;
    /// The direction in which a part of a composite pushes.
    std::optional<Vec2> part;
    /// How far a trigger must travel to count as pressed.
    float pressPoint = 0.5f;
};

/// A group of bindings and the devices it needs.
struct InputControlScheme {
    std::string name;
    std::vector<std::string> devices;
};

/// A set of actions with their bindings, read from a text of lines such as
///
///     action Move vector
///     bind Move <Gamepad>/leftStick
///     composite Move WSAD
///     bind Move <Keyboard>/w part=up group=Keyboard&Mouse
///     bind LT <Gamepad>/leftTrigger press=0.1
///     scheme Keyboard&Mouse Keyboard Mouse
///
/// A binding for one kind of pad hides, on those pads, the general bindings of the same control, so
/// that one button never fires two actions.
class InputActionMap : public Object {
public:
    /// Throws on a line it cannot read.
    InputActionMap(std::string name, std::string_view text);

    const std::string name;
    Refs<InputAction> actions;
    std::vector<InputBinding> bindings;
    std::vector<InputControlScheme> controlSchemes;
    /// When set, only the bindings of this group and those of no group are live.
    std::optional<std::string> bindingMask;
    /// When set, only these devices are heard.
    std::optional<std::vector<InputDevice>> devices;

    /// Null when there is no such action, unless asked to throw.
    InputAction* findAction(std::string_view actionName, bool throwIfNotFound = false) const;

    void enable();
    void disable();
    bool enabled() const { return isEnabled; }

    /// Reads the devices into every enabled map and sends the notifications. Once a frame.
    static void updateAll();

private:
    void parseLine(const std::string& line);
    void update();
    void sample(InputAction& action) const;
    bool hears(const InputBinding& binding, InputDevice device) const;
    bool isHidden(const InputControl& control, const Gamepad& pad) const;

    bool isEnabled = false;
};
