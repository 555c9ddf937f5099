/*
 * Turns SDL's events into the state of the keyboard, mouse, touch screen and gamepads, held in one
 * `devices` record that the handlers write and the getters read. A frame starts with `beginFrame`,
 * which drops the last frame's edges, wheel and pointer steps; `handle` then passes each event to
 * the handler for its kind. The left mouse button and one finger also feed a common list of steps,
 * so that clicks and touches can be read as one stream. The getters mostly return references into
 * the record, so what they show changes with later events.
 */
#include "engine/platform/Devices.h"

#include "engine/platform/Display.h"
#include "engine/platform/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <optional>

// The handlers index a pad's arrays with SDL's own numbers, so both enums must keep SDL's order.
// An entry added or dropped before these two stops the build; two earlier ones swapped would not.
static_assert(static_cast<int>(PadButton::Right) == SDL_CONTROLLER_BUTTON_DPAD_RIGHT);
static_assert(static_cast<int>(PadAxis::Count) == SDL_CONTROLLER_AXIS_MAX);

namespace {

struct DeviceState {
    std::array<ButtonState, SDL_NUM_SCANCODES> keys{};
    Mouse mouse;
    Touchscreen touchscreen;
    // The finger being followed, or empty when none is down. Events of other fingers are compared
    // with it and ignored.
    std::optional<SDL_FingerID> finger;
    std::vector<Gamepad> gamepads;
    Vec2 pointer{};
    bool hovers = false;
    std::vector<PointerStep> steps;
    /// Buttons whose `pressed` or `released` is set, so that a quiet frame has nothing to clear.
    bool anyEdge = false;
    bool cursorVisible = true;
} devices;

// Records where the pointer is now and appends what it did.
void addPointerStep(PointerStep::Kind kind, Vec2 position, bool touch) {
    devices.pointer = position;
    // A lifted finger points at nothing, while a mouse stays where its button came up.
    devices.hovers = kind != PointerStep::Kind::Cancel && !(touch && kind == PointerStep::Kind::Release);
    // Only neighbouring moves merge: move A, move B, press, move C become move B, press, move C.
    // The press keeps its place in the order.
    if (kind == PointerStep::Kind::Move && !devices.steps.empty() && devices.steps.back().kind == kind)
        devices.steps.pop_back();
    devices.steps.push_back({kind, position, touch});
}

void onMouseMotion(const SDL_MouseMotionEvent& event) {
    devices.mouse.position = Display::current().windowToScreen(event.x, event.y);
    addPointerStep(PointerStep::Kind::Move, devices.mouse.position, /*touch=*/false);
}

void onMouseButton(const SDL_MouseButtonEvent& event) {
    const bool down = event.state == SDL_PRESSED;
    // The event's own position is used, so a click lands in the right place even when no motion
    // came before it.
    devices.mouse.position = Display::current().windowToScreen(event.x, event.y);
    if (event.button == SDL_BUTTON_LEFT) {
        devices.mouse.left.set(down);
        addPointerStep(down ? PointerStep::Kind::Press : PointerStep::Kind::Release, devices.mouse.position,
                       /*touch=*/false);
    } else if (event.button == SDL_BUTTON_RIGHT) {
        devices.mouse.right.set(down);
    } else if (event.button == SDL_BUTTON_MIDDLE) {
        devices.mouse.middle.set(down);
    }
}

/// The fingers on a laptop's touchpad are reported too, but their places are not on the screen.
bool isTouchpad(SDL_TouchID device) {
    for (int index = 0; index < SDL_GetNumTouchDevices(); ++index)
        if (SDL_GetTouchDevice(index) == device)
            return SDL_GetTouchDeviceType(device) != SDL_TOUCH_DEVICE_DIRECT;
    // A device that SDL does not list counts as a touch screen, so finger events pushed by a
    // program get through.
    return false;
}

// Follows the first finger until it lifts. A second one that went down meanwhile stays ignored
// even after that, because its own down event has passed.
void onFinger(const SDL_TouchFingerEvent& event) {
    if (isTouchpad(event.touchId))
        return;
    if (event.type == SDL_FINGERDOWN && !devices.finger)
        devices.finger = event.fingerId;
    if (devices.finger != event.fingerId)
        return;
    // SDL gives shares of the window from the top left. On a 1920 by 1080 screen (0.25, 0.25)
    // becomes (480, 810).
    devices.touchscreen.position = {event.x * Screen::size().x, (1 - event.y) * Screen::size().y};
    devices.touchscreen.press.set(event.type != SDL_FINGERUP);
    const auto kind = event.type == SDL_FINGERDOWN ? PointerStep::Kind::Press
                      : event.type == SDL_FINGERUP ? PointerStep::Kind::Release
                                                   : PointerStep::Kind::Move;
    addPointerStep(kind, devices.touchscreen.position, /*touch=*/true);
    if (event.type == SDL_FINGERUP)
        devices.finger.reset();
}

/// The release goes to whatever took the focus, so a slider would cling to the mouse and no other finger be heard.
void cancelPress() {
    if (!devices.mouse.left.held && !devices.finger)
        return;
    // The step takes its touch flag from the finger, so it must come before the finger is
    // forgotten. The buttons are then let go through `set`, so that code that polls them sees a
    // release too.
    addPointerStep(PointerStep::Kind::Cancel, devices.pointer, devices.finger.has_value());
    devices.mouse.left.set(false);
    devices.touchscreen.press.set(false);
    devices.finger.reset();
}

// The pointer holds only until a pad is added or removed, since the vector may move its elements.
Gamepad* padWithId(int id) {
    const auto found = std::ranges::find(devices.gamepads, id, &Gamepad::id);
    return found == devices.gamepads.end() ? nullptr : &*found;
}

PadKind padKindOf(SDL_GameController* controller) {
    switch (SDL_GameControllerGetType(controller)) {
    case SDL_CONTROLLER_TYPE_XBOX360:
    case SDL_CONTROLLER_TYPE_XBOXONE:
        return PadKind::Xbox;
    case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO:
        return PadKind::SwitchPro;
    default:
        return PadKind::Other;
    }
}

void onPadAdded(int deviceIndex) {
    // This event carries a device index, which shifts as pads come and go. The other pad events
    // carry the instance id, so that is what is stored.
    const int id = SDL_JoystickGetDeviceInstanceID(deviceIndex);
    // A pad already in the list is not opened again, which keeps one open for each close in
    // `onPadRemoved`.
    if (SDL_GameController* controller = padWithId(id) ? nullptr : SDL_GameControllerOpen(deviceIndex)) {
        const char* name = SDL_GameControllerName(controller);
        devices.gamepads.push_back({id, padKindOf(controller), name ? name : ""});
    }
}

void onPadRemoved(int id) {
    if (std::erase_if(devices.gamepads, [id](const Gamepad& pad) { return pad.id == id; }) > 0)
        SDL_GameControllerClose(SDL_GameControllerFromInstanceID(id));
}

void onPadButton(const SDL_ControllerButtonEvent& event) {
    // SDL knows more buttons than `PadButton` has, such as paddles; the bound drops them.
    if (Gamepad* pad = padWithId(event.which); pad && event.button < pad->buttons.size())
        pad->buttons[event.button].set(event.state == SDL_PRESSED);
}

void onPadAxis(const SDL_ControllerAxisEvent& event) {
    const bool pointsDown = event.axis == SDL_CONTROLLER_AXIS_LEFTY || event.axis == SDL_CONTROLLER_AXIS_RIGHTY;
    // Raw values run from -32768 to 32767, so the lowest would come out just below -1 without the
    // clamp. SDL's y points down: a stick pushed fully up reads -32768 and ends as 1.
    const float value = std::max(static_cast<float>(event.value) / SDL_JOYSTICK_AXIS_MAX, -1.0f);
    if (Gamepad* pad = padWithId(event.which); pad && event.axis < pad->axes.size())
        pad->axes[event.axis] = pointsDown ? -value : value;
}

} // namespace

