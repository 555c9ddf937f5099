#include "fuzz/FuzzTarget.h"

#include "data/Csv.h"
#include "data/LocalizationHandler.h"
#include "data/LocalizedUtils.h"
#include "data/StreamingAccess.h"
#include "engine/draw/Text.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/io/Paths.h"
#include "engine/io/Resources.h"
#include "engine/scene/Template.h"
#include "menus/dormant/ChannalRankDetailDataUI.h"
#include "menus/dormant/ChannalRankUI.h"
#include "pieces/CardData.h"
#include "playtest/Runs.h"
#include "playtest/ScratchFolder.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "root/DataBaseManager.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "root/dormant/ChapterRecordDataDownLoadObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "runs/ChapterRecordData.h"
#include "services/FakeStore.h"
#include "services/dormant/HttpManager.h"
#include "services/dormant/PlayerRankData.h"

namespace {

namespace fs = std::filesystem;

const Driver::Options SmallScreen{.width = 320, .height = 180};
/// Refuses at once, so the game falls back on its stored copy of a reply.
constexpr auto Nowhere = "http://127.0.0.1:1/";
constexpr auto SlotFile = "GameData/Player1.save";

void put(const fs::path& file, const std::string& bytes) {
    if (const auto failure = Files::write(file, bytes))
        throw std::system_error(failure, file.string());
}

/// The slot of a player who has met everything and is a few floors into a run, as it is stored and with its modules
/// in the clear.
std::pair<std::string, std::string> playedSlot(ChapterType chapter) {
    Driver driver(SmallScreen);
    driver.boot();
    Staging::meetEverything();
    playRun(driver, {.chapter = chapter, .maxFloor = 3, .skipAnimations = true});
    driver.step();
    Dictionary plain = DataBaseManager::Instance()->databaseAccess->exportDB();
    for (const char* module : DataModule::DataModuleNameList)
        plain[module] = DataBaseManager::getParameterByString(DictionaryConvert::stringValue(plain, module));
    return {Files::read(Paths::persistentData() / SlotFile).value(), Json::write(plain)};
}

/// Starts the game on whatever the folders hold, goes to the menu, and plays a little of the saved run or a new one.
void startAndPlay(const fs::path& dataDir, const fs::path& configDir = {}) {
    constexpr float Seconds = 3;
    Driver::Options options = SmallScreen;
    options.dataDir = dataDir;
    options.configDir = configDir;
    Driver driver(options);
    driver.boot();
    Staging::openMenu(driver);

    EducationNode* game = EducationNode::Instance();
    const Refs<ChapterData>& chapters = game->mainData->chapterDataRoot()->dataList;
    ChapterData* saved = firstWhere(chapters, [](const ChapterData* chapter) { return chapter->isStay; });
    if (chapters.empty())
        return;
    game->tryContinueBattle(saved ? saved : chapters.back().get());
    game->setAuto(true);
    game->setTimeScale("fuzz", 9);
    driver.wait(Seconds);
}

class SlotTarget : public FuzzTarget {
    std::vector<std::string> samples() override {
        const auto [stored, plain] = playedSlot(ChapterType::Hades);
        return {plain, playedSlot(ChapterType::Alina).second, stored};
    }

    void feed(const std::string& input) override {
        const ScratchFolder saves;
        put(saves.path / SlotFile, input);
        startAndPlay(saves.path);
    }
};

/// An input is an object of modules by name. Anything else stands for the file of the pieces.
class ConfigTarget : public FuzzTarget {
    std::vector<std::string> samples() override {
        const fs::path shipped = fs::path(TRIFOLD_SOURCE_DIR) / "assets" / "config";
        std::vector<std::string> modules;
        for (const fs::path name : Files::namesIn(shipped))
            modules.push_back(Json::write(Dictionary{{name.stem(), Json::parse(Files::read(shipped / name).value())}}));
        return modules;
    }

