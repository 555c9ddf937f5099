/*
 * Fills a window with one pooled cell for each pair of a source and a target piece, and passes on
 * the pair whose cell is clicked. The click goes from the cell to the window, which raises its
 * event and then closes itself. Cells are borrowed in start() and go back in stop(), and both have
 * to use the same pool key.
 */
#include "screens/dormant/CardEvoleSelectUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"

namespace {

constexpr const char* EvolveCellPool = "CardEvoleCellNode";

} // namespace

void CardEvoleSelectUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("cardNodeTr", cardNodeTr);
    fields("cell", cell);
    fields("closeBtn", closeBtn);
}

void CardEvoleSelectUI::start(IUIData* data) {
    TripUI::start(data);
    setStage(runningChapter());
    cardDataList = as<CardEvoleSelectUIData>(data)->cardDataList;
    for (const auto& [source, target] : cardDataList) {
        selectCardNodeList.emplace_back(CellPool::lend<CardEvoleCellNode>(EvolveCellPool, cell, cardNodeTr));
        selectCardNodeList.back()->start(this, source, target);
    }
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
}

void CardEvoleSelectUI::stop() {
    CellPool::stopAll(EvolveCellPool, selectCardNodeList);
    TripUI::stop();
}

void CardEvoleSelectUI::selectAction(CardData* source, CardData* target) {
    // Clicks that arrive once the window is closing are dropped, so they cannot raise the event
    // again.
    if (isClosing())
        return;
    onSelectAction(source, target);
    closeUI();
}

void CardEvoleCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("originNode", originNode);
    fields("targetNode", targetNode);
}

void CardEvoleCellNode::start(CardEvoleSelectUI* window, CardData* source, CardData* target) {
    ui = window;
    sourceData = source;
    targetData = target;
    originNode->startByCardData(nullptr, source);
    targetNode->startByCardData(nullptr, target);
    listen(onClickAction, [this] { ui->selectAction(sourceData, targetData); });
}

void CardEvoleCellNode::stop() {
    // The cell is pooled and start() adds a click listener every time, so a listener left here
    // would make one later click report twice.
    unlistenAll();
    targetNode->stopByCardData();
    originNode->stopByCardData();
    sourceData = nullptr;
    targetData = nullptr;
}
