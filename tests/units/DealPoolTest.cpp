/*
 * Checks which piece types enter the hero's deal pool when he gains a piece that names single
 * types or a whole group. The fixture writes fresh types into the configuration of the running
 * chapter, addNewCard does the work, and the tests count what arrived in cardDealPool.
 */
#include "support/FightTest.h"

#include "pieces/CardConfigRoot.h"
#include "runs/ChapterConfig.h"
#include "runs/ChapterData.h"

namespace {

class DealPoolTest : public FightTest {
protected:
    static constexpr int Group = 77;

    /// Adds a list of five new piece types to the group.
    Refs<CardConfig> addList() {
        Refs<CardConfig> types;
        for (int i = 0; i < 5; ++i)
            types.emplace_back(CardConfigRoot::loaded()->getConfig(definePiece("{}")));
        run->chapterConfig()->unlockCardConfigsByGroup[Group].push_back(types);
        return types;
    }

    void gain(const std::string& record) { heroData->addNewCard(Staging::piece(definePiece(record))); }
    void gainPieceOfGroup() { gain(fmt::format(R"({{"unlockGroup": {}}})", Group)); }

    int inPool(const Refs<CardConfig>& types) const {
        return countOf(
            filtered(heroData->cardDealPool, [&](CardData* piece) { return contains(types, piece->config); }));
    }
};

TEST_F(DealPoolTest, APieceBringsTheTypesItNamesOnceAndSkipsUnknownOnes) {
    const Refs<CardConfig> types = addList();
    const int before = countOf(heroData->cardDealPool);
    // One type is named twice and 123456 is the unknown id, so these four entries may add two
    // types.
    gain(fmt::format(R"({{"unlockCards": [{0}, 123456, {0}, {1}]}})", types[0]->id, types[1]->id));
    EXPECT_EQ(inPool(types), 2);
    EXPECT_EQ(countOf(heroData->cardDealPool), before + 2);
}

TEST_F(DealPoolTest, AGroupOfOneListBringsAllOfIt) {
    const Refs<CardConfig> types = addList();
    // This type is in the pool beforehand, so a final count of 5 also rules out a second copy of
    // it.
    heroData->addCardConfigToCardDealPool(types[0]);
    gainPieceOfGroup();
    EXPECT_EQ(inPool(types), 5);
}

TEST_F(DealPoolTest, OfFourListsTwoTypesEachStayOutHoweverOftenTheGroupIsMet) {
    const std::vector<Refs<CardConfig>> lists{addList(), addList(), addList(), addList()};
    gainPieceOfGroup();
    // The second gain must not draw afresh, which could bring in the two types that the first left
    // out.
    gainPieceOfGroup();
    for (const Refs<CardConfig>& types : lists)
        EXPECT_EQ(inPool(types), 3);
}

} // namespace
