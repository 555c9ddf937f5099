/*
 * Plays a few shipped pieces by their real ids on a board laid out by hand, where the result hangs
 * on which piece acts first. The fight is already running when a test begins, so a test places its
 * pieces, plays them and then reads the board, the coins or the list of newly made pieces. Both
 * animation modes must give the same outcome.
 */
#include "pieces/CardActConfigs.h"
#include "support/EffectTest.h"

/// Shipped pieces whose promise depends on whose turn comes first.
class ShippedPiecesTest : public FightTest, public testing::WithParamInterface<bool> {
protected:
    static constexpr int Broom = 11;
    static constexpr int Rubble = 91;
    static constexpr int AttackPotion = 801;
    static constexpr int AcidFlask = 802;
    static constexpr int Still = 809;
    static constexpr int Mortar = 810;

    void SetUp() override {
        FightTest::SetUp();
        run->setSkipAnimation(GetParam());
        startFight();
    }

    void placeRowOfThree(int cardId, int y) {
        for (int x : {-1, 0, 1})
            place(cardId, x, y);
    }

    /// The types of the pieces that effects and merges make from now on.
    const std::vector<int>& watchNewPieces() {
        // The listener fills the list later, so a caller must hold the result by reference; a copy
        // would stay empty.
        hero()->onGetNewCardAction.add(run.get(), [this](CardData* card) { newPieces.push_back(card->config->id); });
        return newPieces;
    }

private:
    std::vector<int> newPieces;
};
INSTANTIATE_IN_BOTH_MODES(ShippedPiecesTest);

TEST_P(ShippedPiecesTest, RubbleDoesNotMerge) {
    placeRowOfThree(Rubble, 0);
    playPieces();
    EXPECT_EQ(countOf(fight->getAllCardUnits()), 3);
}

TEST_P(ShippedPiecesTest, ABroomPaysOnlyWhenItHasSweptSomethingAway) {
    const int coins = heroData->coinCount();
    place(Broom, 0, 0);
    playPieces();
    EXPECT_EQ(heroData->coinCount(), coins);

    // The broom from the first round plays again, this time with something beside it to sweep.
    place(Rubble, -1, 0);
    playPieces();
    EXPECT_GT(heroData->coinCount(), coins);
    EXPECT_THAT(fight->getAllCardUnits(), testing::IsEmpty());
}

TEST_P(ShippedPiecesTest, AMortarGetsItsIngredientsBeforeTheyAreUsedUp) {
    // Ingredients and product are read from the shipped recipe, so the test still holds when their
    // ids change.
    const auto* recipe = as<CardActConfig_MergeUnitToOthers>(place(Mortar, 0, 0)->config->actionConfigList.front());
    place(recipe->card1, -1, 0);
    place(recipe->card2, 1, 0);
    // The sword touches card1. Its bonus must stay 0, which shows that the mortar took the
    // ingredient before it could act on its neighbour.
    const CardData* sword = place(Sword, -2, 0);
    const auto& made = watchNewPieces();
    playPieces();
    EXPECT_THAT(made, testing::ElementsAre(recipe->card3));
    EXPECT_EQ(sword->extraAtkValue(), 0);
    EXPECT_EQ(heroData->currentHp(), 100);
}

TEST_P(ShippedPiecesTest, AStillGetsAPotionBeforeItIsUsedUp) {
    // With a single entry in the pool, a piece drawn from it can only be AttackPotion.
    heroData->cardDealPool = {Staging::piece(AttackPotion)};
    place(Still, 0, 0);
    place(AcidFlask, 1, 0);
    placeRowOfThree(Sword, 2);
    const auto& made = watchNewPieces();
    playPieces();
    EXPECT_THAT(made, testing::Contains(AttackPotion));
}
