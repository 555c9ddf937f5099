// The effects a piece carries: its own, those of its affixes and marks, and those it holds for a round.

#include "data/CustomGlobalConfig.h"
#include "engine/core/Lists.h"
#include "pieces/CardData.h"

namespace {

void appendActionsOf(Refs<CardActionData>& actions, const Refs<CardAffixesData>& affixes) {
    for (const auto& affix : affixes)
        appendAll(actions, affix->actionDataList);
}

} // namespace

Refs<CardActionData> CardData::getAllCardActionData(EffectScope scope) const {
    // Starts from a copy, so the appends below leave the piece's own list alone. The order is own
    // effects, affixes, marks, temporary ones, then attached pieces.
    Refs<CardActionData> actions = actionDataList;
    appendActionsOf(actions, affixesDataList);
    appendActionsOf(actions, markDataList);
    if (scope.containTemp) {
        // These objects are already in the list when they come from `actionDataList`, so the same
        // pointer then appears twice. That repeat is what makes the effect count a second time;
        // removing duplicates here would undo it.
        appendAll(actions, tempCardActionDataByCards);
        appendAll(actions, tempActionDataList);
        appendActionsOf(actions, tempMarkDataList);
    }
    // The scope is passed down unchanged, so nested pieces follow the same choice about temporary
    // effects.
    if (scope.containAttach)
        for (const auto& attached : attachCardDataList)
            appendAll(actions, attached->getAllCardActionData(scope));
    return actions;
}

std::vector<OwnedActionData> CardData::getAllSelfActionData(bool containTemp) {
    std::vector<OwnedActionData> actions;
    // Leaves `containAttach` off because each effect is paired with `this`. Effects of attached
    // pieces need their own carrier and come from `getAllAttachCardDatas`; taking them here too
    // would list them twice, once under the wrong piece.
    for (const auto& action : getAllCardActionData({.containTemp = containTemp}))
        actions.push_back({this, action});
    appendAll(actions, getAllAttachCardDatas(containTemp));
    return actions;
}

std::vector<OwnedActionData> CardData::getAllAttachCardDatas(bool containTemp) const {
    std::vector<OwnedActionData> actions;
    // Recurses through `getAllSelfActionData`, which calls back here for the next level down. A
    // piece's effects thus come before those of the pieces it carries.
    for (const auto& attached : attachCardDataList)
        appendAll(actions, attached->getAllSelfActionData(containTemp));
    return actions;
}

bool CardData::checkActionDataIsOwn(const CardActionData* action) const {
    return ListConvert::contains(getAllCardActionData({.containTemp = true}), action);
}

bool CardData::checkHasContainTempActionData(const CardBaseActConfig* actConfig) const {
    // Compares configs, not objects, and looks in both temporary lists. A borrowed effect
    // therefore blocks a doubled one of the same config on this piece, and the other way round.
    // Attached pieces are not searched.
    const auto isOfConfig = [actConfig](const auto& action) { return action->config == actConfig; };
    return std::ranges::any_of(tempCardActionDataByCards, isOfConfig) ||
           std::ranges::any_of(tempActionDataList, isOfConfig);
}

void CardData::addTempActionData(CardActionData* action) {
    // A repeat is dropped without raising the event.
    if (checkHasContainTempActionData(action->config))
        return;
    tempActionDataList.push_back(action);
    onAddTempActionDataAction(action);
}

void CardData::removeTempActionData(CardActionData* action) {
    ListConvert::remove(tempActionDataList, action);
    onRemoveTempActionDataAction(action);
}

void CardData::addTempCardActionDataByCard(CardData* target, CardActionData* action) {
    // Passes the request down the tree until a piece finds that it is the target. If the target is
    // not in this tree, nothing is added and no event is raised.
    if (target != this) {
        // Loops over a snapshot because the event raised further down may run listeners that
        // change the attached pieces.
        for (const auto& attached : snapshot(attachCardDataList))
            attached->addTempCardActionDataByCard(target, action);
    } else if (!checkHasContainTempActionData(action->config)) {
        tempCardActionDataByCards.push_back(action);
        onAddTempCardActionDataByCardAction(this, action);
    }
}

