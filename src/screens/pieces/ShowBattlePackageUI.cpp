/*
 * Shows the hero's pieces or relics as pages of a fixed grid and lets pieces be thrown away for
 * coins. Data flows one way: setCellNodeType picks the tab, refreshCardDatas sorts and splits that
 * tab's entries into cardDataList, refreshPages rebuilds the page dots and clamps page, and
 * refreshNodes fills the grid. Deleting only changes the hero's data; the card-count event then
 * starts the same path again. Auto-play works through the delete click and the page setter, one
 * step per call.
 */
#include "screens/pieces/ShowBattlePackageUI.h"

#include "battle/TripObject_Battle.h"
#include "data/LocalizedUtils.h"
#include "engine/animation/Animator.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "foundation/ListConvert.h"
#include "foundation/NodeAction.h"
#include "pieces/CardData.h"
#include "relics/TempRelicData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/pieces/BagCells.h"
#include "screens/popups/CollectTabCellNode.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/Paging.h"
#include "ui/CellPool.h"
#include "ui/CommonBtn.h"
#include "ui/UIManager.h"
#include "units/AbilityUnitActiveData.h"
#include "units/UnitManager.h"

namespace {

constexpr const char* BagPageCellPool = "BagPageCellNode";
constexpr float SecondsBetweenBagCells = 1.0f / 60;

bool isFightRunning() {
    return TripObject_Battle::Instance() != nullptr;
}

bool mayAutoPlayDiscard(const CardData* piece) {
    return !piece->isLockByPackage && piece->canDeleteByAi();
}

} // namespace

ShowBattlePackageUIData::ShowBattlePackageUIData(ChapterData* run) : chapterData(run) {}

void ShowBattlePackageUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("closeBtn", closeBtn);
    fields("fullBtn", fullBtn);
    fields("gridNodes", gridNodes);
    fields("pageCellNode", pageCellNode);
    fields("pageTr", pageTr);
    fields("leftPageBtn", leftPageBtn);
    fields("rightPageBtn", rightPageBtn);
    fields("remindDeleteLabel", remindDeleteLabel);
    fields("remindObj", remindObj);
    fields("cardTabNode", cardTabNode);
    fields("relicTabNode", relicTabNode);
    fields("rubbish", rubbish);
    fields("rubbishAni", rubbishAni);
    fields("rubbishMouth", rubbishMouth);
    fields("dragCardNode", dragCardNode);
}

void ShowBattlePackageUI::start(IUIData* data) {
    BaseUI::start(data);
    chapterData = as<ShowBattlePackageUIData>(data)->chapterData;

    using LocalizedUtils::StringForKey;
    titleLabel->text = StringForKey("背包");
    closeBtn->countLabel->text = StringForKey("返回");
    remindDeleteLabel->text = StringForKey("按<color=#2A72C0>X</color>删除选中棋子");
    cardTabNode->refreshDesc(StringForKey("棋子"));
    relicTabNode->refreshDesc(StringForKey("圣物"));
    cardTabNode->unselectAction();
    relicTabNode->unselectAction();

    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    listen(fullBtn->onClick, &BaseUI::closeUI);
    listen(cardTabNode->onClickAction, &ShowBattlePackageUI::CardTabNodeOnClickAction);
    listen(relicTabNode->onClickAction, &ShowBattlePackageUI::RelicTabNodeOnClickAction);
    listen(leftPageBtn->onClickAction, &ShowBattlePackageUI::onClickLeftPageBtnAction);
    listen(rightPageBtn->onClickAction, &ShowBattlePackageUI::onClickRightPageBtnAction);

    // The dragged card's picture must not catch the pointer, or it would block what lies beneath
    // it.
    dragCardNode->canvasGroup->interactable = false;
    dragCardNode->canvasGroup->blocksRaycasts = false;
    for (PackageGridNode* cell : gridNodes)
        cell->start();
    // stop puts both the drag state and the tab back to None; without that, these two setters
    // would see no change on the next start and hook up nothing.
    setDragState(DragState::Stay);
    setCellNodeType(CellNodeType::Card);
    mainNode()->addAuto(this);
}

void ShowBattlePackageUI::CardTabNodeOnClickAction() {
    setCellNodeType(CellNodeType::Card);
}

void ShowBattlePackageUI::RelicTabNodeOnClickAction() {
    setCellNodeType(CellNodeType::Relic);
}

void ShowBattlePackageUI::onClickLeftPageBtnAction() {
    setCurrentPage(page - 1);
}

void ShowBattlePackageUI::onClickRightPageBtnAction() {
    setCurrentPage(page + 1);
}

