/*
 * Checks the progress a player keeps between runs: hero upgrades, collected pieces, gifts, dealt
 * groups, the characters' stories and energy. Most tests change the profile through data(), then
 * either relaunch to see what was stored or call newHero() to see how the profile shapes a run.
 * The energy table and the damaged save are built straight from dictionaries, so they need neither
 * real time nor a file. HeroProfile and Characters are the same fixture under two names.
 */
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/CardCacheData.h"
#include "progression/CardGroupData.h"
#include "progression/EnergyDataRoot.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"
#include "progression/ProgressionTest.h"
#include "progression/SimpleCacheData.h"

using HeroProfile = ProgressionTest;
using Characters = ProgressionTest;

TEST_F(HeroProfile, UpgradesArePaidForAndShapeTheNextHero) {
    data().addTalet(profile(), 10);
    // Buys health until it is refused. Three levels cost 9 of the 10 points, and the last point is
    // refused for Gift but accepted for Armor, which leaves 0 after the relaunch.
    while (data().upgradeCacheHeroInfo(profile(), UnitParameterType::MaxHealth)) {
    }
    EXPECT_EQ(profile()->healthLevel(), 3); // for 1 + 3 + 5 points
    EXPECT_FALSE(data().upgradeCacheHeroInfo(profile(), UnitParameterType::Gift));
    EXPECT_TRUE(data().upgradeCacheHeroInfo(profile(), UnitParameterType::Armor));
    saveAndRelaunch();

    EXPECT_EQ(profile()->talent(), 0);
    // Three health levels at a tenth of the base health each give the factor 1.3.
    EXPECT_FLOAT_EQ(newHero()->currentHp(), profile()->config->hp * 1.3f);
}

TEST_F(HeroProfile, ACollectedPieceCanBeRaisedToLevelThree) {
    CardCacheData* card = profile()->cardDataList.front();
    data().addTalet(profile(), 100);
    // The loop ends with 94 of 100 points left, so it is not an empty purse that stops it. The two
    // raises cost 6 points together.
    while (data().tryUpgradeCardCachData(profile(), card)) {
    }

    EXPECT_EQ(card->cardData->level(), 3);
    EXPECT_EQ(profile()->talent(), 94);
}

TEST_F(HeroProfile, AStartingPieceMissingFromASaveIsGivenBack) {
    const int starterId = profile()->cardDataList.front()->id;
    // The first entry has a level far above the limit and must be cut down to it. The second has
    // an id that must not take the place at index 1, where the starting piece is put back.
    const List saved{Dictionary{{"id", 101}, {"baseLevel", 99}}, Dictionary{{"id", 987654}}};
    const auto loaded =
        SavedRecord::makeRecord<AbilityUnitCacheData>({{"cardDataList", saved}}, profile()->config.get());

    EXPECT_EQ(loaded->cardDataList.at(0)->baseLevel, CardData::BaseMaxLevel);
    EXPECT_EQ(loaded->cardDataList.at(1)->id, starterId);
    EXPECT_TRUE(loaded->cardDataList.at(1)->isUsed);
}

TEST_F(HeroProfile, GiftsAndTheOneClickRewardAreSaved) {
    EXPECT_TRUE(data().tryRewardByClickHero());
    // Gives the game a chance to write the reward before the gifts are added, so the later write
    // has to keep both.
    step();
    data().addGift(2);
    saveAndRelaunch();

    EXPECT_FALSE(data().tryRewardByClickHero());
    EXPECT_EQ(profile()->talent(), 100);
    EXPECT_EQ(profile()->gift(), 2);
}

TEST_F(HeroProfile, ARunDealsThreeGroupsWithThePlayersChoicesFirst) {
    CardGroupData* chosen = chapters().cardGroupDataList.at(2);
    data().setCardGroupIsSelectedByPlayer(chosen, true);
    for (int run = 0; run < 10; ++run) {
        const std::vector<int> dealt = newHero()->dealGroupList;
        // Three distinct ids also prove that the list has at least three entries, which the
        // indexing below needs. It is an ASSERT for that reason.
        ASSERT_EQ(std::set(dealt.begin(), dealt.end()).size(), 3u);
        EXPECT_EQ(dealt[0], chosen->id);
        EXPECT_TRUE(chapters().cardGroupDatas.at(dealt[1])->isUnlock &&
                    chapters().cardGroupDatas.at(dealt[2])->isUnlock);
    }
}

