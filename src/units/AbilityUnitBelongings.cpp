/*
 * Runs what a unit brings into a fight by pairing its stored data with live objects. The start
 * methods build objects or hook actions, and the matching stop methods undo that, so both must be
 * called in pairs. Changes in activeData reach the live side through actions: a relic gained
 * during the fight arrives at addRelic, and a spent one leaves through removeRelic. Boss rewards
 * are looked up at each hit, deal or merge, so a new level counts from the next such event.
 */
#include "units/AbilityUnit.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "pieces/CardData.h"
#include "relics/RelicObject.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "runs/BossRewardData.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnitActObject.h"
#include "units/UnitManager.h"

// What a fighting body carries through a fight: acts, relics, partners, boss rewards and pieces.

void AbilityUnit::startAct() {
    auto configs = activeData->getAllActConfig();
    // The acts start one after another in this order, and the view starts only once their objects
    // exist.
    AbilityUnitActConfig::sortByActOrder(configs);
    for (AbilityUnitActConfig* actConfig : configs)
        addActObject(actConfig);
    startActView();
}

void AbilityUnit::addActObject(AbilityUnitActConfig* actConfig) {
    const auto act = AbilityUnitActObject::makeOfKind(this, actConfig);
    // Started before it joins the list, so updateAct and the listeners of onAddActObjectAction
    // meet an act that is already running.
    act->start();
    actObjectList.push_back(act);
    onAddActObjectAction();
}

void AbilityUnit::updateAct(float dt) {
    for (AbilityUnitActObject* act : actObjectList)
        act->update(dt);
}

void AbilityUnit::removeActObject(AbilityUnitActObject* actObject) {
    actObject->stop();
    removeFirst(actObjectList, actObject);
    onRemoveActObjectAction();
}

void AbilityUnit::stopAct() {
    // Takes the front each time because every removal shortens the list, which a plain loop over
    // it would not survive.
    while (!actObjectList.empty())
        removeActObject(actObjectList.front());
    stopActView();
}

void AbilityUnit::startRelic() {
    // Relics already held raise no add action, so they are built here; the hooks below cover those
    // that come later. Copies are walked in case a starting relic changes the lists.
    for (RelicData* relic : snapshot(activeData->relicDataList))
        addRelic(relic);
    for (RelicData* relic : snapshot(activeData->tempRelicDataList))
        addRelic(relic);
    activeData->onAddRelicDataAction.add(this, &AbilityUnit::addRelic);
    activeData->onAddTempRelicAction.add(this, &AbilityUnit::addRelic);
    activeData->onRemoveTempRelicAction.add(this, &AbilityUnit::removeRelic);
}

RelicObject* AbilityUnit::findRelicObject(const RelicData* relicData) const {
    return firstWhere(relicObjects, [relicData](RelicObject* relic) { return relic->relicData == relicData; });
}

RelicObject* AbilityUnit::addRelic(RelicData* relicData) {
    // A relic has one live object at most: a second call for the same data returns null, as does a
    // relic for which make yields nothing.
    if (findRelicObject(relicData))
        return nullptr;
    const Ref<RelicObject> relic = RelicObject::make(this, relicData);
    if (!relic)
        return nullptr;
    relic->start();
    relicObjects.push_back(relic);
    onAddRelicObjectAction(relic);
    return relic;
}

void AbilityUnit::removeRelic(RelicData* relicData) {
    RelicObject* relic = findRelicObject(relicData);
    if (!relic)
        return;
    relic->stop();
    removeFirst(relicObjects, relic);
    onRemoveRelicObjectAction(relic);
}

void AbilityUnit::updateRelic(float /*dt*/) {
    // Removes the data only. onRemoveTempRelicAction then leads back to removeRelic, which stops
    // the live object.
    activeData->removeSpentTempRelics();
}

void AbilityUnit::stopRelic() {
    // The hooks go first, so that a relic gained while the others are stopping builds no new
    // object. The relic data stays in activeData, from which a later startRelic can build again.
    activeData->onAddRelicDataAction.removeAll(this);
    activeData->onAddTempRelicAction.removeAll(this);
    activeData->onRemoveTempRelicAction.removeAll(this);
    while (!relicObjects.empty())
        removeRelic(relicObjects.front()->relicData);
}

void AbilityUnit::addPartner(AbilityUnitActiveData* partnerData) {
    AbilityUnit* partner = unitMgr->createAbilityUnit(partnerData, partnerClassName());
    // Through this hook a destroyed partner is taken off the list.
    partner->onDestroyAction.add(this, &AbilityUnit::removePartner);
    partnerUnitList.push_back(partner);
}

void AbilityUnit::removePartner(Unit* unit) {
    if (removeFirst(partnerUnitList, as<AbilityUnit>(unit)))
        unit->onDestroyAction.remove(this, &AbilityUnit::removePartner);
}

void AbilityUnit::startPartner() {
    for (AbilityUnit* partner : partnerUnitList)
        partner->onDestroyAction.add(this, &AbilityUnit::removePartner);
}

void AbilityUnit::stopPartner() {
    // Only the hooks go. partnerUnitList is kept, so startPartner can attach to the same partners
    // again.
    for (AbilityUnit* partner : partnerUnitList)
        partner->onDestroyAction.remove(this, &AbilityUnit::removePartner);
}

// Partners stand ahead of the enemy they belong to. A first enemy with two partners and a second
// with none give partner, partner, first enemy, second enemy.
Refs<AbilityUnit> AbilityUnit::enemiesBehindTheirPartners() const {
    Refs<AbilityUnit> line;
    for (AbilityUnit* enemy : tripObject()->enemyList) {
        appendAll(line, enemy->partnerUnitList);
        line.push_back(enemy);
    }
    return line;
}

