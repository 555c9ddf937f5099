/*
 * Runs one cell of the board from `start`, which takes a view from the pool and links the cell to
 * its neighbours, to `stop`, which gives the view back. In between it updates the pieces it holds
 * and drops those that are finished. Bonuses are kept in stacks with an entry for each source, and
 * their changes are passed on as events of the cell. The walks for merging, ranges and columns all
 * follow the neighbour links, so they need every cell concerned to have started.
 */
#include "battle/LatticeObject.h"

#include "battle/TripObject_Battle.h"
#include "board/CardUnit.h"
#include "data/CacheManager.h"
#include "engine/draw/Image.h"
#include "runs/LatticeData.h"
#include "screens/battle/BattleUI.h"
#include "screens/widgets/LatticeNode.h"

#include <span>

namespace {

constexpr auto LatticePool = "LatticeNode";
constexpr Vec2i Up{0, 1};
constexpr Vec2i Down{0, -1};

// The slot is the direction's index in `RoundDirs`: (0, 1) gives 2. A direction that is not listed
// there gives 8, one past the end, for which `neighbour` throws std::out_of_range.
size_t slotOfDirection(Vec2i direction) {
    return std::ranges::find(LatticeObject::RoundDirs, direction) - LatticeObject::RoundDirs.begin();
}

// Looks up without inserting, so asking about a piece type that has no bonus leaves the map as it
// is and gives 0.
float bonusOfCardId(const std::map<int, Ref<MultiplyObjectByFloat>>& bonuses, int cardId) {
    const auto found = bonuses.find(cardId);
    return found == bonuses.end() ? 0 : found->second->result();
}

} // namespace

LatticeObject::LatticeObject(TripObject_Battle* tripObjectBattle, LatticeData* latticeData, std::string url,
                             std::string lockUrl)
    : tripObjectBattle(tripObjectBattle), latticeData(latticeData), url(std::move(url)), lockUrl(std::move(lockUrl)) {}

void LatticeObject::init() {
    BaseObject::init();
    // These stacks are sums, so they start from 0.
    for (auto* stack : {&extraAtkValueObj, &atkRateObj, &atkCountObj, &buffRateObj, &criticalRateObj, &defenceRateObj})
        *stack = create<MultiplyObjectByFloat>(0.0f, UnitCalculate::Add);
    for (auto* stack : {&extraRangeObj, &reduceRoundObj})
        *stack = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
    canDealObject = create<MultiplyObjectByBool>(true, UnitCalculate::And);

    // Passes a stack's change on as an event of the cell, so that listeners need not know the
    // stack. `buffRateObj` and `extraRangeObj` have no such event; whoever needs their changes
    // must listen to the stack itself.
    const auto relay = [this](Event<>& from, Event<>& to) { from.add(this, [&to] { to(); }); };
    relay(extraAtkValueObj->onValueChangeAction, onAtkValueChangeAction);
    relay(atkRateObj->onValueChangeAction, onAtkValueChangeAction);
    // Bonuses by piece type arrive in two hops: `setBonus` raises the event by type, which raises
    // the general one.
    relay(onAtkRateChangeActionByCardId, onAtkValueChangeAction);
    relay(reduceRoundObj->onValueChangeAction, onCurrentRoundChangeAction);
    relay(atkCountObj->onValueChangeAction, onAtkCountChangeAction);
    relay(criticalRateObj->onValueChangeAction, onCriticalChangeAction);
    relay(defenceRateObj->onValueChangeAction, onDefenceRateChangeAction);
}

void LatticeObject::start() {
    BaseObject::start();
    latticeNode =
        CacheManager::popCompent<LatticeNode>(LatticePool, battleUI()->latticeTemplate(), battleUI()->latticeCenterTr);
    latticeNode->icon->sprite = CacheManager::loadSpriteByAssetBundle(url);
    latticeNode->lockIcon->sprite = CacheManager::loadSpriteByAssetBundle(lockUrl);
    // Cells lie one size plus one gap apart: cell (2, 1) sits two such steps right of cell (0, 0)
    // and one above it.
    viewObject()->setLocalPosition((TripObject_Battle::latticeGap + TripObject_Battle::latticeSize) * Vec2(pos()));

    linkNeighbours();
    startAStar();
    latticeData->onLatticeTypeChangeAction.add(this, &LatticeObject::refreshLockView);
    canDealObject->onValueChangeAction.add(this, &LatticeObject::refreshLockView);
    // The events tell only of changes, so the first state has to be shown by hand. This needs the
    // view taken above.
    refreshLockView();
}

