/*
 * A click goes through setIsOn, which stores the state, shows or hides `check` and then raises the
 * event.
 */
#include "engine/widgets/Toggle.h"

#include "engine/scene/Fields.h"

void Toggle::describe(Fields& fields) {
    Selectable::describe(fields);
    fields("check", check);
    fields.optional("on", on);
}

void Toggle::awake() {
    Selectable::awake();
    setIsOnWithoutNotify(on);
}

void Toggle::setIsOn(bool value) {
    // Setting the current state again raises no event.
    if (value == on)
        return;
    setIsOnWithoutNotify(value);
    onValueChanged(value);
}

void Toggle::setIsOnWithoutNotify(bool value) {
    on = value;
    if (check)
        check->setActive(on);
}

void Toggle::OnPointerClick(PointerData&) {
    if (isInteractable())
        setIsOn(!on);
}
