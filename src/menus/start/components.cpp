/*
 * Registers the start menu's component classes in a `ComponentTable`, each under its own class
 * name.
 */
#include "menus/start/CapabilityCellNode.h"
#include "menus/start/CapabilityPanel.h"
#include "menus/start/CapabilitySingleCellNode.h"
#include "menus/start/MenuDecorations.h"
#include "menus/start/ProfileCounters.h"
#include "menus/start/StartNpcPanel.h"
#include "menus/start/StartUI2.h"
#include "root/GameComponents.h"

// The string and the template argument are independent, so the compiler does not notice when they
// disagree. Renaming a class means changing both, and a new component of this menu needs a line of
// its own.
void addStartMenuComponents(ComponentTable& table) {
    table.add<AbilityUnitGiftNode>("AbilityUnitGiftNode");
    table.add<AbilityUnitTalentNode>("AbilityUnitTalentNode");
    table.add<CapabilityCellNode>("CapabilityCellNode");
    table.add<CapabilityPanel>("CapabilityPanel");
    table.add<CapabilitySelectNode>("CapabilitySelectNode");
    table.add<CapabilitySingleCellNode>("CapabilitySingleCellNode");
    table.add<StartNpcHeadPanel>("StartNpcHeadPanel");
    table.add<StartNpcHeartCellNode>("StartNpcHeartCellNode");
    table.add<StartNpcPanel>("StartNpcPanel");
    table.add<StartNpcTabCellNode>("StartNpcTabCellNode");
    table.add<StartUI2>("StartUI2");
    table.add<StartUIBtn>("StartUIBtn");
    table.add<StartUIEnemyRegionNode>("StartUIEnemyRegionNode");
    table.add<TitlePanel>("TitlePanel");
    table.add<UrlBtn>("UrlBtn");
}
