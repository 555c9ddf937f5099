/*
 * Turns a number of seconds into text in three steps: pick the largest unit, split the seconds
 * into amounts, and join the amounts in the chosen style. _isDirty links the steps, so the joining
 * is skipped while amounts and units stay the same. Used formatters can be handed to a pool and
 * taken out again. Separately, UniqueString keeps one stored copy of each text in two sets, one of
 * which can be cleared.
 */
#include "dormant/toolkit/DateTimeFormatter.h"

#include "engine/core/Log.h"
#include "foundation/IC.h"
#include "foundation/StringConvert.h"

#include <set>
#include <span>
#include <vector>

namespace {
struct TimeUnit {
    int seconds;
    const char* letter;
};

// Largest first, in the order of DateTimeFormatMaxUnit from Week on; unitsFrom turns an enum value
// into an index here.
constexpr std::array<TimeUnit, 5> TimeUnits{{{IC::OneWeek, DateTimeFormatter::TimeUnitW},
                                             {IC::OneDay, DateTimeFormatter::TimeUnitD},
                                             {IC::OneHour, DateTimeFormatter::TimeUnitH},
                                             {IC::OneMinute, DateTimeFormatter::TimeUnitM},
                                             {IC::OneSecond, DateTimeFormatter::TimeUnitS}}};

// Day is one step after Week, so its span starts at "D" and leaves out "W". Auto must be resolved
// by largestUnit first, since it lies before Week and would give an index below zero.
std::span<const TimeUnit> unitsFrom(DateTimeFormatMaxUnit largest) {
    return std::span(TimeUnits).subspan(static_cast<size_t>(largest) -
                                        static_cast<size_t>(DateTimeFormatMaxUnit::Week));
}

std::vector<std::unique_ptr<DateTimeFormatter>> formatterPools;
/// The interned texts that `Clear` forgets.
std::set<std::string> m_strings;
std::set<std::string> permanentStrings;
} // namespace

DateTimeFormatter DateTimeFormatter::Default(DateTimeFormatMaxUnit::Day, DateTimeFormatType::Normal, 4);
DateTimeFormatter DateTimeFormatter::Default2Unit(DateTimeFormatMaxUnit::Day, DateTimeFormatType::Normal, 2);
DateTimeFormatter DateTimeFormatter::Default1Unit(DateTimeFormatMaxUnit::Day, DateTimeFormatType::Normal, 1);
// Three clock places, so 3725 seconds read 01:02:05.
DateTimeFormatter DateTimeFormatter::ClockHour(DateTimeFormatMaxUnit::Hour, DateTimeFormatType::Clock, 3);
// Minutes are the largest unit here and do not wrap at 60: 3700 seconds read 61:40.
DateTimeFormatter DateTimeFormatter::ClockMinute(DateTimeFormatMaxUnit::Minute, DateTimeFormatType::Clock, 2);

DateTimeFormatter::DateTimeFormatter(DateTimeFormatMaxUnit maxUnit, DateTimeFormatType formatType, int unitCount)
    : MaxUnit(maxUnit), FormatType(formatType), UnitCount(unitCount) {}

std::unique_ptr<DateTimeFormatter> DateTimeFormatter::CreateFormatter(DateTimeFormatMaxUnit maxUnit,
                                                                      DateTimeFormatType formatType, int unitCount) {
    if (formatterPools.empty())
        return std::make_unique<DateTimeFormatter>(maxUnit, formatType, unitCount);
    auto formatter = std::move(formatterPools.back());
    formatterPools.pop_back();
    // A pooled formatter still carries the text and pattern of its last user until this call.
    formatter->Reset(maxUnit, formatType, unitCount);
    return formatter;
}

void DateTimeFormatter::Dispose(std::unique_ptr<DateTimeFormatter> formatter) {
    formatterPools.push_back(std::move(formatter));
}

void DateTimeFormatter::Clear() {
    formatterPools.clear();
}

void DateTimeFormatter::ChangeLanguage() {
    for (const auto& formatter : formatterPools)
        formatter->_isDirty = true;
}

// Replaces the whole state, FormatString and the cached text included, whereas SetFormatType keeps
// the pattern.
void DateTimeFormatter::Reset(DateTimeFormatMaxUnit maxUnit, DateTimeFormatType formatType, int unitCount) {
    *this = DateTimeFormatter(maxUnit, formatType, unitCount);
}

void DateTimeFormatter::SetFormatType(DateTimeFormatMaxUnit maxUnit, DateTimeFormatType formatType, int unitCount) {
    MaxUnit = maxUnit;
    FormatType = formatType;
    UnitCount = unitCount;
    _isDirty = true;
}

