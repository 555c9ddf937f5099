#pragma once

#include "data/UnitParameterType.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "foundation/MultiplyObject.h"
#include "units/AbilityUnitConfig.h"

#include <array>
#include <map>

class BossRewardData;
class CardAffixesConfig;
class CardConfig;
class CardData;
class CardGroupData;
class ChapterData;
class RelicData;
class TempRelicData;
enum class BossRewardType;

/// The live numbers of one fighting body, each a stack of keyed contributions. The hero's lasts for the
/// whole run, is saved with it and is also the run's inventory: pieces, deal pool, relics and rewards.
class AbilityUnitActiveData : public UnitSimpleData<AbilityUnitConfig> {
public:
    explicit AbilityUnitActiveData(ChapterData* chapterData = nullptr);

    Handle<ChapterData> chapterData;
    /// The attack multiplier: the product of its entries.
    Ref<MultiplyObjectByFloat> reduceAtkRateTempByMul;
    /// The unit's acts run only while every entry is true.
    Ref<MultiplyObjectByBool> canActObject;
    int reviveCountByAds = 0;
    int reviveCountByTalent = 0;
    int extraShieldByRoundStart = 0;

    /// The owned pieces. During a fight this is the hand: pieces on the board are not in it.
    Refs<CardData> cardDataList;
    /// Every piece type gained in this run.
    Refs<CardConfig> hasSelectCardDataList;
    Ref<CardData> lastDisappearCard;
    /// One piece for each type that may be offered.
    Refs<CardData> cardDealPool;
    std::vector<int> dealGroupList;
    Refs<RelicData> relicDataList;
    Refs<TempRelicData> tempRelicDataList;
    Refs<BossRewardData> bossRewardDataList;
    /// Acts beyond those of the unit's kind.
    Refs<AbilityUnitActConfig> actConfigList;

    Event<> onHealthChangeAction;
    Event<> onTempHealthChangeAction;
    Event<> onMaxHealthTempChangeAction;
    Event<float> onAddHealthAction;
    Event<> onDefenceChangeAction;
    Event<float> onAddDefenceChangeAction;
    Event<> onLifeChangeAction;
    Event<> onArmorChangeAction;
    Event<> onAtkRateChangeAction;
    Event<> onAtkValueChangeAction;
    Event<> onHurtRateChangeAction;
    Event<> onDodgeChangeAction;
    Event<> onCoinChangeAction;
    Event<float> onCoinAddAction;
    /// Carries a negative number.
    Event<float> onCoinReduceAction;
    Event<> onChipChangeAction;
    Event<> onFoodChangeAction;

    Event<CardData*> onGetNewCardAction;
    Event<CardData*> onCardAddAction;
    Event<CardData*> onCardRemoveAction;
    Event<> onCardCountChangeAction;
    Event<CardConfig*, CardAffixesConfig*> onAddAffixesAction;
    Event<RelicData*> onAddRelicDataAction;
    Event<TempRelicData*> onAddTempRelicAction;
    Event<TempRelicData*> onRemoveTempRelicAction;

    void initialize() override;
    void reloadDataByData(const Dictionary& parameters, AbilityUnitConfig* unitConfig) override;
    Dictionary toCache() override;

    // The stacks
    /// Null for `Max`.
    MultiplyObjectByFloat* getParameterObj(UnitParameterType type) const;
    float getValue(UnitParameterType type) const;
    void setValue(UnitParameterType type, float value, const std::string& key = MultiplyObjectType::BaseKey);
    void addValue(UnitParameterType type, float value, const std::string& key = MultiplyObjectType::BaseKey);
    void reduceValue(UnitParameterType type, float value, const std::string& key = MultiplyObjectType::BaseKey);
    void clearValue(UnitParameterType type);
    /// Health can never be spent to the last point.
    bool checkValueEnough(UnitParameterType type, float value) const;
    void setReduceAtkRateTempByMul(const std::string& key, float value);
    void clearByRound();
    /// Drops all that is temporary and hands over what was promised, before and after a fight.
    void resetByStart();

    // Health and lives
    float currentHp() const;
    /// Damage beyond zero costs lives and carries over into the next one.
    void setCurrentHp(float value);
    /// Includes the temporary part.
    float maxHp() const;
    void setMaxHp(float value);
    float maxHpTemp() const;
    void setMaxHpTemp(float value);
    float currentHpTemp() const;
    void setCurrentHpTemp(float value);
    void addMaxHealth(int amount);
    void reduceMaxHealth(int amount); // Dormant.
    bool isFullHp() const { return currentHp() >= maxHp(); }
    /// The full steps of this many percent that are missing from the maximum.
    int missingHealthSteps(float percentPerStep) const;
    float life() const;
    void setLife(float value);
    bool isDeath() const { return life() <= 0; }

