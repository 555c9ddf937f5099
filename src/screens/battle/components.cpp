/*
 * Enters the battle screen's component classes in the component table, each under a string name.
 * The names are plain strings that match the class names, so renaming a class leaves its entry's
 * name as it was. A further class gets into the table through this function only with a line of
 * its own.
 */
#include "root/GameComponents.h"
#include "screens/battle/BattleBottomBtn.h"
#include "screens/battle/BattleCounters.h"
#include "screens/battle/BattlePackageNode.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/battle/BattleRelicPanel.h"
#include "screens/battle/BattleSpeedBtn.h"
#include "screens/battle/BattleTripCureUI.h"
#include "screens/battle/BattleUI.h"
#include "screens/battle/CardDamagePanel.h"

void addBattleScreenComponents(ComponentTable& table) {
    table.add<BattleBottomBtn>("BattleBottomBtn");
    table.add<BattleChipNode>("BattleChipNode");
    table.add<BattleCoinNode>("BattleCoinNode");
    table.add<BattleFoodNode>("BattleFoodNode");
    table.add<BattlePackageNode>("BattlePackageNode");
    table.add<BattleRelicCellNode>("BattleRelicCellNode");
    table.add<BattleRelicPanel>("BattleRelicPanel");
    table.add<BattleSpeedBtn>("BattleSpeedBtn");
    table.add<BattleTripCureUI>("BattleTripCureUI");
    table.add<BattleUI>("BattleUI");
    table.add<CardDamageCellNode>("CardDamageCellNode");
    table.add<CardDamagePanel>("CardDamagePanel");
}
