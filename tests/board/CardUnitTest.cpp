/*
 * Checks how a piece's effects pick targets, join, pass on and end, and how its attacks land.
 * Tests describe a scene as effect text plus a board, where slashes part the rows and dots are
 * empty cells. setScene builds it, playPhase runs one phase and returns what happened as text:
 * hits, shield, health, coins and, where it changed, the board. Effects reach a piece through its
 * card data, its cell or addActObject, and tests often add or remove them between those two calls.
 * Errors that a test provokes are claimed with takeError.
 */
#include "board/CardActObject_Atk.h"
#include "engine/tween/Tweens.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/SimpleCardNode.h"
#include "support/EffectTest.h"

using CardUnitTest = EffectTest;
INSTANTIATE_IN_BOTH_MODES(CardUnitTest);

TEST_P(CardUnitTest, EachTargetTypePicksItsCells) {
    // Without a bonus the attackers here hit for 10 10 20 20 30 30, and each chosen one gains 1.
    // Range reaches the direct neighbours, so B, S and B2 give 11 11 21, while S2 two cells to the
    // left stays at 20. UpList takes both B and S3 above, UpTop just S3. The shield stays at 5
    // throughout, as the bonus is for attacks.
    const char* board = ". . S3 / . . B / S2 D A B2 / . . S / . . B3";
    const auto buffing = [](const char* targetType) {
        return std::string(R"("type": "AddAtkValue", "value": [1], "targetType": ")") + targetType + '"';
    };
    expectScenes({
        {buffing("Range"), board, "hits 11 11 20 21 30 30, shield 5"},
        {buffing("All"), board, "hits 11 11 21 21 31 31, shield 5"},
        {buffing("Right"), board, "hits 10 10 20 21 30 30, shield 5"},
        {buffing("UpList"), board, "hits 10 11 20 20 30 31, shield 5"},
        {buffing("UpTop"), board, "hits 10 10 20 20 30 31, shield 5"},
        {buffing("Down"), board, "hits 10 11 20 20 30 30, shield 5"},
    });
}

TEST_P(CardUnitTest, CopiesOfAnEffectActAsOneAndOutliveTheFirst) {
    setScene(R"("type": "Atk", "value": [10])", "A");
    CardData* data = pieceOf('A')->cardData;
    const auto first = coinMark();
    data->addTempMarkAffixesData(first);
    data->addMarkAffixesData(coinMark());
    data->addMarkAffixesData(coinMark());
    // The attack is one object and the three equal marks share the second.
    EXPECT_EQ(pieceOf('A')->actObjectList.size(), 2u);

    // The shared object was begun by this first mark. Removing it must take away just its own
    // part: the two left pay 3 each, 6 in all.
    data->removeTempMarkAffixesData(first);
    EXPECT_EQ(playPhase(), "hits 10, coins 6");
}

TEST_P(CardUnitTest, EffectsOfOneKindThatDifferInMoreThanTheirAmountEachKeepTheirWord) {
    struct Pair {
        std::string own;
        std::string gained;
        std::string outcome;
    };
    const std::string coin = R"("type": "AddCoin", "value": [1])";
    const std::string boost = R"("type": "AddAtkRate", "value": [50])";
    // X boosts its neighbour S by 50%, so S hits for 15. Joining a second boost with another
    // target would lose one of the two targets: kept apart, Self gives X 12 and leaves B at 10,
    // while All gives X and B 12 and S 10 plus 70%, which is 17. The coin pairs work alike: a
    // longer wait or a rate of 0 holds back just its own coin, and the cure of 3 follows one coin,
    // not both.
    const std::vector<Pair> pairs{
        {boost, R"("type": "AddAtkRate", "value": [20], "targetType": "Self")", "hits 10 12 15"},
        {boost, R"("type": "AddAtkRate", "value": [20], "targetType": "All")", "hits 12 12 17"},
        {boost, R"("type": "AddAtkRate", "value": [20], "targetCard": 6)", "hits 10 10 15"},
        {coin + R"(, "condition": {"type": "Order", "triggerRound": 2})", coin, "hits 10 10 10, coins 1"},
        {coin, coin + R"(, "condition": {"type": "Order", "rate": 0})", "hits 10 10 10, coins 1"},
        {coin, coin + R"(, "sub": {"type": "Cure", "value": [3], "condition": {"type": "None"}})",
         "hits 10 10 10, health 3, coins 2"},
    };
    for (const Pair& pair : pairs) {
        SCOPED_TRACE(pair.own + " and " + pair.gained);
        setScene(pair.own, "X S . B");
        pieceOf('X')->cardData->addTempActionData(effectConfig(pair.gained)->getActionData());
        EXPECT_EQ(playPhase(), pair.outcome);
    }
}

