#pragma once

#include "engine/platform/Devices.h"

/// Stands in for a player's hands. What it does joins the platform's own event queue, and so takes the whole road of
/// real input from the next frame on. Positions are screen pixels.
namespace InputInjector {

void moveMouse(Vec2 position);
void mouseButton(Vec2 position, bool down);
void wheel(float notches);
void finger(PointerStep::Kind kind, Vec2 position);
void key(int code, bool down);
void closeWindow();

/// A software gamepad, plugged in for as long as this object lives.
class VirtualGamepad {
public:
    VirtualGamepad();
    ~VirtualGamepad();
    VirtualGamepad(const VirtualGamepad&) = delete;
    VirtualGamepad& operator=(const VirtualGamepad&) = delete;

    void setButton(PadButton button, bool down);
    void setAxis(PadAxis axis, float value);

private:
    int id = -1;
};

} // namespace InputInjector
