/*
 * Adds the leaderboard's two windows and its row cell, along with five developer windows, to the
 * component table. Strings repeat the class names letter for letter, including the differing
 * spellings ChannalRankUI and ChannelRankCellNode, so copy them rather than retype them.
 */
#include "menus/dormant/ChannalRankDetailDataUI.h"
#include "menus/dormant/ChannalRankUI.h"
#include "menus/dormant/ChannelRankCellNode.h"
#include "menus/dormant/dev/AllAbilityUnitUI.h"
#include "menus/dormant/dev/EnableTestUI.h"
#include "menus/dormant/dev/ShowAllCardUI.h"
#include "menus/dormant/dev/ShowCardInfoUI.h"
#include "menus/dormant/dev/ShowCardUI.h"
#include "root/GameComponents.h"

void addDormantMenuComponents(ComponentTable& table) {
    table.add<AllAbilityUnitUI>("AllAbilityUnitUI");
    table.add<ChannalRankDetailDataUI>("ChannalRankDetailDataUI");
    table.add<ChannalRankUI>("ChannalRankUI");
    table.add<ChannelRankCellNode>("ChannelRankCellNode");
    table.add<EnableTestUI>("EnableTestUI");
    table.add<ShowAllCardUI>("ShowAllCardUI");
    table.add<ShowCardInfoUI>("ShowCardInfoUI");
    table.add<ShowCardUI>("ShowCardUI");
}
