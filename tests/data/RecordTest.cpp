/*
 * Checks how configs, saves, assets, tables and texts are read and written, including what happens
 * with broken or missing entries. A small record type stands for saved data: configs are parsed
 * from text, records are made from a saved dictionary plus those configs, and toCache turns them
 * back into a dictionary. The asset tests go through CacheManager and its bundles, and files are
 * written below the persistent data folder. Expected errors are claimed with takeError.
 */
#include "data/CacheManager.h"
#include "data/Csv.h"
#include "data/FileUtils.h"
#include "data/LocalizationHandler.h"
#include "data/LocalizedUtils.h"
#include "data/SimpleDataRoot.h"
#include "engine/io/Bundle.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "support/GameTest.h"

namespace {
// The smallest record that still has a value of its own to save, used to follow one number through
// loading and saving.
class Tally : public UnitSimpleData<NSWeightObject> {
public:
    int count = 0;

    void reloadDataByData(const Dictionary& parameters, NSWeightObject* newConfig) override {
        UnitSimpleData::reloadDataByData(parameters, newConfig);
        count = DictionaryConvert::intValue(parameters, "count");
    }
    Dictionary toCache() override {
        // The value has to be in cacheData before the base class builds the dictionary it returns,
        // or the save would carry the old count.
        cacheData["count"] = count;
        return UnitSimpleData::toCache();
    }
};

using TallyConfigs = SimpleConfigRoot<NSWeightObject>;
using Tallies = SimpleDataRoot<NSWeightObject, Tally, TallyConfigs>;

Ref<TallyConfigs> tallyConfigs(std::string_view json) {
    return DictionaryConvert::makeConfig<TallyConfigs>(Json::parse(json).dictionary());
}

using Records = EngineTest;
using Assets = EngineTest;
using Language = EngineTest;
} // namespace

TEST_F(Records, ABrokenConfigEntryIsSkippedAndTheRestLoads) {
    // Entry 7 has text where a number belongs and is skipped with an error, while null counts as
    // an entry without fields and loads.
    const auto root = tallyConfigs(R"({"config":{"10":{"weight":4,"id":99},"7":{"weight":"heavy"},"2":null}})");

    EXPECT_TRUE(takeError("entry 7 is skipped"));
    // The keys keep the order of the text, 10 before 2, whereas configList ends with entry 10, the
    // one with weight 4.
    EXPECT_THAT(root->configs.keys(), testing::ElementsAre(10, 2));
    EXPECT_EQ(root->configList.back()->weight(), 4);
}

TEST_F(Records, ASaveFollowsTheContentAsEntriesComeAndGo) {
    const Dictionary saved =
        Json::parse(R"({"data":{"5":{"count":3,"id":5},"9":{"count":8,"id":9}},"id":0})").dictionary();
    const auto root = SavedRecord::makeRecord<Tallies>(saved, tallyConfigs(R"({"config":{"1":{},"5":{}}})").get());

    // Entry 5 keeps its count of 3, entry 9 has no config any more and is dropped, and entry 1 is
    // new and starts at 0. New entries follow the saved ones in the save, while dataList begins
    // with entry 1.
    EXPECT_EQ(Json::write(root->toCache()), R"({"data":{"5":{"count":3,"id":5},"1":{"count":0,"id":1}},"id":0})");
    EXPECT_EQ(root->dataList.front()->id, 1);
}

TEST_F(Records, AListThatHasBeenEmptiedLeavesTheSave) {
    const auto record = create<Tally>();
    record->cacheUserDataListByList("children", Refs<Tally>{create<Tally>()});
    // Saving an empty list has to remove the key. If the call did nothing, the old child would
    // stay in the save and return at the next load.
    record->cacheUserDataListByList("children", Refs<Tally>{});
    EXPECT_FALSE(record->toCache().contains("children"));
}

TEST_F(Assets, AreLoadedOnceEvenFromABundleThatWasNotOpened) {
    bool mapped = false;
    // The callback writes to a local variable, so the test has to wait for it before going on.
    CacheManager::Instance()->loadAssetBundleModAsync(unowned([&mapped] { mapped = true; }));
    waitUntil([&] { return mapped; });

    const TextAsset* cards = CacheManager::loadResourceByAssetBundle<TextAsset>("card.json");
    ASSERT_NE(cards, nullptr);
    EXPECT_TRUE(driver->log.mentions("没有提前加载"));
    // The same pointer shows that the second request is answered from the cache.
    EXPECT_EQ(CacheManager::loadResourceByAssetBundle<TextAsset>("card.json"), cards);
    EXPECT_EQ(CacheManager::loadResourceByAssetBundle<TextAsset>("unlisted.json"), nullptr);
}

