#include "engine/scene/Node.h"

#include <cmath>

void Node::setAnchors(Vec2 min, Vec2 max) {
    if (min == anchorMin_ && max == anchorMax_)
        return;
    anchorMin_ = min;
    anchorMax_ = max;
    resized();
}

void Node::setPivot(Vec2 pivot) {
    if (pivot == pivot_)
        return;
    pivot_ = pivot;
    moved();
}

void Node::setAnchoredPosition(Vec2 position) {
    if (position == anchoredPosition_)
        return;
    anchoredPosition_ = position;
    moved();
}

void Node::setSizeDelta(Vec2 sizeDelta) {
    if (sizeDelta == sizeDelta_)
        return;
    sizeDelta_ = sizeDelta;
    resized();
}

void Node::setSize(Vec2 size) {
    setSizeDelta(size - parentRect().size() * (anchorMax_ - anchorMin_));
}

const Rect& Node::rect() const {
    place();
    return rect_;
}

Vec3 Node::localPosition() const {
    return {anchorPoint() + anchoredPosition_, z_};
}

void Node::setLocalPosition(Vec3 position) {
    z_ = position.z;
    setAnchoredPosition(Vec2(position) - anchorPoint());
}

Vec3 Node::position() const {
    return {localToWorld().origin, z_};
}

void Node::setPosition(Vec3 world) {
    setLocalPosition(parent_ ? parent_->toLocal(world) : world);
}

void Node::setLocalScale(Vec3 scale) {
    scale_ = scale;
    moved();
}

void Node::setLocalEulerAngles(Vec3 degrees) {
    angles_ = degrees;
    moved();
}

Vec2 Node::worldScale() const {
    return parent_ ? parent_->worldScale() * Vec2(scale_) : Vec2(scale_);
}

float Node::worldAngle() const {
    return parent_ ? parent_->worldAngle() + angles_.z : angles_.z;
}

const Affine& Node::localToWorld() const {
    place();
    return localToWorld_;
}

Rect Node::parentRect() const {
    return parent_ ? parent_->rect() : Rect{};
}

Vec2 Node::anchorPoint() const {
    const Rect outer = parentRect();
    return outer.min() + outer.size() * (anchorMin_ + (anchorMax_ - anchorMin_) * pivot_);
}

void Node::moved() {
    // A node is only ever placed after its parent, so below an unplaced one all are unplaced.
    if (!placed_)
        return;
    placed_ = false;
    for (Node* child : children_)
        child->moved();
}

void Node::resized() {
    moved();
    invalidateLayout();
    for (Node* child : children_)
        if (child->anchorMin_ != child->anchorMax_)
            child->resized();
}

void Node::place() const {
    if (placed_)
        return;
    const Vec2 size = parentRect().size() * (anchorMax_ - anchorMin_) + sizeDelta_;
    rect_ = {-size.x * pivot_.x, -size.y * pivot_.y, size.x, size.y};

    Vec2 scale(scale_);
    if (angles_.x != 0 || angles_.y != 0)
        scale *= Vec2(std::cos(glm::radians(angles_.y)), std::cos(glm::radians(angles_.x)));
    const Affine local = Affine::placing(anchorPoint() + anchoredPosition_, angles_.z, scale);
    localToWorld_ = parent_ ? parent_->localToWorld() * local : local;
    placed_ = true;
}
