#include "app/GameComponents.h"

void addUiComponents([[maybe_unused]] ComponentTable& table) {}
