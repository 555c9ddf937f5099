// How a piece comes onto the board, speaks, dies and leaves. Every step that takes time holds the fight
// under a key of its own, which the leave action of its state lowers on every path.

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Node.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "engine/tween/Ease.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardDialogNode.h"
#include "screens/widgets/CardNode.h"
#include "ui/AudioManager.h"

namespace {

constexpr float AppearSeconds = 0.2f;
/// How much larger than its cell a dealt piece starts its flight.
constexpr float DealtExtraScale = 0.2f;
constexpr float FadeSeconds = 0.2f;
constexpr float DeathEffectSeconds = 0.6f;

} // namespace

void CardUnit::registerLifeStates() {
    onEnter(CardUnitState::Wait, &CardUnit::runWait);
    onTick(CardUnitState::Wait, &CardUnit::updateWait);
    onLeave(CardUnitState::Wait, &CardUnit::leaveWait);
    onEnter(CardUnitState::Appear, &CardUnit::runAppear);
    onTick(CardUnitState::Appear, &CardUnit::updateAppear);
    onLeave(CardUnitState::Appear, &CardUnit::leaveAppear);
    onEnter(CardUnitState::Stay, &CardUnit::runStay);
    onTick(CardUnitState::Stay, &CardUnit::updateStay);
    onLeave(CardUnitState::Stay, &CardUnit::leaveStay);
    onEnter(CardUnitState::Death, &CardUnit::runDeath);
    onTick(CardUnitState::Death, &CardUnit::updateDeath);
    onLeave(CardUnitState::Death, &CardUnit::leaveDeath);
    onEnter(CardUnitState::Over, &CardUnit::deleteDirty);
}

bool CardUnit::isInStayState() const {
    return baseState() == CardUnitState::Stay;
}

bool CardUnit::isInDeathState() const {
    return baseState() == CardUnitState::Death || baseState() == CardUnitState::Over;
}

// Starts the count with the current frame, so a piece whose waitDelay is 0 asks for Appear right
// here instead of staying hidden for another frame.
void CardUnit::runWait() {
    setBusy("Wait", true);
    viewObject()->setActive(false);
    delay = waitDelay;
    currentDelay = 0;
    updateWait(Time::deltaTime());
}

void CardUnit::updateWait(float dt) {
    currentDelay += dt;
    if (currentDelay >= delay)
        setBaseState(CardUnitState::Appear);
}

void CardUnit::leaveWait() {
    viewObject()->setActive(true);
    setBusy("Wait", false);
}

void CardUnit::runAppear() {
    setBusy("Appear", true);
    delay = appearType == AppearType::SlotMachine ? cardDealTime : AppearSeconds;
    currentDelay = 0;
    if (appearType != AppearType::SlotMachine && appearType != AppearType::Popup)
        AudioManager::Instance()->PlaySound(viewObject(), "battle_dealcard");
    updateAppear(Time::deltaTime());
}

// The division runs only while currentDelay is below delay, so a delay of 0 goes straight to Stay
// without dividing by zero. The share therefore stays below 1, and it is leaveAppear that puts the
// piece exactly on its cell.
void CardUnit::updateAppear(float dt) {
    currentDelay += dt;
    if (currentDelay < delay)
        placeAppearing(currentDelay / delay);
    else
        setBaseState(CardUnitState::Stay);
}

void CardUnit::placeAppearing(float share) {
    Node* view = viewObject();
    if (appearType == AppearType::SlotMachine) {
        // With a cardDealRound of 2 the piece starts two range heights below its cell, is one
        // below it at half time, where InOutSine gives 0.5, and reaches it at the end.
        const float below = battle->rangeHeight() * cardDealRound * (1 - eased(Ease::InOutSine, share));
        view->setLocalPosition(getLatticePosition() - Vec3(0, below, 0));
        return;
    }
    // A startPos shorter than 0.00001 counts as not set, and the flight then starts from
    // dealCardTr.
    const bool comesFromBag = glm::dot(startPos, startPos) < 1e-10f;
    const Vec3 from = comesFromBag ? battle->battleUI->dealCardTr()->position() : startPos;
    view->setPosition(glm::mix(from, latticeObject->viewObject()->position(), share));
    // A popup grows from nothing and overshoots its full size before it settles, as OutBack does.
    // The others shrink from 1.2 to 1, passing 1.1 at half time.
    view->setLocalScale(appearType == AppearType::Popup ? eased(Ease::OutBack, share)
                                                        : 1 + DealtExtraScale * (1 - share));
}

void CardUnit::leaveAppear() {
    viewObject()->setLocalScale(1);
    viewObject()->setPosition(latticeObject->viewObject()->position());
    setBusy("Appear", false);
}

