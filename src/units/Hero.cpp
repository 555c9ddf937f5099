/*
 * Runs the hero's side of a battle: the tiles for relics and missions, the perks on the body, the
 * healing and defence totals, and the question of revival. startRelic builds the displays and
 * subscribes to changes, updateRelic drops spent perks, and stopRelic takes everything down in the
 * opposite order. The tile lists are the record of what is on screen, so additions and removals go
 * through them. Healing is summed by one callback and reported by another when the next deal is
 * prepared.
 */
#include "units/Hero.h"

#include "battle/TripObject_Battle.h"
#include "data/LocalizedUtils.h"
#include "engine/core/Numbers.h"
#include "foundation/NodeAction.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicMissionData.h"
#include "relics/RelicMissionObject.h"
#include "relics/RelicObject.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActInfoNode.h"
#include "units/AbilityUnitActNode.h"
#include "units/AbilityUnitNode.h"

/// A villager's perk, shown on the hero until it is used up.
class Hero::HeroNpcCapabilityObject : public BaseObject {
public:
    // The hero is a plain pointer, because the hero's own list holds this object; it must not
    // outlive the hero.
    HeroNpcCapabilityObject(Hero* hero, NpcCapabilityData* data) : hero(hero), data(data) {}

    bool isOver() const { return !data->canTrigger(); }

    void start() override {
        BaseObject::start();
        // Both nodes hang under the hero's unitNode, so the hero's view has to exist before start.
        infoNode = mainNode()->popAbilityUnitActInfoNode(hero->unitNode->actInfoTr);
        infoNode->refresh(data->selectDesc(), data->iconSprite(), data->bgSprite(), /*show=*/true);
        actNode = mainNode()->popAbilityUnitActNode(hero->unitNode->actNodeTr);
        actNode->startByCardData(data);
    }

    void stop() override {
        // The borrowed nodes are given back only here, so stop must be called before the object is
        // dropped. The exchange leaves no pointer to a node that someone else may be using.
        mainNode()->pushAbilityUnitActInfoNode(std::exchange(infoNode, nullptr));
        mainNode()->pushAbilityUnitActNode(std::exchange(actNode, nullptr));
        BaseObject::stop();
    }

private:
    Hero* hero;
    Ref<NpcCapabilityData> data;
    Ref<AbilityUnitActInfoNode> infoNode;
    Ref<AbilityUnitActNode> actNode;
};

Node* Hero::parent() const {
    return tripObject()->battleUI->heroTr;
}

void Hero::popExtra() {
    AbilityUnit::popExtra();
    // Both subscriptions carry this as their owner, which is how pushExtra finds and removes them.
    tripObject()->onPrepareDealAction.add(this, &Hero::TripObjectOnPrepareDealAction);
    activeData->onAddHealthAction.add(this, &Hero::ActiveDataOnAddHealthAction);
}

void Hero::pushExtra() {
    tripObject()->onPrepareDealAction.removeAll(this);
    activeData->onAddHealthAction.removeAll(this);
    AbilityUnit::pushExtra();
}

Refs<AbilityUnit> Hero::getOppositeUnit() const {
    return enemiesBehindTheirPartners();
}

Refs<AbilityUnit> Hero::getAllOppositeUnit() const {
    return tripObject()->enemyList;
}

bool Hero::isOppositeUnit(const AbilityUnit* unit) const {
    return unit->abilityUnitType() == AbilityUnitType::Enemy;
}

void Hero::addDefence(float value, bool statAddByBattle) {
    AbilityUnit::addDefence(value, statAddByBattle);
    // The battle total counts the scaled gain, not the raw value passed in. Losses, and calls with
    // statAddByBattle off, leave it alone.
    const float gained = scaledDefence(value);
    if (statAddByBattle && gained > 0)
        tripObject()->addHeroTotalDefence(gained);
}

CardUnit* Hero::addNewCard(CardData* cardData, Vec3 startPos, LatticeObject* targetLattice, AppearType appearType,
                           bool tryDeal) {
    CardUnit* piece = AbilityUnit::addNewCard(cardData, startPos, targetLattice, appearType, tryDeal);
    mainData->tryAddAchievementCountByOwnCardsData(AchievementType::OwnCards, 1, activeData);
    return piece;
}

void Hero::ActiveDataOnAddHealthAction(float amount) {
    // Each heal is rounded on its own before it is summed: 2.5 and 3.5 add 2 and 4, giving 6.
    roundTotalCureValue += roundHalfEven(amount);
}

void Hero::TripObjectOnPrepareDealAction() {
    // The exchange resets the sum on every deal, even when nothing was healed, so each report
    // covers one round only.
    if (const int healed = toInt(std::exchange(roundTotalCureValue, 0.0f)); healed > 0)
        mainData->tryAddAchievementCountByCheckData(AchievementType::CureByRound, healed);
}

void Hero::runPrepareDeath() {
    // The perk is triggered before the player is asked, not upon acceptance. Without it, death
    // goes on at once; with it, death is held back until one of the two buttons answers.
    if (!chapterData()->tryTriggerNpcCapability(NPCCapabilityType::Relive)) {
        AbilityUnit::runPrepareDeath();
        return;
    }
    using LocalizedUtils::StringForKey;
    UIManager::showPopupUI(StringForKey("提示"), StringForKey("村长的信物让你拥有了一次复活机会！"),
                           StringForKey("确认"), whileAlive(this, [this] { answerRevival(true); }),
                           StringForKey("放弃"), whileAlive(this, [this] { answerRevival(false); }));
}

void Hero::answerRevival(bool accepted) {
    // The fight may have been left while the question was open.
    if (!isInPrepareDeathState())
        return;
    if (accepted)
        reviev();
    else
        AbilityUnit::runPrepareDeath();
}

