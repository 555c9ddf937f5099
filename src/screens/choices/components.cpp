/*
 * Enters the choice windows and the two cell types of the trip battle result into the component
 * table, each under a string equal to its class name. ShopUI has no entry of its own: its pure
 * virtual methods keep it from being created, so only concrete shops are listed.
 */
#include "root/GameComponents.h"
#include "screens/choices/BattleResultUI.h"
#include "screens/choices/CardShopUI.h"
#include "screens/choices/DevilShopUI.h"
#include "screens/choices/SelectBossRewardUI.h"
#include "screens/choices/SelectCardUI.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/choices/SelectTempRelicUI.h"
#include "screens/choices/TripBattleResultUI.h"

void addChoiceComponents(ComponentTable& table) {
    table.add<BattleResultUI>("BattleResultUI");
    table.add<BattleSuccessResultUI>("BattleSuccessResultUI");
    table.add<CardShopUI>("CardShopUI");
    table.add<DevilShopUI>("DevilShopUI");
    table.add<SelectBossRewardUI>("SelectBossRewardUI");
    table.add<SelectCardUI>("SelectCardUI");
    table.add<SelectRelicUI>("SelectRelicUI");
    table.add<SelectTempRelicUI>("SelectTempRelicUI");
    table.add<TripBattleDamageCellNode>("TripBattleDamageCellNode");
    table.add<TripBattleResultUI>("TripBattleResultUI");
    table.add<TripBattleRewardCellNode>("TripBattleRewardCellNode");
}
