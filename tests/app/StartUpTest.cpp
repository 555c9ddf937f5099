/*
 * Boots the whole game against a fake store and follows the loading screen until play can begin,
 * with failing logins, a dead network, failing verifications and restarts on the way. The fixture
 * installs the store, and the tests turn its counters and switches before letting frames pass. The
 * installation test starts no game and checks only the folders required on disk.
 */
#include "app/Boot.h"
#include "engine/draw/Image.h"
#include "engine/io/Paths.h"
#include "engine/io/Resources.h"
#include "engine/net/Network.h"
#include "menus/system/LoadingWindow.h"
#include "root/GameCtrl.h"
#include "services/FakeStore.h"
#include "support/GameTest.h"

class StartUpTest : public EngineTest {
protected:
    void SetUp() override {
        EngineTest::SetUp();
        const auto installed = create<FakeStore>();
        // Installed before `startGame`, so that the very first login already goes to the fake.
        ChannelManager::install(installed);
        store = installed;
        startGame();
    }
    void TearDown() override {
        // Drops the test's own answer about the network, which would otherwise carry over into the
        // next test.
        Network::setReachability({});
        stopGame();
        EngineTest::TearDown();
    }

    void waitForText(const std::string& key) {
        waitUntil([&] { return Targets::shows(key); }, 30);
    }

    FakeStore* store = nullptr;
};

// Samples the bar once a frame and rounds to sevenths, so a fill of 3/7 is noted as 3. The set
// must hold 0 to 7 complete, so a step skipped between two frames fails the test.
TEST_F(StartUpTest, TheBarGrowsBySeventhsAndTheOverlayFollows) {
    const Ref<LoadingWindow> window = driver->waitForWindow<LoadingWindow>();
    std::set<int> sevenths;
    while (!window->isOver) {
        sevenths.insert(static_cast<int>(std::lround(window->barImg->fillAmount * 7)));
        step();
    }
    EXPECT_EQ(sevenths, (std::set{0, 1, 2, 3, 4, 5, 6, 7}));
    EXPECT_NE(Driver::window("EducationWindow"), nullptr);
}

TEST_F(StartUpTest, ThreeFailedLoginsAreRetriedAndTheFourthLetsAGuestIn) {
    // Far more than the four logins made here, so none of them succeeds.
    store->loginsToFail = 100;
    for (int failure = 1; failure <= 3; ++failure) {
        waitForText("登录失败，点击屏幕重新登录。");
        EXPECT_EQ(store->loginCount, failure);
        driver->click("fullBtn");
        // The same message is awaited again in the next pass; these frames give the old one time
        // to go, so that it isn't taken for the new failure.
        step(4);
    }
    waitForText("登录失败，点击屏幕以游客模式游玩。");
    driver->click("fullBtn");
    driver->waitUntilLoaded();
    // The last click admits the guest without a further login, so the count stays at the four
    // failures.
    EXPECT_EQ(store->loginCount, 4);
}

TEST_F(StartUpTest, TheLoginWaitsTwentySecondsForTheNetwork) {
    store->online = true;
    store->debugLog = "No way through";
    Network::setReachability([] { return false; });
    // The two waits lie on either side of the limit: at 19.5 seconds the check is still shown, at
    // 20.5 the store's log has replaced it.
    wait(19.5f);
    EXPECT_TRUE(Targets::shows("正在检查网络权限……"));
    wait(1);
    EXPECT_TRUE(Targets::shows("No way through"));

    Network::setReachability([] { return true; });
    driver->click("fullBtn");
    driver->waitUntilLoaded();
    EXPECT_EQ(store->loginCount, 1);
}

TEST_F(StartUpTest, AFailedVerificationCanBeAskedAgain) {
    // Two failures mean two popups; the third verification, asked for by the second click, passes.
    store->verificationsToFail = 2;
    for (int attempt = 0; attempt < 2; ++attempt) {
        driver->waitForWindow("PopupUI");
        wait(0.5f);
        EXPECT_EQ(GameCtrl::instance->baseState(), GameCtrlStatus::Loading);
        driver->click("重新认证");
    }
    driver->waitUntilLoaded();
    EXPECT_EQ(Driver::window("PopupUI"), nullptr);
}

TEST_F(StartUpTest, ARestartWorksAtAnyMomentOfLoading) {
    for (int frames = 1; frames < 24; ++frames) {
        // A restart may leave no `GameCtrl` for a while, so each pass waits for the new one before
        // counting its 1 to 23 frames.
        waitUntil([] { return GameCtrl::instance != nullptr; });
        step(frames);
        GameCtrl::instance->loadLoadingScene();
        step();
    }
    driver->waitUntilLoaded();
}

using InstallationTest = EngineTest;

TEST_F(InstallationTest, EachMissingAssetFolderIsNamed) {
    Paths::setGameData(Paths::persistentData() / "installation");
    for (const auto& folder : {Paths::bundles(), Resources::path("Prefabs"), Resources::path("Localization")}) {
        EXPECT_THAT(requireAssetFolders,
                    testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(folder.string())));
        // Creating each folder after its check moves the complaint on to the next one, so the list
        // has to follow the order in which `requireAssetFolders` looks.
        std::filesystem::create_directories(folder);
    }
    EXPECT_NO_THROW(requireAssetFolders());
}
