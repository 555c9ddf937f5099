#pragma once

#include "pieces/TagType.h"
#include "relics/RelicConfig.h"

class CardConfig;
class ChapterData;

/// The config of every relic kind, named after its "eftType".

// These need no key or placeholder of their own.
class RelicConfig_AddAtk final : public RelicConfig {};
class RelicConfig_AddAtkValue final : public RelicConfig {};
class RelicConfig_AddAtkRate final : public RelicConfig {};
class RelicConfig_AddAtkRateByAcc final : public RelicConfig {};
class RelicConfig_AddAtkRateByPackage final : public RelicConfig {};
class RelicConfig_AddAtkRateByAdvanceCardCount final : public RelicConfig {};
class RelicConfig_AddAtkCount final : public RelicConfig {};
class RelicConfig_AddRound final : public RelicConfig {};
class RelicConfig_AddBuffRate final : public RelicConfig {};
class RelicConfig_AddAtkObjToAllCard final : public RelicConfig {};
class RelicConfig_AddCritical final : public RelicConfig {};
class RelicConfig_AddCriticalByAcc final : public RelicConfig {};
class RelicConfig_AddCriticalByPackage final : public RelicConfig {};
class RelicConfig_CriticalBy1Hp final : public RelicConfig {};
class RelicConfig_MaxHurtValue final : public RelicConfig {};
class RelicConfig_MaxHurtValueRate final : public RelicConfig {};
class RelicConfig_Invincible final : public RelicConfig {};
class RelicConfig_AddDefence final : public RelicConfig {};
class RelicConfig_AddShieldByStage final : public RelicConfig {};
class RelicConfig_AddDefenceRate final : public RelicConfig {};
class RelicConfig_Cure final : public RelicConfig {};
class RelicConfig_FillHealthByRate final : public RelicConfig {};
class RelicConfig_AddHurtRateByRemainHealth final : public RelicConfig {};
class RelicConfig_AddHurtRateByElite final : public RelicConfig {};
class RelicConfig_ReduceEnemyAtkRate final : public RelicConfig {};
class RelicConfig_ReduceEnemyAtkValue final : public RelicConfig {};
class RelicConfig_ReduceTargetHpRate final : public RelicConfig {};
class RelicConfig_ReduceEnemyHpRate final : public RelicConfig {};
class RelicConfig_KillEnemyByBelowHp final : public RelicConfig {};
class RelicConfig_CantEnemyAct final : public RelicConfig {};
class RelicConfig_AddCoin final : public RelicConfig {};
class RelicConfig_AddCoinByPackage final : public RelicConfig {};
class RelicConfig_AddRandomCardCount final : public RelicConfig {};
class RelicConfig_Merge final : public RelicConfig {};
class RelicConfig_DealCard final : public RelicConfig {};
class RelicConfig_AddTempLevel final : public RelicConfig {};
class RelicConfig_AddTempAffixes final : public RelicConfig {};
class RelicConfig_AddConvertTempToForeverAffixesRate final : public RelicConfig {};

/// A relic that counts the pieces with one tag.
class TagRelicConfig : public RelicConfig {
public:
    TagType targetTag = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;

protected:
    std::string descWithName(int level, const char* placeholder, const std::string& name) const;
};
using RelicConfig_AddAtkRateByCardCount = TagRelicConfig;
using RelicConfig_AddAtkValueByCardCount = TagRelicConfig;
using RelicConfig_ReduceHurtRateByCardCount = TagRelicConfig;

class RelicConfig_AddAtkByCard : public TagRelicConfig {
public:
    std::string getDesc(int level) const override;
};

class RelicConfig_AddTempDodgeRate : public TagRelicConfig {
public:
    std::string getDesc(int level) const override;
    /// The ordinary piece types that carry the tag.
    Refs<CardConfig> targetConfigList() const;
};

/// A relic about one piece type.
class PieceRelicConfig : public RelicConfig {
public:
    int cardId = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
};
using RelicConfig_ReduceMergeCount = PieceRelicConfig;

class RelicConfig_AddAtkToCard : public PieceRelicConfig {
public:
    std::string getDesc(int level) const override;
};

class RelicConfig_AddUnit : public PieceRelicConfig {
public:
    int count = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
};

class RelicConfig_AddAtkRateByCoin : public RelicConfig {
public:
    /// The coins that make one step.
    int coin = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
};

class RelicConfig_SaveDefence : public RelicConfig {
public:
    std::string getDesc(int level) const override;
};

class RelicConfig_AddRange : public RelicConfig {
public:
    /// Each cell's chance.
    float rate = 1;

    void initializeByParameters(const Dictionary& parameters) override;
};

class RelicConfig_ConvertAtkToDefence : public RelicConfig {
public:
    std::string getDesc(int level) const override;
};

class RelicConfig_ReduceDamageByCoin : public RelicConfig {
public:
    /// The price of one point of damage.
    int costCoin = 1;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
};

class RelicConfig_ReduceHurtRateTempByHealthLake : public RelicConfig {
public:
    /// The percent of missing health that make one step.
    float count = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
};

class RelicConfig_AddTargetValue : public RelicConfig {
public:
    TagType targetType = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
};

/// A recipe: `card1` and `card2` merge into `targetCard`, up to the level that is the relic's value.
class RelicConfig_AddMergeUnit : public RelicConfig {
public:
    int targetCard = 0;
    int card1 = 0;
    int card2 = 0;
    bool needRange = false;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string name() const override;
    bool isAdvancedRelic() const override { return _isAdvancedRelic; }
    float iconScale() const override { return 0.8f; }
    std::string getDesc(int level) const override;
    void checkConfig() const override;
    int getMaxLevel() const override;

private:
    bool _isAdvancedRelic = true;
};

class RelicConfig_ConvertEnemyAtkByCoin : public RelicConfig {
public:
    /// The most coins of one firing, by level.
    std::vector<int> count;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
    int getCurrentCount(int level) const;
};

/// A relic that rewards what the player has saved up between runs, the more the further the run has got.
class SavingsRelicConfig : public RelicConfig {
public:
    /// The savings that make one step.
    int count = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level) const override;
    /// The steps saved, times how far the run has got (1 without a run).
    float multiplier(const ChapterData* run) const;

protected:
    virtual int savings() const = 0;
};

class RelicConfig_AddAtkRateByTalent : public SavingsRelicConfig {
protected:
    int savings() const override;
};

class RelicConfig_AddAtkRateByGift : public SavingsRelicConfig {
protected:
    int savings() const override;
};
