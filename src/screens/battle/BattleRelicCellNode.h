#pragma once

#include "ui/CustomUIDragObject.h"

class CardNode;
class ISelectCardData;
class Text;

/// One relic or relic mission in the panel. Pointing at it shows its tooltip.
class BattleRelicCellNode : public CustomUIDragObject {
public:
    Ref<CardNode> cardNode;
    Ref<Text> descLabel;
    Ref<ISelectCardData> selectCardData;

    void describe(Fields& fields) override;
    void start(ISelectCardData* data);
    void stop();

private:
    void setTooltipOpen(bool open);

    bool tooltipOpen = false;
};