void LatticeObject::update(float dt) {
    BaseObject::update(dt);
    // A piece may leave or join the cell during the pass.
    for (CardUnit* piece : getCardUnits()) {
        piece->update(dt);
        // Checked only after the piece's own update has returned, so that this loop does not stop
        // it in the middle of its work.
        if (piece->deleteLater)
            removeCardUnitByStop(piece);
    }
}

void LatticeObject::stop() {
    // Must come before the view is given away: `refreshLockView` uses the view without a check,
    // and a late lock change would reach a null pointer.
    latticeData->onLatticeTypeChangeAction.removeAll(this);
    canDealObject->onValueChangeAction.removeAll(this);
    stopAStar();
    // Ends because each call takes the front piece out of the list. The view is still there while
    // the pieces stop.
    while (!cardUnitList.empty())
        removeCardUnitByStop(cardUnitList.front());
    // Clears the member as the view goes back to its pool, so that `viewObject` gives null from
    // here on.
    CacheManager::pushCompent(LatticePool, std::exchange(latticeNode, nullptr));
    BaseObject::stop();
}

Vec2i LatticeObject::pos() const {
    return {latticeData->x(), latticeData->y()};
}

bool LatticeObject::isUsable() const {
    return !latticeData->isLocked();
}

// Joins the lasting cause, an obstacle of the board, with the passing one, the entries in
// `canDealObject`.
bool LatticeObject::isLocked() const {
    return !isUsable() || !canDealObject->result();
}

BattleUI* LatticeObject::battleUI() const {
    return tripObjectBattle->battleUI;
}

Node* LatticeObject::viewObject() const {
    return latticeNode ? latticeNode->node.get() : nullptr;
}

void LatticeObject::refreshLockView() {
    latticeNode->lockIcon->node->setActive(isLocked());
    latticeNode->canNavigationByCustom = !isLocked();
}

CardUnit* LatticeObject::addCardUnitByStart(AbilityUnit* abilityUnit, CardData* data, Vec3 startPos,
                                            AppearType appearType, float waitDelay) {
    const auto piece = create<CardUnit>(abilityUnit, this, data, startPos, appearType, waitDelay);
    cardUnitList.push_back(piece);
    // The piece is already in the list when it starts, and is announced only afterwards, so
    // listeners receive a started piece.
    piece->start();
    onAddCardUnitAction(piece);
    return piece;
}

// Takes in a piece that already exists, without starting it. One that is already here is neither
// listed nor announced twice.
void LatticeObject::addCardUnit(CardUnit* cardUnit) {
    if (contains(cardUnitList, cardUnit))
        return;
    cardUnitList.push_back(cardUnit);
    onAddCardUnitAction(cardUnit);
}

void LatticeObject::removeCardUnit(CardUnit* cardUnit) {
    if (removeFirst(cardUnitList, cardUnit))
        onRemoveCardUnitAction(cardUnit);
}

// Listeners to the removal receive a piece that has already been stopped. A piece that is not on
// this cell is left alone.
void LatticeObject::removeCardUnitByStop(CardUnit* cardUnit) {
    if (!contains(cardUnitList, cardUnit))
        return;
    cardUnit->stop();
    removeCardUnit(cardUnit);
}

// A dying piece stays listed but does not count, so an unlocked cell that holds only dying ones
// can be dealt to again.
bool LatticeObject::hasCardUnit() const {
    return std::ranges::any_of(cardUnitList, [](CardUnit* piece) { return !piece->isDeath(); });
}

bool LatticeObject::canDealUnit() const {
    return !isLocked() && !hasCardUnit();
}

bool LatticeObject::isFullCritical() const {
    return criticalRateObj->result() >= CardUnit::fullCriticalRate;
}

void LatticeObject::setCriticalRateObj(const std::string& source, float value, bool add) {
    // Setting a source to the same or a lower value goes through even when the cell is full;
    // additions are dropped from then on.
    if (!add && criticalRateObj->get(source) >= value)
        criticalRateObj->set(source, value);
    else if (!isFullCritical())
        criticalRateObj->set(source, value, /*byAdd=*/true);
}

