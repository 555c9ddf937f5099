/*
 * Shows one selectable entry in a cell and keeps it current while its data changes.
 * startByCardData stores the entry and its options, subscribes to events of the entry and the
 * board unit, then fills texts, price and tile. Those events run refreshView, which rebuilds the
 * description pages, while the page buttons only move an index over the stored list.
 * stopByCardData ends the subscriptions and lets go of the entry. The vertical variant adds a
 * badge and a tooltip that count the hero's matching pieces.
 */
#include "screens/widgets/SelectCardNode.h"

#include "board/CardUnit.h"
#include "data/LocalizedUtils.h"
#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ListConvert.h"
#include "foundation/ObjectConvert.h"
#include "pieces/CardData.h"
#include "relics/RelicData.h"
#include "screens/widgets/CardNode.h"
#include "screens/widgets/EntryDescription.h"
#include "screens/widgets/ResourceCostNode.h"
#include "ui/CommonBtn.h"
#include "units/AbilityUnitActiveData.h"

void SelectCardNode::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("cardNode", cardNode);
    fields("nameLabel", nameLabel);
    fields("descLabel", descLabel);
    fields("otherDescLabel", otherDescLabel);
    fields("coinNode", coinNode);
    fields.optional("descPageTr", descPageTr);
    fields.optional("leftDescPageBtn", leftDescPageBtn);
    fields.optional("rightDescPageBtn", rightDescPageBtn);
    fields.optional("descPageLabel", descPageLabel);
}

CardNode* SelectCardNode::getCardNode() const {
    return cardNode;
}

// A template that lacks the page node or either arrow shows the whole text as one page. The page
// number label is not required.
bool SelectCardNode::hasPages() const {
    return maxDescLabelHeight != IC::NotFound && descPageTr && leftDescPageBtn && rightDescPageBtn;
}

void SelectCardNode::startByCardData(AbilityUnitActiveData* hero, ISelectCardData* entry,
                                     const SelectCardOptions& options) {
    // Stored first because the calls below read them: the subscriptions need data and cardUnit,
    // and hasPages needs the height.
    data = entry;
    cardUnit = options.cardUnit;
    activeData = hero;
    discount = options.discount;
    maxDescLabelHeight = options.maxDescLabelHeight;

    listenForNewDescription();
    if (hasPages()) {
        listen(leftDescPageBtn->onClickAction, &SelectCardNode::clickLeftPageBtnAction);
        listen(rightDescPageBtn->onClickAction, &SelectCardNode::clickRightPageBtnAction);
    }
    refreshView();

    // Only NotFound falls back to the entry's own cost, so an option of 0 is a real price of
    // nothing.
    const int cost = options.cost == IC::NotFound ? entry->cost() : options.cost;
    const UnitParameterType costType =
        options.costType == UnitParameterType::None ? entry->costType() : options.costType;
    // A null hero switches the price node off, which is how showCost = false hides it.
    coinNode->start(options.showCost ? hero : nullptr, static_cast<float>(cost), costType, discount);
    const TileOptions tile{.showPreviewDataByClick = showPreviewDataByClick()};
    // The tile follows the board unit only when the entry is a piece; with other entries the unit
    // still counts for the description's bonuses.
    if (auto* piece = as<CardData>(entry); piece && cardUnit)
        cardNode->startByUnit(cardUnit, tile, piece);
    else
        cardNode->startByData(entry, tile);
}

void SelectCardNode::listenForNewDescription() {
    // Subscribes refreshView to each event passed in, so a change to any of them rebuilds name,
    // pages and the other description together.
    const auto refreshOn = [this](auto&... events) { (listen(events, &SelectCardNode::refreshView), ...); };
    if (auto* piece = as<CardData>(data))
        refreshOn(piece->onLevelChangeAction, piece->onCurrentRoundChangeAction, piece->onAtkValueChangeAction,
                  piece->onHealthChangeAction, piece->onAddAffixesDataAction, piece->onAddMarkAffixesData,
                  piece->onRemoveMarkAffixesData);
    else if (auto* relic = as<RelicData>(data))
        refreshOn(relic->onLevelChangeAction);
    // Added whatever kind the entry is, because the description also draws on the unit's live
    // numbers.
    if (CardUnit* unit = cardUnit)
        refreshOn(unit->onCurrentRoundChangeAction, unit->onActObjectListCountChangeAction,
                  unit->onAtkCountChangeAction, unit->extraAtkValueObj->onValueChangeAction,
                  unit->atkRateObj->onValueChangeAction, unit->onStateChangeAction, unit->onDefenceValueChangeAction,
                  unit->onAtkValueChangeAction, unit->onCriticalChangeAction);
}

void SelectCardNode::stopByCardData() {
    // Comes before data is cleared, since refreshView reads data unchecked. It also drops the
    // subscriptions that the vertical variant made.
    unlistenAll();
    cardNode->stopByUnit();
    coinNode->stop();
    cardUnit = nullptr;
    data = nullptr;
}

