#include "app/GameComponents.h"

void addChoiceComponents([[maybe_unused]] ComponentTable& table) {}
