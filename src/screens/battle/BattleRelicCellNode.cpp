/*
 * Shows one relic through a card node and a description, and opens a shared tooltip while the
 * pointer is over it. In portrait no pointer listeners are added, so the tooltip stays shut.
 */
#include "screens/battle/BattleRelicCellNode.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "root/EducationData.h"
#include "screens/widgets/CardNode.h"
#include "ui/UIManager.h"

void BattleRelicCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("cardNode", cardNode);
    fields("descLabel", descLabel);
}

void BattleRelicCellNode::start(ISelectCardData* data) {
    selectCardData = data;
    cardNode->startByData(data);
    descLabel->text = data->selectDesc();
    if (mainData()->isPortrait())
        return;
    listen(onPointerEnterAction, [this] { setTooltipOpen(true); });
    listen(onPointerExitAction, [this] { setTooltipOpen(false); });
}

void BattleRelicCellNode::stop() {
    // A cell can be stopped under the pointer, with no exit event to close its tooltip.
    setTooltipOpen(false);
    unlistenAll();
    cardNode->stopByData();
    selectCardData = nullptr;
}

void BattleRelicCellNode::setTooltipOpen(bool open) {
    // The old state is compared so that a cell hides the shared tooltip only if it had opened it.
    if (open == std::exchange(tooltipOpen, open))
        return;
    if (open)
        UIManager::showToolTip(selectCardData);
    else
        UIManager::hideToolTip();
}