void ButtonState::set(bool down) {
    // Key repeats arrive as further downs and stop here, so `pressed` is raised once per press.
    // Down and up within one frame leave `held` false and both edges set.
    if (held == down)
        return;
    held = down;
    (down ? pressed : released) = true;
    devices.anyEdge = true;
}

int Devices::keyCode(std::string_view name) {
    return SDL_GetScancodeFromName(std::string(name).c_str());
}

const ButtonState& Devices::key(int code) {
    // Throws std::out_of_range for a code outside the table. Code 0 is valid and reads as up,
    // because `handle` skips unknown keys.
    return devices.keys.at(code);
}

const Mouse& Devices::mouse() {
    return devices.mouse;
}

const Touchscreen& Devices::touchscreen() {
    return devices.touchscreen;
}

const std::vector<Gamepad>& Devices::gamepads() {
    return devices.gamepads;
}

Vec2 Devices::pointerPosition() {
    return devices.pointer;
}

void Devices::setPointerPosition(Vec2 position) {
    // Takes effect at once and adds no pointer step. On a hidden display this is all that happens,
    // as there is no cursor to move.
    devices.pointer = devices.mouse.position = devices.touchscreen.position = position;
    devices.hovers = true;
    Display::current().warpCursor(position);
}

bool Devices::pointerHovers() {
    return devices.hovers;
}

