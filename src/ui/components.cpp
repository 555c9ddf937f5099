/*
 * Enters the interface's components into the table by name, so that they can be made from a
 * string.
 */
#include "root/GameComponents.h"
#include "ui/CommonBtn.h"
#include "ui/CommonDialogNode.h"
#include "ui/CommonTabBtn.h"
#include "ui/CustomUIComponent.h"
#include "ui/CustomUIDragObject.h"
#include "ui/GamePadObjects.h"
#include "ui/HealthBar.h"
#include "ui/KitBehaviours.h"
#include "ui/StackNodes.h"

// A component missing here cannot be made by name from this table. Each string equals its class
// name and the entries run alphabetically; when a class is renamed, data that still uses the old
// string no longer matches a changed entry.
void addUiComponents(ComponentTable& table) {
    table.add<AnimationStackNode>("AnimationStackNode");
    table.add<BuffExplodeStackNode>("BuffExplodeStackNode");
    table.add<BuffFlyStackNode>("BuffFlyStackNode");
    table.add<CardUnitBuffStackNode>("CardUnitBuffStackNode");
    table.add<CardUnitHitStackNode>("CardUnitHitStackNode");
    table.add<CommonBtn>("CommonBtn");
    table.add<CommonDialogNode>("CommonDialogNode");
    table.add<CommonTabBtn>("CommonTabBtn");
    table.add<CriticalRemindNode>("CriticalRemindNode");
    table.add<CustomGamePadHideObject>("CustomGamePadHideObject");
    table.add<CustomGamePadObject>("CustomGamePadObject");
    // The base of TriggerScroll has an entry of its own, so a node can carry it alone.
    table.add<CustomUIComponent>("CustomUIComponent");
    table.add<CustomUIDragObject>("CustomUIDragObject");
    table.add<EaseIn>("EaseIn");
    table.add<HealthBar>("HealthBar");
    table.add<LocalizedSprite>("LocalizedSprite");
    table.add<LocalizedText>("LocalizedText");
    table.add<TriggerScroll>("TriggerScroll");
}
