#pragma once

#include "data/ISelectCardData.h"
#include "data/UnitSimpleData.h"
#include "engine/core/Event.h"
#include "foundation/MultiplyObject.h"
#include "pieces/CardActionData.h"
#include "pieces/CardAffixesData.h"
#include "pieces/CardConfig.h"

#include <vector>

class CardData;
class SimpleCardData;

/// An effect together with the piece of an attachment tree that carries it.
struct OwnedActionData {
    Ref<CardData> cardData;
    Ref<CardActionData> actionData;
};

/// One piece owned during a run: its level, health, counter, lasting bonuses, effects, affixes, marks and
/// the pieces attached to it. What it gains for a round or a fight is kept here too, but never saved.
/// In a fight it stands on the board inside a `CardUnit`.
class CardData : public UnitSimpleData<CardConfig>, public IWeightObject, public ISelectCardData {
public:
    static constexpr int BaseMaxLevel = 6;
    /// The most by which a run may raise the level cap.
    static constexpr int ExtraMaxLevel = 3;
    /// How deep attached pieces may nest. Files that nest without bound cannot be read back.
    static constexpr int MaxAttachDepth = 32;

    /// The level cap of the running chapter.
    static int MaxLevel();
    /// The two notes that a piece's preview may show beside it.
    static ISelectCardData* playerEditeData();
    static ISelectCardData* cardSelectOnlyOneData();

    /// The counter that effects fill and spend.
    Ref<MultiplyObjectByInt> currentValueObj;
    int currentHealth = 0;
    int baseLevel = 0;
    bool canDelete = true;
    /// Junk: dropped from the hero's pieces when its fight ends.
    bool isTemp = false;
    bool ignoreMaxLevel = false;
    bool isLockByPackage = false;
    float weightRate = 1;
    int extraWeight = 0;

    Refs<CardData> attachCardDataList;
    Refs<CardActionData> actionDataList;
    /// Effects borrowed from other pieces for this round.
    Refs<CardActionData> tempActionDataList;
    /// Effects of its own that act a second time this round: the very same objects, listed again.
    Refs<CardActionData> tempCardActionDataByCards;
    Refs<CardAffixesData> affixesDataList;
    Refs<CardAffixesData> markDataList;
    Refs<CardAffixesData> tempMarkDataList;
    std::vector<TagType> tempTags;

    Event<> onBaseLevelChangeAction;
    /// The base level was set or the temporary level changed.
    Event<> onLevelChangeAction;
    Event<> onHealthChangeAction;
    /// The lasting attack value or attack rate changed.
    Event<> onAtkValueChangeAction;
    Event<> onCurrentRoundChangeAction;
    Event<> onLockByPackageChangeAction;
    Event<CardAffixesData*> onAddAffixesDataAction;
    Event<CardData*> onAddAttachCardData;
    Event<CardData*> onRemoveAttachCardData;
    Event<CardAffixesData*> onAddMarkAffixesData;
    Event<CardAffixesData*> onRemoveMarkAffixesData;
    Event<CardAffixesData*> onAddTempMarkAffixesData;
    Event<CardAffixesData*> onRemoveTempMarkAffixesData;
    Event<CardActionData*> onAddTempActionDataAction;
    Event<CardActionData*> onRemoveTempActionDataAction;
    Event<CardData*, CardActionData*> onAddTempCardActionDataByCardAction;
    Event<CardData*, CardActionData*> onRemoveTempCardActionDataByCardAction;

    // Saving and copying
    void initialize() override;
    void reloadDataByConfig(CardConfig* cardConfig) override;
    void reloadDataByData(const Dictionary& parameters, CardConfig* cardConfig) override;
    Dictionary toCache() override;
    /// The piece as it would load from a save.
    Ref<CardData> savedCopy();
    /// A piece to preview changes on. It shares this one's temporary effects and marks.
    Ref<CardData> copy();
    Ref<SimpleCardData> convertToSimpleCardData();

    // Level
    int level() const;
    int tempLevel() const;
    bool isMaxLevel() const { return level() >= MaxLevel(); }
    /// A new level also refills the piece's health.
    void setBaseLevel(int value);
    /// Moves the level that is shown, which for some types starts above the base level.
    void shiftLevel(int step) { setBaseLevel(std::max(baseLevel, config->unlockLevel) + step); }
    /// Raises the attached pieces too.
    void addTempLevel(int value);
    void setIgnoreMaxLevel(bool value);
    /// Brings affixes and marks to the piece's level, which also moves with `MaxLevel`.
    void refreshAffixesDataLevel();
    /// Only this piece's `canMergeWithOther` counts, so the test is not symmetric.
    bool canMerge(const CardData* partner = nullptr) const;

    // Health
    int maxHealth() const;
    float healthRate() const;
    void setHealth(int value);
    void addHealth(int value);
    void reduceHealth(int value);
    void kill() { setHealth(0); }

    // Counter
    int currentValue() const;
    void setCurrentValue(int value);
    void addCurrentValue(int value);
    void reduceCurrentValue(int value);

