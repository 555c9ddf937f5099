/*
 * Checks how a single piece works out its figures, takes in other pieces and marks, and survives
 * being saved, damaged or shown to another player. Every test builds its pieces from the three
 * small types in PieceTest, so the expected numbers can be worked out from that config. The first
 * tests change a piece directly and read the result. The later ones go through toCache and JSON,
 * or through a simple record, and compare what comes back. Where pieces are attached, the host
 * answers for the whole tree below it.
 */
#include "PieceTest.h"
#include "pieces/SimpleCardData.h"

using CardDataTest = PieceTest;

// The Giant is asked for at level 1 but unlocks at 3, so level() gives 3. Its health still follows
// the base level: the figures in these tests fit 30 plus 6 for each base level, hence 36 and not
// 48.
TEST_F(CardDataTest, TheLevelStaysBetweenTheTypesFloorAndTheCap) {
    EXPECT_EQ(piece(3)->level(), 3);
    EXPECT_EQ(piece(3)->maxHealth(), 36);

    // 5 + 3 makes 8, which the cap brings down to 6. The full sum is kept underneath, so lifting
    // the cap shows 8 without adding anything again.
    const auto sword = piece(1, 5);
    sword->addTempLevel(3);
    EXPECT_EQ(sword->level(), 6);
    EXPECT_FALSE(sword->canMerge());
    sword->setIgnoreMaxLevel(true);
    EXPECT_EQ(sword->level(), 8);
}

// Setting the level it already has must not heal: 36 - 10 stays 26. A real change to level 2 fills
// up to the new maximum of 42, damage included.
TEST_F(CardDataTest, OnlyANewLevelRefillsHealth) {
    const auto sword = piece(1);
    sword->reduceHealth(10);
    sword->setBaseLevel(1);
    EXPECT_EQ(sword->currentHealth, 26);
    sword->setBaseLevel(2);
    EXPECT_EQ(sword->currentHealth, 42);
}

// The permission belongs to the piece that is asked, so the answer depends on the direction. The
// Giant has canMergeWithOther and takes a Sword of the same level, while the Sword refuses the
// Giant. The last line shows that equal ids are not enough when the levels differ.
TEST_F(CardDataTest, AWildPieceAcceptsPartnersThatRefuseIt) {
    EXPECT_TRUE(piece(3, 3)->canMerge(piece(1, 3)));
    EXPECT_FALSE(piece(1, 3)->canMerge(piece(3, 3)));
    EXPECT_FALSE(piece(1, 3)->canMerge(piece(1, 2)));
}

// 5 * 0.5 is 2.5, which rounds to the even 2 and not to 3. The extra -10 would push the weight
// below zero, and 1 is the floor.
TEST_F(CardDataTest, TheDraftWeightRoundsHalfToEvenAndNeverReachesZero) {
    const auto sword = piece(1);
    sword->resetWeightRate(0.5f);
    EXPECT_EQ(sword->weight(), 2);
    sword->setExtraWeight(-10);
    EXPECT_EQ(sword->weight(), 1);
}

// The clock hangs two levels below the host, so each figure has to be gathered through the middle
// piece. The Clock type has no tag, which leaves two soldiers among three pieces.
TEST_F(CardDataTest, AttachedPiecesLendTheirTagsBonusesAndRounds) {
    const auto host = piece(1), middle = piece(1), clock = piece(2);
    clock->addAtkValue(6);
    clock->addAtkRate(0.5f);
    middle->addAttachCardData(clock);
    host->addAttachCardData(middle);

    EXPECT_EQ(host->countTag(TagType::soldier), 2);
    EXPECT_THAT(host->getCardIds(), testing::ElementsAre(1, 1, 2));
    // The Sword's 4 at level 1 plus the clock's 6 is 10, and the clock's rate of 0.5 raises that
    // to 15. Adding before multiplying matters: the other order would give 12.
    EXPECT_EQ(host->getAtkValueByData(), 15);
    // Five rounds are offered, but the clock's counter stops at its triggerRound of 3. The second
    // call finds nothing left to advance and says so by returning false.
    EXPECT_TRUE(host->addCurrentRound(5));
    EXPECT_EQ(clock->actionDataList[0]->currentRound, 3);
    EXPECT_FALSE(host->addCurrentRound(1));

    // The host passes the effect on to the piece named as its source, so it is found on the clock.
    // Clearing the round on the host must reach down there as well.
    host->addTempCardActionDataByCard(clock, clock->actionDataList[0]);
    EXPECT_EQ(clock->tempCardActionDataByCards.size(), 1u);
    host->clearDataByRound();
    EXPECT_TRUE(clock->tempCardActionDataByCards.empty());
}

