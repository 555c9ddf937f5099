#include "app/GameComponents.h"

#include "menus/start/CapabilityCellNode.h"
#include "menus/start/CapabilityPanel.h"
#include "menus/start/CapabilitySingleCellNode.h"
#include "menus/start/CardCacheDataSelectUI.h"
#include "menus/start/EnergyNode.h"
#include "menus/start/HeroUpgradeCells.h"
#include "menus/start/MenuDecorations.h"
#include "menus/start/StartChapterNode.h"
#include "menus/start/StartHeroInfoPanel.h"
#include "menus/start/StartNpcPanel.h"
#include "menus/start/StartTabBtn.h"
#include "menus/start/StartUI.h"
#include "menus/start/StartUI2.h"

void addStartMenuComponents(ComponentTable& table) {
    table.add<CapabilityCellNode>("CapabilityCellNode");
    table.add<CapabilityPanel>("CapabilityPanel");
    table.add<CapabilitySelectNode>("CapabilitySelectNode");
    table.add<CapabilitySingleCellNode>("CapabilitySingleCellNode");
    table.add<CardCacheDataSelectUI>("CardCacheDataSelectUI");
    table.add<ChapterCellNode>("ChapterCellNode");
    table.add<EnergyNode>("EnergyNode");
    table.add<StartChapterNode>("StartChapterNode");
    table.add<StartHeroCardInfoNode>("StartHeroCardInfoNode");
    table.add<StartHeroInfoCellNode>("StartHeroInfoCellNode");
    table.add<StartHeroInfoPanel>("StartHeroInfoPanel");
    table.add<StartNpcHeadPanel>("StartNpcHeadPanel");
    table.add<StartNpcHeartCellNode>("StartNpcHeartCellNode");
    table.add<StartNpcPanel>("StartNpcPanel");
    table.add<StartNpcTabCellNode>("StartNpcTabCellNode");
    table.add<StartTabBtn>("StartTabBtn");
    table.add<StartUI>("StartUI");
    table.add<StartUI2>("StartUI2");
    table.add<StartUIBtn>("StartUIBtn");
    table.add<StartUIEnemyRegionNode>("StartUIEnemyRegionNode");
    table.add<TitlePanel>("TitlePanel");
    table.add<UrlBtn>("UrlBtn");
}
