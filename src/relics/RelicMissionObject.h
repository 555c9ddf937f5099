#pragma once

#include "engine/core/Subscriptions.h"
#include "foundation/BaseObject.h"
#include "relics/RelicMissionConfig.h"

class AbilityUnit;
class RelicMissionData;
class RelicObject;

/// A mission during one fight. It counts its events and, from the moment it is complete, gives the hero its relic.
class RelicMissionObject : public BaseObject {
public:
    Handle<AbilityUnit> unit;
    Ref<RelicMissionData> missionData;
    /// The earned relic while it is acting.
    Ref<RelicObject> relicObject;

    /// The object of the mission's kind, not yet started.
    static Ref<RelicMissionObject> make(AbilityUnit* owner, RelicMissionData* mission);

    RelicMissionObject(AbilityUnit* owner, RelicMissionData* mission);

    RelicMissionType missionType() const; // Dormant.

    void start() override;
    void stop() override;

protected:
    /// Subscribes to what this kind counts.
    virtual void watch() = 0;
    void countOne();

    /// Subscribes to an event of `source` until the mission stops.
    template <class Function, class... Args>
    void subscribe(Object* source, Event<Args...>& event, Function function) {
        _subscriptions.add(source, event, this, std::move(function));
    }

private:
    void applyState();
    void removeRelic();

    Subscriptions _subscriptions;
};
