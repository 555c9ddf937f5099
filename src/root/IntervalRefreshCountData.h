#pragma once

#include "data/UnitSimpleData.h"
#include "data/UpdateTimeObject.h"

/// How often something may be used in each day, week or other period.
class IntervalRefreshCountConfig : public NSConfigObject {
public:
    std::string name;
    int count = 0;
    UpdateTimeType type = UpdateTimeType::Day;

    void initializeByParameters(const Dictionary& parameters) override;
};

/// The saved count of uses in the current period. It starts again when its timer does.
class IntervalRefreshCountData : public UnitSimpleData<IntervalRefreshCountConfig>, public IUpdateTimeObject {
public:
    Ref<UpdateTimeObject> refreshObject;
    int currentCount = 0;
    Event<> changeCountEvent;

    void reloadDataByConfig(IntervalRefreshCountConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, IntervalRefreshCountConfig* config) override;
    Dictionary toCache() override;
    bool updateByNtpTime(int ntpTime) override;

    int remainCount() const { return config->count - currentCount; } // Dormant.
    bool hasRemainCount() const { return remainCount() > 0; }        // Dormant.
    void addCount(int count = 1);                                    // Dormant.
    void startEvent();

private:
    void makeTimer();
};
