/*
 * Routes the pointer and selection events of a node to handlers that other code sets, one slot for
 * each kind of event. An event arrives through one of the interface overrides, which names its
 * kind and hands it to `raise`; from there it goes through `handleOf` to the `TouchHandle` in the
 * slot, and so to the handler. The slots are part of the component, so they exist before a handler
 * is set and outlast its removal.
 */
#pragma once

#include "engine/core/Callback.h"
#include "engine/io/Value.h"
#include "engine/pointer/PointerHandlers.h"
#include "engine/pointer/SelectionHandlers.h"
#include "engine/scene/Component.h"

#include <array>

namespace ZentuFrameWork {

using EventHandler = Callback<>;
/// Told the node that heard the event, the event, and the arguments it was set with.
using OnTouchEventHandle = Callback<Node*, PointerData&, const List&>;

// The values double as slot numbers, counting up from 0 without gaps, and the last one sizes
// `handles`. A new kind therefore belongs before `OnMove`, or the size of the array must be
// changed with it.
enum class EnumTouchEventType {
    OnClick,
    OnDoubleClick,
    OnDown,
    OnUp,
    OnEnter,
    OnExit,
    OnSelect,
    OnUpdateSelect,
    OnDeSelect,
    OnDrag,
    OnDragEnd,
    OnDrop,
    OnScroll,
    OnMove,
};

/// One handler with its fixed arguments.
class TouchHandle {
public:
    TouchHandle() = default;
    TouchHandle(OnTouchEventHandle handler, List arguments) { SetHandle(std::move(handler), std::move(arguments)); }

    OnTouchEventHandle eventHandle;

    /// Replaces the handler.
    void SetHandle(OnTouchEventHandle handler, List arguments);
    // Drops the handler only; the arguments stay stored beside it.
    void DestoryHandle() { eventHandle = nullptr; }
    void CallEventHandle(Node* listener, PointerData& data) const;

private:
    List handleParams;
};

/// Passes the pointer events of its node on to one handler for each kind.
class EventTriggerListener : public Component,
                             public IPointerClickHandler,
                             public IPointerDownHandler,
                             public IPointerUpHandler,
                             public IPointerEnterHandler,
                             public IPointerExitHandler,
                             public IDragHandler,
                             public IEndDragHandler,
                             public IScrollHandler,
                             public ISelectHandler,
                             public IUpdateSelectedHandler,
                             public IDeselectHandler,
                             public IDropHandler,
                             public IMoveHandler {
public:
    /// The node's listener, added when it has none.
    static EventTriggerListener* Get(Node* node);

    // Without `arguments` the handler is set with an empty list.
    void SetEventHandle(EnumTouchEventType type, OnTouchEventHandle handler, List arguments = {});
    /// Null for a number that is no kind of event.
    TouchHandle* handleOf(EnumTouchEventType type);
    static void RemoveHandle(TouchHandle* handle);
    void RemoveAllHandle();
    void OnDestory() { RemoveAllHandle(); }

    // The overrides differ only in the kind they raise. Some names are spelt differently on the
    // two sides: `OnEndDrag` raises `OnDragEnd`, and `OnUpdateSelected` raises `OnUpdateSelect`.
    void OnPointerClick(PointerData& data) override { raise(EnumTouchEventType::OnClick, data); }
    void OnPointerDown(PointerData& data) override { raise(EnumTouchEventType::OnDown, data); }
    void OnPointerUp(PointerData& data) override { raise(EnumTouchEventType::OnUp, data); }
    void OnPointerEnter(PointerData& data) override { raise(EnumTouchEventType::OnEnter, data); }
    void OnPointerExit(PointerData& data) override { raise(EnumTouchEventType::OnExit, data); }
    void OnDrag(PointerData& data) override { raise(EnumTouchEventType::OnDrag, data); }
    void OnEndDrag(PointerData& data) override { raise(EnumTouchEventType::OnDragEnd, data); }
    void OnScroll(PointerData& data) override { raise(EnumTouchEventType::OnScroll, data); }
    void OnSelect(PointerData& data) override { raise(EnumTouchEventType::OnSelect, data); }
    void OnUpdateSelected(PointerData& data) override { raise(EnumTouchEventType::OnUpdateSelect, data); }
    void OnDeselect(PointerData& data) override { raise(EnumTouchEventType::OnDeSelect, data); }
    void OnDrop(PointerData& data) override { raise(EnumTouchEventType::OnDrop, data); }
    void OnMove(PointerData& data) override { raise(EnumTouchEventType::OnMove, data); }

private:
    // The result of `handleOf` is used without a null check, which holds because the overrides
    // pass named kinds only. The handler is told the node that carries this component.
    void raise(EnumTouchEventType type, PointerData& data) { handleOf(type)->CallEventHandle(node, data); }

    // `OnMove` is 13, which makes 14 slots, numbered 0 to 13.
    std::array<TouchHandle, static_cast<std::size_t>(EnumTouchEventType::OnMove) + 1> handles;
};

} // namespace ZentuFrameWork

using ZentuFrameWork::EnumTouchEventType;
using ZentuFrameWork::EventTriggerListener;
using ZentuFrameWork::TouchHandle;
