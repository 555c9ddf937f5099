/*
 * Puts a rich save through damaged content, damaged slots and failing disks, and checks that
 * progress survives or that its loss is announced. The fixture builds the player once per test and
 * writes every module to disk. A test then usually shuts the game down, alters files, relaunches
 * and compares the loaded state or the slot files with what was there before. The slot file and
 * its backup are the state shared by all these steps, so the order of saving, shutting down and
 * editing matters.
 */
#include "data/CustomGlobalConfig.h"
#include "data/FileUtils.h"
#include "data/StreamingAccess.h"
#include "engine/io/Bundle.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "foundation/StringConvert.h"
#include "menus/system/SaveFileUI.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardData.h"
#include "playtest/Staging.h"
#include "progression/AbilityUnitCacheData.h"
#include "relics/RelicData.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "root/GameCtrl.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "support/GameTest.h"
#include "units/AbilityUnitActiveData.h"

#include <regex>

namespace {

namespace fs = std::filesystem;

/// A player who has met everything, owns every talent and is in the middle of a run.
class Veteran : public GameTest {
protected:
    // The exact talent total after SetUp, so tests can compare with a fixed number whatever the
    // purchases left over.
    static constexpr int Points = 560;
    // Listed in the order in which the save folder is expected to return them. Comparing the whole
    // folder with this list also shows that no damaged copy was made.
    static constexpr std::array SlotFiles{"Player1.save", "Player1.savebackup"};

    // Uses the game's real configuration, so the typos are tried on the content that players have.
    // The options are set here because the constructor runs before SetUp.
    Veteran() { options = {.width = 640, .height = 360, .configDir = fs::path(TRIFOLD_SOURCE_DIR) / "assets/config"}; }

    // The run must be started before its hero can be given a piece, a mark and a relic. Saving
    // comes last, so a later relaunch finds all of it on disk.
    void SetUp() override {
        GameTest::SetUp();
        Staging::meetEverything();
        Staging::buyEveryTalent();
        Staging::recordRun(1, 12, 3, 2);
        Staging::startRun(*driver);
        hero().addCard(Staging::piece(2001, 4));
        hero().cardDataList.back()->addMarkAffixesData(Staging::mark(1));
        hero().relicDataList.push_back(Staging::relic(101));
        hero().bossRewardDataList.front()->level = 1;
        // Adds only the difference, which brings the total to Points exactly.
        data().addTalet(data().heroCacheData(), Points - talent());
        saveEverything();
    }

    void TearDown() override {
        // The fault is global to Files, so it is lifted before the base class shuts down and
        // before another test writes.
        Files::setWriteFault(nullptr);
        GameTest::TearDown();
    }

    static EducationData& data() { return *EducationData::Instance(); }
    // Looked up at each call, because a relaunch or restart replaces the data and a kept reference
    // would dangle.
    static ChapterData& run() { return *data().chapterDataRoot()->datas.get(Staging::FirstRoadChapter); }
    static AbilityUnitActiveData& hero() { return *run().heroActiveData; }
    static int talent() { return data().heroCacheData()->talent(); }

    // The loop only marks the modules as changed. The step after it lets the game write them
    // together.
    void saveEverything() {
        for (const char* module : DataModule::DataModuleNameList)
            data().cacheModule(module);
        step();
    }

    // Stays within the same process, unlike relaunch(), so progress that could not be written is
    // still in memory afterwards.
    void restart() {
        GameCtrl::instance->loadLoadingScene();
        driver->waitUntilLoaded();
    }

    // Files::write returns an error that is empty on success. A failed assertion leaves only this
    // helper, and the calling test carries on.
    static void put(const fs::path& file, const std::string& text) { ASSERT_FALSE(Files::write(file, text)); }
    static fs::path pathOf(const std::string& file) { return StreamingAccess::savePath() / file; }

    /// A slot file with its modules in the clear.
    static Dictionary decoded(const std::string& file) {
        Dictionary slot = Json::parse(FileUtils::readFileStrByStream(pathOf(file))).dictionary();
        for (const char* module : DataModule::DataModuleNameList)
            slot[module] = DataBaseManager::getParameterByString(DictionaryConvert::stringValue(slot, module));
        return slot;
    }

