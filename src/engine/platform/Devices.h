#pragma once

#include "engine/core/Math.h"

#include <array>
#include <string>
#include <string_view>
#include <vector>

union SDL_Event;

/// A key or button. A press and a release within one frame are both seen.
struct ButtonState {
    bool held = false;
    bool pressed = false;  ///< went down in this frame
    bool released = false; ///< came up in this frame

    void set(bool down);
};

/// Gamepad buttons by their place on the pad, whatever is printed on them.
enum class PadButton {
    South,
    East,
    West,
    North,
    Select,
    Home,
    Start,
    LeftStick,
    RightStick,
    LeftShoulder,
    RightShoulder,
    Up,
    Down,
    Left,
    Right,
    Count
};

enum class PadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger, Count };

enum class PadKind { Xbox, SwitchPro, Other };

struct Gamepad {
    int id = 0; ///< never reused, not even when the same pad is plugged in again
    PadKind kind = PadKind::Other;
    std::string name;
    std::array<ButtonState, static_cast<std::size_t>(PadButton::Count)> buttons{};
    std::array<float, static_cast<std::size_t>(PadAxis::Count)> axes{};

    const ButtonState& button(PadButton which) const { return buttons[static_cast<std::size_t>(which)]; }
    /// Sticks run from -1 to 1 with y up and no dead zone; triggers from 0 to 1.
    float axis(PadAxis which) const { return axes[static_cast<std::size_t>(which)]; }
    Vec2 leftStick() const { return {axis(PadAxis::LeftX), axis(PadAxis::LeftY)}; }
    Vec2 rightStick() const { return {axis(PadAxis::RightX), axis(PadAxis::RightY)}; }
};

struct Mouse {
    Vec2 position{};
    Vec2 wheel{}; ///< notches turned in this frame; y is positive away from the player
    ButtonState left, right, middle;
};

/// The first finger on the screen. The game has no use for a second.
struct Touchscreen {
    Vec2 position{};
    ButtonState press;
};

/// One thing that the mouse's left button or the finger did, in the order it happened.
struct PointerStep {
    /// `Cancel` ends a press that the player did not let go, and clicks nothing.
    enum class Kind { Move, Press, Release, Cancel };

    Kind kind = Kind::Move;
    Vec2 position{};
    bool touch = false;
};

/// The raw state of keyboard, mouse, touch screen and gamepads in this frame.
/// Positions are screen pixels with (0, 0) at the bottom left.
namespace Devices {

/// The code of a key by its place on a US keyboard: "w", "up", "escape", "return", "space"... 0 when there is none.
int keyCode(std::string_view name);
const ButtonState& key(int code);

const Mouse& mouse();
const Touchscreen& touchscreen();
/// The pads plugged in now.
const std::vector<Gamepad>& gamepads();

/// Where the mouse or the finger, whichever moved last, is.
Vec2 pointerPosition();
/// Puts mouse, touch point and the system's cursor there. Hovering follows.
void setPointerPosition(Vec2 position);
/// False until the pointer first moves, after a finger lifts, and while the mouse is outside the window.
bool pointerHovers();
const std::vector<PointerStep>& pointerSteps();

void setCursorVisible(bool visible);
bool cursorVisible();

// For the application's loop.
void beginFrame();
void handle(const SDL_Event& event);
void reset();

} // namespace Devices
