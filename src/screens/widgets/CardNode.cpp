// How a tile is bound to an entry, and what it does when clicked. The drawing is in CardNodeView.cpp.

#include "screens/widgets/CardNode.h"

#include "board/CardUnit.h"
#include "data/CustomTimers.h"
#include "data/SystemData.h"
#include "engine/animation/Animation.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/LayoutGroup.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeSetter.h"
#include "pieces/CardData.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicMissionData.h"
#include "relics/TempRelicData.h"
#include "root/EducationNode.h"
#include "root/GameCtrl.h"
#include "screens/popups/PreviewSelectCardUI.h"
#include "screens/widgets/CardActNode.h"
#include "screens/widgets/SimpleCardNode.h"
#include "ui/UIManager.h"

namespace {

constexpr size_t MaxAttachedOnTopTile = 25;
constexpr size_t MaxAttachedOnAttachedTile = 5;
constexpr size_t MaxMarkTiles = 10;

} // namespace

void CardNode::describePicture(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("icon", icon);
    fields("bg", bg);
    fields("barBg", barBg);
    fields("attachNodeTr", attachNodeTr);
    fields("markTr", markTr);
    fields("markLayoutGroup", markLayoutGroup);
    fields("shakeAni", shakeAni);
    fields("canvasGroup", canvasGroup);
}

void CardNode::describe(Fields& fields) {
    describePicture(fields);
    fields("actTr", actTr);
    fields("valueNode", valueNode);
    fields("atkNode", atkNode);
    fields("defenceNode", defenceNode);
    fields("foodNode", foodNode);
    fields("roundNode", roundNode);
    fields("cureNode", cureNode);
    fields("nameLabel", nameLabel);
    fields("atkCountLabel", atkCountLabel);
    fields("levelLabel", levelLabel);
    fields("crackMask", crackMask);
    fields("unuseObj", unuseObj);
    fields("unRecycleObj", unRecycleObj);
    fields("selectOnlyOneNode", selectOnlyOneNode);
    fields("playerEditNode", playerEditNode);
}

// The order matters. The options and the entry are stored first because listenToPiece replays
// existing attachments and marks, which read nestingIndex, and listenToOtherEntry and redraw read
// selectCardData. Nothing here drops earlier listeners or mini tiles, so a tile in use has to be
// unbound before it is bound again.
void CardNode::startByData(ISelectCardData* entry, TileOptions options) {
    showActTr = options.showActTr;
    selectCardData = entry;
    showPreviewDataByClick = options.showPreviewDataByClick;
    nestingIndex = options.nestingIndex;
    // The written level appears only with this setting on, so a bound tile has to redraw when it
    // changes.
    listen(GameCtrl::instance->systemData->onColorWeaknessChangeAction, &CardNode::redraw);

    if (auto* piece = as<CardData>(entry))
        listenToPiece(*piece);
    else
        listenToOtherEntry();
    redraw();
    playIdleAni();
}

void CardNode::stopByData() {
    // This also ends the frame listener of the attachment queue. The queue is emptied below, so
    // the next binding starts with both gone and can begin listening again.
    unlistenAll();
    showPreviewDataByClick = false;
    showActTr = true;
    nestingIndex = 0;

    returnMiniTiles(attachNodeList);
    returnMiniTiles(markNodeList);
    selectCardData = nullptr;
    prepareAttachDataList.clear();
}

// The unit is stored before startByData because the first redraw already reads its numbers. The
// handlers below only set flags, which updateByCardUnit applies later.
void CardNode::startByUnit(CardUnit* unit, TileOptions options, CardData* cardData) {
    cardUnit = unit;
    if (unit) {
        listen(unit->onDefenceValueChangeAction, &CardNode::refreshDefenceByUnit);
        listen(unit->onAtkValueChangeAction, &CardNode::refreshAtkValueByUnit);
        listen(unit->extraAtkValueObj->onValueChangeAction, &CardNode::refreshAtkValueByUnit);
        listen(unit->atkRateObj->onValueChangeAction, &CardNode::refreshAtkValueByUnit);
        listen(unit->onAtkCountChangeAction, &CardNode::refreshAtkCountByUnit);
        listen(unit->onStateChangeAction, &CardNode::refreshCardNodeByUnit);
        listen(unit->onActObjectListCountChangeAction, &CardNode::refreshCardNodeByUnit);
        listen(unit->onCurrentRoundChangeAction, &CardNode::refreshCardNodeByUnit);
        listen(unit->canActObject->onValueChangeAction, &CardNode::refreshCardNodeByUnit);
        listen(unit->canRecycleObj->onValueChangeAction, &CardNode::refreshCardNodeByUnit);
        if (!cardData)
            cardData = unit->cardData;
    }
    startByData(cardData, options);
}

