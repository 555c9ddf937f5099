/*
 * Runs the game's leaderboard client against an HTTP server inside the test process. A test stores
 * a canned reply for a path with answer, sets off the game's own download, upload or window code,
 * and awaits the result. The server's threads pick up the replies in serve and keep the latest
 * request for each path, which received hands back. Both maps are shared between threads under one
 * mutex. The store and the server's address have to be in place before the game boots.
 */
#include "engine/draw/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/platform/Application.h"
#include "menus/dormant/ChannalRankDetailDataUI.h"
#include "menus/dormant/ChannalRankUI.h"
#include "menus/dormant/ChannelRankCellNode.h"
#include "pieces/CardData.h"
#include "playtest/Staging.h"
#include "root/EducationNode.h"
#include "root/dormant/ChapterRecordDataDownLoadObject.h"
#include "runs/ChapterRecordData.h"
#include "services/FakeStore.h"
#include "services/dormant/HttpManager.h"
#include "services/dormant/PlayerRankData.h"
#include "support/GameTest.h"

#include <httplib.h>

#include <mutex>
#include <thread>

/// The game on a store with a leaderboard, and that leaderboard's server on loopback.
class LeaderboardTest : public GameTest {
protected:
    LeaderboardTest() {
        options.width = 640;
        options.height = 360;
    }

    struct Reply {
        // A path without a stored reply gets a default one from the map, so it answers 404.
        int status = 404;
        std::string body{};
        std::string location{};
        /// Says nothing for longer than the game will wait.
        bool silent = false;
    };

    void SetUp() override {
        const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
            serve(request, response);
        };
        server.Get(".*", answer).Post(".*", answer);
        // Binding here, and not on the listener thread, makes the port known before the address is
        // built. The address ends in a slash.
        address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1")) + "/";
        listener = std::thread([this] { server.listen_after_bind(); });
        // Keeps a proxy set in the environment from receiving the loopback requests.
        setenv("no_proxy", "127.0.0.1", 1);

        EngineTest::SetUp(); // NOLINT(bugprone-parent-virtual-call): the store goes in before the game boots
        ChannelManager::install(create<FakeStoreWithLeaderboard>());
        // Set before the boot, so that a request made while the game starts already comes to this
        // server.
        HttpManager::Instance()->RootUrl = address;
        driver->boot();
    }

    void TearDown() override {
        GameTest::TearDown();
        // Frees handlers that are still holding back a silent reply; without it they would loop on
        // and the join below would not return.
        finished = true;
        // Stopping a server that has not begun to listen has no effect, and the listener would
        // then run on after the stop.
        while (!server.is_running())
            std::this_thread::yield();
        server.stop();
        listener.join();
    }

    void serve(const httplib::Request& request, httplib::Response& response) {
        std::unique_lock lock(mutex);
        requests[request.path] = request;
        // The reply is copied under the lock, which is then released, so that a silent reply does
        // not block other requests or a call to answer.
        const Reply reply = replies[request.path];
        lock.unlock();
        while (reply.silent && !finished)
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        response.status = reply.status;
        response.body = reply.body;
        if (!reply.location.empty())
            response.set_header("Location", reply.location);
    }

    // The timeout belongs to the whole HttpManager, not to the path, so the latest call decides
    // it: 0.1 for a silent reply, so that the test need not wait long, and 30 otherwise. It is
    // read from the map because the argument has been moved from.
    void answer(const std::string& path, Reply reply) {
        const std::lock_guard lock(mutex);
        replies[path] = std::move(reply);
        HttpManager::Instance()->timeout = replies[path].silent ? 0.1f : 30;
    }

    // Gives a copy of the latest request, or an empty request if none came to this path.
    httplib::Request received(const std::string& path) {
        const std::lock_guard lock(mutex);
        return requests[path];
    }

    /// The network runs in real time, so the game's clock is held to it.
    void await(const std::function<bool()>& condition) {
        waitUntil(
            [&] {
                std::this_thread::sleep_for(std::chrono::milliseconds(2));
                return condition();
            },
            200);
    }

    // Returns once the list has been reported as changed, which the tests also rely on after a
    // failed download. The flag is shared because the listener stays registered after this method
    // returns and would otherwise write to a dead local.
    void refreshList() {
        const auto refreshed = std::make_shared<bool>(false);
        game().onRankListChangeAction.add(unowned([refreshed] { *refreshed = true; }));
        game().refreshRank();
        await([&] { return *refreshed; });
    }

    static EducationNode& game() { return *EducationNode::Instance(); }

    // The piece count decides whether the game takes the record: the tests below expect 11 pieces
    // to be accepted and 10 to be refused.
    static Ref<ChapterRecordData> runWith(int pieceCount) {
        auto record = SavedRecord::makeRecord<ChapterRecordData>(nullptr, create<NSConfigObject>().get());
        record->setParameters(1, 12, 12, 60, Refs<CardData>(pieceCount, Staging::piece(1)), {});
        return record;
    }

    std::string address;