void AbilityUnit::startAction() {
    onHurtTargetAction.add(this, &AbilityUnit::OnHurtTargetActionByAbilityUnit);
    tripObject()->onAfterCardDealAction.add(this, &AbilityUnit::TripObjectOnAfterCardDealActionByAbilityUnit);
    tripObject()->onMergeAction.add(this, &AbilityUnit::TripObjectOnMergeAction);
    // Passes the data's action on as the unit's own. The lambda is registered under this unit, so
    // removeAll in stopAction drops it too.
    activeData->onGetNewCardAction.add(this, [this](CardData* card) { onGetNewCardAction(card); });
}

void AbilityUnit::stopAction() {
    onHurtTargetAction.removeAll(this);
    tripObject()->onAfterCardDealAction.removeAll(this);
    tripObject()->onMergeAction.removeAll(this);
    activeData->onGetNewCardAction.removeAll(this);
}

BossRewardData* AbilityUnit::activeBossReward(BossRewardType type) const {
    BossRewardData* reward = activeData->getBossRewardData(type);
    // Level 0 counts as no reward. loadBossRewards keeps an entry for each kind, so finding one
    // does not mean it was ever taken.
    return reward && reward->level >= 1 ? reward : nullptr;
}

void AbilityUnit::healByReward(float amount) {
    activeData->setCurrentHp(activeData->currentHp() + amount);
    // The icon is given the amount asked for, whatever setCurrentHp makes of it.
    unitMgr->createFlyIconUnit(healthBar()->node->position(), "cureIcon", amount);
}

void AbilityUnit::OnHurtTargetActionByAbilityUnit(UnitHurtParameters* hit) {
    ++hurtTargetCount;
    if (const BossRewardData* reward = activeBossReward(BossRewardType::CureByAtkCount)) {
        // With value2 at 3, hits 3, 6 and 9 heal. The test for more than zero also keeps the
        // remainder from dividing by zero.
        const int hitsPerCure = toInt(reward->config->value2);
        if (hitsPerCure > 0 && hurtTargetCount % hitsPerCure == 0)
            healByReward(roundHalfEven(reward->value()));
    }
    if (const BossRewardData* reward = activeBossReward(BossRewardType::CureByAtkValue)) {
        // The value is a percentage of the damage, rounded down: 15 with a hit of 30 gives 4.5, so
        // 4 is healed. A hit of 5 gives 0.75, which drops to 0, so there is neither healing nor an
        // icon.
        const float drained = std::floor(reward->value() / 100 * hit->finalHurtValue);
        if (drained > 0)
            healByReward(drained);
    }
}

void AbilityUnit::TripObjectOnAfterCardDealActionByAbilityUnit(AbilityUnitType /*type*/, AbilityUnit* unit) {
    if (unit != this)
        return;
    // The value is a percentage, so 20 is stored as 0.2. Locked cells get it too.
    if (const BossRewardData* reward = activeBossReward(BossRewardType::AddCritical))
        for (LatticeObject* cell : tripObject()->getAllLattices(/*containLock=*/true))
            cell->criticalRateObj->set(key, reward->value() / 100);

    const auto weakenTarget = [this](BossRewardType type, UnitParameterType parameter) {
        // The target is looked up only when the reward is active, and without an opposite unit
        // nothing happens.
        const BossRewardData* reward = activeBossReward(type);
        if (const AbilityUnit* target = reward ? firstOppositeUnit() : nullptr)
            target->activeData->addValue(parameter, reward->value() / 100, key);
    };
    weakenTarget(BossRewardType::AddEnemyHurtRate, UnitParameterType::AddHurtRateTemp);
    weakenTarget(BossRewardType::ReduceEnemyAtkRate, UnitParameterType::ReduceAtkRateTemp);
}

void AbilityUnit::TripObjectOnMergeAction(CardData* /*merged*/) {
    if (const BossRewardData* reward = activeBossReward(BossRewardType::MergeCure))
        healByReward(roundHalfEven(reward->value()));
}

CardUnit* AbilityUnit::tryDealCard(LatticeObject* targetLattice, AppearType appearType, CardData* cardData,
                                   float waitDelay) {
    // An empty hand ends the call even when the caller names a card.
    if (activeData->cardDataList.empty())
        return nullptr;
    if (!cardData)
        cardData = ListConvert::getRandomOne(activeData->cardDataList);
    CardUnit* piece = targetLattice->addCardUnitByStart(this, cardData, Vec3(0), appearType, waitDelay);
    // The card leaves the hand after the piece is placed, so code run by addCardUnitByStart still
    // finds it there.
    activeData->removeCard(cardData, /*invokeCountChangeAction=*/true);
    return piece;
}

CardUnit* AbilityUnit::addNewCard(CardData* cardData, Vec3 startPos, LatticeObject* targetLattice,
                                  AppearType appearType, bool tryDeal) {
    mainData->tryAddAchievementCountByCheckData(AchievementType::GetCardCountByUnit, 1);
    mainData->tryAddAchievementCountByCardCheckData(AchievementType::AddUnitByCard, 1, cardData);
    // Without a given cell a random empty one is used. When the board is full there is none, and
    // the card goes to the hand instead.
    if (tryDeal && !targetLattice)
        targetLattice = ListConvert::getRandomOne(tripObject()->getEmptyLattice());
    // With tryDeal false the card goes to the hand even if a cell was given. Null tells the caller
    // that no piece was placed.
    if (!tryDeal || !targetLattice) {
        activeData->addNewCard(cardData);
        return nullptr;
    }
    CardUnit* piece = targetLattice->addCardUnitByStart(this, cardData, startPos, appearType);
    // This path bypasses the addNewCard of activeData, whose action would otherwise be forwarded,
    // so the unit raises its own.
    onGetNewCardAction(cardData);
    return piece;
}
