/*
 * Finds pieces that may become one, gathers them at a centre and replaces them with a new piece.
 * updateCardAct calls tryMergeUnitByRelic before tryMerge, and either starts at most one merge per
 * call. Both set a busy key, work out the merged data while the old pieces still live, and leave
 * the rest to a timer. The timer calls finishMerge, which kills the old pieces, adds the new one
 * on the centre's cell and clears the key. Relic merges follow the recipes in
 * mergeCardUnitsByRelic; common ones need the number given by getMergeCount.
 */
#include "battle/TripObject_Battle.h"

#include "battle/LatticeObject.h"
#include "battle/MergeResult.h"
#include "board/CardUnit.h"
#include "data/CustomGlobalConfig.h"
#include "engine/core/Numbers.h"
#include "foundation/NodeAction.h"
#include "runs/BattleObject.h"
#include "runs/ChapterData.h"
#include "runs/TripConfig_Battle.h"
#include "ui/AudioManager.h"
#include "units/AbilityUnit.h"
#include "units/UnitManager.h"

namespace {

constexpr int FewestToMerge = 2;
constexpr float GatherTime = 0.4f;
/// The gathered pieces rest on each other for a moment before they become one.
constexpr float MergeTime = GatherTime + 1.0f / 30;
constexpr auto MergeBusyKey = "Merge";
constexpr auto RelicMergeBusyKey = "tryMergeUnitByRelic";

bool canStartMerge(const CardUnit& piece) {
    const CardData& card = *piece.cardData;
    return !card.isMaxLevel() && piece.canMergeObj->result() && card.canMerge() && card.currentHealth > 0;
}

void gatherAt(const CardUnit& piece, const CardUnit& centre) {
    NodeAction::moveTo(piece.viewObject(), centre.viewPosition(), GatherTime)->setEase(Ease::InBack);
}

} // namespace

TripObject_Battle::MergeCardUnitData::MergeCardUnitData(CardConfig* sourceConfig, CardConfig* targetConfig,
                                                        CardConfig* finalConfig, int maxLevel, bool needRange)
    : sourceConfig(sourceConfig), targetConfig(targetConfig), finalConfig(finalConfig), maxLevel(maxLevel),
      needRange(needRange) {}

// The extra may be negative, so the sum is held at two or more, which keeps a lone piece from
// counting as a full group: 3 with an extra of -2 gives 1, raised to 2. The saturating sum keeps a
// huge extra from wrapping around.
int TripObject_Battle::getMergeCount(int cardId) const {
    return std::max(FewestToMerge, saturatingAdd(CustomGlobalConfig::MergeUnitCount, getExtraMergeCount(cardId)));
}

int TripObject_Battle::getExtraMergeCount(int cardId) const {
    const auto found = mergeExtraCountObjs.find(cardId);
    return found == mergeExtraCountObjs.end() ? 0 : found->second->result();
}

// The stack for a card id is made on first use, starts at 0 and adds up what its sources set. Ids
// without a stack count as 0 in getExtraMergeCount.
void TripObject_Battle::setExtraMergeCount(const std::string& source, int cardId, int value) {
    auto& stack = mergeExtraCountObjs[cardId];
    if (!stack)
        stack = create<MultiplyObjectByInt>(0, UnitCalculate::Add);
    stack->set(source, value);
}

// One recipe is kept for each pair of source and target, the one with the highest maxLevel. If 2
// is known, 3 replaces it; if 3 is known, another 3 or a 2 is ignored. finalConfig and needRange
// play no part in the comparison, so they come from whichever recipe stays.
void TripObject_Battle::addMergeCardUnitsByRelic(MergeCardUnitData* recipe) {
    const MergeCardUnitData* known = firstWhere(mergeCardUnitsByRelic, [recipe](MergeCardUnitData* each) {
        return each->sourceConfig == recipe->sourceConfig && each->targetConfig == recipe->targetConfig;
    });
    if (known && known->maxLevel >= recipe->maxLevel)
        return;
    removeFirst(mergeCardUnitsByRelic, known);
    mergeCardUnitsByRelic.push_back(recipe);
}

void TripObject_Battle::addCoinByMerge(Vec3 worldPosition) {
    if (!CustomGlobalConfig::GetCoinByMerge)
        return;
    heroActiveData()->addCoin(TripConfig_Battle::coinByMerge);
    unitManager()->createFlyIconUnit(worldPosition, "coinIcon", TripConfig_Battle::coinByMerge);
}

void TripObject_Battle::stopMergeUnit() {
    mergeCardUnitsByRelic.clear();
}

// Cells are tried in list order and the first full group wins. The function returns straight after
// startMerge, so no loop goes on over lists that the merge may touch.
bool TripObject_Battle::tryMerge() {
    for (LatticeObject* cell : lattices) {
        for (CardUnit* first : cell->cardUnitList) {
            if (!canStartMerge(*first))
                continue;
            const int need = getMergeCount(first->cardConfig()->id);
            const Refs<CardUnit> group = findMergeGroup(first, need);
            if (countOf(group) >= need) {
                startMerge(first, group);
                return true;
            }
        }
    }
    return false;
}

