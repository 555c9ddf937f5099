/*
 * Runs an effect as a state machine. A firing from the trigger reaches handleTrigger, which rolls
 * the chance and enters Stay, directly or after a spell in DelayTrigger. The derived class works
 * in Stay and calls stateOver to return to Wait, where firings queued in the meantime are
 * replayed. The timers drive the steps of an animation, and named busy flags tell the battle that
 * work is pending. Stopping is final: it drops the trigger and the sub-effect.
 */
#include "board/CardBaseActObject.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardBaseActConditionObject.h"
#include "board/CardUnit.h"
#include "engine/core/Lists.h"
#include "engine/core/Numbers.h"
#include "engine/scene/Node.h"
#include "foundation/FloatConvert.h"
#include "pieces/CardConditionActConfigs.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "ui/AudioClips.h"
#include "ui/AudioManager.h"
#include "ui/StackNodes.h"

namespace {

using EffectStatus = CardBaseActObject::CardBaseActObjectStatus;

/// How far into the piece's shake the effect is applied, and how long after it the effect ends.
constexpr float ApplyShare = 0.25f;
constexpr float EndPause = 0.033333335f;
constexpr float BadgeMaxScale = 1.3f;

// The badge bears the icon of the piece it starts from. A piece that affects itself sends none.
void flyBadge(const CardUnit* from, const CardUnit* to, bool isReverse) {
    if (from == to)
        return;
    const BattleUI* screen = from->tripObjectBattle()->battleUI;
    auto* badge = EducationNode::Instance()->addStackNode<CardUnitBuffStackNode>(screen->unitBuffStackNode,
                                                                                 screen->eftTr, from->viewPosition());
    badge->show(from->cardConfig()->iconSprite(), from->viewObject()->size(), to->viewPosition(),
                {.maxScale = BadgeMaxScale, .isReverse = isReverse});
}

void runStep(const CardBaseActObject::Step& step) {
    if (step)
        step();
}

} // namespace

// Without a source the effect belongs to the piece itself, and its level is read from the piece's
// own card data.
CardBaseActObject::CardBaseActObject(CardUnit* piece, CardActionData* data, CardData* source)
    : cardUnit(piece), actionData(data), sourceCardData(source ? source : piece->cardData.get()) {}

CardBaseActObject::~CardBaseActObject() = default;

// Recursive: a config with a sub-effect yields a chain linked by subActObj, in which every effect
// has a trigger object of its own. The trigger is made second because it needs the finished
// effect.
Ref<CardBaseActObject> CardBaseActObject::build(CardUnit* piece, CardActionData* data, CardData* source) {
    auto effect = makeKind(piece, data, source);
    effect->conditionObject = CardBaseActConditionObject::build(piece, effect, effect->conditionConfig());
    if (CardBaseActConfig* subConfig = data->config->subActConfig)
        effect->subActObj = build(piece, subConfig->getActionData(), source);
    return effect;
}

void CardBaseActObject::init() {
    BaseObject::init();
    onEnter(EffectStatus::Wait, &CardBaseActObject::runWait);
    onEnter(EffectStatus::DelayTrigger, &CardBaseActObject::runDelayTrigger);
    onTick(EffectStatus::DelayTrigger, &CardBaseActObject::updateDelayTrigger);
    onLeave(EffectStatus::DelayTrigger, &CardBaseActObject::leaveDelayTrigger);
    onEnter(EffectStatus::Stay, &CardBaseActObject::runStay);
    onTick(EffectStatus::Stay, &CardBaseActObject::updateStay);
    onLeave(EffectStatus::Stay, &CardBaseActObject::leaveStay);
}

void CardBaseActObject::start() {
    BaseObject::start();
    // Set before the trigger starts, since tryTriggerAct and afterGameTime do nothing while this
    // is false.
    isRunning = true;
    setBaseState(EffectStatus::Wait);
    battle()->onRoundClearDataActionBefore.add(this, &CardBaseActObject::clearRealAct);
    // The sub-effect starts last, so a trigger that fires as it starts does not reach it.
    conditionObject->start();
    // A firing during the trigger's start may already have stopped this effect.
    if (subActObj && isRunning)
        subActObj->start();
}

