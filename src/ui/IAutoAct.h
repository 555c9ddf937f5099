#pragma once

/// Anything auto-play can drive. The game root asks the participant that registered last.
class IAutoAct {
public:
    virtual ~IAutoAct() = default;
    virtual void tryTriggerAuto() = 0;
};
