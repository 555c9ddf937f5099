#pragma once

#include "screens/widgets/TripUI.h"
#include "ui/IAutoAct.h"

class CommonBtn;
class ISelectCardData;
class Text;
class VerticalSelectCardNode;

/// A row of entries to pick from. It stays open after a pick, and can be left only while it offers nothing.
class ICardDataSelectUI : public TripUI, public IAutoAct {
public:
    Ref<Text> titleLabel;
    Ref<Node> tr;
    Ref<CommonBtn> closeBtn;

    Refs<VerticalSelectCardNode> selectCardNodeList;
    Event<ISelectCardData*> onSelectDataAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    void refreshCellNodes(const Refs<ISelectCardData>& entries);
    void clearCellNodes();

private:
    void pick(ISelectCardData* entry);
};
