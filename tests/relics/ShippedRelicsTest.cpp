/*
 * Plays the configured relics through a fixed two-round scene and compares one measured figure
 * with what the shown value promises. For each level the fixture gives the hero that one relic,
 * resets health, coins and hand, starts the fight, plays both rounds into a Round and ends the
 * fight before the next level. A table links a relic to its figure, to a formula and to the pieces
 * it needs. Separate tests cover merge recipes, extra deals and delayed healing, which this scene
 * cannot show.
 */
#include "relics/RelicConditionConfig.h"
#include "relics/RelicTest.h"

#include "relics/RelicConfigRoot.h"
#include "relics/RelicConfigs.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"

#include <fmt/format.h>

// The shipped relics against their descriptions, at every level, in a round that is awkward for them: the front
// enemy has just died, and the piece that is watched is made by a merge after the deal.

namespace {

// With a strike of 100, a flat bonus and a percentage give the same figure: 20 more points and 20
// per cent more both come to 120. One formula therefore serves both sorts of relic.
constexpr float Strike = 100;
// Below the maximum, so that healing has room to show.
constexpr float StartingHealth = 60;
// Large enough that the second enemy outlives the strikes and that drained shares can be told
// apart from hits.
constexpr float EnemyHealth = 10000;
constexpr float EnemyAttack = 10;
constexpr int StartingCoins = 90;
constexpr int Bandages = 9005;

/// What the awkward round came to.
struct Round {
    /// The watched piece: one ordinary hit, how many it dealt, and its chance of a crit in per cent.
    float blow = 0;
    // Counts the merged piece alone; hits by its companion are left out.
    float hits = 0;
    float critChance = 0;
    /// As the enemy's turn begins.
    float shield = 0;
    float dodgeChance = 0;
    float enemyAttack = 0;
    // Read while a hit is being dealt; the last hit's reading stays.
    float enemyTakesPercent = 0;
    /// Since the fight began.
    float coins = 0;
    // Negative when the hero was healed by more than the enemy took.
    float healthLost = 0;
    float heroTakesPercent = 0;
    // The fight starts from 0, so this is what the relic added.
    float rerolls = 0;
    /// The levels of the pieces that the hero was given, added up.
    float levelsGiven = 0;
    /// Health that the enemies lost to something other than hits.
    float firstDrainedPercent = 0;
    // Measured at the end of the second round, when the front enemy is long dead and the strikes
    // have gone to this one.
    float secondDrainedPercent = 0;
};

struct Promise {
    int relic;
    // A pointer to member, so that one loop can check a different field for each relic.
    float Round::*figure;
    /// From the value that the description shows.
    float (*expected)(float value);
    /// The tag of the two pieces that are on the board after the merge.
    const char* tag = "wolf";
    /// Another effect of the one that did not merge.
    const char* companion = "";
};

float itself(float value) {
    return value;
}
// `Times` says how often the value applies in the scene, often twice because two pieces with the
// tag are on the board.
template <int Times>
float times(float value) {
    return Times * value;
}
template <int Times>
float strikePlus(float value) {
    return Strike + Times * value;
}
/// On top of the one per cent that every piece has.
template <int Times>
float critPlus(float value) {
    return 1 + Times * value;
}
template <int Times>
float percentLess(float value) {
    return 100 - Times * value;
}
// A cut of 30 per cent leaves 7 of 10. The same formula serves for lost health, since one
// unblocked attack is all that the hero takes.
float attackCut(float value) {
    return EnemyAttack * (1 - value / 100);
}
// The hero takes one attack of 10, so healing 4 leaves a loss of 6 and healing 15 gives -5.
float healed(float value) {
    return EnemyAttack - value;
}
float nothing(float) {
    return 0;
}

// These fragments continue the action list of a piece, after its attack, so each starts with a
// comma.
constexpr auto EarnsThirtyCoins = R"(, {"type": "AddCoin", "value": [30], "condition": {"type": "Order"}})";
constexpr auto CostsTenHealth = R"(, {"type": "HurtSelf", "value": [10], "condition": {"type": "Order"}})";
constexpr auto CostsFortyHealth = R"(, {"type": "HurtSelf", "value": [40], "condition": {"type": "Order"}})";
// Three hits on top of the ordinary one.
constexpr auto HitsFourTimes = R"(, {"type": "AddAtkCount", "value": [3], "condition": {"type": "Order"}})";
constexpr auto IsUsedUp = R"(, {"type": "AddCoin", "value": [1], "death": true, "condition": {"type": "Order"}})";
constexpr auto Moves = R"(, {"type": "Move", "targetType": "Range", "condition": {"type": "Order"}})";
constexpr auto GivesShield = R"(, {"type": "AddHeroDefence", "value": [100], "condition": {"type": "Order"}})";

// The scene is the same for each row, so a relic that needs more, such as self-inflicted damage or
// a piece that is used up, gets it from the companion. Relics that count a tag see two pieces:
// with a value of 5, strikePlus<2> expects 110.
const Promise Promises[] = {
    {101, &Round::blow, strikePlus<1>},
    {102, &Round::blow, strikePlus<1>},
    {103, &Round::blow, strikePlus<2>},
    {105, &Round::blow, strikePlus<1>},
    {106, &Round::hits, [](float value) { return 1 + value; }},
    {111, &Round::critChance, critPlus<1>, "wolf", HitsFourTimes},
    {112, &Round::enemyTakesPercent, [](float value) { return 100 + value; }},
    {201, &Round::critChance, critPlus<1>},
    {202, &Round::critChance, critPlus<2>},
    {205, &Round::critChance, [](float) { return 95.f; }},
    {301, &Round::shield, itself},
    {303, &Round::shield, [](float value) { return 100 + value; }, "wolf", GivesShield},
    {304, &Round::healthLost, healed},
    {305, &Round::healthLost, [](float value) { return healed(std::max(value - StartingHealth, 0.f)); }},
    {306, &Round::healthLost, [](float value) { return 0.95f * value + EnemyAttack; }, "wolf", CostsFortyHealth},
    {307, &Round::healthLost, [](float value) { return 0.57f * value + EnemyAttack; }, "wolf", CostsFortyHealth},
    {308, &Round::heroTakesPercent, percentLess<5>, "wolf", CostsTenHealth},
    {309, &Round::healthLost, healed},
    {401, &Round::enemyAttack, attackCut},
    {402, &Round::enemyAttack, [](float value) { return EnemyAttack - value; }},
    {403, &Round::firstDrainedPercent, itself},
    {405, &Round::healthLost, nothing},
    {406, &Round::secondDrainedPercent, itself, "wolf", HitsFourTimes},
    {407, &Round::secondDrainedPercent, itself},
    {501, &Round::coins, itself},
    {503, &Round::healthLost, attackCut},
    {504, &Round::enemyAttack, attackCut},
    {505, &Round::coins, itself},
    {605, &Round::rerolls, itself},
    {606, &Round::levelsGiven, itself},
    {607, &Round::shield, itself},
    {1011, &Round::blow, strikePlus<2>, "wolf"},
    {1012, &Round::blow, strikePlus<2>, "wolf"},
    {1022, &Round::blow, strikePlus<2>, "soldier"},
    {1031, &Round::shield, times<100>},
    {1032, &Round::blow, strikePlus<2>, "shield"},
    {1041, &Round::blow, strikePlus<4>, "wolf", EarnsThirtyCoins},
    {1051, &Round::blow, strikePlus<1>, "wolf", IsUsedUp},
    {1052, &Round::shield, times<2>, "zomby", IsUsedUp},
    {1061, &Round::blow, strikePlus<1>, "wolf", Moves},
    {1062, &Round::heroTakesPercent, percentLess<2>, "cavalry"},
    {1071, &Round::dodgeChance, times<2>, "ninja"},
    {1072, &Round::secondDrainedPercent, times<2>, "ninja"},
    {1081, &Round::levelsGiven, times<2>},
    {1082, &Round::blow, strikePlus<2>, "drug", IsUsedUp},
    {1091, &Round::blow, strikePlus<1>, "hamburger"},
    {1092, &Round::blow, strikePlus<2>, "fatMan"},
    {1101, &Round::enemyTakesPercent, [](float value) { return 100 + 5 * value; }, "wolf", CostsTenHealth},
    {1102, &Round::heroTakesPercent, percentLess<5>, "wolf", CostsTenHealth},
    {1103, &Round::shield, [](float value) { return value / 10; }, "wolf", CostsTenHealth},
    {1112, &Round::blow, strikePlus<2>, "mage"},
    {1121, &Round::blow, strikePlus<2>, "christmasTree"},
    {1122, &Round::levelsGiven, itself},
    {9001, &Round::blow, strikePlus<1>},
    {9002, &Round::shield, itself},
    {9003, &Round::critChance, critPlus<1>},
    {9005, &Round::healthLost, healed},
    {9006, &Round::coins, itself},
    {9007, &Round::firstDrainedPercent, itself},
    {9008, &Round::healthLost, nothing},
    {9009, &Round::hits, [](float value) { return 1 + value; }},
    {9011, &Round::enemyAttack, attackCut},
    {9012, &Round::enemyTakesPercent, [](float value) { return 100 + value; }},
};

/// With animations played and with animations skipped.
class ShippedRelicsTest : public RelicTest, public testing::WithParamInterface<bool> {
protected:
    // Set through the run here, not through the node that skipAnimations uses.
    void SetUp() override {
        RelicTest::SetUp();
        run->setSkipAnimation(GetParam());
    }

