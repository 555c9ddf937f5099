#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "runs/BossRewardConfig.h"

/// The level that the hero has reached in one boss reward during this run; 0 until it is first chosen.
class BossRewardData : public UnitSimpleData<BossRewardConfig>, public ISelectCardData {
public:
    int level = 0;

    void reloadDataByData(const Dictionary& parameters, BossRewardConfig* rewardConfig) override;
    Dictionary toCache() override;

    bool isMaxLevel() const { return level >= config->maxLv; }
    float value() const;
    bool checkShowInNode() const { return level > 0 && config->showInNode; }

    void addLevel(AbilityUnitActiveData* hero);
    /// For previews: nothing takes effect.
    void setLevel(int newLevel) { level = newLevel; }

    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override { return {}; }
    std::string selectDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
};
