/*
 * Checks that temporary pieces stay apart from lasting ones, first in small scenes and then in
 * long random fights. The scenes mark one piece with setTemp after the board is laid and before
 * the phase is played, and then compare what would remain for the next fight. The long fights have
 * an enemy throw junk at shipped pieces that copy, convert or combine, and search every owned card
 * for a mixture after each round.
 */
#include "foundation/RandomSync.h"
#include "pieces/CardConfigRoot.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "support/EffectTest.h"
#include "support/RandomContent.h"

#include <fmt/format.h>

// Junk ends with its fight, and nothing lasting goes with it or comes from it.

namespace {

// A piece can carry others, so all its parts are searched, and one temporary part is enough.
bool holdsJunk(CardData* card) {
    return std::ranges::any_of(card->getAllCardData(), [](const CardData* part) { return part->isTemp; });
}

class JunkTest : public EffectTest {
protected:
    /// The pieces on the board that will be there in the next fight, with the attack that they have gained for good.
    std::string describeLasting() const {
        std::vector<std::string> names;
        for (const CardUnit* piece : fight->getAllCardUnits()) {
            CardData* card = piece->cardData;
            // A piece with attachments must not have junk among its parts, whether or not it is
            // listed below. A failure here is recorded and the walk goes on.
            EXPECT_TRUE(card->attachCardDataList.empty() || !holdsJunk(card));
            // Junk is left out of the list. The plus sign tells a lasting gain in attack, by value
            // or by rate, from an unchanged piece.
            if (!card->isTemp)
                names.push_back(
                    fmt::format("{}{}", card->config->id, card->extraAtkValue() > 0 || card->atkRate() > 0 ? "+" : ""));
        }
        // Sorting makes the result independent of the cells in which pieces end up.
        std::ranges::sort(names);
        return fmt::format("{}", fmt::join(names, " "));
    }
};
INSTANTIATE_IN_BOTH_MODES(JunkTest);

// The junk letter names the piece made temporary, and the last column what must remain. When D is
// converted by id, the S it becomes is still junk, so the list has two S and not three. An A used
// on a junk S is not spent, and a lasting bonus from a junk A leaves the S without its plus sign.
// What a junk A summons is junk too, hence the empty list.
TEST_P(JunkTest, NoEffectMakesJunkLastOrSpendsALastingPieceOnIt) {
    struct Case {
        std::string effect;
        std::string board;
        char junk;
        /// By id: S is 1, D 2, B 6, X 7 and A 8.
        std::string lasting;
    };
    const std::vector<Case> cases{
        {R"("type": "Mix", "value": [2], "death": true)", "S A B3", 'S', "6 8"},
        {R"("type": "Copy", "value": [1], "death": true)", "S A", 'S', "8"},
        {R"("type": "ConvertTarget", "value": [1], "tag": ["soldier"])", "S A", 'S', "8"},
        {R"("type": "ConvertTargetById", "value": [1], "sourceList": [2], "targetList": [1])", "S S / D A", 'D',
         "1 1 8"},
        {R"("type": "Decompose", "value": [1])", "S2 A", 'S', "8"},
        {R"("type": "MergeUnitToOthers", "value": [1], "card1": 1, "card2": 6, "card3": 2)", "S A B", 'S', "6 8"},
        {R"("type": "MergeUnitToOthers", "value": [1], "card1": 1, "card2": 6, "card3": 2)", "S A B", 'B', "1 8"},
        {R"("type": "AddAtkValueForeverByKillTarget", "value": [50])", "S X", 'S', "7"},
        {R"("type": "AddAtkValueForever", "value": [5], "death": true)", "S A", 'S', "8"},
        {R"("type": "AddAtkValueForever", "value": [5])", "S A", 'A', "1"},
        {R"("type": "AddAtkRateForever", "value": [5])", "S A", 'A', "1"},
        {R"("type": "AddUnit", "value": [1], "count": [1])", "A", 'A', ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.effect + " on " + each.board);
        setScene(each.effect, each.board);
        // The mark has to be set before the phase, since the effects decide during it what they
        // may touch.
        pieceOf(each.junk)->cardData->setTemp();
        playPhase();
        EXPECT_EQ(describeLasting(), each.lasting);
    }
}

// The X earns 5 for each trigger. The bonus for the round takes it from 10 to 15, but the lasting
// kind is refused altogether and does not even count for this round.
TEST_P(JunkTest, ItsDeathOrMergeEarnsABonusForTheRoundButNoneForGood) {
    for (const char* trigger : {"Kill", "KillTarget", "TargetDeath", "Merge"}) {
        for (const auto& [kind, attack] : {std::pair{"AddAtkValue", 15}, {"AddAtkValueForever", 10}}) {
            SCOPED_TRACE(fmt::format("{} on {}", kind, trigger));
            setScene(fmt::format(R"("type": "{}", "value": [5], "targetType": "Self",
                                    "condition": {{"type": "{}", "target": "soldier"}})",
                                 kind, trigger),
                     "S X");
            CardUnit* junk = pieceOf('S');
            junk->cardData->setTemp();
            // Both a merge and a kill of the junk are reported whatever the trigger is, so the
            // same steps serve all four, and each effect must answer to its own.
            fight->mergeAction(junk->cardData);
            pieceOf('X')->kill(junk);
            playPhase();
            EXPECT_EQ(pieceOf('X')->getAtkValue(nullptr), attack);
        }
    }
}