void ShowBattlePackageUI::stop() {
    mainNode()->removeAuto(this);
    dragGridNode = nullptr;
    // Switching to None unhooks the card tab's listeners and empties the grid while its cells are
    // still started.
    setCellNodeType(CellNodeType::None);
    setDragState(DragState::None);
    for (PackageGridNode* cell : gridNodes)
        cell->stop();
    BaseUI::stop();
}

void ShowBattlePackageUI::setDragState(DragState value) {
    if (std::exchange(drag, value) == value)
        return;
    dragCardNode->canvasGroup->alpha = value == DragState::Drag ? 1 : 0;
    rubbishAni->setBool("drag", value == DragState::Drag);
    for (PackageGridNode* cell : gridNodes) {
        // Delete clicks are heard only in Stay, so a click that comes during a drag cannot throw a
        // piece away.
        if (value == DragState::Stay)
            listen(cell->onClickDeleteAction, &ShowBattlePackageUI::NodeOnClickDeleteAction);
        else
            unlisten(cell->onClickDeleteAction);
    }
}

void ShowBattlePackageUI::setCellNodeType(CellNodeType value) {
    if (value == tab)
        return;
    if (tab == CellNodeType::Card)
        leaveCardTab();
    else
        relicTabNode->unselectAction();
    // With no pages left, refreshPages puts page back to 0, so the new tab opens on its first
    // page.
    clearCardDatass();

    tab = value;
    if (tab == CellNodeType::Card) {
        enterCardTab();
    } else if (tab == CellNodeType::Relic) {
        refreshCardDatas();
        relicTabNode->selectAction();
    }
}

void ShowBattlePackageUI::enterCardTab() {
    listen(rubbish->onPointerEnterAction, &ShowBattlePackageUI::RubbishOnPointerEnterAction);
    listen(rubbish->onPointerExitAction, &ShowBattlePackageUI::RubbishOnPointerExitAction);
    listen(rubbish->onClickAction, &ShowBattlePackageUI::RubbishOnClickAction);
    rubbish->node->setActive(!isFightRunning());
    remindObj->setActive(!isFightRunning());
    listen(chapterData->heroActiveData->onCardCountChangeAction, &ShowBattlePackageUI::refreshCardDatas);
    refreshCardDatas();
    cardTabNode->selectAction();
}

void ShowBattlePackageUI::leaveCardTab() {
    cardTabNode->unselectAction();
    unlisten(rubbish->onClickAction);
    unlisten(rubbish->onPointerEnterAction);
    unlisten(rubbish->onPointerExitAction);
    // The exit event is no longer heard, so the tooltip and the open bin are put away by hand.
    RubbishOnPointerExitAction();
    if (chapterData->heroActiveData)
        unlisten(chapterData->heroActiveData->onCardCountChangeAction);
    rubbish->node->setActive(false);
    remindObj->setActive(false);
}

Refs<ISelectCardData> ShowBattlePackageUI::sortedEntries() const {
    const AbilityUnitActiveData& hero = *chapterData->heroActiveData;
    if (tab == CellNodeType::Card) {
        Refs<CardData> pieces = hero.cardDataList;
        // Negating the level and the extra attack turns them into descending keys: among pieces
        // with one id, level 3 comes before level 1, and at equal level the higher extra attack
        // leads.
        std::ranges::stable_sort(pieces, {}, [](const CardData* piece) {
            return std::tuple(piece->id, -piece->baseLevel, -piece->extraAtkValue());
        });
        return {pieces.begin(), pieces.end()};
    }
    Refs<RelicData> relics = hero.relicDataList;
    appendAll(relics, hero.tempRelicDataList);
    // Temporary relics were appended last, and the stable sort keeps them behind the others with
    // the same id.
    std::ranges::stable_sort(relics, {}, [](const RelicData* relic) { return relic->id; });
    return {relics.begin(), relics.end()};
}

int ShowBattlePackageUI::lastPage() const {
    return countOf(cardDataList) - 1;
}

void ShowBattlePackageUI::refreshCardDatas() {
    cardDataList = splitIntoPagesOf(gridNodes.size(), sortedEntries());
    refreshPages();
}

void ShowBattlePackageUI::clearCardDatass() {
    cardDataList.clear();
    refreshPages();
}

void ShowBattlePackageUI::refreshPages() {
    clearPageNodes();
    for (int index = 0; index <= lastPage(); ++index) {
        pageNodes.emplace_back(CellPool::lend<BagPageCellNode>(BagPageCellPool, pageCellNode, pageTr));
        pageNodes.back()->start(this, index);
    }
    // The order of min and max matters: with no pages lastPage is -1, min gives -1 and max lifts
    // it to 0. If page 3 was the last and its final piece goes, lastPage is 2 and page falls to 2.
    page = std::max(std::min(page, lastPage()), 0);
    refreshNodes();
}

