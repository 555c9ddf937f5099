/*
 * Starts the stops that offer shops, relics, stories, rest, bets and relic missions. Each start()
 * calls TripBaseObject::start() first, so that npcDialogData is ready for the windows that take
 * it, and most then leave the rest to their window. The bet stop also listens to the hero's coin
 * gains between start() and stop(). The mission stop loops between refreshView() and takeMission()
 * until its limit is reached or nothing can be drawn.
 */
#include "runs/ServiceTrips.h"

#include "data/LocalizedUtils.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "progression/AchievementType.h"
#include "relics/RelicConfigRoot.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "root/EducationData.h"
#include "runs/AdventureConfigRoot.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/TripConfigs.h"
#include "screens/battle/BattleTripCureUI.h"
#include "screens/choices/CardShopUI.h"
#include "screens/choices/DevilShopUI.h"
#include "screens/choices/SelectRelicUI.h"
#include "screens/maps/TripAddLatticeUI.h"
#include "screens/maps/TripAdventureUI.h"
#include "screens/maps/TripBetUI.h"
#include "screens/pieces/AddCardMaxLevelUI.h"
#include "screens/pieces/ICardDataSelectUI.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr int CampfireHeal = 20;
/// The campfire offers to double the hero's round shield, within these bounds.
constexpr int LeastCampfireShield = 2;
constexpr int MostCampfireShield = 64;
constexpr int MissionSlotLimit = 999;

/// One relic from each slot, never two that do the same as each other or as one the hero has or is earning.
Refs<RelicConfig> drawMissionPrizes(const ChapterData& run, const RelicConfigRoot& relics) {
    std::vector<std::string> takenEffects;
    for (const RelicData* relic : run.heroActiveData->relicDataList)
        takenEffects.push_back(relic->config->eftType);
    for (const RelicMissionData* mission : run.relicMissionDataList)
        if (const RelicData* relic = mission->relicData())
            takenEffects.push_back(relic->config->eftType);

    Refs<RelicConfig> prizes;
    for (int slot = 0; slot < MissionSlotLimit; ++slot) {
        const auto candidates =
            filtered(DictionaryConvert::objectValues(relics.configs, relics.missionLv.get(slot)),
                     [&](const RelicConfig* relic) { return !contains(takenEffects, relic->eftType); });
        if (const auto prize = ListConvert::getRandomOne(candidates)) {
            prizes.push_back(prize);
            takenEffects.push_back(prize->eftType);
        }
    }
    return prizes;
}

// A mission is made for each prize whose level has a task, and only then is the list cut to count
// at random. Cutting afterwards gives later slots a chance too, instead of favouring the first
// ones.
Refs<ISelectCardData> drawMissions(const ChapterData& run, int count) {
    const RelicConfigRoot* relics = EducationData::Instance()->relicConfigRoot();
    Refs<ISelectCardData> missions;
    for (const RelicConfig* prize : drawMissionPrizes(run, *relics))
        if (const auto task = ListConvert::getRandomOne(relics->missionConfigListByLv.get(prize->lv))) {
            const auto mission = SavedRecord::makeRecord<RelicMissionData>(nullptr, task.get());
            mission->setRelicIndex(prize->id);
            missions.push_back(mission);
        }
    ListConvert::keepRandom(missions, count);
    return missions;
}

} // namespace

void TripObject_Shop::start() {
    TripBaseObject::start();
    visit<CardShopUI>(create<CardShopUIData>(battleObject, npcDialogData));
}

void TripObject_DevilShop::start() {
    TripBaseObject::start();
    visit<DevilShopUI>(create<DevilShopUIData>(battleObject, npcDialogData));
}

void TripObject_Relic::start() {
    TripBaseObject::start();
    const int relateCardCount = as<TripConfig_Relic>(tripConfig())->relateCardCount;
    visit<SelectRelicUI>(create<SelectRelicUIData>(battleObject, relateCardCount, npcDialogData));
}

