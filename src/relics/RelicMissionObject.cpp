/*
 * Links a mission to a fight: it listens for the events that the mission counts and lends the
 * owner the promised relic once the mission is complete. make picks the subclass for the mission's
 * type, and start calls its watch to subscribe. Counts go to the mission data, whose state event
 * comes back to applyState, which adds the relic. stop undoes both the subscriptions and the
 * relic.
 */
#include "relics/RelicMissionObject.h"

#include "battle/TripObject_Battle.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "relics/RelicObject.h"
#include "units/AbilityUnit.h"
#include "units/UnitManager.h"

namespace {

class RelicMissionObject_Merge : public RelicMissionObject {
    using RelicMissionObject::RelicMissionObject;

    void watch() override {
        subscribe(unit->tripObject(), unit->tripObject()->onMergeAction, [this](const CardData* merged) {
            // Temporary pieces do not count, here or in the GetCard mission.
            if (!merged->isTemp)
                countOne();
        });
    }
};

class RelicMissionObject_GetCard : public RelicMissionObject {
    using RelicMissionObject::RelicMissionObject;

    void watch() override {
        subscribe(unit, unit->onGetNewCardAction, [this](const CardData* card) {
            const int wanted = missionData->config->cardId;
            // A cardId equal to IC::NotFound accepts any piece type; otherwise the type must match
            // exactly.
            if (!card->isTemp && (wanted == IC::NotFound || wanted == card->config->id))
                countOne();
        });
    }
};

class RelicMissionObject_KillEnemy : public RelicMissionObject {
    using RelicMissionObject::RelicMissionObject;

    void watch() override {
        // Both steps are needed: the subscription catches units created later, and the loop those
        // already in the fight when the mission starts.
        subscribe(unitManager(), unitManager()->onCreateAbilityUnitAction, [this](AbilityUnit* body) { follow(body); });
        for (Unit* body : unitManager()->getActiveUnit(UnitGroup::AbilityUnit))
            follow(as<AbilityUnit>(body));
    }

    void follow(AbilityUnit* body) {
        // Units of both sides are followed, and the side is tested only on destruction. A unit
        // removed with health left and not marked dead adds nothing.
        subscribe(body, body->onDestroyAction, [this, body] {
            // An enemy whose last life was taken outright dies with health left.
            if (unit->isOppositeUnit(body) && (body->activeData->currentHp() <= 0 || body->activeData->isDeath()))
                countOne();
        });
    }
};

class RelicMissionObject_HurtTarget : public RelicMissionObject {
    using RelicMissionObject::RelicMissionObject;

    void watch() override {
        subscribe(unit, unit->onHurtTargetAction, [this] { countOne(); });
    }
};

class RelicMissionObject_AddHealth : public RelicMissionObject {
    using RelicMissionObject::RelicMissionObject;

    void watch() override {
        // Adds the amount healed instead of one per event: a cure of 2.8 moves the mission on by
        // 3.
        subscribe(unit->activeData, unit->activeData->onAddHealthAction,
                  [this](float amount) { missionData->tryAddCurrentValue(roundToInt(amount)); });
    }
};

class RelicMissionObject_HurtCount : public RelicMissionObject {
    using RelicMissionObject::RelicMissionObject;

    void watch() override {
        subscribe(unit, unit->onHurtAction, [this] { countOne(); });
    }
};

} // namespace

Ref<RelicMissionObject> RelicMissionObject::make(AbilityUnit* owner, RelicMissionData* mission) {
    using Table = ClassTable<RelicMissionObject, AbilityUnit*, RelicMissionData*>;
    static const Table table{
        Table::row<RelicMissionObject_Merge>("RelicMissionObject_Merge"),
        Table::row<RelicMissionObject_GetCard>("RelicMissionObject_GetCard"),
        Table::row<RelicMissionObject_KillEnemy>("RelicMissionObject_KillEnemy"),
        Table::row<RelicMissionObject_HurtTarget>("RelicMissionObject_HurtTarget"),
        Table::row<RelicMissionObject_AddHealth>("RelicMissionObject_AddHealth"),
        Table::row<RelicMissionObject_HurtCount>("RelicMissionObject_HurtCount"),
    };
    // The enum name completes the key, so Merge finds "RelicMissionObject_Merge". A new mission
    // type needs its own class and a row under that exact name.
    return table.make("RelicMissionObject_" + enumName(mission->config->type), owner, mission);
}

RelicMissionObject::RelicMissionObject(AbilityUnit* owner, RelicMissionData* mission)
    : unit(owner), missionData(mission) {}

RelicMissionType RelicMissionObject::missionType() const {
    return missionData->config->type;
}

void RelicMissionObject::start() {
    BaseObject::start();
    // The state is followed before anything is counted, so a completion reaches applyState at
    // once. The direct call serves a mission that was already complete when the fight began, as no
    // state event will come for it.
    subscribe(missionData, missionData->onStateChangeAction, &RelicMissionObject::applyState);
    applyState();
    watch();
}

void RelicMissionObject::stop() {
    // Subscriptions go first, so that no late event can bring the relic back after it has been
    // removed.
    _subscriptions.leaveAll(this);
    removeRelic();
    BaseObject::stop();
}

void RelicMissionObject::countOne() {
    missionData->tryAddCurrentValue(1);
}

void RelicMissionObject::applyState() {
    // Removing the old relic first means that repeated calls never leave two in play, and a
    // mission that is not complete leaves none.
    removeRelic();
    if (missionData->isComplete() && missionData->relicData())
        relicObject = unit->addRelic(missionData->relicData());
}

void RelicMissionObject::removeRelic() {
    // The pointer is cleared before the unit is called, so a second or nested call finds nothing
    // left to remove.
    if (relicObject)
        unit->removeRelic(std::exchange(relicObject, nullptr)->relicData);
}
