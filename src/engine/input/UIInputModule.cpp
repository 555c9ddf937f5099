#include "engine/input/UIInputModule.h"

#include "engine/input/InputActionMap.h"
#include "engine/platform/Application.h"
#include "engine/platform/Devices.h"

void UIInputModule::onEnable() {
    Application::onInputAction.add(this, &InputActionMap::updateAll);
}

void UIInputModule::onDisable() {
    Application::onInputAction.removeAll(this);
}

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
