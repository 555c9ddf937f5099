/*
 * Starts and stops the parts of a tree and answers where a part is on screen and whether a click
 * would reach it. The tree walks collect their parts first and then call the hooks on each.
 */
#include "ui/CustomUIComponent.h"

#include "engine/draw/Camera.h"
#include "engine/platform/Screen.h"
#include "engine/pointer/RaycastTargets.h"
#include "engine/scene/Fields.h"

void CustomUIComponent::describe(Fields& fields) {
    UIPart::describe(fields);
    fields.optional("unused", unused);
    fields.optional("isStart", isStart);
}

void CustomUIComponent::startAll(Node* root) {
    const auto parts = root->getComponentsInChildren<CustomUIComponent>();
    for (CustomUIComponent* part : parts)
        if (part->unused && !part->isDestroyed())
            part->node->destroyImmediate();
    // The list was made before the unused nodes went, so it still holds their parts and those
    // nested in them. Starting a part may also destroy a later one.
    for (CustomUIComponent* part : parts)
        if (!part->isDestroyed())
            part->startComponent();
}

void CustomUIComponent::stopAll(Node* root) {
    for (CustomUIComponent* part : root->getComponentsInChildren<CustomUIComponent>())
        part->stopComponent();
}

Rect CustomUIComponent::rect() const {
    return node->rect();
}

void CustomUIComponent::changeParent(Node* parent) {
    node->setParent(parent, true);
}

Vec2 CustomUIComponent::getScreenPosByCenter() const {
    return Camera::main()->worldToScreen(Vec3(node->toWorld(rect().center()), 0));
}

bool CustomUIComponent::checkIsTopUI() const {
    return checkIsTopUI(RaycastTargets());
}

bool CustomUIComponent::checkIsTopUI(const RaycastTargets& targets) const {
    if (!node->activeInHierarchy())
        return false;
    const Vec2 centre = getScreenPosByCenter();
    // A centre exactly on the screen's edge counts as outside.
    if (centre.x <= 0 || centre.y <= 0 || centre.x >= Screen::size().x || centre.y >= Screen::size().y)
        return false;
    const Node* hit = targets.topAt(centre);
    // A hit on a child, such as the label of a button, counts as a hit on this part.
    return hit && hit->isUnder(node);
}
