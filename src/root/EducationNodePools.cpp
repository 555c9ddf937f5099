/*
 * Lends pooled views to the screens and runs short-lived effects over time. The pop methods take a
 * view from the pool of its class and reset as much of its transform as that kind needs; the push
 * methods return it to the same pool. Effects go through addStackNode into stackNodesList, are
 * advanced by updateStack, and leave through retireStackNode, whether their time ran out or
 * clearStackNode ended them all. Their pools are keyed by template path, so an effect is stored
 * together with its source.
 */
#include "data/CacheManager.h"
#include "engine/scene/Template.h"
#include "root/EducationNode.h"
#include "screens/widgets/CardDialogNode.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "screens/widgets/SimpleCardNode.h"
#include "ui/BaseStackNode.h"
#include "units/AbilityUnitActInfoNode.h"
#include "units/AbilityUnitActNode.h"
#include "units/FlyIconUnit.h"

namespace {

constexpr float LentTileSize = 256;

/// Each kind of view has one pool, named after its class.
template <class View>
View* lendView(const std::string& path, Node* parent) {
    // The path plays no part in the key: two templates lent as the same class would share one
    // pool, and a caller could receive the other's node.
    return CacheManager::popCompent<View>(classNameOf(typeid(View)), Template::load(path), parent);
}

template <class View>
void takeBackView(View* view) {
    CacheManager::pushCompent(classNameOf(typeid(View)), view);
}

template <class View>
View* lendCell(const std::string& path, Node* parent) {
    View* cell = lendView<View>(path, parent);
    // A view keeps the scale its last user left on it, so it is reset on every loan rather than on
    // return.
    cell->node->setLocalScale(1);
    return cell;
}

/// A tile comes back from layouts and flights in any shape, and goes out centred and square.
template <class View>
View* lendTile(const std::string& path, Node* parent) {
    constexpr Vec2 Middle{0.5f, 0.5f};
    View* tile = lendCell<View>(path, parent);
    Node* node = tile->node;
    // With both anchors on one point the size delta is the whole size, here 256 by 256, whatever
    // the size of the parent. Anchors and pivot are set before the position, which is measured
    // from them.
    node->setAnchors(Middle, Middle);
    node->setPivot(Middle);
    node->setSizeDelta(Vec2(LentTileSize));
    node->setLocalPosition(Vec3(0));
    node->setLocalEulerAngles(Vec3(0));
    return tile;
}

} // namespace

CardNode* EducationNode::popCardNode(Node* parent) {
    return lendTile<CardNode>("Prefabs/UI/BattleUI/CardNode", parent);
}

void EducationNode::pushCardNode(CardNode* view) {
    takeBackView(view);
}

SimpleCardNode* EducationNode::popSimpleCardNode(Node* parent) {
    return lendTile<SimpleCardNode>("Prefabs/UI/BattleUI/SimpleCardNode", parent);
}

void EducationNode::pushSimpleCardNode(SimpleCardNode* view) {
    takeBackView(view);
}

SelectCardNode* EducationNode::popSelectCardNode(Node* parent) {
    return lendCell<SelectCardNode>("Prefabs/UI/SelectCardUI/SelectCardNode", parent);
}

void EducationNode::pushSelectCardNode(SelectCardNode* view) {
    takeBackView(view);
}

HorizontalSelectCardNode* EducationNode::popHorizontalSelectCardNode(Node* parent) {
    return lendCell<HorizontalSelectCardNode>("Prefabs/UI/SelectCardUI/HorizontalSelectCardNode", parent);
}

void EducationNode::pushHorizontalSelectCardNode(HorizontalSelectCardNode* view) {
    takeBackView(view);
}

VerticalSelectCardNode* EducationNode::popVerticalSelectCardNode(Node* parent) {
    return lendCell<VerticalSelectCardNode>("Prefabs/UI/SelectCardUI/VerticalSelectCardNode", parent);
}

void EducationNode::pushVerticalSelectCardNode(VerticalSelectCardNode* view) {
    takeBackView(view);
}

SimpleSelectCardNode* EducationNode::popSimpleSelectCardNode(Node* parent) {
    return lendCell<SimpleSelectCardNode>("Prefabs/UI/SelectCardUI/SimpleSelectCardNode", parent);
}

void EducationNode::pushSimpleSelectCardNode(SimpleSelectCardNode* view) {
    takeBackView(view);
}

CardDialogNode* EducationNode::popCardDialogNode(Node* parent) {
    return lendView<CardDialogNode>("Prefabs/Card/CardDialogNode", parent);
}

