#pragma once

#include "board/TriggerArgument.h"
#include "engine/core/Event.h"
#include "engine/core/Subscriptions.h"
#include "foundation/BaseObject.h"

#include <vector>

class CardBaseActObject;
class CardBaseConditionActConfig;
class CardData;
class CardUnit;
class TripObject_Battle;

/// The trigger of one effect: it listens to the piece, the board or the enemies and fires the effect.
/// It is started and stopped with its effect.
class CardBaseActConditionObject : public BaseObject {
public:
    Handle<CardUnit> cardUnit;
    Handle<CardBaseActObject> actObject;
    Ref<CardBaseConditionActConfig> conditionConfig;

    CardBaseActConditionObject(CardUnit* piece, CardBaseActObject* effect, CardBaseConditionActConfig* config);
    ~CardBaseActConditionObject() override;

    /// Makes the kind that the config names. Throws when it names none.
    static Ref<CardBaseActConditionObject> build(CardUnit* piece, CardBaseActObject* effect,
                                                 CardBaseConditionActConfig* config);

    void stop() override;

    /// Whether the effect has waited its rounds.
    bool checkCondition() const;

protected:
    TripObject_Battle* battle() const;
    /// Fires the effect if it has waited its rounds.
    void fireWhenDue();
    /// Whether this piece's death or merge concerns the effect: junk earns nobody a bonus for good.
    bool heeds(const CardData* subject) const;

    /// Subscribes a handler to an event of `source` until the trigger stops.
    template <class... Args, class Handler>
    void subscribe(Object* source, Event<Args...>& event, Handler handler) {
        _subscriptions.add(source, event, this, handler);
    }
    /// Ends every subscription to the events of `source`.
    void unsubscribe(const Object* source) { _subscriptions.leave(source, this); }

    template <class Config>
    const Config& configAs() const {
        return static_cast<const Config&>(*conditionConfig);
    }

private:
    Subscriptions _subscriptions;
};
