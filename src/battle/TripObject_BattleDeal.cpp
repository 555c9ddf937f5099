#include "battle/TripObject_Battle.h"

#include "battle/LatticeObject.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/widgets/CardNode.h"
#include "units/AbilityUnit.h"

namespace {

constexpr int TripletSize = 3;
/// A deal takes about this long, but two pieces never drop closer than the gap.
constexpr float DealTime = 2.0f / 3;
constexpr float ShortestDealGap = 1.0f / 30;

/// The pieces of one type and level in the hand.
struct CardLevelParameter {
    int level;
    const CardConfig* config;
    Refs<CardData> cardDatas;
};

/// After so many rounds without a merge the deal lends a hand; the fuller the board, the sooner.
int roundsUntilPity(int pieces, int usableCells) {
    return std::min((usableCells - pieces - 5) / 5 + 3, 5);
}

/// A random free cell and two free neighbours of it; fewer when it has none.
Refs<LatticeObject> pickTouchingCells(const Refs<LatticeObject>& freeCells) {
    if (freeCells.empty())
        return {};
    Refs<LatticeObject> cells{ListConvert::getRandomOne(freeCells)};
    for (LatticeObject* next : cells.front()->roundLattices())
        if (countOf(cells) < TripletSize && next->canDealUnit())
            cells.push_back(next);
    return cells;
}

/// Three or more equal pieces of the lowest level that has so many; none when no level has.
Refs<CardData> pickEqualPieces(const Refs<CardData>& hand) {
    std::vector<CardLevelParameter> groups;
    for (CardData* card : hand) {
        if (card->isMaxLevel())
            continue;
        auto group = std::ranges::find_if(
            groups, [card](const auto& each) { return each.level == card->level() && each.config == card->config; });
        if (group == groups.end())
            group = groups.insert(group, {card->level(), card->config, {}});
        group->cardDatas.push_back(card);
    }
    std::erase_if(groups, [](const auto& group) { return countOf(group.cardDatas) < TripletSize; });
    if (groups.empty())
        return {};
    const int lowest = std::ranges::min_element(groups, {}, &CardLevelParameter::level)->level;
    std::erase_if(groups, [lowest](const auto& group) { return group.level != lowest; });
    return ListConvert::getRandomOne(groups).cardDatas;
}

} // namespace

void TripObject_Battle::runDealCard() {
    const int pieces = countOf(getAllCards());
    const float gap = std::max(DealTime / static_cast<float>(std::max(pieces, 1)), ShortestDealGap);
    float wait = 0;
    if (chapterData()->unMergeRound >= roundsUntilPity(pieces, canUseLatticeCount()) && dealCardByForceMerge(gap))
        wait = TripletSize * gap;

    // A relic may answer a deal with one of its own, so a cell or a piece chosen earlier may be taken by now.
    for (auto freeCells = getEmptyLattice(); !freeCells.empty() && !cardDataList().empty(); wait += gap)
        if (const auto cell = ListConvert::getRandomOneByRemove(freeCells); cell->canDealUnit())
            hero->tryDealCard(cell, dealCardType(), nullptr, wait);
    advanceIfIdle(TripBattleStatus::AfterDealCard);
}

bool TripObject_Battle::dealCardByForceMerge(float waitGap) {
    Refs<LatticeObject> cells = pickTouchingCells(getEmptyLattice());
    if (countOf(cells) < TripletSize)
        return false;
    Refs<CardData> cards = pickEqualPieces(cardDataList());
    for (int i = 0; i < TripletSize && !cards.empty(); ++i) {
        const Ref<CardData> card = ListConvert::getRandomOneByRemove(cards);
        const Ref<LatticeObject> cell = ListConvert::getRandomOneByRemove(cells);
        if (cell->canDealUnit() && contains(cardDataList(), card))
            hero->tryDealCard(cell, dealCardType(), card, static_cast<float>(i) * waitGap);
    }
    return true;
}

void TripObject_Battle::leaveDealCard() {
    for (CardNode* tile : std::exchange(cardNodeList, {})) {
        tile->stopByData();
        NodeAction::stopAllActions(tile->node);
        tile->removeCanvas();
        mainNode()->pushCardNode(tile);
    }
}
