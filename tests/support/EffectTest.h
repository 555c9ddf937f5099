#pragma once

#include "engine/core/Lists.h"
#include "support/FightTest.h"

/// One effect, a drawn board, and what comes of it in a real fight. Every test runs twice: with animations
/// and with animations skipped. Nothing hits critically.
///
/// A board is drawn as rows between "/". A digit after a letter is the piece's level.
///
///     A  carries the tested effect, tag wolf    X  the same, and attacks like a sword
///     S  sword, id 1, tag soldier: hits for 10 a level    B  bow, id 6, tag sniper: shoots for 10 a level
///     D  shield, id 2: gives 5, then 9          C  chest, id 3, tag chest: a counter of 4 and no effect
///     T  clock, id 4: 7 coins every 2 rounds    F  farm, id 5, tag pig: 4 food
///
/// An effect is the members of its JSON object; unless they say otherwise it fires in its turn, on the pieces
/// around it. The hero has 80 of 100 health. Two idle enemies have 1000 health and 3 lives each.
class EffectTest : public FightTest, public testing::WithParamInterface<bool> {
protected:
    struct Scene {
        std::string effect;
        std::string board;
        /// As `playPhase` tells it.
        std::string outcome;
    };
    /// For results that the outcome does not show.
    struct Reading {
        std::string effect;
        std::string board;
        std::function<float()> read;
        float expected;
    };

    void SetUp() override;

    void expectScenes(const std::vector<Scene>& scenes);
    void expectReadings(const std::vector<Reading>& readings);

    /// Clears the fight and puts the pieces down, just before they act.
    void setScene(const std::string& effect, const std::string& board);
    /// Lets the pieces act, and tells what changed since the last call, such as
    /// "hits 10 15, shield 5, health -3, coins 2, food 4, board A S2, bag C".
    std::string playPhase();

    static Dictionary effectJson(const std::string& effect);
    static Ref<CardBaseActConfig> effectConfig(const std::string& effect);
    static Ref<CardData> card(char letter, int level = 1);
    /// The only affix there is: 3 coins a round.
    static Ref<CardAffixesData> coinMark();
    Refs<CardUnit> piecesOf(char letter) const;
    CardUnit* pieceOf(char letter) const { return piecesOf(letter).at(0); }
    AbilityUnitActiveData* enemyData(int index = 0) const { return enemy(index)->activeData; }
    std::string describeBoard() const;
    void clearFight();

    /// The damage of each hit in the last phase.
    std::vector<float> hits;

private:
    struct Standing {
        float health = 0;
        int coins = 0;
        int food = 0;
        std::string board;
        std::string bag;
    };

    Standing standing() const;
    void ruleOutCriticals();

    Standing before;
    std::vector<float> newHits;
};

#define INSTANTIATE_IN_BOTH_MODES(Suite)                                                                               \
    INSTANTIATE_TEST_SUITE_P(, Suite, testing::Bool(),                                                                 \
                             [](const auto& mode) { return mode.param ? "Skipped" : "Animated"; })
