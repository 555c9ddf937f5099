/*
 * Holds the state of a map node, its links to the next layer, and their saved form. A new node
 * starts locked, is unlocked by a node that leads to it, and then ends as complete or abandoned.
 * The try methods allow only these steps and ignore a call made in another state, while setState
 * accepts whatever it is given.
 */
#include "runs/TripData.h"

#include "data/CacheManager.h"
#include "engine/core/Lists.h"

void TripData::reloadDataByConfig(TripConfig* tripConfig) {
    UnitSimpleData::reloadDataByConfig(tripConfig);
    setState(TripDataState::Lock);
}

void TripData::reloadDataByData(const Dictionary& parameters, TripConfig* tripConfig) {
    UnitSimpleData::reloadDataByData(parameters, tripConfig);
    setState(DictionaryConvert::intValue(parameters, "state"));
    nextTripListByCache = DictionaryConvert::intListValue(parameters, "nextTripList");
}

Dictionary TripData::toCache() {
    List nextIds;
    for (const TripData* next : nextTripDataList)
        nextIds.push_back(next->id);
    // These entries must be in cacheData before the base class returns the record.
    cacheData["type"] = config->type;
    cacheData["state"] = state;
    cacheData["nextTripList"] = nextIds;
    return UnitSimpleData::toCache();
}

void TripData::setState(int value) {
    // The new value is stored before the event is raised, so listeners already see it. Setting the
    // same state again raises nothing.
    if (std::exchange(state, value) != value)
        onStateChangeAction();
}

void TripData::tryUnlock() {
    if (isLock())
        setState(TripDataState::Unlock);
}

void TripData::tryComplete() {
    if (isUnLock())
        setState(TripDataState::Complete);
}

void TripData::tryAbadon() {
    if (isUnLock())
        setState(TripDataState::Abandon);
}

void TripData::addNextTripData(TripData* node) {
    // Ways of linking may reach the same node twice, and a repeated link would also be saved
    // twice.
    if (!contains(nextTripDataList, node))
        nextTripDataList.push_back(node);
}

void TripData::unlockNextTrips() {
    for (TripData* next : nextTripDataList)
        next->tryUnlock();
}

Sprite* TripData::bgSprite() const {
    return CacheManager::loadSpriteByAssetBundle("relicBg1");
}
