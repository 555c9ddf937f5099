#pragma once

#include "engine/core/Event.h"

#include <cfloat>

/// A flag that is away from its starting value for as long as the writes of true and of false do not balance.
class BoolObject {
public:
    explicit BoolObject(bool result) : _originResult(result) {}

    int count() const { return _count; }
    bool result() const { return _count == 0 ? _originResult : !_originResult; }
    void setResult(bool value) { _count += value == _originResult ? -1 : 1; }
    void reset(bool result) { *this = BoolObject(result); }
    void clear() { _count = 0; }

private:
    int _count = 0;
    bool _originResult;
};

/// A number whose shown value may lag behind, until an animation has arrived for instance.
class NumberDisplayObject : public Object {
public:
    Event<> onValueChangeAction;
    Event<> onDisplayChangeAction;

    explicit NumberDisplayObject(int value) : _value(value), _displayValue(value) {}

    int value() const { return _value; }
    int displayValue() const { return _displayValue; }
    void setValue(int value, bool refreshDisplay);
    void refresh();

private:
    int _value;
    int _displayValue;
};

/// A timer driven by its owner's update.
class DelayObject : public Object {
public:
    /// Seconds counted in all, and toward the next call.
    float totalDelay = 0;
    float currentDelay = 0;
    float delay = FLT_MAX;
    bool paused = false;
    /// Without it the call repeats at every update once the delay is reached.
    bool reset = true;
    Callback<> onUpdateCall;

    virtual void update(float dt);
};
