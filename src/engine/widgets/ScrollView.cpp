/*
 * Moves `content` inside its parent by wheel, drag, scrollbar or tween. Each of these ends in
 * scrollBy, which clamps the move and drops the axes that are turned off. Drags also feed
 * `velocity`, which glide turns into further movement once a frame, before the scrollbar is
 * brought up to date.
 */
#include "engine/widgets/ScrollView.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "engine/widgets/Slider.h"

#include <cmath>

namespace {

constexpr float UnitsPerWheelNotch = 220;
/// The share of its speed that gliding content keeps after a second.
constexpr float GlideRetention = 0.02f;
// Decay alone never reaches zero, so a glide slower than this stops. One that starts at 1000 units
// a second has 20 left after a second and ends soon after.
constexpr float SlowestGlide = 10;

} // namespace

void ScrollView::describe(Fields& fields) {
    fields.optional("content", content);
    fields.optional("horizontal", horizontal);
    fields.optional("vertical", vertical);
    fields.optional("clamped", clamped);
    fields.optional("inertia", inertia);
    fields.optional("scrollbar", scrollbar);
}

void ScrollView::awake() {
    if (scrollbar)
        scrollbar->onValueChanged.add(this, [this](float value) { setNormalizedPosition(Vec2(value)); });
}

void ScrollView::onDisable() {
    dragging = false;
    velocity = {};
}

// Measured in the parent's units, hence the content's scale. Negative along an axis where the
// content is smaller than the view.
Vec2 ScrollView::overflow() const {
    return content->size() * Vec2(content->localScale()) - content->parent()->size();
}

Vec2 ScrollView::scrolled() const {
    const Vec2 corner = Vec2(content->localPosition()) + content->rect().min() * Vec2(content->localScale());
    return content->parent()->rect().min() - corner;
}

Vec2 ScrollView::normalizedPosition() const {
    const Vec2 range = overflow();
    const Vec2 offset = scrolled();
    return {range.x > 0 ? offset.x / range.x : 0, range.y > 0 ? offset.y / range.y : 1};
}

// Moving the content one way lowers scrolled() by as much, so the distance is current minus
// wanted: scrolled 100 of 300, position 0.5 gives 100 - 150 = -50.
void ScrollView::setNormalizedPosition(Vec2 position) {
    velocity = {};
    scrollBy(scrolled() - position * overflow());
}

Tween* ScrollView::scrollTo(Vec2 position, float seconds) {
    return Tweens::to(
        this, [this] { return normalizedPosition(); }, [this](Vec2 value) { setNormalizedPosition(value); }, position,
        seconds);
}

void ScrollView::scrollBy(Vec2 distance) {
    if (clamped) {
        const Vec2 range = overflow();
        const Vec2 from = scrolled();
        const Vec2 to = from - distance;
        // The nesting differs because the range is negative when content fits: x then ends at 0,
        // the left edge, and y at range.y, which makes the tops meet.
        distance = from - Vec2(std::max(std::min(to.x, range.x), 0.0f), std::min(std::max(to.y, 0.0f), range.y));
    }
    content->setAnchoredPosition(content->anchoredPosition() + distance * axes());
}

Vec2 ScrollView::toViewSpace(Vec2 screenPoint) const {
    return content->parent()->toLocal(Vec2(Camera::main()->screenToWorld(screenPoint)));
}

void ScrollView::OnBeginDrag(PointerData&) {
    Tweens::kill(this);
    dragging = true;
    velocity = draggedThisFrame = {};
}

void ScrollView::OnDrag(PointerData& data) {
    if (!content)
        return;
    // Both points are converted so that their difference is in the view's units, whatever the
    // camera's scale.
    const Vec2 distance = toViewSpace(data.position) - toViewSpace(data.position - data.delta);
    draggedThisFrame += distance;
    scrollBy(distance);
}

void ScrollView::OnEndDrag(PointerData&) {
    dragging = false;
}

void ScrollView::OnScroll(PointerData& data) {
    if (!content)
        return;
    Tweens::kill(this);
    velocity = {};
    // Most wheels turn only one way, so that way also moves a view that goes sideways.
    const Vec2 notches(vertical ? -data.scrollDelta.x : data.scrollDelta.y - data.scrollDelta.x, -data.scrollDelta.y);
    scrollBy(notches * UnitsPerWheelNotch);
}

void ScrollView::onLateUpdate(float) {
    if (!content)
        return;
    glide(Time::unscaledDeltaTime());
    if (scrollbar) {
        const int axis = scrollbar->vertical ? 1 : 0;
        scrollbar->node->setActive(overflow()[axis] > 0);
        // Notifying would call setNormalizedPosition, whose reset of `velocity` would stop the
        // glide.
        scrollbar->setValueWithoutNotify(normalizedPosition()[axis]);
    }
}

// While dragging, speed is averaged with the last frame's, so holding still before letting go soon
// kills the glide.
void ScrollView::glide(float dt) {
    if (dragging && inertia && dt > 0)
        velocity = glm::mix(velocity, std::exchange(draggedThisFrame, {}) / dt, 0.5f);
    else
        velocity = glm::length(velocity) < SlowestGlide ? Vec2(0) : velocity * std::pow(GlideRetention, dt);
    // At rest this still brings back content that has shrunk out of view.
    scrollBy(dragging ? Vec2(0) : velocity * dt);
}
