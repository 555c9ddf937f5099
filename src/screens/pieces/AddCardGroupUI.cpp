/*
 * Shows a random choice of unlocked card groups and adds the picked one to the run's deal pool.
 * The window borrows one pooled cell for each group, and a cell reports its confirm button through
 * onSelectCardGroupAction, which leads to pick. Automatic play goes through the same pick with a
 * random cell. Closing hands the cells back to the pool.
 */
#include "screens/pieces/AddCardGroupUI.h"

#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "pieces/CardData.h"
#include "progression/CardGroupData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterDataRoot.h"
#include "screens/popups/ISelectDataPageNode.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"

namespace {

constexpr const char* GroupCellPool = "AddCardGroupCellNode";

} // namespace

void AddCardGroupUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("tr", tr);
    fields("cell", cell);
    fields("cancelBtn", cancelBtn);
}

void AddCardGroupUI::start(IUIData* data) {
    BaseUI::start(data);
    // Has to be set before drawGroups, which asks it for the groups already dealt. The data passed
    // in must be an AddCardGroupUIData.
    activeData = as<AddCardGroupUIData>(data)->activeData;
    listen(cancelBtn->onClickAction, &BaseUI::closeUI);
    for (CardGroupData* group : drawGroups()) {
        auto* offer = CellPool::lend<AddCardGroupCellNode>(GroupCellPool, cell, tr);
        offer->start(this, group);
        listen(offer->onSelectCardGroupAction, &AddCardGroupUI::pick);
        cellNodeList.emplace_back(offer);
    }
    mainNode()->addAuto(this);
    // With no group left to offer, the window closes itself at once.
    if (cellNodeList.empty())
        closeUI();
}

void AddCardGroupUI::stop() {
    mainNode()->removeAuto(this);
    // The member list is emptied first, then each cell is stopped and its event disconnected
    // before the pool can lend it again.
    for (AddCardGroupCellNode* offer : std::exchange(cellNodeList, {})) {
        offer->stop();
        unlisten(offer->onSelectCardGroupAction);
        CellPool::giveBack(GroupCellPool, offer);
    }
    BaseUI::stop();
}

// Works on a filtered copy, so trimming it to MostGroups leaves the chapter's own list whole.
Refs<CardGroupData> AddCardGroupUI::drawGroups() const {
    const auto dealt = activeData->getCardDealGroupDatas();
    auto groups = filtered(mainData()->chapterDataRoot()->cardGroupDataList,
                           [&dealt](CardGroupData* group) { return group->isUnlock && !contains(dealt, group); });
    ListConvert::keepRandom(groups, MostGroups);
    return groups;
}

// A second click or an automatic pick during closing is ignored, so one visit adds one group.
void AddCardGroupUI::pick(CardGroupData* group) {
    if (isClosing())
        return;
    activeData->addCardDataToCardDealPoolByCardGroup(group, 1);
    closeUI();
}

void AddCardGroupUI::tryTriggerAuto() {
    if (const auto offer = ListConvert::getRandomOne(cellNodeList))
        pick(offer->groupData);
}

void AddCardGroupCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("bg", bg);
    fields("nameLabel", nameLabel);
    fields("pageNode", pageNode);
    fields("confirmBtn", confirmBtn);
}

void AddCardGroupCellNode::start(AddCardGroupUI* window, CardGroupData* group) {
    ui = window;
    groupData = group;
    bg->sprite = group->config->bg();
    nameLabel->text = group->config->name();
    // The group is read at the time of the click, so this listener has to be gone before stop
    // clears groupData.
    listen(confirmBtn->onClickAction, [this] { onSelectCardGroupAction(groupData); });

    Refs<CardData> pieces;
    for (CardConfig* kind : group->config->mainCardList)
        pieces.push_back(kind->getCardData());
    pageNode->start(/*showPageWhenOne=*/true);
    pageNode->setDatas(pieces);
}

void AddCardGroupCellNode::stop() {
    pageNode->stop();
    unlistenAll();
    groupData = nullptr;
}
