/*
 * Deals the hero random pieces and plays up to three rounds with them, checking that a round
 * neither throws nor loses or doubles a piece. Each mix seeds the random numbers first, then
 * clears the fight and deals. The seed stands in the trace of a failure, so the same mix can be
 * dealt again.
 */
#include "foundation/RandomSync.h"
#include "support/EffectTest.h"
#include "support/RandomContent.h"

#include <set>

class RandomMixTest : public EffectTest {
protected:
    void giveRandomPieces() {
        using RandomContent::anyOf;
        for (char letter : std::string("SSBDCCT"))
            heroData->addCard(card(letter, anyOf<int>({1, 1, 2})), false);
        for (int type = 0; type < 7; ++type) {
            const int cardId = definePiece(RandomContent::pieceRecord());
            for (int copies = anyOf<int>({1, 2, 3}); copies > 0; --copies)
                give(cardId, anyOf<int>({1, 1, 2}));
        }
    }

    /// A piece leaves the hero only by dying, and none is owned twice.
    void expectRoundAccountsForEveryPiece() {
        const Refs<CardData> ownedBefore = heroData->getAllOwnCardData();
        ASSERT_NO_THROW(playPieces()) << RandomContent::describeEffects(*fight);
        const Refs<CardData> owned = heroData->getAllOwnCardData(true);
        for (const auto& piece : ownedBefore)
            EXPECT_TRUE(contains(owned, piece) || piece->currentHealth == 0) << "A piece was lost";
        // The set keeps a pointer once however often it is listed, so a piece owned twice makes
        // the sizes differ.
        EXPECT_EQ(std::set<CardData*>(owned.begin(), owned.end()).size(), owned.size()) << "A piece was doubled";
    }
};
INSTANTIATE_IN_BOTH_MODES(RandomMixTest);

TEST_P(RandomMixTest, NoMixOfEffectsStallsTheFightOrLosesAPiece) {
    for (int mix = 0; mix < RandomContent::soakLength("TRIFOLD_MIXES", 10) && !HasFailure(); ++mix) {
        // With a parameter of 0 or 1 the two modes never share a seed: mix 3 gives 6 or 7.
        const int seed = 2 * mix + GetParam();
        SCOPED_TRACE("seed " + std::to_string(seed));
        RandomSync::seed(seed);
        clearFight();
        giveRandomPieces();
        for (int round = 0; round < 3 && !HasFailure(); ++round) {
            // Topped up before each round, so that a strong mix does not end the fight early.
            for (int index : {0, 1})
                enemyData(index)->setLife(1e6);
            expectRoundAccountsForEveryPiece();
        }
    }
}
