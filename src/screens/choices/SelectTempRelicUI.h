#pragma once

#include "screens/choices/RewardChoiceUI.h"

struct SelectTempRelicUIData : RewardChoiceUIData {
    using RewardChoiceUIData::RewardChoiceUIData;
};

/// The reward of an elite fight: two temporary relics and a lasting one to choose from.
class SelectTempRelicUI : public RewardChoiceUI {
protected:
    void makeOffer() override;
};
