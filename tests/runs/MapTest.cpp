/*
 * Checks how chapters lay out their maps and what changes as a run moves across them, working on
 * the records alone. Most cases replace a shipped chapter's rules with a small JSON text, begin
 * the chapter and compare its layers, links and counters with values worked out by hand.
 * Redefining has to come before begin, which builds the map from the config. Layer 0 holds the
 * start node, so the rules' own nodes begin at depth 1.
 */
#include "runs/ChapterTest.h"

#include "pieces/CardData.h"
#include "progression/SimpleCacheData.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/EnemyRegionData.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

using MapTest = ChapterTest;

std::vector<int> layerWidths(const ChapterData* run) {
    std::vector<int> widths;
    for (const TripLayer& layer : run->tripDataList)
        widths.push_back(countOf(layer));
    return widths;
}

// A depth is listed once for each matching node, so two in the same layer give the same depth
// twice, as in the lanes test.
std::vector<int> layersHolding(const ChapterData* run, int tripId) {
    std::vector<int> depths;
    for (int depth = 0; depth < countOf(run->tripDataList); ++depth)
        for (const TripData* trip : run->tripDataList[depth])
            if (trip->id == tripId)
                depths.push_back(depth);
    return depths;
}

} // namespace

TEST_F(MapTest, ANormalMapClosesTheNodeNotTakenAndCountsFightsAcrossOtherLayers) {
    // The widths below come from the start, 101, two nodes drawn from 4, 5 and 6, and 104. The id
    // 99999 matches no trip and adds no layer.
    redefine<ChapterConfig_Normal>(Normal, R"({"trip": [{"trip": [[101], [4, 5, 6], [99999]]}, {"trip": [[104]]}]})");
    ChapterData* run = begin(Normal);
    ASSERT_THAT(layerWidths(run), ElementsAre(1, 1, 2, 1));
    EXPECT_EQ(run->getCurrentBattleTripIndex(), 1);

    walk(run, 1);
    // Takes the second of the two nodes, which abandons the first. The fight index then stands at
    // 2: the fight at depth 1 moved it, this layer did not.
    pass(run, run->tripDataList[2][1]);
    EXPECT_TRUE(run->tripDataList[2][0]->isAbandon());
    EXPECT_EQ(run->getCurrentBattleTripIndex(), 2);

    EXPECT_EQ(walk(run, 9), 1);
    EXPECT_EQ(run->bossIndex, 1);
    EXPECT_EQ(run->getCurrentBattleTripIndex(), 3);
}

TEST_F(MapTest, LanesKeepTheirPositionUseFillersInOrderAndMeetAtTheBoss) {
    // Three battles, two fillers of 4 and three of 5 make eight nodes, laid out in lanes of 3, 3
    // and 2. The two bosses follow as layers of their own at depths 4 and 5.
    redefine<ChapterConfig_Alina>(Alina, R"({"type": "Alina", "trip": [
        {"battle": [101, 102, 103], "other_0": [4, 4], "other_7": [5, 5, 5], "boss": 104}, {"boss": 108}]})");
    const ChapterData* run = begin(Alina);
    const auto& map = run->tripDataList;
    ASSERT_THAT(layerWidths(run), ElementsAre(1, 3, 3, 2, 1, 1));
    EXPECT_THAT(layersHolding(run, Campfire), ElementsAre(1, 1));
    EXPECT_EQ(countOf(ahead(run)), 3);
    EXPECT_THAT(map[1][2]->nextTripDataList, ElementsAre(map[2][2]));
    // The third lane is the short one: it has no node at depth 3, so its last node has no link
    // onwards. The second lane runs on to the boss.
    EXPECT_TRUE(map[2][2]->nextTripDataList.empty());
    EXPECT_THAT(map[3][1]->nextTripDataList, ElementsAre(map[4][0]));
    EXPECT_THAT(map[4][0]->nextTripDataList, ElementsAre(map[5][0]));
}

TEST_F(MapTest, TheTowerIsItsStartAlone) {
    const ChapterData* run = begin(Spire);
    EXPECT_THAT(layerWidths(run), ElementsAre(1));
    EXPECT_TRUE(run->currentTripData->isComplete());
}