void LatticeObject::setAtkValueByCardId(const std::string& source, int cardId, float value, bool add) {
    setBonus(atkValueObjByCardId, source, cardId, value, add);
}

void LatticeObject::setAtkRateByCardId(const std::string& source, int cardId, float value, bool add) {
    setBonus(atkRateObjByCardId, source, cardId, value, add);
}

void LatticeObject::setBonus(BonusByCardId& bonuses, const std::string& source, int cardId, float value, bool add) {
    auto& stack = bonuses[cardId];
    // A stack is made when its piece type first gets a bonus, and starts from 1, the neutral value
    // of a product.
    if (!stack)
        stack = create<MultiplyObjectByFloat>(1.0f, UnitCalculate::Mul);
    stack->set(source, value, add);
    // These stacks come and go with the map and are not wired up in `init`, so the change is
    // announced by hand.
    onAtkRateChangeActionByCardId();
}

float LatticeObject::getAtkValueByCardId(int cardId) const {
    return bonusOfCardId(atkValueObjByCardId, cardId);
}

float LatticeObject::getAtkRateByCardId(int cardId) const {
    return bonusOfCardId(atkRateObjByCardId, cardId);
}

void LatticeObject::addCardActConfig(CardBaseActConfig* actConfig) {
    if (contains(cardActConfigList, actConfig))
        return;
    cardActConfigList.push_back(actConfig);
    onAddCardActConfigAction(actConfig);
}

void LatticeObject::removeCardActConfig(CardBaseActConfig* actConfig) {
    if (removeFirst(cardActConfigList, actConfig))
        onRemoveCardActConfigAction(actConfig);
}

// Ends the effect of the round's bonuses on the cell. Locks in `canDealObject` are not touched and
// outlast this.
void LatticeObject::clearParameter() {
    for (const auto& stack : {defenceRateObj, extraAtkValueObj, atkCountObj, atkRateObj, buffRateObj, criticalRateObj})
        stack->clear();
    extraRangeObj->clear();
    reduceRoundObj->clear();
    // The stacks by type are dropped whole, so their lookups give 0 again. The event waits until
    // both maps are empty, so that listeners read the final values.
    atkRateObjByCardId.clear();
    atkValueObjByCardId.clear();
    onAtkRateChangeActionByCardId();
    // Goes through `removeCardActConfig` so that each effect leaving the list is announced.
    while (!cardActConfigList.empty())
        removeCardActConfig(cardActConfigList.front());
}

void LatticeObject::linkNeighbours() {
    // Cells start one after another, so each also fills in the link back from those before it.
    for (const Vec2i& direction : RoundDirs) {
        LatticeObject* other = tripObjectBattle->getLattice(x() + direction.x, y() + direction.y);
        neighbours[slotOfDirection(direction)] = other;
        // When (1, 0) starts after (0, 0), it finds that cell to its left, slot 0, and enters
        // itself there as the right neighbour, slot 1. This works because `RoundDirs` holds the
        // opposite of each direction.
        if (other)
            other->neighbours[slotOfDirection(-direction)] = this;
    }
}

LatticeObject* LatticeObject::neighbour(Vec2i direction) const {
    return neighbours.at(slotOfDirection(direction));
}

Refs<LatticeObject> LatticeObject::roundLattices() const {
    Refs<LatticeObject> cells;
    for (LatticeObject* cell : neighbours)
        if (cell)
            cells.push_back(cell);
    return cells;
}

// Steps may be diagonal and cross locked cells and obstacles: range 2 from the middle of a full 5
// x 5 board gives 25 cells. Range 0 gives just this cell, and a negative range adds nothing.
void LatticeObject::getRoundLatticeByRange(Refs<LatticeObject>& cells, int range) {
    // The walk goes as deep as the range, and this many steps cross any board.
    constexpr int LongestRange = 32;
    RangeByCell explored;
    spreadOverRange(cells, std::min(range, LongestRange), explored);
}

