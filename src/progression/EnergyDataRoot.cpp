/*
 * Holds the player's energy, which refills over time, and a count of ads that is reset by a timer.
 * The root builds both records from the save or the config and then registers itself for ticks.
 * Each tick passes the current time to the energy, which starts, shows or ends its countdown and
 * adds the points that have come due. A target time of 0 means that no countdown is running, and
 * this is saved too, so time spent away still counts.
 */
#include "progression/EnergyDataRoot.h"

#include "engine/core/Numbers.h"
#include "root/EducationData.h"

#include <fmt/core.h>

void EnergyConfig::initializeByParameters(const Dictionary& parameters) {
    baseValue = DictionaryConvert::intValue(parameters, "base");
    limit = DictionaryConvert::intValue(parameters, "limit");
    refreshTime = DictionaryConvert::intValue(parameters, "refreshTime");
}

void EnergyAddConfig::initializeByParameters(const Dictionary& parameters) {
    count = DictionaryConvert::intValue(parameters, "count");
    adsCount = DictionaryConvert::intValue(parameters, "adsCount");
}

void EnergyConfigRoot::initializeByParameters(const Dictionary& parameters) {
    energy = DictionaryConvert::objectConfig<EnergyConfig>(parameters, "energy");
    add = DictionaryConvert::objectConfig<EnergyAddConfig>(parameters, "add");
}

void EnergyData::initialize() {
    countObject.initialize(NumberObject::TypeCal);
}

void EnergyData::reloadDataByConfig(EnergyConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    setCurrentCount(config->baseValue);
    limitCount = config->limit;
}

void EnergyData::reloadDataByData(const Dictionary& parameters, EnergyConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    // Only maxLimit caps the saved count, so energy held above limitCount survives a restart.
    setCurrentCount(std::min(DictionaryConvert::intValue(parameters, "currentCount"), maxLimit));
    refreshTargetTime = DictionaryConvert::intValue(parameters, "refreshTargetTime");
    limitCount = DictionaryConvert::intValue(parameters, "limitCount", config->limit);
}

Dictionary EnergyData::toCache() {
    cacheData["currentCount"] = currentCount();
    cacheData["refreshTargetTime"] = refreshTargetTime;
    cacheData["limitCount"] = limitCount;
    return UnitSimpleData::toCache();
}

std::string EnergyData::process() const {
    return fmt::format("{}/{}", currentCount(), limitCount);
}

void EnergyData::addCount(int count) {
    const int total = saturatingAdd(currentCount(), count);
    // The part above maxLimit is lost, and the limit event reports it. Landing exactly on maxLimit
    // does not raise that event.
    setCurrentCount(std::min(total, maxLimit));
    if (total > maxLimit)
        resourceReachLimitEvent();
    onChangeCountEvent();
}

bool EnergyData::reduceCount(int count) {
    // With no energy left, even a cost of 0 is refused.
    if (currentCount() == 0 || !isCountEnough(count))
        return false;
    setCurrentCount(currentCount() - count);
    onChangeCountEvent();
    return true;
}

bool EnergyData::updateByNtpTime(int now) {
    // The result tells whether the saved state changed: true when a countdown starts or stops or
    // points arrive, false for a tick that only moves the remaining time.
    const bool wasCounting = refreshTargetTime != 0;
    // No countdown runs in this state, and a refresh time of 0 or less must stop here because it
    // is a divisor below.
    if (canAddByTime() || refreshTime() <= 0) {
        if (wasCounting)
            clearCountdown();
        return wasCounting;
    }
    if (!wasCounting)
        refreshTargetTime = saturatingAdd(now, refreshTime());
    if (refreshTargetTime > now) {
        showCountdown(now);
        return !wasCounting;
    }

    // One point is due at the target time, plus one for each full interval since. With an interval
    // of 300, a target of 1000 and a time of 1650, 650 are overdue: 3 points arrive and the next
    // is due at 1650 + 300 - 50 = 1900.
    const int overdue = saturatingSub(now, refreshTargetTime);
    setCurrentCount(std::min(limitCount, saturatingAdd(currentCount() + 1, overdue / refreshTime())));
    // Must come before the new target is set, since it resets the target to 0.
    clearCountdown();
    if (!canAddByTime()) {
        // The next point keeps the beat, so time is never lost to a late tick or a restart.
        refreshTargetTime = saturatingAdd(now, refreshTime() - overdue % refreshTime());
        showCountdown(now);
    }
    return true;
}

void EnergyData::showCountdown(int now) {
    refreshRemainTime = refreshTargetTime - now;
    onRefreshUpdateEvent();
}

void EnergyData::clearCountdown() {
    refreshTargetTime = 0;
    refreshRemainTime = 0;
    onRefreshUpdateEvent();
    onRefreshOverEvent();
}

void EnergyAddData::initialize() {
    // Created before any load, because both ways of loading use the timer at once.
    refreshObject = create<UpdateTimeObject>();
    refreshObject->name = "EnergyAddData.refreshObject";
    refreshObject->startEvent.add(this, &EnergyAddData::startNewDay);
}

void EnergyAddData::reloadDataByConfig(EnergyAddConfig* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    refreshObject->start();
}

void EnergyAddData::reloadDataByData(const Dictionary& parameters, EnergyAddConfig* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    // The saved "refreshTime" is the moment when the timer is due, not the length of an interval.
    refreshObject->targetTime = DictionaryConvert::intValue(parameters, "refreshTime");
    adsCount = DictionaryConvert::intValue(parameters, "adsCount");
}

Dictionary EnergyAddData::toCache() {
    cacheData["refreshTime"] = refreshObject->targetTime;
    cacheData["adsCount"] = adsCount;
    return UnitSimpleData::toCache();
}

void EnergyAddData::addAdsCount(int count) {
    adsCount += count;
    changeCountEvent();
}

void EnergyAddData::startNewDay() {
    adsCount = 0;
    changeCountEvent();
}

void EnergyDataRoot::reloadDataByConfig(EnergyConfigRoot* newConfig) {
    UnitSimpleData::reloadDataByConfig(newConfig);
    loadRecords(nullptr);
}

void EnergyDataRoot::reloadDataByData(const Dictionary& parameters, EnergyConfigRoot* newConfig) {
    UnitSimpleData::reloadDataByData(parameters, newConfig);
    loadRecords(parameters);
}

void EnergyDataRoot::loadRecords(const Dictionary& parameters) {
    // A section that is missing from the save, or no save at all, lets the record start from its
    // config.
    energy = makeRecord<EnergyData>(DictionaryConvert::dictionaryValue(parameters, "energy"), config->energy.get());
    add = makeRecord<EnergyAddData>(DictionaryConvert::dictionaryValue(parameters, "add"), config->add.get());
    // Only now, so that a root whose save did not load is never ticked.
    if (EducationData* mainData = EducationData::Instance())
        mainData->addUpdateTimeObject(this);
}

Dictionary EnergyDataRoot::toCache() {
    cacheData["energy"] = energy->toCache();
    cacheData["add"] = add->toCache();
    return UnitSimpleData::toCache();
}

bool EnergyDataRoot::updateByNtpTime(int now) {
    // When the energy reports a change, the ad timer is not updated until a later tick.
    return energy->updateByNtpTime(now) || add->updateByNtpTime(now);
}