    static RelicConfigRoot& relics() { return *EducationData::Instance()->relicConfigRoot(); }

    /// The hero's only relic. By the second round a temporary one is on its last use, and one that waits is due.
    void holdOnly(RelicConfig* kind, int level) {
        // Relics of the previous level have to go, or their effects would add to the ones measured
        // now.
        heroData->relicDataList.clear();
        heroData->tempRelicDataList.clear();
        Ref<RelicData> relic;
        // The temporary relics have a config list of their own, and membership in it decides how
        // the relic is created and which list of the hero's holds it.
        if (relics().tempRelicConfigs.get(kind->id)) {
            heroData->addTempRelic(kind->getTempRelicData());
            relic = heroData->tempRelicDataList.back();
        } else {
            relic = kind->getRelicData();
            heroData->addRelicData(relic);
        }
        relic->setLevel(level);
        // Leaves one use. PrepareDeal comes once in each of the two rounds, so such a relic needs
        // two: with 5 uses in all it starts at 3 and other triggers start at 4.
        relic->addUseCount(kind->useCount - (kind->condition->conditionType == "PrepareDeal" ? 2 : 1));
        // Two rounds short of being due: a relic for round 5 starts at 3. One that is due in round
        // 2 or earlier starts at 0, not below.
        relic->addCurrentRound(std::max(kind->condition->triggerRound - 2, 0));
    }

