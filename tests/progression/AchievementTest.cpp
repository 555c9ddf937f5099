/*
 * Reports progress to the achievement counters through the game's data object and checks when each
 * one completes. A test calls one of the tryAdd, unlock or complete methods, then reads the result
 * back by type with achievement(). Some counters add up over several reports, while others accept
 * only a single report that reaches the target. The expected numbers rest on the targets in the
 * progression fixture, so a change to that content shifts them.
 */
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "playtest/Staging.h"
#include "progression/AchievementDataRoot.h"
#include "progression/CardGroupData.h"
#include "progression/ProgressionTest.h"
#include "progression/SimpleCacheData.h"
#include "runs/BattleObject.h"

namespace {
class Achievements : public ProgressionTest {
protected:
    // Looks the data up anew on each call, so a read after saveAndRelaunch() comes from the
    // restarted game. Both at() and front() need the type to have an entry in the fixture.
    static AchievementData& achievement(AchievementType type) {
        return *data().achievementDataRoot()->datasByType.at(type).front();
    }
    static void report(AchievementType type, int count) { data().tryAddAchievementCountByCheckData(type, count); }
    static Ref<CardData> piece(int id, int level = 1) {
        return data().cardConfigRoot()->getConfig(id)->getCardData(level);
    }

    static constexpr int Sword = 1, Shield = 2, Wolf = 101, Recruit = 201;
};
} // namespace

// Walks the whole enum, so a new type that createOfType does not handle fails here under its own
// name.
TEST(AchievementKinds, EveryTypeHasItsRule) {
    for (const AchievementType type : enumValues<AchievementType>())
        EXPECT_NE(AchievementData::createOfType(type), nullptr) << enumName(type);
}

TEST_F(Achievements, ACountAddsUpAcrossStartsAndEndsInAToast) {
    using enum AchievementType;
    report(KillEnemy, 8);
    // The relaunch only keeps what was marked for writing, so the count of 8 is marked before it.
    data().cacheChapter();
    saveAndRelaunch();
    EXPECT_EQ(achievement(KillEnemy).getDesc(), "8 of 10");

    // Added to the stored 8, this would overflow an int, so the count has to stop at the target of
    // 10.
    report(KillEnemy, INT_MAX);
    EXPECT_EQ(achievement(KillEnemy).currentValue(), 10);
    driver->waitForWindow("PopupAchievementUI");
    saveAndRelaunch();
    EXPECT_TRUE(achievement(KillEnemy).isComplete());
}

TEST_F(Achievements, AFeatMustBeDoneInOneGo) {
    using enum AchievementType;
    // Together 3 and 4 would pass the target of 5, yet the value stays 0 because neither reaches
    // it alone.
    report(CureByRound, 3);
    report(CureByRound, 4);
    EXPECT_EQ(achievement(CureByRound).currentValue(), 0);
    report(CureByRound, 5);
    EXPECT_TRUE(achievement(CureByRound).isComplete());
}

TEST_F(Achievements, OnlyPiecesWithTheTagCount) {
    using enum AchievementType;
    for (const int id : {Sword, Shield, Wolf})
        data().tryAddAchievementCountByCardCheckData(KillCard, 1, piece(id));
    // This report carries no piece whose tag could be checked. It must log the error and leave the
    // count at 1, which came from the one matching piece of the three above.
    report(KillCard, 1);

    EXPECT_TRUE(takeError("传入类型错误"));
    EXPECT_EQ(achievement(KillCard).currentValue(), 1);
}

TEST_F(Achievements, OwnedPiecesMustHaveTheLevelAskedFor) {
    using enum AchievementType;
    const auto hero = newHero();
    // The check comes before each piece is added, so levels 3, 2 and 4 together must still leave
    // the achievement open. The second piece of level 3 completes it.
    for (const int level : {3, 2, 4, 3}) {
        EXPECT_FALSE(achievement(OwnCards).isComplete());
        hero->addNewCard(piece(Wolf, level));
        data().tryAddAchievementCountByOwnCardsData(OwnCards, 1, hero);
    }
    EXPECT_TRUE(achievement(OwnCards).isComplete());
}

