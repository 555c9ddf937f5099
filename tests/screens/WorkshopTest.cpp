/*
 * Plays through the windows in which the hero's pieces are sold, removed, upgraded, marked,
 * attached or sacrificed, and checks what happens to pieces, coins and windows. A typical test
 * calls own() to fix the bag and purse, visit() to reach the stop and get its window, and press()
 * to click and let things settle. The bag has to be set before the visit, because the window is
 * then checked against those pieces. The hero is shared state, so results are read from it
 * directly, while autoPlayUntilClosed() hands the decisions to auto play.
 */
#include "RunTest.h"
#include "data/CustomGlobalConfig.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "playtest/Inspection.h"
#include "progression/CardGroupData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/dormant/BattleAttachCardUI.h"
#include "screens/dormant/CardDeleteConfirmUI.h"
#include "screens/dormant/CardEvoleSelectUI.h"
#include "screens/pieces/AddCardGroupUI.h"
#include "screens/pieces/AddCardMaxLevelUI.h"
#include "screens/pieces/CardAffixesSelectUI.h"
#include "screens/pieces/CardAffixesUI.h"
#include "screens/pieces/CardDataSelectUI.h"
#include "screens/pieces/CardDataUpgradeSelectUI.h"
#include "screens/pieces/CardIronSmithUI.h"
#include "screens/pieces/CardUpgradeConfirmUI.h"
#include "screens/pieces/ICardDataSelectUI.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "screens/pieces/ShowCardCostInfoUI.h"
#include "screens/popups/PopupUI.h"
#include "screens/widgets/CardDisplayObject.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "screens/widgets/SelectCardNode.h"

using testing::ElementsAre;

/// A test of a window that works on the hero's pieces.
class WorkshopTest : public RunTest {
protected:
    // An aggregate, so a bag can be written as {{Bow}, {Sword, 3}}, where the Bow gets level 1.
    struct Piece {
        int id;
        int level = 1;
    };

    /// Leaves the hero with exactly these pieces and coins.
    static Refs<CardData> own(const std::vector<Piece>& pieces, int coins) {
        // Works on a snapshot, because removing pieces changes the very list that would be walked.
        hero()->removeCard(snapshot(hero()->cardDataList));
        for (const Piece& piece : pieces)
            hero()->addCard(Staging::piece(piece.id, piece.level));
        // Spending everything first makes the final sum exactly the given coins, whatever the run
        // began with.
        hero()->costCoin(hero()->coinCount());
        hero()->addCoin(coins);
        // Returned by value in the order given, so tests can still compare against it, and reach
        // pieces the hero has since lost.
        return hero()->cardDataList;
    }

    // Tests go on reading the returned window after it has closed, for instance its isOver. The
    // extra wait lets its opening settle before the first click.
    template <class Window>
    Ref<Window> visit(int tripId) {
        Staging::visitStop(*driver, tripId);
        const Ref<Window> window = driver->waitForWindow<Window>();
        wait(0.3f);
        return window;
    }

    /// Clicks, and lets whatever opens or closes settle.
    void press(const std::string& target) {
        driver->click(target);
        wait(0.3f);
    }

    template <class Window>
    static bool isOpen() {
        return UIManager::Instance()->GetUI<Window>() != nullptr;
    }

    // Keeps the order of the rows, so comparing the result also checks the sorting.
    static Refs<CardData> listed(const Refs<CardDisplayObject>& rows) {
        Refs<CardData> pieces;
        for (const CardDisplayObject* row : rows)
            pieces.push_back(row->cardData);
        return pieces;
    }

    // A window returned by visit() can be passed straight in, since the temporary Ref lives until
    // this call ends. Auto play is switched off before the last two steps, so that it does not act
    // on whatever follows the window.
    void autoPlayUntilClosed(BaseUI* window) {
        game()->setAuto(true);
        waitUntil([window] { return window->isOver; }, 60);
        game()->setAuto(false);
        step(2);
    }
};

