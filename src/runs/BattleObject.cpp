/*
 * Drives one run as a state machine. init ties handlers to the states, and start prepares the run
 * and enters SelectTrip, where a variant shows its map. tryEnterTripStay leads to StayTrip, whose
 * trip object is updated until it is over; then the run goes back to the map or, with a dead hero,
 * on to its result. The result window is followed by the reminder and by Over, which leaves the
 * run. enterTripData and _battleResult carry data from one state to the next, so they must be set
 * before the state changes.
 */
#include "runs/BattleObject.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/core/ClassTable.h"
#include "engine/core/Lists.h"
#include "engine/scene/Time.h"
#include "pieces/CardConfigRoot.h"
#include "pieces/CardData.h"
#include "progression/AchievementType.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData_Hades.h"
#include "runs/EndlessBattleObject.h"
#include "runs/TripBaseObject.h"
#include "runs/TripConfigRoot.h"
#include "runs/TripData.h"
#include "runs/dormant/FixedMapBattleObjects.h"
#include "screens/choices/BattleResultUI.h"
#include "screens/pieces/ShowBattlePackageUI.h"
#include "screens/popups/PopupUI.h"
#include "ui/AudioManager.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"

// The static table is built on the first call and maps a class name to a constructor that takes
// the run. A new variant needs a row here before its name can be used.
Ref<BattleObject> BattleObject::make(const std::string& className, ChapterData* run) {
    using Table = ClassTable<BattleObject, ChapterData*>;
    static const Table table{
        Table::row<NormalBattleObject>("NormalBattleObject"), Table::row<AlinaBattleObject>("AlinaBattleObject"),
        Table::row<SpireBattleObject>("SpireBattleObject"),   Table::row<EndlessBattleObject>("EndlessBattleObject"),
        Table::row<HadesBattleObject>("HadesBattleObject"),
    };
    return table.make(className, run);
}

BattleObject::BattleObject(ChapterData* run) : chapterData(run) {}

// Must run before start, which already enters a state. The SelectTrip handlers are virtual, so
// these member pointers reach the variant's own versions. The last three states have no tick
// handler: they move on when a window closes or, in runRemindComplete, at once.
void BattleObject::init() {
    using Status = BattleObjectStatus;
    BaseObject::init();
    onEnter(Status::SelectTrip, &BattleObject::runSelectTrip);
    onTick(Status::SelectTrip, &BattleObject::updateSelectTrip);
    onLeave(Status::SelectTrip, &BattleObject::leaveSelectTrip);
    onEnter(Status::StayTrip, &BattleObject::runStayTrip);
    onTick(Status::StayTrip, &BattleObject::updateStayTrip);
    onLeave(Status::StayTrip, &BattleObject::leaveStayTrip);
    onEnter(Status::BattleResultShow, &BattleObject::runBattleResultShow);
    onEnter(Status::RemindComplete, &BattleObject::runRemindComplete);
    onEnter(Status::Over, &BattleObject::runOver);
}

void BattleObject::start() {
    BaseObject::start();
    // These switches are global and outlast a run, so they are set afresh here. A variant that
    // wants other values must set them after calling this method, or they are overwritten.
    CustomGlobalConfig::CardCostLife = false;
    CustomGlobalConfig::CanSelectCardByEnemyDeath = true;
    CustomGlobalConfig::GetCoinByMerge = false;
    CustomGlobalConfig::MergeIgnoreLattice = false;

    // The pieces were loaded outside their run, under the usual level limit.
    for (CardData* card : heroActiveData()->getAllOwnCardData(/*containAttach=*/true))
        card->refreshAffixesDataLevel();
    payStartPerk();
    // The same handler serves lasting and temporary relics. stop must remove each of these
    // handlers again, since they are attached to the hero's data and not to this object.
    heroActiveData()->onAddRelicDataAction.add(this, &BattleObject::payRelicPerk);
    heroActiveData()->onAddTempRelicAction.add(this, &BattleObject::payRelicPerk);
    heroActiveData()->onCoinReduceAction.add(this, &BattleObject::noteCoinsSpent);
    mainNode()->addAuto(this);
    playBgm();
    setBaseState(BattleObjectStatus::SelectTrip);
    setCurrentTimeScale(0);
}

void BattleObject::update(float dt) {
    BaseObject::update(dt);
    // The clock on the wall, whatever the game's speed.
    chapterData->addTime(Time::deltaTime());
}

