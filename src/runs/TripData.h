#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "runs/TripConfig.h"

/// One node of a run's map, with its state and its links into the next layer. Its id is that of its kind,
/// so two nodes may share one.
class TripData : public UnitSimpleData<TripConfig>, public ISelectCardData {
public:
    struct TripDataState {
        static constexpr int Lock = 0;
        static constexpr int Unlock = 1;
        static constexpr int Complete = 2;
        static constexpr int Abandon = 3;
    };

    int state = TripDataState::Lock;
    Refs<TripData> nextTripDataList;
    /// The saved ids of the links, until the run's loader has turned them back into nodes.
    std::vector<int> nextTripListByCache;
    Event<> onStateChangeAction;

    void reloadDataByConfig(TripConfig* tripConfig) override;
    void reloadDataByData(const Dictionary& parameters, TripConfig* tripConfig) override;
    Dictionary toCache() override;

    bool isLock() const { return state == TripDataState::Lock; }
    bool isUnLock() const { return state == TripDataState::Unlock; }
    bool isComplete() const { return state == TripDataState::Complete; }
    bool isAbandon() const { return state == TripDataState::Abandon; } // Dormant.

    void setState(int value);
    void tryUnlock();
    void tryComplete();
    void tryAbadon(); // Dormant.

    void setNextTripDataList(const Refs<TripData>& nodes) { nextTripDataList = nodes; }
    void addNextTripData(TripData* node);
    void unlockNextTrips();

    Sprite* iconSprite() const override { return config->icon(); }
    Sprite* bgSprite() const override;
    std::string selectName() const override { return config->name(); }
    std::string selectDesc() const override { return config->selectDesc(); }
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
};
