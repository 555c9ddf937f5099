#pragma once

#include "data/UnitSimpleData.h"
#include "runs/TripLayer.h"

class TripConfigRoot;

/// One layer of a fixed sequence: the kinds it must hold, and its width.
class HadesSeqTripConfig : public NSConfigObject {
public:
    std::vector<int> fixedTrip;
    int count = 0;

    void initializeByParameters(const Dictionary& parameters) override;
};

class HadesTripLimitData;

/// How often, and how far apart, the trip kind of this id may appear in one sequence.
class HadesTripLimitConfig : public NSConfigObject {
public:
    int minGap = 0;
    int maxGap = 0;
    int maxCount = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    Ref<HadesTripLimitData> getLimitData();
};

/// The tally of one limit while a sequence is being laid out.
class HadesTripLimitData : public UnitSimpleData<HadesTripLimitConfig> {
public:
    int currentGap = 0;
    int currentCount = 0;

    void reloadDataByConfig(HadesTripLimitConfig* limit) override;

    int remainCount() const { return config->maxCount - currentCount; }
    bool canAppear() const { return currentGap >= config->minGap; }
    bool mustAppear() const { return currentGap >= config->maxGap; }

    void addGap(int layers);
    void clearGap() { currentGap = 0; }
    void addCount() { ++currentCount; }
};

/// Lays out the layers of one sequence in turn: first a layer's fixed kinds, then those that are overdue, then
/// any that the limits allow.
class HadesLayerDealer {
public:
    explicit HadesLayerDealer(const OrderedMap<int, Ref<HadesTripLimitConfig>>& limitConfigs);

    TripLayer deal(const HadesSeqTripConfig& plan);

private:
    const TripConfigRoot* _trips;
    Refs<HadesTripLimitData> _limits;
};
