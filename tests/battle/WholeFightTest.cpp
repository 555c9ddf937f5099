/*
 * Plays whole fights from the roll to the end, in two ways. The clicked fights answer each offer
 * of pieces through the windows until a result window opens. The random fights draw pieces, marks,
 * relics and enemies from the shipped content, run a few rounds and then end the fight, checking
 * that nothing is left busy, active or unfreed. Random draws follow RandomSync::seed, so the seed
 * has to be set before the hero is equipped and the enemies are chosen.
 */
#include "support/FightTest.h"

#include "foundation/RandomSync.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardConfigRoot.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterDataRoot.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/UnitManager.h"

#include <fmt/format.h>

namespace {

/// Fights played as a player would, with nothing but clicks.
class ClickedFightTest : public FightTest {
protected:
    // The offers have to stay open here, since pickPiecesUntil answers them with clicks.
    ClickedFightTest() { declineChoices = false; }

    /// Takes the first piece of every offer until one of the windows opens. Returns how many it took.
    int pickPiecesUntil(const std::string& lastWindow) {
        int picks = 0;
        while (true) {
            waitUntil([&] { return Driver::window("SelectCardUI") || Driver::window(lastWindow); }, 120);
            // The last window is looked for before the offer is answered, so no click is spent on
            // an offer once the fight has reached its result.
            if (Driver::window(lastWindow))
                return picks;
            // The count is read before the click, and any change of it, up or down, shows that the
            // choice has been taken.
            const size_t owned = heroData->getAllOwnCardData().size();
            play("wait 0.6\n click VerticalSelectCardNode");
            waitUntil([&] { return heroData->getAllOwnCardData().size() != owned; });
            ++picks;
            // The next pass looks for SelectCardUI again, so the window just answered needs time
            // to go away.
            wait(1);
        }
    }
};

TEST_F(ClickedFightTest, FromTheRollToTheRewards) {
    startFight({.health = 45,
                .attack = 5,
                .count = 2,
                .acts = R"([{"type": "Atk", "condition": {"type": "Round"}},
                            {"type": "AddDefence", "value": 3, "url": "actAddDefence", "condition": {"type": "AfterDeal"}}])",
                .trip = R"({"coinReward": 500})"});
    // Three equal pieces side by side can merge, which prepares the check below for a piece above
    // level 1.
    for (int x : {-1, 0, 1})
        place(Sword, x, 0);
    const int coins = heroData->coinCount();

    play("click 开战!");
    EXPECT_GE(pickPiecesUntil("TripBattleResultUI"), 3);
    play("click TripBattleResultUI/closeBtn\n gone BattleUI");

    EXPECT_TRUE(fight->enemyHasAtk);
    // Other sources may pay coins during the fight, so the reward of 500 is a lower bound.
    EXPECT_GE(heroData->coinCount(), coins + 500);
    EXPECT_TRUE(std::ranges::any_of(heroData->cardDataList, [](CardData* card) { return card->level() > 1; }));
    EXPECT_TRUE(run->isSelectTripState());
}

TEST_F(ClickedFightTest, FromTheRollToALoss) {
    // At 40 per attack a hero with 100 health stands for two attacks and falls at the third, which
    // leaves room for offers in between.
    startFight({.attack = 40, .acts = AttacksEveryRound});
    give(Sword);
    play("click 开战!");
    pickPiecesUntil("BattleResultUI");
    EXPECT_EQ(run->battleResult(), BattleObject::BattleResult::Fail);
}

/// Fights between random handfuls of the shipped pieces, marks, relics and enemies. Any stall, crash or
/// logged error fails them.
class RandomFightTest : public FightTest, public testing::WithParamInterface<int> {
protected:
    static constexpr int FightsPerSeed = 20;
    static constexpr int MostRounds = 5;

    // Gives 1 to most and not 0, so each loop that counts down from it runs at least once, and
    // upTo(4) == 1 holds one time in four.
    static int upTo(int most) { return 1 + IntConvert::toCCRandomIndex(most); }

    template <class Config>
    static int anyIdOf(const OrderedMap<int, Ref<Config>>& configs) {
        return ListConvert::getRandomOne(DictionaryConvert::getKeysList(configs));
    }

    void equipAtRandom() {
        const EducationData& content = *EducationData::Instance();
        // One hero serves all fights of a seed group, so the pieces and relics of the previous
        // fight have to go first.
        heroData->cardDataList.clear();
        heroData->relicDataList.clear();
        heroData->setLife(1000);
        // Up to 12 draws of up to 3 copies make at most 36 pieces, more than the 25 cells of the
        // board, so a full board is among the cases.
        for (int kinds = upTo(12); kinds > 0; --kinds) {
            const int id = anyIdOf(content.cardConfigRoot()->configs);
            const int level = upTo(3);
            for (int copies = upTo(3); copies > 0; --copies)
                give(id, level);
            if (upTo(4) == 1)
                heroData->cardDataList.back()->addMarkAffixesData(
                    Staging::mark(anyIdOf(content.cardAffixesConfigRoot()->configs)));
        }
        for (int relics = upTo(8); relics > 0; --relics)
            heroData->addRelicData(Staging::relic(anyIdOf(content.relicConfigRoot()->configs)));
    }

    static Enemies randomEnemies() {
        const auto& kinds = EducationData::Instance()->abilityUnitConfigRoot()->configs;
        // Health runs in powers of four from 4^3 = 64 to 4^7 = 16384. In the trip text the doubled
        // braces are fmt's escape for single ones: id 7 and rate 12 give {"enemy": [7],
        // "extraAtkRate": 12}.
        return {.health = std::pow(4.0, 2 + upTo(5)),
                .count = upTo(3),
                .trip = fmt::format(R"({{"enemy": [{}], "extraAtkRate": {}}})", anyIdOf(kinds), upTo(20))};
    }
};

TEST_P(RandomFightTest, EndWithoutAStall) {
    for (int i = 0; i < FightsPerSeed; ++i) {
        // Parameter 3 with i = 7 gives seed 67. The ten parameters cover 0 to 199 without
        // repeating a seed.
        const int seed = GetParam() * FightsPerSeed + i;
        SCOPED_TRACE("seed " + std::to_string(seed));
        RandomSync::seed(seed);
        run->setSkipAnimation(i % 2 == 1);
        EducationData::Instance()->chapterDataRoot()->setBattleSpeed(2);
        equipAtRandom();
        startFight(randomEnemies());
        while (fight->currentRound() <= MostRounds && !fight->enemyList.empty()) {
            playUntil(Status::RoundClearData);
            // The state has to be left before the next pass, or playUntil would find it again at
            // once and the same round would be counted twice.
            waitUntil([this] { return fight->baseState() != Status::RoundClearData; });
        }
        fight->tryBattleOver();
        playToEnd();
        EXPECT_FALSE(fight->isBusy());
        EXPECT_FALSE(EducationNode::Instance()->unitManager->hasActiveUnit());
        expectFightIsFreed();
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomFightTest, testing::Range(0, 10));

} // namespace
