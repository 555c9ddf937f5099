/*
 * Turns the parameters of a fight into its settings and makes the map nodes that stand for it. The
 * enemies come from two sources, a direct list and a region resolved through the unit tables, and
 * end up in one list. Each node made here points back to this kind, which it falls back on for
 * enemies and rates.
 */
#include "runs/TripConfig_Battle.h"

#include "engine/core/Lists.h"
#include "root/EducationData.h"
#include "runs/TripData_Battle.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/EnemyRegionConfig.h"

namespace {

// Walks from the region to its groups and on to their enemies, in stored order. An unknown region
// or group adds nothing, so the result may be empty.
std::vector<int> enemiesOfRegion(int regionId) {
    const AbilityUnitConfigRoot* units = EducationData::Instance()->abilityUnitConfigRoot();
    std::vector<int> enemyIds;
    if (const auto region = units->enemyRegionConfigs.get(regionId))
        for (int groupId : region->enemyGroup)
            if (const auto group = units->enemyGroupConfigs.get(groupId))
                appendAll(enemyIds, group->enemy);
    return enemyIds;
}

} // namespace

TripConfig_Battle::TripConfig_Battle() : TripConfig("", "或许，会是一场有趣的战斗！") {}

void TripConfig_Battle::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    TripConfig::initializeByParameters(parameters);
    battleType = enumValue(parameters, "battleType", BattleType::Normal);
    enemy = intListValue(parameters, "enemy");
    // The listed enemies keep the first places and the region's follow. The order matters because
    // hpRate and atkRate go by position.
    appendAll(enemy, enemiesOfRegion(intValue(parameters, "enemyRegion")));
    hpRate = doubleListValue(parameters, "hpRate");
    atkRate = doubleListValue(parameters, "atkRate");
    extraHpRate = floatValue(parameters, "extraHpRate", 1);
    extraAtkRate = floatValue(parameters, "extraAtkRate", 1);
    // Read as a whole number but kept as a float. Without the parameter it becomes 3, not the
    // field's initial 0.
    count = static_cast<float>(intValue(parameters, "count", 3));
    talent = intValue(parameters, "talent");
    coinReward = intValue(parameters, "coinReward");
    cardReward = boolValue(parameters, "cardReward");
    addMaxHealth = intValue(parameters, "addMaxHealth");
    baseAtkRateByRound = floatValue(parameters, "baseAtkRateByRound", 0.25f);
}

Ref<TripData> TripConfig_Battle::getTrigData(const Dictionary& saved) {
    return SavedRecord::makeRecord<TripData_Battle>(saved, this);
}
