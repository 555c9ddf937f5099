/*
 * Lets the right stick of any connected pad move the system pointer, and places this node under
 * it. The move happens in `onUpdate` and the node follows in `onLateUpdate`, so it also tracks a
 * real mouse.
 */
#include "engine/input/VirtualMouse.h"

#include "engine/draw/Camera.h"
#include "engine/input/InputControl.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Fields.h"

void VirtualMouse::describe(Fields& fields) {
    Component::describe(fields);
    fields.optional("cursorSpeed", cursorSpeed);
}

void VirtualMouse::onUpdate(float dt) {
    static const InputControl stick("<Gamepad>/rightStick");
    for (const Gamepad& pad : Devices::gamepads()) {
        const Vec2 tilt = stick.read(pad).value;
        if (tilt == Vec2{})
            continue;
        // Squaring the tilt leaves room for fine moves.
        const Vec2 step = tilt * glm::length(tilt) * cursorSpeed * Screen::size().y * dt;
        // The last pixel is one less than the size: 0 to 1919 on a width of 1920.
        Devices::setPointerPosition(glm::clamp(Devices::pointerPosition() + step, Vec2{}, Screen::size() - 1.f));
    }
}

void VirtualMouse::onLateUpdate(float) {
    node->setPosition(Camera::main()->screenToWorld(Devices::pointerPosition()));
}
