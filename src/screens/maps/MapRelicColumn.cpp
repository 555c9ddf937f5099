/*
 * Keeps a column of pooled cells in step with a run. start() fills it from the lists the run
 * already has, then listens for later additions and for temporary relics that go away. Perks pass
 * through NpcCapabilityObject, which owns its cell and watches its trigger count; it only marks
 * itself as over, and update() does the removal. Adding or removing a cell passes through
 * addRelicNode() or removeRelicNode(), which respace the column each time.
 */
#include "screens/maps/MapRelicColumn.h"

#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/LayoutGroup.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "relics/TempRelicData.h"
#include "runs/ChapterData.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "ui/CellPool.h"
#include "units/AbilityUnitActiveData.h"

namespace {
// The widest gap between cells; a crowded column goes below it.
constexpr float RoomyRelicGap = 10;
}

MapRelicColumn::NpcCapabilityObject::NpcCapabilityObject(MapRelicColumn* column, NpcCapabilityData* perk)
    : ui(column), data(perk) {}

void MapRelicColumn::NpcCapabilityObject::start() {
    data->onTriggerCountChangeAction.add(this, &NpcCapabilityObject::DataOnTriggerCountChangeAction);
    cardNode = ui->addRelicNode(data);
}

void MapRelicColumn::NpcCapabilityObject::stop() {
    ui->removeRelicNode(std::exchange(cardNode, nullptr));
    data->onTriggerCountChangeAction.removeAll(this);
}

// Only sets a mark. Removing the object here would take away its listener while the event that
// called it is still running.
void MapRelicColumn::NpcCapabilityObject::DataOnTriggerCountChangeAction() {
    isOver = !data->canTrigger();
}

void MapRelicColumn::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("relicCellTemplate", relicCellTemplate);
    fields("relicLayoutGroup", relicLayoutGroup);
}

void MapRelicColumn::start(ChapterData* run) {
    const auto add = [this](ISelectCardData* entry) { addRelicNode(entry); };
    AbilityUnitActiveData* hero = run->heroActiveData;
    // The order of these loops is the order in the column: perks, relics, temporary relics,
    // missions.
    for (NpcCapabilityData* perk : run->npcCapabilityDataList)
        addNpcCapabilityObject(perk);
    std::ranges::for_each(hero->relicDataList, add);
    std::ranges::for_each(hero->tempRelicDataList, add);
    std::ranges::for_each(run->relicMissionDataList, add);

    listen(hero->onAddRelicDataAction, add);
    listen(hero->onAddTempRelicAction, add);
    listen(hero->onRemoveTempRelicAction, &MapRelicColumn::removeEntry);
    listen(run->onAddRelicMissionDataAction, add);
}

void MapRelicColumn::stop() {
    unlistenAll();
    // Perks go first, because each gives back its own cell; the second loop then takes what is
    // left. Both walk a snapshot, since removal changes the list itself.
    for (NpcCapabilityObject* shown : snapshot(_npcCapabilityObjects))
        removeNpcCapabilityObject(shown);
    for (BattleRelicCellNode* cell : snapshot(relicNodeList))
        removeRelicNode(cell);
}

void MapRelicColumn::update() {
    for (NpcCapabilityObject* spent : filtered(_npcCapabilityObjects, [](const auto& shown) { return shown->isOver; }))
        removeNpcCapabilityObject(spent);
    // The exchange stores the new height and returns the old one, so the cells are respaced only
    // when the height has changed.
    if (const float height = node->size().y; height != std::exchange(spacedHeight, height))
        refreshRelicNodeSpace();
}

void MapRelicColumn::addNpcCapabilityObject(NpcCapabilityData* perk) {
    // A perk that is already spent gets neither a cell nor a listener, so it does not appear later
    // either.
    if (!perk->canTrigger())
        return;
    _npcCapabilityObjects.push_back(create<NpcCapabilityObject>(this, perk));
    _npcCapabilityObjects.back()->start();
}

void MapRelicColumn::removeNpcCapabilityObject(NpcCapabilityObject* shown) {
    shown->stop();
    removeFirst(_npcCapabilityObjects, shown);
}

BattleRelicCellNode* MapRelicColumn::findRelicNode(const ISelectCardData* entry) const {
    return firstWhere(relicNodeList, [entry](BattleRelicCellNode* cell) { return cell->selectCardData == entry; });
}

BattleRelicCellNode* MapRelicColumn::addRelicNode(ISelectCardData* entry) {
    auto* cell = CellPool::lend<BattleRelicCellNode>(relicCellTemplate, relicLayoutGroup->node);
    cell->start(entry);
    relicNodeList.emplace_back(cell);
    refreshRelicNodeSpace();
    return cell;
}

void MapRelicColumn::removeRelicNode(BattleRelicCellNode* cell) {
    cell->stop();
    removeFirst(relicNodeList, cell);
    CellPool::giveBack(relicCellTemplate, cell);
    // Comes last, because the gap is worked out from the cells still in the list.
    refreshRelicNodeSpace();
}

void MapRelicColumn::removeEntry(const ISelectCardData* entry) {
    // An entry without a cell is ignored.
    if (BattleRelicCellNode* cell = findRelicNode(entry))
        removeRelicNode(cell);
}

void MapRelicColumn::refreshRelicNodeSpace() {
    const auto count = static_cast<float>(relicNodeList.size());
    const float spare = relicLayoutGroup->innerRect().height - count * relicLayoutGroup->cellSize().y;
    // Shares the spare height among the gaps, up to the roomy one. With a height of 500 and cells
    // of 90, five cells leave 50 / 4 = 12.5, which is cut to 10; six leave -40 / 5 = -8, so they
    // overlap. The count check also avoids dividing by zero for a single cell.
    relicLayoutGroup->setSpacing({0, count > 1 ? std::min(RoomyRelicGap, spare / (count - 1)) : RoomyRelicGap});
}
