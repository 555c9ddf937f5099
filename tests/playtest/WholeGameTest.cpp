/*
 * Runs the whole game through its windows, its scenario scripts and random input. The gallery
 * entries and the scenario files are turned into one test each, so a new entry or file is tested
 * without a change here. The remaining tests start the game more than once in one process and
 * compare the results, which catches anything that depends on chance or is left over from an
 * earlier start.
 */
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "playtest/Gallery.h"
#include "playtest/Monkey.h"
#include "playtest/Script.h"
#include "progression/RemindTipConfigRoot.h"
#include "root/EducationData.h"
#include "support/GameTest.h"

namespace {

const std::filesystem::path Scenarios = std::filesystem::path(TRIFOLD_SOURCE_DIR) / "tests" / "scenarios";

// GoogleTest allows only letters, digits and underscores, so "StartUI2-talents" becomes
// "StartUI2_talents". Names that differ only in their punctuation would end up the same, which
// GoogleTest refuses.
std::string asTestName(std::string name) {
    std::ranges::replace_if(
        name, [](unsigned char each) { return !std::isalnum(each); }, '_');
    return name;
}

// Called while GoogleTest registers its tests, before any test has booted a game, so the list must
// be available without one.
std::vector<std::string> galleryNames() {
    std::vector<std::string> names;
    for (const GalleryEntry& entry : galleryEntries())
        names.push_back(entry.name);
    return names;
}

// The name has to be that of a gallery entry. The list is kept in a local variable because the
// entry that is found lives inside it.
std::vector<std::string> flawsOf(const std::string& entryName, SystemLanguage language, const std::string& folder) {
    const GalleryEntries entries = galleryEntries();
    return photograph(*std::ranges::find(entries, entryName, &GalleryEntry::name),
                      {.language = language, .width = 1280, .height = 720}, Paths::gameData().parent_path() / folder);
}

class GalleryTest : public testing::TestWithParam<std::string> {};

TEST_P(GalleryTest, TheWindowIsFlawlessInGerman) {
    EXPECT_THAT(flawsOf(GetParam(), SystemLanguage::German, "gallery"), testing::IsEmpty());
}

TEST(Gallery, TheBrighterColoursOfSimplifiedChineseCanBeRead) {
    // These have a folder of their own, apart from the German gallery.
    for (const std::string name : {"StartUI2-talents", "BattleUI-info", "CardShopUI"})
        EXPECT_THAT(flawsOf(name, SystemLanguage::ChineseSimplified, "gallery/chinese"), testing::IsEmpty()) << name;
}

INSTANTIATE_TEST_SUITE_P(Every, GalleryTest, testing::ValuesIn(galleryNames()),
                         [](const auto& info) { return asTestName(info.param); });

class ScenarioTest : public GameTest, public testing::WithParamInterface<std::string> {};

TEST_P(ScenarioTest, PlaysThrough) {
    // The file's name is passed on so that a failing line is reported together with the script it
    // is in.
    playScript(*driver, Files::read(Scenarios / GetParam()).value(), GetParam());
}

INSTANTIATE_TEST_SUITE_P(Every, ScenarioTest, testing::ValuesIn(Files::namesIn(Scenarios)),
                         [](const auto& info) { return asTestName(info.param); });

// Both games use the same seed and must give the same report to the letter, so the report cannot
// hold anything that depends on the real clock.
TEST(Monkey, TwoMinutesOfRandomInputBreakNothingAndRepeatExactly) {
    const auto play = [] {
        Driver driver({.seed = 3, .width = 640, .height = 360});
        driver.boot();
        const std::string report = runMonkey(driver, 120).json();
        EXPECT_THAT(driver.log.errors, testing::IsEmpty());
        return report;
    };
    EXPECT_EQ(play(), play());
}

// The first game reads a config folder that holds tip 77, and the second must not know that tip
// any more. The check comes after a relaunch, so it also shows that the folder chosen at the start
// is kept.
TEST(Driver, AGameLeavesNothingBehindForTheNext) {
    const auto bootAndQuit = [](const std::filesystem::path& configDir) {
        Driver driver({.configDir = configDir});
        driver.boot();
        driver.relaunch();
        return EducationData::Instance()->remindTipConfigRoot()->getConfig(77) != nullptr;
    };
    EXPECT_TRUE(bootAndQuit(std::filesystem::path(TRIFOLD_SOURCE_DIR) / "tests" / "fixtures" / "oneTip"));
    // Counted only after one full game, so whatever is set up once and then kept does not look
    // like a leak.
    const std::size_t objects = Object::liveCount();
    EXPECT_FALSE(bootAndQuit({}));
    EXPECT_EQ(Object::liveCount(), objects);
}

} // namespace
