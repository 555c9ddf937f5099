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

std::string asTestName(std::string name) {
    std::ranges::replace_if(
        name, [](unsigned char each) { return !std::isalnum(each); }, '_');
    return name;
}

std::vector<std::string> galleryNames() {
    std::vector<std::string> names;
    for (const GalleryEntry& entry : galleryEntries())
        names.push_back(entry.name);
    return names;
}

class GalleryTest : public testing::TestWithParam<std::string> {};

TEST_P(GalleryTest, TheWindowIsFlawlessInGerman) {
    const Driver::Options options{.language = SystemLanguage::German, .width = 1280, .height = 720};
    const GalleryEntries entries = galleryEntries();
    const GalleryEntry& entry = *std::ranges::find(entries, GetParam(), &GalleryEntry::name);
    EXPECT_THAT(photograph(entry, options, Paths::gameData().parent_path() / "gallery"), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Every, GalleryTest, testing::ValuesIn(galleryNames()),
                         [](const auto& info) { return asTestName(info.param); });

class ScenarioTest : public GameTest, public testing::WithParamInterface<std::string> {};

TEST_P(ScenarioTest, PlaysThrough) {
    playScript(*driver, Files::read(Scenarios / GetParam()).value(), GetParam());
}

INSTANTIATE_TEST_SUITE_P(Every, ScenarioTest, testing::ValuesIn(Files::namesIn(Scenarios)),
                         [](const auto& info) { return asTestName(info.param); });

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

TEST(Driver, AGameLeavesNothingBehindForTheNext) {
    const auto bootAndQuit = [](const std::filesystem::path& configDir) {
        Driver driver({.configDir = configDir});
        driver.boot();
        driver.relaunch();
        return EducationData::Instance()->remindTipConfigRoot()->getConfig(77) != nullptr;
    };
    EXPECT_TRUE(bootAndQuit(std::filesystem::path(TRIFOLD_SOURCE_DIR) / "tests" / "fixtures" / "oneTip"));
    const std::size_t objects = Object::liveCount();
    EXPECT_FALSE(bootAndQuit({}));
    EXPECT_EQ(Object::liveCount(), objects);
}

} // namespace
