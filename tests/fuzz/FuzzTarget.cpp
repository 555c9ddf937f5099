/*
 * Takes spoiled input through the game's own readers: saves, config modules, a text table, rich
 * text and leaderboard replies. Each target supplies sound samples, several of them written by the
 * running game itself, and feeds damaged copies to the code that meets them in play. Saves and
 * config go two ways, a quick read in a standing game and, for few inputs, a full start on scratch
 * folders, and the standing game is torn down before the other starts. Targets are picked by name
 * from the table at the end.
 */
#include "fuzz/FuzzTarget.h"

#include "data/Csv.h"
#include "data/FileUtils.h"
#include "data/LocalizationHandler.h"
#include "data/LocalizedUtils.h"
#include "data/StreamingAccess.h"
#include "engine/draw/Text.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "engine/io/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "menus/dormant/ChannalRankDetailDataUI.h"
#include "menus/dormant/ChannalRankUI.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardData.h"
#include "playtest/Runs.h"
#include "playtest/ScratchFolder.h"
#include "playtest/Staging.h"
#include "progression/AchievementDataRoot.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardDataRoot.h"
#include "progression/EnergyDataRoot.h"
#include "progression/GuideDataRoot.h"
#include "progression/NpcDataRoot.h"
#include "progression/RemindTipConfigRoot.h"
#include "progression/SimpleCacheData.h"
#include "progression/ThanksConfigRoot.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/dormant/ChapterRecordDataDownLoadObject.h"
#include "runs/AdventureConfigRoot.h"
#include "runs/BossRewardConfigRoot.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterRecordData.h"
#include "runs/TripConfigRoot.h"
#include "services/FakeStore.h"
#include "services/dormant/HttpManager.h"
#include "services/dormant/PlayerRankData.h"
#include "units/AbilityUnitConfigRoot.h"

#include <fstream>

namespace {

namespace fs = std::filesystem;

const Driver::Options SmallScreen{.width = 320, .height = 180};
/// Refuses at once, so the game falls back on its stored copy of a reply.
constexpr auto Nowhere = "http://127.0.0.1:1/";
constexpr auto SlotFile = "GameData/Player1.save";

// Turns a failed write into an exception, as the game would otherwise read an old or absent file
// and the input would seem to have passed.
void put(const fs::path& file, const std::string& bytes) {
    if (const auto failure = Files::write(file, bytes))
        throw std::system_error(failure, file.string());
}

/// The slot of a player who has met everything and is a few floors into a run.
std::string playedSlot(ChapterType chapter) {
    // The driver is local, so this game has ended when the slot is returned and the caller can
    // start another.
    Driver driver(SmallScreen);
    driver.boot();
    Staging::meetEverything();
    Staging::recordRun(1, 12, 3, 2);
    playRun(driver, {.chapter = chapter, .maxFloor = 3, .skipAnimations = true});
    // Each listed module is cached by name, so the slot does not depend on which of them the run
    // happened to change.
    for (const char* module : DataModule::DataModuleNameList)
        DataBaseManager::Instance()->cacheModule(module);
    driver.step();
    return FileUtils::readFileStrByStream(Paths::persistentData() / SlotFile);
}

/// Starts the game on whatever the folders hold, goes to the menu, and plays a little of the saved run or a new one.
void startAndPlay(const fs::path& dataDir, const fs::path& configDir = {}) {
    constexpr float Seconds = 3;
    // The shared options are const, so the folders go into a copy.
    Driver::Options options = SmallScreen;
    options.dataDir = dataDir;
    options.configDir = configDir;
    Driver driver(options);
    driver.boot();
    Staging::openMenu(driver);

    EducationNode* game = EducationNode::Instance();
    const Refs<ChapterData>& chapters = game->mainData->chapterDataRoot()->dataList;
    // A chapter with isStay set holds the saved run; without one the last chapter is tried.
    // Damaged config can leave the list empty, and then reaching the menu is all that can be done,
    // since back() needs an element.
    ChapterData* saved = firstWhere(chapters, [](const ChapterData* chapter) { return chapter->isStay; });
    if (chapters.empty())
        return;
    game->tryContinueBattle(saved ? saved : chapters.back().get());
    // No clicks are sent from here on, so auto mode has to carry the run through the wait.
    game->setAuto(true);
    game->setTimeScale("fuzz", 9);
    driver.wait(Seconds);
}

/// Files that are read as the game starts. A start takes as long as hundreds of reads, so a search only reads most
/// inputs, in a game that stands still.
class StartUpTarget : public FuzzTarget {
    // Ends the standing game first, because play starts a game of its own. The next probe finds
    // none and boots a new one.
    void feed(const std::string& input) final {
        standingGame.reset();
        play(input);
    }

