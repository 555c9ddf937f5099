/*
 * Runs the character screen: a tab for each character, a head panel with hearts and gifts, and the
 * story pages. The panel owns the current character and page. setCurrentNpcData passes a new
 * character to the head panel, picks the story page and then fires an event from which the tabs
 * update their highlight. Head panel and tabs follow the character's own events for unlocking, and
 * the head panel also those for hearts. show() selects a character and lends the tabs, and hide()
 * gives them back and clears the selection.
 */
#include "menus/start/StartNpcPanel.h"

#include "data/CustomGlobalConfig.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/Button.h"
#include "foundation/ObjectConvert.h"
#include "menus/start/ProfileCounters.h"
#include "progression/AbilityUnitCacheData.h"
#include "progression/NpcCapabilityData.h"
#include "progression/NpcDataRoot.h"
#include "root/EducationData.h"
#include "screens/widgets/CardNode.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"

#include <fmt/format.h>

namespace {
constexpr int GiftsPerHeart = 1;
constexpr Color NoGiftColor = Color::rgb(0xFF0000);
constexpr Color StrangerColor = Color::rgb(0x000000);
constexpr float StrangerGiftAlpha = 0.45f;

bool hasHeardLine(const NpcDialogGroupData* page) {
    // A page without lines counts as not heard.
    return std::ranges::any_of(page->dataList, [](const NpcDialogData* line) { return line->hasComplete; });
}

/// The last page with a line that has been heard, or else the first.
NpcDialogGroupData* latestStoryPage(const NpcData* npc) {
    NpcDialogGroupData* latest = nullptr;
    // The first page is taken unconditionally, later ones only if something on them was heard.
    // With heard lines on pages 0 and 2 of four the result is page 2, and with none it is page 0.
    // A character without pages gives null.
    for (NpcDialogGroupData* page : npc->dialogGroupDataList)
        if (!latest || hasHeardLine(page))
            latest = page;
    return latest;
}

std::string storyText(const NpcDialogGroupData& page) {
    std::vector<std::string> lines;
    for (const NpcDialogData* line : page.dataList) {
        // The number comes from the lines gathered so far, so the third line starts with "3.".
        // Unheard lines are masked, not skipped, which keeps the numbering the same as the story
        // is revealed.
        const std::string numbered = fmt::format("{}.{}", lines.size() + 1, line->config->desc());
        lines.push_back(line->hasComplete ? numbered : CustomGlobalConfig::ReplaceStringByGarbledCharacter(numbered));
    }
    return fmt::format("{}", fmt::join(lines, "\n"));
}
} // namespace

void StartNpcHeartCellNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("fillObj", fillObj);
    fields("emptyObj", emptyObj);
}

void StartNpcHeartCellNode::setShowHeart(bool full) {
    fillObj->setActive(full);
    emptyObj->setActive(!full);
}

void StartNpcHeadPanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("headIcon", headIcon);
    fields("heartCellNodes", heartCellNodes);
    fields("nameLabel", nameLabel);
    fields("cardNode", cardNode);
    fields("giftNode", giftNode);
    fields("giftCostLabel", giftCostLabel);
    fields("hintLabel", hintLabel);
    fields("strangerObj", strangerObj);
    fields("sendBtn", sendBtn);
}

void StartNpcHeadPanel::setNpcData(NpcData* npc) {
    // Tests the outgoing character, so it has to run before npcData is replaced. The card was
    // started only if that character had a perk, and is stopped on the same condition.
    if (npcData && npcData->config->capabilityConfig)
        cardNode->stopByData();
    // Comes before the null check, so that clearing the character also ends what the panel
    // listened to for the former one.
    unlistenAll();
    npcData = npc;
    if (!npc)
        return;

    headIcon->sprite = npc->config->headIcon();
    listen(mainData()->heroCacheData()->onGiftChangeAction, &StartNpcHeadPanel::HeroCacheDataOnGiftChangeAction);
    listen(npc->onRelationShipChangeAction, &StartNpcHeadPanel::NpcDataOnRelationShipChangeAction);
    listen(npc->onStateChangeAction, &StartNpcHeadPanel::NpcDataOnStateChangeAction);
    listen(sendBtn->onClickAction, &StartNpcHeadPanel::SendBtnOnClickAction);
    HeroCacheDataOnGiftChangeAction();
    // Goes on to refresh the hearts as well, so these two calls fill everything apart from the
    // portrait and the card.
    NpcDataOnStateChangeAction();
    if (NpcCapabilityConfig* perk = npc->config->capabilityConfig)
        cardNode->startByData(perk->getCapabilityData(), {.showPreviewDataByClick = true});
}

