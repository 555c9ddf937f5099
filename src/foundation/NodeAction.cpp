/*
 * Builds tweens by pairing a getter and a setter with an end value and handing them to the tween
 * engine. Value tweens all end in lateTween, which sets their update pass and time mode, whereas
 * sequences and delays get theirs in createSequence. The subject or target given to the engine is
 * also what the stop functions look tweens up by.
 */
#include "foundation/NodeAction.h"

#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

namespace {
template <class T, class Get, class Set>
Tween* lateTween(Object* subject, Get get, Set set, T end, float duration, bool unscaled) {
    return Tweens::to(subject, get, set, end, duration)->setUpdate(TweenPass::Late, unscaled);
}

// The getter must return T and the setter take T by value, exactly as the pointer types say.
// Callers name T outright, which also selects the right setter where there are overloads.
template <class T>
Tween* nodeTween(Node* node, T (Node::*get)() const, void (Node::*set)(T), T end, float duration, bool unscaled) {
    return lateTween(node, std::bind_front(get, node), std::bind_front(set, node), end, duration, unscaled);
}

// The lambdas keep a bare pointer to the field, so it has to stay valid for as long as the tween
// runs. Passing the field's owner as subject ties the tween to the object that holds it.
template <class T>
Tween* fieldTween(Object* owner, T* field, T end, float duration, bool unscaled) {
    return lateTween(
        owner, [field] { return *field; }, [field](T value) { *field = value; }, end, duration, unscaled);
}
} // namespace

namespace NodeAction {

Tween* moveTo(Node* node, Vec3 end, float duration, bool unscaled) {
    return nodeTween<Vec3>(node, &Node::position, &Node::setPosition, end, duration, unscaled);
}

Tween* moveLocalPosTo(Node* node, Vec3 end, float duration, bool unscaled) {
    return nodeTween<Vec3>(node, &Node::localPosition, &Node::setLocalPosition, end, duration, unscaled);
}

Tween* moveLocalPosXTo(Node* node, float endX, float duration, bool unscaled) {
    const auto getX = [node] { return node->localPosition().x; };
    // Reads y again at each step, so whatever else moves the node vertically meanwhile is not
    // undone.
    const auto setX = [node](float x) { node->setLocalPosition(Vec2(x, node->localPosition().y)); };
    return lateTween(node, getX, setX, endX, duration, unscaled);
}

Tween* moveAnchoredPositionTo(Node* node, Vec2 end, float duration, bool unscaled) {
    return nodeTween<Vec2>(node, &Node::anchoredPosition, &Node::setAnchoredPosition, end, duration, unscaled);
}

Tween* scaleTo(Node* node, Vec3 end, float duration, bool unscaled) {
    return nodeTween<Vec3>(node, &Node::localScale, &Node::setLocalScale, end, duration, unscaled);
}

Tween* rotateTo(Node* node, Vec3 endDegrees, float duration, bool unscaled) {
    return nodeTween<Vec3>(node, &Node::localEulerAngles, &Node::setLocalEulerAngles, endDegrees, duration, unscaled);
}

// The check has to come before nodeTween, which binds the node into the getter and setter. Callers
// must be ready for null before they chain anything onto the result.
Tween* rotateZTo(Node* node, float endDegrees, float duration, bool unscaled) {
    return node ? nodeTween<float>(node, &Node::angle, &Node::setAngle, endDegrees, duration, unscaled) : nullptr;
}

// The address of a member is taken at once, so the image must not be null; the same holds for both
// fades.
Tween* barValueTo(Image* image, float endFill, float duration, bool unscaled) {
    return fieldTween(image, &image->fillAmount, endFill, duration, unscaled);
}

Tween* fadeTo(CanvasGroup* group, float endAlpha, float duration, bool unscaled) {
    return fieldTween(group, &group->alpha, endAlpha, duration, unscaled);
}

Tween* fadeTo(Text* text, Color end, float duration, bool unscaled) {
    return fieldTween(text, &text->color, end, duration, unscaled);
}

Sequence* createSequence(Object* target, bool unscaled) {
    Sequence* sequence = Tweens::sequence();
    sequence->setTarget(target)->setUpdate(TweenPass::Normal, unscaled);
    return sequence;
}

// The wait is an interval inside a sequence and the callback hangs on its completion, so killing
// the target's tweens without completing them also drops the callback.
Sequence* runDelay(Object* target, float duration, Callback<> callback, bool unscaled) {
    Sequence* sequence = createSequence(target, unscaled);
    sequence->appendInterval(duration)->onComplete(std::move(callback));
    return sequence;
}

void stopAllActions(const Object* target, bool complete) {
    Tweens::kill(target, complete);
}

void stopActionByTag(const Object* target, const std::string& tag, bool complete) {
    // Activity is tested at each tween's turn, because completing an earlier one runs callbacks
    // that may already have ended this one.
    for (const auto& tween : Tweens::tweensOf(target))
        if (tween->id() == tag && tween->isActive())
            tween->kill(complete);
}

} // namespace NodeAction
