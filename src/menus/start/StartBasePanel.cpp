/*
 * Shows and hides a panel through its canvas group; init() stores the screen and leaves the panel
 * hidden until show().
 */
#include "menus/start/StartBasePanel.h"

#include "engine/draw/CanvasGroup.h"
#include "engine/scene/Fields.h"

void StartBasePanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("canvasGroup", canvasGroup);
}

void StartBasePanel::init(IStartUI* screen) {
    startUI = screen;
    node->setActive(true);
    setShown(false);
}

void StartBasePanel::show() {
    setShown(true);
}

void StartBasePanel::hide() {
    unlistenAll();
    setShown(false);
}

void StartBasePanel::setShown(bool shown) {
    canvasGroup->alpha = shown ? 1 : 0;
    canvasGroup->interactable = shown;
    // Transparency alone would leave an unseen panel catching clicks meant for what lies beneath
    // it.
    canvasGroup->blocksRaycasts = shown;
}
