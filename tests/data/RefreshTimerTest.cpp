/*
 * Checks when timers, allowances and seasonal windows turn over, with the time set by TestClock
 * instead of the real one. Moments are written as local date and time, so the cases also cover
 * summer time and the turn of the year. A timer works out its target from the clock when it
 * starts, which is why the clock has to be set first. The allowance and the window are handed the
 * time to test as an argument.
 */
#include "data/UnlockTimeConfig.h"
#include "root/IntervalRefreshCountData.h"
#include "support/GameTest.h"
#include "support/TestClock.h"

namespace {
class RefreshTimers : public EngineTest {
protected:
    TestClock clock;
};
} // namespace

TEST_F(RefreshTimers, RunToJustPastTheirNextLocalBoundary) {
    using enum UpdateTimeType;
    // Calendar targets lie 2 seconds past the boundary, while Interval is exactly one hour on. On
    // the day of 23 hours, adding 86400 seconds to midnight would land at 01:00:02. Weeks begin on
    // Monday, so a Monday morning runs to the next one. With hours 8 and 20, 08:00:00 sharp is
    // already past the first and gives 20:00:02, and after 20 the target is midnight, not 8.
    const std::vector<std::tuple<UpdateTimeType, std::string, std::string>> cases{
        {Day, "2024-01-10 10:00:00", "2024-01-11 00:00:02"},
        {Day, "2024-07-10 23:30:00", "2024-07-11 00:00:02"},  // summer time
        {Day, "2024-03-31 01:00:00", "2024-04-01 00:00:02"},  // a day of 23 hours
        {Week, "2024-01-10 10:00:00", "2024-01-15 00:00:02"}, // a Wednesday
        {Week, "2024-01-14 10:00:00", "2024-01-15 00:00:02"}, // a Sunday
        {Week, "2024-01-15 10:00:00", "2024-01-22 00:00:02"},
        {Month, "2024-12-31 10:00:00", "2025-01-01 00:00:02"},
        {Hour, "2024-01-10 08:00:00", "2024-01-10 20:00:02"},
        {Hour, "2024-01-10 21:00:00", "2024-01-11 00:00:02"},
        {Interval, "2024-01-10 10:20:00", "2024-01-10 11:20:00"},
        {StartTimeAndInterval, "2024-01-10 10:00:00", "2024-01-11 01:00:02"},
    };
    for (const auto& [type, now, moment] : cases) {
        UpdateTimeObject timer;
        timer.type = type;
        timer.refreshHours = {8, 20};
        TestClock::set(TestClock::at(now));
        timer.start();
        EXPECT_EQ(timer.targetTime, TestClock::at(moment)) << enumName(type) << " from " << now;
    }
}

TEST_F(RefreshTimers, AnOfflineIntervalKeepsItsBeat) {
    UpdateTimeObject timer;
    timer.type = UpdateTimeType::OfflineInterval;
    timer.targetTime = 50000;
    EXPECT_EQ(timer.remainingSecondsAt(49900), 100);
    // At 100 seconds past the target the next one is counted from the old target and not from now:
    // 50000 + 3600 - 50100 = 3500.
    EXPECT_EQ(timer.remainingSecondsAt(50100), 3500);
}

TEST_F(RefreshTimers, ADailyAllowanceRenewsOnceAfterDaysAway) {
    const auto config = DictionaryConvert::makeConfig<IntervalRefreshCountConfig>({{"count", 3}, {"type", "Day"}});
    TestClock::set(TestClock::at("2024-03-28 12:00:00"));
    const auto spent = SavedRecord::makeRecord<IntervalRefreshCountData>(nullptr, config.get());
    spent->addCount(3);

    // The counter is rebuilt from the saved dictionary, so both the spent count and the target
    // time have to survive saving.
    const auto counter = SavedRecord::makeRecord<IntervalRefreshCountData>(spent->toCache(), config.get());
    EXPECT_FALSE(counter->updateByNtpTime(TestClock::at("2024-03-28 23:59:59")));
    EXPECT_FALSE(counter->hasRemainCount());

    const int afterTheClocksChanged = TestClock::at("2024-04-02 00:30:00");
    // The renewed timer starts from the clock, so the clock has to show the same moment that is
    // passed to updateByNtpTime.
    TestClock::set(afterTheClocksChanged);
    EXPECT_TRUE(counter->updateByNtpTime(afterTheClocksChanged));
    // Five days away still give 3 and not a multiple of it, and the next target is counted from
    // today.
    EXPECT_EQ(counter->remainCount(), 3);
    EXPECT_EQ(counter->refreshObject->targetTime, TestClock::at("2024-04-03 00:00:02"));
}

TEST_F(RefreshTimers, AWinterWindowStaysOpenOverNewYear) {
    // Twenty days from 20 December end on 9 January at midnight. That second still counts as open
    // and the next does not. In January the window has to be measured from December of the year
    // before.
    const auto winter = DictionaryConvert::makeConfig<UnlockTimeConfig>({{"mouth", 12}, {"day", 20}, {"gap", 20}});
    for (const auto& [time, open] : std::vector<std::pair<std::string, bool>>{{"2024-12-19 23:59:59", false},
                                                                              {"2024-12-20 00:00:00", true},
                                                                              {"2025-01-09 00:00:00", true},
                                                                              {"2025-01-09 00:00:01", false}})
        EXPECT_EQ(winter->isOpenAt(TestClock::at(time)), open) << time;
}
