/*
 * Feeds every fuzz target damaged copies of its own samples and expects no exception to come out.
 * One seeded generator drives all the damage in order, so a failing round is repeated by running
 * the test with the same seed. A second test replaces whole config modules, one at a time.
 */
#include "engine/core/Log.h"
#include "engine/io/Json.h"
#include "fuzz/Damage.h"
#include "fuzz/FuzzTarget.h"

#include <gtest/gtest.h>

namespace {

/// The same few blows every time, unless TRIFOLD_DAMAGE_SEED asks for others. The guided search is trifold-fuzz.
class FuzzTest : public testing::TestWithParam<std::string> {
protected:
    FuzzTest() { Log::setConsoleLevel(Log::Level::Off); }
    ~FuzzTest() override { Log::setConsoleLevel(Log::Level::Error); }
};

TEST_P(FuzzTest, DamagedInputNeverStopsTheGame) {
    const bool startsTheGame = GetParam() == "slot" || GetParam() == "config";
    const auto target = FuzzTarget::make(GetParam());
    const std::vector<std::string> samples = target->samples();
    const char* seed = std::getenv("TRIFOLD_DAMAGE_SEED");
    std::mt19937 random(seed ? std::stoul(seed) : 1);
    const auto damaged = [&](std::size_t round) {
        // Rounds 4, 9, 14 and so on damage raw bytes; the other four in five damage values.
        const auto damage = round % 5 == 4 ? Damage::toBytes : Damage::toValues;
        return damage(samples[round % samples.size()], random);
    };
    for (std::size_t round = 0; round < 200; ++round)
        EXPECT_NO_THROW(target->probe(damaged(round))) << "in round " << round;
    // Only these two targets have a feed that differs from probe. A random number stands in for
    // the round, so sample and kind of damage are both drawn.
    for (std::size_t round = 0; round < (startsTheGame ? 12 : 0); ++round)
        EXPECT_NO_THROW(target->feed(damaged(random()))) << "in played round " << round;
}

TEST_F(FuzzTest, TheGameStartsAndPlaysWithAnyOneModuleUnreadable) {
    const auto target = FuzzTarget::make("config");
    std::set<std::string> modules;
    // Each config sample holds a single module, and the set drops the repeats from its parts.
    for (const std::string& sample : target->samples())
        modules.insert(Json::parse(sample).dictionary().begin()->first);
    for (const std::string& module : modules)
        EXPECT_NO_THROW(target->feed(Json::write(Dictionary{{module, "unreadable"}}))) << module;
}

INSTANTIATE_TEST_SUITE_P(Every, FuzzTest, testing::ValuesIn(FuzzTarget::names()),
                         [](const auto& info) { return info.param; });

} // namespace
