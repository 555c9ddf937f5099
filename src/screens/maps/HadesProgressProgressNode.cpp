/*
 * Draws a run's regions as a row of pooled cells and opens the current one into a bead for each
 * layer. When the current trip changes, the outer node compares each cell's index with the current
 * region and hands the cell a state. A cell that enters Stay borrows its beads and listens to the
 * same event itself, so it moves them on for as long as the region lasts. Leaving Stay drops both
 * the beads and the listener. Cells must be started before they get a state, because the bead
 * count comes from the run.
 */
#include "screens/maps/HadesProgressProgressNode.h"

#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "runs/ChapterData_Hades.h"
#include "runs/TripData.h"
#include "ui/CellPool.h"

void HadesStayCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("currentObj", currentObj);
    fields("bossObj", bossObj);
    fields("completeObj", completeObj);
    fields("lockObj", lockObj);
}

// A boss bead ignores the state: it shows bossObj alone, whether its layer is done, current or
// still locked.
void HadesStayCellNode::setState(State state) {
    bossObj->setActive(isBoss);
    completeObj->setActive(!isBoss && state == State::Complete);
    currentObj->setActive(!isBoss && state == State::Current);
    lockObj->setActive(!isBoss && state == State::Lock);
}

void HadesProgressCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("stayCellTemplate", stayCellTemplate);
    fields("finalObj", finalObj);
    fields("lockObj", lockObj);
    fields("completeObj", completeObj);
    fields("stayObj", stayObj);
    fields("stayTr", stayTr);
}

void HadesProgressCellNode::start(ChapterData* run) {
    chapterData = run;
    setState(State::None);
}

// At most one of the four objects is active; None hides them all.
void HadesProgressCellNode::setCompleteState(State state) {
    setState(state);
    finalObj->setActive(state == State::Final);
    lockObj->setActive(state == State::Lock);
    completeObj->setActive(state == State::Complete);
    stayObj->setActive(state == State::Stay);
}

void HadesProgressCellNode::setState(State state) {
    // Staying in the same region returns here, so the beads survive a trip change and only their
    // own states are refreshed.
    if (state == _state)
        return;
    // The listener belongs to Stay. If it outlived that state, coming back to Stay would add a
    // second one.
    unlistenAll();
    for (HadesStayCellNode* cell : std::exchange(_cellNodes, {}))
        CellPool::giveBack(stayCellTemplate, cell);
    _state = state;
    if (state == State::Stay)
        addLayerCells();
}

void HadesProgressCellNode::addLayerCells() {
    const int layers = countOf(chapterData->tripDataList);
    for (int layer = 0; layer < layers; ++layer) {
        _cellNodes.emplace_back(CellPool::lend<HadesStayCellNode>(stayCellTemplate, stayTr));
        // The last layer gets the boss bead; with five layers that is layer 4.
        _cellNodes.back()->start(layer == layers - 1);
    }
    listen(chapterData->onCurrentTripChangeAction, &HadesProgressCellNode::ChapterDataOnCurrentTripChangeAction);
    // The event only reports later changes, so the first states are set by hand.
    ChapterDataOnCurrentTripChangeAction();
}

void HadesProgressCellNode::ChapterDataOnCurrentTripChangeAction() {
    using Bead = HadesStayCellNode::State;
    const auto& layers = chapterData->tripDataList;
    const auto found = std::ranges::find_if(
        layers, [this](const auto& layer) { return contains(layer, chapterData->currentTripData); });
    // If no layer holds the current trip, -1 matches no layer and exceeds none, so each bead gets
    // Lock. With four layers and the trip in layer 1, the beads get Complete, Current, Lock, Lock.
    const auto current = found == layers.end() ? -1 : found - layers.begin();
    for (int layer = 0; layer < countOf(_cellNodes); ++layer)
        _cellNodes[layer]->setState(layer == current ? Bead::Current : layer < current ? Bead::Complete : Bead::Lock);
}

void HadesProgressProgressNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("progressCellTemplate", progressCellTemplate);
}

void HadesProgressProgressNode::start(ChapterData_Endless* run) {
    chapterData = as<ChapterData_Hades>(run);
    // Another kind of run leaves chapterData null, and the return below comes before any cell is
    // borrowed or event heard.
    node->setActive(chapterData != nullptr);
    if (!chapterData)
        return;
    for (int region = 0; region < ChapterData_Hades::progressCount; ++region) {
        _cellNodes.emplace_back(CellPool::lend<HadesProgressCellNode>(progressCellTemplate, node));
        _cellNodes.back()->start(run);
    }
    listen(run->onCurrentTripChangeAction, &HadesProgressProgressNode::ChapterDataOnCurrentTripChangeAction);
    ChapterDataOnCurrentTripChangeAction();
}

void HadesProgressProgressNode::stop() {
    unlistenAll();
    CellPool::stopAll(progressCellTemplate, _cellNodes);
}

void HadesProgressProgressNode::ChapterDataOnCurrentTripChangeAction() {
    using State = HadesProgressCellNode::State;
    // Progress counts from 1 and cells from 0. With four cells and progress 2, the states are
    // Complete, Stay, Lock, Final. The last cell shows Final only while it lies ahead; once
    // current, it becomes Stay like the others.
    const int current = chapterData->currentProgress() - 1;
    for (int region = 0; region < countOf(_cellNodes); ++region) {
        const State ahead = region == countOf(_cellNodes) - 1 ? State::Final : State::Lock;
        _cellNodes[region]->setCompleteState(region == current  ? State::Stay
                                             : region < current ? State::Complete
                                                                : ahead);
    }
}
