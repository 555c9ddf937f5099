/*
 * Shows the leaderboard a page at a time in a fixed set of row cells. On start the list from the
 * main node is cut into pages as long as the number of cells, and setCurrentPage then hands the
 * entries of one page to the cells. The arrows call the same method with the neighbouring page.
 */
#include "menus/dormant/ChannalRankUI.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "menus/dormant/ChannelRankCellNode.h"
#include "root/EducationNode.h"
#include "screens/widgets/Paging.h"
#include "services/dormant/PlayerRankData.h"
#include "ui/CommonBtn.h"

#include <fmt/core.h>

namespace {
// Used for the tip's wording alone; changing it here does not alter how long entries are kept.
constexpr int DaysOnTheLeaderboard = 30;
} // namespace

void ChannalRankUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("cellNodeList", cellNodeList);
    fields("leftPageBtn", leftPageBtn);
    fields("rightPageBtn", rightPageBtn);
    fields("titleLabel", titleLabel);
    fields("pageLabel", pageLabel);
    fields("closeBtn", closeBtn);
    fields("fullBtn", fullBtn);
    fields("remindNode", remindNode);
}

void ChannalRankUI::start(IUIData* parameters) {
    BaseUI::start(parameters);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(leftPageBtn->onClickAction, [this] { setCurrentPage(_currentPage - 1); });
    listen(rightPageBtn->onClickAction, [this] { setCurrentPage(_currentPage + 1); });
    titleLabel->text = LocalizedUtils::StringForKey("排行榜");

    // Numbers the backgrounds downwards: of 10 cells, the top one gets 10 and the bottom one 1.
    for (int i = 0; i < countOf(cellNodeList); ++i)
        cellNodeList[i]->start(countOf(cellNodeList) - i);
    rankDataList = splitIntoPagesOf(cellNodeList.size(), mainNode()->rankDataList);
    // The page field begins at -1, so this first call is not mistaken for a repeat and does fill
    // the cells.
    setCurrentPage(0);

    listen(remindNode->onPointerEnterAction, [this] {
        switchTextTip(tipState, TipState::Show, LocalizedUtils::Format("上榜记录仅保留{0}天", DaysOnTheLeaderboard));
    });
    listen(remindNode->onPointerExitAction, [this] { switchTextTip(tipState, TipState::None); });
}

void ChannalRankUI::stop() {
    for (ChannelRankCellNode* cell : cellNodeList)
        cell->stop();
    BaseUI::stop();
}

void ChannalRankUI::setCurrentPage(int page) {
    // Stores the new page and compares the old one in a single step.
    if (std::exchange(_currentPage, page) == page)
        return;
    const int pages = countOf(rankDataList);
    leftPageBtn->node->setActive(page > 0);
    // Hiding the arrows at both ends is what keeps the page in range, as no clamping is done here.
    // Of 3 pages, page 2 hides the right arrow.
    rightPageBtn->node->setActive(page < pages - 1);
    pageLabel->text = fmt::format("{}/{}", page + 1, pages);

    const Refs<PlayerRankData> rows = ListConvert::listValue(rankDataList, page);
    // Cells beyond a short last page get null, which clears the former player and hides the row.
    for (int i = 0; i < countOf(cellNodeList); ++i)
        cellNodeList[i]->setPlayerRankData(i < countOf(rows) ? rows[i].get() : nullptr);
}
