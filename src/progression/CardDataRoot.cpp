/*
 * Loads and saves the unlock flag of each piece type, starting from the config when there is no
 * save.
 */
#include "progression/CardDataRoot.h"

void CardUnlockData::reloadDataByConfig(CardConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    unlock = config->unlock;
}

void CardUnlockData::reloadDataByData(const Dictionary& parameters, CardConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    // A save without this field falls back to the config's flag instead of locking the piece.
    unlock = DictionaryConvert::boolValue(parameters, "unlock", config->unlock);
}

Dictionary CardUnlockData::toCache() {
    cacheData["unlock"] = unlock;
    return UnitSimpleData::toCache();
}

bool CardDataRoot::isCardUnlocked(int cardId) const {
    const CardUnlockData* record = getData(cardId);
    return record && record->unlock;
}
