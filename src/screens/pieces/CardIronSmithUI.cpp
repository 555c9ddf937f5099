/*
 * Runs a workbench where a piece and a randomly drawn mark are joined for coins. The chosen piece
 * and the drawn mark are the shared state: either setter rebinds its tile, rebuilds the preview
 * copy and then refreshes the frames, button and hint. clickRoll pays for another mark, while
 * clickConfirm leads to enchant, which pays, marks the real piece and draws the next mark. Both
 * change the roll count, which sets the price of the next roll. A piece whose marks are full
 * passes through warnIfFull first.
 */
#include "screens/pieces/CardIronSmithUI.h"

#include "data/LocalizedUtils.h"
#include "engine/animation/ParticleSystem.h"
#include "engine/core/Numbers.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "pieces/CardAffixesConfigRoot.h"
#include "pieces/CardData.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "screens/pieces/IronSmithCells.h"
#include "screens/pieces/PieceWidgets.h"
#include "screens/popups/PopupUI.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/Paging.h"
#include "screens/widgets/ResourceCostBtn.h"
#include "ui/CellPool.h"
#include "units/AbilityUnitActiveData.h"

namespace {

constexpr const char* IronSmithCellPool = "IronSmithCellNode";
constexpr int EnchantBasePrice = 20;
constexpr int EnchantPricePerLevel = 20;
constexpr int EnchantPricePerMark = 40;
constexpr int MarkRollPriceStep = 20;

/// Binds one of the workbench's tiles to the entry, or hides it for want of one.
void putOnBench(CardNode* tile, ISelectCardData* entry, bool previewByClick) {
    // The old binding is undone before the tile is hidden or bound again, so a tile never holds
    // two entries.
    tile->stopByData();
    tile->node->setActive(entry != nullptr);
    if (entry)
        tile->startByData(entry, {.showPreviewDataByClick = previewByClick});
}

template <class Cell>
void frameCellOf(const Refs<Cell>& cells, const ISelectCardData* chosen) {
    // Cells are matched by identity, not by type or level, so of two equal pieces only the chosen
    // one is framed.
    for (Cell* cell : cells) {
        if (cell->cardData == chosen)
            cell->selectAction();
        else
            cell->unselectAction();
    }
}

} // namespace

void CardIronSmithUI::describe(Fields& fields) {
    PagedWorkshopUI::describe(fields);
    fields("rollBtn", rollBtn);
    fields("confirmBtn", confirmBtn);
    fields("cardTr", cardTr);
    fields("pieceCell", pieceCell);
    fields("markCell", markCell);
    fields("markNode", markNode);
    fields("sourceCardNode", sourceCardNode);
    fields("targetCardNode", targetCardNode);
    fields("descLabel", descLabel);
    fields("markNameLabel", markNameLabel);
    fields("markDescLabel", markDescLabel);
    fields("sparks", sparks);
}

void CardIronSmithUI::start(IUIData* data) {
    PagedWorkshopUI::start(data);
    const auto& visit = *as<CardIronSmithUIData>(data);
    tripObject = visit.tripObject;
    speak(visit.dialogData, "我可以为你的棋子附魔。");
    listen(heroActiveData()->onCardAddAction, &CardIronSmithUI::refreshCardNodes);
    listen(heroActiveData()->onCardRemoveAction, &CardIronSmithUI::refreshCardNodes);
    // Both buttons show prices against the hero's coins, so any change of coins refreshes them.
    listen(heroActiveData()->onCoinChangeAction, &CardIronSmithUI::refreshRollBtnView);
    listen(heroActiveData()->onCoinChangeAction, &CardIronSmithUI::refreshConfirmBtnView);
    listen(rollBtn->onClickAction, &CardIronSmithUI::clickRoll);
    listen(confirmBtn->onClickAction, &CardIronSmithUI::clickConfirm);

    refreshCardNodes();
    rollMarkNode();
    refreshRollBtnView();
    // The setters return early if nothing changes. If no mark could be drawn, neither has
    // refreshed the view, so it is done here.
    refreshTargetView();
    mainNode()->addAuto(this);
}

