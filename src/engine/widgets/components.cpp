#include "engine/scene/EngineComponents.h"

void addWidgetComponents([[maybe_unused]] ComponentTable& table) {}
