#pragma once

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "foundation/EnumNames.h"
#include "foundation/IC.h"

/// A receiver of the game-data service's one-second tick.
class IUpdateTimeObject {
public:
    virtual ~IUpdateTimeObject() = default;
    /// True when its period restarted or its state changed.
    virtual bool updateByNtpTime(int ntpTime) = 0;
};

enum class UpdateTimeType { Day, Week, Month, Interval, OfflineInterval, StartTimeAndInterval, Hour };
ENUM_NAMES(UpdateTimeType, Day, Week, Month, Interval, OfflineInterval, StartTimeAndInterval, Hour)

/// A countdown, in epoch seconds, to the next moment at which something renews. Calendar moments are
/// taken in the player's time zone.
class UpdateTimeObject : public Object {
public:
    std::string name;
    UpdateTimeType type = UpdateTimeType::Day;
    int remainTime = 0;
    int lastTargetTime = 0;
    int targetTime = 0;
    /// The anchor of the StartTimeAndInterval kind.
    int startTime = 0;
    /// The period of the Day and StartTimeAndInterval kinds.
    float refreshDay = 1;
    /// Ascending hours of the day, for the Hour kind.
    std::vector<int> refreshHours;
    int interval = IC::OneHour;
    int logErrorCount = 0;
    /// A restart computes no new moment.
    bool autoStop = false;
    bool needRestart = true;

    /// A period began.
    Event<> startEvent;
    /// Carries the seconds left.
    Event<int> updateEvent;
    /// The moment passed.
    Event<> updateTrueEvent;

    void start(bool raiseStartEvent = true);
    bool updateByNtpTime(int ntpTime);
    void restart();

    /// The seconds from the given epoch time to this timer's next moment.
    int remainingSecondsAt(double time) const;

private:
    int periodSeconds() const;
    void aimFrom(double time);
    void skipMissedDays(int now);
    void logTarget(const char* step) const;
};