void CardIronSmithUI::stop() {
    setCurrentSelectCardData(nullptr);
    setCurrentSelectMarkData(nullptr);
    PagedWorkshopUI::stop();
}

// A piece at level 2 with one mark costs 20 + 20 * 2 + 40 * 1 = 100.
int CardIronSmithUI::currentCost(const CardData* piece) {
    return EnchantBasePrice + EnchantPricePerLevel * piece->level() + EnchantPricePerMark * piece->markCount();
}

// The first roll costs 20 * (0 + 1) = 20; after three paid rolls the next costs 80.
int CardIronSmithUI::rollCost() const {
    return MarkRollPriceStep * (rolls + 1);
}

void CardIronSmithUI::setRollCount(int value) {
    rolls = value;
    refreshRollBtnView();
}

void CardIronSmithUI::refreshCardNodes() {
    // This is a reference, so the hero's own list is put in order: by type, and within a type from
    // the highest level down.
    Refs<CardData>& pieces = heroActiveData()->cardDataList;
    std::ranges::stable_sort(pieces, {},
                             [](const CardData* piece) { return std::pair(piece->config->id, -piece->level()); });
    cardDataList = splitIntoPagesOf(PiecesPerPage, pieces);
    showPage(0);
}

void CardIronSmithUI::createNodes() {
    for (CardData* piece : ListConvert::listValue(cardDataList, currentPage())) {
        auto* cell = CellPool::lend<IronSmithCellNode>(IronSmithCellPool, pieceCell, cardTr);
        cell->start(piece);
        listen(cell->onClickAction(), &CardIronSmithUI::clickPiece);
        cardNodeList.emplace_back(cell);
    }
}

void CardIronSmithUI::clearNodes() {
    for (IronSmithCellNode* cell : std::exchange(cardNodeList, {})) {
        unlisten(cell->onClickAction());
        cell->stop();
        CellPool::giveBack(IronSmithCellPool, cell);
    }
    // The choice goes with its cells. The list is already empty by now, so the refresh that this
    // sets off touches no cell that was given back.
    setCurrentSelectCardData(nullptr);
}

// Leaves out the mark now on the bench, so a roll never draws the same one twice running. With
// nothing else to draw, the bench is cleared and the window closes.
void CardIronSmithUI::rollMarkNode() {
    const auto others =
        filtered(mainData()->cardAffixesConfigRoot()->configList,
                 [this](const CardAffixesConfig* affix) { return !drawnMark || drawnMark->config != affix; });
    const auto drawn = ListConvert::getRandomOne(others);
    setCurrentSelectMarkData(drawn ? drawn->getAffixesData() : nullptr);
    if (!drawn)
        closeUI();
}

void CardIronSmithUI::setCurrentSelectCardData(CardData* piece) {
    if (chosenPiece == piece)
        return;
    chosenPiece = piece;
    putOnBench(sourceCardNode, piece, /*previewByClick=*/true);
    // The preview has to be rebuilt before the refresh, which reads it back from the target tile
    // to decide whether the confirm button shows.
    trySetTargetCardData();
    refreshTargetView();
}

void CardIronSmithUI::setCurrentSelectMarkData(CardAffixesData* mark) {
    if (drawnMark == mark)
        return;
    drawnMark = mark;
    putOnBench(markNode, mark, /*previewByClick=*/false);
    markNameLabel->text = mark ? mark->config->name() : "";
    markDescLabel->text = mark ? mark->selectDesc() : "";
    trySetTargetCardData();
    refreshTargetView();
}

ISelectCardData* CardIronSmithUI::targetCardData() const {
    return targetCardNode->selectCardData;
}

void CardIronSmithUI::setTargetCardData(ISelectCardData* entry) {
    putOnBench(targetCardNode, entry, /*previewByClick=*/true);
}

