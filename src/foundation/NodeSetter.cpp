/*
 * Forwards short calls to a node's placement, and adds clip playback, controller swaps and text
 * measuring. The setter overloads funnel into the one that takes a whole vector, and radians are
 * converted to degrees on the way in and back on the way out. The node calls dereference their
 * argument unchecked, so it must refer to a real node.
 */
#include "foundation/NodeSetter.h"

#include "engine/animation/Animation.h"
#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/draw/Text.h"
#include "engine/scene/Template.h"
#include "foundation/FloatConvert.h"
#include "foundation/StringConvert.h"

#include <cmath>

namespace NodeSetter {

void setPosition(NodeOf node, float x, float y) {
    setPosition(node, Vec3(x, y, 0));
}
void setPosition(NodeOf node, Vec3 position) {
    node->setLocalPosition(position);
}
void setScale(NodeOf node, float scale) {
    setScale(node, scale, scale);
}
void setScale(NodeOf node, float x, float y) {
    setScale(node, Vec3(x, y, 0));
}
void setScale(NodeOf node, Vec3 scale) {
    node->setLocalScale(scale);
}
// Writes the whole vector back with y and z as they were; going through the two-number form would
// set z to 0.
void setScaleX(NodeOf node, float x) {
    setScale(node, Vec3(x, node->localScale().y, node->localScale().z));
}
void setScaleY(NodeOf node, float y) {
    setScale(node, Vec3(node->localScale().x, y, node->localScale().z));
}
void setRotation(NodeOf node, float degrees) {
    node->setLocalEulerAngles({0, 0, degrees});
}
void setRadian(NodeOf node, float radians) {
    setRotation(node, FloatConvert::toAngle(radians));
}

// Compares the node's own flag and skips the call when there is nothing to change.
void setActiveByCheck(NodeOf node, bool active) {
    if (node->activeSelf() != active)
        node->setActive(active);
}

// The guard against replaying holds only while the default clip is still set. With a default of
// "idle", asking for "idle" returns 0, but after another clip has been asked for, "idle" plays
// like any other.
float playAni(Animation* player, const std::string& clipName, bool replay) {
    if (StringConvert::IsNullOrEmpty(clipName) || (!replay && player->defaultClip == clipName))
        return 0;
    player->defaultClip.clear();
    // The clip is looked up only after play has succeeded, so a name that cannot be played gives 0
    // and no lookup.
    return player->play(clipName) ? player->findClip(clipName)->length : 0;
}

// An empty name or the controller already in use changes nothing, and an unknown name is logged
// while the current controller stays.
void playAni(Animator* animator, const std::string& controllerName) {
    if (StringConvert::IsNullOrEmpty(controllerName) || animator->controllerName() == controllerName)
        return;
    const std::string path = "animator/" + controllerName;
    if (Template::exists(path))
        animator->setController(Template::load(path));
    else
        Log::error("没有找到对应的动画：{}", controllerName);
}

} // namespace NodeSetter

namespace NodeGetter {

Vec3 getPosition(NodeOf node) {
    return node->localPosition();
}
Vec3 getLocalPosition(NodeOf node) {
    return node->localPosition();
}
Vec3 getWorldPosition(NodeOf node) {
    return node->position();
}
Vec3 getScale(NodeOf node) {
    return node->localScale();
}
float getScaleX(NodeOf node) {
    return node->localScale().x;
}
float getScaleY(NodeOf node) {
    return node->localScale().y;
}
// The remainder is taken to the nearest multiple of 360, so 270 becomes -90 and 350 becomes -10.
// Halfway cases go to the even multiple: 180 stays 180, while 540 becomes -180.
float getRotation(NodeOf node) {
    return std::remainder(node->angle(), 360.0f);
}
float getRadian(NodeOf node) {
    return FloatConvert::toRadian(getRotation(node));
}

// Text wraps at the width unless it may overflow sideways. Only the height is cut afterwards: a
// measured 80 in a height of 50 gives 50, or 80 with vertical overflow.
Vec2 getTextSize(Text* label, const std::string& text, float width, float height, bool verticalOverflow,
                 bool horizontalOverflow) {
    const Vec2 size = label->measure(text, width, !horizontalOverflow);
    return {size.x, verticalOverflow ? size.y : std::min(size.y, height)};
}

std::string getFullPath(NodeOf node) {
    return node->fullPath();
}

} // namespace NodeGetter

namespace NodeConvert {

Vec3 convertToNodeSpace(NodeOf node, Vec3 world) {
    return node->toLocal(world);
}
// The point is taken at z 0 in the world, which need not be z 0 in the node's space.
Vec3 convertToNodeSpace(NodeOf node, float x, float y) {
    return node->toLocal(Vec3(x, y, 0));
}
Vec3 convertToWorldSpace(NodeOf node, Vec3 local) {
    return node->toWorld(local);
}
Vec3 convertToWorldSpace(NodeOf node, float x, float y) {
    return node->toWorld(Vec3(x, y, 0));
}

} // namespace NodeConvert
