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

void setPosition(NodeOf node, float x, float y); // Dormant.
void setPosition(NodeOf node, Vec3 position);    // Dormant.
/// The forms without a z set it to 0.
void setScale(NodeOf node, float scale);         // Dormant.
void setScale(NodeOf node, float x, float y);    // Dormant.
void setScale(NodeOf node, Vec3 scale);          // Dormant.
void setScaleX(NodeOf node, float x);            // Dormant.
void setScaleY(NodeOf node, float y);            // Dormant.
void setRotation(NodeOf node, float degrees);    // Dormant.
void setRadian(NodeOf node, float radians);      // Dormant.
void setActiveByCheck(NodeOf node, bool active); // Dormant.

/// Plays a clip and gives its length in seconds; 0 when nothing was played. Without `replay` the
/// player's default clip is left running.
float playAni(Animation* player, const std::string& clipName, bool replay = false);
/// Swaps the animator's controller for the built-in one of this name.
void playAni(Animator* animator, const std::string& controllerName); // Dormant.

} // namespace NodeSetter

/// Short forms for reading it.
namespace NodeGetter {

Vec3 getPosition(NodeOf node);      // Dormant.
Vec3 getLocalPosition(NodeOf node); // Dormant.
Vec3 getWorldPosition(NodeOf node); // Dormant.
Vec3 getScale(NodeOf node);         // Dormant.
float getScaleX(NodeOf node);       // Dormant.
float getScaleY(NodeOf node);       // Dormant.
/// From -180 to 180 degrees.
float getRotation(NodeOf node); // Dormant.
float getRadian(NodeOf node);   // Dormant.
/// The box that a plain text would take in this label's style, within an area that it may or may not leave.
// Dormant.
Vec2 getTextSize(Text* label, const std::string& text, float width, float height, bool verticalOverflow,
                 bool horizontalOverflow);
std::string getFullPath(NodeOf node); // Dormant.

} // namespace NodeGetter

/// Points between a node's own space and the world.
namespace NodeConvert {

Vec3 convertToNodeSpace(NodeOf node, Vec3 world);        // Dormant.
Vec3 convertToNodeSpace(NodeOf node, float x, float y);  // Dormant.
Vec3 convertToWorldSpace(NodeOf node, Vec3 local);       // Dormant.
Vec3 convertToWorldSpace(NodeOf node, float x, float y); // Dormant.
/// Every sprite is a whole picture, so it is its own texture.
// Dormant.
inline Sprite* convertToTexture2D(Sprite* sprite) {
    return sprite;
}

} // namespace NodeConvert

// A node is its own transform.
namespace TransformSetter = NodeSetter;
namespace TransformGetter = NodeGetter;
namespace TransformConvert = NodeConvert;
