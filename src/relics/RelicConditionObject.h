#pragma once

#include "foundation/BaseObject.h"

class AbilityUnit;
class RelicConditionConfig;
class RelicObject;
class TripObject_Battle;

/// The trigger of a relic during one fight: it listens to the fight, the hero or the board, and calls the
/// relic's gate whenever an event qualifies.
class RelicConditionObject : public BaseObject {
public:
    Handle<RelicObject> relicObject;
    Ref<RelicConditionConfig> config;

    /// The trigger of the config's kind, not yet started. Throws for a kind that has none.
    static Ref<RelicConditionObject> make(RelicObject* relic, RelicConditionConfig* condition);

    RelicConditionObject(RelicObject* relic, RelicConditionConfig* condition);

    TripObject_Battle* tripObjectBattle() const;
    AbilityUnit* owner() const;
};
