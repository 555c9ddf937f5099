#pragma once

#include "pieces/CardBaseActConfig.h"
#include "pieces/EffectText.h"
#include "pieces/LenientRead.h"

#include <limits>

/// The config of every effect kind. Most kinds differ from the base only in their constants; the others
/// add a few keys and the placeholders that show them. What each kind does in a fight is in effects/.

template <CardBaseActConfig::ActType Type, bool Multiplies>
class CardActConfigOfType : public CardBaseActConfig {
public:
    ActType actType() const override { return Type; }
    bool multiplyActObj() const override { return Multiplies; }
};

using BuffConfig = CardActConfigOfType<CardBaseActConfig::ActType::Buff, true>;
using ActionConfig = CardActConfigOfType<CardBaseActConfig::ActType::Act, true>;
/// Copies of a "separate" kind on one piece each act by themselves instead of summing their amounts.
using SeparateBuffConfig = CardActConfigOfType<CardBaseActConfig::ActType::Buff, false>;
using SeparateActionConfig = CardActConfigOfType<CardBaseActConfig::ActType::Act, false>;

/// An action that has a badge of its own on the piece's tile.
class BadgeActionConfig : public ActionConfig {
public:
    bool otherDisplayRound() const override { return false; }
};

class AttackConfig : public BadgeActionConfig {
public:
    bool isAtkConfig() const override { return true; }
};

/// Marks a kind whose bonus outlasts the fight.
template <class Base>
class ForGood : public Base {
public:
    bool givesForGood() const override { return true; }
};

/// Adds the key "count" and its placeholder to a kind.
template <class Base, class Number = int, int Default = 0>
class WithCount : public Base {
public:
    Number count = Default;

    void initializeByParameters(const Dictionary& parameters) override {
        Base::initializeByParameters(parameters);
        if constexpr (std::is_same_v<Number, float>)
            count = DictionaryConvert::floatValue(parameters, "count", Default);
        else
            count = DictionaryConvert::intValue(parameters, "count", Default);
    }
    std::string replaceKey(std::string text, int) const override {
        return EffectText::fill(std::move(text), "{count}", count);
    }
};

/// Adds the key "count" as a list by level, and its placeholder.
template <class Base>
class WithCountByLevel : public Base {
public:
    std::vector<int> count;

    void initializeByParameters(const Dictionary& parameters) override {
        Base::initializeByParameters(parameters);
        count = DictionaryConvert::intListValue(parameters, "count");
    }
    std::string replaceKey(std::string text, int level) const override {
        return EffectText::fill(std::move(text), "{count}", getCurrentCount(level));
    }
    int getCurrentCount(int level) const { return entryAtLevel(count, level); }
};

/// Adds the key "targetCard" as a tag.
template <class Base>
class WithTargetTag : public Base {
public:
    TagType targetCard = TagType::none;

    void initializeByParameters(const Dictionary& parameters) override {
        Base::initializeByParameters(parameters);
        targetCard = DictionaryConvert::enumValue(parameters, "targetCard", TagType::none);
    }
};

/// Adds the key "targetCard" as a piece id.
template <class Base, int Default>
class WithTargetId : public Base {
public:
    int targetCard = Default;

    void initializeByParameters(const Dictionary& parameters) override {
        Base::initializeByParameters(parameters);
        targetCard = LenientRead::integer(parameters, "targetCard", Default);
    }
};

/// Adds the key "tag" as a list of tags.
template <class Base>
class WithTagList : public Base {
public:
    std::vector<TagType> tag;

    void initializeByParameters(const Dictionary& parameters) override {
        Base::initializeByParameters(parameters);
        tag = DictionaryConvert::enumListValue<TagType>(parameters, "tag");
    }
};

/// An amount that applies once for every `count` matches among the targets; `count` is at least 1.
class StepConfig : public WithCount<CardBaseActConfig> {
public:
    void initializeByParameters(const Dictionary& parameters) override;
};

class TagStepConfig : public WithTargetTag<StepConfig> {
public:
    std::string replaceKey(std::string text, int level) const override;
};

/// Shows the owner's level as "{unitLevel}".
template <class Base>
class WithOwnerLevel : public Base {
public:
    std::string replaceKey(std::string text, int level) const override {
        return EffectText::fill(std::move(text), "{unitLevel}", level);
    }
};

// ---- Attacks

class CardActConfig_Atk final : public AttackConfig {};
class CardActConfig_Fire final : public AttackConfig {};

// ---- Attack value

