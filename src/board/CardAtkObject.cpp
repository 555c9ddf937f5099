/*
 * Works out what a hit is worth, sets the attack up and splits its remaining hits into blows.
 * Entering Stay fills atkParameter, hides the piece and puts a borrowed copy of its widget in the
 * effects layer; leaving Stay gives the copy back and shows the piece again. In between, the
 * derived class rolls a blow, takes its cost off the count and books its hits, while further
 * firings just raise the count.
 */
#include "board/CardAtkObject.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "data/CustomGlobalConfig.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Node.h"
#include "foundation/FloatConvert.h"
#include "foundation/NodeAction.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/SimpleCardNode.h"
#include "ui/StackNodes.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActiveData.h"
#include "units/AbilityUnitNode.h"
#include "units/UnitHurtParameters.h"

namespace {

/// Every so many hits left speed the motions up by one more share.
constexpr float HitsPerSpeedUp = 8;
// The floor for a scaled motion, about a sixtieth of a second.
constexpr float ShortestMotion = 0.016666668f;
/// A blow bundles a tenth of the hits that are left.
constexpr float BlowsPerAttack = 10;
/// With more hits left than this, a beaten enemy gets them all in one.
constexpr float FinalBlowHits = 200;

} // namespace

CardAtkObject::CardAtkObject(CardUnit* piece, CardActionData* data, CardData* source)
    : CardBaseActObject(piece, data, source) {}

CardAtkObject::~CardAtkObject() = default;

float CardAtkObject::atkValue() const {
    return toFinite(roundHalfEven(baseAtkValue() * cardUnit->atkRate()));
}

// The cap applies before the attack rate, so with a rate above 1 atkValue can exceed MaxAtkValue.
// Halves round to the even number: 2.5 becomes 2.
float CardAtkObject::baseAtkValue() const {
    if (!cardUnit->canAtkObj->result())
        return 0;
    return std::min(roundHalfEven(getCurrentValue() + cardUnit->extraAtkValue()), CustomGlobalConfig::MaxAtkValue);
}

void CardAtkObject::triggerAct(const TriggerArgument& argument) {
    CardBaseActObject::triggerAct(argument);
    realTrigger();
}

bool CardAtkObject::repeatTrigger(const TriggerArgument&) {
    atkParameter.addAtkCount(1);
    // True tells handleTrigger that the firing is absorbed, so it is not queued for a replay as
    // well.
    return true;
}

void CardAtkObject::runStay() {
    CardBaseActObject::runStay();
    atkParameter = {atkValue(), cardUnit->abilityUnit->firstOppositeUnit(), 1 + cardUnit->extraAtkCount()};
    // Ending here happens before a copy is borrowed; leaveStay recognises this by the null
    // simpleCardNode.
    if (atkParameter.value <= 0 || !hasHitsToDeal()) {
        stateOver();
        return;
    }
    cardUnit->setShowNodeObj(key, false);
    lendCopy();
    beginAttack();
}

void CardAtkObject::lendCopy() {
    const Node* widget = cardUnit->viewObject();
    simpleCardNode = mainNode()->popSimpleCardNode(widget->parent());
    // The widget's local position holds only under the widget's own parent, so the copy is placed
    // there before it moves to the effects layer.
    copyNode()->setLocalPosition(widget->localPosition());
    copyNode()->setParent(battle()->battleUI->eftTr);
    simpleCardNode->startByUnit(cardUnit, {.nestingIndex = CardNode::NoMiniTiles});
}

void CardAtkObject::leaveStay() {
    if (simpleCardNode) {
        // Running motions are stopped first, or they would go on moving a copy that has already
        // been handed back.
        NodeAction::stopAllActions(copyNode());
        simpleCardNode->stopByUnit();
        mainNode()->pushSimpleCardNode(std::exchange(simpleCardNode, nullptr));
        cardUnit->setShowNodeObj(key, true);
    }
    atkParameter = {};
    CardBaseActObject::leaveStay();
}

