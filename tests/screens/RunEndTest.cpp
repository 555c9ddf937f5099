/*
 * These tests check how a run ends: the result window after a loss or a win, and the revive offer.
 * The result tests finish the run through the battle object and then follow the window to the
 * menu. The offer tests open the revive window by itself and record its callbacks as text, so that
 * order and repeats show up in one comparison.
 */
#include "RunTest.h"
#include "dormant/windows/AdsCommonBtn.h"
#include "dormant/windows/BattleReviveResultUI.h"
#include "engine/draw/Text.h"
#include "progression/AbilityUnitCacheData.h"
#include "root/EducationData.h"
#include "screens/choices/BattleResultUI.h"
#include "screens/popups/ISelectDataPageNode.h"

namespace {

using RunResultTest = RunTest;

TEST_F(RunResultTest, ALostRunShowsItsTimeAndPiecesAndLeadsToTheMenu) {
    const size_t pieces = hero()->cardDataList.size();
    run()->chapterData->time = 63.5f;
    run()->failBattle();
    const Ref<BattleResultUI> result = UIManager::Instance()->GetUI<BattleResultUI>();

    EXPECT_FALSE(as<BattleSuccessResultUI>(result));
    // Part seconds are rounded up: 63.5 becomes 64, shown as one minute and four seconds.
    EXPECT_EQ(result->timeLabel->text, "00:01:04");
    EXPECT_EQ(result->cardPanel->dataList.at(0).size(), pieces);
    EXPECT_TRUE(result->rewardPanel->dataList.empty());
    play("expect 打不过，回村!\n click 点击继续\n wait StartUI2");
}

TEST_F(RunResultTest, ARunLostAfterAWinStillReadsAsLost) {
    // The chapter is marked complete first, so the text must follow from the failure and not from
    // that mark.
    run()->chapterData->forceComplete();
    run()->failBattle();
    play("expect 打不过，回村!");
}

TEST_F(RunResultTest, WindowsLeftOpenEndWithTheRunOrTheMenuTheyWereOpenedIn) {
    Staging::startFight(*driver);
    // Two windows are stacked over the fight before it is lost. Both must be gone by the time the
    // menu is up.
    play("click BattleUI/packageNode\n wait ShowBattlePackageUI\n click remindTipBtn\n wait GuideUI");
    run()->failBattle();
    play("click 点击继续\n wait StartUI2\n gone ShowBattlePackageUI\n gone GuideUI");

    play("click collectionBtn\n wait CollectionWindow");
    // Enters the run from code while the collection is still open, so nothing but the change of
    // scene can close it.
    game()->forceEnterBattle(game()->chapterData);
    play("gone CollectionWindow");
}

TEST_F(RunResultTest, AWonRunShowsItsHarvestWithoutPayingItAgain) {
    const AbilityUnitCacheData& profile = *game()->mainData->heroCacheData();
    run()->chapterData->addTotalGift(37);
    run()->completeBatte();
    play("wait BattleSuccessResultUI\n expect 打猎结束，回村!\n expect 37");
    game()->setAuto(true);
    play("gone BattleSuccessResultUI");
    // The 37 belong to the run's total and are only displayed here. Had the window paid them out,
    // the profile would hold at least 37.
    EXPECT_LT(profile.gift(), 37);
}

class ReviveOfferTest : public RunTest {
protected:
    // Listeners are added to a new window at each call, while the outcomes collect in one string
    // across offers.
    Ref<BattleReviveResultUI> offer() {
        const auto window = open<BattleReviveResultUI, BattleReviveResultUIData>(run()->chapterData.get());
        window->onCancelAction.add(window.get(), [this] { outcomes += "declined;"; });
        window->onReviveActionByTalent.add(window.get(), [this] { outcomes += "talent;"; });
        window->onReviveActionByAds.add(window.get(), [this] { outcomes += "advert;"; });
        return window;
    }

    std::string outcomes;
};

TEST_F(ReviveOfferTest, RunsOutAfterTenSecondsNotCountingAnAdvert) {
    // The clock runs for 3 seconds, stands at 7 through the 15 seconds of advert, then runs on.
    // After 6.9 more it has counted 9.9 and nothing has happened; another 0.3 takes it past 10.
    const auto window = offer();
    wait(3);
    window->adsBtn->enterAdsAction();
    wait(15);
    EXPECT_EQ(window->remainTimeLabel->text, "7");
    window->adsBtn->leaveAdsAction();
    wait(6.9f);
    EXPECT_EQ(outcomes, "");
    wait(0.3f);

    EXPECT_EQ(window->remainTimeLabel->text, "0");
    // An advert reported after the time ran out must not revive: the string still holds a single
    // decline.
    window->adsSuccessAction();
    EXPECT_EQ(outcomes, "declined;");
}

TEST_F(ReviveOfferTest, CostsThreeTalentPointsOnceARun) {
    AbilityUnitCacheData* profile = game()->mainData->heroCacheData();
    // Two points are one short, so the click brings a tip and no callback. With 7 the price of 3
    // leaves 4.
    profile->setTalent(2);
    offer();
    play("click costBtn\n wait PopupTipUI");
    EXPECT_EQ(outcomes, "");

    profile->setTalent(7);
    play("click costBtn\n gone BattleReviveResultUI");
    EXPECT_EQ(outcomes, "talent;");
    EXPECT_EQ(profile->talent(), 4);

    offer();
    // After a talent revive the second offer has neither button left, and B can only decline.
    play("gone costBtn\n gone adsBtn\n pad B");
    EXPECT_EQ(outcomes, "talent;declined;");
}

TEST_F(ReviveOfferTest, AWatchedAdvertUsesUpTheRunsAdvertRevive) {
    offer()->adsSuccessAction();
    EXPECT_EQ(outcomes, "advert;");
    // The advert route is spent on its own; the talent route stays open.
    EXPECT_FALSE(hero()->canReviveByAds());
    EXPECT_TRUE(hero()->canReviveByTalent());
}

} // namespace
