/*
 * Plays the part of the player by pushing made-up events into SDL's queue, so they take the same
 * path as real ones and change nothing until the queue is read. Positions come in as screen pixels
 * from the bottom left and are converted to what SDL would report. Gamepads work differently: a
 * virtual joystick is plugged in, and SDL makes the events from its state.
 */
#include "engine/platform/InputInjector.h"

#include "engine/platform/Display.h"
#include "engine/platform/Screen.h"

#include <SDL.h>

#include <cmath>
#include <stdexcept>
#include <tuple>

void InputInjector::moveMouse(Vec2 position) {
    SDL_Event event{.motion = {}};
    event.type = SDL_MOUSEMOTION;
    // Whole window units lose the fraction: at density 1 and height 1080, (100, 200) is sent as
    // (100, 880) and read back as (100.5, 199.5).
    std::tie(event.motion.x, event.motion.y) = Display::current().screenToWindow(position);
    SDL_PushEvent(&event);
}

void InputInjector::mouseButton(Vec2 position, bool down) {
    SDL_Event event{.button = {}};
    event.type = down ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.state = down ? SDL_PRESSED : SDL_RELEASED;
    std::tie(event.button.x, event.button.y) = Display::current().screenToWindow(position);
    SDL_PushEvent(&event);
}

void InputInjector::wheel(float notches) {
    SDL_Event event{.wheel = {}};
    event.type = SDL_MOUSEWHEEL;
    // Only the precise field is filled, which is the one that `Devices::handle` adds up.
    event.wheel.preciseY = notches;
    SDL_PushEvent(&event);
}

void InputInjector::finger(PointerStep::Kind kind, Vec2 position) {
    SDL_Event event{.tfinger = {}};
    // A cancel has no event of its own here and is sent as a motion. The finger id stays 0, so
    // this is one and the same finger each time.
    event.type = kind == PointerStep::Kind::Press     ? SDL_FINGERDOWN
                 : kind == PointerStep::Kind::Release ? SDL_FINGERUP
                                                      : SDL_FINGERMOTION;
    event.tfinger.x = position.x / Screen::size().x;
    event.tfinger.y = 1 - position.y / Screen::size().y;
    SDL_PushEvent(&event);
}

void InputInjector::key(int code, bool down) {
    SDL_Event event{.key = {}};
    event.type = down ? SDL_KEYDOWN : SDL_KEYUP;
    // Expects a code from `Devices::keyCode`; 0 is ignored when the event is handled.
    event.key.keysym.scancode = static_cast<SDL_Scancode>(code);
    SDL_PushEvent(&event);
}

void InputInjector::closeWindow() {
    SDL_Event event{.type = SDL_QUIT};
    SDL_PushEvent(&event);
}

InputInjector::VirtualGamepad::VirtualGamepad() {
    // A hidden game never has the focus.
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
    SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    const int index = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, static_cast<int>(PadAxis::Count),
                                                static_cast<int>(PadButton::Count), 0);
    SDL_Joystick* joystick = index < 0 ? nullptr : SDL_JoystickOpen(index);
    if (!joystick)
        throw std::runtime_error(std::string("Cannot plug in a virtual gamepad: ") + SDL_GetError());
    // The id is kept, not the index, which can shift when other pads come or go.
    id = SDL_JoystickInstanceID(joystick);
    // A new axis rests at 0, the middle of its range, which would read as a trigger half pulled.
    setAxis(PadAxis::LeftTrigger, 0);
    setAxis(PadAxis::RightTrigger, 0);
}

InputInjector::VirtualGamepad::~VirtualGamepad() {
    SDL_JoystickClose(SDL_JoystickFromInstanceID(id));
    // Detaching needs the current index, so it is looked up by id.
    for (int index = 0; index < SDL_NumJoysticks(); ++index)
        if (SDL_JoystickGetDeviceInstanceID(index) == id)
            SDL_JoystickDetachVirtual(index);
}

void InputInjector::VirtualGamepad::setButton(PadButton button, bool down) {
    // SDL turns this into an event when it next updates its joysticks.
    SDL_JoystickSetVirtualButton(SDL_JoystickFromInstanceID(id), static_cast<int>(button), down);
}

void InputInjector::VirtualGamepad::setAxis(PadAxis axis, float value) {
    // The hardware's y points down, and its triggers rest at the low end of the whole range.
    if (axis == PadAxis::LeftY || axis == PadAxis::RightY)
        value = -value;
    else if (axis == PadAxis::LeftTrigger || axis == PadAxis::RightTrigger)
        value = value * 2 - 1;
    // A trigger at 0 is sent as -32767, at 0.5 as 0 and at 1 as 32767. Values must stay within the
    // axis's range to fit 16 bits.
    SDL_JoystickSetVirtualAxis(SDL_JoystickFromInstanceID(id), static_cast<int>(axis),
                               static_cast<Sint16>(std::lround(value * SDL_JOYSTICK_AXIS_MAX)));
}