TEST_F(WorkshopTest, TheListIsOrderedByTypeAndLevelAndASalePaysByLevel) {
    const auto pieces = own({{Bow}, {Sword, 3}, {Sword, 2}}, 0);
    const auto list = visit<CardDataSelectUI>(Staging::Sell);
    // The Swords come before the Bow, and the lower level before the higher, so the first tile in
    // the list is the Sword of level 2.
    EXPECT_THAT(listed(list->cardDisplayObjectList), ElementsAre(pieces[2], pieces[1], pieces[0]));

    press("cardNodeTr/CardNode");
    press("CardDataSellConfirmUI/cancelBtn");
    EXPECT_EQ(hero()->cardDataList, pieces);

    press("cardNodeTr/CardNode");
    press("CardDataSellConfirmUI/confirmBtn");
    // The sold piece had level 2 and brought 10 coins. The list stays open and drops the row at
    // once.
    EXPECT_EQ(hero()->coinCount(), 10);
    EXPECT_THAT(listed(list->cardDisplayObjectList), ElementsAre(pieces[1], pieces[0]));
}

TEST_F(WorkshopTest, ARemovalThatCannotBePaidWaitsUntilAutoPlayClosesItWithItsList) {
    own({{Sword}, {Shield}}, 0);
    const auto list = visit<CardDataSelectUI>(Staging::Delete);
    // The purse is empty, so the second round stops at the confirmation, which stays open instead
    // of closing unpaid.
    for (int removal = 0; removal < 2; ++removal) {
        press("cardNodeTr/CardNode");
        press("CardDeleteConfirmUI/confirmBtn");
    }
    EXPECT_EQ(hero()->cardDataList.size(), 1u) << "only the first is free";
    EXPECT_TRUE(isOpen<CardDeleteConfirmUI>());

    autoPlayUntilClosed(list);
    EXPECT_FALSE(isOpen<CardDeleteConfirmUI>());
}

TEST_F(WorkshopTest, AMergeNeedsItsWholePriceAndTakesItRoundedToEvenOnce) {
    struct Case {
        float price;
        int coins, left, confirmations;
    };
    // Two coins do not pay for 2.5, although the amount taken would be rounded to 2. With nine
    // coins, 2.5 takes 2 and leaves 7, while 3.5 takes 4 and leaves 5.
    for (const Case& deal : {Case{2.5f, 2, 2, 0}, Case{2.5f, 9, 7, 1}, Case{3.5f, 9, 5, 1}}) {
        own({}, deal.coins);
        const auto window =
            open<ShowCardCostInfoUI, ShowCardCostInfoUIData>(hero(), deal.price, Staging::piece(Sword).get());
        int confirmations = 0;
        window->onClickConfirmBtnAction.add(window.get(), [&] { ++confirmations; });
        // The button is triggered twice with no frame between, and the second time must neither
        // charge nor confirm again.
        window->confirmBtn->onClickAction();
        window->confirmBtn->onClickAction();
        EXPECT_EQ(hero()->coinCount(), deal.left) << deal.price;
        EXPECT_EQ(confirmations, deal.confirmations);
        window->closeUI();
        // Lets the closed window go before the next case opens its own.
        step(2);
    }
}

TEST_F(WorkshopTest, ARowOfEntriesCanBeLeftOnlyWhileItIsEmpty) {
    const Ref<ICardDataSelectUI> window = UIManager::Instance()->OpenUI<ICardDataSelectUI>();
    // With an entry still to be taken, the pad's back button must not close the window; once the
    // row is empty, the close button does.
    window->refreshCellNodes({Staging::relic(101)});
    driver->pad("B");
    EXPECT_FALSE(window->isClosing());

    window->refreshCellNodes({});
    press("ICardDataSelectUI/closeBtn");
    EXPECT_TRUE(window->isOver);
}