void LatticeObject::spreadOverRange(Refs<LatticeObject>& cells, int range, RangeByCell& explored) {
    // The ways multiply by eight a step, but one that is no longer than a finished walk from here finds nothing new.
    const auto known = explored.find(this);
    // `explored` holds the steps that were left when a cell's walk finished. A cell finished with
    // 2 left is skipped when reached with 1 or 2, but walked again with 3, which leads further.
    if (range < 0 || (known != explored.end() && known->second >= range))
        return;
    const auto addOnce = [&cells](LatticeObject* cell) {
        if (!contains(cells, cell))
            cells.push_back(cell);
    };
    addOnce(this);
    if (range == 0)
        return;
    const Refs<LatticeObject> around = roundLattices();
    // All neighbours are listed before the walk goes deeper, so those of the starting cell come
    // ahead of cells further out.
    std::ranges::for_each(around, addOnce);
    for (LatticeObject* cell : around)
        cell->spreadOverRange(cells, range - 1, explored);
    // Written last: the walk may have come back to this cell with fewer steps left, and the larger
    // number has to replace the one noted then.
    explored[this] = range;
}

// This cell is neither included nor checked. Only obstacles and the board's edge end the run; a
// cell locked through `canDealObject` does not.
Refs<LatticeObject> LatticeObject::usableRun(Vec2i direction) const {
    Refs<LatticeObject> cells;
    for (LatticeObject* cell = neighbour(direction); cell && cell->isUsable(); cell = cell->neighbour(direction))
        cells.push_back(cell);
    return cells;
}

Refs<LatticeObject> LatticeObject::getAllLatticeUp() const {
    return usableRun(Up);
}

Refs<LatticeObject> LatticeObject::getAllLatticeDown() const {
    return usableRun(Down);
}

// For cell (2, 0) with an obstacle at (2, 3) the run is (2, 1), (2, 2), and the last of them is
// the answer. With nothing usable directly above, it is this cell.
LatticeObject* LatticeObject::getTopLattice() {
    const Refs<LatticeObject> above = getAllLatticeUp();
    return above.empty() ? this : above.back().get();
}

LatticeObject* LatticeObject::getRandomEmptyRoundLattice() const {
    return ListConvert::getRandomOne(
        filtered(roundLattices(), [](LatticeObject* cell) { return cell->canDealUnit(); }));
}

void LatticeObject::findMergeUnit(const CardData* data, Refs<CardUnit>& cardList, int maxCount) {
    std::vector<LatticeObject*> visited;
    floodMerge(data, cardList, maxCount, visited);
}

void LatticeObject::floodMerge(const CardData* data, Refs<CardUnit>& cardList, int maxCount,
                               std::vector<LatticeObject*>& visited) {
    // The limit is tested on entering a cell: with a `maxCount` of 3, once three entries are
    // noted, each further call returns at once.
    if (countOf(visited) >= maxCount || contains(visited, this))
        return;
    // The first four of `RoundDirs` must stay the same as `MiniRoundDirs`, since the narrower walk
    // simply takes the first four slots.
    const size_t directions = TripObject_Battle::DPADMergeMode ? MiniRoundDirs.size() : RoundDirs.size();
    for (CardUnit* piece : cardUnitList) {
        // Each piece is compared with the same `data`, not with the piece next to it. A cell
        // without a fitting piece is not noted, so it uses up none of the limit and the walk does
        // not pass through it.
        if (!piece->isInStayState() || piece->isDeath() || !piece->canMergeObj->result() ||
            !piece->cardData->canMerge(data))
            continue;
        // Noted before the walk goes on, or two neighbouring cells would keep calling each other.
        visited.push_back(this);
        cardList.push_back(piece);
        for (LatticeObject* next : std::span(neighbours).first(directions))
            if (next)
                next->floodMerge(data, cardList, maxCount, visited);
    }
}

LatticeType LatticeObject::latticeType() const {
    return isLocked() ? LatticeType::UnReach : LatticeType::None;
}

// Paths step in four directions only, unlike merging and ranges: the diagonal neighbour of (0, 0)
// at (1, 1) is two steps away.
std::vector<IAStarLattice*> LatticeObject::roundLatticeList() const {
    std::vector<IAStarLattice*> cells;
    for (const Vec2i& direction : MiniRoundDirs)
        if (LatticeObject* cell = neighbour(direction))
            cells.push_back(cell);
    return cells;
}

// `start` and `stop` call this pair, so a cell is registered just while it is on the board.
// Registering twice has no further effect.
void LatticeObject::startAStar() {
    AStarLatticeManager::Instance()->addLatticeByType(this);
}

void LatticeObject::stopAStar() {
    AStarLatticeManager::Instance()->removeLatticeByType(this);
}