// The group may come back smaller than `need`; tryMerge checks its size. Unless MergeIgnoreLattice
// is set, the search starts from the cell of `first`. Otherwise living pieces anywhere on the
// board qualify, and the loop takes no more than needed: with a need of 3 and five that match, two
// are left alone.
Refs<CardUnit> TripObject_Battle::findMergeGroup(CardUnit* first, int need) const {
    Refs<CardUnit> group;
    if (!CustomGlobalConfig::MergeIgnoreLattice) {
        first->latticeObject->findMergeUnit(first->cardData, group, need);
        return group;
    }
    group.push_back(first);
    for (CardUnit* other : getAllCardUnits())
        if (countOf(group) < need && other != first && other->isInStayState() &&
            other->cardData->canMerge(first->cardData))
            group.push_back(other);
    return group;
}

void TripObject_Battle::startMerge(CardUnit* first, const Refs<CardUnit>& group) {
    setHasCardActObjValue(MergeBusyKey, true);
    // This picks the middle piece, or the earlier of the two middle ones: index 1 for three or
    // four pieces, index 0 for two.
    CardUnit* centre = group[(group.size() - 1) / 2];
    addCoinByMerge(centre->viewPosition());
    for (CardUnit* piece : group)
        gatherAt(*piece, *centre);

    // A piece that merges with anything takes on the type of its partners.
    CardUnit* base = firstWhere(group, [](CardUnit* piece) { return !piece->cardConfig()->canMergeWithOther; });
    const Ref<CardData> merged = battleObject->getMergeDataByList((base ? base : first)->cardData, group);
    // The callback holds its own references to the pieces, so they last until the timer fires.
    // mergeCount goes up only after the new piece has been added.
    afterTweenTime(MergeTime, whileAlive(this, [this, group, centre = Ref<CardUnit>(centre), merged] {
                       finishMerge(group, centre, merged, MergeBusyKey);
                       ++mergeCount;
                   }));
    // Only common merges reset this counter, which runDealCard compares with its pity limit. A
    // relic merge leaves it as it was.
    chapterData()->resetUnMergeRound();
}

bool TripObject_Battle::tryMergeUnitByRelic() {
    if (mergeCardUnitsByRelic.empty())
        return false;
    // Source and target have different parts, so each pair is tried in both directions; findRecipe
    // turns down a piece paired with itself.
    const Refs<CardUnit> pieces = getAllCardUnits();
    for (CardUnit* source : pieces) {
        for (CardUnit* target : pieces) {
            if (const MergeCardUnitData* recipe = findRecipe(source, target)) {
                startRelicMerge(source, target, *recipe);
                return true;
            }
        }
    }
    return false;
}

TripObject_Battle::MergeCardUnitData* TripObject_Battle::findRecipe(CardUnit* source, CardUnit* target) const {
    MergeCardUnitData* recipe = firstWhere(mergeCardUnitsByRelic, [&](MergeCardUnitData* each) {
        return each->sourceConfig == source->cardConfig() && each->targetConfig == target->cardConfig();
    });
    if (!recipe || source == target || !source->cardData->lastsAsLongAs(*target->cardData))
        return nullptr;
    const int level = source->cardData->level();
    // Distance matters only to recipes with needRange, which want the target on a neighbouring
    // cell of the source.
    const bool inReach =
        !recipe->needRange || contains(source->latticeObject->roundLattices(), target->latticeObject.get());
    // Both pieces must share a level no higher than maxLevel. With a maxLevel of 2, two pieces of
    // level 2 qualify, but two of level 3 do not, nor does a 1 with a 2.
    return level <= recipe->maxLevel && level == target->cardData->level() && inReach ? recipe : nullptr;
}

void TripObject_Battle::startRelicMerge(CardUnit* source, CardUnit* target, const MergeCardUnitData& recipe) {
    setHasCardActObjValue(RelicMergeBusyKey, true);
    addCoinByMerge(source->viewPosition());
    // The new data is built from finalConfig with the source's own level, not one higher, and with
    // its cached state. The target adds its earnings in the next step.
    const Ref<CardData> merged =
        recipe.finalConfig->getCardData(source->cardData->level(), source->cardData->toCache(), heroActiveData());
    MergeResult::inheritEarnings(*merged, *target->cardData);

    gatherAt(*target, *source);
    const Refs<CardUnit> pair{source, target};
    // Here the timer waits for the gathering alone, without the short rest that MergeTime adds for
    // common merges.
    afterTweenTime(GatherTime, whileAlive(this, [this, pair, merged] {
                       finishMerge(pair, pair.front(), merged, RelicMergeBusyKey);
                   }));
}

// The old pieces die before the new one is added, as it takes the centre's cell. The caller's
// references keep the dead centre readable for its position, cell and unit.
void TripObject_Battle::finishMerge(const Refs<CardUnit>& group, CardUnit* centre, CardData* merged,
                                    const std::string& busyKey) {
    for (CardUnit* piece : group) {
        piece->cardData->kill();
        piece->tryEnterDeathState({.hasDeathTime = true});
    }
    CardUnit* piece = centre->abilityUnit->addNewCard(merged, centre->viewPosition(), centre->latticeObject,
                                                      AppearType::Popup, /*tryDeal=*/true);
    // The key is cleared before the check for a new piece, so the merge stops holding up the phase
    // even when addNewCard yields none.
    setHasCardActObjValue(busyKey, false);
    if (piece) {
        AudioManager::Instance()->PlaySound(piece->viewObject(), "battle_merge");
        piece->mergeAction();
    }
    mergeAction(merged);
}
