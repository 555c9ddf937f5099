/*
 * Puts relics into a prepared fight, fires them or lets their trigger come round, and compares one
 * or two figures with the numbers written down for them. A large part runs through a table: a row
 * gives a kind, its value, extra record keys, a reader for the result and the expected use count,
 * and one parameterized test plays the same scene for it. The tests after the table cover what one
 * such firing cannot show, such as hits passed in as a cue, remainders carried from one firing to
 * the next, effects that reach into another round and relics that add to the same figure.
 */
#include "relics/RelicTest.h"

#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "runs/ChapterData.h"

namespace {

/// What a row of the table may look at.
struct Standing {
    TripObject_Battle* fight;
    AbilityUnitActiveData* hero;
    AbilityUnitActiveData* enemy;
    // The piece at (2, 2). Bonuses that count wolves reach it doubled, because its twin stands at
    // (-2, -2).
    CardUnit* wolf;
};

// Rows are initialized in member order, so a new member belongs at the end with a default, as with
// `uses`. The return type of `measure` turns bool and integer readings into float, which is why a
// dead enemy is expected as 1 and a living one as 0.
struct KindCase {
    const char* kind;
    float value;
    // Members of the relic's JSON record without the outer braces, which defineRelic puts around
    // them.
    const char* keys;
    std::function<float(const Standing&)> measure;
    float expected;
    // Some kinds count no use when they have nothing to do: FillHealthByRate with 50 leaves a hero
    // at 80 of 100 health alone and stays at 0. Others count the firing anyway, as AddUnit does
    // with a count of -2.
    int uses = 1;
};

// GoogleTest finds this by argument-dependent lookup, so it has to stay in the namespace of
// KindCase. Without it a failing row would be printed as raw bytes.
void PrintTo(const KindCase& row, std::ostream* out) {
    *out << row.kind << " " << row.value << " " << row.keys;
}

// The closure copies the parameter type, so the table can keep it after this call has returned.
auto ofHero(UnitParameterType type) {
    return [type](const Standing& now) { return now.hero->getValue(type); };
}

// Percentages end up as fractions: AddHurtRateByElite with 30 is read here as 0.3.
auto ofEnemy(UnitParameterType type) {
    return [type](const Standing& now) { return now.enemy->getValue(type); };
}

const auto atkBonus = [](const Standing& now) { return now.wolf->extraAtkValue(); };
// A piece starts at a rate of 1, and only whole steps count. At 10 per cent for 10 coins, 25 coins
// make 2 steps and 1.2; at 10 per cent for 2 talent points, 7 points make 3 steps and 1.3.
const auto atkRate = [](const Standing& now) { return now.wolf->atkRate(); };
// Includes the piece's own 0.01, so a relic of 20 per cent comes to 0.21.
const auto critical = [](const Standing& now) { return now.wolf->criticalRate(); };
const auto heroShield = [](const Standing& now) { return now.hero->defence(); };
const auto heroHealth = [](const Standing& now) { return now.hero->currentHp(); };
const auto coins = [](const Standing& now) { return now.hero->coinCount(); };
// Counts the hand without the wolves on the board, so the scene starts at 5. Merge turns three of
// the four swords into one piece, which leaves 3.
const auto handSize = [](const Standing& now) { return countOf(now.hero->cardDataList); };
const auto enemyAttack = [](const Standing& now) { return now.enemy->atkValue(); };
constexpr auto Wolves = R"("targetTag": "wolf")";

// Two wolves stand apart on the board; four swords and a legendary piece are in the hand. The hero has 80 of 100
// health, 25 coins, 7 talent points and 4 gifts. The elite enemy has 1000 health and 20 attack.
const KindCase kindCases[] = {
    {"AddAtk", 3, "", atkBonus, 3},
    {"AddAtkValue", 3, "", atkBonus, 3},
    {"AddAtkByCard", 3, Wolves, atkBonus, 6},
    {"AddAtkValueByCardCount", 3, Wolves, atkBonus, 6},
    {"AddAtkToCard", 3, R"("cardId": 101)", atkBonus, 3},
    {"AddAtkToCard", 3, R"("cardId": 1)", atkBonus, 0},
    {"AddAtkRate", 50, "", atkRate, 1.5f},
    {"AddAtkRateByCoin", 10, R"("coin": 10)", atkRate, 1.2f},
    {"AddAtkRateByCoin", 10, R"("coin": 0)", atkRate, 1, 0},
    {"AddAtkRateByAcc", 10, "", atkRate, 1.1f},
    {"AddAtkRateByCardCount", 10, Wolves, atkRate, 1.2f},
    {"AddAtkRateByCardCount", 10, "", atkRate, 1},
    {"AddAtkRateByPackage", 10, "", atkRate, 1.5f},
    {"AddAtkRateByAdvanceCardCount", 10, "", atkRate, 1.1f},
    {"AddAtkRateByTalent", 10, R"("count": 2)", atkRate, 1.3f},
    {"AddAtkRateByGift", 10, R"("count": 2)", atkRate, 1.2f},
    {"AddAtkRateByGift", 10, R"("count": 0)", atkRate, 1},
    {"AddAtkCount", 2, "", [](auto& s) { return s.wolf->extraAtkCount(); }, 2},
    {"AddRange", 2, "", [](auto& s) { return s.wolf->actRange(); }, 3},
    {"AddRound", 5, "", [](auto& s) { return s.wolf->latticeObject->reduceRoundObj->result(); }, 1},
    {"AddBuffRate", 50, "", [](auto& s) { return s.wolf->latticeObject->buffRateObj->result(); }, 0.5f},
    {"AddAtkObjToAllCard", 0, "", [](auto& s) { return countOf(s.wolf->latticeObject->cardActConfigList); }, 1},
    {"AddCritical", 20, "", critical, 0.21f},
    {"AddCriticalByAcc", 20, "", critical, 0.21f},
    {"AddCriticalByPackage", 4, "", critical, 0.21f},
    {"CriticalBy1Hp", 0, "", critical, 0.95f},

    {"AddDefence", 7, "", heroShield, 7},
    {"AddShieldByStage", 7, "", heroShield, 7},
    {"SaveDefence", 1, "", heroShield, 0, 0},
    {"AddDefenceRate", 50, "", [](auto& s) { return s.wolf->defenceRate(); }, 1.5f},
    {"Cure", 7, "", heroHealth, 87},
    {"FillHealthByRate", 90, "", heroHealth, 90},
    {"FillHealthByRate", 50, "", heroHealth, 80, 0},
    {"ReduceHurtRateByCardCount", 10, Wolves, ofHero(UnitParameterType::ReduceHurtRateTemp), 0.2f},
    {"ReduceHurtRateTempByHealthLake", 5, R"("count": 10)", ofHero(UnitParameterType::ReduceHurtRateTemp), 0.1f},
    {"ReduceHurtRateTempByHealthLake", 5, "", ofHero(UnitParameterType::ReduceHurtRateTemp), 0, 0},
    {"AddTempDodgeRate", 10, Wolves, ofHero(UnitParameterType::AddDodgeRateTemp), 0.2f},

    {"AddHurtRateByRemainHealth", 5, "", ofEnemy(UnitParameterType::AddHurtRateTemp), 0.1f},
    {"AddHurtRateByElite", 30, "", ofEnemy(UnitParameterType::AddHurtRateTemp), 0.3f},
    {"ReduceEnemyAtkRate", 25, "", enemyAttack, 15},
    {"ReduceEnemyAtkValue", 3, "", enemyAttack, 17},
    {"ReduceEnemyHpRate", 10, "", [](auto& s) { return s.enemy->currentHp(); }, 900},
    {"KillEnemyByBelowHp", 100, "", [](auto& s) { return s.enemy->isDeath(); }, 1},
    {"KillEnemyByBelowHp", 99, "", [](auto& s) { return s.enemy->isDeath(); }, 0, 0},
    {"CantEnemyAct", 100, "", [](auto& s) { return s.enemy->canActObject->result(); }, 0},
    {"ConvertEnemyAtkByCoin", 50, R"("count": [3])", enemyAttack, 10},
    {"ConvertEnemyAtkByCoin", 50, R"("count": [3])", coins, 28},

    {"AddCoin", 4, "", coins, 29},
    {"AddCoinByPackage", 2, "", coins, 27},
    {"AddCoinByPackage", 0, "", coins, 25, 0},
    {"AddRandomCardCount", 2, "", [](auto& s) { return s.hero->chapterData->extraRandomCardCount(); }, 2},

    {"Merge", 1, "", handSize, 3},
    {"Merge", 0, "", handSize, 5, 0},
    {"AddMergeUnit", 1, R"("card1": 1, "card2": 99999, "targetCard": 3)", handSize, 5, 0},
    {"ReduceMergeCount", 5, R"("cardId": 1)", [](auto& s) { return s.fight->getMergeCount(1); }, 2},
    {"AddUnit", 2, R"("cardId": 3, "count": 2)", handSize, 7},
    {"AddUnit", 2, R"("cardId": 3, "count": -2)", handSize, 5},
    {"DealCard", 2, "", handSize, 3},
    {"AddTempLevel", 2, "", [](auto& s) { return s.wolf->cardData->level(); }, 2},
    {"AddTempLevel", -1, "", [](auto& s) { return s.wolf->cardData->level(); }, 1, 0},
    {"AddTempAffixes", 2, "", [](auto& s) { return countOf(s.wolf->cardData->tempMarkDataList); }, 1},
    {"AddConvertTempToForeverAffixesRate", 30, "", ofHero(UnitParameterType::ConvertTempToForeverAffixesRateTemp),
     0.3f},
    {"AddTargetValue", 3, R"("targetType": "wolf")", [](auto& s) { return s.wolf->cardData->currentValue(); }, 3},
};

class RelicKindTest : public RelicTest, public testing::WithParamInterface<KindCase> {};

} // namespace

