/*
 * Switches the nodes of a tab button to match its lock and selection, and derives from both flags
 * together whether it can be clicked.
 */
#include "dormant/windows/StartTabBtn.h"

#include "engine/animation/Animation.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"

void StartTabBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("selectObj", selectObj);
    fields("unSelectObj", unSelectObj);
    fields("lockObj", lockObj);
    fields("unlockObj", unlockObj);
    fields("descList", descList);
    fields("redPoint", redPoint);
    fields("unselectRedPointAni", unselectRedPointAni);
}

void StartTabBtn::setLockState(bool locked) {
    _isLock = locked;
    lockObj->setActive(locked);
    unlockObj->setActive(!locked);
    refreshInteractable();
}

void StartTabBtn::setIsSelect(bool selected) {
    _isSelect = selected;
    selectObj->setActive(selected);
    unSelectObj->setActive(!selected);
    refreshInteractable();
}

// Reads both flags, so each setter stores its own before calling this. The setters can then run in
// any order: unlocking a tab that is selected still leaves it unclickable.
void StartTabBtn::refreshInteractable() {
    const bool clickable = !_isLock && !_isSelect;
    canvasGroup()->interactable = clickable;
    canvasGroup()->blocksRaycasts = clickable;
}

void StartTabBtn::refreshDesc(const std::string& text) {
    for (Text* label : descList)
        label->text = text;
}

// The animation runs only while the point is shown.
void StartTabBtn::setRedPoint(bool shown) {
    redPoint->setActive(shown);
    if (shown)
        unselectRedPointAni->play("BreathAni");
    else
        unselectRedPointAni->stop();
}