void StartNpcHeadPanel::SendBtnOnClickAction() {
    // Nothing is redrawn here; the listeners set in setNpcData do that when the gifts or the
    // hearts change.
    mainData()->trySendGift(npcData);
}

void StartNpcHeadPanel::HeroCacheDataOnGiftChangeAction() {
    giftCostLabel->text = ObjectConvert::toMPString(GiftsPerHeart);
    giftCostLabel->color = mainData()->heroCacheData()->checkGiftEnough(GiftsPerHeart) ? Color{} : NoGiftColor;
}

void StartNpcHeadPanel::NpcDataOnRelationShipChangeAction() {
    const bool full = npcData->isRelationShipFull();
    // The card needs both full hearts and a perk. The gift parts depend on the hearts alone, so a
    // character without a perk ends with neither.
    cardNode->node->setActive(full && npcData->config->capabilityConfig);
    hintLabel->text = hint();
    giftNode->setActive(!full);
    sendBtn->node->setActive(!full);
    // For someone not met yet the button stays visible but faded, and takes no clicks.
    sendBtn->canvasGroup()->alpha = npcData->isUnlock() ? 1 : StrangerGiftAlpha;
    sendBtn->canvasGroup()->interactable = npcData->isUnlock();
    sendBtn->canvasGroup()->blocksRaycasts = npcData->isUnlock();
    for (int heart = 0; heart < countOf(heartCellNodes); ++heart) {
        // With a relationship of 2, hearts 0 and 1 are full and the others up to the maximum are
        // empty. Cells beyond the maximum are hidden.
        heartCellNodes[heart]->node->setActive(heart < NpcData::maxRelationShip);
        heartCellNodes[heart]->setShowHeart(heart < npcData->relationShip);
    }
}

void StartNpcHeadPanel::NpcDataOnStateChangeAction() {
    headIcon->color = npcData->isUnlock() ? Color{} : StrangerColor;
    strangerObj->setActive(!npcData->isUnlock());
    nameLabel->text = npcData->isUnlock() ? npcData->config->name() : "???";
    // The hint and the gift button depend on isUnlock() too, so a change of state has to refresh
    // them.
    NpcDataOnRelationShipChangeAction();
}

std::string StartNpcHeadPanel::hint() const {
    // Checked first, so a stranger's hint says how to meet them whether or not they have a perk.
    // After that, having no perk gives an empty hint.
    if (!npcData->isUnlock())
        return LocalizedUtils::StringForKey("你还没有在冒险中遇到这个人。");
    const NpcCapabilityConfig* perk = npcData->config->capabilityConfig;
    if (!perk)
        return "";
    return npcData->isRelationShipFull() ? perk->getDesc()
                                         : LocalizedUtils::StringForKey("集满五颗心，每次冒险都会得到帮助。");
}

void StartNpcTabCellNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("nameLabel", nameLabel);
    fields("selectObj", selectObj);
    fields("unselectObj", unselectObj);
    fields("unlockObj", unlockObj);
    fields("lockObj", lockObj);
}

void StartNpcTabCellNode::start(StartNpcPanel* panel, NpcData* npc) {
    npcPanel = panel;
    npcData = npc;
    // Turns the plain click into an event that carries the character, which the panel connects
    // straight to setCurrentNpcData.
    listen(onClickAction, [this] { onClickTabNodeAction(npcData); });
    listen(npc->onStateChangeAction, &StartNpcTabCellNode::NpcDataOnStateChangeAction);
    listen(panel->onCurrentNpcDataChangeAction, &StartNpcTabCellNode::NpcPanelOnCurrentNpcDataChangeAction);
    NpcDataOnStateChangeAction();
    // The panel has already chosen its character when it starts the tabs, so the highlight is read
    // here instead of waiting for the next event.
    NpcPanelOnCurrentNpcDataChangeAction();
}

void StartNpcTabCellNode::NpcDataOnStateChangeAction() {
    lockObj->setActive(!npcData->isUnlock());
    unlockObj->setActive(npcData->isUnlock());
    for (Text* label : nameLabel)
        label->text = npcData->config->name();
}

void StartNpcTabCellNode::NpcPanelOnCurrentNpcDataChangeAction() {
    const bool selected = npcPanel->currentNpcData() == npcData;
    selectObj->setActive(selected);
    unselectObj->setActive(!selected);
}

void StartNpcPanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("headPanel", headPanel);
    fields.optional("returnBtn", returnBtn);
    fields.optional("fullBtn", fullBtn);
    fields("giftNode", giftNode);
    fields("npcTabTr", npcTabTr);
    fields("npcTabCellNode", npcTabCellNode);
    fields("dialogLabel", dialogLabel);
    fields("pageLabel", pageLabel);
    fields("leftBtn", leftBtn);
    fields("rightBtn", rightBtn);
    fields("storyImg", storyImg);
    fields("lockStoryBg", lockStoryBg);
}

void StartNpcPanel::init() {
    // No page is set yet, so this hides both arrows and empties the texts.
    refreshStoryPage();
    node->setActive(false);
}

void StartNpcPanel::show() {
    node->setActive(true);
    const Refs<NpcData>& npcs = mainData()->npcDataRoot()->dataList;
    NpcData* hopeful = firstWhere(npcs, [](NpcData* npc) { return npc->welcomesGift(); });
    // Prefers the first character who welcomes a gift, then the first of the list. If only the
    // second of three does, the second is chosen; if none does, the first. An empty list gives
    // null, and front() must not be called on it.
    setCurrentNpcData(hopeful || npcs.empty() ? hopeful : npcs.front().get());
    for (NpcData* npc : npcs) {
        tabCellNodes.emplace_back(CellPool::lend<StartNpcTabCellNode>(npcTabCellNode, npcTabTr));
        tabCellNodes.back()->start(this, npc);
        listen(tabCellNodes.back()->onClickTabNodeAction, &StartNpcPanel::setCurrentNpcData);
    }

    if (fullBtn)
        listen(fullBtn->onClick, &StartNpcPanel::clickReturnBtnAction);
    if (returnBtn)
        listen(returnBtn->onClickAction, &StartNpcPanel::clickReturnBtnAction);
    listen(leftBtn->onClickAction, &StartNpcPanel::clickLeftPageAction);
    listen(rightBtn->onClickAction, &StartNpcPanel::clickRightPageAction);
    giftNode->start(mainData()->heroCacheData());
}

void StartNpcPanel::clickReturnBtnAction() {
    onClickReturnBtnAction();
}

void StartNpcPanel::clickLeftPageAction() {
    // The arrow is active only while the current page has a page before it, so a click finds both
    // pointers set. The right arrow relies on nextData in the same way.
    setCurrentDialogGroupData(_currentDialogGroupData->preData);
}

void StartNpcPanel::clickRightPageAction() {
    setCurrentDialogGroupData(_currentDialogGroupData->nextData);
}

void StartNpcPanel::hide() {
    giftNode->stop();
    unlistenAll();
    // The tabs go back before the selection is cleared, so that the event fired by clearing it
    // does not reach tabs that are no longer in use.
    CellPool::stopAll(npcTabCellNode, tabCellNodes);
    // Without this, the next show() could pick the same character, return early and leave the head
    // panel without its listeners.
    setCurrentNpcData(nullptr);
    node->setActive(false);
}

void StartNpcPanel::setCurrentNpcData(NpcData* npc) {
    if (npc == _currentNpcData)
        return;
    _currentNpcData = npc;
    headPanel->setNpcData(npc);
    setCurrentDialogGroupData(npc ? latestStoryPage(npc) : nullptr);
    // Fired last, because the tabs answer by reading currentNpcData(), and listeners should find
    // the head panel and the page already changed.
    onCurrentNpcDataChangeAction();
}

void StartNpcPanel::setCurrentDialogGroupData(NpcDialogGroupData* page) {
    // Also covers a change between two characters without pages, where null follows null and there
    // is nothing to redraw.
    if (page == _currentDialogGroupData)
        return;
    _currentDialogGroupData = page;
    refreshStoryPage();
}

void StartNpcPanel::refreshStoryPage() {
    NpcDialogGroupData* page = _currentDialogGroupData;
    leftBtn->node->setActive(page && page->preData);
    rightBtn->node->setActive(page && page->nextData);
    dialogLabel->text = page ? storyText(*page) : "";
    pageLabel->text.clear();
    if (!page)
        return;

    if (_currentNpcData) {
        const auto& pages = _currentNpcData->dialogGroupDataList;
        // indexOf counts from 0, so the third of five pages reads "3/5".
        pageLabel->text = fmt::format("{}/{}", indexOf(pages, page) + 1, pages.size());
    }
    storyImg->sprite = page->config->storySprite();
    // One heard line is enough to lift the cover from the picture, even while other lines of the
    // page are still masked.
    lockStoryBg->node->setActive(!hasHeardLine(page));
}