    void probe(const std::string& input) final {
        constexpr std::size_t InputsPerPlay = 500;
        if (!standingGame)
            standingGame.emplace(SmallScreen).boot();
        read(input);
        // The standing game is never stepped between reads, so the frame is ended by hand and the
        // logs are emptied; otherwise they would grow with every input of a long search.
        Scene::endFrame();
        standingGame->log.errors.clear();
        standingGame->log.warnings.clear();
        // The hash of the content decides, not a counter, so within one process the same input
        // takes the same way each time. About one in 500 is played, and only after its read has
        // come through.
        if (std::hash<std::string>{}(input) % InputsPerPlay == 0)
            feed(input);
    }

    // Works inside the standing game and leaves it fit for the next input, whereas play must start
    // its own game and end it before returning.
    virtual void read(const std::string& input) = 0;
    virtual void play(const std::string& input) = 0;

    // Empty until the first probe and again after each feed.
    std::optional<Driver> standingGame;
};

/// Most samples are slots of one module, in the clear.
class SlotTarget : public StartUpTarget {
    std::vector<std::string> samples() override {
        std::vector<std::string> slots;
        // Cuts one module out of a full slot. The slot stores a module as a string, where damage
        // to values could only hit the string as a whole; decoded into a dictionary, its single
        // members can be damaged.
        const auto addModule = [&slots](const std::string& slot, const std::string& module) {
            const std::string stored = DictionaryConvert::stringValue(Json::parse(slot).dictionary(), module);
            const Dictionary plain = DataBaseManager::getParameterByString(stored);
            slots.push_back(Json::write(Dictionary{{"lastSaveTime", "1"}, {module, plain}}));
        };
        const std::string slot = playedSlot(ChapterType::Hades);
        // Chapter is sampled from a run of a second type too, while the loop takes every listed
        // module from the Hades run.
        addModule(playedSlot(ChapterType::Alina), DataModule::Chapter);
        for (const char* module : DataModule::DataModuleNameList)
            addModule(slot, module);
        // The full slot goes in as well, so the stored form of the modules is also damaged.
        slots.push_back(slot);
        return slots;
    }

    void read(const std::string& input) override {
        // Wiping the folder keeps files of the last input from being read for this one. It is made
        // again before the write, as ofstream creates no folders.
        fs::remove_all(StreamingAccess::savePath());
        fs::create_directories(StreamingAccess::savePath());
        // The stream is a temporary, so the file is flushed and closed by the end of this
        // statement, before the store opens it.
        std::ofstream(Paths::persistentData() / SlotFile, std::ios::binary) << input;
        const auto store = create<StreamingAccess>();
        store->openDBAsync([] {});
        for (const auto& [module, handler] : DataBaseManager::Instance()->dataHandlers)
            if (const std::string stored = store->getValue(module); !stored.empty())
                readModule(*handler, DataBaseManager::getParameterByString(stored));
    }

    static void readModule(IDataHandler& handler, const Dictionary& saved) {
        // Lives until the function returns, so it also hears errors logged by the reload in the
        // catch block.
        const Log::Capture complaints;
        try {
            handler.reloadData(saved);
            handler.toCache();
        } catch (const ConversionError&) {
            // A ConversionError is an accepted way to refuse a save. The handler belongs to the
            // standing game and serves later inputs, so it is reloaded without the damaged values.
            // Any other exception escapes and fails the input.
            handler.reloadData(nullptr);
        }
        // An error here means damaged content, so this save would stop all saving at every start.
        if (!complaints.errors.empty())
            throw std::logic_error("A save is taken for damaged content: " + complaints.errors.front());
    }

