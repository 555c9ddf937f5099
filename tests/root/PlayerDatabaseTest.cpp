/*
 * Checks how the player's slot file is written, read back and rescued, module by module. Most
 * tests earn talent points, plant a value in the slot or its backup, relaunch and look at what was
 * loaded. The points live in the "chapter" module and the unlocked characters in another, so a
 * test can damage one and see whether the other is left alone. Planted values last only if nothing
 * is waiting to be written when the game quits.
 */
#include "data/CustomGlobalConfig.h"
#include "data/FileUtils.h"
#include "data/StreamingAccess.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Settings.h"
#include "foundation/XXTEA.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/NpcDataRoot.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "support/GameTest.h"

namespace {
class PlayerDatabase : public GameTest {
protected:
    // A small fixture configuration is enough here, as these tests are about the storage and not
    // the content.
    PlayerDatabase() { options.configDir = fixturePath("progression"); }

    static EducationData& data() { return *EducationData::Instance(); }
    static int talent() { return data().heroCacheData()->talent(); }

    // The step lets the pending write happen, so the slot file holds the points when this returns.
    void earn(int points) {
        data().addTalet(data().heroCacheData(), points);
        step();
    }

    // The modules stay as they are stored, normally as enciphered text, so a test can check the
    // stored form itself.
    static Dictionary readSlot(const std::string& file = "Player1.save") {
        return Json::parse(FileUtils::readFileStrByStream(StreamingAccess::savePath() / file)).dictionary();
    }

    // Replaces one module and leaves the others as they were. Call it when no change is pending,
    // or the quit that follows may write over the planted value.
    static void storeValue(const std::string& file, const std::string& module, const Value& value) {
        Dictionary slot = readSlot(file);
        slot[module] = value;
        ASSERT_FALSE(Files::write(StreamingAccess::savePath() / file, Json::write(slot)));
    }

    // Uses the game's own cipher and key, so the damage inside passes decryption and is met by the
    // parser or the loader behind it.
    static std::string sealed(const std::string& text) {
        return GameLib::XXTEA::Encrypt(text, Settings::text("saveKey"));
    }
};
} // namespace

TEST_F(PlayerDatabase, EveryModuleLoadsAndSavesAgainAsTheSameText) {
    const auto saveAll = [] {
        for (const char* module : DataModule::DataModuleNameList)
            data().cacheModule(module);
        // Writes at once without advancing the game, so the two saves differ only in the play time
        // that is removed below.
        DataBaseManager::Instance()->update(0);
        Dictionary modules;
        for (const char* module : DataModule::DataModuleNameList)
            modules[module] = DataBaseManager::getParameterByString(DictionaryConvert::stringValue(readSlot(), module));
        modules["chapter"].dictionary().erase("playTime");
        return Json::write(modules);
    };
    earn(12);
    const std::string before = saveAll();
    relaunch();

    EXPECT_EQ(saveAll(), before);
    EXPECT_EQ(talent(), 12);
    // Counted after the second start, so handlers registered twice would show here as more than 8.
    EXPECT_EQ(DataBaseManager::Instance()->configHandlers.size(), 8u);
}

TEST_F(PlayerDatabase, ManyChangesInOneFrameAreOneWrite) {
    // Lets writes left over from the start finish, so they are not counted.
    step(2);
    int writes = 0;
    // The fault hook serves as a counter and returns false, so no write fails. One save passes
    // through several steps and also touches other files, hence only the final rename to .save
    // counts.
    Files::setWriteFault([&writes](auto step, const auto& file) {
        writes += step == Files::WriteStep::Rename && file.extension() == ".save";
        return false;
    });
    data().addGift(1);
    data().addEnergy(1);
    earn(1);
    step(2);
    Files::setWriteFault(nullptr);
    EXPECT_EQ(writes, 1);
}

TEST_F(PlayerDatabase, ADamagedModuleComesFromTheBackup) {
    earn(12);
    // The values fail at different depths: the encoding, the cipher, a list in place of an object,
    // JSON that breaks off, a bare number, a field of the wrong type and a bare list.
    const std::vector<Value> damagedValues{"not Base64!",
                                           "AAAAAAAAAAAA",
                                           sealed("[1]"),
                                           sealed("{\"id\":"),
                                           17,
                                           sealed(R"({"heroCacheData":{"Talent":"many"}})"),
                                           List{1}};
    for (const Value& damaged : damagedValues) {
        SCOPED_TRACE(Json::write(damaged));
        // Only the first file is damaged, and every turn relies on the backup still holding the 12
        // points.
        storeValue("Player1.save", "chapter", damaged);
        relaunch();
        step();
        EXPECT_TRUE(takeError("chapter does not load"));
        EXPECT_EQ(talent(), 12);
    }
}

TEST_F(PlayerDatabase, AModuleBeyondRescueStartsFreshAloneAndACopyIsKept) {
    data().unlockNpc(data().npcDataRoot()->getData(2));
    earn(12);
    storeValue("Player1.save", "chapter", "broken");
    // With the backup broken too, nothing can restore the module. The talent falls to 0 while the
    // character unlocked in another module stays.
    storeValue("Player1.savebackup", "chapter", "broken");
    relaunch();

    EXPECT_TRUE(takeError("chapter does not load"));
    EXPECT_EQ(talent(), 0);
    EXPECT_TRUE(data().npcDataRoot()->getData(2)->isUnlock());
    EXPECT_EQ(readSlot("Player1.save.damaged1").at("chapter"), Value("broken"));
}

TEST_F(PlayerDatabase, APlainModuleIsAcceptedAndEncipheredAtItsNextWrite) {
    // Puts a slot file in place for the next line to edit. Its single point is replaced by the
    // planted 40, so the total becomes 40 + 2 = 42.
    earn(1);
    storeValue("Player1.save", "chapter", R"({"heroCacheData":{"Talent":40}})");
    relaunch();
    earn(2);

    EXPECT_EQ(talent(), 42);
    // Enciphered text is stored as Base64, which has no braces, so a brace would mean the module
    // was written in the clear.
    EXPECT_THAT(DictionaryConvert::stringValue(readSlot(), "chapter"), testing::Not(testing::HasSubstr("{")));
}

TEST_F(PlayerDatabase, ATypoInAConfigFileIsReportedAndCostsNoProgress) {
    data().unlockNpc(data().npcDataRoot()->getData(2));
    step();
    const auto file = CustomGlobalConfig::ConfigPersistentDataPath() / "npc.json";
    const std::string sound = *Files::read(file);

    // The stray comma is the 12th character of the second line, after the quoted key (8), the
    // colon, the space and the opening brace.
    ASSERT_FALSE(Files::write(file, "{\n\"config\": {,}}"));
    relaunch();
    EXPECT_TRUE(takeError("npc.json: parse error at line 2, column 12"));
    EXPECT_TRUE(takeError("the game has none of its kind"));
    // Forces the module to be saved while its configuration is unreadable, the moment at which an
    // unlock that the game cannot place could be lost.
    data().cacheNpc();
    step();

    ASSERT_FALSE(Files::write(file, sound));
    relaunch();
    EXPECT_TRUE(data().npcDataRoot()->getData(2)->isUnlock());
}

TEST_F(PlayerDatabase, DeletingEverythingRestartsAFreshGame) {
    earn(12);
    // This change is still unwritten when everything is deleted.
    data().addGift(1);
    DataBaseManager::deleteAll();
    // Deleting starts the reload by itself, so the test only waits for it to end.
    driver->waitUntilLoaded();
    EXPECT_EQ(talent(), 0);
}
