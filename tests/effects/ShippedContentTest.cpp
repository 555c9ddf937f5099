#include "pieces/CardConfigRoot.h"
#include "relics/RelicConfigRoot.h"
#include "root/EducationData.h"
#include "support/FightTest.h"

#include <tuple>

namespace {

/// So many fights share out the shipped pieces that each lot fits on the board.
constexpr int ContentLots = 8;

class ShippedLotTest : public FightTest, public testing::WithParamInterface<int> {};

TEST_P(ShippedLotTest, EveryPieceAndRelicPlaysWithoutErrorOrStall) {
    // Neighbouring ids belong to one build, and so give each other something to do.
    const auto lotOf = [](const auto& all) {
        const int count = countOf(all);
        return std::vector(all.begin() + count * GetParam() / ContentLots,
                           all.begin() + count * (GetParam() + 1) / ContentLots);
    };
    for (const CardConfig* piece : lotOf(CardConfigRoot::loaded()->configList))
        give(piece->id, 2);
    for (RelicConfig* relic : lotOf(EducationData::Instance()->relicConfigRoot()->configList))
        heroData->addRelicData(relic->getRelicData());
    heroData->setLife(1000);
    run->setSkipAnimation(true);

    startFight({.health = 1e9, .attack = 20, .count = 2, .acts = AttacksEveryRound});
    ASSERT_NO_THROW(playRounds(5));
    EXPECT_GT(damageDealt(), 0);
}

INSTANTIATE_TEST_SUITE_P(Lots, ShippedLotTest, testing::Range(0, ContentLots));

} // namespace
