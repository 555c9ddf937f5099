#include "app/GameComponents.h"
#include "menus/records/AchievementPanel.h"
#include "menus/records/BattleRankUI.h"
#include "menus/records/ChannalRankDetailDataUI.h"
#include "menus/records/ChannalRankUI.h"
#include "menus/records/ChannelRankCellNode.h"
#include "menus/records/CollectTabCellNode.h"
#include "menus/records/CollectionWindow.h"
#include "menus/records/DetailCardGroupUI.h"
#include "menus/records/ISelectDataPageNode.h"
#include "menus/records/PreviewSelectCardUI.h"
#include "menus/records/RankCellNode.h"
#include "menus/records/RankPanel.h"
#include "menus/records/ToolTipWindow.h"

void addRecordMenuComponents(ComponentTable& table) {
    table.add<AchievementCellNode>("AchievementCellNode");
    table.add<AchievementPanel>("AchievementPanel");
    table.add<BattleRankUI>("BattleRankUI");
    table.add<ChannalRankDetailDataUI>("ChannalRankDetailDataUI");
    table.add<ChannalRankUI>("ChannalRankUI");
    table.add<ChannelRankCellNode>("ChannelRankCellNode");
    table.add<CollectTabCellNode>("CollectTabCellNode");
    table.add<CollectionWindow>("CollectionWindow");
    table.add<DetailCardGroupUI>("DetailCardGroupUI");
    table.add<ISelectDataPageNode>("ISelectDataPageNode");
    table.add<PreviewSelectCardUI>("PreviewSelectCardUI");
    table.add<RankCellNode>("RankCellNode");
    table.add<RankPanel>("RankPanel");
    table.add<RankRecordNode>("RankRecordNode");
    table.add<ToolTipWindow>("ToolTipWindow");
}
