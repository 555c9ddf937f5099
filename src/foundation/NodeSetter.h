#pragma once

#include "engine/scene/Node.h"

class Animation;
class Animator;
class Sprite;
class Text;

/// A node, given as itself or by one of its components.
class NodeOf {
public:
    NodeOf(Node* node) : _node(node) {}
    NodeOf(const Component* component) : _node(component->node) {}
    template <class T>
    NodeOf(const Ref<T>& owner) : NodeOf(owner.get()) {}
    template <class T>
    NodeOf(const Handle<T>& handle) : NodeOf(handle.get()) {}

    Node* operator->() const { return _node; }

private:
    Node* _node;
};

/// Short forms for writing a node's local placement.
namespace NodeSetter {

void setPosition(NodeOf node, float x, float y);
void setPosition(NodeOf node, Vec3 position);
/// The forms without a z set it to 0.
void setScale(NodeOf node, float scale);
void setScale(NodeOf node, float x, float y);
void setScale(NodeOf node, Vec3 scale);
void setScaleX(NodeOf node, float x);
void setScaleY(NodeOf node, float y);
void setRotation(NodeOf node, float degrees);
void setRadian(NodeOf node, float radians);
void setActiveByCheck(NodeOf node, bool active);

/// Plays a clip and gives its length in seconds; 0 when nothing was played. Without `replay` the
/// player's default clip is left running.
float playAni(Animation* player, const std::string& clipName, bool replay = false);
/// Swaps the animator's controller for the built-in one of this name.
void playAni(Animator* animator, const std::string& controllerName);

} // namespace NodeSetter

/// Short forms for reading it.
namespace NodeGetter {

Vec3 getPosition(NodeOf node);
Vec3 getLocalPosition(NodeOf node);
Vec3 getWorldPosition(NodeOf node);
Vec3 getScale(NodeOf node);
float getScaleX(NodeOf node);
float getScaleY(NodeOf node);
/// From -180 to 180 degrees.
float getRotation(NodeOf node);
float getRadian(NodeOf node);
/// The box that a plain text would take in this label's style, within an area that it may or may not leave.
Vec2 getTextSize(Text* label, const std::string& text, float width, float height, bool verticalOverflow,
                 bool horizontalOverflow);
std::string getFullPath(NodeOf node);

} // namespace NodeGetter

/// Points between a node's own space and the world.
namespace NodeConvert {

Vec3 convertToNodeSpace(NodeOf node, Vec3 world);
Vec3 convertToNodeSpace(NodeOf node, float x, float y);
Vec3 convertToWorldSpace(NodeOf node, Vec3 local);
Vec3 convertToWorldSpace(NodeOf node, float x, float y);
/// Every sprite is a whole picture, so it is its own texture.
inline Sprite* convertToTexture2D(Sprite* sprite) {
    return sprite;
}

} // namespace NodeConvert

// A node is its own transform.
namespace TransformSetter = NodeSetter;
namespace TransformGetter = NodeGetter;
namespace TransformConvert = NodeConvert;
