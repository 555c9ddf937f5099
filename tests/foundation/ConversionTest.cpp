/*
 * Pins down the exact results of the conversion helpers: numbers to and from text, typed reads
 * from dictionaries, merging and copying of value trees, text formatting, and the XXTEA cipher.
 * Most tests are tables of inputs with expected outputs, followed by inputs that must throw
 * ConversionError. Trees are built with Json::parse and compared as written JSON, which makes
 * nested results easy to read. The odd-looking cases are part of the contract, so a change in
 * rounding, separators or defaults shows up here.
 */
#include "engine/io/Json.h"
#include "foundation/DictionaryConvert.h"
#include "foundation/ListConvert.h"
#include "foundation/StringConvert.h"
#include "foundation/XXTEA.h"

#include <gmock/gmock.h>

#include <sstream>

namespace {
enum class Mood { Grim = -7, Glad = 3 };
ENUM_NAMES(Mood, Grim, Glad)

Dictionary fields(std::string_view json) {
    return Json::parse(json).dictionary();
}
} // namespace

TEST(Conversion, WholeNumbersRoundHalfToEvenAndRefuseWhatDoesNotFit) {
    // Ties go to the even neighbour: 2.5 gives 2 but 3.5 gives 4. Rounding comes before the range
    // check, so -2147483648.5 becomes INT_MIN and fits, while 2147483647.5 below becomes
    // 2147483648 and is refused. The 7 is the default, used here for null.
    for (const auto& [value, expected] : std::vector<std::pair<Value, int>>{
             {2.5, 2}, {3.5, 4}, {-1.5f, -2}, {" +12 ", 12}, {true, 1}, {nullptr, 7}, {-2147483648.5, INT_MIN}})
        EXPECT_EQ(ObjectConvert::toInt(value, 7), expected) << Json::write(value);
    for (const Value& value :
         std::vector<Value>{"12.0", "1e3", "1,000", "", "+-1", 3000000000, 2147483647.5, NAN, List()})
        EXPECT_THROW(ObjectConvert::toInt(value), ConversionError) << Json::write(value);
}

TEST(Conversion, TextsAreReadWithEnglishConventions) {
    EXPECT_EQ(ObjectConvert::toDouble("1,000.5"), 1000.5);
    EXPECT_EQ(ObjectConvert::toDouble(" 1e3"), 1000);
    EXPECT_EQ(ObjectConvert::toDouble("-Infinity"), -INFINITY);
    // A comma may group digits only before the decimal point and after a first digit. 1e999 is
    // well formed but beyond the range of a double.
    for (const char* text : {"inf", "1.5,0", "1e999", "0x10", ",5"})
        EXPECT_THROW(ObjectConvert::toDouble(text), ConversionError) << text;
    EXPECT_TRUE(ObjectConvert::toBool(" TRUE "));
    EXPECT_THROW(ObjectConvert::toBool("1"), ConversionError);
}

TEST(Conversion, NumbersAreWrittenInTheirGeneralForm) {
    // The exponent has a sign and at least two digits. A float already switches to it at 1E+07,
    // and 0.1f is written by its own short form, not by its longer value as a double.
    for (const auto& [value, expected] : std::vector<std::pair<Value, std::string>>{{5.0, "5"},
                                                                                    {0.1f, "0.1"},
                                                                                    {1e15, "1E+15"},
                                                                                    {1e-5, "1E-05"},
                                                                                    {1e7f, "1E+07"},
                                                                                    {1.5e20, "1.5E+20"},
                                                                                    {false, "False"}})
        EXPECT_EQ(ObjectConvert::toString(value), expected);
}

