/*
 * Shows the windows that list, change, sell or merge the pieces a hero carries. Most entries come
 * from visit, which gives a fresh run a well-stocked hero through seasonedHero, enters a stop and
 * clicks on from there. The others open a window directly over such a hero, or over the fuller bag
 * of openFullBag. Pieces, relics and coins are in place before the window opens.
 */
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "progression/CardGroupData.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/ChapterDataRoot.h"
#include "screens/dormant/BattleAttachCardUI.h"
#include "screens/pieces/AddCardGroupUI.h"
#include "screens/pieces/SelectDeleteCardPoolUI.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "units/AbilityUnitActiveData.h"

namespace {

void openFullBag(Driver& driver) {
    ChapterData* run = Staging::startRun(driver)->chapterData;
    AbilityUnitActiveData* hero = run->heroActiveData;
    // Makes eight groups of four ids, from 101 to 804, while the second argument runs from 1 to 6
    // on its own cycle. For example, i = 5 gives piece 202 with 6, and i = 31 gives piece 804 with
    // 2.
    for (int i = 0; i < 32; ++i) {
        const Ref<CardData> piece = Staging::piece((i / 4 + 1) * 100 + i % 4 + 1, i % 6 + 1);
        // Counts down to 4, so a remainder of 6 adds marks 6, 5 and 4, a remainder of 4 adds just
        // mark 4, and 3 or less adds none.
        for (int marks = i % 7; marks > 3; --marks)
            piece->addMarkAffixesData(Staging::mark(marks));
        // True for i = 2, 11, 20 and 29.
        if (i % 9 == 2)
            piece->addAttachCardData(Staging::piece(2));
        // Locks the second piece alone, so the locked look stands beside the plain one.
        piece->setIsLockByPackage(i == 1);
        hero->addCard(piece);
    }
    for (const int id : {101, 102, 201, 301})
        hero->addRelicData(Staging::relic(id));
    // Needs the relics from the loop above, as back() has no element to give on an empty list.
    hero->relicDataList.back()->setForbid(true);

    UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(run));
    driver.wait(1);
    driver.hover("gridNodes/CardNode#3");
}

void openBagRelics(Driver& driver) {
    openFullBag(driver);
    driver.click("relicTabNode");
}

/// A hero some way into a run.
AbilityUnitActiveData* seasonedHero(Driver& driver) {
    AbilityUnitActiveData* hero = Staging::startRun(driver)->heroActiveData();
    // Six groups of four ids, 101 to 604. With the three copies added below, piece 101 is handed
    // over four times in all.
    for (int i = 0; i < 24; ++i)
        hero->addCard(Staging::piece((i / 4 + 1) * 100 + i % 4 + 1, i % 3 + 1));
    for (int copies = 0; copies < 3; ++copies)
        hero->addCard(Staging::piece(101));
    for (const int id : {101, 102, 201, 301})
        hero->addRelicData(Staging::relic(id));
    // Gives the hero something to pay with at the stops; the entry for a broke hero spends it all
    // again.
    hero->addCoin(150);
    return hero;
}

/// Enters a stop of the shipped content and clicks the targets in turn.
auto visit(int tripId, std::vector<std::string> clicks = {}) {
    // The targets are copied into the opener, which runs long after visit has returned.
    return [=](Driver& driver) {
        seasonedHero(driver);
        Staging::visitStop(driver, tripId);
        for (const std::string& target : clicks) {
            // The pause comes before each click, the first one included, so that the window opened
            // by the previous step can take it.
            driver.wait(0.5f);
            driver.click(target);
        }
        // Runs even without clicks, and gives the last window time to arrive.
        driver.wait(2);
    };
}

void openGroupChoice(Driver& driver) {
    AbilityUnitActiveData* hero = seasonedHero(driver);
    // Unlocks the groups before the window's data is made, so the offer starts from a full set.
    for (CardGroupData* group : EducationData::Instance()->chapterDataRoot()->cardGroupDataList)
        group->unlock();
    UIManager::Instance()->OpenUI<AddCardGroupUI>(create<AddCardGroupUIData>(hero));
}

void openPoolRemoval(Driver& driver) {
    UIManager::Instance()->OpenUI<SelectDeleteCardPoolUI>(create<SelectDeleteCardPoolUIData>(seasonedHero(driver)));
}

void openAttachment(Driver& driver) {
    UIManager::Instance()->OpenUI<BattleAttachCardUI>(create<BattleAttachCardUIData>(seasonedHero(driver)));
    driver.wait(0.5f);
    // Picks one piece of the list; openAttachmentPreview goes on from this state.
    driver.click("listTr/CardNode#9");
}

void openAttachmentPreview(Driver& driver) {
    openAttachment(driver);
    driver.wait(0.1f);
    // A second piece, clicked while the first is still chosen, is what brings up the preview.
    driver.click("listTr/CardNode#12");
}

} // namespace

GalleryEntries pieceGallery() {
    using namespace Staging;
    // Shared by the entries that click a piece to reach the next window. Each visit takes its own
    // copy, so the string may end with this function.
    const std::string firstPiece = "cardNodeTr/CardNode";
    return {
        {"ShowBattlePackageUI", openFullBag},
        {"ShowBattlePackageUI-relics", openBagRelics},
        {"CardDataSelectUI", visit(Delete)},
        {"CardDeleteConfirmUI", visit(Delete, {firstPiece})},
        {"CardDataSellConfirmUI", visit(Sell, {firstPiece})},
        {"ShowCardCostInfoUI", visit(Merge, {firstPiece})},
        {"ICardDataSelectUI", visit(Missions)},
        {"CardDataUpgradeSelectUI", visit(Upgrade)},
        {"CardDataUpgradeSelectUI-relics", visit(Upgrade, {"relicTabBtn"})},
        {"CardDataUpgradeSelectUI-broke",
         [](Driver& driver) {
             // Spends exactly the coins held, which leaves zero, and does so before the stop is
             // entered. visit has no step between the two, so this entry spells them out.
             AbilityUnitActiveData* hero = seasonedHero(driver);
             hero->costCoin(hero->coinCount());
             Staging::visitStop(driver, Upgrade);
             driver.wait(2);
         }},
        {"CardUpgradeConfirmUI", visit(Upgrade, {"cardNodeTr/nameLabel"})},
        {"CardAffixesUI", visit(Affixes)},
        {"CardAffixesSelectUI", visit(Affixes, {firstPiece})},
        {"CardIronSmithUI", visit(Enchant, {"IronSmithCellNode#2"})},
        {"CardEvoleSelectUI", visit(Evolve)},
        {"AddCardMaxLevelUI", visit(Altar)},
        {"AddCardMaxLevelUI-raised", visit(Altar, {"AddCardMaxLevelUI/confirmBtn"})},
        {"AddCardGroupUI", openGroupChoice},
        {"SelectDeleteCardPoolUI", openPoolRemoval},
        {"BattleAttachCardUI", openAttachment},
        {"BattleAttachCardUI-preview", openAttachmentPreview},
    };
}
