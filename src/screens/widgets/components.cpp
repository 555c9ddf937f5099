#include "app/GameComponents.h"

void addScreenWidgetComponents([[maybe_unused]] ComponentTable& table) {}
