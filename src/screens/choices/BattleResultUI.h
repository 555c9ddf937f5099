#pragma once

#include "ui/BaseUI.h"
#include "ui/IAutoAct.h"

class BattleObject;
class ChapterData;
class ChapterLeaveRewardData;
class CommonBtn;
class ISelectDataPageNode;
class LineBtn;
class Text;

struct BattleResultUIData : IUIData {
    BattleResultUIData(BattleObject* battleObject, ChapterLeaveRewardData* rewardData);

    Handle<BattleObject> battleObject;
    Ref<ChapterLeaveRewardData> rewardData;

    ChapterData* chapterData() const;
};

/// Sums up a run that has ended: how long it took, what the hero held and what they bring home. It changes nothing.
class BattleResultUI : public BaseUI, public IAutoAct {
public:
    Ref<Text> titleLabel, getRewardLabel, timeTitle, timeLabel, cardLabel, relicLabel;
    Ref<ISelectDataPageNode> cardPanel, relicPanel, rewardPanel;
    /// The amounts, over the tiles of the harvest.
    Refs<Text> harvestLabels;
    Ref<CommonBtn> closeBtn;
    Ref<LineBtn> lineBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override { closeUI(); }

private:
    void showTexts(const BattleObject& run);
    void showHoldings(const ChapterData& run);
    void showHarvest(BattleObject* controller);
};

/// The same summary for a run that was won, in a template of its own.
class BattleSuccessResultUI : public BattleResultUI {};
