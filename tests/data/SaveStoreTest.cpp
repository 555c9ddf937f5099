/*
 * These tests drive a StreamingAccess against files in its save folder. A test plants or damages
 * slot files, opens a store, sets a value and lets an update write it, then reads the files back
 * or opens a second store to see what a restart would load. TestClock decides the stamps, and
 * Files::setWriteFault makes chosen write steps fail. Because progress opens a new store on each
 * call, it reports what the disk holds and not what an earlier store still has in memory.
 */
#include "data/FileUtils.h"
#include "data/StreamingAccess.h"
#include "data/dormant/PlayerPrefAccess.h"
#include "engine/io/Files.h"
#include "support/GameTest.h"
#include "support/TestClock.h"

namespace {
namespace fs = std::filesystem;

class SaveStore : public EngineTest {
protected:
    // The fault outlives the test that set it, so it is cleared here even when a failed assertion
    // ended the test early.
    void TearDown() override {
        Files::setWriteFault(nullptr);
        EngineTest::TearDown();
    }

    // Callers read values as soon as this returns, so the tests depend on openDBAsync having
    // finished by then.
    static Ref<StreamingAccess> open() {
        auto store = create<StreamingAccess>();
        store->openDBAsync([] {});
        return store;
    }

    // An update of zero seconds is enough to write a changed value; the tests pass 60 when they
    // want a failed write tried again.
    static void save(StreamingAccess* store, const std::string& progress) {
        store->setValue("chapter", progress);
        store->update(0);
    }

    // Files::write returns something that tests as false on success. A failed assertion leaves
    // only this helper, and the calling test runs on.
    static void put(const std::string& file, const std::string& text) {
        ASSERT_FALSE(Files::write(StreamingAccess::savePath() / file, text));
    }

    static std::string contentOf(const std::string& file) {
        return FileUtils::readFileStrByStream(StreamingAccess::savePath() / file);
    }
    // Doubled braces are literal ones to fmt. Key order and the quoted stamp matter, since whole
    // files are compared with this text: slotText(5, "sound") gives
    // {"chapter":"sound","lastSaveTime":"5"}.
    static std::string slotText(int time, const std::string& progress) {
        return fmt::format(R"({{"chapter":"{}","lastSaveTime":"{}"}})", progress, time);
    }
    static std::string progress() { return open()->getValue("chapter"); }
    static void wipe() { fs::remove_all(StreamingAccess::savePath()); }

    // Covers empty, cut off, binary, non-object and badly stamped texts. The binary one needs its
    // explicit length of 10, or it would end at its leading zero byte; the last one nests deeply
    // enough to strain a recursive parser.
    const std::vector<std::string> damagedTexts{"",
                                                "0",
                                                R"({"chapter":"cut of)",
                                                std::string("\0\xFF garbage", 10),
                                                "[1,2]",
                                                R"("text")",
                                                R"({"lastSaveTime":"soon"})",
                                                R"({"lastSaveTime":[1]})",
                                                std::string(50000, '[')};
};
} // namespace

TEST_F(SaveStore, TheFirstWriteMakesASlotAndItsBackup) {
    TestClock::set(1000);
    save(open(), "floor 3");

    // The raw read shows the UTF-8 byte order mark that the store puts before the JSON.
    EXPECT_EQ(Files::read(StreamingAccess::getFullPathByFileName("Player1")),
              "\xEF\xBB\xBF" + slotText(1000, "floor 3"));
    EXPECT_EQ(contentOf("Player1.savebackup"), contentOf("Player1.save"));
}

TEST_F(SaveStore, AnUnreadableSlotOpensFromItsBackupAndIsRepaired) {
    for (const std::string& damaged : damagedTexts) {
        SCOPED_TRACE(damaged.substr(0, 30));
        // The intact slot is stamped 200 and the backup of the damaged one 300, so a store that
        // merely skipped Player2 would answer "older slot".
        put("Player1.save", slotText(200, "older slot"));
        put("Player2.save", damaged);
        put("Player2.savebackup", slotText(300, "rescued"));

        const auto store = open();
        EXPECT_EQ(store->getValue("chapter"), "rescued");
        save(store, "played on");
        EXPECT_THAT(contentOf("Player2.save"), testing::HasSubstr("played on"));
    }
}

TEST_F(SaveStore, ASlotThatTheDiskGivesBackLateIsStillSavedTo) {
    put("Player1.save", "");
    put("Player1.savebackup", slotText(300, "old"));
    const auto store = open();
    // The slot's real text appears only after the store has read it as empty and fallen back to
    // the backup. The next save must still go through.
    put("Player1.save", slotText(300, "old"));
    save(store, "played on");
    EXPECT_EQ(progress(), "played on");
}

TEST_F(SaveStore, ASlotBeyondRescueIsKeptAsideAndTheOthersCarryOn) {
    for (const std::string& damaged : damagedTexts) {
        SCOPED_TRACE(damaged.substr(0, 30));
        // Starting from an empty folder ensures that the .damaged1 copies checked below come from
        // this round.
        wipe();
        put("Player1.save", damaged);
        put("Player1.savebackup", "also broken");
        put("Player2.save", slotText(5, "sound"));

        EXPECT_EQ(progress(), "sound");
        EXPECT_TRUE(takeError("Player1"));
        EXPECT_EQ(contentOf("Player1.save.damaged1"), damaged);
        EXPECT_EQ(contentOf("Player1.savebackup.damaged1"), "also broken");
        EXPECT_THAT(StreamingAccess::fileNameList(), testing::ElementsAre("Player2"));
    }
}

