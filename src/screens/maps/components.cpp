#include "app/GameComponents.h"

void addMapComponents([[maybe_unused]] ComponentTable& table) {}
