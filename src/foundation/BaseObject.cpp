/*
 * Carries an object from init to stop, with a state machine in between if needStatusObject asks
 * for one.
 */
#include "foundation/BaseObject.h"

#include "engine/core/Log.h"
#include "foundation/IntConvert.h"

#include <climits>

void BaseObject::init() {
    if (needStatusObject())
        _statusObject = create<StatusObject>();
    key = className() + std::to_string(IntConvert::toCCRandomIndex(INT_MAX));
}

void BaseObject::start() {
    prepare();
}

void BaseObject::update(float dt) {
    if (_statusObject)
        _statusObject->update(dt);
}

void BaseObject::stop() {
    over();
}

// Does nothing the second time, since the machine is gone by then.
void BaseObject::over() {
    StatusObject* machine = _statusObject;
    if (!machine)
        return;
    machine->clearStatus();
    machine->clearAction();
    _statusObject = nullptr;
}

int BaseObject::baseState() const {
    return _statusObject ? _statusObject->status() : IC::NotFound;
}

// Without a machine this only logs: the state is dropped and onStateChangeAction is not raised.
void BaseObject::setBaseState(int state) {
    if (!_statusObject) {
        Log::error("status赋值时已被释放{}", className());
        return;
    }
    _statusObject->setStatus(state);
    onStateChangeAction();
}