    // Gives back the new piece's id, which tells the watched piece from its companion. `more` goes
    // inside the action list, behind the attack.
    int defineStriker(const char* tag, const char* more) {
        return definePiece(fmt::format(
            R"({{"tag": ["{}"], "action": [{{"type": "Atk", "value": [{}], "condition": {{"type": "Order"}}}}{}]}})",
            tag, Strike, more));
    }

    // Expects the relic to be held already, so that it also sees the start of the fight.
    void enterFight() {
        heroData->cardDataList.clear();
        heroData->setCurrentHp(StartingHealth);
        // Adds the difference, which is negative when the last fight left more than 90 coins.
        heroData->addCoin(StartingCoins - heroData->coinCount());
        run->chapterData->setExtraRandomCardCount(0);
        startFight({.health = EnemyHealth,
                    .attack = EnemyAttack,
                    .count = 2,
                    .acts = AttacksEveryRound,
                    .trip = R"({"battleType": "Elite"})"});
    }

    // Whatever is missing beyond the damage of hits counts as drained: 8800 of 10000 health after
    // 200 damage gives 10 per cent. This holds as long as the hits went to this unit, which is why
    // the front enemy is measured before there are any and the other one after the front enemy's
    // death.
    float drainedPercent(const AbilityUnit* unit) const {
        return 100 * (EnemyHealth - unit->activeData->currentHp() - damageDealt()) / EnemyHealth;
    }