void SelectCardNode::refreshView() {
    nameLabel->text = data->selectName();
    nameLabel->node->setActive(!nameLabel->text.empty());
    const std::string text = EntryDescription::withBonuses(*data, cardUnit);
    // Without paging the list holds just the full text, so the code that shows a page works for
    // both cases.
    descList = hasPages() ? EntryDescription::splitIntoPages(text) : std::vector{text};
    // The new text may have fewer pages than the old one, so an index kept from before could point
    // past its end.
    descPage = 0;
    refreshPageBtnView();
    otherDescLabel->text = data->otherDesc();
    otherDescLabel->node->setActive(!otherDescLabel->text.empty());
}

// Takes the page as given, with no clamping, and redraws only when it differs from the current
// one.
void SelectCardNode::setCurrentDescPage(int page) {
    if (std::exchange(descPage, page) != page)
        refreshPageBtnView();
}

void SelectCardNode::refreshPageBtnView() {
    descLabel->text = ListConvert::objectValue(descList, descPage);
    if (descPageTr)
        descPageTr->setActive(hasPages() && descList.size() > 1);
    if (!hasPages())
        return;
    if (descPageLabel)
        descPageLabel->text = ObjectConvert::toMPString(descPage + 1);
    // Hiding the arrow at either end is what keeps the index in range. With three pages, page 0
    // shows only the right arrow, page 1 both and page 2 only the left.
    leftDescPageBtn->node->setActive(descPage > 0);
    rightDescPageBtn->node->setActive(descPage < countOf(descList) - 1);
}

void SelectCardNode::clickLeftPageBtnAction() {
    setCurrentDescPage(descPage - 1);
}

void SelectCardNode::clickRightPageBtnAction() {
    setCurrentDescPage(descPage + 1);
}

void SelectCardNode::OnPointerEnter(PointerData& pointer) {
    CustomUIDragObject::OnPointerEnter(pointer);
    onPointerEnterActionByData(data);
}

void SelectCardNode::OnPointerExit(PointerData& pointer) {
    CustomUIDragObject::OnPointerExit(pointer);
    onPointerExitActionByData(data);
}

void SelectCardNode::OnPointerClick(PointerData& pointer) {
    CustomUIDragObject::OnPointerClick(pointer);
    if (data)
        onClickConfirmAction(data);
}

void VerticalSelectCardNode::describe(Fields& fields) {
    SelectCardNode::describe(fields);
    fields("remindTipNode", remindTipNode);
}

void VerticalSelectCardNode::startByCardData(AbilityUnitActiveData* hero, ISelectCardData* entry,
                                             const SelectCardOptions& options) {
    // Runs first, because the count below reads the data and activeData that it stores.
    SelectCardNode::startByCardData(hero, entry, options);
    if (auto* piece = as<CardData>(entry); piece && hero) {
        listen(remindTipNode->onPointerEnterAction, &VerticalSelectCardNode::RemindTipNodeOnPointerEnterAction);
        listen(remindTipNode->onPointerExitAction, &VerticalSelectCardNode::RemindTipNodeOnPointerExitAction);
        // A new level changes which owned pieces match, so the badge has to be checked again.
        listen(piece->onLevelChangeAction, &VerticalSelectCardNode::checkRemindTipNode);
    }
    // Also runs for relics or without a hero, where the count is 0, so a reused cell does not keep
    // an old badge.
    checkRemindTipNode();
    setTipState(TipState::None);
}

void VerticalSelectCardNode::RemindTipNodeOnPointerEnterAction() {
    setTipState(TipState::Show);
}

void VerticalSelectCardNode::RemindTipNodeOnPointerExitAction() {
    setTipState(TipState::None);
}

void VerticalSelectCardNode::stopByCardData() {
    // Closes the tooltip while the cell is still set up; a cell stopped under the pointer would
    // otherwise leave it open.
    setTipState(TipState::None);
    SelectCardNode::stopByCardData();
}

int VerticalSelectCardNode::getSameCardCount() const {
    const auto* piece = as<CardData>(data);
    if (!piece || !activeData)
        return 0;
    return ListConvert::countItem(activeData->lastingCards(), [piece](const CardData* owned) {
        // Both must agree: of two owned copies at level 1 and one at level 2, a level 1 offer
        // counts 2.
        return owned->config == piece->config && owned->level() == piece->level();
    });
}

void VerticalSelectCardNode::checkRemindTipNode() {
    remindTipNode->node->setActive(getSameCardCount() > 0);
}

void VerticalSelectCardNode::setTipState(TipState state) {
    constexpr const char* OwnedTip = "已拥有<color=#FF6600>{0}</color>个同等级的该棋子";
    // The number is taken when the tip opens. A tip already up keeps its text, since switchTextTip
    // ignores a repeated state.
    switchTextTip(tip, state, state == TipState::Show ? LocalizedUtils::Format(OwnedTip, getSameCardCount()) : "");
}
