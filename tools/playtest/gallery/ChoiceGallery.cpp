/*
 * Brings up the screens where a player picks cards, relics or rewards, and the result of a won
 * fight. Each opener asks Staging for a run or a fight, changes its data, and then reaches the
 * window through UIManager or through a click on the board. The changes come first because the
 * window's data object is made from that run or fight. At the end choiceGallery ties the openers
 * to their entry names.
 */
#include "pieces/CardData.h"
#include "playtest/Gallery.h"
#include "playtest/Staging.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcConfig.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/TripData.h"
#include "screens/choices/BattleRewardData.h"
#include "screens/choices/SelectBossRewardUI.h"
#include "screens/choices/SelectCardUI.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/choices/SelectTempRelicUI.h"
#include "screens/choices/TripBattleResultUI.h"
#include "units/AbilityUnitActiveData.h"

namespace {

void openPieceChoice(Driver& driver) {
    TripObject_Battle* fight = Staging::startFight(driver);
    fight->heroActiveData()->addChip(2);
    ChapterData* run = fight->battleObject->chapterData;
    // The same 2 goes into the capability's parameter and into the current count, so that the two
    // agree before the window is made.
    run->parametersByCapability[CapabilityType::RandomCardCount] = 2;
    run->setCurrentRandomCardCount(2);
    UIManager::Instance()->OpenUI<SelectCardUI>(create<SelectCardUIData>(fight));
    driver.wait(0.5f);
    driver.hover("VerticalSelectCardNode");
}

/// The most cards that an offer holds, under a boss.
void openWidestChoice(Driver& driver) {
    BattleObject* run = Staging::startRun(driver);
    const Dictionary perk{{"type", "AddSelectCardCount"}, {"triggerCount", -1}};
    // The perk has to be in the list before the boss fight begins, so it is pushed while the run
    // still stands on the map.
    run->chapterData->npcCapabilityDataList.push_back(
        DictionaryConvert::makeConfig<NpcCapabilityConfig>(perk)->getCapabilityData());
    // Takes the first stop of the last list, so neither list may be empty.
    TripData* boss = run->chapterData->tripDataList.back().front();
    // The run has only just begun, so a stop at its far end is unlocked by hand before it is
    // entered.
    boss->tryUnlock();
    run->tryEnterTripStay(boss);
    driver.wait(2);
    // The instance belongs to the stop just entered, hence it is read after the wait and not
    // before.
    TripObject_Battle* fight = TripObject_Battle::Instance();
    fight->heroActiveData()->addChip(1);
    UIManager::Instance()->OpenUI<SelectCardUI>(create<SelectCardUIData>(fight))->guideTr->setActive(true);
}

void openEndlessChoice(Driver& driver) {
    const BattleObject* run = Staging::startEndlessFight(driver)->battleObject;
    run->chapterData->setExtraRandomCardCount(1);
    // Fourteen pieces join the hero ahead of the roll. The unlock check is off, so the set does
    // not depend on what the profile has unlocked.
    for (int id : {1, 2, 3, 5, 101, 102, 201, 202, 301, 302, 401, 501, 601, 701})
        run->heroActiveData()->addCard(Staging::piece(id), /*checkUnlock=*/false);
    // Here the roll leads to the window instead of a call to OpenUI, so the opener has to wait
    // until it is there.
    driver.click("rollBtn");
    driver.waitForWindow<SelectCardUI>();
    driver.wait(0.5f);
}

void showBoardBehindChoice(Driver& driver) {
    openEndlessChoice(driver);
    // The button sits on the choice that the call above has opened, so that call has to come
    // first.
    driver.click("hideBtn");
    driver.wait(0.5f);
}

void openFightResult(Driver& driver) {
    TripObject_Battle* fight = Staging::startFight(driver);
    BattleObject* run = fight->battleObject;
    Refs<TripObject_Battle::CardDamageData> damages;
    // Cubes spread the values widely: id 3 gets 27 and id 13 gets 2197. The second argument cycles
    // through 2, 3, 4, 1, so id 3 is made with 4 and id 4 with 1.
    for (int id = 1; id <= 13; ++id) {
        damages.push_back(create<TripObject_Battle::CardDamageData>(Staging::piece(id, id % 4 + 1)));
        damages.back()->addValue(static_cast<float>(id * id * id));
    }
    const Refs<BattleRewardData> rewards{
        create<BattleCoinRewardData>(run, 120), create<BattleTalentRewardData>(run, 4),
        create<BattleCureRewardData>(run, 8),   create<BattleAddMaxHealthRewardData>(run, 5),
        create<BattleGiftRewardData>(run, 1),   create<BattleUpgradeCardRewardData>(run, 0, Staging::piece(101)),
    };
    // The fight has only been started, so the win, the damages and the rewards are all handed in
    // from here.
    UIManager::Instance()->OpenUI<TripBattleResultUI>(
        create<TripBattleResultUIData>(/*isWin=*/true, fight->tripConfig(), damages, rewards));
}

// Serves windows whose data needs nothing but the BattleObject. The fight is started inside the
// argument, so it stands before OpenUI is called.
template <class Window, class Parameters>
void openRewardChoice(Driver& driver) {
    UIManager::Instance()->OpenUI<Window>(create<Parameters>(Staging::startFight(driver)->battleObject));
}

void openRelicChoice(Driver& driver) {
    UIManager::Instance()->OpenUI<SelectRelicUI>(create<SelectRelicUIData>(Staging::startRun(driver), 1, nullptr));
}

} // namespace

// A name is a window class, with a suffix after a hyphen where the same window is shown in another
// state.
GalleryEntries choiceGallery() {
    return {
        {"SelectCardUI", openPieceChoice},
        {"SelectCardUI-boss", openWidestChoice},
        {"SelectCardUI-endless", openEndlessChoice},
        {"SelectCardUI-board", showBoardBehindChoice},
        {"SelectRelicUI", openRelicChoice},
        {"SelectTempRelicUI", openRewardChoice<SelectTempRelicUI, SelectTempRelicUIData>},
        {"SelectBossRewardUI", openRewardChoice<SelectBossRewardUI, SelectBossRewardUIData>},
        {"TripBattleResultUI", openFightResult},
    };
}
