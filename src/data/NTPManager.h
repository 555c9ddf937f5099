#pragma once

#include "foundation/Singleton.h"

#include <chrono>
#include <functional>

/// The clock of every game timer: the device's time as seconds since 1970, UTC.
class NTPManager : public ZentuFrameWork::Singleton<NTPManager> {
public:
    using TimePoint = std::chrono::system_clock::time_point;

    /// The device clock. Tests put their own here.
    std::function<TimePoint()> deviceClock = std::chrono::system_clock::now;

    TimePoint NowTime() const { return deviceClock(); }
    /// Seconds to three decimals.
    double millisecondTime() const;
    /// These three also remember the whole second as `lastTime`.
    double doubleTime();
    int time();
    float floatTime(); // Dormant.
    int lastTime() const { return _time; }

private:
    int _time = 0;
};
