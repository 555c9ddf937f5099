#pragma once

#include "ui/CustomUIComponent.h"

class Button;
class CardNode;
class RelicMissionData;
class Template;
class Text;
class TripObject_Battle;

/// One relic mission: the relic it grants, and how far it has come.
class RelicMissionCellNode : public CustomUIComponent {
public:
    Ref<Text> descLabel;
    Ref<CardNode> cardNode;
    Ref<RelicMissionData> data;

    void describe(Fields& fields) override;
    void start(RelicMissionData* mission);
    void stop();
    void refreshView();
};

/// A list of the run's relic missions that any click puts away.
class RelicPanelMissionPanel : public CustomUIComponent {
public:
    Ref<Node> tr;
    Ref<Template> cellTemplate;
    Ref<Button> fullBtn;
    Refs<RelicMissionCellNode> cellNodeList;

    void describe(Fields& fields) override;
    void start(TripObject_Battle* tripObject);
    void stop();
};
