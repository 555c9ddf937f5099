/*
 * These tests buy from the merchant and the devil and check purse, health, stock and achievements
 * afterwards. A visit sets the coins and opens the shop; goods are bought by click, pad, auto-play
 * or a direct call to the confirm action. Bought goods leave the shelf, so tests that buy several
 * copy the cell list first. The last test puts goods into one shelf to check that their German
 * text stays readable.
 */
#include "StopTest.h"
#include "engine/draw/Text.h"
#include "pieces/CardConfigRoot.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/AchievementDataRoot.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicConfigRoot.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "screens/choices/CardShopUI.h"
#include "screens/choices/DevilShopData.h"
#include "screens/choices/DevilShopUI.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/ShopGoods.h"

namespace {

using testing::ElementsAre;

class ShopTest : public StopTest {
protected:
    static std::vector<int> prices(const ShopUI& shop) {
        std::vector<int> all;
        for (const VerticalSelectCardNode* cell : shop.selectCardNodes)
            all.push_back(cell->data->cost());
        return all;
    }
    static int gifts() { return game()->mainData->heroCacheData()->gift(); }
    static AchievementData* achievement(AchievementType type) {
        return firstWhere(game()->mainData->achievementDataRoot()->dataList,
                          [type](const AchievementData* each) { return each->achievementType() == type; });
    }
};

TEST_F(ShopTest, SellsRaisedPiecesThenATemporaryRelicThenRelics) {
    const auto shop = visit<CardShopUI>(Staging::Shop, 1000);
    // Three pieces at 100, one temporary relic at 175 and two relics at 250: the sums in the tests
    // below rest on this order.
    ASSERT_THAT(prices(*shop), ElementsAre(100, 100, 100, 175, 250, 250));

    // A copy, so that the indices keep meaning the same goods while the shop's own list shrinks.
    // Buying 0, 3 and 4 costs 100 + 175 + 250 = 525 and leaves 475.
    const auto cells = shop->selectCardNodes;
    const Ref<CardData> piece = as<CardData>(cells[0]->data);
    const size_t relics = hero()->relicDataList.size();
    for (const int bought : {0, 3, 4})
        driver->click(cells[bought]->node);

    EXPECT_TRUE(contains(hero()->cardDataList, piece));
    EXPECT_EQ(piece->level(), 2);
    EXPECT_EQ(hero()->tempRelicDataList.size(), 1u);
    EXPECT_EQ(hero()->relicDataList.size(), relics + 1);
    EXPECT_EQ(hero()->coinCount(), 475);
    EXPECT_EQ(shop->totalCost, 525);

    play("pad B");
    waitForMap();
    // The closed shop is still held here. Coins spent after leaving must not be added to its
    // total.
    hero()->costCoin(10);
    EXPECT_EQ(shop->totalCost, 525);
}

TEST_F(ShopTest, ADoubleClickBuysOneGoodAndAShortPurseNone) {
    const auto shop = visit<CardShopUI>(Staging::Shop, 240);
    // The spot is located once, because the cell may be gone by the second click. The first click
    // takes 100 of 240; the second must neither buy nor complain. The last relic at 250 is then
    // too dear for 140.
    const Vec2 shelf = driver->locate(shop->selectCardNodes[1]->node);
    driver->clickAt(shelf);
    driver->clickAt(shelf);
    EXPECT_FALSE(tipIsUp());
    driver->click(shop->selectCardNodes.back()->node);

    EXPECT_TRUE(tipIsUp());
    EXPECT_EQ(shop->selectCardNodes.size(), 5u);
    EXPECT_EQ(hero()->coinCount(), 140);
}

TEST_F(ShopTest, EachReRollCostsFiveMoreAndItsPriceFollowsThePurse) {
    const auto shop = visit<CardShopUI>(Staging::Shop, 125);
    // Click and pad both re-roll, for 5 and then 10, leaving 110. The next one costs 15, which is
    // still affordable.
    play("click rollBtn\n pad Y\n wait 0.5");
    EXPECT_EQ(hero()->coinCount(), 110);
    EXPECT_EQ(chapter()->shopCostCoin, 15);
    EXPECT_EQ(shop->rollBtn->countLabel->color, shop->rollBtn->enoughColor);

    // Spending 100 leaves 10, below the 15 of a re-roll. The price has to change colour without a
    // new roll, and the click that follows changes neither coins nor goods.
    shop->OnClickConfirmAction(shop->selectCardNodes[0]->data);
    EXPECT_EQ(shop->rollBtn->countLabel->color, shop->rollBtn->shortColor);
    play("click rollBtn");
    EXPECT_EQ(hero()->coinCount(), 10);
    EXPECT_EQ(shop->selectCardNodes.size(), 5u);
}

TEST_F(ShopTest, TheMerchantsPerkHalvesOnlyTheFirstGoodOfTheFirstRoll) {
    const auto perk = create<NpcCapabilityConfig>();
    perk->type = NPCCapabilityType::ShopDiscount;
    perk->value = 50;
    // Set before the visit, so the shop finds the perk when it lays out its first goods.
    chapter()->npcCapabilityDataList = {perk->getCapabilityData()};
    const auto shop = visit<CardShopUI>(Staging::Shop, 155);

    // The first good costs 50 and the one that moves into its place 100, leaving 5 of 155. Those 5
    // pay for exactly one re-roll, after which there is no discount.
    play("click VerticalSelectCardNode#1\n click VerticalSelectCardNode#1");
    EXPECT_EQ(hero()->coinCount(), 5);
    play("click rollBtn");
    EXPECT_EQ(shop->selectCardNodes[0]->discount, 0);
}

TEST_F(ShopTest, SpendingFillsAHoneyPotAndTheRestCountsTowardsTheNext) {
    const auto shop = visit<CardShopUI>(Staging::Shop, 700);
    const int before = gifts();
    const auto cells = shop->selectCardNodes;
    // The four goods cost 250 + 250 + 100 + 100 = 700. The first pot takes 600 of it, and the
    // other 100 start the next, which needs 1200.
    for (const int bought : {4, 5, 0, 1})
        driver->click(cells[bought]->node);

    EXPECT_EQ(gifts(), before + 1);
    EXPECT_EQ(chapter()->totalGift, 1);
    EXPECT_TRUE(Targets::shows("100/1200"));
}

TEST_F(ShopTest, TheBigSpenderMustSpendItAllInOneVisit) {
    // One relic is 250. Two visits with one each add up to 500 without completing the achievement,
    // while two relics in one visit do. A total carried over between visits would already complete
    // it in the second round.
    for (const int relicsBought : {1, 1, 2}) {
        const auto shop = visit<CardShopUI>(Staging::Shop, 500);
        for (int bought = 0; bought < relicsBought; ++bought)
            shop->OnClickConfirmAction(shop->selectCardNodes.back()->data);
        shop->closeUI();
        waitForMap();
        EXPECT_EQ(achievement(AchievementType::CostCoinByOnceShop)->isComplete(), relicsBought == 2);
    }
}

TEST_F(ShopTest, AGiftFillsAFreeShelfUntilItHasBeenBought) {
    // Emptied before the visit, so that there is no piece to offer and a gift can take a free
    // shelf. Once bought, it doesn't return with the re-roll, and just the three relic prices
    // remain.
    hero()->cardDealPool.clear();
    const auto shop = visit<CardShopUI>(Staging::Shop, 205);
    const int before = gifts();
    ASSERT_TRUE(as<GiftSelectCardData>(shop->selectCardNodes.back()->data));
    driver->click(shop->selectCardNodes.back()->node);
    play("click rollBtn");

    EXPECT_EQ(gifts(), before + 1);
    EXPECT_THAT(prices(*shop), ElementsAre(175, 250, 250));
}

TEST_F(ShopTest, AutoPlayBuysWhatItCanAndLeaves) {
    visit<CardShopUI>(Staging::Shop, 1000);
    letAutoPlayFinish();
    // The full shelf costs 300 + 175 + 500 = 975. The remaining 25 would pay for a re-roll, but
    // auto-play leaves instead.
    EXPECT_EQ(hero()->coinCount(), 25);
}

TEST_F(ShopTest, TheDevilSellsOneRelicForMaximumHealthButNeverForTheLastPoint) {
    const auto shop = visit<DevilShopUI>(Staging::DevilShop, 0);
    const auto cells = shop->selectCardNodes;
    const Ref<DevilRelicShopData> good = as<DevilRelicShopData>(cells[0]->data);
    ASSERT_EQ(good->cost(), 20);

    // The price equals the whole maximum of 20, so paying would leave nothing. The devil refuses
    // with a tip and stays open.
    setHealth(20, 20);
    driver->click(cells[0]->node);
    EXPECT_TRUE(tipIsUp());
    EXPECT_FALSE(shop->isClosing());

    setHealth(50, 50);
    // The second purchase is called before the shop has closed. Only the first may count: 50 - 20
    // = 30, where two would take more.
    shop->OnClickConfirmAction(good);
    shop->OnClickConfirmAction(cells[1]->data);
    waitForMap();
    wait(2);
    EXPECT_EQ(hero()->maxHp(), 30);
    EXPECT_EQ(hero()->currentHp(), 30);
    EXPECT_EQ(hero()->relicDataList.back(), good->relicData);
    EXPECT_EQ(achievement(AchievementType::CostHpByDevil)->currentValue(), 20);
}

TEST_F(ShopTest, TheDevilsArmourCostsThreeTenthsOfMaximumHealth) {
    setHealth(100, 100);
    const float armour = hero()->armorValue();
    // The effect is triggered directly, with no shop around it. From a maximum of 100 it takes 30
    // and adds 10 armour.
    create<DevilArmorShopData>(run(), hero())->triggerAct(nullptr);
    EXPECT_EQ(hero()->maxHp(), 70);
    EXPECT_EQ(hero()->armorValue(), armour + 10);
}

TEST_F(ShopTest, AutoPlayLeavesTheDevilWhenItCannotPay) {
    setHealth(10, 10);
    visit<DevilShopUI>(Staging::DevilShop, 0);
    letAutoPlayFinish();
    EXPECT_EQ(hero()->maxHp(), 10);
}

class GermanShopTest : public ShopTest {
protected:
    // The language is set in the constructor, ahead of SetUp, so the game can start with it.
    GermanShopTest() { options.language = SystemLanguage::German; }
};

TEST_F(GermanShopTest, EveryGoodIsReadableOnItsShelf) {
    constexpr float SmallestReadable = 40;
    Refs<ISelectCardData> goods;
    // Advanced kinds are left out, and the relics are added whole.
    for (CardConfig* kind : game()->mainData->cardConfigRoot()->configList)
        if (!kind->isAdvancedCard())
            goods.emplace_back(kind->getCardData(4));
    for (RelicConfig* kind : game()->mainData->relicConfigRoot()->configList)
        goods.emplace_back(kind->getRelicData());

    VerticalSelectCardNode* cell = visit<CardShopUI>(Staging::Shop, 0)->selectCardNodes[0];
    for (ISelectCardData* good : goods) {
        // One cell shows all goods in turn, so the previous one is stopped before the next starts.
        // Two frames pass before measuring the size the text is really shown at, which may be
        // smaller than the label's own setting.
        cell->stopByCardData();
        cell->startByCardData(hero(), good);
        step(2);
        EXPECT_GE(cell->descLabel->shownFontSize(), SmallestReadable) << good->selectName();
    }
}

} // namespace
