/*
 * Checks the draws that offer pieces and relics to the hero: which may appear, how their weights
 * shift and what happens when too few are left. The fixture begins a Normal run, empties the
 * hero's hand and cuts the deal pool down to five known pieces. Tests then set the hand, the
 * relics held or the run's counters, which the weights depend on, and draw. Where a draw is
 * random, it is repeated and judged over all its results.
 */
#include "runs/ChapterTest.h"

#include "data/DictionaryIntSimpleData.h"
#include "pieces/CardData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/TempRelicData.h"

namespace {

class OffersTest : public ChapterTest {
protected:
    static constexpr int Sword = 1, Shield = 2, Bow = 3, Wolf = 101, Pig = 401;

    ChapterData* run = nullptr;
    AbilityUnitActiveData* hero = nullptr;

    void SetUp() override {
        // The base fixture has to be set up before a chapter can begin. The pool is replaced after
        // begin, which supplies the hero.
        ChapterTest::SetUp();
        run = begin(Normal);
        hero = run->heroActiveData;
        hero->cardDataList.clear();
        hero->cardDealPool = {Staging::piece(Sword), Staging::piece(Shield), Staging::piece(Bow), Staging::piece(Wolf),
                              Staging::piece(Pig)};
    }

    /// Out of fifty drafts of two.
    int draftsWithAShield() {
        int drafts = 0;
        for (int i = 0; i < 50; ++i) {
            const auto offer = run->getSelectCardDataList(IC::NotFound, false, 2);
            EXPECT_EQ(countOf(offer), 2);
            drafts += std::ranges::any_of(offer, [](const CardData* card) { return card->isShield(); });
        }
        return drafts;
    }
};

} // namespace

TEST_F(OffersTest, HigherLevelsJoinTheDraftAsTheRunGoesOn) {
    using Weights = std::vector<std::pair<int, int>>;
    // Buckets come highest level first. In these rows level 1 weighs 50 plus 2 for each round, as
    // in 50 + 2 * 7 = 64, and level 2 weighs 5 for each round after the sixth. Round 4 with a head
    // start of 12 gives the same weights as round 7.
    const struct {
        int round, headStart;
        Weights weights;
    } cases[] = {{1, 0, {{1, 52}}},
                 {6, 0, {{1, 62}}},
                 {7, 0, {{2, 5}, {1, 64}}},
                 {4, 12, {{2, 5}, {1, 64}}},
                 {101, 0, {{6, 1}, {5, 304}, {4, 395}, {3, 617}, {2, 475}, {1, 252}}}};
    for (const auto& each : cases) {
        Weights weights;
        for (const LevelObject* bucket : run->getLevel({}, each.round, each.headStart))
            weights.emplace_back(bucket->level, bucket->weight());
        EXPECT_EQ(weights, each.weights) << each.round;
    }
}

TEST_F(OffersTest, ADraftHoldsEachKindOnceAndLeavesOutTheExcluded) {
    run->extraRound = 100;
    std::vector<int> kinds;
    // Nine are asked for, but leaving out the Bow leaves four kinds. The draft stops there instead
    // of repeating one.
    for (const CardData* card : run->getSelectCardDataList(IC::NotFound, true, 9, {Staging::piece(Bow)}))
        kinds.push_back(card->id);
    EXPECT_THAT(kinds, testing::UnorderedElementsAre(Sword, Shield, Wolf, Pig));
    EXPECT_EQ(run->cardSelectCount.get(TagType::wolf), 1);

    run->cardSelectCount.clear();
    EXPECT_EQ(countOf(run->getSelectCardDataList(42, false, 1)), 3) << "an unknown star falls back to any three";
    hero->cardDealPool.clear();
    EXPECT_TRUE(run->getSelectCardDataList(IC::NotFound, false, 3).empty());
}

TEST_F(OffersTest, ShieldsAreWithheldWhenCommonAndForcedWhenRare) {
    // With nothing counted yet a shield is left to chance, so neither none nor all fifty drafts
    // should have one. Two shields beside eight wolves then rule it out, and one beside eleven
    // makes it certain.
    EXPECT_THAT(draftsWithAShield(), testing::AllOf(testing::Gt(0), testing::Lt(50)));
    run->cardSelectCount = {{TagType::shield, 2}, {TagType::wolf, 8}};
    EXPECT_EQ(draftsWithAShield(), 0);
    run->cardSelectCount = {{TagType::shield, 1}, {TagType::wolf, 11}};
    EXPECT_EQ(draftsWithAShield(), 50);
}