TEST_F(HeroProfile, EveryPlayerMadeGroupInSeasonHasItsTurnBeforeAnyHasTwo) {
    // A cache of its own keeps the groups of the running game out of the count.
    SimpleCacheData cache;
    const auto addGroup = [&cache](const Dictionary& fields) {
        const auto config = DictionaryConvert::makeConfig<PlayerEditeCardGroupConfig>(fields);
        return cache.playerEditeCardCacheDataList.emplace_back(
            SavedRecord::makeRecord<PlayerEditeCardCacheData>(nullptr, config.get()));
    };
    const Refs<PlayerEditeCardCacheData> inSeason{addGroup({}), addGroup({}), addGroup({})};
    // This group's time window puts it out of season, so it must appear in neither of the two
    // results below.
    addGroup({{"unlockTime", Dictionary{{"mouth", 1}, {"day", 1}, {"gap", -1}}}});

    Refs<PlayerEditeCardCacheData> dealt;
    // Deals one group at a time, three times. Each deal has to raise the count of the group it
    // picks, or the same one could come again and the match below would fail.
    for (size_t run = 0; run < inSeason.size(); ++run)
        appendAll(dealt, cache.getPlayerEditCardByMinCount(1));

    EXPECT_THAT(dealt, testing::UnorderedElementsAreArray(inSeason));
    // Asking for more than there are returns each group in season once, without repeats to fill up
    // the number.
    EXPECT_THAT(cache.getPlayerEditCardByMinCount(99), testing::UnorderedElementsAreArray(inSeason));
}

TEST_F(Characters, TellTheirStoryInOrderAndThenChat) {
    // Takes the next line and marks it as heard, which moves the story on. The line is used
    // without a null check, so call this only while the character has something left to say.
    const auto hear = [] {
        const auto line = data().npcDataRoot()->getData(1)->nextDialog();
        data().completeNpcDialog(line);
        return line->config->desc();
    };
    EXPECT_EQ(hear(), "first");
    saveAndRelaunch();
    EXPECT_EQ(hear(), "second");
    // The next story line is still locked, so chatter fills the gap. Once level 1 is unlocked, the
    // story line goes ahead of the remaining chatter.
    EXPECT_EQ(hear(), "early chatter");
    data().unlockNpcDialogByLv(1);
    EXPECT_EQ(hear(), "after the boss");
    EXPECT_EQ(hear(), "late chatter");
    EXPECT_EQ(data().npcDataRoot()->getData(2)->nextDialog(), nullptr);
}

TEST_F(Characters, FiveGiftsWinAPerkWithLimitedUses) {
    NpcData* npc = data().npcDataRoot()->getData(1);
    data().addGift(5);
    while (data().trySendGift(npc)) {
    }
    ASSERT_TRUE(npc->isRelationShipFull());

    ChapterData* run = chapters().dataList.front();
    // Rebuilds the run's list of perks so that it takes in the one just won. That perk has a
    // single use, so the second trigger finds nothing.
    run->resetNpcCapabilityDataList();
    EXPECT_NE(run->tryTriggerNpcCapability(NPCCapabilityType::AddCoinByTripStart), nullptr);
    EXPECT_EQ(run->tryTriggerNpcCapability(NPCCapabilityType::AddCoinByTripStart), nullptr);
}

TEST(Energy, RefillsOnTheBeatUpToItsLimit) {
    const auto config = DictionaryConvert::makeConfig<EnergyConfig>({{"limit", 30}, {"refreshTime", 600}});
    struct Case {
        int count, target, countAfter, targetAfter;
    };
    // With a beat of 600 and a target of 1000, the beats at 1000, 1600 and 2200 have passed, so 10
    // becomes 13 and the next is due at 2800. A count that reaches the limit of 30 stops the
    // clock, shown as 0. Without a target the clock starts at 2250 + 600 = 2850, and a beat due
    // exactly now already counts. A count above the limit is kept, but only up to 2000.
    constexpr int Now = 2250;
    for (const Case& each : std::vector<Case>{{10, 1000, 13, 2800},
                                              {29, 1000, 30, 0},
                                              {10, 0, 10, 2850},
                                              {10, Now, 11, 2850},
                                              {1500, 3000, 1500, 0},
                                              {9999, 0, 2000, 0}}) {
        const auto energy = SavedRecord::makeRecord<EnergyData>(
            {{"currentCount", each.count}, {"refreshTargetTime", each.target}}, config.get());
        energy->updateByNtpTime(Now);
        EXPECT_EQ(energy->currentCount(), each.countAfter) << each.count << " due at " << each.target;
        EXPECT_EQ(energy->refreshTargetTime, each.targetAfter) << each.count << " due at " << each.target;
    }
}

TEST_F(HeroProfile, AdvertRefillsRunOutAndReturnTheNextDay) {
    EnergyAddData* refill = data().energyAddData();
    // Empties the energy first, so the total below consists only of the advert refills.
    EXPECT_TRUE(data().costEnergy(data().energyData()->currentCount()));
    EXPECT_FALSE(data().costEnergy(1));
    while (refill->hasRemainAdsCount())
        data().addEnergyByAddData(refill);
    EXPECT_EQ(data().energyData()->currentCount(), refill->config->count * refill->config->adsCount);

    // Moves the refresh time well into the past, then waits for the running game to notice it.
    refill->refreshObject->targetTime -= 2 * IC::OneDay;
    wait(2.1f);
    EXPECT_EQ(refill->remainAdsCount(), refill->config->adsCount);
}
