#pragma once

#include "data/NSObject.h"
#include "engine/core/ClassTable.h"
#include "foundation/StatusObject.h"

#include <set>
#include <string>

class EducationData;
class EducationNode;
class StateMachine;
class Unit;
class UnitHurtParameters;
class UnitManager;

/// One named state of a unit, which knows the states that may follow it.
class State : public NSObject {
public:
    enum class StayState { None, Stay };

    /// The owner.
    StateMachine* machine = nullptr;
    std::set<std::string> validNextStates;

    virtual void hurt(UnitHurtParameters* /*parameters*/, Unit* /*sourceUnit*/) {}
    virtual void cure(float /*count*/) {}
    virtual std::string stateType() const { return {}; }
    virtual std::string sourceStateType() const { return {}; }
    virtual void Init(StateMachine* owner);
    virtual bool IsValidNextState(const State* next) const;
    /// Asked in place of the current state while this one is waiting to be entered.
    virtual bool IsValidNextStateWhenNext(const State* next) const { return State::IsValidNextState(next); }
    virtual void DidEnter(State* /*previous*/) { _stayState = StayState::Stay; }
    virtual void Update(float /*dt*/) {}
    virtual void WillExit(State* /*next*/, bool /*disposed*/) { _stayState = StayState::None; }
    virtual void Dispose() { _stayState = StayState::None; }

    StayState stayState() const { return _stayState; }
    Unit* unit() const;
    UnitManager* unitMgr() const;
    EducationData* mainData() const;
    EducationNode* mainNode() const;

private:
    StayState _stayState = StayState::None;
};

enum class UnitStateStatus { None, Prepare, Stay, Over };

/// A state that does one job, perhaps in numbered steps, and then hands over to `nextStateType`.
class UnitBaseState : public State {
public:
    void Init(StateMachine* owner) override;
    void DidEnter(State* previous) override;
    void Update(float dt) override;
    void WillExit(State* next, bool disposed) override;
    void Dispose() override;

    UnitStateStatus stateStatus() const { return _stateStatus; }
    void setStateStatus(UnitStateStatus status);
    void statePrepare() { setStateStatus(UnitStateStatus::Prepare); }
    /// The job is done.
    void stateOver() { setStateStatus(UnitStateStatus::Stay); }
    bool isStateOver() const { return _stateStatus == UnitStateStatus::Over; }
    int baseStatus() const { return _statusObject->status(); }
    void setBaseStatus(int status) { _statusObject->setStatus(status); }

protected:
    virtual bool needStatusObject() const { return false; }
    virtual std::string nextStateType() const { return {}; }
    virtual void LoadConfig() {}
    virtual void UnloadConfig() {}
    virtual void runStateStayAction();

    Ref<StatusObject> _statusObject;

private:
    UnitStateStatus _stateStatus = UnitStateStatus::None;
};

/// The named states of a unit. A change is only noted at first, and made in the late update.
class StateMachine : public Object {
public:
    explicit StateMachine(Unit* unit) : unit(unit) {}

    /// The owner, until `End`.
    Unit* unit;
    Event<State*> changeStateEvent;

    /// Replaces all states by those of the named classes, out of the unit kind's own table.
    void Reload(const ClassTable<State>& classes, const std::vector<std::string>& stateTypes,
                const std::string& initType);
    State* GetState(const std::string& type) const;
    State* GetInitState() const { return GetState(_initType); }
    State* currentState() const { return _currentState; }

    void Begin(const State* state = nullptr) { Enter(state ? state->stateType() : _initType); }
    void Enter(const std::string& type);
    bool CanEnterState(const std::string& type) const;
    bool TryEnter(const std::string& type);
    void EnterImmediately();
    void Update(float dt) { UpdateCurrentState(dt); }
    void UpdateCurrentState(float dt);
    void LaterUpdate(float dt) { UpdateNextState(dt); }
    void UpdateNextState(float dt);
    void End(bool disposed);

private:
    void exitCurrentState(State* next, bool disposed);
    void disposeStates();

    Refs<State> _states;
    Ref<State> _currentState;
    Ref<State> _nextState;
    std::string _initType;
};
