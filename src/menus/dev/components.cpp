#include "app/GameComponents.h"

void addDevMenuComponents([[maybe_unused]] ComponentTable& table) {}
