/*
 * These tests play the stops beside the road: campfire, new ground, adventure and bet. A test
 * usually sets health or coins, visits the stop, acts by click, pad or auto-play, and then
 * compares the hero's or chapter's totals. Adventure windows can also be opened straight from a
 * JSON story, without a stop around them. Several tests call a window's action directly to show
 * that a second or late call changes nothing.
 */
#include "StopTest.h"
#include "engine/draw/Text.h"
#include "engine/io/Json.h"
#include "runs/AdventureConfig.h"
#include "screens/battle/BattleTripCureUI.h"
#include "screens/maps/TripAddLatticeUI.h"
#include "screens/maps/TripAdventureUI.h"
#include "screens/maps/TripBetCellNode.h"
#include "screens/maps/TripBetUI.h"
#include "screens/widgets/ResourceCostBtn.h"

namespace {

using CampfireTest = StopTest;

TEST_F(CampfireTest, RestHealsUpToTheMaximumAndOnlyOneChoiceCounts) {
    setHealth(50, 60);
    const auto camp = visit<BattleTripCureUI>(Staging::Campfire, 0);
    play("click cureBtn");
    // Called directly after the rest, before the map is back. The first choice has already been
    // made, so no shield may be added.
    camp->clickShieldBtnAction();
    waitForMap();
    EXPECT_EQ(hero()->currentHp(), 60);
    EXPECT_EQ(hero()->extraShieldByRoundStart, 0);
}

TEST_F(CampfireTest, AutoPlayHealsOnlyWhenNoneOfTheHealIsWasted) {
    // The heal is 20 points. From 39 it gives 59 and is taken; from 40 it would land exactly on
    // the maximum of 60, and there auto-play picks the shield of 2 instead.
    for (const float health : {39.0f, 40.0f}) {
        setHealth(health, 60);
        visit<BattleTripCureUI>(Staging::Campfire, 0);
        letAutoPlayFinish();
        EXPECT_EQ(hero()->currentHp(), health == 39 ? 59 : 40);
        EXPECT_EQ(hero()->extraShieldByRoundStart, health == 39 ? 0 : 2);
    }
}

using NewGroundTest = StopTest;

TEST_F(NewGroundTest, SellsUpToFiveSquaresAtSixtyEachAllOrNone) {
    struct Case {
        int locked, coins, opened;
    };
    // The order matters, because squares are only ever opened: 7 locked stay 7 after the refused
    // sale, 5 sold leave 2, and 2 sold leave 0. With 299 coins the five squares at 300 are refused
    // outright, while two squares take 120 of 300.
    for (const Case& sale : {Case{7, 299, 0}, Case{7, 300, 5}, Case{2, 300, 2}, Case{0, 300, 0}}) {
        chapter()->unlockLattices(ChapterData::totalLatticeCount - chapter()->activeLatticeCount() - sale.locked);
        const int before = chapter()->activeLatticeCount();
        visit<TripAddLatticeUI>(Staging::NewGround, sale.coins);
        letAutoPlayFinish();
        EXPECT_EQ(chapter()->activeLatticeCount(), before + sale.opened);
        EXPECT_EQ(hero()->coinCount(), sale.coins - 60 * sale.opened);
    }
}

class AdventureWindowTest : public StopTest {
protected:
    // The 10 coins are set before the window opens, and the sums in the tests build on them.
    Ref<TripAdventureUI> tell(const std::string& json) {
        const auto story = create<AdventureConfig>();
        story->initializeByParameters(Json::parse(json).dictionary());
        setCoins(10);
        return open<TripAdventureUI, TripAdventureUIData>(story.get());
    }
};

TEST_F(AdventureWindowTest, AnOptionActsAtOnceAndItsResultOnConfirmation) {
    // The hero starts with 10 coins. The cost of 500 is passed over and the 5 are added at once,
    // giving 15; the 70 of the result wait for the confirmation and make 85. {AddCoin} in the text
    // is filled with the value of that effect.
    const auto window = tell(R"({"desc": "A well", "select": [{"desc1": "Leave"}, {"desc1": "Climb",
        "eft": [{"eftType": "CostCoin", "value": 500}, {"eftType": "AddCoin", "value": 5}],
        "result": [{"desc": "Found {AddCoin}", "eft": [{"eftType": "AddCoin", "value": 70}]}]}]})");
    play("click Climb\n expect Found 70\n gone Leave");
    EXPECT_EQ(hero()->coinCount(), 15) << "a cost that cannot be paid is skipped";

    play("click confirmBtn\n gone TripAdventureUI");
    // The window is closed but still held here. A late auto-play call must not pay the 70 again.
    window->tryTriggerAuto();
    EXPECT_EQ(hero()->coinCount(), 85);
}

