/*
 * Shows or hides a node to suit the device in use, at start and again on each device change.
 */
#include "ui/GamePadObjects.h"

#include "root/EducationNode.h"

void CustomGamePadObject::startComponent() {
    CustomUIComponent::startComponent();
    // A second start without a stop would otherwise listen twice.
    unlistenAll();
    if (mainNode())
        listen(mainNode()->onDeviceChangeAction, &CustomGamePadObject::refreshView);
    refreshView();
}

void CustomGamePadObject::refreshView() {
    const bool usesPad = mainNode() && mainNode()->isGamePad();
    node->setActive(usesPad == showsWithPad());
}
