#pragma once

#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"

/// One square of a run's 7 x 7 board, open or still locked. Every fight builds its cells from these.
class LatticeData : public UnitSimpleData<NSConfigObject> {
public:
    enum class LatticeType { None, Mountain };

    /// Both run from -3 to 3.
    struct Position {
        int x = 0;
        int y = 0;
    };

    Position pos;
    LatticeType latticeType = LatticeType::None;
    Event<> onLatticeTypeChangeAction;

    void reloadDataByData(const Dictionary& parameters, NSConfigObject* emptyConfig) override;
    Dictionary toCache() override;

    int x() const { return pos.x; }
    int y() const { return pos.y; }
    bool isLocked() const { return latticeType != LatticeType::None; }

    void setPos(int x, int y) { pos = {x, y}; }
    void setLatticeType(LatticeType type);
};
