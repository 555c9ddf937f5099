/*
 * Builds the grid of cells from the chapter's squares, answers questions about the cells and the
 * pieces on them, and moves a piece along a found path. startLattice fills `lattices`; the update,
 * the stop and the queries walk that same list, and the queries return lists of their own that go
 * stale as the board changes. exchangeUnit lifts the pieces off their old cells first and then
 * hands them to slideTo, which sets the new cell and starts the movement.
 */
#include "battle/TripObject_Battle.h"

#include "battle/LatticeObject.h"
#include "board/CardUnit.h"
#include "foundation/NodeAction.h"
#include "runs/ChapterData.h"
#include "screens/battle/BattleUI.h"

namespace {

constexpr float MoveTime = 4.0f / 15;

// A half size counts the cells on either side of the middle one, so there is one gap fewer than
// there are cells. Half size 2, cell 100 and gap 10 give 5 * 100 + 4 * 10 = 540.
float boardSpan(int halfSize, float cell, float gap) {
    return cell * static_cast<float>(2 * halfSize + 1) + gap * static_cast<float>(2 * halfSize);
}

/// For a piece that has already been taken off its old cell.
void slideTo(CardUnit& piece, LatticeObject& cell) {
    cell.addCardUnit(&piece);
    piece.setLattice(&cell);
    NodeAction::moveTo(piece.viewObject(), cell.viewObject()->position(), MoveTime);
}

} // namespace

float TripObject_Battle::rangeWidth() const {
    return boardSpan(ChapterData::latticeGrid.x, latticeSize.x, latticeGap.x);
}

float TripObject_Battle::rangeHeight() const {
    return boardSpan(ChapterData::latticeGrid.y, latticeSize.y, latticeGap.y);
}

void TripObject_Battle::startLattice() {
    constexpr float BoardScale = ChapterData::latticeParentScale * 2160 / 3000;
    battleUI->latticeCenterTr->setLocalScale(BoardScale);
    battleUI->eftTr->setLocalScale(BoardScale);
    battleUI->latticeCenterTr->setSize({rangeWidth(), rangeHeight()});

    const ChapterData& run = *chapterData();
    for (LatticeData* square : run.latticeDataList) {
        const auto cell = create<LatticeObject>(this, square, run.latticeUrl(), run.latticeLockUrl());
        // The cell is listed before it starts and before listeners hear of it, so a handler can
        // already find it through getLattice. Squares further down the list are still absent then.
        lattices.push_back(cell);
        cell->start();
        onAddLatticeObjectAction(cell);
    }
}

void TripObject_Battle::updateLattice(float dt) {
    for (LatticeObject* cell : lattices)
        cell->update(dt);
}

void TripObject_Battle::stopLattice() {
    for (LatticeObject* cell : lattices) {
        cell->stop();
        onRemoveLatticeObjectAction(cell);
    }
}

LatticeObject* TripObject_Battle::getLattice(int x, int y) const {
    return firstWhere(lattices, [wanted = Vec2i(x, y)](LatticeObject* cell) { return cell->pos() == wanted; });
}

Refs<LatticeObject> TripObject_Battle::getAllLattices(bool containLock) const {
    return containLock ? lattices : filtered(lattices, [](LatticeObject* cell) { return cell->isUsable(); });
}

// The answer holds for this moment only; runDealCard asks canDealUnit again just before it uses a
// cell.
Refs<LatticeObject> TripObject_Battle::getEmptyLattice() const {
    return filtered(lattices, [](LatticeObject* cell) { return cell->canDealUnit(); });
}

Refs<CardUnit> TripObject_Battle::getAllCardUnits() const {
    Refs<CardUnit> living;
    for (const LatticeObject* cell : lattices)
        for (CardUnit* piece : cell->cardUnitList)
            if (!piece->isDeath())
                living.push_back(piece);
    return living;
}

// Unlike getAllCardUnits, this takes dead pieces still on a cell as well, and it starts with the
// pieces in the hand.
Refs<CardData> TripObject_Battle::getAllCards() const {
    Refs<CardData> cards = cardDataList();
    for (const LatticeObject* cell : lattices)
        for (const CardUnit* piece : cell->cardUnitList)
            cards.push_back(piece->cardData);
    return cards;
}

int TripObject_Battle::canUseLatticeCount() const {
    return countOf(getAllLattices(/*containLock=*/false));
}

void TripObject_Battle::exchangeUnit(LatticeObject* targetLattice, CardUnit* cardUnit, Callback<> callBack) {
    LatticeObject* origin = cardUnit->latticeObject;
    const auto path = AStarLatticeManager::Instance()->findPath(origin, targetLattice);
    // Without a path nothing moves: the callback runs at once and onCardMoveAction is not raised.
    if (path.empty()) {
        callBack();
        return;
    }

    struct StepBack {
        CardUnit* piece;
        LatticeObject* to;
    };
    std::vector<StepBack> steps;
    LatticeObject* previous = origin;
    // Each living piece on the path goes back one step. For a path P1, P2, T the pieces of P1 go
    // to the origin, those of P2 to P1 and those of T to P2, while the mover takes T.
    for (IAStarLattice* step : path) {
        auto* cell = static_cast<LatticeObject*>(step);
        // The filtered copy lets pieces leave the cell during the loop. They are set down only
        // after the walk, once the mover has left the origin.
        for (CardUnit* piece : filtered(cell->cardUnitList, [](CardUnit* each) { return !each->isDeath(); })) {
            cell->removeCardUnit(piece);
            steps.push_back({piece, previous});
        }
        previous = cell;
    }

    origin->removeCardUnit(cardUnit);
    slideTo(*cardUnit, *targetLattice);
    for (const StepBack& step : steps)
        slideTo(*step.piece, *step.to);
    afterTweenTime(MoveTime, whileAlive(this, [this, callBack, mover = Ref(cardUnit)] {
                       callBack();
                       if (!mover->isOver)
                           onCardMoveAction(mover);
                   }));
}
