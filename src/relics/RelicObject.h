#pragma once

#include "engine/core/Math.h"
#include "foundation/BaseObject.h"

#include <optional>

class AbilityUnit;
class RelicConditionObject;
class RelicConfig;
class RelicData;
class TripObject_Battle;

/// What a trigger hands to a relic: nothing, the thing that happened (a hit, a piece, the round's record), or a
/// number of steps.
struct RelicCue {
    Object* subject = nullptr;
    std::optional<float> steps = std::nullopt;
};

/// A relic during one fight. Its trigger calls the gate, `actAction`, and each kind says what happens then
/// in `triggerAct`.
class RelicObject : public BaseObject {
public:
    Handle<AbilityUnit> abilityUnit;
    Ref<RelicData> relicData;
    /// There only between `start` and `stop`.
    Ref<RelicConditionObject> conditionObject;

    /// The object of the relic's kind, not yet started.
    static Ref<RelicObject> make(AbilityUnit* owner, RelicData* relic);

    RelicObject(AbilityUnit* owner, RelicData* relic);

    RelicConfig* relicConfig() const;
    /// The fight in which the relic was started.
    TripObject_Battle* fight() const { return _fight; }

    void start() override;
    void stop() override;

    /// Lets the relic act, unless it is switched off, spent, or waiting for its round.
    void actAction(const RelicCue& cue = {});
    /// Flies the relic's icon from its tile to the target (zero for the owner) while the round waits.
    /// Without a tile nothing happens, not even the callback.
    void playEftViewAni(Vec3 target, float scale, Callback<> callback); // Dormant.

protected:
    /// True when the relic has acted, which counts as a use.
    virtual bool triggerAct(const RelicCue& cue) = 0;

    /// The cue being answered; null outside `triggerAct`.
    const RelicCue* currentCue() const { return _currentCue; }
    /// Makes the round wait until the returned callback has run.
    Callback<> holdRound(const std::string& reason = {});

private:
    Handle<TripObject_Battle> _fight;
    const RelicCue* _currentCue = nullptr;
    int _holdCount = 0;
};
