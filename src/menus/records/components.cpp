#include "app/GameComponents.h"

void addRecordMenuComponents([[maybe_unused]] ComponentTable& table) {}