TEST_F(OffersTest, APieceCountsThreefoldForEveryLevel) {
    // With no pieces in hand there is no share to work out, and the rate is 0.3.
    EXPECT_EQ(run->caculateShiledRate().rate, 0.3f);
    // Levels 1, 2 and 3 count as 1, 3 and 9. Here the shield gives 9 and the sword 3, so the total
    // is 12; the three shields further down give 1 + 9 + 3 = 13.
    hero->cardDataList = {Staging::piece(Shield, 3), Staging::piece(Sword, 2)};
    EXPECT_EQ(run->caculateShiledRate().shieldCount, 9);
    EXPECT_EQ(run->caculateShiledRate().total, 12);
    hero->cardDataList = {Staging::piece(Shield, 1), Staging::piece(Shield, 3), Staging::piece(Shield, 2)};
    EXPECT_EQ(run->caculateShiledRate().shieldCount, 13);
}

TEST_F(OffersTest, OwnedCopiesDrawTheirKindAndTheirGroupUpToACap) {
    const auto wolf = Staging::piece(Wolf);
    // One copy adds 30 for its kind and 5 for its group. Nine at that rate would add 270 and 45,
    // but the two parts stop at 120 and 25.
    for (const auto& [copies, bonus] : {std::pair(1, 30 + 5), {9, 120 + 25}}) {
        hero->cardDataList.assign(copies, wolf);
        run->setCardExtraWeight(wolf);
        EXPECT_EQ(wolf->extraWeight, bonus);
    }
}

TEST_F(OffersTest, ARelicGrowsRarerWithEveryOfferAndStaysSoInTheNextRun) {
    const auto relic = Staging::relic(102);
    std::vector<int> weights;
    for (int offers = 0; offers < 10; ++offers) {
        run->setRelicExtraWeight(relic);
        weights.push_back(relic->weight());
        run->getRelicDicData->addValue(relic->id, 1);
    }
    // Each weight is 100 times 0.6 for each earlier offer, rounded: 36 * 0.6 = 21.6 gives 22. The
    // tenth is down to 1.
    EXPECT_THAT(weights, testing::ElementsAre(100, 60, 36, 22, 13, 8, 5, 3, 2, 1));
    EXPECT_EQ(begin(Normal)->getRelicDicData->getValue(relic->id), 10);
}

TEST_F(OffersTest, ARelicOfferHasOneOfTheHerosBuildAndAvoidsFamiliesHeHolds) {
    hero->dealGroupList = {1};
    hero->relicDataList = {Staging::relic(1011), Staging::relic(102)};
    for (int i = 0; i < 20; ++i) {
        const auto offer = run->getSelectRelic(1, 3, 3);
        // The set starts with family 1, which the offer has to avoid. Reaching 4 therefore takes
        // three relics of three different families, none of them 1.
        std::set<int> families{1};
        for (const RelicData* relic : offer)
            families.insert(relic->config->group);
        EXPECT_EQ(countOf(families), 4);
        EXPECT_TRUE(holdsRelic(offer, data()->relicConfigRoot()->getConfig(1012)));
    }
    // The relic of the hero's build was offered all 20 times, although each offer makes it rarer.
    EXPECT_EQ(run->getRelicDicData->getValue(1012), 20);
}

TEST_F(OffersTest, RelicOffersRunShortRatherThanRepeat) {
    const RelicConfigRoot* relics = data()->relicConfigRoot();
    // Leaves 102 as the one normal relic not held, so an offer of three comes back with one.
    for (RelicConfig* kind : relics->normalConfigList)
        if (kind->id != 102)
            hero->relicDataList.push_back(kind->getRelicData());
    EXPECT_EQ(countOf(run->getSelectRelic(0, 3, 3)), 1);

    hero->addTempRelic(relics->tempRelicConfigList[0]->getTempRelicData());
    EXPECT_EQ(run->getTempRelicDataList(99).size(), relics->tempRelicConfigList.size() - 1);
}
