#pragma once

#include "runs/BossRewardConfig.h"

/// The "bossReward" module.
class BossRewardConfigRoot : public NSConfigObject {
public:
    OrderedMap<int, Ref<BossRewardConfig>> configs;
    /// By ascending id.
    Refs<BossRewardConfig> configList;

    void initializeByParameters(const Dictionary& parameters) override;
};
