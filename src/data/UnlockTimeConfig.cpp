/*
 * Decides whether a yearly window covers a given moment. Parameters fill the three fields,
 * checkIsUnlock supplies the current time, and isOpenAt does the date arithmetic on the local
 * calendar.
 */
#include "data/UnlockTimeConfig.h"

#include "data/NTPManager.h"
#include "foundation/DataTimeConvert.h"

void UnlockTimeConfig::initializeByParameters(const Dictionary& parameters) {
    mouth = DictionaryConvert::intValue(parameters, "mouth");
    day = DictionaryConvert::intValue(parameters, "day");
    gap = DictionaryConvert::intValue(parameters, "gap");
}

bool UnlockTimeConfig::checkIsUnlock() const {
    return isOpenAt(NTPManager::Instance()->millisecondTime());
}

bool UnlockTimeConfig::isOpenAt(double epochSeconds) const {
    using namespace std::chrono;
    const DateTime now = DataTimeConvert::toLocalTime(DataTimeConvert::fromTimestamp(epochSeconds));
    const year thisYear = year_month_day(floor<days>(now)).year();
    // Last year's window may reach past New Year.
    for (const year opening : {thisYear, thisYear - years(1)}) {
        // Both ends count: mouth 12, day 30, gap 5 runs from 30 December 00:00 up to and including
        // 4 January 00:00, so on 2 January the second pass matches.
        const sys_days start = sys_days(opening / January / 1 + months(mouth - 1)) + days(day - 1);
        if (start <= now && now <= start + days(gap))
            return true;
    }
    return false;
}