TEST_P(CardUnitTest, AWaitingEffectThatPassesToAOneShotCopyStillLeavesTheQueue) {
    setScene(R"("type": "AddCoin", "value": [1])", "A");
    CardData* data = pieceOf('A')->cardData;
    const auto shot = effectConfig(R"("type": "Fire", "value": [3])")->getActionData();
    data->addTempActionData(shot);
    // This copy joins the waiting shot and takes over when the first is removed. Its 5 lands
    // alone, not 3 + 5, and its death flag then uses up the piece, which leaves an empty board.
    data->addTempActionData(effectConfig(R"("type": "Fire", "value": [5], "death": true)")->getActionData());
    // The coin is paid while the shot waits for its turn.
    heroData->onCoinAddAction.add(data, [&] { data->removeTempActionData(shot); });
    EXPECT_EQ(playPhase(), "hits 5, coins 1, board");
}

TEST_P(CardUnitTest, ACopyWithAnUnknownSubEffectNeverTakesOver) {
    setScene(R"("type": "Atk", "value": [10])", "A");
    CardData* data = pieceOf('A')->cardData;
    const auto sound = effectConfig(R"("type": "AddCoin", "value": [1])")->getActionData();
    const auto broken =
        effectConfig(R"("type": "AddCoin", "value": [1], "sub": {"type": "Cure", "condition": {"type": "None"}})");
    // The type is changed after the config has been built, so the failure arises later, when the
    // effect object is looked up by name.
    broken->subActConfig->type = "Juggle";
    data->addTempActionData(sound);
    data->addTempActionData(broken->getActionData());
    // With the sound copy gone the broken one is next in line. It has to be dropped with an error,
    // and no coin is paid.
    data->removeTempActionData(sound);

    EXPECT_TRUE(takeError("CardActObject_Juggle"));
    EXPECT_EQ(playPhase(), "hits 10");
}

TEST_P(CardUnitTest, ACellTakesBackAnEffectThatJoinedOneOfThePiecesOwn) {
    setScene(R"("type": "AddCoin", "value": [1])", "A");
    const auto lent = effectConfig(R"("type": "AddCoin", "value": [5])");
    cell(0, 0)->addCardActConfig(lent);
    // The lent 5 was added to the piece's own coin effect, so taking it back must leave the own 1
    // in place rather than remove the whole effect.
    cell(0, 0)->removeCardActConfig(lent);
    EXPECT_EQ(playPhase(), "coins 1");
}

TEST_P(CardUnitTest, ACellLendsItsAttackOnlyToPiecesThatHaveNone) {
    setScene(R"("type": "AddCoin", "value": [1])", "S A");
    const auto attack = effectConfig(R"("type": "Fire", "value": [3])");
    for (const auto& cell : fight->getAllLattices())
        cell->addCardActConfig(attack);
    // A has no attack of its own and fires the lent one for 3. S keeps to its own 10 instead of
    // reaching 13.
    EXPECT_EQ(playPhase(), "hits 3 10, coins 1");
    // The lent attack is spent after one phase, although the cells still hold its config.
    EXPECT_EQ(playPhase(), "hits 10, coins 1");
}

TEST_P(CardUnitTest, AnEffectWithAnUnknownSubEffectIsNeverStarted) {
    setScene(R"("type": "Atk", "value": [10])", "A");
    const auto broken =
        effectConfig(R"("type": "AddCoin", "value": [1], "sub": {"type": "Cure", "condition": {"type": "None"}})");
    broken->subActConfig->type = "Juggle";
    // Added straight to the piece and not through its card data. The whole effect is refused, so
    // the coin of its valid outer part is not paid either.
    pieceOf('A')->addActObject(broken->getActionData(), nullptr);

    EXPECT_TRUE(takeError("CardActObject_Juggle"));
    EXPECT_EQ(playPhase(), "hits 10");
}

TEST_P(CardUnitTest, APieceTakenAwayInMidEffectLetsTheFightGoOn) {
    for (const char* effect :
         {R"("type": "AddAtkValue")", R"("type": "Atk")", R"("type": "Fire")", R"("type": "ReduceEnemyAtk")"}) {
        setScene(std::string(effect) + R"(, "value": [5], "condition": {"type": "None"})", "S A");
        CardUnit* piece = pieceOf('A');
        // The condition None does not fire by itself, so this call starts the effect at a known
        // moment and the removal below falls in the middle of it.
        piece->actObjectList.front()->tryTriggerAct();
        piece->showDialog("Wait for me");
        // The flying copies are collected before the removal, so that they can still be checked
        // for leftover tweens afterwards.
        const auto copies = fight->battleUI->eftTr->getComponentsInChildren<SimpleCardNode>();
        piece->latticeObject->removeCardUnitByStop(piece);

        for (const auto& copy : copies)
            EXPECT_THAT(Tweens::tweensOf(copy->node), testing::IsEmpty()) << effect;
        // The hits differ from effect to effect, so just the end is compared: S stays on the board
        // and A is back in the bag.
        EXPECT_THAT(playPhase(), testing::EndsWith("board S, bag A")) << effect;
    }
}

