/*
 * Builds one record per achievement definition and routes reports to them. Both reload paths end
 * in loadRecords, which fills datas first and then derives dataList and datasByType from it.
 * Reports are looked up in datasByType, so a record missing there hears nothing.
 */
#include "progression/AchievementDataRoot.h"

#include "engine/core/Log.h"

void AchievementDataRoot::reloadDataByConfig(AchievementConfigRoot* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    loadRecords(nullptr);
}

void AchievementDataRoot::reloadDataByData(const Dictionary& parameters, AchievementConfigRoot* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    loadRecords(DictionaryConvert::dictionaryValue(parameters, "datas"));
}

Dictionary AchievementDataRoot::toCache() {
    cacheUserDataByDict("datas", datas);
    return UnitSimpleData::toCache();
}

void AchievementDataRoot::loadRecords(const Dictionary& saved) {
    // Saved entries whose definition is gone, or that hold no dictionary, are skipped.
    for (const auto& [name, entry] : saved)
        if (AchievementConfig* definition = findConfig(config->configs, name); definition && entry.dictionary())
            loadRecord(entry.dictionary(), definition);
    // Definitions still without a record start fresh: new ones, and those whose saved entry failed
    // to load above.
    for (const auto& definition : config->configList)
        if (!datas.contains(definition->id))
            loadRecord(nullptr, definition);

    dataList = sortedById(datas);
    for (const auto& [recordId, record] : datas)
        datasByType[record->achievementType()].push_back(record);
}

void AchievementDataRoot::loadRecord(const Dictionary& saved, AchievementConfig* definition) {
    const Ref<AchievementData> record = AchievementData::createOfType(definition->achievementType);
    if (!record) {
        Log::error("创建AchievementData错误, type:{}", enumName(definition->achievementType));
        return;
    }
    // The record is stored after a successful load, so a half-read one does not enter datas.
    if (tryLoadChild(definition->id, [&] { record->reloadData(saved, definition); }))
        datas[definition->id] = record;
}

bool AchievementDataRoot::tryAddAchievementCount(AchievementType type, const AchievementCheckData& check) {
    const auto records = datasByType.find(type);
    if (records == datasByType.end())
        return false;
    bool completed = false;
    for (const auto& record : records->second) {
        // Skipping completed records freezes their progress and makes a true result mean that this
        // very report completed something. The loop runs on after a completion, as other records
        // of the type may need the report too.
        if (record->isComplete())
            continue;
        record->tryAddCount(check);
        completed = completed || record->isComplete();
    }
    return completed;
}
