#include "engine/pointer/EventSystem.h"
#include "engine/scene/EngineComponents.h"

void addPointerComponents(ComponentTable& table) {
    table.add<EventSystem>("EventSystem");
}