TEST(Conversion, LargeFiguresKeepThreeDigitsAndASuffix) {
    // Each row holds a number, its brief form and its full form. With a suffix the digits are cut,
    // not rounded, so 1999 gives 1.99K. The full form still writes 1999 out and has its suffix by
    // 99999. Plain figures are rounded: 2.675 gives 2.68 although the stored double lies just
    // below it. After Z come letter pairs, one for every three powers of ten from AA at 1e27:
    // 1.23e78 is 17 steps further, hence AR. The negative rows show no suffix.
    const std::vector<std::tuple<double, std::string, std::string>> cases{{0, "0", "0"},
                                                                          {0.004, "0", "0"},
                                                                          {0.005, "0.01", "0.01"},
                                                                          {2.675, "2.68", "2.68"},
                                                                          {9.995, "10", "10"},
                                                                          {10.5, "10", "10"},
                                                                          {999.5, "999", "1000"},
                                                                          {1000, "1.00K", "1000"},
                                                                          {1999, "1.99K", "1999"},
                                                                          {99999, "99.9K", "99.9K"},
                                                                          {999999, "999K", "999K"},
                                                                          {2.5e9, "2.50B", "2.50B"},
                                                                          {1e21, "1.00Z", "1.00Z"},
                                                                          {1.5e27, "1.50AA", "1.50AA"},
                                                                          {3.4e38, "340AD", "340AD"},
                                                                          {1.23e78, "1.23AR", "1.23AR"},
                                                                          {-5.5, "-6", "-6"},
                                                                          {-1500.7, "-1500", "-1501"},
                                                                          {NAN, "NaN", "NaN"}};
    for (const auto& [number, brief, full] : cases) {
        EXPECT_EQ(ObjectConvert::toMPString(number), brief) << number;
        EXPECT_EQ(ObjectConvert::toMPLString(number), full) << number;
    }
    // This form writes a plus sign, and takes -0.4 down to -1, not to zero.
    EXPECT_EQ(ObjectConvert::toMPNString(-0.4f), "-1");
    EXPECT_EQ(ObjectConvert::toMPNString(123456.2f), "+123K");
}

TEST(DictionaryReads, AnAbsentFieldGivesItsDefaultAndAWrongOneFails) {
    using namespace DictionaryConvert;
    // The map's keys "1" and "01" both read as the number 1, so the later entry, 6, wins.
    const Dictionary record = fields(R"({"list":[1,"2",null,2.5],"n":4,"map":{"1":5,"01":6},"none":[],"mood":"Grim"})");

    EXPECT_EQ(intValue(nullptr, "n", 9), 9);
    // Inside a list, null becomes 0 and 2.5 rounds to the even 2.
    EXPECT_THAT(intListValue(record, "list"), testing::ElementsAre(1, 2, 0, 2));
    // A number where a list belongs gives an empty list, while intRangeValue below takes the same
    // number as a range and an empty list there throws.
    EXPECT_THAT(intListValue(record, "n"), testing::IsEmpty());
    EXPECT_FALSE(dictionaryValue(record, "n", Dictionary()));
    EXPECT_EQ(intDictValue(record, "map"), (OrderedMap<int, int>{{1, 6}}));
    EXPECT_EQ(intRangeValue(record, "n").max, 4);
    EXPECT_EQ(enumValue(record, "mood", Mood::Glad), Mood::Grim);
    EXPECT_EQ(enumValue(record, "absent", Mood::Glad), Mood::Glad);
    // An enum may be given by its number as well as by its name, but names must match in case.
    EXPECT_EQ(parseEnum<Mood>("3"), Mood::Glad);

    EXPECT_THROW(intRangeValue(record, "none"), ConversionError);
    EXPECT_THROW(intListListValue(record, "list"), ConversionError);
    EXPECT_THROW(parseEnum<Mood>("grim"), ConversionError);
    // This output is not JSON: a comma follows the last member too, and null is written as
    // nothing.
    EXPECT_EQ(serialize(fields(R"({"a":1,"b":["x",true],"c":null})")), R"({"a":1,"b":["x",true,],"c":,})");
}

TEST(Merging, KeepsWhatOnlyTheTargetHolds) {
    // A null in an update list means "leave this place alone". Past the end of the target it adds
    // nothing, so [1] with [null,null,7] becomes [1,7]. If the two kinds differ, the target stays
    // as it was.
    for (const auto& [target, update, merged] : std::vector<std::array<std::string, 3>>{
             {R"({"x":1,"y":{"z":2}})", R"({"y":{"w":3},"v":4})", R"({"x":1,"y":{"z":2,"w":3},"v":4})"},
             {"[1,2]", "[null,5,6]", "[1,5,6]"},
             {"[1]", "[null,null,7]", "[1,7]"},
             {R"({"x":1})", "[2]", R"({"x":1})"}}) {
        Value value = Json::parse(target);
        ObjectConvert::replaceValue(value, Json::parse(update));
        EXPECT_EQ(Json::write(value), merged);
    }
    // Elements are matched by position, so the result has two entries, not three: the first update
    // changes x and the second is appended.
    const List joined =
        ListConvert::addList(Json::parse(R"([{"x":1}])").list(), Json::parse(R"([{"x":2},{"z":4}])").list());
    EXPECT_EQ(Json::write(joined), R"([{"x":2},{"z":4}])");
}

