/*
 * Lists the relic missions of the current run, one pooled cell each. The panel borrows and starts
 * the cells, and each cell then follows its own mission's events until it is stopped.
 */
#include "dormant/windows/RelicPanelMissionPanel.h"

#include "battle/TripObject_Battle.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "runs/ChapterData.h"
#include "screens/widgets/CardNode.h"
#include "ui/CellPool.h"

namespace {

constexpr auto MissionCellPool = "RelicMissionCellNode";

} // namespace

void RelicMissionCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("descLabel", descLabel);
    fields("cardNode", cardNode);
}

void RelicMissionCellNode::start(RelicMissionData* mission) {
    data = mission;
    cardNode->startByData(mission->relicData(), {.showPreviewDataByClick = true});
    listen(mission->onStateChangeAction, &RelicMissionCellNode::refreshView);
    listen(mission->onValueChangeAction, &RelicMissionCellNode::refreshView);
    // The events report only later changes, so the first text is set by hand.
    refreshView();
}

void RelicMissionCellNode::stop() {
    // Listening ends before data is cleared, because refreshView() reads data without a null
    // check.
    unlistenAll();
    cardNode->stopByData();
    data = nullptr;
}

void RelicMissionCellNode::refreshView() {
    descLabel->text = data->getDesc();
}

void RelicPanelMissionPanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("tr", tr);
    fields("cellTemplate", cellTemplate);
    fields("fullBtn", fullBtn);
}

void RelicPanelMissionPanel::start(TripObject_Battle* tripObject) {
    // This only hides the panel; its cells keep following their missions until stop().
    listen(fullBtn->onClick, [this] { node->setActive(false); });
    for (RelicMissionData* mission : tripObject->chapterData()->relicMissionDataList) {
        // The missions are read once, so one added later needs a new start.
        cellNodeList.push_back(CellPool::lend<RelicMissionCellNode>(MissionCellPool, cellTemplate, tr));
        cellNodeList.back()->start(mission);
    }
}

void RelicPanelMissionPanel::stop() {
    // The pool name must match the one used for lending.
    CellPool::stopAll(MissionCellPool, cellNodeList);
    unlistenAll();
}
