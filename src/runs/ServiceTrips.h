#pragma once

#include "runs/WindowTripObject.h"

class ICardDataSelectUI;
class ISelectCardData;
class TripBetUI;

/// The trips that serve the hero: shops, rests, stories and gifts. In most, the window does the work.

class TripObject_Shop : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

class TripObject_DevilShop : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

class TripObject_Relic : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

class TripObject_AddLattice : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

class TripObject_AddCardMaxLevel : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

class TripObject_Adventure : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
};

/// The campfire: a heal, or a shield for every round to come.
class TripObject_Cure : public WindowTripObject {
public:
    using WindowTripObject::WindowTripObject;
    void start() override;
    int cureHp() const;
};

class TripObject_Bet : public SkippableTripObject {
public:
    Ref<TripBetUI> ui;
    int totalWin = 0;

    using SkippableTripObject::SkippableTripObject;
    void start() override;
    void stop() override;
    void tryTriggerAuto() override;

private:
    void countWin(float coins);
};

/// Offers missions that each promise a relic, until the hero has taken enough.
class TripObject_RelicMission : public WindowTripObject {
public:
    Ref<ICardDataSelectUI> ui;
    int selectCount = 0;

    using WindowTripObject::WindowTripObject;
    void start() override;

private:
    void refreshView();
    void takeMission(ISelectCardData* mission);
};
