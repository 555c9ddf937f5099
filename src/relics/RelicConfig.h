#pragma once

#include "data/NSObject.h"

class RelicAndCardRelateWeightConfig;
class RelicConditionConfig;
class RelicData;
class RelicUnlockConfig;
class Sprite;
class TempRelicData;

/// What ends a temporary relic.
enum class TempRelicType { Battle, Use, Forever };
ENUM_NAMES(TempRelicType, Battle, Use, Forever)

/// One relic: what it does (`eftType`), when (`condition`), and how strongly at each level.
class RelicConfig : public NSConfigObject {
public:
    using TempRelicType = ::TempRelicType;

    std::string _name;
    std::string eftType;
    std::string url;
    /// By level.
    std::vector<float> value;
    /// The level it starts at.
    int lv = 1;
    /// Each firing adds to the last one instead of replacing it.
    bool add = false;
    /// Its family. Offers avoid the families that the hero already has.
    int group = 0;
    Ref<RelicAndCardRelateWeightConfig> relateWeightConfig;
    /// The pieces that come with it.
    std::vector<int> cards;
    int battleCount = 0;
    int useCount = 0;
    TempRelicType tempRelicType = TempRelicType::Battle;
    bool playerEdite = false;
    int maxLevel = 0;
    Ref<RelicUnlockConfig> unlockConfig;
    std::string desc;
    /// Never null: a relic without a trigger is not loaded.
    Ref<RelicConditionConfig> condition;

    /// Reads a config of the class that the entry's "eftType" names. Throws when there is none.
    static Ref<RelicConfig> make(const Value& key, const Dictionary& parameters);

    void initializeByParameters(const Dictionary& parameters) override;

    virtual std::string name() const;
    /// Advanced relics are offered in endless chapters only.
    virtual bool isAdvancedRelic() const { return false; }
    virtual float iconScale() const { return 1; }
    virtual std::string getDesc(int level) const;
    /// The line that names the pieces it comes with; empty when there are none.
    std::string giftDesc() const;
    /// Logs what is inconsistent with the piece types.
    virtual void checkConfig() const {} // Dormant.
    virtual int getMaxLevel() const { return maxLevel; }

    Sprite* iconSprite() const;
    float getCurrentValue(int level) const;
    Ref<RelicData> getRelicData(const Dictionary& saved = nullptr);
    Ref<TempRelicData> getTempRelicData(const Dictionary& saved = nullptr);
};
