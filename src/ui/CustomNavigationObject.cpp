/*
 * Turns pad and keyboard input into pointer jumps and clicks on the registered drag objects. A
 * started action first records its device, which decides whether navigation runs and whether the
 * cursor shows, and may then press an object. Stick moves come both from the action's own events
 * and from the update, and one delay counter paces the two. Presses and moves search a cached list
 * of uncovered objects, which goes stale with each update and is rebuilt by the next search.
 */
#include "ui/CustomNavigationObject.h"

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/input/UIInputModule.h"
#include "engine/platform/Screen.h"
#include "engine/pointer/RaycastTargets.h"
#include "engine/scene/Template.h"
#include "root/GameCtrl.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "ui/CustomInputActions.h"
#include "ui/CustomUIDragObject.h"

#include <cmath>

namespace {

// A shorter stick vector counts as rest, so a stick slightly off its centre moves nothing.
constexpr float LeastTilt = 0.2f;
/// The pad's pointer has its full size on screens this wide, and at least a quarter of it.
constexpr float FullCursorScreenWidth = 2840;
constexpr float SmallestCursorScale = 0.25f;

/// An exact diagonal goes sideways.
Vec2 nearestDirection(Vec2 stick) {
    // A stick at (0.3, -0.6) gives (0, -1). A zero stick would give (-1, 0), so tryMoveSelection
    // turns it away beforehand.
    if (std::abs(stick.x) >= std::abs(stick.y))
        return {stick.x > 0 ? 1 : -1, 0};
    return {0, stick.y > 0 ? 1 : -1};
}

bool liesTowards(Vec2 offset, Vec2 direction) {
    constexpr float Slack = 1e-5f;
    // The cosine of 80 degrees is about 0.174. For the direction (1, 0), an offset of (10, 50) has
    // a dot product of 10 against 0.174 * 51 = 8.9 and passes. A zero offset passes too, so the
    // caller has to rule it out.
    const float widest = std::cos(glm::radians(CustomNavigationObject::NavigateAngle)) - Slack;
    return glm::dot(offset, direction) >= widest * glm::length(offset);
}

template <class Cost>
CustomUIDragObject* cheapestTarget(const std::vector<CustomUIDragObject*>& targets, Cost cost) {
    // Of equally cheap targets the first in the list wins.
    return targets.empty() ? nullptr : *std::ranges::min_element(targets, {}, cost);
}

CustomUIDragObject* nearestTarget(const std::vector<CustomUIDragObject*>& targets, Vec2 point) {
    return cheapestTarget(targets,
                          [point](auto* target) { return glm::distance(target->getScreenPosByCenter(), point); });
}

} // namespace

CustomNavigationObject::CustomNavigationObject(CustomInputActions* inputActions) : inputActions(inputActions) {}

void CustomNavigationObject::start() {
    BaseObject::start();
    // Move gets this handler besides the shared one below: it readies the delay, so that the
    // performed event can jump at once.
    inputActions->Move->started.add(this, &CustomNavigationObject::MoveOnStarted);
    inputActions->Move->performed.add(this, &CustomNavigationObject::MoveOnPerformed);
    for (InputAction* action : inputActions->Player->actions)
        action->started.add(this, &CustomNavigationObject::InputActionOnStarted);
}

void CustomNavigationObject::update(float dt) {
    BaseObject::update(dt);
    updateAction(dt);
    updateDrag();
}

void CustomNavigationObject::updateAction(float dt) {
    // A held stick repeats from here. With updates of 0.1 s the counter reads 0.1, 0.2 and 0.3
    // after a jump, and the third update jumps again.
    currentGamePadMoveDelay += dt;
    tryMoveSelection();
}

void CustomNavigationObject::updateDrag() {
    // Set after this update's move, so that searches from input events and the next update can
    // share one rebuild.
    needRefreshActiveObj = true;
}

void CustomNavigationObject::stop() {
    for (InputAction* action : inputActions->Player->actions) {
        action->started.removeAll(this);
        action->performed.removeAll(this);
    }
    // The next navigation object starts with no device, and so would not bring a hidden cursor back.
    Devices::setCursorVisible(true);
    BaseObject::stop();
}

