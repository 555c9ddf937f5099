/*
 * Checks the rules that govern a run's economy and rewards: shop spending, redraws, the board,
 * food prices, adventures, boss rewards and the loading of their configs. Most tests begin a
 * shipped chapter and call the run, its hero or a reward directly, then compare the resulting
 * numbers. Others build configs from JSON to see how texts and faulty entries are handled.
 * Beginning a chapter again gives a fresh run, which the tables of cases rely on.
 */
#include "runs/ChapterTest.h"

#include "pieces/CardData.h"
#include "pieces/CardGroupConfig.h"
#include "progression/CardGroupData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "runs/AdventureConfig.h"
#include "runs/BossRewardConfigRoot.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterFoodUseData.h"
#include "runs/ChapterLeaveRewardData.h"

using RunRulesTest = ChapterTest;

TEST_F(RunRulesTest, EachShopRewardTakesMoreSpendingThanTheLast) {
    ChapterData* run = begin(Normal);
    EXPECT_EQ(run->addShopCostCoin(599), 0);
    // Spending now totals 1900. The first reward takes 600 and the second 1200, which leaves 100
    // towards the third at 1800.
    EXPECT_EQ(run->addShopCostCoin(1301), 2);
    EXPECT_EQ(run->shopCostCoin, 100);
    EXPECT_EQ(run->shopRewardCoin(), 1800);
}

TEST_F(RunRulesTest, RedrawsFromRelicsAreSpentFirstAndTheAllowanceHasACap) {
    // Set before begin so that the run starts with this allowance. Adding five still leaves it at
    // 2, and the one redraw spent comes out of the extra count.
    root()->setParameterByCapability(CapabilityType::RandomCardCount, 2);
    ChapterData* run = begin(Normal);
    run->addCurrentRandomCardCount(5);
    run->addExtraRandomCardCount(1);
    run->costRandomCardCount();
    EXPECT_EQ(run->currentRandomCardCount(), 2);
    EXPECT_EQ(run->extraRandomCardCount(), 0);
}

TEST_F(RunRulesTest, TheBoardOpensFromTheLeftAndFromTheMiddleOutwards) {
    ChapterData* run = begin(Normal);
    EXPECT_EQ(run->activeLatticeCount(), 25);
    // The next cell is compared before it is unlocked, since unlocking moves on to the one after
    // it. The leftmost column opens at its middle, then alternates up and down.
    for (const auto& expected : {std::pair(-3, 0), {-3, 1}, {-3, -1}, {-3, 2}}) {
        EXPECT_EQ(std::pair(run->getUnReachLatticeData()->x(), run->getUnReachLatticeData()->y()), expected);
        run->tryUnlockLattice();
    }
    // Asking for more cells than remain opens the rest and stops at 49. A new run is back to 25.
    run->unlockLattices(99);
    EXPECT_EQ(run->activeLatticeCount(), 49);
    EXPECT_EQ(begin(Normal)->activeLatticeCount(), 25);
}

TEST_F(RunRulesTest, FoodPricesRiseAndAUseBringsTheRefreshPriceBackDown) {
    const ChapterFoodUseData* food = begin(Normal)->foodUseData;
    food->selectCard->addRefreshCount(2);
    EXPECT_EQ(food->selectCard->refreshCost(), 15);
    // The use resets what the two refreshes had added: the refresh price falls from 15 to 5 while
    // the use price stands at 10.
    food->selectCard->addUseCount(1);
    EXPECT_EQ(std::pair(food->selectCard->useCost(), food->selectCard->refreshCost()), std::pair(10, 5));

    auto& strike = *food->deleteFromCardPool;
    // The use comes before the refresh, because a use would bring the refresh price down again.
    strike.addUseCount(1);
    strike.addRefreshCount(1);
    EXPECT_EQ(std::pair(strike.useCost(), strike.refreshCost()), std::pair(10000, 2000));
    strike.addUseCount(99);
    // After 100 uses the price is held at the largest int instead of overflowing.
    EXPECT_EQ(strike.useCost(), std::numeric_limits<int>::max());
}

