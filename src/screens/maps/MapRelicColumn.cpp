#include "screens/maps/MapRelicColumn.h"

#include "data/CacheManager.h"
#include "engine/scene/Fields.h"
#include "engine/scene/Template.h"
#include "engine/widgets/LayoutGroup.h"
#include "progression/NpcCapabilityData.h"
#include "relics/RelicData.h"
#include "relics/RelicMissionData.h"
#include "relics/TempRelicData.h"
#include "runs/ChapterData.h"
#include "screens/battle/BattleRelicCellNode.h"
#include "units/AbilityUnitActiveData.h"

namespace {
constexpr float RoomyRelicGap = 10;
}

void MapRelicColumn::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("relicCellTemplate", relicCellTemplate);
    fields("relicLayoutGroup", relicLayoutGroup);
}

void MapRelicColumn::start(ChapterData* run) {
    const auto add = [this](ISelectCardData* entry) { addRelicNode(entry); };
    AbilityUnitActiveData* hero = run->heroActiveData;
    shownPerks = filtered(run->npcCapabilityDataList, [](NpcCapabilityData* perk) { return perk->canTrigger(); });
    std::ranges::for_each(shownPerks, add);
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
    shownPerks.clear();
    for (BattleRelicCellNode* cell : snapshot(relicNodeList))
        removeRelicNode(cell);
}

void MapRelicColumn::update() {
    std::erase_if(shownPerks, [this](NpcCapabilityData* perk) {
        if (!perk->canTrigger())
            removeEntry(perk);
        return !perk->canTrigger();
    });
}

BattleRelicCellNode* MapRelicColumn::findRelicNode(const ISelectCardData* entry) const {
    return firstWhere(relicNodeList, [entry](BattleRelicCellNode* cell) { return cell->selectCardData == entry; });
}

BattleRelicCellNode* MapRelicColumn::addRelicNode(ISelectCardData* entry) {
    auto* cell = CacheManager::popCompent<BattleRelicCellNode>(relicCellTemplate->path(), relicCellTemplate,
                                                               relicLayoutGroup->node);
    cell->start(entry);
    relicNodeList.emplace_back(cell);
    refreshRelicNodeSpace();
    return cell;
}

void MapRelicColumn::removeRelicNode(BattleRelicCellNode* cell) {
    cell->stop();
    removeFirst(relicNodeList, cell);
    CacheManager::pushCompent(relicCellTemplate->path(), cell);
    refreshRelicNodeSpace();
}

void MapRelicColumn::removeEntry(const ISelectCardData* entry) {
    if (BattleRelicCellNode* cell = findRelicNode(entry))
        removeRelicNode(cell);
}

void MapRelicColumn::refreshRelicNodeSpace() {
    const auto count = static_cast<float>(relicNodeList.size());
    const float spare = relicLayoutGroup->innerRect().height - count * relicLayoutGroup->cellSize().y;
    relicLayoutGroup->setSpacing({0, count > 1 ? std::min(RoomyRelicGap, spare / (count - 1)) : RoomyRelicGap});
}
