/*
 * Adds five developer windows to the component table, each under a string equal to its class name;
 * renaming a class leaves its string unchanged.
 */
#include "app/GameComponents.h"

#include "menus/dev/AllAbilityUnitUI.h"
#include "menus/dev/EnableTestUI.h"
#include "menus/dev/ShowAllCardUI.h"
#include "menus/dev/ShowCardInfoUI.h"
#include "menus/dev/ShowCardUI.h"

void addDevMenuComponents(ComponentTable& table) {
    table.add<AllAbilityUnitUI>("AllAbilityUnitUI");
    table.add<EnableTestUI>("EnableTestUI");
    table.add<ShowAllCardUI>("ShowAllCardUI");
    table.add<ShowCardInfoUI>("ShowCardInfoUI");
    table.add<ShowCardUI>("ShowCardUI");
}
