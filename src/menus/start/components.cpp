#include "app/GameComponents.h"

void addStartMenuComponents([[maybe_unused]] ComponentTable& table) {}