class CardActConfig_AddAtkValue final : public BuffConfig {};
class CardActConfig_AddAtkValueForever final : public ForGood<BuffConfig> {};
class CardActConfig_AddAtkValueByPackageCount final : public BuffConfig {};
class CardActConfig_AddAtkValueByMergeCount final : public BuffConfig {};
class CardActConfig_AddAtkValueByAll final : public BuffConfig {};
class CardActConfig_AddAtkValueByDefence final : public BuffConfig {};
class CardActConfig_AddAtkValueByRandom final : public BuffConfig {};
class CardActConfig_AddAtkValueByEnemyHealth final : public BuffConfig {};
class CardActConfig_AddAtkByTarget final : public BuffConfig {};
class CardActConfig_AddAtkValueByUnAtkUnit final : public BuffConfig {};
class CardActConfig_AddAtkValueByAffixesCount final : public BuffConfig {};
class CardActConfig_AddAtkValueByHealthLack final : public WithCount<SeparateBuffConfig, float> {};
class CardActConfig_AddAtkValueByKillTargetAtkValue final : public WithCount<ActionConfig> {};
class CardActConfig_AddAtkValueForeverByKillTarget final
    : public ForGood<WithTargetTag<WithCount<ActionConfig, int, 999>>> {};
class CardActConfig_AddAllAtkValueByAtkObj final : public WithCount<BuffConfig> {};

class CardActConfig_AddAtkValueByCostTargetValue final : public WithTargetTag<BuffConfig> {
public:
    /// The most counter value spent in one firing, and the most pieces it is taken from.
    int costCount = std::numeric_limits<int>::max();
    int targetCount = std::numeric_limits<int>::max();

    void initializeByParameters(const Dictionary& parameters) override;
    std::string replaceKey(std::string text, int level) const override;
};

class CardActConfig_AbsorbBaseAtk final : public SeparateActionConfig {
public:
    /// The attack rate the piece gains at each level, in percent.
    std::vector<int> rate;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string replaceKey(std::string text, int level) const override;
    bool hasOwnRate() const override { return true; }
    int getCurrentRate(int level) const { return entryAtLevel(rate, level); }
};

// ---- Attack rate and critical hits

class CardActConfig_AddAtkRate final : public WithTargetId<BuffConfig, -1> {};
class CardActConfig_AddAtkRateForever final : public ForGood<WithTargetId<BuffConfig, -1>> {};
class CardActConfig_AddAtkRateByTargetCardToRange final : public WithTargetTag<BuffConfig> {};
class CardActConfig_AddCriticalRate final : public WithTargetTag<BuffConfig> {};
class CardActConfig_AddAtkRateByHealthLack final : public WithCount<BuffConfig, float> {};
class CardActConfig_AddAtkRateByKillTarget final : public WithCount<ActionConfig> {};
class CardActConfig_AddAllAtkRateByNoAtkObj final : public WithCount<BuffConfig> {};
class CardActConfig_AddAtkRateByTargetCantAtk final : public BuffConfig {};
class CardActConfig_AddCriticalDamageForever final : public ForGood<BuffConfig> {};
class CardActConfig_AddCriticalDamageByTarget final : public BuffConfig {};

// ---- Extra hits, shields, food and rounds

class CardActConfig_AddAtkCount final
    : public WithTargetTag<WithCount<BuffConfig, int, std::numeric_limits<int>::max()>> {};
class CardActConfig_AddAtkCountByTarget final : public BuffConfig {};
class CardActConfig_AddAtkCountByLattice final : public BuffConfig {};
class CardActConfig_AddDefenceValue final : public BuffConfig {};
class CardActConfig_AddDefenceRate final : public BuffConfig {};
class CardActConfig_AddAtkCountByCardCount final : public CardBaseActConfig {};
class CardActConfig_AddFoodRate final : public ActionConfig {};
class CardActConfig_AddRound final : public SeparateActionConfig {};

// ---- The state of pieces

class CardActConfig_AddTempLevel final : public ActionConfig {};
class CardActConfig_CantRecycle final : public SeparateBuffConfig {};
class CardActConfig_CantMerge final : public SeparateBuffConfig {};

class CardActConfig_AddTempAffixes final : public SeparateBuffConfig {
public:
    bool isForever = false;

    void initializeByParameters(const Dictionary& parameters) override;
    bool givesForGood() const override { return isForever; }
};

class CardActConfig_AddTargetValue final : public WithTargetId<BuffConfig, 0> {
public:
    std::string replaceKey(std::string text, int level) const override;
};

// ---- Making pieces

class CardActConfig_AddUnitByOwn final : public WithOwnerLevel<CardBaseActConfig> {};
class CardActConfig_AddLastDisappearUnit final : public WithOwnerLevel<SeparateActionConfig> {};

/// Makes pieces drawn from the types in `value`.
class SummonConfig : public WithCountByLevel<SeparateActionConfig> {
public:
    /// The level of the new pieces; -1 means their maker's.
    int unitLevel = -1;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string replaceKey(std::string text, int level) const override;
    int levelOfNewPieces(int ownerLevel) const { return unitLevel == -1 ? ownerLevel : unitLevel; }
};

class CardActConfig_AddUnit final : public SummonConfig {
public:
    std::string replaceKey(std::string text, int level) const override;
};

