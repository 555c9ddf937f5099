/*
 * Carries a piece through its time on a cell, from the bonus containers made in `init` to the
 * cleanup in `stop`. In between, `start` joins it to its cell, data, fight and widget, and
 * `update` moves the bubble and the effects before the widget. Changes in its own bonuses, its
 * data and its cell are relayed into the piece's own events, so a listener needs to know only the
 * piece. The number getters sum these sources anew at each call and skip the cell once
 * `latticeObject` is null, which keeps a stopped piece readable.
 */
#include "board/CardUnit.h"

#include "battle/LatticeObject.h"
#include "battle/TripObject_Battle.h"
#include "board/CardBaseActObject.h"
#include "data/CustomGlobalConfig.h"
#include "engine/core/Numbers.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/scene/Node.h"
#include "foundation/NodeAction.h"
#include "progression/AchievementType.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/CardNode.h"
#include "units/AbilityUnit.h"
#include "units/AbilityUnitActiveData.h"
#include "units/UnitHurtParameters.h"

namespace {

// The multiplier before bonuses. `criticalDamageObj` starts at 0 and is added on top, so a bonus
// of 0.5 gives 2.5.
constexpr float BaseCriticalDamage = 2;

/// Raises `relay` whenever `source` is raised, until the receiver unsubscribes.
void relayEvent(Event<>& source, CardUnit* piece, Event<> CardUnit::*relay) {
    // The piece is the key that `removeAll` looks for. The lambda holds it as a bare pointer, so a
    // source that can outlive the piece, such as its data or its cell, must be unsubscribed in
    // `stop`.
    source.add(piece, [piece, relay] { (piece->*relay)(); });
}

} // namespace

// `battle` is read from the cell at once, so `lattice` must not be null. Nothing is subscribed or
// shown until `init` and `start`.
CardUnit::CardUnit(AbilityUnit* owner, LatticeObject* lattice, CardData* data, Vec3 startPos, AppearType appearType,
                   float waitDelay)
    : abilityUnit(owner), cardData(data), latticeObject(lattice), appearType(appearType), startPos(startPos),
      waitDelay(waitDelay), battle(lattice->tripObjectBattle) {}

CardUnit::~CardUnit() = default;

void CardUnit::init() {
    BaseObject::init();
    // The base chance sits in the container itself, so `criticalRate` adds none. The rates below
    // start at 0 instead, and their getters bring the 1.
    criticalRateObj = create<MultiplyObjectByFloat>(BaseCriticalRate, UnitCalculate::Add);
    for (auto* bonus : {&criticalDamageObj, &extraAtkValueObj, &atkRateObj, &buffRateObj, &extraDefenceValueObj,
                        &defenceRateObj, &foodAddRateObj, &foodReduceRateObj})
        *bonus = create<MultiplyObjectByFloat>(0.f, UnitCalculate::Add);
    for (auto* bonus : {&extraRangeObj, &extraAtkCountObj})
        *bonus = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
    // Joined by And from true: a single source that says false forbids it, whatever the others
    // say.
    for (auto* permission : {&canAtkObj, &canRecycleObj, &canMergeObj, &canActObject, &showNodeObject})
        *permission = create<MultiplyObjectByBool>(true, UnitCalculate::And);
    // Joined by Or from false: the piece counts as acting as long as one source says so.
    hasActObject = create<MultiplyObjectByBool>(false, UnitCalculate::Or);

    relayEvent(extraAtkValueObj->onValueChangeAction, this, &CardUnit::onAtkValueChangeAction);
    relayEvent(atkRateObj->onValueChangeAction, this, &CardUnit::onAtkValueChangeAction);
    // A ban on attacking also changes the attack that the badge shows, so it is reported as a
    // change of attack.
    relayEvent(canAtkObj->onValueChangeAction, this, &CardUnit::onAtkValueChangeAction);
    relayEvent(extraDefenceValueObj->onValueChangeAction, this, &CardUnit::onDefenceValueChangeAction);
    relayEvent(defenceRateObj->onValueChangeAction, this, &CardUnit::onDefenceValueChangeAction);
    relayEvent(extraAtkCountObj->onValueChangeAction, this, &CardUnit::onAtkCountChangeAction);
    relayEvent(criticalRateObj->onValueChangeAction, this, &CardUnit::onCriticalChangeAction);
}

