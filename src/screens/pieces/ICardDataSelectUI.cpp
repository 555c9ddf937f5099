/*
 * Offers entries as a row of cells and reports a choice through onSelectDataAction. start builds
 * no cells: they appear when refreshCellNodes is called, which replaces the earlier row. Confirm
 * clicks and auto-play both go through pick, so both are ignored once the window is closing.
 */
#include "screens/pieces/ICardDataSelectUI.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "foundation/ListConvert.h"
#include "root/EducationNode.h"
#include "screens/choices/ChoiceCells.h"
#include "screens/widgets/SelectCardNode.h"
#include "ui/CommonBtn.h"

void ICardDataSelectUI::describe(Fields& fields) {
    TripUI::describe(fields);
    fields("titleLabel", titleLabel);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
}

void ICardDataSelectUI::start(IUIData* data) {
    TripUI::start(data);
    setStage(runningChapter());
    speak(nullptr, "通过考验，村子不会亏待你的。");
    listen(closeBtn->onClickAction, &BaseUI::closeUI);
    mainNode()->addAuto(this);
}

void ICardDataSelectUI::stop() {
    clearCellNodes();
    TripUI::stop();
}

void ICardDataSelectUI::refreshCellNodes(const Refs<ISelectCardData>& entries) {
    clearCellNodes();
    for (ISelectCardData* entry : entries)
        listen(ChoiceCells::add(selectCardNodeList, tr, nullptr, entry)->onClickConfirmAction,
               &ICardDataSelectUI::pick);
    // clearCellNodes has just shown the button again, so it ends up hidden only when there is at
    // least one entry to pick.
    closeBtn->node->setActive(entries.empty());
}

void ICardDataSelectUI::clearCellNodes() {
    ChoiceCells::clear(selectCardNodeList, this);
    closeBtn->node->setActive(true);
}

void ICardDataSelectUI::pick(ISelectCardData* entry) {
    if (!isClosing())
        onSelectDataAction(entry);
}

void ICardDataSelectUI::tryTriggerAuto() {
    // With no cell to choose from, the auto step does nothing.
    if (const auto cell = ListConvert::getRandomOne(selectCardNodeList))
        pick(cell->data);
}
