#include "app/GameComponents.h"

void addBattleScreenComponents([[maybe_unused]] ComponentTable& table) {}