TEST_F(RunRulesTest, LeavingARunAddsItsRewardPiecesToTheCollection) {
    ChapterData* run = begin(Normal);
    const int collected = countOf(root()->heroCacheData->cardDataList);
    run->addRewardCardCount(2);
    const auto reward = data()->leaveChapter(run, true);
    EXPECT_EQ(countOf(reward->cardConfigList), 2);
    EXPECT_EQ(countOf(root()->heroCacheData->cardDataList), collected + 2);
    EXPECT_TRUE(run->isComplete());
    EXPECT_FALSE(run->isStay);
}

TEST_F(RunRulesTest, AnAdventureDoesWhatTheHeroCanAffordAndSkipsTheRest) {
    struct Hero {
        float health, maxHealth;
        int coins, pieces, relics;
        bool operator==(const Hero&) const = default;
    };
    // Each hero starts at 12 of 20 health with 5 coins and one piece. Losing 10 health leaves 2
    // and is allowed; losing 11 would leave 1 and is skipped. A higher maximum does not heal,
    // while a lower one cuts the current health with it. The last coin may be spent, and an
    // unknown piece id gives nothing.
    const struct {
        const char* type;
        int value;
        Hero after;
    } cases[] = {
        {"AddCurrentHealth", 99, {20, 20, 5, 1, 0}},
        {"ReduceCurrentHealth", 10, {2, 20, 5, 1, 0}},
        {"ReduceCurrentHealth", 11, {12, 20, 5, 1, 0}},
        {"AddMaxHealth", 5, {12, 25, 5, 1, 0}},
        {"ReduceMaxHealth", 18, {2, 2, 5, 1, 0}},
        {"AddCoin", 50, {12, 20, 55, 1, 0}},
        {"CostCoin", 5, {12, 20, 0, 1, 0}},
        {"CostCoin", 6, {12, 20, 5, 1, 0}},
        {"AddCard", 1, {12, 20, 5, 2, 0}},
        {"GetCard", 1, {12, 20, 5, 2, 0}},
        {"GetCard", 99999, {12, 20, 5, 1, 0}},
        {"DeleteCard", 0, {12, 20, 5, 0, 0}},
    };
    for (const auto& each : cases) {
        // A new run for each case keeps one effect from carrying over into the next.
        AbilityUnitActiveData* hero = begin(Normal)->heroActiveData;
        hero->setMaxHp(20);
        hero->setCurrentHp(12);
        hero->setValue(UnitParameterType::Coin, 5);
        hero->cardDataList = {Staging::piece(1)};
        const auto effect =
            AdventureEftConfig::readList({Dictionary{{"eftType", each.type}, {"value", each.value}}})[0];
        // An effect the hero cannot afford is held back by this check, so the hero stays as set up
        // above.
        if (effect->checkCanTrigger(hero))
            effect->triggerEft(hero);
        const Hero after{hero->currentHp(), hero->maxHp(), hero->coinCount(), countOf(hero->cardDataList),
                         countOf(hero->relicDataList)};
        EXPECT_TRUE(after == each.after) << each.type << " " << each.value;
    }
}

TEST_F(RunRulesTest, AnAdventuresRelicLastsAndBelongsToThisRun) {
    constexpr int Whetstone = 101, BookOfLegends = 110;
    AbilityUnitActiveData* hero = begin(Hades)->heroActiveData;
    const auto effect = AdventureEftConfig::readList({Dictionary{{"eftType", "GetRelic"}}})[0];
    // Takes relics until the effect has none left to give, so the hero ends up with all it can
    // hand out. The loop relies on the check turning false at that point.
    while (effect->checkCanTrigger(hero))
        effect->triggerEft(hero);

    const RelicConfigRoot* relics = data()->relicConfigRoot();
    const auto isHeld = [hero](const RelicConfig* relic) { return holdsRelic(hero->relicDataList, relic); };
    EXPECT_TRUE(isHeld(relics->getConfig(Whetstone)));
    EXPECT_FALSE(isHeld(relics->getConfig(BookOfLegends)));
    EXPECT_TRUE(hero->tempRelicDataList.empty());
    EXPECT_TRUE(std::ranges::none_of(relics->tempRelicConfigList, isHeld));
    for (const RelicData* relic : hero->relicDataList)
        EXPECT_FALSE(relic->config->isAdvancedRelic()) << relic->selectName();
    // Holds in both directions: a build the hero deals from has a related relic among those held,
    // and a build he does not deal from has none.
    for (const auto& build : root()->cardGroupDataList)
        EXPECT_EQ(std::ranges::any_of(build->config->getRelateRelicConfigs(), isHeld),
                  contains(hero->getCardDealGroupDatas(), build))
            << build->id;
}

