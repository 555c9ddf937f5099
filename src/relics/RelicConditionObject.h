#pragma once

#include "engine/core/Subscriptions.h"
#include "foundation/BaseObject.h"
#include "relics/RelicObject.h"

class RelicConditionConfig;

/// The trigger of a relic during one fight: it listens to the fight, the hero or the board, and calls the
/// relic's gate whenever an event qualifies.
class RelicConditionObject : public BaseObject {
public:
    Handle<RelicObject> relicObject;
    Ref<RelicConditionConfig> config;

    /// The trigger of the config's kind, not yet started.
    static Ref<RelicConditionObject> make(RelicObject* relic, RelicConditionConfig* condition);

    RelicConditionObject(RelicObject* relic, RelicConditionConfig* condition);

    TripObject_Battle* tripObjectBattle() const { return relicObject->fight(); }
    AbilityUnit* owner() const { return relicObject->abilityUnit; }

    void start() override;
    void stop() override;

protected:
    /// Subscribes to what this kind waits for.
    virtual void watch() = 0;
    void fire(const RelicCue& cue = {}) { relicObject->actAction(cue); }

    /// Subscribes to an event of `source` until the trigger stops.
    template <class Function, class... Args>
    void subscribe(Object* source, Event<Args...>& event, Function function) {
        _subscriptions.add(source, event, this, std::move(function));
    }
    void unsubscribe(const Object* source) { _subscriptions.leave(source, this); }

private:
    Subscriptions _subscriptions;
};
