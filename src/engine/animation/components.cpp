#include "engine/scene/EngineComponents.h"

void addAnimationComponents([[maybe_unused]] ComponentTable& table) {}