void CustomNavigationObject::addDragObj(CustomUIDragObject* object) {
    if (!contains(dragObjects, object))
        dragObjects.emplace_back(object);
}

void CustomNavigationObject::removeDragObj(CustomUIDragObject* object) {
    // Objects destroyed without being stopped go at the same time.
    std::erase_if(dragObjects, [object](CustomUIDragObject* each) { return each == object || !each; });
    // The cached list has to forget the object as well, or a press before the next rebuild could
    // still click it after it stopped.
    removeFirst(activeDragObjects, object);
}

bool CustomNavigationObject::needShowCursor() const {
    // The keyboard both navigates and keeps the cursor. Before the first action no device is
    // known, and the cursor shows as for a mouse.
    return !_currentDevice || uses(InputDevice::Kind::Mouse) || uses(InputDevice::Kind::Keyboard);
}

void CustomNavigationObject::setCurrentDevice(std::optional<InputDevice> device) {
    if (device == _currentDevice)
        return;
    // Stored before anything else, because movePointer, needShowCursor and the listeners all ask
    // for the current device.
    _currentDevice = device;
    Log::info("DeviceChange:{}", device ? device->typeName() : "null");
    if (isGamePad())
        movePointer(Screen::size() * 0.5f);
    Devices::setCursorVisible(needShowCursor());
    refreshVirtualMouse();
    onDeviceChangeAction();
}

void CustomNavigationObject::refreshVirtualMouse() {
    if (isGamePad() && !virtualMouse) {
        const Canvas* canvas = GameCtrl::instance->getCanvas(UICanvasType::Screen);
        // A screen 1420 pixels wide gives 0.5, and one of 400 gives 0.14, which is raised to 0.25.
        // Dividing by the canvas scale below cancels the canvas's own scaling, so the result holds
        // in screen pixels.
        const float pixelScale = std::clamp(Screen::size().x / FullCursorScreenWidth, SmallestCursorScale, 1.f);
        virtualMouse = GameCtrl::instance->virtualMouse->instantiate(canvas->node);
        virtualMouse->setLocalScale(pixelScale / canvas->scaleFactor());
    } else if (!isGamePad() && virtualMouse) {
        virtualMouse->destroy();
        virtualMouse = nullptr;
    }
}

Vec2 CustomNavigationObject::getMousePostion() const {
    return GameCtrl::instance->uiInputModule->point();
}

void CustomNavigationObject::movePointer(Vec2 position) {
    // While a mouse is in use, or no device is known, navigation leaves the pointer alone.
    if (!needNavigationByGamePad())
        return;
    mouthPostion = position;
    GameCtrl::instance->uiInputModule->setPoint(position);
}

void CustomNavigationObject::setSelectObj(CustomUIDragObject* object) {
    if (object && object->inputKeyCode == PlayerInputKeyCode::None) {
        // The centre, not the pivot: a pivot on the edge would put the pointer just outside.
        const Vec2 centre = object->getScreenPosByCenter();
        movePointer(centre);
        const Vec2 pointer = getMousePostion();
        Log::info("------setSelectObj: {}\nscreenPos:({}, {})\ncurrentMouthPos:({}, {})", object->node->fullPath(),
                  centre.x, centre.y, pointer.x, pointer.y);
    }
    // Raised for null and for objects with their own button too, although the pointer stays where
    // it was.
    onInputSelectObjectChangeAction(object);
}

void CustomNavigationObject::MoveOnStarted() {
    // Fills the delay, so a fresh tilt moves immediately instead of waiting 0.25 s.
    currentGamePadMoveDelay = gamePadMoveDelay;
}

void CustomNavigationObject::MoveOnPerformed() {
    if (needNavigationByGamePad())
        tryMoveSelection();
}