// The single mark 8 goes in first and everything after it is a 7. Once the piece is full, one more
// mark leaves the count at 159, and a 7 at the front proves that the 8 was the one to go.
TEST_F(CardDataTest, AFullPieceDropsItsOldestMark) {
    const auto sword = piece(1);
    sword->addMarkAffixesData(mark(8));
    while (!sword->isMarkAffixesFull())
        sword->addMarkAffixesData(mark(7));
    sword->addMarkAffixesData(mark(7));
    EXPECT_EQ(sword->markCount(), 159);
    EXPECT_EQ(sword->markDataList.front()->id, 7);
}

// The mark has the values 1, 2 and 3 for its levels. It follows the level of its piece, temporary
// levels included, so 2 becomes 3 without the mark being touched.
TEST_F(CardDataTest, ATemporaryMarkShowsTheLevelItActsAt) {
    const auto sword = piece(1, 2);
    const auto blessing = mark(7);
    sword->addTempMarkAffixesData(blessing);
    EXPECT_EQ(blessing->selectDesc(), "Heals 2");
    sword->addTempLevel(1);
    EXPECT_EQ(blessing->selectDesc(), "Heals 3");
}

// Effects with a number are summed: 4 + 4 gives "Hits for 8" and 1 + 1 gives "Heals 2". "Moves"
// has no number to add up, so its repeats are counted as x2. The hit stays uncoloured although
// half of it was gained, because the piece has that effect by itself.
TEST_F(CardDataTest, TheDescriptionGroupsEqualEffectsAndColoursGainedOnes) {
    const auto sword = piece(1);
    sword->addTempCardActionDataByCard(sword, sword->actionDataList[0]);
    for (int affixId : {7, 8, 7, 8})
        sword->addMarkAffixesData(mark(affixId));
    EXPECT_EQ(sword->selectDesc(), "Hits for 8\n<color=#A64D64>Heals 2</color>\n<color=#A64D64>Moves(x2)</color>");
}

TEST_F(CardDataTest, ASavedPieceLoadsAsItWasWithoutWhatWasTemporary) {
    const auto clock = piece(2, 2);
    clock->addAttachCardData(piece(1, 3));
    clock->addMarkAffixesData(mark(7));
    clock->addAffixesData(affix(8));
    clock->addCurrentRound(1);
    // The largest int has to come back exactly, so the save may not lose digits on the way through
    // JSON.
    clock->addCurrentValue(INT_MAX);
    clock->addCriticalDamage(0.1f);
    clock->reduceHealth(5);
    clock->setIsLockByPackage(true);
    clock->addTempMarkAffixesData(mark(8));

    const std::string saved = Json::write(clock->toCache());
    // The -1 stands where a level would be given; the level comes from the save, as the equal
    // second save shows.
    const auto loaded = type(2)->getCardData(-1, json(saved));
    EXPECT_EQ(Json::write(loaded->toCache()), saved);
    EXPECT_EQ(loaded->currentValue(), INT_MAX);
    // The clock triggers after 3 rounds and has counted 1, so 2 remain. The mark keeps a counter
    // of its own, which is checked next.
    EXPECT_EQ(loaded->getOtherRemainRoundValueByData(), 2);
    EXPECT_EQ(loaded->markDataList[0]->actionDataList[0]->currentRound, 1);
    EXPECT_TRUE(loaded->tempMarkDataList.empty());

    // With nothing attached the key is left out altogether, not written as an empty list.
    clock->clearAttachData();
    EXPECT_FALSE(clock->toCache().contains("attachCardDataList"));
}

