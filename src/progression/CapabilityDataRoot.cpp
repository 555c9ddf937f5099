/*
 * Loads and saves the player's talents, one record for each talent in the config. Saved records
 * are read first, talents without one start fresh, and the list sorted by id is then grouped by
 * unlock type. The List group is linked into a chain in that order, and its first talent is opened
 * here.
 */
#include "progression/CapabilityDataRoot.h"

void CapabilityDataRoot::reloadDataByConfig(CapabilityConfigRoot* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    loadTalents(nullptr);
}

void CapabilityDataRoot::reloadDataByData(const Dictionary& parameters, CapabilityConfigRoot* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    loadTalents(DictionaryConvert::listValue(parameters, "dataList"));
}

Dictionary CapabilityDataRoot::toCache() {
    cacheUserDataListByList("dataList", dataList);
    return UnitSimpleData::toCache();
}

void CapabilityDataRoot::loadTalents(const List& saved) {
    for (const Value& entry : saved)
        if (const Dictionary fields = entry.dictionary())
            if (CapabilityConfig* talent = findConfig(config->configs, fields.at("id")))
                tryLoadChild(talent->id, [&] { datas[talent->id] = talent->getData(fields); });
    // Runs after the save has been read, so a talent that the save does not know still gets a
    // record.
    for (const auto& talent : config->configList)
        if (!datas.contains(talent->id))
            datas[talent->id] = talent->getData(nullptr);
    dataList = sortedById(datas);
    refreshCapabilityData();
}

void CapabilityDataRoot::refreshCapabilityData() {
    for (const auto& talent : dataList)
        dataListByUnlockType[talent->config->unlockType].push_back(talent);

    const Refs<CapabilityData> chain = dataListByUnlockType.get(CapabilityUnlockType::List);
    for (size_t i = 1; i < chain.size(); ++i) {
        chain[i - 1]->setNextData(chain[i]);
        chain[i]->setPreData(chain[i - 1]);
    }
    // The first talent has no predecessor whose purchase would open it.
    if (!chain.empty())
        chain.front()->tryUnlock();
}
