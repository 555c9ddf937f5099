/*
 * Flies a pooled icon with a trail from one point to another and runs a callback on arrival.
 * popPrepare reads the config values that popObject and popExtra rely on, so it has to come first.
 * The flight itself belongs to a LocusObject, which update steps until it reports its end. From
 * popExtra to pushExtra the bullet keeps a value set on the fight under its key.
 */
#include "units/EffectBullet.h"

#include "battle/TripObject_Battle.h"
#include "data/CacheManager.h"
#include "engine/animation/Trail.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"
#include "foundation/DictionaryConvert.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "screens/battle/BattleUI.h"
#include "units/LocusObject.h"

namespace {

constexpr auto EffectBulletPool = "EffectBulletNode";

} // namespace

void EffectBulletNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("icon", icon);
    fields("trail", trail);
}

Node* EffectBullet::parent() const {
    return tripObject->battleUI->eftTr;
}

void EffectBullet::popPrepare() {
    using namespace DictionaryConvert;
    tripObject = creationObject<TripObject_Battle>("tripObject");
    startPos = vector3Value(_config, "startPos");
    stopPos = vector3Value(_config, "stopPos");
    url = stringValue(_config, "url");
    locusType = static_cast<EffectBulletLocusType>(intValue(_config, "locusType"));
}

void EffectBullet::popObject() {
    node = CacheManager::popCompent<EffectBulletNode>(EffectBulletPool, mainNode->effectBulletNode(), parent());
    viewObject = node->node;
    viewObject->setLocalPosition(startPos);
    node->icon->sprite = CacheManager::loadSpriteByAssetBundle(url);
    // Cleared only after the move to startPos, or the trail could stretch from the node's last
    // place to the new one.
    node->trail->clear();
    // One above the battle canvas, so the trail is drawn over it.
    node->trail->setSortingOrder(GameCtrl::instance->getCanvas(tripObject->battleUI->uiCanvasType())->sortingOrder + 1);
}

void EffectBullet::popExtra() {
    Unit::popExtra();
    tripObject->setHasCardActObjValue(key, true);
    locusObject = LocusObject::makeOfKind(locusType, this);
    locusObject->start();
}

void EffectBullet::update(float dt) {
    Unit::update(dt);
    locusObject->update(dt);
    if (!locusObject->isOver)
        return;
    // The callback is taken out of the field before it is called, so it cannot run a second time
    // even if it causes this bullet to be removed.
    std::exchange(callBack, nullptr)();
    deleteDirty();
}

void EffectBullet::pushExtra() {
    std::exchange(locusObject, nullptr)->stop();
    // A bullet removed in flight drops its callback here without running it, but the value on the
    // fight is still cleared below.
    callBack = nullptr;
    tripObject->setHasCardActObjValue(key, false);
    Unit::pushExtra();
}

void EffectBullet::pushObject() {
    CacheManager::pushCompent(EffectBulletPool, std::exchange(node, nullptr));
    viewObject = nullptr;
}
