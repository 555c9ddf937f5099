/*
 * Creates the input actions and, where navigation is supported, a navigation object built on them,
 * then answers questions about sticks, keys, pointer and drag targets. Sticks and keys are read
 * from the actions themselves, so they need startInputSystem first but no navigation object. The
 * rest goes through that object and has a fallback while it is null.
 */
#include "engine/platform/Devices.h"
#include "root/EducationNode.h"
#include "ui/CustomInputActions.h"
#include "ui/CustomNavigationObject.h"

namespace {

/// Throws for None and AnyCode, which name no action.
const InputAction& actionOf(const CustomInputActions& actions, PlayerInputKeyCode code) {
    // The enum value's name is the lookup key, so renaming a code or its action breaks the match
    // and throws here.
    return *actions.FindAction(enumName(code), /*throwIfNotFound=*/true);
}

} // namespace

void EducationNode::startInputSystem() {
    inputActions = create<CustomInputActions>();
    inputActions->Enable();
    if (!SupportNavigation)
        return;
    navigationObject = create<CustomNavigationObject>(inputActions);
    navigationObject->onDeviceChangeAction.add(this, [this] { onDeviceChangeAction(); });
    navigationObject->start();
}

void EducationNode::updateInputSystem(float dt) {
    if (navigationObject)
        navigationObject->update(dt);
}

void EducationNode::stopInputSystem() {
    // The member is already null while stop runs, so calls that come back into this class take the
    // path without navigation, and a second stop does nothing.
    if (navigationObject)
        std::exchange(navigationObject, nullptr)->stop();
}

Vec2 EducationNode::getLeftStick() const {
    return inputActions->Move->readVector();
}

Vec2 EducationNode::getRightStick() const {
    return inputActions->Look->readVector();
}

bool EducationNode::getKeyCodeDown(PlayerInputKeyCode code) const {
    return actionOf(*inputActions, code).wasPressedThisFrame();
}

bool EducationNode::getKeyCodeUp(PlayerInputKeyCode code) const {
    return actionOf(*inputActions, code).wasReleasedThisFrame();
}

bool EducationNode::getKeyCodeStay(PlayerInputKeyCode code) const {
    return actionOf(*inputActions, code).isPressed();
}

Vec2 EducationNode::getMousePostion() const {
    return navigationObject ? navigationObject->getMousePostion() : Devices::pointerPosition();
}

bool EducationNode::isGamePad() const {
    return navigationObject && navigationObject->isGamePad();
}

void EducationNode::addDragObj(CustomUIDragObject* object) {
    if (navigationObject)
        navigationObject->addDragObj(object);
}

void EducationNode::removeDragObj(CustomUIDragObject* object) {
    if (navigationObject)
        navigationObject->removeDragObj(object);
}

void EducationNode::setSelectObjByNavigation(CustomUIDragObject* object) {
    if (navigationObject)
        navigationObject->setSelectObj(object);
}
