/*
 * Lists a figure for each configured unit kind, borrowing the figures from a shared cell pool on
 * start and returning them on stop.
 */
#include "menus/dormant/dev/AllAbilityUnitUI.h"

#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "root/EducationData.h"
#include "root/EducationNode.h"
#include "ui/CellPool.h"
#include "units/AbilityUnitConfigRoot.h"
#include "units/AbilityUnitNode.h"

namespace {
// Lending and giving back must use the same pool name, so both take it from here.
constexpr const char* FigurePool = "AbilityUnitNode";
} // namespace

void AllAbilityUnitUI::describe(Fields& fields) {
    BaseUI::describe(fields);
    fields("tr", tr);
    fields("closeBtn", closeBtn);
}

void AllAbilityUnitUI::start(IUIData* uiData) {
    BaseUI::start(uiData);
    for (const AbilityUnitConfig* kind : mainData()->abilityUnitConfigRoot()->configList) {
        abilityUnitNodes.emplace_back(CellPool::lend<AbilityUnitNode>(FigurePool, mainNode()->abilityUnitNode(), tr));
        abilityUnitNodes.back()->startView(kind);
    }
    listen(closeBtn->onClick, &BaseUI::closeUI);
}

void AllAbilityUnitUI::stop() {
    // Empties the member list before the loop, so the window no longer holds figures that are back
    // in the pool.
    for (AbilityUnitNode* figure : std::exchange(abilityUnitNodes, {})) {
        figure->stopView();
        CellPool::giveBack(FigurePool, figure);
    }
    BaseUI::stop();
}
