/*
 * Turns a leaderboard row from a dictionary into fields and back. Each class lets its base read
 * the parameters first and then takes its own values; for the cache it fills `cacheData` before
 * the base produces the result. The row loads and saves its nested display record along with
 * itself.
 */
#include "services/dormant/PlayerRankData.h"

#include "engine/io/Json.h"

void PlayerRankData::ExtendData::setName(std::string playerName, std::string iconAddress) {
    name = std::move(playerName);
    icon = std::move(iconAddress);
}

void PlayerRankData::ExtendData::reloadDataByData(const Dictionary& parameters, NSConfigObject* rowConfig) {
    UnitSimpleData::reloadDataByData(parameters, rowConfig);
    setName(DictionaryConvert::stringValue(parameters, "name"), DictionaryConvert::stringValue(parameters, "icon"));
}

Dictionary PlayerRankData::ExtendData::toCache() {
    cacheData["icon"] = icon;
    cacheData["name"] = name;
    return UnitSimpleData::toCache();
}

void PlayerRankData::reloadDataByData(const Dictionary& parameters, NSConfigObject* rowConfig) {
    UnitSimpleData::reloadDataByData(parameters, rowConfig);
    point = DictionaryConvert::intValue(parameters, "point");
    userid = DictionaryConvert::stringValue(parameters, "userid");
    // `extend` arrives as JSON text inside the row, so it is parsed before a record can be made
    // from it.
    extend = makeRecord<ExtendData>(Json::parse(DictionaryConvert::stringValue(parameters, "extend")).dictionary(),
                                    rowConfig);
}

Dictionary PlayerRankData::toCache() {
    cacheData["point"] = point;
    cacheData["userid"] = userid;
    cacheData["extend"] = extend->toCache();
    return UnitSimpleData::toCache();
}
