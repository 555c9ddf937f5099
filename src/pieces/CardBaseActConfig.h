#pragma once

#include "data/NSObject.h"
#include "pieces/TagType.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

class CardActionData;
class CardBaseConditionActConfig;
class SimpleCardActionData;

/// The entry of a list by level, which ends by repeating its last entry; 0 when the list is empty.
template <class Number>
Number entryAtLevel(const std::vector<Number>& byLevel, int level) {
    if (byLevel.empty())
        return 0;
    return byLevel[std::clamp(level, 1, static_cast<int>(byLevel.size())) - 1];
}

/// Describes one effect of a piece or affix: its kind, its amount by level, its targets, its trigger and
/// its text. The kinds are in CardActConfigs.h. Configs are shared between pieces and compared by identity.
class CardBaseActConfig : public NSConfigObject {
public:
    enum class ActType { None = 0, Act = 1, Buff = 2 };
    enum class ActTargetType { None = 0, Self, All, Range, Left, Right, Up, Down, UpList, DownList, UpTop };

    std::string type;
    /// The amount at each level; some kinds keep piece ids here instead.
    std::vector<float> value;
    ActTargetType actTargetType = ActTargetType::Self;
    std::string desc;
    TagType targetTag = TagType::none;
    Ref<CardBaseConditionActConfig> conditionActConfig;
    bool showActNode = true;
    /// A one-shot effect uses up its piece once it has acted.
    bool death = false;
    /// A further effect that fires together with this one.
    Ref<CardBaseActConfig> subActConfig;

    /// Makes the kind that the object's "type" names. Throws when the object is malformed.
    static Ref<CardBaseActConfig> build(const Dictionary& parameters);
    /// The effects under a record's "action" key. A malformed one is logged with its owner and left out.
    static Refs<CardBaseActConfig> buildList(const Dictionary& record, const std::string& module, int recordId);

    void initializeByParameters(const Dictionary& parameters) override;

    virtual ActType actType() const { return ActType::None; } // Dormant.
    /// False for kinds that have a badge of their own instead of the piece's round countdown.
    virtual bool otherDisplayRound() const { return true; }
    virtual bool isAtkConfig() const { return false; }
    /// Whether what it gives a piece outlasts the fight.
    virtual bool givesForGood() const { return false; }
    /// Whether copies of the effect on one piece act as one effect with their amounts summed.
    virtual bool multiplyActObj() const { return true; }
    /// Whether "{rate}" in the text means a rate of the kind's rather than the trigger's chance.
    virtual bool hasOwnRate() const { return false; }
    /// Fills the kind's own placeholders.
    virtual std::string replaceKey(std::string text, int level) const;

    float getCurrentValue(int level) const { return entryAtLevel(value, level); }
    /// Whether this and the other, on one piece, act as one effect with their amounts summed. They must differ
    /// in nothing else that their texts promise: the targets, the trigger, the wait, the chance.
    bool foldsWith(const CardBaseActConfig& other) const;
    /// `value` read as piece ids.
    std::vector<int> valueAsCardIds() const;

    std::string targetDesc() const;
    /// The player's text for `count` equal copies of the effect.
    std::string getDesc(int level, int count = 1) const;
    std::string getSubDesc(int level, int count = 1) const;

    Ref<CardActionData> getActionData(const Dictionary& saved = nullptr);
    Ref<SimpleCardActionData> getSimpleActionData(const Dictionary& saved = nullptr); // Dormant.

private:
    /// The keys that only its kind, or only its trigger's kind, reads: filters and limits.
    std::map<std::string, Value> kindKeys;
    std::map<std::string, Value> triggerKindKeys;
};

ENUM_NAMES(CardBaseActConfig::ActTargetType, None, Self, All, Range, Left, Right, Up, Down, UpList, DownList, UpTop)