// The trigger is Move, and no piece is moved here, so the explicit firing is the one use that can
// be counted.
TEST_P(RelicKindTest, ChangesWhatItShould) {
    const KindCase& row = GetParam();
    EducationData::Instance()->heroCacheData()->setTalent(7);
    EducationData::Instance()->heroCacheData()->setGift(4);
    // The 20 missing health make 2 steps of 10 for ReduceHurtRateTempByHealthLake, and at 5 per
    // cent a step that gives 0.1.
    heroData->setCurrentHp(80);
    heroData->setValue(UnitParameterType::Coin, 25);
    const RelicData* relic = giveRelic(row.kind, row.value, "Move", row.keys);
    startFight({.health = 1000, .attack = 20, .trip = R"({"battleType": "Elite"})"});
    place(Wolf, -2, -2);
    place(Wolf, 2, 2);
    // The wolves are on the board after this deal. The five pieces below come after it, so they
    // stay in the hand.
    playDeal();
    for (int cardId : {Sword, Sword, Sword, Sword, 2001})
        give(cardId);

    // Hold the round, so that nothing but the relic happens.
    fight->setHasCardActObjValue("test", true);
    fire(relic);
    // Some effects arrive with a delay, so the figures are read only after it.
    wait(3);
    EXPECT_NEAR(row.measure({fight, heroData, enemy()->activeData, pieceAt(2, 2)}), row.expected, 1e-5);
    EXPECT_EQ(relic->useCount, row.uses);
    // The hold is released under the name it was set with. If the fight were still busy after
    // that, the relic would have left work of its own pending.
    fight->setHasCardActObjValue("test", false);
    EXPECT_FALSE(fight->isBusy());
}