    void feed(const std::string& input) override {
        const ScratchFolder saves, config;
        const Dictionary modules = Json::parse(input).dictionary();
        for (const auto& [name, content] : modules)
            if (std::ranges::count(DataModule::ConfigModuleNameList, name) +
                    std::ranges::count(DataModule::DataModuleNameList, name) >
                0)
                put(config.path / (name + ".json"), Json::write(content));
        if (!modules)
            put(config.path / "card.json", input);
        // Every other input meets a save that was made under the sound content.
        if (input.size() % 2 == 0)
            put(saves.path / SlotFile, slot);
        startAndPlay(saves.path, config.path);
    }

    const std::string slot = playedSlot(ChapterType::Hades).first;
};

class TextTableTarget : public FuzzTarget {
    std::vector<std::string> samples() override {
        const std::string shipped = Resources::read(Table).value();
        const std::string header = shipped.substr(0, shipped.find('\n') + 1);
        return {shipped.substr(0, 2000),
                header + "a,,\"{0}, \"\"{1:00}\"\"\r\n{2:F1}\",,\nb,,{{{0:D2}}} {1:0.##} {2:0.0}%,,\n"};
    }

    void feed(const std::string& input) override {
        const fs::path shipped = Paths::gameData();
        Paths::setGameData(data.path);
        put(Resources::path(Table), input);
        LocalizationHandler::Instance()->load();
        Paths::setGameData(shipped);
        for (const FileUtils::CsvRow& row : FileUtils::ConvertStringToCsv(input))
            for (const std::string& key : row)
                LocalizedUtils::Format(key, 7, -2.5f, 1e30, "word");
        driver.log.errors.clear();
    }

    static constexpr auto Table = "Localization/Localization.csv";
    const ScratchFolder data;
    Driver driver{SmallScreen};
};

class RichTextTarget : public FuzzTarget {
    std::vector<std::string> samples() override {
        return {"Deals <color=#FF8800>12</color> to <color=#00ff0080>each <color=#123456>wolf</color></color>.\nAgain!",
                "三合远征、<color=#ABCDEF>「さんごう」</color> Größenwahn\u00AD\u200B\t\U0001F43A </color><color="};
    }

    void feed(const std::string& input) override {
        label->text = input;
        label->wrap = input.size() % 2 == 0;
        label->missingGlyphs();
        label->overflows();
        label->preferredHeight();
        driver.step();
        driver.application().draw();
        driver.log.warnings.clear();
    }

    Driver driver{SmallScreen};
    const Ref<Text> label = Template::fromText(R"(<node size="900 400"><Text outline="4"/></node>)")
                                ->instantiate<Text>(driver.makeCanvas());
};

/// The service answers with the list of players or with one player's run, and the game keeps each reply in a file.
class LeaderboardTarget : public FuzzTarget {
public:
    LeaderboardTarget() {
        ChannelManager::install(create<FakeStoreWithLeaderboard>());
        HttpManager::Instance()->RootUrl = Nowhere;
        // Damaged addresses of avatars must lead nowhere either.
        setenv("all_proxy", Nowhere, 1);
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
        Refs<CardData> pieces(10, Staging::piece(1));
        pieces.push_back(veteran);
        const auto record = SavedRecord::makeRecord<ChapterRecordData>(nullptr, create<NSConfigObject>().get());
        record->setParameters(1, 12, 12, 60, pieces, {Staging::relic(101), Staging::relic(1011)});
        return {R"([{"userid":"7","point":31,"extend":"{\"name\":\"Ann\",\"icon\":\"\"}"},{"userid":"me","point":2}])",
                Json::write(record->toCache())};
    }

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
        while (!isRead)
            driver.step();
        game->onRankListChangeAction.removeAll(listener.get());
        glanceAt(UIManager::Instance()->OpenUI<ChannalRankUI>());
        game->recordDataDownLoadObjects.clear();
    }

    void showRun(const std::string& reply) {
        put(HttpDownloader::GetSaveRecordPathByServer("7"), reply);
        const auto fetcher = create<ChapterRecordDataDownLoadObject>("7");
        fetcher->start();
        fetcher->tryDownLoad();
        while (fetcher->isLoading())
            driver.step();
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

std::unique_ptr<FuzzTarget> FuzzTarget::make(const std::string& name) {
    return targetMakers().at(name)();
}
