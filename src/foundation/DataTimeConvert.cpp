/*
 * Converts between DateTime, patterned text, epoch seconds and clock text. Parsing and formatting
 * both walk a pattern run by run, a run being one repeated character, and meet in DateFields.
 * DateTime does not record its zone, so callers must know whether they hold UTC or local time.
 */
#include "foundation/DataTimeConvert.h"

#include "engine/core/Numbers.h"
#include "foundation/IC.h"
#include "foundation/NumberText.h"
#include "foundation/ObjectConvert.h"

#include <fmt/core.h>

#include <array>
#include <ctime>

namespace {
/// The pattern letters, in the order of `DateFields`.
constexpr std::string_view FieldLetters = "yMdHms";
using DateFields = std::array<int, FieldLetters.size()>;

// Flooring keeps the time of day positive for dates before 1970 too, and drops fractions of a
// second.
DateFields fieldsOf(DateTime date) {
    const auto midnight = std::chrono::floor<std::chrono::days>(date);
    const std::chrono::year_month_day day(midnight);
    const int seconds = static_cast<int>(std::chrono::floor<std::chrono::seconds>(date - midnight).count());
    return {static_cast<int>(day.year()),          static_cast<int>(unsigned{day.month()}),
            static_cast<int>(unsigned{day.day()}), DataTimeConvert::getHour(seconds),
            DataTimeConvert::getMinute(seconds),   DataTimeConvert::getSecond(seconds)};
}

std::optional<DateTime> dateOf(const DateFields& fields) {
    const auto [year, month, day, hour, minute, second] = fields;
    const auto date = std::chrono::year(year) / month / day;
    // ok() turns down days that the month lacks, such as 30 February. Parsed digits carry no sign,
    // so only upper bounds need a check.
    if (!date.ok() || hour > 23 || minute > 59 || second > 59)
        return std::nullopt;
    return std::chrono::sys_days(date) + std::chrono::hours(hour) + std::chrono::minutes(minute) +
           std::chrono::seconds(second);
}

// In "yyyy-MM" this gives 4 at 0, 1 at 4 and 2 at 5. `at` must lie inside the pattern; the min
// covers a run that reaches its end.
size_t runLength(const std::string& pattern, size_t at) {
    return std::min(pattern.find_first_not_of(pattern[at], at), pattern.size()) - at;
}

std::optional<DateTime> parseDate(std::string_view text, const std::string& pattern) {
    constexpr int Century = 2000;
    // Fields that the pattern does not name keep these values.
    DateFields fields{1970, 1, 1, 0, 0, 0};
    for (size_t at = 0; at < pattern.size(); at += runLength(pattern, at)) {
        const size_t run = runLength(pattern, at);
        const size_t field = FieldLetters.find(pattern[at]);
        size_t length = run;
        if (field == std::string_view::npos) {
            if (!text.starts_with(pattern.substr(at, run)))
                return std::nullopt;
        } else {
            const size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
            // A single letter takes one or two digits, two to four letters exactly as many as
            // there are. So "yyyy-M-d" reads "2024-3-15", and "yyyyMMdd" needs no separators. A
            // longer run of a field letter never matches.
            length = std::min(digits, std::clamp<size_t>(run, 2, 4));
            if (length < run)
                return std::nullopt;
            fields[field] = std::stoi(std::string(text.substr(0, length))) + (field == 0 && run <= 2 ? Century : 0);
        }
        text.remove_prefix(length);
    }
    // Text left over after the pattern is a failure.
    return text.empty() ? dateOf(fields) : std::nullopt;
}

// The offset is asked for at a given instant because it changes with daylight saving time.
std::chrono::seconds zoneOffsetAt(DateTime utc) {
    const std::time_t time = std::chrono::floor<std::chrono::seconds>(utc).time_since_epoch().count();
    std::tm local{};
    localtime_r(&time, &local);
    return std::chrono::seconds(local.tm_gmtoff);
}

std::chrono::sys_days mondayOf(DateTime date) {
    const auto day = std::chrono::floor<std::chrono::days>(date);
    // Weekday subtraction wraps to 0..6, so a Sunday goes back six days and a Monday stays.
    return day - (std::chrono::weekday(day) - std::chrono::Monday);
}
} // namespace