TEST(UpgradePriceTest, DoublesWithEachLevelAndNeverWrapsRound) {
    // A piece costs 100 at level 1 and doubles from there: level 6 is 100 * 32 = 3200. A relic of
    // level 3 at 800 is 200 * 4. Level 40 would be 100 * 2^39, far beyond an int, so the price
    // stops at INT_MAX.
    EXPECT_EQ(CardDataUpgradeSelectUI::getCardCost(1), 100);
    EXPECT_EQ(CardDataUpgradeSelectUI::getCardCost(6), 3200);
    EXPECT_EQ(CardDataUpgradeSelectUI::getRelicCost(3), 800);
    EXPECT_EQ(CardDataUpgradeSelectUI::getCardCost(40), INT_MAX);
}

TEST_F(WorkshopTest, UpgradingTheOnlyPieceOfTheLastPageToTheCapFallsBackAPage) {
    // The Swords fill the first page. The Shield is at the cap and is not listed, which leaves the
    // Bow alone on the second page.
    std::vector<Piece> bag(CardDataUpgradeSelectUI::pageMaxCardCount, {Sword});
    bag.push_back({Shield, 3});
    bag.push_back({Bow, 2});
    const Ref<CardData> bow = own(bag, 250).back();
    const auto window = visit<CardDataUpgradeSelectUI>(Staging::Upgrade);
    press("rightPageBtn");
    ASSERT_EQ(window->cardNodeList.size(), 1u) << "level 3 is the cap before the first boss";

    press("cardNodeTr/nameLabel");
    // The confirmation shows the next level on a piece of its own, so the owned Bow must still be
    // at level 2.
    EXPECT_EQ(as<CardData>(driver->waitForWindow<CardUpgradeConfirmUI>()->nextNode->data)->level(), 3);
    EXPECT_EQ(bow->level(), 2);
    press("CardUpgradeConfirmUI/confirmBtn");
    EXPECT_EQ(bow->level(), 3);
    // Going from level 2 to 3 costs 200 of the 250 coins. The Bow then drops out of the list, and
    // the emptied second page must give way to the first.
    EXPECT_EQ(hero()->coinCount(), 50);
    EXPECT_EQ(window->currentPage(), 0);
    EXPECT_EQ(countOf(window->cardNodeList), CardDataUpgradeSelectUI::pageMaxCardCount);
}

TEST_F(WorkshopTest, ARelicIsUpgradedOnlyOnceItCanBePaidFor) {
    // One coin short of the 200 that a relic of level 1 costs.
    own({{Sword}}, 199);
    const auto relic = Staging::relic(101);
    hero()->addRelicData(relic);
    visit<CardDataUpgradeSelectUI>(Staging::Upgrade);
    press("relicTabBtn");
    press("cardNodeTr/nameLabel");
    press("CardUpgradeConfirmUI/confirmBtn");
    EXPECT_EQ(relic->level, 1);

    hero()->addCoin(1);
    // The refused attempt left the confirmation open, so the same button is pressed again.
    press("CardUpgradeConfirmUI/confirmBtn");
    EXPECT_EQ(relic->level, 2);
    EXPECT_EQ(hero()->coinCount(), 0);
    play("expect 暂时没有可以升级的。");
}

TEST_F(WorkshopTest, AutoPlayUpgradesWhatItCanPayForAndLeaves) {
    // The Sword's upgrade costs 100 of the 150 coins. The remaining 50 do not cover the 200 that
    // either piece would cost at level 2, so auto play leaves.
    const auto pieces = own({{Sword}, {Shield, 2}}, 150);
    autoPlayUntilClosed(visit<CardDataUpgradeSelectUI>(Staging::Upgrade));
    EXPECT_EQ(pieces[0]->level(), 2);
    EXPECT_EQ(pieces[1]->level(), 2);
    EXPECT_EQ(hero()->coinCount(), 50);
}