void ShowBattlePackageUI::clearPageNodes() {
    for (BagPageCellNode* dot : std::exchange(pageNodes, {}))
        CellPool::giveBack(BagPageCellPool, dot);
}

void ShowBattlePackageUI::setCurrentPage(int value) {
    // No clamping is done here, so callers must pass an existing page; hiding the arrow buttons at
    // the ends keeps their clicks in range.
    if (std::exchange(page, value) != value)
        refreshNodes();
}

void ShowBattlePackageUI::refreshNodes() {
    leftPageBtn->node->setActive(page > 0);
    rightPageBtn->node->setActive(page < lastPage());
    for (BagPageCellNode* dot : pageNodes)
        dot->setSelectState(dot->page == page);
    // Emptying a cell also cancels a fill that is still pending from the page before.
    for (PackageGridNode* cell : gridNodes)
        cell->setCardData(nullptr);

    const Refs<ISelectCardData> entries = ListConvert::listValue(cardDataList, page);
    for (int i = 0; i < countOf(entries); ++i) {
        PackageGridNode* cell = gridNodes[i];
        // The cells fill one after another: cell 0 has no delay, cell 6 waits 6/60 = 0.1 seconds.
        NodeAction::runDelay(cell->node, static_cast<float>(i) * SecondsBetweenBagCells,
                             whileAlive(cell, [cell, entry = entries[i]] { cell->setCardData(entry); }));
    }
}

void ShowBattlePackageUI::payFor(const CardData& piece, Vec3 from) {
    // A level 3 piece pays 3 * 5 = 15 coins.
    const int coins = piece.level() * CoinsPerLevel;
    chapterData->heroActiveData->addCoin(coins);
    mainNode()->unitManager->createFlyIconUnit(from, "coinIcon", static_cast<float>(coins));
}

void ShowBattlePackageUI::NodeOnClickDeleteAction(PackageGridNode* cell) {
    auto* piece = as<CardData>(cell->cardData);
    // Relics fail the cast, and coins are paid only when removeCard reports success, so a refused
    // removal pays nothing.
    if (piece && chapterData->heroActiveData->removeCard(piece))
        payFor(*piece, cell->node->position());
}

void ShowBattlePackageUI::RubbishOnClickAction() {
    // Pieces are gathered first and removed in one call, because a removal can set off the
    // card-count event, which redraws the very cells this loop walks. A cell whose delayed fill
    // has not happened yet is empty and is passed over.
    Refs<CardData> discarded;
    for (const PackageGridNode* cell : gridNodes) {
        auto* piece = as<CardData>(cell->cardData);
        if (piece && !piece->isLockByPackage && piece->canDelete) {
            payFor(*piece, cell->node->position());
            discarded.emplace_back(piece);
        }
    }
    chapterData->heroActiveData->removeCard(discarded);
}

void ShowBattlePackageUI::RubbishOnPointerEnterAction() {
    UIManager::showToolTip(LocalizedUtils::StringForKey("点击删除该页所有棋子"));
    rubbishAni->setBool("open", true);
}

void ShowBattlePackageUI::RubbishOnPointerExitAction() {
    UIManager::hideToolTip();
    rubbishAni->setBool("open", false);
}

void ShowBattlePackageUI::tryTriggerAuto() {
    // Outside the card tab, during a fight or with nothing to discard, the candidate list stays
    // empty and auto-play closes the bag.
    const bool hasWork = tab == CellNodeType::Card && !isFightRunning() && chapterData->canDeleteCardByAi();
    const auto candidates = hasWork
                                ? filtered(chapterData->getAllOwnCardData(/*containAttach=*/false), mayAutoPlayDiscard)
                                : Refs<CardData>{};
    if (candidates.empty()) {
        closeUI();
        return;
    }
    // The lowest level is taken over the owned pieces, not just this page, so a page may hold
    // candidates and still have no match.
    const int lowestLevel =
        std::ranges::min(candidates, {}, [](const CardData* piece) { return piece->level(); })->level();
    const auto weakest = firstWhere(gridNodes, [lowestLevel](const PackageGridNode* cell) {
        const auto* piece = as<CardData>(cell->cardData);
        return piece && mayAutoPlayDiscard(piece) && piece->level() == lowestLevel;
    });
    if (weakest)
        NodeOnClickDeleteAction(weakest);
    else
        sweepOnePage();
}

void ShowBattlePackageUI::sweepOnePage() {
    // The direction flips at either end: with pages 0 to 2, page 2 turns it left and page 0 turns
    // it right. On a single page both tests hold, right wins, and min brings 1 back to 0, so
    // nothing moves.
    if (page >= lastPage())
        isAiRight = false;
    if (page <= 0)
        isAiRight = true;
    setCurrentPage(std::min(isAiRight ? page + 1 : page - 1, lastPage()));
}
