/*
 * Stores the new number or elapsed time first, then raises the event or callback, so listeners
 * read current state.
 */
#include "dormant/toolkit/ValueObjects.h"

void NumberDisplayObject::setValue(int value, bool refreshDisplay) {
    _value = value;
    if (refreshDisplay)
        refresh();
    onValueChangeAction();
}

void NumberDisplayObject::refresh() {
    _displayValue = _value;
    onDisplayChangeAction();
}

void DelayObject::update(float dt) {
    if (paused)
        return;
    totalDelay += dt;
    currentDelay += dt;
    if (currentDelay < delay)
        return;
    // Overshoot is dropped: 1.3 counts as 0 again.
    if (reset)
        currentDelay = 0;
    onUpdateCall();
}
