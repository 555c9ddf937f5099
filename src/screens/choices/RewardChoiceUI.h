#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class BattleCoinNode;
class BattleObject;
class CommonBtn;
class ISelectCardData;
class Text;
class VerticalSelectCardNode;

struct RewardChoiceUIData : IUIData {
    explicit RewardChoiceUIData(BattleObject* battleObject);

    Handle<BattleObject> battleObject;
};

/// A choice of one reward after a hard fight. The window only reports the pick: the fight applies it.
class RewardChoiceUI : public BaseUI, public IAutoAct {
public:
    Ref<Node> tr;
    Ref<CommonBtn> closeBtn;
    Ref<BattleCoinNode> coinNode;
    Ref<Text> titleLabel;

    Handle<BattleObject> battleObject;
    Refs<VerticalSelectCardNode> selectCardNodes;
    /// Raised at most once, and not at all when the player cancels.
    Event<ISelectCardData*> onSelectTempRelicAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

    void addNode(ISelectCardData* data);
    void NodeOnClickConfirmAction(ISelectCardData* data);

protected:
    /// Adds a cell for each reward on offer.
    virtual void makeOffer() = 0;
};