    // Attack and defence
    float defence() const;
    float addDefenceRate() const;
    float baseAtk() const;
    float atkRate() const;
    float atkValue() const;
    float hurtRate() const;
    float armorValue() const;
    /// The share of a hit that gets through the armour; never above 0.95.
    float armorHurtRate() const;
    int extraHurtValue() const;
    float dodgeRate() const;
    float convertTempToForeverAffixesRate() const;

    // Resources
    int coinCount() const;
    void addCoin(int amount);
    void costCoin(int amount);
    bool checkCoinEnough(float amount) const;
    int chip() const;
    void addChip(int amount);
    void costChip(int amount);
    bool checkChipEnougt(int amount) const;
    int foodCount() const;

    // Owned pieces
    void addNewCard(CardData* card);
    void addCard(CardData* card, bool checkUnlock = true);
    /// The piece is the hero's, but still being shown on its way. It is saved with the hand from now on.
    void promiseCard(CardData* card);
    /// Puts a promised piece into the hand. False when the end of its fight has already done so.
    bool deliverCard(CardData* card);
    bool removeCard(CardData* card, bool invokeCountChangeAction = true);
    void removeCard(const Refs<CardData>& cards);
    void removeAllTempCard();
    void setLastDisappearCard(CardData* card);
    /// The hand and, during a fight, the pieces on the board.
    Refs<CardData> getAllOwnCardData(bool containAttach = false) const;
    /// Those of them that will still be there after the fight: no junk, and none that has been destroyed.
    Refs<CardData> lastingCards() const;

    // The deal pool
    void addCardConfigToCardDealPool(CardConfig* cardConfig);
    void addCardDataToCardDealPool(CardData* card);
    void removeCardConfigFromCardDealPool(CardConfig* cardConfig);
    void addDealGroup(int groupId);
    void addCardDataToCardDealPoolByCardGroup(CardGroupData* group, float weightRate);
    Refs<CardGroupData> getCardDealGroupDatas() const;
    /// Extends the pool by what owning this type unlocks.
    void checkDealPool(CardConfig* cardConfig);

    // Relics
    struct RelicGain {
        Ref<RelicData> relic;
        Refs<CardData> cards;
    };
    /// The relic with the pieces that came with it; nothing when it was already held.
    RelicGain addRelicData(RelicData* relic);
    void addTempRelic(TempRelicData* relic);
    void removeTempRelic(TempRelicData* relic);
    void addTempRelicBattleCount(int count);
    void removeSpentTempRelics();

    // Affixes
    void addCardAffixesConfig(CardConfig* cardConfig, CardAffixesConfig* affix, bool addToCard);
    Refs<CardAffixesConfig> getAffixesByCardConfig(const CardConfig* cardConfig) const;
    Refs<CardAffixesConfig> getAllAffixes() const;

    // Boss rewards
    BossRewardData* getBossRewardData(BossRewardType type) const;
    Refs<BossRewardData> getCanSelectBossRewardDatas();
    void tryAddBossRewardLevel(BossRewardData* reward);

    // Acts
    void addActConfig(AbilityUnitActConfig* actConfig);
    Refs<AbilityUnitActConfig> getAllActConfig() const;

    // Each way of reviving works once a run.
    bool canReviveByAds() const { return reviveCountByAds <= 0; }       // Dormant.
    bool canReviveByTalent() const { return reviveCountByTalent <= 0; } // Dormant.
    int reviveTalentCost() const { return 3; }                          // Dormant.
    void reviveByAds() { ++reviveCountByAds; }                          // Dormant.
    void reviveByTalent() { ++reviveCountByTalent; }                    // Dormant.
    void addExtraShieldByRoundStart(int amount) { extraShieldByRoundStart += amount; }

private:
    static constexpr int ParameterCount = static_cast<int>(UnitParameterType::Max);

    struct CardAffixes {
        Ref<CardConfig> cardConfig;
        Refs<CardAffixesConfig> affixes;
    };

    void relayStackEvents();
    void clearRoundParameters();
    /// Cuts health down to its maximum.
    void checkHealth();
    void trimHealth();
    void changePermanentHealth(float amount);
    bool dealPoolHolds(const CardConfig* cardConfig) const;
    bool dealPoolAccepts(const CardConfig* cardConfig) const;
    Refs<CardData> giveRelicCards(RelicData* relic);

    void loadParameters(const Dictionary& saved);
    void loadAffixes(const Dictionary& saved);
    void loadCards(const Dictionary& saved);
    void loadDealPool(const Dictionary& saved);
    void loadBossRewards(const Dictionary& saved);
    void cacheParameters();
    void cacheAffixes();
    void cacheCards();

    std::array<Ref<MultiplyObjectByFloat>, ParameterCount> paraObjects;
    Refs<CardData> promisedCards;
    std::vector<CardAffixes> cardAffixesList;
    std::map<BossRewardType, Ref<BossRewardData>> bossRewardDatas;
};