void CardUnit::start() {
    BaseObject::start();
    followLattice();
    relayEvent(cardData->onAtkValueChangeAction, this, &CardUnit::onAtkValueChangeAction);
    relayEvent(cardData->onCurrentRoundChangeAction, this, &CardUnit::onCurrentRoundChangeAction);

    // The widget must be there before `setShowNodeObj`, `bindWidget` and the first `update`, which
    // use `cardNode` without a check.
    cardNode = mainNode()->popCardNode(battle->battleUI->latticeCenterTr);
    // An effect may fire before the piece has appeared, and its projectile should start from the cell.
    viewObject()->setPosition(latticeObject->viewObject()->position());
    setShowNodeObj(MultiplyObjectType::BaseKey, true);
    battle->onLeaveSoldierActStateAction.add(this, &CardUnit::reportRoundHits);

    // Effects come before the Wait state and before `cardStartAction`, so whoever hears of the new
    // piece there finds `actObjectList` filled.
    startAct();
    registerLifeStates();
    setBaseState(CardUnitState::Wait);
    bindWidget();

    battle->cardStartAction(this);
    mainData()->tryUnlockCardBySimpleCache(cardConfig());
    battle->onPrepareDealAction.add(this, &CardUnit::prepareDeal);
}

void CardUnit::update(float dt) {
    BaseObject::update(dt);
    updateDialog(dt);
    updateAct(dt);
    cardNode->updateByCardUnit(dt);
}

void CardUnit::stop() {
    battle->onPrepareDealAction.removeAll(this);
    // Raised while the piece still has its cell, widget and effects, so listeners can still ask
    // for them.
    onStopAction();
    battle->cardStopAction(this);
    cardData->clearData();
    // Has to precede `stopAct`: it asks `hasDeathObj`, which would find nothing in an emptied
    // effect list.
    returnToOwner();

    // The current life state is left while the cell and the widget still exist.
    setBaseState(CardUnitState::None);
    stopAct();
    stopDialog();
    battle->onLeaveSoldierActStateAction.removeAll(this);
    isOver = true;

    releaseWidget();
    cardData->onAtkValueChangeAction.removeAll(this);
    cardData->onCurrentRoundChangeAction.removeAll(this);
    // Needs the old cell, so the pointer is cleared only afterwards.
    unfollowLattice();
    latticeObject = nullptr;
    BaseObject::stop();
}

// A living piece goes back among the hero's cards. A dead one is remembered as the last to
// disappear only if it has an effect that ends its piece and is not temporary; any other dead
// piece leaves no trace here.
void CardUnit::returnToOwner() {
    if (cardData->currentHealth > 0)
        abilityUnit->activeData->addCard(cardData, /*checkUnlock=*/false);
    else if (hasDeathObj() && !cardData->isTemp)
        abilityUnit->activeData->setLastDisappearCard(cardData);
}

// Runs before each deal. Bans that effects laid on `canActObject` last until then and no longer.
void CardUnit::prepareDeal() {
    cardData->clearDataByRound();
    canActObject->clear();
}

// The flag is kept under the piece's key plus the reason, so two reasons of one piece don't
// overwrite each other. Clear it with the same reason that set it.
void CardUnit::setBusy(const char* reason, bool busy) {
    battle->setHasCardActObjValue(key + reason, busy);
}

// ---- The widget

Node* CardUnit::viewObject() const {
    return cardNode ? cardNode->node : nullptr;
}

Vec3 CardUnit::viewPosition() const {
    return cardNode ? viewObject()->position() : lastViewPosition;
}

// Needs both widget and cell, so call it only between `start` and `stop`.
Vec3 CardUnit::getLatticePosition() const {
    return viewObject()->parent()->toLocal(latticeObject->viewObject()->position());
}

void CardUnit::bindWidget() {
    cardNode->startByUnit(this, {.showPreviewDataByClick = true});
}

// The position is saved first because `viewPosition` falls back on it once `cardNode` is null.
// Running actions are stopped before scale and alpha are reset, or they could change the widget
// again after it was handed back.
void CardUnit::releaseWidget() {
    lastViewPosition = viewPosition();
    cardNode->stopByUnit();
    NodeAction::stopAllActions(viewObject());
    viewObject()->setLocalScale(1);
    cardNode->canvasGroup->alpha = 1;
    mainNode()->pushCardNode(std::exchange(cardNode, nullptr));
}

