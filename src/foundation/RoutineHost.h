#pragma once

#include "engine/scene/Component.h"

/// The component on which classes outside the scene start their background routines. It survives
/// scene loads, so the routines run to their end.
class RoutineHost : public Component {
public:
    static RoutineHost* Instance();
};
