/*
 * Enters the popup windows and their cell components into the table, each under a string equal to
 * its class name. The compiler does not compare the two, so renaming a class leaves its string as
 * it was, and a new component needs its own line here.
 */
#include "root/GameComponents.h"
#include "screens/popups/CollectTabCellNode.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "screens/popups/PopupAchievementUI.h"
#include "screens/popups/PopupTipUI.h"
#include "screens/popups/PopupUI.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/popups/RankCellNode.h"
#include "screens/popups/ToolTipWindow.h"

void addPopupComponents(ComponentTable& table) {
    table.add<CollectTabCellNode>("CollectTabCellNode");
    table.add<ISelectDataPageNode>("ISelectDataPageNode");
    table.add<PopupAchievementCellNode>("PopupAchievementCellNode");
    table.add<PopupAchievementUI>("PopupAchievementUI");
    table.add<PopupTipCellNode>("PopupTipCellNode");
    table.add<PopupTipUI>("PopupTipUI");
    table.add<PopupUI>("PopupUI");
    table.add<PreviewSelectCardUI>("PreviewSelectCardUI");
    table.add<RankCellNode>("RankCellNode");
    table.add<ToolTipWindow>("ToolTipWindow");
}