    /// What a slot file holds, apart from its clocks.
    static std::string progressIn(const std::string& file) {
        Dictionary slot = decoded(file);
        slot.erase("lastSaveTime");
        slot["chapter"].dictionary().erase("playTime");
        return Json::write(slot);
    }

    // Dictionaries share their entries when copied, so what the callback does to its parameter
    // shows in the slot written here. The modules go back in the clear, which the game also
    // accepts.
    static void edit(const std::string& file, const std::function<void(Dictionary slot)>& change) {
        const Dictionary slot = decoded(file);
        change(slot);
        put(pathOf(file), Json::write(slot));
    }

    // The result still shares its entries with the slot, so a test can damage the saved hero
    // through it.
    static Dictionary savedHero(const Dictionary& slot) {
        const Dictionary runs = slot.at("chapter").dictionary().at("data").dictionary();
        return runs.at(std::to_string(Staging::FirstRoadChapter)).dictionary().at("heroActiveData").dictionary();
    }
};

} // namespace

TEST_F(Veteran, StartingTheGameOnDamagedContentCostsNoProgress) {
    // Opening the bundles is most of a start, so they are held open through all of them.
    std::vector<std::shared_ptr<Bundle>> bundles;
    for (const std::string& name : Files::namesIn(Paths::bundles()))
        bundles.push_back(Bundle::open(Paths::bundles() / name));
    // The baseline is taken after one load and save, so that differences found later come from the
    // damage and not from the first rewrite.
    relaunch();
    saveEverything();
    driver->shutDown();
    const std::string progress = progressIn("Player1.save");
    const std::string slot = *Files::read(pathOf("Player1.save"));
    // Starts the game once with the given file damaged, or removed when there is no text, and
    // expects the same progress in both slot files. The game is shut down before the file is
    // mended and the slots are read.
    const auto startWith = [&](const fs::path& file, const std::optional<std::string>& damaged) {
        const std::string sound = *Files::read(file);
        // A pattern that matches nothing leaves the text as it was, and a start with sound content
        // would prove nothing.
        if (damaged == sound)
            return;
        damaged ? put(file, *damaged) : void(Files::remove(file));
        relaunch();
        saveEverything();
        driver->shutDown();
        put(file, sound);
        for (const char* saved : SlotFiles) {
            // Identical bytes need no decoding, which saves time over many starts. A slot that
            // differs may do so only in its clocks, and is put back so that each damage meets the
            // same save.
            if (Files::read(pathOf(saved)) == slot)
                continue;
            EXPECT_TRUE(progressIn(saved) == progress)
                << saved << " changed with " << file.filename() << " as " << damaged.value_or("missing").substr(0, 200);
            put(pathOf(saved), slot);
        }
    };
    const auto mistype = [](const std::string& text, const char* pattern, const char* typo) {
        return std::regex_replace(text, std::regex(pattern), typo, std::regex_constants::format_first_only);
    };

    Log::setConsoleLevel(Log::Level::Off);
    for (const std::string& name : Files::namesIn(options.configDir)) {
        // The damage goes to the game's own copy of the configuration, never to the source assets.
        const fs::path file = CustomGlobalConfig::ConfigPersistentDataPath() / name;
        const std::string sound = *Files::read(file);
        // Each file is tried missing, cut in half, with a misspelt "config" key, with a number
        // turned into text (": 12 becomes ": "6O") and with a letter in a numeric key ("12"
        // becomes "12O").
        startWith(file, std::nullopt);
        startWith(file, sound.substr(0, sound.size() / 2));
        startWith(file, mistype(sound, R"("config")", R"("confg")"));
        startWith(file, mistype(sound, R"(": \d+)", R"(": "6O")"));
        startWith(file, mistype(sound, R"re("(\d+)": )re", R"("$1O": )"));
    }
    const fs::path units = CustomGlobalConfig::ConfigPersistentDataPath() / "abilityUnit.json";
    // The result is still valid JSON with a numeric key, so the typo reads as one unit gone and an
    // unknown one added.
    startWith(units, mistype(*Files::read(units), R"("0": )", R"("999999": )"));
    Log::setConsoleLevel(Log::Level::Error);
    // These errors were provoked on purpose. They are dropped so that only the final, undamaged
    // start is judged.
    driver->log.errors.clear();

    relaunch();
    EXPECT_EQ(talent(), Points);
    EXPECT_TRUE(run().isStay);
    EXPECT_THAT(Files::namesIn(StreamingAccess::savePath()), testing::ElementsAreArray(SlotFiles));
}