TEST_F(MapTest, SpreadLinksLeadToTheNodesAhead) {
    // Links are stored in the nodes themselves, so each case needs newly made ones.
    const auto layer = [](int width) {
        TripLayer nodes;
        while (countOf(nodes) < width)
            nodes.push_back(data()->tripConfigRoot()->getConfig(Shop)->getTrigData());
        return nodes;
    };
    // Each row gives, for each node of the first layer, the positions it leads to in the second.
    // Two nodes before three overlap in the middle: 0 leads to 0 and 1, and 1 leads to 1 and 2. In
    // these cases no node is left without a link and none ahead is out of reach.
    const struct {
        int nextWidth;
        std::vector<std::vector<int>> links;
    } cases[] = {{3, {{0, 1}, {1, 2}}}, {2, {{0}, {0, 1}, {1}}}, {3, {{0, 1, 2}}}, {1, {{0}, {0}, {0}}}};
    for (const auto& each : cases) {
        const TripLayer from = layer(countOf(each.links)), to = layer(each.nextWidth);
        TripLayers::linkSpread(from, to);
        std::vector<std::vector<int>> links;
        for (const TripData* trip : from) {
            links.emplace_back();
            for (const TripData* next : trip->nextTripDataList)
                links.back().push_back(indexOf(to, next));
        }
        EXPECT_EQ(links, each.links);
    }
}

TEST_F(MapTest, ASequenceKeepsItsGapsAndCountsAndPutsOverdueKindsFirst) {
    // The entry with count 0 adds no layer, and the entries with count 2 hold a fixed fight beside
    // one drawn node. Shop comes at depth 1, sits out depth 2 for its minGap, is due again at 3
    // for its maxGap and has then used its maxCount of 2. Campfire takes the other places: 2, 4, 5
    // and 6.
    redefine<ChapterConfig_Endless>(Endless, R"({"type": "Endless", "fillTripList": ["hades"],
        "seqTrip": [[{"count": 2, "fixedTrip": [1]}, {"count": 0}, {"count": 2, "fixedTrip": [1]}, {"count": 1},
                     {"count": 1}, {"count": 1}, {"count": 1}]],
        "tripLimit": {"5": {"minGap": 1, "maxGap": 1, "maxCount": 2}, "4": {"maxGap": 99, "maxCount": 99}}})");
    const ChapterData* run = begin(Endless);
    EXPECT_THAT(layerWidths(run), ElementsAre(1, 2, 2, 1, 1, 1, 1));
    EXPECT_THAT(layersHolding(run, Shop), ElementsAre(1, 3));
    EXPECT_THAT(layersHolding(run, Campfire), ElementsAre(2, 4, 5, 6));
}

TEST_F(MapTest, AHadesRunCrossesThreeRegionsInAnyOrderAndThenTheFourth) {
    auto* run = begin<ChapterData_Hades>(Hades);
    std::vector<int> regions;
    int finalTrips = 0;
    while (!run->tripDataList.empty()) {
        // Progress starts at 1 and rises with each region, so a region is noted once, when its
        // number first exceeds the regions seen.
        if (countOf(regions) < run->currentProgress())
            regions.push_back(run->currentRegionData->id);
        ASSERT_FALSE(ahead(run).empty());
        const auto trip = ListConvert::getRandomOne(ahead(run));
        // Asked before the node is passed, because passing it can replace the map or end the run.
        finalTrips += run->isFinalTrip(trip);
        pass(run, trip);
    }
    EXPECT_THAT(regions, UnorderedElementsAre(1, 2, 3, 4));
    EXPECT_EQ(regions.back(), 4);
    EXPECT_EQ(finalTrips, 1);
    // A finished run and a broken one both end with an empty map; this flag tells them apart.
    EXPECT_FALSE(run->isMapBroken());
}

TEST_F(MapTest, AnEndlessRunVisitsUnseenRegionsFirstAndOffersTheLevelCapBeforeEverySixthBoss) {
    redefine<ChapterConfig_Endless>(Endless, R"({"type": "Endless", "trip": [[3]]})");
    const auto& regions = data()->abilityUnitConfigRoot()->enemyRegionConfigList;
    // Leaves region 2 as the one not yet unlocked, so the start of the run is predictable although
    // regions are otherwise drawn.
    for (EnemyRegionConfig* region : regions)
        if (region->id != 2)
            data()->tryUnlockEnemyRegion(region);
    auto* run = begin<ChapterData_Endless>(Endless);
    EXPECT_EQ(run->currentRegionData->id, 2);

    std::vector<int> stagesWithCap;
    // Each stage has a single boss, preceded at times by the level cap. A stage with a cap takes
    // two walks, but the cap is the node ahead just once, so the stage is noted once.
    for (; run->chapterLevel <= 12; walk(run, 1))
        if (ahead(run).at(0)->id == LevelCap)
            stagesWithCap.push_back(run->chapterLevel);
    EXPECT_THAT(stagesWithCap, ElementsAre(6, 12));
}

