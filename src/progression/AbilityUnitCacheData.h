#pragma once

#include "data/UnitParameterType.h"
#include "data/UnitSimpleData.h"
#include "foundation/MultiplyObject.h"
#include "units/AbilityUnitConfig.h"

#include <map>

class AbilityUnitActiveData;
class CardCacheData;
class CardConfig;
class CardGroupData;
class ChapterData;
class ChapterDataRoot;
class Sprite;

/// The hero's profile: what the hunter keeps between runs, and from which each run's hero is built.
/// Nothing here saves; changes go through `EducationData`.
class AbilityUnitCacheData : public UnitSimpleData<AbilityUnitConfig> {
public:
    static constexpr int maxEquipmentCount = 8;
    static const std::vector<UnitParameterType> UnitParameterTypeList;
    static const std::vector<UnitParameterType> SecretParameterTypeList;
    static const std::map<UnitParameterType, std::string> ParameterIconUrl;

    OrderedMap<UnitParameterType, Ref<MultiplyObjectByInt>> unitParameterLevel;
    Refs<CardCacheData> cardDataList;
    int extraHealth = 0;
    bool hasRewardByClick = false;

    Event<> onHealthChangeAction;
    Event<CardCacheData*> onAddCardAction;
    /// Any of the four stacks changed: health level, armor level, talent points or gifts.
    Event<> onLevelChangeAction;
    Event<> onTalentChangeAction;
    Event<> onGiftChangeAction;

    void initialize() override;
    void reloadDataByConfig(AbilityUnitConfig* config) override;
    void reloadDataByData(const Dictionary& parameters, AbilityUnitConfig* config) override;
    Dictionary toCache() override;

    int healthLevel() const { return level(UnitParameterType::MaxHealth); }
    float health() const;
    int upgradeHealthLevelCost() const { return 2 * healthLevel() + 1; } // Dormant.
    int armorLevel() const { return level(UnitParameterType::Armor); }
    float armor() const { return static_cast<float>(armorLevel()); }
    int upgradeArmorLevelCost() const { return armorLevel() + 1; } // Dormant.
    int costByType(UnitParameterType type) const;                  // Dormant.
    int parameterValueByType(UnitParameterType type) const;        // Dormant.
    static Sprite* iconByType(UnitParameterType type);             // Dormant.

    int talent() const { return level(UnitParameterType::Talent); }
    void setTalent(int value) { setLevel(UnitParameterType::Talent, value); } // Dormant.
    void addTalent(int value) { addUnitParameterValue(UnitParameterType::Talent, value); }
    void costTalent(int value) { addTalent(-value); }
    bool checkTalentEnough(int value) const { return talent() >= value; }

    int gift() const { return level(UnitParameterType::Gift); }
    void setGift(int value) { setLevel(UnitParameterType::Gift, value); } // Dormant.
    void addGift(int value) { addUnitParameterValue(UnitParameterType::Gift, value); }
    void costGift(int value) { addGift(-value); }
    bool checkGiftEnough(int value) const { return gift() >= value; }

    void addUnitParameterValue(UnitParameterType type, int value);
    bool tryUpgradeHealthLevel() { return tryUpgradeLevel(UnitParameterType::MaxHealth); } // Dormant.
    bool tryUpgradeArmorLevel() { return tryUpgradeLevel(UnitParameterType::Armor); }      // Dormant.
    bool tryUpgradeLevel(UnitParameterType type);                                          // Dormant.
    void addMaxHealth(int value) { setExtraMaxHealth(extraHealth + value); }
    void setExtraMaxHealth(int value);
    void rewardByClick() { hasRewardByClick = true; }

    /// Windows ask this before they equip a piece; equipping itself has no limit.
    bool equipmentFull() const;                   // Dormant.
    bool tryUpgradeCardData(CardCacheData* card); // Dormant.
    bool tryEquipCardData(CardCacheData* card);   // Dormant.
    bool tryUnEquipCardData(CardCacheData* card); // Dormant.
    void addCardCacheData(CardCacheData* card);

    /// Makes the hero of a new run, and deals its card groups: a group that was due is due no more.
    Ref<AbilityUnitActiveData> getAbilityUnitActiveData(ChapterDataRoot* chapterDataRoot, ChapterData* chapterData);
    /// Deals up to three card groups: the player's choices, then one that must be dealt, then random ones.
    void setActiveDataRandomCardPool(ChapterDataRoot* chapterDataRoot, AbilityUnitActiveData* data);
    void addCardDataToCardDealPoolByCardGroup(AbilityUnitActiveData* data, CardGroupData* group, float weightRate);

private:
    int level(UnitParameterType type) const;
    void setLevel(UnitParameterType type, int value);
    /// The whole starting list, repeats included.
    void resetCardDataList();
    void addMissingStartingCards();
    void addStartingCard(CardConfig* starter);
};
