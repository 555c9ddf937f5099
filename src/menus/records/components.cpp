#include "app/GameComponents.h"
#include "menus/records/CollectTabCellNode.h"
#include "menus/records/ISelectDataPageNode.h"
#include "menus/records/PreviewSelectCardUI.h"
#include "menus/records/RankCellNode.h"
#include "menus/records/ToolTipWindow.h"

void addRecordMenuComponents(ComponentTable& table) {
    table.add<CollectTabCellNode>("CollectTabCellNode");
    table.add<ISelectDataPageNode>("ISelectDataPageNode");
    table.add<PreviewSelectCardUI>("PreviewSelectCardUI");
    table.add<RankCellNode>("RankCellNode");
    table.add<ToolTipWindow>("ToolTipWindow");
}
