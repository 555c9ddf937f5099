#pragma once

#include "foundation/Singleton.h"

#include <vector>

enum class LatticeAStarState { None = 0, Close = 1, Open = 2 };
enum class LatticeType { None = 0, UnReach = 1 };

/// A cell as the path search sees it.
class IAStarLattice {
public:
    virtual ~IAStarLattice() = default;

    /// Only cells in state None are searched.
    LatticeAStarState state = LatticeAStarState::None;
    /// The cell before this one on the path. Meaningful only during a search.
    IAStarLattice* parentLattice = nullptr;

    virtual int x() const = 0;
    virtual int y() const = 0;
    virtual LatticeType latticeType() const = 0;
    /// The neighbours to the left, right, above and below.
    virtual std::vector<IAStarLattice*> roundLatticeList() const = 0;
    virtual float getCost(const IAStarLattice* origin, const IAStarLattice* end) const = 0;
    virtual void startAStar() = 0;
    virtual void stopAStar() = 0;
};

/// Finds shortest paths over the board. Paths cross locked cells like any other.
class AStarLatticeManager : public Singleton<AStarLatticeManager> {
public:
    using Cells = std::vector<IAStarLattice*>;

    void addLatticeByType(IAStarLattice* lattice);
    void removeLatticeByType(IAStarLattice* lattice);

    /// The cells after the origin up to the finish; empty when there is no way. Without `clear` the
    /// last search is carried on.
    Cells findPath(IAStarLattice* originLattice, IAStarLattice* finishLattice, bool clear = true);
    /// The source, then the cells within so many steps of it.
    Cells getRoundLocationObjectListByRange(IAStarLattice* source, int range) const; // Dormant.

private:
    void openNeighbours(IAStarLattice* lattice);

    Cells _latticeList;
    Cells _openList;
    Cells _closeList;
};
