#pragma once

#include "runs/BattleObject.h"
#include "runs/ChapterLeaveRewardData.h"
#include "ui/BaseUI.h"

struct BattleResultUIData : IUIData {
    BattleResultUIData(BattleObject* battleObject, ChapterLeaveRewardData* rewardData)
        : battleObject(battleObject), rewardData(rewardData) {}

    Handle<BattleObject> battleObject;
    Ref<ChapterLeaveRewardData> rewardData;
};

/// Sums up a run that has ended.
class BattleResultUI : public BaseUI {};

/// The same summary for a run that was won.
class BattleSuccessResultUI : public BattleResultUI {};