TEST_F(SaveStore, AWriteThatFailsAtAnyStepLosesNothingAndIsTriedAgain) {
    using enum Files::WriteStep;
    for (const std::string extension : {".save", ".savebackup"}) {
        for (const auto failingStep : {Open, Write, Sync, Rename}) {
            const auto store = open();
            save(store, "old");
            // The fault hits one step of one file kind, so the eight rounds cover each step for
            // both the slot and its backup.
            Files::setWriteFault(
                [=](auto step, const auto& file) { return step == failingStep && file.extension() == extension; });
            save(store, "new");
            store->update(60);
            // Two updates have run under the fault, yet only one error is expected.
            EXPECT_EQ(driver->log.errors.size(), 1u);
            EXPECT_TRUE(takeError("cannot be saved"));
            // A fault on the slot leaves the old text readable, while a fault on the backup comes
            // with the new slot already in place. Two files in the folder mean that no
            // half-written one stays behind.
            EXPECT_EQ(progress(), extension == ".save" ? "old" : "new");
            EXPECT_THAT(Files::namesIn(StreamingAccess::savePath()), testing::SizeIs(2));

            Files::setWriteFault(nullptr);
            // No value is set again here: the store itself must remember that "new" is still
            // unwritten.
            store->update(60);
            EXPECT_EQ(progress(), "new");
            EXPECT_EQ(contentOf("Player1.savebackup"), contentOf("Player1.save"));
        }
    }
}

TEST_F(SaveStore, ProgressThatWasOutOfReachAtTheStartIsNeitherReplacedNorHidden) {
    const fs::path drive = StreamingAccess::savePath().parent_path() / "drive";
    const fs::path unmounted = StreamingAccess::savePath().parent_path() / "unmounted";
    // Player1 is also the name a fresh store gives its first slot, so it tests overwriting;
    // Player2 tests whether a new slot beside the old one would hide it.
    for (const std::string slot : {"Player1", "Player2"}) {
        for (const bool hasMountPoint : {false, true}) {
            SCOPED_TRACE(fmt::format("{} {}", slot, hasMountPoint));
            wipe();
            // The save folder becomes a link whose target is either absent or an empty directory,
            // as with a drive not yet mounted. Removing the link later does not remove the target,
            // hence the separate removal of the drive.
            fs::create_directory_symlink(drive, StreamingAccess::savePath());
            for (const char* extension : {".save", ".savebackup"})
                ASSERT_FALSE(Files::write(unmounted / (slot + extension), slotText(300, "old")));
            if (hasMountPoint)
                fs::create_directory(drive);
            const auto store = open();
            save(store, "fresh");

            // Anything written to the empty mount point goes first, because a directory cannot be
            // renamed onto one that has content.
            fs::remove_all(drive);
            fs::rename(unmounted, drive);
            store->update(60);
            save(store, "played on");
            EXPECT_TRUE(takeError("cannot be saved"));
            EXPECT_EQ(contentOf(slot + ".savebackup"), slotText(300, "old"));
            EXPECT_EQ(progress(), "old");
            fs::remove_all(drive);
        }
    }
}

TEST_F(SaveStore, TheSlotPickedOrPlayedLastOpensWhateverTheClockSays) {
    for (const int laterClock : {1000, 400, 2000}) {
        wipe();
        TestClock::set(1000);
        const auto first = open();
        save(first, "first");

        TestClock::set(laterClock);
        first->saveTargetFile("Player2");
        TestClock::set(laterClock + 5);
        // The open store keeps writing to Player1 after Player2 was picked; the pick counts from
        // the next open. This save is stamped five seconds after the pick, and with a clock of 400
        // both fall before the first save, yet Player2 must open.
        save(first, "written just before the restart");
        EXPECT_EQ(open()->currentFileName, "Player2") << laterClock;

        TestClock::set(10);
        save(open(), "second");
        EXPECT_EQ(progress(), "second");
        open()->saveTargetFile("Player1");
        EXPECT_EQ(progress(), "written just before the restart");
    }
}

TEST_F(SaveStore, ADeletedGameNeverReturns) {
    const auto store = open();
    save(store, "deleted game");
    store->delectSaveFile("Player1");
    save(store, "still marked");
    EXPECT_EQ(progress(), "");

    open()->saveTargetFile("Player1");
    // Damage makes the store look for a backup, so an empty answer shows that the deleted game
    // does not come back that way either.
    put("Player1.save", "damaged");
    EXPECT_EQ(progress(), "");
}

TEST_F(SaveStore, ADemoSaveIsAdoptedWhenThereIsNoSlot) {
    // The stamp is a bare number here, unlike the quoted one in slotText. Opening twice checks
    // that the adopted save is found again.
    put("Demo/Player1.save", R"({"lastSaveTime":7,"chapter":"demo"})");
    EXPECT_EQ(open()->currentFileName, "PlayerDemo");
    EXPECT_EQ(progress(), "demo");
}

TEST_F(SaveStore, ThePreferenceStoreStampsInMinutes) {
    TestClock::set(600);
    const auto writer = create<PlayerPrefAccess>();
    writer->setValue("npc", "friends");
    writer->update(0);

    const auto reader = create<PlayerPrefAccess>();
    reader->openDBAsync([] {});
    // 600 seconds on the clock become a stamp of 10.
    EXPECT_EQ(reader->exportDB(), (Dictionary{{"npc", "friends"}, {"lastSaveTime", "10"}}));
}
