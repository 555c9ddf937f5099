#pragma once

#include "engine/core/Math.h"
#include "engine/input/InputControl.h"
#include "foundation/BaseObject.h"
#include "ui/PlayerInputKeyCode.h"

#include <optional>
#include <vector>

class CustomInputActions;
class CustomUIDragObject;
class Node;
struct InputContext;

/// Lets a pad or the keyboard work the interface. It keeps no selection: the selected object is the
/// one under the pointer, and the stick makes the pointer jump from one clickable object to the next.
/// A button clicks the object bound to it, or, for A, the one under the pointer.
class CustomNavigationObject : public BaseObject {
public:
    /// The widest angle, in degrees, between a move and the way to its target.
    static constexpr float NavigateAngle = 80;
    /// Seconds between moves while the stick is held.
    static constexpr float gamePadMoveDelay = 0.25f;
    /// Pixels a second, for whoever steers something with the right stick.
    static constexpr float lookSpeed = 2048;

    explicit CustomNavigationObject(CustomInputActions* inputActions);

    Event<> onDeviceChangeAction;
    Event<CustomUIDragObject*> onInputSelectObjectChangeAction;
    /// The mouse position: where navigation last put the pointer, in screen pixels.
    Vec2 mouthPostion{};

    void start() override;
    void update(float dt) override;
    void stop() override;

    void addDragObj(CustomUIDragObject* object);
    void removeDragObj(CustomUIDragObject* object);
    /// Moves the pointer onto the object, unless it has a button of its own.
    void setSelectObj(CustomUIDragObject* object);
    CustomUIDragObject* currentSelection();
    Vec2 getMousePostion() const;

    /// The device that last started an action.
    const std::optional<InputDevice>& currentDevice() const { return _currentDevice; }
    void setCurrentDevice(std::optional<InputDevice> device);
    bool isGamePad() const { return uses(InputDevice::Kind::Gamepad); }
    bool needNavigationByGamePad() const { return isGamePad() || uses(InputDevice::Kind::Keyboard); }
    bool needShowCursor() const;

private:
    using Targets = std::vector<CustomUIDragObject*>;

    bool uses(InputDevice::Kind kind) const { return _currentDevice && _currentDevice->kind == kind; }
    void updateAction(float dt);
    void updateDrag();
    void refreshVirtualMouse();
    void movePointer(Vec2 position);

    void MoveOnStarted();
    void MoveOnPerformed();
    void InputActionOnStarted(const InputContext& context);
    void press(PlayerInputKeyCode code);
    void tryMoveSelection();

    /// The targets that a click could reach now.
    Targets activeObjects();
    /// Those of them that the stick may go to.
    Targets navigableObjects();
    CustomUIDragObject* nextObject(CustomUIDragObject* source, Vec2 direction);

    Ref<CustomInputActions> inputActions;
    /// Every started clickable object, in the order they started.
    std::vector<Handle<CustomUIDragObject>> dragObjects;
    /// The uncovered ones. Finding them casts a ray each, so it is done at most once an update.
    std::vector<Handle<CustomUIDragObject>> activeDragObjects;
    bool needRefreshActiveObj = true;
    std::optional<InputDevice> _currentDevice;
    Handle<Node> virtualMouse;
    float currentGamePadMoveDelay = 0;
};
