/*
 * Runs one tile of a betting grid: it binds a piece to its card view, swaps that piece partway
 * through a flip clip, and compares it with the tiles beside it. refreshRound has to run before
 * checkNeedReward or playShakeAniByGroup, because both read the roundList it builds. A swap waits
 * as a delayed action on the node, so stop drops it while finishChange forces it through.
 */
#include "screens/maps/TripBetCellNode.h"

#include "engine/animation/Animation.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "screens/widgets/CardNode.h"

namespace {

constexpr const char* BetChangeClip = "BetCellChangeAni";
constexpr float SecondsUntilEdgeOn = 1.0f / 12;

} // namespace

void TripBetCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cardNode", cardNode);
    fields("ani", ani);
    fields("posX", posX);
    fields("posY", posY);
}

void TripBetCellNode::stop() {
    setCardData(nullptr);
    NodeAction::stopAllActions(node);
}

// The old piece is unbound before the new one is bound, and null leaves the cell empty.
void TripBetCellNode::setCardData(CardData* piece) {
    if (cardData)
        cardNode->stopByData();
    cardData = piece;
    if (piece)
        cardNode->startByData(piece, {.showPreviewDataByClick = true});
}

// A cell at (1, 1) looks for (0, 1), (2, 1), (1, 0) and (1, 2). A place with no cell leaves its
// handle null and adds nothing to roundList.
void TripBetCellNode::refreshRound(const Refs<TripBetCellNode>& cellNodes) {
    roundList.clear();
    const auto link = [&](int x, int y) -> TripBetCellNode* {
        TripBetCellNode* found =
            firstWhere(cellNodes, [x, y](const auto& cell) { return cell->posX == x && cell->posY == y; });
        if (found)
            roundList.emplace_back(found);
        return found;
    };
    leftNode = link(posX - 1, posY);
    rightNode = link(posX + 1, posY);
    upNode = link(posX, posY - 1);
    downNode = link(posX, posY + 1);
}

// A cell with one neighbour cannot win, and a single differing neighbour is enough to lose.
bool TripBetCellNode::checkNeedReward() const {
    return roundList.size() >= 2 &&
           std::ranges::all_of(roundList, [this](const auto& other) { return other->cardData == cardData; });
}

float TripBetCellNode::playChangeAni(CardData* piece) {
    // The lambda holds its own reference to the piece until the swap, about 0.08 seconds later.
    const auto turnUp = [this, next = Ref<CardData>(piece)] { setCardData(next); };
    NodeAction::runDelay(node, SecondsUntilEdgeOn, whileAlive(this, turnUp));
    ani->play(BetChangeClip);
    return ani->findClip(BetChangeClip)->length;
}

void TripBetCellNode::finishChange() {
    NodeAction::stopAllActions(node, /*complete=*/true);
}

void TripBetCellNode::playShakeAniByGroup() {
    cardNode->playShakeAni();
    for (const TripBetCellNode* other : roundList)
        if (other->cardData == cardData)
            other->cardNode->playShakeAni();
}
