/*
 * Shows cached pieces and relics as a tabbed book of two-page spreads, beside a separate tab for
 * the characters. Starting the window fills two tables, one of actions run when a state is entered
 * and one of actions run when it is left, and a click on an open tab changes the state. Entering a
 * book tab lists its entries afresh, cuts them into spreads and opens the first. Turning to a
 * spread empties the slots and then fills them one after another, a filled slot borrowing its card
 * node from a shared pool and handing it back when its entry goes.
 */
#include "menus/records/CollectionWindow.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/IC.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeAction.h"
#include "foundation/ObjectConvert.h"
#include "menus/start/StartNpcPanel.h"
#include "pieces/CardGroupConfig.h"
#include "progression/SimpleCacheData.h"
#include "relics/RelicUnlockConfig.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterDataRoot.h"
#include "screens/popups/CollectTabCellNode.h"
#include "screens/popups/CollectionEntries.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/Paging.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"

namespace {

// Slot i waits i/60 s. The tenth tile (i = 9) starts 0.15 s after the page is turned and is
// full-grown 8/60 s later, at about 0.28 s.
constexpr float SecondsBetweenSlots = 1.0f / 60;
constexpr float TileGrowSeconds = 8.0f / 60;
constexpr const char* LockedTabHint = "通关<color=#FF6600>普通模式</color>后解锁";

const SimpleCacheData& collection() {
    return *EducationData::Instance()->simpleCacheData();
}

// The test sees the config, while the entry is built from the whole record. The book keeps the
// order of the cache list, and a record that is turned away leaves no gap.
template <class Entry, class Record, class Test>
Refs<ISelectCardData> codexEntries(const Refs<Record>& records, Test belongs) {
    Refs<ISelectCardData> entries;
    for (Record* record : records)
        if (belongs(*record->config))
            entries.emplace_back(create<Entry>(record));
    return entries;
}

// Player-made pieces are kept out here because they are reached through their groups, in the
// community tab.
Refs<ISelectCardData> ordinaryPieceEntries() {
    return codexEntries<CollectionCardData>(
        collection().cardDataList, [](const CardConfig& type) { return !type.isAdvancedCard() && !type.playerEdite; });
}

Refs<ISelectCardData> advancedPieceEntries() {
    return codexEntries<CollectionCardData>(collection().cardDataList,
                                            [](const CardConfig& type) { return type.isAdvancedCard(); });
}

Refs<ISelectCardData> ordinaryRelicEntries() {
    return codexEntries<CollectionRelicData>(collection().relicDataList,
                                             [](const RelicConfig& relic) { return !relic.isAdvancedRelic(); });
}

// One closed card is enough to hold the relic back. A relic without an unlock config, or with an
// empty card list, needs nothing and gives false.
bool needsLockedBuild(const RelicConfig& relic) {
    const auto isOpen = [](int cardId) { return EducationData::Instance()->checkCardGroupIsUnlockByCard(cardId); };
    return relic.unlockConfig && !std::ranges::all_of(relic.unlockConfig->cards, isOpen);
}

Refs<ISelectCardData> advancedRelicEntries() {
    return codexEntries<CollectionRelicData>(collection().relicDataList, [](const RelicConfig& relic) {
        return relic.isAdvancedRelic() && !needsLockedBuild(relic);
    });
}

// A group that fails its time check is skipped whole, and a card id without a record is passed
// over. An id that stands in two groups yields two entries.
Refs<ISelectCardData> communityPieceEntries() {
    Refs<ISelectCardData> entries;
    for (const PlayerEditeCardCacheData* group : collection().playerEditeCardCacheDataList) {
        if (!group->config->checkIsInUnlockTime())
            continue;
        for (const int cardId : group->config->cards)
            if (CardSimpleCacheData* record = collection().cardDatas.get(cardId))
                entries.emplace_back(create<CollectionCardData>(record));
    }
    return entries;
}

} // namespace

CollectionWindow::CardDisplayObject::CardDisplayObject(Node* slot) : tr(slot), img(slot->getComponent<Image>()) {}

// Setting the entry that is already shown changes nothing, so its tile does not grow again, and
// clearing an empty slot costs nothing. The old tile must go back first, because growTile
// overwrites cardNode.
void CollectionWindow::CardDisplayObject::setCardData(ISelectCardData* entry) {
    if (entry == _cardData)
        return;
    if (_cardData)
        returnTile();
    _cardData = entry;
    img->color = entry ? CardNode::EmptyColor : Color{};
    if (entry)
        growTile();
}

