/*
 * Plays short effects on stack nodes and tells when they are over. The buff icon runs a tween
 * sequence that raises its `finished` flag at the end, while the particle and clip nodes ask their
 * player whether it still runs.
 */
#include "ui/StackNodes.h"

#include "engine/animation/Animation.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/NodeAction.h"

Image* CardUnitBuffStackNode::icon() const {
    return node->getComponent<Image>();
}

CanvasGroup* CardUnitBuffStackNode::canvasGroup() const {
    return node->getOrAddComponent<CanvasGroup>();
}

void CardUnitBuffStackNode::clear() {
    // Completing the pop runs its callback, which a fight may be waiting for.
    NodeAction::stopAllActions(node, /*complete=*/true);
    BaseStackNode::clear();
}

// `timeScale` stretches the tweens, so a larger value makes a slower pop: at 2 the growth takes
// 1/3 s instead of 1/6 s. The pause in the middle keeps its length.
float CardUnitBuffStackNode::show(Sprite* sprite, Vec2 size, Vec3 stopPos, const Pop& how, Callback<> callBack) {
    constexpr float StartAlpha = 100.0f / 255;
    constexpr float Pause = 1.0f / 6;

    // A node used before would otherwise still count as over from its last pop.
    finished = false;
    icon()->sprite = sprite;
    node->setSize(size);
    node->setLocalScale(how.startScale);
    CanvasGroup* group = canvasGroup();
    group->alpha = StartAlpha;

    Sequence* pop = NodeAction::createSequence(node);
    pop->append(NodeAction::scaleTo(node, Vec3(how.maxScale), how.timeScale / 6));
    if (!how.ignoreMove)
        pop->join(NodeAction::moveTo(node, stopPos, how.timeScale / 4)
                      ->setEase(how.isReverse ? Ease::InBack : Ease::OutQuad));
    // Growing, moving and fading in run side by side. The fade is the longest (1/3 s against 1/4 s
    // and 1/6 s at a `timeScale` of 1), so the pause follows its end.
    pop->join(NodeAction::fadeTo(group, 1, how.timeScale / 3));
    pop->appendInterval(Pause);
    pop->append(NodeAction::scaleTo(node, Vec3(1), how.timeScale / 6));
    pop->join(NodeAction::fadeTo(group, 0, how.timeScale / 6));
    // The flag is raised before the callback, so a callback that asks isOver already gets true.
    pop->onComplete(whileAlive(this, [this, callBack = std::move(callBack)] {
        finished = true;
        callBack();
    }));
    return how.timeScale * (5.0f / 6);
}

void CardUnitHitStackNode::describe(Fields& fields) {
    fields("particleSystem", particleSystem);
}

// The burst plays at each enable, because isOver reports true whenever the particles are not
// playing.
void CardUnitHitStackNode::onEnable() {
    particleSystem->play();
}

bool CardUnitHitStackNode::isOver() const {
    return !particleSystem->isPlaying();
}

void CardUnitHitStackNode::setSprites(Sprite* background, Sprite* icon) {
    particleSystem->backSprite = background;
    particleSystem->sprite = icon;
}

void AnimationStackNode::describe(Fields& fields) {
    fields("ani", ani);
    // Templates call this value `delay`, although the field is `lifetime`. It stays at 1 when they
    // leave it out.
    fields.optional("delay", lifetime);
}

bool AnimationStackNode::isOver() const {
    return !ani->isPlaying();
}

void CriticalRemindNode::describe(Fields& fields) {
    fields("contentLabel", contentLabel);
}

ParticleSystem* BuffExplodeStackNode::particleSystem() const {
    return node->getComponent<ParticleSystem>();
}

bool BuffExplodeStackNode::isOver() const {
    return !particleSystem()->isPlaying();
}

Image* BuffFlyStackNode::image() const {
    return node->getComponent<Image>();
}