void CardBaseActObject::update(float dt) {
    if (!isRunning)
        return;
    // Timers run ahead of the state's own tick. Either may stop the effect, and stop clears
    // conditionObject, so isRunning is tested again before each further use.
    updateTimers(dt);
    if (isRunning)
        BaseObject::update(dt);
    if (isRunning)
        conditionObject->update(dt);
    if (subActObj)
        subActObj->update(dt);
}

void CardBaseActObject::stop() {
    // The exchange makes a second call harmless, including one that comes from within the stopping
    // itself.
    if (!std::exchange(isRunning, false))
        return;
    if (subActObj)
        std::exchange(subActObj, nullptr)->stop();
    battle()->onRoundClearDataActionBefore.removeAll(this);
    conditionObject->stop();

    // Dropping the timers also drops the end steps that would have lowered the EftAni flag, so it
    // is lowered here by hand.
    timers.clear();
    repeatTryggerParaList.clear();
    if (std::exchange(runningAnimations, 0) > 0)
        setBusy("EftAni", false);
    // Leaving the current state runs its leave handler, which clears that state's busy flags. The
    // queue is already empty and None is not Wait, so no replay starts.
    setBaseState(EffectStatus::None);
    conditionObject = nullptr;
    BaseObject::stop();
}

LatticeObject* CardBaseActObject::latticeObject() const {
    return cardUnit->latticeObject;
}

TripObject_Battle* CardBaseActObject::battle() const {
    return cardUnit->tripObjectBattle();
}

void CardBaseActObject::setBusy(const char* reason, bool busy) {
    // Each reason is a flag of its own, so clearing one leaves the effect's other reasons
    // standing.
    battle()->setHasCardActObjValue(key + reason, busy);
}

// ---- Numbers and targets

int CardBaseActObject::getTriggerRound() const {
    // A piece without a cell gets no reduction.
    const int reduction = latticeObject() ? latticeObject()->reduceRoundObj->result() : 0;
    return saturatingSub(conditionConfig()->triggerRound, reduction);
}

bool CardBaseActObject::canTrigger() const {
    // A trigger round of 3 reduced by 2 gives 1, and anything below 2 means no waiting at all.
    return getTriggerRound() < 2 || actionData->currentRound >= getTriggerRound();
}

float CardBaseActObject::roundFill() const {
    const int rounds = getTriggerRound();
    // The share of the wait that has passed: round 2 of 4 gives 0.5. The test for fewer than 2
    // also keeps zero out of the division.
    return rounds < 2 ? 1 : static_cast<float>(actionData->currentRound) / static_cast<float>(rounds);
}

bool CardBaseActObject::isDeathByActOver() const {
    return actConfig()->death ||
           std::ranges::any_of(extraActionDataList, [](const auto& extra) { return extra->config->death; });
}

float CardBaseActObject::getCurrentValue() const {
    const int level = sourceCardData->level();
    // The extra actions add their values at the same card level as the main one.
    float value = actConfig()->getCurrentValue(level);
    for (const auto& extra : extraActionDataList)
        value += extra->config->getCurrentValue(level);
    return value;
}

Refs<LatticeObject> CardBaseActObject::getTargetLattices() const {
    LatticeObject* own = latticeObject();
    // A missing neighbour at the edge of the board, or the piece's own cell, gives an empty list
    // rather than a null or a self target.
    const auto ifOther = [own](LatticeObject* cell) {
        return cell && cell != own ? Refs<LatticeObject>{cell} : Refs<LatticeObject>{};
    };
    // Needs the piece to be on a cell, as do the other cases that ask `own` for cells. Up is +1 in
    // y.
    const auto beside = [&](int dx, int dy) { return ifOther(own->neighbour({dx, dy})); };

    using enum CardBaseActConfig::ActTargetType;
    switch (actConfig()->actTargetType) {
    case Self:
        return {own};
    case All:
        return battle()->getAllLattices(/*containLock=*/true);
    case Range:
        return cardUnit->getRoundLatticeByRange();
    case Left:
        return beside(-1, 0);
    case Right:
        return beside(1, 0);
    case Up:
        return beside(0, 1);
    case Down:
        return beside(0, -1);
    case UpList:
        return own->getAllLatticeUp();
    case DownList:
        return own->getAllLatticeDown();
    case UpTop:
        return ifOther(own->getTopLattice());
    default:
        return {};
    }
}