void CollectionWindow::CardDisplayObject::growTile() {
    cardNode = EducationNode::Instance()->popCardNode(tr);
    cardNode->startByData(_cardData, {.showPreviewDataByClick = true});
    // The actions below are given only their targets, so the values they start from are set here.
    cardNode->canvasGroup->alpha = 0;
    cardNode->node->setLocalScale(0);
    NodeAction::fadeTo(cardNode->canvasGroup, 1, TileGrowSeconds);
    NodeAction::scaleTo(cardNode->node, Vec3(1), TileGrowSeconds);
}

// Needs a borrowed tile, which a slot has exactly while its entry is not null. A page turned
// within 8/60 s catches the tile half grown: its actions are stopped before alpha and scale are
// restored, or they would go on changing a node that the pool may already have lent elsewhere.
void CollectionWindow::CardDisplayObject::returnTile() {
    cardNode->stopByData();
    NodeAction::stopAllActions(cardNode->canvasGroup);
    NodeAction::stopAllActions(cardNode->node);
    cardNode->canvasGroup->alpha = 1;
    cardNode->node->setLocalScale(1);
    EducationNode::Instance()->pushCardNode(cardNode);
    cardNode = nullptr;
}

void CollectionWindow::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("returnBtn", returnBtn);
    fields("fullBtn", fullBtn);
    fields("leftBtn", leftBtn);
    fields("rightBtn", rightBtn);
    fields("leftPageLabel", leftPageLabel);
    fields("rightPageLabel", rightPageLabel);
    fields("trList", trList);
    fields("cardBtn", cardBtn);
    fields("advancedCardBtn", advancedCardBtn);
    fields("relicBtn", relicBtn);
    fields("advancedRelicBtn", advancedRelicBtn);
    fields("npcBtn", npcBtn);
    fields("playerEditCardBtn", playerEditCardBtn);
    fields("npcPanel", npcPanel);
    fields("cardCollectionPanel", cardCollectionPanel);
}

void CollectionWindow::start(IUIData* parameters) {
    BaseUI::start(parameters);
    npcPanel->init();
    cardCollectionPanel->setActive(false);
    // The number of slots is also the size of a spread, so this list must be full before a book
    // tab is entered.
    for (Node* slot : trList)
        displayObjects.push_back(create<CardDisplayObject>(slot));

    startNpcTab();
    startBookTab(cardBtn, "棋子", WindowState::Card, ordinaryPieceEntries);
    startBookTab(relicBtn, "圣物", WindowState::Relic, ordinaryRelicEntries);
    startAdvancedTab(advancedCardBtn, "进阶棋子", WindowState::AdvancedCard, advancedPieceEntries);
    startAdvancedTab(advancedRelicBtn, "进阶圣物", WindowState::AdvancedRelic, advancedRelicEntries);
    startBookTab(playerEditCardBtn, "社区棋子", WindowState::PlayerEditCard, communityPieceEntries);
    explainOnHover(playerEditCardBtn, playerEditTipState, "该部分内容由社区玩家设计，会随机出现在冒险中。");
    // The tab hides when there are no community groups at all. Groups that are merely outside
    // their time leave it visible, with an empty book.
    playerEditCardBtn->node->setActive(!collection().playerEditeCardCacheDataList.empty());

    listen(returnBtn->onClickAction, &BaseUI::closeUI);
    listen(fullBtn->onClickAction, &BaseUI::closeUI);
    // The page is read at the click, not when the listener is set. Neither side can run past the
    // book, since setCurrentPage hides the left button on the first spread and the right one on
    // the last.
    listen(leftBtn->onClickAction, [this] { setCurrentPage(_currentPage - 1); });
    listen(rightBtn->onClickAction, [this] { setCurrentPage(_currentPage + 1); });
    // Comes last, because entering a state needs the actions that the tabs above have put into the
    // tables.
    setBaseState(WindowState::Npc);
}

// Leaving the open tab comes first, so that its borrowed tiles return to the pool while the window
// still stands. The tips are closed by hand, since a closing window may never hear the pointer
// leave the tab.
void CollectionWindow::stop() {
    setBaseState(WindowState::None);
    switchTextTip(tipState, TipState::None);
    switchTextTip(playerEditTipState, TipState::None);
    BaseUI::stop();
}