void BattleObject::stop() {
    setCurrentTimeScale(0);
    // Leaving the current state runs its leave handler, so a trip still in progress is stopped by
    // leaveStayTrip before the base object stops.
    setBaseState(BattleObjectStatus::None);
    mainNode()->removeAuto(this);
    heroActiveData()->onAddRelicDataAction.removeAll(this);
    heroActiveData()->onAddTempRelicAction.removeAll(this);
    heroActiveData()->onCoinReduceAction.removeAll(this);
    BaseObject::stop();
}

AbilityUnitActiveData* BattleObject::heroActiveData() const {
    return chapterData->heroActiveData;
}

ChapterConfig* BattleObject::chapterConfig() const {
    return chapterData->config;
}

TripData* BattleObject::currentTripData() const {
    return chapterData->currentTripData;
}

// The event is raised even when the step stays the same, unlike the one in setSkipAnimation.
void BattleObject::setCurrentTimeScale(int step) {
    currentTimeScale = step;
    mainNode()->setTimeScale(className(), static_cast<float>(step));
    onCurrentTimeScaleChangeAction();
}

void BattleObject::setSkipAnimation(bool value) {
    // exchange stores the new value and returns the old one, so setting true twice raises the
    // event once.
    if (std::exchange(skipAnimation, value) != value)
        onSkipAnimationChangeAction();
}

void BattleObject::playBgm() {
    AudioManager::Instance()->Play(chapterData->bgm());
}

// The hero

BattleObject::RelicGain BattleObject::addRelicDataByRelicUI(SelectCardNode* /*clickedCell*/, RelicData* relic) {
    // This version ignores the cell and shows nothing, hence 0 seconds. The list holds the pieces
    // that came with the relic.
    return {relic, heroActiveData()->addRelicData(relic).cards, 0};
}

void BattleObject::payStartPerk() {
    // A continued run starts its controller again; the perk's saved tally tells that it has already paid.
    const NpcCapabilityData* perk = chapterData->getNpcCapability(NPCCapabilityType::AddCoinByTripStart);
    // The tally is tested first, so a perk that has already paid is not triggered a second time.
    if (perk && perk->triggerCount == 0 && chapterData->tryTriggerNpcCapability(perk->capabilityType()))
        heroActiveData()->addCoin(perk->config->value);
}

void BattleObject::payRelicPerk() {
    // Runs for each relic gained, but the health is added only when the run lets the perk trigger;
    // otherwise the pointer is null.
    if (const auto* perk = chapterData->tryTriggerNpcCapability(NPCCapabilityType::AddMaxHealthByGetRelic))
        heroActiveData()->addMaxHealth(perk->config->value);
}

void BattleObject::noteCoinsSpent() {
    chapterData->setHasCostCoin();
}

// From node to node

void BattleObject::tryTriggerAuto() {
    // Automatic play acts only on the map; in any other state the call does nothing.
    if (!isSelectTripState())
        return;
    if (chapterData->canDeleteCardByAi()) {
        // Removing a piece takes precedence, and no node is entered in this call.
        UIManager::Instance()->OpenUI<ShowBattlePackageUI>(create<ShowBattlePackageUIData>(chapterData));
        return;
    }
    // The next layer is the first one without a completed trip. If layers 0 and 1 each have one
    // and layer 2 has none, a random trip of layer 2 is entered. When every layer has a completed
    // trip the result is empty and the hero stays on the map.
    const TripLayer ahead = firstWhere(chapterData->tripDataList, [](const TripLayer& layer) {
        return std::ranges::none_of(layer, [](const TripData* trip) { return trip->isComplete(); });
    });
    if (!ahead.empty())
        tryEnterTripStay(ListConvert::getRandomOne(ahead));
}

void BattleObject::tryEnterTripStay(TripData* trip) {
    // Set before the state changes, because runStayTrip builds the trip object from it. Listeners
    // of the event therefore see the new node while the state is still the old one.
    enterTripData = trip;
    onCurrentTripDataChangeAction();
    setBaseState(BattleObjectStatus::StayTrip);
}

void BattleObject::runStayTrip() {
    currentTripObject = TripBaseObject::make(this, enterTripData);
    currentTripObject->start();
}

