/*
 * Leaves the table as it is: no figure component is registered.
 */
#include "engine/scene/EngineComponents.h"

void addFigureComponents([[maybe_unused]] ComponentTable& table) {}
