/*
 * Runs the same tests twice, once with the pad and once with touch, to prove that each window of a
 * run can be operated and left with that device alone. use() turns a list of targets into script
 * lines with the device's verb, and workThrough() also demands that the window closes at the end.
 * The tests visit the stops of a map, scroll a long list, throw pieces out of the bag, go through
 * the choices around a fight and leave or travel the map.
 */
#include "StopTest.h"
#include "battle/TripObject_Battle.h"
#include "dormant/windows/BattleReviveResultUI.h"
#include "engine/draw/Text.h"
#include "progression/CardGroupData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/choices/SelectBossRewardUI.h"
#include "screens/choices/SelectCardUI.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/choices/SelectTempRelicUI.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "screens/pieces/AddCardGroupUI.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "ui/CommonBtn.h"

namespace {

/// Works the windows of a run with one device alone. The parameter is the script's verb for that device.
class DevicesTest : public StopTest, public testing::WithParamInterface<std::string> {
protected:
    using Steps = std::vector<std::string>;

    void SetUp() override {
        StopTest::SetUp();
        // The formula gives the ids 101 to 104, 201 to 204 and so on up to 604, one piece of each.
        for (int i = 0; i < 24; ++i)
            hero()->addCard(Staging::piece((i / 4 + 1) * 100 + i % 4 + 1));
        for (int copies = 0; copies < 6; ++copies)
            hero()->addCard(Staging::piece(Sword));
        hero()->addRelicData(Staging::relic(101));
        setHealth(200, 200);
    }

    static bool byPad() { return GetParam() == "choose"; }

    // The second of waiting before each step lets the window before it settle. For the pad, the
    // target "rollBtn" becomes "wait 1" and then "choose rollBtn".
    void use(const Steps& targets) {
        for (const std::string& target : targets)
            play("wait 1\n" + GetParam() + " " + target);
        wait(0.5f);
    }

