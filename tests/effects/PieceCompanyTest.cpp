/*
 * Plays shipped pieces together on drawn boards and compares what they deal, shield or leave
 * behind. One fight is started for each test, and playBoard resets it, deals, places the drawn
 * pieces and lets them act. Listeners set up beforehand add up the damage by piece type, so a test
 * can ask for several types after one board. Most tests compare two boards with each other and not
 * with fixed numbers, and so outlive changes to the pieces' values.
 */
#include "foundation/StringConvert.h"
#include "pieces/CardConfigRoot.h"
#include "support/EffectTest.h"

#include <map>

namespace {

/// Shipped pieces side by side in a real fight, where nothing hits critically.
///
/// A board is drawn as rows between "/". A piece is its id, then perhaps ":level" and "+mark"; "." is an empty cell.
class PieceCompanyTest : public FightTest, public testing::WithParamInterface<bool> {
protected:
    // Damage is measured as the distance from this amount, so every board has to start from it.
    static constexpr float EnemyHealth = 100000;

    void SetUp() override {
        FightTest::SetUp();
        run->setSkipAnimation(GetParam());
        startFight({.health = EnemyHealth, .attack = 100, .count = 2});
        // The rate is set again after every deal and in every cell. At -10 no bonus on these
        // boards should bring it back above zero, and the damage sums stay comparable.
        fight->onAfterCardDealAction.add(run.get(), [this] {
            for (const auto& each : fight->getAllLattices(true))
                each->criticalRateObj->set("test", -10);
        });
        fight->onCardAtkAbilityUnitAction.add(
            run.get(), [this](UnitHurtParameters* hit) { damageBy[hit->sourceCard->cardConfig()->id] += hit->count; });
    }

    /// Plays the pieces' turn of a new round, with their countdowns so many rounds along.
    void playBoard(const std::string& board, int roundsWaited = 0) {
        // The deal comes before the pieces are placed, so the board holds what was drawn when they
        // act.
        clearFight();
        playDeal();
        // Rows run downwards from y = 1 and cells to the right from x = -1, so the second name of
        // the second row is the cell at 0, 0.
        int y = 1;
        for (const std::string& row : StringConvert::split(board, '/')) {
            int x = -1;
            for (const std::string& name : StringConvert::split(StringConvert::trim(row), ' ')) {
                if (name != ".") {
                    const Ref<CardData> card = pieceNamed(name);
                    // The countdown is moved on before the piece enters the board, so its effects
                    // start with the rounds already waited.
                    card->addCurrentRound(roundsWaited);
                    cell(x, y)->addCardUnitByStart(hero(), card, {}, AppearType::Normal);
                }
                ++x;
            }
            --y;
        }
        playPieces();
    }

    float damageOf(int cardId, const std::string& board, int roundsWaited = 0) {
        playBoard(board, roundsWaited);
        // A type that dealt nothing gets an entry of 0 here.
        return damageBy[cardId];
    }
    float shieldOf(const std::string& board) {
        playBoard(board);
        return hero()->defence();
    }
    float healthTaken() const { return EnemyHealth - enemy()->activeData->currentHp(); }
    int countOnBoard(int cardId) const {
        return ListConvert::countItem(fight->getAllCardUnits(),
                                      [cardId](CardUnit* piece) { return piece->cardConfig()->id == cardId; });
    }

    /// What the pieces of each type dealt in the last turn.
    std::map<int, float> damageBy;

private:
    // Reading a number stops at the first character that is not a digit. So "202:3+2" gives id
    // 202, level 3 and mark 2, while a plain "202" has level 1 and no mark.
    static Ref<CardData> pieceNamed(const std::string& name) {
        const auto numberAfter = [&name](char sign, int otherwise) {
            const size_t at = name.find(sign);
            return at == std::string::npos ? otherwise : std::stoi(name.substr(at + 1));
        };
        const Ref<CardData> card = Staging::piece(std::stoi(name), numberAfter(':', 1));
        if (const int mark = numberAfter('+', 0))
            card->addMarkAffixesData(Staging::mark(mark));
        return card;
    }