private:
    httplib::Server server;
    std::thread listener;
    // Atomic because the server's threads read it without taking the mutex.
    std::atomic<bool> finished = false;
    std::mutex mutex;
    std::map<std::string, Reply> replies;
    std::map<std::string, httplib::Request> requests;
};

TEST_F(LeaderboardTest, TheStoredListOutlastsEveryKindOfFailure) {
    answer("/rank.json", {200, R"([{"userid":"7","point":31,"extend":"{\"name\":\"Ann\"}"}])"});
    refreshList();
    EXPECT_FALSE(received("/rank.json").has_header("If-Modified-Since"));

    // Several of these would empty the list if one check were absent. The 500 carries a valid
    // empty list, and the last body but one is also a valid empty list, padded with 9 MiB of
    // spaces, so that its size is the one thing wrong with it.
    const std::vector<Reply> failures{{304},           {404},
                                      {500, "[]"},     {200, "<html>Log in</html>"},
                                      {200, "{}"},     {200, "[" + std::string(9 << 20, ' ') + "]"},
                                      {.silent = true}};
    for (const Reply& failure : failures) {
        answer("/rank.json", failure);
        refreshList();
        // Has to be an ASSERT, because the next line indexes the first row.
        ASSERT_EQ(game().rankDataList.size(), 1) << failure.status << " " << failure.body.substr(0, 20);
        EXPECT_EQ(game().rankDataList[0]->extend->name, "Ann");
    }
    // The last request was answered with silence, yet it can be read here because serve records a
    // request before it waits.
    EXPECT_THAT(received("/rank.json").get_header_value("If-Modified-Since"),
                testing::MatchesRegex("[A-Z][a-z]{2}, [0-9]{2} [A-Z][a-z]{2} [0-9]{4} [0-9:]{8} GMT"));
}

TEST_F(LeaderboardTest, TheListKeepsNinetyNineRowsAndNoneThatCouldNameAnotherFile) {
    // Five unusable rows come first: a path, a query character, no userid, a point that is not a
    // number, and a row that is no dictionary. The first row kept must then be player 1.
    List rows{Dictionary{{"userid", "../../GameData/Player1"}}, Dictionary{{"userid", "a?b"}}, Dictionary{{"point", 1}},
              Dictionary{{"userid", "x"}, {"point", "many"}}, 5};
    for (int player = 1; player <= 150; ++player)
        rows.push_back(Dictionary{{"userid", std::to_string(player)}});
    answer("/rank.json", {200, Json::write(rows)});
    refreshList();
    EXPECT_EQ(game().rankDataList.size(), 99);
    EXPECT_EQ(game().rankDataList.front()->userid, "1");
    // The cut to 99 applies to the list alone: the 150 valid rows each have a download object, and
    // the five bad ones have none.
    EXPECT_EQ(game().recordDataDownLoadObjects.size(), 150);
}

