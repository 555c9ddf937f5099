#pragma once

#include "engine/core/Callback.h"
#include "engine/scene/Component.h"

/// A short-lived effect over the board. The game root lends it from a pool, ages it every frame and
/// takes it back as soon as it is over.
class BaseStackNode : public Component {
public:
    /// Seconds lived.
    float currentDelay = 0;
    Callback<float> updateAction;
    Callback<> stopAction;

    virtual bool isOver() const { return over; }
    /// The game root sets this at the end of `delay`. Kinds that know best when they end ignore it.
    virtual void setIsOver(bool value) { over = value; }
    /// The lifetime in seconds.
    virtual float delay() const = 0;
    /// Makes the node as good as new.
    virtual void clear();

private:
    bool over = false;
};
