/*
 * Loads, changes and saves a table of whole-number counters. The keys are numbers in memory but
 * texts in the saved form, so toCache converts each of them.
 */
#include "data/DictionaryIntSimpleData.h"

#include "engine/core/Numbers.h"

void DictionaryIntSimpleData::reloadDataByData(const Dictionary& parameters, NSConfigObject* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    dic = DictionaryConvert::intDictValue(parameters, "dic");
}

Dictionary DictionaryIntSimpleData::toCache() {
    Dictionary saved;
    for (const auto& [key, value] : dic)
        saved[std::to_string(key)] = value;
    // The table must be in cacheData before the base class produces the result.
    cacheData["dic"] = saved;
    return UnitSimpleData::toCache();
}

int DictionaryIntSimpleData::getValue(int key) const {
    return dic.get(key);
}
void DictionaryIntSimpleData::setValue(int key, int value) {
    dic[key] = value;
}
// An absent key starts from 0 and gains an entry, even when 0 is added. The sum stops at the int
// limit instead of wrapping round.
void DictionaryIntSimpleData::addValue(int key, int value) {
    setValue(key, saturatingAdd(getValue(key), value));
}
void DictionaryIntSimpleData::reduceValue(int key, int value) {
    setValue(key, saturatingSub(getValue(key), value));
}