TEST_F(LeaderboardTest, AFetchedRecordEndsAsItsAnswerDeserves) {
    const std::string good = Json::write(runWith(11)->toCache());
    // The order matters, because a record stored by one case is there for the next. A 500 means
    // wait while nothing is stored, but record after the good answer; the closing 404 ends in an
    // error even so. Text that is not JSON also means wait, while JSON with unusable contents is
    // an error.
    const std::vector<std::pair<Reply, std::string>> cases{{{500}, "wait"},
                                                           {{200, "garbage"}, "wait"},
                                                           {{200, Json::write(runWith(10)->toCache())}, "error"},
                                                           {{200, R"({"level":"high"})"}, "error"},
                                                           {{200, R"({"cardDatas":[{"id":987654}]})"}, "error"},
                                                           {{200, good}, "record"},
                                                           {{500}, "record"},
                                                           {{404}, "error"}};
    for (const auto& [reply, expected] : cases) {
        answer("/7.json", reply);
        // A new object each time, so that a result can carry over only through what was stored.
        const auto fetcher = create<ChapterRecordDataDownLoadObject>("7");
        fetcher->start();
        fetcher->tryDownLoad();
        await([&] { return !fetcher->isLoading(); });
        EXPECT_EQ(fetcher->hasRecordData()  ? "record"
                  : fetcher->isErrorState() ? "error"
                                            : "wait",
                  expected)
            << reply.status << reply.body;
    }
}

TEST_F(LeaderboardTest, ARunsScoreGoesUpAndThenItsFileIfTheServerWantsIt) {
    // Saves a new run and waits until the upload state is back at Wait, so that uploadRank is read
    // after the server's answer has been handled.
    const auto upload = [this](int pieceCount, Reply reply) {
        answer("/update_rank_point", std::move(reply));
        const auto record = runWith(pieceCount);
        game().saveBattleRecordDataByLocal(record);
        await([] { return game().rankUploadState() == EducationNode::RankUploadState::Wait; });
        return record->uploadRank;
    };
    // The server sees two slashes, since RootUrl already ends in one.
    answer("//upload", {200});
    // Ten pieces are too few, so the run does not count as uploaded although the server would have
    // said Success.
    EXPECT_FALSE(upload(10, {200, "Success"}));
    EXPECT_FALSE(upload(11, {500}));
    // OK accepts the score without asking for the file; Success, further down, asks for it as
    // well.
    EXPECT_TRUE(upload(11, {200, "OK"}));
    EXPECT_EQ(received("/update_rank_point").body,
              R"({"userid":"me","point":12,"extend":"{\"icon\":\"\",\"name\":\"Ume\",\"id\":0}","version":86})");
    EXPECT_TRUE(received("//upload").files.empty());

    EXPECT_TRUE(upload(11, {200, "Success"}));
    await([] { return Files::exists(HttpDownloader::GetSaveRecordPathByServer("me")); });
    EXPECT_EQ(received("//upload").get_file_value("file").filename, "me.json");
}

TEST_F(LeaderboardTest, UploadingAMissingFileFails) {
    bool failed = false;
    // The success action is left empty, so the wait below can end only through the failure action.
    HttpManager::Instance()->tryUploadRecordFile("/no/such/file", {}, unowned([&failed] { failed = true; }));
    await([&] { return failed; });
    EXPECT_TRUE(takeError("File not found at"));
}

