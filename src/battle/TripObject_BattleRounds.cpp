/*
 * Runs the fight as a cycle of states. startState ties actions to entering, ticking and leaving
 * each state, and a round then goes from RoundClearData through enemies, dealing, the pieces' acts
 * and both sides' acts to SelectCard and back. Most steps pass through advanceIfIdle, which waits
 * while something is busy, and checkIsOver, which turns to PrepareOver once the hero is over.
 * Movements and the choice window hold a state by setting busy keys. Acts of the two sides queue
 * in currentAbilityUnitActObjectList and are taken one per idle tick.
 */
#include "battle/TripObject_Battle.h"

#include "battle/LatticeObject.h"
#include "board/CardUnit.h"
#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeAction.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicData.h"
#include "relics/RelicObject.h"
#include "runs/ChapterData.h"
#include "runs/TripData_Battle.h"
#include "screens/battle/BattleUI.h"
#include "screens/choices/SelectCardUI.h"
#include "ui/UIManager.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActObject.h"
#include "units/Enemy.h"
#include "units/UnitManager.h"

namespace {

/// The breath between the pieces' turn and the enemy's, and after an enemy has acted.
constexpr float PauseAfterPieces = 0.6f;
constexpr float PauseAfterUnitActs = 0.5f;
constexpr float SpeechChance = 0.1f;
constexpr auto ChoiceBusyKey = "SelectCardUI";

bool isOutOfTheFight(const AbilityUnit* enemy) {
    return enemy->isOver || enemy->activeData->isDeath();
}

Refs<AbilityUnit> enemiesLeft(const TripObject_Battle& fight) {
    return filtered(fight.enemyList, std::not_fn(isOutOfTheFight));
}

/// The fallen stay in the list until the next round, but the piece offer needs to show whom that round is against.
void showEnemiesLeft(const TripObject_Battle& fight) {
    const auto left = enemiesLeft(fight);
    fight.battleUI->battleLevelLabel->text = LocalizedUtils::Format("剩余敌人：{0}", countOf(left));
    if (auto* next = as<Enemy>(ListConvert::objectValue(left, 0)))
        next->showInFront(true);
}

} // namespace

void TripObject_Battle::startState() {
    using Status = TripBattleStatus;
    using Fight = TripObject_Battle;

    onEnter(Status::RoundClearData, &Fight::runRoundClearData);
    advanceWhenIdle(Status::RoundClearData, Status::EnemyCreate);
    onEnter(Status::EnemyCreate, &Fight::runEnemyCreate);
    advanceWhenIdle(Status::EnemyCreate, Status::WaitToRoll);
    onEnter(Status::WaitToRoll, &Fight::runWaitToRoll);
    leaveActions()[Status::WaitToRoll] = [this] { battleUI->setCoinPackageNodeState(false); };

    onEnter(Status::CostCardLife, &Fight::runCostCardLife);
    advanceWhenIdle(Status::CostCardLife, Status::PrepareDealCard);
    statusActions()[Status::PrepareDealCard] = [this] { onPrepareDealAction(); };
    advanceWhenIdle(Status::PrepareDealCard, Status::DealCard);
    onEnter(Status::DealCard, &Fight::runDealCard);
    advanceWhenIdle(Status::DealCard, Status::AfterDealCard);
    onLeave(Status::DealCard, &Fight::leaveDealCard);
    statusActions()[Status::AfterDealCard] = [this] { raiseForBothSides(onAfterCardDealAction); };
    onTick(Status::AfterDealCard, &Fight::updateAfterDealCard);
    onEnter(Status::CardDialog, &Fight::runCardDialog);
    advanceWhenIdle(Status::CardDialog, Status::CardAct);

    onEnter(Status::CardAct, &Fight::runCardAct);
    onTick(Status::CardAct, &Fight::updateCardAct);
    onLeave(Status::CardAct, &Fight::leaveCardAct);
    // When nothing is busy this state passes on entry; the tick registered next covers the case
    // where something still is.
    statusActions()[Status::HeroPartnerAct] = [this] { advanceIfIdle(Status::SoldierBulletAtk); };
    advanceWhenIdle(Status::HeroPartnerAct, Status::SoldierBulletAtk);
    statusActions()[Status::SoldierBulletAtk] = [this] { delay = PauseAfterPieces; };
    onTick(Status::SoldierBulletAtk, &Fight::updateSoldierBulletAtk);

    onEnter(Status::AbilityUnitAct, &Fight::runAbilityUnitAct);
    onTick(Status::AbilityUnitAct, &Fight::updateAbilityUnitActState);
    onTick(Status::HeroCheck, &Fight::updateHeroCheck);
    onEnter(Status::SelectCard, &Fight::runSelectCard);
    advanceWhenIdle(Status::SelectCard, Status::RoundClearData);
    onLeave(Status::SelectCard, &Fight::leaveSelectCard);

    onEnter(Status::PrepareOver, &Fight::runPrepareOver);
    onTick(Status::PrepareOver, &Fight::updatePrepareOver);
    onLeave(Status::PrepareOver, &Fight::leavePrepareOver);
    onEnter(Status::Over, &Fight::runOver);
    // A forced exit deletes the units on entry and goes to Exit on the next update, without
    // passing PrepareOver or Over.
    statusActions()[Status::ForceExit] = [] { unitManager()->deleteAll(); };
    updateActions()[Status::ForceExit] = [this](float) { setBaseState(Status::Exit); };
    onEnter(Status::Exit, &Fight::failAction);

    // Enemies and hero must exist before the first state is set, since its actions use both.
    createEnemies();
    createHero();
    setBaseState(Status::RoundClearData);
}