void CardUnit::runStay() {
    battle->onStateChangeAction.add(this, &CardUnit::countRound);
    // The act phase may already be running when the piece arrives, so it looks for itself instead
    // of waiting for the next report.
    countRound();
}

void CardUnit::countRound() {
    // The fight reports a state once more for every state it rushed through on the way there.
    const bool isActPhase = battle->isInSoldierActState();
    // hasCountedRound keeps what the previous call saw. The exchange stands first so that it is
    // updated outside the act phase too. Starting from false, calls that see act, act, other, act
    // count at the first and the last.
    const bool isNewPhase = !std::exchange(hasCountedRound, isActPhase) && isActPhase;
    if (isNewPhase && isInStayState() && cardData->addCurrentRound(1))
        cardNode->playRoundNumberAni();
}

// A piece for which isDeath holds stays on the board until the fight is no longer busy.
void CardUnit::updateStay() {
    if (isDeath() && !battle->isBusy())
        tryEnterDeathState({.hasDeathTime = true});
}

void CardUnit::leaveStay() {
    battle->onStateChangeAction.removeAll(this);
}

void CardUnit::tryEnterDeathState(DeathOptions options) {
    if (isInDeathState() || isOver)
        return;
    // Both options must be stored before the state changes, because runDeath reads them on entry.
    showDeathEft = options.showDeathEft;
    hasDeathTime = options.hasDeathTime;
    setBaseState(CardUnitState::Death);
}

void CardUnit::runDeath() {
    setBusy("Death", true);
    if (mainNode()->skipAni()) {
        setBaseState(CardUnitState::Over);
        return;
    }
    currentDelay = 0;
    // Dying takes 0.6 seconds with the effect, 0.2 with a fade alone and otherwise none, so that
    // updateDeath(0) can already move on to Over. The effect needs both the option and a health of
    // 0 or less.
    delay = hasDeathTime ? FadeSeconds : 0;
    if (showDeathEft && cardData->currentHealth <= 0) {
        delay = DeathEffectSeconds;
        mainNode()->addStackNode(Template::load("Prefabs/Card/deathActionNode"), battle->battleUI->eftTr,
                                 viewPosition());
    }
    updateDeath(0);
}

void CardUnit::updateDeath(float dt) {
    // No time is counted while hasActObject reports true, so the fade does not go on until that
    // has ended.
    if (hasActObject->result())
        return;
    currentDelay += dt;
    if (delay > 0)
        cardNode->canvasGroup->alpha = std::max(0.f, 1 - currentDelay / delay);
    if (currentDelay >= delay)
        setBaseState(CardUnitState::Over);
}

void CardUnit::leaveDeath() {
    setBusy("Death", false);
}

// A kept piece has its canRecycleObj cleared here, even when it is killed and has to go anyway.
// Only a killed piece asks for the death effect; one that is merely recycled fades.
void CardUnit::tryRecycle() {
    const bool isKilled = cardData->currentHealth <= 0;
    const bool isKept = !canRecycleObj->result();
    if (isKept)
        canRecycleObj->clear();
    if (isKilled || !isKept)
        tryEnterDeathState({.showDeathEft = isKilled, .hasDeathTime = true});
}

void CardUnit::kill(CardUnit* target) {
    onKillAction(target);
    target->beKill();
}

void CardUnit::beKill() {
    cardData->kill();
    onBeKillAction(this);
    battle->killAction(this);
}

// ---- Speech

void CardUnit::showDialog(const std::string& text) {
    if (!dialogNode)
        dialogNode = mainNode()->popCardDialogNode(battle->battleUI->eftTr);
    dialogNode->descLabel->text = text;
    dialogNode->node->setPosition(viewPosition());
    dialogNode->currentDelay = 0;
    setDialogState(DialogState::Show);
}

// Touches the busy key only when being shown changes, so each raise is matched by one lowering. A
// move between None and Hide returns before dialogNode is used, which may be null then.
void CardUnit::setDialogState(DialogState state) {
    const bool wasShown = std::exchange(_dialogState, state) == DialogState::Show;
    const bool isShown = state == DialogState::Show;
    if (wasShown == isShown)
        return;
    setBusy("Dialog", isShown);
    if (isShown)
        dialogNode->show();
    else
        dialogNode->hide();
}

void CardUnit::updateDialog(float dt) {
    if (_dialogState != DialogState::Show)
        return;
    dialogNode->node->setPosition(viewPosition());
    dialogNode->currentDelay += dt;
    if (dialogNode->currentDelay > CardDialogNode::showDelay)
        setDialogState(DialogState::Hide);
}

// The state must change first, as hiding still needs the node that is then handed back. The
// pointer is emptied, so the next showDialog fetches a node again.
void CardUnit::stopDialog() {
    setDialogState(DialogState::None);
    if (dialogNode)
        mainNode()->pushCardDialogNode(std::exchange(dialogNode, nullptr));
}
