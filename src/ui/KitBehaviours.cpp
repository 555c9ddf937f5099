/*
 * Fills labels and images by language, eases nodes into view and scrolls lists with the pad's
 * triggers. These behaviours act on other components of their own node, looked up at the moment of
 * use. The enable hooks set the starting state, and the update hooks move it on by `dt`.
 */
#include "ui/KitBehaviours.h"

#include "data/LocalizationHandler.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/tween/Ease.h"
#include "engine/widgets/ScrollView.h"
#include "root/EducationNode.h"

#include <cmath>

namespace {

constexpr float EaseInSeconds = 0.15f;
/// Canvas units a second.
constexpr float TriggerScrollSpeed = 1800;

} // namespace

void LocalizedText::describe(Fields& fields) {
    Component::describe(fields);
    fields("key", key);
}

void LocalizedText::awake() {
    // `shown` keeps what was written here, so that onEnable can tell this text from one that the
    // owner put in its place.
    node->getComponent<Text>()->text = shown = LocalizedUtils::StringForKey(key);
}

void LocalizedText::onEnable() {
    // Pooled views outlive a change of language. A text that the owner has set is left alone.
    if (node->getComponent<Text>()->text == shown)
        awake();
}

void LocalizedSprite::describe(Fields& fields) {
    Component::describe(fields);
    fields("sprites", sprites);
}

void LocalizedSprite::onEnable() {
    const int language = indexOf(LocalizationHandler::SupportLanguages, LocalizationHandler::currentLang());
    node->getComponent<Image>()->sprite = sprites.at(language);
}

void EaseIn::describe(Fields& fields) {
    Component::describe(fields);
    fields.optional("fromScale", fromScale);
}

void EaseIn::onEnable() {
    age = 0;
    show(0);
}

void EaseIn::onUpdate(float dt) {
    if (age >= EaseInSeconds)
        return;
    age += dt;
    // The cap keeps the last frame from overshooting. Halfway, at 0.075 s, OutQuad gives 0.75, so
    // a node growing from 0.9 stands at 0.975.
    show(eased(Ease::OutQuad, std::min(age / EaseInSeconds, 1.f)));
}

void EaseIn::show(float share) {
    node->setLocalScale(std::lerp(fromScale, 1.f, share));
    if (auto* group = node->getComponent<CanvasGroup>())
        group->alpha = share;
}

void TriggerScroll::onUpdate(float dt) {
    const EducationNode* gameRoot = mainNode();
    if (!gameRoot || !gameRoot->isGamePad())
        return;
    // Both triggers held together cancel out.
    const int direction =
        gameRoot->getKeyCodeStay(PlayerInputKeyCode::RT) - gameRoot->getKeyCodeStay(PlayerInputKeyCode::LT);
    // The two axes get opposite signs: over a frame of 1/60 s, RT alone passes (-30, 30) and LT
    // alone (30, -30).
    if (direction != 0 && checkIsTopUI())
        node->getComponent<ScrollView>()->scrollBy(Vec2(-direction, direction) * TriggerScrollSpeed * dt);
}
