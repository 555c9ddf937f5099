/*
 * Exercises the engine's file and data layer: JSON text, digests, path checks, stored preferences,
 * the folder lock and asset bundles. The plain tests pass values in and compare what comes back,
 * while those on PlayerFiles work in the folders that Paths names. Preferences keep state between
 * calls, so their tests call forget() to make the next access start from the disk. The lock test
 * needs a second process and depends on a fixed order of fork, stop and kill.
 */
#include "engine/io/Bundle.h"
#include "engine/io/Digest.h"
#include "engine/io/Files.h"
#include "engine/io/FolderLock.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "engine/io/Preferences.h"
#include "support/GameTest.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

TEST(Json, WritesBackWhatItReadInTheSameOrder) {
    // The keys are not in alphabetical order, so a sorted map would fail here, and 5.0 has to keep
    // its fraction.
    const std::string text = R"({"z":1,"a":[true,null,"狼\n",5.0,-0.25],"m":{}})";
    EXPECT_EQ(Json::write(Json::parse(text)), text);
}

TEST(Json, AFloatOfAnySizeReadsBackAsTheSameFloat) {
    // 3.0 and 16777216 are whole numbers, so the written text must still mark them as floating
    // point or getIf<double>() would find nothing.
    for (const float number : {0.1f, 3.0f, 16777216.0f, 2.1474836e21f, FLT_MAX}) {
        const Value read = Json::parse(Json::write(number));
        ASSERT_TRUE(read.getIf<double>()) << number;
        EXPECT_EQ(static_cast<float>(*read.getIf<double>()), number);
    }
}

TEST(Json, SaysWhereATypoIs) {
    std::string error;
    EXPECT_TRUE(Json::parse("{\n \"a\": 1,\n}", &error).isNull());
    EXPECT_THAT(error, testing::HasSubstr("line 3, column 1"));
}

TEST(Json, RefusesBottomlessNesting) {
    // The brackets balance, so depth alone can make the result null. A parser that recursed
    // without a limit would exhaust the stack.
    EXPECT_TRUE(Json::parse(std::string(100000, '[') + std::string(100000, ']')).isNull());
}

TEST(Digests, MatchTheirPublishedValues) {
    EXPECT_EQ(Digest::md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(Digest::sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(Base64::encode("fooba"), "Zm9vYmE=");
    // Lengths 0 to 3 cover each padding: "f" needs two signs, "fo" one, "foo" none.
    for (const std::string bytes : {"", "f", "fo", "foo"})
        EXPECT_EQ(Base64::decode(Base64::encode(bytes)), bytes);
    // In order: a length that is no multiple of four, one digit that cannot fill a byte, padding
    // in the middle, a foreign character, and leading spaces.
    for (const char* damaged : {"Zm9", "Z===", "Zm=v", "Zm!v", "  Zg"})
        EXPECT_EQ(Base64::decode(damaged), std::nullopt) << damaged;
}

TEST(Paths, NamesFromOutsideStayInTheirFolder) {
    EXPECT_TRUE(Paths::staysInside("art/tiles..zip"));
    // The last name goes down one folder and up two, so it ends outside although it starts inside.
    for (const char* name : {"", "/etc/passwd", "../x", "a/../../x"})
        EXPECT_FALSE(Paths::staysInside(name)) << name;
}

using PlayerFiles = EngineTest;

TEST_F(PlayerFiles, PreferencesLastOnlyOnceSaved) {
    Preferences::setFloat("musicValue", 0.3f);
    Preferences::save();
    Preferences::setString("userid", "unsaved");
    Preferences::forget();

    EXPECT_EQ(Preferences::getFloat("musicValue"), 0.3f);
    EXPECT_EQ(Preferences::getString("musicValue", "other kind"), "other kind");
    EXPECT_FALSE(Preferences::hasKey("userid"));
}

TEST_F(PlayerFiles, DamagedPreferencesAreKeptBeforeTheyAreReplaced) {
    const auto file = Paths::persistentData() / "preferences.json";
    ASSERT_FALSE(Files::write(file, R"({"userid":"7",)"));
    // Without this, values already in memory could hide the damaged file from the calls below.
    Preferences::forget();
    Preferences::setInt("screenFull", 1);

    EXPECT_TRUE(Preferences::save());
    EXPECT_EQ(Files::read(file.string() + ".damaged1"), R"({"userid":"7",)");
}

TEST_F(PlayerFiles, PreferencesOutOfReachAtTheStartAreKeptBeforeTheyAreReplaced) {
    const auto file = Paths::persistentData() / "preferences.json";
    Preferences::forget();
    Files::remove(file);
    std::filesystem::create_directories(file); // Whatever stands in the way, the file comes back later.
    Preferences::setInt("screenFull", 1);
    // A directory holds the file's name, so saving fails. The value stays in memory for the second
    // save.
    EXPECT_FALSE(Preferences::save());

    Files::remove(file);
    ASSERT_FALSE(Files::write(file, R"({"userid":"7"})"));
    // The file that is there now is valid but was never read, so overwriting it unseen would lose
    // the player's data.
    EXPECT_TRUE(Preferences::save());
    EXPECT_EQ(Files::read(file.string() + ".damaged1"), R"({"userid":"7"})");
}

TEST(FolderLock, RefusesASecondGameUntilTheFirstIsKilled) {
    const ScratchFolder saves;
    const pid_t first = fork();
    ASSERT_GE(first, 0);
    if (first == 0) {
        const FolderLock lock(saves.path);
        // Stopping while the lock is in scope keeps it held. The parent's WUNTRACED wait returns
        // at this stop, so the lock is surely taken before the second game tries.
        raise(SIGSTOP);
        _exit(EXIT_FAILURE);
    }
    waitpid(first, nullptr, WUNTRACED);
    EXPECT_THROW(Driver({.dataDir = saves.path}), PlaytestFailure);
    EXPECT_THAT(Files::namesIn(saves.path), testing::IsEmpty());

    // SIGKILL ends even a stopped process and runs no destructors, so the lock must come free
    // without the holder's help. The wait after it makes sure that the process is gone.
    kill(first, SIGKILL);
    waitpid(first, nullptr, 0);
    EXPECT_FALSE(FolderLock(saves.path).isRefused());
}

TEST_F(PlayerFiles, ABundleStaysOpenForEveryoneWhoHoldsIt) {
    const auto mod = Paths::streamingAssets() / "mods/native";
    const Dictionary assetMap = Json::parse(*Files::read(mod / "packpath.json")).dictionary();
    const auto archive = mod / "assetsBundles" / *assetMap.at("card.json").getIf<std::string>();

    auto first = Bundle::open(archive);
    const auto second = Bundle::open(archive);
    // Dropping one holder must not close the archive for the other.
    first.reset();

    EXPECT_TRUE(Json::parse(second->read("card.json").value()).dictionary());
    EXPECT_EQ(second->read("../card.json"), std::nullopt);
    EXPECT_EQ(Bundle::open(mod / "packpath.json"), nullptr);
}
