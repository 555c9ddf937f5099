#pragma once

#include "runs/TripConfig.h"

enum class TripBattleType { None, Normal, Elite, Boss };
ENUM_NAMES(TripBattleType, None, Normal, Elite, Boss)

/// A kind of fight: its enemies, their strength and what winning it pays.
class TripConfig_Battle : public TripConfig {
public:
    using BattleType = TripBattleType;

    /// What a merge pays in runs where merges pay.
    static constexpr int coinByMerge = 5;

    BattleType battleType = BattleType::Normal;
    std::vector<int> enemy;
    /// One factor for each enemy in turn.
    std::vector<double> hpRate;
    std::vector<double> atkRate;
    float extraHpRate = 1;
    float extraAtkRate = 1;
    /// The most enemies in the fight.
    float count = 0;
    int talent = 0;
    int coinReward = 0;
    bool cardReward = false;
    int addMaxHealth = 0;
    float baseAtkRateByRound = 0;

    TripConfig_Battle();

    void initializeByParameters(const Dictionary& parameters) override;
    Ref<TripData> getTrigData(const Dictionary& saved = nullptr) override;

    bool isBoss() const { return battleType == BattleType::Boss; }
    bool isElite() const { return battleType == BattleType::Elite; }
};
