#pragma once

#include "engine/pointer/PointerData.h"

// The event system keeps one selected node: the nearest with a select handler above what was last pressed. These
// events go to that node alone.

class ISelectHandler {
public:
    virtual ~ISelectHandler() = default;
    virtual void OnSelect(PointerData& data) = 0;
};

/// Every frame while the node is selected.
class IUpdateSelectedHandler {
public:
    virtual ~IUpdateSelectedHandler() = default;
    virtual void OnUpdateSelected(PointerData& data) = 0;
};

class IDeselectHandler {
public:
    virtual ~IDeselectHandler() = default;
    virtual void OnDeselect(PointerData& data) = 0;
};

/// A push of the stick, the cross or an arrow key. `delta` is its direction.
class IMoveHandler {
public:
    virtual ~IMoveHandler() = default;
    virtual void OnMove(PointerData& data) = 0;
};
