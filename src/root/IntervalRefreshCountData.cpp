/*
 * Keeps a count of uses together with the timer that sets it back to zero. Both reload methods
 * build that timer through `makeTimer`, which hooks its start event to `startEvent`. The count and
 * the timer's target time are saved and read back as a pair.
 */
#include "root/IntervalRefreshCountData.h"

#include "root/EducationData.h"

void IntervalRefreshCountConfig::initializeByParameters(const Dictionary& parameters) {
    name = DictionaryConvert::stringValue(parameters, "name");
    count = DictionaryConvert::intValue(parameters, "count");
    // A counter that is not configured at all simply allows no uses.
    if (!parameters.empty())
        type = DictionaryConvert::enumValue<UpdateTimeType>(parameters, "type");
}

// Both callers run the base reload first, since the name and type are read from `config` here.
void IntervalRefreshCountData::makeTimer() {
    refreshObject = create<UpdateTimeObject>();
    refreshObject->name = config->name;
    refreshObject->type = config->type;
    refreshObject->startEvent.add(this, &IntervalRefreshCountData::startEvent);
    if (EducationData* mainData = EducationData::Instance())
        mainData->addUpdateTimeObject(this);
}

void IntervalRefreshCountData::reloadDataByConfig(IntervalRefreshCountConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    makeTimer();
    // Only a record without saved data starts its timer; a saved one takes over the stored target
    // time instead.
    refreshObject->start();
}

void IntervalRefreshCountData::reloadDataByData(const Dictionary& parameters, IntervalRefreshCountConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    makeTimer();
    refreshObject->targetTime = DictionaryConvert::intValue(parameters, "refreshTime");
    currentCount = DictionaryConvert::intValue(parameters, "currentCount");
}

Dictionary IntervalRefreshCountData::toCache() {
    cacheData["refreshTime"] = refreshObject->targetTime;
    cacheData["currentCount"] = currentCount;
    return UnitSimpleData::toCache();
}

bool IntervalRefreshCountData::updateByNtpTime(int ntpTime) {
    return refreshObject->updateByNtpTime(ntpTime);
}

// The total is not clamped: with a configured count of 3, a fourth use makes `remainCount` -1,
// which `hasRemainCount` treats as none left.
void IntervalRefreshCountData::addCount(int count) {
    currentCount += count;
    changeCountEvent();
}

void IntervalRefreshCountData::startEvent() {
    currentCount = 0;
    changeCountEvent();
}
