/*
 * Drives the interface from the input devices. `awake` builds a private action map for navigation,
 * which `onEnable` and `onDisable` then switch on and off, so `awake` has to run first. While
 * enabled, the module also hooks the update of all action maps to the application's input event,
 * so maps made elsewhere depend on it too. Pointer questions go straight to the devices.
 */
#include "engine/input/UIInputModule.h"

#include "engine/input/InputActionMap.h"
#include "engine/platform/Application.h"
#include "engine/platform/Devices.h"
#include "engine/pointer/EventSystem.h"

namespace {

constexpr auto NavigationActions = R"(
    action Navigate vector
    bind Navigate <Gamepad>/leftStick
    bind Navigate <Gamepad>/dpad
    composite Navigate Arrows
    bind Navigate <Keyboard>/upArrow part=up
    bind Navigate <Keyboard>/downArrow part=down
    bind Navigate <Keyboard>/leftArrow part=left
    bind Navigate <Keyboard>/rightArrow part=right
)";

} // namespace

void UIInputModule::awake() {
    navigation = create<InputActionMap>("UI", NavigationActions);
    navigation->findAction("Navigate")->started.add(this, [](const InputContext& push) {
        // Normalising leaves just the direction, so a diagonal (1, 1) arrives as about (0.71,
        // 0.71). Without a current event system the push is dropped.
        if (EventSystem* events = EventSystem::current())
            events->sendMove(glm::normalize(push.action->readVector()));
    });
}

void UIInputModule::onEnable() {
    navigation->enable();
    Application::onInputAction.add(this, &InputActionMap::updateAll);
}

void UIInputModule::onDisable() {
    navigation->disable();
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
