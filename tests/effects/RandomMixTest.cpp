#include "board/CardBaseActObject.h"
#include "engine/io/Json.h"
#include "foundation/RandomSync.h"
#include "pieces/CardBaseConditionActConfig.h"
#include "support/EffectTest.h"

#include <cstdlib>
#include <set>

namespace {

const std::vector<std::string> EffectKindNames = {
#define KIND(Kind) #Kind,
#include "pieces/EffectKinds.def"
#undef KIND
};

const std::vector<std::string> TriggerKindNames = {
#define KIND(Kind) #Kind,
#include "pieces/TriggerKinds.def"
#undef KIND
};

/// These can set themselves off again. They get a low chance, so that every chain dies out.
const std::set<std::string> SelfFeedingKinds = {"Copy",
                                                "AddUnit",
                                                "AddUnitByOwn",
                                                "AddUnitByAtkObj",
                                                "AddUnitByNoAtkObj",
                                                "AddLastDisappearUnit",
                                                "ConvertTarget",
                                                "ConvertTargetById",
                                                "Decompose",
                                                "Mix",
                                                "Move",
                                                "Atk",
                                                "Fire"};

template <class T>
T anyOf(const std::vector<T>& choices) {
    return ListConvert::getRandomOne(choices);
}

bool oneIn(int odds) {
    return IntConvert::toCCRandomIndex(odds) == 0;
}

/// TRIFOLD_MIXES asks for a longer soak.
int mixCount() {
    const char* asked = std::getenv("TRIFOLD_MIXES");
    return asked ? std::atoi(asked) : 10;
}

Dictionary randomEffect(bool mayChain) {
    const std::string kind = anyOf(EffectKindNames);
    const bool isSelfFeeding = SelfFeedingKinds.contains(kind);
    const Dictionary condition{{"type", oneIn(2) ? "Order" : anyOf(TriggerKindNames)},
                               {"rate", isSelfFeeding ? 0.15 : anyOf<double>({1, 1, 0.5})},
                               {"triggerRound", anyOf<int>({-1, -1, 2})},
                               {"count", 2},
                               {"target", "chest"},
                               {"targetCard", "chest"}};
    Dictionary effect{{"type", kind},
                      {"value", std::vector{isSelfFeeding && kind != "Mix" ? 1 : anyOf<int>({0, 1, 2, 3})}},
                      {"targetType", anyOf<std::string>({"Self", "Range", "Range", "All", "Left", "UpList", "UpTop"})},
                      {"death", oneIn(5)},
                      {"condition", condition},
                      {"targetTag", "chest"},
                      {"tag", std::vector{"chest", "soldier"}},
                      {"rate", std::vector{20}},
                      {"sourceList", std::vector{1, 3}},
                      {"targetList", std::vector{2, 6}},
                      {"card1", 1},
                      {"card2", 3},
                      {"card3", 6}};
    const bool countsByLevel =
        kind.starts_with("AddUnit") || kind == "HurtCard" || kind == "AddPackageCardByEmptyLattice";
    effect["count"] = countsByLevel ? Value(std::vector{anyOf<int>({0, 1, 2})}) : Value(anyOf<int>({-1, 0, 1, 2}));
    effect["targetCard"] = oneIn(2) ? "chest" : "3";
    if (mayChain && oneIn(5))
        effect["sub"] = randomEffect(false);
    return effect;
}

} // namespace

class RandomMixTest : public EffectTest {
protected:
    void giveRandomPieces() {
        for (char letter : std::string("SSBDCCT"))
            heroData->addCard(card(letter, anyOf<int>({1, 1, 2})), false);
        for (int type = 0; type < 7; ++type) {
            const Dictionary record{{"tag", std::vector{anyOf<std::string>({"chest", "soldier", "wolf"})}},
                                    {"value", 3},
                                    {"action", List{randomEffect(true), randomEffect(true)}}};
            const int cardId = definePiece(Json::write(record));
            for (int copies = anyOf<int>({1, 2, 3}); copies > 0; --copies)
                give(cardId, anyOf<int>({1, 1, 2}));
        }
    }

    /// What a stall is looked into with: every effect on the board, its trigger and how often it has fired.
    std::string describeEffects() const {
        std::string text;
        for (const auto& square : fight->getAllLattices(true)) {
            for (const auto& piece : square->cardUnitList) {
                text += piece->hasActObject->result() ? "\nacting:" : "\nresting:";
                for (const auto& first : piece->actObjectList)
                    for (const CardBaseActObject* effect = first; effect; effect = effect->subActObj)
                        text += fmt::format(" {}/{} x{}", effect->actConfig()->type, effect->conditionConfig()->type,
                                            effect->actCount);
            }
        }
        return text;
    }

    /// A piece leaves the hero only by dying, and none is owned twice.
    void expectRoundAccountsForEveryPiece() {
        const Refs<CardData> ownedBefore = heroData->getAllOwnCardData();
        ASSERT_NO_THROW(playPieces()) << describeEffects();
        const Refs<CardData> owned = heroData->getAllOwnCardData(true);
        for (const auto& piece : ownedBefore)
            EXPECT_TRUE(contains(owned, piece) || piece->currentHealth == 0) << "A piece was lost";
        EXPECT_EQ(std::set<CardData*>(owned.begin(), owned.end()).size(), owned.size()) << "A piece was doubled";
    }
};
INSTANTIATE_IN_BOTH_MODES(RandomMixTest);

TEST_P(RandomMixTest, NoMixOfEffectsStallsTheFightOrLosesAPiece) {
    for (int mix = 0; mix < mixCount() && !HasFailure(); ++mix) {
        const int seed = 2 * mix + GetParam();
        SCOPED_TRACE("seed " + std::to_string(seed));
        RandomSync::seed(seed);
        clearFight();
        giveRandomPieces();
        for (int round = 0; round < 3 && !HasFailure(); ++round) {
            for (int index : {0, 1})
                enemyData(index)->setLife(1e6);
            expectRoundAccountsForEveryPiece();
        }
    }
}