void TripObject_Battle::stopState() {
    // Spending exactly the chips still held leaves none behind after the fight.
    heroActiveData()->costChip(heroActiveData()->chip());
    setBaseState(TripBattleStatus::None);
}

// The state is polled: on every update it asks again whether anything is busy, so whatever sets a
// busy key must also clear it or the fight stays here.
void TripObject_Battle::advanceWhenIdle(int state, int nextState) {
    updateActions()[state] = [this, nextState](float) { advanceIfIdle(nextState); };
}

void TripObject_Battle::advanceIfIdle(int nextState) {
    if (!isBusy())
        checkIsOver(nextState);
}

// The result tells whether the hero is over, not whether the state changed. With IC::NotFound as
// the next state it only makes that check, yet a hero who is over still sends the fight to
// PrepareOver.
bool TripObject_Battle::checkIsOver(int nextState) {
    if (hero->isOver)
        setBaseState(TripBattleStatus::PrepareOver);
    else if (nextState != IC::NotFound)
        setBaseState(nextState);
    return hero->isOver;
}

bool TripObject_Battle::isInForceExit() const {
    return baseState() == TripBattleStatus::ForceExit || baseState() == TripBattleStatus::Exit;
}

bool TripObject_Battle::isInAutoActState() const {
    const int state = baseState();
    // This relies on the numeric order of the statuses: those from SelectCard up to and including
    // WaitToRoll do not count as automatic. A status added between them would join that range.
    return state != IC::NotFound && (state < TripBattleStatus::SelectCard || state > TripBattleStatus::WaitToRoll);
}

void TripObject_Battle::tryLeaveWaitToRollState() {
    if (!isInWaitToRollState())
        return;
    // runWaitToRoll raises the count on entry, so it is 1 during the first wait and the start of
    // the battle is announced then, not in later rounds.
    if (enterWaitToRoolStateCount <= 1)
        onBattleStartAction();
    checkIsOver(TripBattleStatus::CostCardLife);
}

void TripObject_Battle::tryBattleOver() {
    // A fight that has ended must not be settled a second time.
    if (!isOver)
        setBaseState(TripBattleStatus::PrepareOver);
}

void TripObject_Battle::tryForceExit() {
    if (!isInForceExit())
        setBaseState(TripBattleStatus::ForceExit);
}

// An object that is already waiting is not queued twice, so it acts once.
void TripObject_Battle::addAbilityUnitActObject(AbilityUnitActObject* actObject) {
    if (!contains(currentAbilityUnitActObjectList, actObject))
        currentAbilityUnitActObjectList.push_back(actObject);
}