    void play(const std::string& input) override {
        // The folder has to outlive the game that uses it. It does, because the driver is local to
        // startAndPlay.
        const ScratchFolder saves;
        put(saves.path / SlotFile, input);
        startAndPlay(saves.path);
    }
};

/// An input is an object of modules by name, each with a few of its entries. For a game to be played they take the
/// place of their shipped namesakes. Any other input stands for the file of the pieces.
class ConfigTarget : public StartUpTarget {
    std::vector<std::string> samples() override {
        constexpr std::size_t EntriesPerSample = 12;
        std::vector<std::string> inputs;
        for (const fs::path file : Files::namesIn(Shipped)) {
            const Dictionary module = shippedModule(file.stem());
            // Starts with one part, so that parts.front() exists even if the first section has no
            // entries to split.
            std::vector<Dictionary> parts(1);
            for (const auto& [name, section] : module) {
                if (section.dictionary().empty())
                    parts.front()[name] = section;
                std::size_t count = 0;
                for (const auto& [id, entry] : section.dictionary()) {
                    // Each section counts from zero: its entries 0 to 11 go to part 0, and entry
                    // 30 goes to part 30 / 12 = 2. A part therefore holds up to twelve entries of
                    // every section that reaches that far.
                    const std::size_t part = count++ / EntriesPerSample;
                    // An earlier, longer section may have made more parts already. Resizing to
                    // part + 1 alone would cut those off.
                    parts.resize(std::max(parts.size(), part + 1));
                    if (!parts[part].contains(name))
                        parts[part][name] = Dictionary();
                    parts[part][name].dictionary()[id] = entry;
                }
            }
            for (const Dictionary& part : parts)
                inputs.push_back(Json::write(Dictionary{{file.stem(), part}}));
        }
        return inputs;
    }

    void read(const std::string& input) override {
        for (const auto& [name, content] : Json::parse(input).dictionary()) {
// Each line of Modules.def becomes an if on the module's name. Its remaining arguments become the
// template arguments of readModule: the root type and, where there is one, the type of its saved
// record. A name that matches no line is passed over.
#define CONFIG_MODULE(Handler, Name, ...)                                                                              \
    if (name == DataModule::Name)                                                                                      \
        readModule<__VA_ARGS__>(content.dictionary());
#define SAVED_MODULE CONFIG_MODULE
#include "root/Modules.def"
        }
    }

    template <class Root, class SavedRoot = void>
    static void readModule(const Dictionary& content) {
        // A runtime_error from initialize is an accepted refusal and ends the read. Exceptions of
        // other types, and whatever describe or the saved record throws, fail the input.
        const auto root = create<Root>();
        try {
            root->initialize(content);
        } catch (const std::runtime_error&) {
            return;
        }
        describe(*root);
        if constexpr (!std::is_void_v<SavedRoot>)
            SavedRecord::makeRecord<SavedRoot>(nullptr, root.get())->toCache();
    }

    // Overload resolution sends roots without a closer match here, through their base class.
    // Pieces and relics have their descriptions built below; the texts are dropped, as building
    // them is the point.
    static void describe(const NSObject&) {}
    static void describe(const CardConfigRoot& root) {
        for (CardConfig* piece : root.configList)
            piece->getCardData()->selectDesc();
    }
    static void describe(const RelicConfigRoot& root) {
        for (RelicConfig* relic : root.configList)
            relic->getRelicData(nullptr)->selectDesc();
    }

    // Module names come from the input and become file names, so only those of shipped files are
    // written. The length decides whether a save is added, so the same bytes always meet the same
    // setup.
    void play(const std::string& input) override {
        const ScratchFolder saves, config;
        const Dictionary modules = Json::parse(input).dictionary();
        for (const auto& [name, content] : modules)
            if (contains(Files::namesIn(Shipped), name + ".json"))
                put(config.path / (name + ".json"), Json::write(overShipped(name, content)));
        if (!modules)
            put(config.path / "card.json", input);
        // Every other input meets a save that was made under the sound content.
        if (input.size() % 2 == 0)
            put(saves.path / SlotFile, slot);
        startAndPlay(saves.path, config.path);
    }

    static Dictionary shippedModule(const std::string& name) {
        return Json::parse(Files::read(Shipped / (name + ".json")).value()).dictionary();
    }

    // Lays entries over the shipped module by id. If a shipped section has the ids 1, 2 and 3 and
    // the content brings 2 and 9, the result has 1, 2, 3 and 9, with 2 and 9 from the content.
    // Content that is no dictionary replaces the whole module.
    static Value overShipped(const std::string& name, const Value& content) {
        if (!content.dictionary())
            return content;
        // Parsed anew for each call, so entries written into it do not carry over to the next
        // input.
        Dictionary module = shippedModule(name);
        for (const auto& [key, section] : content.dictionary()) {
            if (!section.dictionary() || !module.at(key).dictionary())
                module[key] = section;
            else
                for (const auto& [id, entry] : section.dictionary())
                    module[key].dictionary()[id] = entry;
        }
        return module;
    }

