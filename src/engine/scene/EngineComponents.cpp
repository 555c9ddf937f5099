#include "engine/scene/EngineComponents.h"

ComponentTable engineComponents() {
    ComponentTable table;
    addDrawComponents(table);
    addPointerComponents(table);
    addInputComponents(table);
    addWidgetComponents(table);
    addAnimationComponents(table);
    return table;
}
