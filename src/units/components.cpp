#include "app/GameComponents.h"

void addUnitComponents([[maybe_unused]] ComponentTable& table) {}
