/*
 * Lets one piece be struck from the hero's deal pool. start asks the chapter for candidates and
 * gives each a cell; a confirm click or auto-play ends in pick, which removes the piece's config
 * from the pool and closes the window. The close button leaves without removing anything.
 */
#include "screens/pieces/SelectDeleteCardPoolUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "pieces/CardData.h"
#include "root/EducationNode.h"
#include "runs/ChapterData.h"
#include "screens/choices/ChoiceCells.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

void SelectDeleteCardPoolUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
}

void SelectDeleteCardPoolUI::start(IUIData* data) {
    BaseUI::start(data);
    activeData = as<SelectDeleteCardPoolUIData>(data)->activeData;
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    for (CardData* piece :
         activeData->chapterData->getSelectCardDataList(IC::NotFound, /*statCardShowCount=*/false, PiecesOffered))
        listen(ChoiceCells::add(selectCardNodes, tr, activeData, piece)->onClickConfirmAction,
               &SelectDeleteCardPoolUI::pick);
    mainNode()->addAuto(this);
}

void SelectDeleteCardPoolUI::stop() {
    mainNode()->removeAuto(this);
    ChoiceCells::clear(selectCardNodes, this);
    BaseUI::stop();
}

void SelectDeleteCardPoolUI::pick(ISelectCardData* entry) {
    // The first pick starts the closing, so a second click cannot remove another piece.
    if (isClosing())
        return;
    if (auto* piece = as<CardData>(entry))
        activeData->removeCardConfigFromCardDealPool(piece->config);
    closeUI();
}

void SelectDeleteCardPoolUI::tryTriggerAuto() {
    // Without cells there is nothing to pick, so auto-play closes the window instead of waiting
    // here.
    if (const auto cell = ListConvert::getRandomOne(selectCardNodes))
        pick(cell->data);
    else
        closeUI();
}