std::string DateTimeFormatter::GetFormatString(int seconds) {
    // With Auto, the same amounts can mean different units: 3600 and 86400 seconds both split into
    // 1, 0, 0, 0. Comparing the units is what turns "1H" into "1D".
    const DateTimeFormatMaxUnit previousUnit = largestUnit();
    Ticks = seconds;
    _isDirty |= largestUnit() != previousUnit;
    UpdateDisplay();
    if (std::exchange(_isDirty, false))
        UpdateFormatString();
    return GetTimeString();
}

std::string DateTimeFormatter::GetTimeString() const {
    // Normal and Colon skip zero amounts, so zero seconds without a pattern leave the text empty
    // and end up here.
    return _currentString.empty() ? ZeroSecondTime : _currentString;
}

DateTimeFormatMaxUnit DateTimeFormatter::largestUnit() const {
    using enum DateTimeFormatMaxUnit;
    if (MaxUnit != Auto)
        return MaxUnit;
    // Depends on Ticks, so the new seconds must be stored before this is asked.
    return Ticks < IC::OneDay ? Hour : Ticks < IC::OneWeek ? Day : Week;
}

void DateTimeFormatter::UpdateDisplay() {
    const auto units = unitsFrom(largestUnit());
    std::array<int, MaxUnitCount> amounts{};
    int remaining = Ticks;
    int allowance = UnitCount;
    // Starting from weeks there are five units but only four places, so the seconds are dropped.
    for (size_t i = 0; i < std::min(amounts.size(), units.size()) && allowance > 0; ++i) {
        amounts[i] = remaining / units[i].seconds;
        remaining %= units[i].seconds;
        // Only amounts above zero use up the allowance. With two units from Day, 86405 seconds
        // give 1, 0, 0, 5 and read "1D5S", while 90061 stop after 1 day and 1 hour.
        allowance -= amounts[i] > 0;
    }
    // Adds to the flag and does not reset it, so a change noticed earlier still forces a rebuild.
    _isDirty |= std::exchange(_currentDisplay, amounts) != amounts;
}

void DateTimeFormatter::UpdateFormatString() {
    const bool inWords = FormatType == DateTimeFormatType::Space;
    // The Space style knows only weeks and days, and MaxUnit must be Week itself; Auto is refused
    // even when it would resolve to weeks. The cleared text then shows as ZeroSecondTime.
    if (inWords && (MaxUnit != DateTimeFormatMaxUnit::Week || UnitCount > 2)) {
        _currentString.clear();
        Log::error("DateTimeFormatter not supported");
        return;
    }
    _currentString = inWords ? weeksAndDays() : joinedAmounts();
    if (!FormatString.empty())
        _currentString = StringConvert::format(FormatString, _currentString);
}

std::string DateTimeFormatter::weeksAndDays() const {
    const auto counted = [](int amount, const char* one, const char* several) {
        return amount > 0 ? fmt::format("{} {}", amount, amount == 1 ? one : several) : "";
    };
    return counted(_currentDisplay[0], TimeUnitWeek, TimeUnitWeeks) +
           counted(_currentDisplay[1], TimeUnitDay, TimeUnitDays);
}

std::string DateTimeFormatter::joinedAmounts() const {
    std::string text;
    for (int i = 0; i < MaxUnitCount; ++i) {
        const int amount = _currentDisplay[i];
        const char* colon = text.empty() ? "" : ":";
        // Clock keeps zero amounts and pads to two digits, so its number of places is fixed by
        // UnitCount.
        if (FormatType == DateTimeFormatType::Clock && i < UnitCount)
            text += fmt::format("{}{:02}", colon, amount);
        else if (FormatType == DateTimeFormatType::Colon && amount > 0)
            text += fmt::format("{}{}", colon, amount);
        else if (FormatType == DateTimeFormatType::Normal && amount > 0)
            text += fmt::format("{}{}", amount, unitsFrom(largestUnit())[i].letter);
    }
    return text;
}

const std::string& UniqueString::Intern(const std::string& text, bool removable) {
    if (const std::string* stored = IsInterned(text))
        return *stored;
    // Elements of a std::set stay in place when others are inserted, so the returned reference
    // outlives later calls to Intern.
    return *(removable ? m_strings : permanentStrings).insert(text).first;
}

const std::string* UniqueString::IsInterned(const std::string& text) {
    for (const auto* strings : {&permanentStrings, &m_strings})
        if (const auto found = strings->find(text); found != strings->end())
            return &*found;
    return nullptr;
}

// References and pointers to removable texts must not be used after this; permanent ones stay
// valid.
void UniqueString::Clear() {
    m_strings.clear();
}