Refs<CardUnit> CardBaseActObject::getTargetCardUnits() const {
    Refs<CardUnit> targets;
    for (const auto& cell : getTargetLattices())
        for (const auto& piece : cell->getCardUnits())
            if (piece->isTargetable())
                targets.push_back(piece);
    return targets;
}

void CardBaseActObject::addExtraActionData(CardActionData* data) {
    // An action is listed once at most, so getCurrentValue cannot count an extra twice.
    if (!contains(extraActionDataList, data))
        extraActionDataList.push_back(data);
}

bool CardBaseActObject::removeExtraActionData(CardActionData* data) {
    return removeFirst(extraActionDataList, data);
}

// Replaces the main action when it goes away. With main A and extras A, B, C, the repeated A is
// removed, B becomes the main action and C stays an extra. False means that nothing is left to
// carry the effect.
bool CardBaseActObject::promoteExtraActionData() {
    // A repeat of the main action leaves with it.
    removeExtraActionData(actionData);
    if (extraActionDataList.empty())
        return false;
    // Copies share their trigger and have no sub-effect, so there is nothing to rebuild.
    actionData = ListConvert::pop(extraActionDataList, 0);
    return true;
}

// ---- Firing

void CardBaseActObject::tryTriggerAct(const TriggerArgument& argument) {
    // One firing runs down the chain of sub-effects, each rolling its own chance. If handling it
    // stops this effect, subActObj is null and the walk ends.
    for (CardBaseActObject* effect = this; effect && effect->isRunning; effect = effect->subActObj)
        effect->handleTrigger(argument);
}

void CardBaseActObject::handleTrigger(const TriggerArgument& argument) {
    // No random number is drawn when the piece cannot act.
    const bool fires = cardUnit->canActObject->result() && FloatConvert::toCCRandom01() <= conditionConfig()->rate;
    if (baseState() == EffectStatus::Stay) {
        // During Stay the running act may absorb the firing; otherwise it waits in the queue with
        // its argument.
        if (fires && !repeatTrigger(argument))
            repeatTryggerParaList.push_back(argument);
    } else if (fires) {
        triggerAct(argument);
    } else {
        // A failed roll after a delay has to leave DelayTrigger, or its busy flag would stay up.
        setBaseState(EffectStatus::Wait);
    }
    // Reached even when the roll fails or the firing is queued. Replays call triggerAct directly,
    // so they are neither rolled nor counted here a second time.
    actionData->triggerAct();
    onTriggerActAction();
}

void CardBaseActObject::tryTriggerActDelay(float delay, const TriggerArgument& argument) {
    // During Stay the delay is ignored, as the firing is absorbed or queued anyway. A call while
    // another delay is running is dropped, and the first keeps its time and argument.
    if (baseState() == EffectStatus::Stay || (baseState() == EffectStatus::Wait && delay <= 0)) {
        tryTriggerAct(argument);
    } else if (baseState() == EffectStatus::Wait) {
        triggerDelay = delay;
        triggerObj = argument;
        setBaseState(EffectStatus::DelayTrigger);
    }
}

void CardBaseActObject::runDelayTrigger() {
    setBusy("DelayTrigger", true);
}

void CardBaseActObject::updateDelayTrigger(float dt) {
    triggerDelay -= dt;
    // The argument is moved out first: firing leaves DelayTrigger, whose leave handler resets
    // triggerObj while a reference to it would still be in use.
    if (triggerDelay <= 0)
        tryTriggerAct(std::exchange(triggerObj, {}));
}

void CardBaseActObject::leaveDelayTrigger() {
    triggerObj = {};
    setBusy("DelayTrigger", false);
}

void CardBaseActObject::triggerAct(const TriggerArgument&) {
    actCount = saturatingAdd(actCount, 1);
    setBaseState(EffectStatus::Stay);
}

