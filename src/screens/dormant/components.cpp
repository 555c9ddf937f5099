/*
 * Enters the node and window classes of these screens in a component table, each under a string
 * spelled like its class. A new component needs its header above and a row below.
 */
#include "root/GameComponents.h"
#include "screens/dormant/BattleAttachCardUI.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "screens/dormant/BattleMapUI.h"
#include "screens/dormant/CardDataSellConfirmUI.h"
#include "screens/dormant/CardDeleteConfirmUI.h"
#include "screens/dormant/CardEvoleSelectUI.h"
#include "screens/dormant/FoodServices.h"

// The strings are keys, so renaming a class must not change its string unless whatever looks it up
// changes too. Rows are kept in alphabetical order.
void addDormantScreenComponents(ComponentTable& table) {
    table.add<AlinaBattleTripNode>("AlinaBattleTripNode");
    table.add<BattleAlinaMapUI>("BattleAlinaMapUI");
    table.add<BattleAttachCardPanel>("BattleAttachCardPanel");
    table.add<BattleAttachCardUI>("BattleAttachCardUI");
    table.add<BattleAttachSlot>("BattleAttachSlot");
    // FoodOfferCell and FoodOfferPanel have no rows because they are abstract; only the classes
    // derived from them can be created.
    table.add<BattleBuyCardCellNode>("BattleBuyCardCellNode");
    table.add<BattleDeleteCardCellNode>("BattleDeleteCardCellNode");
    table.add<BattleFoodAddLatticePanel>("BattleFoodAddLatticePanel");
    table.add<BattleFoodDeleteCardPanel>("BattleFoodDeleteCardPanel");
    table.add<BattleFoodSelectCardPanel>("BattleFoodSelectCardPanel");
    table.add<BattleFoodUseUI>("BattleFoodUseUI");
    table.add<BattleMapUI>("BattleMapUI");
    table.add<BattleTripNode>("BattleTripNode");
    table.add<CardDataSellConfirmUI>("CardDataSellConfirmUI");
    table.add<CardDeleteConfirmUI>("CardDeleteConfirmUI");
    table.add<CardEvoleCellNode>("CardEvoleCellNode");
    table.add<CardEvoleSelectUI>("CardEvoleSelectUI");
    table.add<MapTripGroupNode>("MapTripGroupNode");
}
