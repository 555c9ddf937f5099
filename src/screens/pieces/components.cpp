/*
 * Pairs the component types of the piece screens, windows as well as cells, with string names in a
 * table that the caller supplies. One function does it in a single pass, with no branch and no
 * state of its own, so the same entries are added at every call.
 */
#include "root/GameComponents.h"
#include "screens/pieces/AddCardGroupUI.h"
#include "screens/pieces/AddCardMaxLevelUI.h"
#include "screens/pieces/BagCells.h"
#include "screens/pieces/CardAffixesSelectUI.h"
#include "screens/pieces/CardAffixesUI.h"
#include "screens/pieces/CardDataSelectUI.h"
#include "screens/pieces/CardDataUpgradeSelectUI.h"
#include "screens/pieces/CardIronSmithUI.h"
#include "screens/pieces/CardUpgradeConfirmUI.h"
#include "screens/pieces/ICardDataSelectUI.h"
#include "screens/pieces/IronSmithCells.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "screens/pieces/ShowCardCostInfoUI.h"

// The type and the string are separate arguments, and the compiler checks only the type: a
// misspelt string still builds. Keep the two alike, as in every pair below, when adding or
// renaming a class.
void addPieceWindowComponents(ComponentTable& table) {
    table.add<AddCardGroupCellNode>("AddCardGroupCellNode");
    table.add<AddCardGroupUI>("AddCardGroupUI");
    table.add<AddCardMaxLevelUI>("AddCardMaxLevelUI");
    table.add<BagPageCellNode>("BagPageCellNode");
    table.add<CardAffixesSelectUI>("CardAffixesSelectUI");
    table.add<CardAffixesUI>("CardAffixesUI");
    table.add<CardDataSelectUI>("CardDataSelectUI");
    table.add<CardDataUpgradeSelectUI>("CardDataUpgradeSelectUI");
    table.add<CardIronSmithUI>("CardIronSmithUI");
    table.add<CardUpgradeConfirmUI>("CardUpgradeConfirmUI");
    table.add<ICardDataSelectUI>("ICardDataSelectUI");
    table.add<IronSmithCellNode>("IronSmithCellNode");
    table.add<IronSmithMarkCellNode>("IronSmithMarkCellNode");
    table.add<PackageGridNode>("PackageGridNode");
    table.add<SelectDeleteCardPoolUI>("SelectDeleteCardPoolUI");
    table.add<ShowBattlePackageUI>("ShowBattlePackageUI");
    table.add<ShowCardCostInfoUI>("ShowCardCostInfoUI");
}
