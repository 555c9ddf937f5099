#include "foundation/StatusObject.h"

#include "foundation/IC.h"

namespace {
/// A copy, because an action may clear the very table that holds it.
template <class Action>
Action actionOf(const std::map<int, Action>& actions, int status) {
    const auto found = actions.find(status);
    return status == IC::NotFound || found == actions.end() ? Action() : found->second;
}
} // namespace

void StatusObject::setStatus(int status) {
    if (ignoreSameState && status == _status)
        return;
    if (const Action leave = actionOf(leaveActions, _status))
        leave();
    _status = status;
    onStateChangeAction();
    if (const Action enter = actionOf(statusActions, _status))
        enter();
}

void StatusObject::update(float dt) {
    if (const UpdateAction action = actionOf(updateActions, _status))
        action(dt);
    else if (const UpdateAction fallback = defaultUpdateAction; fallback && _status != IC::NotFound)
        fallback(dt);
}

void StatusObject::clearStatus() {
    setStatus(IC::NotFound);
}

void StatusObject::clearAction() {
    defaultUpdateAction = nullptr;
    statusActions.clear();
    updateActions.clear();
    leaveActions.clear();
}
