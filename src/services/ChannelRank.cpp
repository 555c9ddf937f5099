/*
 * Copies a leaderboard row's three texts between a dictionary and the object, under the same keys
 * both ways, so reloadDataByData can read what toCache wrote.
 */
#include "services/ChannelRank.h"

void ChannelRankData::reloadDataByData(const Dictionary& parameters, NSConfigObject* rowConfig) {
    UnitSimpleData::reloadDataByData(parameters, rowConfig);
    name = DictionaryConvert::stringValue(parameters, "name");
    url = DictionaryConvert::stringValue(parameters, "url");
    key = DictionaryConvert::stringValue(parameters, "key");
}

Dictionary ChannelRankData::toCache() {
    cacheData["name"] = name;
    cacheData["url"] = url;
    cacheData["key"] = key;
    return UnitSimpleData::toCache();
}
