/*
 * Plays whole runs without a person and judges them by their reports. Each run goes through
 * playSeed, which boots a driver of its own and also demands an empty error log. Some tests ask
 * only that a run ends cleanly, others compare players or seeds, and two of them check the balance
 * with wide limits. The last suite plays nothing and checks the game's content in each listed
 * language.
 */
#include "foundation/DictionaryConvert.h"
#include "playtest/ContentCheck.h"
#include "playtest/Runs.h"
#include "support/GameTest.h"

namespace {

using Policy = RunOptions::Policy;

// Seconds of game time per step. Longer steps mean fewer of them, which keeps the tests with many
// runs affordable.
constexpr float LongFrame = 0.2f;

// The driver ends with this function, so the report is handed back by value. A logged error fails
// the test but does not stop it, and the caller can still check the rest.
RunReport playSeed(int seed, const RunOptions& options) {
    Driver driver({.seed = seed});
    driver.boot();
    RunReport report = playRun(driver, options);
    EXPECT_THAT(driver.log.errors, testing::IsEmpty()) << "seed " << seed;
    return report;
}

struct RunCase {
    // Becomes part of the test's name, so it must be unique and hold only letters, digits and
    // underscores.
    const char* name;
    int seed;
    RunOptions options;
};

// GoogleTest finds this through the argument's namespace and prints the name instead of the raw
// bytes of the struct.
void PrintTo(const RunCase& each, std::ostream* out) {
    *out << each.name;
}

class WholeRunTest : public testing::TestWithParam<RunCase> {};

TEST_P(WholeRunTest, ComesToAnEnd) {
    const RunReport report = playSeed(GetParam().seed, GetParam().options);
    EXPECT_TRUE(report.isClean());
    EXPECT_GT(report.bosses, 0);
}

// Cases without member names rely on chapter and policy being the first two members of RunOptions,
// in that order.
INSTANTIATE_TEST_SUITE_P(
    Every, WholeRunTest,
    testing::Values(
        RunCase{"HadesOnAutoPlay", 1, {ChapterType::Hades, Policy::Auto}},
        RunCase{"HadesWithAllTalents", 2, {.policy = Policy::Greedy, .allTalents = true}},
        RunCase{"EndlessOnAutoPlay", 3, {.chapter = ChapterType::Endless, .skipAnimations = true}},
        RunCase{"Endless",
                4,
                {.chapter = ChapterType::Endless, .policy = Policy::Greedy, .maxFloor = 50, .allTalents = true}},
        RunCase{"NormalOnAutoPlay", 5, {.chapter = ChapterType::Normal, .skipAnimations = true}},
        RunCase{"Normal", 6, {ChapterType::Normal, Policy::Greedy}},
        RunCase{"AlinaOnAutoPlay", 7, {ChapterType::Alina, Policy::Auto}},
        RunCase{"Alina", 8, {.chapter = ChapterType::Alina, .policy = Policy::Greedy, .skipAnimations = true}}),
    [](const auto& info) { return info.param.name; });

class BuildRunTest : public testing::TestWithParam<int> {};

// The number of the build also serves as the seed, so each build has one fixed run of its own.
// More than one boss means that the army got past the first.
TEST_P(BuildRunTest, AnArmyOfTheBuildGetsThroughARun) {
    const int build = GetParam();
    const RunReport report = playSeed(
        build,
        {.policy = Policy::Greedy, .skipAnimations = true, .step = LongFrame, .allTalents = true, .build = build});
    EXPECT_THAT(report.builds, testing::Contains(build));
    EXPECT_GT(report.bosses, 1);
}

// Range leaves out its end, so these are the builds 1 to 12.
INSTANTIATE_TEST_SUITE_P(Every, BuildRunTest, testing::Range(1, 13));

// A chapter without a road must still give a clean report instead of waiting for a fight that
// never comes.
TEST(Run, TheSpireHasNoRoadAndEndsAtOnce) {
    const RunReport report = playSeed(1, {.chapter = ChapterType::Spire});
    EXPECT_TRUE(report.isClean());
    EXPECT_THAT(report.fights, testing::IsEmpty());
}

TEST(Run, TheSameSeedPlaysTheSameRun) {
    const auto story = [](int seed) {
        RunReport report = playSeed(seed, {.policy = Policy::Greedy, .maxFloor = 14, .skipAnimations = true});
        // The seed would make any two reports differ by itself, and the time on the clock changes
        // from run to run. With both cleared, only what happened in the run is compared.
        report.seed = 0;
        report.wallSeconds = 0;
        return report.json();
    };
    const std::string first = story(9);
    // The run with seed 10 lies between the two with seed 9, so anything it left behind would show
    // up in the last comparison.
    EXPECT_NE(story(10), first);
    EXPECT_EQ(story(9), first);
}

// Far wider than the figures in docs/balance.md: it is to catch content that is broken, not content that has changed.
TEST(Run, ASensiblePlayerGetsFurtherThanAutoPlayAndSometimesWins) {
    constexpr int LeastSeeds = 6, MostSeeds = 30;
    int wins = 0, losses = 0, lead = 0;
    // Six seeds are always played. After that it goes on only until there has been both a win and
    // a loss, and gives up after seed 30.
    for (int seed = 1; seed <= LeastSeeds || (seed <= MostSeeds && (wins == 0 || losses == 0)); ++seed) {
        const RunReport greedy = playSeed(seed, {.policy = Policy::Greedy, .skipAnimations = true, .step = LongFrame});
        // Everything that is not a win counts as a loss here.
        ++(greedy.result == RunReport::Result::Won ? wins : losses);
        if (seed <= LeastSeeds)
            lead += greedy.floor - playSeed(seed, {.skipAnimations = true, .step = LongFrame}).floor;
    }
    EXPECT_GT(wins, 0);
    EXPECT_GT(losses, 0);
    // The lead is summed over the first six seeds, so the greedy player has to get more than one
    // floor further on average.
    EXPECT_GT(lead, LeastSeeds);
}

TEST(Run, TheFirstRegionCostsSomeHealthAndItsShopsCanSellSomething) {
    constexpr int Seeds = 8;
    int cost = 0;
    std::ptrdiff_t shops = 0;
    for (int seed = 1; seed <= Seeds; ++seed) {
        const RunReport report =
            playSeed(seed, {.policy = Policy::Greedy, .maxFloor = 7, .skipAnimations = true, .step = LongFrame});
        // Only health lost within fights is added up; healing between them does not hide it.
        for (const FightReport& fight : report.fights)
            cost += fight.healthBefore - fight.healthAfter;
        shops += std::ranges::count(report.visits, "Shop", &VisitReport::type);
        // Each also accepts an empty list, which is why the shops are counted and checked below.
        EXPECT_THAT(report.visits, testing::Each(testing::Field(&VisitReport::couldBuy, true))) << "seed " << seed;
    }
    EXPECT_GT(shops, 0);
    // The division drops the remainder, so a total from 40 to 247 over the eight runs passes.
    EXPECT_THAT(cost / Seeds, testing::AllOf(testing::Ge(5), testing::Le(30)));
}

// GameTest already is a GoogleTest fixture, so only the parameter interface is added.
// TestWithParam would bring in a second Test base.
class ContentTest : public GameTest, public testing::WithParamInterface<SystemLanguage> {
protected:
    // The language is set here because GoogleTest runs the constructor before SetUp.
    ContentTest() { options.language = GetParam(); }
};

TEST_P(ContentTest, IsSoundAndNothingOfItIsMissing) {
    const ContentReport report = checkContent();
    EXPECT_THAT(report.problems, testing::IsEmpty());
    // Lower limits and not exact counts: new content passes, while a group that failed to load
    // falls short.
    const std::pair<const char*, int> leastCounts[]{
        {"cardGroups", 12}, {"pieces", 120},     {"relics", 100},    {"missions", 1},
        {"regions", 6},     {"units", 37},       {"affixes", 16},    {"bossRewards", 13},
        {"adventures", 20}, {"characters", 8},   {"talents", 40},    {"achievements", 40},
        {"chapters", 5},    {"effectKinds", 84}, {"relicKinds", 56}, {"enemySkills", 13}};
    for (const auto& [name, least] : leastCounts)
        EXPECT_GE(DictionaryConvert::intValue(report.counts, name), least) << name;
}

INSTANTIATE_TEST_SUITE_P(In, ContentTest,
                         testing::Values(SystemLanguage::ChineseSimplified, SystemLanguage::ChineseTraditional,
                                         SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::German));

} // namespace
