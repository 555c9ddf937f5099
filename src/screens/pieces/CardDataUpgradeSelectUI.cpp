/*
 * Sells level-ups for the hero's pieces and relics, one tab for each. A change of tab collects the
 * entries below their level cap, sorts them, splits them into pages and builds cells for the page
 * shown. A click on a cell goes to offer, which opens CardUpgradeConfirmUI with a fixed price; its
 * confirm event comes back to upgrade, which raises the entry, takes the coins and rebuilds the
 * list.
 */
#include "screens/pieces/CardDataUpgradeSelectUI.h"

#include "engine/core/Numbers.h"
#include "engine/scene/Fields.h"
#include "pieces/CardData.h"
#include "progression/AchievementType.h"
#include "relics/RelicData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData_Endless.h"
#include "screens/pieces/CardUpgradeConfirmUI.h"
#include "screens/widgets/Paging.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonTabBtn.h"

namespace {

constexpr int PieceCapBeforeFirstBoss = 3;
constexpr int RelicCapBeforeFirstBoss = 2;
constexpr float RelicTipRise = 100;

// The level is the one before the upgrade, and ldexp multiplies by a power of two: a piece at
// level 3 costs 100 * 4 = 400, a relic at level 2 costs 200 * 2 = 400.
int doubledPerLevel(int firstPrice, int level) {
    return roundToInt(std::ldexp(firstPrice, level - 1));
}

// The list is taken by value, so sorting it leaves the hero's own list alone. Entries with equal
// keys keep the order they came in.
template <class Entry, class Key>
Refs<ISelectCardData> entriesSortedBy(Refs<Entry> entries, Key key) {
    std::ranges::stable_sort(entries, {}, key);
    return {entries.begin(), entries.end()};
}

} // namespace

void CardDataUpgradeSelectUI::describe(Fields& fields) {
    PagedWorkshopUI::describe(fields);
    fields("cardTabBtn", cardTabBtn);
    fields("relicTabBtn", relicTabBtn);
    fields("cardNodeTr", cardNodeTr);
    fields("emptyObj", emptyObj);
}

void CardDataUpgradeSelectUI::start(IUIData* data) {
    PagedWorkshopUI::start(data);
    speak(as<CardDataUpgradeSelectUIData>(data)->dialogData, "升级呗～");
    listen(cardTabBtn->onClickAction, [this] { setSelectState(SelectState::Card); });
    listen(relicTabBtn->onClickAction, [this] { setSelectState(SelectState::Relic); });
    listen(heroActiveData()->onCardAddAction, &CardDataUpgradeSelectUI::refreshPieces);
    listen(heroActiveData()->onCardRemoveAction, &CardDataUpgradeSelectUI::refreshPieces);
    mainNode()->addAuto(this);
    // The tab is still None here, so this counts as a change and builds the first list.
    setSelectState(SelectState::Card);
}

void CardDataUpgradeSelectUI::stop() {
    // With no tab there are no candidates, so the pages empty. It also lets the next start see a
    // change of tab.
    setSelectState(SelectState::None);
    PagedWorkshopUI::stop();
}

int CardDataUpgradeSelectUI::getCardCost(int level) {
    return doubledPerLevel(baseCardCost, level);
}

int CardDataUpgradeSelectUI::getRelicCost(int level) {
    return doubledPerLevel(baseRelicCost, level);
}

int CardDataUpgradeSelectUI::priceOf(const ISelectCardData* entry) {
    if (const auto* piece = dynamic_cast<const CardData*>(entry))
        return getCardCost(piece->level());
    const auto* relic = dynamic_cast<const RelicData*>(entry);
    return relic ? getRelicCost(relic->level) : 0;
}

// Off the endless road only the highest level counts. On it, a bossIndex of 1 caps pieces at
// min(highest, 1 + 3): if the highest is 4 or more, a piece at level 3 is still offered and one at
// level 4 is not.
int CardDataUpgradeSelectUI::levelCap(int highest, int beforeFirstBoss) const {
    if (!as<ChapterData_Endless>(chapterData))
        return highest;
    return std::min(highest, saturatingAdd(chapterData->bossIndex, beforeFirstBoss));
}

int CardDataUpgradeSelectUI::cardMaxLevel() const {
    return levelCap(CardData::MaxLevel(), PieceCapBeforeFirstBoss);
}

int CardDataUpgradeSelectUI::relicMaxLevel(const RelicConfig* config) const {
    return levelCap(config->getMaxLevel(), RelicCapBeforeFirstBoss);
}

void CardDataUpgradeSelectUI::setSelectState(SelectState value) {
    // exchange stores the new tab and returns the old one, so choosing the open tab again neither
    // rebuilds the list nor loses the page.
    if (std::exchange(tab, value) == value)
        return;
    cardTabBtn->setSelected(tab == SelectState::Card);
    relicTabBtn->setSelected(tab == SelectState::Relic);
    refreshNodeView();
}

