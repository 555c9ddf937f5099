#pragma once

#include "foundation/IC.h"
#include "foundation/StatusObject.h"

#include <string>

class EducationData;
class EducationNode;
class UnitManager;

/// The base of everything that has a life inside the game: made (`init`), started, updated once a
/// frame and stopped by its owner. A subclass that asks for one owns a state machine.
///
/// `create` runs `init` after the constructor, so `init` must not reset what the constructor stored.
class BaseObject : public Object {
public:
    /// Names this object as the source of a contribution in the modifier stacks.
    std::string key;
    /// Raised after every `setBaseState`, also one that repeats the current state.
    Event<> onStateChangeAction;

    virtual void init();
    virtual void start();
    virtual void update(float dt);
    virtual void stop();

    /// A member-wise copy with a key and a state machine of its own.
    template <class T>
    static Ref<T> shallowCopy(const T& source) {
        return create<T>(source);
    }
    template <class T>
    static Ref<T> copy(const T& source) {
        return shallowCopy(source);
    }

    static EducationNode* mainNode();
    static EducationData* mainData();
    static UnitManager* unitManager();

protected:
    void onCreate() override { init(); }
    virtual bool needStatusObject() const { return false; }
    /// Runs from `start`.
    virtual void prepare() {}
    /// Runs from `stop`: leaves the current state and drops the state machine.
    virtual void over();

    /// `IC::NotFound` once the object has stopped.
    int baseState() const;
    void setBaseState(int state);

    /// Register a state's actions: `onEnter(Status::Deal, &Fight::enterDeal)`.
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
    auto& statusActions() { return _statusObject->statusActions; }
    auto& updateActions() { return _statusObject->updateActions; }
    auto& leaveActions() { return _statusObject->leaveActions; }

    Ref<StatusObject> _statusObject;
};