// A story without options shows the confirm button right away, and an option without a result
// still leads to it.
TEST_F(AdventureWindowTest, AStoryWithNoOptionOrNoResultCanStillBeLeft) {
    tell(R"({"desc": "Nothing happens"})");
    play("expect Nothing happens\n click confirmBtn\n gone TripAdventureUI");
    tell(R"({"desc": "A door", "select": [{"desc1": "Knock"}]})");
    play("click Knock\n click confirmBtn\n gone TripAdventureUI");
}

TEST_F(AdventureWindowTest, AutoPlayAndThePadBothGetThrough) {
    visit<TripAdventureUI>(Staging::Adventure, 0);
    letAutoPlayFinish();
    visit<TripAdventureUI>(Staging::Adventure, 0);
    // The pauses let the window take one press before the next arrives.
    play("pad Down\n wait 0.3\n pad A\n wait 0.3\n pad A");
    waitForMap();
}

using BetTest = StopTest;

TEST_F(BetTest, ACellWinsBetweenTwoOfItsKindAnywhereOnTheRing) {
    const auto table = visit<TripBetUI>(Staging::Bet, 0);
    // Digits pick kinds from the table's list, and the eight cells form a ring. In "00123120" cell
    // 0 wins because its neighbours are cells 7 and 1, both 0. In "12333321" the middle two of the
    // four 3s win, while the outer two each have a 2 beside them.
    for (const auto& [deal, expected] : std::vector<std::pair<std::string, std::string>>{
             {"00112233", "........"}, {"00012312", ".w......"}, {"00123120", "w......."}, {"12333321", "...ww..."}}) {
        // The whole deal is laid before checking, since a cell's result depends on its neighbours.
        for (size_t place = 0; place < deal.size(); ++place)
            table->cellNodeList[place]->setCardData(table->cardDataList[deal[place] - '0']);
        std::string winners;
        for (const TripBetCellNode* cell : table->cellNodeList)
            winners += cell->checkNeedReward() ? 'w' : '.';
        EXPECT_EQ(winners, expected) << deal;
    }
}

TEST_F(BetTest, TheStakeMayTakeTheLastCoinAndThenGrows) {
    const auto table = visit<TripBetUI>(Staging::Bet, 50);
    // A colour tag at the start of the label marks a stake the hero can't pay.
    const auto isRed = [&] { return table->costBtn->descLabel->text.starts_with("<color"); };
    EXPECT_FALSE(isRed());
    // The whole purse of 50 goes into the first bet, and B is pressed while the payout is pending.
    // It must not close the window, even once the payout is over.
    play("pad A\n pad B");
    EXPECT_EQ(hero()->coinCount(), 0);
    waitUntil([&] { return !table->isPayoutPending(); });
    EXPECT_FALSE(table->isClosing()) << "there is no leaving in the middle of a bet";

    // 74 coins are too few for the next stake, although the first one was 50. The refused bet
    // takes nothing.
    setCoins(74);
    EXPECT_TRUE(isRed());
    play("click costBtn");
    EXPECT_TRUE(tipIsUp());
    EXPECT_EQ(hero()->coinCount(), 74);
}

TEST_F(BetTest, EveryWinnerIsPaidTwiceTheStakeBeforeAutoPlayLeaves) {
    const auto table = visit<TripBetUI>(Staging::Bet, 50);
    // With one kind in the list all eight cells match their neighbours and win. The stake takes
    // the purse to 0, then each cell pays 2 * 50, making 800. Another bet by auto-play would
    // change that sum.
    table->cardDataList = {Staging::piece(Sword)};
    play("click costBtn");
    letAutoPlayFinish();
    EXPECT_EQ(hero()->coinCount(), 8 * 100);
}

} // namespace