const std::vector<PointerStep>& Devices::pointerSteps() {
    return devices.steps;
}

void Devices::setCursorVisible(bool visible) {
    // Kept even when SDL cannot be told, so that `cursorVisible` still answers with the last wish.
    devices.cursorVisible = visible;
    // The cursor is the video driver's. With none running, SDL would call into the one that it has shut down.
    if (SDL_WasInit(SDL_INIT_VIDEO))
        SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
}

bool Devices::cursorVisible() {
    return devices.cursorVisible;
}

// Must run before the frame's events are handled; run after them, it would wipe their edges and
// steps. `held` survives from frame to frame.
void Devices::beginFrame() {
    devices.steps.clear();
    devices.mouse.wheel = {};
    if (!std::exchange(devices.anyEdge, false))
        return;
    const auto settle = [](ButtonState& button) { button.pressed = button.released = false; };
    std::ranges::for_each(devices.keys, settle);
    for (ButtonState* button :
         {&devices.mouse.left, &devices.mouse.right, &devices.mouse.middle, &devices.touchscreen.press})
        settle(*button);
    for (Gamepad& pad : devices.gamepads)
        std::ranges::for_each(pad.buttons, settle);
}

void Devices::handle(const SDL_Event& event) {
    switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        if (event.key.keysym.scancode != SDL_SCANCODE_UNKNOWN)
            devices.keys.at(event.key.keysym.scancode).set(event.type == SDL_KEYDOWN);
        break;
    case SDL_MOUSEMOTION:
        onMouseMotion(event.motion);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        onMouseButton(event.button);
        break;
    case SDL_MOUSEWHEEL:
        // Several wheel events in one frame add up.
        devices.mouse.wheel.x += event.wheel.preciseX;
        devices.mouse.wheel.y += event.wheel.preciseY;
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        onFinger(event.tfinger);
        break;
    case SDL_CONTROLLERDEVICEADDED:
        onPadAdded(event.cdevice.which);
        break;
    case SDL_CONTROLLERDEVICEREMOVED:
        onPadRemoved(event.cdevice.which);
        break;
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
        onPadButton(event.cbutton);
        break;
    case SDL_CONTROLLERAXISMOTION:
        onPadAxis(event.caxis);
        break;
    case SDL_WINDOWEVENT:
        // A drag may leave the window and still hover, so leaving counts only while the left
        // button is up.
        if (event.window.event == SDL_WINDOWEVENT_LEAVE && !devices.mouse.left.held)
            devices.hovers = false;
        else if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
            cancelPress();
        break;
    default:
        break;
    }
}

void Devices::reset() {
    devices = {};
}