    /// The front enemy dies, and the hero is left with 100 shield and an empty bag.
    void playFirstRound(Round& round) {
        // Stops before the deal, while the pieces given by the relic are still in the hand.
        playUntil(Status::PrepareDealCard);
        // Takes the pieces out while adding up their levels. If they stayed, they would be dealt
        // and would disturb the strikes.
        for (const CardData* card : std::exchange(heroData->cardDataList, {}))
            round.levelsGiven += static_cast<float>(card->level());
        playDeal();
        // Has to come before the next line, which would make all of the enemy's health look
        // drained.
        round.firstDrainedPercent = drainedPercent(enemy(0));
        enemy(0)->activeData->setCurrentHp(0);
        // Absorbs the surviving enemy's attack in this round, so that the loss measured later is
        // one attack. It also gives relics that save shield something to save.
        hero()->addDefence(100, false);
        playRounds();
    }

    Round playAwkwardRound(const Promise& promise) {
        Round round;
        playFirstRound(round);
        const int striker = defineStriker(promise.tag, "");
        // Neighbours of the same kind: the deal places them, and they merge on the middle cell,
        // where the critical chance is read later. The companion has its own id, so it stays out
        // of the merge.
        for (int x : {-1, 0, 1})
            place(striker, x, -2);
        place(defineStriker(promise.tag, promise.companion), 0, 2);

        // Serves only as the key under which the listener is added and removed.
        const auto watcher = create<Object>();
        fight->onCardAtkAbilityUnitAction.add(watcher.get(), [&](const UnitHurtParameters* hit) {
            if (hit->sourceCard->cardConfig()->id != striker)
                return;
            // Brings a critical hit back to an ordinary one: 200 at a critical damage of 2 counts
            // as 100. Without this the figure would depend on chance.
            round.blow = hit->isCritical ? hit->count / hit->sourceCard->criticalDamage() : hit->count;
            round.enemyTakesPercent = 100 * enemy(1)->activeData->hurtRate();
            ++round.hits;
        });
        // By now the pieces have struck and the enemy has not acted yet, so the shield is still
        // whole and effects that last one round are in force.
        playUntil(Status::AbilityUnitAct);
        // The listener refers to local variables, so it must be gone before this function returns.
        fight->onCardAtkAbilityUnitAction.removeAll(watcher.get());
        round.critChance = 100 * pieceAt(0, -2)->criticalRate();
        round.shield = hero()->defence();
        round.dodgeChance = 100 * heroData->dodgeRate();
        round.enemyAttack = enemy(1)->atkValue();

        // Finishes the round with the enemy's attack, which the figures below have to include.
        playRounds();
        round.coins = static_cast<float>(heroData->coinCount() - StartingCoins);
        round.healthLost = StartingHealth - heroData->currentHp();
        round.heroTakesPercent = 100 * heroData->hurtRate();
        round.rerolls = static_cast<float>(run->chapterData->extraRandomCardCount());
        round.secondDrainedPercent = drainedPercent(enemy(1));
        return round;
    }

