/*
 * Shows records, rankings, the collection, tips and the preview of a piece. Most entries start
 * from openSeasonedMenu, which fills the profile with unlocks, dialogs, achievements and recorded
 * runs before it opens the menu; fromSeasonedMenu then clicks its way on. The others begin with a
 * bare menu or a run, so that a newcomer's view or a single tip can be shown. Profile changes come
 * ahead of the screens that display them.
 */
#include "menus/dormant/ChannalRankDetailDataUI.h"
#include "menus/records/DetailCardGroupUI.h"
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "progression/AchievementDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/NpcDataRoot.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterRecordData.h"
#include "screens/popups/PreviewSelectCardUI.h"

namespace {

void openPreviewOfAVeteran(Driver& driver) {
    Staging::startRun(driver);
    // Loaded with extra attack, three marks and six attached pieces, so that the preview has a
    // long list to lay out.
    const Ref<CardData> piece = Staging::piece(2001, 4);
    piece->addAtkValue(120);
    for (int id = 1; id <= 3; ++id)
        piece->addMarkAffixesData(Staging::mark(id));
    for (int id = 101; id <= 106; ++id)
        piece->addAttachCardData(Staging::piece(id));
    // Half the window size, so the preview lands at three quarters of the width and half the
    // height: 1440, 540 in a picture of 1920x1080.
    const Vec2 middle = Vec2(driver.options.width, driver.options.height) / 2.0f;
    UIManager::Instance()->OpenUI<PreviewSelectCardUI>(
        create<PreviewSelectCardUIData>(piece, middle.x * 1.5f, middle.y, nullptr));
}

void showTextTip(Driver& driver) {
    Staging::startRun(driver);
    // Both tip entries park the pointer at the same spot before they ask for the tip.
    driver.hoverAt({100, 100});
    UIManager::showToolTip(Staging::piece(101)->selectDesc());
}

void showCardTip(Driver& driver) {
    Staging::startRun(driver);
    driver.hoverAt({100, 100});
    // Hands over the relic itself, where showTextTip hands over a text.
    UIManager::showToolTip(Staging::relic(101));
}

/// The menu of a player who has won, seen most things and heard the first stories.
void openSeasonedMenu(Driver& driver) {
    EducationData* data = EducationData::Instance();
    Staging::meetEverything();
    data->addGift(3);
    // Ids divisible by 7 stay locked, so both looks appear: 101 is unlocked and 105 is not. The
    // relics follow the same rule.
    for (CardSimpleCacheData* piece : data->simpleCacheData()->cardDataList)
        piece->unlock = piece->config->id % 7 != 0;
    for (RelicSimpleCacheData* relic : data->simpleCacheData()->relicDataList)
        relic->unlock = relic->config->id % 7 != 0;
    // Completes the first dialog of the first group, so each character needs at least one group
    // with one dialog in it.
    for (NpcData* npc : data->npcDataRoot()->dataList)
        data->completeNpcDialog(npc->dialogGroupDataList.front()->dataList.front());
    // Gives none, half or all of the goal, by the remainder of the id: a goal of 10 becomes 0, 5
    // or 10. Multiplying before dividing matters, as 1 / 2 on its own would be 0 in whole numbers.
    for (AchievementData* achievement : data->achievementDataRoot()->dataList)
        achievement->setValue(achievement->config->value * (achievement->id % 3) / 2);
    Staging::recordRun(13, 42, 31, 14);
    Staging::recordRun(40, 17, 15, 6);
    Staging::openMenu(driver);
    driver.wait(60); // for the toasts of the achievements to pass
}

/// Clicks its way from that menu, and waits for the tiles to arrive.
auto fromSeasonedMenu(std::vector<std::string> targets) {
    // Moves the list into the opener, which owns it from then on and can be run more than once, as
    // it only reads it.
    return [targets = std::move(targets)](Driver& driver) {
        openSeasonedMenu(driver);
        for (const std::string& target : targets)
            driver.click(target);
        driver.wait(1);
    };
}

void openNewcomersCodex(Driver& driver) {
    // Goes to the plain menu and not the seasoned one, so the codex shows a profile with nothing
    // added.
    Staging::openMenu(driver);
    driver.click("collectionBtn");
    driver.hover("advancedCardBtn");
}

void openAFriendsPage(Driver& driver) {
    // Raises the relationships before the menu is opened, along with the rest of the profile.
    for (NpcData* npc : EducationData::Instance()->npcDataRoot()->dataList)
        npc->addRelationShip(NpcData::maxRelationShip);
    openSeasonedMenu(driver);
    driver.choose("collectionBtn");
    driver.choose("StartNpcTabCellNode#6");
}

void openLeaderboard(Driver& driver) {
    Staging::openMenu(driver);
    // The subtraction happens before the value is passed on, so the first rival gets 127 and the
    // seventh 49.
    int floor = 140;
    for (const char* name :
         {"Marigold", "TripleMerge", "Old Bramble", "Käthe vom Nebelmoor", "Little Wolf", "pip_42", "Wren"})
        Staging::addRival(name, floor -= 13);
    // Clicked after the rivals are added, so that the list is complete when the window opens.
    driver.click("channelRankBtn");
}

void openRivalsRun(Driver& driver) {
    Staging::openMenu(driver);
    // The rival has to be there first, because front() below needs an entry in rankDataList. The
    // run recorded for it carries the same 127.
    Staging::addRival("Marigold", 127);
    UIManager::Instance()->OpenUI<ChannalRankDetailDataUI>(create<ChannalRankDetailDataUIData>(
        EducationNode::Instance()->rankDataList.front(), Staging::recordRun(20, 127, 40, 11)));
    driver.wait(1);
}

void openBuildDetails(Driver& driver) {
    openSeasonedMenu(driver);
    const CardGroupData* build = EducationData::Instance()->chapterDataRoot()->cardGroupDataList.front();
    // The window is given the config of the build, not its progress in this profile.
    UIManager::Instance()->OpenUI<DetailCardGroupUI>(create<DetailCardGroupUIData>(build->config));
}

} // namespace

GalleryEntries recordsGallery() {
    return {
        {"BattleRankUI", fromSeasonedMenu({"rankBtn"})},
        {"BattleRankUI-achievements", fromSeasonedMenu({"rankBtn", "achievementTabBtn"})},
        {"ChannalRankUI", openLeaderboard},
        {"ChannalRankDetailDataUI", openRivalsRun},
        {"CollectionWindow", fromSeasonedMenu({"collectionBtn", "cardBtn"})},
        {"CollectionWindow-characters", fromSeasonedMenu({"collectionBtn", "sendBtn"})},
        {"CollectionWindow-friend", openAFriendsPage},
        {"CollectionWindow-new", openNewcomersCodex},
        {"CollectionWindow-relics", fromSeasonedMenu({"collectionBtn", "advancedRelicBtn"})},
        {"DetailCardGroupUI", openBuildDetails},
        {"PreviewSelectCardUI", openPreviewOfAVeteran},
        {"ToolTipWindow", showTextTip},
        {"ToolTipWindow-card", showCardTip},
    };
}
