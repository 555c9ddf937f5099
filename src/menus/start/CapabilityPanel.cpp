/*
 * Fills the talent panel from two lists picked by unlock type. Single talents become tiles that
 * stay while the panel is shown; List talents are cut into pages, and rows exist for the current
 * page alone. show() lends the cells, registers the listeners and joins auto-play. hide() leaves
 * auto-play first, then stops cells and counters, and lets the base class drop the listeners last.
 * A change to a Single talent recomputes the advert reward, and a change to a card group refreshes
 * the rows on view.
 */
#include "menus/start/CapabilityPanel.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "foundation/IC.h"
#include "menus/start/CapabilityCellNode.h"
#include "menus/start/CapabilitySingleCellNode.h"
#include "menus/start/ProfileCounters.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"
#include "progression/CardGroupData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterDataRoot.h"
#include "screens/widgets/Paging.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

namespace {
constexpr int LeastAdsReward = 48;
constexpr int MostAdsReward = 98;

Refs<CapabilityData> talentsOf(CapabilityUnlockType type) {
    return EducationData::Instance()->capabilityDataRoot()->dataListByUnlockType.get(type);
}
} // namespace

void CapabilityPanel::describe(Fields& fields) {
    StartBasePanel::describe(fields);
    fields("talentTitle", talentTitle);
    fields("cardTitle", cardTitle);
    fields("pageLabel", pageLabel);
    fields("talentNode", talentNode);
    fields("giftNode", giftNode);
    fields("listCellParent", listCellParent);
    fields("listCellTemplate", listCellTemplate);
    fields("singleCellParent", singleCellParent);
    fields("singleCellTemplate", singleCellTemplate);
    fields.optional("returnBtn", returnBtn);
    fields.optional("fullBtn", fullBtn);
    fields("leftBtn", leftBtn);
    fields("rightBtn", rightBtn);
    fields("adsBtn", adsBtn);
}

void CapabilityPanel::show() {
    StartBasePanel::show();
    cardTitle->text = LocalizedUtils::StringForKey("流派");
    talentTitle->text = LocalizedUtils::StringForKey("天赋");
    talentNode->start(mainData()->heroCacheData());
    giftNode->start(mainData()->heroCacheData());
    // Both buttons are optional in describe(), so either can be null here. The cast gives the two
    // pointers one common type for the list.
    for (CustomUIDragObject* back : {static_cast<CustomUIDragObject*>(returnBtn), fullBtn.get()})
        if (back)
            listen(back->onClickAction, &CapabilityPanel::clickReturnBtnAction);

    showTiles();
    showChain();
    listen(adsBtn->onClickAction, &CapabilityPanel::AdsBtnOnClickAction);
    // Called by hand once, so that the advert button carries its reward before the first talent
    // event arrives.
    SingleDataOnCompleteChangeAction();
    mainNode()->addAuto(this);
}

void CapabilityPanel::clickReturnBtnAction() {
    onClickReturnBtnAction();
}

void CapabilityPanel::hide() {
    mainNode()->removeAuto(this);
    clearRows();
    CellPool::stopAll(singleCellTemplate, singleCellNodes);
    talentNode->stop();
    giftNode->stop();
    StartBasePanel::hide();
}

void CapabilityPanel::showTiles() {
    for (CapabilityData* talent : talentsOf(CapabilityUnlockType::Single)) {
        singleCellNodes.emplace_back(CellPool::lend<CapabilitySingleCellNode>(singleCellTemplate, singleCellParent));
        singleCellNodes.back()->start(mainData()->heroCacheData(), talent);
        listen(talent->onCompleteChangeAction, &CapabilityPanel::SingleDataOnCompleteChangeAction);
        listen(talent->onStateChangeAction, &CapabilityPanel::SingleDataOnCompleteChangeAction);
    }
}

