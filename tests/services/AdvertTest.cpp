/*
 * Follows a rewarded advert from its request to a single success or failure, with a fake format
 * whose events the tests fire by hand. The fake has to be in place before the game boots, so
 * SetUp() swaps it in first. request() adds a letter to outcomes for each callback, while the fake
 * counts loads and readiness checks, which shows retries that the outcome alone would hide.
 */
#include "dormant/windows/AdsAddEnergyUI.h"
#include "dormant/windows/AdsCommonBtn.h"
#include "engine/widgets/Button.h"
#include "playtest/Staging.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/EnergyDataRoot.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "services/AdsManager.h"
#include "services/Sdks.h"
#include "support/GameTest.h"

class AdvertTest : public GameTest {
protected:
    // Fires no event by itself: after a load or a request, nothing happens until a test calls
    // onLoaded(), onHidden() or one of the failures. The count of checks is mutable because
    // isReady() is const.
    struct FakeAdvert : AdFormat {
        bool ready = true;
        int loads = 0;
        mutable int checks = 0;

        void load(const std::string&) override { ++loads; }
        bool isReady(const std::string&) const override {
            ++checks;
            return ready;
        }
    };

    void SetUp() override {
        EngineTest::SetUp(); // NOLINT(bugprone-parent-virtual-call): the advert goes in before the game boots
        Sdks::Instance()->mediation->rewarded = create<FakeAdvert>();
        driver->boot();
    }

    // The cast relies on the fake that SetUp() installed.
    static FakeAdvert& advert() { return *as<FakeAdvert>(Sdks::Instance()->mediation->rewarded); }
    static bool waiting() { return !Targets::find("adWait").empty(); }
    void request() {
        EducationNode::Instance()->tryPlayAd(AdsSceneType::Test, unowned([this] { outcomes += 's'; }),
                                             unowned([this] { outcomes += 'f'; }));
    }

    // Holds 's' for success and 'f' for failure in order of arrival, so a callback that runs twice
    // shows up as an extra letter.
    std::string outcomes;
};

TEST_F(AdvertTest, AnAdvertThatIsClosedSucceedsAndOneThatCannotShowFails) {
    request();
    EXPECT_TRUE(waiting());
    advert().onHidden();
    EXPECT_FALSE(waiting());

    request();
    advert().onDisplayFailed("NoFill");
    // The failure has already settled the request, so a late close must not add a success.
    advert().onHidden();
    EXPECT_EQ(outcomes, "sf");
}

TEST_F(AdvertTest, EachRequestTriesFourTimesForAnAdvertThatIsNotReady) {
    advert().ready = false;
    request();
    request();
    // Two requests with four tries each. No frame passes in between, so the tries are made within
    // the request itself.
    EXPECT_EQ(advert().checks, 8);
    EXPECT_EQ(outcomes, "ff");
    EXPECT_FALSE(waiting());
}

TEST_F(AdvertTest, TheWaitForALoadDoublesUntilOneSucceeds) {
    // Reports a failed load, then counts frames until the next one begins. Rounding to whole
    // seconds absorbs a frame more or less.
    const auto secondsToNextLoad = [this] {
        advert().onLoadFailed("NoFill");
        int frames = 0;
        for (const int before = advert().loads; advert().loads == before; ++frames)
            step();
        return std::lround(frames * Driver::FrameSeconds);
    };
    for (int expected : {2, 4, 8})
        EXPECT_EQ(secondsToNextLoad(), expected);
    // A success resets the delay, so the next failure waits 2 seconds again instead of 16.
    advert().onLoaded();
    EXPECT_EQ(secondsToNextLoad(), 2);
}

TEST_F(AdvertTest, TheRefillWindowPaysOnceAndItsButtonAlwaysLeavesAgain) {
    const Ref<AdsAddEnergyUI> window = UIManager::Instance()->OpenUI<AdsAddEnergyUI>();
    const EnergyAddData* refill = EducationData::Instance()->energyAddData();
    const int refillsLeft = refill->remainAdsCount();
    window->adsBtn->enterAdsAction.add(unowned([this] { outcomes += '('; }));
    window->adsBtn->leaveAdsAction.add(unowned([this] { outcomes += ')'; }));

    driver->click("adsBtn");
    // Triggers the button directly while the first advert is still open. The refusal logs an
    // error, which is taken here, and this second click must leave as well as enter.
    window->adsBtn->btn->onClick();
    EXPECT_TRUE(takeError("上一个广告事件未完成"));
    advert().onHidden();
    step();
    EXPECT_EQ(outcomes, "(())");
    EXPECT_EQ(refill->remainAdsCount(), refillsLeft - 1);
    EXPECT_TRUE(window->isOver);
}

TEST_F(AdvertTest, TheTalentScreenPaysWhatItsButtonSaysOnlyForAnAdvertThatPlayed) {
    Staging::openMenu(*driver);
    const AbilityUnitCacheData& hero = *EducationData::Instance()->heroCacheData();
    // With no advert to show, the click must pay nothing. The 48 that the button promises comes
    // only after an advert has been closed.
    advert().ready = false;
    play("click talentBtn\n click adsBtn/+48");
    EXPECT_EQ(hero.talent(), 0);

    advert().ready = true;
    play("wait 3\n click adsBtn");
    advert().onHidden();
    EXPECT_EQ(hero.talent(), 48);
}