TEST_F(MapTest, AStageThatCannotBeFilledIsReportedAndIsNoWin) {
    redefine<ChapterConfig_Hades>(Hades, R"({"type": "Hades", "trip": [[18]]})");
    const ChapterData* run = begin(Hades);
    EXPECT_TRUE(takeError("nothing to fill"));
    EXPECT_TRUE(run->tripDataList.empty());
    EXPECT_TRUE(run->isMapBroken());
}

TEST_F(MapTest, LevelOneHundredBringsOneLegendaryPieceEvenWhenItEndsAStage) {
    redefine<ChapterConfig_Endless>(Endless, R"({"type": "Endless", "trip": [[4]]})");
    auto* run = begin<ChapterData_Endless>(Endless);
    auto& pool = run->heroActiveData->cardDealPool;
    // Puts the ordinary pieces into the pool before it is counted, so that the growth measured
    // below comes from the run alone.
    for (const CardSimpleCacheData* entry : data()->simpleCacheData()->cardDataList)
        if (!entry->config->isAdvancedCard())
            run->heroActiveData->addCardConfigToCardDealPool(entry->config);
    const int before = countOf(pool);
    // Each stage here is a single node, so the step to level 100 also ends a stage. Two nodes are
    // passed, and the pool may still grow by one piece only.
    run->setLevel(99);
    walk(run, 2);
    ASSERT_EQ(countOf(pool), before + 1);
    EXPECT_TRUE(pool.back()->config->isAdvancedCard());
    EXPECT_EQ(pool.back()->weightRate, 0.25f);
}

TEST_F(MapTest, EnemiesGrowWithFightsWithDetoursAndWithTheHerosDamage) {
    redefine<ChapterConfig_Endless>(Endless, R"({"type": "Endless", "trip": [[1], [4], [4], [4], [1], [1], [4]]})");
    auto* run = begin<ChapterData_Endless>(Endless);
    const auto fightAt = [run](int depth) { return as<TripData_Battle>(run->tripDataList[depth][0]); };
    walk(run, 5);
    EXPECT_THAT(fightAt(1)->hpRate(), ElementsAre(6, 9, 12));
    EXPECT_NEAR(fightAt(1)->atkRate()[0], 1.2, 1e-6);
    // The first fight is one step and the three campfires after it together are another, each
    // worth 16: 6 + 16 + 16 = 38.
    EXPECT_EQ(fightAt(5)->hpRate()[0], 6 + 16 + 16) << "three detours count as a step";
    EXPECT_NEAR(fightAt(5)->atkRate()[0], 2.4, 1e-6);

    run->setAverageDamage(10000);
    run->setAverageDefence(1000);
    walk(run, 1);
    EXPECT_EQ(run->enemyLevel, 3);
    // The rate now blends two parts whose weights add up to one. For health that is 58.9 * 0.96 +
    // 4800 * 0.04 = 248.544, and for attack 2.52 + 46.08 = 48.6.
    EXPECT_NEAR(fightAt(6)->hpRate()[0], 38 * 1.55 * 0.96 + 2 * 2400 * 0.04, 0.01);
    EXPECT_NEAR(fightAt(6)->atkRate()[0], 3.6 * 0.7 + 240 * 0.3 / 1.5625, 0.01);

    // The levels sit on both sides of each border: 60 and 61, then 160 and 161. Level 999 shows
    // that the count stays at 2.
    for (const auto& [level, acts] : {std::pair(60, 0), {61, 1}, {160, 1}, {161, 2}, {999, 2}}) {
        run->setLevel(level);
        EXPECT_EQ(run->enemyExtraActCount(), acts) << level;
    }
}

TEST_F(MapTest, EveryRoadOfTheNormalModeComesByAShopMidRegion) {
    const auto isShop = [](const TripData* trip) { return trip->config->type == "Shop"; };
    // Roads and maps are random, so several runs are tried. Each step looks at the open nodes
    // before walking on, so a shop counts when it is offered, even if the walk passes it by.
    for (int attempt = 0; attempt < 10; ++attempt) {
        auto* run = begin<ChapterData_Hades>(Hades);
        std::set<int> regionsWithAShop;
        do
            if (std::ranges::any_of(ahead(run), isShop))
                regionsWithAShop.insert(run->currentProgress());
        while (walk(run, 1) > 0);
        EXPECT_THAT(regionsWithAShop, testing::ElementsAre(1, 2, 3, 4));
        data()->leaveChapter(run, true);
    }
}