void CapabilityPanel::showChain() {
    capabilityDatas = splitIntoPagesOf(rightPageCellNodeCount, talentsOf(CapabilityUnlockType::List));
    int reached = 0;
    // Later pages overwrite earlier ones: with completed talents on pages 0 and 1 of three,
    // reached ends at 1. With none completed it stays 0.
    for (int page = 0; page < countOf(capabilityDatas); ++page)
        if (std::ranges::any_of(capabilityDatas[page], &CapabilityData::isComplete))
            reached = page;
    // A page of what every player owns from the start is no progress, and would hide the first offer.
    const auto isGiven = [](CapabilityData* talent) { return talent->config->complete; };
    // If page 0 holds only given talents and page 1 has nothing completed, the panel opens on page
    // 1. The bounds test comes first, so that the last page is kept and an empty list is not
    // indexed.
    if (reached + 1 < countOf(capabilityDatas) && std::ranges::all_of(capabilityDatas[reached], isGiven))
        ++reached;
    // hide() clears the rows but keeps the page number. Without this reset, reopening on the same
    // page would make setCurrentPage return early and leave the list empty.
    _currentPage = IC::NotFound;
    setCurrentPage(reached);

    listen(leftBtn->onClickAction, &CapabilityPanel::clickLeftBtn);
    listen(rightBtn->onClickAction, &CapabilityPanel::clickRightBtn);
    for (CardGroupData* group : mainData()->chapterDataRoot()->cardGroupDataList) {
        listen(group->onIsSelectByPlayerChangeAction, &CapabilityPanel::refreshBuildChoices);
        listen(group->onUnlockStateChangeAction, &CapabilityPanel::refreshBuildChoices);
    }
}

void CapabilityPanel::clickLeftBtn() {
    setCurrentPage(_currentPage - 1);
}

void CapabilityPanel::clickRightBtn() {
    setCurrentPage(_currentPage + 1);
}

void CapabilityPanel::setCurrentPage(int page) {
    // Stores the new page and compares the old one in a single step, so asking for the current
    // page again does not rebuild its rows.
    if (std::exchange(_currentPage, page) == page)
        return;
    const int pages = countOf(capabilityDatas);
    // With three pages, page 0 shows only the right arrow and "1/3", and page 2 only the left
    // arrow and "3/3". A single page has neither arrows nor label.
    leftBtn->node->setActive(page > 0);
    rightBtn->node->setActive(page < pages - 1);
    pageLabel->node->setActive(pages > 1);
    pageLabel->text = fmt::format("{}/{}", page + 1, pages);

    clearRows();
    // show() passes page 0 even when there are no pages, and this stops it from indexing an empty
    // list.
    if (page < 0 || page >= pages)
        return;
    for (CapabilityData* talent : capabilityDatas[page]) {
        cellNodes.emplace_back(CellPool::lend<CapabilityCellNode>(listCellTemplate, listCellParent));
        cellNodes.back()->start(mainData()->heroCacheData(), talent);
    }
}

// setCurrentPage appends new rows right after this call, so cellNodes has to be empty when it
// returns.
void CapabilityPanel::clearRows() {
    CellPool::stopAll(listCellTemplate, cellNodes);
}

// Rows of other pages need no refresh, because they are lent and started anew when their page is
// turned to.
void CapabilityPanel::refreshBuildChoices() {
    for (CapabilityCellNode* row : cellNodes)
        row->refreshSelectCardGroupBtn();
}

// Searches the whole talent list and not just the page on view, so auto-play can buy a talent
// whose row is not showing.
CapabilityData* CapabilityPanel::checkCapabilityPanelRedPoint() const {
    return firstWhere(mainData()->capabilityDataRoot()->dataList, [this](CapabilityData* talent) {
        return talent->isUnlock() && mainData()->heroCacheData()->checkTalentEnough(talent->cost());
    });
}

int CapabilityPanel::getAdsReward() const {
    // Starting from the upper bound caps the result and also answers for the case where each tile
    // is finished. Unfinished prices of 60 and 120 give 60, a cheapest price of 30 is raised to
    // 48, and no unfinished tile gives 98.
    int cheapest = MostAdsReward;
    for (const CapabilityData* talent : talentsOf(CapabilityUnlockType::Single))
        if (!talent->isComplete())
            cheapest = std::min(cheapest, talent->cost());
    return std::max(cheapest, LeastAdsReward);
}

void CapabilityPanel::SingleDataOnCompleteChangeAction() {
    adsBtn->countLabel->text = fmt::format("+{}", getAdsReward());
}

void CapabilityPanel::AdsBtnOnClickAction() {
    // The reward is worked out when the callback runs, not when the button is clicked. This
    // callback uses the panel, hence keepingAlive; the other captures nothing and needs no owner.
    const auto pay = [this] { mainData()->addTalet(mainData()->heroCacheData(), getAdsReward()); };
    const auto explain = [] { UIManager::showTipUI(LocalizedUtils::StringForKey("暂无可观看的广告")); };
    mainNode()->tryPlayAd("", keepingAlive(this, pay), unowned(explain));
}

void CapabilityPanel::tryTriggerAuto() {
    // Turning to the right tab uses up this step, and the purchase waits for a later call.
    if (startUI->autoSelectTab())
        return;
    if (CapabilityData* talent = checkCapabilityPanelRedPoint())
        mainData()->tryCompleteCapabilityData(mainData()->heroCacheData(), talent);
}