void CardData::removeTempCardActionDataByCard(CardActionData* action) {
    ListConvert::remove(tempCardActionDataByCards, action);
    onRemoveTempCardActionDataByCardAction(this, action);
}

bool CardData::addCurrentRound(int value) {
    bool moved = false;
    // `|=` evaluates its right side even when `moved` is already true. A short-circuiting `||`
    // would stop advancing the remaining effects after the first one that moved.
    for (const auto& action : getAllCardActionData({.containAttach = true, .containTemp = true}))
        moved |= action->addRound(value);
    // Raised once, on this piece; attached pieces have their effects advanced directly and raise
    // no event of their own.
    if (moved)
        onCurrentRoundChangeAction();
    return moved;
}

void CardData::clearCurrentRound() {
    for (const auto& action : getAllCardActionData({.containAttach = true, .containTemp = true}))
        action->clearRound();
    // Unlike in `addCurrentRound`, the event goes out even when no counter changed.
    onCurrentRoundChangeAction();
}

bool CardData::isMarkAffixesFull() const {
    return markCount() >= CustomGlobalConfig::MaxMarkDataCount;
}

Refs<CardAffixesData> CardData::getAllMarkDatas() const {
    Refs<CardAffixesData> marks = markDataList;
    appendAll(marks, tempMarkDataList);
    for (const auto& attached : attachCardDataList)
        appendAll(marks, attached->getAllMarkDatas());
    return marks;
}

void CardData::addAffixesData(CardAffixesConfig* affixConfig) {
    // A piece holds at most one affix of a given config through this path; a second is ignored
    // without an event.
    if (std::ranges::any_of(affixesDataList, [affixConfig](const auto& held) { return held->config == affixConfig; }))
        return;
    const auto affix = affixConfig->getAffixesData(level());
    affixesDataList.push_back(affix);
    onAddAffixesDataAction(affix);
}

void CardData::addMarkAffixesData(CardAffixesData* mark) {
    // Temporary marks live in another list and don't use up room. The oldest mark is at index 0
    // because new ones are appended.
    if (isMarkAffixesFull())
        onRemoveMarkAffixesData(ListConvert::pop(markDataList, 0));
    // The level is set before the mark joins the list, so listeners of the event find it already
    // matching the piece.
    mark->setLevel(level());
    markDataList.push_back(mark);
    onAddMarkAffixesData(mark);
}

void CardData::addTempMarkAffixesData(CardAffixesData* mark) {
    mark->setIsTemp(true);
    mark->setLevel(level());
    tempMarkDataList.push_back(mark);
    onAddTempMarkAffixesData(mark);
}

void CardData::removeTempMarkAffixesData(CardAffixesData* mark) {
    ListConvert::remove(tempMarkDataList, mark);
    onRemoveTempMarkAffixesData(mark);
}

void CardData::clearMardAffixesData() {
    // Each mark has left the list before its event is raised.
    while (!markDataList.empty())
        onRemoveMarkAffixesData(ListConvert::pop(markDataList, 0));
}

void CardData::refreshAffixesDataLevel() {
    // Covers this piece's own three lists; attached pieces are not visited.
    for (const auto* affixes : {&affixesDataList, &markDataList, &tempMarkDataList})
        for (const auto& affix : *affixes)
            affix->setLevel(level());
}

void CardData::clearTempMarkDataList() {
    // Attached pieces are cleared first, so their removal events arrive before this piece's.
    for (const auto& attached : attachCardDataList)
        attached->clearTempMarkDataList();
    // Takes the front until the list is empty instead of iterating, since each removal changes the
    // list.
    while (!tempMarkDataList.empty())
        removeTempMarkAffixesData(tempMarkDataList.front());
}

void CardData::clearTempActionList() {
    for (const auto& attached : attachCardDataList)
        attached->clearTempActionList();
    while (!tempActionDataList.empty())
        removeTempActionData(tempActionDataList.front());
}

void CardData::clearTempCardActionDataByCards() {
    for (const auto& attached : attachCardDataList)
        attached->clearTempCardActionDataByCards();
    // Drops the second listing; the effect itself stays in the list it came from.
    while (!tempCardActionDataByCards.empty())
        removeTempCardActionDataByCard(tempCardActionDataByCards.front());
}
