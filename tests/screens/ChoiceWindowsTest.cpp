/*
 * Opens the windows in which a player chooses pieces, relics or boss rewards, and the result of a
 * fight, and checks what each choice changes. The piece tests share one fixture, which starts a
 * fight, sets the number of chips and keeps the open window for reading its current offer. The
 * reward tests open their windows straight from the run and press the cells' actions in code,
 * often more than once, to see that only one counts.
 */
#include "RunTest.h"
#include "engine/draw/Text.h"
#include "engine/platform/InputInjector.h"
#include "engine/tween/Tweens.h"
#include "playtest/Targets.h"
#include "relics/TempRelicData.h"
#include "root/EducationData.h"
#include "runs/BossRewardData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/battle/BattleUI.h"
#include "screens/choices/BattleRewardData.h"
#include "screens/choices/SelectBossRewardUI.h"
#include "screens/choices/SelectCardUI.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/choices/SelectTempRelicUI.h"
#include "screens/choices/TripBattleResultUI.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"
#include "ui/HealthBar.h"
#include "units/AbilityUnit.h"

namespace {

class PieceChoiceTest : public RunTest {
protected:
    Ref<SelectCardUI> window;

    // The window is let go before the base fixture ends the game, so that no reference to it
    // outlives that.
    void TearDown() override {
        window = nullptr;
        RunTest::TearDown();
    }

    // Chips left from the start are spent first, so the number given is exact. It decides how many
    // offers the window makes before it closes.
    void openWithChips(int chips) {
        TripObject_Battle* fight = Staging::startFight(*driver);
        hero()->costChip(hero()->chip());
        hero()->addChip(chips);
        window = open<SelectCardUI, SelectCardUIData>(fight);
    }

    // The pieces are held by Ref, so an offer can still be compared after a reroll or a pick has
    // replaced it.
    Refs<CardData> offer() const {
        Refs<CardData> pieces;
        for (const VerticalSelectCardNode* cell : window->selectCardNodes)
            pieces.emplace_back(as<CardData>(cell->data));
        return pieces;
    }

    static int levelSum(const Refs<CardData>& pieces) {
        int sum = 0;
        for (const CardData* piece : pieces)
            sum += piece->level();
        return sum;
    }