void BattleObject::updateStayTrip(float dt) {
    TripBaseObject* trip = currentTripObject;
    trip->update(dt);
    if (!trip->isOver || currentTripObject != trip)
        return;
    // Death is looked at only once the trip reports that it is over, so the trip can finish its
    // own ending first.
    if (heroActiveData()->isDeath())
        failBattle();
    else
        setBaseState(BattleObjectStatus::SelectTrip);
}

void BattleObject::leaveStayTrip() {
    // The trip is stopped while both fields are still set; afterwards null marks that the hero is
    // back on the map or the run is ending.
    currentTripObject->stop();
    currentTripObject = nullptr;
    enterTripData = nullptr;
}

void BattleObject::tryCompleteTripData(TripData* trip) {
    const int hostId = mainData()->tripConfigRoot()->tripNpcs.get(trip->config->type);
    // Not every trip type has a host, so the lookup may give null and nobody is unlocked.
    if (NpcData* host = mainData()->npcDataRoot()->getData(hostId))
        mainData()->unlockNpc(host);
    mainData()->tryCompleteTripData(chapterData, trip);
    if (!trip->config->isBattle())
        return;
    // Only fights widen the deal pool. The index is read after the trip has been recorded as
    // complete, so moving this above that call could pick the newcomers of a different fight.
    const auto newcomers = chapterConfig()->normalDealCardPool.get(chapterData->getCurrentBattleTripIndex());
    for (CardConfig* kind : mainData()->cardConfigRoot()->getConfigs(newcomers))
        heroActiveData()->addCardConfigToCardDealPool(kind);
}

// The end of the run

void BattleObject::endRunIf(bool mapIsDone) {
    // While the map is not done nothing happens, and the variant goes on to show it.
    if (mapIsDone)
        showResult(chapterData->isMapBroken() ? BattleResult::Fail : BattleResult::Success);
}

void BattleObject::completeBatte() {
    showResult(BattleResult::Success);
}

void BattleObject::failBattle() {
    // Only this path counts towards the GameOver achievement. Giving up through exitBattle, or
    // ending on a broken map, shows the same failed result without counting.
    mainData()->tryAddAchievementCountByCheckData(AchievementType::GameOver, 1);
    showResult(BattleResult::Fail);
}

void BattleObject::exitBattle(bool exit) {
    if (exit)
        showResult(BattleResult::Fail);
    else
        setBaseState(BattleObjectStatus::RemindComplete);
}

void BattleObject::showResult(BattleResult result) {
    // Stored first, because runBattleResultShow reads it to choose the window and to settle the
    // run.
    _battleResult = result;
    setBaseState(BattleObjectStatus::BattleResultShow);
}

void BattleObject::runBattleResultShow() {
    const bool won = _battleResult == BattleResult::Success;
    // The run is settled here, before the window opens, and the window receives what leaveChapter
    // returns. Entering this state twice would settle the run twice.
    const auto result = create<BattleResultUIData>(this, mainData()->leaveChapter(chapterData, won));
    BattleResultUI* window = won ? UIManager::Instance()->OpenUI<BattleSuccessResultUI>(result)
                                 : UIManager::Instance()->OpenUI<BattleResultUI>(result);
    // Tied to the window's destruction, so the run moves on however the window is closed.
    window->onDestroyAction.add(this, [this] { setBaseState(BattleObjectStatus::RemindComplete); });
}

void BattleObject::runRemindComplete() {
    using LocalizedUtils::StringForKey;
    auto* hades = as<ChapterData_Hades>(chapterData);
    // Everything but a completed Hades run that has not yet been announced goes straight on. This
    // includes a run put aside by exitBattle(false), which also comes through here.
    if (!hades || !hades->isComplete() || hades->remindHadesChapterComplete) {
        setBaseState(BattleObjectStatus::Over);
        return;
    }
    // Recorded before the popup opens, so the announcement counts as made even if the popup is
    // never confirmed.
    mainData()->remindChapterComplete(hades);
    PopupUI* popup = UIManager::showPopupUI(
        StringForKey("提示"),
        StringForKey("冒险模式通关，<color=#FF6600>无尽模式</color>现已解锁！无尽模式提供了没有尽头的狩猎之旅，"
                     "似乎棋子还能突破等级上限……迎接更有挑战性的冒险吧！"),
        StringForKey("确认"), {});
    // Nothing else is on screen, so any way of closing the popup must lead on.
    popup->onDestroyAction.add(this, [this] { setBaseState(BattleObjectStatus::Over); });
}

void BattleObject::runOver() {
    mainNode()->tryEnterEducation();
}
