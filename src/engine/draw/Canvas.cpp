/*
 * Fits root canvases to the screen and the camera, and decides what a nested canvas changes for
 * the graphics below it. Each update compares the stored screen and reference sizes with the
 * present ones and refits when they differ.
 */
#include "engine/draw/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Fields.h"

void Canvas::describe(Fields& fields) {
    CanvasElement::describe(fields);
    overrideSorting = fields.optional("sortingOrder", sortingOrder);
}

void Canvas::govern(CanvasState& state) const {
    if (!overrideSorting && !isRoot())
        return;
    // The order from above is replaced, and masks above this canvas no longer cut what is below
    // it.
    state.sortingOrder = sortingOrder;
    state.clip.reset();
}

void Canvas::onEnable() {
    fitToScreen();
}

void Canvas::onUpdate(float) {
    // A camera with a node may move without the screen changing, so its canvases are refitted in
    // every update.
    if (fittedScreen != Screen::size() || fittedReference != reference() || Camera::main()->node)
        fitToScreen();
}

bool Canvas::isRoot() const {
    return !node->parent() || !node->parent()->getComponentInParent<Canvas>();
}

Vec2 Canvas::reference() const {
    return scaler ? scaler->referenceResolution : Vec2(CanvasScaler::ReferenceWidth, CanvasScaler::ReferenceHeight);
}

float Canvas::scaleFactor() const {
    return CanvasScaler::scaleFor(reference());
}

void Canvas::fitToScreen() {
    // Comes first, because reference() reads the scaler.
    scaler = node->getComponent<CanvasScaler>();
    fittedScreen = Screen::size();
    fittedReference = reference();
    if (!isRoot())
        return;
    const Camera* camera = Camera::main();
    node->setPivot(Vec2(0.5f));
    // On 2400 x 1080 with the default reference, the factor is min(0.625, 0.5) = 0.5 and the node
    // becomes 4800 x 2160 units.
    node->setSize(fittedScreen / scaleFactor());
    node->setLocalScale(scaleFactor() / camera->pixelsPerUnit());
    node->setPosition(camera->center());
}

float CanvasScaler::scaleFor(Vec2 reference) {
    const Vec2 scale = Screen::size() / reference;
    return std::min(scale.x, scale.y);
}

void CanvasScaler::describe(Fields& fields) {
    Component::describe(fields);
    fields.optional("referenceResolution", referenceResolution);
}