    // Restores what one board could pass on to the next: pieces, both sides' health and the damage
    // sums. The hero gets half health, which leaves room for healing as well as for loss.
    void clearFight() {
        clearPieces();
        heroData->setCurrentHp(heroData->maxHp() / 2);
        enemy()->activeData->setCurrentHp(EnemyHealth);
        damageBy.clear();
    }
};
INSTANTIATE_IN_BOTH_MODES(PieceCompanyTest);

TEST_P(PieceCompanyTest, NoAttackerIsTooEarlyForTheRoundsBonuses) {
    for (const CardConfig* type : CardConfigRoot::loaded()->configList) {
        // A bomb says that it goes first, and a shadow master waits for the hits of others.
        const auto attacks = [](CardBaseActConfig* effect) { return effect->isAtkConfig(); };
        if (std::ranges::none_of(type->actionConfigList, attacks) || type->id == 6 || type->id == 708)
            continue;
        // The marshal's bonus reaches every cell, and he is too far away to double anything.
        const std::string piece = std::to_string(type->id);
        // The fourth name in a row lands at x = 2, three cells from the attacker. Damage must at
        // least double, which fails if the attacker strikes before the bonus is in place. One
        // round of waiting applies to both boards.
        EXPECT_GE(damageOf(type->id, piece + " . . 208:6", 1), 2 * damageOf(type->id, piece, 1)) << piece;
    }
}

TEST_P(PieceCompanyTest, EveryPieceThatShieldsGainsFromShieldBonuses) {
    for (const CardConfig* type : CardConfigRoot::loaded()->configList) {
        // Shielding pieces are recognised by the name of their effects' type, so an effect that
        // shields under another name would not be covered.
        const auto shields = [](CardBaseActConfig* effect) {
            return effect->type.find("HeroDefence") != std::string::npos;
        };
        if (std::ranges::none_of(type->actionConfigList, shields))
            continue;
        const std::string piece = std::to_string(type->id);
        // The shield without company is measured first, since each further board resets the fight.
        const float alone = shieldOf(piece);
        EXPECT_GT(shieldOf(piece + " 303"), alone) << piece << " beside an armourer";
        EXPECT_GT(shieldOf(piece + " 305:2"), alone) << piece << " beside a castle";
    }
}

TEST_P(PieceCompanyTest, AWerewolfCostsNoWolfItsStrike) {
    for (int wolf : {101, 102}) {
        const std::string piece = std::to_string(wolf) + ":4";
        // Equal damage is accepted: the neighbour may help the wolf or leave it alone, but must
        // not take its strike away.
        EXPECT_GE(damageOf(wolf, piece + " 109"), damageOf(wolf, piece)) << wolf;
    }
}

TEST_P(PieceCompanyTest, AFalconsBonusReachesEveryHit) {
    const float unaided = damageOf(702, "702:4 3:4 1:4") + damageBy[3] + damageBy[1];
    playBoard("702:4 3:4 1:4 / 709:5");
    const float rate = enemy()->activeData->hurtRate();
    EXPECT_GT(rate, 1);
    // The sums record hits before the enemy's hurt rate is applied, so health lost divided by
    // damage recorded has to give that rate times the armour's. The 709 was not on the first
    // board, so its own damage is added. A hit made before the bonus would pull the quotient down.
    EXPECT_NEAR(healthTaken() / (unaided + damageBy[709]), rate * enemy()->activeData->armorHurtRate(), 0.01);
}

TEST_P(PieceCompanyTest, PowderRunnersThatMergeAtTheEndOfTheirFuseStillDealDamage) {
    const float strike = damageOf(1004, "1004:2");
    // Three pieces of level 1 merge into one of level 2, with their wait nearly over. They have to
    // beat a level 2 piece that has just been placed, so the merge must not swallow the discharge.
    EXPECT_GT(damageOf(1004, "1004 1004 1004", 7), strike);
}

TEST_P(PieceCompanyTest, ASawMultipliesALastingRateOnlyOnce) {
    place(1, -1, 0, 3)->addAtkRate(1);
    place(12, 0, 0);
    playRounds(3);
    playPieces();
    playDeal();
    float rates = 0;
    for (const auto& piece : fight->getAllCardUnits())
        rates += piece->cardData->atkRate();
    // The single rate of 1 put on the level 3 piece may come to 3 over the whole board.
    // Multiplying it a second time would go beyond that, and the 12 must have been used up.
    EXPECT_EQ(rates, 3);
    EXPECT_EQ(countOnBoard(12), 0);
}

TEST_P(PieceCompanyTest, ACauldronBringsBackAPotionUsedAsItsWaitEnds) {
    playBoard("1 801 805", 5);
    // The potion is used during the pieces' turn, and the next deal is when it should be back.
    playDeal();
    EXPECT_EQ(countOnBoard(801), 1);
}

TEST_P(PieceCompanyTest, AFieldMedicSavesAPieceFromTheDrillMaster) {
    // This piece lies between the 1005 and the 1006, while the other one touches the 1006 alone.
    // Keeping both cards allows their health to be read even after a piece has died.
    const Ref<CardData> tended = place(1, -1, 0);
    const Ref<CardData> untended = place(3, 1, 0);
    place(1006, 0, 0);
    place(1005, -2, 0);
    playRounds(6);
    EXPECT_GT(tended->currentHealth, 0);
    EXPECT_EQ(untended->currentHealth, 0);
}

TEST_P(PieceCompanyTest, NobodyEatsAParrotForTheTagItBorrows) {
    // Several times, as the big eater moves at random.
    for (const auto& [eater, prey] : {std::pair{902, 901}, {503, 501}, {506, 501}, {904, 905}})
        for (int attempt = 0; attempt < 4; ++attempt) {
            // The parrot sits in the middle, next to both the eater and the prey whose tag it
            // could borrow.
            playBoard(fmt::format("{} 1107 {}", eater, prey));
            EXPECT_EQ(countOnBoard(1107), 1) << eater;
        }
}

TEST_P(PieceCompanyTest, AMarkAddsItsOwnEffectToAPieceThatHasOneLikeIt) {
    struct Case {
        std::string plain, marked;
        int gainer, bystander;
    };
    for (const auto& [plain, marked, gainer, bystander] : {
             Case{"202:3 1:3", "202:3+2 1:3", 202, 1}, // his own rate, beside the one he gives
             Case{"109:3 1:3", "109:3+9 1:3", 1, 109}, // a rate for others, beside its own
         }) {
        playBoard(plain);
        // The sums are copied, because the next board clears them.
        auto before = damageBy;
        playBoard(marked);
        EXPECT_GT(damageBy[gainer], before[gainer]) << marked;
        // Exact equality is intended: the mark must strengthen one side and leave the other's
        // damage untouched, which shows that the two similar effects are kept apart.
        EXPECT_EQ(damageBy[bystander], before[bystander]) << marked;
    }
}

} // namespace
