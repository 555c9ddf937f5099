/*
 * Registers the map screens and their cell nodes in the component table, each under a string that
 * matches its class name.
 */
#include "root/GameComponents.h"
#include "screens/maps/EndlessBattleMapUI.h"
#include "screens/maps/EndlessMapTripGroupNode.h"
#include "screens/maps/HadesProgressProgressNode.h"
#include "screens/maps/MapRelicColumn.h"
#include "screens/maps/TripAddLatticeUI.h"
#include "screens/maps/TripAdventureUI.h"
#include "screens/maps/TripBetCellNode.h"
#include "screens/maps/TripBetUI.h"

// Several classes here have no include of their own name above, such as EndlessBattleTripNode,
// HadesStayCellNode and TripAdventureSelectBtn. A renamed class needs its string considered
// separately, because the compiler does not compare the two.
void addMapComponents(ComponentTable& table) {
    table.add<EndlessBattleMapUI>("EndlessBattleMapUI");
    table.add<EndlessBattleTripNode>("EndlessBattleTripNode");
    table.add<EndlessMapTripGroupNode>("EndlessMapTripGroupNode");
    table.add<HadesProgressCellNode>("HadesProgressCellNode");
    table.add<HadesProgressProgressNode>("HadesProgressProgressNode");
    table.add<HadesStayCellNode>("HadesStayCellNode");
    table.add<MapRelicColumn>("MapRelicColumn");
    table.add<TripAddLatticeUI>("TripAddLatticeUI");
    table.add<TripAdventureSelectBtn>("TripAdventureSelectBtn");
    table.add<TripAdventureUI>("TripAdventureUI");
    table.add<TripBetCellNode>("TripBetCellNode");
    table.add<TripBetUI>("TripBetUI");
}
