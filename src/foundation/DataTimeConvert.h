#pragma once

#include <chrono>
#include <string>

/// A calendar date and time of day as a wall clock shows it, with no time zone attached. Read as UTC
/// it is also the epoch time.
using DateTime = std::chrono::sys_time<std::chrono::microseconds>;

struct DTC {
    static constexpr DateTime UnixDateTime{};
    static constexpr DateTime LocalDateTime{};
    static constexpr DateTime MinValue = std::chrono::sys_days(std::chrono::year(1) / 1 / 1);
};

/// Conversions between dates, epoch seconds and clock texts. Patterns use the letters yyyy, yy, MM,
/// dd, HH, mm and ss, or a single letter for a number without padding.
namespace DataTimeConvert {

inline constexpr const char* DefaultPattern = "yyyy-MM-dd HH:mm:ss";

DateTime utcNow(); // Dormant.
DateTime fromTimestamp(double epochSeconds);
/// Between UTC and the player's wall clock, with the offset in force at that moment.
DateTime toLocalTime(DateTime utc);
DateTime toUniversalTime(DateTime local);

/// The local date that the text names, taken as local time or as UTC; `DTC::MinValue` when it does not fit.
DateTime toDateTime(const std::string& text, const std::string& pattern);    // Dormant.
DateTime toUTCDateTime(const std::string& text, const std::string& pattern); // Dormant.
std::string format(DateTime date, const std::string& pattern);               // Dormant.
std::string dateTimeDefaultFormat(DateTime date);                            // Dormant.
/// Shifted by the whole hours of the zone's standard offset.
std::string timestampDefaultForamt(int seconds, const std::string& pattern = DefaultPattern); // Dormant.

/// Seconds since the epoch, to three decimals.
double greenwichTimestamp(DateTime date, DateTime epoch = DTC::UnixDateTime);
int greenwichTimestampInt(DateTime date, DateTime epoch = DTC::UnixDateTime);            // Dormant.
std::string greenwichTimestampString(DateTime date, DateTime epoch = DTC::UnixDateTime); // Dormant.

int getIso8601WeekOfYear(DateTime date); // Dormant.
/// The Monday 00:00 after the date's week.
int getWeekEndTime(DateTime date); // Dormant.

int getSecond(int seconds);
int getMinute(int seconds);
int getHour(int seconds);
/// 59:59 below one hour, then 1:00:00.
std::string getTimeStringBySecond(int seconds);

} // namespace DataTimeConvert

namespace IntConvert {
/// The local date of an epoch time, by the zone's offset in 1970.
DateTime GetDateTime(std::int64_t seconds); // Dormant.
} // namespace IntConvert

namespace StringConvert {
DateTime GetDateTime(const std::string& seconds); // Dormant.
} // namespace StringConvert