void TripObject_Battle::removeAbilityUnitActObject(AbilityUnitActObject* actObject) {
    removeFirst(currentAbilityUnitActObjectList, actObject);
}

// The hero's handlers run first, and the front enemy is looked up only afterwards, so what they do
// can change which enemy is told. With no enemy only the hero's event is raised.
void TripObject_Battle::raiseForBothSides(Event<AbilityUnitType, AbilityUnit*>& event) {
    event(AbilityUnitType::Hero, hero);
    if (AbilityUnit* enemy = frontEnemy())
        event(AbilityUnitType::Enemy, enemy);
}

bool TripObject_Battle::updateAbilityUnitAct() {
    if (currentAbilityUnitActObjectList.empty())
        return false;
    // The object leaves the queue before it acts, so it can queue itself again from within its
    // act.
    ListConvert::pop(currentAbilityUnitActObjectList, 0)->tryActAction();
    return true;
}

void TripObject_Battle::runRoundClearData() {
    mergeCount = 0;
    // The loop walks a snapshot, so a change to the hero's relics during it does no harm.
    for (RelicObject* relic : snapshot(hero->relicObjects))
        relic->relicData->addCurrentRound(1);
    for (LatticeObject* cell : lattices)
        cell->clearParameter();
    // The count rises by one each round and startMerge resets it, so at the deal it tells how long
    // the board has gone without a common merge.
    chapterData()->addUnMergeRound();

    // Handlers of the first action can put defence into this object. It is added after
    // clearByRound, so that the clearing cannot touch it.
    const auto carriedOver = create<WaitToRollParameters>();
    onRoundClearDataActionBefore(carriedOver);
    setCurrentRound(currentRound() + 1);
    heroActiveData()->clearByRound();
    hero->addDefence(carriedOver->defence, /*statAddByBattle=*/true);
    for (AbilityUnit* enemy : enemyList)
        enemy->activeData->clearByRound();
    battleUI->setCoinPackageNodeState(true);
    onRoundClearDataActionAfter();
}

void TripObject_Battle::runEnemyCreate() {
    // The row is closed up only when someone was removed. Listeners hear of the change before the
    // others start to move.
    if (std::erase_if(enemyList, isOutOfTheFight) > 0) {
        onEnemyChangeAction();
        resetEnemyPos();
    }
    showEnemiesLeft(*this);
    battleUI->roundLabel->text = LocalizedUtils::Format("第<color=#FF6600>{0}</color>回合", currentRound());
    // With no enemy left the fight ends here instead of going on to WaitToRoll.
    if (enemyList.empty())
        setBaseState(TripBattleStatus::PrepareOver);
}

void TripObject_Battle::resetEnemyPos() {
    constexpr float StepTime = 0.2f;
    /// Neighbours overlap: each takes only this share of its width to either side.
    constexpr float Elbowroom = 0.4f;

    float x = 0;
    const auto left = enemiesLeft(*this);
    // Each step adds the share of the enemy before and of the current one. With widths of 200 and
    // 100 the first stands at 0 and the second at 80 + 40 = 120.
    for (AbilityUnit* enemy : left) {
        const bool inFront = enemy == left.front();
        const float room = Elbowroom * enemy->viewObject->size().x;
        x += inFront ? 0 : room;
        NodeAction::moveLocalPosTo(enemy->viewObject, {x, 0, 0}, StepTime);
        x += room;

        // Every enemy has a key of its own, so the state is held until the last of them has
        // arrived.
        const std::string busyKey = "resetEnemyPos:" + enemy->key;
        setHasCardActObjValue(busyKey, true);
        afterTweenTime(StepTime, whileAlive(this, [this, busyKey] { setHasCardActObjValue(busyKey, false); }));
    }
}

void TripObject_Battle::runWaitToRoll() {
    // Only the first round waits for the player.
    if (++enterWaitToRoolStateCount > 1)
        tryLeaveWaitToRollState();
}

