#include "app/GameComponents.h"
#include "screens/battle/BattleAttachCardUI.h"
#include "screens/battle/BattleBottomBtn.h"
#include "screens/battle/BattleCounters.h"
#include "screens/battle/BattleFoodUseUI.h"
#include "screens/battle/BattlePackageNode.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "screens/battle/BattleRelicPanel.h"
#include "screens/battle/BattleReviveResultUI.h"
#include "screens/battle/BattleSpeedBtn.h"
#include "screens/battle/BattleTripCureUI.h"
#include "screens/battle/BattleUI.h"
#include "screens/battle/CardDamagePanel.h"
#include "screens/battle/FoodServices.h"
#include "screens/battle/RelicPanelMissionPanel.h"

void addBattleScreenComponents(ComponentTable& table) {
    table.add<BattleAttachCardUI>("BattleAttachCardUI");
    table.add<BattleAttachSlot>("BattleAttachSlot");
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
    table.add<BattleTripCureUI>("BattleTripCureUI");
    table.add<BattleReviveResultUI>("BattleReviveResultUI");
    table.add<BattleFoodUseUI>("BattleFoodUseUI");
    table.add<BattleFoodSelectCardPanel>("BattleFoodSelectCardPanel");
    table.add<BattleBuyCardCellNode>("BattleBuyCardCellNode");
    table.add<BattleFoodDeleteCardPanel>("BattleFoodDeleteCardPanel");
    table.add<BattleDeleteCardCellNode>("BattleDeleteCardCellNode");
    table.add<BattleFoodAddLatticePanel>("BattleFoodAddLatticePanel");
    table.add<BattleAttachCardPanel>("BattleAttachCardPanel");
}