void TripObject_AddLattice::start() {
    TripBaseObject::start();
    visit<TripAddLatticeUI>(create<TripAddLatticeUIData>(chapterData()));
}

void TripObject_AddCardMaxLevel::start() {
    TripBaseObject::start();
    visit<AddCardMaxLevelUI>(create<AddCardMaxLevelUIData>(battleObject));
}

void TripObject_Adventure::start() {
    TripBaseObject::start();
    const auto stories = DictionaryConvert::objectValues(mainData()->adventureConfigRoot()->configs,
                                                         as<TripConfig_Adventure>(tripConfig())->adventureList);
    // Without a story to tell the stop completes at once, so the player is not held at an empty
    // node.
    if (stories.empty())
        successAction();
    else
        visit<TripAdventureUI>(create<TripAdventureUIData>(ListConvert::getRandomOne(stories)));
}

void TripObject_Cure::start() {
    TripBaseObject::start();
    // The current round shield is what gets offered, since adding it once more doubles it. A
    // shield of 0 offers 2, one of 10 offers 10, and one of 100 offers 64.
    const int shield = std::clamp(heroActiveData()->extraShieldByRoundStart, LeastCampfireShield, MostCampfireShield);
    visit<BattleTripCureUI>(create<BattleTripCureUIData>(heroActiveData(), cureHp(), shield));
}

// The base heal of 20 grows by the run's extra value, so an extra of 5 heals 25.
int TripObject_Cure::cureHp() const {
    return saturatingAdd(CampfireHeal, chapterData()->cureTripExtraValue());
}

void TripObject_Bet::start() {
    TripBaseObject::start();
    ui = visit<TripBetUI>(create<TripBetUIData>(npcDialogData));
    // The listener hears each coin gain reported while the stop runs, whatever its source, and
    // stop() has to remove it again.
    heroActiveData()->onCoinAddAction.add(this, &TripObject_Bet::countWin);
    joinAutoPlay();
}

void TripObject_Bet::stop() {
    // A visit without winnings reports nothing. The total is passed on once, on leaving, as the
    // sum of the whole visit.
    if (totalWin > 0)
        mainData()->tryAddAchievementCountByCheckData(AchievementType::WinCoinByBet, totalWin);
    // The hero's data is not owned by this trip and can outlive it, so the handler must be gone
    // before the trip is.
    heroActiveData()->onCoinAddAction.removeAll(this);
    SkippableTripObject::stop();
}

void TripObject_Bet::tryTriggerAuto() {
    // Auto play must not close the window while a payout is pending; the call then does nothing
    // and leaves the window open.
    if (!ui->isPayoutPending())
        closeWindows();
}

void TripObject_Bet::countWin(float coins) {
    // Each gain is rounded by itself before it is added, and the total stops at the integer limit
    // instead of wrapping.
    totalWin = saturatingAdd(totalWin, roundToInt(coins));
}

void TripObject_RelicMission::start() {
    TripBaseObject::start();
    ui = visit<ICardDataSelectUI>();
    ui->titleLabel->text = LocalizedUtils::StringForKey("选择一个任务");
    ui->onSelectDataAction.add(this, &TripObject_RelicMission::takeMission);
    refreshView();
}

// Draws a new set of missions each time. Once selectCount reaches the config's limit the offer
// stays empty, which ends the stop in the same way as a draw that finds nothing.
void TripObject_RelicMission::refreshView() {
    const auto* kind = as<TripConfig_RelicMission>(tripConfig());
    const auto offer =
        selectCount < kind->selectCount ? drawMissions(*chapterData(), kind->randomCount) : Refs<ISelectCardData>();
    if (offer.empty())
        finish();
    else
        ui->refreshCellNodes(offer);
}

void TripObject_RelicMission::takeMission(ISelectCardData* mission) {
    // The choice is counted and handed to the run before the refresh, because the refresh checks
    // the count and draws against the run's current missions. Refreshing first would allow one
    // choice too many.
    ++selectCount;
    chapterData()->addRelicMissionData(as<RelicMissionData>(mission));
    refreshView();
}
