#pragma once

#include "screens/choices/RewardChoiceUI.h"

struct SelectBossRewardUIData : RewardChoiceUIData {
    using RewardChoiceUIData::RewardChoiceUIData;
};

/// The reward of a boss fight: up to three of the run's boss rewards, each shown as a copy one level
/// above the hero's own. The listener matches the picked copy to the hero's reward by its config.
class SelectBossRewardUI : public RewardChoiceUI {
protected:
    void makeOffer() override;
};