void CustomNavigationObject::InputActionOnStarted(const InputContext& context) {
    // Comes before the navigation test, so the press that switches from mouse to pad already
    // clicks something.
    setCurrentDevice(context.device);
    const auto code = tryParseEnum<PlayerInputKeyCode>(context.action->name);
    if (code && needNavigationByGamePad())
        press(*code);
}

void CustomNavigationObject::press(PlayerInputKeyCode code) {
    // The object bound to the button comes first, then, for A alone, the one under the pointer,
    // and last an object that takes any code. So X with no object of its own goes straight to the
    // AnyCode object.
    const auto boundTo = [targets = activeObjects()](PlayerInputKeyCode wanted) {
        return firstWhere(targets, [wanted](auto* target) { return target->inputKeyCode == wanted; });
    };
    CustomUIDragObject* target = boundTo(code);
    if (!target && code == PlayerInputKeyCode::A)
        target = currentSelection();
    if (!target)
        target = boundTo(PlayerInputKeyCode::AnyCode);
    if (!target)
        return;
    target->virtualClickAction();
    AudioManager::Instance()->PlaySound(AudioClips::Click);
    // The click may have opened a window over the others.
    needRefreshActiveObj = true;
}

void CustomNavigationObject::tryMoveSelection() {
    const Vec2 stick = inputActions->Move->readVector();
    if (currentGamePadMoveDelay < gamePadMoveDelay || glm::length(stick) < LeastTilt)
        return;
    // Reset even when no target is found, so a stick held towards an empty edge searches only once
    // per delay.
    currentGamePadMoveDelay = 0;
    // With nothing under the pointer the tilt's direction is ignored, and the nearest navigable
    // object is taken to get started.
    CustomUIDragObject* source = currentSelection();
    CustomUIDragObject* next =
        source ? nextObject(source, nearestDirection(stick)) : nearestTarget(navigableObjects(), getMousePostion());
    if (next)
        setSelectObj(next);
}

CustomUIDragObject* CustomNavigationObject::currentSelection() {
    // Of a card and a button inside it, the one whose centre the pointer was put on wins.
    const Vec2 pointer = getMousePostion();
    const auto isUnderPointer = [pointer](auto* target) {
        return Camera::main()->screenRect(target->node).contains(pointer);
    };
    return nearestTarget(filtered(navigableObjects(), isUnderPointer), pointer);
}

CustomUIDragObject* CustomNavigationObject::nextObject(CustomUIDragObject* source, Vec2 direction) {
    const auto offsetOf = [from = source->getScreenPosByCenter()](auto* target) {
        return target->getScreenPosByCenter() - from;
    };
    // An object on the very same spot would hold the pointer there for ever.
    const auto isAhead = [&](auto* target) {
        return glm::length(offsetOf(target)) >= 1 && liesTowards(offsetOf(target), direction);
    };
    // The cost is the squared distance times the distance along the move. Moving right, a target
    // at (100, 0) costs 10000 * 100 = 1000000, and one at (60, 60) costs 7200 * 60 = 432000 and
    // wins. The angle test keeps the second factor above zero.
    return cheapestTarget(filtered(navigableObjects(), isAhead), [&](auto* target) {
        const Vec2 offset = offsetOf(target);
        return glm::dot(offset, offset) * glm::dot(offset, direction);
    });
}

CustomNavigationObject::Targets CustomNavigationObject::activeObjects() {
    if (std::exchange(needRefreshActiveObj, false)) {
        // One set of raycast targets serves all the checks of this rebuild.
        const RaycastTargets targets;
        activeDragObjects = filtered(
            dragObjects, [&](CustomUIDragObject* each) { return isAlive(each) && each->checkIsTopUI(targets); });
    }
    // Filtered again, because a cached object may have been destroyed since the rebuild.
    return filtered(Targets(activeDragObjects.begin(), activeDragObjects.end()), isAlive);
}

CustomNavigationObject::Targets CustomNavigationObject::navigableObjects() {
    // Objects with a button of their own drop out here, which is why press searches activeObjects
    // instead.
    return filtered(activeObjects(), [](auto* target) { return target->CheckCanNavigation(); });
}
