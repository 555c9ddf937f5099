#pragma once

#include "data/NSObject.h"
#include "pieces/TagType.h"

#include <string>
#include <vector>

class AbilityUnitActiveData;
class CardBaseActConfig;
class CardConfigRoot;
class CardData;
class RelicAndCardRelateWeightConfig;
class Sprite;

/// One piece type: its texts, tags, draft weight, unlock rules and effects. Read once from the "card"
/// module and never changed afterwards. `getCardData` is the one factory of owned pieces.
class CardConfig : public NSConfigObject, public IWeightObject {
public:
    using TagType = ::TagType;

    std::string _name;
    std::string desc;
    int baseHealth = 0;
    std::string url;
    /// Never empty: a piece without named tags carries its own id.
    std::vector<TagType> tagList;
    /// The type's own effects, then those it shares with its `sourceCards`.
    Refs<CardBaseActConfig> actionConfigList;
    std::vector<int> unlockCards;
    int unlockGroup = 0;
    std::vector<int> evolveCards;
    /// The lowest level a piece of this type ever has.
    int unlockLevel = 1;
    bool canMergeWithOther = false;
    int _weight = 0;
    int star = 1;
    bool unlock = true;
    int maxRewardCount = 0;
    bool isHero = false;
    bool _selectOnlyOne = false;
    bool forceShowAtkNode = false;
    bool playerEdite = false;
    /// The counter value a fresh piece starts with.
    int value = 0;
    std::vector<std::string> dialogList;
    std::vector<int> sourceCards;
    bool _isAdvancedCard = false;
    Ref<RelicAndCardRelateWeightConfig> relateWeightConfig;

    void initializeByParameters(const Dictionary& parameters) override;
    int weight() const override { return _weight; }

    std::string name() const;
    Sprite* iconSprite() const;
    bool hasTag(TagType tag) const;
    bool isSoldier() const { return hasTag(TagType::soldier); } // Dormant.
    bool isChest() const { return hasTag(TagType::chest); }     // Dormant.
    bool isShield() const { return hasTag(TagType::shield); }
    bool selectOnlyOne() const { return _selectOnlyOne || isHero; }
    bool isAdvancedCard() const { return !sourceCards.empty() || _isAdvancedCard; }

    /// The tag's name in the player's language; empty for a tag that has none.
    static std::string getTagName(TagType tag);

    /// Gathers the effects and tags that the source pieces hold at this moment.
    void refreshActionConfig(const CardConfigRoot* root);

    /// Makes an owned piece, from a saved object (whose "id" is overwritten) or fresh. A level of -1
    /// keeps the loaded base level. With the run's hero data the piece gets the affixes of its type.
    Ref<CardData> getCardData(int level = -1, Dictionary parameters = nullptr,
                              AbilityUnitActiveData* activeData = nullptr);

    /// Whether the draft may offer this type, given the types chosen so far in the run.
    bool checkIsUnlock(const Refs<CardData>& ownedCards, const Refs<CardConfig>& chosenConfigs) const;
};
