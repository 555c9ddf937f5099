#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

/// A call every frame, with the frame's time, for widgets that nobody updates.
class CustomTimers : public Component {
public:
    Event<float> onUpdateAction;

    static CustomTimers* Instance();

private:
    void onUpdate(float dt) override { onUpdateAction(dt); }
};
