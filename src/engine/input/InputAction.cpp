/*
 * Compares each frame's control state with the last to find presses, releases and changes, which
 * `notify` then turns into events.
 */
#include "engine/input/InputAction.h"

#include <utility>

void InputAction::sample(ControlState state, InputDevice source) {
    // The state is looked at and then emptied, so a button still down counts as up.
    if (awaitingRest)
        awaitingRest = std::exchange(state, {}).value != Vec2{};
    const bool down = state.value != Vec2{};
    pressed = (down || state.struck) && !held;
    // A tap that begins and ends within one frame is struck but not down, so it is pressed and
    // released at once.
    released = (held || pressed) && !down;
    changed = down && state.value != value && kind == Kind::Vector;
    if (down || state.struck)
        device = source;
    held = down;
    value = state.value;
}

void InputAction::notify() {
    if (pressed)
        started({this, device, InputContext::Phase::Started});
    if (pressed || changed)
        performed({this, device, InputContext::Phase::Performed});
    if (released)
        canceled({this, device, InputContext::Phase::Canceled});
}