TEST_F(WorkshopTest, AnAffixIsOnlyPreviewedUntilChosenAndThenGoesToEveryPieceOfTheType) {
    const auto pieces = own({{Sword}, {Shield}, {Shield, 2}}, 0);
    const auto list = visit<CardAffixesUI>(Staging::Affixes);
    press("CardAffixesUI/CardNode");
    // Closing the choice must lead back to the list without ending the stop, so that another type
    // can be looked at.
    press("CardAffixesSelectUI/closeBtn");
    EXPECT_FALSE(list->isClosing());

    press("CardAffixesUI/CardNode#2");
    // Targets are counted from 1, so #2 is entry 1 of the list. Both Shields get the affix despite
    // their different levels, and the Sword gets none.
    press("CardAffixesSelectUI/SelectCardNode#2");
    EXPECT_TRUE(list->isOver);
    EXPECT_THAT(hero()->getAffixesByCardConfig(pieces[1]->config), ElementsAre(list->cardAffixesConfigList[1]));
    EXPECT_EQ(pieces[0]->affixesCount(), 0);
    EXPECT_EQ(pieces[1]->affixesCount(), 1);
    EXPECT_EQ(pieces[2]->affixesCount(), 1);
}

TEST_F(WorkshopTest, AutoPlayTakesOneAffix) {
    own({{Sword}, {Shield}}, 0);
    autoPlayUntilClosed(visit<CardAffixesUI>(Staging::Affixes));
    // Two types could take an affix, but a visit gives one in total.
    EXPECT_EQ(hero()->getAllAffixes().size(), 1u);
}

TEST_F(WorkshopTest, ReRollsOfTheMarkGrowDearerUntilAnEnchantmentHalvesThem) {
    const auto pieces = own({{Sword}, {Sword, 3}}, 210);
    const auto window = visit<CardIronSmithUI>(Staging::Enchant);
    for (int roll = 0; roll < 3; ++roll) {
        const CardAffixesConfig* before = window->currentSelectMarkData()->config;
        press("rollBtn");
        // A roll must replace the mark with a different one, or the player would have paid for
        // nothing.
        EXPECT_NE(window->currentSelectMarkData()->config, before);
    }
    EXPECT_EQ(hero()->coinCount(), 210 - 20 - 40 - 60);

    const CardAffixesConfig* drawn = window->currentSelectMarkData()->config;
    // Picking a piece does not yet mark it; the confirm button does.
    press("IronSmithCellNode");
    EXPECT_EQ(pieces[1]->markCount(), 0);
    press("CardIronSmithUI/confirmBtn");
    ASSERT_EQ(pieces[1]->markCount(), 1) << "the higher level is listed first";
    EXPECT_EQ(pieces[1]->markDataList[0]->config, drawn);
    // Three rolls took 120 of 210 coins, and the enchantment takes 80 of the remaining 90. The
    // next roll then costs 60, not the 80 that steps of 20 would have reached.
    EXPECT_EQ(hero()->coinCount(), 10);
    EXPECT_EQ(window->rollCost(), 60);

    // Ten coins pay for neither another enchantment nor another roll, so both clicks must change
    // nothing.
    press("CardIronSmithUI/confirmBtn");
    press("rollBtn");
    EXPECT_EQ(pieces[1]->markCount(), 1);
    EXPECT_EQ(hero()->coinCount(), 10);

    hero()->removeCard(pieces[1]);
    EXPECT_EQ(window->targetCardData(), nullptr) << "a piece that was thrown away cannot be enchanted";
}

