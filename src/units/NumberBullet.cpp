/*
 * Carries a damage amount as a flying number and applies it when the flight time is up. popExtra
 * flags the bullet with the battle and starts the move, update counts the time and lands it, and
 * pushExtra clears the flag. The hit depends on the clock, not on the move having finished.
 */
#include "units/NumberBullet.h"

#include "battle/TripObject_Battle.h"
#include "data/CacheManager.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "units/AbilityUnit.h"

namespace {

constexpr auto NumberBulletPool = "NumberBullet";
constexpr float NumberFlightTime = 0.2f;

} // namespace

Node* NumberBullet::parent() const {
    return tripObject->battleUI->eftTr;
}

void NumberBullet::popPrepare() {
    tripObject = TripObject_Battle::Instance();
    startPos = DictionaryConvert::vector3Value(_config, "startPos");
    count = DictionaryConvert::floatValue(_config, "count");
    targetUnit = creationObject<AbilityUnit>("targetUnit");
    sourceUnit = creationObject<AbilityUnit>("source");
}

void NumberBullet::popObject() {
    viewObject = CacheManager::popNode(NumberBulletPool, mainNode->numberBulletNode(), parent());
    viewObject->setPosition(startPos);
    Text* label = viewObject->find("Text")->getComponent<Text>();
    // Only the text is rounded: 2.5 shows as 2, while land still passes 2.5 on.
    label->text = ObjectConvert::toMPString(roundHalfEven(count));
    // Numbers on anything but an enemy, and those without a target, are red.
    const bool hurtsEnemy = targetUnit && targetUnit->abilityUnitType() == AbilityUnitType::Enemy;
    label->color = hurtsEnemy ? Color{} : Color{1, 0, 0, 1};
}

void NumberBullet::popExtra() {
    Unit::popExtra();
    // Has to be matched by the reset in pushExtra, or the fight would go on waiting for this key.
    tripObject->setHasCardActObjValue(key, true);
    if (hasTarget())
        NodeAction::moveTo(viewObject, targetUnit->viewObject->position(), NumberFlightTime)->setEase(Ease::Linear);
}

bool NumberBullet::hasTarget() const {
    return targetUnit && !targetUnit->isOver;
}

void NumberBullet::update(float dt) {
    Unit::update(dt);
    currentDelay += dt;
    // A target that is gone or over ends the bullet without a hit. The deleteLater test keeps a
    // bullet that is already marked from landing again.
    if (hasTarget() && !deleteLater) {
        if (currentDelay < NumberFlightTime)
            return;
        land();
    }
    deleteDirty();
}

void NumberBullet::land() {
    if (targetUnit != sourceUnit)
        targetUnit->hurt(create<UnitHurtParameters>(count, sourceUnit, targetUnit));
    else if (targetUnit->activeData->currentHp() - count >= 1)
        targetUnit->hurtBySelf(count);
}

void NumberBullet::pushExtra() {
    tripObject->setHasCardActObjValue(key, false);
    NodeAction::stopAllActions(viewObject);
    Unit::pushExtra();
}

void NumberBullet::pushObject() {
    CacheManager::pushNode(NumberBulletPool, std::exchange(viewObject, nullptr));
}
