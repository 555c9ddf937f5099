#pragma once

#include "data/UnitSimpleData.h"
#include "data/UpdateTimeObject.h"
#include "foundation/NumberObject.h"

/// Energy pays for runs while adverts are on. It refills with the clock, also while the game is
/// closed, and a few times a day by advert.

class EnergyConfig : public NSConfigObject {
public:
    int baseValue = 0;
    /// The timed refill stops here.
    int limit = 0;
    /// Seconds for each point.
    int refreshTime = 0;

    void initializeByParameters(const Dictionary& parameters) override;
};

class EnergyAddConfig : public NSConfigObject {
public:
    /// Energy for each advert.
    int count = 0;
    /// Adverts for each day.
    int adsCount = 0;

    void initializeByParameters(const Dictionary& parameters) override;
};

class EnergyConfigRoot : public NSConfigObject {
public:
    Ref<EnergyConfig> energy;
    Ref<EnergyAddConfig> add;

    void initializeByParameters(const Dictionary& parameters) override;
};

class EnergyData : public UnitSimpleData<EnergyConfig> {
public:
    static constexpr int maxLimit = 2000;

    NumberObject countObject;
    /// When the next point is due; 0 while no countdown runs.
    int refreshTargetTime = 0;
    int refreshRemainTime = 0;
    int limitCount = 0;
    Event<> onRefreshUpdateEvent;
    Event<> onRefreshOverEvent;
    Event<> onChangeCountEvent;
    Event<> resourceReachLimitEvent;

    void initialize() override;
    void reloadDataByConfig(EnergyConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, EnergyConfig* config) override;
    Dictionary toCache() override;

    int currentCount() const { return countObject.getInt(); }
    void setCurrentCount(int count) { countObject.setInt(count); }
    int refreshTime() const { return config->refreshTime; }
    /// As in "12/30".
    std::string process() const; // Dormant.
    /// True when the counter is full, so that no countdown runs.
    bool canAddByTime() const { return currentCount() >= limitCount; }
    bool isCountEnough(int count) const { return currentCount() >= count; } // Dormant.

    void addCount(int count);    // Dormant.
    bool reduceCount(int count); // Dormant.
    bool updateByNtpTime(int now);

private:
    void showCountdown(int now);
    void clearCountdown();
};

class EnergyAddData : public UnitSimpleData<EnergyAddConfig> {
public:
    /// Adverts watched today.
    int adsCount = 0;
    Ref<UpdateTimeObject> refreshObject;
    Event<> changeCountEvent;

    void initialize() override;
    void reloadDataByConfig(EnergyAddConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, EnergyAddConfig* config) override;
    Dictionary toCache() override;

    int remainAdsCount() const { return config->adsCount - adsCount; } // Dormant.
    bool hasRemainAdsCount() const { return remainAdsCount() > 0; }    // Dormant.
    void addAdsCount(int count);                                       // Dormant.
    bool updateByNtpTime(int now) { return refreshObject->updateByNtpTime(now); }

private:
    void startNewDay();
};

class EnergyDataRoot : public UnitSimpleData<EnergyConfigRoot>, public IUpdateTimeObject {
public:
    Ref<EnergyData> energy;
    Ref<EnergyAddData> add;

    void reloadDataByConfig(EnergyConfigRoot* config) override;
    void reloadDataByData(const Dictionary& parameters, EnergyConfigRoot* config) override;
    Dictionary toCache() override;
    bool updateByNtpTime(int now) override;

private:
    void loadRecords(const Dictionary& parameters);
};
