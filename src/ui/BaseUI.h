#pragma once

#include "engine/core/Math.h"
#include "foundation/StatusObject.h"
#include "ui/UICanvasType.h"
#include "ui/UIPart.h"

#include <string>

class CanvasGroup;

namespace ZentuFrameWork {

/// The base of a window's parameter record.
struct IUIData : Object {};

/// The base of every window; it sits on the root node of the template named after its class.
///
/// A window calls `BaseUI::start` first in its own `start` and `BaseUI::stop` last in its own `stop`.
/// What it subscribes to with `listen` needs no undoing. It closes itself with `closeUI` and reports
/// through its own events and `onDestroyAction`; it stays readable for as long as anyone holds it.
class BaseUI : public UIPart {
public:
    /// Set by `closeUI`: the next pass of the manager releases the window.
    bool deleteLater = false;
    /// Set once the window has been released.
    bool isOver = false;
    /// Raised once, when the window has stopped. A restart releases windows without raising it.
    Event<> onDestroyAction;
    Ref<Node> UIbox;
    /// Names this window in keyed stacks.
    std::string key;
    /// The group on the root node, from `start` to `stop`.
    Ref<CanvasGroup> canvasGroup;
    Refs<Node> gamePadNavigationRtList;
    Ref<IUIData> uiData;

    void describe(Fields& fields) override;

    virtual UICanvasType uiCanvasType() const { return UICanvasType::Main; }
    virtual bool canRepeatOpen() const { return true; }
    virtual bool needStatusObject() const { return false; }

    virtual void start(IUIData* uiData);
    /// One step of the window, in unscaled seconds.
    virtual void update(float dt);
    virtual void OnUpdate(float /*dt*/) {}
    virtual void OnRelease();
    virtual void stop();
    virtual void OnPlayOpenUIAudio() {}
    virtual void OnPlayCloseUIAudio() {}
    virtual void closeUI();

    /// Stops the window and destroys its node. Only the manager calls this.
    void Release();
    /// Closed or released: such a window takes no more picks.
    bool isClosing() const { return deleteLater || isOver; }

    /// The state machine of a window that `needStatusObject`. Without one, reads give no state and
    /// writes do nothing.
    int baseState() const;
    void setBaseState(int state);
    auto& statusActions() { return _statusObject->statusActions; }
    auto& updateActions() { return _statusObject->updateActions; } // Dormant.
    auto& leaveActions() { return _statusObject->leaveActions; }

    void addGamePadNavigation(Node* area);    // Dormant.
    void removeGamePadNavigation(Node* area); // Dormant.

protected:
    /// Register a state's actions in `start`: `onEnter(GuideState::Typing, &NpcGuideUI::runTyping)`.
    template <class Self, class Method>
    void onEnter(int state, Method Self::*method) {
        _statusObject->onEnter(state, static_cast<Self*>(this), method);
    }
    template <class Self, class Method>
    void onTick(int state, Method Self::*method) {
        _statusObject->onTick(state, static_cast<Self*>(this), method);
    }
    template <class Self, class Method>
    void onLeave(int state, Method Self::*method) {
        _statusObject->onLeave(state, static_cast<Self*>(this), method);
    }

    Ref<StatusObject> _statusObject;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::BaseUI;
using ZentuFrameWork::IUIData;
