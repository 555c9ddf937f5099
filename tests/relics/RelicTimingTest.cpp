/*
 * Checks relics at moments when their effects overlap with something else: the clearing of a
 * round, a deal in progress, pieces still in flight, a death, or the removal of a spent relic. The
 * parameterized tests run once with animations and once without, because skipping them changes
 * when an effect lands but must not change the outcome. Effects are started by a trigger or by
 * fire, and the checks look both at what holds at once and at what holds after waiting.
 */
#include "relics/RelicTest.h"

#include "pieces/CardAffixesConfigRoot.h"
#include "runs/ChapterData.h"

namespace {

/// Each of these holds with animations played and with animations skipped.
class RelicTimingTest : public RelicTest, public testing::WithParamInterface<bool> {
protected:
    // The parameter is true for skipped animations.
    void SetUp() override {
        RelicTest::SetUp();
        skipAnimations(GetParam());
    }

    // The levels come in the order of getAllCards, so a test that cannot rely on that order needs
    // an unordered matcher.
    std::vector<int> ownedLevels() const {
        std::vector<int> levels;
        for (const CardData* card : fight->getAllCards())
            levels.push_back(card->level());
        return levels;
    }
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Relics, RelicTimingTest, testing::Bool(),
                         [](const auto& skip) { return skip.param ? "Skipped" : "Animated"; });

TEST_P(RelicTimingTest, WhatIsGivenAsARoundIsClearedSurvivesTheClearing) {
    giveRelic("AddDefence", 7, "EveryRound");
    giveRelic("CantEnemyAct", 100, "EveryRound");
    startFight();
    playRounds();
    // Runs into the second round. A shield of 7 shows both that the first round's shield was
    // cleared, as it would be 14 otherwise, and that the new one was not cleared with it.
    playDeal();
    EXPECT_EQ(hero()->defence(), 7);
    EXPECT_FALSE(enemy()->activeData->canActObject->result());
}

TEST_P(RelicTimingTest, ARelicThatIsSpentStillDeliversItsPieces) {
    giveOneUseRelic("Merge", 1, "PrepareDeal");
    giveOneUseRelic("AddUnit", 3, "PrepareDeal", R"("cardId": 2, "count": 2)");
    const RelicData* merges = giveCounter("Merge");
    startFight();
    // The relic merges three of these into one piece of level 2 and leaves one at level 1. AddUnit
    // brings two of level 3, which makes 1, 2, 3 and 3.
    for (int i = 0; i < 4; ++i)
        give(Sword);
    playDeal();
    EXPECT_TRUE(heroData->tempRelicDataList.empty());
    EXPECT_THAT(ownedLevels(), testing::UnorderedElementsAre(1, 2, 3, 3));
    EXPECT_EQ(merges->useCount, 1);
}

TEST_P(RelicTimingTest, PiecesOnTheirWayAreSavedAndOutlastTheirFight) {
    const RelicData* merge = giveRelic("Merge", 1, "Move");
    const RelicData* gift = giveRelic("AddUnit", 3, "Move", R"("cardId": 2, "count": 1)");
    const auto savedPieces = [this] { return heroData->toCache().at("card").list().size(); };
    startFight();
    for (int i = 0; i < 3; ++i)
        give(Sword);
    fire(merge);
    fire(gift);
    // Neither piece has landed, so the hand is empty, yet the save already holds both: the merged
    // sword and the gift.
    EXPECT_TRUE(heroData->cardDataList.empty());
    EXPECT_EQ(savedPieces(), 2);

    run->exitBattle(false);
    // Leaving the fight hands the pieces over at once. The wait below then shows that a late
    // landing does not add them a second time.
    EXPECT_EQ(heroData->cardDataList.size(), 2);
    wait(3);
    EXPECT_EQ(savedPieces(), 2);
}

TEST_P(RelicTimingTest, TheMergeRelicLeavesDealtPiecesAlone) {
    const RelicData* relic = giveRelic("Merge", 1, "PrepareCardAct");
    startFight();
    // The gaps keep the swords from merging on their own, so any merge would be the relic's doing.
    for (int x : {-2, 0, 2})
        place(Sword, x, 0);
    playPieces();
    EXPECT_THAT(ownedLevels(), testing::ElementsAre(1, 1, 1));
    EXPECT_EQ(relic->useCount, 0);
}

TEST_P(RelicTimingTest, AFinishingBlowTakesOneLifeHoweverOftenItIsCalledFor) {
    const RelicData* first = giveRelic("KillEnemyByBelowHp", 20, "Move");
    const RelicData* second = giveRelic("KillEnemyByBelowHp", 20, "Move");
    startFight({.health = 100});
    enemy()->activeData->setLife(4);
    // 19 of 100 health is just under the limit of 20 per cent.
    enemy()->activeData->setCurrentHp(19);
    // Three calls for one death: the same relic twice, then another one while the first blow is
    // still pending. Only one of the 4 lives may go.
    for (const RelicData* relic : {first, first, second})
        fire(relic);
    waitUntil([this] { return !fight->isBusy(); });
    EXPECT_EQ(enemy()->activeData->life(), 3);
    EXPECT_EQ(first->useCount, 1);
}

TEST_P(RelicTimingTest, DealingInAnswerToADealDoublesNoPieceAndNoCell) {
    // Dealing a piece changes the number of units, so this relic answers its own deals while the
    // ordinary deal is still running.
    giveRelic("DealCard", 1, "UnitCountChange");
    startFight();
    run->chapterData->unMergeRound = 99;
    for (int i = 0; i < 20; ++i)
        give(i < 3 ? Sword : definePiece("{}"));
    playUntil(Status::AfterDealCard);
    std::set<const CardData*> dealt;
    for (const LatticeObject* each : fight->getAllLattices(true)) {
        EXPECT_LE(countOf(each->cardUnitList), 1);
        for (const CardUnit* piece : each->cardUnitList)
            EXPECT_TRUE(dealt.insert(piece->cardData).second);
    }
    EXPECT_EQ(countOf(dealt), 20);
}

TEST_F(RelicTest, ASpentRelicDoesNotActAgainBeforeItIsTakenAway) {
    const auto relic = giveOneUseRelic("MaxHurtValue", 1, "PrepareHurt");
    startFight();
    hitHero(10);
    hitHero(10);
    // The first hit is cut to 1 and uses the relic up. The second arrives in full, even if the
    // relic is still in the list.
    EXPECT_EQ(heroData->currentHp(), 100 - 1 - 10);
    EXPECT_EQ(relic->useCount, 1);
}

TEST_F(RelicTest, AMarkingRelicDoesNothingWhenThereAreNoMarks) {
    const RelicData* relic = giveRelic("AddTempAffixes", 1, "PrepareCardAct");
    // Emptied before the fight, so the relic finds no mark to give and counts no use.
    CardAffixesConfigRoot::loaded()->configList.clear();
    startFight();
    place(Sword, 0, 0);
    playPieces();
    EXPECT_EQ(relic->useCount, 0);
}

TEST_F(RelicTest, TheRoundWaitsForAFlyingIcon) {
    giveCounter("Move");
    startFight();
    // Shared with the callback, so the flag outlives this scope if the icon lands late.
    const auto landed = std::make_shared<bool>();
    hero()->relicObjects[0]->playEftViewAni({}, 0, unowned([landed] { *landed = true; }));
    EXPECT_TRUE(fight->isBusy());
    // The callback must have run by the time the fight stops being busy, or the round could go on
    // before the effect is in place.
    waitUntil([this] { return !fight->isBusy(); });
    EXPECT_TRUE(*landed);
}
