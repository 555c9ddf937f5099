/*
 * Pins down small value helpers by feeding them fixed inputs and comparing exact results: curve
 * and rotation conversion, fixed-point numbers, a text calculator, pooled and cached collections,
 * counters, timers and duration texts. Each test builds its own objects, and many of the expected
 * values are edge cases such as wrapping, infinity, bad text or repeated keys, so a changed result
 * here means changed behaviour for callers.
 */
#include "dormant/toolkit/DateTimeFormatter.h"
#include "dormant/toolkit/ExtendList.h"
#include "dormant/toolkit/ListPool.h"
#include "dormant/toolkit/ProtocolConvert.h"
#include "dormant/toolkit/SimpleCaculateObject.h"
#include "dormant/toolkit/ValueObjects.h"
#include "dormant/toolkit/VectorConvert.h"
#include "foundation/ListConvert.h"
#include "foundation/ObjectConvert.h"

#include <gmock/gmock.h>

// The three points fit x = y * y + 2, as 1, 2 and 3 give 3, 6 and 11. With the last argument false
// the coefficients therefore describe x as a function of y.
TEST(Geometry, CurvesAndRotationsComeOutAsGiven) {
    const ParabolaData curve = Vector2Convert::getParabolaConfig({3, 1}, {6, 2}, {11, 3}, false);
    EXPECT_THAT((std::array{curve.a, curve.b, curve.c}), testing::ElementsAre(1, 0, 2));
    EXPECT_LT(glm::distance(Vector3Convert::FromQ2(Vector3Convert::ToQ({20, -50, 130})), Vec3(20, -50, 130)), 0.01f);
    // A gap of 9.9 passes here and one of about 1.4 fails below, so the tolerance is not a fixed
    // distance.
    EXPECT_TRUE(Vector2Convert::similar({10, 10}, {19.9f, 10}));
    EXPECT_FALSE(Vector2Convert::similar({1, 1}, {0, 0}));
}

// Values are multiplied by the scale, cut towards zero and then narrowed. So 2.599 * 100 becomes
// 259, which wraps to 3 in a byte, and 100000 - 131072 gives -31072 in a short.
TEST(FixedPoint, NarrowFieldsWrapAndWideOnesSaturate) {
    using namespace ProtocolConvert;
    EXPECT_EQ(toProByte(2.599f, 100), 3);
    EXPECT_EQ(toProShort(1000, 100), -31072);
    EXPECT_EQ(toProShort(INFINITY, 1), 0);
    EXPECT_EQ(toProUShort(-1, 1), 65535);
    EXPECT_EQ(toProInt(1e20f, 1), INT_MAX);
    EXPECT_EQ(toProInt(INFINITY, 1), INT_MIN);
    EXPECT_EQ(toProUInt(-1.9f, 1), UINT_MAX);
    EXPECT_EQ(toProUInt(3e9f, 1), 3000000000u);
    EXPECT_EQ(toProFloat(toProShort(-1.25f, 100), 100), -1.25f);
}

// Equal operators group from the left, powers included, so 2^3^2 is 8^2 = 64. A leading minus
// binds tighter than the power, hence 4 for -2^2.
TEST(Calculator, FollowsPrecedenceFromTheLeft) {
    for (const auto& [text, value] : std::vector<std::pair<std::string, double>>{{"1+2*3", 7},
                                                                                 {"(1 + 2)*3", 9},
                                                                                 {"8-3-2", 3},
                                                                                 {"2^3^2", 64},
                                                                                 {"-2^2", 4},
                                                                                 {"2*(-3)", -6},
                                                                                 {"-(2+3)", -5},
                                                                                 {"1.5/0", INFINITY}})
        EXPECT_EQ(SimpleCaculateObject::Compute(text), value) << text;
    // A minus sign needs a bracket after another operator, and brackets must match in order as
    // well as in number.
    for (const char* text : {"", "2*-3", "1+", "(2", "a+1", "1)+(2", "1.2.3"})
        EXPECT_THROW(SimpleCaculateObject::Compute(text), ConversionError) << text;
}

