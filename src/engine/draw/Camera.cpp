/*
 * Maps world to screen with one uniform scale and an offset that puts the camera's centre in the
 * middle of the screen. The camera enabled last serves as main(); when that one is disabled, the
 * built-in one takes over.
 */
#include "engine/draw/Camera.h"

#include "engine/draw/Canvas.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Fields.h"

namespace {
Camera* sceneCamera = nullptr;
} // namespace

Camera* Camera::main() {
    static Camera builtIn;
    return sceneCamera ? sceneCamera : &builtIn;
}

void Camera::describe(Fields& fields) {
    Component::describe(fields);
    fields.optional("orthographicSize", orthographicSize);
}

void Camera::onEnable() {
    sceneCamera = this;
}

void Camera::onDisable() {
    // A camera enabled after this one has already taken its place and must keep it.
    if (sceneCamera == this)
        sceneCamera = nullptr;
}

Vec2 Camera::center() const {
    return node ? Vec2(node->position()) : Vec2(0);
}

// On a screen 1080 pixels high, a size of 5 gives 1080 / 10 = 108 pixels a unit.
float Camera::pixelsPerUnit() const {
    if (orthographicSize > 0)
        return Screen::size().y / (2 * orthographicSize);
    return CanvasScaler::scaleFor({CanvasScaler::ReferenceWidth, CanvasScaler::ReferenceHeight});
}

Vec2 Camera::worldToScreen(Vec2 point) const {
    return (point - center()) * pixelsPerUnit() + Screen::size() / 2.0f;
}

Vec2 Camera::worldToScreen(Vec3 point) const {
    return worldToScreen(Vec2(point));
}

Vec3 Camera::screenToWorld(Vec2 point) const {
    return {(point - Screen::size() / 2.0f) / pixelsPerUnit() + center(), 0};
}

Rect Camera::screenRect(const Node* target) const {
    const Rect bounds = target->worldBounds();
    return Rect::between(worldToScreen(bounds.min()), worldToScreen(bounds.max()));
}
