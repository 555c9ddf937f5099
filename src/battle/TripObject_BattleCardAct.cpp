/*
 * Files the effects of pieces into groups by order and fires them while the CardAct state lasts.
 * addActObj keeps two ascending lists, one for effects marked `death` and one for the rest. On
 * each tick updateCardAct stops at the first thing that applies: something busy, a hero who is
 * over, a relic merge, a common merge, one-shot groups, and last the front regular group. When no
 * regular group is left it moves on to HeroPartnerAct. The hurry and skip speeds set during the
 * phase are taken back in leaveCardAct.
 */
#include "battle/TripObject_Battle.h"

#include "battle/BattleCardActObject.h"
#include "board/CardActConditionObject_Order.h"
#include "board/CardBaseActObject.h"
#include "engine/core/Lists.h"
#include "engine/scene/Time.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/BattleObject.h"

namespace {

/// A phase that has lasted so many real seconds begins to hurry, by this much more each second.
constexpr float PatienceSeconds = 30;
constexpr float HurryPerSecond = 0.5f;
/// The game speed at which a skipped phase passes.
constexpr float SkipSpeed = 100000;

BattleCardActObject* groupOfOrder(const Refs<BattleCardActObject>& groups, int order) {
    return firstWhere(groups, [order](BattleCardActObject* group) { return group->order == order; });
}

} // namespace

// Each source marks itself under its own key, so one that finishes does not clear the mark of
// another.
void TripObject_Battle::setHasCardActObjValue(const std::string& busyKey, bool value) {
    if (value)
        hasCardActObj->set(busyKey, true);
    else
        hasCardActObj->removeKey(busyKey);
}

void TripObject_Battle::addActObj(int order, CardBaseActObject* actObject) {
    const CardBaseActConfig& effect = *actObject->actConfig();
    auto& groups = effect.death ? _battleCardActObjectsOnce : _battleCardActObjects;
    // Groups are looked up by order alone, so the type of the first effect filed under an order
    // picks the group's class and later effects join that group.
    Ref<BattleCardActObject> group = groupOfOrder(groups, order);
    if (!group) {
        group = BattleCardActObject::makeOfKind(CardActConditionObject_Order::groupClassName(effect.type), order,
                                                effect.death);
        // Inserting before the first higher order keeps the list ascending: 2 added to 1 and 3
        // gives 1, 2, 3. updateCardAct relies on the front group having the lowest order.
        groups.insert(std::ranges::find_if(groups, [order](const auto& each) { return each->order > order; }), group);
    }
    group->add(actObject);
}

void TripObject_Battle::removeActObject(int order, CardBaseActObject* actObject) {
    // An effect may have become one-shot, or ceased to be, since it was filed.
    for (const auto* groups : {&_battleCardActObjects, &_battleCardActObjectsOnce})
        if (BattleCardActObject* group = groupOfOrder(*groups, order))
            group->remove(actObject);
}

void TripObject_Battle::runCardAct() {
    onEnterCardActStateAction();
    cardActDelay = 0;
    // The subscription catches a change of the setting during the phase; the call after it applies
    // the value that already holds.
    battleObject->onSkipAnimationChangeAction.add(this, &TripObject_Battle::applySkipAnimation);
    applySkipAnimation();
}

void TripObject_Battle::updateCardAct() {
    cardActDelay += Time::deltaTime();
    // After 40 seconds the value is (40 - 30) * 0.5 = 5.
    if (cardActDelay > PatienceSeconds)
        setCurrentTempTimeScale((cardActDelay - PatienceSeconds) * HurryPerSecond);

    if (isBusy() || checkIsOver() || tryMergeUnitByRelic() || tryMerge() || triggerOneShotGroups())
        return;
    // Triggering does not drop a group. It stays in front until its actObjects are empty, so it
    // may be triggered on several ticks before the next order has its turn.
    if (_battleCardActObjects.empty())
        checkIsOver(TripBattleStatus::HeroPartnerAct);
    else if (_battleCardActObjects.front()->actObjects.empty())
        _battleCardActObjects.erase(_battleCardActObjects.begin());
    else
        triggerGroup(_battleCardActObjects.front());
}

bool TripObject_Battle::triggerOneShotGroups() {
    auto& groups = _battleCardActObjectsOnce;
    std::erase_if(groups, [](BattleCardActObject* group) { return group->actObjects.empty(); });
    if (groups.empty())
        return false;

    // In a skipped phase all but the attacks go at once.
    auto due = filtered(groups, [](BattleCardActObject* group) { return mainNode()->skipAni() && !group->isAttack(); });
    // Without skipping, or when only attacks are left, just the front group goes. `due` is a list
    // of its own, so effects may change `groups` while it is walked.
    if (due.empty())
        due = {groups.front()};
    for (BattleCardActObject* group : due)
        triggerGroup(group);
    return true;
}

void TripObject_Battle::triggerGroup(BattleCardActObject* group) {
    if (group->isAttack())
        onCardPrepareAtkAction();
    group->tryTriggerAct();
}

void TripObject_Battle::leaveCardAct() {
    setTimeSkipBySkip(0);
    battleObject->onSkipAnimationChangeAction.removeAll(this);
    setCurrentTempTimeScale(0);

    // The count is reported before it is zeroed, so the next phase starts afresh; a count of zero
    // is not reported.
    if (criticalHurtEnemyContByRound > 0) {
        mainData()->tryAddAchievementCountByTripBattle(AchievementType::CriticalCountOnRound,
                                                       criticalHurtEnemyContByRound, this);
        criticalHurtEnemyContByRound = 0;
    }
    mainData()->tryAddAchievementCountByTripBattle(AchievementType::CardInField, 1, this);
    onLeaveSoldierActStateAction();
}

void TripObject_Battle::setCurrentTempTimeScale(float value) {
    // The exchange stores the new value and yields the old one, so the main node hears of changes
    // only.
    if (value != std::exchange(_currentTempTimeScale, value))
        mainNode()->setTimeScale(className() + "_TempTimescale", value);
}

void TripObject_Battle::applySkipAnimation() {
    setTimeSkipBySkip(battleObject->skipAnimation ? SkipSpeed : 0);
}

void TripObject_Battle::setTimeSkipBySkip(float value) {
    const std::string source = className() + "_SkipAnimation";
    mainNode()->setTimeScale(source, value);
    mainNode()->setSkipAniObj(source, value > 0);
}
