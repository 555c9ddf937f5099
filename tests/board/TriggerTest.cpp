/*
 * Checks when effects fire, mostly by counting coins. A test writes a condition, sets the scene,
 * raises the event by hand or lets the phase bring it about, and compares the text that playPhase
 * returns. Events raised between setScene and playPhase, such as a move or a death, show up in
 * that same text. A count that is too high means a trigger was heard twice, one that is too low
 * that it was missed.
 */
#include "board/CardBaseActObject.h"
#include "pieces/CardBaseConditionActConfig.h"
#include "support/EffectTest.h"

/// Most of these give the tested piece one coin for each time its trigger fires.
class TriggerTest : public EffectTest {
protected:
    // Takes just the inside of the condition's braces, so a caller can list several fields, such
    // as a type and a tag.
    static std::string coinOn(const std::string& condition) {
        return R"("type": "AddCoin", "value": [1], "condition": {)" + condition + "}";
    }
};
INSTANTIATE_IN_BOTH_MODES(TriggerTest);

TEST_P(TriggerTest, EachTriggerFiresOnItsOwnEvent) {
    // Added to a coin effect, this makes the same piece delete its direct neighbours during the
    // phase, which supplies the deaths the kill triggers listen for.
    const std::string andKills =
        R"(, "sub": {"type": "DeleteCard", "value": [9], "targetType": "Range", "condition": {"type": "Order"}})";
    // Both neighbours die in C A T, which pays 2 coins, while a filter on chest leaves 1. With
    // triggerBySelf and a count of 2 the three hits of S X B fill one step, so 1 coin is paid and
    // the third hit is left over.
    expectScenes({
        {coinOn(R"("type": "None")"), "A", ""},
        {coinOn(R"("type": "Start")"), "A", "coins 1"},
        {coinOn(R"("type": "Buff")"), "A", "coins 1"},
        {coinOn(R"("type": "Order", "rate": -1)"), "A", ""},
        {coinOn(R"("type": "Merge", "triggerByStart": true)"), "A . C C C", "coins 2, board A C2"},
        {coinOn(R"("type": "SelfMerge")"), "A A A", "coins 1, board A2"},
        {coinOn(R"("type": "Kill")") + andKills, "C A T", "coins 2, board A"},
        {coinOn(R"("type": "Kill", "tag": "chest")") + andKills, "C A T", "coins 1, board A"},
        {coinOn(R"("type": "KillTarget", "target": "chest")") + andKills, "C A T", "coins 1, board A"},
        {coinOn(R"("type": "TargetDeath", "target": "chest")") + andKills, "C A T", "coins 1, board A"},
        {coinOn(R"("type": "TargetHurt")"), "S X", "hits 10 10, coins 1"},
        {coinOn(R"("type": "TargetHurt", "triggerBySelf": true, "count": 2)"), "S X B", "hits 10 10 10, coins 1"},
        {coinOn(R"("type": "TargetPrepareHurt")"), "X X S", "hits 10 10 10, coins 2"},
    });
}

TEST_P(TriggerTest, AMoveTellsTheMoverHowFarItClimbedAndTellsTheBoard) {
    setScene(R"("type": "AddHeroDefence", "value": [5], "condition": {"type": "Move", "moveType": "Up"})", "A");
    pieceOf('A')->addActObject(effectConfig(coinOn(R"("type": "CardMove")"))->getActionData(), nullptr);
    fight->exchangeUnit(fight->getLattice(0, 2), pieceOf('A'));
    // From row 0 to row 2 the piece climbs two cells, so the shield is 2 times 5. The board hears
    // of one move, whatever its length, and pays 1 coin.
    EXPECT_EQ(playPhase(), "shield 10, coins 1");
}

TEST_P(TriggerTest, AnEffectWaitsItsRounds) {
    setScene(coinOn(R"("type": "Order", "triggerRound": 2)"), "A");
    // The wait starts anew after each firing, so phases 2 and 4 pay.
    for (const char* outcome : {"", "coins 1", "", "coins 1"})
        EXPECT_EQ(playPhase(), outcome);
}

TEST_P(TriggerTest, APieceHearsOfItsOwnDeathOnce) {
    setScene(coinOn(R"("type": "TargetDeath", "target": "wolf")"), "A");
    pieceOf('A')->beKill();
    EXPECT_EQ(playPhase(), "coins 1, board");
}

TEST_P(TriggerTest, AOneShotEffectDoesNotKillItsDeadPieceAgain) {
    for (const char* trigger : {R"("type": "BeKill")", R"("type": "Kill")"}) {
        // With death set, firing uses up the piece, but here it is dead already. A second death
        // could fire the trigger again and would show as another coin.
        setScene(coinOn(trigger) + R"(, "death": true)", "A");
        pieceOf('A')->beKill();
        EXPECT_EQ(playPhase(), "coins 1, board");
    }
}

TEST_P(TriggerTest, SpentCountersFireInWholeStepsAndKeepTheRest) {
    setScene(
        R"("type": "AddHeroDefence", "value": [1], "condition": {"type": "CostTargetValue", "count": 3, "targetCard": "wolf"})",
        "A");
    // The step is 3. Spending 2 fires nothing, the next 2 make 4, which fires once and keeps 1,
    // and 5 more make 6, which fires twice: 3 in all.
    for (int spent : {2, 2, 5})
        pieceOf('A')->cardData->reduceCurrentValue(spent);
    EXPECT_EQ(playPhase(), "shield 3");
}

TEST_P(TriggerTest, ACounterTriggerWithoutAStepIsReportedAndNeverFires) {
    // No count is given, so there is no step to measure the spent 2 against.
    setScene(coinOn(R"("type": "CostTargetValue", "targetCard": "chest")"), "A C");
    pieceOf('C')->cardData->reduceCurrentValue(2);
    EXPECT_EQ(playPhase(), "");
    EXPECT_TRUE(takeError("CostTargetValue"));
}

TEST_P(TriggerTest, AFailedChanceLeavesARunningEffectAlone) {
    setScene(R"("type": "Atk", "value": [10], "condition": {"type": "None"})", "A");
    CardBaseActObject* attack = pieceOf('A')->actObjectList.front();
    attack->tryTriggerAct();
    // The rate is changed while the attack is under way, so the second trigger fails its chance.
    // The first has to finish all the same, with one hit.
    attack->conditionConfig()->rate = -1;
    attack->tryTriggerAct();
    EXPECT_EQ(playPhase(), "hits 10");
}
