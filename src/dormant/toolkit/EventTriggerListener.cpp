/*
 * Keeps one handler with its arguments for each touch event type on a node. SetEventHandle fills a
 * slot, CallEventHandle passes the listener node, the pointer data and the arguments to the
 * handler, and the remove methods release slots.
 */
#include "dormant/toolkit/EventTriggerListener.h"

#include "dormant/toolkit/RoutineController.h"

void TouchHandle::SetHandle(OnTouchEventHandle handler, List arguments) {
    eventHandle = std::move(handler);
    handleParams = std::move(arguments);
}

void TouchHandle::CallEventHandle(Node* listener, PointerData& data) const {
    // The handler may set another in its place, so it gets arguments of its own.
    eventHandle(listener, data, List(handleParams));
}

// Repeated calls for one node reach the same listener, so handlers set earlier remain.
EventTriggerListener* EventTriggerListener::Get(Node* node) {
    return MethodExtension::GetOrAddComponent<EventTriggerListener>(node);
}

void EventTriggerListener::SetEventHandle(EnumTouchEventType type, OnTouchEventHandle handler, List arguments) {
    if (TouchHandle* handle = handleOf(type))
        handle->SetHandle(std::move(handler), std::move(arguments));
}

TouchHandle* EventTriggerListener::handleOf(EnumTouchEventType type) {
    const auto index = static_cast<std::size_t>(type);
    // A type outside the slots gives null, and SetEventHandle then ignores the request.
    return index < handles.size() ? &handles.at(index) : nullptr;
}

void EventTriggerListener::RemoveHandle(TouchHandle* handle) {
    // Null is accepted, so a result of handleOf can be passed on unchecked.
    if (handle)
        handle->DestoryHandle();
}

void EventTriggerListener::RemoveAllHandle() {
    for (TouchHandle& handle : handles)
        handle.DestoryHandle();
}
