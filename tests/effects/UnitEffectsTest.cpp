/*
 * Checks single effects by putting them on piece A of a small lettered board and reading what
 * changed on the hero, the enemy or the neighbouring pieces. Most tests are tables whose rows give
 * the effect, the board and the expected outcome. The others set the scene, adjust a value by hand
 * and then play the phase, and that order matters because the effect has to meet the adjusted
 * value.
 */
#include "support/EffectTest.h"

using UnitEffectsTest = EffectTest;
INSTANTIATE_IN_BOTH_MODES(UnitEffectsTest);

TEST_P(UnitEffectsTest, TheHeroGainsShieldHealthCoinsAndFood) {
    // An empty outcome means that nothing changes, as when two chests fall short of a count of 3.
    // Fractions come out whole: a cure of 4.5 gives 4 and 2.5 coins give 2, while 21% of a hit of
    // 10, which is 2.1, gives a shield of 3.
    expectScenes({
        {R"("type": "AddHeroDefence", "value": [5], "death": true)", "A", "shield 5, board"},
        {R"("type": "AddHeroDefenceByTargetCount", "value": [4], "targetCard": "chest", "count": 2)", "C A C",
         "shield 4"},
        {R"("type": "AddHeroDefenceByTargetCount", "value": [4], "targetCard": "chest", "count": 3, "death": true)",
         "C A C", ""},
        {R"("type": "AtkConvertHeroDefence", "value": [21])", "S A", "hits 10, shield 3"},
        {R"("type": "Cure", "value": [50])", "A", "health 20"},
        {R"("type": "CureByRate", "value": [4.5])", "A", "health 4"},
        {R"("type": "HurtSelf", "value": [10])", "A", "health -10"},
        {R"("type": "HurtSelf", "value": [80])", "A", ""},
        {R"("type": "AddCoin", "value": [2.5])", "A", "coins 2"},
        {R"("type": "AddFood", "value": [3])", "A", "food 3"},
        {R"("type": "AddFood", "value": [0.4], "death": true)", "A", ""},
    });
}

TEST_P(UnitEffectsTest, TheHerosTemporaryValuesAddUpOrReplaceEachOther) {
    // Returns a reader instead of a value, because the value is wanted after the scene has played.
    // The type is captured by copy since the reader outlives this call.
    const auto heroValue = [this](UnitParameterType type) { return [this, type] { return heroData->getValue(type); }; };
    using enum UnitParameterType;
    // Percentages are stored as fractions. On the same board, two triggers of 20 add up to a dodge
    // rate of 0.4, but the hurt reduction stays at 0.2 because the later one replaces the earlier.
    expectReadings({
        {R"("type": "AddTempMaxHealth", "value": [15])", "A", heroValue(MaxHealthTemp), 15},
        {R"("type": "AddTempHealth", "value": [15])", "A", heroValue(CurrentHpTemp), 15},
        {R"("type": "ReduceSelfHurtRateTemp", "value": [20], "condition": {"type": "TargetHurt"})", "S A B",
         heroValue(ReduceHurtRateTemp), 0.2f},
        {R"("type": "AddDodgeRateTemp", "value": [20], "condition": {"type": "TargetHurt"})", "S A B",
         heroValue(AddDodgeRateTemp), 0.4f},
    });
}

TEST_P(UnitEffectsTest, DebuffsWeakenTheEnemyInFront) {
    const auto enemyValue = [this](UnitParameterType type) {
        return [this, type] { return enemyData()->getValue(type); };
    };
    using enum UnitParameterType;
    // Two A pieces add their 4 to make 8, but their rates multiply: 0.5 * 0.5 leaves 0.25, and
    // 200% stops at 0 instead of turning negative. ReduceEnemyHp takes a percentage of 1000 and at
    // least 1, so 0 still leaves 999. A negative RemoveEnemyLife leaves the 3 lives alone. Half of
    // a hit of 10 passed on leaves the second enemy 995.
    expectReadings({
        {R"("type": "ReduceEnemyAtk", "value": [4])", "A A", enemyValue(ReduceAtkTemp), 8},
        {R"("type": "ReduceEnemyAtk", "value": [4], "condition": {"type": "TargetHurt"})", "S A B",
         enemyValue(ReduceAtkTemp), 4},
        {R"("type": "ReduceEnemyByTargetCount", "value": [3], "targetCard": 3)", "C A C", enemyValue(ReduceAtkTemp), 6},
        {R"("type": "AddEnemyHurtRate", "value": [25])", "A", enemyValue(AddHurtRateTemp), 0.25f},
        {R"("type": "AddEnemyHurtRateByTargetCount", "value": [25], "targetCard": "chest")", "C A C",
         enemyValue(AddHurtRateTemp), 0.5f},
        {R"("type": "ReduceEnemyHp", "value": [10])", "A", enemyValue(CurrentHealth), 900},
        {R"("type": "ReduceEnemyHp", "value": [0], "needAni": false)", "A", enemyValue(CurrentHealth), 999},
        {R"("type": "RemoveEnemyLife", "value": [1])", "A", enemyValue(Life), 2},
        {R"("type": "RemoveEnemyLife", "value": [-5])", "A", enemyValue(Life), 3},
        {R"("type": "ReduceEnemyAtkRateMultiplyTemp", "value": [50])", "A A",
         [this] { return enemyData()->reduceAtkRateTempByMul->result(); }, 0.25f},
        {R"("type": "ReduceEnemyAtkRateMultiplyTemp", "value": [200])", "A A",
         [this] { return enemyData()->reduceAtkRateTempByMul->result(); }, 0},
        {R"("type": "ConvertHurtToNextEnemy", "value": [50], "condition": {"type": "TargetPrepareHurt"})", "S A",
         [this] { return enemyData(1)->currentHp(); }, 995},
    });
}

TEST_P(UnitEffectsTest, AShieldBreakerTakesAShareButNeverMoreThanThereIs) {
    // Of a shield of 10, 50% leaves 5, while 200% takes the 10 there are and no more.
    for (const auto& [percent, left] : {std::pair{"50", 5}, {"200", 0}}) {
        setScene(std::string(R"("type": "ReduceEnemyDefenceRate", "value": [)") + percent + "]", "A");
        fight->frontEnemy()->setDefence(10);
        playPhase();
        EXPECT_EQ(enemyData()->defence(), left);
    }
}

// Both pieces have a maximum of 36. C goes from 36 to 16 and is mended to 21; T goes to 34, and
// mending by 5 stops at 36.
TEST_P(UnitEffectsTest, WornPiecesAreMendedUpToTheirMaximum) {
    setScene(R"("type": "AddHealth", "value": [5])", "C A T");
    pieceOf('C')->cardData->reduceHealth(20);
    pieceOf('T')->cardData->reduceHealth(2);
    playPhase();
    EXPECT_EQ(pieceOf('C')->cardData->currentHealth, 21);
    EXPECT_EQ(pieceOf('T')->cardData->currentHealth, 36);
}