TEST_F(WorkshopTest, APieceThatHasJustFilledUpWithMarksLosesNoneWithoutAWarning) {
    const Ref<CardData> sword = own({{Sword}}, 50000).front();
    // Counting from 1 leaves the Sword one mark below the limit, so the enchantment made through
    // the window is the one that fills it up.
    for (int marks = 1; marks < CustomGlobalConfig::MaxMarkDataCount; ++marks)
        sword->addMarkAffixesData(Staging::mark(1));
    const auto window = visit<CardIronSmithUI>(Staging::Enchant);
    press("IronSmithCellNode");
    press("CardIronSmithUI/confirmBtn");
    // A copy, to compare with the list after the warning has been answered.
    const auto full = sword->markDataList;

    press("CardIronSmithUI/confirmBtn");
    // Declining keeps the marks as they were. Going on below keeps their number but replaces the
    // oldest one.
    press("PopupUI/取消");
    EXPECT_EQ(sword->markDataList, full);

    press("CardIronSmithUI/confirmBtn");
    press("PopupUI/继续");
    EXPECT_EQ(sword->markDataList.size(), full.size());
    EXPECT_FALSE(contains(sword->markDataList, full.front()));

    press("IronSmithCellNode");
    ASSERT_TRUE(isOpen<PopupUI>());
    // The warning belongs to this window and must go with it, or it would stay up with nothing to
    // answer to.
    window->closeUI();
    step(3);
    EXPECT_FALSE(isOpen<PopupUI>());
}

TEST_F(WorkshopTest, PickingAnEvolutionEndsTheStopAndChangesNothing) {
    const auto pieces = own({{Sword}}, 0);
    const auto window = visit<CardEvoleSelectUI>(Staging::Evolve);
    press("CardEvoleCellNode");
    EXPECT_TRUE(window->isOver);
    EXPECT_EQ(hero()->cardDataList, pieces);
}

TEST_F(WorkshopTest, OnlyUnlockedGroupsThatAreNotDealtYetCanJoinThePool) {
    const auto& groups = game()->mainData->chapterDataRoot()->cardGroupDataList;
    const auto dealt = hero()->getCardDealGroupDatas();
    // Unlocks exactly the groups already dealt, so no candidate is left and the window closes
    // itself on opening. Unlocking one more group then gives exactly one cell.
    for (CardGroupData* group : groups)
        group->isUnlock = contains(dealt, group);
    // The extra parentheses keep the comma between the template arguments from splitting the
    // macro's argument.
    EXPECT_TRUE((open<AddCardGroupUI, AddCardGroupUIData>(hero())->isClosing()));
    step(2);

    const auto fresh = firstWhere(groups, [](const CardGroupData* group) { return !group->isUnlock; });
    fresh->isUnlock = true;
    const auto window = open<AddCardGroupUI, AddCardGroupUIData>(hero());
    EXPECT_EQ(window->cellNodeList.size(), 1u);
    press("AddCardGroupCellNode/confirmBtn");
    EXPECT_TRUE(window->isOver);
    EXPECT_TRUE(contains(hero()->getCardDealGroupDatas(), fresh));
}

TEST_F(WorkshopTest, OnePickStrikesOnePieceOutOfThePool) {
    const auto poolSize = hero()->cardDealPool.size();
    const auto window = open<SelectDeleteCardPoolUI, SelectDeleteCardPoolUIData>(hero());
    window->tryTriggerAuto();
    // The window is already closing after the first pick, so the second must not strike out
    // another piece.
    window->tryTriggerAuto();
    EXPECT_EQ(hero()->cardDealPool.size(), poolSize - 1);
    EXPECT_TRUE(window->isClosing());
}

