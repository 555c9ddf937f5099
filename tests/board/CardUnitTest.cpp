#include "board/CardActObject_Atk.h"
#include "engine/tween/Tweens.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/SimpleCardNode.h"
#include "support/EffectTest.h"

using CardUnitTest = EffectTest;
INSTANTIATE_IN_BOTH_MODES(CardUnitTest);

TEST_P(CardUnitTest, EachTargetTypePicksItsCells) {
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
    EXPECT_EQ(pieceOf('A')->actObjectList.size(), 2u);

    data->removeTempMarkAffixesData(first);
    EXPECT_EQ(playPhase(), "hits 10, coins 6");
}

TEST_P(CardUnitTest, ACellLendsItsAttackOnlyToPiecesThatHaveNone) {
    setScene(R"("type": "AddCoin", "value": [1])", "S A");
    const auto attack = effectConfig(R"("type": "Fire", "value": [3])");
    for (const auto& cell : fight->getAllLattices())
        cell->addCardActConfig(attack);
    EXPECT_EQ(playPhase(), "hits 3 10, coins 1");
    EXPECT_EQ(playPhase(), "hits 10, coins 1");
}

TEST_P(CardUnitTest, AnEffectWithAnUnknownSubEffectIsNeverStarted) {
    setScene(R"("type": "Atk", "value": [10])", "A");
    const auto broken =
        effectConfig(R"("type": "AddCoin", "value": [1], "sub": {"type": "Cure", "condition": {"type": "None"}})");
    broken->subActConfig->type = "Juggle";
    pieceOf('A')->addActObject(broken->getActionData(), nullptr);

    EXPECT_TRUE(takeError("CardActObject_Juggle"));
    EXPECT_EQ(playPhase(), "hits 10");
}

TEST_P(CardUnitTest, APieceTakenAwayInMidEffectLetsTheFightGoOn) {
    for (const char* effect :
         {R"("type": "AddAtkValue")", R"("type": "Atk")", R"("type": "Fire")", R"("type": "ReduceEnemyAtk")"}) {
        setScene(std::string(effect) + R"(, "value": [5], "condition": {"type": "None"})", "S A");
        CardUnit* piece = pieceOf('A');
        piece->actObjectList.front()->tryTriggerAct();
        piece->showDialog("Wait for me");
        const auto copies = fight->battleUI->eftTr->getComponentsInChildren<SimpleCardNode>();
        piece->latticeObject->removeCardUnitByStop(piece);

        for (const auto& copy : copies)
            EXPECT_THAT(Tweens::tweensOf(copy->node), testing::IsEmpty()) << effect;
        EXPECT_THAT(playPhase(), testing::EndsWith("board S, bag A")) << effect;
    }
}

TEST_P(CardUnitTest, AShieldStopsOneHitOfAVolleyAndNotTheRest) {
    setScene(R"("type": "AddAtkCount", "value": [19])", "B A");
    fight->frontEnemy()->setDefence(10);
    int landed = 0;
    fight->frontEnemy()->onHurtAction.add(run.get(), [&landed] { ++landed; });
    playPhase();
    EXPECT_EQ(landed, countOf(hits) - 1);
    EXPECT_GE(countOf(hits), 20);
}

TEST_P(CardUnitTest, AFiringOnTheWayBackSendsTheAttackerOutAgain) {
    setScene(R"("type": "Atk", "value": [10], "condition": {"type": "None"})", "A");
    auto* attack = as<CardActObject_Atk>(pieceOf('A')->actObjectList.front());
    attack->tryTriggerAct();
    waitUntil([attack] { return attack->atkState() == CardActObject_Atk::AtkState::PrepareOver; });
    attack->tryTriggerAct();
    EXPECT_EQ(playPhase(), "hits 10 10");
}

TEST_P(CardUnitTest, HundredsOfHitsOnABeatenEnemyFallAsOne) {
    for (const char* board : {"S A", "B A"}) {
        setScene(R"("type": "AddAtkCount", "value": [4999])", board);
        enemyData()->setLife(1);
        playPhase();
        EXPECT_THAT(hits, testing::Contains(testing::Gt(2000)).Times(1)) << board;
    }
}

TEST_P(CardUnitTest, CriticalHitsMultiplyTheDamageAndAreNeverCertain) {
    setScene(R"("type": "AddAtkCount", "value": [5])", "S A B");
    for (const auto& piece : fight->getAllCardUnits()) {
        piece->setCriticalRateObj("test", 9);
        piece->cardData->addCriticalDamage(0.5f);
    }
    EXPECT_EQ(pieceOf('S')->criticalRate(), CardUnit::fullCriticalRate);
    playPhase();
    EXPECT_THAT(hits, testing::Each(testing::AnyOf(10, 25)));
    EXPECT_GT(std::ranges::count(hits, 25), 6);
}

TEST_P(CardUnitTest, OnlyAUsedUpPieceIsRememberedAsTheLastToDisappear) {
    setScene(R"("type": "AddCoin", "value": [1], "death": true)", "A C");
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
    EXPECT_EQ(piece->getOtherRemainRoundValue(piece->cardData), 1);
    EXPECT_EQ(piece->getOtherRoundFill(piece->cardData), 0.5f);
}
