/*
 * Checks the windows that look back on what a player has met and done: the codex, the run history
 * and the details of a build. The tests prepare progression directly or through Staging, open a
 * window by script or through UIManager, and count or read what it shows. Some close and reopen a
 * window after a change, because they check what it shows on opening. CodexTest holds the helpers
 * for reading the codex, while the two other fixtures only name their groups.
 */
#include "engine/draw/Text.h"
#include "menus/MenuTest.h"
#include "menus/records/AchievementPanel.h"
#include "menus/records/BattleRankUI.h"
#include "menus/records/CollectionWindow.h"
#include "menus/records/DetailCardGroupUI.h"
#include "menus/start/StartNpcPanel.h"
#include "pieces/CardData.h"
#include "pieces/CardGroupConfig.h"
#include "progression/AchievementDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/NpcDataRoot.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicConfig.h"
#include "screens/popups/CollectionEntries.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/widgets/SelectCardNode.h"

class CodexTest : public MenuTest {
protected:
    // Waits for the window on each call, so a test can close and reopen the codex between uses.
    CollectionWindow& codex() { return *driver->waitForWindow<CollectionWindow>(); }
    static NpcData& npc(int id) { return *data().npcDataRoot()->datas.get(id); }

    // Opens the tab and adds up the entries of all its spreads, so entries on spreads that are not
    // open count as well.
    int entriesOfTab(const std::string& tab) {
        driver->click(tab);
        int entries = 0;
        for (const auto& spread : codex().selectDataList)
            entries += countOf(spread);
        return entries;
    }

    /// The piece types on the open spread.
    std::vector<int> shownPieces() {
        // Tiles arrive over time, so the slots are read a second later.
        wait(1);
        std::vector<int> ids;
        // A slot without a piece entry fails the cast and is skipped, so a half-filled spread
        // simply gives fewer ids.
        for (const auto& slot : codex().displayObjects)
            if (const auto* entry = as<CollectionCardData>(slot->cardData()))
                ids.push_back(entry->cardData->config->id);
        return ids;
    }
};

TEST_F(CodexTest, PagingShowsEveryOrdinaryPieceOnceAndInOrder) {
    // The expected order is that of the saved list, less the advanced pieces and those marked
    // playerEdite.
    std::vector<int> ordinary;
    for (const CardSimpleCacheData* piece : data().simpleCacheData()->cardDataList)
        if (!piece->config->isAdvancedCard() && !piece->config->playerEdite)
            ordinary.push_back(piece->config->id);

    play("click collectionBtn\n click cardBtn");
    EXPECT_FALSE(isThere("turnBack"));
    std::vector<int> seen = shownPieces();
    // turnOn is absent on the last spread, which ends the loop. Comparing the whole list
    // afterwards catches gaps, repeats and a wrong order alike.
    while (isThere("turnOn")) {
        play("pad RB");
        appendAll(seen, shownPieces());
    }
    EXPECT_EQ(seen, ordinary);
    play("tap turnBack");
    // Two pages make a spread, so 3 and 4 are the second spread and the loop ended on the third. A
    // change in the number of ordinary pieces can move these labels.
    EXPECT_EQ(codex().leftPageLabel->text, "3");
    EXPECT_EQ(codex().rightPageLabel->text, "4");

    // Tiles that were still on their way never arrive.
    play("click relicBtn\n click npcBtn\n wait 1");
    EXPECT_THAT(codex().displayObjects, testing::Each(testing::Truly([](auto& slot) { return !slot->cardNode; })));
    play("pad B\n gone CollectionWindow");
}

TEST_F(CodexTest, APieceIsMaskedUntilItIsMetAndThenStaysKnown) {
    constexpr int GreyWolf = 101;
    const auto previewedName = [&] {
        play("click collectionBtn\n click cardBtn");
        // The position among the shown pieces serves as the index into trList. That needs the
        // piece on the first spread, with no empty slot before it.
        driver->click(codex().trList.at(indexOf(shownPieces(), GreyWolf))->children().front());
        return driver->waitForWindow<PreviewSelectCardUI>()->selectCardData->selectName();
    };
    EXPECT_NE(previewedName(), Staging::piece(GreyWolf)->config->name());
    data().tryUnlockCardBySimpleCache(Staging::piece(GreyWolf)->config);
    // The step and the relaunch check that the piece stays known, and they also bring back the
    // menu from which previewedName starts.
    step();
    relaunch();
    // Looks for the name inside the text, since selectName may hold more than the bare name.
    EXPECT_THAT(previewedName(), testing::HasSubstr(Staging::piece(GreyWolf)->config->name()));
}

