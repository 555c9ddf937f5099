/*
 * Moves a unit through named states, one at a time. A request is only stored in `_nextState`, and
 * `UpdateNextState` carries it out later; with no current state, `Enter` makes the change at once.
 * `EnterImmediately` runs `WillExit` on the old state before `DidEnter` on the new one, and the
 * stay flag that those two set and clear keeps either from running twice in a row. States reach
 * their unit through the machine, so they can use it only until `End`.
 */
#include "units/dormant/StateMachine.h"

#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "units/Unit.h"

// Empties `validNextStates`, so a subclass has to fill in its successors after calling this, not
// before.
void State::Init(StateMachine* owner) {
    machine = owner;
    validNextStates.clear();
    _stayState = StayState::None;
}

bool State::IsValidNextState(const State* next) const {
    return next && validNextStates.contains(next->stateType());
}

Unit* State::unit() const {
    return machine->unit;
}

UnitManager* State::unitMgr() const {
    return unit()->unitMgr;
}

EducationData* State::mainData() const {
    return unit()->mainData;
}

EducationNode* State::mainNode() const {
    return unit()->mainNode;
}

void UnitBaseState::Init(StateMachine* owner) {
    State::Init(owner);
    if (needStatusObject())
        _statusObject = create<StatusObject>();
}

// The base call comes first, so the state already counts as staying while `LoadConfig` and the
// step to Prepare run.
void UnitBaseState::DidEnter(State* previous) {
    State::DidEnter(previous);
    LoadConfig();
    Log::info("DidEnter:{}, previousState:{}", stateType(), previous ? previous->stateType() : "");
    statePrepare();
}

void UnitBaseState::Update(float dt) {
    if (_statusObject)
        _statusObject->update(dt);
}

// Mirrors `DidEnter`: the status returns to 0 while the config is still loaded, and the stay flag
// is dropped last.
void UnitBaseState::WillExit(State* next, bool disposed) {
    if (_statusObject)
        setBaseStatus(0);
    UnloadConfig();
    Log::info("WillExit:{}", stateType());
    State::WillExit(next, disposed);
}

void UnitBaseState::Dispose() {
    if (_statusObject)
        std::exchange(_statusObject, nullptr)->clearAction();
    // The member was emptied before `clearAction` ran, so code called from there finds no status
    // object, and a second `Dispose` skips it.
    State::Dispose();
}

// Acts only on a real change: setting Stay twice hands over once. The new value is stored before
// the action runs, so the action may set the status again.
void UnitBaseState::setStateStatus(UnitStateStatus status) {
    if (status != std::exchange(_stateStatus, status) && status == UnitStateStatus::Stay)
        runStateStayAction();
}

void UnitBaseState::runStateStayAction() {
    Log::info("stateType:{}, nextStateType:{}", stateType(), nextStateType());
    if (!nextStateType().empty())
        machine->TryEnter(nextStateType());
    // Over is set even if the machine refused the next state or none is named; the state then
    // stays current until something else is entered.
    setStateStatus(UnitStateStatus::Over);
}

// Disposes the old states without calling their `WillExit`, and enters none of the new ones:
// `Begin` has to follow.
void StateMachine::Reload(const ClassTable<State>& classes, const std::vector<std::string>& stateTypes,
                          const std::string& initType) {
    disposeStates();
    _states.clear();
    for (const std::string& type : stateTypes) {
        _states.push_back(classes.make(type));
        _states.back()->Init(this);
    }
    _initType = initType;
}

State* StateMachine::GetState(const std::string& type) const {
    return firstWhere(_states, [&](State* state) { return state->stateType() == type; });
}

// Makes no check of its own, unlike `TryEnter`, and replaces a request that is still waiting.
void StateMachine::Enter(const std::string& type) {
    _nextState = GetState(type);
    if (!_currentState)
        EnterImmediately();
}

bool StateMachine::CanEnterState(const std::string& type) const {
    // A waiting state decides in place of the current one, because it will be the predecessor by
    // the time the new request could follow.
    if (_nextState)
        return _nextState->IsValidNextStateWhenNext(GetState(type));
    return !_currentState || _currentState->IsValidNextState(GetState(type));
}

bool StateMachine::TryEnter(const std::string& type) {
    const bool allowed = CanEnterState(type);
    if (allowed)
        Enter(type);
    return allowed;
}

void StateMachine::EnterImmediately() {
    exitCurrentState(_nextState, /*disposed=*/false);
    // `_nextState` is emptied before `DidEnter`, so a state may request its successor while it is
    // being entered and the request survives.
    State* previous = std::exchange(_currentState, std::exchange(_nextState, nullptr));
    if (_currentState && _currentState->stayState() == State::StayState::None)
        _currentState->DidEnter(previous);
    changeStateEvent(_currentState);
}

void StateMachine::UpdateCurrentState(float dt) {
    if (_currentState)
        _currentState->Update(dt);
}

void StateMachine::UpdateNextState(float /*dt*/) {
    if (_nextState)
        EnterImmediately();
}

void StateMachine::End(bool disposed) {
    exitCurrentState(nullptr, disposed);
    disposeStates();
    // Cleared only after the states have exited and been disposed, since both steps may still
    // reach the unit through the machine.
    unit = nullptr;
    changeStateEvent.clear();
}

void StateMachine::exitCurrentState(State* next, bool disposed) {
    if (_currentState && _currentState->stayState() == State::StayState::Stay)
        _currentState->WillExit(next, disposed);
}

void StateMachine::disposeStates() {
    _currentState = nullptr;
    _nextState = nullptr;
    for (State* state : _states)
        state->Dispose();
}
