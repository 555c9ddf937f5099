/*
 * Builds the table of component classes by starting from the engine's own and passing it by
 * reference through one function after another, each adding its rows.
 */
#include "app/GameComponents.h"

#include "engine/scene/EngineComponents.h"

ComponentTable gameComponents() {
    ComponentTable table = engineComponents();
    addUiComponents(table);
    addAppComponents(table);
    addUnitComponents(table);
    addScreenWidgetComponents(table);
    addBattleScreenComponents(table);
    addMapComponents(table);
    addChoiceComponents(table);
    addPieceWindowComponents(table);
    addStartMenuComponents(table);
    addRecordMenuComponents(table);
    addSystemMenuComponents(table);
    addDevMenuComponents(table);
    return table;
}
