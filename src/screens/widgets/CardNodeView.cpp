// How a tile draws its entry. Tiles are pooled, so every view sets everything that the tile shows.

#include "board/CardUnit.h"
#include "data/SystemData.h"
#include "engine/core/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/widgets/LayoutGroup.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "root/GameCtrl.h"
#include "runs/BossRewardData.h"
#include "screens/widgets/CardActNode.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/SimpleCardNode.h"

#include <optional>

namespace {

// An entry of another type has no level, which hides the label in showLevel.
std::optional<int> shownLevel(ISelectCardData* entry) {
    if (auto* piece = as<CardData>(entry))
        return piece->level();
    if (auto* relic = as<RelicData>(entry))
        return relic->level;
    if (auto* reward = as<BossRewardData>(entry))
        return reward->level;
    return std::nullopt;
}

/// A level is told by the tile's colour; players who cannot tell those apart get it in writing.
void showLevel(Text& label, std::optional<int> level) {
    // Without a level the old text stays in the label, but the label is hidden.
    label.node->setActive(level && GameCtrl::instance->systemData->isColorWeakness());
    if (level)
        label.text = "Lv." + std::to_string(*level);
}

} // namespace

// Goes through the general overload, which sends a piece to the two-argument view with the stored
// cardUnit and anything else to refreshBaseView. Both of those are virtual, so a derived tile can
// draw differently without new listeners.
void CardNode::redraw() {
    refreshViewByData(selectCardData);
}

// Unlike redraw, this passes over an entry that is not a piece without drawing or logging.
void CardNode::refreshViewByCardData() {
    if (auto* piece = as<CardData>(selectCardData))
        refreshViewByData(piece, cardUnit);
}

void CardNode::refreshViewByData(ISelectCardData* data) {
    if (!data)
        Log::error("CardNode 刷新错误：传入参数为空");
    else if (auto* piece = as<CardData>(data))
        refreshViewByData(piece, cardUnit);
    else
        refreshBaseView(data);
}

void CardNode::refreshBaseViewBySimple(ISelectCardData* data) {
    icon->sprite = data->iconSprite();
    const float scale = data->iconScale();
    icon->node->setLocalScale(scale);
    bg->sprite = data->bgSprite();
    barBg->sprite = bg->sprite;
    // Both images share one sprite, but only barBg is filled in part.
    barBg->fillAmount = data->bgFillAmount();
}

// Runs after refreshBaseViewBySimple, because the crack mask copies the sprite that was just set
// on bg.
void CardNode::refreshNameAndCrack(const ISelectCardData& data) {
    nameLabel->text = data.showName() ? data.selectName() : "";
    nameLabel->node->setActive(data.showName());
    crackMask->sprite = bg->sprite;
    crackMask->node->setActive(data.showCrack());
}

// An attached mini tile, with an index above 0, loses its background and the badge group. With
// showActTr off the badge numbers are not updated, as their group is hidden anyway.
void CardNode::refreshViewByData(CardData* data, CardUnit* unit) {
    refreshBaseViewBySimple(data);
    refreshNameAndCrack(*data);
    actTr->setActive(nestingIndex <= 0 && showActTr);
    bg->node->setActive(nestingIndex <= 0);
    refreshMarkers(*data);
    if (showActTr)
        refreshBadges(*data, unit);
}

void CardNode::refreshMarkers(CardData& data) {
    // Both markers need a board piece, so a tile that shows data only never has them.
    unRecycleObj->setActive(showActTr && cardUnit && !cardUnit->canRecycleObj->result());
    unuseObj->setActive(showActTr && cardUnit && !cardUnit->canActObject->result());
    showLevel(*levelLabel, showActTr ? shownLevel(&data) : std::nullopt);
    markLayoutGroup->node->setActive(showActTr);
    selectOnlyOneNode->setActive(showActTr && data.config->selectOnlyOne());
    playerEditNode->setActive(showActTr && data.config->playerEdite);
}

