#pragma once

#include "engine/scene/Node.h"
#include "engine/tween/Tweens.h"

class CanvasGroup;
class Image;
class Text;

struct NodeActionTag {
    static constexpr const char* Rotate = "rotate";
    static constexpr const char* Fade = "fade";
};

/// The tweens of which the game's animation is made. Each is found and killed by its first argument.
/// Value tweens run in the late pass, sequences and delays in the normal one.
namespace NodeAction {

/// To a world position.
Tween* moveTo(Node* node, Vec3 end, float duration, bool unscaled = false);
Tween* moveLocalPosTo(Node* node, Vec3 end, float duration, bool unscaled = false);
Tween* moveLocalPosXTo(Node* node, float endX, float duration, bool unscaled = false); // Dormant.
Tween* moveAnchoredPositionTo(Node* node, Vec2 end, float duration, bool unscaled = false);
Tween* scaleTo(Node* node, Vec3 end, float duration, bool unscaled = false);
Tween* rotateTo(Node* node, Vec3 endDegrees, float duration, bool unscaled = false); // Dormant.
/// Null, and no tween, without a node.
Tween* rotateZTo(Node* node, float endDegrees, float duration, bool unscaled = false);
Tween* barValueTo(Image* image, float endFill, float duration, bool unscaled = false); // Dormant.
Tween* fadeTo(CanvasGroup* group, float endAlpha, float duration, bool unscaled = false);
Tween* fadeTo(Text* text, Color end, float duration, bool unscaled = false); // Dormant.

Sequence* createSequence(Object* target, bool unscaled = false);
/// Never calls back from inside this call, not even with no duration.
Sequence* runDelay(Object* target, float duration, Callback<> callback, bool unscaled = false);

/// With `complete` each tween first jumps to its end and runs its callbacks.
void stopAllActions(const Object* target, bool complete = false);
void stopActionByTag(const Object* target, const std::string& tag, bool complete = false); // Dormant.

} // namespace NodeAction
