/*
 * Enters the component classes of the record menus in the table under their class names.
 */
#include "menus/records/AchievementPanel.h"
#include "menus/records/BattleRankUI.h"
#include "menus/records/CollectionWindow.h"
#include "menus/records/DetailCardGroupUI.h"
#include "menus/records/RankPanel.h"
#include "root/GameComponents.h"

void addRecordMenuComponents(ComponentTable& table) {
    table.add<AchievementCellNode>("AchievementCellNode");
    table.add<AchievementPanel>("AchievementPanel");
    table.add<BattleRankUI>("BattleRankUI");
    table.add<CollectionWindow>("CollectionWindow");
    table.add<DetailCardGroupUI>("DetailCardGroupUI");
    table.add<RankPanel>("RankPanel");
    // Listed apart from its panel, because the panel holds its two record nodes as components of
    // their own.
    table.add<RankRecordNode>("RankRecordNode");
}
