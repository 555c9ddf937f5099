#include "app/GameComponents.h"

void addAppComponents([[maybe_unused]] ComponentTable& table) {}
