#pragma once

#include "data/SimpleConfigRoot.h"
#include "units/AbilityUnitActConfig.h"
#include "units/AbilityUnitConfig.h"
#include "units/EnemyRegionConfig.h"

/// The "abilityUnit" module: unit kinds, the regions and groups that enemies come from, and the
/// shared acts that a hard run deals out to its enemies.
class AbilityUnitConfigRoot : public SimpleConfigRoot<AbilityUnitConfig> {
public:
    OrderedMap<int, Ref<EnemyRegionConfig>> enemyRegionConfigs;
    Refs<EnemyRegionConfig> enemyRegionConfigList;
    OrderedMap<int, Ref<EnemyGroupConfig>> enemyGroupConfigs;
    OrderedMap<int, Ref<AbilityUnitActConfig>> actConfigs;
    Refs<AbilityUnitActConfig> actConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
};
