/*
 * Plays an attack as a chain of animation sequences: tryAct looks for a target, enterAtk leans the
 * figure back, nextHit strikes and is called again when its sequence ends, and leaveAtk brings the
 * figure home. The hit counter and the rest position carry over from step to step. From enterAtk
 * until the return is done, an entry under the act's key holds the fight, and stop clears it when
 * the chain is cut short.
 */
#include "units/AbilityUnitActObject_Atk.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "foundation/NodeAction.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitNode.h"

namespace {

constexpr float WindUpPause = 0.4f;
constexpr float LeanDegrees = 10;
constexpr float LeanTime = 2.0f / 15;
constexpr float LungeTime = 0.1f;
constexpr float ImpactPause = 1.0f / 15;
constexpr float RecoilTime = 2.0f / 15;
constexpr float RestPause = 0.2f;
constexpr float ReturnTime = 4.0f / 15;
/// How far towards the target the figure is when it strikes, and between two hits.
constexpr float LungeReach = 0.75f;
constexpr float RecoilReach = 0.5f;
/// The share of the game speed that a killing blow leaves.
constexpr float KillingBlowSpeed = 0.1f;

} // namespace

// The configured hits plus the temporary extra ones: 2 and 1 give 3. nextHit asks again before
// every strike, so a change during the attack still counts.
int AbilityUnitActObject_Atk::maxAtkCount() const {
    const float extra = abilityUnit->activeData->getValue(UnitParameterType::ExtraAtkCountTemp);
    return saturatingAdd(config<AbilityUnitActConfig_Atk>().atkCount, roundToInt(extra));
}

// The chain's own callbacks would restore the speed and release the fight. With the sequences
// stopped, both have to be done here.
void AbilityUnitActObject_Atk::stop() {
    NodeAction::stopAllActions(this);
    mainNode()->setSlowMotion(key, 1);
    tripObject()->setHasCardActObjValue(key, false);
    AbilityUnitActObject::stop();
}

// Without a target nothing is played and the fight is not held.
void AbilityUnitActObject_Atk::tryAct(Object* /*argument*/) {
    if (!findTarget())
        return;
    node->playShakeAni();
    atkCount = 0;
    enterAtk();
}

// Asked again for every hit, so once an opponent falls, the remaining hits go to the first one
// still standing.
AbilityUnit* AbilityUnitActObject_Atk::findTarget() const {
    return firstWhere(abilityUnit->getOppositeUnit(),
                      [](AbilityUnit* unit) { return !unit->isOver && unit->activeData->currentHp() > 0; });
}

void AbilityUnitActObject_Atk::enterAtk() {
    countZeroAttack();
    AbilityUnitNode& view = *abilityUnit->unitNode;
    // Taken before the first lunge, as every later move is measured from it.
    startPos = view.saRoot->localPosition();
    view.atkLabelTr->setActive(true);
    showHitsLeft();
    tripObject()->setHasCardActObjValue(key, true);

    const bool facesRight = abilityUnit->abilityUnitType() == AbilityUnitType::Hero;
    NodeAction::createSequence(this)
        ->appendInterval(WindUpPause)
        ->append(NodeAction::rotateZTo(view.saRoot, facesRight ? -LeanDegrees : LeanDegrees, LeanTime))
        ->onComplete(whileAlive(this, &AbilityUnitActObject_Atk::nextHit));
}

// Called once from enterAtk, so it counts attacks and not hits.
void AbilityUnitActObject_Atk::countZeroAttack() {
    ChapterData& run = *abilityUnit->chapterData();
    if (run.tryAddEnemyZeroAtkCount(abilityUnit->atkValue() <= 0) && isEnemy())
        mainData()->tryAddAchievementCountByCheckData(AchievementType::ZeroEnemyAtk, run.enemyZeroAtkCount);
}

// nextHit calls this before it raises the counter, so the number includes the coming hit: three
// hits show x3, x2, x1. A single hit shows the bare attack value.
void AbilityUnitActObject_Atk::showHitsLeft() {
    std::string label = ObjectConvert::toMPString(abilityUnit->atkValue());
    if (maxAtkCount() > 1)
        label += "x" + ObjectConvert::toMPString(maxAtkCount() - atkCount);
    abilityUnit->unitNode->atkLabel->text = label;
}

void AbilityUnitActObject_Atk::nextHit() {
    const Ref<AbilityUnit> target = atkCount < maxAtkCount() ? findTarget() : nullptr;
    if (!target) {
        leaveAtk();
        return;
    }
    showHitsLeft();
    ++atkCount;
    // Read once, so that the test for a killing blow and the hit itself use the same number.
    const float value = abilityUnit->atkValue();
    if (target->checkIsDeathByHurt(value))
        mainNode()->setSlowMotion(key, KillingBlowSpeed);
    if (isEnemy())
        tripObject()->setEnemyHasAtk();

    Node* figure = abilityUnit->unitNode->saRoot;
    // The target is brought into the space of the figure's parent, where startPos is measured.
    // With the rest position at 0 and the target at 4, the figure strikes at 3 and falls back to
    // 2, from where the next lunge begins.
    const Vec3 toTarget = figure->parent()->toLocal(target->unitNode->saRoot->position()) - startPos;
    NodeAction::createSequence(this)
        ->append(NodeAction::moveLocalPosTo(figure, startPos + LungeReach * toTarget, LungeTime)->setEase(Ease::InBack))
        ->appendCallback(whileAlive(this, [this, target, value] { abilityUnit->atkAction(target, value); }))
        ->appendInterval(ImpactPause)
        ->append(NodeAction::moveLocalPosTo(figure, startPos + RecoilReach * toTarget, RecoilTime))
        ->onComplete(whileAlive(this, [this] {
            mainNode()->setSlowMotion(key, 1);
            nextHit();
        }));
}

// Also reached with hits left over, when no target remains. The fight stays held until the figure
// is back and upright, about 0.73 seconds: 0.2 of rest, then 4/15 each for the move and the turn.
void AbilityUnitActObject_Atk::leaveAtk() {
    abilityUnit->atkOverAction();
    AbilityUnitNode& view = *abilityUnit->unitNode;
    view.atkLabelTr->setActive(false);
    NodeAction::createSequence(this)
        ->appendInterval(RestPause)
        ->append(NodeAction::moveLocalPosTo(view.saRoot, startPos, ReturnTime))
        ->append(NodeAction::rotateZTo(view.saRoot, 0, ReturnTime))
        ->onComplete(whileAlive(this, [this] { tripObject()->setHasCardActObjValue(key, false); }));
}

bool AbilityUnitActObject_Atk::isEnemy() const {
    return abilityUnit->abilityUnitType() == AbilityUnitType::Enemy;
}
