/*
 * Checks clock texts, exact date patterns and ISO week numbers at their awkward edges.
 */
#include "foundation/DataTimeConvert.h"
#include "foundation/IntConvert.h"

#include <gmock/gmock.h>

TEST(TimeTexts, ClocksShowHoursOnlyWhenTheyMust) {
    EXPECT_EQ(DataTimeConvert::getTimeStringBySecond(3599), "59:59");
    // 36125 is 10 hours, 2 minutes and 5 seconds.
    EXPECT_EQ(DataTimeConvert::getTimeStringBySecond(36125), "10:02:05");
    // Each part carries its own sign here, whereas formatTimeHour takes a negative time as zero.
    EXPECT_EQ(DataTimeConvert::getTimeStringBySecond(-61), "-01:-01");
    EXPECT_EQ(IntConvert::formatTimeHour(-5), "00:00:00");
    EXPECT_EQ(IntConvert::formatTimeHour(360000), "100:00:00");
}

TEST(Dates, AreReadAndWrittenByExactPatterns) {
    using namespace DataTimeConvert;
    const DateTime sunday = toDateTime("3.1.2021 07:05", "d.M.yyyy HH:mm");
    EXPECT_EQ(dateTimeDefaultFormat(sunday), "2021-01-03 07:05:00");
    // ISO weeks start on Monday, so this Sunday still belongs to the last week of 2020.
    EXPECT_EQ(getIso8601WeekOfYear(sunday), 53);
    EXPECT_EQ(getIso8601WeekOfYear(sunday + std::chrono::days(1)), 1);
    EXPECT_EQ(dateTimeDefaultFormat(fromTimestamp(getWeekEndTime(sunday))), "2021-01-04 00:00:00");
    for (const char* text : {"2021-02-30", "2021-2-03", "2021-02-03x", ""})
        EXPECT_EQ(toDateTime(text, "yyyy-MM-dd"), DTC::MinValue) << text;
}
