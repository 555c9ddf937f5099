#pragma once

#include "ui/CustomUIComponent.h"

class BattleRelicCellNode;
class ChapterData;
class GridLayoutGroup;
class ISelectCardData;
class NpcCapabilityData;
class Template;

/// The strip at the side of a region's map with the run's perks, relics, temporary relics and missions.
class MapRelicColumn : public CustomUIComponent {
public:
    Ref<Template> relicCellTemplate;
    Ref<GridLayoutGroup> relicLayoutGroup;
    Refs<BattleRelicCellNode> relicNodeList;

    void describe(Fields& fields) override;
    void start(ChapterData* run);
    void stop();
    /// Takes out the perks that have been used up.
    void update();

    /// The first cell that shows that very entry, or null.
    BattleRelicCellNode* findRelicNode(const ISelectCardData* entry) const;
    BattleRelicCellNode* addRelicNode(ISelectCardData* entry);
    void removeRelicNode(BattleRelicCellNode* cell);

private:
    void removeEntry(const ISelectCardData* entry);
    void refreshRelicNodeSpace();

    Refs<NpcCapabilityData> shownPerks;
};
