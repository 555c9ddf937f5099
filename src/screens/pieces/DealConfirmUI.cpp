/*
 * Runs a yes-or-no window over a coin deal. offerTo must run before present, because the cells are
 * started with the activeData it stores; a yes then closes the window only when strikeDeal returns
 * true.
 */
#include "screens/pieces/DealConfirmUI.h"

#include "engine/scene/Fields.h"
#include "screens/battle/BattleCounters.h"
#include "screens/widgets/SelectCardNode.h"

void DealConfirmUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("coinNode", coinNode);
}

void DealConfirmUI::offerTo(AbilityUnitActiveData* hero, Event<>& yes, Event<>& no) {
    activeData = hero;
    coinNode->start(hero);
    listen(yes, &DealConfirmUI::confirm);
    listen(no, &BaseUI::closeUI);
}

void DealConfirmUI::present(SelectCardNode* cell, ISelectCardData* entry) {
    cell->startByCardData(activeData, entry, {.maxDescLabelHeight = SelectCardOptions::Paged});
    cells.emplace_back(cell);
}

void DealConfirmUI::confirm() {
    // A yes that arrives while the window is closing cannot strike the deal a second time.
    if (!isClosing() && strikeDeal())
        closeUI();
}

void DealConfirmUI::stop() {
    for (SelectCardNode* cell : std::exchange(cells, {}))
        cell->stopByCardData();
    coinNode->stop();
    BaseUI::stop();
}
