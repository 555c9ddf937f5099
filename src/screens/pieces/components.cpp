#include "app/GameComponents.h"
#include "screens/pieces/BagCells.h"
#include "screens/pieces/ShowBattlePackageUI.h"

void addPieceWindowComponents(ComponentTable& table) {
    table.add<ShowBattlePackageUI>("ShowBattlePackageUI");
    table.add<BagPageCellNode>("BagPageCellNode");
    table.add<PackageGridNode>("PackageGridNode");
}
