/*
 * Keeps a value from 0 to 1 and shows it through the handle's anchors and the fill. Pointer input
 * goes through setValue, which raises the event.
 */
#include "engine/widgets/Slider.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"

void Slider::describe(Fields& fields) {
    Selectable::describe(fields);
    fields("handle", handle);
    fields.optional("fill", fill);
    fields.optional("vertical", vertical);
    fields.optional("value", current);
}

void Slider::awake() {
    Selectable::awake();
    setValueWithoutNotify(current);
}

void Slider::setValue(float value) {
    const float before = current;
    setValueWithoutNotify(value);
    // Compared after clamping, so pushing past an end that is already reached raises nothing.
    if (current != before)
        onValueChanged(current);
}

void Slider::setValueWithoutNotify(float value) {
    current = std::clamp(value, 0.0f, 1.0f);
    if (fill)
        fill->fillAmount = current;
    const Vec2 anchor = vertical ? Vec2(0.5f, current) : Vec2(current, 0.5f);
    handle->setAnchors(anchor, anchor);
}

void Slider::OnPointerDown(PointerData& data) {
    Selectable::OnPointerDown(data);
    // A press counts as a drag, so the handle jumps to the pointer at once.
    OnDrag(data);
}

void Slider::OnDrag(PointerData& data) {
    const Node* track = handle->parent();
    const int axis = vertical ? 1 : 0;
    const float length = track->size()[axis];
    if (!isInteractable() || length <= 0)
        return;
    const Vec2 point = track->toLocal(Vec2(Camera::main()->screenToWorld(data.position)));
    // On a track from -100 to 100, a point at 50 gives 150 / 200 = 0.75.
    setValue((point - track->rect().min())[axis] / length);
}
