#pragma once

#include "data/ISelectCardData.h"
#include "ui/CustomUIComponent.h"

class CardNode;
class Text;

/// A place for one achievement's tile and name.
class AchievementCellNode : public CustomUIComponent {
public:
    Ref<CardNode> cardNode;
    Ref<Text> nameLabel;
    Ref<ISelectCardData> cardData;

    void describe(Fields& fields) override;
    void start() { setCardData(nullptr); }
    void stop() { setCardData(nullptr); }
    void setCardData(ISelectCardData* entry);
};

/// Every achievement as a tile that fills up with its progress. It has no pages: the template needs a cell for each.
class AchievementPanel : public CustomUIComponent {
public:
    Refs<AchievementCellNode> achievementCellNodeList;

    void describe(Fields& fields) override;
    void start();
    void stop();
    void show();
    void hide();
};
