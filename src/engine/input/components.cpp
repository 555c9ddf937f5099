/*
 * Registers the input components under the names by which the table knows them.
 */
#include "engine/input/UIInputModule.h"
#include "engine/input/VirtualMouse.h"
#include "engine/scene/EngineComponents.h"

void addInputComponents(ComponentTable& table) {
    table.add<UIInputModule>("UIInputModule");
    table.add<VirtualMouse>("VirtualMouse");
}
