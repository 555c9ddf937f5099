/*
 * Keeps the level and equipped flag of a collected piece and writes them to the save. Both ways of
 * loading set the level through the same clamp, which also brings the displayed piece up to date
 * and tells listeners.
 */
#include "progression/CardCacheData.h"

#include "engine/core/Numbers.h"
#include "pieces/CardData.h"
#include "progression/CardDataRoot.h"
#include "root/ModuleHandlers.h"

void CardCacheData::reloadDataByConfig(CardConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    setBaseLabel(1);
}

void CardCacheData::reloadDataByData(const Dictionary& parameters, CardConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    isUsed = DictionaryConvert::boolValue(parameters, "isUsed");
    setBaseLabel(DictionaryConvert::intValue(parameters, "baseLevel"));
}

Dictionary CardCacheData::toCache() {
    cacheData["baseLevel"] = baseLevel;
    cacheData["isUsed"] = isUsed;
    return UnitSimpleData::toCache();
}

int CardCacheData::cost() const {
    // The cost doubles with each level: 2 at level 1, 8 at level 3.
    return roundToInt(std::exp2(baseLevel));
}

bool CardCacheData::isUnlock() const {
    const CardUnlockData* record = CardDataHandler::Instance()->dataRoot->getData(id);
    // A piece without a record counts as unlocked here, unlike in CardDataRoot::isCardUnlocked.
    return !record || record->unlock;
}

Ref<CardData> CardCacheData::getCardData() const {
    Ref<CardData> card = config->getCardData();
    card->setBaseLevel(baseLevel);
    return card;
}

void CardCacheData::setBaseLabel(int value) {
    // A type with unlockLevel 2 never drops below level 2, so a request for 1 gives 2.
    const int lowest = std::max(config->unlockLevel, 1);
    baseLevel = value < lowest ? lowest : std::min(value, CardData::MaxLevel());
    if (!cardData)
        cardData = config->getCardData();
    cardData->setBaseLevel(baseLevel);
    onLevelChangeAction();
}

bool CardCacheData::setUsed(bool used) {
    if (isUsed == used)
        return false;
    isUsed = used;
    onUseStateChangeAction(this);
    return true;
}