TEST_F(RunRulesTest, AnOptionsTextShowsTheValuesOfItsOwnEffects) {
    const auto option = DictionaryConvert::makeConfig<AdventureSelectConfig>(json(R"({"desc1": "{AddCoin} {CostCoin}",
        "eft": [{}, {"eftType": "AddCoin", "value": 50}, {"eftType": "AddCoin", "value": 7}]})"));
    // The first AddCoin supplies the 50 and the second, 7, is not used. CostCoin has no matching
    // effect, so its placeholder stays in the text, and the empty entry does no harm.
    EXPECT_EQ(option->getDesc1(), "50 {CostCoin}");
}

TEST_F(RunRulesTest, BossRewardsActOncePerLevel) {
    ChapterData* run = begin(Normal);
    AbilityUnitActiveData* hero = run->heroActiveData;
    // Makes a new reward on each call and raises it by one level, so each line below acts once.
    const auto raise = [hero](std::string_view reward) {
        BossRewardConfig::make(1, json(reward))->getBossRewradData()->addLevel(hero);
    };
    hero->setMaxHp(100);
    hero->setCurrentHp(10);
    raise(R"({"type": "AddMaxHealthByRate", "value1": 20})");
    raise(R"({"type": "CureHealthByRate", "value1": 50})");
    raise(R"({"type": "ReduceHurtRate", "value1": 10})");
    raise(R"({"type": "UnlockLattice", "value2": 3})");
    // The maximum goes from 100 to 120 and lifts the current health by the same 20, from 10 to 30.
    // Half of the new maximum then adds 60, which makes 90.
    EXPECT_EQ(std::pair(hero->currentHp(), hero->maxHp()), std::pair(90.0f, 120.0f));
    EXPECT_FLOAT_EQ(hero->getValue(UnitParameterType::ReduceHurtRate), 0.1f);
    EXPECT_EQ(run->activeLatticeCount(), 28);
}

TEST_F(RunRulesTest, ABadEntryIsReportedAndTheRestOfItsModuleLoads) {
    using DictionaryConvert::makeConfig;
    // Entry 1 has an unknown type, 2 an unknown battle type and 3 is not an object, so just entry
    // 4 survives. It takes its name from tripNames, and its weight of -5 is raised to 1.
    const auto trips = makeConfig<TripConfigRoot>(json(R"({"tripNames": {"Shop": "shop"}, "config": {
        "1": {"type": "Picnic"}, "2": {"type": "Battle", "battleType": "Duel"}, "3": 7, "4": {"type": "Shop", "weight": -5}}})"));
    ASSERT_EQ(countOf(trips->configList), 1);
    EXPECT_EQ(std::pair(trips->configList[0]->name(), trips->configList[0]->weight()),
              std::pair(std::string("shop"), 1));

    const auto chapters = makeConfig<ChapterConfigRoot>(json(R"({"config": {"1": {"type": "Maze"}, "2": {}}})"));
    // Index 0 is the entry with id 2, as the unknown type was dropped. An entry without a type
    // falls back to the normal battle object.
    EXPECT_EQ(chapters->configList.at(0)->battleObjClassName(), "NormalBattleObject");

    const auto rewards = makeConfig<BossRewardConfigRoot>(
        json(R"({"config": {"1": {"type": "Luck"}, "2": {"type": "MergeCure", "maxLv": 9}}})"));
    EXPECT_EQ(rewards->configList.at(0)->maxLv, 6);

    // The errors of all three modules are collected here, one for each unknown name.
    for (const char* name : {"Picnic", "Duel", "Maze", "Luck"})
        EXPECT_TRUE(takeError(name)) << name;
}