TEST_F(Achievements, ClearingTheLastRegionCountsAtOnce) {
    const auto regions = data().simpleCacheData()->enemyRegionList;
    // Completing a region that is still locked must change nothing, so the achievement cannot be
    // won by skipping ahead.
    data().tryCompleteEnemyCacheRegion(regions.back()->config);
    EXPECT_TRUE(regions.back()->isLock()) << "A region that was never reached cannot be cleared";
    EXPECT_FALSE(achievement(AchievementType::KillAllBoss).isComplete());

    // Each region is unlocked before it is completed, as the refusal above requires. Nothing is
    // reported to the achievement here; completing the last region must update it by itself.
    for (const auto& region : regions) {
        data().tryUnlockEnemyRegion(region->config);
        data().tryCompleteEnemyCacheRegion(region->config);
    }
    EXPECT_TRUE(achievement(AchievementType::KillAllBoss).isComplete());
}

TEST_F(Achievements, OnlyListedPiecesCount) {
    using enum AchievementType;
    for (const AchievementType type : {AddUnitByCard, AtkCountOnRound}) {
        data().tryAddAchievementCountByCardCheckData(type, 9, piece(Sword));
        // Two reports of 2 are enough for AddUnitByCard, which adds them up. AtkCountOnRound
        // ignores the first once the second comes, so it needs the single report of 3 below. The 9
        // for Sword must count for neither.
        data().tryAddAchievementCountByCardCheckData(type, 2, piece(Wolf));
        EXPECT_FALSE(achievement(type).isComplete());
        data().tryAddAchievementCountByCardCheckData(type, 2, piece(Wolf));
    }
    EXPECT_TRUE(achievement(AddUnitByCard).isComplete());
    EXPECT_FALSE(achievement(AtkCountOnRound).isComplete()) << "Hits of two rounds do not add up";
    data().tryAddAchievementCountByCardCheckData(AtkCountOnRound, 3, piece(Wolf));
    EXPECT_TRUE(achievement(AtkCountOnRound).isComplete());
}

TEST_F(Achievements, APureBuildMayHoldPiecesOfNoGroupButNoneOfAnother) {
    using enum AchievementType;
    ChapterData* run = Staging::startRun(*driver)->chapterData;
    // Recruit has to stay last, because pop_back() below removes it. Wolf and Sword alone are
    // accepted, so Recruit is what spoils the build.
    run->heroActiveData->cardDataList = {piece(Wolf), piece(Sword), piece(Recruit)};
    data().tryAddAchievementCountByChapterCheckData(KillBossByOnlyCardGroup, 1, run);
    EXPECT_FALSE(achievement(KillBossByOnlyCardGroup).isComplete());

    run->heroActiveData->cardDataList.pop_back();
    data().tryAddAchievementCountByChapterCheckData(KillBossByOnlyCardGroup, 1, run);
    EXPECT_TRUE(achievement(KillBossByOnlyCardGroup).isComplete());
}

TEST_F(Achievements, ACollectionIsWholeWithItsLastOrdinaryEntry) {
    using enum AchievementType;
    const SimpleCacheData& codex = *data().simpleCacheData();
    // The assertion runs before every unlock, so completing one entry too early fails at once.
    // Advanced entries are skipped and stay as they are, which shows that the achievement does not
    // wait for them.
    for (const auto& card : codex.cardDataList)
        if (!card->config->isAdvancedCard()) {
            ASSERT_FALSE(achievement(UseAllCard).isComplete());
            data().tryUnlockCardBySimpleCache(card->config);
        }
    for (const auto& relic : codex.relicDataList)
        if (!relic->config->isAdvancedRelic()) {
            ASSERT_FALSE(achievement(UseAllRelic).isComplete());
            data().tryUnlockRelicBySimpleCache(relic->config);
        }
    // Groups that are open from the start are skipped; only the remaining ones are unlocked one by
    // one.
    for (const auto& group : chapters().cardGroupDataList)
        if (!group->isUnlock) {
            ASSERT_FALSE(achievement(UnlockAllCardGroup).isComplete());
            data().unlockCardGroup(group);
        }
    for (const AchievementType type : {UseAllCard, UseAllRelic, UnlockAllCardGroup})
        EXPECT_TRUE(achievement(type).isComplete()) << enumName(type);
}
