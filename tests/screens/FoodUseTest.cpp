/*
 * These tests drive the food-use window through clicks on named targets and judge it by what the
 * clicks do to the hero. Each test first sets the hero's CostType value and clears the chapter's
 * food-use state, then opens the window on that chapter. Prices are measured as the drop in that
 * value across one click, so a refused click reads as 0.
 */
#include "RunTest.h"
#include "runs/ChapterFoodUseData.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "screens/dormant/FoodServices.h"

namespace {

class FoodUseTest : public RunTest {
protected:
    // The reset comes before the window opens, so that refresh counts and raised prices from
    // earlier use don't reach it.
    Ref<BattleFoodUseUI> openWithFunds(float amount) {
        hero()->setValue(BattleFoodUseUI::CostType, amount);
        run()->chapterData->resetFoodUse();
        return open<BattleFoodUseUI, BattleFoodUseUIData>(run()->chapterData.get());
    }

    /// What a click on the target costs.
    float priceOf(const std::string& target) {
        const float before = hero()->getValue(BattleFoodUseUI::CostType);
        driver->click(target);
        return before - hero()->getValue(BattleFoodUseUI::CostType);
    }
};

TEST_F(FoodUseTest, ABoughtPieceRaisesTheNextOnesPriceAndResetsTheRefresh) {
    const auto window = openWithFunds(1000);
    EXPECT_EQ(priceOf("selectCardPanel/refreshBtn"), 5);
    EXPECT_EQ(priceOf("selectCardPanel/refreshBtn"), 10);

    // The surcharge starts at 5 and grows by 5 with a purchase. A piece of base level 2 would cost
    // 5 + 5 * 2 = 15 as the first buy and 20 as the second.
    for (const int basePrice : {5, 10}) {
        const Ref<CardData> piece = window->selectCardPanel->cellNodeList[0]->cardData;
        EXPECT_EQ(priceOf("selectCardPanel/costBtn#1"), basePrice + 5 * piece->baseLevel);
        EXPECT_TRUE(contains(hero()->cardDataList, piece));
    }
    EXPECT_EQ(priceOf("selectCardPanel/refreshBtn"), 5);
}

TEST_F(FoodUseTest, AStruckKindLeavesThePoolAndThePriceStays) {
    const auto window = openWithFunds(1000);
    EXPECT_EQ(priceOf("deleteCardPanel/refreshBtn"), 10);
    // The kind is noted before the click, and pool entries are matched by config, so other pieces
    // of the same kind count as well.
    const Ref<CardConfig> kind = window->deleteCardPanel->cellNodeList[0]->cardData->config;
    EXPECT_EQ(priceOf("deleteCardPanel/costBtn#1"), 100);
    EXPECT_FALSE(firstWhere(hero()->cardDealPool, [&](const CardData* piece) { return piece->config == kind; }));
    // Unlike a purchase on the other panel, a strike leaves the refresh price climbing, from 10 to
    // 20.
    EXPECT_EQ(priceOf("deleteCardPanel/refreshBtn"), 20);
}

TEST_F(FoodUseTest, SquaresGetDearerUntilNoneIsLeft) {
    ChapterData& chapter = *run()->chapterData;
    // Leaves exactly two squares locked: with 30 in total and 10 active it would unlock 18. The
    // two purchases below then use up the supply.
    chapter.unlockLattices(ChapterData::totalLatticeCount - chapter.activeLatticeCount() - 2);
    openWithFunds(1000);
    EXPECT_EQ(priceOf("addLatticePanel/costBtn"), 200);
    EXPECT_EQ(priceOf("addLatticePanel/costBtn"), 400);
    play("gone addLatticePanel");
    EXPECT_EQ(chapter.activeLatticeCount(), ChapterData::totalLatticeCount);
}

TEST_F(FoodUseTest, WithNoFundsNothingIsSoldAndNothingSaid) {
    openWithFunds(0);
    const size_t owned = hero()->cardDataList.size();
    play("click selectCardPanel/costBtn#1\n click selectCardPanel/refreshBtn");
    EXPECT_EQ(hero()->cardDataList.size(), owned);
    // A refused refresh must not count, or the next one would be dearer for nothing.
    EXPECT_EQ(run()->chapterData->foodUseData->selectCard->refreshCount, 0);
    EXPECT_FALSE(Driver::window("PopupTipUI"));
}

} // namespace
