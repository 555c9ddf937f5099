#pragma once

#include "data/NTPManager.h"
#include "foundation/DataTimeConvert.h"

#include <cstdlib>
#include <ctime>

/// Puts the game in central Europe, with its clock changes, and lets a test set the time of day.
class TestClock {
public:
    TestClock() { setZone("CET-1CEST,M3.5.0,M10.5.0/3"); }
    TestClock(const TestClock&) = delete;
    TestClock& operator=(const TestClock&) = delete;
    ~TestClock() { setZone(originalZone ? originalZone->c_str() : nullptr); }

    /// The epoch seconds of a local time such as "2024-03-10 12:00:00".
    static int at(const std::string& local) {
        using namespace DataTimeConvert;
        return greenwichTimestampInt(toUniversalTime(toDateTime(local, DefaultPattern)));
    }

    static void set(int epochSeconds) {
        NTPManager::Instance()->deviceClock = [epochSeconds] {
            return NTPManager::TimePoint(std::chrono::seconds(epochSeconds));
        };
    }

private:
    static void setZone(const char* zone) {
        zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
        tzset();
    }

    std::optional<std::string> originalZone =
        std::getenv("TZ") ? std::optional<std::string>(std::getenv("TZ")) : std::nullopt;
};
