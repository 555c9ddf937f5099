/*
 * Runs one act of a unit from start to stop: it borrows an icon and an info row from the main node
 * and leaves the trigger to a condition object, which is updated along with it. tryActAction
 * passes a call on to the kind's tryAct while the act runs and the unit may act. The condition
 * object doubles as the running flag, so a callback that arrives after stop can tell.
 */
#include "units/AbilityUnitActObject.h"

#include "battle/TripObject_Battle.h"
#include "engine/draw/Image.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "ui/StackNodes.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActConditionObject.h"
#include "units/AbilityUnitActInfoNode.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitNode.h"

AbilityUnitActObject::AbilityUnitActObject(AbilityUnit* abilityUnit, AbilityUnitActConfig* actConfig)
    : abilityUnit(abilityUnit), actConfig(actConfig) {}

TripObject_Battle* AbilityUnitActObject::tripObject() const {
    return abilityUnit->tripObject();
}

void AbilityUnitActObject::start() {
    BaseObject::start();
    node = mainNode()->popAbilityUnitActNode(abilityUnit->unitNode->actNodeTr);
    node->startByActConfig(abilityUnit, actConfig);
    infoNode = mainNode()->popAbilityUnitActInfoNode(abilityUnit->unitNode->actInfoTr);
    infoNode->refresh(abilityUnit, actConfig);
    node->refresh();

    // Comes last, so a condition that fires at once finds the icon and row in place. It is stored
    // before it starts, which makes isRunning true by then.
    conditionObject = AbilityUnitActConditionObject::makeOfKind(this);
    conditionObject->start();
}

void AbilityUnitActObject::update(float dt) {
    BaseObject::update(dt);
    conditionObject->update(dt);
}

// Clearing conditionObject first makes isRunning false, so tryActAction does nothing while the
// nodes are handed back.
void AbilityUnitActObject::stop() {
    conditionObject->stop();
    conditionObject = nullptr;
    mainNode()->pushAbilityUnitActInfoNode(std::exchange(infoNode, nullptr));
    node->stopByActConfig();
    // The node may have been hidden for want of a picture, and its actions may still run; both are
    // reset before it goes to its next user.
    node->node->setActive(true);
    NodeAction::stopAllActions(node->node);
    mainNode()->pushAbilityUnitActNode(std::exchange(node, nullptr));
    BaseObject::stop();
}

void AbilityUnitActObject::tryActAction(Object* argument) {
    if (isRunning() && abilityUnit->activeData->canActObject->result())
        tryAct(argument);
}

float AbilityUnitActObject::playBuffAni(Vec3 targetPos, float scale, Callback<> callBack) {
    constexpr float DefaultScale = 3;
    constexpr float SlowMotion = 2;

    const Handle<TripObject_Battle> fight = tripObject();
    // Each flight has its own entry, ending in Buff0, Buff1 and so on, so one that lands does not
    // release the fight while another is still on its way.
    const std::string busyKey = key + "Buff" + std::to_string(buffIndex++);
    fight->setHasCardActObjValue(busyKey, true);
    // The icon lands even if the act has stopped by then; it then only lets the fight go on.
    const auto land = keepingAlive(this, [this, fight, busyKey, callBack] {
        if (isRunning())
            callBack();
        if (fight)
            fight->setHasCardActObjValue(busyKey, false);
    });

    const BattleUI& screen = *fight->battleUI;
    auto* popup =
        mainNode()->addStackNode<CardUnitBuffStackNode>(screen.unitBuffStackNode, screen.eftTr, node->node->position());
    if (targetPos == Vec3(0))
        targetPos = abilityUnit->unitNode->unitTr->position();
    return popup->show(actConfig->icon(), node->node->size(), targetPos,
                       {.startScale = 1, .maxScale = scale == 0 ? DefaultScale : scale, .timeScale = SlowMotion}, land);
}
