/*
 * Fills the two config types from parsed dictionaries and turns each into its run-time record
 * through SavedRecord::makeRecord. A region names its groups only by id here; the ids are resolved
 * when its EnemyRegionData fills its queue.
 */
#include "units/EnemyRegionConfig.h"

#include "data/CacheManager.h"
#include "data/UnlockTimeConfig.h"
#include "units/EnemyRegionData.h"

void EnemyGroupConfig::initializeByParameters(const Dictionary& parameters) {
    enemy = DictionaryConvert::intListValue(parameters, "enemy");
    boss = DictionaryConvert::intListValue(parameters, "boss");
}

Ref<EnemyGroupData> EnemyGroupConfig::getGroupData() {
    return SavedRecord::makeRecord<EnemyGroupData>(nullptr, this);
}

void EnemyRegionConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    name = stringValue(parameters, "name");
    bgm = stringValue(parameters, "bgm", "bgm");
    enemyGroup = intListValue(parameters, "enemyGroup");
    if (dictionaryValue(parameters, "unlockTime"))
        unlockTimeConfig = objectConfig<UnlockTimeConfig>(parameters, "unlockTime");

    // The picture names are built from id, so it has to be set before this runs. An id of 3 gives
    // map3, battlemidbg3 and the locks map3LatticeLock1 to map3LatticeLock3.
    const std::string number = std::to_string(id);
    map = "map" + number;
    battleMidBg = "battlemidbg" + number;
    battleUpBg = "battleupbg" + number;
    battleUpFg = "battleupfg" + number;
    cardOutLineBg = "latticebg" + number;
    regionShopBg = "regionShopBg" + number;
    lattice = "lattice" + number;
    latticeLock = {map + "LatticeLock1", map + "LatticeLock2", map + "LatticeLock3"};
}

Sprite* EnemyRegionConfig::regionShopBgSprite() const {
    return CacheManager::loadSpriteByAssetBundle(regionShopBg);
}

Ref<EnemyRegionData> EnemyRegionConfig::getRegionData() {
    return SavedRecord::makeRecord<EnemyRegionData>(nullptr, this);
}
