/*
 * Provides the shared base of the workshop windows: one layer closes a pending question with the
 * window, one shows pieces as a sorted list, and one shows entries page by page. Subclasses supply
 * the content, by calling refreshList and answering pick, or by implementing pageCount,
 * createNodes and clearNodes, which showPage drives.
 */
#include "screens/pieces/WorkshopUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "pieces/CardData.h"
#include "screens/pieces/PieceWidgets.h"
#include "screens/widgets/CardDisplayObject.h"
#include "ui/CommonBtn.h"

#include <fmt/format.h>

void WorkshopUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("closeBtn", closeBtn);
}

void WorkshopUI::start(IUIData* data) {
    TripUI::start(data);
    setStage(runningChapter());
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
}

void WorkshopUI::stop() {
    closeQuestion();
    TripUI::stop();
}

void WorkshopUI::closeQuestion() {
    // The question may be closing already, so a second close is avoided.
    if (question && !question->isClosing())
        question->closeUI();
}

void ListWorkshopUI::describe(Fields& fields) {
    WorkshopUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("cardNodeTr", cardNodeTr);
}

void ListWorkshopUI::stop() {
    PieceRows::clear(cardDisplayObjectList, this);
    WorkshopUI::stop();
}

void ListWorkshopUI::refreshList(Refs<CardData> cards) {
    PieceRows::clear(cardDisplayObjectList, this);
    // Pairs compare the id first, then the level: (2, 1), (1, 3), (1, 1) becomes (1, 1), (1, 3),
    // (2, 1).
    std::ranges::stable_sort(cards, {},
                             [](const CardData* card) { return std::pair(card->config->id, card->level()); });
    for (CardData* card : cards)
        listen(PieceRows::add(cardDisplayObjectList, cardNodeTr, card)->onClickAction, &ListWorkshopUI::clickRow);
}

void ListWorkshopUI::clickRow(CardData* card) {
    if (!isClosing())
        pick(card);
}

void PagedWorkshopUI::describe(Fields& fields) {
    WorkshopUI::describe(fields);
    fields("pager", pager);
    fields("leftPageBtn", leftPageBtn);
    fields("rightPageBtn", rightPageBtn);
    fields("pageLabel", pageLabel);
}

void PagedWorkshopUI::start(IUIData* data) {
    WorkshopUI::start(data);
    listen(leftPageBtn->onClickAction, [this] { setCurrentPage(page - 1); });
    listen(rightPageBtn->onClickAction, [this] { setCurrentPage(page + 1); });
}

void PagedWorkshopUI::stop() {
    clearNodes();
    WorkshopUI::stop();
}

void PagedWorkshopUI::setCurrentPage(int value) {
    // page starts at 0, so asking for page 0 on a fresh window draws nothing; the first drawing
    // needs showPage.
    if (value != page)
        showPage(value);
}

void PagedWorkshopUI::showPage(int value) {
    clearNodes();
    // With no entries lastPage is 0 rather than -1, which keeps the clamp range valid and the
    // label at 1/1. With 3 pages, a value of 5 becomes 2 and the label reads 3/3.
    const int lastPage = std::max(pageCount() - 1, 0);
    page = std::clamp(value, 0, lastPage);
    pager->setActive(lastPage > 0);
    leftPageBtn->node->setActive(page > 0);
    rightPageBtn->node->setActive(page < lastPage);
    pageLabel->text = fmt::format("{}/{}", page + 1, lastPage + 1);
    createNodes();
}