TEST_F(Veteran, ATypoThatReadsAsAChangeOfContentLeavesACopyOfTheSave) {
    const std::string slot = *Files::read(pathOf("Player1.save"));
    int copies = 0;
    // Both typos leave valid JSON, so the content looks changed rather than broken. As the game
    // cannot tell the two apart, it must keep the old save byte for byte.
    for (const auto& [name, sound, typo] : {std::tuple{"chapter.json", R"("type": "Hades")", R"("tpye": "Hades")"},
                                            std::tuple{"cardAffixes.json", "\"1\":", "\"1000\":"}}) {
        driver->shutDown();
        // Both files are reset, so the second typo meets the original save and not what the first
        // one left.
        for (const char* file : SlotFiles)
            put(pathOf(file), slot);
        const fs::path file = CustomGlobalConfig::ConfigPersistentDataPath() / name;
        const std::string text = *Files::read(file);
        put(file, StringConvert::replace(text, sound, typo));
        relaunch();
        put(file, text);
        // Copies are numbered upwards and earlier ones stay: the first typo leaves .damaged1, the
        // second .damaged2.
        EXPECT_TRUE(Files::read(pathOf(fmt::format("Player1.save.damaged{}", ++copies))) == slot) << name;
    }
}

TEST_F(Veteran, ALimitThatATypoLoweredCostsNothingOnceItIsMended) {
    relaunch();
    saveEverything();
    const std::string progress = progressIn("Player1.save");
    for (const auto& [name, key] :
         {std::pair{"capability.json", "\"repeatCount\""}, {"achievement.json", "\"value\""}}) {
        const fs::path file = CustomGlobalConfig::ConfigPersistentDataPath() / name;
        const std::string sound = *Files::read(file);
        // The game also saves while the typo is in place. A value cut down to the wrong limit on
        // loading would be written back and still be missing after the mend.
        for (const std::string& text : {StringConvert::replace(sound, key, "\"typo\""), sound}) {
            put(file, text);
            relaunch();
            saveEverything();
        }
        EXPECT_TRUE(progressIn("Player1.save") == progress) << name;
    }
}

TEST_F(Veteran, ARelicAboveItsHighestLevelLoadsWholeAndKeepsItsLevel) {
    constexpr int ConjurersSleeve = 602;
    hero().relicDataList.push_back(Staging::relic(ConjurersSleeve));
    hero().relicDataList.back()->level = 3;
    saveEverything();
    // Two starts are needed, since a level lowered during the first would be saved and show at the
    // latest in the second.
    for (int start = 0; start < 2; ++start) {
        relaunch();
        saveEverything();
        EXPECT_EQ(hero().relicDataList.back()->id, ConjurersSleeve);
        EXPECT_EQ(hero().relicDataList.back()->level, 3);
        EXPECT_THAT(driver->log.warnings, testing::IsEmpty());
        EXPECT_THAT(Files::namesIn(StreamingAccess::savePath()), testing::ElementsAreArray(SlotFiles));
    }
}

TEST_F(Veteran, ATruncatedAssetMapIsLoggedAndThePlayerToldThatNothingIsSaved) {
    driver->shutDown();
    const std::string progress = progressIn("Player1.save");
    // Without these copies the start cannot fall back on configuration unpacked earlier and
    // depends on the asset map, which breaks off in the middle of a string.
    fs::remove_all(CustomGlobalConfig::ConfigPersistentDataPath());
    put(Paths::streamingAssets() / "mods/native/packpath.json", R"({"card.json": "con)");
    relaunch();
    saveEverything();

    EXPECT_TRUE(Targets::shows("游戏文件已损坏，进度不会保存"));
    EXPECT_TRUE(takeError("packpath.json"));
    // Saving was requested, yet the slot must be unchanged, because a game without its content
    // would write an empty player over a good save.
    EXPECT_TRUE(progressIn("Player1.save") == progress);
    driver->log.errors.clear();
}

