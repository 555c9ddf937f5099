/*
 * Shows the trips of one map layer as stops. A group borrows a stop for each trip, and the stop
 * follows the trip's state, asks the run to enter it on a click, and shows its description once
 * the pointer has rested there. The window has to pass its updates down through the group, since
 * the delay of the tip is counted in them. Every change of the tip goes through setTipState(),
 * which opens and closes the tooltip.
 */
#include "screens/maps/EndlessMapTripGroupNode.h"

#include "engine/animation/Animation.h"
#include "engine/draw/Image.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "runs/ChapterData_Endless.h"
#include "runs/EndlessBattleObject.h"
#include "runs/TripData.h"
#include "screens/maps/EndlessBattleMapUI.h"
#include "ui/CellPool.h"
#include "ui/UIManager.h"
#include "units/EnemyRegionData.h"

namespace {
constexpr float StopTipDelay = 2.0f / 3;

Color lineColorOf(const EnemyRegionData* region) {
    static const OrderedMap<int, Color> lineColorByMap{
        {1, Color::rgb(0x777055)}, {2, Color::rgb(0x1B6F65)}, {3, Color::rgb(0xA2452B)}};
    constexpr Color defaultLineColor = Color::rgb(0x46331B);
    // No region, or one whose id is not 1, 2 or 3, gives the default colour.
    return region ? lineColorByMap.get(region->id, defaultLineColor) : defaultLineColor;
}
} // namespace

void EndlessBattleTripNode::describe(Fields& fields) {
    MapStop::describe(fields);
    fields("ani", ani);
}

bool EndlessBattleTripNode::CheckCanNavigation() const {
    return tripData && tripData->isUnLock() && MapStop::CheckCanNavigation();
}

void EndlessBattleTripNode::start(EndlessBattleMapUI* map, TripData* trip) {
    ui = map;
    showTrip(trip);
    listen(onClickAction, &EndlessBattleTripNode::NodeOnClickAction);
    listen(onPointerEnterAction, [this] { hover(true); });
    listen(onPointerExitAction, [this] { hover(false); });
    listen(trip->onStateChangeAction, &EndlessBattleTripNode::TripDataOnStateChangeAction);
    TripDataOnStateChangeAction();
    setTipState(TipState::Hide);
}

void EndlessBattleTripNode::stop() {
    // The tooltip is shown by UIManager and not by the stop, so one that is still open has to be
    // closed before the stop goes back to its pool.
    setTipState(TipState::None);
    MapStop::stop();
}

void EndlessBattleTripNode::update(float dt) {
    if (_tipState != TipState::Wait)
        return;
    currentDelay += dt;
    // With updates of 0.1 seconds the tip opens on the seventh: 0.6 is still below the delay of
    // about 0.67, and 0.7 is above it.
    if (currentDelay > StopTipDelay)
        setTipState(TipState::Show);
}

void EndlessBattleTripNode::addNextNode(EndlessBattleTripNode* next) {
    const Node* line = addLine(next, ui->getLinePanel());
    // There may be no line, or one without an image; then nothing is coloured.
    if (auto* image = line ? line->getComponent<Image>() : nullptr)
        image->color = lineColorOf(ui->chapterData->currentRegionData);
}

void EndlessBattleTripNode::setTipState(TipState state) {
    // Asking for the present state changes nothing, so a repeated Wait does not start the delay
    // over.
    if (state == _tipState)
        return;
    if (_tipState == TipState::Show)
        UIManager::hideToolTip();
    _tipState = state;
    currentDelay = 0;
    if (state != TipState::Show)
        return;
    // The state is already Show here, so a trip without a description needs the nested call to end
    // in Hide. update() then leaves the stop alone until the pointer enters again.
    if (const std::string description = tripData->selectDesc(); description.empty())
        setTipState(TipState::Hide);
    else
        UIManager::showToolTip(description);
}

void EndlessBattleTripNode::TripDataOnStateChangeAction() {
    mask->node->setActive(!tripData->isUnLock());
    if (tripData->isUnLock())
        ani->play("BreathFastAndShakeAni");
    else
        ani->stop();
}

void EndlessBattleTripNode::NodeOnClickAction() {
    if (tripData->isUnLock())
        ui->battleObject->tryEnterTripStay(tripData);
}

void EndlessBattleTripNode::hover(bool entered) {
    setTipState(entered ? TipState::Wait : TipState::Hide);
    // A stop that closed while the pointer was on it must still shrink back.
    swell(entered && tripData->isUnLock());
}

void EndlessMapTripGroupNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("tripTemplate", tripTemplate);
}

void EndlessMapTripGroupNode::start(EndlessBattleMapUI* map, const Refs<TripData>& trips) {
    for (TripData* trip : trips) {
        tripNodeList.emplace_back(CellPool::lend<EndlessBattleTripNode>(tripTemplate, node));
        tripNodeList.back()->start(map, trip);
    }
}

void EndlessMapTripGroupNode::stop() {
    CellPool::stopAll(tripTemplate, tripNodeList);
}

void EndlessMapTripGroupNode::update(float dt) {
    for (EndlessBattleTripNode* tripNode : tripNodeList)
        tripNode->update(dt);
}

bool EndlessMapTripGroupNode::holdsCompletedTrip() const {
    // One completed trip marks the whole layer as passed, which is what the map's resetPos()
    // searches by. A group without stops gives false.
    return std::ranges::any_of(tripNodeList, [](EndlessBattleTripNode* each) { return each->tripData->isComplete(); });
}
