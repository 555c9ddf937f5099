/*
 * Saves and restores what a single fight holds apart from its kind, and picks its description by
 * battle type. Both directions use the same keys, so a key changed in one must be changed in the
 * other.
 */
#include "runs/TripData_Battle.h"

#include "data/LocalizedUtils.h"

void TripData_Battle::reloadDataByData(const Dictionary& parameters, TripConfig* tripConfig) {
    using namespace DictionaryConvert;
    TripData::reloadDataByData(parameters, tripConfig);
    atkRateList = doubleListValue(parameters, "atkRateList");
    hpRateList = doubleListValue(parameters, "hpRateList");
    enemyList = intListValue(parameters, "enemyList");
    // A record without a level gives 1, the same as a fresh node.
    enemyLevel = intValue(parameters, "enemyLevel", 1);
}

Dictionary TripData_Battle::toCache() {
    // The fight's own values go in first, since the base class adds its entries and returns the
    // finished record.
    cacheData["enemyLevel"] = enemyLevel;
    cacheListValueByList("enemyList", enemyList);
    cacheListValueByList("hpRateList", hpRateList);
    cacheListValueByList("atkRateList", atkRateList);
    return TripData::toCache();
}

std::string TripData_Battle::selectDesc() const {
    if (battleConfig()->isBoss())
        return LocalizedUtils::StringForKey("哦吼，大的要来了。");
    if (battleConfig()->isElite())
        return LocalizedUtils::StringForKey("有点难度的战斗，不但能获得更多资源，还能获得临时圣物。");
    return LocalizedUtils::StringForKey("或许会是一场轻松的战斗，积累资源的最好办法。");
}