TEST_F(WorkshopTest, TheAltarTakesThreePiecesAndRaisesTheCapOnce) {
    own({{Sword}, {Sword}, {Shield}, {Shield}, {Bow}}, 0);
    visit<AddCardMaxLevelUI>(Staging::Altar);
    press("AddCardMaxLevelUI/cancelBtn");
    EXPECT_EQ(hero()->cardDataList.size(), 5u);
    EXPECT_EQ(CardData::MaxLevel(), CardData::BaseMaxLevel);

    // Cancelling left pieces and cap alone, so the altar is opened again, this time without
    // visiting a stop.
    const auto altar = open<AddCardMaxLevelUI, AddCardMaxLevelUIData>(run());
    // Clicks without the pause of press(), because the pieces must be gone at once while the cap
    // rises later.
    driver->click("AddCardMaxLevelUI/confirmBtn");
    EXPECT_EQ(hero()->cardDataList.size(), 2u);
    wait(1.4f);
    EXPECT_EQ(CardData::MaxLevel(), CardData::BaseMaxLevel);
    // A second confirmation must neither take the two pieces that are left nor raise the cap
    // twice.
    press("AddCardMaxLevelUI/confirmBtn");
    EXPECT_TRUE(altar->isOver);
    EXPECT_EQ(hero()->cardDataList.size(), 2u);
    EXPECT_EQ(CardData::MaxLevel(), CardData::BaseMaxLevel + 1);
}

TEST_F(WorkshopTest, ClosingTheAltarDuringTheSacrificeStillRaisesTheCap) {
    // Fewer than three pieces are enough: the altar takes both. They are already lost when the
    // window closes early, so the cap has to rise all the same.
    own({{Sword}, {Shield}}, 0);
    const auto altar = visit<AddCardMaxLevelUI>(Staging::Altar);
    press("AddCardMaxLevelUI/confirmBtn");
    altar->closeUI();
    wait(2);
    EXPECT_TRUE(hero()->cardDataList.empty());
    EXPECT_EQ(CardData::MaxLevel(), CardData::BaseMaxLevel + 1);
}

TEST_F(WorkshopTest, TheAltarSparesWhatARunOffersOnlyOnceEvenWhenItIsAttached) {
    const auto pieces = own({{Sword}, {Shield}}, 0);
    pieces[0]->config->_selectOnlyOne = true;
    // The Shield is spared for the Sword attached to it, which shares the flagged config. Nothing
    // is left to sacrifice, yet the cap still rises.
    pieces[1]->addAttachCardData(Staging::piece(Sword));
    autoPlayUntilClosed(visit<AddCardMaxLevelUI>(Staging::Altar));
    EXPECT_EQ(hero()->cardDataList, pieces);
    EXPECT_EQ(CardData::MaxLevel(), CardData::BaseMaxLevel + 1);
}

TEST_F(WorkshopTest, AttachingCostsCoinsTheGuestAndHalfTheHostsHealth) {
    // The price is 175, so the hero starts one coin short.
    const auto pieces = own({{Sword, 3}, {Sword}, {Shield, 2}, {Bow}}, 174);
    CardData* host = pieces[0];
    host->setHealth(5);
    pieces[3]->kill();
    const auto window = open<BattleAttachCardUI, BattleAttachCardUIData>(hero());
    press("listTr/CardNode");
    // Once the host is picked, the other Sword and the killed Bow are not offered as guests.
    EXPECT_THAT(listed(window->displayObjectList), ElementsAre(pieces[2]));
    press("listTr/CardNode");
    press("BattleAttachCardUI/confirmBtn");
    EXPECT_TRUE(host->attachCardDataList.empty());
    EXPECT_EQ(host->currentHealth, 5);

    hero()->addCoin(1);
    press("BattleAttachCardUI/confirmBtn");
    EXPECT_EQ(hero()->coinCount(), 0);
    // Half of 5 is rounded so that 3 remain. The guest had level 2 and is attached at level 1.
    EXPECT_EQ(host->currentHealth, 3);
    ASSERT_EQ(host->attachCardDataList.size(), 1u);
    EXPECT_EQ(host->attachCardDataList[0]->level(), 1);
    // The window goes back to listing possible hosts, and here the killed Bow does appear.
    EXPECT_THAT(listed(window->displayObjectList), ElementsAre(pieces[0], pieces[1], pieces[3]));
}