class CardActConfig_AddUnitByAtkObj : public SummonConfig {
public:
    std::string replaceKey(std::string text, int level) const override;
};

class CardActConfig_AddUnitByNoAtkObj final : public CardActConfig_AddUnitByAtkObj {};

class CardActConfig_AddPackageCardByEmptyLattice final : public WithCountByLevel<SeparateActionConfig> {
public:
    std::string replaceKey(std::string text, int level) const override;
};

class CardActConfig_Copy final : public SeparateActionConfig {
public:
    /// The level of the copies unless they inherit it; -1 means their maker's.
    int mergeLevel = -1;
    bool inheritLevel = false;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string replaceKey(std::string text, int level) const override;
    int levelOfCopies(int ownerLevel) const { return mergeLevel == -1 ? ownerLevel : mergeLevel; }
};

// ---- Removing and reshaping pieces

class CardActConfig_DeleteCard final : public SeparateActionConfig {};
class CardActConfig_KillCardByBelowLevel final : public SeparateActionConfig {};
class CardActConfig_Decompose final : public SeparateActionConfig {};
class CardActConfig_Mix final : public SeparateActionConfig {};
class CardActConfig_DeleteTarget final : public WithTagList<SeparateActionConfig> {};

class CardActConfig_ConvertTarget final : public WithTagList<SeparateActionConfig> {
public:
    /// The types the victims may become; when empty, any type with one of the tags.
    std::vector<int> targetCards;

    void initializeByParameters(const Dictionary& parameters) override;
};

class CardActConfig_ConvertTargetById final : public SeparateActionConfig {
public:
    std::vector<int> sourceList;
    std::vector<int> targetList;
    bool belowLevel = false;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string replaceKey(std::string text, int level) const override;
};

class CardActConfig_KillSelf final : public SeparateActionConfig {
public:
    /// Die only when another effect of the piece has acted this round.
    bool check = false;

    void initializeByParameters(const Dictionary& parameters) override;
};

class CardActConfig_AbsorbAct final : public BuffConfig {
public:
    std::string replaceKey(std::string text, int level) const override;
};

// ---- Moves, locks and borrowed effects

class CardActConfig_Move final : public SeparateBuffConfig {};
class CardActConfig_LockLattice final : public SeparateActionConfig {};
class CardActConfig_CopyAct final : public SeparateActionConfig {};
class CardActConfig_AddExtraAct final : public SeparateActionConfig {};

/// A recipe: `card1` and `card2` make `card3`.
class CardActConfig_MergeUnitToOthers final : public SeparateBuffConfig {
public:
    int card1 = 0;
    int card2 = 0;
    int card3 = 0;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string replaceKey(std::string text, int level) const override;
};

// ---- The hero

class CardActConfig_AddHeroDefence final : public BadgeActionConfig {};
class CardActConfig_Cure final : public BadgeActionConfig {};
class CardActConfig_CureByRate final : public BadgeActionConfig {};
class CardActConfig_AddFood final : public BadgeActionConfig {};
class CardActConfig_AddHeroDefenceByTargetCount final : public TagStepConfig {};
class CardActConfig_AtkConvertHeroDefence final : public ActionConfig {};
class CardActConfig_AddHealth final : public ActionConfig {};
class CardActConfig_AddTempMaxHealth final : public ActionConfig {};
class CardActConfig_AddTempHealth final : public ActionConfig {};
class CardActConfig_HurtSelf final : public ActionConfig {};
class CardActConfig_AddCoin final : public ActionConfig {};
class CardActConfig_HurtCard final : public WithCountByLevel<ActionConfig> {};
class CardActConfig_ReduceSelfHurtRateTemp final : public BuffConfig {};
class CardActConfig_AddDodgeRateTemp final : public BuffConfig {};

// ---- The enemy

class CardActConfig_ReduceEnemyAtk final : public CardBaseActConfig {};
class CardActConfig_AddEnemyHurtRate final : public CardBaseActConfig {};
class CardActConfig_AddEnemyHurtRateByTargetCount final : public TagStepConfig {};
class CardActConfig_ConvertHurtToNextEnemy final : public BuffConfig {};
class CardActConfig_ReduceEnemyAtkRateMultiplyTemp final : public BuffConfig {};
class CardActConfig_RemoveEnemyLife final : public SeparateBuffConfig {};
class CardActConfig_ReduceEnemyDefenceRate final : public SeparateBuffConfig {};

class CardActConfig_ReduceEnemyByTargetCount final : public WithTargetId<StepConfig, 0> {
public:
    std::string replaceKey(std::string text, int level) const override;
};

class CardActConfig_ReduceEnemyHp final : public SeparateBuffConfig {
public:
    /// Whether the loss waits for a projectile to land.
    bool needAni = true;

    void initializeByParameters(const Dictionary& parameters) override;
};