void CardNode::refreshBadges(CardData& data, CardUnit* unit) {
    valueNode->refreshView(static_cast<float>(data.currentValue()), 1, /*forceShow=*/false);
    refreshAtkBadge(data, unit);
    refreshDefenceBadge(data, unit);
    // Food is shown for data only: with a unit the count is 0, and an unforced 0 hides the badge.
    foodNode->refreshView(unit ? 0 : data.getFoodValueByData(), unit ? 0 : 1, /*forceShow=*/false);
    cureNode->refreshView(unit ? unit->getCureValue(&data) : data.getCureValueByData(),
                          unit ? unit->getCureRemainRoundFill(&data) : 1, /*forceShow=*/false);

    const float roundsLeft = unit ? unit->getOtherRemainRoundValue(&data) : data.getOtherRemainRoundValueByData();
    const float roundFill = unit ? unit->getOtherRoundFill(&data) : data.getOtherRoundFillByData();
    // A countdown shows even at 0, which is the round in which it fires.
    const bool hasCountdown = roundFill > IC::NotFound;
    roundNode->refreshView(roundsLeft, roundFill, hasCountdown);
    // Overrides what refreshView decided, since a positive roundsLeft alone would show the badge
    // even without a countdown.
    roundNode->node->setActive(hasCountdown);
}

void CardNode::refreshAtkBadge(CardData& data, CardUnit* unit) {
    const float attack = unit ? unit->getAtkValue(&data) : data.getAtkValueByData();
    atkNode->refreshView(attack, unit ? unit->getAtkRemainRoundFill(&data) : 1, unit && data.config->forceShowAtkNode);
    // The label counts all hits, not the extra ones: an extra count of 2 gives "x3". Without
    // attack it is emptied.
    const bool hitsAgain = unit && unit->extraAtkCount() > 0 && attack > 0;
    atkCountLabel->text = hitsAgain ? "x" + ObjectConvert::toMPString(unit->extraAtkCount() + 1) : "";
}

void CardNode::refreshDefenceBadge(CardData& data, CardUnit* unit) {
    defenceNode->refreshView(unit ? unit->getDefenceValue(&data) : data.getDefenceValueByData(),
                             unit ? unit->getDefenceRemainRoundFill(&data) : 1, /*forceShow=*/false);
}

// Switches off what only pieces use and turns the background on again, because the pooled tile may
// last have shown a piece or served as a mini tile.
void CardNode::refreshBaseView(ISelectCardData* data) {
    refreshBaseViewBySimple(data);
    refreshNameAndCrack(*data);
    bg->node->setActive(true);
    for (Node* pieceOnly : {unRecycleObj, actTr, markTr, selectOnlyOneNode, playerEditNode})
        pieceOnly->setActive(false);
    atkCountLabel->text.clear();
    showLevel(*levelLabel, shownLevel(data));
    const auto* relic = as<RelicData>(data);
    // The cast gives null for anything but a relic, which also clears a marker left by an earlier
    // entry.
    unuseObj->setActive(relic && relic->forbid);
    for (SimpleCardNode* tile : attachNodeList)
        tile->node->setActive(false);
}

void CardNode::updateByCardUnit(float) {
    // The flag is cleared before drawing, so a change raised during the redraw is kept for the
    // next call.
    if (std::exchange(needRefreshCardNodeByUnit, false))
        refreshViewByCardData();
    // Value and hit count share one redraw, since refreshAtkBadge writes both. With badges off,
    // these flags stay set until stopByUnit clears them.
    const bool attackChanged = needRefreshAtkValueByUnit || needRefreshAtkCountByUnit;
    if (!showActTr || !(attackChanged || needRefreshDefenceByUnit))
        return;

    auto* piece = as<CardData>(selectCardData);
    if (piece && attackChanged)
        refreshAtkBadge(*piece, cardUnit);
    if (piece && needRefreshDefenceByUnit)
        refreshDefenceBadge(*piece, cardUnit);
    needRefreshAtkValueByUnit = needRefreshAtkCountByUnit = needRefreshDefenceByUnit = false;
}