// Several rows share a kind, and GoogleTest needs unique names, so the row's index is appended.
INSTANTIATE_TEST_SUITE_P(Relics, RelicKindTest, testing::ValuesIn(kindCases),
                         [](const auto& row) { return row.param.kind + ("_" + std::to_string(row.index)); });

TEST_F(RelicTest, HitsOnTheHeroAreSoftenedBeforeTheyLand) {
    // MaxHurtValueRate takes its share of the current health: 20 per cent of 50 lets 10 through,
    // while 10 per cent of 3 still lets 1 through. Invincible keeps 10 health, so a hero at 30
    // loses at most 20 and one at 8 loses nothing.
    const struct {
        const char* kind;
        float value, health, tempHealth, hit, softened;
        int uses;
    } cases[] = {
        {"MaxHurtValue", 10, 100, 0, 25, 10, 1},      {"MaxHurtValue", 10, 100, 0, 10, 10, 0},
        {"MaxHurtValueRate", 20, 50, 0, 25, 10, 1},   {"MaxHurtValueRate", 10, 3, 0, 25, 1, 1},
        {"Invincible", 10, 30, 0, 50, 20, 1},         {"Invincible", 10, 30, 0, 25, 20, 1},
        {"Invincible", 10, 30, 0, 20, 20, 0},         {"Invincible", 10, 8, 0, 1, 0, 1},
        {"Invincible", 10, 30, 5, 5, 5, 0},           {"Invincible", 10, 30, 5, 6, 1, 0},
        {"ReduceDamageByCoin", 50, 30, 0, 20, 17, 1}, {"ReduceDamageByCoin", 50, 30, 0, 20, 20, 0},
    };
    // At 2 coins a point, the first coin row spends 6 of the 7 coins and turns a hit of 20 into
    // 17. The second finds 1 coin left and changes nothing, so these two rows depend on their
    // order.
    heroData->setValue(UnitParameterType::Coin, 7);
    startFight();
    for (const auto& each : cases) {
        heroData->setCurrentHp(each.health);
        heroData->setCurrentHpTemp(each.tempHealth);
        // Relics of earlier cases stay with the hero. They do not interfere, because fire looks up
        // one relic by its pointer and nothing here triggers Move.
        const RelicData* relic = giveRelic(each.kind, each.value, "Move", R"("costCoin": 2)");
        const auto hit = create<UnitHurtParameters>(each.hit, enemy(), hero());
        // A firing that carries no hit must not count as a use.
        fire(relic);
        fire(relic, {hit});
        EXPECT_EQ(std::pair(hit->count, relic->useCount), std::pair(each.softened, each.uses))
            << each.kind << " against " << each.hit;
    }
    EXPECT_EQ(heroData->coinCount(), 1);
}