TEST_F(CodexTest, ARelicNamesThePiecesItComesWithOnceItIsMet) {
    // Takes the first relic that comes with pieces instead of a fixed id, so the test does not
    // hang on one relic.
    RelicSimpleCacheData* relic = firstWhere(data().simpleCacheData()->relicDataList,
                                             [](RelicSimpleCacheData* each) { return !each->config->cards.empty(); });
    const std::string gift = Staging::piece(relic->config->cards.front())->config->name();
    const auto previewedLine = [&] {
        // The preview data is given only entry.get(), so entry is held until the text has been
        // read.
        const auto entry = create<CollectionRelicData>(relic);
        auto* preview = UIManager::Instance()->OpenUI<PreviewSelectCardUI>(
            create<PreviewSelectCardUIData>(entry.get(), 900.f, 300.f, nullptr));
        return preview->cardNode->otherDescLabel->plainText();
    };
    // Before the relic is met the line is there but must not give the piece away: not empty, and
    // without its name.
    EXPECT_THAT(previewedLine(), testing::AllOf(testing::Ne(""), testing::Not(testing::HasSubstr(gift))));
    data().tryUnlockRelicBySimpleCache(relic->config);
    EXPECT_THAT(previewedLine(), testing::HasSubstr(gift));
}

TEST_F(CodexTest, AdvancedTabsOpenWithTheFirstWinAndLeaveOutRecipesOfLockedBuilds) {
    // The message says that the tab unlocks after normal mode is cleared. The script matches the
    // raw text, colour tags included.
    play("click collectionBtn\n click advancedCardBtn\n expect 通关<color=#FF6600>普通模式</color>后解锁");
    // The refused click leaves the codex on the character tab it opened with.
    EXPECT_EQ(codex().baseState(), CollectionWindow::WindowState::Npc);

    winNormalMode();
    // Reopened so that the tabs are judged again after the win.
    play("click CollectionWindow/returnBtn\n click collectionBtn");
    EXPECT_GT(entriesOfTab("advancedCardBtn"), 0);
    const int withFirstBuilds = entriesOfTab("advancedRelicBtn");
    for (CardGroupData* build : data().chapterDataRoot()->cardGroupDataList)
        data().unlockCardGroup(build);
    // Counting the ordinary tab in between also means that the second advanced count follows a
    // change of tab.
    const int ordinary = entriesOfTab("relicBtn");
    const int withAllBuilds = entriesOfTab("advancedRelicBtn");
    // Unlocking the builds must add recipes, and then the two relic tabs together hold every
    // relic.
    EXPECT_LT(withFirstBuilds, withAllBuilds);
    EXPECT_EQ(ordinary + withAllBuilds, countOf(data().simpleCacheData()->relicDataList));
}

TEST_F(CodexTest, TheCommunityTabComesWithItsFirstGroupAndSkipsUnknownPieces) {
    Refs<PlayerEditeCardCacheData>& groups = data().simpleCacheData()->playerEditeCardCacheDataList;
    // Starts with no groups, so the community tab must be missing. The window is closed again
    // before groups are added.
    groups.clear();
    play("click collectionBtn\n wait CollectionWindow\n gone playerEditCardBtn\n pad B\n gone CollectionWindow");
    // 987654 is no known piece and is skipped. Piece 1 is in both groups and is shown twice, so
    // the spread reads 3, 1, 1.
    for (const std::vector<int>& pieces : {std::vector{3, 987654, 1}, std::vector{1}}) {
        const auto group = create<PlayerEditeCardGroupConfig>();
        group->cards = pieces;
        groups.push_back(SavedRecord::makeRecord<PlayerEditeCardCacheData>(nullptr, group.get()));
    }
    play("click collectionBtn\n click playerEditCardBtn\n expect 该部分内容由社区玩家设计，会随机出现在冒险中。");
    EXPECT_THAT(shownPieces(), testing::ElementsAre(3, 1, 1));
}

TEST_F(CodexTest, GiftsFillACharactersHeartsAndTheLastShowsThePerk) {
    data().unlockNpc(&npc(2));
    // Three hearts to begin with: the first gift below makes four and a later one five, the full
    // count.
    npc(2).addRelationShip(3);
    EXPECT_FALSE(isThere("talentGiftObj"));
    data().addGift(1);
    EXPECT_TRUE(isThere("talentGiftObj"));

    // The single gift goes with the first click, and the second is told 礼物不足 (not enough gifts).
    play("click collectionBtn\n click sendBtn\n click sendBtn\n expect 礼物不足");
    EXPECT_EQ(count("fillObj"), 4);
    EXPECT_FALSE(isThere("headPanel/CardNode"));

    data().addGift(2);
    play("click StartNpcTabCellNode#1\n expect ???\n pad X");
    EXPECT_EQ(hero().gift(), 2);
    play("click StartNpcTabCellNode#2\n pad X\n gone sendBtn");
    // One gift is left, yet the badge is gone: the only unlocked character has full hearts and can
    // take no more.
    EXPECT_FALSE(isThere("talentGiftObj"));

    relaunch();
    play("click collectionBtn\n click StartNpcTabCellNode#2");
    EXPECT_EQ(count("fillObj"), 5);
    EXPECT_TRUE(isThere("headPanel/CardNode"));
    EXPECT_EQ(hero().gift(), 1);
}

