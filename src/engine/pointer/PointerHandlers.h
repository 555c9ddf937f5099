#pragma once

#include "engine/pointer/PointerData.h"

// A component takes pointer events by deriving from these. An event goes to the nearest node, from the one that was
// hit upwards, with an enabled component of the kind, and there to all of them in order. Enter and exit go to every
// node on the way up.

class IPointerEnterHandler {
public:
    virtual ~IPointerEnterHandler() = default;
    virtual void OnPointerEnter(PointerData& data) = 0;
};

class IPointerExitHandler {
public:
    virtual ~IPointerExitHandler() = default;
    virtual void OnPointerExit(PointerData& data) = 0;
};

class IPointerDownHandler {
public:
    virtual ~IPointerDownHandler() = default;
    virtual void OnPointerDown(PointerData& data) = 0;
};

/// Goes to the node that was pressed, wherever the pointer is by then.
class IPointerUpHandler {
public:
    virtual ~IPointerUpHandler() = default;
    virtual void OnPointerUp(PointerData& data) = 0;
};

/// A press and a release on the same node, with no drag in between.
class IPointerClickHandler {
public:
    virtual ~IPointerClickHandler() = default;
    virtual void OnPointerClick(PointerData& data) = 0;
};

class IBeginDragHandler {
public:
    virtual ~IBeginDragHandler() = default;
    virtual void OnBeginDrag(PointerData& data) = 0;
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    virtual void OnDrag(PointerData& data) = 0;
    /// Asked when a drag starts. Answering no passes it upwards, so that a finger on a row can scroll its list.
    virtual bool wantsDrag(const PointerData&) const { return true; }
};

class IEndDragHandler {
public:
    virtual ~IEndDragHandler() = default;
    virtual void OnEndDrag(PointerData& data) = 0;
};

/// Goes to what is under the pointer when a drag is let go, before the drag ends.
class IDropHandler {
public:
    virtual ~IDropHandler() = default;
    virtual void OnDrop(PointerData& data) = 0;
};

class IScrollHandler {
public:
    virtual ~IScrollHandler() = default;
    virtual void OnScroll(PointerData& data) = 0;
};