    // Lasting bonuses. The final ones include those of attached pieces.
    float extraAtkValue() const;
    float atkRate() const;
    float criticalDamage() const;
    float finalExtraAtkValue() const;
    float finalAtkRate() const;
    float finalCriticalDamage() const;
    void setAtkValue(float value);
    void setAtkRate(float value);
    void setCriticalDamage(float value);
    void addAtkValue(float value) { setAtkValue(extraAtkValue() + value); }
    void addAtkRate(float value) { setAtkRate(atkRate() + value); }
    void addCriticalDamage(float value) { setCriticalDamage(criticalDamage() + value); }

    // Tags and identity. All but `getSelfTags` take in the attached pieces, depth first, repeats included.
    std::vector<TagType> getTags() const;
    std::vector<TagType> getSelfTags() const;
    int countTag(TagType tag) const;
    bool hasTag(TagType tag) const { return countTag(tag) > 0; }
    void addTempTag(TagType tag);
    bool isShield() const { return hasTag(TagType::shield); }
    bool isSoldier() const { return hasTag(TagType::soldier); } // Dormant.
    bool isChest() const { return hasTag(TagType::chest); }     // Dormant.
    std::vector<int> getCardIds() const;
    bool hasCardId(int cardId) const;
    Refs<CardConfig> getAllCardConfig() const; // Dormant.
    Refs<CardData> getAllCardData();

    // Draft weight and flags
    int weight() const override;
    void resetWeightRate(float value) { weightRate = value; }
    void setExtraWeight(int value) { extraWeight = value; }
    void setCanDelete(bool value) { canDelete = value; }
    bool canDeleteByAi() const;
    void setTemp() { isTemp = true; }
    /// Junk ends with its fight, so it and a lasting piece never join or pass anything lasting to each other.
    bool lastsAsLongAs(const CardData& other) const { return isTemp == other.isTemp; }
    void setIsLockByPackage(bool value);

    // Attached pieces
    /// A piece that would nest too deep is taken apart one level: what it carried hangs beside it.
    void addAttachCardData(CardData* card);
    void removeAttachCardData(CardData* card);
    void clearAttachData();

    // Effects
    /// Which effects count besides the piece's lasting ones: those of attached pieces, and temporary ones.
    struct EffectScope {
        bool containAttach = false;
        bool containTemp = false;
    };
    Refs<CardActionData> getAllCardActionData(EffectScope scope) const;
    /// The effects of this piece, then those of `getAllAttachCardDatas`.
    std::vector<OwnedActionData> getAllSelfActionData(bool containTemp);
    std::vector<OwnedActionData> getAllAttachCardDatas(bool containTemp) const;
    bool checkActionDataIsOwn(const CardActionData* action) const; // Dormant.
    bool checkHasContainTempActionData(const CardBaseActConfig* actConfig) const;
    void addTempActionData(CardActionData* action);
    void removeTempActionData(CardActionData* action);
    /// Lets `target`, this piece or one attached to it, use one of its effects a second time.
    void addTempCardActionDataByCard(CardData* target, CardActionData* action);
    void removeTempCardActionDataByCard(CardActionData* action);
    /// Advances every round counter; true when one of them moved.
    bool addCurrentRound(int value);
    void clearCurrentRound();

    // Affixes and marks
    int affixesCount() const { return static_cast<int>(affixesDataList.size()); } // Dormant.
    int markCount() const { return static_cast<int>(markDataList.size()); }
    bool isMarkAffixesFull() const;
    Refs<CardAffixesData> getAllMarkDatas() const;
    void addAffixesData(CardAffixesConfig* affixConfig);
    /// A full piece drops its oldest mark to make room.
    void addMarkAffixesData(CardAffixesData* mark);
    void addTempMarkAffixesData(CardAffixesData* mark);
    void removeTempMarkAffixesData(CardAffixesData* mark);
    void clearMardAffixesData();

    // Dropping what was temporary, on attached pieces too
    void clearTempMarkDataList();
    void clearTempActionList();
    void clearTempCardActionDataByCards();
    void clearTempTag();
    /// Everything but the temporary level.
    void clearDataByRound();
    void clearData();

    // Display
    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
    int cost() const override;
    float bgFillAmount() const override { return healthRate(); }
    bool playerEdite() const override { return config->playerEdite; }
    /// What the preview lists beside the piece. Asking sets each affix and mark to the piece's level.
    Refs<ISelectCardData> getOwnSelelctData() const;

    // The badges of a piece that is not on the board. The two round values are -1 without a countdown.
    float getAtkValueByData() const;
    float getDefenceValueByData() const;
    float getCureValueByData() const;
    float getFoodValueByData() const { return 0; }
    float getOtherRemainRoundValueByData() const;
    float getOtherRoundFillByData() const;

private:
    Ref<MultiplyObjectByFloat> extraAtkValueObj;
    Ref<MultiplyObjectByFloat> atkRateObj;
    Ref<MultiplyObjectByFloat> criticalDamageObj;
    Ref<MultiplyObjectByInt> tempLevelObj;

    float sumOverTree(float (CardData::*bonus)() const) const;
};
