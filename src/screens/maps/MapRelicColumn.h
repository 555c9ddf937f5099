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
    /// A character's perk in the column, for as long as it can still trigger.
    class NpcCapabilityObject : public Object {
    public:
        NpcCapabilityObject(MapRelicColumn* column, NpcCapabilityData* perk);

        Handle<MapRelicColumn> ui;
        Ref<NpcCapabilityData> data;
        Ref<BattleRelicCellNode> cardNode;
        bool isOver = false;

        void start();
        void stop();

    private:
        void DataOnTriggerCountChangeAction();
    };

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
    void addNpcCapabilityObject(NpcCapabilityData* perk);
    void removeNpcCapabilityObject(NpcCapabilityObject* shown);

private:
    void removeEntry(const ISelectCardData* entry);
    void refreshRelicNodeSpace();

    Refs<NpcCapabilityObject> _npcCapabilityObjects;
    /// The height that the cells were spaced for; it changes with the window.
    float spacedHeight = 0;
};