Refs<ISelectCardData> CardDataUpgradeSelectUI::candidates() const {
    if (tab == SelectState::Card)
        return entriesSortedBy(filtered(heroActiveData()->cardDataList,
                                        [this](const CardData* piece) { return piece->level() < cardMaxLevel(); }),
                               [](const CardData* piece) { return std::pair(piece->config->id, piece->level()); });
    if (tab == SelectState::Relic)
        return entriesSortedBy(
            filtered(heroActiveData()->relicDataList,
                     [this](const RelicData* relic) { return relic->level < relicMaxLevel(relic->config); }),
            [](const RelicData* relic) { return std::pair(relic->config->id, relic->level); });
    return {};
}

void CardDataUpgradeSelectUI::refreshNodeView() {
    // 40 candidates make pages of 18, 18 and 4.
    selectDataList = splitIntoPagesOf(pageMaxCardCount, candidates());
    emptyObj->setActive(selectDataList.empty());
    showPage(0);
}

void CardDataUpgradeSelectUI::refreshPieces() {
    // Pieces that come or go don't change the relic tab, and a rebuild there would throw the
    // player back to its first page.
    if (tab == SelectState::Card)
        refreshNodeView();
}

void CardDataUpgradeSelectUI::createNodes() {
    for (ISelectCardData* entry : ListConvert::listValue(selectDataList, currentPage())) {
        SimpleSelectCardNode* cell = mainNode()->popSimpleSelectCardNode(cardNodeTr);
        cell->startByCardData(heroActiveData(), entry, {.cost = priceOf(entry), .showCost = true});
        listen(cell->onClickConfirmAction, &CardDataUpgradeSelectUI::offer);
        listen(cell->onPointerEnterActionByData, [](ISelectCardData* hovered) {
            if (as<RelicData>(hovered))
                UIManager::showToolTip(hovered, 0, RelicTipRise);
        });
        listen(cell->onPointerExitActionByData, [](ISelectCardData*) { UIManager::hideToolTip(); });
        cardNodeList.emplace_back(cell);
    }
}

void CardDataUpgradeSelectUI::clearNodes() {
    // A cell that goes while the pointer is on it never hears the pointer leave.
    UIManager::hideToolTip();
    for (SimpleSelectCardNode* cell : std::exchange(cardNodeList, {})) {
        // Cells are pooled, so every listener added in createNodes has to come off before the cell
        // goes back, or its next user's clicks would also arrive here.
        unlisten(cell->onClickConfirmAction);
        unlisten(cell->onPointerEnterActionByData);
        unlisten(cell->onPointerExitActionByData);
        cell->stopByCardData();
        mainNode()->pushSimpleSelectCardNode(cell);
    }
}

void CardDataUpgradeSelectUI::offer(ISelectCardData* entry) {
    if (isClosing())
        return;
    // The price is worked out once and handed on, so the amount charged is the one that the
    // confirmation showed.
    const int price = priceOf(entry);
    auto* confirmation = ask(UIManager::Instance()->OpenUI<CardUpgradeConfirmUI>(
        create<CardUpgradeConfirmUIData>(entry, heroActiveData(), price)));
    listen(confirmation->onClickConfirmAction, [this, price](ISelectCardData* chosen) { upgrade(chosen, price); });
}

void CardDataUpgradeSelectUI::upgrade(ISelectCardData* entry, int price) {
    // The coins can have changed since the offer, so they are checked again before anything is
    // raised.
    if (!heroActiveData()->checkCoinEnough(static_cast<float>(price)))
        return;
    if (auto* piece = as<CardData>(entry))
        piece->shiftLevel(1);
    else if (auto* relic = as<RelicData>(entry))
        relic->addLevel(1);
    mainData()->tryAddAchievementCountByCheckData(AchievementType::UpgradeCount, 1);
    heroActiveData()->costCoin(price);

    // refreshNodeView goes to the first page, so the page is noted before it and restored after
    // it.
    const int shownPage = currentPage();
    refreshNodeView();
    setCurrentPage(shownPage);
}

// Chooses only among the cells now shown that the hero can pay for. The confirmation that opens
// has its own automatic step, which confirms if the price can still be paid.
void CardDataUpgradeSelectUI::tryTriggerAuto() {
    const auto payable = filtered(cardNodeList, [this](const SimpleSelectCardNode* cell) {
        return heroActiveData()->checkCoinEnough(static_cast<float>(priceOf(cell->data)));
    });
    if (const auto cell = ListConvert::getRandomOne(payable))
        offer(cell->data);
    else
        closeUI();
}
