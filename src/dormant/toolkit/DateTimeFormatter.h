#pragma once

#include <array>
#include <memory>
#include <string>

enum class DateTimeFormatMaxUnit { Auto, Week, Day, Hour, Minute };
enum class DateTimeFormatType { Normal, Space, Colon, Clock };

/// Writes a duration such as 1H2M5S or 01:02:05, and rebuilds its text only when that would change.
class DateTimeFormatter {
public:
    static constexpr int MaxUnitCount = 4;
    static constexpr const char *TimeUnitW = "W", *TimeUnitD = "D", *TimeUnitH = "H", *TimeUnitM = "M",
                                *TimeUnitS = "S";
    /// The words of the Space style.
    static constexpr const char *TimeUnitWeek = "W", *TimeUnitWeeks = "W", *TimeUnitDay = "D", *TimeUnitDays = "D";
    static constexpr const char* ZeroSecondTime = "0S";

    static DateTimeFormatter Default;
    static DateTimeFormatter Default2Unit;
    static DateTimeFormatter Default1Unit;
    static DateTimeFormatter ClockHour;
    static DateTimeFormatter ClockMinute;

    /// An optional pattern whose `{0}` is the duration.
    std::string FormatString;

    /// `unitCount` is how many units that are not zero may be shown.
    DateTimeFormatter(DateTimeFormatMaxUnit maxUnit, DateTimeFormatType formatType, int unitCount);

    /// Takes a formatter from the pool; `Dispose` gives one back.
    static std::unique_ptr<DateTimeFormatter> CreateFormatter(DateTimeFormatMaxUnit maxUnit,
                                                              DateTimeFormatType formatType, int unitCount);
    static void Dispose(std::unique_ptr<DateTimeFormatter> formatter);
    static void Clear();
    static void ChangeLanguage();

    void Reset(DateTimeFormatMaxUnit maxUnit, DateTimeFormatType formatType, int unitCount);
    void SetFormatType(DateTimeFormatMaxUnit maxUnit, DateTimeFormatType formatType, int unitCount);
    std::string GetFormatString(int seconds);
    std::string GetTimeString() const;

private:
    DateTimeFormatMaxUnit largestUnit() const;
    void UpdateDisplay();
    void UpdateFormatString();
    std::string weeksAndDays() const;
    std::string joinedAmounts() const;

    DateTimeFormatMaxUnit MaxUnit;
    DateTimeFormatType FormatType;
    int UnitCount;
    int Ticks = 0;
    std::array<int, MaxUnitCount> _currentDisplay{};
    std::string _currentString;
    bool _isDirty = true;
};

/// One stored instance for equal texts. A removable one lasts until `Clear`, the others for ever.
namespace UniqueString {
const std::string& Intern(const std::string& text, bool removable = true);
const std::string* IsInterned(const std::string& text);
void Clear();
} // namespace UniqueString