    // Call this before the window opens, as it changes the run's parameters and not an offer
    // already on the table.
    static void makeEveryOfferLucky() {
        run()->chapterData->parametersByCapability[CapabilityType::AddSelectCardRareRate] = 100;
    }
};

TEST_F(PieceChoiceTest, EachChipBuysOneOfferAndOnePiece) {
    openWithChips(2);
    const size_t owned = hero()->cardDataList.size();
    for (int pick = 0; pick < 2; ++pick) {
        wait(0.5f);
        const Refs<CardData> pieces = offer();
        ASSERT_EQ(pieces.size(), 3u);
        // On the tile, which must not swallow the click.
        driver->clickAt(window->selectCardNodes[1]->cardNode->getScreenPosByCenter());
        // The click has already chosen the second piece. This confirmation and the auto-play after
        // it arrive too late, and neither may add a second piece or use up the other chip.
        window->OnClickConfirmAction(pieces[0]);
        window->tryTriggerAuto();
        wait(0.7f);
        EXPECT_TRUE(contains(hero()->cardDataList, pieces[1]));
    }
    EXPECT_EQ(hero()->cardDataList.size(), owned + 2);
    EXPECT_TRUE(window->isOver);
}

TEST_F(PieceChoiceTest, TheOfferLeavesBothHealthBarsAndTheEnemysSkillsInSight) {
    const TripObject_Battle* fight = Staging::startFight(*driver);
    ASSERT_GE(fight->enemyList.size(), 2u);
    // The first falls at once, so the choice is against the second.
    fight->frontEnemy()->activeData->setCurrentHp(1);
    hero()->addCard(Staging::piece(Sword, 3));
    AbilityUnit* next = fight->enemyList[1];
    play("click rollBtn\n wait SelectCardUI\n wait 0.5");
    EXPECT_TRUE(next->healthBar()->node->activeSelf());
    // Heights grow upward, so the top edge of the curtain and of a cell must lie below the bottom
    // edge of both health bars.
    for (const AbilityUnit* unit : std::initializer_list<AbilityUnit*>{fight->hero, next})
        for (const char* cover : {"SelectCardUI/curtain", "SelectCardUI/VerticalSelectCardNode"})
            EXPECT_LT(Targets::find(cover).at(0)->worldBounds().max().y,
                      unit->healthBar()->node->worldBounds().min().y);
    // A finger has no hover, so it reads the enemy by holding it.
    InputInjector::finger(PointerStep::Kind::Press, driver->locate(next->viewObject));
    wait(1);
    EXPECT_LT(Targets::find("actInfoTr").at(0)->worldBounds().max().x, fight->battleUI->node->worldBounds().max().x);
}

// The fight's controls are recorded while it runs and before the offer opens, as names and
// rectangles. These copies stay valid when the offer later hides or replaces the nodes.
TEST_F(PieceChoiceTest, NoButtonOfTheOfferLiesOnAControlOfTheFight) {
    relaunch();
    const TripObject_Battle* fight = Staging::startEndlessFight(*driver);
    run()->chapterData->setExtraRandomCardCount(1);
    run()->chapterData->unlockLattices(ChapterData::totalLatticeCount);
    for (int i = 0; i < ChapterData::totalLatticeCount; ++i)
        hero()->addCard(Staging::piece(Shield));
    play("click rollBtn");
    waitUntil([fight] { return fight->baseState() == TripObject_Battle::TripBattleStatus::SoldierBulletAtk; });

    std::vector<std::pair<std::string, Rect>> controls;
    for (const Node* control : Targets::clickables())
        if (Targets::reach(control))
            controls.emplace_back(control->fullPath(), control->worldBounds());
    // Makes sure the fight is in the state meant here, with its skip button in use, so that the
    // comparisons below have controls to meet.
    ASSERT_TRUE(Targets::usable("BattleSpeedBtn/skipBtn"));
    const auto expectClear = [&controls](const std::string& button) {
        const Rect area = Targets::find("SelectCardUI/" + button).at(0)->worldBounds();
        for (const auto& [name, control] : controls)
            EXPECT_TRUE(area.intersection(control).isEmpty()) << button << " lies on " << name;
    };
    play("wait SelectCardUI\n wait 0.5");
    for (const char* button : {"hideBtn", "randomBtn", "closeBtn"})
        expectClear(button);
    // The button that brings the offer back can be measured only once the offer has slid away.
    play("click hideBtn\n gone VerticalSelectCardNode");
    expectClear("showBtn");
}

TEST_F(PieceChoiceTest, ARerollIsFreeAndDecliningKeepsTheChips) {
    // No ordinary rerolls and one extra leave exactly one, which is why the button must be gone
    // after its use.
    run()->chapterData->setCurrentRandomCardCount(0);
    run()->chapterData->setExtraRandomCardCount(1);
    openWithChips(3);
    const Refs<CardData> replaced = offer();
    play("wait 0.5\n pad X");
    for (const CardData* piece : offer())
        for (const CardData* old : replaced)
            EXPECT_NE(piece->config, old->config);
    EXPECT_FALSE(window->randomBtn->node->activeSelf());
    play("pad B\n gone SelectCardUI");
    // Of 3 chips one went into the offer on the table. The reroll took none and declining leaves
    // the other 2.
    EXPECT_EQ(hero()->chip(), 2);
}

// The raise comes a while after the offer appears. A pick after half a second forestalls it, so
// the first three pieces keep their levels; the second offer is left alone for two seconds and
// gains one level in all.
TEST_F(PieceChoiceTest, ALuckyOfferRaisesOnePieceUnlessOneIsPickedFirst) {
    makeEveryOfferLucky();
    openWithChips(2);
    const Refs<CardData> hurried = offer();
    const int hurriedLevels = levelSum(hurried);
    wait(0.5f);
    window->OnClickConfirmAction(hurried[0]);
    wait(0.7f);
    EXPECT_EQ(levelSum(hurried), hurriedLevels);

    const int levels = levelSum(offer());
    wait(2);
    EXPECT_EQ(levelSum(offer()), levels + 1);
}

TEST_F(PieceChoiceTest, SlidesAwayForALookAtTheBoardAndComesBack) {
    openWithChips(1);
    // The last click picks a piece, and with the only chip spent the window closes.
    play("click hideBtn\n gone VerticalSelectCardNode\n click showBtn\n click VerticalSelectCardNode\n gone "
         "SelectCardUI");
    EXPECT_TRUE(game()->mainData->chapterDataRoot()->hasHideSelectCardUI);
}

using RewardWindowsTest = RunTest;

TEST_F(RewardWindowsTest, OnlyTheFirstRelicPickedJoinsTheHero) {
    const auto window = open<SelectRelicUI, SelectRelicUIData>(run(), 0, nullptr);
    const size_t owned = hero()->relicDataList.size();
    // All cells are confirmed in a row before the window has time to close, so the first pick must
    // block the others.
    for (const VerticalSelectCardNode* cell : window->selectCardNodes)
        window->OnClickConfirmAction(cell->data);
    waitUntil([&] { return window->isOver; });
    EXPECT_EQ(hero()->relicDataList.size(), owned + 1);
}

TEST_F(RewardWindowsTest, AnEliteOffersTwoTemporaryRelicsAndReportsOnePick) {
    const auto window = open<SelectTempRelicUI, SelectTempRelicUIData>(run());
    int picks = 0;
    int temporary = 0;
    window->onSelectTempRelicAction.add(window.get(), [&picks] { ++picks; });
    ASSERT_EQ(window->selectCardNodes.size(), 3u);
    for (const VerticalSelectCardNode* cell : window->selectCardNodes) {
        // Two of the three cells hold a TempRelicData and the third holds something else.
        // Confirming all three must still report a single pick.
        temporary += as<TempRelicData>(cell->data) != nullptr;
        cell->onClickConfirmAction(cell->data);
    }
    EXPECT_EQ(temporary, 2);
    EXPECT_EQ(picks, 1);
}

TEST_F(RewardWindowsTest, BossRewardsAreShownALevelUpWithoutChangingTheHeros) {
    const auto window = open<SelectBossRewardUI, SelectBossRewardUIData>(run());
    ASSERT_EQ(window->selectCardNodes.size(), 3u);
    // The window shows each reward at level 1, the level it would reach, while the hero's own stay
    // at 0. The shown ones must therefore be separate objects.
    for (const VerticalSelectCardNode* cell : window->selectCardNodes)
        EXPECT_EQ(as<BossRewardData>(cell->data)->level, 1);
    for (const BossRewardData* owned : hero()->bossRewardDataList)
        EXPECT_EQ(owned->level, 0);
}

TEST_F(RewardWindowsTest, AnUpgradeRaisesTheShownLevelOfAPieceThatStartsHigh) {
    const auto legend = Staging::piece(2001);
    // The shown level counts from unlockLevel, so one upgrade leads from 3 to 4, not from 1 to 2.
    legend->config->unlockLevel = 3;
    create<BattleUpgradeCardRewardData>(run(), 0, legend)->triggerReward();
    EXPECT_EQ(legend->level(), 4);
}

TEST_F(RewardWindowsTest, TheResultRanksLivingPiecesAndAppliesNothing) {
    Refs<TripObject_Battle::CardDamageData> damages;
    for (const float value : {2.5f, 900.0f, 1234.0f}) {
        damages.push_back(create<TripObject_Battle::CardDamageData>(Staging::piece(Sword)));
        damages.back()->addValue(value);
    }
    // The killed piece is the one with 900 damage. The two left are ranked by damage, 1234 as
    // 1.23K before 2.5, which is shown as 2.
    damages[1]->cardData->kill();
    const auto coins = hero()->coinCount();
    const auto window = open<TripBattleResultUI, TripBattleResultUIData>(
        true, nullptr, damages, Refs<BattleRewardData>{create<BattleCoinRewardData>(run(), 10)});

    ASSERT_EQ(window->damageCellNodeList.size(), 2u);
    EXPECT_EQ(window->damageCellNodeList[0]->countLabel->text, "1.23K");
    EXPECT_EQ(window->damageCellNodeList[1]->countLabel->text, "2");
    play("expect x10\n click TripBattleResultUI/closeBtn\n gone TripBattleResultUI");
    // The reward is displayed as x10, but showing and closing the result must not pay it out.
    EXPECT_EQ(hero()->coinCount(), coins);
}

} // namespace