    /// The steps must lead out of the window.
    void workThrough(BaseUI* opened, const Steps& targets) {
        // The Ref keeps the window alive, so isClosing() can still be asked after the last step
        // has shut it.
        const Ref<BaseUI> window = opened;
        use(targets);
        waitUntil([&] { return window->isClosing(); });
        step();
    }
};

TEST_P(DevicesTest, EveryStopCanBeWorkedAndLeft) {
    using namespace Staging;
    const std::string tile = "cardNodeTr/CardNode#10", card = "VerticalSelectCardNode#2";
    // The number after # counts matches from one. The steps of a stop must end with the hero back
    // on the map, because the next stop starts from there.
    const std::vector<std::pair<int, Steps>> visits{
        {Shop, {card, "rollBtn", "VerticalSelectCardNode#6", "cardBtn", "ShowBattlePackageUI/closeBtn", "closeBtn"}},
        {DevilShop, {"DevilShopUI/" + card}},
        {Campfire, {"armorBtn"}},
        {Adventure, {"TripAdventureSelectBtn#2", "TripAdventureUI/confirmBtn"}},
        {Bet, {"costBtn", "TripBetUI/closeBtn"}},
        {NewGround, {"costBtn"}},
        {Upgrade, {"rightPageBtn", "buyFace#8", "confirmBtn", "relicTabBtn", "buyFace", "cancelBtn", "closeBtn"}},
        {Enchant, {"rightPageBtn", "IronSmithCellNode/CardNode#7", "rollBtn", "confirmBtn", "closeBtn"}},
        {Affixes, {tile, "CardAffixesSelectUI/SelectCardNode#2"}},
        {Merge, {"cardNodeTr/CardNode", "confirmBtn", "closeBtn"}},
        {Sell, {tile, "confirmBtn", tile, "cancelBtn", "closeBtn"}},
        {Delete, {tile, "confirmBtn", "closeBtn"}},
        {Evolve, {"CardEvoleCellNode"}},
        {Altar, {"confirmBtn", "confirmBtn"}},
        {Missions, {card}},
    };
    for (const auto& [stop, steps] : visits) {
        SCOPED_TRACE(testing::Message() << "stop " << stop);
        // Filled up again at every stop, so what one stop costs cannot make the next one fail.
        setCoins(2000);
        visitStop(*driver, stop);
        // A step that cannot be done throws. The assertion then ends the test with the stop's
        // number in the trace, instead of letting the following stops fail in turn.
        ASSERT_NO_THROW(use(steps));
        waitForMap();
    }
}

TEST_P(DevicesTest, APieceFarDownALongListCanBeSold) {
    // The piece to sell is added after these forty, so it comes last and lies far outside the
    // visible part of the list.
    for (int i = 0; i < 40; ++i)
        hero()->addCard(Staging::piece(Bow));
    const Ref<CardData> last = Staging::piece(2001);
    hero()->addCard(last);
    Staging::visitStop(*driver, Staging::Sell);
    wait(1);

    if (byPad()) {
        // The pad scrolls for as long as the trigger is held. It must be set back to zero, or the
        // list would go on moving under the next steps.
        driver->gamepad().setAxis(PadAxis::RightTrigger, 1);
        wait(3);
        driver->gamepad().setAxis(PadAxis::RightTrigger, 0);
    } else {
        // Each swipe goes up by 0.6 of the screen height. At a height of 1000 the finger moves
        // from 200 to 800, which pulls the end of the list into view.
        const Vec2 middle(options.width * 0.6f, options.height * 0.5f), reach(0, options.height * 0.3f);
        for (int swipes = 0; swipes < 3; ++swipes)
            driver->drag(middle - reach, middle + reach, true);
    }
    use({fmt::format("cardNodeTr/CardNode#{}", hero()->cardDataList.size()), "confirmBtn"});
    EXPECT_FALSE(contains(hero()->cardDataList, last));
}

TEST_P(DevicesTest, TheBagThrowsAwayOnePieceAndAPage) {
    const size_t owned = hero()->cardDataList.size();
    use({"BattlePackageNode", "gridNodes/CardNode#3"});
    // Choosing a piece opens its preview, which has to go before the delete button can be reached.
    play(byPad() ? "pad B" : "tap PreviewSelectCardUI/closeBtn");
    use({"deleteBtn"});
    EXPECT_EQ(hero()->cardDataList.size(), owned - 1);

    use({"rightPageBtn", "rubbish"});
    // One piece is already gone, so this passes only if the bin took at least two more from the
    // second page.
    EXPECT_LT(hero()->cardDataList.size(), owned - 2);
    workThrough(Driver::window("ShowBattlePackageUI"), {"relicTabNode", "ShowBattlePackageUI/closeBtn"});
    // The hint about deleting the whole page belongs to the bin and must not stay on the screen
    // after the bag has closed.
    EXPECT_FALSE(Targets::shows("点击删除该页所有棋子"));
}

TEST_P(DevicesTest, EveryChoiceRoundAFightCanBeMade) {
    const std::string card = "VerticalSelectCardNode#3";
    workThrough(open<SelectRelicUI, SelectRelicUIData>(run(), 1, nullptr), {card});

    TripObject_Battle* fight = Staging::startFight(*driver);
    hero()->addChip(2);
    chapter()->addExtraRandomCardCount(2);
    const auto offer = open<SelectCardUI, SelectCardUIData>(fight);
    EXPECT_EQ(offer->randomBtn->countLabel->text, "2");
    // After the pick there is still a chip for another offer, so it takes the close button to end
    // the window.
    workThrough(offer, {"hideBtn", "showBtn", "randomBtn", card, "SelectCardUI/closeBtn"});

    workThrough(open<SelectTempRelicUI, SelectTempRelicUIData>(run()), {card});
    workThrough(open<SelectBossRewardUI, SelectBossRewardUIData>(run()), {card});
    workThrough(open<SelectDeleteCardPoolUI, SelectDeleteCardPoolUIData>(hero()), {card});
    // All groups are unlocked first, so that the fifth one can be chosen.
    for (CardGroupData* group : game()->mainData->chapterDataRoot()->cardGroupDataList)
        group->unlock();
    workThrough(open<AddCardGroupUI, AddCardGroupUIData>(hero()), {"AddCardGroupCellNode/confirmBtn#5"});
    workThrough(open<BattleReviveResultUI, BattleReviveResultUIData>(chapter()), {"BattleReviveResultUI/cancelBtn"});

    // Losing the fight ends the run, so this comes after all windows that need it.
    run()->failBattle();
    workThrough(driver->waitForWindow("BattleResultUI"), {"lineBtn"});
}

TEST_P(DevicesTest, TheServicesLeadToAnAttachment) {
    setCoins(100);
    workThrough(open<BattleFoodUseUI, BattleFoodUseUIData>(chapter()),
                {"BattleAttachCardPanel/confirmBtn", "listTr/CardNode#2", "listTr/CardNode#4",
                 "BattleAttachCardUI/confirmBtn", "BattleAttachCardUI/closeBtn", "BattleFoodUseUI/closeBtn"});
    // The service and the attachment together cost 75 of the 100 coins.
    EXPECT_EQ(hero()->coinCount(), 25);
}

TEST_P(DevicesTest, ARegionsMapCanBeLeftAndAFixedOneTravelled) {
    constexpr int FixedRouteChapter = 1;
    workThrough(Driver::window("EndlessBattleMapUI"), {"EndlessBattleMapUI/closeBtn", "PopupUI/btn1"});
    Staging::startRun(*driver, FixedRouteChapter);
    // Counted from one, the second node on the map is the first of layer 1, the one right after
    // the start.
    use({"BattleTripNode#2"});
    EXPECT_EQ(run()->enterTripData, chapter()->tripDataList.at(1).front());
}

// The verb also becomes the suffix of the test names, so a failure tells which device it was.
INSTANTIATE_TEST_SUITE_P(PadAndTouch, DevicesTest, testing::Values("choose", "tap"),
                         [](const auto& info) { return info.param; });

} // namespace