void EducationNode::pushCardDialogNode(CardDialogNode* view) {
    takeBackView(view);
}

FlyIconNode* EducationNode::popFlyIconNode(Node* parent) {
    return lendView<FlyIconNode>("Prefabs/Normal/FlyIconUnit", parent);
}

void EducationNode::pushFlyIconNode(FlyIconNode* view) {
    takeBackView(view);
}

AbilityUnitActNode* EducationNode::popAbilityUnitActNode(Node* parent) {
    return lendView<AbilityUnitActNode>("Prefabs/AbilityUnit/AbilityUnitActNode", parent);
}

void EducationNode::pushAbilityUnitActNode(AbilityUnitActNode* view) {
    takeBackView(view);
}

AbilityUnitActInfoNode* EducationNode::popAbilityUnitActInfoNode(Node* parent) {
    return lendView<AbilityUnitActInfoNode>("Prefabs/AbilityUnit/AbilityUnitActInfoNode", parent);
}

void EducationNode::pushAbilityUnitActInfoNode(AbilityUnitActInfoNode* view) {
    // A user may have hidden the node; it is switched on again so that the hidden state does not
    // go into the pool with it.
    view->node->setActive(true);
    takeBackView(view);
}

Template* EducationNode::abilityUnitNode() const {
    return Template::load("Prefabs/AbilityUnit/AbilityUnitNode");
}

Template* EducationNode::cardHitNode() const {
    return Template::load("Prefabs/Particle/cardhit");
}

Template* EducationNode::effectBulletNode() const {
    return Template::load("Prefabs/Normal/EffectBullet");
}

Template* EducationNode::criticalRemindNode() const {
    return Template::load("Prefabs/Normal/CriticalRemindNode");
}

Template* EducationNode::flyIconNode() const {
    return Template::load("Prefabs/Normal/FlyIconUnit");
}

Template* EducationNode::numberBulletNode() const {
    return Template::load("Prefabs/Normal/BulletNode");
}

// Lends an effect, places it and puts it on the live list. The node is cleared first, so settings
// from its last use do not carry over. startAction runs before the effect is listed, so if that
// action calls clearStackNode, this effect is not among those ended.
BaseStackNode* EducationNode::addStackNode(Template* source, Node* parent, Vec3 worldPosition,
                                           const Callback<>& startAction) {
    // Several templates share one class, so the pool goes by the template.
    auto* effect = CacheManager::popCompent<BaseStackNode>(source->path(), source, parent);
    effect->clear();
    effect->node->setPosition(worldPosition);
    startAction();
    stackNodesList.push_back({effect, source});
    return effect;
}

// Advances each live effect and retires those whose time is up. With a delay of 0.5 and steps of
// 0.2, the time reads 0.2, 0.4, 0.6, and the third step ends the effect after one last
// updateAction. The working copy is a member, so no effect's action may call updateStack again.
void EducationNode::updateStack(float dt) {
    // An effect's actions may add effects, or end them all.
    tempStackNodesList = stackNodesList;
    for (const LiveEffect& live : tempStackNodesList) {
        // An effect earlier in this pass may have ended this one, whose node is then back in the
        // pool and must not be advanced.
        if (!contains(stackNodesList, live))
            continue;
        BaseStackNode* effect = live.effect;
        effect->currentDelay += dt;
        effect->updateAction(dt);
        if (effect->currentDelay >= effect->delay())
            effect->setIsOver(true);
        if (effect->isOver())
            retireStackNode(live);
    }
    tempStackNodesList.clear();
}

// Takes the front entry until none is left instead of iterating, because a stopAction may change
// the list. Effects added by a stopAction are ended too, so one that adds another each time would
// keep this loop running.
void EducationNode::clearStackNode() {
    while (!stackNodesList.empty())
        retireStackNode(stackNodesList.front());
}

// Takes its entry by value, since clearStackNode passes a reference into the very list that is
// shortened here. Removal comes first and decides the rest: a second call for the same entry finds
// nothing and returns, so the node is pooled once and stopAction runs once.
void EducationNode::retireStackNode(LiveEffect live) {
    if (!removeFirst(stackNodesList, live))
        return;
    // Copied out before the node is cleared and pooled. It is called last, when the effect is off
    // the list and its node can be lent again to whatever the action starts.
    const Callback<> stopAction = live.effect->stopAction;
    live.effect->clear();
    CacheManager::pushCompent(live.source->path(), live.effect);
    stopAction();
}
