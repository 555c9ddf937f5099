/*
 * Resolves a control path such as `<Keyboard>/w` once, in the constructor, into a device kind, an
 * optional pad kind, a source and a code, so that each later read is a plain lookup in the device
 * state. Keys, the mouse button and touch are read by the overload without arguments, pad controls
 * by the one that takes a pad. Neither overload checks that it suits the control, so callers go by
 * `deviceKind` and `fits` first. Unknown paths throw, and a constructed control can therefore be
 * read without an error result.
 */
#include "engine/input/InputControl.h"

#include <array>
#include <cmath>
#include <map>
#include <stdexcept>

namespace {

/// Worn sticks rest a little off centre, which must not count as the player taking up the pad.
constexpr float StickDeadZone = 0.15f;

ControlState stateOf(const ButtonState& button) {
    return {{button.held ? 1.f : 0.f, 0.f}, button.pressed};
}

// The dead zone is round and cuts off without rescaling: (0.1, 0.1) has length 0.14 and becomes
// exactly zero, while (0.12, 0.12) has length 0.17 and passes unchanged. Callers may compare the
// result with zero.
ControlState stateOf(Vec2 stick) {
    return {std::hypot(stick.x, stick.y) < StickDeadZone ? Vec2{} : stick, false};
}

// Opposite directions cancel out, and a diagonal is (1, 1), longer than a full stick tilt.
Vec2 dpadOf(const Gamepad& pad) {
    const auto down = [&pad](PadButton button) {
        // Counting `pressed` as well lets a tap that began and ended within one frame still push
        // for that frame.
        return pad.button(button).held || pad.button(button).pressed ? 1.f : 0.f;
    };
    return {down(PadButton::Right) - down(PadButton::Left), down(PadButton::Up) - down(PadButton::Down)};
}

[[noreturn]] void rejectControl(std::string_view name) {
    throw std::invalid_argument("No such input control: " + std::string(name));
}

} // namespace

std::string InputDevice::typeName() const {
    // Indexed by `Kind`, so the names must stay in the order of the enumerators. `at` throws for a
    // kind that has no name here.
    static constexpr std::array Names{"Keyboard", "Mouse", "Touchscreen", "Pen", "Gamepad"};
    return Names.at(static_cast<std::size_t>(kind));
}

InputControl::InputControl(std::string_view path) {
    const std::size_t slash = path.find('/');
    if (slash == std::string_view::npos)
        rejectControl(path);
    const std::string_view layout = path.substr(0, slash);
    std::string_view name = path.substr(slash + 1);

    // The mouse and the touch screen each offer one control, matched by its full path. The pad
    // layouts leave `kind` at its default, Gamepad.
    if (path == "<Mouse>/leftButton") {
        kind = InputDevice::Kind::Mouse;
    } else if (path == "<Touchscreen>/Press") {
        kind = InputDevice::Kind::Touchscreen;
    } else if (layout == "<Keyboard>") {
        kind = InputDevice::Kind::Keyboard;
        // Drops the suffix of the arrow keys: `upArrow` is looked up as `up`. For `w` the search
        // finds nothing and `substr` keeps the whole name.
        code = Devices::keyCode(name.substr(0, name.rfind("Arrow")));
        if (code == 0)
            rejectControl(path);
    } else {
        if (layout == "<XInputController>")
            padKind = PadKind::Xbox;
        else if (layout == "<SwitchProControllerHID>")
            padKind = PadKind::SwitchPro;
        else if (layout != "<Gamepad>")
            rejectControl(path);
        parsePadControl(name);
    }
}

// Sticks and the dpad are told apart by their source alone. Their code is still set to 0, because
// `narrows` compares codes too.
void InputControl::parsePadControl(std::string_view name) {
    const auto button = [](PadButton which) { return std::pair(Source::Button, static_cast<int>(which)); };
    const auto trigger = [](PadAxis which) { return std::pair(Source::Trigger, static_cast<int>(which)); };
    static const std::map<std::string_view, std::pair<Source, int>> controls{
        {"buttonSouth", button(PadButton::South)},
        {"buttonEast", button(PadButton::East)},
        {"buttonWest", button(PadButton::West)},
        {"buttonNorth", button(PadButton::North)},
        {"leftShoulder", button(PadButton::LeftShoulder)},
        {"rightShoulder", button(PadButton::RightShoulder)},
        {"leftStickPress", button(PadButton::LeftStick)},
        {"rightStickPress", button(PadButton::RightStick)},
        {"select", button(PadButton::Select)},
        {"start", button(PadButton::Start)},
        {"leftTrigger", trigger(PadAxis::LeftTrigger)},
        {"rightTrigger", trigger(PadAxis::RightTrigger)},
        {"leftStick", {Source::LeftStick, 0}},
        {"rightStick", {Source::RightStick, 0}},
        {"dpad", {Source::Dpad, 0}},
    };
    const auto found = controls.find(name);
    if (found == controls.end())
        rejectControl(name);
    std::tie(source, code) = found->second;
}

// Anything that is neither mouse nor touch is taken for a key, so a pad control must go to the
// other overload.
ControlState InputControl::read() const {
    if (kind == InputDevice::Kind::Mouse)
        return stateOf(Devices::mouse().left);
    if (kind == InputDevice::Kind::Touchscreen)
        return stateOf(Devices::touchscreen().press);
    return stateOf(Devices::key(code));
}

ControlState InputControl::read(const Gamepad& pad) const {
    switch (source) {
    case Source::Button:
        return stateOf(pad.button(static_cast<PadButton>(code)));
    case Source::Trigger:
        // A trigger reports how far it has travelled and never sets `struck`; when that counts as
        // a press is for the reader to decide.
        return {{pad.axis(static_cast<PadAxis>(code)), 0.f}, false};
    case Source::LeftStick:
        return stateOf(pad.leftStick());
    case Source::RightStick:
        return stateOf(pad.rightStick());
    case Source::Dpad:
        return {dpadOf(pad), false};
    }
    return {};
}

// `<XInputController>/buttonSouth` narrows `<Gamepad>/buttonSouth`, but not the other way round,
// and controls of two specific pad kinds never narrow each other.
bool InputControl::narrows(const InputControl& general) const {
    return padKind && !general.padKind && kind == general.kind && source == general.source && code == general.code;
}