TEST_F(Assets, AFileReadInTheBackgroundArrivesInOneFrameHoweverLongItTakes) {
    constexpr std::size_t SlowToRead = 32 << 20;
    const auto file = Paths::persistentData() / "large.txt";
    ASSERT_FALSE(Files::write(file, ""));
    // Growing the empty file fills it with zero bytes, so the test gets 32 MiB to read without
    // building such a text itself.
    std::filesystem::resize_file(file, SlowToRead);

    std::size_t arrived = 0;
    FileUtils::readFileStringAsync(
        file, unowned([&arrived](const std::optional<std::string>& text) { arrived = text.value_or("").size(); }));
    // The callback must not run inside the call. It comes with the next frame, which has to wait
    // for the reading if that is not finished.
    EXPECT_EQ(arrived, 0);
    step();
    EXPECT_EQ(arrived, SlowToRead);
}

TEST_F(Assets, ABundleNameCannotLeaveTheModFolder) {
    CacheManager* cache = CacheManager::Instance();
    cache->loadAssetBundleMod();
    const std::string bundle = cache->getAssetBundleMod("card.json");
    const std::string absolute = Paths::streamingAssets() / "mods/native/assetsBundles" / bundle;

    // Both names lead to the bundle that really exists, one by going up and back into its folder,
    // the other by its full path. Null therefore means that the name was refused, not that the
    // file was missing.
    for (const std::string& name : {"../assetsBundles/" + bundle, absolute}) {
        cache->assetBundlePaths["card.json"] = name;
        EXPECT_EQ(CacheManager::loadResourceByAssetBundle<TextAsset>("card.json"), nullptr);
        EXPECT_TRUE(takeError("资源加载失败"));
    }
}

TEST_F(Assets, APooledNodeComesBackStraightAndOnlyOnce) {
    const auto spark = Template::fromText(R"(<node name="spark"/>)");
    Node* parent = Node::make("effects");
    Node* used = CacheManager::popNode("spark", spark, parent);
    used->setLocalScale(3);
    CacheManager::pushNode("spark", used);
    // Returning a node twice must not store it twice, or two later callers would be handed the
    // same node. The last pop below therefore has to give a different one.
    CacheManager::pushNode("spark", used);
    EXPECT_FALSE(used->activeInHierarchy());

    EXPECT_EQ(CacheManager::popNode("spark", spark, parent), used);
    // The scale of 3 left by the previous user is put back to 1 when the node is handed out.
    EXPECT_EQ(used->localScale(), Vec3(1));
    EXPECT_NE(CacheManager::popNode("spark", spark, parent), used);
}

TEST(Csv, FieldsFollowTheQuotingRules) {
    using Rows = std::vector<FileUtils::CsvRow>;
    // A line break at the end adds no row, but an empty line in the middle is a row with one empty
    // field. A comma before a line break opens an empty field, while one at the very end of the
    // text does not. Inside quotes, commas and line breaks are plain text and a doubled quote
    // stands for one.
    const std::vector<std::pair<std::string, Rows>> cases{
        {"a,b\r\nc,d\n", {{"a", "b"}, {"c", "d"}}},
        {"a\n\nb", {{"a"}, {""}, {"b"}}},
        {"\"a,\nb\",c", {{"a,\nb", "c"}}},
        {"a,\nb,", {{"a", ""}, {"b"}}},
        {R"("","""","""a""")", {{"", "\"", "\"a\""}}},
    };
    for (const auto& [text, rows] : cases)
        EXPECT_EQ(FileUtils::ConvertStringToCsv(text), rows) << text;
}

TEST_F(Assets, AWrittenTableReadsBack) {
    // The fields hold what a careless writer would break: quotes, a comma, a line break, an empty
    // field and text beyond ASCII.
    const DataTable table{"sayings", {"who", "what"}, {{"狼", "\"Grr\", twice"}, {"", "line\nbreak"}}};
    ASSERT_TRUE(FileUtils::DataTableToCSV(table, Paths::persistentData()));

    auto rows = FileUtils::ReadCSV(Paths::persistentData() / "sayings.csv");
    rows.pop_back(); // The file ends with an empty line.
    const DataTable read = FileUtils::CSVToDataTable(rows);
    EXPECT_EQ(read.columns, table.columns);
    EXPECT_EQ(read.rows, table.rows);
}

TEST_F(Language, TextsFollowTheChosenLanguageAndFallBackToTheirKey) {
    LocalizationHandler::setCurrentLang(SystemLanguage::German);
    // There are no French texts, so this call leaves German in force, as the first check below
    // shows.
    LocalizationHandler::setCurrentLang(SystemLanguage::French);
    LocalizationHandler::Instance()->load();

    EXPECT_EQ(LocalizedUtils::StringForKey("提示"), "Hinweis");
    // An unknown key serves as its own format text, so its placeholder is still filled in.
    EXPECT_EQ(LocalizedUtils::Format("no such key {0}", 3), "no such key 3");
    // A text that cannot be formatted comes back unchanged, with {0} still in it, and an error is
    // logged.
    EXPECT_EQ(LocalizedUtils::Format("stray {0} }", 3), "stray {0} }");
    EXPECT_TRUE(takeError("stray"));
    EXPECT_EQ(LocalizationHandler::languageFor(SystemLanguage::French), SystemLanguage::English);
    EXPECT_EQ(LocalizationHandler::languageFor(SystemLanguage::Chinese), SystemLanguage::ChineseSimplified);
}
