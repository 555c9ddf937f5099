#include "engine/scene/EngineComponents.h"

void addDrawComponents([[maybe_unused]] ComponentTable& table) {}