TEST_F(Veteran, AModuleThatIsAbsentFromTheSlotComesFromTheBackup) {
    const std::vector<std::function<void(Dictionary)>> damages{
        [](Dictionary slot) { slot.erase("chapter"); }, [](Dictionary slot) { slot["chapter"] = ""; },
        [](Dictionary slot) { slot["chapter"] = nullptr; }, [](Dictionary slot) { slot["chapter"] = 0; }};
    // Slots are not reset between turns. The last check therefore also shows that the module was
    // written back to Player1.save before the next damage is done to it.
    for (const auto& damage : damages) {
        driver->shutDown();
        edit("Player1.save", damage);
        relaunch();
        EXPECT_EQ(talent(), Points);
        EXPECT_TRUE(savedHero(decoded("Player1.save")));
    }
}

TEST_F(Veteran, OneDamagedEntryCostsOnlyItselfAndNothingWhenTheBackupHasIt) {
    const auto belongings = [] { return hero().cardDataList.size() + hero().relicDataList.size(); };
    const std::size_t owned = belongings();
    const std::string slot = *Files::read(pathOf("Player1.save"));
    int copies = 0;
    for (const char* list : {"card", "relic"}) {
        // The ids are wrong in three ways: text with the letter O in place of zeros, a number that
        // the content does not know, and a value of the wrong type.
        for (const Value& id : {Value("2OO1"), Value(987654), Value(List{1})}) {
            for (const bool backupToo : {false, true}) {
                SCOPED_TRACE(fmt::format("{} {} {}", list, Json::write(id), backupToo));
                const auto damage = [&](Dictionary saved) { savedHero(saved)[list].list()[0].dictionary()["id"] = id; };
                driver->shutDown();
                for (const char* file : SlotFiles)
                    put(pathOf(file), slot);
                edit("Player1.save", damage);
                if (backupToo)
                    edit("Player1.savebackup", damage);
                const auto damaged = Files::read(pathOf("Player1.save"));
                relaunch();

                ASSERT_TRUE(run().isStay);
                // Entries are rescued one by one: a sound backup restores the damaged one, and
                // with both files damaged just that entry is lost.
                EXPECT_EQ(belongings(), backupToo ? owned - 1 : owned);
                EXPECT_EQ(talent(), Points);
                // Each of the twelve starts keeps its own copy, even when the backup made up for
                // the damage, so the numbers run from 1 to 12.
                EXPECT_TRUE(Files::read(pathOf(fmt::format("Player1.save.damaged{}", ++copies))) == damaged);
            }
        }
    }
}

TEST_F(Veteran, ADamagedSaveIsNotReplacedUntilACopyOfItIsKept) {
    driver->shutDown();
    for (const char* file : SlotFiles)
        edit(file, [](Dictionary slot) { slot["chapter"] = "broken"; });
    const auto damaged = Files::read(pathOf("Player1.save"));
    // Only the copy fails to be written. The slot itself could be replaced, so its unchanged bytes
    // show that the game holds back by choice.
    Files::setWriteFault([](auto, const fs::path& file) { return file.extension() == ".damaged1"; });
    relaunch();
    EXPECT_TRUE(takeError("chapter does not load"));
    EXPECT_TRUE(takeError("cannot be saved"));
    EXPECT_TRUE(Files::read(pathOf("Player1.save")) == damaged);

    Files::setWriteFault(nullptr);
    // Long enough for the game to try again by itself. The copy is then made first, and only after
    // that may the slot be overwritten.
    wait(4);
    EXPECT_TRUE(Files::read(pathOf("Player1.save.damaged1")) == damaged);
    EXPECT_FALSE(Files::read(pathOf("Player1.save")) == damaged);
}

