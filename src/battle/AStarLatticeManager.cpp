/*
 * Searches the board by walking from cell to cell through the neighbours that each cell reports.
 * `findPath` keeps a list of cells still to visit and one of cells done with, and notes in each
 * opened cell which one it was reached from. Once the finish is taken, the path is read off these
 * links backwards. The lists and links outlive the call, which is what lets a later search carry
 * on.
 */
#include "battle/AStarLatticeManager.h"

#include "engine/core/Lists.h"

namespace {

void collectCellsWithin(const IAStarLattice* source, AStarLatticeManager::Cells& cells, int range) {
    if (range <= 0)
        return;
    const auto found =
        filtered(source->roundLatticeList(), [&](IAStarLattice* cell) { return !contains(cells, cell); });
    // Listed before the walk goes deeper, so that no deeper call lists one of them again.
    appendAll(cells, found);
    for (const IAStarLattice* cell : found)
        collectCellsWithin(cell, cells, range - 1);
}

} // namespace

void AStarLatticeManager::addLatticeByType(IAStarLattice* lattice) {
    if (!contains(_latticeList, lattice))
        _latticeList.push_back(lattice);
}

void AStarLatticeManager::removeLatticeByType(IAStarLattice* lattice) {
    removeFirst(_latticeList, lattice);
}

AStarLatticeManager::Cells AStarLatticeManager::findPath(IAStarLattice* originLattice, IAStarLattice* finishLattice,
                                                         bool clear) {
    if (clear) {
        _openList.clear();
        _closeList = {originLattice};
        // The missing parent marks the origin as the end of the walk back.
        originLattice->parentLattice = nullptr;
        finishLattice->parentLattice = nullptr;
    }
    IAStarLattice* current = originLattice;
    do {
        openNeighbours(current);
        // Every cell that can be reached has been visited without meeting the finish.
        if (_openList.empty())
            return {};
        // Of equally cheap cells the one found first is taken, which makes the search breadth first.
        const auto cheapest = std::ranges::min_element(
            _openList, {}, [&](const IAStarLattice* cell) { return cell->getCost(current, finishLattice); });
        current = *cheapest;
        _openList.erase(cheapest);
        _closeList.push_back(current);
    } while (current != finishLattice);

    // The walk runs from the finish and leaves out the origin, which has no parent. For cells A,
    // B, C in a row it gathers C, B, which is then turned into B, C.
    Cells path;
    for (; current->parentLattice; current = current->parentLattice)
        path.push_back(current);
    std::ranges::reverse(path);
    return path;
}

void AStarLatticeManager::openNeighbours(IAStarLattice* lattice) {
    for (IAStarLattice* next : lattice->roundLatticeList()) {
        // A cell gets its parent once, when it is first opened. A later, longer way to it must not
        // replace that link.
        if (next->state != LatticeAStarState::None || contains(_openList, next) || contains(_closeList, next))
            continue;
        next->parentLattice = lattice;
        _openList.push_back(next);
    }
}

AStarLatticeManager::Cells AStarLatticeManager::getRoundLocationObjectListByRange(IAStarLattice* source,
                                                                                  int range) const {
    Cells cells{source};
    collectCellsWithin(source, cells, range);
    return cells;
}
