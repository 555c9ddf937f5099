/*
 * Plays the ranged attack as a chain of timed steps: the copy swells to its aiming scale, then
 * pulls back and lunges in turn, shooting once per lunge, until no hits are left or the target is
 * over. Each step queues the next with afterGameTime, so clearing the timers breaks the chain. A
 * shot takes its hits off atkParameter as it leaves, while the damage waits for the projectile to
 * land.
 */
#include "board/CardActObject_Fire.h"

#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "ui/StackNodes.h"
#include "units/AbilityUnit.h"
#include "units/UnitHurtParameters.h"
#include "units/UnitManager.h"

namespace {

constexpr float AimScale = 0.95f;
constexpr float StrokeSeconds = 0.1f;
constexpr float PullBackDistance = 70;
constexpr float LungeDistance = 35;
constexpr float SettleSeconds = 0.2f;

void showSplinters(const CardData* shooter, Node* layer, Vec3 position) {
    EducationNode* root = EducationNode::Instance();
    auto* splinters = root->addStackNode<CardUnitHitStackNode>(root->cardHitNode(), layer, position);
    splinters->setSprites(shooter->bgSprite(), shooter->iconSprite());
    AudioManager::Instance()->PlaySound(splinters->node, AudioClips::FireAtk);
}

} // namespace

void CardActObject_Fire::beginAttack() {
    runAtkWait();
}

void CardActObject_Fire::runAtkWait() {
    NodeAction::scaleTo(copyNode(), Vec3(AimScale), actDelay);
    afterGameTime(actDelay, [this] { runAtkEnterFire(); });
}

void CardActObject_Fire::runAtkEnterFire() {
    if (!hasHitsToDeal())
        return runAtkPrepareOver();
    const float seconds = scaleTime(StrokeSeconds);
    lean(-PullBackDistance, seconds);
    afterGameTime(seconds, [this] { runAtkFire(); });
}

void CardActObject_Fire::runAtkFire() {
    const float seconds = scaleTime(StrokeSeconds);
    lean(LungeDistance, seconds);
    // Queued before the return to runAtkEnterFire: at the shortest stroke both can fall due in one
    // update, and timers run in the order they were added, so the shot still spends its hits
    // before they are counted again.
    afterGameTime(seconds / 3, [this] { shoot(); });
    afterGameTime(seconds, [this] { runAtkEnterFire(); });
}

void CardActObject_Fire::runAtkPrepareOver() {
    NodeAction::stopAllActions(copyNode());
    NodeAction::moveLocalPosTo(copyNode(), getLatticePos(), SettleSeconds);
    NodeAction::scaleTo(copyNode(), Vec3(1), SettleSeconds);
    // Firings that arrive while the copy settles raise the hit count, so the attack takes aim
    // again instead of ending with hits unspent.
    afterGameTime(SettleSeconds, [this] {
        if (hasHitsToDeal())
            runAtkWait();
        else
            stateOver();
    });
}

void CardActObject_Fire::lean(float distance, float seconds) {
    // The direction is taken from where the copy is now, but the offset from its cell, so repeated
    // strokes do not drift away.
    const Vec3 towardsTarget = directionOf(getTargetWorldPos() - copyNode()->position());
    NodeAction::moveLocalPosTo(copyNode(), getLatticePos() + towardsTarget * distance, seconds);
}

void CardActObject_Fire::shoot() {
    if (atkParameter.target->isOver)
        return;
    // The roll reads the hits left, so it must come before costAtkCount lowers them.
    const Blow blow = rollBlow();
    const Vec3 from = copyNode()->position();
    const Vec3 to = getTargetWorldPos();
    atkParameter.costAtkCount(blow.cost);

    Refs<UnitHurtParameters> hits;
    // With 25 hits left a blow has 2.5 hits: it costs 2.5 and books 3 records.
    for (int hit = 0; hit < ceilToInt(blow.hits); ++hit)
        hits.push_back(bookHit(blow));
    announceTotal(blow);

    // Everything is captured by value and `this` is left out, because the landing may come after
    // this effect has stopped.
    const auto land = [blow, hits, to, shooter = cardUnit->cardData, layer = battle()->battleUI->eftTr] {
        if (blow.target->isOver)
            return;
        blow.showCriticalNotice(layer, to);
        for (const auto& hit : hits)
            blow.target->hurt(hit, nullptr);
        if (blow.isWorthShowing())
            showSplinters(shooter, layer, to);
    };
    unitManager()->createEffectBullet(battle(), from, to, cardUnit->cardConfig()->url, unowned(land),
                                      EffectBulletLocusType::Line);
}
