#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Math.h"
#include "foundation/BaseObject.h"
#include "units/AbilityUnitActConfig.h"

class AbilityUnit;
class AbilityUnitActConditionObject;
class AbilityUnitActInfoNode;
class AbilityUnitActNode;
class TripObject_Battle;

/// A skill of a fighting body during a fight. It owns its trigger, its icon over the unit and its
/// row in the unit's info panel; a kind only says what happens in `tryAct`.
class AbilityUnitActObject : public BaseObject {
public:
    AbilityUnitActObject(AbilityUnit* abilityUnit, AbilityUnitActConfig* actConfig);

    Handle<AbilityUnit> abilityUnit;
    Ref<AbilityUnitActConfig> actConfig;
    Ref<AbilityUnitActConditionObject> conditionObject;
    Ref<AbilityUnitActNode> node;
    Ref<AbilityUnitActInfoNode> infoNode;

    /// The act of the config's kind, not yet started.
    static Ref<AbilityUnitActObject> makeOfKind(AbilityUnit* abilityUnit, AbilityUnitActConfig* actConfig);

    void start() override;
    void update(float dt) override;
    void stop() override;

    /// Runs the act unless the unit is kept from acting. `argument` is what the trigger passes on.
    void tryActAction(Object* argument = nullptr);
    TripObject_Battle* tripObject() const;

protected:
    virtual void tryAct(Object* argument) = 0;

    /// Pops the act's icon and flies it to a world position (zero: the unit itself), holding the fight
    /// until it has landed. Returns the animation's length.
    float playBuffAni(Vec3 targetPos = {}, float scale = 0, Callback<> callBack = {});

    template <class Config>
    Config& config() const {
        return static_cast<Config&>(*actConfig);
    }

private:
    bool isRunning() const { return conditionObject != nullptr; }

    int buffIndex = 0;
};
