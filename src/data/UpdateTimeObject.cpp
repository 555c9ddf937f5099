/*
 * Keeps a timer aimed at its next renewal moment and raises events on the way there. `start` aims
 * it from the current time; an updateByNtpTime call then either reports the seconds left or, once
 * targetTime is reached, goes through `restart`, which aims again unless autoStop is set. Calendar
 * kinds find their boundary on the local wall clock and turn it back into epoch seconds, while the
 * interval kinds count in epoch seconds alone.
 */
#include "data/UpdateTimeObject.h"

#include "data/NTPManager.h"
#include "engine/core/Numbers.h"
#include "foundation/DataTimeConvert.h"

namespace {
/// A moment lies just past its boundary, so that whoever wakes then is sure to see the new day.
constexpr int BoundaryMargin = 2;

DateTime wallClockAt(double time) {
    return DataTimeConvert::toLocalTime(DataTimeConvert::fromTimestamp(time));
}
double epochTimeOf(DateTime wallClock) {
    return DataTimeConvert::greenwichTimestamp(DataTimeConvert::toUniversalTime(wallClock));
}

DateTime nextBoundary(const UpdateTimeObject& timer, DateTime now, int periodSeconds) {
    using namespace std::chrono;
    const sys_days today = floor<days>(now);
    switch (timer.type) {
    case UpdateTimeType::Week:
        // A Wednesday goes back two days to Monday, then on seven. On a Monday the result is a
        // week ahead, not today.
        return today - (weekday(today) - Monday) + weeks(1);
    case UpdateTimeType::Month: {
        const year_month_day date(today);
        return sys_days(date.year() / date.month() / 1 + months(1));
    }
    case UpdateTimeType::Hour:
        // Relies on the ascending order, since the first later hour wins. With hours 6 and 18,
        // 07:00 gives 18:00, and 19:00 gives the coming midnight.
        for (const int hour : timer.refreshHours)
            if (today + hours(hour) > now)
                return today + hours(hour);
        return today + days(1);
    default:
        return today + seconds(periodSeconds);
    }
}

/// The first of `moment`, `moment + period`, ... that lies after `now`.
double firstAfter(double now, double moment, int period) {
    // With moment 100 and period 30, a `now` of 160 gives 100 + 3 * 30 = 190. A moment equal to
    // `now` counts as passed.
    return moment > now ? moment : moment + (std::floor((now - moment) / period) + 1) * period;
}

std::string timerKindName(UpdateTimeType type) {
    return type == UpdateTimeType::Day ? "RefreshDay" : type == UpdateTimeType::Week ? "WeekDay" : enumName(type);
}
} // namespace

int UpdateTimeObject::periodSeconds() const {
    // At least 1, because firstAfter divides by it.
    return std::max(toInt(refreshDay * IC::OneDay), 1);
}

int UpdateTimeObject::remainingSecondsAt(double time) const {
    switch (type) {
    case UpdateTimeType::Interval:
        return interval;
    case UpdateTimeType::OfflineInterval: {
        if (targetTime < 1 || interval < 1)
            return interval;
        // Flooring keeps the remainder from going negative when targetTime is still ahead. With
        // interval 100 and targetTime 1000, a time of 1250 leaves 50 seconds, and so does 950.
        const double elapsed = time - targetTime;
        return std::max(interval - toInt(elapsed - std::floor(elapsed / interval) * interval), 0);
    }
    case UpdateTimeType::StartTimeAndInterval:
        return toInt(firstAfter(time, startTime, periodSeconds()) - time) + BoundaryMargin;
    default:
        return toInt(epochTimeOf(nextBoundary(*this, wallClockAt(time), periodSeconds())) - time) + BoundaryMargin;
    }
}

void UpdateTimeObject::aimFrom(double time) {
    // Must run before targetTime is overwritten, since the OfflineInterval kind counts from the
    // old one.
    remainTime = remainingSecondsAt(time);
    targetTime = saturatingAdd(toInt(time), remainTime);
    if (type != UpdateTimeType::StartTimeAndInterval && type != UpdateTimeType::Hour)
        logTarget("start");
}

void UpdateTimeObject::logTarget(const char* step) const {
    Log::info("{}.{}By{}.targetTime:{}, remainTime:{}", name, step, timerKindName(type), targetTime, remainTime);
}

void UpdateTimeObject::start(bool raiseStartEvent) {
    aimFrom(NTPManager::Instance()->doubleTime());
    if (raiseStartEvent)
        startEvent();
    Log::info("{}.start.stop", name);
}

bool UpdateTimeObject::updateByNtpTime(int ntpTime) {
    if (ntpTime < targetTime) {
        remainTime = targetTime - ntpTime;
        updateEvent(remainTime);
        return false;
    }
    // Without needRestart, a timer past its target raises no event and leaves remainTime as it
    // was.
    if (!needRestart)
        return false;
    Log::info("{}.updateByNtpTime.restart.targetTime:{}, ntpTime:{}", name, targetTime, ntpTime);
    remainTime = 0;
    restart();
    updateTrueEvent();
    return true;
}

void UpdateTimeObject::skipMissedDays(int now) {
    // Counted on the wall clock, so that the moment stays at midnight when the clocks change.
    const auto wallSeconds = [](int time) { return DataTimeConvert::greenwichTimestamp(wallClockAt(time)); };
    // If aimFrom gave Tuesday 00:00:02 and it is now Thursday 10:00, a one-day period moves the
    // moment three days on, to Friday 00:00:02.
    const double moment = firstAfter(wallSeconds(now), wallSeconds(targetTime), periodSeconds());
    targetTime = toInt(epochTimeOf(DataTimeConvert::fromTimestamp(moment)));
    remainTime = targetTime - now;
}

void UpdateTimeObject::restart() {
    lastTargetTime = targetTime;
    if (!autoStop) {
        if (type == UpdateTimeType::Day) {
            // Aiming from the old moment instead of the current time keeps the rhythm of a period
            // of several days when the restart comes late. The remainTime this sets is relative to
            // the old moment, so skipMissedDays computes it again.
            aimFrom(targetTime);
            skipMissedDays(NTPManager::Instance()->time());
        } else {
            aimFrom(NTPManager::Instance()->doubleTime());
        }
        logTarget("restart");
    }
    startEvent();
    Log::info("{}.restart.stop", name);
}
