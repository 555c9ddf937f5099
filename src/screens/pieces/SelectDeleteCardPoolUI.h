#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"
#include "units/AbilityUnitActiveData.h"

class CommonBtn;
class ISelectCardData;
class Text;
class VerticalSelectCardNode;

struct SelectDeleteCardPoolUIData : IUIData {
    explicit SelectDeleteCardPoolUIData(AbilityUnitActiveData* activeData) : activeData(activeData) {}

    Ref<AbilityUnitActiveData> activeData;
};

/// Draws a few pieces from the deal pool, and strikes the one that is picked out of it.
class SelectDeleteCardPoolUI : public BaseUI, public IAutoAct {
public:
    static constexpr int PiecesOffered = 4;

    Ref<Text> titleLabel;
    Ref<Node> tr;
    Ref<CommonBtn> closeBtn;

    Refs<VerticalSelectCardNode> selectCardNodes;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

private:
    void pick(ISelectCardData* entry);

    Ref<AbilityUnitActiveData> activeData;
};
