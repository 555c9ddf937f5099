#include "app/GameComponents.h"
#include "screens/battle/BattleBottomBtn.h"
#include "screens/battle/BattleCounters.h"
#include "screens/battle/BattlePackageNode.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/battle/BattleRelicPanel.h"
#include "screens/battle/BattleSpeedBtn.h"
#include "screens/battle/BattleUI.h"
#include "screens/battle/CardDamagePanel.h"
#include "screens/battle/RelicPanelMissionPanel.h"

void addBattleScreenComponents(ComponentTable& table) {
    table.add<BattleUI>("BattleUI");
    table.add<BattleBottomBtn>("BattleBottomBtn");
    table.add<BattleCoinNode>("BattleCoinNode");
    table.add<BattleChipNode>("BattleChipNode");
    table.add<BattleFoodNode>("BattleFoodNode");
    table.add<BattlePackageNode>("BattlePackageNode");
    table.add<BattleSpeedBtn>("BattleSpeedBtn");
    table.add<BattleRelicPanel>("BattleRelicPanel");
    table.add<BattleRelicCellNode>("BattleRelicCellNode");
    table.add<RelicPanelMissionPanel>("RelicPanelMissionPanel");
    table.add<RelicMissionCellNode>("RelicMissionCellNode");
    table.add<CardDamagePanel>("CardDamagePanel");
    table.add<CardDamageCellNode>("CardDamageCellNode");
}