class GermanWorkshopTest : public WorkshopTest {
protected:
    GermanWorkshopTest() { options.language = SystemLanguage::German; }

    /// Turns through every card of a window, and gives the flaws on any page.
    std::vector<std::string> flawsOnAnyPage(const std::string& windowClass) {
        const Node* window = driver->waitForWindow(windowClass)->node;
        std::vector<std::string> flaws = inspect(window, options.language);
        // Ends when the button can no longer be used, on the last page. A window without a usable
        // button is inspected just once.
        while (const Node* onward = Targets::usable(windowClass + "/rightDescPageBtn")) {
            driver->click(onward);
            appendAll(flaws, inspect(window, options.language));
        }
        return flaws;
    }
};

TEST_F(GermanWorkshopTest, ThePiecesTextStaysOnItsCardWithAnyNumberOfMarks) {
    constexpr int GreyWolf = 101;
    const std::tuple<int, const char*, const char*> stops[]{{Staging::Sell, "CardNode", "CardDataSellConfirmUI"},
                                                            {Staging::Delete, "CardNode", "CardDeleteConfirmUI"},
                                                            {Staging::Merge, "CardNode", "ShowCardCostInfoUI"},
                                                            {Staging::Upgrade, "nameLabel", "CardUpgradeConfirmUI"}};
    const auto& kinds = game()->mainData->cardAffixesConfigRoot()->configList;
    // Five marks make the fullest single page.
    for (const int marks : {5, 8, countOf(kinds)}) {
        for (const auto& [stop, target, windowClass] : stops) {
            // The bag is rebuilt for each stop before the visit. Marks are taken from the end of
            // the list of kinds, so that with all of them the index runs down to 0; the list must
            // hold at least eight.
            for (CardData* piece : own({{GreyWolf}, {GreyWolf}, {GreyWolf}}, 0))
                for (int i = 1; i <= marks; ++i)
                    piece->addMarkAffixesData(Staging::mark(kinds[kinds.size() - i]->id));
            Staging::visitStop(*driver, stop);
            press(std::string("cardNodeTr/") + target);
            EXPECT_THAT(flawsOnAnyPage(windowClass), testing::IsEmpty()) << marks << " marks";
            // The confirmation is still open at this point, so the battle is reloaded before the
            // next stop is visited.
            game()->reloadBattle();
            step();
        }
    }
}

TEST_F(WorkshopTest, APadTurnsThePagesOfAConfirmationWithoutConfirming) {
    const Ref<CardData> piece = own({{Sword}}, 0).front();
    // Twelve marks need more than one page, without which turning would show nothing.
    for (int id = 1; id <= 12; ++id)
        piece->addMarkAffixesData(Staging::mark(id));
    visit<CardDataSelectUI>(Staging::Sell);
    press("cardNodeTr/CardNode");
    const auto* card = Targets::find("CardDataSellConfirmUI/card").at(0)->getComponent<SelectCardNode>();
    play("pad RB");
    EXPECT_EQ(card->currentDescPage(), 1);
    // The second turn back starts from the first page and must stay there.
    play("pad LB\n pad LB");
    EXPECT_EQ(card->currentDescPage(), 0);
    EXPECT_THAT(hero()->cardDataList, ElementsAre(piece));
}

TEST_F(WorkshopTest, APadAloneUpgradesAPieceAndLeaves) {
    const Ref<CardData> sword = own({{Sword}}, 100).front();
    const auto window = visit<CardDataUpgradeSelectUI>(Staging::Upgrade);
    // The pad moves onto the piece, opens its confirmation, confirms and then backs out of the
    // stop. The pauses let each window settle before it gets the next button.
    play("pad Right\n wait 0.3\n pad A\n wait CardUpgradeConfirmUI\n wait 0.5\n pad A\n wait 0.3\n pad B\n wait 0.3");
    EXPECT_EQ(sword->level(), 2);
    EXPECT_TRUE(window->isOver);
}
