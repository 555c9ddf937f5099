#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/io/Value.h"
#include "units/EffectBulletLocusType.h"
#include "units/UnitGroup.h"

#include <array>
#include <string>

class AbilityUnit;
class AbilityUnitActiveData;
class NumberBullet;
class TripObject_Battle;
class Unit;

/// The owner of every unit. It updates them group by group and stops those that were marked.
class UnitManager : public Object {
public:
    UnitManager();

    std::array<Refs<Unit>, UnitGroup::Max> units;
    Event<AbilityUnit*> onCreateAbilityUnitAction;

    void start();
    void update(float dt);
    void laterUpdate(float dt);
    void stop() { stopAll(); }

    /// Marked units count until they have been stopped.
    bool hasActiveUnit() const;
    Refs<Unit> getActiveUnit(int group) const;
    /// Marks every unit; the next update stops them.
    void deleteAll();
    /// Stops every unit now, for a fight that is torn down in mid-play.
    void stopAll();

    Unit* createUnit(int unitGroup, const Dictionary& creationValues, const std::string& className = {});
    AbilityUnit* createAbilityUnit(AbilityUnitActiveData* activeData, const std::string& className,
                                   AbilityUnit* sourceUnit = nullptr);
    /// A damage number that flies from a world position and hurts its target on arrival.
    NumberBullet* createBullet(Vec3 startPos, AbilityUnit* targetUnit, float count, AbilityUnit* source);
    /// An icon with a signed amount that rises from a world position.
    void createFlyIconUnit(Vec3 startPos, const std::string& url, float count, bool percentage = false);
    /// An icon that flies between two world positions. `callBack` runs on arrival, or at once when
    /// animations are skipped or the air is already full.
    void createEffectBullet(TripObject_Battle* tripObject, Vec3 startPos, Vec3 stopPos, const std::string& url,
                            Callback<> callBack, EffectBulletLocusType locusType = EffectBulletLocusType::Line);

private:
    bool isCrowded(int group) const;

    Refs<Unit> tempUnitList;
};
