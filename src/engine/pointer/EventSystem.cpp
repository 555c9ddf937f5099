#include "engine/pointer/EventSystem.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Stage.h"
#include "engine/platform/Devices.h"
#include "engine/pointer/SelectionHandlers.h"

#include <algorithm>

namespace {

/// How far, in canvas units, a pressed pointer may wander before it drags. A finger is less steady than a mouse.
constexpr float MouseDragThreshold = 20;
constexpr float TouchDragThreshold = 36;

EventSystem* currentEventSystem = nullptr;

bool stopsRay(const Stage::Entry& entry, Vec2 screenPoint) {
    return Stage::isRaycastTarget(entry) && Stage::hits(entry, screenPoint);
}

template <class Handler>
Handler* runningHandler(Component* component) {
    return component->isActiveAndEnabled() ? dynamic_cast<Handler*>(component) : nullptr;
}

/// The nearest node from `node` upwards with a handler of the kind that `accepts`.
template <class Handler, class Accepts>
Node* nearestHandler(Node* node, Accepts accepts) {
    for (; node; node = node->parent())
        for (Component* component : node->components())
            if (const Handler* handler = runningHandler<Handler>(component); handler && accepts(*handler))
                return node;
    return nullptr;
}

template <class Handler>
Node* nearestHandler(Node* node) {
    return nearestHandler<Handler>(node, [](const Handler&) { return true; });
}

template <class Handler>
void deliver(const Node* node, void (Handler::*method)(PointerData&), PointerData& data) {
    if (!isAlive(node))
        return;
    for (Component* component : snapshot(node->components()))
        if (Handler* handler = runningHandler<Handler>(component))
            (handler->*method)(data);
}

/// For the events that end a hover, a press or a drag: a node that was hidden meanwhile must hear them too.
template <class Handler>
void deliverEnd(const Node* node, void (Handler::*method)(PointerData&), PointerData& data) {
    if (!isAlive(node))
        return;
    for (Component* component : snapshot(node->components()))
        if (auto* handler = dynamic_cast<Handler*>(component); handler && component->enabled())
            (handler->*method)(data);
}

} // namespace

EventSystem* EventSystem::current() {
    return currentEventSystem;
}

void EventSystem::onEnable() {
    currentEventSystem = this;
}

void EventSystem::onDisable() {
    if (currentEventSystem == this)
        currentEventSystem = nullptr;
}

std::vector<RaycastHit> EventSystem::raycastAll(Vec2 screenPoint) {
    std::vector<RaycastHit> hits;
    for (const Stage::Entry& entry : Stage::collect())
        if (stopsRay(entry, screenPoint))
            hits.push_back({entry.graphic->node, entry.graphic});
    std::ranges::reverse(hits);
    return hits;
}

Node* EventSystem::raycast(Vec2 screenPoint) {
    const std::vector<Stage::Entry> stage = Stage::collect();
    for (auto entry = stage.rbegin(); entry != stage.rend(); ++entry)
        if (stopsRay(*entry, screenPoint))
            return entry->graphic->node;
    return nullptr;
}

Node* EventSystem::clickTargetAt(Vec2 screenPoint) {
    return nearestHandler<IPointerClickHandler>(raycast(screenPoint));
}

void EventSystem::process() {
    for (const PointerStep& step : snapshot(Devices::pointerSteps()))
        apply(step);
    // Things also move under a pointer that stands still.
    moveTo(Devices::pointerPosition(), Devices::pointerHovers());

    data.scrollDelta = Devices::mouse().wheel;
    if (data.scrollDelta != Vec2(0))
        deliver(nearestHandler<IScrollHandler>(data.hit), &IScrollHandler::OnScroll, data);
    deliver(selected(), &IUpdateSelectedHandler::OnUpdateSelected, data);
}

void EventSystem::setSelected(Node* target) {
    Node* before = std::exchange(selection, target);
    if (before == target)
        return;
    deliver(before, &IDeselectHandler::OnDeselect, data);
    // That handler may have selected something else.
    if (selected() == target)
        deliver(target, &ISelectHandler::OnSelect, data);
}

void EventSystem::sendMove(Vec2 direction) {
    PointerData push = data;
    push.delta = direction;
    deliver(selected(), &IMoveHandler::OnMove, push);
}

void EventSystem::apply(const PointerStep& step) {
    data.touch = step.touch;
    moveTo(step.position, /*hovers=*/true);
    if (step.kind == PointerStep::Kind::Move)
        return;
    release(step.kind == PointerStep::Kind::Release);
    if (step.kind == PointerStep::Kind::Press)
        press();
}

void EventSystem::moveTo(Vec2 position, bool hovers) {
    data.delta = position - data.position;
    data.position = position;
    hover(hovers ? raycast(position) : nullptr);
    if ((pressedHit || data.dragging) && data.delta != Vec2(0))
        drag();
}

void EventSystem::hover(Node* target) {
    data.hit = target;
    std::vector<Handle<Node>> now;
    for (Node* node = target; node; node = node->parent())
        now.emplace_back(node);
    const auto before = std::exchange(hovered, now);
    const auto holds = [](const std::vector<Handle<Node>>& nodes, const Node* node) {
        return std::ranges::find(nodes, node, &Handle<Node>::get) != nodes.end();
    };
    for (const Node* node : before)
        if (!holds(now, node))
            deliverEnd(node, &IPointerExitHandler::OnPointerExit, data);
    for (const Node* node : now)
        if (!holds(before, node))
            deliver(node, &IPointerEnterHandler::OnPointerEnter, data);
}

void EventSystem::press() {
    data.pressPosition = data.position;
    pressedHit = data.hit;
    clickCandidate = nearestHandler<IPointerClickHandler>(data.hit);
    pressed = nearestHandler<IPointerDownHandler>(data.hit);
    if (!pressed)
        pressed = clickCandidate;
    setSelected(nearestHandler<ISelectHandler>(data.hit));
    deliver(pressed.get(), &IPointerDownHandler::OnPointerDown, data);
}

void EventSystem::drag() {
    if (!data.dragging) {
        const float threshold = data.touch ? TouchDragThreshold : MouseDragThreshold;
        if (glm::distance(data.position, data.pressPosition) < threshold * Camera::main()->pixelsPerUnit())
            return;
        dragged = nearestHandler<IDragHandler>(pressedHit, [&](const IDragHandler& h) { return h.wantsDrag(data); });
        if (!dragged)
            return;
        data.dragging = true;
        clickCandidate = nullptr;
        if (dragged.get() != pressed.get())
            deliverEnd(std::exchange(pressed, nullptr).get(), &IPointerUpHandler::OnPointerUp, data);
        deliver(dragged.get(), &IBeginDragHandler::OnBeginDrag, data);
    }
    deliver(dragged.get(), &IDragHandler::OnDrag, data);
}

void EventSystem::release(bool meant) {
    pressedHit = nullptr;
    deliverEnd(std::exchange(pressed, nullptr).get(), &IPointerUpHandler::OnPointerUp, data);
    const Node* candidate = std::exchange(clickCandidate, nullptr);
    if (meant && candidate == nearestHandler<IPointerClickHandler>(data.hit))
        deliver(candidate, &IPointerClickHandler::OnPointerClick, data);
    if (meant && data.dragging)
        deliver(nearestHandler<IDropHandler>(data.hit), &IDropHandler::OnDrop, data);
    deliverEnd(std::exchange(dragged, nullptr).get(), &IEndDragHandler::OnEndDrag, data);
    data.dragging = false;
}
