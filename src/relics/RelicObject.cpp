/*
 * Creates the object of a relic's kind and runs the relic through a fight. Between start and stop
 * it owns a condition object; cues enter through actAction, which filters them, passes the rest to
 * the kind's triggerAct and counts a use when that returns true. An icon flight keeps the round
 * waiting until its callback has run.
 */
#include "relics/RelicObject.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/ClassTable.h"
#include "relics/RelicConditionConfig.h"
#include "relics/RelicConditionObject.h"
#include "relics/RelicData.h"
#include "relics/RelicKinds.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/StackNodes.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitNode.h"

namespace {

constexpr float DefaultIconPopScale = 1.1f;

} // namespace

Ref<RelicObject> RelicObject::make(AbilityUnit* owner, RelicData* relic) {
    using Table = ClassTable<RelicObject, AbilityUnit*, RelicData*>;
    // Each entry of RelicKinds.def becomes one row, built once on the first call. The row name
    // must equal the prefix plus the config's eftType.
    static const Table table{
#define RELIC_KIND(Name) Table::row<RelicObject_##Name>("RelicObject_" #Name),
#include "relics/RelicKinds.def"
    };
    return table.make("RelicObject_" + relic->config->eftType, owner, relic);
}

RelicObject::RelicObject(AbilityUnit* owner, RelicData* relic)
    : abilityUnit(owner), relicData(relic), _fight(owner->tripObject()) {}

RelicConfig* RelicObject::relicConfig() const {
    return relicData->config;
}

void RelicObject::start() {
    BaseObject::start();
    // The field is filled before the condition starts, because actAction refuses every cue while
    // it is null.
    conditionObject = RelicConditionObject::make(this, relicConfig()->condition);
    conditionObject->start();
}

void RelicObject::stop() {
    // The field is emptied before the condition stops, so a cue raised while stopping is refused.
    if (conditionObject)
        std::exchange(conditionObject, nullptr)->stop();
    BaseObject::stop();
}

void RelicObject::actAction(const RelicCue& cue) {
    // A relic never answers what it causes itself, and a spent one is removed only on the next frame.
    if (!conditionObject || _currentCue || relicData->forbid || relicData->isOver())
        return;
    // With a triggerRound of 3 the relic acts when currentRound is 3 or 6, but not at 4; 0 or 1
    // sets no limit.
    const int period = relicConfig()->condition->triggerRound;
    if (period > 1 && relicData->currentRound % period != 0)
        return;

    _currentCue = &cue;
    const bool acted = triggerAct(cue);
    _currentCue = nullptr;
    if (acted)
        relicData->addUseCount(1);
}

Callback<> RelicObject::holdRound(const std::string& reason) {
    // The counter gives each hold its own key, so overlapping holds with the same reason do not
    // release one another.
    const std::string busyKey = key + reason + std::to_string(_holdCount++);
    _fight->setHasCardActObjValue(busyKey, true);
    return unowned([fight = _fight, busyKey] {
        if (fight)
            fight->setHasCardActObjValue(busyKey, false);
    });
}

void RelicObject::playEftViewAni(Vec3 target, float scale, Callback<> callback) {
    const CardNode* tile = abilityUnit->getRelicNode(this);
    if (!tile)
        return;
    // The round is released after the callback, so whatever the callback starts still finds it
    // held.
    const Callback<> release = holdRound("Atk");
    const BattleUI* screen = _fight->battleUI;
    auto* icon = mainNode()->addStackNode<CardUnitBuffStackNode>(screen->unitBuffStackNode, screen->eftTr,
                                                                 tile->node->position());
    icon->show(relicData->iconSprite(), tile->node->size(),
               target == Vec3(0) ? abilityUnit->unitNode->node->position() : target,
               {.maxScale = scale == 0 ? DefaultIconPopScale : scale}, unowned([callback, release] {
                   callback();
                   release();
               }));
}