void CollectionWindow::startTab(CollectTabCellNode* tab, const char* key, int state) {
    tab->refreshDesc(LocalizedUtils::StringForKey(key));
    tab->unselectAction();
    listen(tab->onClickAction, [this, state] { setBaseState(state); });
}

void CollectionWindow::startNpcTab() {
    startTab(npcBtn, "NPC", WindowState::Npc);
    statusActions()[WindowState::Npc] = [this] {
        npcBtn->selectAction();
        npcPanel->show();
    };
    leaveActions()[WindowState::Npc] = [this] {
        npcBtn->unselectAction();
        npcPanel->hide();
    };
}

void CollectionWindow::startBookTab(CollectTabCellNode* tab, const char* key, int state, EntryLister listEntries) {
    startTab(tab, key, state);
    statusActions()[state] = [this, tab, listEntries] {
        cardCollectionPanel->setActive(true);
        tab->selectAction();
        // With 18 slots and 40 entries this makes three spreads, the last holding 4. No spread may
        // hold more entries than there are slots, because setCurrentPage uses the entry's index to
        // pick the slot.
        selectDataList = splitIntoPagesOf(displayObjects.size(), listEntries());
        setCurrentPage(0);
    };
    leaveActions()[state] = [this, tab] {
        selectDataList.clear();
        // Moving off the book empties the slots and cancels fills still waiting. It also makes
        // page 0 count as a change when a book tab is next entered; otherwise setCurrentPage would
        // return early and draw nothing.
        setCurrentPage(IC::NotFound);
        tab->unselectAction();
        cardCollectionPanel->setActive(false);
    };
}

// The unlock is read once, as the window starts. A locked tab gets neither a click listener nor
// state actions, so its state cannot be entered from here.
void CollectionWindow::startAdvancedTab(CollectTabCellNode* tab, const char* key, int state, EntryLister listEntries) {
    if (mainData()->chapterDataRoot()->unlockAdvanced()) {
        startBookTab(tab, key, state, listEntries);
        return;
    }
    tab->refreshDesc(LocalizedUtils::StringForKey(key));
    tab->lockAction();
    explainOnHover(tab, tipState, LockedTabHint);
    // A finger takes the tooltip away as it lifts.
    listen(tab->onUpAction, [](PointerData& pointer) {
        if (pointer.touch)
            UIManager::showTipUI(LocalizedUtils::StringForKey(LockedTabHint));
    });
}

// The tip state is captured by reference and the key as a bare pointer, so both must outlive the
// listeners: pass a member and a string literal. The two locked tabs can share one state, as the
// pointer leaves one before it enters the other.
void CollectionWindow::explainOnHover(CollectTabCellNode* tab, TipState& tip, const char* key) {
    listen(tab->onPointerEnterAction,
           [&tip, key] { switchTextTip(tip, TipState::Show, LocalizedUtils::StringForKey(key)); });
    listen(tab->onPointerExitAction, [&tip] { switchTextTip(tip, TipState::None); });
}

void CollectionWindow::setCurrentPage(int spread) {
    if (std::exchange(_currentPage, spread) == spread)
        return;
    leftBtn->node->setActive(spread > 0);
    // An empty book compares 0 < -1, so neither button shows.
    rightBtn->node->setActive(spread < countOf(selectDataList) - 1);
    // Spread 0 is pages 1 and 2; spread 3 is pages 7 and 8.
    leftPageLabel->text = ObjectConvert::toMPString(2 * spread + 1);
    rightPageLabel->text = ObjectConvert::toMPString(2 * spread + 2);
    for (CardDisplayObject* slot : displayObjects) {
        slot->setCardData(nullptr);
        // Cancels the delayed fills of the previous spread. Without this, a quick turn would let
        // old entries land among the new ones.
        NodeAction::stopAllActions(slot->tr);
    }

    const Refs<ISelectCardData> entries = ListConvert::listValue(selectDataList, spread);
    for (int i = 0; i < countOf(entries); ++i) {
        CardDisplayObject* slot = displayObjects[i];
        // The delay outlasts the local list, so the closure holds its own copy of the entry, and
        // whileAlive guards the slot.
        NodeAction::runDelay(slot->tr, static_cast<float>(i) * SecondsBetweenSlots,
                             whileAlive(slot, [slot, entry = entries[i]] { slot->setCardData(entry); }));
    }
}