    static inline const fs::path Shipped = fs::path(TRIFOLD_SOURCE_DIR) / "assets" / "config";
    // Made once while the target is constructed, before any standing game exists, since playedSlot
    // runs a driver of its own.
    const std::string slot = playedSlot(ChapterType::Hades);
};

class TextTableTarget : public FuzzTarget {
    std::vector<std::string> samples() override {
        const std::string shipped = Resources::read(Table).value();
        const std::string header = shipped.substr(0, shipped.find('\n') + 1);
        // The cut at 2000 bytes takes no heed of rows. The second sample packs the hard cases into
        // two rows: doubled quotes and a line break within a quoted cell, and a placeholder inside
        // escaped braces.
        return {shipped.substr(0, 2000),
                header + "a,,\"{0}, \"\"{1:00}\"\"\r\n{2:F1}\",,\nb,,{{{0:D2}}} {1:0.##} {2:0.0}%,,\n"};
    }

    void feed(const std::string& input) override {
        const fs::path shipped = Paths::gameData();
        // The game data folder is global. It points at the scratch folder before Resources::path
        // is asked, so the write does not land on the shipped table, and it is set back once the
        // table is loaded.
        Paths::setGameData(data.path);
        put(Resources::path(Table), input);
        LocalizationHandler::Instance()->load();
        Paths::setGameData(shipped);
        // Any cell may hold placeholders, so each is used as a format: {0} gets 7, {1} gets -2.5,
        // {2} gets 1e30, which no 64-bit integer can hold, and {3} a word. Damage can also ask for
        // an index beyond these.
        for (const FileUtils::CsvRow& row : FileUtils::ConvertStringToCsv(input))
            for (const std::string& key : row)
                LocalizedUtils::Format(key, 7, -2.5f, 1e30, "word");
        driver.log.errors.clear();
    }

    static constexpr auto Table = "Localization/Localization.csv";
    // Declared before the driver, so it is destroyed after it.
    const ScratchFolder data;
    Driver driver{SmallScreen};
};

class RichTextTarget : public FuzzTarget {
    // The first sample nests sound tags with six and eight hex digits. The second mixes scripts, a
    // soft hyphen, a zero-width space and an emoji, and ends with a stray closing tag and an
    // unfinished opening one.
    std::vector<std::string> samples() override {
        return {"Deals <color=#FF8800>12</color> to <color=#00ff0080>each <color=#123456>wolf</color></color>.\nAgain!",
                "三合远征、<color=#ABCDEF>「さんごう」</color> Größenwahn\u00AD\u200B\t\U0001F43A </color><color="};
    }

    void feed(const std::string& input) override {
        label->text = input;
        // Wrapping follows the length in bytes, so both layouts get tried and a replayed input
        // gets the same one again.
        label->wrap = input.size() % 2 == 0;
        label->missingGlyphs();
        label->overflows();
        label->preferredHeight();
        driver.step();
        driver.application().draw();
        driver.log.warnings.clear();
    }

