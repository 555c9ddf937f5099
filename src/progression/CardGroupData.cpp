/*
 * Loads, saves and changes the state of a card group. A fresh group takes its unlock flag from the
 * config and is not due to be dealt; unlocking it later makes it due.
 */
#include "progression/CardGroupData.h"

void CardGroupData::reloadDataByConfig(CardGroupConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    isUnlock = config->unlock;
}

void CardGroupData::reloadDataByData(const Dictionary& parameters, CardGroupConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    isUnlock = DictionaryConvert::boolValue(parameters, "isUnlock", config->unlock);
    mustDeal = DictionaryConvert::boolValue(parameters, "mustDeal");
    isSelectByPlayer = DictionaryConvert::boolValue(parameters, "isSelectByPlayer");
}

Dictionary CardGroupData::toCache() {
    cacheData["isUnlock"] = isUnlock;
    cacheData["mustDeal"] = mustDeal;
    cacheData["isSelectByPlayer"] = isSelectByPlayer;
    return UnitSimpleData::toCache();
}

bool CardGroupData::unlock() {
    if (isUnlock)
        return false;
    isUnlock = true;
    // Set before the event, so that listeners already see the group as due. A group that was open
    // before returns above and is not made due again.
    setMustDeal();
    onUnlockStateChangeAction();
    return true;
}

void CardGroupData::setIsSelectedByPlayer(bool selected) {
    isSelectByPlayer = selected;
    onIsSelectByPlayerChangeAction();
}
