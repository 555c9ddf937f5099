#pragma once

#include "data/NSObject.h"
#include "pieces/TagType.h"

#include <string>
#include <vector>

enum class CardAutoUpgradeType {
    None = 0,
    SelfDamage,
    AtkCount,
    AddCardCount,
    ReduceHp,
    MergeCount,
    KillTargetCardCount,
    DealTargetCardCount,
};
ENUM_NAMES(CardAutoUpgradeType, None, SelfDamage, AtkCount, AddCardCount, ReduceHp, MergeCount, KillTargetCardCount,
           DealTargetCardCount)

/// A goal after which a piece levels itself up, with the text that shows its progress.
/// No piece in the game has one yet.
class CardAutoUpgradeLevelConfig : public NSConfigObject {
public:
    CardAutoUpgradeType type = CardAutoUpgradeType::None;
    std::vector<float> expList;

    void initializeByParameters(const Dictionary& parameters) override;

    /// What it takes to leave the level; out of reach when no amounts are given.
    float getExp(int level) const;
    virtual std::string getDesc(int level, float currentValue) const = 0;

protected:
    std::string progressText(const std::string& key, int level, float currentValue,
                             const std::string& subject = {}) const;
};

class CardAutoUpgradeLevelConfig_SelfDamage final : public CardAutoUpgradeLevelConfig {
public:
    std::string getDesc(int level, float currentValue) const override;
};

class CardAutoUpgradeLevelConfig_AtkCount final : public CardAutoUpgradeLevelConfig {
public:
    std::string getDesc(int level, float currentValue) const override;
};

class CardAutoUpgradeLevelConfig_AddCardCount final : public CardAutoUpgradeLevelConfig {
public:
    std::string getDesc(int level, float currentValue) const override;
};

class CardAutoUpgradeLevelConfig_ReduceHp final : public CardAutoUpgradeLevelConfig {
public:
    std::string getDesc(int level, float currentValue) const override;
};

class CardAutoUpgradeLevelConfig_MergeCount final : public CardAutoUpgradeLevelConfig {
public:
    std::string getDesc(int level, float currentValue) const override;
};

class CardAutoUpgradeLevelConfig_KillTargetCardCount final : public CardAutoUpgradeLevelConfig {
public:
    TagType targetTag = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level, float currentValue) const override;
};

class CardAutoUpgradeLevelConfig_DealTargetCardCount final : public CardAutoUpgradeLevelConfig {
public:
    int targetCard = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string getDesc(int level, float currentValue) const override;
};

/// Reads a goal of whichever kind its "type" names. Throws when it names none.
class CardTempAutoUpgradeLevelConfig : public NSConfigObject {
public:
    CardAutoUpgradeType type = CardAutoUpgradeType::None;
    Ref<CardAutoUpgradeLevelConfig> config;

    void initializeByParameters(const Dictionary& parameters) override;
};