// The widget follows the joint result, not `show`: if one source hides it and another then shows
// it, it stays hidden. A hidden widget also takes no clicks.
void CardUnit::setShowNodeObj(const std::string& source, bool show) {
    showNodeObject->set(source, show);
    const bool isShown = showNodeObject->result();
    CanvasGroup* group = cardNode->canvasGroup;
    group->alpha = isShown ? 1 : 0;
    group->blocksRaycasts = isShown;
    group->interactable = isShown;
}

// ---- The cell

void CardUnit::setLattice(LatticeObject* lattice) {
    // The widget is unbound and bound again even when the cell stays the same; only the relays and
    // the event depend on a real change.
    cardNode->stopByUnit();
    if (lattice != latticeObject) {
        // The relays come off while `latticeObject` is still the old cell and go onto the new one
        // before the event, so its listeners already see the piece in its new place.
        unfollowLattice();
        LatticeObject* previous = std::exchange(latticeObject, lattice);
        followLattice();
        onLatticeChangeAction(previous, lattice);
    }
    bindWidget();
}

// Each subscription here has its `removeAll` in `unfollowLattice`. Add new ones to both, or a cell
// that the piece has left would go on calling it.
void CardUnit::followLattice() {
    relayEvent(latticeObject->onCurrentRoundChangeAction, this, &CardUnit::onCurrentRoundChangeAction);
    relayEvent(latticeObject->onAtkValueChangeAction, this, &CardUnit::onAtkValueChangeAction);
    relayEvent(latticeObject->onCriticalChangeAction, this, &CardUnit::onCriticalChangeAction);
    relayEvent(latticeObject->onDefenceRateChangeAction, this, &CardUnit::onDefenceValueChangeAction);
    relayEvent(latticeObject->onAtkCountChangeAction, this, &CardUnit::onAtkCountChangeAction);
    latticeObject->onAddCardActConfigAction.add(this, &CardUnit::OnLatticeAddCardActConfigAction);
    latticeObject->onRemoveCardActConfigAction.add(this, &CardUnit::OnLatticeRemoveCardActConfigAction);
}

void CardUnit::unfollowLattice() {
    latticeObject->onCurrentRoundChangeAction.removeAll(this);
    latticeObject->onAtkValueChangeAction.removeAll(this);
    latticeObject->onCriticalChangeAction.removeAll(this);
    latticeObject->onDefenceRateChangeAction.removeAll(this);
    latticeObject->onAtkCountChangeAction.removeAll(this);
    latticeObject->onAddCardActConfigAction.removeAll(this);
    latticeObject->onRemoveCardActConfigAction.removeAll(this);
}

Refs<LatticeObject> CardUnit::getRoundLatticeByRange(int range) const {
    Refs<LatticeObject> cells;
    latticeObject->getRoundLatticeByRange(cells, range == IC::NotFound ? actRange() : range);
    removeFirst(cells, latticeObject.get());
    return cells;
}

Refs<CardUnit> CardUnit::getCardByPartner(int cardId) {
    Refs<CardUnit> partners;
    findCardsByPartner(partners, cardId == IC::NotFound ? cardConfig()->id : cardId);
    removeFirst(partners, this);
    return partners;
}

// Spreads from neighbour to neighbour with `partners` as the list of visited pieces; a piece
// enters it before its neighbours are asked, which ends the recursion in a ring. Pieces of another
// type stop the spread: in a row A, A, B, A, the first A reaches the second but not the last.
void CardUnit::findCardsByPartner(Refs<CardUnit>& partners, int cardId) {
    if (contains(partners, this))
        return;
    if (cardConfig()->id == cardId)
        partners.push_back(this);
    for (const auto& neighbour : latticeObject->roundLattices())
        for (const auto& piece : neighbour->getCardUnits())
            if (piece->cardConfig()->id == cardId)
                piece->findCardsByPartner(partners, cardId);
}

// ---- Numbers