TEST_P(JunkTest, JunkIsNeitherDuplicatedNorBroughtBack) {
    setScene(R"("type": "AddUnitByOwn", "value": [12])", "S A");
    pieceOf('S')->cardData->setTemp();
    playPhase();
    // Twelve duplicates are asked for, so a choice that included the junk S would very probably
    // show up as a second one.
    EXPECT_EQ(countOf(piecesOf('S')), 1);

    setScene(R"("type": "AddCoin", "value": [1], "death": true)", "A");
    pieceOf('A')->cardData->setTemp();
    playPhase();
    // A lasting piece used up in this way would be remembered here for effects that bring it back.
    EXPECT_EQ(heroData->lastDisappearCard, nullptr);
}

TEST_P(JunkTest, ARelicsRecipeTakesNoJunk) {
    for (char junk : {'S', 'B'}) {
        setScene(R"("type": "AddCoin", "value": [1])", "S B");
        pieceOf(junk)->cardData->setTemp();
        // The recipe would turn the S and the B into a D. Each of them is junk in turn, since one
        // temporary ingredient must be enough to stop it. Two hits of 10 show that both are still
        // there.
        fight->addMergeCardUnitsByRelic(create<TripObject_Battle::MergeCardUnitData>(
            card('S')->config, card('B')->config, card('D')->config, 9, true));
        EXPECT_EQ(playPhase(), "hits 10 10");
    }
}

class ShippedJunkTest : public FightTest, public testing::WithParamInterface<bool> {
protected:
    // These ids must stay next to each other, as the checks below treat everything from Rubble to
    // Cobweb as a thrown type.
    static constexpr int Rubble = 91, Thorn = 92, Cobweb = 93;
    /// An attack rate on the hero's own pieces, which merges pass on: it shows where they have gone.
    static constexpr float Dye = 100;

    static std::string throwing(int cardId) {
        // Doubled braces come out of the formatter as single ones, so the result is a complete
        // JSON object that fits into the list of the enemy's acts.
        return fmt::format(R"({{"type": "AddCardToOpposite", "url": "actAddCardToOpposite", "cardId": {}, "count": 2,
                                "condition": {{"type": "Round"}}}})",
                           cardId);
    }

    /// Any shipped pieces, and more often those that copy, convert, devour or combine.
    void giveShippedPieces() {
        static const std::vector<int> Meddlers{8, 10, 12, 501, 503, 507, 805, 807, 809, 810, 1107, 1203};
        std::vector<int> all;
        // Thrown types are left out, because a lasting one handed out here could not be told from
        // junk that had come to last.
        for (const auto& [id, type] : CardConfigRoot::loaded()->configs)
            if (id < Rubble || id > Cobweb)
                all.push_back(id);
        heroData->cardDataList.clear();
        for (int kind = 0; kind < 9; ++kind) {
            // The first six kinds come from the meddlers and the last three from the whole list.
            const int cardId = RandomContent::anyOf(kind < 6 ? Meddlers : all);
            for (int copies = RandomContent::anyOf<int>({1, 2}); copies > 0; --copies)
                give(cardId, RandomContent::anyOf<int>({1, 1, 2, 4}))->addAtkRate(Dye);
        }
    }

    /// No lasting piece is of a thrown type or holds junk, and no junk holds a lasting piece.
    void expectJunkKeptApart() {
        for (CardData* card : heroData->getAllOwnCardData()) {
            for (const CardData* part : card->getAllCardData()) {
                const bool isThrownType = part->config->id >= Rubble && part->config->id <= Cobweb;
                // A piece and its parts must agree on being temporary, which catches mixtures in
                // either direction.
                EXPECT_EQ(part->isTemp, card->isTemp) << part->config->id << " on " << card->config->id;
                EXPECT_TRUE(part->isTemp || !isThrownType) << part->config->id << " has come to last";
                EXPECT_FALSE(part->isTemp && part->atkRate() >= Dye) << part->config->id << " has swallowed a piece";
            }
        }
    }
};
INSTANTIATE_IN_BOTH_MODES(ShippedJunkTest);

TEST_P(ShippedJunkTest, SeededFightsLeaveNoJunkAndLoseNothingToIt) {
    run->setSkipAnimation(GetParam());
    EducationData::Instance()->chapterDataRoot()->setBattleSpeed(2);
    // The loop stops at the first failing fight, so the trace points at the seed to repeat.
    for (int index = 0; index < RandomContent::soakLength("TRIFOLD_JUNK_FIGHTS", 4) && !HasFailure(); ++index) {
        // One mode gets the even seeds and the other the odd ones, so the two do not play the same
        // fights.
        const int seed = 2 * index + GetParam();
        SCOPED_TRACE("seed " + std::to_string(seed));
        // Seeding comes before the pieces are drawn, so that the choice of pieces belongs to the
        // seed as well.
        RandomSync::seed(seed);
        giveShippedPieces();
        heroData->setLife(1000);
        startFight(
            {.health = 1e12, .acts = fmt::format("[{}, {}]", throwing(Thorn), throwing(Rubble + 2 * (index % 2)))});
        for (int round = 0; round < 7; ++round) {
            // The enemy is refilled before every round, so that strong boards do not end the fight
            // before junk has piled up.
            enemy()->activeData->setLife(1e6);
            playRounds();
            expectJunkKeptApart();
        }
        fight->tryBattleOver();
        playToEnd();
        // The owned cards are examined once the battle object is gone, since clearing the junk
        // away is part of ending the fight.
        waitUntil([] { return !TripObject_Battle::Instance(); });
        EXPECT_TRUE(std::ranges::none_of(heroData->cardDataList, holdsJunk));
    }
}

} // namespace
