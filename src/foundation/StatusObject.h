#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"

#include <functional>
#include <map>
#include <memory>

/// The game's integer state machine: an enter, a per-frame and a leave action for each state. It
/// starts in state 0; -1 is no state. Any action may assign another state or clear the machine.
class StatusObject : public Object {
public:
    using Action = std::function<void()>;
    using UpdateAction = std::function<void(float)>;

    std::map<int, Action> statusActions;
    std::map<int, UpdateAction> updateActions;
    std::map<int, Action> leaveActions;
    /// Runs in a state that has no per-frame action of its own.
    UpdateAction defaultUpdateAction;
    bool ignoreSameState = true;
    Event<> onStateChangeAction;

    int status() const { return _status; }
    /// Runs the old state's leave action, raises the event, then runs the new state's enter action.
    void setStatus(int status);
    void update(float dt);
    void clearStatus();
    void clearAction();

    /// Registers a method of the machine's owner: `onEnter(Status::Deal, this, &Fight::enterDeal)`.
    template <class Owner, class Method>
    void onEnter(int state, Owner* owner, Method method) {
        statusActions[state] = [owner, method] { std::invoke(method, owner); };
    }
    template <class Owner, class Method>
    void onTick(int state, Owner* owner, Method method) {
        updateActions[state] = [owner, method]([[maybe_unused]] float dt) {
            if constexpr (std::is_invocable_v<Method, Owner*, float>)
                std::invoke(method, owner, dt);
            else
                std::invoke(method, owner);
        };
    }
    template <class Owner, class Method>
    void onLeave(int state, Owner* owner, Method method) {
        leaveActions[state] = [owner, method] { std::invoke(method, owner); };
    }

private:
    int _status = 0;
};