void CardBaseActObject::runStay() {
    setBusy("Stay", true);
    cardUnit->hasActObject->set(key + "Stay", true);
}

void CardBaseActObject::leaveStay() {
    cardUnit->hasActObject->set(key + "Stay", false);
    setBusy("Stay", false);
}

void CardBaseActObject::stateOver() {
    // Makes a late or repeated call harmless.
    if (baseState() != EffectStatus::Stay)
        return;
    // This can start a queued firing at once through runWait, so the effect may be in Stay again
    // when the death check runs.
    setBaseState(EffectStatus::Wait);
    // A piece dies once: killing it again would fire its death triggers again, and this effect with them.
    if (isRealAct && isDeathByActOver() && !cardUnit->isDeath())
        cardUnit->beKill();
}

// A long queue of firings that each end at once is worked off in a loop, not by recursion.
void CardBaseActObject::runWait() {
    // A replayed firing that ends at once enters Wait again and lands here; it returns, and the
    // outer loop takes the next one. Three such firings make three passes at the same call depth.
    if (std::exchange(isReplaying, true))
        return;
    while (baseState() == EffectStatus::Wait && !repeatTryggerParaList.empty() &&
           cardUnit->cardData->currentHealth > 0) {
        // Copied, because pop_front destroys the element while the argument is still needed.
        const TriggerArgument argument = repeatTryggerParaList.front();
        repeatTryggerParaList.pop_front();
        triggerAct(argument);
    }
    isReplaying = false;
}

// ---- Timing and animation

void CardBaseActObject::afterGameTime(float seconds, Step step) {
    if (isRunning)
        timers.push_back({seconds, std::move(step)});
}

void CardBaseActObject::updateTimers(float dt) {
    // Due steps are moved out before any of them runs, because a step may add timers or clear the
    // list. A timer added by a step first counts down in the next update.
    std::vector<Step> due;
    for (Timer& timer : timers) {
        timer.remaining -= dt;
        if (timer.remaining <= 0)
            due.push_back(std::move(timer.step));
    }
    std::erase_if(timers, [](const Timer& timer) { return timer.remaining <= 0; });
    for (const Step& step : due)
        if (isRunning)
            runStep(step);
}

void CardBaseActObject::triggerEftAni(const Refs<CardUnit>& targets, Step eftAction, Step endAction) {
    // The shake starts even when the steps below run at once; with no targets there is none.
    const float duration = targets.empty() ? 0 : cardUnit->cardNode->playShakeAni();
    // An effect on the piece alone does not hold up the battle, unless its trigger is an Order.
    const bool isPrivate = targets.size() == 1 && targets.front() == cardUnit.get() &&
                           !as<CardConditionActConfig_Order>(conditionConfig());
    if (targets.empty() || isPrivate || mainNode()->skipAni()) {
        runStep(eftAction);
        runStep(endAction);
        return;
    }

    // Animations can overlap, so they are counted and the flag falls when the last one ends.
    ++runningAnimations;
    setBusy("EftAni", true);
    AudioManager::Instance()->PlaySound(cardUnit->viewObject(), AudioClips::BuffEft);
    // For a shake of 0.4 s the effect applies at 0.1 s and ends at about 0.433 s.
    afterGameTime(duration * ApplyShare, std::move(eftAction));
    afterGameTime(duration + EndPause, [this, endAction] {
        // Before the end step, which may start the next queued firing and its shake.
        cardUnit->cardNode->playIdleAni();
        if (--runningAnimations == 0)
            setBusy("EftAni", false);
        runStep(endAction);
    });
}

void CardBaseActObject::playBuffAni(const Refs<CardUnit>& targets) {
    for (const auto& target : targets)
        flyBadge(cardUnit, target, /*isReverse=*/false);
}

void CardBaseActObject::playReverseBuffAni(const Refs<CardUnit>& targets) {
    // The roles are swapped: the badge leaves the target and flies to this piece.
    for (const auto& target : targets)
        flyBadge(target, cardUnit, /*isReverse=*/true);
}