// Each bad value falls back by itself instead of spoiling the whole piece. The unreadable
// baseLevel counts as 0, which gives 30 health, while level() still keeps to its floor of 1. The
// action from the type stays. Of the four marks only id 8 is known to the config, and it is kept
// in spite of its bad level.
TEST_F(CardDataTest, ADamagedSaveStillGivesAPiece) {
    const auto sword = type(1)->getCardData(-1, json(R"({"baseLevel": "two", "atkRate": [], "actionDataList": [5],
        "markDataList": [{"id": 99}, {"id": "x"}, 3, {"id": 8, "level": {}}], "attachCardDataList": 1})"));
    EXPECT_EQ(sword->level(), 1);
    EXPECT_EQ(sword->currentHealth, 30);
    EXPECT_EQ(sword->actionDataList.size(), 1u);
    EXPECT_EQ(sword->markCount(), 1);
}

// Levels 8 and 7 are above the cap of 6 that a piece normally has. A record shows what was
// reached, so the cap may not be applied again when it is turned back into pieces, nor to their
// marks.
TEST_F(CardDataTest, ARunRecordShowsPiecesAndMarksAboveTheUsualCap) {
    const auto sword = piece(1, 8), attached = piece(2, 7);
    sword->addMarkAffixesData(mark(7));
    attached->addMarkAffixesData(mark(7));
    sword->addAttachCardData(attached);

    const auto shown = sword->convertToSimpleCardData()->convertToCardData();
    EXPECT_EQ(shown->markDataList[0]->level, 8);
    EXPECT_EQ(shown->attachCardDataList[0]->level(), 7);
    EXPECT_EQ(shown->attachCardDataList[0]->markDataList[0]->level, 7);
}

// Each new host takes in the whole earlier mixture, which would be 200 levels deep if simply
// nested. No piece may be lost on the way through the save or the record: 200 hosts and the first
// piece make 201.
TEST_F(CardDataTest, APieceMixedOverAndOverStillFitsInASaveAndARecord) {
    constexpr size_t Mixes = 200;
    auto mixed = type(1)->getCardData();
    for (size_t mix = 0; mix < Mixes; ++mix) {
        const auto host = type(1)->getCardData();
        host->addAttachCardData(mixed);
        mixed = host;
    }
    const auto loaded = type(1)->getCardData(-1, json(Json::write(mixed->toCache())));
    EXPECT_EQ(loaded->getAllCardData().size(), Mixes + 1);
    EXPECT_EQ(loaded->convertToSimpleCardData()->convertToCardData()->getAllCardData().size(), Mixes + 1);
}

// The record nests 101 pieces with absurd numbers, as a foreign record might. Pieces below
// MaxAttachDepth are dropped, and the one added in the check is the outermost piece.
TEST_F(CardDataTest, AnotherPlayersRecordIsBoundedInDepthAndSize) {
    Dictionary record = json(R"({"id": 1})");
    for (int depth = 0; depth < 100; ++depth)
        record = {
            {"id", 1}, {"baseLevel", 1e30}, {"extraAtkValue", 1e300}, {"attachCardDataList", List{Value(record)}}};

    const auto shown = SavedRecord::makeRecord<SimpleCardData>(record, type(1))->convertToCardData();
    EXPECT_EQ(shown->getAllCardData().size(), CardData::MaxAttachDepth + 1u);
    // A level of 1e30 must stop at the largest int instead of overflowing. An attack of 1e300 is
    // beyond the range of a float, so it has to be limited before it can turn into infinity.
    EXPECT_EQ(shown->maxHealth(), INT_MAX);
    EXPECT_EQ(shown->cost(), INT_MAX);
    EXPECT_TRUE(std::isfinite(shown->getAtkValueByData()));
}