float CardUnit::atkRate() const {
    // Shares are added, not multiplied: 0.2 from the piece, 0.1 from its data and 0.3 from the
    // cell give 1.6. The cell adds a general share and one for this card's id.
    float rate = 1 + atkRateObj->result() + cardData->finalAtkRate();
    if (latticeObject)
        rate = rate + latticeObject->atkRate() + latticeObject->getAtkRateByCardId(cardConfig()->id);
    return std::clamp(rate, 0.f, CustomGlobalConfig::MaxAtkRate);
}

// A flat amount that penalties can use up but not turn negative: 5 + 2 - 10 gives 0.
float CardUnit::extraAtkValue() const {
    float value = extraAtkValueObj->result() + cardData->finalExtraAtkValue();
    if (latticeObject)
        value = value + latticeObject->extraAtkValue() + latticeObject->getAtkValueByCardId(cardConfig()->id);
    return std::max(value, 0.f);
}

float CardUnit::extraAtkCount() const {
    // The cell's share is rounded to a whole number before the piece's is added, and halves go to
    // the even side: 2.5 counts as 2, 1.5 also as 2.
    const float fromCell = latticeObject ? roundHalfEven(latticeObject->atkCountObj->result()) : 0;
    return std::max(fromCell + static_cast<float>(extraAtkCountObj->result()), 0.f);
}

float CardUnit::criticalRate() const {
    const float fromCell = latticeObject ? latticeObject->criticalRateObj->result() : 0;
    // Capped at the constant that `isFullCritical` compares with, so 0.01 + 0.5 + 0.6 gives 0.95
    // and counts as full.
    return std::clamp(criticalRateObj->result() + fromCell, 0.f, fullCriticalRate);
}

float CardUnit::criticalDamage() const {
    return BaseCriticalDamage + cardData->finalCriticalDamage() + criticalDamageObj->result();
}

int CardUnit::actRange() const {
    const int fromCell = latticeObject ? latticeObject->extraRangeObj->result() : 0;
    // Without bonuses the range is 1, the adjacent cells. A penalty of 1 or more leaves 0.
    return std::max(extraRangeObj->result() + fromCell + 1, 0);
}

float CardUnit::buffRate() const {
    const float fromCell = latticeObject ? latticeObject->buffRateObj->result() : 0;
    return std::max(1 + buffRateObj->result() + fromCell, 0.f);
}

float CardUnit::extraDefenceValue() const {
    return std::max(extraDefenceValueObj->result(), 0.f);
}

float CardUnit::defenceRate() const {
    const float fromCell = latticeObject ? latticeObject->defenceRateObj->result() : 0;
    return std::max(1 + defenceRateObj->result() + fromCell, 0.f);
}

float CardUnit::foodRate() const {
    // The two sides multiply: 0.5 more and 0.2 less give 1.5 * 0.8 = 1.2, not 1.3.
    return (1 + foodAddRateObj->result()) * (1 - foodReduceRateObj->result());
}

void CardUnit::setCriticalRateObj(const std::string& source, float value) {
    // The total before the new value decides, the cell's share included. One write may therefore
    // carry the sum past the cap, which the getter then cuts off.
    if (!isFullCritical())
        criticalRateObj->set(source, value);
}

void CardUnit::cardAtkAbilityUnitAction(UnitHurtParameters* parameters) {
    // `toFinite` keeps the running sum a finite number, and `saturatingAdd` keeps the count from
    // wrapping around.
    atkValueByRound = toFinite(atkValueByRound + parameters->count);
    atkCountByRound = saturatingAdd(atkCountByRound, 1);
}

// Each total is emptied as it is reported, so the next round starts from 0. The two are tested
// apart because hits that did no damage still count as attacks.
void CardUnit::reportRoundHits() {
    if (atkValueByRound > 0)
        mainData()->tryAddAchievementCountByCardCheckData(AchievementType::DamageValueOneRound,
                                                          roundToInt(std::exchange(atkValueByRound, 0)), cardData);
    if (atkCountByRound > 0)
        mainData()->tryAddAchievementCountByCardCheckData(AchievementType::AtkCountOnRound,
                                                          std::exchange(atkCountByRound, 0), cardData);
}

// Counts occurrences, not pieces: three pieces that bear the tag 2, 0 and 1 times give 3.
int countTag(const Refs<CardUnit>& pieces, TagType tag) {
    int count = 0;
    for (const CardUnit* piece : pieces)
        count += piece->cardData->countTag(tag);
    return count;
}