namespace DataTimeConvert {

DateTime utcNow() {
    return std::chrono::floor<std::chrono::microseconds>(std::chrono::system_clock::now());
}

DateTime fromTimestamp(double epochSeconds) {
    return DateTime(std::chrono::round<std::chrono::microseconds>(std::chrono::duration<double>(epochSeconds)));
}

DateTime toLocalTime(DateTime utc) {
    return utc + zoneOffsetAt(utc);
}

DateTime toUniversalTime(DateTime local) {
    // The first guess may lie on the other side of a clock change, so ask again where it lands.
    return local - zoneOffsetAt(local - zoneOffsetAt(local));
}

// Text that does not match gives DTC::MinValue instead of an error.
DateTime toDateTime(const std::string& text, const std::string& pattern) {
    return parseDate(text, pattern).value_or(DTC::MinValue);
}

// Reads the text as UTC but returns local time. The failure value is not shifted.
DateTime toUTCDateTime(const std::string& text, const std::string& pattern) {
    const auto date = parseDate(text, pattern);
    return date ? toLocalTime(*date) : DTC::MinValue;
}

std::string format(DateTime date, const std::string& pattern) {
    const DateFields fields = fieldsOf(date);
    std::string text;
    for (size_t at = 0; at < pattern.size(); at += runLength(pattern, at)) {
        const size_t run = runLength(pattern, at);
        const size_t field = FieldLetters.find(pattern[at]);
        // Each of the letters in FieldLetters counts as a field wherever it stands, so a pattern
        // cannot hold them as plain text.
        if (field == std::string_view::npos)
            text.append(run, pattern[at]);
        else
            text += fmt::format("{:0{}}", run <= 2 ? fields[field] % 100 : fields[field], run);
    }
    return text;
}

std::string dateTimeDefaultFormat(DateTime date) {
    return format(date, DefaultPattern);
}

std::string timestampDefaultForamt(int seconds, const std::string& pattern) {
    // Fills in `timezone`, which counts seconds west of UTC, hence the minus below.
    tzset();
    return format(fromTimestamp(seconds) + std::chrono::hours(-timezone / IC::OneHour), pattern);
}

double greenwichTimestamp(DateTime date, DateTime epoch) {
    return std::chrono::duration<double>(std::chrono::round<std::chrono::milliseconds>(date - epoch)).count();
}

int greenwichTimestampInt(DateTime date, DateTime epoch) {
    return toInt(greenwichTimestamp(date, epoch));
}

std::string greenwichTimestampString(DateTime date, DateTime epoch) {
    return ObjectConvert::toString(greenwichTimestamp(date, epoch));
}

// For Friday 1 January 2021 the Thursday is 31 December 2020, 365 days after that year began: 365
// / 7 + 1 = week 53.
int getIso8601WeekOfYear(DateTime date) {
    // A week belongs to the year that holds its Thursday.
    const std::chrono::sys_days thursday = mondayOf(date) + std::chrono::days(3);
    const std::chrono::sys_days newYear = std::chrono::year_month_day(thursday).year() / 1 / 1;
    return static_cast<int>((thursday - newYear).count() / 7 + 1);
}

// The Monday midnight that follows. A date exactly on a Monday midnight gives the one a week
// later.
int getWeekEndTime(DateTime date) {
    return greenwichTimestampInt(mondayOf(date) + std::chrono::weeks(1));
}

int getSecond(int seconds) {
    return seconds % IC::OneMinute;
}
int getMinute(int seconds) {
    return seconds % IC::OneHour / IC::OneMinute;
}
// Not wrapped at 24, so a duration may give more; fieldsOf passes less than a day.
int getHour(int seconds) {
    return seconds / IC::OneHour;
}

// 125 gives "02:05" and 3725 gives "1:02:05".
std::string getTimeStringBySecond(int seconds) {
    const std::string minutes =
        NumberText::formatted(getMinute(seconds), "00") + ":" + NumberText::formatted(getSecond(seconds), "00");
    return seconds < IC::OneHour ? minutes : fmt::format("{}:{}", getHour(seconds), minutes);
}

} // namespace DataTimeConvert

// Counts on from the epoch's local time, with the zone offset in force at that epoch.
DateTime IntConvert::GetDateTime(std::int64_t seconds) {
    return DataTimeConvert::toLocalTime(IC::GreenwichDateTime) + std::chrono::seconds(seconds);
}

// Empty text counts as 0 seconds.
DateTime StringConvert::GetDateTime(const std::string& seconds) {
    return IntConvert::GetDateTime(seconds.empty() ? 0 : ObjectConvert::toLong(seconds));
}