// The mark is put on a copy for show; the chosen piece gets it only in enchant. If either half is
// missing, the target tile is cleared.
void CardIronSmithUI::trySetTargetCardData() {
    Ref<CardData> enchanted;
    if (chosenPiece && drawnMark) {
        enchanted = chosenPiece->copy();
        enchanted->addMarkAffixesData(drawnMark->config->getAffixesData());
    }
    setTargetCardData(enchanted);
}

void CardIronSmithUI::refreshTargetView() {
    frameCellOf(cardNodeList, chosenPiece);
    frameCellOf(markNodeList, drawnMark);
    const bool ready = targetCardData() != nullptr;
    confirmBtn->node->setActive(ready);
    descLabel->node->setActive(!ready);
    // Not ready with a piece chosen means that the mark is missing, hence the order of the tests
    // for the hint.
    if (ready)
        refreshConfirmBtnView();
    else
        descLabel->text = LocalizedUtils::StringForKey(chosenPiece ? "请选择附魔。"
                                                       : drawnMark ? "请选择棋子。"
                                                                   : "请选择棋子与词缀。");
}

void CardIronSmithUI::refreshRollBtnView() {
    showCoinPrice(rollBtn, "换一个印记", static_cast<float>(rollCost()), heroActiveData());
}

void CardIronSmithUI::refreshConfirmBtnView() {
    // Coin changes also arrive while no piece is chosen, and there is then no price to work out.
    if (chosenPiece)
        showCoinPrice(confirmBtn, "附魔", static_cast<float>(currentCost(chosenPiece)), heroActiveData());
}

void CardIronSmithUI::warnIfFull(CardData* piece, std::function<void()> goAhead) {
    if (!piece->isMarkAffixesFull()) {
        goAhead();
        return;
    }
    using LocalizedUtils::StringForKey;
    // The answer comes later, so the piece is held by a Ref until then. The consent is noted
    // before going ahead, which lets clickConfirm skip a second question for the same piece.
    const auto agree = [this, full = Ref<CardData>(piece), goAhead = std::move(goAhead)] {
        if (isClosing())
            return;
        overwritablePiece = full;
        goAhead();
    };
    ask(UIManager::showPopupUI(StringForKey("提示"), StringForKey("棋子印记已达到最大数量，继续会覆盖旧印记。"),
                               StringForKey("继续"), whileAlive(this, agree), StringForKey("取消")));
}

void CardIronSmithUI::clickPiece(ISelectCardData* entry) {
    if (const Ref<CardData> piece = as<CardData>(entry))
        warnIfFull(piece, [this, piece] { setCurrentSelectCardData(piece); });
}

void CardIronSmithUI::clickRoll() {
    // tryPay comes last, so a click on a closing window costs nothing.
    if (isClosing() || !tryPay(rollCost()))
        return;
    setRollCount(rolls + 1);
    rollMarkNode();
}

void CardIronSmithUI::clickConfirm() {
    if (isClosing() || !chosenPiece)
        return;
    // A piece stays chosen after an enchantment, so it may have filled up since it was picked.
    if (overwritablePiece == chosenPiece.get())
        enchant();
    else
        warnIfFull(chosenPiece, [this] { enchant(); });
}

void CardIronSmithUI::enchant() {
    // Consent may arrive after the choice has changed, so both halves are checked again, and
    // before tryPay, so that nothing is charged without them.
    if (!chosenPiece || !drawnMark || !tryPay(currentCost(chosenPiece)))
        return;
    // Four paid rolls become two, and the next roll drops from 100 coins to 60.
    setRollCount(roundToInt(rolls * 0.5));
    chosenPiece->addMarkAffixesData(drawnMark->config->getAffixesData());
    sparks->play();
    // The new mark also rebuilds the preview and the confirm price, which depends on the marks the
    // piece now has.
    rollMarkNode();
}