// A tile bound with startByUnit has to be released here, since stopByData leaves cardUnit and the
// four flags alone. Clearing them keeps a pooled tile from carrying old refreshes into its next
// binding.
void CardNode::stopByUnit() {
    needRefreshCardNodeByUnit = needRefreshDefenceByUnit = false;
    needRefreshAtkValueByUnit = needRefreshAtkCountByUnit = false;
    stopByData();
    cardUnit = nullptr;
}

void CardNode::listenToPiece(CardData& piece) {
    listen(piece.onCurrentRoundChangeAction, &CardNode::redraw);
    listen(piece.onLevelChangeAction, &CardNode::redraw);
    listen(piece.onAddAffixesDataAction, &CardNode::redraw);
    listen(piece.onHealthChangeAction, &CardNode::redraw);
    listen(piece.onAddAttachCardData, &CardNode::CardDataOnAddAttachCardData);
    listen(piece.currentValueObj->onValueChangeAction, &CardNode::redraw);
    listen(piece.onAddMarkAffixesData, &CardNode::CdOnAddMarkAffixesData);
    listen(piece.onRemoveMarkAffixesData, &CardNode::CdOnRemoveMarkAffixesData);
    listen(piece.onAddTempMarkAffixesData, &CardNode::CdOnAddMarkAffixesData);
    listen(piece.onRemoveTempMarkAffixesData, &CardNode::CdOnRemoveMarkAffixesData);

    // Pieces and marks that were there before the binding raise no event, so they go through the
    // same handlers as later ones and meet the same limits. Lasting marks come first and so take
    // the MaxMarkTiles places before temporary ones.
    for (CardData* attached : piece.attachCardDataList)
        CardDataOnAddAttachCardData(attached);
    for (CardAffixesData* mark : piece.markDataList)
        CdOnAddMarkAffixesData(mark);
    for (CardAffixesData* mark : piece.tempMarkDataList)
        CdOnAddMarkAffixesData(mark);
}

void CardNode::listenToOtherEntry() {
    // Stands apart from the chain below, so an entry that matches here is still tested for the
    // other types and can get both sets of listeners.
    if (auto* temporary = as<TempRelicData>(selectCardData)) {
        listen(temporary->onCurrentBattleCountChangeAction, &CardNode::redraw);
        listen(temporary->onUseCountChangeAction, &CardNode::redraw);
    }
    if (auto* relic = as<RelicData>(selectCardData)) {
        listen(relic->onLevelChangeAction, &CardNode::redraw);
        listen(relic->onForbidChangeAction, &CardNode::redraw);
    } else if (auto* mission = as<RelicMissionData>(selectCardData)) {
        listen(mission->onValueChangeAction, &CardNode::redraw);
    } else if (auto* perk = as<NpcCapabilityData>(selectCardData)) {
        listen(perk->onTriggerCountChangeAction, &CardNode::redraw);
    }
}

// A top tile takes 25 attached pieces, a tile at index 1 takes 5, and deeper tiles take none,
// which ends the nesting. Queued pieces count too: with 20 tiles made and 5 waiting, the next
// piece is dropped.
void CardNode::CardDataOnAddAttachCardData(CardData* data) {
    if (nestingIndex > 1)
        return;
    const size_t limit = nestingIndex == 1 ? MaxAttachedOnAttachedTile : MaxAttachedOnTopTile;
    if (attachNodeList.size() + prepareAttachDataList.size() >= limit)
        return;
    // Only a tile with a queue listens to the frames: most never have one.
    if (prepareAttachDataList.empty())
        listen(CustomTimers::Instance()->onUpdateAction, &CardNode::TimerOnUpdateAction);
    prepareAttachDataList.emplace_back(data);
}

