/*
 * Lays out the whole map of a run as columns of stops joined by lines, with the hero's figure on
 * the current trip. The window lends a column for each layer, and each column lends a stop for
 * each of its trips; the lines are drawn once all columns stand. Afterwards stops redraw
 * themselves on events from the run and from their trip, while line positions are refreshed on
 * each update as long as a trip is being chosen. Clicking a stop passes its trip to the run's
 * controller.
 */
#include "screens/dormant/BattleMapUI.h"

#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/figure/Figure.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/NodeAction.h"
#include "runs/BattleObject.h"
#include "runs/TripData.h"
#include "ui/CellPool.h"

namespace {
constexpr float FixedMapHeroScale = 1.5f;
}

BattleMapUIData::BattleMapUIData(BattleObject* controller, std::vector<Refs<TripData>> layers)
    : battleObject(controller), tripDataList(std::move(layers)) {}

void BattleTripNode::describe(Fields& fields) {
    MapStop::describe(fields);
    fields("heroSaTr", heroSaTr);
}

void BattleTripNode::start(BattleMapUI* map, TripData* trip) {
    ui = map;
    showTrip(trip);
    // Either a new current trip or a new state of this trip can open or lock the stop, so both
    // lead to a refresh. The method is virtual, so an override is reached through the same
    // pointer.
    listen(map->battleObject->onCurrentTripDataChangeAction, &BattleTripNode::refreshView);
    listen(trip->onStateChangeAction, &BattleTripNode::refreshView);
    refreshView();
    listen(onClickAction, &BattleTripNode::NodeOnClickAction);
    listen(onPointerEnterAction, &BattleTripNode::NodeOnPointerEnterAction);
    listen(onPointerExitAction, &BattleTripNode::NodeOnPointerExitAction);
}

void BattleTripNode::NodeOnClickAction() {
    ui->battleObject->tryEnterTripStay(tripData);
}

void BattleTripNode::NodeOnPointerEnterAction() {
    swell(true);
}

void BattleTripNode::NodeOnPointerExitAction() {
    swell(false);
}

// The line goes into the panel shared by the whole window, not under the stop.
void BattleTripNode::addNextNode(BattleTripNode* next) {
    addLine(next, ui->linePanel);
}

// A locked trip wears the mask and takes no input; an open one is the reverse.
void BattleTripNode::refreshView() {
    const bool open = tripData->isUnLock();
    mask->node->setActive(!open);
    canvasGroup()->interactable = open;
    canvasGroup()->blocksRaycasts = open;
}

void AlinaBattleTripNode::stop() {
    node->setActive(true);
    BattleTripNode::stop();
}

void AlinaBattleTripNode::refreshView() {
    BattleTripNode::refreshView();
    // Hides by alpha instead of switching the node off, which would take it out of the column's
    // layout. The value is written on each refresh, so a stop lent again for an unfinished trip is
    // visible.
    canvasGroup()->alpha = tripData->isComplete() ? 0 : 1;
}

void AlinaBattleTripNode::refreshLinePos() {
    BattleTripNode::refreshLinePos();
    // Runs after the base has laid the lines and decides only whether they show. It covers the
    // lines kept by this stop; those leading into it follow the state of the stop that holds them.
    for (const auto& entry : nextNodeLines)
        entry.second->setActive(!tripData->isComplete());
}

void MapTripGroupNode::describe(Fields& fields) {
    fields("tripTemplate", tripTemplate);
}

void MapTripGroupNode::start(BattleMapUI* map, const Refs<TripData>& trips) {
    for (TripData* trip : trips) {
        // The template itself is the key of the pool, so stop must pass the same one.
        tripNodeList.emplace_back(CellPool::lend<BattleTripNode>(tripTemplate, node));
        tripNodeList.back()->start(map, trip);
    }
}

void MapTripGroupNode::stop() {
    CellPool::stopAll(tripTemplate, tripNodeList);
}

void MapTripGroupNode::update() {
    for (BattleTripNode* tripNode : tripNodeList)
        tripNode->refreshLinePos();
}

void BattleMapUI::describe(Fields& fields) {
    RunMapWindow::describe(fields);
    fields("tripGroupTemplate", tripGroupTemplate);
    fields("groupParentTr", groupParentTr);
    fields("linePanel", linePanel);
    fields("saTr", saTr);
    fields("closeBtn", closeBtn);
}

void BattleMapUI::start(IUIData* uiData) {
    RunMapWindow::start(uiData);
    const auto* data = as<BattleMapUIData>(uiData);
    battleObject = data->battleObject;
    for (const auto& layer : data->tripDataList) {
        tripGroupNodeList.emplace_back(CellPool::lend<MapTripGroupNode>(tripGroupTemplate, groupParentTr));
        tripGroupNodeList.back()->start(this, layer);
    }
    // Needs every column to be filled first, since lines run between stops of different columns.
    linkStops(tripGroupNodeList);

    startHero(battleObject, saTr, FixedMapHeroScale);
    // Switches off the holder and not the figure, so the hero appears as soon as refreshSaPos
    // seats it under a stop.
    saTr->setActive(false);
    refreshSaPos();
}

void BattleMapUI::OnUpdate(float dt) {
    RunMapWindow::OnUpdate(dt);
    // The lines are left where they are while the window closes or no trip is being chosen.
    if (isClosing() || !battleObject->isSelectTripState())
        return;
    for (MapTripGroupNode* column : tripGroupNodeList)
        column->update();
}

void BattleMapUI::stop() {
    // Ends running actions on the columns' parent before the columns go back to their pool.
    NodeAction::stopAllActions(groupParentTr);
    CellPool::stopAll(tripGroupTemplate, tripGroupNodeList);
    RunMapWindow::stop();
}

void BattleMapUI::refreshSaPos() {
    const BattleTripNode* current = currentTripNode();
    // Without a current stop the hero returns to the hidden holder. The figure does not keep its
    // world position, and the zero offset below puts it right on its new parent.
    sa->node->setParent(current ? current->heroSaTr : saTr, false);
    sa->node->setLocalPosition(Vec3(0));
}

BattleTripNode* BattleMapUI::currentTripNode() const {
    return findTripNodeByData(battleObject->currentTripData());
}

BattleTripNode* BattleMapUI::findTripNodeByData(const TripData* trip) const {
    return findStop(tripGroupNodeList, trip);
}