TEST_F(Veteran, AFullDiskIsToldAndWhatIsUnwrittenOutlastsARestart) {
    Files::setWriteFault([](auto, const auto&) { return true; });
    data().addTalet(data().heroCacheData(), 7);
    step(2);
    EXPECT_TRUE(Targets::shows("无法写入存档"));
    // The message goes away after a while although the fault persists, and it must appear again
    // after the restart.
    wait(10);
    EXPECT_FALSE(Targets::shows("无法写入存档"));

    restart();
    EXPECT_EQ(talent(), Points + 7);
    play("expect 无法写入存档");
    EXPECT_TRUE(takeError("cannot be saved"));

    Files::setWriteFault(nullptr);
    // Quitting writes what is still pending now that the disk works, so 560 + 7 = 567 comes back
    // from the file.
    relaunch();
    EXPECT_EQ(talent(), Points + 7);
}

TEST_F(Veteran, SavesOutOfReachAtTheStartAreMissedAloudAndOpenAtTheNext) {
    driver->shutDown();
    const fs::path folder = StreamingAccess::savePath();
    const fs::path drive = folder.parent_path() / "drive";
    const auto slot = Files::read(pathOf("Player1.save"));
    fs::rename(folder, folder.parent_path() / "unmounted");
    // The link points to a folder that does not exist yet, which makes the saves unreachable like
    // those on an unplugged drive.
    fs::create_directory_symlink(drive, folder);
    relaunch();
    saveEverything();
    play("expect 无法写入存档");
    EXPECT_EQ(talent(), 0);

    // The link now resolves and the real saves appear in mid-session. This session started without
    // them and holds an empty player, so it must not write over them even after a restart.
    fs::rename(folder.parent_path() / "unmounted", drive);
    wait(4);
    restart();
    saveEverything();
    play("expect 无法写入存档");
    EXPECT_EQ(talent(), 0);
    EXPECT_TRUE(takeError("cannot be saved"));
    for (const char* file : SlotFiles)
        EXPECT_TRUE(Files::read(pathOf(file)) == slot) << file;

    // Only a new launch reads the slot again, and it finds the old progress whole.
    relaunch();
    EXPECT_EQ(talent(), Points);
    EXPECT_TRUE(run().isStay);
}

TEST_F(Veteran, ASlotIsNotLeftWhileItsProgressIsUnwritten) {
    // Matches Player1.save and Player1.savebackup but not the files of Player2, so just the slot
    // being left cannot be written.
    Files::setWriteFault([](auto, const fs::path& file) { return file.stem() == "Player1"; });
    data().addTalet(data().heroCacheData(), 7);
    UIManager::Instance()->OpenUI<SaveFileUI>()->useFileAction("Player2");
    play("click PopupUI/btn1\n wait 2");

    EXPECT_TRUE(takeError("cannot be saved"));
    // Still 567, so the player remains in the first slot and the unwritten points are not lost by
    // the switch.
    EXPECT_EQ(talent(), Points + 7);
}

TEST_F(Veteran, ASlotThatCannotBeDeletedSaysSoAndPlaysOn) {
    UIManager::Instance()->OpenUI<SaveFileUI>()->deleteFileAction("Player1");
    // Permissions would not stop a test that runs as root.
    Files::remove(pathOf("Player1.save"));
    // Writing a file below the slot's name turns that name into a folder with content, which a
    // plain delete refuses.
    put(pathOf("Player1.save") / "obstacle", "");
    play("click PopupUI/btn1\n expect 无法删除存档");

    EXPECT_NE(Driver::window("SaveFileUI"), nullptr);
    fs::remove_all(pathOf("Player1.save"));
    // The result is not checked, as the test does not depend on whether a save was tried while the
    // folder stood in the way.
    takeError("cannot be saved");
}

TEST_F(Veteran, MarksKeepTheLevelOfAPieceAboveTheUsualLimit) {
    // The limit is raised before the level is set to 8. After the relaunch the run must know its
    // extra levels before it restores the marks, or the mark would be cut to the usual limit.
    run().addExtraMaxLevel(2);
    hero().cardDataList.back()->setBaseLevel(8);
    saveEverything();
    relaunch();
    Staging::openMenu(*driver);
    play("click continueNormalBtn\n wait 1");

    EXPECT_EQ(hero().cardDataList.back()->markDataList.front()->level, 8);
}