TEST_P(CardUnitTest, AShieldStopsOneHitOfAVolleyAndNotTheRest) {
    setScene(R"("type": "AddAtkCount", "value": [19])", "B A");
    fight->frontEnemy()->setDefence(10);
    int landed = 0;
    fight->frontEnemy()->onHurtAction.add(run.get(), [&landed] { ++landed; });
    playPhase();
    // A defence of 10 is used up by one hit of 10. That hit is still listed in hits but does not
    // raise onHurtAction, hence the difference of one.
    EXPECT_EQ(landed, countOf(hits) - 1);
    EXPECT_GE(countOf(hits), 20);
}

TEST_P(CardUnitTest, AFiringOnTheWayBackSendsTheAttackerOutAgain) {
    setScene(R"("type": "Atk", "value": [10], "condition": {"type": "None"})", "A");
    auto* attack = as<CardActObject_Atk>(pieceOf('A')->actObjectList.front());
    attack->tryTriggerAct();
    // Waits until the attacker has struck and is returning. A trigger at this point must neither
    // be lost nor cut the first attack short, so two hits of 10 are expected.
    waitUntil([attack] { return attack->atkState() == CardActObject_Atk::AtkState::PrepareOver; });
    attack->tryTriggerAct();
    EXPECT_EQ(playPhase(), "hits 10 10");
}

TEST_P(CardUnitTest, HundredsOfHitsOnABeatenEnemyFallAsOne) {
    for (const char* board : {"S A", "B A"}) {
        setScene(R"("type": "AddAtkCount", "value": [4999])", board);
        enemyData()->setLife(1);
        playPhase();
        // Each attacker has 4999 extra hits of 10. Once the enemy's single life is gone the rest
        // are joined, so exactly one entry exceeds 2000, the worth of more than 200 plain hits.
        EXPECT_THAT(hits, testing::Contains(testing::Gt(2000)).Times(1)) << board;
    }
}

TEST_P(CardUnitTest, CriticalHitsMultiplyTheDamageAndAreNeverCertain) {
    setScene(R"("type": "AddAtkCount", "value": [5])", "S A B");
    for (const auto& piece : fight->getAllCardUnits()) {
        piece->setCriticalRateObj("test", 9);
        piece->cardData->addCriticalDamage(0.5f);
    }
    // Rates add up without limit in the setter, but what is read back stops at the full rate even
    // for 9.
    EXPECT_EQ(pieceOf('S')->criticalRate(), CardUnit::fullCriticalRate);
    playPhase();
    EXPECT_THAT(hits, testing::Each(testing::AnyOf(10, 25)));
    // S and B strike 6 times each, 12 in all, at 10 or, when critical, 2.5 times that. More than
    // half must be critical, but a plain hit is still allowed.
    EXPECT_GT(std::ranges::count(hits, 25), 6);
}

TEST_P(CardUnitTest, OnlyAUsedUpPieceIsRememberedAsTheLastToDisappear) {
    setScene(R"("type": "AddCoin", "value": [1], "death": true)", "A C");
    // Read before the phase, because the piece is used up in it and can no longer be found on the
    // board.
    const int usedUp = pieceOf('A')->cardConfig()->id;
    playPhase();
    pieceOf('C')->beKill();
    EXPECT_EQ(playPhase(), "board");
    ASSERT_TRUE(heroData->lastDisappearCard);
    EXPECT_EQ(heroData->lastDisappearCard->config->id, usedUp);
}

TEST_P(CardUnitTest, ACellThatShortensTheWaitShortensTheCountdown) {
    setScene(R"("type": "AddCoin", "value": [1], "condition": {"type": "Order", "triggerRound": 4})", "A");
    playPhase();
    const CardUnit* piece = pieceOf('A');
    EXPECT_EQ(piece->getOtherRemainRoundValue(piece->cardData), 3);
    piece->latticeObject->reduceRoundObj->set("test", 2);
    // Of 4 rounds one has passed, so 3 remain; a cut of 2 leaves 1. The fill follows the shortened
    // wait: 1 of 4 - 2 = 2 rounds is 0.5.
    EXPECT_EQ(piece->getOtherRemainRoundValue(piece->cardData), 1);
    EXPECT_EQ(piece->getOtherRoundFill(piece->cardData), 0.5f);
}
