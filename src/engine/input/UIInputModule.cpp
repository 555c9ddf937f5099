#include "engine/input/UIInputModule.h"

#include "engine/platform/Devices.h"

Vec2 UIInputModule::point() const {
    return Devices::pointerPosition();
}

void UIInputModule::setPoint(Vec2 position) {
    Devices::setPointerPosition(position);
}

bool UIInputModule::leftClickPressedThisFrame() const {
    return Devices::mouse().left.pressed || Devices::touchscreen().press.pressed;
}

bool UIInputModule::leftClickReleasedThisFrame() const {
    return Devices::mouse().left.released || Devices::touchscreen().press.released;
}