bool CardAtkObject::hasHitsToDeal() const {
    return atkParameter.target && !atkParameter.target->isOver && atkParameter.atkCount > 0;
}

// With 20 hits left the speed-up is ceil(20 / 8) = 3, so 0.1 s becomes 0.033 s. With 56 left it
// would be 0.014 s, and the floor applies.
float CardAtkObject::scaleTime(float seconds) const {
    const float speedUp = std::max(std::ceil(atkParameter.atkCount / HitsPerSpeedUp), 1.f);
    return std::max(seconds / speedUp, ShortestMotion);
}

Node* CardAtkObject::copyNode() const {
    return simpleCardNode->node;
}

Vec3 CardAtkObject::getLatticePos() const {
    return copyNode()->parent()->toLocal(latticeObject()->viewObject()->position());
}

Vec3 CardAtkObject::getTargetWorldPos() const {
    return atkParameter.target->unitNode->node->position();
}

// Changes nothing in atkParameter; the caller has to subtract the returned cost.
CardAtkObject::Blow CardAtkObject::rollBlow() const {
    const auto& [value, target, hitsLeft] = atkParameter;
    Blow blow{target, value};
    // The target counts as dead but is not over yet, so the rest of a long attack is settled at
    // once.
    blow.isFinal = hitsLeft > FinalBlowHits && !target->isOver && target->activeData->isDeath();
    // A final blow keeps the default of one hit and multiplies the damage instead: 300 hits of 4
    // become one hit of 1200. Otherwise 25 hits left give a blow of 2.5, and anything below 10
    // gives 1. The last cost may push the count below zero, which hasHitsToDeal also treats as
    // spent.
    if (blow.isFinal)
        blow.damage *= hitsLeft;
    else
        blow.hits = std::clamp<float>(hitsLeft / BlowsPerAttack, 1, CustomGlobalConfig::MergeAtkCount);
    blow.cost = blow.isFinal ? hitsLeft : blow.hits;

    blow.isCritical = FloatConvert::toCCRandom01() <= cardUnit->criticalRate();
    if (blow.isCritical)
        blow.damage *= cardUnit->criticalDamage();
    // Rounded after the critical factor, so 3 damage at 1.5 gives 4.5 and then 4.
    blow.damage = roundHalfEven(toFinite(blow.damage));
    return blow;
}

Ref<UnitHurtParameters> CardAtkObject::makeRecord(const Blow& blow) const {
    return create<UnitHurtParameters>(blow.damage, cardUnit->abilityUnit, blow.target, cardUnit, blow.isCritical);
}

Ref<UnitHurtParameters> CardAtkObject::bookHit(const Blow& blow) const {
    auto hit = makeRecord(blow);
    for (TagType tag : sourceCardData->getSelfTags())
        hit->tagList.insert(tag);
    // The tags are on the record before the fight hears of it, so listeners can read them.
    battle()->cardAtkAbilityUnitAction(hit);
    if (blow.isFinal)
        battle()->cardAtkAbilityUnitActionByTotal(hit);
    return hit;
}

void CardAtkObject::announceTotal(const Blow& blow) const {
    if (blow.isFinal)
        return;
    const auto total = makeRecord(blow);
    // The total carries the damage of a single hit and the number of hits beside it, not their
    // product.
    total->repeat = blow.hits;
    battle()->cardAtkAbilityUnitActionByTotal(total);
}

bool CardAtkObject::Blow::isWorthShowing() const {
    return isFinal || !mainNode()->skipAni();
}

void CardAtkObject::Blow::showCriticalNotice(Node* layer, Vec3 position) const {
    if (!isCritical || !isWorthShowing())
        return;
    auto* notice = mainNode()->addStackNode<CriticalRemindNode>(mainNode()->criticalRemindNode(), layer, position);
    notice->contentLabel->text = ObjectConvert::toMPString(damage);
}