    void leaveFight() {
        // Ends the fight even though the second enemy is alive, so that the next level can start a
        // new one.
        fight->tryBattleOver();
        playToEnd();
    }
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Relics, ShippedRelicsTest, testing::Bool(),
                         [](const auto& skip) { return skip.param ? "Skipped" : "Animated"; });

TEST_P(ShippedRelicsTest, GiveWhatTheyPromiseAtEveryLevel) {
    for (const Promise& promise : Promises) {
        RelicConfig* kind = relics().getConfig(promise.relic);
        // This relic works by chance, so it is raised to 100 per cent to make the result certain.
        if (kind->eftType == "CantEnemyAct")
            kind->value = {100};
        for (int level = 1; level <= kind->getMaxLevel(); ++level) {
            holdOnly(kind, level);
            enterFight();
            // Results may be rounded to whole numbers, which shifts them by up to a half; the
            // extra hundredth covers float error.
            EXPECT_NEAR(playAwkwardRound(promise).*promise.figure, promise.expected(kind->getCurrentValue(level)), 0.51)
                << kind->name() << " at level " << level << ": " << kind->getDesc(level);
            leaveFight();
        }
    }
}

TEST_P(ShippedRelicsTest, EveryRecipeMakesALegendThatTheBookOfLegendsCountsAtOnce) {
    constexpr int BookOfLegends = 110;
    for (RelicConfig* kind : relics().configList) {
        // The other relics in the list have no recipe to check.
        const auto* recipe = as<RelicConfig_AddMergeUnit>(kind);
        if (!recipe)
            continue;
        holdOnly(kind, 1);
        const auto book = Staging::relic(BookOfLegends);
        // Added after holdOnly, which would have cleared it again.
        heroData->addRelicData(book);
        enterFight();
        // The relic's value is the level asked of both ingredients, and the result has the same
        // level.
        const int level = static_cast<int>(kind->getCurrentValue(1));
        // Opposite corners, so the two can only come together through the recipe.
        place(recipe->card1, -2, -2, level);
        place(recipe->card2, 2, 2, level);
        place(defineStriker("wolf", ""), -2, 2);
        playPieces();
        EXPECT_TRUE(std::ranges::any_of(fight->getAllCards(), [&](const CardData* card) {
            return card->config->id == recipe->targetCard && card->level() == level;
        })) << kind->name();
        // One legend is on the board, so the cell's bonus is exactly one step of the book. It must
        // be there in the same round in which the legend was made.
        EXPECT_NEAR(100 * cell(-2, 2)->atkRateObj->result(), book->getCurrentValue(), 0.5) << kind->name();
        leaveFight();
    }
}

TEST_P(ShippedRelicsTest, TheConjurersSleeveDealsAsManyPiecesAsItPromises) {
    constexpr int ConjurersSleeve = 602;
    RelicConfig* kind = relics().getConfig(ConjurersSleeve);
    for (int level = 1; level <= kind->getMaxLevel(); ++level) {
        holdOnly(kind, level);
        enterFight();
        // Counted on the empty board, before any piece takes a cell.
        const int cells = countOf(fight->getEmptyLattice());
        for (int x : {-1, 0, 1})
            place(Sword, x, 0);
        // With the three swords this is three pieces more than the board holds, so some are left
        // in the hand for the relic to deal.
        for (int i = 0; i < cells; ++i)
            give(definePiece("{}"));
        playPieces();
        // Three swords become one. With 25 cells, for example, a full board drops to 23; a relic
        // that deals 2 brings it back to 25, and 25 - 25 + 2 gives its value.
        const int cellsFreedByTheMerge = 2;
        EXPECT_EQ(countOf(fight->getAllCardUnits()) - cells + cellsFreedByTheMerge, kind->getCurrentValue(level))
            << "at level " << level;
        leaveFight();
    }
}

TEST_P(ShippedRelicsTest, HealingAfterAHitLeavesAFallenHeroAtNothing) {
    holdOnly(relics().getConfig(Bandages), 1);
    enterFight();
    // The healing of the first hit is still on its way when the second one lands.
    hitHero(10);
    // Far more than the hero has left. Healing that lands after this must not lift the health
    // above 0.
    hitHero(1000);
    wait(2);
    EXPECT_EQ(heroData->currentHp(), 0);
}

TEST_P(ShippedRelicsTest, HealingAfterAHitReachesAHeroWhoWasRevived) {
    holdOnly(relics().getConfig(Bandages), 1);
    // holdOnly left the relic on its last use, but here it has to answer a second time after the
    // revival.
    heroData->tempRelicDataList.back()->useCount = 0;
    enterFight();
    // Allows the revival, which brings the hero back with half of the maximum health.
    hero()->onPrepareDeathAction.add(run.get(),
                                     [](AbilityUnit::PrepareDeathParameter* death) { death->canRevive = true; });
    hitHero(10);
    hitHero(1000);
    wait(2);
    const float revived = heroData->maxHp() / 2;
    // The healing owed from before the death does not come on top of the revived health.
    EXPECT_EQ(heroData->currentHp(), revived);
    hitHero(10);
    wait(2);
    // The relic still works for the revived hero: a new hit costs 10 and is healed by the relic's
    // value.
    EXPECT_EQ(heroData->currentHp(), revived - 10 + relics().getConfig(Bandages)->getCurrentValue(1));
}
