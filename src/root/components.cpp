/*
 * Fills the component table, pairing four classes with their names directly and leaving the others
 * to one function per group.
 */
#include "root/GameComponents.h"
#include "root/GameCtrl.h"
#include "root/LoadingNode.h"
#include "services/SdkManager.h"

void addGameComponents(ComponentTable& table) {
    table.add<GameCtrl>("GameCtrl");
    table.add<LoadingNode>("LoadingNode");
    table.add<SceneScript>("SceneScript");
    table.add<Spinner>("Spinner");

    // A new group needs its call here, or this function would leave its classes out of the table.
    addUiComponents(table);
    addUnitComponents(table);
    addScreenWidgetComponents(table);
    addPopupComponents(table);
    addBattleScreenComponents(table);
    addMapComponents(table);
    addChoiceComponents(table);
    addPieceWindowComponents(table);
    addDormantScreenComponents(table);
    addStartMenuComponents(table);
    addRecordMenuComponents(table);
    addSystemMenuComponents(table);
    addDormantMenuComponents(table);
}