void CardNode::TimerOnUpdateAction(float) {
    if (prepareAttachDataList.empty())
        return;
    // Taken from the front, so tiles appear in the order in which the pieces were attached.
    const Ref<CardData> piece = ListConvert::pop(prepareAttachDataList, 0);
    // Leaving with the last piece keeps the rule that the tile listens exactly while the queue has
    // something in it; the add handler relies on this when it tests for an empty queue.
    if (prepareAttachDataList.empty())
        unlisten(CustomTimers::Instance()->onUpdateAction);

    const Ref<SimpleCardNode> tile = mainNode()->popSimpleCardNode(attachNodeTr);
    // The index grows by one per level, so the mini tile applies the smaller limit to its own
    // attached pieces, and its badges stay off.
    tile->startByData(piece, {.showActTr = false, .nestingIndex = nestingIndex + 1});
    attachNodeList.push_back(tile);
}

void CardNode::CdOnAddMarkAffixesData(CardAffixesData* mark) {
    if (nestingIndex > 0 || markNodeList.size() >= MaxMarkTiles)
        return;
    const Ref<SimpleCardNode> tile = mainNode()->popSimpleCardNode(markTr);
    tile->startByData(mark);
    markNodeList.push_back(tile);
    refreshMarkNodeGap();
}

// Finds the tile by the identity of the mark and removes one tile per call. A mark that got no
// tile, because of the nesting or the limit, is simply not found.
void CardNode::CdOnRemoveMarkAffixesData(CardAffixesData* mark) {
    const auto found = std::ranges::find_if(
        markNodeList, [mark](SimpleCardNode* tile) { return as<CardAffixesData>(tile->selectCardData) == mark; });
    if (found == markNodeList.end())
        return;
    Refs<SimpleCardNode> removed{*found};
    markNodeList.erase(found);
    returnMiniTiles(removed);
    refreshMarkNodeGap();
}

// Spreads the marks over the full width, taking the first tile's width for all of them. In a width
// of 300, four tiles of 60 leave 60 to spare and get gaps of 20; ten leave -300 and overlap by
// about 33. A single tile gets 0, which avoids dividing by zero.
void CardNode::refreshMarkNodeGap() {
    if (markNodeList.empty())
        return;
    const auto count = static_cast<float>(markNodeList.size());
    const float spare = markLayoutGroup->node->rect().width - count * markNodeList.front()->node->rect().width;
    markLayoutGroup->setSpacing(count > 1 ? spare / (count - 1) : 0);
}

void CardNode::returnMiniTiles(Refs<SimpleCardNode>& tiles) {
    // The exchange empties the member list before the first tile is released, so code that runs
    // during the release finds no half-returned tiles. Each tile is unbound before it enters the
    // pool.
    for (SimpleCardNode* tile : std::exchange(tiles, {})) {
        tile->stopByData();
        mainNode()->pushSimpleCardNode(tile);
    }
}

float CardNode::playShakeAni() {
    return NodeSetter::playAni(shakeAni, "ShakeAni", /*replay=*/true);
}
float CardNode::playIdleAni() {
    return NodeSetter::playAni(shakeAni, "CardIdleAni", /*replay=*/true);
}
float CardNode::playValueNumberAni() {
    return valueNode->playNumberAni();
}
float CardNode::playAtkNumberAni() {
    return atkNode->playNumberAni();
}
float CardNode::playDefenceNumberAni() {
    return defenceNode->playNumberAni();
}
float CardNode::playFoodNumberAni() {
    return foodNode->playNumberAni();
}
float CardNode::playRoundNumberAni() {
    return roundNode->playNumberAni();
}

Canvas* CardNode::addCanvas() {
    // Reuses a canvas that the node already has, so repeated calls do not stack up several.
    return node->getOrAddComponent<Canvas>();
}

void CardNode::removeCanvas() {
    if (Canvas* canvas = node->getComponent<Canvas>())
        canvas->destroy();
}

void CardNode::OnPointerClick(PointerData& pointer) {
    // The base class handles the click even on an unbound tile; the entry's own event needs an
    // entry.
    CustomUIDragObject::OnPointerClick(pointer);
    if (!selectCardData)
        return;
    onClickAction(selectCardData);
    // A handler may have unbound the tile, which also switches the preview off.
    if (showPreviewDataByClick) {
        // The preview is placed from the tile's position, not the pointer's, so it opens at the
        // same spot wherever the tile was hit.
        const Vec2 point = Camera::main()->worldToScreen(node->position());
        UIManager::Instance()->OpenUI<PreviewSelectCardUI>(
            create<PreviewSelectCardUIData>(selectCardData, point.x, point.y, cardUnit));
    }
}
