/*
 * Turns anchors, pivot, offsets, scale and angles into a rectangle and a world transform. Setters
 * store the inputs and drop the cached result through moved(), or through resized() when the size
 * may change and layout has to follow. Readers call place(), which computes the result on demand
 * and places the ancestors first.
 */
#include "engine/scene/Node.h"

#include <cmath>

void Node::setAnchors(Vec2 min, Vec2 max) {
    if (min == _anchorMin && max == _anchorMax)
        return;
    _anchorMin = min;
    _anchorMax = max;
    resized();
}

void Node::setPivot(Vec2 pivot) {
    if (pivot == _pivot)
        return;
    _pivot = pivot;
    moved();
}

void Node::setAnchoredPosition(Vec2 position) {
    if (position == _anchoredPosition)
        return;
    _anchoredPosition = position;
    moved();
}

void Node::setSizeDelta(Vec2 sizeDelta) {
    if (sizeDelta == _sizeDelta)
        return;
    _sizeDelta = sizeDelta;
    resized();
}

void Node::setSize(Vec2 size) {
    // The inverse of the sum in place(): for a width of 150 between anchors 0 and 1 in a parent
    // 200 wide, the delta is -50.
    setSizeDelta(size - parentRect().size() * (_anchorMax - _anchorMin));
}

const Rect& Node::rect() const {
    place();
    return _rect;
}

Vec3 Node::localPosition() const {
    return {anchorPoint() + _anchoredPosition, _z};
}

void Node::setLocalPosition(Vec3 position) {
    // Z is stored first, because setAnchoredPosition() returns early when x and y are unchanged.
    _z = position.z;
    setAnchoredPosition(Vec2(position) - anchorPoint());
}

Vec3 Node::position() const {
    return {localToWorld().origin, _z};
}

void Node::setPosition(Vec3 world) {
    setLocalPosition(_parent ? _parent->toLocal(world) : world);
}

void Node::setLocalScale(Vec3 scale) {
    _scale = scale;
    moved();
}

void Node::setLocalEulerAngles(Vec3 degrees) {
    _angles = degrees;
    moved();
}

// Multiplies the stored scales axis by axis; angles, including the narrowing by turns about x or
// y, are left out.
Vec2 Node::worldScale() const {
    return _parent ? _parent->worldScale() * Vec2(_scale) : Vec2(_scale);
}

float Node::worldAngle() const {
    return _parent ? _parent->worldAngle() + _angles.z : _angles.z;
}

const Affine& Node::localToWorld() const {
    place();
    return _localToWorld;
}

Rect Node::parentRect() const {
    return _parent ? _parent->rect() : Rect{};
}

// The pivot also picks the point between spread anchors: in a parent reaching from -100 to 100,
// anchors 0 and 1 give 0 for pivot 0.5 and 100 for pivot 1.
Vec2 Node::anchorPoint() const {
    const Rect outer = parentRect();
    return outer.min() + outer.size() * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}

void Node::moved() {
    // A node is only ever placed after its parent, so below an unplaced one all are unplaced.
    if (!_placed)
        return;
    _placed = false;
    for (Node* child : _children)
        child->moved();
}

void Node::resized() {
    moved();
    invalidateLayout();
    // Children whose anchors coincide keep their size when the parent's changes; moved() has
    // already dropped their placement.
    for (Node* child : _children)
        if (child->_anchorMin != child->_anchorMax)
            child->resized();
}

void Node::place() const {
    if (_placed)
        return;
    // Asking for the parent's rectangle places the parent first, which keeps the rule that moved()
    // relies on.
    const Vec2 size = parentRect().size() * (_anchorMax - _anchorMin) + _sizeDelta;
    _rect = {-size.x * _pivot.x, -size.y * _pivot.y, size.x, size.y};

    Vec2 scale(_scale);
    // A turn of 60 degrees about y halves the width, and one of 180 mirrors it.
    if (_angles.x != 0 || _angles.y != 0)
        scale *= Vec2(std::cos(glm::radians(_angles.y)), std::cos(glm::radians(_angles.x)));
    const Affine local = Affine::placing(anchorPoint() + _anchoredPosition, _angles.z, scale);
    _localToWorld = _parent ? _parent->localToWorld() * local : local;
    _placed = true;
}
