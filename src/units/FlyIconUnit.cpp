/*
 * Shows a short-lived icon that drifts up from a given point and fades out, then deletes itself.
 * popPrepare reads the creation config, popObject borrows and fills a node, and popExtra starts
 * the motion whose end triggers deleteDirty. The push methods stop the motion and hand the node
 * back.
 */
#include "units/FlyIconUnit.h"

#include "data/CacheManager.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/DictionaryConvert.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"

void FlyIconNode::describe(Fields& fields) {
    Component::describe(fields);
    fields("icon", icon);
    fields("descLabel", descLabel);
    fields("canvasGroup", canvasGroup);
}

Node* FlyIconUnit::parent() const {
    return GameCtrl::instance->getCanvas(UICanvasType::Tip)->node;
}

void FlyIconUnit::popPrepare() {
    using namespace DictionaryConvert;
    url = stringValue(_config, "url");
    startPos = vector3Value(_config, "startPos");
    count = floatValue(_config, "count");
    percentage = boolValue(_config, "percentage");
}

void FlyIconUnit::popObject() {
    constexpr float Scatter = 30;

    iconNode = mainNode->popFlyIconNode(parent());
    iconNode->icon->sprite = CacheManager::loadSpriteByAssetBundle(url);
    // The sign is written separately from the absolute amount. Zero would get a minus, but its
    // label is hidden below.
    iconNode->descLabel->text =
        (count > 0 ? "+" : "-") + ObjectConvert::toMPString(std::abs(count)) + (percentage ? "%" : "");
    iconNode->descLabel->node->setActive(count != 0);
    viewObject = iconNode->node;
    viewObject->setPosition(startPos);
    // Shifts the icon sideways by up to 30 either way, so icons from one spot do not cover each
    // other.
    setLocalPosition(localPosition() + Vec3(FloatConvert::toCCRandom01(2 * Scatter) - Scatter, 0, 0));
}

void FlyIconUnit::popExtra() {
    constexpr float Rise = 100;
    constexpr float Lifetime = 1;

    Unit::popExtra();
    // A reused node may still be faded out from its last flight.
    iconNode->canvasGroup->alpha = 1;
    NodeAction::moveLocalPosTo(viewObject, localPosition() + Vec3(0, Rise, 0), Lifetime);
    // The fade is tied to viewObject, so that stopAllActions in pushExtra ends it along with the
    // move.
    NodeAction::fadeTo(iconNode->canvasGroup, 0, Lifetime)
        ->setEase(Ease::InCubic)
        ->setTarget(viewObject)
        ->onComplete(whileAlive(this, &Unit::deleteDirty));
}

void FlyIconUnit::pushExtra() {
    // Has to run while viewObject is still set, since pushObject clears it.
    NodeAction::stopAllActions(viewObject);
    Unit::pushExtra();
}

void FlyIconUnit::pushObject() {
    mainNode->pushFlyIconNode(std::exchange(iconNode, nullptr));
    viewObject = nullptr;
}
