/*
 * Keeps the pointer and usable flags and turns them into looks. Every change goes through
 * showState, which sets halo and tint at once and leaves the scale to settleBody, a routine that
 * moves it a step at a time.
 */
#include "engine/widgets/Selectable.h"

#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Time.h"

namespace {

constexpr Color OutOfUseTint{0.6f, 0.6f, 0.6f, 1};
/// How much the body's scale changes in a second.
constexpr float SwellSpeed = 1.4f;

} // namespace

void Selectable::describe(Fields& fields) {
    fields.optional("interactable", usable);
    // These must be asked for, or a large control would take the parts of a small one inside it.
    fields.named("body", body);
    fields.named("halo", halo);
    fields.named("face", face);
    fields.optional("hoverScale", hoverScale);
    fields.optional("pressScale", pressScale);
}

void Selectable::awake() {
    showState();
}

void Selectable::onDisable() {
    hovered = pressed = false;
    showState();
}

void Selectable::setInteractable(bool value) {
    usable = value;
    showState();
}

bool Selectable::isInteractable() const {
    return usable && CanvasGroup::allowsInteraction(node);
}

void Selectable::OnPointerEnter(PointerData&) {
    hovered = true;
    showState();
}

void Selectable::OnPointerExit(PointerData&) {
    hovered = false;
    showState();
}

void Selectable::OnPointerDown(PointerData&) {
    pressed = true;
    showState();
}

void Selectable::OnPointerUp(PointerData&) {
    pressed = false;
    showState();
}

void Selectable::showState() {
    if (halo)
        halo->setActive(hovered && usable);
    if (face)
        face->tint = usable ? Color{} : OutOfUseTint;
    // A body at rest at scale 1 needs no routine. The exchange comes last, so `settling` is set
    // only when one really starts, and a second is not started beside it.
    if (body && (hovered || pressed || shownScale != 1) && !std::exchange(settling, true))
        startRoutine([this] { return settleBody(); });
}

bool Selectable::settleBody() {
    const float wanted = !isInteractable() ? 1 : pressed ? pressScale : hovered ? hoverScale : 1;
    const float step = SwellSpeed * Time::unscaledDeltaTime();
    // Clamping the target around the current scale limits the step and still lands on the target
    // exactly, which the comparison below relies on. With a step of 0.0224, 1 goes to 1.0224 and
    // then to 1.04.
    shownScale = std::clamp(wanted, shownScale - step, shownScale + step);
    body->setLocalScale(shownScale);
    settling = shownScale != wanted;
    return settling;
}