void TripObject_Battle::runCostCardLife() {
    for (LatticeObject* cell : lattices) {
        for (CardUnit* piece : cell->getCardUnits()) {
            // Dying pieces neither lose health nor get recycled here. For the rest tryRecycle is
            // called even when CardCostLife is off.
            if (piece->isInDeathState())
                continue;
            if (CustomGlobalConfig::CardCostLife)
                piece->cardData->reduceHealth(1);
            piece->tryRecycle();
        }
    }
}

void TripObject_Battle::updateAfterDealCard() {
    // One queued act is taken per idle tick, and the state moves on only when the queue is empty.
    if (!isBusy() && !updateAbilityUnitAct())
        checkIsOver(TripBattleStatus::CardDialog);
}

void TripObject_Battle::runCardDialog() {
    if (FloatConvert::toCCRandom01() > SpeechChance)
        return;
    // Pieces without lines are left out before the draw, so the one chosen has something to say.
    const auto talkers =
        filtered(getAllCardUnits(), [](CardUnit* piece) { return !piece->cardConfig()->dialogList.empty(); });
    if (CardUnit* talker = ListConvert::getRandomOne(talkers))
        talker->showDialog(LocalizedUtils::StringForKey(ListConvert::getRandomOne(talker->cardConfig()->dialogList)));
}

void TripObject_Battle::updateSoldierBulletAtk(float dt) {
    if (isBusy())
        return;
    // The pause runs only while nothing is busy, so it starts after the last effects of the pieces
    // have ended.
    delay -= dt;
    if (delay <= 0)
        checkIsOver(TripBattleStatus::AbilityUnitAct);
}

void TripObject_Battle::runAbilityUnitAct() {
    raiseForBothSides(onAbilityUnitRoundStartAction);
    // The handlers called just before may fill the queue, so the pause is chosen after them: 0.5
    // seconds when something waits to act, none otherwise.
    delay = currentAbilityUnitActObjectList.empty() ? 0 : PauseAfterUnitActs;
}

void TripObject_Battle::updateAbilityUnitActState(float dt) {
    if (isBusy() || updateAbilityUnitAct())
        return;
    // The pause begins once the queue is empty. The test is for less than zero, so a delay of 0
    // ends on the first idle tick with any time in it.
    delay -= dt;
    if (delay < 0)
        checkIsOver(TripBattleStatus::HeroCheck);
}

void TripObject_Battle::updateHeroCheck() {
    // While the hero is in the prepare-death state the fight waits here. Afterwards advanceIfIdle
    // leads either to the choice or, if the hero is over, to PrepareOver.
    if (!hero->isInPrepareDeathState())
        advanceIfIdle(TripBattleStatus::SelectCard);
}

void TripObject_Battle::runSelectCard() {
    showEnemiesLeft(*this);
    grantRoundChips();
    // Without chips there is nothing to choose, so the next round starts without opening the
    // window.
    if (heroActiveData()->chip() <= 0) {
        checkIsOver(TripBattleStatus::RoundClearData);
        return;
    }
    resetEnemyPos();
    setHasCardActObjValue(ChoiceBusyKey, true);
    auto* window = UIManager::Instance()->OpenUI<SelectCardUI>(create<SelectCardUIData>(this));
    // The key is cleared when the window is destroyed, however that comes about, and the next idle
    // tick then starts the new round.
    window->onDestroyAction.add(this, [this] { setHasCardActObjValue(ChoiceBusyKey, false); });
}

void TripObject_Battle::grantRoundChips() {
    // While an enemy still stands this grants once. When none does, which includes an empty list,
    // only the perk grants anything, `value` times: a value of 2 grants twice, and the final trip
    // gets nothing.
    if (!std::ranges::all_of(enemyList, isOutOfTheFight)) {
        addChipByEnemyDeath();
        return;
    }
    const auto* perk = chapterData()->tryTriggerNpcCapability(NPCCapabilityType::AddSelectCardCountByBattleOver);
    if (perk && !chapterData()->isFinalTrip(tripData()))
        for (int i = 0; i < perk->config->value; ++i)
            addChipByEnemyDeath();
}

void TripObject_Battle::leaveSelectCard() {
    // The state can also be left with the window open, as through tryForceExit, and then it is
    // closed here.
    if (auto* window = UIManager::Instance()->GetUI<SelectCardUI>())
        window->closeUI();
}
