#include "app/GameComponents.h"

void addSystemMenuComponents([[maybe_unused]] ComponentTable& table) {}