    Driver driver{SmallScreen};
    // Lives on a canvas of the driver, so it must be declared after it and is destroyed first.
    const Ref<Text> label = Template::fromText(R"(<node size="900 400"><Text outline="4"/></node>)")
                                ->instantiate<Text>(driver.makeCanvas());
};

/// The service answers with the list of players or with one player's run, and the game keeps each reply in a file.
class LeaderboardTarget : public FuzzTarget {
public:
    LeaderboardTarget() {
        // The store and the refusing address are in place before the boot, so that the start of
        // the game already meets them.
        ChannelManager::install(create<FakeStoreWithLeaderboard>());
        HttpManager::Instance()->RootUrl = Nowhere;
        // Damaged addresses of avatars must lead nowhere either.
        setenv("all_proxy", Nowhere, 1);
        // By common convention a variable for one protocol outranks all_proxy, and no_proxy
        // exempts hosts from it, so any of these could let a request out.
        for (const char* name : {"http_proxy", "https_proxy", "HTTPS_PROXY", "no_proxy", "NO_PROXY"})
            unsetenv(name);
        driver.boot();
        Staging::openMenu(driver);
    }

private:
    std::vector<std::string> samples() override {
        const Ref<CardData> veteran = Staging::piece(2001, 4);
        veteran->addMarkAffixesData(Staging::mark(1));
        veteran->addAttachCardData(Staging::piece(101));
        // Ten references to one and the same piece; with the veteran, whose mark and attached
        // piece add nested data, the run has eleven.
        Refs<CardData> pieces(10, Staging::piece(1));
        pieces.push_back(veteran);
        const auto record = SavedRecord::makeRecord<ChapterRecordData>(nullptr, create<NSConfigObject>().get());
        record->setParameters(1, 12, 12, 60, pieces, {Staging::relic(101), Staging::relic(1011)});
        // The extend member is JSON inside a string, and the second player lacks it. The run is
        // written by the record's own toCache, so it has the form that the game itself produces.
        return {R"([{"userid":"7","point":31,"extend":"{\"name\":\"Ann\",\"icon\":\"\"}"},{"userid":"me","point":2}])",
                Json::write(record->toCache())};
    }

    // Whatever does not parse as a list, malformed text included, is taken for one player's run.
    void feed(const std::string& input) override {
        if (Json::parse(input).list())
            showList(input);
        else
            showRun(input);
        driver.log.warnings.clear();
        driver.log.errors.clear();
    }

    void showList(const std::string& reply) {
        EducationNode* game = EducationNode::Instance();
        put(HttpDownloader::GetSaveRankPath(), reply);
        const auto listener = create<Object>();
        bool isRead = false;
        game->onRankListChangeAction.add(listener.get(), [&isRead] { isRead = true; });
        game->tryLoadRankFile();
        // There is no limit on the steps, so a reply after which the action never fires shows up
        // as a hang.
        while (!isRead)
            driver.step();
        // The callback refers to the local isRead and must not outlast it.
        game->onRankListChangeAction.removeAll(listener.get());
        glanceAt(UIManager::Instance()->OpenUI<ChannalRankUI>());
        // These objects stay with the game after the window closes, so they are dropped before the
        // next input.
        game->recordDataDownLoadObjects.clear();
    }

    void showRun(const std::string& reply) {
        // The id must be the same as the fetcher's, which finds the stored reply by it once the
        // request is refused.
        put(HttpDownloader::GetSaveRecordPathByServer("7"), reply);
        const auto fetcher = create<ChapterRecordDataDownLoadObject>("7");
        fetcher->start();
        fetcher->tryDownLoad();
        while (fetcher->isLoading())
            driver.step();
        // A damaged reply may yield no record, and then there is no window to open.
        if (fetcher->hasRecordData())
            glanceAt(UIManager::Instance()->OpenUI<ChannalRankDetailDataUI>(
                create<ChannalRankDetailDataUIData>(create<PlayerRankData>(), fetcher->recordData)));
        fetcher->stop();
    }

    void glanceAt(const Ref<BaseUI>& window) {
        driver.step(2);
        window->closeUI();
        driver.step();
    }

    Driver driver{SmallScreen};
};

template <class Target>
std::unique_ptr<FuzzTarget> makeTarget() {
    return std::make_unique<Target>();
}

// Built on the first call, so it does not depend on the order in which statics of different files
// are initialized. Being a map, it also gives names() a sorted order.
const std::map<std::string, std::unique_ptr<FuzzTarget> (*)()>& targetMakers() {
    static const std::map<std::string, std::unique_ptr<FuzzTarget> (*)()> makers{
        {"config", makeTarget<ConfigTarget>},
        {"leaderboard", makeTarget<LeaderboardTarget>},
        {"richtext", makeTarget<RichTextTarget>},
        {"slot", makeTarget<SlotTarget>},
        {"texttable", makeTarget<TextTableTarget>}};
    return makers;
}

} // namespace

std::vector<std::string> FuzzTarget::names() {
    std::vector<std::string> names;
    for (const auto& entry : targetMakers())
        names.push_back(entry.first);
    return names;
}

// The target's constructor runs here and may take long: the leaderboard boots a game, and the
// config target plays part of a run.
std::unique_ptr<FuzzTarget> FuzzTarget::make(const std::string& name) {
    return targetMakers().at(name)();
}