TEST(DeepCopy, SharesNothingWithTheOriginalButKeepsItsInnerSharing) {
    Dictionary inner{{"n", 1}};
    // The same dictionary stands in the list twice. The copy must hold one new dictionary in both
    // places, and the later change to inner must not reach it.
    const List copy = ObjectConvert::deepCopy(List{inner, inner}).list();
    inner["n"] = 2;

    EXPECT_EQ(Json::write(copy), R"([{"n":1},{"n":1}])");
    EXPECT_TRUE(copy.at(0).dictionary().sameAs(copy.at(1).dictionary()));
}

TEST(Texts, PlaceholdersTakeNumberFormats) {
    // Doubled braces stand for literal ones, so {{{2:0.##}}} is a placeholder within braces.
    // Arguments may be used repeatedly and in any order.
    EXPECT_EQ(StringConvert::format("{1}{0:00}:{0:D3} {{{2:0.##}}} {2:F1} {3:N0}", 7, "狼", 1.255, -1234567),
              "狼07:007 {1.26} 1.3 -1,234,567");
    for (const char* pattern : {"{", "}", "{1}", "{value}", "{0:Q}"})
        EXPECT_THROW(StringConvert::format(pattern, 1), ConversionError) << pattern;
}

TEST(Texts, AreCutAndCountedByCharacters) {
    // Half of four characters is two. Counting bytes would go wrong, as each of these takes three
    // in UTF-8.
    EXPECT_EQ(StringConvert::CutUserName("三合远征", 0.5f), "三合...");
    std::stringstream stream;
    StringConvert::writeString(stream, "a狼");
    StringConvert::writeString(stream, "b");
    // Both texts share one stream, so the first read must stop exactly where the second text
    // begins.
    EXPECT_EQ(StringConvert::readString(stream), "a狼");
    EXPECT_EQ(StringConvert::readString(stream), "b");
}

TEST(Texts, AreRecognisedAsAWhole) {
    using namespace StringConvert;
    // A lone "0" counts as empty.
    EXPECT_TRUE(IsNullOrEmpty("0") && !IsNullOrEmpty("00"));
    EXPECT_TRUE(IsUrl("https://a-b.example/x?y=1") && !IsUrl("ftp://a.example") && !IsUrl("http://a.example x"));
    EXPECT_TRUE(IsEmail("a.b@c.example.org") && IsEmail("a@[10.0.0.1]") && !IsEmail("a@b"));
    EXPECT_TRUE(IsNumeric("-1.") && !IsNumeric("1e3"));
}

TEST(Cipher, MatchesThePublishedTransform) {
    // A round trip alone would also pass if both directions shared a mistake, so one output is
    // fixed here.
    EXPECT_THAT(GameLib::XXTEA::Encrypt(GameLib::XXTEA::Words{0, 0}, {}), testing::ElementsAre(0x053704ab, 0x575d8c80));
}

TEST(Cipher, GivesBackItsTextAndNoticesDamage) {
    using namespace GameLib::XXTEA;
    // The cipher works on four-byte words. These lengths fall on and beside a word's edge, so the
    // padding must come off exactly.
    for (const std::string text : {"", "a", "abcd", "abcde", R"({"名":"狼"})"})
        EXPECT_EQ(Decrypt(Encrypt(text, "key"), "key"), text);

    const std::string sealed = Encrypt("a saved game of some length", "key");
    EXPECT_THROW(Decrypt(sealed, "another key"), ConversionError);
    // Sixteen characters are still whole Base64 groups, so the damage has to be noticed in the
    // content and not in the encoding.
    EXPECT_THROW(Decrypt(sealed.substr(0, 16), "key"), ConversionError);
    EXPECT_THROW(Decrypt("not Base64", "key"), ConversionError);
}
