/*
 * Shows the stops of a run, such as shops, campfire, adventure and bet, and the windows that end a
 * run. visiting builds an opener that prepares a hero, enters a stop and may click once;
 * startLongRun fills a run that its caller then fails or completes. openOverFight covers the
 * windows that lie over a fight.
 */
#include "dormant/windows/BattleReviveResultUI.h"
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "relics/RelicData.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "screens/dormant/BattleFoodUseUI.h"
#include "units/AbilityUnitActiveData.h"

namespace {

/// Long enough for the achievements of a finished run to have come and gone.
constexpr float ToastSeconds = 14;

auto visiting(int tripId, const std::string& thenClick = {}) {
    // Capturing by value copies the string behind the reference, so the opener may outlive the
    // argument.
    return [=](Driver& driver) {
        AbilityUnitActiveData* hero = Staging::startRun(driver)->heroActiveData();
        hero->addCoin(320);
        // Leaves 17 points missing, so that a cure has something to restore.
        hero->setCurrentHp(hero->maxHp() - 17);
        Staging::visitStop(driver, tripId);
        if (!thenClick.empty()) {
            driver.wait(1);
            driver.click(thenClick);
        }
    };
}

BattleObject* startLongRun(Driver& driver) {
    BattleObject* run = Staging::startRun(driver);
    // One piece from each of twelve builds, ids 101 to 1201. The second argument runs 2 to 6 and
    // then 1, so build 5 gets 6 and build 6 gets 1.
    for (int build = 1; build <= 12; ++build)
        run->heroActiveData()->addNewCard(Staging::piece(build * 100 + 1, build % 6 + 1));
    for (const int relic : {101, 102, 201, 301, 401, 501})
        run->heroActiveData()->addRelicData(Staging::relic(relic));
    // No time has been played, so the totals for the result window are added directly.
    run->chapterData->addTime(2537);
    run->chapterData->addTotalTalent(24);
    run->chapterData->addTotalGift(3);
    return run;
}

template <class Window, class Parameters>
void openOverFight(Driver& driver) {
    // The window's data wants the ChapterData, which is why the run is fetched here and the fight
    // is started on its own.
    ChapterData* run = Staging::startRun(driver)->chapterData;
    Staging::startFight(driver);
    UIManager::Instance()->OpenUI<Window>(create<Parameters>(run));
}

} // namespace

GalleryEntries tripGallery() {
    // The broke bet skips visiting, so its hero never gets the 320 coins, and pays 40 once the
    // stop is open. The two results wait ToastSeconds, the third field of an entry.
    return {
        {"CardShopUI", visiting(Staging::Shop)},
        {"CardShopUI-sold", visiting(Staging::Shop, "VerticalSelectCardNode#2")},
        {"DevilShopUI", visiting(Staging::DevilShop)},
        {"BattleTripCureUI", visiting(Staging::Campfire)},
        {"TripAddLatticeUI", visiting(Staging::NewGround)},
        {"TripAdventureUI", visiting(Staging::Adventure)},
        {"TripAdventureUI-result", visiting(Staging::Adventure, "TripAdventureSelectBtn")},
        {"TripBetUI", visiting(Staging::Bet)},
        {"TripBetUI-broke",
         [](Driver& driver) { Staging::visitStop(driver, Staging::Bet)->heroActiveData()->costCoin(40); }},
        {"BattleResultUI", [](Driver& driver) { startLongRun(driver)->failBattle(); }, ToastSeconds},
        {"BattleSuccessResultUI", [](Driver& driver) { startLongRun(driver)->completeBatte(); }, ToastSeconds},
        {"BattleReviveResultUI", openOverFight<BattleReviveResultUI, BattleReviveResultUIData>},
        {"BattleFoodUseUI", openOverFight<BattleFoodUseUI, BattleFoodUseUIData>},
    };
}