TEST(Collections, AWalkOverABorrowedCopySurvivesRemovals) {
    std::vector items{1, 2, 3};
    ListPool<int>::SimpleIterate([&](int item) { removeFirst(items, item); }, items);
    EXPECT_THAT(items, testing::IsEmpty());

    // The list comes back empty but with its storage kept, which is what makes borrowing cheap.
    const auto reused = ListPool<int>::Get();
    EXPECT_TRUE(reused->empty() && reused->capacity() >= 3);
}

TEST(Collections, TheCachedArrayIsMadeAgainOnlyAfterAChange) {
    ExtendList<int> list;
    list.AddRange(std::vector{2, 1});
    const auto before = list.ToArray();
    EXPECT_EQ(list.ToArray(), before);
    list.Sort(std::less());
    EXPECT_THAT(*list.Array(), testing::ElementsAre(1, 2));
    // An array handed out earlier keeps its old order, so its holders are not disturbed by the
    // sort.
    EXPECT_THAT(*before, testing::ElementsAre(2, 1));

    ExtendDictionary<int, int> map;
    map.Add(1, 10);
    EXPECT_THROW(map.Add(1, 11), std::invalid_argument);
    EXPECT_THAT(*map.ToValues(), testing::ElementsAre(10));
}

TEST(SmallValues, ABalancedFlagAndARepeatingDelayCountTheirCalls) {
    BoolObject flag(true);
    for (const bool write : {false, false, true})
        flag.setResult(write);
    // Two writes of false need two of true to undo them, and one has been made so far.
    EXPECT_FALSE(flag.result());
    flag.setResult(true);
    EXPECT_TRUE(flag.result());

    DelayObject timer;
    int calls = 0;
    timer.delay = 1;
    timer.onUpdateCall = unowned([&calls] { ++calls; });
    // The wait starts from nothing after each call: three updates make 1.2, so calls come at the
    // third and sixth. Carrying the remainder over would give a third call, as 3.2 has passed.
    for (int i = 0; i < 8; ++i)
        timer.update(0.4f);
    EXPECT_EQ(calls, 2);
}

TEST(TimeTexts, DurationsUseAsManyUnitsAsTheyAreAllowed) {
    using enum DateTimeFormatMaxUnit;
    using enum DateTimeFormatType;
    // Units beyond the allowed number are dropped, not rounded: 3725 seconds with two units is
    // 1H2M. The clock forms pad with zeros, while plain colons do not.
    const std::vector<std::tuple<DateTimeFormatter, int, std::string>> cases{
        {DateTimeFormatter::Default, 0, "0S"},           {DateTimeFormatter::Default, 90061, "1D1H1M1S"},
        {DateTimeFormatter::Default2Unit, 3725, "1H2M"}, {DateTimeFormatter::ClockHour, 45, "00:00:45"},
        {DateTimeFormatter::ClockMinute, 125, "02:05"},  {{Auto, Normal, 4}, 86399, "23H59M59S"},
        {{Week, Space, 2}, 17 * 86400, "2 W3 D"},        {{Hour, Colon, 3}, 3725, "1:2:5"}};
    for (auto [formatter, seconds, text] : cases)
        EXPECT_EQ(formatter.GetFormatString(seconds), text);
}

// Both texts have the single number 1, so comparing numbers alone with the previous call would
// wrongly repeat 1H.
TEST(TimeTexts, AFormatterNoticesThatOnlyTheUnitChanged) {
    DateTimeFormatter formatter(DateTimeFormatMaxUnit::Auto, DateTimeFormatType::Normal, 4);
    EXPECT_EQ(formatter.GetFormatString(3600), "1H");
    EXPECT_EQ(formatter.GetFormatString(86400), "1D");
}