TEST_F(RelicTest, DamageTakenBecomesShieldAndTheRestIsCarriedOver) {
    const RelicData* relic = giveRelic("ConvertAtkToDefence", 30, "Move");
    startFight();
    std::vector<float> shields;
    for (int i = 0; i < 3; ++i) {
        // Each hit of 2 owes 0.6 shield. The running total of 0.6, 1.2 and 1.8 shows as 1, 1 and
        // 2; rounding each hit by itself would give 1, 2 and 3.
        fire(relic, {create<UnitHurtParameters>(2.0f, enemy(), hero())});
        shields.push_back(hero()->defence());
    }
    EXPECT_THAT(shields, testing::ElementsAre(1, 1, 2));
    EXPECT_EQ(relic->useCount, 0);
}

TEST_F(RelicTest, AShareOfTheShieldIsCarriedIntoTheNextRound) {
    giveRelic("SaveDefence", 0.5f, "EveryRound");
    startFight();
    playPieces();
    // The value is a fraction here, not a percentage: half of 7 is 3.5, which arrives in the next
    // round as 4.
    hero()->setDefence(7);
    playDeal();
    EXPECT_EQ(hero()->defence(), 4);
}

TEST_F(RelicTest, AHitAlsoDrainsAShareOfItsTargetsHealth) {
    giveRelic("ReduceTargetHpRate", 50, "HurtTarget");
    startFight({.health = 1000});
    place(Sword, 0, 0);
    playPieces();
    // Half of 1000 is drained, and the tolerance leaves room for the sword's own damage.
    EXPECT_NEAR(enemy()->activeData->currentHp(), 497, 3);
}

TEST_F(RelicTest, ARecipeMergesItsTwoIngredients) {
    giveRelic("AddMergeUnit", 1, "EveryBattle", R"("card1": 1, "card2": 2, "targetCard": 3)");
    startFight();
    place(Sword, -2, 0);
    place(Shield, 2, 0);
    playPieces();
    // Stops the test before an empty list is indexed.
    ASSERT_EQ(countOf(fight->getAllCards()), 1);
    EXPECT_EQ(fight->getAllCards()[0]->id, 3);
}

TEST_F(RelicTest, TwoRelicsNeverEraseOrMaskEachOther) {
    giveRelic("AddAtkValue", 6, "PrepareCardAct");
    const RelicData* byWolves = giveRelic("AddAtkByCard", 6, "PrepareCardAct", R"("targetTag": "wolf", "add": true)");
    giveRelic("ReduceHurtRateByCardCount", 10, "PrepareCardAct", Wolves);
    giveRelic("ReduceHurtRateTempByHealthLake", 5, "PrepareCardAct", R"("count": 10)");
    heroData->setCurrentHp(50);
    startFight();
    place(Wolf, 0, 0);
    playPieces();
    // Firing again must replace the relic's own share, not add a second one: 6 flat and 6 for one
    // wolf stay at 12.
    fire(byWolves);
    EXPECT_EQ(cell(0, 0)->extraAtkValue(), 12);
    // One wolf gives 0.1, and 50 missing health give 5 steps of 0.05, so the two reductions add up
    // to 0.35.
    EXPECT_FLOAT_EQ(heroData->getValue(UnitParameterType::ReduceHurtRateTemp), 0.35f);
}

TEST_F(RelicTest, AnAttackCutPassesOverAnEnemyThatHasNoAttack) {
    const RelicData* relic = giveRelic("ReduceEnemyAtkValue", 3, "Move");
    startFight({.attack = 10, .count = 2});
    // The cut must not be wasted on the first enemy: the second one drops from 10 to 7.
    enemy(0)->activeData->setValue(UnitParameterType::Atk, 0);
    fire(relic);
    EXPECT_EQ(enemy(1)->atkValue(), 7);
}
