/*
 * Cuts a list of entries into pages as long as the list of cells and moves between them with two
 * buttons. setDatas and the buttons both end in setCurrentPage, which empties the cells, refills
 * them one after another and then updates the pager. Call start before setDatas, since start drops
 * the stored pages.
 */
#include "screens/popups/ISelectDataPageNode.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeAction.h"
#include "screens/popups/RankCellNode.h"
#include "screens/widgets/Paging.h"
#include "ui/CommonBtn.h"

void ISelectDataPageNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("cellNodes", cellNodes);
    fields("pagePanel", pagePanel);
    fields("leftBtn", leftBtn);
    fields("rightBtn", rightBtn);
    fields("pageLabel", pageLabel);
}

void ISelectDataPageNode::start(bool showPagerForOnePage) {
    showPageWhenOne = showPagerForOnePage;
    dataList.clear();
    for (RankCellNode* cell : cellNodes)
        cell->start(/*showPreviewDataByClick=*/true);
    listen(leftBtn->onClickAction, &ISelectDataPageNode::clickLeftBtnAction);
    listen(rightBtn->onClickAction, &ISelectDataPageNode::clickRightBtnAction);
    refreshView();
}

void ISelectDataPageNode::stop() {
    // Done before the cells stop, because leaving a page also cancels its pending fills, which
    // could otherwise reach a stopped cell.
    setCurrentPage(IC::NotFound);
    unlistenAll();
    for (RankCellNode* cell : cellNodes)
        cell->stop();
}

void ISelectDataPageNode::setDatas(const Refs<ISelectCardData>& entries) {
    dataList = splitIntoPagesOf(cellNodes.size(), entries);
    // Without this, new content would not appear while page 0 is showing, as setCurrentPage
    // ignores an unchanged value.
    page = IC::NotFound;
    setCurrentPage(0);
}

void ISelectDataPageNode::setCurrentPage(int value) {
    constexpr float SecondsBetweenCells = 1.0f / 30;
    if (std::exchange(page, value) == value)
        return;
    // Fills still waiting from the last page would put its entries among the new ones.
    NodeAction::stopAllActions(node);
    for (RankCellNode* cell : cellNodes)
        cell->setCardData(nullptr);

    const Refs<ISelectCardData> entries = ListConvert::listValue(dataList, page);
    for (int i = 0; i < countOf(entries); ++i) {
        RankCellNode* cell = cellNodes[i];
        // Tile 0 has no delay, and tile 3 waits 3/30 = 0.1 seconds.
        NodeAction::runDelay(node, static_cast<float>(i) * SecondsBetweenCells,
                             whileAlive(cell, [cell, entry = entries[i]] { cell->setCardData(entry); }));
    }
    refreshView();
}

void ISelectDataPageNode::refreshView() {
    const int pages = countOf(dataList);
    pagePanel->setActive(pages > (showPageWhenOne ? 0 : 1));
    leftBtn->node->setActive(page > 0);
    rightBtn->node->setActive(page < pages - 1);
    pageLabel->text = std::to_string(page + 1) + "/" + std::to_string(pages);
}

void ISelectDataPageNode::clickLeftBtnAction() {
    setCurrentPage(page - 1);
}

void ISelectDataPageNode::clickRightBtnAction() {
    setCurrentPage(page + 1);
}
