#pragma once

#include "data/CacheManager.h"

#include <utility>

/// The cells of lists, grids and maps, borrowed from the view pools. Unless its owner names one, a cell's pool goes
/// by the template it is made from.
namespace CellPool {

template <class Cell>
Cell* lend(const std::string& pool, Template* source, Node* parent) {
    return CacheManager::popCompent<Cell>(pool, source, parent);
}

template <class Cell>
Cell* lend(Template* source, Node* parent) {
    return lend<Cell>(source->path(), source, parent);
}

inline void giveBack(const std::string& pool, Component* cell) {
    CacheManager::pushCompent(pool, cell);
}

inline void giveBack(const Template* source, Component* cell) {
    giveBack(source->path(), cell);
}

/// Empties the list, stopping each cell and giving it back. `pool` is a template or a pool's name.
template <class Pool, class Cell>
void stopAll(const Pool& pool, Refs<Cell>& cells) {
    for (Cell* cell : std::exchange(cells, {})) {
        cell->stop();
        giveBack(pool, cell);
    }
}

} // namespace CellPool