TEST_F(CodexTest, AFriendWithNoPerkShowsNoTile) {
    // Full hearts would show the perk's tile, so with the perk removed only the hearts may appear.
    npc(1).config->capabilityConfig = nullptr;
    data().unlockNpc(&npc(1));
    npc(1).addRelationShip(NpcData::maxRelationShip);
    play("click collectionBtn");
    EXPECT_EQ(count("fillObj"), 5);
    EXPECT_FALSE(isThere("headPanel/CardNode"));
}

TEST_F(CodexTest, AStoryOpensAtItsLastHeardPageAndMasksTheRest) {
    // Index 1 is the second group, so the story opens on page 2 of 4 and one turn to the right
    // shows 3/4.
    NpcDialogData* heard = npc(1).dialogGroupDataList.at(1)->dataList.front();
    data().completeNpcDialog(heard);
    play("click collectionBtn");
    const Text& story = *codex().npcPanel->dialogLabel;
    EXPECT_EQ(story.text, "1." + heard->config->desc());
    EXPECT_FALSE(isThere("lockStoryBg"));

    play("click npcPanel/rightBtn\n expect 3/4");
    // An unheard page consists of nothing but the three mask characters.
    EXPECT_THAT(story.text, testing::MatchesRegex("(□|■|●)+"));
    EXPECT_TRUE(isThere("lockStoryBg"));
}

TEST_F(CodexTest, ACharacterWithNoStoryHasNoPagesToTurn) {
    // With no groups the shoulder buttons have no page to turn to, and pressing them must do no
    // harm.
    npc(1).dialogGroupDataList.clear();
    play("click collectionBtn\n pad LB\n pad RB");
    EXPECT_FALSE(isThere("npcPanel/rightBtn"));
}

class HistoryTest : public MenuTest {};

TEST_F(HistoryTest, TheBestRunStandsBesideTheLastThatScored) {
    // The last three numbers show up below as score, pieces and relics. Run 2 is the best with 30.
    // Run 4 is later than run 3 but scored 0, so run 3 with 12 counts as the last. The figures
    // differ so that a mix-up shows.
    Staging::recordRun(1, 9, 1, 1);
    Staging::recordRun(2, 30, 5, 2);
    Staging::recordRun(3, 12, 3, 4);
    Staging::recordRun(4, 0, 7, 7);
    step();
    relaunch();

    play("click rankBtn\n wait 1");
    EXPECT_TRUE(isThere("maxRecordNode/30"));
    EXPECT_TRUE(isThere("lastRecordNode/12"));
    EXPECT_EQ(count("maxRecordNode/CardNode"), 5);
    play("click maxRecordNode/relicTabBtn\n wait 1");
    EXPECT_EQ(count("maxRecordNode/CardNode"), 2);
    // Only the best run was switched to its relics, so the last run still shows its 3 pieces and
    // not its 4 relics.
    EXPECT_EQ(count("lastRecordNode/CardNode"), 3);
    play("click lastRecordNode/CardNode\n wait PreviewSelectCardUI");
}

TEST_F(HistoryTest, WithNoScoreItShowsDashesAndStillEveryAchievement) {
    // Opened directly, because a new player's menu has no rankBtn to click.
    UIManager::Instance()->OpenUI<BattleRankUI>();
    play("wait 1");
    // One row of dashes for the best run and one for the last.
    EXPECT_EQ(count("rankPanel/---"), 2);
    play("pad RB\n gone rankPanel");
    EXPECT_EQ(count("AchievementCellNode/CardNode"), countOf(data().achievementDataRoot()->dataList));
    play("pad B\n gone BattleRankUI");
}

class BuildDetailsTest : public MenuTest {};

TEST_F(BuildDetailsTest, AdvancedPiecesShowAfterTheFirstWinIfMetAndMadeFromTheBuild) {
    CardGroupConfig* wolves = data().chapterDataRoot()->cardGroupDatas.get(1)->config;
    // Opens a fresh window each time and waits for its tiles. The calling code closes the previous
    // one first.
    const auto open = [&] {
        UIManager::Instance()->OpenUI<DetailCardGroupUI>(create<DetailCardGroupUIData>(wolves));
        wait(1);
    };
    open();
    EXPECT_EQ(count("cardPageNode/CardNode"), countOf(wolves->getAllCards()));
    EXPECT_EQ(count("relicPageNode/CardNode"), countOf(wolves->getRelateRelicConfigs()));
    EXPECT_FALSE(isThere("advanceCardPageNode"));

    play("click DetailCardGroupUI/closeBtn");
    winNormalMode();
    // Piece 2002 is met but not made from this build, so the page appears after the win with no
    // tile. Piece 2001 belongs to the build and brings the first.
    data().tryUnlockCardBySimpleCache(Staging::piece(2002)->config);
    open();
    EXPECT_TRUE(isThere("advanceCardPageNode"));
    EXPECT_EQ(count("advanceCardPageNode/CardNode"), 0);

    play("click DetailCardGroupUI/closeBtn");
    data().tryUnlockCardBySimpleCache(Staging::piece(2001)->config);
    open();
    EXPECT_EQ(count("advanceCardPageNode/CardNode"), 1);
}
