/*
 * Fires the effects of a group, either one for each call or all together with growing delays.
 * Effects join through `add` and leave through `remove`, and both only mark the order as stale;
 * the basic `tryTriggerAct` sorts when it next needs the order. The other kinds override that
 * method to choose how the delays are applied.
 */
#include "battle/BattleCardActObject.h"

#include "battle/LatticeObject.h"
#include "board/CardBaseActObject.h"
#include "board/CardUnit.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "root/EducationNode.h"

namespace {

/// A staggered group spreads over a second, at most a third of one between two effects.
constexpr float StaggerSpan = 1;
constexpr float LongestStagger = 1.0f / 3;
constexpr float AttackSpan = 0.5f;

} // namespace

Ref<BattleCardActObject> BattleCardActObject::makeOfKind(const std::string& className, int order, bool death) {
    using Table = ClassTable<BattleCardActObject, int, bool>;
    // Built on the first call and then reused. A new kind needs a row here before it can be made
    // by name.
    static const Table kinds{
        Table::row<BattleCardActObject>("BattleCardActObject"),
        Table::row<BattleCardActObject_Atk>("BattleCardActObject_Atk"),
        Table::row<BattleCardActObject_Fire>("BattleCardActObject_Fire"),
        Table::row<BattleCardActObject_AddHeroDefence>("BattleCardActObject_AddHeroDefence"),
        Table::row<BattleCardActObject_TriggerDelay>("BattleCardActObject_TriggerDelay"),
        Table::row<BattleCardActObject_DeleteTarget>("BattleCardActObject_DeleteTarget"),
    };
    return kinds.make(className, order, death);
}

void BattleCardActObject::add(CardBaseActObject* actObject) {
    actObjects.push_back(actObject);
    needSort = true;
}

void BattleCardActObject::remove(CardBaseActObject* actObject) {
    removeFirst(actObjects, actObject);
    needSort = true;
}

void BattleCardActObject::tryTriggerAct() {
    if (actObjects.empty())
        return;
    if (std::exchange(needSort, false)) {
        // The lowest row goes first, and within a row the lowest x: (3, 0) comes before (0, 1).
        // Being stable, the sort leaves effects of the same cell in the order they joined.
        std::ranges::stable_sort(actObjects, {}, [](const Ref<CardBaseActObject>& effect) {
            const Vec2i cell = effect->cardUnit->latticeObject->pos();
            return std::pair(cell.y, cell.x);
        });
    }
    // The front effect is not taken out here. The next one gets its turn only after this one has
    // left through `remove`.
    if (mainNode()->skipAni())
        triggerStaggered();
    else
        actObjects.front()->tryTriggerAct();
}

void BattleCardActObject::triggerStaggered() {
    // Goes over a copy, since an effect that fires may take itself out of the group during the
    // loop.
    const auto effects = snapshot(actObjects);
    for (int i = 0; i < countOf(effects); ++i)
        effects[i]->tryTriggerActDelay(staggerOf(i, countOf(effects), StaggerSpan, LongestStagger));
}

void BattleCardActObject::triggerWithActDelays(float span, float longestStep) {
    const auto effects = snapshot(actObjects);
    for (int i = 0; i < countOf(effects); ++i) {
        // Set before the trigger, so that the effect finds its delay when it fires.
        effects[i]->actDelay = staggerOf(i, countOf(effects), span, longestStep);
        effects[i]->tryTriggerAct();
    }
}

// Five effects over 1 second with steps of at most 1/3 start at 0, 0.2, 0.4, 0.6 and 0.8; two
// start at 0 and 1/3, as the step is capped. `count` must not be 0, which the loops that call this
// ensure.
float BattleCardActObject::staggerOf(int index, int count, float span, float longestStep) {
    return static_cast<float>(index) * std::min(span / static_cast<float>(count), longestStep);
}

void BattleCardActObject_Atk::tryTriggerAct() {
    // The cap equals the span and so never shortens a step: two attacks start at 0 and 0.25
    // seconds, four are 0.125 apart.
    triggerWithActDelays(AttackSpan, AttackSpan);
}

void BattleCardActObject_AddHeroDefence::tryTriggerAct() {
    triggerWithActDelays(StaggerSpan, LongestStagger);
}