void Hero::startRelic() {
    AbilityUnit::startRelic();
    startNpcCapability();
    // Relics already owned raise no add event, so they get their tiles by a direct call; later
    // ones arrive through the subscription below.
    for (RelicObject* relic : relicObjects)
        OnAddRelicObjectAction(relic);
    onAddRelicObjectAction.add(this, &Hero::OnAddRelicObjectAction);
    onRemoveRelicObjectAction.add(this, &Hero::OnRemoveRelicObjectAction);
    startRelicMissions();
}

void Hero::updateRelic(float dt) {
    AbilityUnit::updateRelic(dt);
    updateNpcCapability();
}

void Hero::stopRelic() {
    // The listeners go before the tiles and before the base class stops the relics, so a removal
    // raised during teardown does not come back here.
    stopRelicMissions();
    onAddRelicObjectAction.removeAll(this);
    onRemoveRelicObjectAction.removeAll(this);
    // Each call erases the tile it is given, which is what ends the loop. Walking the list with an
    // iterator would break on that erase.
    while (!relicTiles.empty())
        OnRemoveRelicObjectAction(relicTiles.front().relicObject);
    stopNpcCapability();
    AbilityUnit::stopRelic();
}

CardNode* Hero::getRelicNode(RelicObject* relicObject) const {
    // An empty tile stands for no match, so callers read a null node as a relic without a tile.
    // The pointer is borrowed from the list.
    return firstWhere(relicTiles, [&](const RelicTile& tile) { return tile.relicObject == relicObject; }).node;
}

float Hero::playRelicShakeIconAni(RelicObject* relicObject) {
    CardNode* tile = getRelicNode(relicObject);
    return tile ? tile->playShakeAni() : 0;
}

void Hero::OnAddRelicObjectAction(RelicObject* relicObject) {
    // The check keeps it to one tile per relic, even if the same relic is announced twice.
    if (!getRelicNode(relicObject))
        relicTiles.push_back({relicObject, tripObject()->battleUI->addCardNodeByRelic(relicObject->relicData)});
}

void Hero::OnRemoveRelicObjectAction(RelicObject* relicObject) {
    CardNode* tile = getRelicNode(relicObject);
    if (!tile)
        return;
    std::erase_if(relicTiles, [tile](const RelicTile& each) { return each.node == tile; });
    tripObject()->battleUI->removeCardNodeByRelic(tile);
}

void Hero::startRelicMissions() {
    // A copy of the list, so that both loops see the same missions even if starting a tracker
    // changes the chapter's list.
    const Refs<RelicMissionData> missions = chapterData()->relicMissionDataList;
    for (RelicMissionData* mission : missions) {
        // A mission for which make returns null gets no tracker, but can still get a tile below.
        if (const Ref<RelicMissionObject> tracker = RelicMissionObject::make(this, mission)) {
            tracker->start();
            relicMissionObjectList.push_back(tracker);
        }
    }
    // Runs after all trackers have started, so a mission that completes during its tracker's start
    // gets no tile.
    for (RelicMissionData* mission : missions)
        if (!mission->isComplete())
            addRelicMissionNode(mission);
}

void Hero::stopRelicMissions() {
    // The tiles and their listeners go first, so state changes caused by stopping the trackers no
    // longer reach the hero.
    while (!missionTiles.empty())
        removeRelicMissionNode(missionTiles.front().mission);
    // The list is emptied before the first stop, so code called from there does not find
    // half-stopped trackers in it.
    for (RelicMissionObject* mission : std::exchange(relicMissionObjectList, {}))
        mission->stop();
}

void Hero::addRelicMissionNode(RelicMissionData* mission) {
    mission->onStateChangeAction.add(this, &Hero::RelicMissionDataOnStateChangeAction);
    missionTiles.push_back({mission, tripObject()->battleUI->addCardNodeByRelic(mission)});
}

void Hero::RelicMissionDataOnStateChangeAction(RelicMissionData* mission) {
    if (mission->isComplete())
        removeRelicMissionNode(mission);
}

void Hero::removeRelicMissionNode(RelicMissionData* mission) {
    // Unsubscribes even when no tile is found, so a second call for the same mission is harmless.
    mission->onStateChangeAction.removeAll(this);
    const auto tile = std::ranges::find_if(missionTiles, [&](const auto& each) { return each.mission == mission; });
    if (tile == missionTiles.end())
        return;
    tripObject()->battleUI->removeCardNodeByRelic(tile->node);
    missionTiles.erase(tile);
}

void Hero::startNpcCapability() {
    for (NpcCapabilityData* perk : chapterData()->npcCapabilityDataList)
        addNpcCapabilityObject(perk);
}

void Hero::addNpcCapabilityObject(NpcCapabilityData* data) {
    // canTrigger is also what isOver tests, so a spent perk is not shown here only to be removed
    // on the next update.
    if (!data->showInBattle() || !data->canTrigger())
        return;
    npcCapabilityObjects.push_back(create<HeroNpcCapabilityObject>(this, data));
    npcCapabilityObjects.back()->start();
}

void Hero::updateNpcCapability() {
    // The spent perks are picked out first, because removing one changes the list.
    for (HeroNpcCapabilityObject* perk :
         filtered(npcCapabilityObjects, [](const auto& each) { return each->isOver(); }))
        removeNpcCapabilityObject(perk);
}

void Hero::removeNpcCapabilityObject(HeroNpcCapabilityObject* object) {
    // Stopped while the list still holds it, since leaving the list may release the object.
    object->stop();
    removeFirst(npcCapabilityObjects, object);
}

void Hero::stopNpcCapability() {
    while (!npcCapabilityObjects.empty())
        removeNpcCapabilityObject(npcCapabilityObjects.front());
}
