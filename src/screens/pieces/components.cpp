#include "app/GameComponents.h"

void addPieceWindowComponents([[maybe_unused]] ComponentTable& table) {}