TEST_F(LeaderboardTest, AnAvatarComesOnlyFromTheWebAndOnlyAtASensibleSize) {
    const std::filesystem::path picture = HttpDownloader::savePath() / "picture.png";
    driver->screenshot(picture);
    std::string png = *Files::read(picture);
    std::string huge = png;
    // A PNG keeps its width in bytes 16 to 19, highest byte first. Setting byte 17 to 1 adds 65536
    // to the width while the file stays as small as before.
    huge[17] = 1;
    answer("/huge.png", {200, huge});
    // The redirect leads to a picture that exists and can be read, so a refusal must come from the
    // kind of address.
    answer("/local.png", {302, "", "file://" + picture.string()});
    HttpManager& http = *HttpManager::Instance();
    Sprite* standIn = HttpImageDownloader::defaultIcon();

    EXPECT_EQ(http.tryDownloadImage("file://" + picture.string() + "#http://"), standIn);
    for (const char* name : {"huge.png", "local.png"}) {
        // Without this, the second name could pass on the warning left by the first.
        driver->log.warnings.clear();
        EXPECT_EQ(http.tryDownloadImage(address + name), standIn);
        await([this] { return driver->log.mentions("下载图片失败"); });
    }

    answer("/good.png", {200, png});
    std::string arrived;
    http.onSpriteDownSuccessAction().add(unowned([&arrived](const std::string& url) { arrived = url; }));
    http.tryDownloadImage(address + "good.png");
    await([&] { return !arrived.empty(); });
    EXPECT_EQ(http.tryDownloadImage(arrived)->size, Screen::size());
}

TEST_F(LeaderboardTest, ARivalsRunIsDownloadedAndViewedFromThePagesOfTheLeaderboard) {
    Staging::openMenu(*driver);
    // The button is absent as long as there are no rivals.
    EXPECT_TRUE(Targets::find("channelRankBtn").empty());
    const std::filesystem::path picture = HttpDownloader::savePath() / "picture.png";
    driver->screenshot(picture);
    answer("/bob.png", {200, *Files::read(picture)});
    answer("/8.json", {200, Json::write(runWith(11)->toCache())});
    // Seven rivals here and Bob as the eighth put two rows on the second page. The seventh has no
    // reply stored, so its download meets a 404, while 8.json answers for Bob.
    for (int rival = 1; rival <= 7; ++rival)
        Staging::addRival("Ann", 50);
    // The name holds markup, which the page must show as plain characters.
    Staging::addRival("<b>Bob</b>", 31, address + "bob.png");

    play("click channelRankBtn\n click rightPageBtn\n expect 2/2\n expect <b>Bob</b>");
    EXPECT_EQ(Targets::find("ChannelRankCellNode").size(), 2);
    const auto rows = driver->waitForWindow<ChannalRankUI>()->cellNodeList;
    // Bob's picture arrives some time after the page opens; the row above him has no picture
    // address and keeps the default icon.
    await([&] { return rows[1]->icon->sprite != HttpImageDownloader::defaultIcon(); });
    EXPECT_EQ(rows[0]->icon->sprite, HttpImageDownloader::defaultIcon());

    play("click ChannelRankCellNode#1/downLoadBtn\n click ChannelRankCellNode#2/downLoadBtn");
    // One row must report a failed download and the other offer its run for viewing.
    await([] { return Targets::shows("下载失败") && Targets::shows("查看"); });
    play("click viewBtn\n wait 1");
    EXPECT_EQ(Targets::find("ChannalRankDetailDataUI/CardNode").size(), 11);
    // The 31 is the point value of Bob's row; the run itself was made with other numbers.
    EXPECT_EQ(Targets::find("ChannalRankDetailDataUI/Floor 31").size(), 1);

    // After a restart the run is on the disk already.
    relaunch();
    for (int rival = 1; rival <= 8; ++rival)
        Staging::addRival("Ann", 50);
    play("click channelRankBtn\n click rightPageBtn");
    // The seventh rival offers a download again, since nothing was stored for it. The eighth
    // offers to load its run although it now goes by another name.
    EXPECT_EQ(Targets::find("ChannelRankCellNode#1/下载").size(), 1);
    EXPECT_EQ(Targets::find("ChannelRankCellNode#2/加载").size(), 1);
}
