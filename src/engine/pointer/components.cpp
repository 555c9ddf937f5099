#include "engine/scene/EngineComponents.h"

void addPointerComponents([[maybe_unused]] ComponentTable& table) {}
