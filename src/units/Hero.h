/*
 * Declares the hero as a set of overrides around AbilityUnit's life, with lists that pair what the
 * run owns with what the battle screen shows. startRelic fills those lists and stopRelic empties
 * them; in between, relics and missions change through callbacks, while perks are checked on each
 * updateRelic.
 */
#pragma once

#include "units/AbilityUnit.h"

class NpcCapabilityData;
class RelicMissionData;
class RelicMissionObject;

/// The player's fighting body. On top of a body's life it shows the run's relics and missions on the
/// battle screen, runs the missions, and may be saved once by a villager's keepsake.
class Hero : public AbilityUnit {
public:
    // Defined in Hero.cpp, so code that sees only this header can pass it around but not look
    // inside.
    class HeroNpcCapabilityObject;

    Refs<HeroNpcCapabilityObject> npcCapabilityObjects;
    // Holds the started trackers, including those of missions that have no tile. They are stopped
    // in stopRelicMissions.
    Refs<RelicMissionObject> relicMissionObjectList;

    Node* parent() const override;
    AbilityUnitType abilityUnitType() const override { return AbilityUnitType::Hero; }
    Refs<AbilityUnit> getOppositeUnit() const override;
    Refs<AbilityUnit> getAllOppositeUnit() const override;
    bool isOppositeUnit(const AbilityUnit* unit) const override;
    // Returns what the tile's shake returns, or 0 when the relic has no tile.
    float playRelicShakeIconAni(RelicObject* relicObject) override;
    // Null when the relic has no tile. The caller does not own the node.
    CardNode* getRelicNode(RelicObject* relicObject) const override;
    void addDefence(float value, bool statAddByBattle = true) override;
    CardUnit* addNewCard(CardData* cardData, Vec3 startPos, LatticeObject* targetLattice, AppearType appearType,
                         bool tryDeal) override;

protected:
    void popExtra() override;
    void pushExtra() override;
    std::string partnerClassName() const override { return "Soldier"; }
    void startRelic() override;
    void updateRelic(float dt) override;
    void stopRelic() override;
    // May return with the death still undecided, while the player is being asked.
    void runPrepareDeath() override;

private:
    // The references keep both the relic and its node alive for as long as they are paired.
    struct RelicTile {
        Ref<RelicObject> relicObject;
        Ref<CardNode> node;
    };
    // Exists only for missions that were incomplete when the battle display started, and goes once
    // the mission completes.
    struct MissionTile {
        Ref<RelicMissionData> mission;
        Ref<CardNode> node;
    };

    void startNpcCapability();
    void addNpcCapabilityObject(NpcCapabilityData* data);
    void updateNpcCapability();
    void removeNpcCapabilityObject(HeroNpcCapabilityObject* object);
    void stopNpcCapability();
    void startRelicMissions();
    void stopRelicMissions();
    void addRelicMissionNode(RelicMissionData* mission);
    void removeRelicMissionNode(RelicMissionData* mission);
    void RelicMissionDataOnStateChangeAction(RelicMissionData* mission);
    void OnAddRelicObjectAction(RelicObject* relicObject);
    void OnRemoveRelicObjectAction(RelicObject* relicObject);
    void TripObjectOnPrepareDealAction();
    void ActiveDataOnAddHealthAction(float amount);
    // Does nothing once the hero has left the prepare-death state.
    void answerRevival(bool accepted);

    std::vector<RelicTile> relicTiles;
    std::vector<MissionTile> missionTiles;
    /// Health regained since the last deal.
    float roundTotalCureValue = 0;
};
